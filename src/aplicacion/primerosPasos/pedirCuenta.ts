import { type AQueVenia, recordarAQueVenia } from '../../comunidad/comunidades/aQueVenia.ts'
import { huboSesion } from '../../nube/sesion.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'

/** Al tener su cuenta sigue por ahí (`usarAQueVenia`). */
export function pedirCuentaPara(que: AQueVenia) {
  recordarAQueVenia(que)
  abrirCapa('invitacion', 'cuenta')
}

/** A la sala. A quien no tiene cuenta se le pide antes. */
export function entrarYa(...sala: Parameters<typeof abrirPantallaSala>) {
  if (huboSesion()) abrirPantallaSala(...sala)
  else pedirCuentaPara({ sala: sala[0], conVoz: sala[3] })
}
