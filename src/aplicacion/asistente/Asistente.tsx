/*
 * Shows the conversation with the assistant and runs its turns. A question, typed or tapped,
 * enters through `preguntar`, which shows it at once, waits for `responder` and adds the answer.
 * Every change to the list of things said is saved by an effect, and the first render starts from
 * what was saved. The help row, the suggested questions and the buttons inside answers are worked
 * out from the texts themselves, so they come back with a restored conversation.
 */
import '../../personas/chat/chat.css'
import { useEffect, useRef, useState } from 'react'
import { VideosHallados } from '../../peliculas/VideosHallados.tsx'
import { Texto } from '../../personas/chat/Burbuja.tsx'
import { usarBorrador } from '../../personas/chat/borradores.ts'
import { RenglonEscribir } from '../../personas/chat/RenglonEscribir.tsx'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { type IdPantalla, irAPantalla } from '../../shell/estado/navegacion.ts'
import { Espera } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import {
  type Dicho,
  guardarConversacion,
  hayQuienResponda,
  leerConversacion,
  NO_LO_SE,
  necesitaCompania,
  responder,
  SALUDO,
} from './conversacion.ts'
import { RESPUESTAS, respuestaDicha } from './respuestas.ts'

/** Responde dudas sobre la aplicación. */
export function Asistente() {
  const [dichos, setDichos] = useState(leerConversacion)
  const [pensando, setPensando] = useState(false)
  const { valor: hayQuien } = usarPregunta(hayQuienResponda)
  const final = useRef<HTMLDivElement>(null)
  // With nothing saved the list holds the greeting alone, so a second entry means that something
  // was asked.
  const empezada = dichos.length > 1

  // With the greeting alone it doesn't scroll, so opening the screen leaves the page where it is.
  useEffect(() => {
    guardarConversacion(dichos)
    if (dichos.length > 1) final.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  }, [dichos])

  async function preguntar(texto: string) {
    // One turn at a time: the answer replaces the list with `conEsta` plus itself, so a question
    // added in between would be lost.
    if (pensando) return
    const conEsta: Dicho[] = [...dichos, { rol: 'yo', texto }]
    setDichos(conEsta)
    setPensando(true)
    // A check that fails counts as yes. Without a connection nobody knows whether the server can
    // answer, so `responder` goes on to ask and can say that the connection is missing instead of
    // that it doesn't know.
    const respuesta = await responder(conEsta, () => hayQuienResponda().catch(() => true))
    setDichos([...conEsta, { rol: 'asistente', texto: respuesta }])
    setPensando(false)
  }

  // The videos follow what is being typed, and the last question when the box is empty.
  const [escrito] = usarBorrador('asistente')
  const ultima = dichos.findLast(({ rol }) => rol === 'yo')?.texto ?? ''
  // Compared letter by letter: a suggestion goes away once it is tapped or typed exactly, and
  // returns with a new conversation.
  const sinPreguntar = RESPUESTAS.filter(({ pregunta }) => !dichos.some(({ texto }) => texto === pregunta))
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <h1 className="titulo">Asistente</h1>
      <p className="nota">
        {hayQuien
          ? 'Estas preguntas las contesta tu teléfono. Lo que escribas tú va al servidor de Pradelo, y puede leerlo quien lo lleva.'
          : 'Pregunta cómo se hace algo, con tus palabras.'}
      </p>
      <div role="log" aria-label="Conversación" className="grid gap-5 py-6">
        {dichos.map((dicho, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: sólo se añaden al final.
          <Uno key={i} {...dicho} />
        ))}
        {pensando && <Espera>Escribiendo…</Espera>}
      </div>
      <div ref={final}>
        {(necesitaCompania(dichos) || respuestaDicha(dichos.at(-1)?.texto ?? '')?.acompana) && <FilaAyuda />}
        <RenglonEscribir
          clave="asistente"
          placeholder="Escribe tu pregunta"
          introEnvia
          sinAyuda
          alEnviar={preguntar}
          siNo="No se pudo preguntar."
        />
        <VideosHallados buscado={escrito.trim() || ultima} />
      </div>
      {sinPreguntar.length > 0 && (
        <div className="lista corta mt-4">
          {sinPreguntar.map(({ icono: Icono, pregunta }) => (
            <Fila key={pregunta} margen={<Icono />} nombre={pregunta} onClick={() => preguntar(pregunta)} />
          ))}
        </div>
      )}
      {empezada && (
        <button type="button" className="palabra toque" onClick={() => !pensando && setDichos([SALUDO])}>
          Empezar una conversación nueva
        </button>
      )}
    </Subpantalla>
  )
}

/**
 * Only the assistant's messages can carry a button; a person who writes the same words gets none.
 */
function Uno({ rol, texto }: Dicho) {
  const ir = rol === 'asistente' ? adondeIr(texto) : undefined
  return (
    <div className={rol === 'yo' ? 'mensaje gente mio' : 'mensaje gente'}>
      <div className="burbuja">
        <Texto>{texto}</Texto>
        {ir && (
          <button type="button" className="palabra ahora toque" onClick={() => irAPantalla(ir[1])}>
            {ir[0]}
          </button>
        )}
      </div>
    </div>
  )
}

/**
 * Finds the destination by the exact text of the answer, so nothing extra has to be saved with
 * each message. A text that matches no written answer gives undefined, and the button is left out.
 */
function adondeIr(texto: string): [string, IdPantalla] | undefined {
  if (texto === NO_LO_SE) return ['Avisar de un fallo', 'fallo']
  return respuestaDicha(texto)?.ir
}
