import { useEffect, useMemo, useState } from 'react'
import { leerCita } from '../bibliaApp/citas/citas.ts'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'
import { tactoActivo } from '../shell/movimiento/tacto.ts'
import { hacerVibrar } from '../shell/sonido/vibrar.ts'

/** Un versículo que guardé durante la lectura de un día. */
export interface VersoDeHoy {
  cod: string
  cap: number
  v: number
  ref: string
  texto: string
}

interface VersosDeHoy {
  lista: VersoDeHoy[]
  esta(cod: string, cap: number, v: number): boolean
  /** Dice si ahora queda guardado. */
  alternar(verso: VersoDeHoy): boolean
}

const claveDe = (dia: number) => `pradelo.sala.versos.${dia}`

/** Los de ese día, en el orden en que se guardaron. Es el mismo objeto mientras no cambien. */
export function usarVersosDeHoy(dia?: number): VersosDeHoy {
  const [lista, setLista] = useState<VersoDeHoy[]>([])
  useEffect(() => {
    if (dia !== undefined) setLista(leerVersos(dia))
  }, [dia])

  return useMemo(() => {
    const buscar = (cod: string, cap: number, v: number) =>
      lista.find(otro => otro.cod === cod && otro.cap === cap && otro.v === v)
    return {
      lista,
      esta: (cod, cap, v) => buscar(cod, cap, v) !== undefined,
      alternar(verso) {
        const guardado = buscar(verso.cod, verso.cap, verso.v)
        const nueva = guardado ? lista.filter(otro => otro !== guardado) : [...lista, verso]
        setLista(nueva)
        if (dia !== undefined) guardarLocal(claveDe(dia), JSON.stringify(nueva))
        if (tactoActivo()) hacerVibrar(guardado ? 8 : [10, 40, 14])
        return !guardado
      },
    }
  }, [dia, lista])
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
