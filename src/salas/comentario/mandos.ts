/*
 * Holds the actions that change who comments on the reading, for how long, and the bell. Each one
 * that goes ahead gives a touch response and hands its write to `intentar` with the name of the
 * failure to report.
 */
import { cambiarComentaristaHoy } from '../../devocional/orden.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { intentar } from '../enSala/avisos.ts'
import { enSala } from '../enSala/estado.ts'
import { ponerCampana } from '../ficha.ts'
import { prorrogarComentario } from '../prorroga.ts'
import { hoyEnCaracas, limiteDeHoy } from './quien.ts'

/** Más minutos para quien comenta. */
export async function darMasTiempo(minutos: number) {
  const { canal, ficha } = enSala.getState()
  // There is no limit until the reading ends, nor while groups are running; then the tap does
  // nothing.
  if (!ficha?.lectura || !limiteDeHoy({ ficha })) return
  darTacto()
  await intentar('tiempo-sin-dar', prorrogarComentario(canal, ficha.lectura.desde, minutos))
}

export function loHagoYo() {
  const { orden, yo } = enSala.getState()
  const mia = orden?.lista.find(({ uid }) => uid === yo.uid)
  darTacto()
  // Someone missing from the list is entered with their uid as id, which quienComenta reads back
  // as the uid.
  const cambio = { fecha: hoyEnCaracas(), id: mia?.id ?? yo.uid, nombre: mia?.nombre || yo.nombre || 'Yo' }
  return intentar('comentarista-sin-cambiar', cambiarComentaristaHoy(cambio))
}

export function volverALaRueda() {
  darTacto()
  return intentar('sin-decidir', cambiarComentaristaHoy(null))
}

export function cambiarCampana(cuando: number, activa = true) {
  darTacto()
  return intentar(
    'campana-sin-poner',
    ponerCampana(enSala.getState().canal, { cuando: Math.round(cuando), activa }),
  )
}
