/*
 * Displays the summary of one recording and lets the person share it, copy it or have it made
 * again. The work lives in the shared usarResumenes store, not here: opening the sheet asks for
 * the summary, and progress, text or error come back through the entry under the file name.
 * Closing the sheet therefore stops nothing.
 */
import { useEffect, useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { compartirTexto, copiar } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { fechaDeGrabacion, type Grabacion } from '../grabacion.ts'
import { abrirResumen, hacerResumen, usarResumenes } from './resumenes.ts'

interface Props {
  grabacion: Grabacion
  alCerrar: () => void
}

/** Lo que se dijo en una reunión grabada, listo para quienes no estuvieron. */
export function HojaResumen({ grabacion, alCerrar }: Props) {
  const { estado, texto, fallo } = usarResumenes(resumenes => resumenes[grabacion.nombre]) ?? {}
  // Safe to run again: abrirResumen returns at once if the entry has a state or a text. A failed
  // entry has neither, so reopening the sheet looks for a saved text and otherwise retries.
  useEffect(() => abrirResumen(grabacion), [grabacion])
  // Each step replaces the whole entry, so the old text leaves the screen while a new one is made.
  const otraVez = () => void hacerResumen(grabacion)
  return (
    <Hoja nombre="Resumen" alCerrar={alCerrar}>
      <h2 className="titulo">Resumen</h2>
      <p className="nota">{fechaDeGrabacion(grabacion)}</p>
      {fallo && (
        <div className="mt-5">
          <Perdido accion={{ texto: 'Reintentar', hacer: otraVez }}>{fallo}</Perdido>
        </div>
      )}
      {estado && (
        <div className="mt-5">
          <Espera>{estado}</Espera>
          <p className="nota mt-3">Una hora de reunión tarda un par de minutos. Puedes cerrar: sigue solo.</p>
        </div>
      )}
      {texto && <Hecho texto={texto} alRepetir={otraVez} />}
    </Hoja>
  )
}

function Hecho({ texto, alRepetir }: { texto: string; alRepetir: () => void }) {
  const [dicho, setDicho] = useState('')
  async function compartir() {
    // Any result other than 'compartido' falls through to copying, so the text can still be pasted
    // by hand. A successful share clears the earlier message.
    if ((await compartirTexto(texto, 'Resumen')) === 'compartido') return setDicho('')
    setDicho((await copiar(texto)) === 'copiado' ? 'Copiado: pégalo en WhatsApp.' : 'No se pudo compartir.')
  }
  const alCopiar = async () =>
    setDicho((await copiar(texto)) === 'copiado' ? 'Copiado.' : 'No se pudo copiar.')
  return (
    <>
      <p className="gente my-5 max-h-[50dvh] overflow-y-auto whitespace-pre-line wrap-anywhere">{texto}</p>
      <div className="dos">
        <Boton variante="fuerte" onClick={compartir}>
          Compartir
        </Boton>
        <Boton onClick={alCopiar}>Copiar</Boton>
      </div>
      <p className="nota mt-3" role="status">
        {dicho}
      </p>
      <button type="button" className="palabra toque" onClick={alRepetir}>
        Hacerlo otra vez
      </button>
    </>
  )
}
