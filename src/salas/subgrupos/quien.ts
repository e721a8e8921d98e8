/*
 * Tells which subgroups a room has right now and which of them a uid is in. The server clock is
 * read on each call, so a result that is kept can outlast its `hasta`; grupoDe accepts the
 * undefined of a room that has none running.
 */
import { ahoraServidor } from '../../nube/reloj.ts'
import type { FichaSala, Subgrupo, SubgruposEnMarcha } from '../tipos.ts'
import { siguenEnMarcha } from './marcha.ts'

/** Los grupos en que está partida ahora la sala. */
export function gruposEnMarcha({ ficha }: { ficha: FichaSala | null }): SubgruposEnMarcha | undefined {
  const grupos = ficha?.subgrupos
  return siguenEnMarcha(grupos, ahoraServidor()) ? grupos : undefined
}

export const grupoDe = (uid: string, grupos?: SubgruposEnMarcha): Subgrupo | undefined =>
  grupos?.grupos.find(({ miembros }) => miembros.includes(uid))

export const nombreDeGrupo = ({ letra }: Pick<Subgrupo, 'letra'>) => `Grupo ${letra}`
