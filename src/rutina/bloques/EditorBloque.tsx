import { useState } from 'react'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { AreaTexto, ConEtiqueta, Entrada, Selector } from '../../shell/kit/campos.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { minutosDeHora, pasaDeMedianoche } from '../../shell/minutos.ts'
import { Apartado } from '../editor/Apartado.tsx'
import { CuandoSuena } from '../editor/CuandoSuena.tsx'
import { CampoTiempo } from '../editor/campos.tsx'
import { DondeSuena } from '../editor/DondeSuena.tsx'
import { ElegirArea, ElegirDias, ElegirTimbre } from '../editor/elecciones.tsx'
import { comoTarea, conDia, DIAS_LABORABLES, FIN_DE_SEMANA } from './bloques.ts'

const ATAJOS = [
  { valor: TODOS_LOS_DIAS.join(), texto: 'todos' },
  { valor: DIAS_LABORABLES.join(), texto: 'L-V' },
  { valor: FIN_DE_SEMANA.join(), texto: 'fin de semana' },
]

interface Props {
  bloque: BloqueRutina
  /** Lo que se había escrito cuando se cerró sin guardar. */
  escrito?: BloqueRutina
  esNuevo: boolean
  /** Con qué volumen se prueba un timbre. */
  volumen: number
  onGuardar: (bloque: BloqueRutina) => void
  onBorrar: () => void
  onCerrar: () => void
  onRecuperar: (escrito: BloqueRutina) => void
}

export function EditorBloque({ bloque, escrito, esNuevo, volumen, ...al }: Props) {
  const { onGuardar, onBorrar, onCerrar, onRecuperar } = al
  const hoy = usarMinuto(claveDeFecha)
  const [copia, setCopia] = useState(escrito ?? bloque)
  const cambiar = (cambio: Partial<BloqueRutina>) => setCopia({ ...copia, ...cambio })
  const { nombre, hora, duracionMin, dias, categoria, porque, timbre, avisoPrevioMin, enReloj, activo } =
    copia

  return (
    <PaginaEditor
      titulo={esNuevo ? 'nueva alarma' : 'editar alarma'}
      escribir={esNuevo}
      guardar="Guardar"
      sePuedeGuardar={nombre.trim() !== '' && dias.length > 0}
      falta="Ponle un nombre y elige algún día."
      alGuardar={() => onGuardar(copia)}
      alBorrar={esNuevo ? undefined : onBorrar}
      alCerrar={onCerrar}
      alRecuperar={copia !== bloque ? () => onRecuperar(copia) : undefined}
    >
      <ConEtiqueta etiqueta="Nombre">
        <Entrada
          className="grande"
          placeholder="Por ejemplo: ejercicio"
          enterKeyHint="done"
          value={nombre}
          onChange={({ target }) => cambiar({ nombre: target.value })}
        />
      </ConEtiqueta>
      <Apartado>
        <CampoTiempo hora={hora} duracionMin={duracionMin} alCambiar={cambiar} />
        {activo && dias.length > 0 && <CuandoSuena tarea={comoTarea(copia, hoy)} />}
        {pasaDeMedianoche(minutosDeHora(hora), duracionMin) && (
          <p className="nota arriba" role="status">
            Termina al día siguiente. Se dará por cerrada a medianoche y el día nuevo empieza limpio.
          </p>
        )}
      </Apartado>
      <Apartado titulo="Días">
        <ElegirDias dias={dias} alTocar={dia => cambiar({ dias: conDia(dias, dia) })} />
        <Opciones
          nombre="Varios días a la vez"
          opciones={ATAJOS}
          valor={dias.join()}
          alElegir={elegidos => cambiar({ dias: elegidos.split(',').map(Number) })}
        />
      </Apartado>
      <Apartado titulo="Timbre">
        <ElegirTimbre timbre={timbre} volumen={volumen} alElegir={timbre => cambiar({ timbre })} />
        <ConEtiqueta etiqueta="Aviso previo (min)">
          <Selector
            value={avisoPrevioMin}
            onChange={({ target }) => cambiar({ avisoPrevioMin: Number(target.value) })}
          >
            <option value={0}>sin aviso</option>
            {[5, 10, 15, 30].map(minutos => (
              <option key={minutos} value={minutos}>
                {minutos} min antes
              </option>
            ))}
          </Selector>
        </ConEtiqueta>
        <DondeSuena
          valor={enReloj === true}
          onCambiar={enReloj => cambiar({ enReloj: enReloj || undefined })}
        />
      </Apartado>
      <Apartado>
        <ConEtiqueta etiqueta="Por qué la pones (lo lees cuando suena)">
          <AreaTexto
            rows={2}
            placeholder="Un cuerpo fuerte sostiene todo lo demás."
            value={porque}
            onChange={({ target }) => cambiar({ porque: target.value })}
          />
        </ConEtiqueta>
      </Apartado>
      <Apartado titulo="Área">
        <ElegirArea area={categoria} alElegir={categoria => cambiar({ categoria })} />
      </Apartado>
      <Apartado>
        <Interruptor encendido={activo} alCambiar={activo => cambiar({ activo })}>
          Alarma encendida
        </Interruptor>
      </Apartado>
    </PaginaEditor>
  )
}
