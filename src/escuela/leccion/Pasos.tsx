/*
 * Draws the current step of a lesson between a fixed header and footer. It keeps no state:
 * empezada says which step is showing and what has been answered, and each button asks the parent
 * to change it. Moving adds or subtracts one from paso, so the values in PASO must be consecutive
 * and the questions must come last.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { LeccionEscuela } from '../contenido/formas.ts'
import type { LeccionEmpezada } from '../pantalla/vista.ts'
import { CabezaClase, Paso, PieDeClase } from './Clase.tsx'
import { elegir, PASO } from './empezada.ts'
import { Minipregunta } from './Minipregunta.tsx'
import { PasoVideo } from './PasoVideo.tsx'
import { PieDePregunta } from './PieDePregunta.tsx'
import { IdeaClave, NotaIglesia, Versiculo } from './piezas.tsx'

/**
 * Steps count from zero, so the total is one more than the last: if ultimo is 5, there are 6.
 */
const PASOS = PASO.ultimo + 1

interface Props {
  leccion: LeccionEscuela
  titulo: string
  nombre: string
  empezada: LeccionEmpezada
  /** Ya se hizo otro día. */
  hecha: boolean
  direccion?: number
  /**
   * Receives only the fields that change. The answers travel as a whole list, so elegir has to
   * return the other questions along with the one just answered.
   */
  cambiar: (cambio: Partial<LeccionEmpezada>) => void
  onIr: (paso: number) => void
  onLeer: () => void
  onTerminar: () => void
}

/**
 * All questions are drawn in the same place in the tree, so it is key={paso} that makes each one a
 * new Paso. Without it React would reuse the section between questions, its ref wouldn't run
 * again, and the focus would not move to the new question.
 */
export function Pasos(props: Props) {
  const { leccion, titulo, nombre, empezada, hecha, direccion, cambiar, onIr, onLeer, onTerminar } = props
  const { paso, preguntas } = empezada
  const vaPor = `Paso ${paso + 1} de ${PASOS}`
  // Position among the questions, negative in the steps before them. If PASO.preguntas is 3, step
  // 4 gives k = 1, the second question. It indexes both leccion.preguntas and the started
  // preguntas, so the two lists must keep the same order.
  const k = paso - PASO.preguntas
  // Not used on the last step, where the footer calls onTerminar instead; one more step would
  // point past the final question.
  const seguir = () => onIr(paso + 1)

  return (
    <>
      <CabezaClase cerrar="Cerrar la lección" titulo={`${leccion.id} · ${titulo}`}>
        {k < 0 ? (
          <button type="button" className="palabra toque" onClick={onLeer}>
            <span aria-hidden="true">📖</span> Leer completa
          </button>
        ) : (
          <span className="nota">{vaPor}</span>
        )}
      </CabezaClase>
      {paso === PASO.video && (
        <PasoVideo
          leccion={leccion}
          titulo={titulo}
          nombre={nombre}
          direccion={direccion}
          onPalabra={() => onIr(PASO.palabra)}
        />
      )}
      {paso === PASO.palabra && (
        <Paso key={paso} nombre="La Palabra" direccion={direccion}>
          <p className="etiqueta">La Palabra · RV1909</p>
          <h2 className="titulo">{leccion.titulo}</h2>
          {leccion.versiculos.map(versiculo => (
            <Versiculo key={versiculo.cita} {...versiculo} />
          ))}
        </Paso>
      )}
      {paso === PASO.ensenanza && (
        <Paso key={paso} nombre="La enseñanza" direccion={direccion}>
          <h2 className="etiqueta">La enseñanza</h2>
          <div className="ensena">
            {leccion.lectura.map(parrafo => (
              <p key={parrafo}>{parrafo}</p>
            ))}
          </div>
          <IdeaClave>{leccion.ideaClave}</IdeaClave>
          <NotaIglesia>{leccion.nota}</NotaIglesia>
        </Paso>
      )}
      {k >= 0 && (
        <Paso
          key={paso}
          nombre={`Minipregunta ${k + 1} de ${preguntas.length}`}
          direccion={direccion}
          className="pagina pagina-pregunta"
        >
          <p className="etiqueta">
            Minipregunta {k + 1} de {preguntas.length}
          </p>
          <Minipregunta
            pregunta={leccion.preguntas[k]}
            empezada={preguntas[k]}
            alElegir={elegida => cambiar({ preguntas: elegir(preguntas, k, elegida) })}
          />
        </Paso>
      )}
      <PieDeClase nombre={vaPor} va={paso + 1} de={PASOS}>
        {paso === PASO.video && (
          <Boton variante="fuerte" ancho onClick={seguir}>
            Siguiente
          </Boton>
        )}
        {(paso === PASO.palabra || paso === PASO.ensenanza) && (
          <div className="con-atras">
            <button type="button" className="palabra toque" onClick={() => onIr(paso - 1)}>
              <ChevronLeft /> Atrás
            </button>
            <Boton variante="fuerte" onClick={seguir}>
              {paso === PASO.ensenanza ? 'Responder 3 minipreguntas' : 'Siguiente'}
            </Boton>
          </div>
        )}
        {k >= 0 && (
          <PieDePregunta
            contestada={preguntas[k].elegida !== undefined}
            onSeguir={paso === PASO.ultimo ? onTerminar : seguir}
          >
            {paso < PASO.ultimo ? 'Siguiente' : hecha ? 'Terminar el repaso' : 'Terminar la lección'}
          </PieDePregunta>
        )}
      </PieDeClase>
    </>
  )
}
