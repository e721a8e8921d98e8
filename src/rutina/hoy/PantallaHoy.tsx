import { usarSesion } from '../../shell/estado/sesion.ts'
import { fechaEnPalabras } from '../../shell/fechas.ts'
import { Vacio } from '../../shell/kit/estados.tsx'
import type { Ajustes, MotivoPorque, SucesoAgenda } from '../tipos.ts'

export interface PropsHoy {
  /** El día que se enseña. */
  fecha: string
  esHoy: boolean
  ahora: Date
  sucesos: SucesoAgenda[]
  ajustes: Ajustes
  motivos: MotivoPorque[]
  onCumplir: (suceso: SucesoAgenda) => void
  onSaltar: (suceso: SucesoAgenda, excusa: string) => void
  onDeshacer: (suceso: SucesoAgenda) => void
  onCambiarDia: (dias: number) => void
  onNuevaTarea: () => void
  onEditarTarea: (suceso: SucesoAgenda) => void
  onRutina: () => void
}

export function PantallaHoy({ ahora }: PropsHoy) {
  const nombre = usarSesion(({ yo }) => yo?.nombre)
  return (
    <>
      <header className="cabeza">
        <p className="nota">{saludoDe(ahora, nombre)}</p>
        <h1>{fechaEnPalabras(ahora)}</h1>
      </header>
      <section className="grupo">
        <Vacio>Sin bloques para este día.</Vacio>
      </section>
    </>
  )
}

/** «Buenos días, Marta ☀» */
function saludoDe(ahora: Date, nombre?: string): string {
  const hora = ahora.getHours()
  const [saludo, signo] =
    hora < 12 ? ['Buenos días', '☀'] : hora < 19 ? ['Buenas tardes', '🙏'] : ['Buenas noches', '🌙']
  const persona = nombre && nombre !== 'Hermano' ? `, ${nombre.split(' ')[0]}` : ''
  return `${saludo}${persona} ${signo}`
}
