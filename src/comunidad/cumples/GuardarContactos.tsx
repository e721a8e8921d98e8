/*
 * Turns the directory into one vCard file, hands it to the phone's sharing or downloads it, and
 * then says what to do next.
 */
import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { EntradaDirectorio } from './cumples.ts'

/** Pasa el directorio entero a la agenda del teléfono. */
export function GuardarContactos({ directorio }: { directorio: EntradaDirectorio[] }) {
  const [resultado, setResultado] = useState('')

  async function guardar() {
    // Both modules load on the tap, together, so drawing the button doesn't bring them in.
    const [{ vcard }, { compartirImagen }] = await Promise.all([
      import('./vcard.ts'),
      import('../../shell/compartir/imagen.ts'),
    ])
    const archivo = new Blob([vcard(directorio)], { type: 'text/vcard' })
    const como = await compartirImagen(archivo, 'hermanos-devocionales.vcf', 'Agregar a mis contactos')
    setResultado(COMO_FUE[como])
  }

  return (
    <>
      <Boton variante="fantasma" ancho className="mt-4" onClick={guardar}>
        ＋ Agregar a los {directorio.length} a mis contactos
      </Boton>
      <p className="nota" role="status">
        {resultado}
      </p>
    </>
  )
}

/**
 * The keys are the outcomes of compartirImagen; a new outcome there needs its text here.
 */
const COMO_FUE = {
  compartido: 'Elige «Contactos» en el menú y confirma: se agregan todos de una vez.',
  descarga: 'Se descargó el archivo: ábrelo y confirma, y se añaden todos de una vez.',
  fallo: 'No se pudo crear el archivo.',
}
