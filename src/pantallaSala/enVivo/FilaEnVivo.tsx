import Radio from 'lucide-react/icons/radio'
import { llevaLaSala } from '../../salas/direccion/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { abrirEnVivo, usarEnVivo } from './estado.ts'

/** El programa que recoge la pantalla sólo lo hay para ordenadores. */
const enOrdenador = () => !matchMedia('(pointer: coarse)').matches

/** Desde un ordenador, cualquiera; el teléfono sólo transmite el de quien lleva la sala. */
export function usarSePuedeTransmitir() {
  const transmite = usarEnVivo(({ transmite }) => transmite)
  const hay = usarEnSala(({ ficha }) => ficha !== null)
  const laLlevo = usarEnSala(sala => estaDentro(sala) && llevaLaSala(sala))
  return hay && !transmite && (enTelefono() ? laLlevo : enOrdenador())
}

export function FilaEnVivo() {
  const sePuede = usarSePuedeTransmitir()
  if (!sePuede) return null
  return (
    <li>
      <Fila
        margen={<Radio />}
        nombre={
          enTelefono()
            ? 'Transmitir en TikTok desde este teléfono'
            : 'Transmitir en TikTok (pantalla para LIVE Studio)'
        }
        onClick={() => {
          cerrarHoja()
          abrirEnVivo()
        }}
      />
    </li>
  )
}
