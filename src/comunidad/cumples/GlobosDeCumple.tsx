import './cumples.css'
import { usarCuenta } from '../../nube/sesion.ts'
import { listarAmigos } from '../../personas/cuenta/amigos.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { conQuienEstuve } from '../../shell/estado/conQuien.ts'
import { agenda, type Cumpleanos } from './cumples.ts'
import { usarCumplesDeHoy } from './usarCumples.ts'

/** Los pares suben por la izquierda, y los demás por la derecha: por el margen, donde no hay nada escrito. */
const GLOBOS = ['🎈', '🎉', '✨', '🎂', '🎈', '🎊'].map((globo, i) => ({
  globo,
  estilo: {
    [i % 2 === 0 ? 'left' : 'right']: 3,
    animationDelay: `${2.3 * i}s`,
    animationDuration: `${12 + 2 * (i % 3)}s`,
  },
}))

/** Suben despacio mientras alguien a quien se conoce está de cumpleaños, sin estorbar a ningún toque. */
export function GlobosDeCumple() {
  const deHoy = usarCumplesDeHoy()
  return deHoy.length > 0 ? <SiLosConozco deHoy={deHoy} /> : null
}

function SiLosConozco({ deHoy }: { deHoy: Cumpleanos[] }) {
  const amigos =
    usarPregunta(
      listarAmigos,
      usarCuenta(cuenta => cuenta?.uid),
    ).valor ?? []
  const hermanos = amigos.filter(({ estado }) => estado === 'aceptada')
  const conocido = agenda([...hermanos, ...conQuienEstuve(DEVOCIONAL.canal, '')])
  if (!deHoy.some(({ nombre }) => conocido(nombre))) return null
  return (
    <Portal>
      <div className="globos" aria-hidden="true">
        {GLOBOS.map(({ globo, estilo }) => (
          <span key={estilo.animationDelay} style={estilo}>
            {globo}
          </span>
        ))}
      </div>
    </Portal>
  )
}
