import Bookmark from 'lucide-react/icons/bookmark'
import { useState } from 'react'
import { guardarVideo } from '../../salas/videos/listas.ts'
import { tituloDeYoutube } from '../../salas/videos/youtube.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'

const COMO_VA = {
  '': 'Guardar para ver luego',
  guardando: 'Guardando…',
  guardado: '✓ Guardado en Juntos → Hermanos → Videos guardados',
  fallo: 'No se pudo guardar. Reintentar',
}

/** Guarda para uno el vídeo de YouTube que se ve en la sala. Con una `key` por vídeo, cada uno empieza sin guardar. */
export function BotonVerLuego({ id }: { id: string }) {
  const [como, setComo] = useState<keyof typeof COMO_VA>('')
  async function guardar() {
    if (como === 'guardando' || como === 'guardado') return
    setComo('guardando')
    try {
      await guardarVideo('verLuego', { id, titulo: await tituloDeYoutube(id) })
      setComo('guardado')
    } catch {
      setComo('fallo')
    }
  }
  return (
    <>
      <Fila
        margen={<Bookmark />}
        nombre={COMO_VA[como]}
        aria-disabled={como === 'guardado'}
        onClick={guardar}
      />
      <Anuncio>{como && COMO_VA[como]}</Anuncio>
    </>
  )
}
