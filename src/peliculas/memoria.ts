import { create } from 'zustand'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'

const CLAVE = 'pradelo:estado:memoria'

/** Lo que uno hizo con los vídeos, por su clave. No sale del teléfono. */
export interface Memoria {
  /** El último día que publicó cada uno. */
  publicados: Record<string, string>
  /** Los que no quiere que se le propongan. */
  excluidos: string[]
  /** Delante, el último que guardó. */
  favoritos: string[]
}

function leerMemoria(): Memoria {
  const { publicados, excluidos, favoritos } = Object(leerLocalJson<unknown>(CLAVE, {}))
  const textos = (lista: unknown) => [lista].flat().filter(uno => typeof uno === 'string')
  return {
    publicados: Object(publicados),
    excluidos: textos(excluidos),
    favoritos: textos(favoritos),
  }
}

export const usarMemoria = create(leerMemoria)

function cambiar(cambio: (memoria: Memoria) => Partial<Memoria>) {
  const antes = usarMemoria.getState()
  const memoria = { ...antes, ...cambio(antes) }
  guardarLocal(CLAVE, JSON.stringify(memoria))
  usarMemoria.setState(memoria)
}

const sin = (lista: string[], clave: string) => lista.filter(una => una !== clave)

export const apuntarPublicado = (clave: string, dia: string) =>
  cambiar(({ publicados }) => ({ publicados: { ...publicados, [clave]: dia } }))

export const ponerNoPara = (clave: string, si: boolean) =>
  cambiar(({ excluidos }) => ({ excluidos: [...sin(excluidos, clave), ...(si ? [clave] : [])] }))

export const ponerFavorito = (clave: string, si: boolean) =>
  cambiar(({ favoritos }) => ({ favoritos: [...(si ? [clave] : []), ...sin(favoritos, clave)] }))
