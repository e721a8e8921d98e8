import ChevronRight from 'lucide-react/icons/chevron-right'
import { useLayoutEffect, useState } from 'react'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { PuntoCategoria } from '../../shell/kit/marcas.tsx'
import { enRelojPorDefecto } from '../editor/enReloj.ts'
import { bloqueNuevo, diasDelBloque, guardarBloque, porHora } from './bloques.ts'
import { EditorBloque } from './EditorBloque.tsx'

interface Props {
  rutina: BloqueRutina[]
  /** Con qué volumen se prueba un timbre. */
  volumen: number
  onCambiar: (rutina: BloqueRutina[]) => void
  onBorrar: (id: string) => void
  /** El bloque cuyo editor se abre al llegar. */
  abrir: string | null
  onAbierto: () => void
}

export function MiRutina({ rutina, volumen, onCambiar, onBorrar, abrir, onAbierto }: Props) {
  const [editado, setEditado] = useState<BloqueRutina | null>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo se abre cuando alguien lo pide, y antes de que llegue a verse la lista.
  useLayoutEffect(() => {
    if (!abrir) return
    setEditado(rutina.find(({ id }) => id === abrir) ?? null)
    onAbierto()
  }, [abrir])

  return (
    <>
      <h1 className="titulo">Mi rutina</h1>
      <p className="nota">
        Los bloques fijos que se repiten. Ponle a cada uno su hora, sus días y el motivo por el que está ahí.
      </p>
      {rutina.length === 0 ? (
        <div className="arriba">
          <Vacio>Rutina vacía. Empieza por la hora de levantarte.</Vacio>
        </div>
      ) : (
        <div className="lista arriba [--spacing-margen:4.5rem]">
          {porHora(rutina).map(bloque => (
            <FilaBloque key={bloque.id} bloque={bloque} alTocar={() => setEditado(bloque)} />
          ))}
        </div>
      )}
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        onClick={() => setEditado(bloqueNuevo(enRelojPorDefecto()))}
      >
        + Nuevo bloque
      </Boton>
      {editado && (
        <EditorBloque
          key={editado.id}
          bloque={editado}
          esNuevo={!rutina.some(({ id }) => id === editado.id)}
          volumen={volumen}
          onGuardar={bloque => {
            onCambiar(guardarBloque(rutina, bloque, new Date()))
            setEditado(null)
          }}
          onBorrar={() => {
            onBorrar(editado.id)
            setEditado(null)
          }}
          onCerrar={() => setEditado(null)}
        />
      )}
    </>
  )
}

function FilaBloque({ bloque, alTocar }: { bloque: BloqueRutina; alTocar: () => void }) {
  const { hora, categoria, nombre, dias, duracionMin, activo } = bloque
  return (
    <Fila
      className={activo ? '' : 'opacity-60'}
      margen={
        <span className="flex items-center justify-between pr-3.5">
          {hora} <PuntoCategoria categoria={categoria} />
        </span>
      }
      nombre={nombre || '(sin nombre)'}
      detalle={`${diasDelBloque(dias)} · ${duracionMin} min`}
      acto={<ChevronRight className="flecha" />}
      onClick={alTocar}
    />
  )
}
