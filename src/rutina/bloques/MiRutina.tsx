import ChevronRight from 'lucide-react/icons/chevron-right'
import Merge from 'lucide-react/icons/merge'
import { useLayoutEffect } from 'react'
import { create } from 'zustand'
import type { BloqueRutina, Tarea } from '../../documento/tipos.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { PuntoCategoria } from '../../shell/kit/marcas.tsx'
import { enRelojPorDefecto } from '../editor/enReloj.ts'
import { bloqueNuevo, cadaCuanto, comoTarea, guardarBloque, porHora } from './bloques.ts'
import { EditorBloque } from './EditorBloque.tsx'
import { juntar, lasQueSeJuntan } from './juntar.ts'

interface Props {
  rutina: BloqueRutina[]
  /** Las tareas que se repiten: para quien las puso, son lo mismo. */
  tareas: Tarea[]
  hoy: string
  /** Con qué volumen se prueba un timbre. */
  volumen: number
  /** El cambio se hace sobre lo que haya entonces: otra pestaña pudo guardar algo. */
  onCambiar: (cambio: (rutina: BloqueRutina[]) => BloqueRutina[]) => void
  onBorrar: (id: string) => void
  onEditarTarea: (id: string) => void
  /** Si nadie más la tiene. */
  esMia?: (id: string) => boolean
  /** El bloque cuyo editor se abre al llegar. */
  abrir?: string
}

/** El bloque abierto en su editor. Lo descartado se puede recuperar también desde otra pantalla, y entonces se vuelve a ésta. */
const usarEditado = create<{ editado?: { bloque: BloqueRutina; escrito?: BloqueRutina } }>(() => ({}))
const editar = (bloque?: BloqueRutina, escrito?: BloqueRutina) =>
  usarEditado.setState({ editado: bloque && { bloque, escrito } })

export function MiRutina(props: Props) {
  const { rutina, tareas, hoy, volumen, onCambiar, onBorrar, onEditarTarea, abrir } = props
  const editado = usarEditado(({ editado }) => editado)

  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo se abre cuando alguien lo pide, y antes de que llegue a verse la lista.
  useLayoutEffect(() => {
    if (abrir) editar(rutina.find(({ id }) => id === abrir))
  }, [abrir])
  useLayoutEffect(() => () => editar(), [])

  const alarmas = porHora([
    ...rutina.map(bloque => ({
      ...comoTarea(bloque, hoy),
      apagada: !bloque.activo,
      sala: bloque.sala,
      bloque,
    })),
    ...tareas.map(tarea => ({ ...tarea, apagada: false, sala: undefined, bloque: undefined })),
  ])
  const pareja = lasQueSeJuntan(alarmas, props.esMia)
  return (
    <>
      <h1 className="titulo">Mi rutina</h1>
      <p className="nota">
        Lo que se repite. Ponle a cada alarma su hora, sus días y el motivo por el que está ahí.
      </p>
      {pareja && (
        <Fila
          className="arriba"
          margen={<Merge />}
          nombre={`Dos alarmas a las ${pareja.queda.hora}`}
          detalle={`«${pareja.sobra.nombre}» suena con «${pareja.queda.nombre}»: basta una`}
          acto="Juntarlas"
          onClick={() => juntar(pareja)}
        />
      )}
      {alarmas.length === 0 ? (
        <div className="arriba">
          <Vacio>Rutina vacía. Empieza por la hora de levantarte.</Vacio>
        </div>
      ) : (
        <div className="lista arriba [--spacing-margen:4.5rem]">
          {alarmas.map(({ bloque, apagada, sala, ...alarma }) => (
            <FilaAlarma
              key={alarma.id}
              alarma={alarma}
              apagada={apagada}
              alTocar={() => (bloque ? editar(bloque) : onEditarTarea(alarma.id))}
            />
          ))}
        </div>
      )}
      <Boton
        variante={alarmas.length === 0 ? 'fuerte' : 'normal'}
        ancho
        className="arriba"
        onClick={() => editar(bloqueNuevo(enRelojPorDefecto()))}
      >
        + Nueva alarma
      </Boton>
      {editado && (
        <EditorBloque
          key={editado.bloque.id}
          {...editado}
          esNuevo={!rutina.some(({ id }) => id === editado.bloque.id)}
          volumen={volumen}
          onGuardar={bloque => {
            const ahora = new Date()
            onCambiar(rutina => guardarBloque(rutina, bloque, ahora))
            editar()
          }}
          onBorrar={() => {
            onBorrar(editado.bloque.id)
            editar()
          }}
          onCerrar={() => editar()}
          onRecuperar={escrito => {
            editar(editado.bloque, escrito)
            irAPantalla('rutina')
          }}
        />
      )}
    </>
  )
}

interface PropsFila {
  alarma: Tarea
  apagada: boolean
  alTocar: () => void
}

function FilaAlarma({ alarma, apagada, alTocar }: PropsFila) {
  const { hora, categoria, nombre, duracionMin } = alarma
  return (
    <Fila
      className={apagada ? 'opacity-60' : ''}
      margen={
        <span className="flex items-center justify-between pr-3.5">
          {hora ?? '—'} <PuntoCategoria categoria={categoria} />
        </span>
      }
      nombre={nombre || '(sin nombre)'}
      detalle={`${cadaCuanto(alarma)} · ${apagada ? 'apagada' : `${duracionMin} min`}`}
      acto={<ChevronRight className="flecha" />}
      onClick={alTocar}
    />
  )
}
