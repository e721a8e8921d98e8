import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { ponerCumple } from './datos.ts'
import { ElegirDia } from './ElegirDia.tsx'

/** Qué día cumple alguien: lo pone cualquiera que lo sepa. */
export function PonerFechaCumple({ nombre, onListo }: { nombre: string; onListo: () => void }) {
  const [fecha, setFecha] = useState({ dia: 1, mes: 1 })
  const [estado, setEstado] = useState<'guardando' | 'fallo'>()

  async function guardar() {
    setEstado('guardando')
    try {
      await ponerCumple(nombre, fecha.dia, fecha.mes)
      onListo()
    } catch {
      setEstado('fallo')
    }
  }

  return (
    <div className="grid gap-3 py-4" ref={aLaVista}>
      <p>¿Cuándo cumple {nombre}?</p>
      <ElegirDia {...fecha} alElegir={setFecha} />
      <div className="dos">
        <Boton variante="fantasma" onClick={onListo}>
          Cancelar
        </Boton>
        <Boton deshabilitado={estado === 'guardando'} onClick={guardar}>
          {estado === 'guardando' ? 'Guardando…' : 'Guardar'}
        </Boton>
      </div>
      {estado === 'fallo' && <Perdido>No se pudo guardar. Mira tu conexión.</Perdido>}
    </div>
  )
}
