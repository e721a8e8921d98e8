import { useLayoutEffect, useRef, useState } from 'react'

interface Props {
  valor: number | string
  /** Cifras que se ven siempre, con ceros delante. */
  minimo?: number
  className?: string
  /** Cuenta segundos: la última cifra rueda deprisa. */
  porSegundos?: boolean
}

/** Un número cuyas cifras ruedan hasta las nuevas. */
export function Rodillo({ valor, minimo = 1, className = '', porSegundos }: Props) {
  const texto =
    typeof valor === 'string' ? valor : String(Math.max(0, Math.round(valor))).padStart(minimo, '0')
  return (
    <span className={`rodillo ${porSegundos ? 'por-segundos ' : ''}${className}`}>
      <span className="oculto">{texto}</span>
      <span aria-hidden="true">
        {[...texto].map((signo, i, todos) => {
          // Contadas desde la derecha: al ganar una cifra, las que había siguen rodando desde donde estaban.
          const puesto = todos.length - i
          return /\d/.test(signo) ? (
            <ColumnaDigito key={puesto} digito={Number(signo)} />
          ) : (
            <span key={puesto}>{signo}</span>
          )
        })}
      </span>
    </span>
  )
}

/** Del 0 al 9 tres veces, una cifra por línea: siempre queda cinta a los dos lados de la copia del medio. */
const CINTA = [...'0123456789'.repeat(3)].join('\n')
const enElMedio = (celda: number) => 10 + (celda % 10)

export function ColumnaDigito({ digito }: { digito: number }) {
  const cinta = useRef<HTMLSpanElement>(null)
  const celda = useRef(10 + digito)
  // Después de pintarse por primera vez, la cinta se mueve sin pasar por React.
  const [alPrincipio] = useState(() => desplazada(celda.current))

  function descansar() {
    if (!cinta.current) return
    celda.current = enElMedio(celda.current)
    cinta.current.style.transition = 'none'
    cinta.current.style.transform = desplazada(celda.current)
    cinta.current.getBoundingClientRect()
    cinta.current.style.transition = ''
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: rueda sólo al cambiar la cifra.
  useLayoutEffect(() => {
    const paso = ((digito - (celda.current % 10) + 15) % 10) - 5
    if (paso === 0 || !cinta.current) return
    descansar()
    celda.current += paso
    cinta.current.style.transform = desplazada(celda.current)
    const reloj = setTimeout(descansar, 900)
    return () => clearTimeout(reloj)
  }, [digito])

  return (
    <span className="cifra">
      <span ref={cinta} style={{ transform: alPrincipio }} onTransitionEnd={descansar}>
        {CINTA}
      </span>
    </span>
  )
}

function desplazada(celda: number): string {
  return `translateY(${(-celda * 100) / 30}%)`
}
