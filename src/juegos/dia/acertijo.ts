import { LIBROS, porCodigo } from '../../bibliaApp/libros.ts'
import { azarConSemilla, barajar } from '../../shell/azar.ts'
import { diaDeHoy } from '../nucleo/dias.ts'
import { grupoDeLibro } from '../reto/armar.ts'
import { VERSOS_RETO } from '../reto/banco/preparado/versos.ts'

export interface AcertijoDelDia {
  numero: number
  cod: string
  nombre: string
  cap: number
  v: number
  texto: string
  /** Cuántos tiene su libro. */
  capitulos: number
}

/** Los que había al empezar. Con uno más cambiaría el de todos los días, y no a la vez en todos los teléfonos. */
const CUANTOS = 174
const SEMILLA = 20261022
const ORDEN = barajar([...VERSOS_RETO.keys()].slice(0, CUANTOS), azarConSemilla(SEMILLA))

/** El versículo de ese día, el mismo en todos los teléfonos. */
export function acertijoDelDia(dia = diaDeHoy()): AcertijoDelDia {
  const puesto = (((dia - 1) % CUANTOS) + CUANTOS) % CUANTOS
  const [cod, cap, v, , texto] = VERSOS_RETO[ORDEN[puesto]]
  const { nombre, capitulos } = porCodigo(cod)!
  return { numero: dia, cod, nombre, cap, v, texto, capitulos }
}

/** «Los profetas mayores», con sus libros: de la ley a Apocalipsis. */
export const SECCIONES_BIBLIA = [
  'la ley',
  'la historia',
  'la poesía',
  'los profetas mayores',
  'los profetas menores',
  'los evangelios',
  'Hechos',
  'las cartas de Pablo',
  'las otras cartas',
  'Apocalipsis',
].map((nombre, seccion) => ({
  nombre,
  libros: LIBROS.filter((_, posicion) => grupoDeLibro(posicion) === seccion),
}))

const posicionDe = (cod: string) => LIBROS.findIndex(libro => libro.cod === cod)

export interface ComparacionDeLibro {
  /** «cerca» es en la misma sección. */
  estado: 'si' | 'cerca' | 'no'
  /** Hacia dónde queda el bueno. */
  dir: 'despues' | 'antes' | null
  /** Si los dos son del mismo. */
  testamento: boolean
}

export function compararLibro(probado: string, bueno: string): ComparacionDeLibro {
  const suyo = posicionDe(probado)
  const donde = posicionDe(bueno)
  if (suyo === donde) return { estado: 'si', dir: null, testamento: true }
  return {
    estado: grupoDeLibro(suyo) === grupoDeLibro(donde) ? 'cerca' : 'no',
    dir: donde > suyo ? 'despues' : 'antes',
    testamento: LIBROS[suyo].testamento === LIBROS[donde].testamento,
  }
}

/** «mas»: el bueno es más alto. */
export function compararCapitulo(probado: number, bueno: number): 'si' | 'mas' | 'menos' {
  if (probado === bueno) return 'si'
  return bueno > probado ? 'mas' : 'menos'
}

/** Lo que se aprende al probar un libro: «Cerca: los profetas mayores · más atrás ⬆️». */
export function pistaDeLibro(probado: string, { cod }: AcertijoDelDia): string {
  const { estado, dir, testamento } = compararLibro(probado, cod)
  if (estado === 'si') return '¡Ese es!'
  const cerca = `Cerca: ${SECCIONES_BIBLIA[grupoDeLibro(posicionDe(cod))].nombre}`
  const donde = estado === 'cerca' ? cerca : testamento ? 'Mismo testamento' : 'Otro testamento'
  return `${donde} · ${dir === 'despues' ? 'más adelante ⬇️' : 'más atrás ⬆️'}`
}
