import { Opciones } from '../../shell/kit/Opciones.tsx'
import { Apartado } from './Apartado.tsx'
import { CampoFecha } from './campos.tsx'
import { ElegirDias } from './elecciones.tsx'
import {
  diasElegidos,
  elegirRepeticion,
  finMasTemprano,
  ponerFin,
  REPETICIONES,
  tocarDia,
} from './formulario.ts'
import type { PropsDeParte } from './QueDia.tsx'
import { explicacion } from './textos.ts'

const FINES = [
  { valor: 'no', texto: 'Sin fin' },
  { valor: 'si', texto: 'Hasta el' },
]

export function CuantosDias({ formulario, hoy, alCambiar }: PropsDeParte) {
  const { repite, fecha, conFin, hasta } = formulario
  const terminar = (hasta: string) => alCambiar({ ...formulario, hasta })
  return (
    <Apartado titulo="¿cuántos días?">
      <div className="repeticiones">
        <Opciones
          nombre="Cuántos días"
          reparto="tres"
          opciones={REPETICIONES}
          valor={repite}
          alElegir={elegida => alCambiar(elegirRepeticion(formulario, elegida, hoy))}
        />
      </div>
      {repite === 'varios' && (
        <div className="flex items-baseline gap-x-2">
          Hasta el <CampoFecha nombre="Hasta el" fecha={hasta} desde={fecha} alCambiar={terminar} />
        </div>
      )}
      {repite === 'semana' && (
        <>
          <ElegirDias dias={diasElegidos(formulario)} alTocar={dia => alCambiar(tocarDia(formulario, dia))} />
          <div className="flex flex-wrap gap-x-6">
            <Opciones
              nombre="Fin"
              opciones={FINES}
              valor={conFin ? 'si' : 'no'}
              alElegir={fin => alCambiar(ponerFin(formulario, fin === 'si', hoy))}
            />
            {conFin && (
              <CampoFecha
                nombre="Hasta qué día"
                fecha={hasta}
                desde={finMasTemprano(formulario, hoy)}
                alCambiar={terminar}
              />
            )}
          </div>
        </>
      )}
      <p className="nota">{explicacion(formulario, hoy)}</p>
    </Apartado>
  )
}
