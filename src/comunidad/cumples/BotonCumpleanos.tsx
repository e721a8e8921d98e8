import ChevronRight from 'lucide-react/icons/chevron-right'
import { useMemo, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { soyMiembroDe } from '../comunidades/membresia.ts'
import type { Lector } from './cuentas.ts'
import { cumplenEl, diaYMes, porLlegada } from './cumples.ts'
import { DialogoCumpleanos } from './DialogoCumpleanos.tsx'
import { usarCumpleanos } from './usarCumples.ts'

interface Props {
  lectores?: Lector[]
  /** Debajo está la lista, que ya dice quién es el próximo: sólo se ve el día en que cumple alguien. */
  conLista?: boolean
}

/** Quién cumple hoy, y lleva a felicitarle; o quién será el próximo, y abre la lista, que es donde se añade el que falta. */
export function BotonCumpleanos({ lectores, conLista }: Props) {
  const { todos, nombres } = usarTodos(lectores)
  const dia = usarMinuto(claveDeFecha)
  const [abierto, setAbierto] = useState(false)
  const { deHoy, proximo } = useMemo(() => {
    const hoy = fechaDeClave(dia)
    return { deHoy: cumplenEl(todos, hoy), proximo: porLlegada(todos, hoy)[0]?.cumple }
  }, [todos, dia])
  const vacia = todos.length === 0 && nombres.length === 0
  // A quien no es de la comunidad la base no le contesta: también la ve vacía.
  const { valor: esDeElla } = usarCarga(async () => vacia && soyMiembroDe(DEVOCIONAL.id), [vacia])
  if (vacia && !esDeElla) return null

  const hay = deHoy.length > 0
  if (conLista && !hay) return null
  const quienes = deHoy.map(({ nombre }) => primerNombre(nombre))
  const titulo = hay
    ? `¡Hoy cumple ${quienes.join(' y ')}! 🥳`
    : proximo
      ? `Próximo: ${proximo.nombre.trim().split(/\s+/).slice(0, 2).join(' ')}`
      : 'Cumpleaños'
  const detalle = hay
    ? 'Toca para ir al chat y ver todas las felicitaciones'
    : proximo
      ? `${diaYMes(proximo)} · toca para ver la lista`
      : vacia
        ? 'Todavía no hay ninguno: añade el primero'
        : 'Toca para ver la lista'

  function abrir() {
    if (!hay) return setAbierto(true)
    irACumplir(DEVOCIONAL.id)
    abrirCapa('chat', DEVOCIONAL.id)
  }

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
        onClick={abrir}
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
  const todos = usarCumpleanos()
  const nombres = useMemo(
    () => [...new Set(lectores.map(({ nombre }) => nombre).filter(Boolean))],
    [lectores],
  )
  return { todos, nombres }
}
const NADIE: Lector[] = []
