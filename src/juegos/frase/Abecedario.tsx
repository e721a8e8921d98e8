import './frase.css'
import { ABECEDARIO, letrasDe } from './frases.ts'

interface Props {
  texto: string
  letras: string
  /** Me toca decir una. */
  puedo: boolean
  /** La que dije y aún no llegó; vacía, si fue otra cosa. */
  enCamino?: string
  alDecir: (letra: string) => void
}

/** Las que están en la frase se encienden; las que no, se tachan. */
export function Abecedario({ texto, letras, puedo, enCamino, alDecir }: Props) {
  const suyas = letrasDe(texto)
  const espera = enCamino !== undefined
  return (
    <div className={espera ? 'abecedario espera' : 'abecedario'}>
      {ABECEDARIO.map(letra => {
        const dicha = letras.includes(letra)
        const esta = dicha && suyas.includes(letra)
        return (
          <button
            key={letra}
            type="button"
            className={dicha ? (esta ? 'si' : 'no') : letra === enCamino ? 'va' : 'toque'}
            aria-label={
              dicha
                ? `${letra}, ${esta ? 'está' : 'no está'}`
                : letra === enCamino
                  ? `${letra}, en camino`
                  : letra
            }
            // Con `disabled` se perdería el foco al decirla.
            aria-disabled={dicha || !puedo || espera}
            onClick={() => !dicha && puedo && !espera && alDecir(letra)}
          >
            {letra}
          </button>
        )
      })}
    </div>
  )
}
