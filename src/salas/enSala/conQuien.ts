/*
 * While inside a room not entered by a `llamada`, adds whoever is new in the list to the day's
 * record, kept under the parent's canal when there is one, so a group counts towards its main
 * room.
 */
import { guardarHastaSalir } from '../../nube/sesion.ts'
import { CLAVE_CON_QUIEN, type ConQuien, conQuienEstuve } from '../../shell/estado/conQuien.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { estaDentro, padreDe } from './estado.ts'
import { mientras } from './mientras.ts'

/** Apunta con quién se está: Hoy lo cuenta después, y quien se fue antes también estuvo. */
export function recordarConQuien() {
  mientras(
    sala =>
      estaDentro(sala) &&
      sala.entrada?.tipo !== 'llamada' && {
        gente: sala.gente,
        yo: sala.yo.uid,
        canal: padreDe(sala) ?? sala.canal,
      },
    ({ gente, yo, canal }) => {
      // Taken on every run, so a list that changes after midnight counts for the new day.
      const dia = claveDeFecha(new Date())
      const antes = conQuienEstuve(canal, dia)
      const nuevos = gente.filter(({ uid }) => uid !== yo && !antes.some(otro => otro.uid === uid))
      if (nuevos.length === 0) return
      // Earlier people go first and are never dropped.
      const todos = [...antes, ...nuevos.map(({ uid, nombre }) => ({ uid, nombre }))]
      const apuntado: ConQuien = { canal, dia, gente: todos }
      guardarHastaSalir(CLAVE_CON_QUIEN, JSON.stringify(apuntado))
    },
  )
}
