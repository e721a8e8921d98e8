/*
 * Edits the whole directory as text, one person per line. What was read is turned into text by
 * comoPegado, and leerPegado turns the text back into people on each render, so the count on
 * screen and the list that is saved are the same. Saving sends that entire list, not just the
 * lines that changed.
 */
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoPegado, type EntradaDirectorio, leerPegado } from './cumples.ts'
import { guardarDirectorio, traerDirectorio } from './datos.ts'
import { olvidarLosDeHoy } from './usarCumples.ts'

/** Los teléfonos de los hermanos de madrugada: se pegan todos a la vez, o se corrige uno. */
export function PegarDirectorio({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor, repetir } = usarCarga(traerDirectorio, [])
  // Undefined means untouched, and keeps the save button disabled; an empty string means the text
  // was erased, which counts as a change.
  const [escrito, setEscrito] = useState<string>()
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState(false)
  // With || instead of ??, erasing everything would bring the old text straight back.
  const texto = escrito ?? comoPegado(valor ?? [])
  const gente = leerPegado(texto)

  async function guardar() {
    setGuardando(true)
    setFallo(false)
    try {
      await guardarDirectorio(gente)
      // Only after the save has succeeded, so that whatever is read again finds the new directory.
      olvidarLosDeHoy()
      mostrarAviso(`Guardado: ${cuantos(gente)}.`)
      onCerrar()
    } catch {
      setFallo(true)
      // Released only on failure, to allow another try with the text intact. On success the button
      // stays disabled while the page closes.
      setGuardando(false)
    }
  }

  // No save button until the directory has been read, so a failed read can't be followed by saving
  // over it. An empty directory is still an array, which is truthy, and does get the button.
  const pie = valor && (
    <>
      {fallo && <Perdido>No se pudo guardar. Mira tu conexión.</Perdido>}
      <Boton
        variante="fuerte"
        ancho
        deshabilitado={guardando || (escrito === undefined && 'No hay nada que guardar.')}
        onClick={guardar}
      >
        {guardando ? 'Guardando…' : 'Guardar'}
      </Boton>
    </>
  )

  return (
    <PaginaConVuelta
      titulo="Directorio"
      nota="Lo ven los hermanos de las 5 a. m., en Juntos."
      volverA="Juntos"
      alCerrar={onCerrar}
      pie={pie}
    >
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo leer el que hay. Mira tu conexión.
        </Perdido>
      )}
      {valor && (
        <>
          <p className="arriba" id="como-se-pega">
            Una persona por renglón: nombre, ciudad, teléfono.
          </p>
          <AreaTexto
            className="mt-3"
            rows={12}
            aria-label="Los hermanos"
            aria-describedby="como-se-pega"
            placeholder="Marta Ríos, Bogotá, +57 300 123 4567"
            value={texto}
            onChange={({ currentTarget }) => setEscrito(currentTarget.value)}
          />
          <p className="nota mt-2" role="status">
            {cuantos(gente)}
          </p>
        </>
      )}
    </PaginaConVuelta>
  )
}

/** «12 hermanos, 2 sin teléfono» */
function cuantos(gente: EntradaDirectorio[]): string {
  // An empty phone counts as missing. One person without a phone gives "1 hermano, 1 sin
  // teléfono"; nobody at all gives "0 hermanos".
  const sinTelefono = gente.filter(({ telefono }) => !telefono).length
  const total = gente.length === 1 ? '1 hermano' : `${gente.length} hermanos`
  return sinTelefono > 0 ? `${total}, ${sinTelefono} sin teléfono` : total
}
