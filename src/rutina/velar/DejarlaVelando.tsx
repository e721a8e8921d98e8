import './dejarla.css'
import Moon from 'lucide-react/icons/moon'
import { enTelefono } from '../../shell/enTelefono.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { Disparo } from '../alarmas/porSonar.ts'
import { esVispera } from './velar.ts'

/**
 * Cada noche en que espera una alarma, a la vista y junto al pulgar, cuente Hoy lo que cuente. En el teléfono suena su
 * despertador, y no hace falta.
 */
export function DejarlaVelando({ alarma, ahora }: { alarma: Disparo | null; ahora: Date }) {
  if (!alarma || enTelefono() || !esVispera(alarma, ahora)) return null
  return (
    <Fila
      className="dejarla-velando"
      margen={<Moon />}
      nombre="Dejarla velando"
      detalle="Con la pantalla apagada, la alarma no suena"
      onClick={() => abrirCapa('velando', true)}
    />
  )
}
