/*
 * Lets a person browse the message bank in two steps, first the areas and then the messages of one
 * area. A single piece of state switches between both views, and a chosen message goes straight up
 * through onElegir.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import { useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'
import { AREAS_MENSAJES, type AreaDeMensajes, BANCO_MENSAJES, type MensajeDelBanco } from './banco.ts'
import { FilaMensaje } from './FilaMensaje.tsx'

/** El banco entero: las áreas y, dentro de una, sus mensajes. */
export function BancoPorAreas({ onElegir }: { onElegir: (mensaje: MensajeDelBanco) => void }) {
  // Holds the area object itself, not its id; undefined means the list of areas is showing.
  const [abierta, setAbierta] = useState<AreaDeMensajes>()
  if (abierta) {
    // The messages are keyed by tema, so within one area no two may share it.
    const { emoji, nombre, descripcion, mensajes } = abierta
    return (
      <section className="grupo">
        <button type="button" className="palabra toque -ml-1.5" onClick={() => setAbierta(undefined)}>
          <ChevronLeft /> {emoji} {nombre} · {mensajes.length} mensajes
        </button>
        <p className="nota">{descripcion}</p>
        <ul className="lista corta">
          {mensajes.map(mensaje => (
            <FilaMensaje key={mensaje.tema} mensaje={mensaje} conTema onElegir={onElegir} />
          ))}
        </ul>
      </section>
    )
  }
  // The heading counts BANCO_MENSAJES and each row counts its own area's list.
  return (
    <section className="grupo">
      <h2 className="etiqueta">Entra por donde estés hoy · {BANCO_MENSAJES.length} mensajes</h2>
      <div className="lista corta">
        {AREAS_MENSAJES.map(area => (
          <Fila
            key={area.id}
            nombre={`${area.emoji} ${area.nombre}`}
            acto={<span className="nota">{area.mensajes.length}</span>}
            onClick={() => setAbierta(area)}
          />
        ))}
      </div>
    </section>
  )
}
