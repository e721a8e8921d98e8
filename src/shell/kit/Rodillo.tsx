import { useLayoutEffect, useRef } from 'react'
import { curvaDe, movimientoReducido } from '../movimiento/curvas.ts'

interface Props {
  valor: number | string
  /** Cifras que se ven siempre, con ceros delante. */
  minimo?: number
  className?: string
  /** Cuenta segundos, «05:59»: cambian sin rodar, que marearía, y en voz alta sólo se dicen los minutos. */
  porSegundos?: boolean
}

const esCifra = (signo: string) => /\d/.test(signo)

/** Un número cuyas cifras ruedan hasta las nuevas, con las de la derecha por delante. */
export function Rodillo({ valor, minimo = 1, className, porSegundos = false }: Props) {
  const texto =
    typeof valor === 'string' ? valor : String(Math.max(0, Math.round(valor))).padStart(minimo, '0')
  const segundos = porSegundos && texto.includes(':') ? texto.lastIndexOf(':') : texto.length
  return (
    <span className={`rodillo ${className ?? ''}`}>
      <span className="oculto">{porSegundos ? sinSegundos(texto) : texto}</span>
      <span aria-hidden="true">
        {[...texto].map((signo, i, todos) => {
          // Contadas desde la derecha: al ganar una cifra, las que había siguen rodando desde donde estaban.
          const puesto = todos.length - i
          return esCifra(signo) ? (
            <ColumnaDigito
              key={puesto}
              digito={Number(signo)}
              quieta={i > segundos}
              duration={700}
              delay={40 * Math.min(2, todos.slice(i + 1).filter(esCifra).length)}
            />
          ) : (
            <span key={puesto}>{signo}</span>
          )
        })}
      </span>
    </span>
  )
}

/** «05:59» son 6 minutos, y «2:04:10», 2 h 5 min; lo que no lleva segundos se dice como está. */
function sinSegundos(texto: string): string {
  if (!texto.includes(':')) return texto
  const [segundos, minutos, horas = 0] = texto.split(':').map(Number).reverse()
  const total = horas * 60 + minutos + (segundos > 0 ? 1 : 0)
  if (total >= 60) return `${Math.floor(total / 60)} h ${total % 60} min`
  return total === 1 ? '1 minuto' : `${total} minutos`
}

/** Del 0 al 9 tres veces, una cifra por línea: desde la copia del medio siempre queda cinta a los dos lados. */
const CINTA = [...'0123456789'.repeat(3)].join('\n')
const enCelda = (celda: number) => ({ transform: `translateY(${(-celda * 100) / 30}%)` })

interface PropsColumna extends KeyframeAnimationOptions {
  digito: number
  quieta?: boolean
}

export function ColumnaDigito({ digito, quieta, ...tiempos }: PropsColumna) {
  const cinta = useRef<HTMLSpanElement>(null)
  const anterior = useRef(digito)
  // Componer la cinta cuesta más que lo que hay alrededor: hasta que hay algo que rodar, sólo está la cifra.
  const rueda = useRef(false)
  rueda.current ||= !quieta && digito !== anterior.current

  // biome-ignore lint/correctness/useExhaustiveDependencies: rueda sólo al cambiar la cifra.
  useLayoutEffect(() => {
    // El camino más corto de la rueda, de 5 atrás a 4 adelante.
    const paso = ((digito - anterior.current + 15) % 10) - 5
    anterior.current = digito
    if (paso === 0 || quieta || movimientoReducido()) return
    cinta.current?.animate([enCelda(10 + digito - paso), enCelda(10 + digito)], {
      ...tiempos,
      easing: curvaDe('vivo'),
      fill: 'backwards',
    })
  }, [digito])

  return (
    <span className="cifra">
      <span ref={cinta} style={rueda.current ? enCelda(10 + digito) : undefined}>
        {rueda.current ? CINTA : digito}
      </span>
    </span>
  )
}
