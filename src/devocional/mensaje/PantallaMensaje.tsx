import Copy from 'lucide-react/icons/copy'
import Pin from 'lucide-react/icons/pin'
import { type ReactNode, useRef, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { BotonGuardar } from '../../shell/kit/BotonGuardar.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { BancoPorAreas } from './BancoPorAreas.tsx'
import { buscarMensajes, type MensajeDelBanco, mensajeDelDia, textoMensaje } from './banco.ts'
import { compartirYDecir } from './compartirYDecir.ts'
import { FilaMensaje } from './FilaMensaje.tsx'
import { Guardadas } from './Guardadas.tsx'
import { generarMensaje } from './generar.ts'
import { hayClaveOpenRouter } from './openRouter.ts'
import './mensaje.css'

/** El mensaje elegido, del banco o recién escrito. */
interface Fijado {
  texto: string
  tema?: string
  conAyuda?: boolean
  generado?: boolean
  coste?: number | null
  aviso?: string
}

const A_LA_VISTA = 6

/** Un mensaje para pegar en los grupos: el de hoy, otro del banco, o uno nuevo. */
export function PantallaMensaje() {
  const [deHoy] = useState(() => mensajeDelDia())
  const [fijado, setFijado] = useState<Fijado>()
  const [tema, setTema] = useState('')
  const [fallo, setFallo] = useState('')
  const arriba = useRef<HTMLHeadingElement>(null)

  function fijar(mensaje: MensajeDelBanco) {
    setFijado({ ...mensaje, texto: textoMensaje(mensaje) })
    setFallo('')
  }

  function elegir(mensaje: MensajeDelBanco) {
    fijar(mensaje)
    arriba.current?.closest('.pagina')?.scrollTo({ top: 0, behavior: 'smooth' })
  }

  return (
    <>
      <h1 className="titulo" ref={arriba}>
        Mensaje del día
      </h1>
      {fijado ? (
        <Mensaje {...fijado}>{deDonde(fijado)}</Mensaje>
      ) : (
        <Mensaje {...deHoy} texto={textoMensaje(deHoy)} onFijar={() => fijar(deHoy)} />
      )}
      <Buscar
        tema={tema}
        fallo={fallo}
        onTema={tema => {
          setTema(tema)
          setFallo('')
        }}
        onElegir={elegir}
        onGenerado={setFijado}
        onFallo={setFallo}
      />
      <BancoPorAreas
        onElegir={mensaje => {
          setTema(mensaje.tema)
          elegir(mensaje)
        }}
      />
      <Guardadas />
    </>
  )
}

function deDonde({ generado, coste }: Fijado): string {
  if (!generado) return 'Del banco'
  return typeof coste === 'number' ? `Generado ahora · costó $${coste.toFixed(6)}` : 'Generado ahora'
}

interface PropsMensaje extends Pick<Fijado, 'texto' | 'tema' | 'conAyuda' | 'aviso'> {
  onFijar?: () => void
  children?: ReactNode
}

function Mensaje({ texto, tema, conAyuda, aviso, onFijar, children }: PropsMensaje) {
  const [copiado, setCopiado] = usarUnRato('', 2200)
  const [enviando, setEnviando] = useState(false)

  async function enviar() {
    if (enviando) return
    setEnviando(true)
    await compartirYDecir({ texto })
    setEnviando(false)
  }

  return (
    <>
      {children && <p className="etiqueta arriba">{children}</p>}
      <div className="mensaje-de-hoy gente">
        {texto.split('\n\n').map(parrafo => (
          <p key={parrafo}>{parrafo}</p>
        ))}
      </div>
      {aviso && <p className="nota mb-3">{aviso}</p>}
      {conAyuda ? <FilaAyuda /> : <AyudaSi key={texto} texto={texto} />}
      <Boton variante="fuerte" ancho aria-busy={enviando} onClick={enviar}>
        {enviando ? 'Preparando…' : 'Compartir'}
      </Boton>
      <p className="tres-palabras">
        <button
          type="button"
          className="palabra toque"
          onClick={async () =>
            setCopiado((await copiar(conFirma(texto))) === 'copiado' ? 'copiado ✓' : 'no se pudo')
          }
        >
          <Copy /> {copiado || 'Copiar'}
        </button>
        <BotonGuardar texto={texto} tema={tema} nombre="Guardar este mensaje" conPalabra />
        {onFijar && (
          <button type="button" className="palabra toque" onClick={onFijar}>
            <Pin /> Fijar
          </button>
        )}
      </p>
      <span className="oculto" role="status">
        {copiado}
      </span>
    </>
  )
}

interface PropsBuscar {
  tema: string
  /** Por qué no se pudo escribir uno de ese tema. */
  fallo: string
  onTema: (tema: string) => void
  onElegir: (mensaje: MensajeDelBanco) => void
  onGenerado: (fijado: Fijado) => void
  onFallo: (fallo: string) => void
}

/** Del banco, lo que hable de un tema; y si nada convence, uno nuevo con la clave de la persona. */
function Buscar({ tema, fallo, onTema, onElegir, onGenerado, onFallo }: PropsBuscar) {
  const [generando, setGenerando] = useState(false)
  const { valor: conClave } = usarPregunta(hayClaveOpenRouter)
  const buscado = tema.trim()
  const sinClave = conClave === false
  // A quien escribe esto no se le contesta que falta una clave.
  const peligro = hayRiesgo(tema)
  const hallados = buscarMensajes(tema)

  async function generar() {
    setGenerando(true)
    onFallo('')
    const nuevo = await generarMensaje(tema)
    setGenerando(false)
    if (nuevo.ok) onGenerado({ ...nuevo, tema: buscado, generado: true })
    else onFallo(nuevo.error)
  }

  return (
    <section className="grupo">
      <div className="con-palabra items-end">
        <ConEtiqueta etiqueta="¿De qué quieres hablar hoy?">
          <Entrada
            type="search"
            placeholder="esfuerzo, gratitud, no rendirse…"
            value={tema}
            onInput={({ currentTarget }) => onTema(currentTarget.value)}
          />
        </ConEtiqueta>
        <button
          type="button"
          className="palabra toque"
          disabled={!buscado || generando || (peligro && sinClave)}
          aria-label={generando ? 'Generando…' : 'Generar'}
          onClick={generar}
        >
          {generando ? '…' : 'Generar'}
        </button>
      </div>
      <AyudaSi texto={tema} />
      {fallo && <Perdido>{fallo}</Perdido>}
      {buscado && hallados.length > 0 && (
        <>
          <h2 className="etiqueta arriba">En el banco ({hallados.length})</h2>
          <ul className="lista corta">
            {hallados.slice(0, A_LA_VISTA).map(mensaje => (
              <FilaMensaje key={mensaje.tema} mensaje={mensaje} onElegir={onElegir} />
            ))}
          </ul>
        </>
      )}
      {buscado && hallados.length === 0 && (
        <p className="nota arriba">
          Nada en el banco sobre «{buscado}».{' '}
          {conClave && (
            <>
              Pulsa <b>Generar</b> para escribir uno nuevo.
            </>
          )}
        </p>
      )}
      {buscado && sinClave && !peligro && (
        <p className="nota arriba">
          Para generar por internet hace falta la clave de OpenRouter, en Ajustes. Sin ella el banco sigue
          funcionando entero.
        </p>
      )}
    </section>
  )
}
