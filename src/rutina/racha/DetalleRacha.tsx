import './DetalleRacha.css'
import X from 'lucide-react/icons/x'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { fechaDeClave, fechaEnPalabras } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { type DiaDeRacha, diasDelCalendario, estadosDelCalendario, mejorRachaDeFechas } from '../rachas.ts'
import { AREAS_DE_RACHA, type AreaDeRacha } from './areas.ts'

export interface Racha {
  id: AreaDeRacha
  n: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
  /** Los días que cuentan, para su calendario. */
  dias: string[]
  /** Lleva a donde se cumple. */
  alIr: () => void
}

/** Una racha por dentro: la mejor, las últimas semanas y por dónde se sigue. */
export function DetalleRacha({ id, n, hoy, dias, alIr, alCerrar }: Racha & { alCerrar: () => void }) {
  const { titulo, descripcion, destino } = AREAS_DE_RACHA[id]
  const calendario = estadosDelCalendario(diasDelCalendario([]), dias)
  const cuantos = (estado: DiaDeRacha['estado']) => calendario.filter(dia => dia.estado === estado).length
  const [hechos, perdidos] = [cuantos('hecho'), cuantos('fallo')]
  return (
    <Hoja nombre={titulo} alCerrar={alCerrar}>
      <header className="flex items-end gap-4">
        <Velita encendida={hoy} />
        <div className="flex-1">
          <Etiqueta>{titulo}</Etiqueta>
          <h2 className="titulo proportional-nums">
            {n} {n === 1 ? 'día seguido' : 'días seguidos'}
          </h2>
        </div>
        <button type="button" className="solo toque -mr-3 self-start" aria-label="Cerrar" onClick={alCerrar}>
          <X />
        </button>
      </header>
      <p className="mt-3">{descripcion}</p>
      <dl className="arriba grid grid-cols-3 gap-3">
        <Cifra valor={Math.max(n, mejorRachaDeFechas(dias))} nombre="tu mejor racha" />
        <Cifra valor={hechos} nombre={hechos === 1 ? 'día cumplido' : 'días cumplidos'} />
        <Cifra valor={perdidos} nombre={perdidos === 1 ? 'día perdido' : 'días perdidos'} perdido />
      </dl>
      <Calendario dias={calendario} />
      <Boton
        ancho
        className="arriba"
        onClick={() => {
          alCerrar()
          alIr()
        }}
      >
        Ir a {destino} ›
      </Boton>
    </Hoja>
  )
}

function Cifra({ valor, nombre, perdido }: { valor: number; nombre: string; perdido?: boolean }) {
  return (
    <div className="flex flex-col-reverse justify-end">
      <dt className="nota">{nombre}</dt>
      <dd className={`titulo proportional-nums ${perdido && valor > 0 ? 'perdido' : ''}`}>{valor}</dd>
    </div>
  )
}

const ESTADOS: Record<DiaDeRacha['estado'], string> = {
  hecho: 'cumplido',
  fallo: 'perdido',
  escudo: 'salvado con un escudo',
  pendiente: 'hoy, todavía no',
  sin: 'sin empezar',
}

function Calendario({ dias }: { dias: DiaDeRacha[] }) {
  // La semana empieza en lunes.
  const columna = ((fechaDeClave(dias[0].fecha).getDay() + 6) % 7) + 1
  return (
    <section className="arriba">
      <Etiqueta como="h3">Las últimas 4 semanas</Etiqueta>
      <p className="calendario nota" aria-hidden="true">
        {['L', 'M', 'X', 'J', 'V', 'S', 'D'].map(letra => (
          <span key={letra}>{letra}</span>
        ))}
      </p>
      <ol className="calendario">
        {dias.map(({ fecha, estado }, i) => (
          <li key={fecha} data-dia={estado} style={i ? undefined : { gridColumnStart: columna }}>
            <span aria-hidden="true">{fechaDeClave(fecha).getDate()}</span>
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
