import { useLayoutEffect, useRef } from 'react'
import { curvaDe, movimientoReducido } from '../movimiento/curvas.ts'

interface Props {
  valor: number | string
  /** Cifras que se ven siempre, con ceros delante. */
  minimo?: number
  className?: string
  /** Cuenta segundos: la última cifra rueda deprisa. */
  porSegundos?: boolean
}

const esCifra = (signo: string) => /\d/.test(signo)

/** Un número cuyas cifras ruedan hasta las nuevas, con las de la derecha por delante. */
export function Rodillo({ valor, minimo = 1, className, porSegundos = false }: Props) {
  const texto =
    typeof valor === 'string' ? valor : String(Math.max(0, Math.round(valor))).padStart(minimo, '0')
  return (
    <span className={`rodillo ${className ?? ''}`}>
      <span className="oculto">{texto}</span>
      <span aria-hidden="true">
        {[...texto].map((signo, i, todos) => {
          // Contadas desde la derecha: al ganar una cifra, las que había siguen rodando desde donde estaban.
          const puesto = todos.length - i
          return esCifra(signo) ? (
            <ColumnaDigito
              key={puesto}
              digito={Number(signo)}
              duration={porSegundos && puesto === 1 ? 200 : 700}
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

/** Del 0 al 9 tres veces, una cifra por línea: desde la copia del medio siempre queda cinta a los dos lados. */
const CINTA = [...'0123456789'.repeat(3)].join('\n')
const enCelda = (celda: number) => ({ transform: `translateY(${(-celda * 100) / 30}%)` })

export function ColumnaDigito({ digito, ...tiempos }: { digito: number } & KeyframeAnimationOptions) {
  const cinta = useRef<HTMLSpanElement>(null)
  const anterior = useRef(digito)

  // biome-ignore lint/correctness/useExhaustiveDependencies: rueda sólo al cambiar la cifra.
  useLayoutEffect(() => {
    // El camino más corto de la rueda, de 5 atrás a 4 adelante.
    const paso = ((digito - anterior.current + 15) % 10) - 5
    anterior.current = digito
    if (paso === 0 || movimientoReducido()) return
    cinta.current?.animate([enCelda(10 + digito - paso), enCelda(10 + digito)], {
      ...tiempos,
      easing: curvaDe('vivo'),
      fill: 'backwards',
    })
  }, [digito])

  return (
    <span className="cifra">
      <span ref={cinta} style={enCelda(10 + digito)}>
        {CINTA}
      </span>
    </span>
  )
}
