import { useEffect, useState } from 'react'
import { idAlAzar } from '../../documento/documento.ts'
import { type Cuales, coleccion } from '../../nube/coleccion.ts'
import { nube } from '../../nube/nube.ts'
import {
  enOrden,
  INTENTO_DIBUJO,
  type IntentoDibujo,
  TRAZO_DIBUJO,
  type Trazo,
  type TrazoDibujo,
} from './trazos.ts'

const trazosDe = (canal: string) => coleccion(TRAZO_DIBUJO, `dibujoSala/${canal}/trazos`)
const intentosDe = (canal: string) => coleccion(INTENTO_DIBUJO, `dibujoSala/${canal}/intentos`)

const TRAZOS = 400
const INTENTOS = 80

const deLaRonda =
  (clave: string, cuantos: number): Cuales =>
  ({ limit, where }) => [where('r', '==', clave), limit(cuantos)]

export type Intento = IntentoDibujo & { id: string }

/** Lo que se dibuja y lo que se adivina en una ronda, al día. Si se corta, queda lo que había. */
export function usarLoDibujado(canal: string, clave: string) {
  const [trazos, setTrazos] = useState<Trazo[]>([])
  const [intentos, setIntentos] = useState<Intento[]>([])
  useEffect(() => {
    const siFalla = () => {}
    const dejar = [
      trazosDe(canal).seguirLista(deLaRonda(clave, TRAZOS), llegan => setTrazos(enOrden(llegan)), siFalla),
      intentosDe(canal).seguirLista(
        deLaRonda(clave, INTENTOS),
        llegan => setIntentos(llegan.sort((uno, otro) => uno.en - otro.en)),
        siFalla,
      ),
    ]
    return () => {
      for (const soltar of dejar) soltar()
    }
  }, [canal, clave])
  return { trazos, intentos }
}

const id = () => `${Date.now().toString(36)}${idAlAzar()}`

/** Sale en cuanto haya red. Responde su id, con el que vuelve entre los demás. */
export function mandarTrazo(canal: string, trazo: TrazoDibujo): string {
  const suyo = id()
  trazosDe(canal)
    .juntar(suyo, trazo)
    .catch(() => {})
  return suyo
}

export function mandarIntento(canal: string, intento: IntentoDibujo) {
  intentosDe(canal)
    .juntar(id(), intento)
    .catch(() => {})
}

export async function borrarTrazos(canal: string, trazos: Trazo[]) {
  try {
    const { bd, doc, escribirCuandoSePueda } = await nube()
    await escribirCuandoSePueda(bd, lote => {
      for (const { id } of trazos) lote.delete(doc(bd, 'dibujoSala', canal, 'trazos', id))
    })
  } catch {}
}
