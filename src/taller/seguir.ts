import { ahoraServidor } from '../nube/reloj.ts'
import { type EnSala, enSala, estaSiguiendo, padreDe } from '../salas/enSala/estado.ts'
import { sonarEfecto } from '../shell/sonido/efectos.ts'
import { hacerVibrar } from '../shell/sonido/vibrar.ts'
import { escucharTaller, type TallerSala } from './documento.ts'
import { SIN_TALLER, usarTaller } from './estado.ts'
import { senalDe } from './reloj.ts'

/** Los grupos en que se parte una sala siguen con su mismo taller. */
const canalDe = (sala: EnSala) => (estaSiguiendo(sala) ? (padreDe(sala) ?? sala.canal) : '')

/** El canal del taller que se sigue; vacío fuera de una sala. */
let canal = ''
let soltar = () => {}
let empezado = false

/** Desde la primera vez que una sala lo enseña, se sigue el de cada una, también con ella minimizada. */
export function seguirTaller() {
  if (!empezado) enSala.subscribe(mirarSala)
  empezado = true
  mirarSala(enSala.getState())
}

export const canalDelTaller = () => canal

function mirarSala(sala: EnSala) {
  const ahora = canalDe(sala)
  if (ahora !== canal) {
    soltar()
    ponerReloj(null)
    // Lo que se pidió antes de que llegara este código sigue pedido.
    if (canal) usarTaller.setState(SIN_TALLER, true)
    canal = ahora
    soltar = canal ? escucharTaller(canal, llega) : () => {}
  }
}

// ── Por dónde va ──────────────────────────────────────────────

function llega(taller: TallerSala | null) {
  const { taller: antes } = usarTaller.getState()
  // Al volver la red llega otra vez lo mismo: el reloj sigue con su cuenta.
  if (JSON.stringify(taller) === JSON.stringify(antes)) return
  usarTaller.setState({ taller, ahora: ahoraServidor() })
  ponerReloj(taller)
  // Quien dirige pasó a otra; poner el reloj no es pasar.
  if (taller && (taller.actividad !== antes?.actividad || taller.desde !== antes.desde)) {
    sonarEfecto('palabra', 0.15)
  }
}

let tic: ReturnType<typeof setInterval> | undefined

function ponerReloj(taller: TallerSala | null) {
  clearInterval(tic)
  const reloj = taller?.reloj
  if (!reloj) return
  tic = setInterval(() => {
    const { ahora: antes } = usarTaller.getState()
    const ahora = ahoraServidor()
    usarTaller.setState({ ahora })
    const senal = senalDe(reloj, antes, ahora)
    if (senal) {
      sonarEfecto('palabra')
      hacerVibrar(senal === 'fin' ? [40, 80, 40] : [30, 60, 30])
    }
    if (ahora > reloj.hasta) clearInterval(tic)
  }, 500)
}
