import { create } from 'zustand'
import { leerOrden } from '../../devocional/orden.ts'
import { alCambiarDeCuenta, recordar, usarCuenta } from '../../nube/sesion.ts'
import { anotarFallo, esDeFuera } from '../../shell/fallos.ts'
import { leerLocal } from '../../shell/local.ts'
import type { Grabacion } from '../grabacion.ts'
import { PorqueSinResumen, resumirGrabacion } from './resumir.ts'

interface Resumen {
  /** Lo que se está haciendo, mientras se hace. */
  estado?: string
  texto?: string
  fallo?: string
}

/** Por el nombre de su archivo. Se sigue haciendo aunque se cierre la hoja: está pagado, y al volver a abrirla se ve. */
export const usarResumenes = create<Record<string, Resumen>>(() => ({}))
alCambiarDeCuenta(() => usarResumenes.setState({}, true))

const claveDe = ({ nombre }: Grabacion) => `pradelo.resumen.${nombre}`

/** El que hay o se está haciendo; si no, lo hace. */
export function abrirResumen(grabacion: Grabacion) {
  const { estado, texto: aMano } = usarResumenes.getState()[grabacion.nombre] ?? {}
  if (estado || aMano) return
  const texto = leerLocal(claveDe(grabacion))
  if (texto) usarResumenes.setState({ [grabacion.nombre]: { texto } })
  else void hacerResumen(grabacion)
}

/** De cada grabación, uno a la vez. */
export async function hacerResumen(grabacion: Grabacion) {
  const { nombre } = grabacion
  if (usarResumenes.getState()[nombre]?.estado) return
  const de = usarCuenta.getState()?.uid ?? null
  // Lo que llega cuando ya hay otra persona no es suyo.
  const poner = (resumen: Resumen) =>
    de === (usarCuenta.getState()?.uid ?? null) && usarResumenes.setState({ [nombre]: resumen })
  poner({ estado: 'Preparando…' })
  try {
    const texto = await resumirGrabacion(grabacion, await hermanosDeSiempre(), estado => poner({ estado }))
    recordar(claveDe(grabacion), texto, de)
    poner({ texto })
  } catch (fallo) {
    poner({ fallo: porQueNo(fallo) })
  }
}

function porQueNo(fallo: unknown): string {
  if (fallo instanceof PorqueSinResumen) return fallo.message
  if (!esDeFuera(fallo)) anotarFallo(fallo, 'resumen-grabacion')
  return 'No se pudo hacer el resumen. Prueba con wifi o más tarde.'
}

const CUANTOS_HERMANOS = 40

/** Con sus nombres a mano, el modelo los escribe bien. */
async function hermanosDeSiempre(): Promise<string[]> {
  const orden = await leerOrden().catch(() => null)
  const nombres = orden?.lista.map(({ nombre }) => nombre.trim()).filter(Boolean) ?? []
  return nombres.slice(0, CUANTOS_HERMANOS)
}
