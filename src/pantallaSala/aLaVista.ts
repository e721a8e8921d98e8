import { create } from 'zustand'
import { type EnSala, enSala, esAnfitrion, usarEnSala } from '../salas/enSala/estado.ts'
import { seVioEntero, videoDe } from '../salas/enSala/video.ts'
import { meToca, seLee } from '../salas/lectura/quien.ts'
import { gruposEnMarcha } from '../salas/subgrupos/quien.ts'
import type { TallerSala } from '../taller/documento.ts'
import { usarPedido, usarTaller } from '../taller/estado.ts'

/** Lo que puede llenar la sala. «sala» es lo de siempre: las personas, el texto de hoy o quien lo comenta. */
export type Cosa = 'sala' | 'lectura' | 'pasaje' | 'video' | 'grupos' | 'taller'

/**
 * Lo que se enseña ahora, de arriba abajo: la primera llena la sala, y a las demás les queda un renglón. Gana lo último que se
 * enseñó a todos, menos lo que cada uno apartó; a quien le toca leer no se le quita su texto.
 */
export function deArribaAbajo(sala: EnSala, taller: Taller, apartadas: Cosa[] = []): [Cosa, ...Cosa[]] {
  if (meToca(sala)) return ['lectura']
  const cosas = loQueSeEnsena(sala, taller)
  const llena = cosas.find(cosa => !apartadas.includes(cosa)) ?? (seLee(sala) ? 'lectura' : 'sala')
  return [llena, ...cosas.filter(cosa => cosa !== llena)]
}

interface Taller {
  taller: TallerSala | null
  /** Cuándo lo pidió quien lo dirige, si aún no lo hay. */
  pedido: number
}
const elTaller = (): Taller => ({ taller: usarTaller.getState().hay, ...usarPedido.getState() })

/** Lo último, delante. */
function loQueSeEnsena(sala: EnSala, { taller, pedido }: Taller): Cosa[] {
  const { lectura, pasaje } = sala.ficha ?? {}
  const video = videoDe(sala)
  const leen = seLee(sala)
  // Sólo a quien los abrió: los demás están en ellos, o esperan con la sala de siempre.
  const grupos = esAnfitrion(sala) ? gruposEnMarcha(sala) : undefined
  const desde: [Cosa, number | undefined][] = [
    // Cada turno estrena su hora; la lectura se empezó con el primero.
    ['lectura', leen ? (sala.inicios?.trozos.find(Boolean)?.en ?? lectura?.desde) : undefined],
    ['grupos', grupos?.desde],
    ['taller', Math.max(taller?.desde ?? 0, sala.derechos.dueno ? pedido : 0) || undefined],
    // Mientras se lee, lo abre quien quiera verlo.
    ['pasaje', leen && pasaje ? DEBAJO : pasaje?.desde],
    // Sonaría sobre quien lee.
    ['video', leen || !video ? undefined : seVioEntero(video) ? DEBAJO : video.en],
  ]
  return desde
    .filter((una): una is [Cosa, number] => una[1] !== undefined)
    .sort(([, una], [, otra]) => otra - una)
    .map(([cosa]) => cosa)
}

/** No le quita el sitio a nada. */
const DEBAJO = -1

// ── Lo que cada uno aparta o trae con el dedo ─────────────────

/** Vale mientras no se enseñe otra cosa. */
const usarApartadas = create<{ tras: string; cosas: Cosa[] }>(() => ({ tras: '', cosas: [] }))

const loEnsenado = ({ canal, ficha }: Pick<EnSala, 'canal' | 'ficha'>, { taller, pedido }: Taller) =>
  [
    ...[canal, seLee({ ficha }), ficha?.pasaje?.desde, ficha?.video?.id, ficha?.subgrupos?.desde],
    ...[taller?.desde, pedido],
  ].join()

const apartadasDe = (sala: EnSala, taller: Taller, { tras, cosas } = usarApartadas.getState()) =>
  tras === loEnsenado(sala, taller) ? cosas : []

/** Queda su renglón, y se ve lo que tapaba. */
export function plegar(cosa: Cosa) {
  const [sala, taller] = [enSala.getState(), elTaller()]
  usarApartadas.setState({ tras: loEnsenado(sala, taller), cosas: [...apartadasDe(sala, taller), cosa] })
}

/** Se ve por encima de lo demás, sólo en este teléfono. */
export function traer(cosa: Cosa) {
  const [sala, taller] = [enSala.getState(), elTaller()]
  const cosas = loQueSeEnsena(sala, taller)
  usarApartadas.setState({ tras: loEnsenado(sala, taller), cosas: cosas.slice(0, cosas.indexOf(cosa)) })
}

// ── Lo que preguntan los paneles ──────────────────────────────

export function usarDeArribaAbajo(): Cosa[] {
  const taller = usarTaller(({ hay }) => hay)
  const pedido = usarPedido(({ pedido }) => pedido)
  const apartadas = usarApartadas()
  return usarEnSala(sala =>
    deArribaAbajo(sala, { taller, pedido }, apartadasDe(sala, { taller, pedido }, apartadas)),
  )
}

/** Lo que llena la sala de quien no apartó nada. */
export function usarLoDeTodos(): Cosa {
  const taller = usarTaller(({ hay }) => hay)
  return usarEnSala(sala => deArribaAbajo(sala, { taller, pedido: 0 })[0])
}

/** Lo que llena ahora la sala, para mí. */
export const usarALaVista = () => usarDeArribaAbajo()[0]
