import { Corro } from '../../shell/kit/Corro.tsx'

interface Props {
  /** Cuántos se levantan; 0, si no se sabe. */
  vienen: number
  /** Ya dijo que va. */
  voy: boolean
  /** Uno de ellos, a quien conoce. */
  conocido?: { uid: string; nombre: string } | null
}

/** Cada uno es una luz sin nombre, salvo a quien ya conoce, y hay sitio para ella. */
export function CorroDeManana({ vienen, voy, conocido }: Props) {
  const gente = Array.from({ length: vienen }, (_, i) => ({ uid: `${i * 7}`, nombre: '' }))
  if (conocido && vienen > 1) gente[1] = conocido
  const cuantos = vienen > 1 ? `${vienen} personas se levantan a orar. ` : ''
  return (
    <Corro
      nombre={cuantos + (voy ? 'Tú también.' : 'Hay sitio para ti.')}
      gente={gente}
      miSitio={voy ? 'ocupado' : 'libre'}
    />
  )
}
