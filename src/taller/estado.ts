import { create } from 'zustand'
import { ahoraServidor } from '../nube/reloj.ts'
import { hacerJuntos } from '../salas/juntos/hacerJuntos.ts'
import { senalDe } from '../salas/juntos/reloj.ts'
import { sonarEfecto } from '../shell/sonido/efectos.ts'
import { hacerVibrar } from '../shell/sonido/vibrar.ts'
import { TALLER_SALA } from './documento.ts'

/** El que hace la sala en que se está. */
export const TALLER = hacerJuntos(TALLER_SALA, 'tallerSala', {
  hasta: ({ reloj }) => reloj?.hasta,
  alLlegar(taller, antes) {
    // Quien dirige pasó a otra actividad; poner el reloj no es pasar.
    if (taller && (taller.actividad !== antes?.actividad || taller.desde !== antes.desde)) {
      sonarEfecto('palabra', 0.15)
    }
  },
  alCorrer({ reloj }, antes, ahora) {
    const senal = reloj && senalDe(reloj, antes, ahora)
    if (!senal) return
    sonarEfecto('palabra')
    hacerVibrar(senal === 'fin' ? [40, 80, 40] : [30, 60, 30])
  },
})
export const usarTaller = TALLER.usar

/** Cuándo lo pidió quien lo dirige, para empezar uno o verlo otra vez; 0 si no lo pidió. */
export const usarPedido = create(() => ({ pedido: 0 }))
export const pedirTaller = () => usarPedido.setState({ pedido: ahoraServidor() })
export const dejarDePedirlo = () => usarPedido.setState({ pedido: 0 })
