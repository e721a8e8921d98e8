import { useEffect } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { comentoYo, limiteDeHoy } from '../../salas/comentario/quien.ts'
import { type EnSala, enSala, esAnfitrion, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { usarALaVista } from '../aLaVista.ts'
import { abrirHoja, usarHoja } from '../hojas/hojas.ts'

/** El tiempo de comentar para el que ya se decidió: a quien las cierra no se le abren otra vez. */
let decidido: number | undefined

/** Mientras otro comenta, a quien sólo escucha se le abren, una vez, las enseñanzas de lo que acaba de leer. */
export function usarOfrecerEnsenanzas() {
  const desde = usarEnSala(sala => estaDentro(sala) && sala.orden !== undefined && sala.ficha?.lectura?.desde)
  const seVeLaSala = usarALaVista() === 'sala'
  useEffect(() => {
    if (!desde || !seVeLaSala || desde === decidido) return
    let sigue = true
    void hayEnsenanzas(enSala.getState()).then(hay => {
      if (!sigue) return
      decidido = desde
      if (hay && soloEscucha(enSala.getState()) && !usarHoja.getState().hoja) abrirHoja('ensenanzas')
    })
    return () => {
      sigue = false
    }
  }, [desde, seVeLaSala])
}

/** A nadie se le abre solo algo que todavía está vacío. */
async function hayEnsenanzas(sala: EnSala): Promise<boolean> {
  if (!soloEscucha(sala)) return false
  try {
    const { pedirEnsenanzas } = await import('../../devocional/ensenanzas/pedirEnsenanzas.ts')
    const { tarjetas } = await pedirEnsenanzas(sala.diaLeido ?? numeroDeDia(sala), sala.dia)
    return tarjetas.length > 0
  } catch {
    return false
  }
}

function soloEscucha(sala: EnSala): boolean {
  const { hasta = 0 } = limiteDeHoy(sala) ?? {}
  return !comentoYo(sala) && !esAnfitrion(sala) && !sala.derechos.modera && ahoraServidor() < hasta
}
