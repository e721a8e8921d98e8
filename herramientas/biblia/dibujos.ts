import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Uno por módulo, de noche y con una sola luz. Lo que importa cabe en el cuadrado del centro. */
const DIBUJOS = 'src/escuela/contenido/dibujos'

/** De día la misma imagen está al atardecer: una noche cerrada sería un agujero en la página clara. */
const AL_ATARDECER: Record<string, string> = {
  // El cielo, de arriba abajo.
  '#0b1024': '#56659a',
  '#2b2547': '#b796ae',
  '#6b3d3f': '#f3c09a',
  // Los montes, las olas y las rocas: lo de lejos, más claro.
  '#25244a': '#9484aa',
  '#1c1d3a': '#7d76a2',
  '#2d2947': '#7f7299',
  '#1e2044': '#6e6b9e',
  '#25264c': '#5f5f94',
  '#15172f': '#5a5a8c',
  '#0b0d1f': '#2d2f5c',
  // Las casas, los árboles y la gente.
  '#2c2f4d': '#62608f',
  '#23233f': '#565689',
  '#10132a': '#4b4d7e',
  '#191c3a': '#42457a',
  '#141731': '#42457a',
  '#0e1126': '#34376a',
  '#0b0e20': '#34376a',
  '#0d1024': '#34376a',
  '#14182a': '#272a52',
  '#161a33': '#272a52',
  '#14172d': '#272a52',
  // Lo que alcanza la luz, y la madera.
  '#a87a58': '#cb9a78',
  '#7a5347': '#b27b66',
  '#6b4a45': '#a56f60',
  '#4a3542': '#7d5a74',
  '#33283f': '#5d4c76',
  '#3f2c35': '#80586a',
  '#241d33': '#493a62',
  '#181628': '#35305c',
  '#3a2420': '#56383f',
  '#2a1a1a': '#432c38',
}

/** El del módulo, con sus dos luces: dentro de un `<img>` manda el `color-scheme` de donde está puesto. */
export function leerDibujo(modulo: number): string {
  const svg = readFileSync(join(DIBUJOS, `modulo${modulo}.svg`), 'utf8').replace(/\n\s*/g, '')
  const pintados = new Set(svg.match(/(fill|stroke|stop-color)="#\w+"/g))
  const reglas = [...pintados].flatMap(atributo => {
    const [que, color] = atributo.split(/="|"/)
    return AL_ATARDECER[color] ? `[${atributo}]{${que}:${AL_ATARDECER[color]}}` : []
  })
  return svg.replace('>', `><style>@media (prefers-color-scheme:light){${reglas.join('')}}</style>`)
}
