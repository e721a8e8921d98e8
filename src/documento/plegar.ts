import { claveDeFecha } from '../shell/fechas.ts'
import type { DatosLocales } from './tipos.ts'

/**
 * Lo marcado en los años ya cerrados, en la octava parte del sitio: diez años han de caber en un teléfono que deja la
 * mitad que los demás. Sólo se escribe así en él; abierto, y en el archivo que alguien se lleva, el documento es el de
 * siempre.
 */
interface Plegado {
  /** Qué fue y cómo quedó, sin cuándo: se repite años enteros, y aquí está una vez. */
  cosas: [id: string, resto: object][]
  /** Por día: cuántos van desde el anterior y, por cada cosa, su sitio en la lista y los milisegundos desde medianoche. */
  dias: number[][]
}

/** Los mapas por `fecha|id`, y el campo que dice cuándo fue. */
const MAPAS = { registros: 'momento', planesRegistros: 'repasado' } as const
type Mapa = Record<string, object>
type ConPliegues = Partial<DatosLocales> & { plegado?: { [mapa in keyof typeof MAPAS]?: Plegado } }

const DIA_MS = 86_400_000

export function plegar(datos: DatosLocales, ahora: Date): ConPliegues {
  const desde = `${claveDeFecha(ahora).slice(0, 4)}-01-01`
  const registros = plegarMapa(datos.registros, MAPAS.registros, desde)
  const planesRegistros = plegarMapa(datos.planesRegistros, MAPAS.planesRegistros, desde)
  if (!registros.plegado && !planesRegistros.plegado) return datos
  return {
    ...datos,
    registros: registros.sueltos as DatosLocales['registros'],
    planesRegistros: planesRegistros.sueltos as DatosLocales['planesRegistros'],
    plegado: { registros: registros.plegado, planesRegistros: planesRegistros.plegado },
  }
}

/** Lo mismo, como estaba antes de plegarlo. */
export function desplegar({ plegado, ...guardado }: ConPliegues): Partial<DatosLocales> {
  if (!plegado) return guardado
  const entero = guardado as Record<string, Mapa>
  for (const nombre in MAPAS) {
    const campo = nombre as keyof typeof MAPAS
    if (!plegado[campo]) continue
    const mapa = desplegarMapa(plegado[campo], MAPAS[campo])
    for (const clave in entero[campo]) mapa[clave] = entero[campo][clave]
    entero[campo] = mapa
  }
  return guardado
}

function plegarMapa(mapa: Mapa, campo: string, desde: string): { sueltos: Mapa; plegado?: Plegado } {
  const sueltos: Mapa = {}
  const plegado: Plegado = { cosas: [], dias: [] }
  const sitios = new Map<string, number>()
  let [dia, medianoche, anterior] = ['', Number.NaN, 0]
  for (const clave in mapa) {
    const entrada = mapa[clave] as Record<string, unknown>
    const suyo = clave.slice(0, 10)
    if (suyo !== dia) {
      dia = suyo
      medianoche = suyo < desde ? medianocheDe(suyo) : Number.NaN
      if (medianoche) {
        plegado.dias.push([(medianoche - anterior) / DIA_MS])
        anterior = medianoche
      }
    }
    const desdeMedianoche = (entrada[campo] as number) - medianoche
    if (!Number.isInteger(desdeMedianoche) || clave[10] !== '|') {
      sueltos[clave] = entrada
      continue
    }
    const id = clave.slice(11)
    let cosa = id
    for (const nombre in entrada) {
      const valor = entrada[nombre]
      if (nombre === campo) continue
      // Con cuántas letras tiene, dos cosas distintas no se escriben igual.
      cosa += `|${nombre}${typeof valor === 'string' ? `${valor.length}=${valor}` : JSON.stringify(valor)}`
    }
    let sitio = sitios.get(cosa)
    if (sitio === undefined) {
      const { [campo]: _, ...resto } = entrada
      sitio = plegado.cosas.push([id, resto]) - 1
      sitios.set(cosa, sitio)
    }
    plegado.dias.at(-1)!.push(sitio, desdeMedianoche)
  }
  return plegado.cosas.length ? { sueltos, plegado } : { sueltos: mapa }
}

/** Nada, si no es un día. */
function medianocheDe(dia: string): number {
  const momento = Date.parse(dia)
  return momento && new Date(momento).toISOString().startsWith(dia) ? momento : Number.NaN
}

function desplegarMapa({ cosas, dias }: Plegado, campo: string): Mapa {
  const mapa: Mapa = {}
  let medianoche = 0
  for (const deEseDia of dias) {
    medianoche += deEseDia[0] * DIA_MS
    const dia = new Date(medianoche).toISOString().slice(0, 10)
    for (let i = 1; i < deEseDia.length; i += 2) {
      const [id, resto] = cosas[deEseDia[i]]
      mapa[`${dia}|${id}`] = { ...resto, [campo]: medianoche + deEseDia[i + 1] }
    }
  }
  return mapa
}
