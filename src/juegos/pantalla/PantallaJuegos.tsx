import { type ComponentType, useEffect, useState } from 'react'
import { usarAtras } from '../../shell/capas/atras.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { ConectaDelDia } from '../conecta/ConectaDelDia.tsx'
import { VersiculoDelDia } from '../dia/VersiculoDelDia.tsx'
import { FraseEscondida } from '../frase/FraseEscondida.tsx'
import { JuegoMemoriza } from '../memoriza/JuegoMemoriza.tsx'
import { ArcaDeNoe } from '../ninos/ArcaDeNoe.tsx'
import { DavidYGoliat } from '../ninos/DavidYGoliat.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { fijarJugador } from '../nucleo/terminar.ts'
import { LaPeregrina } from '../peregrina/LaPeregrina.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { QuienSoy } from '../quiensoy/QuienSoy.tsx'
import { RetoSolo } from '../reto/RetoSolo.tsx'
import { ComoSeJuega } from './ComoSeJuega.tsx'
import type { JuegoConTutorial } from './diapositivas.ts'
import { Menu } from './Menu.tsx'
import type { Modo } from './modos.ts'
import { tutorialVisto } from './tutorialVisto.ts'

const JUEGOS: Record<Modo, ComponentType<PropsDeJuego>> = {
  solo: RetoSolo,
  frase: FraseEscondida,
  memoriza: JuegoMemoriza,
  dia: VersiculoDelDia,
  conecta: ConectaDelDia,
  quiensoy: QuienSoy,
  arca: ArcaDeNoe,
  david: DavidYGoliat,
  peregrina: LaPeregrina,
}

/** Los que se explican antes de la primera partida. */
const SE_EXPLICA: Partial<Record<Modo, JuegoConTutorial>> = { solo: 'reto', frase: 'frase' }
const porExplicar = (modo?: Modo) => {
  const juego = modo && SE_EXPLICA[modo]
  return juego && !tutorialVisto(juego) ? { juego, modo } : undefined
}

interface Props {
  yo: Jugador | null
  /** Con él se empieza por ese juego. */
  inicio?: Modo
  onCerrar: () => void
}

/** Todos los juegos: el menú y el que se elija. */
export function PantallaJuegos({ yo, inicio, onCerrar }: Props) {
  const [modo, setModo] = useState(() => (porExplicar(inicio) ? undefined : inicio))
  const [explica, setExplica] = useState<ReturnType<typeof porExplicar>>()
  // Una página se abre encima de las que ya están: la explicación espera a que esté ésta.
  useEffect(() => setExplica(porExplicar(inicio)), [inicio])
  const salir = () => setModo(undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambia cuando cambia quién es.
  useEffect(() => fijarJugador(yo), [yo?.uid, yo?.nombre])

  function abrir(modo: Modo) {
    hacerVibrar(8)
    const antes = porExplicar(modo)
    if (antes) setExplica(antes)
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
          juego={explica.juego}
          onListo={() => {
            setExplica(undefined)
            setModo(explica.modo)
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
