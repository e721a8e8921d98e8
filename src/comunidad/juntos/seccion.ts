import { create } from 'zustand'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

export const SECCIONES = [
  { valor: 'reuniones', texto: 'Reuniones' },
  { valor: 'hermanos', texto: 'Hermanos' },
  { valor: 'oracion', texto: 'Oración' },
  { valor: 'moderar', texto: '⚙', nombre: 'Moderar' },
] as const
export type SeccionJuntos = (typeof SECCIONES)[number]['valor']

const CLAVE = 'pradelo.juntos.seccion'

/** La sección de Juntos que se eligió por última vez, aquí o desde otra pantalla que trae hasta ella. */
export const usarSeccionElegida = create<{ elegida: string | null }>(() => ({ elegida: leerLocal(CLAVE) }))

export function elegirSeccion(elegida: SeccionJuntos) {
  usarSeccionElegida.setState({ elegida })
  guardarLocal(CLAVE, elegida)
}
