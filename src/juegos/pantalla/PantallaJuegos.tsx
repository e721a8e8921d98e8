import { type ComponentType, useEffect, useState } from 'react'
import { usarAtras } from '../../shell/capas/atras.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { ConectaDelDia } from '../conecta/ConectaDelDia.tsx'
import { VersiculoDelDia } from '../dia/VersiculoDelDia.tsx'
import { JuegoMemoriza } from '../memoriza/JuegoMemoriza.tsx'
import { ArcaDeNoe } from '../ninos/ArcaDeNoe.tsx'
import { DavidYGoliat } from '../ninos/DavidYGoliat.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { fijarJugador } from '../nucleo/terminar.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { QuienSoy } from '../quiensoy/QuienSoy.tsx'
import { RetoSolo } from '../reto/RetoSolo.tsx'
import { ComoSeJuega } from './ComoSeJuega.tsx'
import { Menu } from './Menu.tsx'
import type { Modo } from './modos.ts'
import { tutorialVisto } from './tutorialVisto.ts'

const JUEGOS: Record<Modo, ComponentType<PropsDeJuego>> = {
  solo: RetoSolo,
  memoriza: JuegoMemoriza,
  dia: VersiculoDelDia,
  conecta: ConectaDelDia,
  quiensoy: QuienSoy,
  arca: ArcaDeNoe,
  david: DavidYGoliat,
}

interface Props {
  yo: Jugador | null
  /** Con él se empieza por ese juego. */
  inicio?: Modo
  onCerrar: () => void
}

/** Todos los juegos: el menú y el que se elija. */
export function PantallaJuegos({ yo, inicio, onCerrar }: Props) {
  const [modo, setModo] = useState(inicio)
  const [explica, setExplica] = useState(false)
  const salir = () => setModo(undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambia cuando cambia quién es.
  useEffect(() => fijarJugador(yo), [yo?.uid, yo?.nombre])

  function abrir(modo: Modo) {
    hacerVibrar(8)
    if (modo === 'solo' && !tutorialVisto('reto')) setExplica(true)
    else setModo(modo)
  }

  return (
    <PaginaEncima nombre="Juegos de la Palabra" deNoche alCerrar={onCerrar}>
      {modo ? (
        <EnJuego Juego={JUEGOS[modo]} yo={yo} onSalir={salir} />
      ) : (
        <Menu yo={yo} onModo={abrir} onCerrar={onCerrar} />
      )}
      {explica && (
        <ComoSeJuega
          juego="reto"
          onListo={() => {
            setExplica(false)
            setModo('solo')
          }}
        />
      )}
    </PaginaEncima>
  )
}

/** «Atrás» deja el juego y vuelve al menú. */
function EnJuego({ Juego, yo, onSalir }: PropsDeJuego & { Juego: ComponentType<PropsDeJuego> }) {
  usarAtras(true, onSalir)
  return <Juego yo={yo} onSalir={onSalir} />
}
