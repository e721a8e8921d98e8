import ChevronRight from 'lucide-react/icons/chevron-right'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { limiteDeHoy, quienComenta } from '../../salas/comentario/quien.ts'
import { losQueCallarian, meLaPiden, ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar } from '../../salas/lectura/mandos.ts'
import { meToca, seLee } from '../../salas/lectura/quien.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { callaElVideo, estoySilenciado, microAbierto, microCerrado } from '../../salas/voz/reglasMicro.ts'
import { PideEntrar, usarPideEntrar } from '../entradas/PideEntrar.tsx'
import { MICRO_CERRADO } from '../frases.ts'
import { abrirHoja } from '../hojas/hojas.ts'
import { Silenciar } from '../hojas/Silenciar.tsx'
import { PidenLaPalabra } from '../paneles/PidenLaPalabra.tsx'
import { miLugar } from './frases.ts'
import { HoyLees } from './HoyLees.tsx'

/** El renglón sobre los mandos dice una sola cosa: a quien dirige, lo que espera su respuesta; a los demás, qué les toca. */
export function Renglon() {
  const piden = usarEnSala(sala => estaDentro(sala) && meLaPiden(sala).length > 0)
  const seOye = usarEnSala(tambienSeOye)
  const callado = usarEnSala(sala => estaDentro(sala) && callaElVideo(sala))
  const silenciado = usarEnSala(sala => estaDentro(sala) && estoySilenciado(sala) && !meToca(sala))
  const sinAbrirlo = usarEnSala(tengoLaPalabraEnSilencio)
  const sePregunta = usarEnSala(({ preguntaSiLee }) => preguntaSiLee)
  const pideEntrar = usarPideEntrar()
  const leeOtro = usarEnSala(sala => seLee(sala) && !meToca(sala))
  if (piden) return <PidenLaPalabra />
  if (seOye) return <TambienSeOye persona={seOye} />
  if (silenciado) return <p>{MICRO_CERRADO}</p>
  if (callado) return <p className="callado">Los micros vuelven al acabar</p>
  if (sinAbrirlo) return <p>Tienes la palabra, pero tu micrófono está cerrado.</p>
  if (leeOtro && sePregunta) return <HoyLees />
  if (pideEntrar) return <PideEntrar />
  return leeOtro && <MiLugar />
}

/** Me la dieron, dije «Ahora no» o lo cerré, y los demás esperan. Con los micros libres nadie la tiene por separado. */
const tengoLaPalabraEnSilencio = (sala: EnSala) =>
  estaDentro(sala) &&
  miPersona(sala)?.palabra === true &&
  sala.habla &&
  !sala.ficha?.micLibre &&
  !meToca(sala) &&
  !microAbierto(sala) &&
  !microCerrado(sala)

/** Mientras alguien lee o comenta, a quién se oye además, sin que se le diera la palabra. */
function tambienSeOye(sala: EnSala): PersonaEnSala | undefined {
  const comenta = limiteDeHoy(sala) && quienComenta(sala)?.uid
  if (!estaDentro(sala) || !(seLee(sala) || comenta) || !ordenaMicros(sala)) return undefined
  // Quien acaba su turno cierra el micrófono, y sale aún un momento entre los que hablan.
  return losQueCallarian(sala).find(
    ({ uid, palabra, micro }) =>
      sala.hablan.includes(uid) &&
      (micro || sala.oidos.includes(uid)) &&
      uid !== comenta &&
      !(comenta && palabra),
  )
}

function TambienSeOye({ persona }: { persona: PersonaEnSala }) {
  return (
    <div className="entre">
      <b>También se oye a {primerNombre(persona.nombre) || 'alguien'}</b>
      <Silenciar persona={persona} />
    </div>
  )
}

function MiLugar() {
  const { texto, cuando, yaCasi, escucho } = usarEnSala(miLugar)
  return (
    <div className="entre mi-lugar">
      <button type="button" className="toque" onClick={() => abrirHoja('turnos')}>
        <span>
          <b className={yaCasi ? 'ya-casi' : undefined}>{texto}</b>
          {cuando && <span className="nota"> · {cuando}</span>}
        </span>
        <span className="oculto">. Ver el orden de lectura</span>
        {!escucho && <ChevronRight />}
      </button>
      {escucho && (
        <button type="button" className="palabra toque" onClick={() => escuchar(false)}>
          Quiero leer
        </button>
      )}
    </div>
  )
}
