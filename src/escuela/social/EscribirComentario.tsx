/*
 * Lets someone write a comment or a reply and sends it. The text lives in a saved draft, while the
 * reply target, the notices and the failure belong to the parent and change through its callbacks.
 * Sending trims the text, checks its length, posts it and, only if that worked, clears the draft,
 * ends the reply and hands the new comment up.
 */
import X from 'lucide-react/icons/x'
import { type Ref, useState } from 'react'
import { usarBorrador } from '../../personas/chat/borradores.ts'
import { Renglon } from '../../personas/chat/Renglon.tsx'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { comentar } from './escuelaSocial.ts'
import { conMencion, letrasDe } from './lista.ts'
import { type ComentarioEscuela, MAX_TEXTO } from './tipos.ts'

interface Props {
  l: string
  nombre: string
  /** Los comentarios no llegan: tampoco saldría el suyo. */
  apagado: boolean
  /** Lo que se contesta. */
  contesta?: ComentarioEscuela
  noContestar: () => void
  /** Lo que se acaba de hacer, y lo que no se pudo. */
  aviso: string
  fallo: string
  decir: (fallo: string) => void
  alEnviar: (comentario: ComentarioEscuela) => void
  campo: Ref<HTMLTextAreaElement>
}

/** Desde aquí se cuentan las letras a la vista. */
const SE_CUENTAN = 401

export function EscribirComentario(props: Props) {
  const { l, nombre, apagado, contesta, noContestar, aviso, fallo, decir, alEnviar, campo } = props
  // The key depends only on the video, so comment and reply share one draft: choosing or dropping
  // a reply target keeps what was typed.
  const [texto, ponerTexto] = usarBorrador(`escuela ${l}`)
  const [enviando, setEnviando] = useState(false)
  const letras = letrasDe(texto)

  async function enviar() {
    const limpio = texto.trim()
    // Measured on the trimmed text, before `conMencion` gets it, so the limit applies to what the
    // person wrote.
    if (letrasDe(limpio) > MAX_TEXTO) return decir(`Como mucho ${MAX_TEXTO} caracteres.`)
    // An earlier failure goes away before the new attempt, so it can't be taken for its result.
    decir('')
    setEnviando(true)
    // With nobody to answer, the id is undefined and the comment is sent as a top-level one.
    const enviado = await comentar(l, conMencion(limpio, contesta), nombre, contesta?.id)
    setEnviando(false)
    darTacto(enviado.ok ? 'exito' : 'aviso')
    // Leaving here keeps the draft and the reply target, ready for another try.
    if (!enviado.ok) return decir(enviado.porque)
    ponerTexto('')
    noContestar()
    // The parent uses the returned comment's id to point it out in the list.
    alEnviar(enviado.comentario)
  }

  return (
    <>
      <p className="aviso-de-hoja nota" role="status">
        {aviso}
      </p>
      {fallo && <Perdido>{fallo}</Perdido>}
      <AyudaSi texto={texto} />
      {contesta && (
        <p className="respondiendo nota">
          <span>
            Respondiendo a <b>{contesta.nombre}</b>
          </span>
          <button type="button" className="solo toque" aria-label="No responder" onClick={noContestar}>
            <X />
          </button>
        </p>
      )}
      <Renglon
        texto={texto}
        alEscribir={texto => {
          // Typing also clears the last failure, which spoke of the earlier text.
          ponerTexto(texto)
          decir('')
        }}
        alEnviar={enviar}
        alBorrarNada={noContestar}
        nombre={contesta ? 'Tu respuesta' : 'Tu comentario'}
        pista={pista()}
        tope={MAX_TEXTO + 50}
        verbo={contesta ? 'Enviar la respuesta' : 'Enviar el comentario'}
        noVale={letras > MAX_TEXTO}
        enviando={enviando}
        apagado={apagado}
        campo={campo}
      />
      {letras >= SE_CUENTAN && (
        <p className={letras > MAX_TEXTO ? 'cuenta-letras nota text-fallo' : 'cuenta-letras nota'}>
          {letras}/{MAX_TEXTO}
        </p>
      )}
    </>
  )

  function pista() {
    // Checked first, so an unavailable field says so even with a reply target chosen.
    if (apagado) return 'No disponible ahora'
    return contesta ? `Responde a ${contesta.nombre}…` : 'Escribe un comentario…'
  }
}
