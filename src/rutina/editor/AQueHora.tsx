import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { Apartado } from './Apartado.tsx'
import { CuandoSuena } from './CuandoSuena.tsx'
import { CampoTiempo } from './campos.tsx'
import { enElDiaQueSuena, type Formulario, sonarDentroDe, tareaDelFormulario } from './formulario.ts'
import type { PropsDeParte } from './QueDia.tsx'

const DENTRO_DE = [
  { valor: 2, texto: '2 min' },
  { valor: 5, texto: '5 min' },
  { valor: 15, texto: '15 min' },
  { valor: 30, texto: '30 min' },
  { valor: 60, texto: '1 h' },
]

export function AQueHora({ formulario, hoy, alCambiar }: PropsDeParte) {
  const { conHora, hora, duracionMin } = formulario
  const cambiar = (cambio: Partial<Formulario>) =>
    alCambiar(enElDiaQueSuena({ ...formulario, ...cambio }, new Date()))
  return (
    <Apartado>
      <Interruptor encendido={conHora} alCambiar={conHora => cambiar({ conHora })}>
        Con hora y alarma
      </Interruptor>
      {conHora && (
        <>
          <CampoTiempo hora={hora} duracionMin={duracionMin} alCambiar={cambiar} />
          <CuandoSuena tarea={tareaDelFormulario(formulario, hoy)} />
          <div className="arriba">
            <Etiqueta>dentro de</Etiqueta>
            <Opciones
              nombre="Dentro de"
              reparto="todo"
              opciones={DENTRO_DE}
              valor={[]}
              alElegir={minutos => alCambiar(sonarDentroDe(formulario, minutos, hoy, new Date()))}
            />
          </div>
        </>
      )}
    </Apartado>
  )
}
