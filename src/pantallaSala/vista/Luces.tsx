import type { CSSProperties } from 'react'
import { Cara } from '../../shell/kit/Cara.tsx'
import { nombreCorto } from '../estancia/nombres.ts'
import type { ModeloSala } from '../tipos.ts'

const CABEN = 10

interface Props extends Pick<ModeloSala, 'sala' | 'voz'> {
  /** Sin texto que leer la sala son las personas, y se ponen en corro para orar. */
  enCorro: boolean
}

/** Quien está en la llamada. */
export function Luces({ sala: { gente, yo }, voz: { hablan }, enCorro }: Props) {
  const caben = gente.length > CABEN ? CABEN - 1 : CABEN
  const losDemas = gente.slice(caben)
  // A quien habla siempre se le ve.
  const aLaVista = [
    ...gente.slice(0, caben),
    ...losDemas.filter(({ uid }) => hablan.includes(uid)).slice(0, 1),
  ]
  const sitios = Math.min(gente.length, CABEN)
  return (
    <ul
      className={enCorro ? 'luces corro' : 'luces'}
      style={{ '--cuantos': sitios } as CSSProperties}
      aria-label="En la llamada"
    >
      {aLaVista.map((persona, i) => (
        <li key={persona.uid} style={{ '--puesto': i } as CSSProperties}>
          <Cara {...persona} habla={hablan.includes(persona.uid)}>
            {persona.mano && '✋'}
          </Cara>
          <span>{nombreCorto(persona, yo.uid)}</span>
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
