/*
 * Lists the saved phrases with a search field, and lets each one be shared, published on the
 * person's profile or removed. The list and the published ids come from hooks, while each row
 * keeps only its own busy state. Publishing, unpublishing and removing all pass through hacer,
 * which reports the result as a notice.
 */
import { useState } from 'react'
import {
  dejarDeGuardar,
  despublicarFrase,
  publicarFrase,
  usarMisFrasesPublicadas,
} from '../../personas/muro/frases.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { type FraseFavorita, usarFavoritas } from '../../shell/compartir/favoritas.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { compartirYDecir } from './compartirYDecir.ts'

/** Las frases que la persona guardó, de aquí y de otras pantallas. */
export function Guardadas() {
  const [consulta, setConsulta] = useState('')
  // Read twice on purpose: the full list drives the count and the empty state, the filtered one
  // the rows. If the empty state used the filtered list, a search without hits would take away the
  // search field as well.
  const todas = usarFavoritas()
  const halladas = usarFavoritas(consulta)
  const publicadas = usarMisFrasesPublicadas()
  return (
    <section className="grupo">
      <Desplegable id="mensajes-guardados" titulo="♡ Guardadas" resumen={cuantas(todas.length)}>
        {todas.length === 0 ? (
          <p className="nota">
            Todavía no has guardado ninguna. Toca el ♡ que hay junto a cualquier frase o mensaje, aquí o en la
            pantalla de Hoy.
          </p>
        ) : (
          <>
            <Entrada
              type="search"
              placeholder="Buscar entre las guardadas…"
              aria-label="Buscar entre las guardadas"
              value={consulta}
              onInput={({ currentTarget }) => setConsulta(currentTarget.value)}
            />
            <ul className="guardadas">
              {halladas.map(frase => (
                <Guardada key={frase.id} frase={frase} publicada={publicadas.includes(frase.id)} />
              ))}
            </ul>
            {halladas.length === 0 && (
              <p className="nota arriba">Ninguna guardada dice «{consulta.trim()}».</p>
            )}
          </>
        )}
      </Desplegable>
    </section>
  )
}

/**
 * Only 1 takes the singular, so an empty list reads "0 frases".
 */
const cuantas = (n: number) => (n === 1 ? '1 frase' : `${n} frases`)

function Guardada({ frase, publicada }: { frase: FraseFavorita; publicada: boolean }) {
  const [ocupada, setOcupada] = useState(false)
  const { id, texto, fuente, tema, guardada } = frase

  // Receives a promise already under way and disables the publish and remove buttons until it
  // settles. Sharing stays available meanwhile.
  async function hacer(cambio: Promise<unknown>, hecho: string) {
    setOcupada(true)
    // Both outcomes are handled in the same then, so a rejected change becomes a notice and the
    // line that frees the buttons is still reached.
    await cambio.then(
      () => mostrarAviso(hecho),
      fallo => mostrarAviso(fraseDeFallo(fallo, NO_SE_PUDO, 'No se pudo. Prueba otra vez.')),
    )
    setOcupada(false)
  }

  // Taking a phrase off the profile happens at once, but putting it there asks first because
  // others will be able to read it under the person's name. Declining leaves everything as it was.
  async function enMiPerfil() {
    if (publicada) return hacer(despublicarFrase(id), 'Quitada de tu perfil.')
    const seguro = await pedirConfirmacion(
      'Aparecerá en tu perfil con tu nombre, y lo puede leer cualquiera. Puedes quitarla cuando quieras.',
      { si: 'Ponerla en mi perfil', peligro: false },
    )
    if (seguro) await hacer(publicarFrase(frase), 'En tu perfil. Cualquiera puede leerla.')
  }

  // The date and the theme are joined after dropping empty values, so a phrase without a theme
  // shows no trailing dot.
  return (
    <li>
      <p className="gente whitespace-pre-line">{texto}</p>
      {fuente && <p className="nota">— {fuente}</p>}
      <p className="nota">{[DIA.format(guardada), tema].filter(Boolean).join(' · ')}</p>
      <p className="tres-palabras">
        <button type="button" className="palabra toque" onClick={() => compartirYDecir({ texto, fuente })}>
          Compartir
        </button>
        <button
          type="button"
          className="palabra toque"
          aria-pressed={publicada}
          disabled={ocupada}
          onClick={enMiPerfil}
        >
          {publicada ? '🌐 En mi perfil' : 'A mi perfil'}
        </button>
        <button
          type="button"
          className="palabra toque"
          disabled={ocupada}
          onClick={() => hacer(dejarDeGuardar(id), 'Quitada de guardadas.')}
        >
          Quitar
        </button>
      </p>
    </li>
  )
}

/**
 * One formatter shared by all rows, giving day and short month without the year. It sits below the
 * components that use it, which works because they read it only when rendering, after the module
 * has loaded.
 */
const DIA = new Intl.DateTimeFormat('es', { day: 'numeric', month: 'short' })

/**
 * Sentences for failures the person can solve alone; hacer passes them to fraseDeFallo along with
 * a general sentence.
 */
const NO_SE_PUDO = {
  'sin-cuenta': 'Para enseñarla hace falta entrar: Más → Mi cuenta.',
  'sin-perfil': 'Primero completa tu perfil en Más → Mi cuenta.',
}
