import './frase.css'
import { ABECEDARIO, letrasDe } from './frases.ts'

interface Props {
  texto: string
  letras: string
  /** Me toca decir una. */
  puedo: boolean
  alDecir: (letra: string) => void
}

/** Las que están en la frase se encienden; las que no, se tachan. */
export function Abecedario({ texto, letras, puedo, alDecir }: Props) {
  const suyas = letrasDe(texto)
  return (
    <div className="abecedario">
      {ABECEDARIO.map(letra => {
        const dicha = letras.includes(letra)
        const esta = dicha && suyas.includes(letra)
        return (
          <button
            key={letra}
            type="button"
            className={dicha ? (esta ? 'si' : 'no') : 'toque'}
            aria-label={dicha ? `${letra}, ${esta ? 'está' : 'no está'}` : letra}
            // Con `disabled` se perdería el foco al decirla.
            aria-disabled={dicha || !puedo}
            onClick={() => !dicha && puedo && alDecir(letra)}
          >
            {letra}
          </button>
        )
      })}
    </div>
  )
}
