/*
 * Measures how the app grows against a table of goals. Each goal gets a tone from its figure and
 * its two thresholds, and those tones then decide the count in the headline, its detail and the
 * colour of each row. Around them go the active people by day, week and month, and the attendance
 * of the last 14 entries. To add a goal it is enough to add it to the table.
 */
import type { DatosPanel, Producto } from '../../mantenimiento/metricas/datosPanel.ts'
import { cifraCompacta, conDecimales, numero } from '../cifras/formatos.ts'
import type { BloqueInforme, Tono } from './bloques.ts'
import { serieDeDias } from './resumen.ts'

interface Meta {
  nombre: string
  nota: string
  /**
   * In %, or in seconds when `enSegundos` is set. `null` means there is no figure yet, which is
   * not the same as 0.
   */
  cuanto: number | null
  /** Desde la meta va bien; por debajo del suelo, mal. Si la meta es menor que el suelo, cuanto menos, mejor. */
  meta: number
  suelo: number
  /**
   * Only changes how the figure is written; the judgement comes from `meta` and `suelo`.
   */
  enSegundos?: true
}

/**
 * The order of the table is the order on screen, and it also decides which two red goals the
 * headline names.
 */
function metasDe({
  stickiness,
  retencion,
  curr,
  activacion,
  voz,
  sinFallos,
  enUltima,
  masNueva,
}: Producto): Meta[] {
  const { d1, d7, d30 } = retencion
  // For the goals in %. The one in seconds is written out whole because it needs `enSegundos`.
  const meta = (nombre: string, cuanto: number | null, nota: string, meta: number, suelo: number): Meta => {
    return { nombre, cuanto, nota, meta, suelo }
  }
  // Rounding of the time to enter: 5040 ms becomes 5.0 and meets the goal of 5, while 5060 ms
  // becomes 5.1 and stays at 'cuidado'.
  return [
    meta('Vuelven cada día', stickiness, 'De los del mes, cuántos entran a diario · meta 40 %', 40, 25),
    meta('Vuelven al día siguiente', d1.pct, `Meta 35 % · sobre ${d1.base} nuevos`, 35, 25),
    meta('Siguen a la semana', d7.pct, `Meta 20 % · sobre ${d7.base}`, 20, 12),
    meta('Siguen al mes', d30.pct, `Meta 10 % · sobre ${d30.base}`, 10, 6),
    meta('Los fieles vuelven', curr, 'Activos dos semanas seguidas que vuelven · meta 80 %', 80, 65),
    meta(
      'Nuevos que se enganchan',
      activacion,
      'Se unen y van al devocional la 1.ª semana · meta 40 %',
      40,
      25,
    ),
    meta('La voz conecta', voz.exito, 'Entradas a la sala que funcionan · meta 95 %', 95, 90),
    {
      nombre: 'Tarda en entrar',
      // Con los mismos decimales que se enseñan: lo que se lee «5,0 s» cumple la meta de 5.
      cuanto: voz.msMedio === null ? null : Math.round(voz.msMedio / 100) / 10,
      nota: 'Desde tocar «Entrar» hasta oír · meta menos de 5 s',
      meta: 5,
      suelo: 8,
      enSegundos: true,
    },
    meta('Se van en el 1.er minuto', voz.abandono, 'Suele ser mal audio · meta menos del 15 %', 15, 25),
    meta('Sin ningún fallo', sinFallos, 'Personas de la semana · meta 99,5 %', 99.5, 98.9),
    meta(
      'Con la última versión',
      enUltima,
      masNueva ? `La más nueva: ${masNueva} · meta 80 %` : 'Meta 80 %',
      80,
      50,
    ),
  ]
}

function tonoDe({ cuanto, meta, suelo }: Meta): Tono {
  // Goes first because a comparison would take `null` as 0, which in a goal of «less is better»
  // would pass as met.
  if (cuanto === null) return 'neutro'
  // Both thresholds count as reached. With goal 40 and floor 25, a 30 is 'cuidado' and a 24 is
  // 'mal'. With goal 15 and floor 25 the comparison turns round: 20 is 'cuidado' and 26 is 'mal'.
  const llega = (a: number) => (meta < suelo ? cuanto <= a : cuanto >= a)
  if (llega(meta)) return 'bien'
  return llega(suelo) ? 'cuidado' : 'mal'
}

function comoSeLee({ cuanto, enSegundos }: Meta) {
  if (cuanto === null) return '—'
  return enSegundos ? `${numero(cuanto, 1)} s` : `${conDecimales(cuanto, 2)} %`
}

export function informeCrecer({ producto }: DatosPanel): BloqueInforme[] {
  const metas = metasDe(producto).map(meta => ({ ...meta, tono: tonoDe(meta) }))
  // Goals without a figure stay out of the total, so they do not count as failed: with 11 goals, 3
  // of them empty, the headline speaks «de 8».
  const juzgadas = metas.filter(({ tono }) => tono !== 'neutro').length
  const cumplidas = metas.filter(({ tono }) => tono === 'bien').length
  const enRojo = metas
    .filter(({ tono }) => tono === 'mal')
    .map(({ nombre }) => nombre.toLocaleLowerCase('es'))
  const titular = (): [detalle: string, tono: Tono] => {
    // Has to be asked first: with nothing judged there is nothing in red either, and the next line
    // would answer that all goes well.
    if (!juzgadas) return ['Las métricas se llenan solas con los días.', 'neutro']
    if (!enRojo.length) return ['Nada está en rojo.', 'bien']
    return [`Lo que más pide atención: ${enRojo.slice(0, 2).join(' y ')}.`, 'cuidado']
  }
  const [detalle, tono] = titular()
  return [
    {
      t: 'titular',
      texto: juzgadas ? `${cumplidas} de ${juzgadas} metas cumplidas` : 'Midiendo todavía',
      detalle,
      tono,
    },
    {
      t: 'cifras',
      items: [
        {
          valor: cifraCompacta(producto.dau),
          etiqueta: 'hoy',
          serie: producto.serieDau.slice(-14).map(({ n }) => n),
        },
        { valor: cifraCompacta(producto.wau), etiqueta: 'en 7 días' },
        { valor: cifraCompacta(producto.mau), etiqueta: 'en 30 días' },
      ],
    },
    {
      t: 'filas',
      titulo: 'Lo que miden las grandes',
      nota: 'Las metas son las de Duolingo, YouVersion, Google Play y Agora.',
      items: metas.map(meta => ({
        nombre: meta.nombre,
        valor: comoSeLee(meta),
        nota: meta.nota,
        tono: meta.tono,
      })),
    },
    ...serieDeDias(
      'Personas en el devocional',
      'personas',
      producto.asistenciaPorDia.slice(-14).map(({ dia, personas }) => ({ dia, n: personas })),
    ),
  ]
}
