/*
 * Flattens the report sections into one plain message, line by line. `informeComoTexto` writes the
 * header, a rule and title for each section, and the closing motto, while `escribir` turns each
 * block into its own lines according to its `t`. Rings and bars are drawn with `barraDeTexto`,
 * which takes a fraction from 0 to 1. The same `ahora` dates the header and decides how the last
 * day of a series is named.
 */
import { configuracion } from '../../shell/configuracion.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { cifraCompacta, fechaYHora, hoyODia } from '../cifras/formatos.ts'
import { TONOS, tonoDeAnillo } from '../cifras/tonos.ts'
import type { BloqueInforme, SeccionInforme } from './bloques.ts'

/** El informe para mandarlo por un chat: asteriscos para la negrita, rayas bajas para la cursiva. */
export function informeComoTexto(secciones: SeccionInforme[], ahora = Date.now()): string {
  return [
    '*📊 PRADELO · PANEL DE CONTROL*',
    `_${conMayuscula(fechaYHora(ahora))}_`,
    ...secciones.flatMap(({ emoji, titulo, bloques }) => [
      '',
      '━'.repeat(14),
      `*${emoji} ${titulo.toLocaleUpperCase('es')}*`,
      ...bloques.flatMap(bloque => {
        // A block that yields no lines, such as an empty series, doesn't leave its blank separator
        // behind either.
        const renglones = escribir(bloque, ahora)
        return renglones.length ? ['', ...renglones] : []
      }),
    ]),
    '',
    `_Pradelo · ${configuracion.lema}_`,
  ].join('\n')
}

/**
 * There is no default case: under strict null checks, a new kind of block without its own case
 * stops compiling here.
 */
function escribir(bloque: BloqueInforme, ahora: number): string[] {
  switch (bloque.t) {
    case 'titular':
      return [`${TONOS[bloque.tono].emoji} *${bloque.texto}*`, ...(bloque.detalle ? [bloque.detalle] : [])]
    case 'cifras':
      return bloque.items.map(
        ({ valor, etiqueta, nota }) => `• *${valor}* ${etiqueta}${nota ? ` _(${nota})_` : ''}`,
      )
    case 'anillos':
      return [
        `*${bloque.titulo}*`,
        ...bloque.items.map(({ nombre, pct }) => {
          // `pct` runs on a scale of 100, hence the division before drawing the bar.
          const { emoji } = TONOS[tonoDeAnillo(pct, bloque.avance).tono]
          return `${emoji} ${nombre}: ${barraDeTexto(pct / 100)} *${pct} %*`
        }),
      ]
    case 'barras': {
      // Bars are relative to the largest value: with a maximum of 20, a 5 fills 2 of 8 cells. The
      // floor of 1 avoids dividing by zero when the list is empty or all zeros.
      const mayor = Math.max(1, ...bloque.items.map(({ valor }) => valor))
      return [
        `*${bloque.titulo}*`,
        ...bloque.items.map(
          ({ nombre, valor, texto }) => `${barraDeTexto(valor / mayor, 8)} ${nombre} · ${texto}`,
        ),
      ]
    }
    case 'serie': {
      // The last point is taken as the latest day, so the series must come in date order. Leaving
      // early when empty also avoids an average of 0/0 and a maximum of -Infinity.
      const ultimo = bloque.puntos.at(-1)
      if (!ultimo) return []
      const dias = bloque.puntos.map(({ n }) => n)
      const media = dias.reduce((suma, n) => suma + n, 0) / dias.length
      return [
        `*${bloque.titulo}* · ${hoyODia(ultimo.dia, ahora)} ${cifraCompacta(ultimo.n)} · media ${cifraCompacta(media)} · máximo ${cifraCompacta(Math.max(...dias))}`,
      ]
    }
    case 'filas':
      return [
        `*${bloque.titulo}*`,
        ...bloque.items.flatMap(({ tono, nombre, valor, nota }) => [
          `${tono ? TONOS[tono].emoji : '•'} ${nombre}${valor && `: *${valor}*`}`,
          ...(nota ? [`   _${nota}_`] : []),
        ]),
      ]
    case 'nombres':
      // An empty list joins to '', which becomes a dash so the title doesn't stand alone.
      return [`*${bloque.titulo}*`, bloque.nombres.join(', ') || '—']
    case 'tiras':
      return [
        `*${bloque.titulo}*`,
        ...bloque.items.map(
          ({ dias, texto, nombre }) =>
            `${dias.map(vino => (vino ? '▮' : '▯')).join('')} ${texto} · ${nombre}`,
        ),
      ]
    case 'nota':
      return [`_${bloque.texto}_`]
  }
}

export function barraDeTexto(fraccion: number, celdas = 10): string {
  // Clamped at both ends, since `repeat` throws on a negative count: 1.3 with 10 cells would be 13
  // and stays at 10, while 0.25 rounds from 2.5 up to 3.
  const llenas = Math.min(celdas, Math.max(0, Math.round(fraccion * celdas)))
  return '▰'.repeat(llenas) + '▱'.repeat(celdas - llenas)
}
