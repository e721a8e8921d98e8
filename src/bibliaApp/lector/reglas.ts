import type { PlanBiblia } from '../../documento/tipos.ts'
import type { AjustesLectura } from '../aspecto/ajustes.ts'
import { referencia } from '../citas/citas.ts'
import type { Libro } from '../libros.ts'
import { CAPITULOS_EN_ORDEN, leidoEl, planTerminado, tituloDeTramo, tramoDelDia } from '../porciones.ts'
import { conUnidos, sinCorchetes, type Unidos } from '../texto/versos.ts'

export interface Capitulo {
  versos: readonly string[]
  /** Los de este capítulo. */
  unidos: readonly Unidos[]
}

/** El capítulo siguiente (1) o el anterior (−1), también cuando es de otro libro. */
export function capituloVecino(cod: string, cap: number, paso: 1 | -1) {
  const i = CAPITULOS_EN_ORDEN.findIndex(este => este.cod === cod && este.cap === cap)
  return i < 0 ? undefined : CAPITULOS_EN_ORDEN[i + paso]
}

/** Pasar página con el dedo: 1 a la siguiente, −1 a la anterior, 0 si el dedo iba a otra cosa. */
export function pasoDelDedo(dx: number, dy: number): 1 | -1 | 0 {
  if (Math.abs(dx) <= 80 || Math.abs(dy) >= 45) return 0
  return dx < 0 ? 1 : -1
}

/** Los versículos elegidos, con lo que hace falta para copiarlos, enviarlos o apuntarlos. */
export interface Eleccion {
  cod: string
  cap: number
  /** En orden. */
  versos: number[]
  unidos: readonly Unidos[]
  texto: string
  /** «Juan 3:3-5». */
  ref: string
  /** «Juan 3:3-5 (Reina-Valera 1909)». */
  fuente: string
}

export function resumirEleccion(
  libro: Libro,
  cap: number,
  { versos, unidos }: Capitulo,
  elegidos: readonly number[],
  traduccion: string,
): Eleccion {
  const enOrden = [...elegidos].sort((a, b) => a - b)
  const ref = referencia(libro, cap, conUnidos(unidos, cap, enOrden))
  return {
    cod: libro.cod,
    cap,
    versos: enOrden,
    unidos,
    texto: enOrden.map(verso => sinCorchetes(versos[verso - 1]).trim()).join(' '),
    ref,
    fuente: `${ref} (${traduccion})`,
  }
}

export const alternar = (elegidos: readonly number[], verso: number) =>
  elegidos.includes(verso) ? elegidos.filter(otro => otro !== verso) : [...elegidos, verso]

/** Qué parte de la lectura de hoy es este capítulo; nada, si no toca hoy. */
export function lecturaDeHoy(plan: PlanBiblia | undefined, hoy: string, cod: string, cap: number) {
  if (!plan || planTerminado(plan)) return
  const { tramo, hecho } = tramoDelDia(plan, hoy)
  // Hoy ya cuenta, pero lo que se leyó no es esto: se marcó en otro teléfono. Esto toca mañana.
  if (!hecho && leidoEl(plan, hoy)) return
  const puesto = tramo.findIndex(i => CAPITULOS_EN_ORDEN[i].cod === cod && CAPITULOS_EN_ORDEN[i].cap === cap)
  if (puesto < 0) return
  return {
    titulo: tituloDeTramo(tramo),
    puesto: puesto + 1,
    de: tramo.length,
    hecho,
    /** Al acabar este capítulo se acaba lo de hoy. */
    esElUltimo: puesto === tramo.length - 1,
  }
}

export const tamanoDelTexto = (letra: number, tema: AjustesLectura['tema']) =>
  tema === 'grande' ? Math.round(letra * 1.2) : letra

/** Lo que tarda en leerse se calcula por sus letras; el título del capítulo también se lee. */
export const caracteresDe = (versos: readonly string[]) =>
  versos.reduce((suma, verso) => suma + sinCorchetes(verso).trim().length, 30)

/** La cabecera se aparta al bajar leyendo y vuelve en cuanto se sube. */
export function cabezaApartada(apartada: boolean, antes: number, ahora: number): boolean {
  if (ahora < 80 || ahora < antes - 10) return false
  return apartada || (ahora > 140 && ahora > antes + 10)
}

/** Por dónde se va leyendo: el primero que acaba más abajo de la línea. Acaban cada uno después del anterior. */
export function primeroPorLeer(cuantos: number, acaba: (i: number) => number, linea: number): number {
  let [desde, hasta] = [0, cuantos - 1]
  while (desde < hasta) {
    const medio = (desde + hasta) >> 1
    if (acaba(medio) > linea) hasta = medio
    else desde = medio + 1
  }
  return desde
}

interface Caja {
  top: number
  height: number
}

/**
 * Cuánto hay que desplazar la página para seguir leyendo lo mismo si el versículo cambió de sitio y de alto. De uno
 * largo, ya empezado, cuenta la parte leída.
 */
export function cuantoSeMovio(antes: Caja, ahora: Caja, linea: number): number {
  const leido = Math.max(0, (linea - antes.top) / antes.height)
  return ahora.top + leido * ahora.height - (antes.top + leido * antes.height)
}
