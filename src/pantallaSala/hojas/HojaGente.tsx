import Mic from 'lucide-react/icons/mic'
import { VersionesDelGrupo } from '../../mantenimiento/miembros/Versiones.tsx'
import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import { esAnfitrion, estaDentro, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { quienesMiran } from '../../salas/enSala/presencia.ts'
import { escuchar, soltarMicros } from '../../salas/lectura/mandos.ts'
import { puedeDirigir, seLee, soyLector } from '../../salas/lectura/quien.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { lineaDeLlamada } from '../frases.ts'
import { nombreDeSala } from '../nombres.ts'
import { cerrarHoja } from './hojas.ts'

/** A los demás se les ve la inicial: en una sala llena, sus fotos serían cientos de lecturas. */
const CON_FOTO = 20

/** Quién está en la llamada y quién la mira. */
export function HojaGente() {
  const titulo = usarEnSala(nombreDeSala)
  const linea = usarEnSala(lineaDeLlamada)
  const gente = usarEnSala(({ gente }) => gente)
  const miran = usarEnSala(quienesMiran)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const dentro = usarEnSala(estaDentro)
  const conTu = ({ uid, nombre }: { uid: string; nombre: string }) => (uid === yo ? `${nombre} · tú` : nombre)
  return (
    <Hoja nombre="Quién está en la sala" alCerrar={cerrarHoja}>
      <h2 className="titulo">{titulo}</h2>
      <p className="nota">{apartarSigno(linea)[1]}</p>
      <HoySoloEscucho />
      <MicrosConPermiso />
      <ul className="lista gente-de-sala">
        {gente.map((persona, i) => (
          <li key={persona.uid}>
            <EnLlamada persona={persona} nombre={conTu(persona)} conFoto={i < CON_FOTO} />
          </li>
        ))}
        {miran.map(persona => (
          <li key={persona.uid}>
            <Fila
              margen={<Cara uid={persona.uid} nombre={persona.nombre} apagada />}
              nombre={conTu(persona)}
              detalle="mirando la sala"
            />
          </li>
        ))}
      </ul>
      {dentro && gente.length > 0 && <VersionesDelGrupo gente={gente} />}
    </Hoja>
  )
}

interface PropsEnLlamada {
  persona: PersonaEnSala
  nombre: string
  conFoto: boolean
}

function EnLlamada({ persona, nombre, conFoto }: PropsEnLlamada) {
  const habla = usarEnSala(({ hablan }) => hablan.includes(persona.uid))
  const dirige = usarEnSala(({ ficha }) => ficha?.anfitrion === persona.uid)
  const SuCara = conFoto ? CaraConFoto : Cara
  return (
    <Fila
      margen={<SuCara {...persona} habla={habla} />}
      nombre={nombre}
      detalle={comoEsta(persona, dirige)}
      acto={
        <>
          <InsigniaRacha racha={persona.racha} mejor={persona.mejor} />
          {(persona.micro || habla) && !persona.silenciado && <Mic aria-label="Micrófono abierto" />}
        </>
      }
    />
  )
}

/** Lo que distingue a alguien; los demás se quedan en su nombre. */
function comoEsta(persona: PersonaEnSala, dirige: boolean): string {
  if (persona.sinMicro) return 'sin permiso de micrófono en su teléfono'
  if (dirige) return 'anfitrión'
  if (persona.silenciado) return 'micrófono cerrado por quien dirige'
  if (persona.mano) return persona.palabra ? 'tiene la palabra · pide comentar' : 'levantó la mano'
  if (persona.palabra) return 'tiene la palabra'
  if (persona.oyente) return '👂 viene a escuchar'
  if (persona.escucha) return 'sólo escucha hoy'
  return persona.modera ? 'moderador' : ''
}

/** Leer es voluntario: cada uno dice si hoy entra en los turnos. */
function HoySoloEscucho() {
  const seOfrece = usarEnSala(sala => Boolean(sala.orden) && !esAnfitrion(sala) && estaDentro(sala))
  const escucho = usarEnSala(sala => Boolean(miPersona(sala)?.escucha))
  const leo = usarEnSala(soyLector)
  if (!seOfrece) return null
  return (
    <Interruptor encendido={escucho} deshabilitado={leo} alCambiar={escuchar}>
      <b>Hoy sólo escucho</b>
      <small>
        {leo
          ? 'Termina tu trozo y luego podrás sólo escuchar'
          : 'Leer es voluntario. Puedes cambiarlo cuando quieras.'}
      </small>
    </Interruptor>
  )
}

function MicrosConPermiso() {
  const seOfrece = usarEnSala(sala => seLee(sala) && puedeDirigir(sala) && !sala.ficha?.micLibre)
  if (!seOfrece) return null
  return (
    <p className="con-palabra">
      Los micrófonos están con permiso: quien lee sí se oye; los demás, sólo si les das la palabra.
      <button type="button" className="palabra toque" onClick={soltarMicros}>
        Soltar los micrófonos
      </button>
    </p>
  )
}
