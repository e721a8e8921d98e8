/*
 * Draws a small imitation of the Play Store account screen and, below it, the steps to find the
 * address, with no props or state.
 */
import './postulaciones.css'

/** Dónde se ve con qué correo instala uno sus aplicaciones. */
export function GuiaCorreoPlay() {
  // The drawing is hidden from screen readers because the list says the same in words. Its marks 1
  // and 2 are typed by hand and match the first two steps, so reordering the steps means
  // renumbering the drawing.
  return (
    <section aria-label="¿Cuál es el correo de tu Play Store?">
      <h3 className="font-medio">¿Cuál es el correo de tu Play Store?</h3>
      <div className="tienda" aria-hidden="true">
        <p>
          <span>Buscar apps…</span>
          <b>G</b>
          <i>1</i>
        </p>
        <div>
          <b>Tu nombre</b>
          <span>
            <mark>tunombre@gmail.com</mark>
            <i>2</i>
          </span>
          <small>Gestionar cuenta</small>
        </div>
      </div>
      <ol className="grid list-decimal gap-2 pl-5">
        <li>
          Abre la <b className="font-fuerte">Play Store</b> y toca <b className="font-fuerte">tu foto</b>,
          arriba a la derecha.
        </li>
        <li>
          El correo que sale <b className="font-fuerte">debajo de tu nombre</b> es el de tu Play Store.
          Escríbelo igual aquí.
        </li>
        <li>
          Con ese correo te damos acceso a Pradelo en Google Play, y la app se te actualiza sin problemas.
        </li>
      </ol>
    </section>
  )
}
