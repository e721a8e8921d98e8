import './historias.css'
import { type CSSProperties, useState } from 'react'
import { EstarConDios } from '../../devocional/diosContigo/EstarConDios.tsx'
import { versiculoDelDia } from '../../devocional/diosContigo/versiculos.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { abrirTutoriales } from '../capas/CapaTutoriales.tsx'
import { apuntarHistoria, historiasVistas } from './vistas.ts'

const HISTORIAS = [
  { id: 'versiculo', icono: '📖', titulo: 'Versículo' },
  { id: 'ayuda', icono: '🎬', titulo: 'Ayuda' },
] as const

/** Lo de cada día, en un círculo: al abrirlo se apaga hasta mañana. */
export function HistoriasDeHoy() {
  const hoy = usarMinuto(claveDeFecha)
  const [vistas, setVistas] = useState(() => historiasVistas(hoy))
  const [abierta, setAbierta] = useState<string>()

  function abrir(id: string) {
    darTacto('suave')
    setVistas(apuntarHistoria(id, hoy))
    if (id === 'ayuda') abrirTutoriales()
    else setAbierta(id)
  }

  return (
    <>
      <ul className="historias">
        {HISTORIAS.map(({ id, icono, titulo }, i) => (
          <li key={id} className="asoma" style={{ animationDelay: `${i * 70}ms` } as CSSProperties}>
            <button type="button" className="toque" onClick={() => abrir(id)}>
              <span className="signo" aria-hidden="true">
                {icono}
              </span>
              {vistas.includes(id) ? (
                titulo
              ) : (
                <b>
                  {titulo}
                  <span className="oculto">, nueva</span>
                </b>
              )}
            </button>
          </li>
        ))}
      </ul>
      {abierta === 'versiculo' && (
        <EstarConDios versiculo={versiculoDelDia()} alCerrar={() => setAbierta(undefined)} />
      )}
    </>
  )
}
