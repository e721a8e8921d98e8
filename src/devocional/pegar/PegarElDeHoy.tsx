/*
 * Loads what is already stored for one plan day and hands it to the paste form as the text being
 * edited. Until the load reaches 'lista' the page shows a wait state or an error with a retry, so
 * the form opens knowing whether that day already has a text. After a save, the form reports the
 * stored day through onListo, which shows a notice and closes the page.
 */
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { leerDia } from '../dias.ts'
import { diaDelPlan } from '../plan.ts'
import { PegarDevocional } from './PegarDevocional.tsx'

interface Props {
  /** El del plan; si falta, el de hoy. */
  dia?: number
  /** Desde dónde se abre. */
  volverA?: string
  deNoche?: boolean
  onCerrar: () => void
}

/** Poner el texto que se va a leer: se abre desde cualquier sitio, y al guardarlo se cierra. */
export function PegarElDeHoy({ dia: pedido, volverA = 'Juntos', deNoche, onCerrar }: Props) {
  // The day is fixed on the first render, so a page left open past midnight keeps its day and a
  // later change of the prop is ignored.
  const [dia] = useState(() => pedido ?? diaDelPlan())
  const { fase, valor = null, repetir } = usarCarga(() => leerDia(dia, { fresco: true }), [dia])
  const pagina = { volverA, deNoche }
  if (fase !== 'lista') {
    return (
      <PaginaConVuelta {...pagina} titulo={`El devocional del día ${dia}`} alCerrar={onCerrar}>
        {fase === 'cargando' ? (
          <Espera />
        ) : (
          <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
            No se pudo saber qué hay puesto. Mira tu conexión.
          </Perdido>
        )}
      </PaginaConVuelta>
    )
  }
  return (
    <PegarDevocional
      {...pagina}
      dia={dia}
      existente={valor}
      onCerrar={onCerrar}
      onListo={guardado => {
        const { dia, trozos } = guardado
        const turnos = trozos.length === 1 ? '1 turno' : `${trozos.length} turnos`
        mostrarAviso(`Guardado: el día ${dia} tiene ${turnos}.`)
        onCerrar()
      }}
    />
  )
}
