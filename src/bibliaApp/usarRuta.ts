import { useEffect, useReducer, useState } from 'react'
import { usarAtras } from '../shell/capas/atras.ts'
import type { DestinoBiblia } from '../shell/estado/abrirBiblia.ts'
import { ultimaPosicion } from './citas/posicion.ts'
import { andar, rutaInicial } from './rutas.ts'
import { usarLector } from './voz/estado.ts'

/** Qué se ve de la Biblia y cómo se pasa a otra cosa: por lo que se toca, por lo que se pide de fuera o con la voz. */
export function usarRuta(destino: DestinoBiblia | undefined) {
  const [ruta, ir] = useReducer(andar, undefined, () => rutaInicial(destino, ultimaPosicion()))

  const [atendido, setAtendido] = useState(destino)
  if (destino !== atendido) {
    setAtendido(destino)
    if (destino) ir({ tipo: 'abrir', lugar: destino })
  }

  const suena = usarLector(({ estado: { activo, cod, cap } }) => (activo ? `${cod}:${cap}` : ''))
  useEffect(() => {
    const [cod, cap] = suena.split(':')
    if (suena) ir({ tipo: 'suena', capitulo: { cod, cap: Number(cap) } })
  }, [suena])

  const volver = () => ir({ tipo: 'volver', posicion: ultimaPosicion() })
  usarAtras(ruta.vista.tipo !== 'lector', volver)
  return { ruta, ir, volver }
}
