/*
 * Shows the prayer motives for one community and day, and lets whoever may edit rewrite them as
 * text, one per line. The list comes from the subscription in escucharMotivos. Saving goes through
 * separarMotivos and guardarMotivos, which replaces the whole list; the component doesn't copy the
 * saved text into what it shows, but leaves that to the subscription.
 */
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { escucharMotivos, guardarMotivos, separarMotivos } from './motivos.ts'

interface Props {
  com: IdComunidad
  /** El día de la reunión. */
  fecha: string
  /**
   * Brings up the button that opens the editor, and adds a reminder to the default text for a day
   * without motives.
   */
  puedeEditar: boolean
  titulo?: string
  /** Lo que se dice mientras no hay. */
  sinNinguno?: string
}

const EJEMPLO = `Uno por línea. Por ejemplo:
Por la salud de nuestra hermana Carmen
Por los que están buscando trabajo`

/** Por qué se ora en una reunión, y cómo se escribe. */
export function MotivosDeOracion({
  com,
  fecha,
  puedeEditar,
  titulo = 'motivos de oración',
  sinNinguno = `Todavía no hay motivos para ese día.${puedeEditar ? ' Escríbelos antes de la reunión.' : ''}`,
}: Props) {
  // com and fecha are the dependencies because together they name the document being listened to.
  const carga = usarEscucha<string[]>(
    (avisar, fallar) => escucharMotivos(com, fecha, avisar, fallar),
    [com, fecha],
  )
  // The empty default only keeps the drawing simple. It doesn't mean there are no motives, so the
  // text for none also asks for the phase 'lista'.
  const { fase, valor: motivos = [] } = carga
  // undefined means reading and any string means editing, even an empty one. Testing it for
  // truthiness would close the editor as soon as the text was deleted.
  const [escrito, setEscrito] = useState<string>()
  const [guardando, setGuardando] = useState(false)
  const [noticia, setNoticia] = useState('')
  const [fallo, setFallo] = useState('')

  async function guardar() {
    // '1. Por Ana', an empty line and '- Por Luis' become ['Por Ana', 'Por Luis']. Blank text
    // gives an empty list, which is saved too: that is how a day's motives are removed.
    const nuevos = separarMotivos(escrito ?? '')
    setGuardando(true)
    setFallo('')
    try {
      await guardarMotivos(com, fecha, nuevos)
      // Closes the editor only once the save has succeeded; after a failure the text stays there
      // to try again.
      setEscrito(undefined)
      setNoticia(nuevos.length ? 'Guardados: ya los ve toda la comunidad.' : 'Sin motivos para ese día.')
    } catch {
      setFallo('No se pudieron guardar. Mira tu conexión.')
    }
    // Reached after success and failure alike, since the catch doesn't rethrow; otherwise the save
    // button would stay disabled.
    setGuardando(false)
  }

  // Son de la comunidad: a quien viene de fuera no se le enseñan.
  if (carga.fase === 'fallo' && sinPermiso(carga.error)) return null
  return (
    <section className="grid gap-2">
      <header className="flex items-center justify-between gap-3">
        <Etiqueta como="h3">{titulo}</Etiqueta>
        {/* Sin saber los que hay, guardar los borraría. */}
        {puedeEditar && escrito === undefined && fase === 'lista' && (
          <button
            type="button"
            className="palabra toque"
            onClick={() => {
              // Puts the list in the form that separarMotivos splits again. It is a copy taken at
              // this moment: lists that arrive during editing don't change the draft.
              setEscrito(motivos.join('\n'))
              setNoticia('')
            }}
          >
            {motivos.length ? 'Cambiar' : '＋ Escribirlos'}
          </button>
        )}
      </header>
      {escrito !== undefined ? (
        <>
          <AreaTexto
            rows={6}
            aria-label="Motivos de oración, uno por línea"
            placeholder={EJEMPLO}
            value={escrito}
            onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
          />
          <AyudaSi texto={escrito} />
          <div className="dos">
            <Boton deshabilitado={guardando} onClick={guardar}>
              {guardando ? 'Guardando…' : 'Guardar'}
            </Boton>
            <Boton variante="fantasma" onClick={() => setEscrito(undefined)}>
              Dejarlo
            </Boton>
          </div>
        </>
      ) : (
        <>
          {fase === 'cargando' && <Espera>Un momento…</Espera>}
          {fase === 'fallo' && <Perdido>No se pudieron mirar los motivos.</Perdido>}
          {fase === 'lista' && motivos.length === 0 && <p className="nota">{sinNinguno}</p>}
          {motivos.length > 0 && (
            <ol className="list-outside list-decimal space-y-2 pl-7 wrap-anywhere">
              {motivos.map((motivo, i) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: dos motivos pueden decir lo mismo.
                <li key={i}>{motivo}</li>
              ))}
            </ol>
          )}
        </>
      )}
      {noticia && (
        <p role="status" className="vivo">
          {noticia}
        </p>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
    </section>
  )
}
