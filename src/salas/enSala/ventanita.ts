import { create } from 'zustand'
import { cerrarCapa } from '../../shell/estado/capas.ts'
import type { EstadoDeVentanita } from '../motor/contrato.ts'
import { alCambiarLaVentanita, alTocarLaVentanita } from '../motor/delTelefono.ts'
import { enTelefono } from '../motor/motores.ts'
import { cerrarVentanita, ponerFlotante } from '../motor/motorSala.ts'
import { alternarMano, alternarMicro } from '../voz/micro.ts'
import { microAbierto, microCerrado } from '../voz/reglasMicro.ts'
import { type EnSala, enSala, estaDentro, miPersona, padreDe } from './estado.ts'
import { mientras, tras } from './mientras.ts'

/** El teléfono enseña la página en una ventana flotante, sobre las demás aplicaciones. */
export const usarVentanita = create(() => false)

export const seguirVentanita = () => alCambiarLaVentanita(abierta => usarVentanita.setState(abierta, true))

const SE_LEE_MS = 4000

/** Los botones de la ventana son del teléfono: se le cuenta cómo estoy, y hace lo que se toca en ellos. */
export function llevarVentanita() {
  if (!enTelefono) return
  mientras(
    ({ canal }) => canal,
    () => [
      alTocarLaVentanita(accion => {
        if (accion === 'salir') cerrarCapa('sala')
        if (!estaDentro(enSala.getState())) return
        if (accion === 'micro') alternarMicro()
        if (accion === 'mano') alternarMano()
      }),
      () => void ponerFlotante({ activo: false }),
    ],
  )
  mientras(loQueSeVeDeMi, estado => void ponerFlotante(estado))
  mientras(seAcabo, () => tras(SE_LEE_MS, cerrarVentanita))
}

function loQueSeVeDeMi(sala: EnSala): EstadoDeVentanita | undefined {
  if (!estaDentro(sala)) return undefined
  return {
    activo: true,
    habla: sala.habla,
    micro: microAbierto(sala),
    mano: miPersona(sala)?.mano === true,
    silenciado: microCerrado(sala),
  }
}

/** No hay a qué volver. Quien sale de un grupo aún tiene la sala principal. */
export const seAcabo = (sala: EnSala) =>
  sala.salida === 'termino' || (sala.salida === 'te-sacaron' && padreDe(sala) === undefined)
