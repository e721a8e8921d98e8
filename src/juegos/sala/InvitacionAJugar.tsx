/*
 * Shows an invitation to play as a dialog over the rest of the app, with who invites, to which
 * game and in which room. It vibrates and sounds when the invitation arrives, and leaves both
 * answers to the callbacks, so whoever renders it must also take it away.
 */
import './invitacion.css'
import { useEffect } from 'react'
import { usarFoto } from '../../personas/cuenta/fotos.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarNombre } from '../../personas/cuenta/nombres.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { NOMBRES_JUEGOS } from '../nucleo/catalogo.ts'
import type { Invitacion } from './invitacion.ts'

interface Props {
  invitacion: Invitacion
  onUnirme: () => void
  onAhoraNo: () => void
}

/** Alguien invita a su sala de juegos: baja con la mano que ya tiene el teléfono. */
export function InvitacionAJugar({ invitacion, onUnirme, onAhoraNo }: Props) {
  // Without a juego the detail falls back to the general name of the games.
  const { chat, clave, codigo, juego } = invitacion
  const nombre = usarNombre(chat.otro, chat.nombreOtro)
  // biome-ignore lint/correctness/useExhaustiveDependencies: suena una vez por cada una.
  useEffect(() => {
    // Runs on mount and again when clave changes: a second invitation is heard even if the first
    // is still on screen, while a render with the same clave stays silent.
    hacerVibrar([20, 40, 20])
    sonarEfecto('palabra')
  }, [clave])
  return (
    <Portal>
      <section className="invita-a-jugar aparece" role="dialog" aria-label="Invitación a jugar">
        <Fila
          margen={<Cara uid={chat.otro} nombre={nombre} foto={usarFoto(chat.otro)} />}
          nombre={`${primerNombre(nombre) || 'Un hermano'} te invita a jugar`}
          detalle={`🏆 ${juego ? NOMBRES_JUEGOS[juego] : 'Juegos de la Palabra'} · sala ${codigo}`}
        />
        <p className="dos">
          <Boton
            variante="fantasma"
            onClick={() => {
              hacerVibrar(6)
              onAhoraNo()
            }}
          >
            Ahora no
          </Boton>
          <Boton
            variante="fuerte"
            onClick={() => {
              hacerVibrar(12)
              onUnirme()
            }}
          >
            🏆 Unirme
          </Boton>
        </p>
      </section>
    </Portal>
  )
}
