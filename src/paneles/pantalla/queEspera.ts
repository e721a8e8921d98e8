import { useMemo } from 'react'
import { faltanTelefonos } from '../../comunidad/ayuda/contactos.ts'
import { quePide } from '../../mantenimiento/buzon/buzon.ts'
import { usarQuienesEsperan } from '../../mantenimiento/buzon/usarBuzon.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import type { LoQueEspera } from '../informe/veredicto.ts'

const CLAVE = 'pradelo:panel-falta'
const loQueFaltaba = () => leerLocalJson<LoQueEspera>(CLAVE, {})

/** Lo que falta o falló, preguntado igual que donde se pone. Lo que no se pueda saber sigue como estaba. */
const loQueFalta = pregunta(
  async (): Promise<LoQueEspera> => {
    const yo = (await miUid()) ?? ''
    const partes = await Promise.allSettled([
      faltanTelefonos(yo).then(faltan => ({ telefonos: Number(faltan) })),
      elTexto(yo),
      elRespaldo(),
    ])
    const sabidas = partes.flatMap(parte => (parte.status === 'fulfilled' ? parte.value : []))
    const falta: LoQueEspera = Object.assign({}, loQueFaltaba(), ...sabidas)
    recordar(CLAVE, JSON.stringify(falta), yo)
    return falta
  },
  { dura: 2000 },
)

async function elTexto(yo: string): Promise<LoQueEspera> {
  const { elTextoQueToca } = await import('../../devocional/textoQueToca.ts')
  const { cuando, texto } = await elTextoQueToca(yo)
  return { 'texto de hoy': 0, 'texto de mañana': 0, [`texto de ${cuando}`]: texto ? 0 : 1 }
}

async function elRespaldo(): Promise<LoQueEspera> {
  const { estadoDelRespaldo, leerRespaldo } = await import('../vistas/respaldo/estado.ts')
  const estado = await estadoDelRespaldo()
  return { respaldo: estado && leerRespaldo(estado).urge ? 1 : 0 }
}

export interface Pendiente {
  esperan: LoQueEspera
  /** «Rosa pidió ayuda a las 16:05. Llámale.» No sale de la pantalla. */
  pide?: string
}

/** Todo lo que espera a quien lleva la aplicación, contado como en Juntos. */
export function usarLoQueEspera(reportes: number): Pendiente {
  const falta = usarPregunta(loQueFalta).valor
  const porAtender = usarSesion(({ porAtender }) => porAtender)
  const piden = usarQuienesEsperan()
  const ayuda = piden.length
  const esperan = useMemo(
    () => ({ ...(falta ?? loQueFaltaba()), ...porAtender, reportes, ayuda }),
    [falta, porAtender, reportes, ayuda],
  )
  const [primero] = piden
  const pide = primero && `${quePide(primero)}${primero.persona ? '. Llámale.' : ''}`
  return { esperan, pide }
}
