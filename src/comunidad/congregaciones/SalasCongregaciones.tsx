import ChevronDown from 'lucide-react/icons/chevron-down'
import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { FUERZA, PREGUNTAS_SALAS, textoDeTodas, textoDeUna } from './preguntas.ts'

interface Props {
  /** Desde dónde se abrió. */
  volverA?: string
  onCerrar: () => void
}

/** Qué son las salas que se prestan a otras congregaciones, y cómo pedir una. */
export function SalasCongregaciones({ volverA = 'Juntos', onCerrar }: Props) {
  const [abierta, setAbierta] = useState<number | undefined>(0)
  const [como, setComo] = useState('')
  const compartir = async (texto: string, titulo: string) =>
    setComo(COMO_FUE[await compartirTexto(texto, titulo)])

  return (
    <PaginaConVuelta
      titulo="Salas para congregaciones"
      nota="Lo que más nos preguntan"
      volverA={volverA}
      alCerrar={onCerrar}
      pie={
        <>
          <p className="nota mb-3 empty:hidden" role="status">
            {como}
          </p>
          <Boton ancho onClick={() => compartir(textoDeTodas(), 'Salas para congregaciones')}>
            <Share /> Compartir<span className="oculto"> esta respuesta</span>
          </Boton>
        </>
      }
    >
      <ul className="lista arriba [--spacing-margen:0px]">
        {PREGUNTAS_SALAS.map((pregunta, i) => (
          <li key={pregunta.p}>
            <h2>
              <button
                type="button"
                className="toque flex min-h-15 w-full items-center justify-between gap-3 py-2 text-left text-fila font-medio"
                aria-expanded={i === abierta}
                onClick={() => setAbierta(i === abierta ? undefined : i)}
              >
                {pregunta.p}
                <ChevronDown className={`flex-none text-tenue ${i === abierta ? 'rotate-180' : ''}`} />
              </button>
            </h2>
            {i === abierta && (
              <div className="asoma pb-3">
                <p>{pregunta.r}</p>
                <button
                  type="button"
                  className="palabra nota toque"
                  onClick={() => compartir(textoDeUna(pregunta), pregunta.p)}
                >
                  <Share /> Compartir
                </button>
              </div>
            )}
          </li>
        ))}
      </ul>
      <p className="nota arriba">{FUERZA}</p>
    </PaginaConVuelta>
  )
}
