import { useEffect, useState } from 'react'
import { faltanTelefonos } from '../../../comunidad/ayuda/contactos.ts'
import { comunidadGuardada } from '../../../comunidad/comunidades/configuracion.ts'
import { faltanPara, type Reunion, reunionDe } from '../../../comunidad/comunidades/reuniones.ts'
import { type SolicitudDeEntrada, usarPendientes } from '../../../comunidad/comunidades/solicitudes.ts'
import { aQuienEscribir } from '../../../comunidad/cuidar/aQuienEscribir.ts'
import type { Resumen } from '../../../comunidad/cuidar/resumen.ts'
import { elTextoQueToca, type TextoQueToca } from '../../../devocional/textoQueToca.ts'
import { usarCuenta } from '../../../nube/sesion.ts'
import { usarDuenoDentro, usarMisPermisos } from '../../../personas/cuenta/moderar.ts'
import { primerNombre } from '../../../personas/cuenta/nombreBonito.ts'
import { ABRE_MIN } from '../../../rutina/hoy/momento.ts'
import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../../../shell/comunidades.ts'
import { usarCierres } from '../../../shell/estado/cierres.ts'
import { hayLlamada, usarPresentes } from '../../../shell/estado/presentes.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'

/** Lo que quien cuida de los demás tiene por hacer, de una cosa en una. */
export type Toca =
  | { que: 'abrir'; reunion: Reunion }
  | { que: 'telefonos' }
  | { que: 'entrar'; solicitud: SolicitudDeEntrada }
  | { que: 'escribir'; falta: Resumen['apagandose'][number] }
  | { que: 'texto'; texto: TextoQueToca }
  | { que: 'nada'; texto: TextoQueToca }
export type QueToca = Toca['que']

/**
 * Lo primero que sea verdad de su lista, y lo que queda después. Lo que se tiene delante no cambia mientras siga tocando: otra
 * cosa bajo el dedo se haría sin querer.
 */
export function usarLoQueToca(): { primero?: Toca; luego: Toca[]; cuando: TextoQueToca['cuando'] } {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const dueno = usarDuenoDentro()
  const permisos = usarMisPermisos()
  const telefonos = usarPregunta(faltanTelefonos, dueno)
  const falta = usarPregunta(aQuienEscribir, permisos?.miembros ? yo : undefined)
  const texto = usarPregunta(elTextoQueToca, permisos?.sala ? yo : undefined)
  // Al cerrarse la reunión, lo de hoy ya se leyó.
  useEffect(() => usarCierres.subscribe(() => elTextoQueToca.olvidar()), [])
  const porAbrir = usarLaQueSeAbre()
  const [solicitud] = usarPendientes(({ pendientes }) => pendientes)
  const [delante, setDelante] = useState<QueToca>()

  const seSabe =
    (!dueno || telefonos.fase !== 'cargando') &&
    (!permisos?.miembros || falta.fase !== 'cargando') &&
    (!permisos?.sala || texto.fase !== 'cargando')
  const cosas: Toca[] = []
  if (permisos?.sala && porAbrir) cosas.push({ que: 'abrir', reunion: porAbrir })
  if (dueno && telefonos.valor) cosas.push({ que: 'telefonos' })
  if (dueno && solicitud) cosas.push({ que: 'entrar', solicitud })
  if (falta.valor) cosas.push({ que: 'escribir', falta: falta.valor })
  if (texto.valor && !texto.valor.texto) cosas.push({ que: 'texto', texto: texto.valor })
  if (cosas.length === 0 && texto.valor) cosas.push({ que: 'nada', texto: texto.valor })

  const primero = seSabe ? (cosas.find(({ que }) => que === delante) ?? cosas[0]) : undefined
  if (primero?.que !== delante) setDelante(primero?.que)
  return {
    primero,
    luego: cosas.filter(cosa => cosa !== primero),
    cuando: texto.valor?.cuando ?? 'mañana',
  }
}

/** La del devocional, si ya casi es la hora, o lo es, y en su llamada aún no hay nadie. */
function usarLaQueSeAbre(): Reunion | undefined {
  const ahora = usarMinuto(ahora => ahora)
  const enSala = usarPresentes()[DEVOCIONAL.id]
  const reunion = reunionDe(DEVOCIONAL, comunidadGuardada().reuniones, usarCierres())
  const yaCasi = reunion && faltanPara(reunion, ahora) <= ABRE_MIN
  return yaCasi && enSala && !hayLlamada(enSala) ? reunion : undefined
}

/** «escribirle a Rosa» */
export function comoSeDice(cosa: Toca): string {
  if (cosa.que === 'abrir') return 'abrir la reunión'
  if (cosa.que === 'entrar') return `decidir si entra ${primerNombre(cosa.solicitud.nombre)}`
  if (cosa.que === 'escribir') return `escribirle a ${primerNombre(cosa.falta.quien.nombre) || 'quien falta'}`
  if (cosa.que === 'texto') return `el texto de ${cosa.texto.cuando}`
  return 'los teléfonos de ayuda'
}
