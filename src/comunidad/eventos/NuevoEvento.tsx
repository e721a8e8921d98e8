import { useState } from 'react'
import { CampoHora } from '../../rutina/editor/campos.tsx'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { AreaTexto, ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { crearEvento } from './eventos.ts'

/** Anuncia un evento. */
export function NuevoEvento({ onListo }: { onListo: () => void }) {
  const [titulo, setTitulo] = useState('')
  const [dia, setDia] = useState('')
  const [hora, setHora] = useState('19:00')
  const [lugar, setLugar] = useState('')
  const [detalle, setDetalle] = useState('')
  const { guardando, fallo, setFallo, guardar } = usarGuardar()
  // Sin zona, se lee en la hora de este teléfono.
  const cuando = new Date(`${dia}T${hora}`).getTime()
  const falta = !titulo.trim() ? 'Ponle un título.' : Number.isNaN(cuando) ? 'Elige el día.' : ''

  function crear() {
    if (cuando <= Date.now()) return setFallo('Esa fecha ya pasó.')
    guardar(async () => {
      await crearEvento({ titulo, cuando, lugar, detalle })
      onListo()
    }, 'No se pudo crear. Revisa la conexión.')
  }

  return (
    <PaginaEditor
      titulo="Nuevo evento"
      escribir
      guardar="Crear el evento"
      sePuedeGuardar={!falta}
      falta={falta}
      guardando={guardando}
      fallo={fallo}
      alGuardar={crear}
      alCerrar={onListo}
    >
      <div className="grid gap-5">
        <ConEtiqueta etiqueta="Título">
          <Entrada
            maxLength={80}
            placeholder="Título (p. ej. Vigilia de oración)"
            enterKeyHint="done"
            value={titulo}
            onChange={({ currentTarget }) => setTitulo(currentTarget.value)}
          />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="Día">
          <Entrada type="date" value={dia} onChange={({ currentTarget }) => setDia(currentTarget.value)} />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="Hora">
          <CampoHora hora={hora} alCambiar={setHora} />
        </ConEtiqueta>
        <Entrada
          aria-label="Lugar o enlace"
          maxLength={120}
          placeholder="Lugar o enlace (opcional)"
          enterKeyHint="done"
          value={lugar}
          onChange={({ currentTarget }) => setLugar(currentTarget.value)}
        />
        <AreaTexto
          aria-label="Detalles"
          rows={3}
          maxLength={600}
          placeholder="Detalles (opcional)"
          value={detalle}
          onChange={({ currentTarget }) => setDetalle(currentTarget.value)}
        />
      </div>
    </PaginaEditor>
  )
}
