import type { CSSProperties } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { Corazones } from '../gustos/Corazones.tsx'
import { nombreCorto } from '../nombres.ts'
import { VerPerfil } from './Turnos.tsx'

const CABEN = 10

/** Sin texto que leer la sala son las personas, y se ponen en corro para orar. */
export function Luces() {
  const gente = usarEnSala(({ gente }) => gente)
  const hablan = usarEnSala(({ hablan }) => hablan)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const caben = gente.length > CABEN ? CABEN - 1 : CABEN
  const losDemas = gente.slice(caben)
  // A quien habla siempre se le ve.
  const aLaVista = [
    ...gente.slice(0, caben),
    ...losDemas.filter(({ uid }) => hablan.includes(uid)).slice(0, 1),
  ]
  const sitios = Math.min(gente.length, CABEN)
  return (
    <ul className="luces corro" style={{ '--cuantos': sitios } as CSSProperties} aria-label="En la llamada">
      {aLaVista.map((persona, i) => (
        <li key={persona.uid} style={{ '--puesto': i } as CSSProperties}>
          <CaraConFoto {...persona} habla={hablan.includes(persona.uid)}>
            {persona.mano && '✋'}
          </CaraConFoto>
          <Corazones uid={persona.uid} />
          {persona.uid !== yo && <VerPerfil {...persona} />}
          <span>{nombreCorto(persona, yo)}</span>
        </li>
      ))}
      {aLaVista.length < sitios && (
        <li style={{ '--puesto': sitios - 1 } as CSSProperties}>
          <span className="cara apagada">+{losDemas.length}</span>
          <span>más</span>
        </li>
      )}
    </ul>
  )
}
