import Moon from 'lucide-react/icons/moon'
import { enTelefono } from '../../shell/enTelefono.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { Disparo } from '../alarmas/porSonar.ts'
import { esVispera } from './velar.ts'

/** La víspera, junto a la alarma de mañana. En el teléfono suena su despertador, y no hace falta. */
export function DejarlaVelando({ alarma, ahora }: { alarma: Disparo | null; ahora: Date }) {
  if (!alarma || enTelefono() || !esVispera(alarma, ahora)) return null
  return (
    <Fila
      margen={<Moon />}
      nombre="Dejarla velando"
      detalle="La pantalla no se apaga, y te suena"
      onClick={() => abrirCapa('velando', true)}
    />
  )
}
