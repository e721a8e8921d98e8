import { useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { TUTORIALES } from './tutoriales.ts'
import { tutorialesVistos } from './vistos.ts'

interface Props {
  onAbrir: (id: string) => void
  onCerrar: () => void
}

export function CentroDeTutoriales({ onAbrir, onCerrar }: Props) {
  const [vistos] = useState(tutorialesVistos)
  return (
    <PaginaEncima nombre="Tutoriales" alCerrar={onCerrar}>
      <div className="pagina">
        <header className="flex items-center">
          <h1 className="titulo flex-1">Tutoriales</h1>
          <button type="button" className="palabra toque" onClick={onCerrar}>
            Cerrar
          </button>
        </header>
        <p className="nota">Cortos y con dibujos: un minuto cada uno. Vuelve cuando quieras.</p>
        <div className="lista corta arriba">
          {TUTORIALES.map(({ id, icono, titulo, resumen, pasos }) => (
            <Fila
              key={id}
              nombre={`${icono} ${titulo}`}
              detalle={`${resumen} · ${pasos.length} pasos`}
              acto={vistos.has(id) ? <span className="vivo">✓ visto</span> : '›'}
              onClick={() => onAbrir(id)}
            />
          ))}
        </div>
      </div>
    </PaginaEncima>
  )
}
