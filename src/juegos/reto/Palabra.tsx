import { useState } from 'react'
import { VERSIONES, versionServida } from '../../bibliaApp/versiones.ts'
import { leerPasaje, TRADUCCION } from '../piezas/pasaje.ts'
import { Versiculo } from '../piezas/Versiculo.tsx'
import type { PreguntaReto } from './armar.ts'

interface Palabra {
  texto: string
  traduccion: string
}

/**
 * Se pide al preguntar, para que esté al contestar: las palabras que vienen con el juego, o las de la otra traducción, si la
 * hay y llegan a tiempo.
 */
export function pedirPalabra(pregunta: PreguntaReto): () => Palabra {
  let palabra: Palabra = { texto: pregunta.pasaje, traduccion: VERSIONES.rv1909.corto }
  if (versionServida('nbv') === 'nbv') {
    void leerPasaje(pregunta).then(texto => {
      if (texto) palabra = { texto, traduccion: TRADUCCION }
    })
  }
  return () => palabra
}

interface Props {
  pregunta: PreguntaReto
  palabra: () => Palabra
}

/** La Palabra que la contesta. Mientras se lee no cambia. */
export function PalabraQueContesta({ pregunta, palabra }: Props) {
  const [{ texto, traduccion }] = useState(palabra)
  return <Versiculo texto={texto} cita={`${pregunta.cita} · ${traduccion}`} luz={pregunta.o[pregunta.c]} />
}
