import { useEffect, useMemo } from 'react'
import { create } from 'zustand'
import { leerCita } from '../bibliaApp/citas/citas.ts'
import { marcaDe, quitarSubrayado, subrayar } from '../bibliaApp/marcas/subrayar.ts'
import { diaDeUnAnio } from '../documento/devocionalLeido.ts'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'
import { tactoActivo } from '../shell/movimiento/tacto.ts'
import { hacerVibrar } from '../shell/sonido/vibrar.ts'
import { hoyDelGrupo } from './plan.ts'

/** Un versículo que guardé durante la lectura de un día. */
export interface VersoDeHoy {
  cod: string
  cap: number
  v: number
  ref: string
  texto: string
  /** El de la marca que le puso en la Biblia; falta si ya la tenía. */
  momento?: number
}

interface VersosDeHoy {
  lista: VersoDeHoy[]
  esta(cod: string, cap: number, v: number): boolean
  /** Dice si ahora queda guardado. Lo guardado queda subrayado en su Biblia. */
  alternar(verso: VersoDeHoy): boolean
}

/** El día del plan se repite cada año: los de hace un año no son de hoy. */
const claveDe = (dia: number) => `pradelo.sala.versos.${diaDeUnAnio(dia, hoyDelGrupo().getFullYear())}`

/** Los de cada día que se ha mirado: el texto, el botón que los cuenta y su hoja enseñan los mismos. */
const enMemoria = create<Record<number, VersoDeHoy[]>>(() => ({}))
const NINGUNO: VersoDeHoy[] = []

/** Los de ese día, en el orden en que se guardaron. Es el mismo objeto mientras no cambien. */
export function usarVersosDeHoy(dia: number): VersosDeHoy {
  const lista = enMemoria(dias => dias[dia]) ?? NINGUNO
  useEffect(() => {
    if (!enMemoria.getState()[dia]) enMemoria.setState({ [dia]: leerVersos(dia) })
  }, [dia])

  return useMemo(() => {
    const buscar = (cod: string, cap: number, v: number) =>
      lista.find(otro => otro.cod === cod && otro.cap === cap && otro.v === v)
    return {
      lista,
      esta: (cod, cap, v) => buscar(cod, cap, v) !== undefined,
      alternar(verso) {
        const guardado = buscar(verso.cod, verso.cap, verso.v)
        if (guardado) soltar(guardado)
        const nueva = guardado ? lista.filter(otro => otro !== guardado) : [...lista, marcar(verso)]
        enMemoria.setState({ [dia]: nueva })
        guardarLocal(claveDe(dia), JSON.stringify(nueva))
        if (tactoActivo()) hacerVibrar(guardado ? 8 : [10, 40, 14])
        return !guardado
      },
    }
  }, [dia, lista])
}

const enLaBiblia = ({ v, ...verso }: VersoDeHoy) => ({ ...verso, versos: [v] })

/** El que ya tenía su color se queda con él. */
function marcar(verso: VersoDeHoy): VersoDeHoy {
  if (marcaDe(verso)) return verso
  const momento = Date.now()
  subrayar(enLaBiblia(verso), 'oro', momento)
  return { ...verso, momento }
}

/** Se lleva sólo la marca que puso: la que se hizo en la Biblia, antes o después, no es suya. */
function soltar(verso: VersoDeHoy) {
  if (verso.momento && marcaDe(verso)?.momento === verso.momento) quitarSubrayado(enLaBiblia(verso))
}

function leerVersos(dia: number): VersoDeHoy[] {
  const lista = leerLocalJson<unknown>(claveDe(dia), [])
  return Array.isArray(lista) ? lista : []
}

/** El libro y el primer capítulo de un pasaje, que puede acabar en otro: «Isaías 3:13 – 4:6». */
export function capituloDelPasaje(ref: string): { cod: string; nombre: string; cap: number } | null {
  const cita = leerCita(ref.replace(/[–—]\s*\d+:\d+.*/, ''))
  return cita ? { cod: cita.libro.cod, nombre: cita.libro.nombre, cap: cita.cap } : null
}
