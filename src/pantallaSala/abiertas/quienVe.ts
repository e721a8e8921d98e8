import type { FichaSala } from '../../salas/tipos.ts'
import { COMUNIDADES, esPrivada } from '../../shell/comunidades.ts'

const PRIVADAS = COMUNIDADES.filter(esPrivada).map(({ canal }) => canal)

/** Las que se le enseñan a una persona: de la que va por invitación, y de la llamada de otros, sólo sabe quien dirige salas. */
export const lasQueVe = (salas: FichaSala[], yo: string, dirige: boolean): FichaSala[] =>
  salas.filter(
    ({ canal, miembros }) =>
      dirige || (!PRIVADAS.includes(canal) && (miembros === undefined || miembros.includes(yo))),
  )
