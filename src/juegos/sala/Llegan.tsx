import './sala.css'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { CaraDeJugador } from '../piezas/Marcador.tsx'
import type { Gente } from './usarGente.ts'

/** Quiénes están en la sala: cada uno que llega, con su luz. */
export const Llegan = ({ gente: { presentes, nombreDe } }: { gente: Gente }) => (
  <ul className="llegan" aria-label="En la sala">
    {presentes.map((uid, i) => (
      <li key={uid}>
        <CaraDeJugador uid={uid} nombre={nombreDe(uid)} />
        <span>{i === 0 ? 'Tú' : primerNombre(nombreDe(uid))}</span>
      </li>
    ))}
  </ul>
)
