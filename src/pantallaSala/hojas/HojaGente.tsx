import Mic from 'lucide-react/icons/mic'
import { useRef } from 'react'
import { VersionesDelGrupo } from '../../mantenimiento/miembros/Versiones.tsx'
import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { callarATodos, darPalabra, dejarVolver, permitirATodos } from '../../salas/direccion/decidir.ts'
import {
  conMicroAbierto,
  echaCandados,
  lectorAparte,
  losCallados,
  losQueCallarian,
  manosEnOrden,
  microsAbiertos,
  ordenaMicros,
  puedeSacar,
} from '../../salas/direccion/quien.ts'
import {
  type EnSala,
  esAnfitrion,
  estaDentro,
  losQueHablan,
  miPersona,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { quienesMiran } from '../../salas/enSala/presencia.ts'
import { verExpulsados } from '../../salas/gente.ts'
import { escuchar, soltarMicros } from '../../salas/lectura/mandos.ts'
import { puedeDirigir, seLee, soyLector } from '../../salas/lectura/quien.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { lineaDeLlamada } from '../frases.ts'
import { CuantosGustos } from '../gustos/Corazones.tsx'
import { Animo } from '../llegaLuego.tsx'
import { comoEsta } from './comoEsta.ts'
import { HojaSala } from './HojaSala.tsx'
import { abrirPersona } from './hojas.ts'
import { LoDecidido } from './LoDecidido.tsx'
import { Silenciar } from './Silenciar.tsx'

/** A los demás se les ve la inicial: en una sala llena, sus fotos serían cientos de lecturas. */
const CON_FOTO = 20

export const HojaGente = () => (
  <HojaSala nombre="Quién está en la sala">
    <Hermanos />
  </HojaSala>
)

/** Quién está en la llamada y quién la mira; para quien dirige, también lo que puede hacer con cada uno. */
export function Hermanos() {
  const linea = usarEnSala(lineaDeLlamada)
  const gente = usarQuietos(usarEnSala(deQuienSeHabla))
  const miran = usarEnSala(quienesMiran)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const dentro = usarEnSala(estaDentro)
  const saca = usarEnSala(puedeSacar)
  const conTu = ({ uid, nombre }: { uid: string; nombre: string }) => (uid === yo ? `${nombre} · tú` : nombre)
  return (
    <>
      <h2 className="titulo">Hermanos</h2>
      <p className="nota">{apartarSigno(linea)[1]}</p>
      {dentro && <Animo />}
      <HoySoloEscucho />
      <MicrosConPermiso />
      <SilenciarATodos />
      <PermitirATodos />
      <LoDecidido />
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
              onClick={persona.uid === yo ? undefined : () => abrirPersona(persona.uid, 'perfil')}
            />
          </li>
        ))}
      </ul>
      {saca && <NoPuedenVolver />}
      {dentro && gente.length > 0 && <VersionesDelGrupo gente={gente} />}
    </>
  )
}

/** Al abrir la lista van delante quien lee, quienes hablan y quienes piden la palabra, como la pidieron; los demás como llegaron, y al final quien viene a escuchar. */
function deQuienSeHabla(sala: EnSala): PersonaEnSala[] {
  const { gente } = sala
  const lector = lectorAparte(sala)
  return [
    ...new Set([
      ...gente.filter(({ uid }) => uid === lector),
      ...losQueHablan(sala),
      ...manosEnOrden(sala),
      ...gente.toSorted(
        (una, otra) => Number(una.oyente ?? 0) - Number(otra.oyente ?? 0) || una.entro - otra.entro,
      ),
    ]),
  ]
}

/** Con la lista abierta nadie cambia de sitio: el dedo tocaría a otro. Quien llega va al final. */
function usarQuietos(gente: PersonaEnSala[]): PersonaEnSala[] {
  const sitios = useRef(new Map<string, number>()).current
  for (const { uid } of gente) if (!sitios.has(uid)) sitios.set(uid, sitios.size)
  return gente.toSorted((una, otra) => sitios.get(una.uid)! - sitios.get(otra.uid)!)
}

interface PropsEnLlamada {
  persona: PersonaEnSala
  nombre: string
  conFoto: boolean
}

function EnLlamada({ persona, nombre, conFoto }: PropsEnLlamada) {
  const { uid } = persona
  const habla = usarEnSala(({ hablan }) => hablan.includes(uid))
  const lee = usarEnSala(sala => lectorAparte(sala) === uid)
  const detalle = usarEnSala(sala => comoEsta(persona, sala))
  const abierto = usarEnSala(sala => conMicroAbierto(persona, sala))
  const laOrdeno = usarEnSala(sala => estaDentro(sala) && sala.yo.uid !== uid && ordenaMicros(sala))
  const soyYo = usarEnSala(({ yo }) => yo.uid === uid)
  const SuCara = conFoto ? CaraConFoto : Cara
  return (
    <div className="con-acto">
      <Fila
        margen={<SuCara {...persona} habla={habla} lee={lee} />}
        nombre={nombre}
        detalle={detalle}
        acto={
          <>
            <CuantosGustos uid={uid} />
            <InsigniaRacha racha={persona.racha} mejor={persona.mejor} />
            {abierto && !laOrdeno && <Mic aria-label="Micrófono abierto" />}
          </>
        }
        onClick={soyYo ? undefined : () => abrirPersona(uid)}
      />
      {laOrdeno && persona.mano && (
        <button type="button" className="palabra ahora toque" onClick={() => darPalabra(persona)}>
          Dársela<span className="oculto"> a {persona.nombre}: la palabra</span>
        </button>
      )}
      {laOrdeno && !persona.mano && abierto && <Silenciar persona={persona} />}
    </div>
  )
}

export function SilenciarATodos() {
  const seOfrece = usarEnSala(sala => estaDentro(sala) && ordenaMicros(sala) && sala.gente.length > 1)
  const abiertos = usarEnSala(sala => microsAbiertos(sala).length)
  const hay = usarEnSala(sala => losQueCallarian(sala).length > 0)
  const menosQuienLee = usarEnSala(sala => lectorAparte(sala) !== undefined)
  const { armado, tocar } = usarDosToques(callarATodos)
  if (!seOfrece) return null
  return (
    <p className="micros-abiertos">
      <span className="nota">
        {abiertos === 0
          ? 'Ningún micro abierto'
          : `${abiertos} ${abiertos === 1 ? 'micro abierto' : 'micros abiertos'}`}
      </span>
      {hay && (
        <button type="button" className={armado ? 'palabra peligro toque' : 'palabra toque'} onClick={tocar}>
          {armado
            ? '¿Silenciar a todos? Toca otra vez'
            : `Silenciar a todos${menosQuienLee ? ' (menos quien lee)' : ''}`}
        </button>
      )}
    </p>
  )
}

function PermitirATodos() {
  const cerrados = usarEnSala(sala =>
    echaCandados(sala) || ordenaMicros(sala) ? losCallados(sala).length : 0,
  )
  if (cerrados === 0) return null
  return (
    <p className="micros-abiertos">
      <span className="nota">
        {cerrados === 1 ? '1 no puede abrir su micro' : `${cerrados} no pueden abrir su micro`}
      </span>
      <button type="button" className="palabra toque" onClick={permitirATodos}>
        Permitir a todos
      </button>
    </p>
  )
}

/** A quienes se sacó para siempre: un toque de más no deja a nadie sin su comunidad. */
function NoPuedenVolver() {
  const canal = usarEnSala(({ canal }) => canal)
  const { valor: uids = [] } = usarEscucha<string[]>(
    (avisar, fallar) => verExpulsados(canal, avisar, fallar),
    [canal],
  )
  if (uids.length === 0) return null
  return (
    <section className="grupo">
      <h3 className="etiqueta">No pueden volver</h3>
      <ul className="lista gente-de-sala">
        {uids.map(uid => (
          <li key={uid}>
            <Expulsado uid={uid} />
          </li>
        ))}
      </ul>
    </section>
  )
}

function Expulsado({ uid }: { uid: string }) {
  const nombre = usarPregunta(leerPerfil, uid).valor?.nombre ?? 'Alguien'
  return (
    <div className="con-acto">
      <Fila margen={<Cara uid={uid} nombre={nombre} apagada />} nombre={nombre} />
      <button type="button" className="palabra toque" onClick={() => dejarVolver({ uid, nombre })}>
        Dejar que vuelva<span className="oculto"> {nombre}</span>
      </button>
    </div>
  )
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
