import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { sonarLogro } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'

const ORO = '#e9c878'
const AZUL = '#8fb7e8'
const VERDE = '#3f9e7a'

/** La fiesta del día completo. Nace del rectángulo dado o, sin él, del centro. */
export function celebrarDia(origen?: DOMRect) {
  hacerVibrar([18, 50, 30])
  sonarLogro()
  soltarChispas(origen, 14, 1100, k => {
    const cuadrada = k % 3 === 0
    const [x, y] = punto(-150 + (120 * k) / 13, 90 + ((37 * k) % 70))
    const giro = ((53 * k) % 180) - 90
    return {
      lado: cuadrada ? 7 : 4,
      esquina: cuadrada ? '2px' : '50%',
      color: k % 2 ? ORO : AZUL,
      duration: 900 + 50 * (k % 4),
      delay: 18 * (k % 5),
      camino: [
        { opacity: 0, transform: 'scale(0.4)' },
        {
          offset: 0.3,
          opacity: 1,
          transform: `translate(${0.6 * x}px, ${0.7 * y}px) rotate(${giro / 2}deg)`,
        },
        { opacity: 0, transform: `translate(${x}px, ${y + 70}px) rotate(${giro}deg) scale(0.7)` },
      ],
    }
  })
}

/** La de una cosa cumplida, más pequeña. */
export function celebrarBloque(origen?: DOMRect) {
  hacerVibrar([14])
  soltarChispas(origen, 6, 800, k => {
    const [x, y] = punto(-140 + (100 * k) / 5, 45 + ((29 * k) % 30))
    return {
      lado: k % 2 ? 4 : 6,
      esquina: '50%',
      color: k % 2 ? ORO : VERDE,
      duration: 650 + 40 * (k % 3),
      delay: 15 * k,
      camino: [
        { opacity: 0, transform: 'scale(0.5)' },
        { offset: 0.35, opacity: 1, transform: `translate(${0.7 * x}px, ${0.7 * y}px)` },
        { opacity: 0, transform: `translate(${x}px, ${y + 25}px) scale(0.6)` },
      ],
    }
  })
}

/** −90 grados es hacia arriba. */
function punto(grados: number, distancia: number): [x: number, y: number] {
  const angulo = (grados * Math.PI) / 180
  return [distancia * Math.cos(angulo), distancia * Math.sin(angulo)]
}

interface Chispa {
  lado: number
  esquina: string
  color: string
  duration: number
  delay: number
  camino: Keyframe[]
}

function soltarChispas(
  origen: DOMRect | undefined,
  cuantas: number,
  ms: number,
  chispa: (k: number) => Chispa,
) {
  if (movimientoReducido()) return
  const x = origen ? origen.x + origen.width / 2 : innerWidth / 2
  const y = origen ? origen.y + origen.height / 2 : innerHeight / 2
  const easing = curvaDe('brisel')

  const capa = document.createElement('div')
  capa.setAttribute('aria-hidden', 'true')
  capa.style.cssText =
    'position: fixed; inset: 0; z-index: var(--z-index-aviso); overflow: hidden; pointer-events: none'
  document.body.append(capa)
  for (let k = 0; k < cuantas; k++) {
    const { lado, esquina, color, camino, ...tiempos } = chispa(k)
    const pieza = document.createElement('i')
    pieza.style.cssText =
      `position: absolute; left: ${x - lado / 2}px; top: ${y - lado / 2}px; ` +
      `width: ${lado}px; height: ${lado}px; border-radius: ${esquina}; background: ${color}`
    capa.append(pieza)
    pieza.animate(
      camino.map(paso => ({ ...paso, easing })),
      { ...tiempos, fill: 'both' },
    )
  }
  setTimeout(() => capa.remove(), ms)
}
