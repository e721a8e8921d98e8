/*
 * Draws one meeting as a row with its local hour, when it takes place and, if the parent allows
 * it, a way to enter or to add it to the routine. The wording of the moment comes from cuandoEs,
 * which relies on the same meeting state as the row's action.
 */
import CalendarClock from 'lucide-react/icons/calendar-clock'
import { NOMBRES_DIAS } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import {
  diasLocales,
  estadoDeReunion,
  horaDeInicioLocal,
  type Reunion,
  salaDeEnlace,
} from '../comunidades/reuniones.ts'

interface Props {
  reunion: Reunion
  ahora: Date
  /**
   * Without it the row shows no action word.
   */
  onEntrar?: () => void
  onPonerEnRutina?: () => void
}

/** Una reunión que no es de ninguna de las comunidades. */
export function TarjetaReunion({ reunion, ahora, onEntrar, onPonerEnRutina }: Props) {
  // De aquí sólo se sabe la hora: si hay alguien, se ve al entrar.
  const esLaHora = estadoDeReunion(reunion, ahora).estado === 'enVivo'
  // The word used outside the meeting's hour: a room is opened in the app, anything else is a
  // link.
  const quieta = salaDeEnlace(reunion.url) ? 'Abrir' : 'Enlace'
  return (
    <div>
      <Fila
        margen={<CalendarClock />}
        nombre={reunion.nombre}
        detalle={
          <>
            {reunion.descripcion && <span className="block">{reunion.descripcion}</span>}
            {horaDeInicioLocal(reunion, ahora)} · {cuandoEs(reunion, ahora)}
          </>
        }
        acto={onEntrar && (esLaHora ? 'Entrar' : quieta)}
        onClick={onEntrar}
      />
      {onPonerEnRutina && (
        <button type="button" className="palabra nota toque ml-margen py-2" onClick={onPonerEnRutina}>
          Ponerla en mi rutina, que me suene a su hora
        </button>
      )}
    </div>
  )
}

/** «empezó hace 5 min», «hoy, dentro de 1 h 0 min», «martes, jueves» */
export function cuandoEs(reunion: Reunion, ahora: Date): string {
  // The minutes change meaning with the state: since the start when live, until the start when it
  // is later today.
  const { estado, minutos } = estadoDeReunion(reunion, ahora)
  if (estado === 'enVivo') return `empezó hace ${minutos} min`
  if (estado === 'hoy') {
    // 75 minutes give «1 h 15 min», while 59 leave out the hours part.
    const horas = Math.floor(minutos / 60)
    return `hoy, dentro de ${horas ? `${horas} h ` : ''}${minutos % 60} min`
  }
  // Day numbers index NOMBRES_DIAS. An empty list joins into an empty string, which is falsy and
  // so reads as every day.
  return (
    diasLocales(reunion, ahora)
      .map(dia => NOMBRES_DIAS[dia])
      .join(', ') || 'todos los días'
  )
}
