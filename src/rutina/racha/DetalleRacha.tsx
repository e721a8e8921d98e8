/*
 * Draws the sheet behind a streak: current count, three figures, a calendar of recent days and a
 * button to where it is fulfilled. The caller brings the count and the dates; the texts and the
 * weekdays that count come from `AREAS_DE_RACHA`. From those weekdays a window of days is built,
 * each day gets a state, and the same list feeds both the figures and `Calendario`.
 */
import './DetalleRacha.css'
import Shield from 'lucide-react/icons/shield'
import type { ReactNode } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { fechaDeClave, fechaEnPalabras } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { type DiaDeRacha, diasDelCalendario, estadosDelCalendario, mejorRachaDeFechas } from '../rachas.ts'
import { AREAS_DE_RACHA, type AreaDeRacha, contados, queCuenta } from './areas.ts'

export interface Racha {
  id: AreaDeRacha
  /**
   * The current streak as the caller counted it; it is shown as it comes and not worked out again
   * from `dias`.
   */
  n: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
  /** Los días que cuentan, para su calendario. */
  dias: string[]
  /** Los que faltó y salvó un escudo. */
  protegidos?: string[]
  /** Los que le quedan. */
  escudos?: number
  /** La de antes de esos días. */
  mejor?: number
  /** Lleva a donde se cumple. */
  alIr: () => void
  /** Lo que otros ponen bajo su calendario. */
  children?: ReactNode
}

/** Una racha por dentro: la mejor, las últimas semanas y por dónde se sigue. */
export function DetalleRacha({ alCerrar, ...racha }: Racha & { alCerrar: () => void }) {
  // Without `mejor`, 0 lets `Math.max` choose between `n` and the longest run within `dias`. With
  // n = 3 and mejor = 9 the figure is 9, even if `dias` holds no such run.
  const { id, n, hoy, dias, protegidos, escudos, mejor = 0, alIr, children } = racha
  const { titulo, descripcion, destino, semana } = AREAS_DE_RACHA[id]
  const calendario = estadosDelCalendario(diasDelCalendario(semana), dias, protegidos)
  // These count only the days in the calendar's window, not the whole history. A day saved by a
  // shield, today still pending and the days before starting go into neither figure.
  const cuantos = (estado: DiaDeRacha['estado']) => calendario.filter(dia => dia.estado === estado).length
  const [hechos, perdidos] = [cuantos('hecho'), cuantos('fallo')]
  return (
    <Hoja nombre={titulo} alCerrar={alCerrar}>
      <header className="flex items-end gap-4">
        <Velita encendida={hoy} />
        <div className="flex-1">
          <Etiqueta>{titulo}</Etiqueta>
          <h2 className="titulo proportional-nums">{contados(n, id, 'seguido')}</h2>
        </div>
      </header>
      <p className="mt-3">{descripcion}</p>
      <dl className="arriba grid grid-cols-3 gap-3">
        <Cifra valor={Math.max(n, mejor, mejorRachaDeFechas(dias))} nombre="tu mejor racha" />
        <Cifra valor={hechos} nombre={queCuenta(hechos, id, 'cumplido')} />
        <Cifra valor={perdidos} nombre={queCuenta(perdidos, id, 'perdido')} perdido />
      </dl>
      <Calendario id={id} dias={calendario} />
      {escudos !== undefined && (
        <p className="mt-3">
          <b className="font-fuerte">{escudos}</b> {escudos === 1 ? 'escudo guardado' : 'escudos guardados'}
        </p>
      )}
      {children}
      <Boton
        ancho
        className="arriba text-balance"
        onClick={() => {
          // The sheet closes first, so it is not left open over the place `alIr` leads to.
          alCerrar()
          alIr()
        }}
      >
        Ir a {destino} ›
      </Boton>
    </Hoja>
  )
}

/**
 * The name comes before the value in the markup, as a `dl` asks, and the reversed column paints
 * the value on top. The tests reach the value as the name's next sibling, so the order matters. A
 * zero is never painted as lost.
 */
function Cifra({ valor, nombre, perdido }: { valor: number; nombre: string; perdido?: boolean }) {
  return (
    <div className="flex flex-col-reverse justify-end">
      <dt className="nota">{nombre}</dt>
      <dd className={`titulo proportional-nums ${perdido && valor > 0 ? 'perdido' : ''}`}>{valor}</dd>
    </div>
  )
}

/**
 * What a screen reader hears for each state, since the visible cell is hidden from it. Being a
 * `Record`, a new state without its text does not compile.
 */
const ESTADOS: Record<DiaDeRacha['estado'], string> = {
  hecho: 'cumplido',
  fallo: 'perdido',
  escudo: 'salvado con un escudo',
  pendiente: 'hoy, todavía no',
  sin: 'sin empezar',
}

/**
 * Needs at least one day, because the first one decides the column. `getDay` gives Sunday 0, so a
 * Thursday is (4 + 6) % 7 + 1 = 4 and a Sunday is 7. Only daily streaks are laid out by weekday;
 * the weekly ones run on without a shift or a row of letters.
 */
function Calendario({ id, dias }: { id: AreaDeRacha; dias: DiaDeRacha[] }) {
  const { semana, unidad } = AREAS_DE_RACHA[id]
  const diaria = semana.length === 0
  // La semana empieza en lunes.
  const columna = ((fechaDeClave(dias[0].fecha).getDay() + 6) % 7) + 1
  return (
    <section className={diaria ? 'arriba' : 'arriba semanal'}>
      <Etiqueta como="h3">
        {diaria ? 'Las últimas 4 semanas' : `Los últimos ${dias.length} ${unidad[1]}`}
      </Etiqueta>
      {diaria && (
        <p className="calendario nota" aria-hidden="true">
          {['L', 'M', 'X', 'J', 'V', 'S', 'D'].map(letra => (
            <span key={letra}>{letra}</span>
          ))}
        </p>
      )}
      <ol className="calendario">
        {dias.map(({ fecha, estado }, i) => (
          <li key={fecha} data-dia={estado} style={diaria && !i ? { gridColumnStart: columna } : undefined}>
            <span aria-hidden="true">
              {estado === 'escudo' ? <Shield className="size-5" /> : fechaDeClave(fecha).getDate()}
            </span>
            <span className="oculto">
              {fechaEnPalabras(fecha)}: {ESTADOS[estado]}
            </span>
          </li>
        ))}
      </ol>
      <p className="leyenda nota" aria-hidden="true">
        <span data-dia="hecho" /> cumplido
        <span className="perdido">perdido</span>
        <span data-dia="pendiente" /> hoy
      </p>
    </section>
  )
}
