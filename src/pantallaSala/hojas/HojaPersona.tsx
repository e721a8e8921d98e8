/*
 * Shows one person of the call and the actions that the viewer's rights allow on them. The uid
 * comes from the sheet store and the person is looked up live in the room, so the sheet follows
 * each change and says so if they leave. Decisions go through alTocar, which runs one and returns
 * to the list; the serious ones are also wrapped in usarDosToques, so a first touch only arms
 * them. The small components below each cover one group of actions and share the Acto row.
 */
import DoorOpen from 'lucide-react/icons/door-open'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import Shield from 'lucide-react/icons/shield'
import UserRound from 'lucide-react/icons/user-round'
import type { ComponentType } from 'react'
import { leerFicha } from '../../personas/cuenta/moderar.ts'
import {
  bajarMano,
  callarA,
  darPalabra,
  dejarDeModerar,
  expulsar,
  hacerModerador,
  ponerCandado,
  quitarPalabra,
  sacar,
} from '../../salas/direccion/decidir.ts'
import { conMicroAbierto, ordenaMicros, puedeSacar } from '../../salas/direccion/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { usarEsperan } from '../entradas/PideEntrar.tsx'
import { MeGusta } from '../gustos/MeGusta.tsx'
import { Amistad } from '../llegaLuego.tsx'
import { comoEsta } from './comoEsta.ts'
import { HojaSala } from './HojaSala.tsx'
import { abrirHoja, abrirPersona, usarHoja } from './hojas.ts'

/** Una persona de la llamada y, para quien dirige, lo que puede hacer con ella. Hecho, vuelve a la lista, que dice cómo fue. */
export function HojaPersona() {
  const uid = usarHoja(({ uid }) => uid)
  const persona = usarEnSala(({ gente }) => gente.find(una => una.uid === uid))
  // Can run with no person, since the hooks come before the check for someone who has left; it
  // then gives undefined.
  const detalle = usarEnSala(sala => persona && comoEsta(persona, sala))
  const ordeno = usarEnSala(sala => estaDentro(sala) && ordenaMicros(sala))
  const saco = usarEnSala(puedeSacar)
  // Naming moderators belongs to the owner alone, apart from the rights to order microphones or to
  // remove people.
  const nombro = usarEnSala(({ derechos }) => derechos.dueno)
  const pide = usarEsperan().some(solicitud => solicitud.uid === uid)
  // Reached also when the person leaves while the sheet is open, so no action remains on somebody
  // who is no longer there.
  if (!persona) {
    return (
      <HojaSala nombre="Ya no está">
        <p>Ya no está en la llamada.</p>
        <Boton ancho className="mt-5" onClick={volver}>
          Ver quién está
        </Boton>
      </HojaSala>
    )
  }
  // The note under the name joins only what there is: a streak or absence count of 0 is falsy and
  // is dropped by the filter. A streak of 8 and 1 absence read «8 días seguidos · 1 falta este
  // mes» after the detail.
  return (
    <HojaSala nombre={persona.nombre} alCerrar={volver}>
      <div className="persona-de-sala">
        <CaraConFoto {...persona} lado={72}>
          {persona.mano && '✋'}
        </CaraConFoto>
        <div>
          <h2 className="titulo">{persona.nombre}</h2>
          <p className="nota">{[detalle, ...comoViene(persona)].filter(Boolean).join(' · ')}</p>
        </div>
      </div>
      {ordeno && <LaPalabra persona={persona} />}
      <ul className="lista corta">
        {pide && (
          <Acto icono={DoorOpen} alTocar={() => abrirPersona(persona.uid, 'entradas')}>
            Pide entrar en la comunidad
          </Acto>
        )}
        <MeGusta uid={persona.uid} />
        <Amistad persona={persona} />
        <Acto icono={UserRound} alTocar={() => abrirPersona(persona.uid, 'perfil')}>
          Ver su perfil
        </Acto>
        {ordeno && <SuMicrofono persona={persona} />}
        {nombro && <SiModera persona={persona} />}
        {/* De su propia casa no se echa a nadie. */}
        {saco && persona.modera !== 'admin' && <Sacar persona={persona} />}
      </ul>
    </HojaSala>
  )
}

/** «8 días seguidos», y lo que faltó este mes. */
const comoViene = ({ racha, faltas }: PersonaEnSala) => [
  racha && (racha === 1 ? '1 día seguido' : `${racha} días seguidos`),
  faltas && (faltas === 1 ? '1 falta este mes' : `${faltas} faltas este mes`),
]

interface DeUnaPersona {
  persona: PersonaEnSala
}

/**
 * Also given to the sheet as alCerrar, because the default would go back to the room and not to
 * the list.
 */
const volver = () => abrirHoja('gente')

/** Al tocarlo se hace, y se vuelve a la lista. */
const alTocar = (decidir: () => unknown) => () => {
  // Not awaited: the list opens at once, even if the decision is still on its way.
  decidir()
  volver()
}

/**
 * A raised hand comes first: it leaves two choices, giving the word (highlighted) or lowering the
 * hand. Without a hand, someone who has the word can lose it and someone who doesn't can be given
 * it; «Silenciar» is added in both cases if the microphone is open.
 */
function LaPalabra({ persona }: DeUnaPersona) {
  const { mano, palabra } = persona
  const abierto = usarEnSala(sala => conMicroAbierto(persona, sala))
  return (
    <div className="my-5 grid gap-3">
      {abierto && !mano && (
        <Boton variante="fuerte" ancho onClick={alTocar(() => callarA(persona))}>
          Silenciar
        </Boton>
      )}
      {(mano || !palabra) && (
        <Boton variante={mano ? 'fuerte' : 'normal'} ancho onClick={alTocar(() => darPalabra(persona))}>
          Darle la palabra
        </Boton>
      )}
      {mano && (
        <Boton variante="fantasma" ancho onClick={alTocar(() => bajarMano(persona))}>
          Bajarle la mano
        </Boton>
      )}
      {palabra && !mano && (
        <Boton ancho onClick={alTocar(() => quitarPalabra(persona))}>
          Quitarle la palabra
        </Boton>
      )}
    </div>
  )
}

function SuMicrofono({ persona }: DeUnaPersona) {
  // Three cases. With silenciado there is only «Permitir». With callado alone there are two rows,
  // to allow it or to go further with «Que no pueda abrirlo». With neither, only «Cerrarle el
  // micrófono».
  const { silenciado, callado } = persona
  return (
    <>
      {(silenciado || callado) && (
        <Acto icono={Mic} alTocar={alTocar(() => ponerCandado(persona, false))}>
          Permitir su micrófono
        </Acto>
      )}
      {!silenciado && (
        <Acto icono={MicOff} alTocar={alTocar(() => ponerCandado(persona, true))}>
          {callado ? 'Que no pueda abrirlo' : 'Cerrarle el micrófono'}
        </Acto>
      )}
    </>
  )
}

function SiModera({ persona }: DeUnaPersona) {
  const { fase, valor: ficha } = usarPregunta(leerFicha, persona.uid)
  // alTocar goes inside usarDosToques, not around it: the return to the list then happens with the
  // second touch. The other way round, the first touch would leave the sheet before it could be
  // confirmed.
  const hacer = usarDosToques(alTocar(() => hacerModerador(persona)))
  const descartar = usarDosToques(alTocar(() => dejarDeModerar(persona)))
  // While loading, ficha is undefined just as for someone without one, so drawing before «lista»
  // could offer «Hacer moderador» to a moderator. An owner gets neither action.
  if (fase !== 'lista' || ficha?.dueno) return null
  if (!ficha) {
    return (
      <Acto icono={Shield} alTocar={hacer.tocar}>
        {hacer.armado ? '¿Darle permisos? Toca otra vez' : 'Hacer moderador'}
      </Acto>
    )
  }
  return (
    <Acto icono={Shield} peligro={descartar.armado} alTocar={descartar.tocar}>
      {descartar.armado ? '¿Quitarle todos los permisos? Toca otra vez' : 'Descartar como moderador'}
    </Acto>
  )
}

function Sacar({ persona }: DeUnaPersona) {
  // Each action has its own armed state, so arming the one they can return from does not confirm
  // the permanent one. The latter is shown as dangerous from the start, the former only once
  // armed.
  const unRato = usarDosToques(alTocar(() => sacar(persona)))
  const siempre = usarDosToques(alTocar(() => expulsar(persona)))
  return (
    <>
      <Acto icono={DoorOpen} peligro={unRato.armado} alTocar={unRato.tocar}>
        {unRato.armado ? '¿Sacarlo? Toca otra vez' : 'Sacarlo (puede volver)'}
      </Acto>
      <Acto icono={DoorOpen} peligro alTocar={siempre.tocar}>
        {siempre.armado ? '¿Que no vuelva? Toca otra vez' : 'Sacarlo y que no vuelva'}
      </Acto>
    </>
  )
}

interface PropsActo {
  icono: ComponentType
  peligro?: boolean
  /**
   * Receives the touch event, of which only currentTarget is required; handlers made by alTocar
   * ignore it.
   */
  alTocar: (toque: { currentTarget: Element }) => void
  /**
   * Plain text and not any node, since it becomes the name of the row.
   */
  children: string
}

function Acto({ icono: Icono, peligro, alTocar, children }: PropsActo) {
  return (
    <li>
      <Fila className={peligro ? 'peligro' : ''} margen={<Icono />} nombre={children} onClick={alTocar} />
    </li>
  )
}
