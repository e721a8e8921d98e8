import './progreso.css'
import { type CSSProperties, useEffect, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { CATEGORIAS } from '../../shell/categorias.ts'
import { claveDeFecha, fechaEnPalabras } from '../../shell/fechas.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { BarraDeDias, Cifra, Cifras } from '../planes/Cifras.tsx'
import { type ResultadoDia, UMBRAL_DIA_GANADO } from '../resultados.ts'
import { type Excusa, progresoDe } from './progreso.ts'

interface Props {
  datos: DatosLocales
  /** La medianoche con que empezó el día. */
  hoy: Date
}

/** Lo último que se contó, y de qué: mientras nada cambie, al volver ya está ahí. */
let contado: (Props & { progreso: ReturnType<typeof progresoDe> }) | undefined

/**
 * datos is compared by reference, which is cheap however long the history, and hoy by its
 * milliseconds, because two Date objects for the same midnight are never ===. With nothing counted
 * yet, contado?.datos is undefined and the answer is undefined.
 */
const yaContado = ({ datos, hoy }: Props) =>
  contado?.datos === datos && contado.hoy.getTime() === hoy.getTime() ? contado.progreso : undefined

export function PantallaProgreso({ datos, hoy }: Props) {
  const [progreso, setProgreso] = useState(() => yaContado({ datos, hoy }))
  // Mira años de marcas: la pantalla no espera por él.
  useEffect(
    () =>
      trasPintar(() => {
        // The memory is asked again here, so a return visit with the same props does not run
        // progresoDe a second time. When the props change, the previous numbers stay on screen
        // until setProgreso replaces them.
        const progreso = yaContado({ datos, hoy }) ?? progresoDe(datos, hoy)
        contado = { datos, hoy, progreso }
        setProgreso(progreso)
      }),
    [datos, hoy],
  )
  return (
    <>
      <h1 className="titulo">Progreso</h1>
      <p className="nota">Un día se gana cumpliendo al menos el 80 % de sus bloques.</p>
      {progreso && <Todo {...progreso} hoy={claveDeFecha(hoy)} />}
    </>
  )
}

/**
 * Here hoy is the date key, not the Date of Props, so that it can be compared with the fecha of an
 * excuse.
 */
type PropsTodo = ReturnType<typeof progresoDe> & { hoy: string }

function Todo({ racha, record, medio, dias, cumplidos, areas, excusas, hoy }: PropsTodo) {
  // Walking CATEGORIAS gives the bars a fixed order, and an area without an entry in areas gets no
  // bar. The cumplidos inside each item is that area's own, apart from the total shown under the
  // days.
  const conAlgo = CATEGORIAS.flatMap(({ id, nombre }) => {
    const area = areas[id]
    return area ? [{ id, nombre, ...area }] : []
  })
  return (
    <>
      <Cifras>
        <Cifra valor={racha} etiqueta="racha" acento />
        <Cifra valor={record} etiqueta="tu récord" />
        <Cifra valor={`${medio} %`} etiqueta="medio" />
      </Cifras>
      <section className="grupo">
        <Etiqueta como="h2">últimos 35 días</Etiqueta>
        <ol className="mes">
          {dias.map(dia => (
            <Dia key={dia.fecha} {...dia} />
          ))}
        </ol>
        <p className="bajo-el-mes nota">
          <span>hace 5 semanas</span>
          <span>
            {cumplidos} {cumplidos === 1 ? 'bloque cumplido' : 'bloques cumplidos'}
          </span>
          <span className="text-texto">hoy</span>
        </p>
      </section>
      <section className="grupo">
        <Etiqueta como="h2">por área, últimos 30 días</Etiqueta>
        {conAlgo.map(({ id, nombre, cumplidos, total }) => (
          <BarraDeDias
            key={id}
            area={id}
            titulo={nombre}
            valor={cumplidos}
            total={total}
            cuenta={
              <span className="nota">
                {cumplidos}/{total} · {Math.round((100 * cumplidos) / total)} %
              </span>
            }
          />
        ))}
        {conAlgo.length === 0 && <p className="mt-2">Todavía no hay nada registrado.</p>}
      </section>
      <Excusas excusas={excusas} hoy={hoy} />
    </>
  )
}

/**
 * A day with nothing registered gets the class "sin" and no --va. Otherwise --va carries the
 * fraction done to the stylesheet: 1 of 2 gives 0.5.
 */
function Dia({ fecha, registrado, sello, ratio, cumplidos, total }: ResultadoDia) {
  // Sus marcas están en el otro aparato en que se ganó.
  const enOtro = sello === 1 && ratio < UMBRAL_DIA_GANADO
  // A day sealed as won whose marks here are 0 of 2 reads "ganado" and is filled whole, instead of
  // "0/2". The same text serves as tooltip and as the hidden text inside the item.
  const texto = `${fechaEnPalabras(fecha)} · ${enOtro ? 'ganado' : `${cumplidos}/${total}`}`
  return (
    <li
      title={texto}
      className={registrado ? undefined : 'sin'}
      style={registrado ? ({ '--va': enOtro ? 1 : ratio } as CSSProperties) : undefined}
    >
      <span className="oculto">{texto}</span>
    </li>
  )
}

/**
 * The excuses come already sorted and cut by progresoDe, so the order is kept as it is.
 */
function Excusas({ excusas, hoy }: { excusas: Excusa[]; hoy: string }) {
  return (
    <section className="grupo">
      <Etiqueta como="h2">tus últimas excusas</Etiqueta>
      {excusas.length === 0 ? (
        <Vacio>Ninguna excusa registrada. Que siga así.</Vacio>
      ) : (
        <div className="divide-y divide-borde">
          {excusas.map(({ fecha, nombre, texto, momento }) => (
            <article key={`${fecha} ${nombre} ${momento}`} className="py-3">
              <p className="gente wrap-anywhere">{texto}</p>
              <p className="nota">
                {nombre} · {fecha === hoy ? 'hoy' : fechaEnPalabras(fecha)}
              </p>
            </article>
          ))}
        </div>
      )}
    </section>
  )
}
