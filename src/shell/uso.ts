import { claveEnCaracas } from './fechas.ts'
import { guardarLocal, leerLocalJson } from './local.ts'
import { recortar } from './textos.ts'

/**
 * Lo que se usa y lo que se gasta. Aquí sólo se cuenta: cuesta una suma, no falla y no espera a nadie. Lo manda, de
 * cuando en cuando y todo junto, `mantenimiento/metricas`.
 */

/** Lo que pasa en un teléfono y al servidor no le consta. */
export type Contador =
  | 'fallosApp'
  | 'cierresFondo'
  | 'mbCodigo'
  | 'vozSalidaTemprana'
  | 'vozUnionOk'
  | 'vozUnionMs'
  | 'vozUnionFallo'
export type TipoDeEvento = 'registro' | 'union' | 'alarma' | 'conexion' | 'actualizacion' | 'biblia'

export interface Uso {
  /** Cuántas veces se usó cada cosa. */
  usos: Record<string, number>
  campos: Partial<Record<Contador, number>>
  /** Qué pasó, con qué detalle y cuándo, en milisegundos. */
  eventos: [tipo: TipoDeEvento, detalle: string, en: number][]
}

let contado: Uso = { usos: {}, campos: {}, eventos: [] }

/** Cuenta un uso de algo: «accion:cumplido», «pantalla:hoy». */
export function usarFuncion(nombre: string) {
  if (/^[a-z0-9:_-]{2,40}$/.test(nombre)) contado.usos[nombre] = (contado.usos[nombre] ?? 0) + 1
}

/** Suma a los contadores lo que sea mayor que cero. */
export function sumarConsumo(campos: Uso['campos']) {
  for (const [nombre, valor] of Object.entries(campos) as [Contador, number][]) {
    if (Number.isFinite(valor) && valor > 0) contado.campos[nombre] = (contado.campos[nombre] ?? 0) + valor
  }
}

/** Pasa pocas veces en la vida de un teléfono, y quien lleva la aplicación lo espera: no aguarda a mandarse con lo demás. */
const RARO: Partial<Record<TipoDeEvento, RegExp>> = { registro: /^/, union: /^/, alarma: /^creó/ }
let alPasarAlgoRaro = () => {}
export function siPasaAlgoRaro(hacer: () => void) {
  alPasarAlgoRaro = hacer
}

/** Cuenta algo que alguien hizo, para quien lleva la aplicación. */
export function avisarEvento(tipo: TipoDeEvento, detalle = '') {
  if (contado.eventos.length < 60) contado.eventos.push([tipo, recortar(detalle, 120), Date.now()])
  if (RARO[tipo]?.test(detalle)) alPasarAlgoRaro()
}

/** Lo que se cuenta de la Biblia, y cuántas veces al día. */
const DE_LA_BIBLIA = {
  abrio: ['abrió la Biblia', 1],
  capitulo: ['leyó un capítulo', 6],
  plan: ['terminó su lectura del plan', 3],
  marca: ['marcó un versículo', 3],
  nota: ['escribió una nota de un versículo', 3],
} as const

export function avisarBiblia(que: keyof typeof DE_LA_BIBLIA) {
  const [detalle, alDia] = DE_LA_BIBLIA[que]
  const clave = `pradelo.metricas.biblia.${que}`
  const hoy = claveEnCaracas(new Date())
  const { dia, n } = leerLocalJson<{ dia?: string; n?: number }>(clave, {})
  const veces = (dia === hoy && n) || 0
  if (veces >= alDia) return
  guardarLocal(clave, JSON.stringify({ dia: hoy, n: veces + 1 }))
  avisarEvento('biblia', detalle)
}

/** Se lo lleva todo, para mandarlo. */
export function tomarUso(): Uso {
  const tomado = contado
  contado = { usos: {}, campos: {}, eventos: [] }
  return tomado
}

/** Lo que no se pudo mandar vuelve con lo contado mientras tanto. */
export function devolverUso({ usos, campos, eventos }: Uso) {
  for (const [nombre, veces] of Object.entries(usos))
    contado.usos[nombre] = (contado.usos[nombre] ?? 0) + veces
  sumarConsumo(campos)
  contado.eventos.unshift(...eventos)
}
