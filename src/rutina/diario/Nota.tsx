/*
 * Draws one diary note, either as text with its actions below or as the form that changes it. The
 * form shows when the note was just touched or a draft is stored under its id, so an interrupted
 * edit reopens by itself. Saving and leaving both go through `dejar`, which discards the draft.
 * Publishing first passes through a panel whose open state belongs to the parent.
 */
import Globe from 'lucide-react/icons/globe'
import { useRef, useState } from 'react'
import type { NotaDiario } from '../../documento/tipos.ts'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { ponerBorrador, usarBorrador } from './borradores.ts'
import { CambiarNota } from './CambiarNota.tsx'
import type { planDeNota } from './diario.ts'

export interface AlTocarNota {
  /** Sin texto, la borra. */
  alReescribir: (nota: NotaDiario, texto: string) => void
  alPublicar: (nota: NotaDiario) => void
  alRetirar: (nota: NotaDiario) => void
  alCompartir: (nota: NotaDiario) => void
}

interface Props extends AlTocarNota {
  nota: NotaDiario
  plan: ReturnType<typeof planDeNota>
  /** Se está publicando o retirando. */
  enCamino: boolean
  /** Se ve lo que hay que saber antes de publicarla. */
  porPublicar: boolean
  /**
   * The parent holds the answer, not the note: true asks for the panel to open, false for it to
   * close.
   */
  alPensarlo: (pensando: boolean) => void
}

/** Una nota del diario. Tocar lo que dice es cambiarlo. */
export function Nota(props: Props) {
  const { nota, plan, enCamino, alReescribir } = props
  const borrador = usarBorrador(nota.id)
  // Tells a note opened by touch from one reopened by its stored draft: only the first takes the
  // focus. It also keeps the form open while the text equals the saved one, when no draft is
  // stored.
  const [tocada, setTocada] = useState(false)
  // Focusable by code thanks to tabIndex -1, without becoming a stop for the Tab key.
  const sitio = useRef<HTMLElement>(null)

  function dejar() {
    ponerBorrador(nota.id)
    setTocada(false)
    // El campo se va: quien usa el teclado sigue en su nota.
    sitio.current?.focus({ preventScroll: true })
  }

  return (
    <article ref={sitio} tabIndex={-1} className="py-3 outline-none">
      {plan && (
        <p className="nota">
          <span className={plan.tono}>{plan.marca}</span> {plan.nombre}
          {plan.texto && ` · ${plan.texto}`}
        </p>
      )}
      {tocada || borrador !== undefined ? (
        <CambiarNota
          texto={borrador ?? nota.texto}
          enfocar={tocada}
          publica={nota.publica}
          alEscribir={texto => ponerBorrador(nota.id, texto === nota.texto ? undefined : texto)}
          alGuardar={texto => {
            // Closing alone would lose the change: `dejar` drops the draft, and it is `texto`,
            // already trimmed by the form, that carries it to the diary.
            dejar()
            alReescribir(nota, texto)
          }}
          alDejarlo={dejar}
        />
      ) : (
        <>
          <button
            type="button"
            title="Cambiar la nota"
            className="gente block w-full py-2 whitespace-pre-line wrap-anywhere disabled:opacity-100"
            disabled={enCamino}
            onClick={() => setTocada(true)}
          >
            <LoEscrito texto={nota.texto} />
          </button>
          <Pie {...props} />
        </>
      )}
    </article>
  )
}

/** El versículo con que empieza una nota hecha desde la Biblia, y su cita. */
const VERSICULO = /^«[\s\S]+?»(?=\n— [^\n]*\d:\d)/

function LoEscrito({ texto }: { texto: string }) {
  // For «Jesús lloró.» followed by a new line with — Juan 11:35, the match is just the quoted
  // part: the lookahead demands the reference but leaves it in the remainder. A quotation without
  // such a line does not match, and the whole note is shown plain.
  const [versiculo] = VERSICULO.exec(texto) ?? ['']
  return (
    <>
      {versiculo && <span className="escritura">{versiculo}</span>}
      {texto.slice(versiculo.length)}
    </>
  )
}

/**
 * Retiring acts at once, while publishing only opens the panel. With `enCamino` set, both
 * directions show the same disabled button, so neither can be asked for twice.
 */
function Pie({ nota, enCamino, porPublicar, alPensarlo, alPublicar, alRetirar, alCompartir }: Props) {
  // Adds the help row and makes the warning firmer, but does not stop the note from being
  // published.
  const suena = porPublicar && hayRiesgo(nota.texto)
  return (
    <>
      <div className="flex justify-between gap-x-6 text-tenue">
        {nota.publica && !enCamino ? (
          <button type="button" className="palabra toque vivo" onClick={() => alRetirar(nota)}>
            <Globe />
            pública · retirar
          </button>
        ) : (
          <button
            type="button"
            className="palabra toque disabled:opacity-100"
            aria-expanded={porPublicar}
            disabled={enCamino}
            onClick={() => alPensarlo(!porPublicar)}
          >
            {enCamino ? 'un momento…' : 'publicar'}
          </button>
        )}
        <button type="button" className="palabra toque" onClick={() => alCompartir(nota)}>
          compartir
        </button>
      </div>
      {porPublicar && (
        <div ref={aLaVista} className="asoma scroll-mb-5 my-3 border-l-2 border-acento-tinta pl-5">
          {suena && (
            <div className="mb-5">
              <p>Lo que escribiste importa. Antes de publicarlo, háblalo con alguien.</p>
              <FilaAyuda />
            </div>
          )}
          <p>
            Al publicarla,{' '}
            <strong className="font-fuerte">
              {suena ? 'lo verá todo el mundo' : 'cualquiera puede leerla'}
            </strong>
            : hermanos y desconocidos, dentro y fuera de la app. Irá con tu nombre. Puedes retirarla cuando
            quieras, pero lo que ya se leyó, leído está.
          </p>
          <p className="nota mt-2">No se publica de qué plan viene ni cómo acabó aquel día.</p>
          <div className="dos mt-4">
            <Boton
              className="px-2"
              onClick={() => {
                // Publishing does not close the panel by itself: without this it would stay open
                // under a note already on its way.
                alPensarlo(false)
                alPublicar(nota)
              }}
            >
              Publicarla
            </Boton>
            <Boton variante="fantasma" onClick={() => alPensarlo(false)}>
              Dejarlo
            </Boton>
          </div>
        </div>
      )}
    </>
  )
}
