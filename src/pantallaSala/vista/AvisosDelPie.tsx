/*
 * Stacks the notices of the room above its footer: being alone, microphone trouble, general texts,
 * room notices and errors. AvisosDelPie decides which ones apply and how each is dismissed, and
 * Aviso draws them. Solo adds buttons to its notice to leave or finish the room, or to go on
 * waiting.
 */
import X from 'lucide-react/icons/x'
import type { ReactNode } from 'react'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { textoSinMicrofono } from '../estancia/textosDeSala.ts'
import type { ModeloSala } from '../tipos.ts'
import { usarDosToques } from './usarDosToques.ts'

type Props = ModeloSala & { onSalir: () => void }

/** Lo que la sala tiene que decir. Flota sobre el pie: lo que se está leyendo no se mueve. */
export function AvisosDelPie(props: Props) {
  // avisos.solo is compared with undefined, not tested for truth, so a value of 0 minutes would
  // still show its notice.
  const { sala, micro, avisos, lectura } = props
  // The missing-microphone text can also arrive as the error. In that case the sinMicrofono notice
  // is skipped and the sentence appears once, as the error, whose dismissal goes through
  // callarError.
  const { error, aviso } = sala
  return (
    <div className="avisos-del-pie" role="status">
      {avisos.solo !== undefined && <Solo {...props} minutos={avisos.solo} />}
      {/* A quien lee se lo dice el pie, sin taparle el texto. */}
      {micro.aviso && !lectura.soyLector && <Aviso texto={micro.aviso} />}
      {avisos.textos.map(texto => (
        <Aviso key={texto} texto={texto} />
      ))}
      {aviso && <Aviso texto={aviso} alQuitar={() => sala.decirAviso('')} />}
      {sala.sinMicrofono && error !== textoSinMicrofono() && (
        <Aviso texto={textoSinMicrofono()} alQuitar={() => sala.ponerSinMicrofono(false)} />
      )}
      {error && <Aviso texto={error} alQuitar={() => sala.callarError(error)} />}
    </div>
  )
}

interface PropsAviso {
  texto: string
  /** Se quita tocándolo. */
  alQuitar?: () => void
  /** Lo que se puede hacer. */
  children?: ReactNode
}

/**
 * With alQuitar the whole notice is one button; without it, a plain box that can hold children.
 * The children are not drawn in the button form, because buttons cannot be nested inside a button.
 */
function Aviso({ texto, alQuitar, children }: PropsAviso) {
  // The leading sign is split off so that it can be hidden from screen readers, which then read
  // just the words.
  const [signo, resto] = apartarSigno(texto)
  const contenido = (
    <>
      <span className="signo" aria-hidden="true">
        {signo}
      </span>
      <span>{resto}</span>
    </>
  )
  if (!alQuitar) {
    return (
      <div className="asoma">
        {contenido}
        {children}
      </div>
    )
  }
  return (
    <button type="button" className="asoma" onClick={alQuitar}>
      {contenido}
      <X aria-label="Quitar" />
    </button>
  )
}

function Solo({ sala, avisos, minutos, onSalir }: Props & { minutos: number }) {
  const { puedeTerminar } = sala
  // Finishing affects everybody in the room, so it asks for a second tap: the first arms it and
  // changes the label. Leaving alone, the other choice, takes one tap.
  const finalizar = usarDosToques(sala.finalizar)
  // Must agree with the button shown below: the advice names finishing to those who can do it and
  // leaving to the rest.
  const consejo = puedeTerminar ? 'finalízala' : 'sal'
  return (
    <Aviso
      texto={`🕐 Estás solo en la sala desde hace ${minutos} min. Si ya terminó, ${consejo} para que no siga gastando.`}
    >
      <span className="entre">
        {puedeTerminar ? (
          <button type="button" className="palabra peligro toque" onClick={finalizar.tocar}>
            {finalizar.armado ? '¿Seguro? Toca otra vez' : 'Finalizar la sala'}
          </button>
        ) : (
          <button type="button" className="palabra peligro toque" onClick={onSalir}>
            Salir
          </button>
        )}
        <button type="button" className="palabra toque" onClick={avisos.seguirEsperando}>
          Seguir esperando
        </button>
      </span>
    </Aviso>
  )
}
