/*
 * Keeps at most one stay in a room and routes the engine's calls to it. Entering closes the
 * previous stay before starting the next, and the list of accounts to hear is kept outside the
 * stay so that it carries over. `micro` and `rol` throw when there is no stay, whereas renewing,
 * leaving or changing the volume is harmless then.
 */
import type { EstadoDeSesion, MotorDeSesion } from '../contrato.ts'
import { crearAvisos } from './avisos.ts'
import { type Estancia, empezarEstancia } from './estancia.ts'
import { volumenDeVoz } from './volumen.ts'

const SIN_PASE = 'Vuelve a entrar en la sala.'

/** El motor que lleva la voz por el portero, dentro de la página: una sala a la vez. */
export function crearTiempoReal(alCambiarDeSesion: (estado: EstadoDeSesion) => void) {
  const { avisar, escuchar } = crearAvisos()
  let estancia: Estancia | undefined
  /** Vale también para la sala siguiente. */
  let soloA: string[] | null = null

  function dentro(): Estancia {
    if (!estancia) throw new Error('no-estas-dentro')
    return estancia
  }

  function dejar() {
    estancia?.salir()
    estancia = undefined
  }

  const motor: MotorDeSesion = {
    async entrar({ canal, cuenta, habla, nombre, pase }) {
      // Checked before leaving, so a call without a pass keeps the current room.
      if (!pase) throw new Error(SIN_PASE)
      dejar()
      const esta = empezarEstancia({ canal, cuenta, nombre, pase, soloA }, { avisar, alCambiarDeSesion })
      estancia = esta
      try {
        return await esta.entrar(habla)
      } catch (fallo) {
        // Another entry may have replaced this one during the wait; a late failure must not close
        // the newer room.
        if (estancia === esta) dejar()
        throw fallo
      }
    },
    salir: async () => dejar(),
    async micro({ abierto }) {
      await dentro().miVoz.abrirMicro(abierto)
    },
    async rol({ habla, pase }) {
      const esta = dentro()
      // The new pass is handed over before `hablar` runs.
      if (pase) esta.renovar(pase)
      if (!habla) esta.miVoz.callar()
      else if (!esta.publica) {
        if (!pase) throw new Error('falta-el-token')
        await esta.miVoz.hablar()
      }
    },
    async renovar({ pase }) {
      if (pase) estancia?.renovar(pase)
    },
    // Una página ya suena por donde suena el teléfono.
    modoTransmision: async () => ({ resultado: 0 }),
    addListener: escuchar,
  }

  return {
    motor,
    oirSoloA(cuentas: string[] | null) {
      soloA = cuentas
      estancia?.oirSoloA(cuentas)
    },
    volumen(nivel?: number) {
      const actual = volumenDeVoz(nivel)
      estancia?.ponerVolumen()
      return actual
    },
  }
}
