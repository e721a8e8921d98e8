import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { hayLlamada, usarPresentes } from '../../shell/estado/presentes.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'
import { alAbrirPuerta } from '../cerradura/puerta.ts'

const AL_ABRIR_MS = 2500
const CADA_MS = 2 * 60_000
/** Lo que puede tardar en saberse quién hay: lo primero que se sabe es lo que recordaba el aparato. */
const SE_SABE_MS = 15_000

/** Quien abre la aplicación, o vuelve a ella, mientras en la sala de madrugada ven un vídeo todos juntos, va a verlo. */
export function usarVideoConAviso() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!uid) return
    let ultima = 0
    let llego = 0
    const mirar = () => {
      if (document.hidden || ocupada() || !hayAlguien() || Date.now() - ultima < CADA_MS) return
      ultima = Date.now()
      enSilencio(irAVerlo(), 'vídeo')
    }
    const alLlegar = () => {
      llego = Date.now()
      mirar()
    }
    const reloj = setTimeout(alLlegar, AL_ABRIR_MS)
    document.addEventListener('visibilitychange', alLlegar)
    const soltar = usarPresentes.subscribe(() => Date.now() - llego < SE_SABE_MS && mirar())
    return () => {
      clearTimeout(reloj)
      document.removeEventListener('visibilitychange', alLlegar)
      soltar()
    }
  }, [uid])
}

/** Sin nadie en la llamada no hay quien vea un vídeo. */
const hayAlguien = () => hayLlamada(usarPresentes.getState()[DEVOCIONAL.id])

/** Ni en una sala, ni con una alarma por contestar, ni escribiendo algo. */
function ocupada() {
  const { sala, editor } = usarCapas.getState()
  return Boolean(sala || editor) || usarDisparos.getState().fila.length > 0
}

async function irAVerlo() {
  const { videoConAviso } = await import('../../salas/avisoDeVideo.ts')
  const sala = await videoConAviso()
  if (sala && !ocupada()) alAbrirPuerta(() => abrirPantallaSala(sala.canal, sala.nombre))
}
