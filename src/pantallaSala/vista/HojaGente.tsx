/*
 * Lists the people in the call and, after them, those who are just watching the room. Above the
 * list come two controls tied to the reading: one to only listen today, and one for whoever
 * directs to release the microphones. Each person's row gets its state from comoEsta and its
 * streak and microphone from Marcas, with voz telling who is speaking.
 */
import Mic from 'lucide-react/icons/mic'
import { VersionesDelGrupo } from '../../mantenimiento/miembros/Versiones.tsx'
import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { nombreDeSala } from '../estancia/nombres.ts'
import type { ModeloSala, SalaViva } from '../tipos.ts'

interface Props extends ModeloSala {
  onCerrar: () => void
}

/** Quién está en la llamada y quién la mira. */
export function HojaGente({ sala, presencia, voz, lectura, onCerrar }: Props) {
  const { gente, yo } = sala
  // Presence and the call list are separate sources and can overlap. Someone already in gente is
  // left out of miran even if presence does not mark them as in the call; otherwise they would get
  // two rows with the same key.
  const enLista = new Set(gente.map(({ uid }) => uid))
  const miran = presencia.enSala.filter(({ uid, enLlamada }) => !enLlamada && !enLista.has(uid))
  return (
    <Hoja nombre="Quién está en la sala" alCerrar={onCerrar}>
      <h2 className="titulo">{nombreDeSala(sala)}</h2>
      <p className="nota">{apartarSigno(presencia.linea)[1]}</p>
      <HoySoloEscucho sala={sala} lectura={lectura} />
      <MicrosConPermiso sala={sala} lectura={lectura} />
      <ul className="lista gente-de-sala">
        {gente.map(persona => (
          <li key={persona.uid}>
            <Fila
              margen={<Cara {...persona} habla={voz.hablan.includes(persona.uid)} />}
              nombre={persona.uid === yo.uid ? `${persona.nombre} · tú` : persona.nombre}
              detalle={comoEsta(persona, sala)}
              acto={<Marcas persona={persona} habla={voz.hablan.includes(persona.uid)} />}
            />
          </li>
        ))}
        {miran.map(({ uid, nombre }) => (
          <li key={uid}>
            <Fila
              margen={<Cara uid={uid} nombre={nombre} apagada />}
              nombre={uid === yo.uid ? `${nombre} · tú` : nombre}
              detalle="mirando la sala"
            />
          </li>
        ))}
      </ul>
      {sala.fase === 'dentro' && gente.length > 0 && <VersionesDelGrupo gente={gente} />}
    </Hoja>
  )
}

/**
 * Speaking counts as an open microphone even if persona.micro does not say so, but silenciado
 * overrides both and hides the icon.
 */
function Marcas({ persona, habla }: { persona: PersonaEnSala; habla: boolean }) {
  return (
    <>
      <InsigniaRacha racha={persona.racha} mejor={persona.mejor} />
      {(persona.micro || habla) && !persona.silenciado && <Mic aria-label="Micrófono abierto" />}
    </>
  )
}

/** Lo que distingue a alguien; los demás se quedan en su nombre. */
function comoEsta(persona: PersonaEnSala, { ficha }: SalaViva): string {
  // One state fits in the row, so the order is the priority. A host without microphone permission
  // reads «sin permiso de micrófono en su teléfono», not «anfitrión», and a moderator with a
  // raised hand reads «levantó la mano».
  if (persona.sinMicro) return 'sin permiso de micrófono en su teléfono'
  if (persona.uid === ficha?.anfitrion) return 'anfitrión'
  if (persona.silenciado) return 'micrófono cerrado por quien dirige'
  if (persona.mano) return persona.palabra ? 'tiene la palabra · pide comentar' : 'levantó la mano'
  if (persona.palabra) return 'tiene la palabra'
  if (persona.escucha) return 'sólo escucha hoy'
  return persona.modera ? 'moderador' : ''
}

/** Leer es voluntario: cada uno dice si hoy entra en los turnos. */
function HoySoloEscucho({ sala, lectura }: Pick<ModeloSala, 'sala' | 'lectura'>) {
  // Offered when the reading has an order of turns and the person is inside the call; the host
  // does not get it. During one's own turn the switch stays visible but disabled, with the reason
  // beneath.
  if (!lectura.orden || sala.esAnfitrion || sala.fase !== 'dentro') return null
  return (
    <Interruptor
      encendido={Boolean(sala.miPersona?.escucha)}
      deshabilitado={lectura.soyLector}
      alCambiar={lectura.escuchar}
    >
      <b>Hoy sólo escucho</b>
      <small>
        {lectura.soyLector
          ? 'Termina tu trozo y luego podrás sólo escuchar'
          : 'Leer es voluntario. Puedes cambiarlo cuando quieras.'}
      </small>
    </Interruptor>
  )
}

function MicrosConPermiso({ sala, lectura }: Pick<ModeloSala, 'sala' | 'lectura'>) {
  // Appears to whoever can direct while a reading is running and the microphones are not free. A
  // room record that has not arrived counts as not free.
  if (!lectura.enMarcha || !lectura.puedeDirigir || sala.ficha?.micLibre) return null
  return (
    <p className="con-palabra">
      Los micrófonos están con permiso: quien lee sí se oye; los demás, sólo si les das la palabra.
      <button type="button" className="palabra toque" onClick={lectura.soltarMicros}>
        Soltar los micrófonos
      </button>
    </p>
  )
}
