import { useState } from 'react'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { AreaTexto, ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { crearReto, MAX_DIAS_RETO } from './retos.ts'

const DE_SIEMPRE = [7, 21, 40]

/** Propone un reto a toda la comunidad. */
export function NuevoReto({ onListo }: { onListo: () => void }) {
  const [titulo, setTitulo] = useState('')
  const [detalle, setDetalle] = useState('')
  const [inicio, setInicio] = useState(() => sumarDiasAClave(claveDeFecha(new Date()), 1))
  const [dias, setDias] = useState('21')
  const { guardando, fallo, guardar } = usarGuardar()
  const cuantos = Number(dias)
  const falta = !titulo.trim()
    ? 'Ponle un título.'
    : !/^\d{4}-\d\d-\d\d$/.test(inicio)
      ? 'Elige el día en que empieza.'
      : cuantos >= 1 && cuantos <= MAX_DIAS_RETO
        ? ''
        : `Puede durar de 1 a ${MAX_DIAS_RETO} días.`

  const crear = () =>
    guardar(async () => {
      await crearReto({ titulo, detalle, inicio, dias: cuantos })
      onListo()
    }, 'No se pudo crear. Revisa la conexión.')

  return (
    <PaginaEditor
      titulo="Nuevo reto"
      escribir
      guardar="Crear el reto"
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
            placeholder="Título (p. ej. 21 días de oración)"
            enterKeyHint="done"
            value={titulo}
            onChange={({ currentTarget }) => setTitulo(currentTarget.value)}
          />
        </ConEtiqueta>
        <AreaTexto
          aria-label="De qué se trata"
          rows={3}
          maxLength={600}
          placeholder="De qué se trata: qué hacer cada día"
          value={detalle}
          onChange={({ currentTarget }) => setDetalle(currentTarget.value)}
        />
        <div className="grid grid-cols-2 gap-5">
          <ConEtiqueta etiqueta="Empieza">
            <Entrada
              type="date"
              value={inicio}
              onChange={({ currentTarget }) => setInicio(currentTarget.value)}
            />
          </ConEtiqueta>
          <ConEtiqueta etiqueta="Días">
            <Entrada
              type="number"
              inputMode="numeric"
              min={1}
              max={MAX_DIAS_RETO}
              value={dias}
              onChange={({ currentTarget }) => setDias(currentTarget.value)}
            />
          </ConEtiqueta>
        </div>
        <Opciones
          nombre="Cuántos días"
          reparto="tres"
          opciones={DE_SIEMPRE.map(valor => ({ valor, texto: `${valor} días` }))}
          valor={cuantos}
          alElegir={valor => setDias(String(valor))}
        />
      </div>
    </PaginaEditor>
  )
}
