import { useMemo } from 'react'
import { enVivo } from '../../nube/enVivo.ts'
import { recordar, usarCuenta } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { CAMBIO_DE_COMUNIDAD } from '../comunidades/membresia.ts'
import { agenda, type Cumpleanos, cumplenEl, juntarCumples } from './cumples.ts'
import {
  escucharCumpleanos,
  escucharCumplesNuevos,
  escucharDirectorio,
  traerCumpleanos,
  traerDirectorio,
  traerNuevosDe,
} from './datos.ts'

const usarLosDeLaLista = enVivo([], escucharCumpleanos, CAMBIO_DE_COMUNIDAD)
const usarLosAnadidos = enVivo([], escucharCumplesNuevos, CAMBIO_DE_COMUNIDAD)
export const usarDirectorio = enVivo([], escucharDirectorio, CAMBIO_DE_COMUNIDAD)

/** Los de la comunidad, con los que añadieron los hermanos, al día; ninguno para quien no es de ella. */
export function usarCumpleanos(): Cumpleanos[] {
  const lista = usarLosDeLaLista()
  const anadidos = usarLosAnadidos()
  return useMemo(() => juntarCumples(lista, anadidos), [lista, anadidos])
}

export interface CumpleDeHoy extends Cumpleanos {
  /** Vacío, si no se le conoce. */
  telefono: string
}

const CLAVE = 'pradelo.cumples.deHoy'
const NADIE: CumpleDeHoy[] = []

/**
 * Se pregunta una vez al día, y queda en el teléfono: con miles de personas, leer las dos listas cada vez que se abre la
 * aplicación se notaría.
 */
const cumplesDe = pregunta(
  async (dia: string): Promise<CumpleDeHoy[]> => {
    const { de, cumples } = leerLocalJson<{ de?: string; cumples?: CumpleDeHoy[] }>(CLAVE, {})
    if (de === dia && cumples) return cumples
    const deEseDia = await traerDe(dia).catch(fallo => {
      if (sinPermiso(fallo)) return NADIE
      throw fallo
    })
    recordar(CLAVE, JSON.stringify({ de: dia, cumples: deEseDia }))
    return deEseDia
  },
  { dura: Infinity },
)

async function traerDe(dia: string): Promise<CumpleDeHoy[]> {
  const fecha = fechaDeClave(dia)
  const [lista, anadidos] = await Promise.all([traerCumpleanos(), traerNuevosDe(fecha)])
  const cumples = cumplenEl(juntarCumples(lista, anadidos), fecha)
  if (cumples.length === 0) return NADIE
  const contactoDe = agenda(await traerDirectorio())
  return cumples.map(cumple => ({ ...cumple, telefono: contactoDe(cumple.nombre)?.telefono ?? '' }))
}

/** Quiénes cumplen hoy, que es el día de este teléfono. */
export function usarCumplesDeHoy(): CumpleDeHoy[] {
  const hoy = usarMinuto(claveDeFecha)
  const yo = usarCuenta(cuenta => cuenta?.uid)
  return usarPregunta(cumplesDe, yo && hoy).valor ?? NADIE
}

/** Cambió la lista: lo que se sabía de hoy ya no vale. */
export function olvidarLosDeHoy() {
  recordar(CLAVE, null)
  cumplesDe.olvidar()
}
