/*
 * Shows the form that edits one diary note and keeps no text of its own: each change goes up
 * through `alEscribir` and comes back as `texto`. Submitting passes up the trimmed text, and when
 * nothing is left the button turns into the delete one.
 */
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { CRECE } from './Escribir.tsx'

interface Props {
  texto: string
  /** Acaban de tocarla: se sigue escribiendo donde acaba. */
  enfocar: boolean
  /** Su copia del muro cambia con ella. */
  publica?: boolean
  alEscribir: (texto: string) => void
  alGuardar: (texto: string) => void
  alDejarlo: () => void
}

/** Una nota del diario, mientras se cambia. Vaciarla es borrarla. */
export function CambiarNota({ texto, enfocar, publica, alEscribir, alGuardar, alDejarlo }: Props) {
  // Only what is saved gets trimmed; the field keeps the raw text, or a space typed at the end
  // would vanish at once.
  const limpio = texto.trim()
  return (
    <form
      onSubmit={evento => {
        evento.preventDefault()
        alGuardar(limpio)
      }}
    >
      <AreaTexto
        ref={enfocar ? escribirAlFinal : undefined}
        rows={4}
        className={CRECE}
        aria-label="La nota"
        value={texto}
        onChange={({ target }) => alEscribir(target.value)}
      />
      <AyudaSi texto={texto} />
      {publica && hayRiesgo(texto) && (
        <p className="mt-2">Esta nota es pública: si la guardas así, lo verá todo el mundo.</p>
      )}
      <div className="dos mt-4">
        <Boton tipo="submit" className={limpio ? '' : 'peligro'}>
          {limpio ? 'Guardar' : 'Borrar'}
        </Boton>
        <Boton variante="fantasma" onClick={alDejarlo}>
          Dejarlo
        </Boton>
      </div>
    </form>
  )
}

/**
 * A module-level function keeps its identity between renders, so as a ref it runs on mount and not
 * with each letter, which would throw the caret to the end. On unmount it receives null.
 */
function escribirAlFinal(campo: HTMLTextAreaElement | null) {
  if (!campo) return
  campo.focus()
  campo.setSelectionRange(campo.value.length, campo.value.length)
  // También los botones de debajo.
  campo.form?.scrollIntoView({ block: 'nearest' })
}
