import { fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { Apartado } from './Apartado.tsx'
import { CampoFecha } from './campos.tsx'
import { elegirFecha, type Formulario } from './formulario.ts'

export interface PropsDeParte {
  formulario: Formulario
  hoy: string
  alCambiar: (formulario: Formulario) => void
}

export function QueDia({ formulario, hoy, alCambiar }: PropsDeParte) {
  const { antes, fecha, repite } = formulario
  const manana = sumarDiasAClave(hoy, 1)
  const elegir = (fecha: string) => alCambiar(elegirFecha(formulario, fecha))
  return (
    <Apartado titulo={repite === 'semana' ? '¿desde qué día?' : '¿qué día?'}>
      <div className="flex flex-wrap gap-x-6">
        <Opciones
          nombre="Día"
          opciones={[
            { valor: hoy, texto: 'Hoy' },
            { valor: manana, texto: 'Mañana' },
          ]}
          valor={fecha}
          alElegir={elegir}
        />
        <CampoFecha
          nombre="Elegir la fecha"
          fecha={fecha}
          desde={antes && antes.fecha < hoy ? antes.fecha : hoy}
          elegida={fecha !== hoy && fecha !== manana}
          alCambiar={elegir}
        />
      </div>
      <p className="nota first-letter:uppercase">{fechaEnPalabras(fecha)}</p>
    </Apartado>
  )
}
