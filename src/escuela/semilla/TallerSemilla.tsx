/*
 * Holds the workshop together: which section or day is on screen, and the progress shared by all
 * of them. Progress is read from storage once, passed down, and changed only through marcarHecho,
 * which updates the screen and the storage together. An open day takes the place of the sections,
 * and the footer changes with whatever is showing. Children keep no copy of the progress; they
 * report back through callbacks.
 */
import './semilla.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import Play from 'lucide-react/icons/play'
import { useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { DiaDelTaller } from './contenido.ts'
import { DiaTaller, PieDelDia } from './DiaTaller.tsx'
import { InicioTaller } from './InicioTaller.tsx'
import { CompartirMano, ManoEvangelio } from './ManoEvangelio.tsx'
import { PracticaTrios } from './PracticaTrios.tsx'
import {
  conDiaHecho,
  diaQueSigue,
  diasHechos,
  estaHecho,
  guardarTaller,
  leerTaller,
  type ProgresoTaller,
} from './progreso.ts'
import { RutaFacilitador } from './RutaFacilitador.tsx'

/**
 * The as const keeps each valor as a literal, and Parte is derived from them, so a new section
 * starts here and then needs its own line in the render.
 */
const PARTES = [
  { valor: 'inicio', texto: 'Inicio' },
  { valor: 'mano', texto: 'En una mano' },
  { valor: 'practica', texto: 'Práctica' },
  { valor: 'facilitador', texto: 'Facilitador' },
] as const

type Parte = (typeof PARTES)[number]['valor']

/** El taller de siete días para hablar de Jesús con alguien: su método, una tarjeta, un reloj y un camino. */
export function TallerSemilla({ onCerrar }: { onCerrar: () => void }) {
  // Survives while a day is open, so going back returns to the section it was opened from.
  const [parte, setParte] = useState<Parte>('inicio')
  // undefined means that no day is open and the sections show.
  const [dia, setDia] = useState<DiaDelTaller>()
  // Passed without calling it: useState runs it on the first render only, so storage is not read
  // again on each change.
  const [progreso, setProgreso] = useState(leerTaller)
  const hechos = diasHechos(progreso)
  // One step back at a time: with a day open it closes the day, and only without one does it close
  // the workshop. The arrow and the page's own closing share it, so both behave alike.
  const volver = () => (dia ? setDia(undefined) : onCerrar())

  function marcarHecho(hecho: DiaDelTaller) {
    // Computed once and used twice, because progreso still holds the old value after setProgreso
    // and saving that would lose the day just marked.
    const nuevo = conDiaHecho(progreso, hecho)
    setProgreso(nuevo)
    guardarTaller(nuevo)
    darTacto()
  }
  return (
    <PaginaEncima nombre="Taller SEMILLA" alCerrar={volver}>
      {/* Con la clave, un día se empieza a leer por arriba. */}
      <div className="pagina" key={dia?.n}>
        <nav className="-ml-4.5 flex items-center">
          <button type="button" className="solo toque" aria-label="Volver" onClick={volver}>
            <ChevronLeft />
          </button>
          <span className="nota -ml-1 font-medio">Academia · Taller</span>
        </nav>
        {dia ? (
          <DiaTaller dia={dia} />
        ) : (
          <>
            <div className="partes-del-taller">
              <Opciones
                nombre="Partes del taller"
                opciones={PARTES}
                valor={parte}
                alElegir={setParte}
                reparto="todo"
              />
            </div>
            {parte === 'inicio' && <InicioTaller hechos={hechos} progreso={progreso} onDia={setDia} />}
            {parte === 'mano' && <ManoEvangelio />}
            {parte === 'practica' && <PracticaTrios />}
            {parte === 'facilitador' && <RutaFacilitador hechos={hechos} />}
          </>
        )}
      </div>
      {dia && (
        <footer className="pie">
          <PieDelDia
            dia={dia}
            hecho={estaHecho(progreso, dia)}
            onHecho={() => marcarHecho(dia)}
            onSiguiente={setDia}
          />
        </footer>
      )}
      {!dia && parte === 'inicio' && (
        <footer className="pie">
          <Seguir progreso={progreso} onDia={setDia} />
        </footer>
      )}
      {!dia && parte === 'mano' && (
        <footer className="pie">
          <CompartirMano />
        </footer>
      )}
    </PaginaEncima>
  )
}

/**
 * The main button of the front page. With no day done it invites to start; after day 1 it reads
 * «Seguir: día 2».
 */
function Seguir({ progreso, onDia }: { progreso: ProgresoTaller; onDia: (dia: DiaDelTaller) => void }) {
  const sigue = diaQueSigue(progreso)
  return (
    <Boton variante="fuerte" ancho onClick={() => onDia(sigue)}>
      <Play className="fill-current" /> {diasHechos(progreso) ? `Seguir: día ${sigue.n}` : 'Empezar el día 1'}
    </Boton>
  )
}
