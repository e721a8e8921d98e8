import { useEffect, useState } from 'react'

/** Un lector de pantalla tarda en fijarse en la región recién puesta, y lo que se va enseguida no hay que decirlo. */
const ESPERA_MS = 150
const SE_QUITA_MS = 7000

/**
 * Lo dice un lector de pantalla al aparecer y cada vez que cambia, esté lo que esté abierto encima; no se ve. Va a
 * una región que es de toda la página y no se quita: lo que nace ya escrito dentro de la suya, muchos lo callan.
 */
export function Anuncio({ children: texto }: { children?: string | false }) {
  useEffect(() => {
    if (!texto) return
    const region = regionDeAnuncios()
    const reloj = setTimeout(() => {
      const frase = document.createElement('p')
      frase.textContent = texto
      region.append(frase)
      setTimeout(() => frase.remove(), SE_QUITA_MS)
    }, ESPERA_MS)
    return () => clearTimeout(reloj)
  }, [texto])
  return null
}

/** Lo que se acaba no deja nada a la vista: se dice en ese momento. */
export function AnuncioAlAcabar({ si, children }: { si: boolean; children: string }) {
  const [acabo, setAcabo] = useState(false)
  useEffect(() => {
    if (!si) return
    setAcabo(false)
    return () => setAcabo(true)
  }, [si])
  return <Anuncio>{acabo && children}</Anuncio>
}

function regionDeAnuncios(): HTMLElement {
  const puesta = document.getElementById('anuncios')
  if (puesta) return puesta
  const region = document.createElement('div')
  region.id = 'anuncios'
  // Por encima de todo: lo que queda detrás de un diálogo no se oye.
  region.className = 'oculto z-aviso'
  region.role = 'status'
  // Cada frase se dice sola, sin repetir la anterior.
  region.ariaAtomic = 'false'
  return document.body.appendChild(region)
}
