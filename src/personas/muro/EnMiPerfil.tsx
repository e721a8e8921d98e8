/*
 * Lets someone show a saved phrase in their profile or take it down. Publishing goes through a
 * question first, because anyone will be able to read it; taking it down happens at the first tap.
 * Both paths end in cambiar, which decides by whether the phrase is among those published and
 * reports the outcome in a notice.
 */
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import type { FraseFavorita } from '../../shell/compartir/favoritas.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { despublicarFrase, publicarFrase, usarMisFrasesPublicadas } from './frases.ts'

/** Junto a una frase guardada: la enseña en el perfil de quien la guardó, o la quita de ahí. */
export function EnMiPerfil({ frase }: { frase: FraseFavorita }) {
  const publicada = usarMisFrasesPublicadas().includes(frase.id)
  const [preguntando, setPreguntando] = useState(false)
  const [haciendo, setHaciendo] = useState(false)

  // Serves both buttons, the confirmation and the one that takes it down. `publicada` keeps the
  // value it had at the tap, so the notice describes what was done even if the list changes
  // meanwhile.
  async function cambiar() {
    // Hides the confirmation at once, so it cannot be tapped again while the phrase is on its way.
    setPreguntando(false)
    setHaciendo(true)
    // Success and failure both become a text, so a rejected request still reaches the lines below
    // and the button is enabled again.
    const aviso = await (publicada ? despublicarFrase(frase.id) : publicarFrase(frase)).then(
      () => (publicada ? 'Quitada de tu perfil.' : 'En tu perfil. Cualquiera puede leerla.'),
      fallo => fraseDeFallo(fallo, FALLOS, 'No se pudo. Prueba otra vez.'),
    )
    setHaciendo(false)
    mostrarAviso(aviso, { ms: 4000 })
  }

  return (
    <>
      <button
        type="button"
        className="palabra toque"
        disabled={haciendo}
        aria-expanded={publicada ? undefined : preguntando}
        onClick={() => (publicada ? cambiar() : setPreguntando(!preguntando))}
      >
        {haciendo ? '…' : publicada ? '🌐 en mi perfil' : 'a mi perfil'}
      </button>
      {preguntando && (
        <div>
          <p>
            Aparecerá en tu perfil con tu nombre, y <b className="font-fuerte">lo puede leer cualquiera</b>.
            Puedes quitarla cuando quieras.
          </p>
          <Boton variante="fuerte" ancho onClick={cambiar}>
            Ponerla en mi perfil
          </Boton>
          <Boton variante="fantasma" ancho onClick={() => setPreguntando(false)}>
            Dejarlo
          </Boton>
        </div>
      )}
    </>
  )
}

/**
 * Sentences for the failures the person can solve; fraseDeFallo also gets a general one for the
 * rest.
 */
const FALLOS = {
  'sin-cuenta': 'Para enseñarla hace falta entrar: Más → Mi cuenta.',
  'sin-perfil': 'Primero completa tu perfil en Más → Mi cuenta.',
}
