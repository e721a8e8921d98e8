import './sala.css'
import type { ReactNode } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { NOMBRES_JUEGOS } from '../nucleo/catalogo.ts'
import { usarTutorial } from '../pantalla/usarTutorial.tsx'
import { seguidos } from '../peregrina/sala.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { decirQueNoSePudo, Empezar } from './Empezar.tsx'
import { TITULO } from './Entrar.tsx'
import { InvitaAlReto } from './InvitaAlReto.tsx'
import { type DeLaSala, JUEGOS } from './juegosDeSala.tsx'
import { Llegan } from './Llegan.tsx'
import type { Gente } from './usarGente.ts'

interface Props {
  gente: Gente
  invitar: ReactNode
  /** Aún no hay con quién: lo primero es el código. */
  invitaAntes: boolean
  /** Lo que otros juegan ahora, y quien mira dejó o apartó. */
  seJuega?: DeLaSala
  /** Quienes lo juegan. */
  otros: string[]
  /** Volver a ello. */
  children: ReactNode
  /** Abre otro; el Reto empieza ya. */
  onJugar: (id: DeLaSala['id']) => Promise<unknown>
  onSalir: () => void
}

/** La sala, para quien no está jugando: quién hay, empezar o volver, y traer a más gente. */
export function Antesala(props: Props) {
  const { gente, invitar, invitaAntes, seJuega, otros, children, onJugar, onSalir } = props
  const [tutorial, explicar] = usarTutorial('reto')
  const nombres = otros.map(uid => primerNombre(gente.nombreDe(uid)))
  const siguen = otros.length > 0 && `${seguidos(nombres)} sigue${otros.length > 1 ? 'n' : ''} jugando`

  /** Lo que se empieza es para todos: a quien juega a otra cosa se lo lleva. */
  async function jugar(id: DeLaSala['id']) {
    hacerVibrar(8)
    const si =
      !seJuega ||
      !siguen ||
      (await pedirConfirmacion(
        `${siguen} a «${NOMBRES_JUEGOS[seJuega.id]}»\n\nSi empiezas otro juego, ése se acaba y todos pasan al tuyo.`,
        { si: 'Empezar otro' },
      ))
    if (si) await onJugar(id).catch(decirQueNoSePudo)
  }

  return (
    <MarcoDeJuego titulo={TITULO} alVolver={onSalir}>
      <Llegan gente={gente} />
      {invitaAntes && invitar}
      <div className="abajo">
        {seJuega ? (
          <>
            <p className="etiqueta">AHORA SE JUEGA</p>
            <h1 className="titulo">{NOMBRES_JUEGOS[seJuega.id]}</h1>
            <p className="mt-2 mb-5 text-fila">{siguen && `${siguen}.`}</p>
            {children}
          </>
        ) : (
          <InvitaAlReto>
            <Empezar onEmpezar={() => onJugar('reto')}>🏆 Empezar el reto</Empezar>
          </InvitaAlReto>
        )}
        {!invitaAntes && invitar}
        <ul className="lista corta otros-juegos">
          {JUEGOS.filter(({ id }) => id !== (seJuega?.id ?? 'reto')).map(({ id, nombre }) => (
            <li key={id}>
              <Fila nombre={nombre} onClick={() => jugar(id)} />
            </li>
          ))}
        </ul>
        <button type="button" className="palabra toque" onClick={explicar}>
          ¿Cómo se juega?
        </button>
      </div>
      {tutorial}
    </MarcoDeJuego>
  )
}
