/*
 * Shows the working tools by level, with how many are already in use and what the others cost. It
 * all comes from `herramientas`; if that is absent, a fallback takes its place. The level whose id
 * is 'ahora' sets the headline's tone, while the figures and lists go through the levels in the
 * order they arrive.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { diaCorto } from '../cifras/formatos.ts'
import type { BloqueInforme, OpcionesInforme } from './bloques.ts'
import { archivoDe, sinLista } from './sinLista.ts'

/** Con qué se trabaja, y qué se irá contratando. */
export function informeHerramientas(datos: DatosPanel, { enCasa }: OpcionesInforme): BloqueInforme[] {
  const { herramientas } = datos
  if (!herramientas)
    return enCasa
      ? sinLista('herramientas', datos)
      : [{ t: 'nota', texto: 'Las herramientas llegan con la versión nueva del portero.' }]
  const { lema, niveles, vigilar, revisado } = herramientas
  // Only the exact state 'ya' counts as in use; with any other, the row shows the price as its
  // value.
  const yaEsta = ({ estado }: { estado: string }) => estado === 'ya'
  const todas = niveles.flatMap(({ items }) => items)
  // Looked up by id and not by position, so levels can be reordered. If it is absent it counts as
  // empty, and `faltan` is 0.
  const ahora = niveles.find(({ id }) => id === 'ahora')?.items ?? []
  const faltan = ahora.length - ahora.filter(yaEsta).length
  // Starts with a space because it is stuck straight onto the previous sentence.
  const investigacion =
    ' La investigación entera, con precios y fuentes, está en la página «Herramientas de Pradelo Vida».'
  // With 5 tools in «Ahora» and 3 in use, the figure reads «3/5», the headline says that 2 are
  // missing and the tone is 'cuidado'.
  return [
    {
      t: 'titular',
      texto: lema,
      detalle: `${todas.filter(yaEsta).length} de ${todas.length} herramientas ya en casa. ${
        faltan ? `Del nivel «Ahora» faltan ${faltan}.` : 'El nivel «Ahora» está completo.'
      }${enCasa ? '' : investigacion}`,
      tono: faltan ? 'cuidado' : 'bien',
    },
    {
      t: 'cifras',
      items: niveles.map(({ nombre, coste, items }) => ({
        valor: `${items.filter(yaEsta).length}/${items.length}`,
        etiqueta: nombre,
        nota: coste,
      })),
    },
    ...niveles.map(
      ({ nombre, coste, items }): BloqueInforme => ({
        t: 'filas',
        titulo: `${nombre} · ${coste}`,
        items: items.map(({ nombre, estado, precio, para }) =>
          yaEsta({ estado })
            ? { nombre, valor: '✅ ya', nota: `${para} · ${precio}`, tono: 'bien' }
            : { nombre, valor: precio, nota: para, tono: 'neutro' },
        ),
      }),
    ),
    {
      t: 'filas',
      titulo: 'Lo que hay que vigilar',
      items: vigilar.map(nombre => ({ nombre, valor: '', tono: 'cuidado' })),
    },
    {
      t: 'nota',
      texto: `Revisado el ${diaCorto(revisado)}. Se marca «ya» en ${
        enCasa ? archivoDe('herramientas') : 'worker/src/herramientas.json'
      } al contratar cada una.`,
    },
  ]
}
