/*
 * Shows the story that goes with one module: its video when there is one, its title and summary,
 * and a social line with a share action. The module's content is requested by number, and the
 * section renders without waiting for it, filling in the video and summary once they arrive.
 */
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { cargarModulo } from '../contenido/cargar.ts'
import { LineaSocial } from '../social/BotonesSociales.tsx'
import { usarCompartirEscuela } from '../social/compartir/usarCompartirEscuela.tsx'
import { idDeHistoria, POR_ESCRIBIR, textoParaCompartir } from '../social/textos.ts'

interface Props {
  modulo: number
  titulo: string
  /** El de quien aprende. */
  nombre: string
}

/** La historia de Cristiano que acompaña a un módulo. Sin su película, queda dicho que viene. */
export function HistoriaModulo({ modulo, titulo, nombre }: Props) {
  // The number is turned into a string to serve as the argument of the request, so module 3 is
  // asked for as "3".
  const { valor } = usarPregunta(cargarModulo, `${modulo}`)
  const { compartir, hoja } = usarCompartirEscuela()
  // With no value yet, or a module without historia, the empty object leaves these three
  // undefined. The section then shows the title and the "muy pronto" line instead of failing.
  const { video, imagen, resumen } = valor?.historia ?? {}
  const comoSeLlama = `El camino de Cristiano · «${titulo}»`
  return (
    <section className="historia-escuela corta arriba" aria-label="Historia de Cristiano">
      {/* biome-ignore lint/a11y/useMediaCaption: el resumen va debajo. */}
      {video && <video src={video} poster={imagen} preload="none" playsInline controls />}
      <div className="fila">
        <span className="margen signo" aria-hidden="true">
          🎬
        </span>
        <span className="cosa">
          <small>El camino de Cristiano</small>
          <b>«{titulo}»</b>
          {resumen && resumen !== POR_ESCRIBIR && <small>{resumen}</small>}
          {!video && <small>El vídeo, muy pronto</small>}
        </span>
      </div>
      <LineaSocial
        l={idDeHistoria(modulo)}
        nombre={nombre}
        titulo={comoSeLlama}
        onEnviar={() =>
          compartir(
            textoParaCompartir({ tipo: 'historia', modulo, titulo, resumen, video }),
            comoSeLlama,
            video,
          )
        }
      />
      {hoja}
    </section>
  )
}
