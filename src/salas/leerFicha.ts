import { esSubgrupoDe } from './canales.ts'
import { type FichaSala, SALA } from './formas.ts'

export function leerFicha(canal: string, datos?: Record<string, unknown>): FichaSala {
  const { subgrupos, ...ficha } = SALA.leer(datos)
  // A su grupo se va solo: el que no salió de esta sala llevaría a la gente a otra.
  const grupos = subgrupos?.grupos.filter(grupo => esSubgrupoDe(canal, grupo.canal)) ?? []
  return { canal, ...ficha, ...(subgrupos && grupos.length > 0 && { subgrupos: { ...subgrupos, grupos } }) }
}
