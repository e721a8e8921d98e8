import './corro.css'
import type { CSSProperties } from 'react'
import { Cara, colorDePersona } from './Cara.tsx'
import { Llama, Vela } from './luz.tsx'

interface Alguien {
  uid: string
  nombre: string
}

interface Props {
  /** Cómo lo cuenta un lector de pantalla. */
  nombre: string
  /** Sólo los que se sabe que hay. */
  gente: Alguien[]
  yo?: Alguien | null
  /** Por la mañana: arde la llama, y están encendidos los que vinieron. De noche la vela espera. */
  encendido?: boolean
  /** Mi sitio está guardado, y aún no he dicho que voy. */
  miSitio?: 'libre' | 'ocupado'
}

/** Los que no caben se cuentan con palabras. */
const CABEN = 12

/** Los que oran juntos, alrededor de la vela. Donde no hay alto para verlo, se va. */
export function Corro({ nombre, gente, yo, encendido, miSitio = 'ocupado' }: Props) {
  const [uno, otro, ...resto] = gente.slice(0, CABEN)
  // A los lados del mío, los que conozco.
  const estan = otro ? [uno, ...resto, otro] : gente
  // El sitio de abajo es el mío; los demás se reparten el resto.
  const sitio = (i: number) => {
    const giro = ((i + 1) / (estan.length + 1)) * 2 * Math.PI
    return { '--x': -Math.sin(giro), '--y': Math.cos(giro) } as CSSProperties
  }
  return (
    <div className={encendido ? 'corro-manana encendido' : 'corro-manana'} role="img" aria-label={nombre}>
      {estan.map((alguien, i) =>
        alguien.nombre && (alguien === uno || alguien === otro) ? (
          <span key={alguien.uid} style={sitio(i)}>
            <Cara {...alguien} lado={44} />
          </span>
        ) : (
          <i key={alguien.uid} data-persona={colorDePersona(alguien.uid)} style={sitio(i)} />
        ),
      )}
      {encendido ? (
        <Llama className="llama" />
      ) : (
        <>
          <Vela />
          <hr />
        </>
      )}
      <span className="yo">
        {yo && miSitio === 'ocupado' ? (
          <Cara {...yo} lado={56} />
        ) : (
          <span className={miSitio === 'libre' ? 'cara apagada' : 'cara'} data-persona="2">
            tú
          </span>
        )}
      </span>
    </div>
  )
}
