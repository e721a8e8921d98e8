/*
 * Works out which phone brand to explain and lists the update steps for it. A brand picked by hand
 * wins over the one guessed from the device, and the pick is kept in a module variable so that
 * guides mounted later start from it.
 */
import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Selector } from '../../shell/kit/campos.tsx'
import { MARCAS, type Marca, marcaDe, pasosPara } from './guia.ts'
import { miTelefono } from './telefono.ts'

/** Lo eligió la persona: vale para todas las guías mientras la aplicación siga abierta. */
let elegida: Marca | undefined

/** Cómo poner la versión nueva en este teléfono, o en otro que se elija. */
export function GuiaActualizar() {
  const { valor: telefono } = usarCarga(miTelefono, [])
  const [marca, setMarca] = useState(elegida)
  // While miTelefono has not answered, join turns both missing values into empty text and the
  // guess rests on the user agent.
  const supuesta = marcaDe([telefono?.marca, telefono?.modelo, navigator.userAgent].join(' '))
  const actual = marca ?? supuesta
  const { pasos, ojo } = pasosPara(actual, configuracion.sitio)

  return (
    <section className="mt-4">
      <h4 className="font-medio">Paso a paso en tu {MARCAS[actual]}</h4>
      <Selector
        aria-label="Cambiar de teléfono"
        value={actual}
        onChange={({ currentTarget }) => {
          // The cast holds because the options are the keys of MARCAS. The variable serves later
          // guides; the state redraws this one.
          elegida = currentTarget.value as Marca
          setMarca(elegida)
        }}
      >
        {Object.entries(MARCAS).map(([id, nombre]) => (
          <option key={id} value={id}>
            {nombre}
          </option>
        ))}
      </Selector>
      <ol className="mt-3 grid list-decimal gap-2 pl-5">
        {pasos.map(paso => (
          <li key={paso}>{paso}</li>
        ))}
      </ol>
      <p className="nota mt-3">⚠️ {ojo}</p>
    </section>
  )
}
