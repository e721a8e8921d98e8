import type { BloqueInforme } from './bloques.ts'

/** En casa, cada lista la escribe quien lleva el servidor. */
export const archivoDe = (lista: string) => `panel/${lista}.json, en la carpeta de datos`

export const sinLista = (lista: string): BloqueInforme[] => [
  { t: 'nota', texto: `Aún no hay lista: se escribe en ${archivoDe(lista)}.` },
]
