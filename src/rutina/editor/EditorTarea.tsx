import { useState } from 'react'
import type { Tarea } from '../../documento/tipos.ts'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { DictarTarea } from '../dictado/DictarTarea.tsx'
import { CarruselIdeas } from '../ideas/CarruselIdeas.tsx'
import { conIdea } from '../ideas/orden.ts'
import { Apartado } from './Apartado.tsx'
import { AQueHora } from './AQueHora.tsx'
import { CuantosDias } from './CuantosDias.tsx'
import { DondeSuena } from './DondeSuena.tsx'
import { ElegirArea, ElegirTimbre } from './elecciones.tsx'
import { enRelojPorDefecto } from './enReloj.ts'
import {
  type Formulario,
  formularioDe,
  formularioNuevo,
  primerDia,
  tareaDelFormulario,
} from './formulario.ts'
import { QueDia } from './QueDia.tsx'
import { textoDeGuardar } from './textos.ts'

interface Props {
  /** El día que se estaba mirando. */
  fecha: string
  /** La tarea que se cambia; sin ella, una nueva. */
  tarea?: Tarea
  /** Lo que se había escrito cuando se cerró sin guardar. */
  escrito?: Formulario
  /** Viene a decirla en voz alta. */
  dictar?: boolean
  /** Con qué volumen se prueba un timbre. */
  volumen: number
  onGuardar: (tarea: Tarea) => void
  onBorrar?: () => void
  onCerrar: () => void
  onRecuperar?: (escrito: Formulario) => void
}

export function EditorTarea({ fecha, tarea, escrito, dictar, volumen, onRecuperar, ...al }: Props) {
  const { onGuardar, onBorrar, onCerrar } = al
  const hoy = usarMinuto(claveDeFecha)
  const [inicial] = useState(() =>
    tarea ? formularioDe(tarea, new Date()) : formularioNuevo(fecha, enRelojPorDefecto(), new Date()),
  )
  const [formulario, setFormulario] = useState(escrito ?? inicial)
  const cambiar = (cambio: Partial<Formulario>) => setFormulario({ ...formulario, ...cambio })
  const { nombre, conHora, categoria, timbre, enReloj } = formulario
  const paraHoy = primerDia(formulario, hoy) === hoy
  const cosa = conHora ? 'alarma' : 'tarea'
  const titulo = tarea ? `editar ${cosa}` : paraHoy ? `${cosa} de hoy` : `nueva ${cosa}`

  const guardar = (formulario: Formulario) => onGuardar(tareaDelFormulario(formulario, hoy))
  const dictado = (
    <DictarTarea formulario={formulario} alCambiar={setFormulario} alGuardar={dictar ? guardar : undefined} />
  )

  return (
    <PaginaEditor
      titulo={titulo}
      escribir={!tarea && !dictar}
      guardar={textoDeGuardar(formulario, hoy)}
      sePuedeGuardar={nombre.trim() !== ''}
      falta="Escribe qué hay que hacer."
      alGuardar={() => guardar(formulario)}
      alBorrar={tarea && onBorrar}
      alCerrar={onCerrar}
      alRecuperar={onRecuperar && formulario !== inicial ? () => onRecuperar(formulario) : undefined}
    >
      {dictar && dictado}
      <ConEtiqueta etiqueta="Qué hay que hacer">
        <Entrada
          className="grande"
          placeholder="Por ejemplo: leer y orar"
          enterKeyHint="done"
          value={nombre}
          onChange={({ target }) => cambiar({ nombre: target.value })}
        />
      </ConEtiqueta>
      {!tarea && !dictar && dictado}
      {!tarea && (
        <Desplegable id="ideas" titulo="💡 ideas: toca una y se rellena sola">
          <CarruselIdeas elegida={nombre} onUsar={idea => setFormulario(conIdea(formulario, idea))} />
        </Desplegable>
      )}
      <QueDia formulario={formulario} hoy={hoy} alCambiar={setFormulario} />
      <AQueHora formulario={formulario} hoy={hoy} alCambiar={setFormulario} />
      <CuantosDias formulario={formulario} hoy={hoy} alCambiar={setFormulario} />
      {conHora && (
        <Apartado titulo="Timbre">
          <ElegirTimbre timbre={timbre} volumen={volumen} alElegir={timbre => cambiar({ timbre })} />
          <DondeSuena valor={enReloj} onCambiar={enReloj => cambiar({ enReloj })} />
        </Apartado>
      )}
      <Apartado titulo="Área">
        <ElegirArea area={categoria} alElegir={categoria => cambiar({ categoria })} />
      </Apartado>
    </PaginaEditor>
  )
}
