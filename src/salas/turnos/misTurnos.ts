import { shallow } from 'zustand/shallow'
import { ahoraServidor } from '../../nube/reloj.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { type EnSala, enSala, estaDentro, poner } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { meToca, puedeLeerEn, totalDeTrozos } from '../lectura/quien.ts'
import { microCerrado } from '../voz/reglasMicro.ts'
import { conInicio, planDeTurnos, type TurnoPrevisto } from './plan.ts'

/** Apunta cuándo empieza cada trozo. */
export function medirTurnos() {
  let hubo = false
  mientras(
    ({ ficha }) => [
      ficha?.lectura?.dia,
      ficha?.lectura?.trozo,
      ficha?.lectura?.desde,
      ficha?.lectura?.lectorUid,
    ],
    () => {
      const { ficha, inicios } = enSala.getState()
      const ahora = ahoraServidor()
      if (!hubo && !ficha?.lectura) return
      hubo = ficha?.lectura !== undefined
      // Con la hora de ahora: lo que falta se cuenta desde que cambia el turno.
      poner({ inicios: conInicio(inicios, ficha?.lectura, ahora), ahora })
    },
  )
  mientras(
    sala => estaDentro(sala) && miTurno(sala).faltan === 1,
    () => hacerVibrar([18]),
  )
  mientras(
    sala => meToca(sala) && !microCerrado(sala) && [sala.ficha?.lectura?.trozo],
    () => hacerVibrar([30, 60, 30]),
  )
}

let ultimo: { de: unknown[]; plan: TurnoPrevisto[] } | undefined

/** Los turnos que faltan. Lo preguntan varios paneles cada vez que algo cambia, y sólo se calcula si cambia lo suyo. */
export function turnosDe(sala: EnSala): TurnoPrevisto[] {
  const { ficha, orden, dia, inicios, gente, latidos, cortados, miembros, ahora } = sala
  const lectura = ficha?.lectura
  if (!lectura || !orden) return []
  const de = [lectura, ficha.anfitrion, orden, dia, inicios, gente, latidos, cortados, miembros, ahora]
  if (!ultimo || !shallow(ultimo.de, de)) {
    const plan = planDeTurnos({
      lista: orden.lista,
      lectura,
      total: totalDeTrozos(sala),
      puede: puedeLeerEn(sala),
      trozos: dia?.dia === lectura.dia ? dia.trozos : undefined,
      inicios,
      ahora,
    })
    ultimo = { de, plan }
  }
  return ultimo.plan
}

/** Cuántos turnos me faltan para leer, y el mío; -1 si hoy ya no me toca. */
export function miTurno(sala: EnSala): { faltan: number; turno?: TurnoPrevisto } {
  const turnos = turnosDe(sala)
  const faltan = turnos.findIndex(({ lector }) => lector?.uid === sala.yo.uid)
  return { faltan, turno: turnos[faltan] }
}
