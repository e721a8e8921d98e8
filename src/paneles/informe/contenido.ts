/*
 * Lays out the content plan: the parent project, the approved series, what is in progress, the
 * coming days, what is already out, the year by series and the costs. Everything comes from
 * `contenido`, and without it a single fallback answers instead. Pieces are filtered by state and
 * by day, and the coming ones are grouped so that each day takes one row. The parent project and
 * the series are optional and add no blocks when they are absent.
 */
import type { Contenido, DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../shell/fechas.ts'
import { conDecimales, cuantos, diaCorto, mesYAnio } from '../cifras/formatos.ts'
import { EMOJI_PIEZA, ESTADOS_PIEZA } from '../cifras/vocabulario.ts'
import { agrupar } from './agrupar.ts'
import type { BloqueInforme, FilaInforme, OpcionesInforme } from './bloques.ts'
import { archivoDe, sinLista } from './sinLista.ts'

type Pieza = Contenido['piezas'][number]

/** Los vídeos y los audios que se preparan. */
export function informeContenido(
  datos: DatosPanel,
  { enCasa, ahora = Date.now() }: OpcionesInforme,
): BloqueInforme[] {
  const { contenido } = datos
  // Must come before the destructuring below, which needs the plan to exist. At home the answer
  // comes from `sinLista`; elsewhere it is one note.
  if (!contenido)
    return enCasa
      ? sinLista('contenido', datos)
      : [{ t: 'nota', texto: 'La ruta del contenido llega con la versión nueva del portero.' }]
  const { piezas, meses, costes } = contenido
  // Days are compared as text here and below, which works because a key such as '2026-10-25' sorts
  // in calendar order.
  const hoy = claveEnCaracas(new Date(ahora))
  const en = (estado: Pieza['estado']) => piezas.filter(pieza => pieza.estado === estado)
  // Today counts as coming. An unpublished piece from a past day stays out of here, though a video
  // like that still counts in «vídeos por hacer».
  const proximas = piezas.filter(({ dia, estado }) => dia >= hoy && estado !== 'publicado')
  const enProduccion = en('produccion').length
  // The first seven characters are the month: '2026-10-25' looks for '2026-10'. If no series has
  // that month, the headline falls back to its general text.
  const serie = meses.find(({ mes }) => mes === hoy.slice(0, 7))
  // Takes the first video in list order without sorting, so «Próximo vídeo» relies on the pieces
  // arriving by date.
  const video = proximas.find(({ tipo }) => tipo === 'video')
  // The list of coming days includes both ends: from 2026-10-25 it reaches 2026-11-08. A day
  // without pending pieces gets no row, because rows come from the groups and not from the
  // calendar.
  return [
    ...laMatriz(contenido),
    ...laSerie(contenido),
    {
      t: 'titular',
      texto: serie ? `Serie del mes: «${serie.serie}»` : 'La ruta del contenido',
      detalle: `${cuantos(en('publicado').length, 'pieza publicada', 'piezas publicadas')}, ${enProduccion} en producción. ${
        video
          ? `Próximo vídeo: «${video.titulo}» (${diaCorto(video.dia)}).`
          : 'No hay vídeos pendientes en la ruta.'
      }`,
      tono: enProduccion ? 'cuidado' : 'bien',
    },
    {
      t: 'cifras',
      items: [
        {
          valor: `${en('publicado').length}`,
          etiqueta: en('publicado').length === 1 ? 'publicada' : 'publicadas',
        },
        { valor: `${enProduccion}`, etiqueta: 'en producción' },
        {
          valor: `${piezas.filter(({ tipo, estado }) => tipo === 'video' && estado !== 'publicado').length}`,
          etiqueta: 'vídeos por hacer',
        },
        { valor: `${meses.length}`, etiqueta: 'series en el año' },
      ],
    },
    {
      t: 'filas',
      titulo: 'Los próximos 14 días',
      nota: '🎬 vídeo del día · 🎙️ ánimo de 1 minuto · 📖 devocional en audio',
      items: agrupar(proximas, ({ dia }) => dia)
        .filter(([dia]) => dia <= sumarDiasAClave(hoy, 14))
        .map(([dia, suyas]) => filaDelDia(dia, suyas)),
    },
    {
      t: 'filas',
      titulo: 'Ya publicado',
      items: en('publicado').map(({ dia, tipo, titulo, nota }) => ({
        nombre: `${diaCorto(dia)} · ${EMOJI_PIEZA[tipo] ?? ''} ${titulo}`,
        valor: '✅',
        nota,
        tono: 'bien',
      })),
    },
    {
      t: 'filas',
      titulo: 'El año, por series',
      items: meses.map(({ mes, serie, centro }) => ({
        nombre: mesYAnio(mes),
        valor: serie,
        nota: centro,
        tono: mes === hoy.slice(0, 7) ? 'bien' : 'neutro',
      })),
    },
    {
      t: 'filas',
      titulo: `Lo que cuesta un vídeo y dos audios al día (revisado el ${diaCorto(costes.revisado)})`,
      items: costes.escenarios.map(({ nombre, usdMes, da }) => ({
        nombre,
        valor: `~${conDecimales(usdMes, 2)} $ al mes`,
        nota: da,
      })),
    },
    { t: 'nombres', titulo: 'Plan B si Gemini o Flow se agotan', nombres: costes.planB },
    {
      t: 'nota',
      texto: `⚠️ ${costes.vigilar} ${
        enCasa
          ? `La lista vive en ${archivoDe('contenido')}.`
          : 'El detalle está en docs/multimedia/investigacion-costes.md.'
      }`,
    },
  ]
}

/**
 * The role goes in the note, which leaves `valor` empty, as a row allows.
 */
const papeles = (quienes: { nombre: string; papel: string }[]): FilaInforme[] =>
  quienes.map(({ nombre, papel }) => ({ nombre, valor: '', nota: papel }))

/**
 * Gives back a list, empty when there is no parent project, so the caller can spread it without
 * asking.
 */
function laMatriz({ matriz }: Contenido): BloqueInforme[] {
  if (!matriz) return []
  const { nombre, objetivo, que, desde, productos } = matriz
  return [
    {
      t: 'titular',
      texto: `${nombre}, la matriz: ${objetivo}`,
      detalle: `${que} Desde ${desde}. Sus productos se complementan y se fortalecen:`,
      tono: 'bien',
    },
    { t: 'filas', titulo: 'Los productos de Pradelo Vida', items: papeles(productos) },
  ]
}

function laSerie({ serie }: Contenido): BloqueInforme[] {
  if (!serie) return []
  const { titulo, aprobada, formato, audios, familia, donde, temas, semana1 } = serie
  return [
    {
      t: 'filas',
      titulo: `📺 Serie «${titulo}» (aprobada el ${diaCorto(aprobada)})`,
      nota: `${formato} ${audios}`,
      items: papeles(familia),
    },
    {
      t: 'filas',
      titulo: 'Un tema por semana',
      nota: donde,
      items: temas.map(({ n, tema, estado, hoy }) => {
        // The cast only satisfies the type: the state arrives as plain text and may not be in the
        // table. In that case the raw text is shown and the row has no tone.
        const conocido = ESTADOS_PIEZA[estado as Pieza['estado']]
        return {
          nombre: `Semana ${n} · ${tema}`,
          valor: conocido?.texto ?? estado,
          nota: hoy,
          tono: conocido?.tono,
        }
      }),
    },
    {
      t: 'filas',
      titulo: 'Semana 1, un micro por día',
      items: semana1.map(({ dia, titulo, final }) => ({
        nombre: `Día ${dia} · ${titulo}`,
        valor: '',
        nota: `Cierra con: ${final}`,
      })),
    },
  ]
}

/**
 * Sums up in one row all the pending pieces of a day; the video, if there is one, gives the title.
 */
function filaDelDia(dia: string, piezas: Pieza[]): FilaInforme {
  // Un día va por donde va su pieza más atrasada.
  const avance = Object.keys(ESTADOS_PIEZA) as Pieza['estado'][]
  // Walks the states in the order of the table's keys and stops at the first one that some piece
  // has, so reordering that table changes what a day says. The `!` holds because `agrupar` never
  // makes an empty group and each state is expected to be a key.
  const { texto, tono } = ESTADOS_PIEZA[avance.find(estado => piezas.some(pieza => pieza.estado === estado))!]
  const video = piezas.find(({ tipo }) => tipo === 'video')
  // A day without a video gets a fixed title and note, whichever audios it holds.
  if (!video)
    return {
      nombre: `${diaCorto(dia)} · 🎙️📖 Ánimo y devocional`,
      valor: texto,
      nota: 'Ánimo de 1 minuto y devocional de hasta 3 minutos, con la voz de Pradelo.',
      tono,
    }
  // The mention of the audios depends only on the count: a video alone keeps just its own note,
  // and a second piece of whatever type adds it.
  return {
    nombre: `${diaCorto(dia)} · 🎬 ${video.titulo}`,
    valor: texto,
    nota: `${video.nota}${piezas.length > 1 ? ' · Además: 🎙️ ánimo y 📖 devocional.' : ''}`,
    tono,
  }
}
