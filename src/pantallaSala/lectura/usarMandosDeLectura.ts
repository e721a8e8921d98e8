/*
 * Gives the room's screen the actions that start, move and remove the shared reading, and turns
 * failed writes into messages. Most go through `encargar`, which lets one run at a time and shows
 * it in `encargo`; `pasarSolo` and the microphone actions use `intentar` directly and neither wait
 * for it nor set it. Turns are worked out by the functions of `lectura.ts`, and `mover` writes
 * them together with the reading they started from.
 */
import { useEffect, useState } from 'react'
import type { DiaDevocional } from '../../devocional/dias.ts'
import { leerOrden, type OrdenLectura } from '../../devocional/orden.ts'
import { moverLectura, ponerLectura, ponerMicLibre, ponerVideo, quitarLectura } from '../../salas/ficha.ts'
import { darLaPalabra } from '../../salas/gente.ts'
import { soloEscucho } from '../../salas/sesion.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { Encargo, SalaViva } from '../tipos.ts'
import {
  conOtroLector,
  conTotal,
  devuelta,
  empezada,
  enMarcha,
  esElUltimo,
  type PuedeLeer,
  pasada,
  quienSigue,
  type Turno,
} from './lectura.ts'

/**
 * The same texts show an error and later silence it, so both must come from here.
 */
const NO_SE_PUDO = {
  empezar: 'No se pudo empezar la lectura.',
  pasar: 'No se pudo pasar el turno. Mira tu conexión.',
  pasarSolo: 'No se pudo pasar el turno solo. Vuelve a probar en unos segundos, o toca «Otro lee».',
  mover: 'No se pudo mover la lectura. Mira tu conexión.',
  quitar: 'No se pudo quitar la lectura. Mira tu conexión.',
  soltarMicros: 'No se pudieron soltar los micrófonos.',
  escuchar: 'No se pudo cambiar. Mira tu conexión.',
}

/** Lo que se puede hacer con la lectura. Si otro la movió antes, vale lo suyo y no se dice nada. */
export function usarMandosDeLectura(
  sala: SalaViva,
  dia: DiaDevocional | null | undefined,
  orden: OrdenLectura | null | undefined,
  puedeLeer: PuedeLeer,
) {
  const { canal, ficha, gente, yo, miPersona, callarError, decirAviso, decirError } = sala
  const lectura = ficha?.lectura
  const lista = orden?.lista ?? []
  const [encargo, setEncargo] = useState<Encargo>()

  // Lo que no se pudo cambiar ya cambió, aquí o en otro teléfono.
  // biome-ignore lint/correctness/useExhaustiveDependencies: cuenta lo que cambia en la sala.
  useEffect(() => {
    for (const frase of Object.values(NO_SE_PUDO)) callarError(frase)
  }, [lectura?.desde, ficha?.micLibre, miPersona?.escucha])

  // True means only that nothing was rejected: a `moverLectura` that answers false, because the
  // turn had already moved, counts as done too.
  async function intentar(que: keyof typeof NO_SE_PUDO, hecho: Promise<unknown>): Promise<boolean> {
    try {
      await hecho
      return true
    } catch {
      decirError(NO_SE_PUDO[que])
      return false
    }
  }

  /** Hasta que se sepa cómo fue, los mandos esperan. */
  async function encargar(que: Encargo, hacer: () => Promise<unknown>) {
    // `hacer` is a function so that a tap made while busy starts no write at all.
    if (encargo) return
    setEncargo(que)
    await intentar(que, hacer())
    setEncargo(undefined)
  }

  async function mover(turno: Turno | null | undefined) {
    // `lectura` goes along as the turn this phone saw. With no reading or no turn to give, the
    // answer is false and nothing is written.
    return lectura && turno ? moverLectura(canal, lectura, turno) : false
  }

  async function pasarTurno() {
    if (!enMarcha(lectura)) return
    // After the last piece nobody has to be named, so the order isn't needed.
    if (esElUltimo(lectura)) return mover(pasada(lectura, null))

    // An order that can't be read becomes null: the turn still passes, with no reader named.
    const conocido = orden ?? (await leerOrden().catch(() => null))
    const sigue = conocido && quienSigue(lectura, conocido.lista, puedeLeer)
    const movida = await mover(pasada(lectura, sigue)).catch(fallo => {
      // Sin permiso para nombrar a nadie se pasa igual, y lo nombra el teléfono de quien dirige.
      if (sigue && sinPermiso(fallo)) return mover(pasada(lectura, null))
      // Any other failure goes up to `intentar`, which shows the message.
      throw fallo
    })
    // If the turn had already moved, `movida` is false and the notice would be about a change this
    // phone didn't make.
    if (movida && !conocido) {
      decirAviso('Pasó el turno, pero sin el orden de lectura: el anfitrión elige quién sigue.')
    }
  }

  const otro = () => lectura && conOtroLector(lectura, lista, puedeLeer)

  return {
    encargo,
    empezar() {
      // `encargar` checks this too, but the words and the video below are touched before reaching
      // it.
      if (!dia || encargo) return
      darTacto()
      for (const { uid, palabra } of gente) {
        // Not awaited: a word that can't be taken back doesn't stop the reading from starting.
        if (palabra && uid !== yo.uid) enSilencio(darLaPalabra(canal, uid, false), 'palabra')
      }
      if (ficha?.video) enSilencio(ponerVideo(canal, null), 'vídeo')
      void encargar('empezar', () => ponerLectura(canal, empezada(dia, lista, puedeLeer)))
    },
    pasar: () => void encargar('pasar', pasarTurno),
    atras() {
      // Piece 0 has nothing before it, so it stops here just as a missing reading does.
      if (!lectura?.trozo) return
      darTacto()
      void encargar('mover', () => mover(devuelta(lectura, lista, puedeLeer)))
    },
    otroLee() {
      if (!lectura || !orden) return decirAviso('Aún no se cargó el orden de lectura.')
      const turno = otro()
      if (turno) void encargar('mover', () => mover(turno))
      else decirAviso('No hay nadie más en la sala que pueda leer.')
    },
    /** Lo mismo sin que nadie lo pida. Dice si se pudo. */
    pasarSolo: () => intentar('pasarSolo', mover(otro())),
    ajustarTotal() {
      if (lectura && dia) void encargar('mover', () => mover(conTotal(lectura, dia.trozos.length)))
    },
    quitar: () => void encargar('quitar', () => quitarLectura(canal)),
    soltarMicros: () => void intentar('soltarMicros', ponerMicLibre(canal, true)),
    escuchar: (solo: boolean) => void intentar('escuchar', soloEscucho(canal, solo)),
  }
}
