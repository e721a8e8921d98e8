import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { claveDeFecha, diasEntre, NOMBRES_MESES } from '../../shell/fechas.ts'
import { recortar, sinTildes } from '../../shell/textos.ts'

/** Los cumpleaños y los teléfonos de la comunidad de madrugada: qué día caen, y qué nombres son de la misma persona. */
export interface Cumpleanos {
  nombre: string
  /** Del 1 al 31, sin mirar el mes. */
  dia: number
  mes: number
  emoji?: string
  nota?: string
}
export interface EntradaDirectorio {
  nombre: string
  ciudad: string
  /** Sólo cifras y «+»; puede estar vacío. */
  telefono: string
}
interface ConNombre {
  nombre: string
}
type Fecha = Pick<Cumpleanos, 'dia' | 'mes'>

/** Donde están los que añaden los hermanos, y cuántos añade cada uno: los de más los quita el portero. */
export const NUEVOS = ['comunidad', DEVOCIONAL.id, 'cumplesNuevos'] as const
export const CUMPLES_POR_HERMANO = 10

// ---- Lo que se lee de la base, que pudo escribirse a mano

export const leerCumples = (datos?: Record<string, unknown>): Cumpleanos[] =>
  entradasDe(datos).flatMap(entrada => leerCumple(entrada) ?? [])

export function leerCumple({ nombre, dia, mes, emoji, nota }: Record<string, unknown>): Cumpleanos | null {
  if (typeof nombre !== 'string' || !entre(dia, 31) || !entre(mes, 12)) return null
  return {
    nombre: recortar(nombre, 60),
    dia,
    mes,
    ...(typeof emoji === 'string' && { emoji: recortar(emoji, 8) }),
    ...(typeof nota === 'string' && { nota: recortar(nota, 80) }),
  }
}

export const leerDirectorio = (datos?: Record<string, unknown>): EntradaDirectorio[] =>
  entradasDe(datos).flatMap(({ nombre, ciudad, telefono }) =>
    typeof nombre === 'string' && typeof telefono === 'string'
      ? {
          nombre: recortar(nombre, 80),
          ciudad: typeof ciudad === 'string' ? recortar(ciudad, 60) : '',
          telefono: telefono.replace(/[^\d+]/g, '').slice(0, 16),
        }
      : [],
  )

/** «Marta Ríos, Bogotá, +57 300 123 4567», una persona por renglón; también como se copia de una hoja de cálculo. */
export function leerPegado(texto: string): EntradaDirectorio[] {
  const lista = texto.split('\n').flatMap(renglon => {
    const [nombre, ...resto] = renglon.split(/[,;\t]/).map(parte => parte.trim())
    const telefono = resto.find(parte => /^[+(\d][\d\s().-]{5,}$/.test(parte)) ?? ''
    const ciudad = resto.filter(parte => parte && parte !== telefono).join(', ')
    return nombre ? { nombre, ciudad, telefono } : []
  })
  return leerDirectorio({ lista })
}

/** Lo mismo al revés, para corregirlo. */
export const comoPegado = (directorio: EntradaDirectorio[]) =>
  directorio
    .map(({ nombre, ciudad, telefono }) =>
      [nombre.replace(/\s*[,;\t]\s*/g, ' '), ciudad, telefono].filter(Boolean).join(', '),
    )
    .join('\n')

function entradasDe(datos?: Record<string, unknown>): Record<string, unknown>[] {
  const lista = datos?.lista
  return Array.isArray(lista) ? lista.filter(entrada => typeof entrada === 'object' && entrada !== null) : []
}

const entre = (valor: unknown, hasta: number): valor is number =>
  Number.isInteger(valor) && (valor as number) >= 1 && (valor as number) <= hasta

// ---- Quién es quién

/** La misma para todas las formas de escribir un nombre; vacía, si no tiene letras latinas. */
export function claveCumple(nombre: string): string {
  return sinTildes(nombre)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, 60)
}

const palabrasDe = (nombre: string) =>
  claveCumple(nombre)
    .split('-')
    .filter(({ length }) => length > 1)

/** «María Ana Gómez» y «Ana María» son la misma persona: uno de los nombres cabe entero en el otro. */
function sonElMismo(unas: string[], otras: string[]): boolean {
  const [corta, larga] = unas.length <= otras.length ? [unas, otras] : [otras, unas]
  return corta.length > 0 && corta.every(palabra => larga.includes(palabra))
}

/** Busca a la misma persona entre miles: sólo se compara con quien comparte alguna palabra. */
function buscador(nombres: string[]): (nombre: string) => string[] {
  const conPalabra = new Map<string, { nombre: string; palabras: string[] }[]>()
  for (const nombre of nombres) {
    const palabras = palabrasDe(nombre)
    for (const palabra of new Set(palabras)) {
      const suyos = conPalabra.get(palabra)
      if (suyos) suyos.push({ nombre, palabras })
      else conPalabra.set(palabra, [{ nombre, palabras }])
    }
  }
  return nombre => {
    const palabras = palabrasDe(nombre)
    return palabras
      .flatMap(palabra => conPalabra.get(palabra) ?? [])
      .filter(otro => sonElMismo(palabras, otro.palabras))
      .map(({ nombre }) => nombre)
  }
}

const nombresDe = (lista: ConNombre[]) => lista.map(({ nombre }) => nombre)

/** Los de la lista, y los que añadieron los hermanos si nadie los tenía ya. */
export function juntarCumples(lista: Cumpleanos[], nuevos: Cumpleanos[]): Cumpleanos[] {
  if (nuevos.length === 0) return lista
  const quienes = buscador(nombresDe(lista))
  return [...lista, ...nuevos.filter(({ nombre }) => quienes(nombre).length === 0)]
}

/** De quién no se sabe el cumpleaños, por orden alfabético. De cada persona, su nombre más largo. */
export function sinFecha(nombres: string[], cumples: Cumpleanos[], ocultos: Set<string>): string[] {
  const conFecha = buscador(nombresDe(cumples))
  const faltan = [...new Set(nombres)].filter(
    nombre => conFecha(nombre).length === 0 && !ocultos.has(claveCumple(nombre)),
  )
  const puesto = new Map(faltan.map((nombre, i) => [nombre, i]))
  const parecidos = buscador(faltan)
  return faltan
    .filter((nombre, i) =>
      parecidos(nombre).every(
        otro =>
          otro === nombre ||
          otro.length < nombre.length ||
          (otro.length === nombre.length && puesto.get(otro)! > i),
      ),
    )
    .sort(ALFABETO.compare)
}

const ALFABETO = new Intl.Collator('es')
const normal = (nombre: string) => sinTildes(nombre).trim()

/**
 * Busca en la lista a quien se llama así o, si es uno solo, a quien además lleva apellido. Devuelve con qué buscar: para
 * muchos nombres, la lista se prepara una vez.
 */
export function agenda<T extends ConNombre>(lista: T[]): (nombre: string) => T | undefined {
  const conClave = lista.map(otro => ({ otro, suyo: normal(otro.nombre) }))
  return nombre => {
    const buscado = normal(nombre)
    const igual = conClave.find(({ suyo }) => suyo === buscado)
    if (igual) return igual.otro
    const masLargos = conClave.filter(({ suyo }) => suyo.startsWith(`${buscado} `))
    const esUnoSolo = masLargos.every(({ suyo }) => suyo === masLargos[0].suyo)
    return esUnoSolo ? masLargos[0]?.otro : undefined
  }
}

// ---- Cuándo

/** Los que cumplen ese día. Los del 29 de febrero, en los años que no lo tienen, el 28. */
export function cumplenEl<T extends Fecha>(lista: T[], fecha: Date): T[] {
  const [dia, mes] = [fecha.getDate(), fecha.getMonth() + 1]
  const sinBisiesto = mes === 2 && dia === 28 && new Date(fecha.getFullYear(), 1, 29).getMonth() === 2
  return lista.filter(
    cumple => cumple.mes === mes && (cumple.dia === dia || (sinBisiesto && cumple.dia === 29)),
  )
}

export interface Proximo {
  cumple: Cumpleanos
  faltan: number
}

/** Los de los días que vienen; los de hoy no. */
export function proximos(lista: Cumpleanos[], hoy: Date, dias = 30): Proximo[] {
  return Array.from({ length: dias }, (_, i) => i + 1).flatMap(faltan =>
    cumplenEl(lista, new Date(hoy.getFullYear(), hoy.getMonth(), hoy.getDate() + faltan)).map(cumple => ({
      cumple,
      faltan,
    })),
  )
}

/** 0, si es hoy. Un día que el mes no tiene pasa al siguiente: el 31 de abril es el 1 de mayo. */
export function diasHastaCumple({ dia, mes }: Fecha, hoy: Date): number {
  const desde = claveDeFecha(hoy)
  const este = claveDeFecha(new Date(hoy.getFullYear(), mes - 1, dia))
  return diasEntre(desde, este >= desde ? este : claveDeFecha(new Date(hoy.getFullYear() + 1, mes - 1, dia)))
}

/** El que antes llega, delante. */
export function porLlegada<T extends Fecha>(lista: T[], hoy: Date): { cumple: T; faltan: number }[] {
  return lista
    .map(cumple => ({ cumple, faltan: diasHastaCumple(cumple, hoy) }))
    .sort((uno, otro) => uno.faltan - otro.faltan)
}

export function porFecha(lista: Cumpleanos[]): Cumpleanos[] {
  return lista.toSorted(
    (uno, otro) => uno.mes - otro.mes || uno.dia - otro.dia || ALFABETO.compare(uno.nombre, otro.nombre),
  )
}

/** «15 de marzo» */
export const diaYMes = ({ dia, mes }: Fecha) => `${dia} de ${NOMBRES_MESES[mes - 1]}`

/** «hoy», «mañana», «en 5 días» */
export const enCuanto = (faltan: number) =>
  faltan === 0 ? 'hoy' : faltan === 1 ? 'mañana' : `en ${faltan} días`
