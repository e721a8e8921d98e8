/*
 * Shows the strip that stands in for the room while another screen is in use: who reads or speaks,
 * what is going on, and the microphone. Each piece subscribes to the room state by itself through
 * usarEnSala, so nothing is passed down. The texts come from plain functions of that state, where
 * the order of the checks sets what matters most.
 */
import './barraDeRegreso.css'
import Lock from 'lucide-react/icons/lock'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { meLaDan } from '../salas/direccion/meLaDan.ts'
import { type EnSala, estaDentro, usarEnSala } from '../salas/enSala/estado.ts'
import { lectorDe, meToca, seLee } from '../salas/lectura/quien.ts'
import { grupoDe, gruposEnMarcha } from '../salas/subgrupos/quien.ts'
import { miTurno } from '../salas/turnos/misTurnos.ts'
import { alternarMicro } from '../salas/voz/micro.ts'
import { microAbierto, microCerrado } from '../salas/voz/reglasMicro.ts'
import { AlPie } from '../shell/capas/AlPie.tsx'
import { Gema } from '../shell/kit/luz.tsx'
import { CaraConFoto } from './CaraConFoto.tsx'
import { restaurar } from './capa.ts'
import { porQueSali, ultimoFallo } from './frases.ts'
import { nombreDeSala } from './nombres.ts'
import { cuantoFalta } from './turnos/frases.ts'

/** Lo que queda de la sala mientras se usa la aplicación: quién lee o habla, mi micrófono y cómo volver. */
export function BarraDeRegreso() {
  const meLlaman = usarEnSala(sala => meToca(sala) || meLaDan(sala))
  const quePasa = usarEnSala(loQuePasa)
  // The reason for having left goes before the last failure, and either one replaces the
  // invitation to return.
  const dice = usarEnSala(sala => porQueSali(sala) || ultimoFallo(sala))
  // These two exits are not shown as a loss, so their text skips the 'perdido' style.
  const bien = usarEnSala(({ salida }) => salida === 'termino' || salida === 'otra-pantalla')
  const cuando = usarEnSala(cuandoLeo)
  return (
    <AlPie nombre="La sala, en marcha" className={`barra-de-regreso asoma ${meLlaman ? 'me-llama' : ''}`}>
      <LaLuz />
      <button type="button" className="cosa toque" onClick={restaurar}>
        <b>{quePasa}</b>
        <small className={dice && !bien ? 'perdido' : undefined}>
          {dice || `Toca para volver${cuando && ` · lees en ${cuando}`}`}
        </small>
      </button>
      <p className="oculto" role="status">
        {meLlaman ? quePasa : dice}
      </p>
      <MiMicro />
      <SinMicro />
    </AlPie>
  )
}

function cuandoLeo(sala: EnSala): string {
  const { turno } = miTurno(sala)
  return turno && !meToca(sala) ? cuantoFalta(turno.empiezaEn) : ''
}

/** Quien lee o, si no se lee, quien habla. */
export function LaLuz() {
  // Stays undefined when nobody reads or the reader can't be found, and then the first speaker
  // takes the place.
  const lee = usarEnSala(sala => (seLee(sala) ? lectorDe(sala)?.persona : undefined))
  const habla = usarEnSala(({ gente, hablan }) => gente.find(({ uid }) => uid === hablan[0]))
  // The reader counts as speaking from any position in hablan, whereas the fallback above looks
  // only at the first.
  const leeHablando = usarEnSala(({ hablan }) => lee !== undefined && hablan.includes(lee.uid))
  if (lee) return <CaraConFoto {...lee} lee habla={leeHablando} />
  return habla ? <CaraConFoto {...habla} habla /> : <Gema pequena />
}

export function MiMicro() {
  const puedoHablar = usarEnSala(sala => estaDentro(sala) && sala.habla)
  const abierto = usarEnSala(microAbierto)
  const cerrado = usarEnSala(microCerrado)
  // Comes after the three hooks, which must run in the same order on every render.
  if (!puedoHablar) return null
  return (
    <button
      type="button"
      className={`solo toque ${abierto ? 'vivo' : ''}`}
      aria-label={abierto ? 'Cerrar mi micrófono' : 'Abrir mi micrófono'}
      disabled={cerrado}
      onClick={alternarMicro}
    >
      {abierto ? <Mic /> : <MicOff />}
    </button>
  )
}

/** Quien sólo escucha ve dónde estaría su micrófono. */
function SinMicro() {
  // The exact counterpart of puedoHablar: inside the room one of the two buttons shows, and
  // outside it neither does.
  const escucho = usarEnSala(sala => estaDentro(sala) && !sala.habla)
  if (!escucho) return null
  return (
    <button type="button" className="solo toque" aria-label="Abrir mi micrófono" disabled>
      <Lock />
    </button>
  )
}

/**
 * The first match wins, so what asks something of me comes before what merely describes the room.
 * My own turn beats being given the floor, and both beat a waiting group.
 */
function loQuePasa(sala: EnSala): string {
  if (meToca(sala)) return '¡Te toca leer!'
  if (meLaDan(sala)) return 'Te dan la palabra'
  if (grupoDe(sala.yo.uid, gruposEnMarcha(sala))) return 'Tu grupo te espera'
  if (sala.fase === 'mirando') return `👀 ${nombreDeSala(sala)}`
  // If the reader isn't found, this reads "Lee …" instead of failing.
  if (estaDentro(sala) && seLee(sala)) return `Lee ${primerNombre(lectorDe(sala)?.nombre ?? '…')}`
  return nombreDeSala(sala)
}
