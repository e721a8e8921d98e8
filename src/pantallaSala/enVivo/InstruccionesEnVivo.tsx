/*
 * Walks someone through starting a TikTok LIVE from their phone, then lets them confirm that it is
 * running. The page keeps no state: confirming calls transmitir, while cancelling or closing the
 * page calls cerrarEnVivo.
 */
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { cerrarEnVivo, transmitir } from './estado.ts'

/** Lo que hace en TikTok quien va a enseñar la pantalla de su teléfono. */
export function InstruccionesEnVivo() {
  // The order of the steps matters. Screen capture with audio is started in TikTok first, and only
  // then does the user return here to confirm. Nothing in this component checks that the LIVE
  // exists, so the button relies on the user's word.
  return (
    <PaginaEncima nombre="TikTok LIVE desde el teléfono" deNoche alCerrar={cerrarEnVivo}>
      <div className="pagina">
        <h1 className="titulo">TikTok LIVE desde el teléfono</h1>
        <ol className="pasos-en-vivo">
          <li>
            Abre <b>TikTok</b> → <b>＋</b> → <b>LIVE</b> → elige <b>«Juegos para móvil»</b> o{' '}
            <b>«Compartir pantalla»</b>. Ponle título, por ejemplo «Devocional 5 a. m. 🙏».
          </li>
          <li>
            Toca <b>Transmitir en directo</b> y, cuando Android pregunte, permite grabar la pantalla{' '}
            <b>con el audio del teléfono</b>.
          </li>
          <li>Vuelve aquí a Pradelo y toca «Ya estoy en vivo».</li>
        </ol>
        <p className="nota">
          Pradelo pone la sala a sonar para que TikTok la recoja. Tendrás la sala normal, con la lectura en
          grande y todos tus botones: lo que veas tú es lo que verán en el LIVE. Tenla abierta a pantalla
          completa, no en la ventanita. Para terminar, toca «Terminar» arriba y luego termina el LIVE en
          TikTok.
        </p>
      </div>
      <footer className="pie">
        <Boton variante="fuerte" ancho onClick={transmitir}>
          Ya estoy en vivo
        </Boton>
        <Boton variante="fantasma" ancho onClick={cerrarEnVivo}>
          Cancelar
        </Boton>
      </footer>
    </PaginaEncima>
  )
}
