/*
 * Shows the gospel as five short truths, one per finger, and offers them as a text to share. The
 * page and the shared text are both built from DEDOS_EVANGELIO, so a changed phrase or reference
 * reaches both. The two components are separate because the parent puts the share button in its
 * footer.
 */
import { useState } from 'react'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { CitaDesplegable } from './CitaDesplegable.tsx'
import { DEDOS_EVANGELIO } from './contenido.ts'

const TITULO = 'El evangelio en una mano'

/**
 * Built once on load. A finger with two references becomes «✋ Jesús murió por ti (Romanos 5:8; 1
 * Corintios 15:3-4)»; the semicolon keeps them apart. The blank lines inside the template are part
 * of the message.
 */
const TARJETA = `✋ ${TITULO}

${DEDOS_EVANGELIO.map(({ emoji, frase, citas }) => `${emoji} ${frase} (${citas.join('; ')})`).join('\n')}

🙏 Pradelo: la app para vivir la ${configuracion.lema} en comunidad. Gratis.
📲 ${SITIO_DESCARGA}`

export function ManoEvangelio() {
  return (
    <>
      <Etiqueta>Paso 3 · Sembrar la Palabra</Etiqueta>
      <h1 className="nombre">
        El evangelio
        <br />
        en una mano
      </h1>
      <p className="nota mt-2">Un dedo, una verdad. Toca el versículo para leerlo.</p>
      <ol className="dedos">
        {DEDOS_EVANGELIO.map(({ emoji, frase, citas }) => (
          <li key={frase} className="fila">
            <span className="margen signo" aria-hidden="true">
              {apartarSigno(emoji)[0]}
            </span>
            <div className="cosa">
              <b>{frase}</b>
              <div className="nota flex flex-wrap gap-x-4">
                {citas.map(cita => (
                  <CitaDesplegable key={cita} cita={cita} />
                ))}
              </div>
            </div>
          </li>
        ))}
      </ol>
    </>
  )
}

export function CompartirMano() {
  const [como, setComo] = useState('')
  async function compartir() {
    const envio = await compartirTexto(TARJETA, TITULO, false)
    // The result of sharing picks the notice. The spread goes first so that the local wording for
    // copiado replaces the shared one.
    setComo({ ...COMO_FUE, copiado: 'Copiado: pégalo en WhatsApp.' }[envio])
  }
  return (
    <>
      <Boton variante="fuerte" ancho onClick={compartir}>
        📤 Compartir la tarjeta
      </Boton>
      <p className="nota text-center" role="status">
        {como}
      </p>
    </>
  )
}
