import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { ConEtiqueta, Selector } from '../../shell/kit/campos.tsx'
import {
  hayCronometro,
  type MinutosAntes,
  minutosAntes,
  pedirPermisoEncima,
  permisoEncima,
  ponerMinutosAntes,
} from './cronometro.ts'
import { usarVueltas } from './usarVueltas.ts'

const OPCIONES: Record<MinutosAntes, string> = {
  60: 'Preguntar 1 hora antes',
  30: 'Preguntar media hora antes',
  0: 'No preguntar',
}

/** La cuenta atrás que flota sobre otras aplicaciones, donde el teléfono la tiene. */
export function TarjetaCronometro() {
  const [minutos, setMinutos] = useState(minutosAntes)
  const vueltas = usarVueltas()
  // biome-ignore lint/correctness/useExhaustiveDependencies: el permiso se da fuera, en los ajustes del teléfono.
  const { valor: encima = true } = usarCarga(permisoEncima, [vueltas])
  if (!hayCronometro()) return null
  return (
    <section className="arriba">
      <ConEtiqueta etiqueta="⏱ Cronómetro flotante">
        <Selector
          value={minutos}
          onChange={({ currentTarget }) => {
            const elegidos = Number(currentTarget.value) as MinutosAntes
            ponerMinutosAntes(elegidos)
            setMinutos(elegidos)
          }}
        >
          {([60, 30, 0] as const).map(valor => (
            <option key={valor} value={valor}>
              {OPCIONES[valor]}
            </option>
          ))}
        </Selector>
      </ConEtiqueta>
      <p className="nota mt-2">
        Un rato antes de cada alarma te pregunta si quieres ver la cuenta atrás flotando, pequeña, encima de
        cualquier app. De noche no pregunta.
      </p>
      {!encima && (
        <button type="button" className="palabra toque" onClick={pedirPermisoEncima}>
          Dar permiso para mostrarse sobre otras apps
        </button>
      )}
    </section>
  )
}
