/*
 * Shows a card with those who have their birthday today, each with a way to congratulate them, and
 * draws nothing when there is nobody.
 */
import { useState } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { type Lector, usarCuentaDeNombre } from './cuentas.ts'
import { FelicitarCumple } from './FelicitarCumple.tsx'
import { usarCumplesDeHoy } from './usarCumples.ts'

/** En una comunidad grande cumplen muchos cada día: los demás esperan a que se pidan. */
const SE_VEN = 3

/** Quiénes de la comunidad cumplen años hoy. */
export function TarjetaCumpleHoy({ lectores }: { lectores?: Lector[] }) {
  const deHoy = usarCumplesDeHoy()
  const cuentaDe = usarCuentaDeNombre(lectores)
  // Once true, slice gets undefined as its end and takes the whole list. With five people, three
  // are shown and the button offers «Ver los 5»; with exactly three there is no button. Nothing
  // here sets it back to false.
  const [todos, setTodos] = useState(false)
  if (deHoy.length === 0) return null
  return (
    <Tarjeta>
      <Etiqueta como="h2">hoy está de cumpleaños</Etiqueta>
      <div className="lista [--spacing-margen:60px]">
        {deHoy.slice(0, todos ? undefined : SE_VEN).map(c => (
          <FelicitarCumple key={c.nombre} c={c} cuenta={cuentaDe(c.nombre)} />
        ))}
      </div>
      {deHoy.length > SE_VEN && !todos && (
        <button type="button" className="palabra toque" onClick={() => setTodos(true)}>
          Ver los {deHoy.length}
        </button>
      )}
    </Tarjeta>
  )
}
