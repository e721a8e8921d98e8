import { useEffect, useState } from 'react'
import { cargarModulo } from '../contenido/cargar.ts'
import type { datosDe } from './certificado.ts'

const TRAS_LA_ULTIMA_LETRA_MS = 350

interface Imagen {
  archivo: Blob
  /** Con que se enseña. */
  direccion: string
}

/** La imagen de esos datos: hasta que está, y si no se puede, queda la de antes. */
export function usarCertificado(modulo: number, datos: ReturnType<typeof datosDe>) {
  const [imagen, setImagen] = useState<Imagen>()
  const [fallo, setFallo] = useState(false)
  const [vez, setVez] = useState(0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: con otra `vez` se dibuja de nuevo.
  useEffect(() => {
    let vigente = true
    const reloj = setTimeout(async () => {
      try {
        const [{ dibujarCertificado }, { versiculoClave }] = await Promise.all([
          import('./dibujarCertificado.ts'),
          cargarModulo(String(modulo)),
        ])
        const archivo = await dibujarCertificado({ ...datos, versiculo: versiculoClave })
        if (!vigente) return
        setImagen({ archivo, direccion: URL.createObjectURL(archivo) })
        setFallo(false)
      } catch {
        if (vigente) setFallo(true)
      }
    }, TRAS_LA_ULTIMA_LETRA_MS)
    return () => {
      vigente = false
      clearTimeout(reloj)
    }
  }, [modulo, datos, vez])

  useEffect(() => {
    if (imagen) return () => URL.revokeObjectURL(imagen.direccion)
  }, [imagen])

  return { imagen, fallo, repetir: () => setVez(vez + 1) }
}
