/*
 * Fills the screen when someone is given the word and takes them from opening the microphone to
 * finishing. The room state says whether the microphone is open, whether speaking is allowed and
 * whether sound is coming through; local state only remembers having been heard. Those values
 * choose the title, the status line and what each footer button does. Finishing gives the word
 * back, whereas closing the page merely leaves it.
 */
import './teDanLaPalabra.css'
import Mic from 'lucide-react/icons/mic'
import { useEffect, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { comentoYo } from '../../salas/comentario/quien.ts'
import { dejarla, devolverla, quienMeLaDa } from '../../salas/direccion/meLaDan.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { alternarMicro } from '../../salas/voz/micro.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { colorDePersona } from '../../shell/kit/Cara.tsx'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { ultimoFallo } from '../frases.ts'
import { usarAsentado } from '../paneles/MiTurno.tsx'

/** Me dan la palabra: como mi turno de leer, sin el texto. Un solo sitio dorado, que abre el micrófono y después acaba. */
export function TeDanLaPalabra() {
  const yo = usarEnSala(({ yo }) => yo)
  const quien = usarEnSala(sala => primerNombre(quienMeLaDa(sala) ?? ''))
  const abierto = usarEnSala(microAbierto)
  const puedo = usarEnSala(({ habla }) => habla)
  const hablo = usarEnSala(({ hablan, yo }) => hablan.includes(yo.uid))
  const fallo = usarEnSala(ultimoFallo)
  const asentado = usarAsentado(abierto)
  // «Se te oye» es verdad en cuanto se oye algo; después, callar un momento no lo quita.
  const [meOyeron, setMeOyeron] = useState(false)
  // Once true it stays true, because the updater keeps the earlier value. Pausing or closing the
  // microphone therefore does not bring back the texts for someone not yet heard.
  useEffect(() => setMeOyeron(antes => antes || (abierto && hablo)), [abierto, hablo])
  // Quien comenta la lectura ha de ver su tiempo.
  const comento = usarEnSala(comentoYo)
  // Waits for the microphone to open before leaving, so a commenter still gets this page's button
  // to open it.
  useEffect(() => {
    if (abierto && comento) dejarla()
  }, [abierto, comento])

  // The microphone call is a toggle, so it must be guarded: when this runs from the secondary
  // button with the microphone closed, an unguarded call would open it. Closing the microphone
  // alone, by contrast, keeps the word.
  function acabar() {
    if (abierto) alternarMicro()
    devolverla()
  }
  // With no known giver, quien is empty and the impersonal title is used.
  const titulo = quien ? `${quien} te da la palabra` : 'Te dan la palabra'
  return (
    <PaginaEncima nombre={titulo} className="sala" deNoche alCerrar={dejarla}>
      <div className="pagina me-la-dan">
        <CaraConFoto {...yo} lee habla={abierto && hablo} />
        <h1 className={abierto ? 'nombre' : 'nombre ahora'}>
          {abierto ? `Te escuchamos, ${primerNombre(yo.nombre)}` : titulo}
        </h1>
        {/* El micrófono abierto o cerrado lo dice ya la sala a quien no la ve. */}
        <p className={abierto ? 'vivo' : undefined}>{comoSeMeOye(abierto, meOyeron)}</p>
        <QuienesEscuchan />
        {fallo && (
          <p className="perdido" role="alert">
            {fallo}
          </p>
        )}
      </div>
      <footer className="pie pie-de-sala">
        {abierto ? (
          <Boton variante="fuerte" ancho className="min-h-mayor" deshabilitado={!asentado} onClick={acabar}>
            Terminé
          </Boton>
        ) : (
          <Boton
            variante="fuerte"
            ancho
            className="min-h-mayor"
            deshabilitado={!asentado || !puedo}
            onClick={alternarMicro}
          >
            <Mic /> Abrir mi micro
          </Boton>
        )}
        <Boton variante="fantasma" ancho onClick={abierto ? alternarMicro : acabar}>
          {abierto ? 'Cerrar mi micro' : meOyeron ? 'Terminé' : 'Ahora no'}
        </Boton>
      </footer>
    </PaginaEncima>
  )
}

/**
 * An open microphone and having been heard are separate facts, giving four texts. Closed after
 * being heard says nobody hears you now, rather than nobody yet.
 */
function comoSeMeOye(abierto: boolean, meOyeron: boolean): string {
  if (abierto) return meOyeron ? 'Se te oye' : 'Ya puedes hablar'
  return meOyeron ? 'Ahora nadie te oye' : 'Nadie te oye todavía'
}

/**
 * Caps the dots, not the count: with 55 others, 40 dots are drawn and the hidden text still says
 * 55.
 */
const CABEN = 40

function QuienesEscuchan() {
  const losDemas = usarEnSala(({ gente, yo }) =>
    gente.filter(({ uid }) => uid !== yo.uid).map(({ uid }) => uid),
  )
  if (losDemas.length === 0) return null
  return (
    <p className="te-escuchan">
      <span className="oculto">Hay {losDemas.length} más en la sala</span>
      {losDemas.slice(0, CABEN).map(uid => (
        <i key={uid} data-persona={colorDePersona(uid)} />
      ))}
    </p>
  )
}
