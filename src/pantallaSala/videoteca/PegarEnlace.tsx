/*
 * Turns pasted text into a YouTube id and hands it to the parent through alPegar. Text that yields
 * no id stays in the field and raises an alert, which goes away as soon as the text is edited.
 */
import { type FormEvent, useState } from 'react'
import { idDeYoutube } from '../../salas/videos/youtube.ts'
import { Entrada } from '../../shell/kit/campos.tsx'

interface Props {
  /** Qué se hace con él: «Poner». */
  accion: string
  alPegar: (id: string) => void
}

/** De un enlace de YouTube, su vídeo. */
export function PegarEnlace({ accion, alPegar }: Props) {
  const [enlace, setEnlace] = useState('')
  const [malo, setMalo] = useState(false)
  function enviar(evento: FormEvent) {
    // Without this the browser would submit the form itself and reload the page.
    evento.preventDefault()
    const id = idDeYoutube(enlace)
    setMalo(!id)
    // The field keeps its text after a success; clearing or hiding the form is up to the parent.
    if (id) alPegar(id)
  }
  return (
    <form className="con-palabra mt-4 items-end" onSubmit={enviar}>
      <Entrada
        aria-label="Enlace de YouTube"
        placeholder="https://youtu.be/…"
        inputMode="url"
        enterKeyHint="go"
        autoComplete="off"
        value={enlace}
        onChange={({ currentTarget }) => {
          setEnlace(currentTarget.value)
          setMalo(false)
        }}
      />
      <button type="submit" className="palabra toque">
        {accion}
      </button>
      {malo && (
        <p className="perdido col-span-full" role="alert">
          Eso no parece un enlace de YouTube.
        </p>
      )}
    </form>
  )
}
