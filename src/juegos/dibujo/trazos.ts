import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { type De, forma, numero, numeros, texto, unoDe } from '../../shell/forma.ts'
import { entero } from '../../shell/formaDeDentro.ts'

export const COLORES_DIBUJO = ['#ffffff', '#f2c86b', '#5ee7ff', '#ff8a96', '#7dffc8'] as const
export type ColorDibujo = (typeof COLORES_DIBUJO)[number]
export const NOMBRE_COLOR: Record<ColorDibujo, string> = {
  '#ffffff': 'blanco',
  '#f2c86b': 'oro',
  '#5ee7ff': 'celeste',
  '#ff8a96': 'rosa',
  '#7dffc8': 'menta',
}
export const ORO: ColorDibujo = '#f2c86b'

export const GROSOR = 9
/** Los números de un trozo: la mitad son puntos. */
const CABEN = 1200
const CLAVE = 24

/** Un trozo de una línea, `dibujoSala/{canal}/trazos/{id}`. */
export const TRAZO_DIBUJO = forma({
  /** De qué dibujo es. */
  r: texto(CLAVE),
  c: unoDe(...COLORES_DIBUJO),
  /** El grosor, en milésimas del lado. */
  w: entero,
  /** x, y, x, y… en milésimas del lado. Uno solo es un punto. */
  p: numeros(CABEN),
  en: numero,
})
export type TrazoDibujo = De<typeof TRAZO_DIBUJO>
export type Trazo = TrazoDibujo & { id: string }

/** Lo que alguien escribió, `dibujoSala/{canal}/intentos/{id}`. */
export const INTENTO_DIBUJO = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  texto: texto(40),
  en: numero,
  r: texto(CLAVE),
})
export type IntentoDibujo = De<typeof INTENTO_DIBUJO>

/** Lo que se lee en lugar de la palabra acertada. */
export const LA_ADIVINO = '✓ ¡La adivinó!'

export const nuevoTrazo = (r: string, c: ColorDibujo, p: number[]): TrazoDibujo => ({
  r,
  c,
  w: GROSOR,
  p: p.slice(0, CABEN),
  en: Date.now(),
})

/** Los números de un dibujo entero: más no hace una mano en su tiempo, y pintarlos pararía el teléfono. */
const CABEN_EN_TODO = 24_000

/** En el orden en que se hicieron, sin los que no tienen qué pintar ni los que sobran. */
export function enOrden(trazos: Trazo[]): Trazo[] {
  let van = 0
  return trazos
    .filter(({ p }) => p.length >= 2)
    .sort((uno, otro) => uno.en - otro.en)
    .filter(({ p }) => {
      van += p.length
      return van <= CABEN_EN_TODO
    })
}

/** Cada cuánto sale un trozo. En Firebase se paga por lo que lee cada uno: entre muchos salen más largos. */
export const cadaCuanto = (jugadores: number) => (configuracion.firebase && jugadores > 4 ? 900 : 450)
