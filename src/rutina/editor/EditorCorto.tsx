import ChevronRight from 'lucide-react/icons/chevron-right'
import SlidersHorizontal from 'lucide-react/icons/sliders-horizontal'
import { useState } from 'react'
import type { Tarea } from '../../documento/tipos.ts'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { CampoHora } from './campos.tsx'
import { ElegirDias } from './elecciones.tsx'
import { enRelojPorDefecto } from './enReloj.ts'
import {
  diasElegidos,
  elegirRepeticion,
  enElDiaQueSuena,
  type Formulario,
  formularioNuevo,
  tareaDelFormulario,
  tocarDia,
} from './formulario.ts'

const OTRA = 'Otra cosa'
const COSAS = ['Orar', 'Leer la Biblia', OTRA].map(texto => ({ valor: texto, texto }))

interface Props {
  onGuardar: (tarea: Tarea) => void
  onCerrar: () => void
  /** Al editor entero, con lo que lleva elegido. */
  onLoDemas: (escrito: Formulario) => void
}

/** La primera alarma: a qué hora, para qué y qué días. Lo demás ya viene elegido. */
export function EditorCorto({ onGuardar, onCerrar, onLoDemas }: Props) {
  const hoy = usarMinuto(claveDeFecha)
  const [cosa, setCosa] = useState('Orar')
  const [formulario, setFormulario] = useState(() => {
    const ahora = new Date()
    const nuevo = formularioNuevo(claveDeFecha(ahora), enRelojPorDefecto(), ahora)
    return enElDiaQueSuena({ ...nuevo, nombre: 'Orar', hora: '06:30', repite: 'siempre' }, ahora)
  })
  const cambiar = (cambio: Partial<Formulario>) =>
    setFormulario(enElDiaQueSuena({ ...formulario, ...cambio }, new Date()))
  const { nombre, hora, repite, fecha } = formulario
  const unDia = fecha === hoy ? 'hoy' : 'mañana'

  return (
    <PaginaEditor
      titulo="¿A qué hora te despierto?"
      pregunta
      guardar={`Que suene ${{ siempre: 'cada día', uno: unDia, semana: 'esos días' }[repite as string]}`}
      sePuedeGuardar={nombre.trim() !== ''}
      falta="Escribe qué vas a hacer."
      alGuardar={() => onGuardar(tareaDelFormulario(formulario, hoy))}
      alCerrar={onCerrar}
    >
      <div className="al-pulgar">
        {/* biome-ignore lint/a11y/noLabelWithoutControl: el campo va dentro. */}
        <label>
          <span className="oculto">Hora</span>
          <CampoHora hora={hora} alCambiar={hora => cambiar({ hora })} />
        </label>
        <div className="grupo">
          <Etiqueta>qué vas a hacer</Etiqueta>
          <Opciones
            nombre="Qué vas a hacer"
            opciones={COSAS}
            valor={cosa}
            alElegir={elegida => {
              setCosa(elegida)
              cambiar({ nombre: elegida === OTRA ? '' : elegida })
            }}
          />
          {cosa === OTRA && (
            <Entrada
              aria-label="Qué vas a hacer"
              placeholder="Por ejemplo: ayunar"
              enterKeyHint="done"
              autoFocus
              value={nombre}
              onChange={({ target }) => cambiar({ nombre: target.value })}
            />
          )}
        </div>
        <div className="arriba">
          <Etiqueta>qué días</Etiqueta>
          <Opciones
            nombre="Qué días"
            opciones={[
              { valor: 'siempre', texto: 'Cada día' },
              { valor: 'uno', texto: `Sólo ${unDia}` },
              { valor: 'semana', texto: 'Elegirlos' },
            ]}
            valor={repite}
            alElegir={elegida =>
              setFormulario(elegirRepeticion(formulario, elegida as Formulario['repite'], hoy))
            }
          />
          {repite === 'semana' && (
            <ElegirDias
              dias={diasElegidos(formulario)}
              alTocar={dia => setFormulario(tocarDia(formulario, dia))}
            />
          )}
        </div>
        <Fila
          className="arriba corta"
          margen={<SlidersHorizontal />}
          nombre="Sonido, duración y lo demás"
          acto={<ChevronRight className="flecha" />}
          onClick={() => onLoDemas(formulario)}
        />
      </div>
    </PaginaEditor>
  )
}
