/*
 * Looks for the hour of the opening video while dondeCabe yields a canal: once at the start, then
 * every five seconds. Each look leaves the decision about hour and room to proyectarApertura.
 */
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { type EnSala, estaSiguiendo } from '../enSala/estado.ts'
import { cada, mientras } from '../enSala/mientras.ts'
import { cabeLaApertura, proyectarApertura } from './apertura.ts'

const CADA_MS = 5000

/** Mientras nadie lee ni se ve otro, mira si es la hora del vídeo de apertura. */
export function abrirConVideo() {
  mientras(dondeCabe, canal => {
    let intentando = false
    let dicho = false
    async function mirar() {
      if (intentando) return
      // A slow network can make one attempt outlast the five seconds; the next look then gives up
      // instead of projecting twice.
      intentando = true
      try {
        await proyectarApertura(canal)
      } catch {
        // Attempts go on after a failure, but the notice is not repeated every five seconds.
        if (!dicho) mostrarAviso('No se pudo proyectar el vídeo de apertura. Mira tu conexión.')
        dicho = true
      }
      intentando = false
    }
    mirar()
    return cada(CADA_MS, mirar)
  })
}

function dondeCabe(sala: EnSala): string | false {
  const { canal, derechos, ficha } = sala
  return (
    derechos.dueno && ficha?.tipo === 'devocional' && cabeLaApertura(ficha) && estaSiguiendo(sala) && canal
  )
}
