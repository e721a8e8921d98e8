import ListVideo from 'lucide-react/icons/list-video'
import { type FormEvent, useState } from 'react'
import { avisarVideo } from '../../salas/avisoDeVideo.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { ponerVideo } from '../../salas/ficha.ts'
import { asegurarEnVideoteca } from '../../salas/videos/listas.ts'
import { alPrincipio } from '../../salas/videos/poner.ts'
import { idDeYoutube, tituloDeYoutube } from '../../salas/videos/youtube.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { AvisarATodos } from './AvisarATodos.tsx'
import { Videoteca } from './Videoteca.tsx'

/** Elegir el vídeo que verán todos. Antes de ponerlo se pregunta si se les avisa. */
export function HojaPonerVideo() {
  const canal = usarEnSala(({ canal }) => canal)
  const [mira, setMira] = useState<'lista'>()
  const [id, setId] = useState<string>()
  const salen = canal === DEVOCIONAL.canal

  async function poner(id: string, aviso: boolean): Promise<boolean> {
    try {
      await ponerVideo(canal, alPrincipio({ id }, { aviso }))
    } catch {
      return false
    }
    cerrarHoja()
    if (aviso && salen) mostrarMensaje((await avisarVideo(canal, '')).texto)
    return true
  }

  if (id)
    return (
      <AvisarATodos
        salen={salen}
        onResponder={aviso => poner(id, aviso)}
        onCancelar={() => setId(undefined)}
      />
    )
  if (mira === 'lista') return <Videoteca onElegir={setId} onCerrar={() => setMira(undefined)} />
  return (
    <HojaSala nombre="Ver un vídeo juntos">
      <h2 className="titulo">Ver un vídeo juntos</h2>
      <p className="nota mt-3">
        Pega un enlace de YouTube y todos lo verán a la par, cada uno en su móvil. Tú lo pones en marcha, lo
        pausas o lo adelantas, y los demás te siguen.
      </p>
      <PegarEnlace alPegar={setId} />
      <div className="lista corta mt-4">
        <Fila margen={<ListVideo />} nombre="Elegir de mi lista de videos" onClick={() => setMira('lista')} />
      </div>
    </HojaSala>
  )
}

function PegarEnlace({ alPegar }: { alPegar: (id: string) => void }) {
  const [enlace, setEnlace] = useState('')
  const [malo, setMalo] = useState(false)
  function enviar(evento: FormEvent) {
    evento.preventDefault()
    const id = idDeYoutube(enlace)
    setMalo(!id)
    if (!id) return
    // Se queda en la lista aunque al final no se ponga.
    enSilencio(
      tituloDeYoutube(id).then(titulo => asegurarEnVideoteca({ id, titulo })),
      'videoteca',
    )
    alPegar(id)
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
      <button type="submit" className="palabra ahora toque" disabled={!enlace.trim()}>
        Poner
      </button>
      {malo && (
        <p className="perdido col-span-full" role="alert">
          Eso no parece un enlace de YouTube.
        </p>
      )}
    </form>
  )
}
