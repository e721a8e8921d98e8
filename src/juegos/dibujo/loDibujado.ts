import { useEffect, useState } from 'react'
import { idAlAzar } from '../../documento/documento.ts'
import { coleccion } from '../../nube/coleccion.ts'
import { escuchar, nube } from '../../nube/nube.ts'
import { claveRonda, type PartidaDibujo } from './partida.ts'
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

/** De lo que llega se lee sólo lo nuevo: un dibujo largo son miles de puntos, y cambia dos veces por segundo. */
function seguirTrazos(canal: string, clave: string, avisar: (trazos: Trazo[]) => void): () => void {
  const trazos = new Map<string, Trazo>()
  return escuchar(({ bd, collection, limit, onSnapshot, query, where }) =>
    onSnapshot(
      query(collection(bd, 'dibujoSala', canal, 'trazos'), where('r', '==', clave), limit(TRAZOS)),
      foto => {
        for (const { type, doc } of foto.docChanges()) {
          if (type === 'removed') trazos.delete(doc.id)
          else trazos.set(doc.id, { ...TRAZO_DIBUJO.leer(doc.data()), id: doc.id })
        }
        avisar(enOrden([...trazos.values()]))
      },
    ),
  )
}

export type Intento = IntentoDibujo & { id: string }

/** Lo que se dibuja y lo que se adivina en una ronda, al día. Si se corta, queda lo que había. */
export function usarLoDibujado(canal: string, clave: string) {
  const [trazos, setTrazos] = useState<Trazo[]>()
  const [intentos, setIntentos] = useState<Intento[]>([])
  useEffect(() => seguirTrazos(canal, clave, setTrazos), [canal, clave])
  useEffect(
    () =>
      intentosDe(canal).seguirLista(
        ({ limit, orderBy, where }) => [where('r', '==', clave), orderBy('en', 'desc'), limit(INTENTOS)],
        llegan => setIntentos(llegan.sort((uno, otro) => uno.en - otro.en)),
        () => {},
      ),
    [canal, clave],
  )
  return { trazos, intentos }
}

const idNuevo = () => `${Date.now().toString(36)}${idAlAzar()}`

/** Sale en cuanto haya red. Responde su id, con el que vuelve entre los demás. */
export function mandarTrazo(canal: string, trazo: TrazoDibujo): string {
  const id = idNuevo()
  trazosDe(canal)
    .juntar(id, trazo)
    .catch(() => {})
  return id
}

export function mandarIntento(canal: string, intento: IntentoDibujo) {
  intentosDe(canal)
    .juntar(idNuevo(), intento)
    .catch(() => {})
}

export async function borrarDe(sitio: 'trazos' | 'intentos', canal: string, suyos: { id: string }[]) {
  if (suyos.length === 0) return
  try {
    const { bd, doc, escribirCuandoSePueda } = await nube()
    await escribirCuandoSePueda(bd, lote => {
      for (const { id } of suyos) lote.delete(doc(bd, 'dibujoSala', canal, sitio, id))
    })
  } catch {}
}

/** Un dibujo que ya pasó no se vuelve a ver: fuera sus trazos, y los que dejó alguna partida de antes. */
export async function quitarLoPasado(canal: string, partida: PartidaDibujo) {
  const hasta = partida.fase === 'fin' ? '<=' : '<'
  const pasados = await trazosDe(canal)
    .lista(({ limit, where }) => [where('r', hasta, claveRonda(partida)), limit(TRAZOS)])
    .catch(() => [])
  await borrarDe('trazos', canal, pasados)
}
