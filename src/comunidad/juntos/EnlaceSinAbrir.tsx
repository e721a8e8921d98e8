/*
 * Shows a sheet with an address that could not be opened, as selectable text and with a button to
 * copy it.
 */
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { copiar } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'

/** El teléfono no quiso abrir un enlace: queda llevárselo a mano. */
export function EnlaceSinAbrir({ url, alCerrar }: { url: string; alCerrar: () => void }) {
  return (
    <Hoja nombre="No se pudo abrir" alCerrar={alCerrar}>
      <p>No se pudo abrir. Copia la dirección y pégala en tu navegador:</p>
      <p className="nota arriba select-text wrap-anywhere">{url}</p>
      <Boton variante="fuerte" ancho className="mt-5" onClick={() => copiar(url).then(alCerrar)}>
        Copiar el enlace
      </Boton>
      <Boton variante="fantasma" ancho onClick={alCerrar}>
        Cerrar
      </Boton>
    </Hoja>
  )
}
