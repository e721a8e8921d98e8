/*
 * Shows one question, takes a single answer and then reveals the right option and the explanation.
 * Nothing about the answer is stored here: a tap goes through elegir to alElegir, and the question
 * counts as answered once the parent passes empezada back with elegida filled in. Arrow keys only
 * move the focus between options, which is why the options are real buttons with radio roles.
 */
import './minipregunta.css'
import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { type KeyboardEvent, useId } from 'react'
import { celebrarBloque } from '../../rutina/frases/celebrar.ts'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { PreguntaEscuela } from '../contenido/formas.ts'
import { abrirCita } from '../pantalla/abrirCita.ts'
import type { PreguntaEmpezada } from '../pantalla/vista.ts'

interface Props {
  pregunta: PreguntaEscuela
  /** Con sus opciones como salieron. */
  empezada: PreguntaEmpezada
  /**
   * The parent has to keep elegida, or the question stays open and can be answered again.
   */
  alElegir: (elegida: number, bien: boolean) => void
}

const CASI = 'Casi. Mira por qué:'

/** Se elige una vez. Nada cambia de sitio al contestar: el porqué sale donde ya tenía su hueco. */
export function Minipregunta({ pregunta, empezada, alElegir }: Props) {
  const { texto, siFalla = CASI, explicacion, cita } = pregunta
  // correcta and elegida are positions within these opciones, in the order shown, so they can't be
  // used against a list in another order.
  const { opciones, correcta, elegida } = empezada
  const titulo = useId()
  // Compared with undefined because 0 is a real answer, the first option.
  const contestada = elegida !== undefined

  function elegir(cual: number, boton: HTMLElement) {
    // The buttons carry aria-disabled, which doesn't stop clicks, so this line is what makes the
    // first answer final.
    if (contestada) return
    const bien = cual === correcta
    if (bien) celebrarBloque(boton.getBoundingClientRect())
    darTacto(bien ? 'exito' : 'aviso')
    alElegir(cual, bien)
  }

  return (
    <>
      <h2 className="titulo" id={titulo}>
        {texto}
      </h2>
      <div className="elige-una" role="radiogroup" aria-labelledby={titulo} onKeyDown={moverse}>
        {opciones.map((opcion, i) => (
          // biome-ignore lint/a11y/useSemanticElements: con el teclado se pasa por las opciones sin elegir ninguna.
          <button
            key={opcion}
            type="button"
            role="radio"
            className={['toque', contestada && i === correcta && 'la-buena', i === elegida && 'la-mia']
              .filter(Boolean)
              .join(' ')}
            aria-checked={i === elegida}
            aria-disabled={contestada}
            onClick={({ currentTarget }) => elegir(i, currentTarget)}
          >
            <span>{'ABCD'[i]}</span>
            <span>{opcion}</span>
            {contestada && i === correcta && <Check />}
            {i === elegida && i !== correcta && <X />}
          </button>
        ))}
      </div>
      <div className="por-que">
        <div
          className={cita ? 'sitio-del-porque con-cita' : 'sitio-del-porque'}
          data-titulo={siFalla}
          data-texto={explicacion}
        />
        <div role="status">
          {contestada && (
            <div className="asoma" ref={aLaVista}>
              <p className={elegida === correcta ? 'titulo vivo' : 'titulo'}>
                {elegida === correcta ? '¡Bien! ✨' : siFalla}
              </p>
              {elegida !== correcta && <span className="oculto">La buena era: {opciones[correcta]}.</span>}
              <p>{explicacion}</p>
              {cita && (
                <button type="button" className="palabra toque" onClick={() => abrirCita(cita)}>
                  📖 {cita} ›
                </button>
              )}
            </div>
          )}
        </div>
      </div>
    </>
  )
}

const FLECHAS: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 }

/** Las flechas van de una a otra; elegir, sólo con Intro o con la barra. */
function moverse(evento: KeyboardEvent<HTMLElement>) {
  // Any other key gives undefined and keeps its normal effect, so Tab still leaves the group and
  // Enter or space still presses the button.
  const pasos = FLECHAS[evento.key]
  if (!pasos) return
  // Otherwise the arrows would also scroll the page.
  evento.preventDefault()
  const opciones = [...evento.currentTarget.querySelectorAll('button')]
  const aqui = opciones.indexOf(document.activeElement as HTMLButtonElement)
  // Wraps at both ends. With four options, going down from the last gives 4 % 4 = 0, the first;
  // going up from the first gives -1, which at() reads as the last.
  opciones.at((aqui + pasos) % opciones.length)?.focus()
}
