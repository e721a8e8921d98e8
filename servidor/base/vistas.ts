import { type Busqueda, encontrar, recortar, tieneLimite } from './consultas.ts'
import { type Cambio, coleccionDe, type Documento, type Documentos } from './documentos.ts'

interface Vista<Oyente> {
  busqueda: Busqueda
  oyentes: Set<Oyente>
  /** Con límite hay que saber quién ocupa el hueco del que se va: todos los que coinciden, en orden. */
  enOrden?: Documento[]
  /** La olvida cuando ya no la escucha nadie. */
  cerrar(): void
}

interface Diferencia<Oyente> {
  oyentes: Set<Oyente>
  /** Los que entran en el resultado o cambian sin salir de él. */
  entran: Documento[]
  /** Las rutas de los que ya no están. */
  salen: string[]
}

/**
 * Las consultas que alguien escucha. Quienes escuchan la misma comparten vista, y lo que una escritura cambia
 * en ella sale de la propia escritura, sin volver a buscar en la colección.
 */
export function crearVistas<Oyente>(documentos: Documentos) {
  const colecciones = new Map<string, Map<string, Vista<Oyente>>>()
  const vistaDe = new Map<Oyente, Vista<Oyente>>()

  function abrir(clave: string, busqueda: Busqueda): Vista<Oyente> {
    const { coleccion } = busqueda
    const vistas = colecciones.get(coleccion) ?? new Map<string, Vista<Oyente>>()
    const vista = vistas.get(clave) ?? {
      busqueda,
      oyentes: new Set(),
      enOrden: tieneLimite(busqueda) ? encontrar(busqueda, documentos).sort(busqueda.comparar) : undefined,
      cerrar() {
        vistas.delete(clave)
        if (!vistas.size) colecciones.delete(coleccion)
      },
    }
    colecciones.set(coleccion, vistas.set(clave, vista))
    return vista
  }

  return {
    /** Da lo que hay ahora. Dos consultas con la misma `clave` han de ser la misma. */
    escuchar(clave: string, busqueda: Busqueda, oyente: Oyente): Documento[] {
      const vista = abrir(clave, busqueda)
      vista.oyentes.add(oyente)
      vistaDe.set(oyente, vista)
      return vista.enOrden ? recortar(busqueda, vista.enOrden) : encontrar(busqueda, documentos)
    },

    soltar(oyente: Oyente) {
      const vista = vistaDe.get(oyente)
      vistaDe.delete(oyente)
      vista?.oyentes.delete(oyente)
      if (!vista?.oyentes.size) vista?.cerrar()
    },

    /** Las vistas a las que afecta una tanda de cambios, y en qué. */
    alCambiar(cambios: Map<string, Cambio>): Diferencia<Oyente>[] {
      const tocadas = new Map<Vista<Oyente>, Cambio[]>()
      for (const [ruta, cambio] of cambios) {
        for (const vista of colecciones.get(coleccionDe(ruta))?.values() ?? []) {
          const suyos = tocadas.get(vista)
          if (suyos) suyos.push(cambio)
          else tocadas.set(vista, [cambio])
        }
      }
      return [...tocadas].flatMap(([vista, suyos]) => {
        const { busqueda, enOrden, oyentes } = vista
        try {
          return {
            oyentes,
            ...(enOrden ? moverVentana(busqueda, enOrden, suyos) : comparar(busqueda, suyos)),
          }
        } catch (error) {
          // La consulta de uno no deja a los demás sin noticias.
          console.error(error)
          return []
        }
      })
    },
  }
}

function comparar({ coincide }: Busqueda, cambios: Cambio[]) {
  const entran: Documento[] = []
  const salen: string[] = []
  for (const { antes, despues } of cambios) {
    if (despues && coincide(despues)) entran.push(despues)
    else if (antes && coincide(antes)) salen.push(antes.ruta)
  }
  return { entran, salen }
}

function moverVentana(busqueda: Busqueda, enOrden: Documento[], cambios: Cambio[]) {
  const { coincide, comparar } = busqueda
  const bajas = cambios.flatMap(({ antes }) => (antes && coincide(antes) ? antes : []))
  const altas = cambios.flatMap(({ despues }) => (despues && coincide(despues) ? despues : []))
  if (!bajas.length && !altas.length) return { entran: [], salen: [] }

  const previos = new Set(recortar(busqueda, enOrden))
  for (const documento of bajas) enOrden.splice(lugarDe(documento, enOrden, comparar), 1)
  for (const documento of altas) enOrden.splice(lugarDe(documento, enOrden, comparar), 0, documento)
  const actuales = recortar(busqueda, enOrden)
  const rutas = new Set(actuales.map(documento => documento.ruta))
  return {
    entran: actuales.filter(documento => !previos.has(documento)),
    salen: [...previos].map(documento => documento.ruta).filter(ruta => !rutas.has(ruta)),
  }
}

/** Dónde está un documento, o dónde habría que ponerlo. */
function lugarDe(documento: Documento, enOrden: Documento[], comparar: Busqueda['comparar']): number {
  let [desde, hasta] = [0, enOrden.length]
  while (desde < hasta) {
    const medio = (desde + hasta) >> 1
    if (comparar(enOrden[medio], documento) < 0) desde = medio + 1
    else hasta = medio
  }
  return desde
}
