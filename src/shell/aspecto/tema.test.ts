import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

type Paleta = Record<string, string>

/** Los colores de cada trozo del archivo. */
const leer = (archivo: string, cortes: RegExp): Paleta[] =>
  readFileSync(`${import.meta.dirname}/${archivo}`, 'utf8')
    .split(cortes)
    .map(texto =>
      Object.fromEntries(
        [...texto.matchAll(/--color-([\w-]+): (#\w{6})/g)].map(([, rol, color]) => [rol, color]),
      ),
    )
const [deDia, deNoche] = leer('tema.css', /\[data-tema="noche"\]/)
const [, pergamino, grande] = leer('../../bibliaApp/aspecto/temas.css', /^\[data-lectura="\w+"\]/m)
const PALETAS = {
  día: deDia,
  noche: { ...deDia, ...deNoche },
  pergamino: { ...deDia, ...pergamino },
  grande: { ...deDia, ...grande },
}

/** Luminancia relativa, como la mide WCAG. */
function luz(color: string): number {
  const [r, g, b] = [1, 3, 5]
    .map(i => Number.parseInt(color.slice(i, i + 2), 16) / 255)
    .map(canal => (canal <= 0.04045 ? canal / 12.92 : ((canal + 0.055) / 1.055) ** 2.4))
  return 0.2126 * r + 0.7152 * g + 0.0722 * b
}

function contraste(uno: string, otro: string): number {
  const [oscuro, claro] = [luz(uno), luz(otro)].sort((a, b) => a - b)
  return (claro + 0.05) / (oscuro + 0.05)
}

const FONDOS = ['fondo', 'superficie', 'superficie-alta']
const MARCAS = ['marca', 'marca-cielo', 'marca-esmeralda', 'marca-morado']
const CIELO = ['alba-alta', 'alba']
const AREAS = ['fe', 'cuerpo', 'mente', 'trabajo', 'familia', 'descanso'].map(area => `area-${area}`)

test.each<[que: string, minimo: number, tintas: string[], fondos: string[]]>([
  ['las letras', 4.5, ['texto', 'tenue', 'acento-tinta', 'logro', 'fallo', 'foco'], [...FONDOS, ...CIELO]],
  ['lo escrito en un botón de acento', 4.5, ['sobre-acento'], ['acento']],
  ['lo escrito en un botón de logro', 4.5, ['sobre-logro'], ['logro']],
  ['lo escrito en un botón de fallo', 4.5, ['sobre-fallo'], ['fallo']],
  ['el aviso, que va al revés', 4.5, ['fondo'], ['texto']],
  ['un versículo subrayado', 4.5, ['texto'], MARCAS],
  ['las rayas de lo que se toca y las de las áreas', 3, ['trazo', ...AREAS], FONDOS],
])('%s se distinguen en todas las paletas', (_que, minimo, tintas, fondos) => {
  const flojos = Object.entries(PALETAS).flatMap(([nombre, paleta]) =>
    tintas.flatMap(tinta =>
      fondos
        .filter(fondo => !(contraste(paleta[tinta], paleta[fondo]) >= minimo))
        .map(fondo => `${nombre}: ${tinta} sobre ${fondo}`),
    ),
  )
  expect(flojos).toEqual([])
})
