/*
 * Holds the like state of a video or a comment, showing a change at once and saving it afterwards.
 * Both hooks share `usarCorazon`, which lays the wanted value over what the server last said. Its
 * `guardar` throws when the answer is missing or differs from the wish, so that the change is
 * undone.
 */
import { useEffect, useState } from 'react'
import { sinConexion } from '../../nube/conexion.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarOptimista } from '../../shell/cargar/usarOptimista.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { darMeGusta, darMeGustaComentario, leerSocial, usarSocial } from './escuelaSocial.ts'
import type { ComentarioEscuela } from './tipos.ts'

/** De varios toques seguidos sale uno solo. */
const CALMA_MS = 450

/** El corazón de algo. Cada vez que se da, late. */
export interface Corazon {
  si: boolean
  cuantos: number
  latidos: number
}

function usarCorazon(
  clave: string,
  { yo, cuantos }: { yo: boolean; cuantos: number },
  dar: (si: boolean) => Promise<{ yo: boolean } | null>,
): Corazon & { poner: (si: boolean) => void } {
  const [latidos, setLatidos] = useState(0)
  const guardar = async (si: boolean) => {
    const queda = await dar(si)
    if (!queda) throw sinConexion()
    // Quien va demasiado deprisa se queda como estaba.
    if (queda.yo !== si) throw new Error('despacio')
  }
  const [si, cambiar] = usarOptimista(`corazón ${clave}`, yo, guardar, { calma: CALMA_MS })
  // The count is corrected by the gap between shown and known: 7 likes with `yo` false and `si`
  // true give 7 + 1 - 0 = 8. Once the server itself says 8 with `yo` true, 8 + 1 - 1 is still 8.
  return {
    si,
    cuantos: Math.max(0, cuantos + Number(si) - Number(yo)),
    latidos,
    poner(quiere) {
      darTacto(quiere ? 'exito' : 'suave')
      if (quiere) setLatidos(latidos + 1)
      // Liking something already liked beats again but saves nothing.
      if (quiere !== si) cambiar(quiere)
    },
  }
}

export type MeGusta = ReturnType<typeof usarMeGusta>

/** El de un vídeo. Sin cuenta, `poner` dice que hace falta, y responde false. */
export function usarMeGusta(l: string, nombre: string) {
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const social = usarSocial(l)
  useEffect(() => {
    if (!sinCuenta) void leerSocial(l)
  }, [l, sinCuenta])

  const { yo = false, megusta: cuantos = 0 } = social ?? {}
  const corazon = usarCorazon(l, { yo, cuantos }, async si => {
    const queda = await darMeGusta(l, si, nombre)
    // If the lesson had not loaded, the count would still start from the default 0, so a saved
    // like forces a read.
    if (queda && !social) await leerSocial(l, true)
    return queda
  })
  return {
    ...corazon,
    poner(quiere: boolean): boolean {
      if (sinCuenta) {
        darTacto('aviso')
        mostrarAviso('Entra con tu cuenta (Más → Mi cuenta) para dar me gusta', { ms: 2600 })
      } else corazon.poner(quiere)
      return !sinCuenta
    },
  }
}

export const usarMeGustaComentario = (l: string, { id, yo, mg }: ComentarioEscuela) =>
  usarCorazon(`${l} ${id}`, { yo, cuantos: mg }, si => darMeGustaComentario(l, id, si))
