import { create } from 'zustand'
import { fraseDeFallo, leerFallo } from '../../shell/errores.ts'
import { subirGrabacion } from '../enLaNube.ts'
import type { Grabacion } from '../grabacion.ts'
import { lasQueOigo } from '../oir/lasQueOigo.ts'

interface Subida {
  /** De 0 a 1, mientras se sube. */
  avance?: number
  subida?: boolean
  fallo?: string
}

/** Cómo va cada una, por su ruta. Sigue aunque se cierre lo que la enseñaba. */
export const usarSubidas = create<Record<string, Subida>>(() => ({}))

export async function subir(grabacion: Grabacion) {
  const poner = (como: Subida) => usarSubidas.setState({ [grabacion.ruta]: como })
  poner({ avance: 0 })
  try {
    await subirGrabacion(grabacion, avance => poner({ avance }))
    poner({ subida: true })
    lasQueOigo.olvidar()
  } catch (fallo) {
    poner({ fallo: porQueNo(fallo) })
  }
}

function porQueNo(fallo: unknown): string {
  // El portero, cuando se niega, trae escrito su porqué.
  if (Object(Object(fallo).cause).porque) return leerFallo(fallo).mensaje
  const frases = { 'muy-grande': 'Es demasiado larga (más de 80 MB).' }
  return fraseDeFallo(fallo, frases, 'No se pudo subir. Prueba con wifi.')
}
