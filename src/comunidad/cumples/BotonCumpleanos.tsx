import ChevronRight from 'lucide-react/icons/chevron-right'
import { useMemo, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { Lector } from './cuentas.ts'
import { cumplenEl, diaYMes, juntarCumples, porLlegada } from './cumples.ts'
import { DialogoCumpleanos } from './DialogoCumpleanos.tsx'
import { usarCumpleanos, usarCumplesNuevos } from './usarCumples.ts'

interface Props {
  lectores?: Lector[]
  /** Debajo está la lista, que ya dice quién es el próximo: sólo se ve el día en que cumple alguien. */
  conLista?: boolean
}

/** Quién cumple hoy, o quién será el próximo. Abre la lista de todos, que es donde se añade el que falta. */
export function BotonCumpleanos({ lectores, conLista }: Props) {
  const { todos, nombres } = usarTodos(lectores)
  const dia = usarMinuto(claveDeFecha)
  const [abierto, setAbierto] = useState(false)
  const { deHoy, proximo } = useMemo(() => {
    const hoy = fechaDeClave(dia)
    return { deHoy: cumplenEl(todos, hoy), proximo: porLlegada(todos, hoy)[0]?.cumple }
  }, [todos, dia])
  if (todos.length === 0 && nombres.length === 0) return null

  const hay = deHoy.length > 0
  if (conLista && !hay) return null
  const quienes = deHoy.map(({ nombre }) => primerNombre(nombre))
  const titulo = hay
    ? `¡Hoy cumple ${quienes.join(' y ')}! 🥳`
    : proximo
      ? `Próximo: ${proximo.nombre.trim().split(/\s+/).slice(0, 2).join(' ')}`
      : 'Cumpleaños'
  const detalle = hay
    ? '¡Mándale tu felicitación en el chat! Toca para ver todos'
    : proximo
      ? `${diaYMes(proximo)} · toca para ver la lista`
      : 'Toca para ver la lista'

  return (
    <>
      <Fila
        className={hay ? 'ahora [--spacing-margen:60px]' : '[--spacing-margen:60px]'}
        margen={
          <span className="signo" aria-hidden="true">
            {hay ? '🎉' : '🎂'}
          </span>
        }
        nombre={titulo}
        detalle={detalle}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierto(true)}
      />
      {abierto && <DialogoCumpleanos todos={todos} nombres={nombres} onCerrar={() => setAbierto(false)} />}
    </>
  )
}

/** Al final de la lista: lleva a donde se pone el que falta. */
export function AnadirCumpleanos({ lectores }: Pick<Props, 'lectores'>) {
  const dialogo = usarTodos(lectores)
  const [abierto, setAbierto] = useState(false)
  return (
    <>
      <Boton variante="fantasma" ancho className="arriba" onClick={() => setAbierto(true)}>
        ＋ Añadir un cumpleaños
      </Boton>
      {abierto && <DialogoCumpleanos {...dialogo} onCerrar={() => setAbierto(false)} />}
    </>
  )
}

/** Los de la lista con los que añadieron los hermanos, y los nombres de los que falta preguntar. */
function usarTodos(lectores: Lector[] = NADIE) {
  const cumples = usarCumpleanos()
  const nuevos = usarCumplesNuevos()
  const todos = useMemo(() => juntarCumples(cumples, nuevos), [cumples, nuevos])
  const nombres = useMemo(
    () => [...new Set(lectores.map(({ nombre }) => nombre).filter(Boolean))],
    [lectores],
  )
  return { todos, nombres }
}
const NADIE: Lector[] = []
