import ChevronRight from 'lucide-react/icons/chevron-right'
import { useMemo, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { Lector } from './cuentas.ts'
import { cumplenEl, diaYMes, juntarCumples, porLlegada } from './cumples.ts'
import { DialogoCumpleanos } from './DialogoCumpleanos.tsx'
import { usarCumpleanos, usarCumplesNuevos } from './usarCumples.ts'

/** Quién cumple hoy, o quién será el próximo. Abre la lista de todos, que es donde se añade el que falta. */
export function BotonCumpleanos({ lectores = [] }: { lectores?: Lector[] }) {
  const cumples = usarCumpleanos()
  const nuevos = usarCumplesNuevos()
  const dia = usarMinuto(claveDeFecha)
  const [abierto, setAbierto] = useState(false)
  const todos = useMemo(() => juntarCumples(cumples, nuevos), [cumples, nuevos])
  const nombres = useMemo(
    () => [...new Set(lectores.map(({ nombre }) => nombre).filter(Boolean))],
    [lectores],
  )
  const { deHoy, proximo } = useMemo(() => {
    const hoy = fechaDeClave(dia)
    return { deHoy: cumplenEl(todos, hoy), proximo: porLlegada(todos, hoy)[0]?.cumple }
  }, [todos, dia])
  if (todos.length === 0 && nombres.length === 0) return null

  const hay = deHoy.length > 0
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
        aria-label="Ver los cumpleaños"
        aria-description={titulo}
        margen={<span className="signo">{hay ? '🎉' : '🎂'}</span>}
        nombre={titulo}
        detalle={detalle}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierto(true)}
      />
      {abierto && <DialogoCumpleanos todos={todos} nombres={nombres} onCerrar={() => setAbierto(false)} />}
    </>
  )
}
