/*
 * Shows the form for a new note, whose text lives in the shared draft store and not in this
 * component, so it outlasts a change of screen. Typing and dictation both write that draft; saving
 * hands the trimmed text up and then clears it.
 */
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { BotonDictar } from '../dictado/BotonDictar.tsx'
import { NUEVA, ponerBorrador, usarBorrador } from './borradores.ts'
import { CopiaLlena } from './cifrado/CopiaLlena.tsx'

/** La nota de hoy. Lo escrito espera aquí hasta que se guarda. */
export function Escribir({ alGuardar }: { alGuardar: (texto: string) => void }) {
  const escrito = usarBorrador(NUEVA) ?? ''
  const texto = escrito.trim()
  // Serves as the key of the announcement: a new number mounts it afresh, so saving twice gives
  // two announcements of the same words.
  const [guardadas, setGuardadas] = useState(0)
  return (
    <form
      className="arriba"
      onSubmit={evento => {
        evento.preventDefault()
        if (!texto) return
        alGuardar(texto)
        // Runs after the text has been handed over: were `alGuardar` to throw, the draft would
        // still be there.
        ponerBorrador(NUEVA)
        setGuardadas(guardadas + 1)
      }}
    >
      {guardadas > 0 && <Anuncio key={guardadas}>Nota guardada.</Anuncio>}
      <AreaTexto
        rows={4}
        className={CRECE}
        aria-label="Nota nueva"
        placeholder="Hoy me costó, pero..."
        value={escrito}
        onChange={({ target }) => ponerBorrador(NUEVA, target.value || undefined)}
      />
      <BotonDictar etiqueta="Dictar la nota" valor={escrito} onTexto={texto => ponerBorrador(NUEVA, texto)} />
      <AyudaSi texto={escrito} />
      <CopiaLlena />
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        tipo="submit"
        deshabilitado={!texto && 'Escribe antes la nota.'}
      >
        Guardar
      </Boton>
    </form>
  )
}

/** Cuatro líneas, y las que haga falta. */
export const CRECE = 'field-sizing-content min-h-[calc(4lh+19px)]'
