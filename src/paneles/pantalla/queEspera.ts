import { useEffect, useMemo } from 'react'
import { faltanTelefonos } from '../../comunidad/ayuda/contactos.ts'
import { elTextoQueToca } from '../../devocional/textoQueToca.ts'
import { leerBuzon, quePide } from '../../mantenimiento/buzon/buzon.ts'
import { usarQuienesEsperan } from '../../mantenimiento/buzon/usarBuzon.ts'
import { recordar, usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import type { LoQueEspera } from '../informe/veredicto.ts'
import { estadoDelRespaldo, leerRespaldo } from '../vistas/respaldo/estado.ts'

const CLAVE = 'pradelo:panel-falta'

export interface Pendiente {
  esperan: LoQueEspera
  /** «Rosa pidió ayuda a las 16:05. Llámale.» No sale de la pantalla. */
  pide?: string
}

/** Todo lo que espera a quien lleva la aplicación, contado como en Juntos. */
export function usarLoQueEspera(reportes: number): Pendiente {
  const falta = usarLoQueFalta()
  const { porAtender, contados } = usarSesion()
  const piden = usarQuienesEsperan()
  // Sin leer el buzón no se sabe que nadie la pida.
  const leido = usarPregunta(leerBuzon).valor !== undefined
  const ayuda = leido || piden.length > 0 ? piden.length : undefined
  const esperan = useMemo(
    () => ({ ...falta, ...(contados ? porAtender : losQueHay(porAtender)), reportes, ayuda }),
    [falta, porAtender, contados, reportes, ayuda],
  )
  const [primero] = piden
  const pide = primero && `${quePide(primero)}${primero.persona ? '. Llámale.' : ''}`
  return { esperan, pide }
}

const losQueHay = (cuentas: LoQueEspera): LoQueEspera =>
  Object.fromEntries(Object.entries(cuentas).filter(([, cuantos]) => cuantos > 0))

/** Se pregunta lo mismo que donde se pone. Lo que aún no se sabe es lo de la última vez. */
function usarLoQueFalta(): LoQueEspera {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const telefonos = usarPregunta(faltanTelefonos, yo).valor
  const texto = usarPregunta(elTextoQueToca, yo).valor
  const respaldo = usarPregunta(estadoDelRespaldo).valor
  const falta = useMemo(() => {
    const falta = leerLocalJson<LoQueEspera>(CLAVE, {})
    if (telefonos !== undefined) falta.telefonos = Number(telefonos)
    if (texto) {
      falta['texto de hoy'] = Number(!texto.texto && texto.cuando === 'hoy')
      falta['texto de mañana'] = Number(!texto.texto && texto.cuando === 'mañana')
    }
    if (respaldo) {
      // En un servidor recién encendido no hay ninguno, y el primero se hace solo.
      const { alDia, hay, fallo } = leerRespaldo(respaldo)
      falta.respaldo = Number((hay && !alDia) || fallo !== undefined)
    }
    return falta
  }, [telefonos, texto, respaldo])
  useEffect(() => void recordar(CLAVE, JSON.stringify(falta)), [falta])
  return falta
}
