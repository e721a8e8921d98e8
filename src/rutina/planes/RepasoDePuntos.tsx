/*
 * Runs the evening review one point at a time and ends with a closing page. What is on screen is
 * derived on each render from the answers by point id and the id of an answered point being asked
 * again. While a point is open, Pregunta shows it, the footer offers yes and no, and Dicho lists
 * the earlier answers; once none is open, the closing page takes the note and hands everything to
 * onGuardar. Nothing is saved before that last button.
 */
import Check from 'lucide-react/icons/check'
import { useState } from 'react'
import type { PlanDisciplina, PuntoDeRepaso, RegistroPlan } from '../../documento/tipos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Horizonte } from '../../shell/kit/luz.tsx'
import { NotaDeRepaso, PaginaDeRepaso, usarNota } from './PaginaDeRepaso.tsx'
import { versiculo } from './plantillas/versiculos.ts'
import { Versiculo } from './Versiculo.tsx'

interface Props {
  plan: PlanDisciplina
  /** El repaso que ya se hizo hoy: se empieza por lo que se contestó en él. */
  registro: RegistroPlan | null
  onGuardar: (puntos: Record<string, boolean>, nota: string, publicar: boolean) => void
  onCerrar: () => void
}

/** Una pregunta a la vez. Lo contestado sube y encoge, y tocarlo lo vuelve a preguntar. */
export function RepasoDePuntos({ plan, registro, onGuardar, onCerrar }: Props) {
  const { puntos } = plan
  // Starts from today's earlier answers if there are any. A false is an answer; only undefined
  // counts as still to be asked. When every point was already answered, the review opens straight
  // on the closing page.
  const [respuestas, setRespuestas] = useState(registro?.puntos ?? {})
  // The id of an answered point touched to be asked again; it goes ahead of the unanswered ones
  // until contestar clears it.
  const [otraVez, setOtraVez] = useState<string>()
  const nota = usarNota()

  const faltan = puntos.filter(({ id }) => respuestas[id] === undefined)
  // With points a, b and c and only a answered, faltan is b and c, and b is open. Touching a opens
  // a instead and leaves contestados empty; answering it clears otraVez and b is open again.
  const abierto = puntos.find(({ id }) => id === otraVez) ?? faltan[0]
  const contestados = puntos.filter(punto => punto !== abierto && !faltan.includes(punto))
  // May only be called while a point is open, as it reads abierto.id; the two buttons that call it
  // exist in that branch alone.
  const contestar = (guardado: boolean) => {
    setRespuestas({ ...respuestas, [abierto.id]: guardado })
    setOtraVez(undefined)
  }
  const dicho = <Dicho puntos={contestados} respuestas={respuestas} alTocar={setOtraVez} />

  if (abierto) {
    return (
      <PaginaDeRepaso
        plan={plan}
        onCerrar={onCerrar}
        pie={
          <>
            <p className="nota mb-2">{cuantosFaltan(faltan.length)}</p>
            <div className="dos">
              <Boton onClick={() => contestar(true)}>Sí, lo guardé</Boton>
              <Boton onClick={() => contestar(false)}>Hoy no</Boton>
            </div>
          </>
        }
      >
        {contestados.length === 0 && (
          <p className="nota arriba">
            Responde con sinceridad. Esto no es para juzgarte: es para que nada se quede escondido y mañana
            empieces limpio.
          </p>
        )}
        {dicho}
        <Pregunta key={abierto.id} punto={abierto} />
      </PaginaDeRepaso>
    )
  }

  // A single false answer makes this false. A plan with no points gets here at once and counts as
  // whole, since every holds for an empty list.
  const entero = puntos.every(({ id }) => respuestas[id])
  return (
    <PaginaDeRepaso
      plan={plan}
      onCerrar={onCerrar}
      pie={
        <>
          <NotaDeRepaso nota={nota} nombre="Cómo fue el día" ejemplo="Cómo me fue hoy con esto...">
            Se guarda en tu diario, junto a si hoy venciste o caíste. No lo ve nadie más, salvo que la
            publiques aquí abajo.
          </NotaDeRepaso>
          <Boton
            variante="fuerte"
            ancho
            onClick={() => onGuardar(respuestas, nota.texto.trim(), nota.publicar)}
          >
            Cerrar el día
          </Boton>
        </>
      }
    >
      {entero ? (
        <>
          <Horizonte encendido />
          <p className="etiqueta vivo">día guardado</p>
          <h2 className="nombre">Lo sostuviste entero.</h2>
          <p className="mt-2">Nadie lo vio y no hace falta que nadie lo vea.</p>
          <Versiculo {...versiculo('Mateo 25:21 :2')} />
          {dicho}
        </>
      ) : (
        <>
          {dicho}
          <h2 className="nombre mt-8 mb-3">Mañana es nuevo.</h2>
          <p>
            Lo reconociste, y eso ya es más de lo que hace la mayoría. No arrastres esto a mañana: déjalo
            aquí.
          </p>
          <Versiculo {...versiculo('1 Juan 1:9')} />
        </>
      )}
    </PaginaDeRepaso>
  )
}

const cuantosFaltan = (faltan: number) => {
  // Zero with a question open means that an answered point is being changed.
  if (faltan === 0) return 'Cambia tu respuesta'
  return faltan === 1 ? 'Falta 1 por responder' : `Faltan ${faltan} por responder`
}

function Pregunta({ punto }: { punto: PuntoDeRepaso }) {
  // Pregunta is keyed by the point id, so the verse starts hidden again when another point opens.
  const [seVe, setSeVe] = useState(false)
  return (
    <div className="al-pie asoma">
      <h2 className="nombre" aria-live="polite">
        {punto.texto}
      </h2>
      {punto.versiculo && (
        <button
          type="button"
          className="palabra toque text-tenue"
          aria-expanded={seVe}
          onClick={() => setSeVe(!seVe)}
        >
          {seVe ? 'ocultar' : 'ver el versículo'}
        </button>
      )}
      {seVe && <CitaGuardable texto={punto.versiculo} fuente={punto.cita} escritura />}
    </div>
  )
}

interface PropsDicho {
  puntos: PuntoDeRepaso[]
  respuestas: Record<string, boolean>
  alTocar: (id: string) => void
}

function Dicho({ puntos, respuestas, alTocar }: PropsDicho) {
  if (puntos.length === 0) return null
  return (
    <ul className="dicho">
      {puntos.map(({ id, texto }) => (
        <li key={id}>
          <Fila
            nombre={texto}
            acto={
              respuestas[id] ? (
                <span className="palabra vivo">
                  sí <Check />
                </span>
              ) : (
                'hoy no'
              )
            }
            onClick={() => alTocar(id)}
          />
        </li>
      ))}
    </ul>
  )
}
