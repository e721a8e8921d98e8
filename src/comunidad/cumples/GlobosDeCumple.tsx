import './cumples.css'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarCumplesDeHoy } from './usarCumples.ts'

/** Los pares suben por la izquierda, y los demás por la derecha. */
const GLOBOS = ['🎈', '🎉', '✨', '🎂', '🎈', '🎊'].map((globo, i) => ({
  globo,
  estilo: {
    left: `${i % 2 === 0 ? 2 + 2 * i : 88 - 2 * i}%`,
    animationDelay: `${2.3 * i}s`,
    animationDuration: `${12 + 2 * (i % 3)}s`,
  },
}))

/** Suben despacio por los lados mientras alguien de la comunidad está de cumpleaños, sin estorbar a ningún toque. */
export function GlobosDeCumple() {
  const deHoy = usarCumplesDeHoy()
  if (deHoy.length === 0) return null
  return (
    <Portal>
      <div className="globos" aria-hidden="true">
        {GLOBOS.map(({ globo, estilo }) => (
          <span key={estilo.left} style={estilo}>
            {globo}
          </span>
        ))}
      </div>
    </Portal>
  )
}
