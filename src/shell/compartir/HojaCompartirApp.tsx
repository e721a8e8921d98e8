/*
 * Shows a page for passing the app on: a QR code to scan, a main button, and rows for the link or
 * a poster image. On a phone the main button tries to hand over the app file and falls back to the
 * link; in a browser it sends the link directly. The texts, the QR and the poster are built from
 * the same `DESCARGA` address. Whatever cannot be shared as text ends in the clipboard, with a
 * notice.
 */
import { Capacitor, registerPlugin } from '@capacitor/core'
import Image from 'lucide-react/icons/image'
import Link from 'lucide-react/icons/link'
import { useState } from 'react'
import { mostrarAviso } from '../avisos/avisos.ts'
import { PaginaConVuelta } from '../capas/PaginaConVuelta.tsx'
import { configuracion } from '../configuracion.ts'
import { Boton } from '../kit/Boton.tsx'
import { Fila } from '../kit/Fila.tsx'
import { Llama } from '../kit/luz.tsx'
import { copiar, Share } from './compartir.ts'
import { SITIO_DESCARGA } from './firma.ts'
import { codigoQr, HUECO_QR } from './qr.ts'
import './compartirApp.css'

/**
 * It resolves with no value, so a rejection is the one sign that the app could not be handed over.
 */
const PasarApp = registerPlugin<{ compartirApk(): Promise<void> }>('PasarApp')

/**
 * Trailing slashes go first, so a configured site ending in `/` or `//` still gets a single one
 * before `descargar`.
 */
const DESCARGA = `${configuracion.sitio.replace(/\/+$/, '')}/descargar`
const QUE_ES = `Te paso Pradelo, la app de ${configuracion.lema}`

/** Para darle Pradelo a alguien: con la cámara, mandándole la aplicación o el enlace, o en un cartel. */
export function HojaCompartirApp({ volverA, onCerrar }: { volverA: string; onCerrar: () => void }) {
  const [creando, setCreando] = useState(false)
  const enTelefono = Capacitor.isNativePlatform()

  async function enviarCartel() {
    setCreando(true)
    try {
      // The drawing code is loaded on demand, both modules at once. If either fails to load, the
      // `catch` below gives the same notice as a failed drawing.
      const [{ dibujarCartel }, { compartirImagen }] = await Promise.all([
        import('./dibujarCartel.ts'),
        import('./imagen.ts'),
      ])
      const envio = await compartirImagen(await dibujarCartel(DESCARGA), 'pradelo-qr.png', 'Descarga Pradelo')
      // Other results need no notice here; a download does, because otherwise nothing on the page
      // tells where the image went.
      if (envio === 'descarga') mostrarAviso('Imagen guardada en tus descargas.')
      if (envio === 'fallo') mostrarAviso('No se pudo crear la imagen.')
    } catch {
      mostrarAviso('No se pudo crear la imagen.')
    }
    // Reached after success and failure alike, since the `catch` does not rethrow. Left at `true`,
    // the row would stay at «Creando…» and ignore every further tap.
    setCreando(false)
  }

  return (
    <PaginaConVuelta
      titulo="Comparte Pradelo"
      nota={
        <>
          Que lo escanee con la cámara: <b>se instala desde ahí</b>.
        </>
      }
      volverA={volverA}
      alCerrar={onCerrar}
    >
      <Codigo />
      <p className="nota text-center">{SITIO_DESCARGA}</p>
      {enTelefono ? (
        <Boton variante="fuerte" ancho className="mt-6" onClick={enviarApp}>
          Enviar la app
        </Boton>
      ) : (
        <Boton variante="fuerte" ancho className="mt-6" onClick={enviarEnlace}>
          Enviar el enlace
        </Boton>
      )}
      <div className="lista corta arriba">
        {enTelefono && <Fila margen={<Link />} nombre="Enviar el enlace" onClick={enviarEnlace} />}
        <Fila
          margen={<Image />}
          nombre={creando ? 'Creando…' : 'Enviar el QR como imagen'}
          detalle="Para un estado de WhatsApp o para imprimirla"
          aria-busy={creando}
          onClick={() => !creando && enviarCartel()}
        />
      </div>
    </PaginaConVuelta>
  )
}

function Codigo() {
  // The drawing uses one unit per QR module. The `viewBox` adds 3 on each side as a light margin:
  // a code of 29 modules gets a box of 35.
  const { lado, trazo } = codigoQr(DESCARGA)
  const hueco = lado * HUECO_QR
  // Same as `(lado - hueco) / 2`: the white square sits in the middle of the code, leaving room
  // for the flame.
  const centro = lado / 2 - hueco / 2
  return (
    <div className="qr">
      <svg viewBox={`-3 -3 ${lado + 6} ${lado + 6}`} role="img" aria-label="Código QR para descargar Pradelo">
        <path d={trazo} fill="#0b1020" shapeRendering="crispEdges" />
        <rect x={centro} y={centro} width={hueco} height={hueco} fill="#fff" />
      </svg>
      <Llama />
    </div>
  )
}

/** El archivo de la aplicación, a un teléfono cercano; si no se puede, el enlace. */
async function enviarApp() {
  try {
    await PasarApp.compartirApk()
  } catch {
    await enviar(`${QUE_ES}. Bájala aquí y tócala para instalarla: ${DESCARGA}`)
  }
}

const enviarEnlace = () =>
  enviar(`${QUE_ES}: despertador, agenda, Biblia y devocionales. Descárgala aquí: ${DESCARGA}`)

/**
 * A share sheet closed without choosing also rejects in the browser, so changing one's mind leaves
 * the text copied as well. The notice tells that apart from a copy that failed too.
 */
async function enviar(text: string) {
  try {
    if (Capacitor.isNativePlatform()) await Share.share({ title: 'Pradelo', text, dialogTitle: 'Pradelo' })
    else await navigator.share({ title: 'Pradelo', text })
  } catch {
    const copiado = (await copiar(text)) === 'copiado'
    mostrarAviso(copiado ? 'Enlace copiado. Pégalo donde quieras.' : 'No se pudo compartir.')
  }
}
