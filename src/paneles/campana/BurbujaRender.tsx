import './burbuja.css'
import { useEffect, useState } from 'react'
import { pedirComoDueno } from '../../mantenimiento/metricas/panel.ts'
import type { RenderCampana } from './pedir.ts'
import { comoVa } from './render.ts'

const CADA_MS = 20_000

/** Cómo va el vídeo que se está haciendo para la campaña. Donde no se hacen vídeos, se pregunta una vez. */
export function BurbujaRender() {
  const [render, setRender] = useState<RenderCampana | null>(null)
  const [visto, setVisto] = useState(Date.now)
  const [abierta, setAbierta] = useState(true)

  useEffect(() => {
    const fin = new AbortController()
    async function preguntar() {
      if (document.hidden) return
      setVisto(Date.now())
      try {
        const { render } = await pedirComoDueno('/campana/render', {})
        if (!fin.signal.aborted) setRender(render)
      } catch (fallo) {
        if (fin.signal.aborted) return
        const { estado } = Object((fallo as Error).cause) as { estado?: number }
        // Sin respuesta, lo último que se supo sigue valiendo hasta que envejece.
        if (estado) setRender(null)
        if (estado === 501) dejar()
      }
    }
    const reloj = setInterval(preguntar, CADA_MS)
    function dejar() {
      fin.abort()
      clearInterval(reloj)
    }
    document.addEventListener('visibilitychange', preguntar, { signal: fin.signal })
    preguntar()
    return dejar
  }, [])

  const va = render && comoVa(render, visto)
  if (!va) return null
  const { nombre, texto, porciento, corto } = va
  return (
    <button
      type="button"
      className="burbuja-render toque"
      aria-label={`Render de ${nombre}: ${texto}`}
      aria-expanded={abierta}
      onClick={() => setAbierta(!abierta)}
    >
      <span className="signo">🎬</span>
      {abierta ? (
        <span className="min-w-0">
          <span className="block truncate">Vídeo: {nombre}</span>
          <span className="block truncate">{texto}</span>
        </span>
      ) : (
        corto
      )}
      <i style={{ width: `${porciento}%` }} />
    </button>
  )
}
