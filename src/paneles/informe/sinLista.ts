/*
 * Words the note shown in place of a list that isn't there, telling a file that can't be
 * understood from one not yet written.
 */
import type { DatosPanel, ListaDelDueno } from '../../mantenimiento/metricas/datosPanel.ts'
import type { BloqueInforme } from './bloques.ts'

/** En casa, cada lista la escribe quien lleva el servidor. */
export const archivoDe = (lista: ListaDelDueno) => `panel/${lista}.json, en la carpeta de datos`

/**
 * Without `ilegibles`, the list counts as not yet written.
 */
export const sinLista = (lista: ListaDelDueno, { ilegibles }: DatosPanel): BloqueInforme[] => [
  {
    t: 'nota',
    texto: ilegibles?.includes(lista)
      ? `No se entiende ${archivoDe(lista)}. Mira si le falta o le sobra una coma o una comilla.`
      : `Aún no hay lista: se escribe en ${archivoDe(lista)}.`,
  },
]
