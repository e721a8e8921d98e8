/*
 * Lays out the front page of the workshop: the motto beside the plant, the steps of the method,
 * the formats and the list of days. Progress comes in from the parent and a tapped day goes back
 * out through onDia. The one thing kept here is which step is unfolded.
 */
import Check from 'lucide-react/icons/check'
import { useState } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Brote } from './Brote.tsx'
import { CitaDesplegable } from './CitaDesplegable.tsx'
import { CITADOS } from './citados.ts'
import { DIAS_TALLER, type DiaDelTaller, FORMATOS_TALLER, PASOS_SEMILLA } from './contenido.ts'
import { diaQueSigue, estaHecho, type ProgresoTaller } from './progreso.ts'

/**
 * Taken once, when the module loads. The lema list needs at least one entry, because the page
 * reads its texto and fuente without checking.
 */
const [LEMA] = CITADOS.lema

interface Props {
  hechos: number
  progreso: ProgresoTaller
  onDia: (dia: DiaDelTaller) => void
}

export function InicioTaller({ hechos, progreso, onDia }: Props) {
  return (
    <>
      <header className="con-brote">
        <div className="pb-2">
          <h1 className="nombre">
            Método
            <br />
            SEMILLA
          </h1>
          <p className="escritura mt-2">«{LEMA.texto}»</p>
          <p className="nota">{LEMA.fuente}</p>
        </div>
        <Brote hechos={hechos} />
      </header>
      <Pasos />
      <ul className="nota mt-5 grid gap-1">
        {FORMATOS_TALLER.map(({ id, emoji, nombre, detalle }) => (
          <li key={id} title={detalle}>
            {emoji} {nombre}
            <span className="oculto">: {detalle}</span>
          </li>
        ))}
      </ul>
      <section className="grupo">
        <Etiqueta como="h2">
          Los 7 días · {hechos} de {DIAS_TALLER.length}
        </Etiqueta>
        <LosDias progreso={progreso} onDia={onDia} />
      </section>
    </>
  )
}

function Pasos() {
  // Holds the nombre of the open step, or '' when all are closed. One string instead of a flag per
  // row means that opening a step closes the one before.
  const [abierto, setAbierto] = useState('')
  return (
    <div className="lista corta">
      {PASOS_SEMILLA.map(({ emoji, nombre, corto, detalle, citas }) => {
        const esEste = nombre === abierto
        return (
          <div key={nombre}>
            <Fila
              className={esEste ? 'paso-semilla abierto' : 'paso-semilla'}
              nombre={`${emoji} ${nombre}`}
              detalle={corto}
              aria-expanded={esEste}
              onClick={() => setAbierto(esEste ? '' : nombre)}
            />
            {esEste && (
              <div className="asoma pb-3 pl-margen">
                <p>{detalle}</p>
                <div className="flex flex-wrap gap-x-5">
                  {citas.map(cita => (
                    <CitaDesplegable key={cita} cita={cita} />
                  ))}
                </div>
              </div>
            )}
          </div>
        )
      })}
    </div>
  )
}

function LosDias({ progreso, onDia }: Omit<Props, 'hechos'>) {
  // Compared with === further down, so the highlight depends on diaQueSigue returning the very
  // object from DIAS_TALLER; a copy with the same n would not match.
  const sigue = diaQueSigue(progreso)
  return (
    <div className="lista corta pasos-numerados">
      {DIAS_TALLER.map(dia => {
        // Checked before sigue when the class is chosen, so a finished day keeps its tick even if
        // it is also the one returned as next.
        const hecho = estaHecho(progreso, dia)
        return (
          <Fila
            key={dia.n}
            className={hecho ? 'hecho' : dia === sigue ? 'toca' : ''}
            margen={hecho ? <Hecho /> : dia.n}
            nombre={dia.titulo}
            onClick={() => onDia(dia)}
          />
        )
      })}
    </div>
  )
}

/**
 * The tick says nothing in words, so the span puts the state into text. RutaFacilitador uses it
 * for its rows too.
 */
export const Hecho = () => (
  <>
    <Check />
    <span className="oculto">Hecho:</span>
  </>
)
