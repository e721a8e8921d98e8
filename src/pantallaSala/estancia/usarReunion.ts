/*
 * Carries out two requests held in the room state, opening the meeting and ending it for everyone,
 * and reports each result back. usarEncargo watches a flag, starts the async work when it turns
 * true, and then calls the success or the failure callback, which changes the state or closes the
 * screen.
 */
import { useEffect, useEffectEvent } from 'react'
import { campanaDeHoy } from '../../comunidad/juntos/devocional.ts'
import { abrirSala, grabarSala, terminarParaTodos } from '../../salas/ficha.ts'
import { estoyGrabando } from '../../salas/motor/motorSala.ts'
import { enSilencio } from '../../shell/fallos.ts'
import type { PropsSala } from '../tipos.ts'
import type { Cambiar, EstadoSala } from './estado.ts'
import { sinTerminar, yaAbierta } from './fases.ts'
import { sinAbrir } from './noticias.ts'

/** Abre la reunión, y la termina para todos, cuando el estado lo pide. */
export function usarReunion(
  { abriendo, terminando }: EstadoSala,
  cambiar: Cambiar,
  { canal, nombre = '', fin, onCerrar }: PropsSala,
) {
  usarEncargo(abriendo, {
    hacer: () => abrirSala(canal, nombre, 'devocional', campanaDeHoy(fin)),
    alAcabar: () => cambiar(yaAbierta),
    alFallar: () => cambiar(sinAbrir),
  })
  usarEncargo(terminando, {
    hacer: () => terminar(canal),
    alAcabar: onCerrar,
    alFallar: () => cambiar(sinTerminar),
  })
}

/**
 * A running recording is stopped before the room closes. A rejection from terminarParaTodos leads
 * to sinTerminar, without onCerrar.
 */
async function terminar(canal: string) {
  const { grabando } = await estoyGrabando()
  if (grabando) await enSilencio(grabarSala(canal, false), 'grabación')
  await terminarParaTodos(canal)
}

interface Encargo {
  hacer: () => Promise<void>
  alAcabar: () => void
  alFallar: () => void
}

/** Lo hace una vez cada vez que se pide. Con la pantalla cerrada, cómo acabe ya no importa. */
function usarEncargo(pedido: boolean, { hacer, alAcabar, alFallar }: Encargo) {
  // Effect events see the latest props without being dependencies, so a new onCerrar on render
  // does not repeat the request.
  const empezar = useEffectEvent(hacer)
  const acabar = useEffectEvent(alAcabar)
  const fallar = useEffectEvent(alFallar)
  useEffect(() => {
    // pedido has to fall to false before the same request can run again.
    if (!pedido) return
    let sigue = true
    empezar().then(
      () => sigue && acabar(),
      () => sigue && fallar(),
    )
    return () => {
      sigue = false
    }
  }, [pedido])
}
