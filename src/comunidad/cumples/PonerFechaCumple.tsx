/*
 * Asks for the day and month of someone's birthday and hands them to ponerCumple. A save that
 * works calls olvidarLosDeHoy and then onListo; one that fails leaves the form open with a
 * sentence for the error. Cancelling calls onListo too, so the caller is not told which of the two
 * happened.
 */
import { useState } from 'react'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { CUMPLES_POR_HERMANO } from './cumples.ts'
import { ponerCumple } from './datos.ts'
import { ElegirDia } from './ElegirDia.tsx'
import { olvidarLosDeHoy } from './usarCumples.ts'

const FRASES = {
  'permission-denied': 'Ya lo puso otro hermano. Si no es ese día, díselo a quien lleva la comunidad.',
  'no-caben': `Ya pusiste ${CUMPLES_POR_HERMANO} cumpleaños, y no caben más. Éste díselo a quien lleva la comunidad.`,
}

/** Qué día cumple alguien: lo pone cualquiera que lo sepa. */
export function PonerFechaCumple({ nombre, onListo }: { nombre: string; onListo: () => void }) {
  // Pressing Guardar without choosing a day saves this starting value, 1 January.
  const [fecha, setFecha] = useState({ dia: 1, mes: 1 })
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function guardar() {
    setGuardando(true)
    setFallo('')
    try {
      await ponerCumple(nombre, fecha.dia, fecha.mes)
      olvidarLosDeHoy()
      onListo()
    } catch (error) {
      setFallo(fraseDeFallo(error, FRASES, 'No se pudo guardar. Mira tu conexión.'))
      // Only a failure enables the button again. After a success it stays disabled, so a second
      // tap cannot save twice while onListo takes the form away.
      setGuardando(false)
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
        <Boton deshabilitado={guardando} onClick={guardar}>
          {guardando ? 'Guardando…' : 'Guardar'}
        </Boton>
      </div>
      {fallo && <Perdido>{fallo}</Perdido>}
    </div>
  )
}
