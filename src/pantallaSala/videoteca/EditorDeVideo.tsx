/*
 * Form that adds a YouTube video to the list or, given `inicial`, changes the tags of one already
 * there. The id comes from `inicial` or is read from the pasted link on each render, and for a new
 * video `usarTituloSolo` uses it to fill an empty title. Tags come from the chips and from the
 * text box, and both pass through `limpiarEtiquetas`. Submitting the form adds the typed tag;
 * saving is the last button's work.
 */
import { useEffect, useState } from 'react'
import { limpiarEtiquetas } from '../../salas/videos/etiquetas.ts'
import { anadirAVideoteca, guardarVideo, type VideoDeVideoteca } from '../../salas/videos/listas.ts'
import { idDeYoutube, TITULO_MAX, tituloDeYoutube } from '../../salas/videos/youtube.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'

interface Props {
  /** El que ya está en la lista; sin él, se añade uno. */
  inicial?: VideoDeVideoteca
  /** Las etiquetas que ya se usan. */
  sugeridas: string[]
  onListo: () => void
}

/** Añadir un vídeo a la lista, o cambiar las etiquetas de uno que está. */
export function EditorDeVideo({ inicial, sugeridas, onListo }: Props) {
  const [enlace, setEnlace] = useState('')
  const [titulo, setTitulo] = useState(inicial?.titulo ?? '')
  const [etiquetas, setEtiquetas] = useState(inicial?.etiquetas ?? [])
  const [nueva, setNueva] = useState('')
  const { guardando, fallo, guardar } = usarGuardar()
  // Without a usable link there is no id, and the save button is disabled with the reason why.
  const id = inicial?.id ?? idDeYoutube(enlace)
  // When editing it gets no id, so YouTube isn't asked and the stored title stays.
  usarTituloSolo(inicial ? undefined : id, titulo, setTitulo)

  // The tags in state plus what is still in the box: with 'prédica' chosen and 'alabanza' typed,
  // both. The joined list is cleaned again as a whole.
  const conLaNueva = () => limpiarEtiquetas([...etiquetas, ...limpiarEtiquetas(nueva)])
  function apuntarla() {
    setEtiquetas(conLaNueva())
    setNueva('')
  }
  const alternar = (una: string) =>
    setEtiquetas(
      etiquetas.includes(una)
        ? etiquetas.filter(otra => otra !== una)
        : limpiarEtiquetas([...etiquetas, una]),
    )
  const alGuardar = () =>
    guardar(async () => {
      // Uses `conLaNueva()` so that a tag typed but not yet added is saved too. `id!` holds
      // because the button is disabled without an id.
      const video = { id: id!, titulo, etiquetas: conLaNueva() }
      await (inicial ? guardarVideo('videoteca', video) : anadirAVideoteca(video))
      // Comes after the write, so a failed one leaves the form open with what was typed.
      onListo()
    }, 'No se pudo guardar. Mira tu conexión.')

  // The video's own tags join the suggested ones so that they can be switched off here; a tag in
  // both lists gives one chip.
  const ofrecidas = [...new Set([...sugeridas, ...etiquetas])]
  return (
    <form
      className="mt-4 grid gap-4"
      onSubmit={evento => {
        evento.preventDefault()
        if (nueva.trim()) apuntarla()
      }}
    >
      {inicial ? (
        <p className="wrap-anywhere">{inicial.titulo}</p>
      ) : (
        <>
          <Entrada
            autoFocus
            aria-label="Enlace de YouTube"
            placeholder="Enlace de YouTube"
            inputMode="url"
            autoComplete="off"
            value={enlace}
            onChange={({ currentTarget }) => setEnlace(currentTarget.value)}
          />
          <Entrada
            aria-label="Título"
            placeholder="Título (se pone solo al pegar el enlace)"
            maxLength={TITULO_MAX}
            value={titulo}
            onChange={({ currentTarget }) => setTitulo(currentTarget.value)}
          />
        </>
      )}
      {ofrecidas.length > 0 && (
        <Opciones
          nombre="Etiquetas"
          valor={etiquetas}
          alElegir={alternar}
          opciones={ofrecidas.map(valor => ({ valor, texto: `#${valor}` }))}
        />
      )}
      <div className="con-palabra items-end">
        <Entrada
          aria-label="Nueva etiqueta"
          placeholder="Nueva etiqueta: alabanza, prédica…"
          enterKeyHint="done"
          autoComplete="off"
          value={nueva}
          onChange={({ currentTarget }) => setNueva(currentTarget.value)}
        />
        <button type="submit" className="palabra toque">
          Añadir
        </button>
      </div>
      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton
        variante="fuerte"
        ancho
        deshabilitado={guardando || (!id && 'Pega antes un enlace de YouTube.')}
        onClick={alGuardar}
      >
        {guardando ? 'Guardando…' : inicial ? 'Guardar etiquetas' : 'Guardar en la lista'}
      </Boton>
    </form>
  )
}

/** El título lo dice YouTube, mientras nadie escriba otro. */
function usarTituloSolo(id: string | undefined, titulo: string, poner: (titulo: string) => void) {
  useEffect(() => {
    // A title already there wins. Emptying the field runs the effect again and asks YouTube once
    // more.
    if (!id || titulo) return
    let sigue = true
    tituloDeYoutube(id).then(suyo => sigue && poner(suyo))
    // Writing a title or changing the link while the request is in flight runs this, and the late
    // answer is dropped.
    return () => {
      sigue = false
    }
  }, [id, titulo, poner])
}
