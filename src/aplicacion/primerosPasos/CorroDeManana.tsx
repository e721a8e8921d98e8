import { Corro } from '../../shell/kit/Corro.tsx'

interface Props {
  /** Cuántos se levantan; 0, si no se sabe. */
  vienen: number
  /** Ya dijo que va. */
  voy: boolean
}

/** Quien acaba de llegar no conoce a nadie: cada uno es una luz sin nombre, y hay sitio para ella. */
export function CorroDeManana({ vienen, voy }: Props) {
  const gente = Array.from({ length: vienen }, (_, i) => ({ uid: `${i * 7}`, nombre: '' }))
  const cuantos = vienen > 1 ? `${vienen} personas se levantan a orar. ` : ''
  return (
    <Corro
      nombre={cuantos + (voy ? 'Tú también.' : 'Hay sitio para ti.')}
      gente={gente}
      miSitio={voy ? 'ocupado' : 'libre'}
    />
  )
}
