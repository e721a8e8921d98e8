import ChevronRight from 'lucide-react/icons/chevron-right'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { limiteDeHoy, quienComenta } from '../../salas/comentario/quien.ts'
import { losQueCallarian, meLaPiden, ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar } from '../../salas/lectura/mandos.ts'
import { meToca, seLee } from '../../salas/lectura/quien.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { callaElVideo } from '../../salas/voz/reglasMicro.ts'
import { PideEntrar, usarPideEntrar } from '../entradas/PideEntrar.tsx'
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
  const sePregunta = usarEnSala(({ preguntaSiLee }) => preguntaSiLee)
  const pideEntrar = usarPideEntrar()
  const leeOtro = usarEnSala(sala => seLee(sala) && !meToca(sala))
  if (piden) return <PidenLaPalabra />
  if (seOye) return <TambienSeOye persona={seOye} />
  if (callado) return <p className="callado">Los micros vuelven al acabar</p>
  if (leeOtro && sePregunta) return <HoyLees />
  if (pideEntrar) return <PideEntrar />
  return leeOtro && <MiLugar />
}

/** Mientras alguien lee o comenta, a quién se oye además, sin que se le diera la palabra. */
function tambienSeOye(sala: EnSala): PersonaEnSala | undefined {
  const comenta = limiteDeHoy(sala) && quienComenta(sala)?.uid
  if (!estaDentro(sala) || !(seLee(sala) || comenta) || meToca(sala) || !ordenaMicros(sala)) return undefined
  return losQueCallarian(sala).find(
    ({ uid, palabra }) => sala.hablan.includes(uid) && uid !== comenta && !(comenta && palabra),
  )
}

function TambienSeOye({ persona }: { persona: PersonaEnSala }) {
  return (
    <div className="entre">
      <b>También se oye a {primerNombre(persona.nombre) || 'alguien'}</b>
      {/* Armado para uno, no calla a otro que empiece a oírse. */}
      <Silenciar key={persona.uid} persona={persona} />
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
