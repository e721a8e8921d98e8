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

/** Quien abre la aplicación, o vuelve a ella, mientras en la sala de madrugada ven un vídeo todos juntos, va a verlo. */
export function usarVideoConAviso() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!uid) return
    let ultima = 0
    const mirar = () => {
      if (document.hidden || ocupada() || noHayNadie() || Date.now() - ultima < CADA_MS) return
      ultima = Date.now()
      enSilencio(irAVerlo(), 'vídeo')
    }
    const reloj = setTimeout(mirar, AL_ABRIR_MS)
    document.addEventListener('visibilitychange', mirar)
    return () => {
      clearTimeout(reloj)
      document.removeEventListener('visibilitychange', mirar)
    }
  }, [uid])
}

/** Sin nadie en la llamada no hay quien vea un vídeo. */
function noHayNadie() {
  const presentes = usarPresentes.getState()[DEVOCIONAL.id]
  return presentes !== undefined && !hayLlamada(presentes)
}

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
