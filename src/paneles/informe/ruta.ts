/*
 * Turns the list of requested ideas into report blocks: a headline, figures, one ring per area,
 * the open ideas by area, the done ones and the discarded names. Everything is derived from
 * `items` through the small filters `en`, `abiertas` and `hechas`, which work on the whole list or
 * on one area. `fila` words a single idea and serves both the rings and the numbered lists. The
 * numbered lists share one counter, so the order in which they are built is the order of the
 * numbers.
 */
import type { DatosPanel, Ruta } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveDeFecha, diasEntre } from '../../shell/fechas.ts'
import { cuantos, diaCorto } from '../cifras/formatos.ts'
import { agrupar } from './agrupar.ts'
import type { BloqueInforme, FilaInforme, OpcionesInforme } from './bloques.ts'
import { sinLista } from './sinLista.ts'

type Idea = Ruta['items'][number]

/**
 * Never negative: a finish date earlier than the request counts as 0 days. It also runs when
 * `pedido` is empty, and `enDias` then drops the result.
 */
const diasDesde = (desde: string, hasta: string) => Math.max(0, diasEntre(desde, hasta))
/** De lo que no dice cuándo se pidió no se sabe cuánto lleva. */
const enDias = (pedido: string, dias: number) => (pedido ? ` · ${dias} d` : '')

/** Lo que se ha pedido, y por dónde va. */
export function informeRuta(
  datos: DatosPanel,
  { enCasa, ahora = Date.now() }: OpcionesInforme,
): BloqueInforme[] {
  const { ruta } = datos
  // At home a missing list gets the note on where to write it; a list that exists but is empty
  // falls through to the next line.
  if (enCasa && !ruta) return sinLista('ruta', datos)
  if (!ruta?.items.length) return [{ t: 'nota', texto: 'La ruta todavía se está preparando.' }]
  const { items } = ruta
  const hoy = claveDeFecha(new Date(ahora))
  // `filter` hands back a new array, so the sort in `hechas` leaves `items` in its own order.
  const en = (estado: Idea['estado'], ideas = items) => ideas.filter(idea => idea.estado === estado)
  const abiertas = (ideas = items) => [...en('en-curso', ideas), ...en('pendiente', ideas)]
  // Latest finished first, compared as text; without a finish date an idea sorts as '' and ends up
  // last.
  const hechas = (ideas = items) =>
    en('hecho', ideas).sort((a, b) => (b.hecho ?? '').localeCompare(a.hecho ?? ''))

  const fila = (idea: Idea): FilaInforme => {
    const { titulo: nombre, estado, pedido, hecho, falta, detalle } = idea
    if (estado === 'hecho') {
      const dias = hecho ? diasDesde(pedido, hecho) : 0
      const valor = `${diaCorto(pedido)} → ${diaCorto(hecho)}${enDias(pedido, dias)}`
      return { nombre, valor, nota: detalle, tono: 'bien' }
    }
    const enCurso = estado === 'en-curso'
    return {
      nombre,
      valor: `${enCurso ? 'en curso · ' : ''}desde ${diaCorto(pedido)}${enDias(pedido, diasDesde(pedido, hoy))}`,
      nota: falta ? `Falta: ${falta}` : detalle,
      tono: enCurso ? 'neutro' : 'cuidado',
    }
  }
  // Shared by every call to `numeradas`, so numbering runs on from block to block: with areas of 3
  // and 2 open ideas, the done list starts at 6. The rings use plain `fila` and don't advance it.
  let puesto = 0
  const numeradas = (ideas: Idea[]) =>
    ideas.map(fila).map(fila => ({ ...fila, nombre: `${++puesto}. ${fila.nombre}` }))

  const areas = agrupar(items, ({ categoria }) => categoria)
  // Only done ideas with both dates count towards the average; the empty array makes `flatMap`
  // leave the rest out.
  const tardaron = items.flatMap(({ estado, pedido, hecho }) =>
    estado === 'hecho' && pedido && hecho ? diasDesde(pedido, hecho) : [],
  )
  // Mientras no hay nada hecho, no se sabe cuánto se tarda.
  const media = tardaron.length ? tardaron.reduce((suma, dias) => suma + dias, 0) / tardaron.length : null
  // Stays false without an average, which drops the sentence from the headline. Times of 1 and 2
  // days average 1.5 and are told as 2; an average of 0.5 reads as less than a day.
  const tarda = media !== null && (media < 1 ? 'menos de un día' : cuantos(Math.round(media), 'día'))
  const desde = items.flatMap(({ pedido }) => pedido || []).sort()[0]
  const bloques: BloqueInforme[] = [
    {
      t: 'titular',
      texto: `${abiertas().length} por hacer · ${hechas().length} hechas`,
      detalle: `${desde ? `Desde el ${diaCorto(desde)}.` : ''}${tarda ? ` De media, una idea tarda ${tarda} desde que la pides hasta que está hecha.` : ''}`,
      tono: abiertas().length > hechas().length ? 'cuidado' : 'bien',
    },
    {
      t: 'cifras',
      items: [
        { valor: `${en('pendiente').length}`, etiqueta: 'pendientes' },
        { valor: `${en('en-curso').length}`, etiqueta: 'en curso' },
        { valor: `${hechas().length}`, etiqueta: 'hechas' },
        {
          valor: media === null ? '—' : media < 1 ? '<1' : `${Math.round(media)}`,
          etiqueta: 'días de media',
          nota: 'de pedido a hecho',
        },
      ],
    },
    {
      t: 'anillos',
      titulo: 'Avance por área',
      nota: 'Toca un anillo para ver esa área en detalle.',
      avance: true,
      items: areas
        .map(([nombre, ideas]) => {
          // Discarded ideas don't weigh on progress: 5 ideas with 1 discarded and 3 done give 3 of
          // 4, 75 %. If all were discarded, `total` is 0 and the `&&` yields 0 instead of dividing
          // by it.
          const total = ideas.length - en('descartado', ideas).length
          const listas = hechas(ideas)
          return {
            nombre,
            pct: total && Math.round((listas.length / total) * 100),
            nota: `${listas.length} de ${total}`,
            filas: [...abiertas(ideas), ...listas].map(fila),
          }
        })
        .sort((a, b) => a.pct - b.pct),
    },
  ]
  for (const [area, ideas] of areas)
    if (abiertas(ideas).length)
      bloques.push({ t: 'filas', titulo: `⏳ ${area}`, items: numeradas(abiertas(ideas)) })
  // Goes after the loop over areas so the done ideas take the last numbers; it is added even with
  // nothing done.
  bloques.push({ t: 'filas', titulo: `✅ Hecho (${hechas().length})`, items: numeradas(hechas()) })
  const descartadas = en('descartado').map(({ titulo }) => titulo)
  if (descartadas.length)
    bloques.push({ t: 'nombres', titulo: 'Descartado', nombres: descartadas, tono: 'neutro' })
  return bloques
}
