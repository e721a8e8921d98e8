import X from 'lucide-react/icons/x'
import { useLayoutEffect, useRef, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { type MedioPublicacion, nombreDelMedio } from './calendario.ts'
import { direccionDeMedio } from './sitio.ts'

interface Props {
  medios: MedioPublicacion[]
  inicio: number
  titulo: string
  onCerrar: () => void
}

/** Lo que se publica, a toda pantalla: se pasa con el dedo. */
export function VisorMedios({ medios, inicio, titulo, onCerrar }: Props) {
  const [enVista, setEnVista] = useState(inicio)
  const tira = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (tira.current) tira.current.scrollLeft = inicio * tira.current.clientWidth
  }, [inicio])
  return (
    <PaginaEncima nombre={titulo} deNoche alCerrar={onCerrar}>
      <header className="visor-cabeza">
        <p className="nota">
          {enVista + 1} de {medios.length} · {nombreDelMedio(medios[enVista], enVista)}
        </p>
        <button type="button" className="solo toque" aria-label="Cerrar" onClick={onCerrar}>
          <X />
        </button>
      </header>
      <div
        ref={tira}
        className="visor-tira"
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          setEnVista(Math.round(scrollLeft / clientWidth))
        }
      >
        {medios.map((medio, n) =>
          medio.tipo === 'video' ? (
            // biome-ignore lint/a11y/useMediaCaption: lo que se publica no trae subtítulos aparte.
            <video
              key={medio.url}
              src={direccionDeMedio(medio.url)}
              poster={direccionDeMedio(medio.mini)}
              controls
              playsInline
              preload="none"
            />
          ) : (
            <img key={medio.url} src={direccionDeMedio(medio.url)} alt={nombreDelMedio(medio, n)} />
          ),
        )}
      </div>
      <p className="visor-puntos" aria-hidden="true">
        {medios.map((medio, n) => (
          <i key={medio.url} data-esta={n === enVista || undefined} />
        ))}
      </p>
    </PaginaEncima>
  )
}
