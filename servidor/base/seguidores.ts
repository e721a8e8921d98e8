import { type Cambio, coleccionDe } from './documentos.ts'

type Avisar = (id: string) => void

/** El resto del servidor también se entera de lo que cambia, sin preguntar a cada rato. */
export function crearSeguidores() {
  const porColeccion = new Map<string, Set<Avisar>>()

  return {
    seguir(coleccion: string, avisar: Avisar): () => void {
      const suyos = porColeccion.get(coleccion) ?? new Set()
      porColeccion.set(coleccion, suyos.add(avisar))
      return () => {
        suyos.delete(avisar)
        if (!suyos.size) porColeccion.delete(coleccion)
      }
    },
    alCambiar(cambios: Map<string, Cambio>) {
      for (const ruta of cambios.keys()) {
        const coleccion = coleccionDe(ruta)
        for (const avisar of porColeccion.get(coleccion) ?? []) avisar(ruta.slice(coleccion.length + 1))
      }
    },
  }
}
