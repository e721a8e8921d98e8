import { type ComponentType, useEffect, useState } from 'react'
import { usarAtras } from '../../shell/capas/atras.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { ConectaDelDia } from '../conecta/ConectaDelDia.tsx'
import { VersiculoDelDia } from '../dia/VersiculoDelDia.tsx'
import type { DesafioEjercito } from '../ejercito/desafio.ts'
import { EjercitoDeLuz } from '../ejercito/EjercitoDeLuz.tsx'
import { FraseEscondida } from '../frase/FraseEscondida.tsx'
import { JuegoMemoriza } from '../memoriza/JuegoMemoriza.tsx'
import { ArcaDeNoe } from '../ninos/ArcaDeNoe.tsx'
import { DavidYGoliat } from '../ninos/DavidYGoliat.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { fijarJugador } from '../nucleo/terminar.ts'
import { LaPeregrina } from '../peregrina/LaPeregrina.tsx'
import { CaminoDelPeregrino } from '../peregrino/CaminoDelPeregrino.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { QuienSoy } from '../quiensoy/QuienSoy.tsx'
import { RetoSolo } from '../reto/RetoSolo.tsx'
import { ComoSeJuega } from './ComoSeJuega.tsx'
import type { JuegoConTutorial } from './diapositivas.ts'
import { Menu } from './Menu.tsx'
import type { Modo } from './modos.ts'
import { tutorialVisto } from './tutorialVisto.ts'

/** Todos reciben lo mismo; el reto de otra persona sólo lo mira el juego en que se hizo. */
type Juego = ComponentType<PropsDeJuego & { reto?: DesafioEjercito }>

const JUEGOS: Record<Modo, Juego> = {
  solo: RetoSolo,
  frase: FraseEscondida,
  memoriza: JuegoMemoriza,
  ejercito: EjercitoDeLuz,
  dia: VersiculoDelDia,
  conecta: ConectaDelDia,
  quiensoy: QuienSoy,
  arca: ArcaDeNoe,
  david: DavidYGoliat,
  peregrino: CaminoDelPeregrino,
  peregrina: LaPeregrina,
}

/** Los que se explican antes de la primera partida. */
const SE_EXPLICAN: { [modo in Modo]?: JuegoConTutorial } = {
  solo: 'reto',
  frase: 'frase',
  ejercito: 'ejercito',
}

/** Lo que aún hay que contar de él. */
function porExplicar(modo?: Modo): JuegoConTutorial | undefined {
  const juego = modo && SE_EXPLICAN[modo]
  return juego && !tutorialVisto(juego) ? juego : undefined
}

interface Props {
  yo: Jugador | null
  /** Con él se empieza por ese juego. */
  inicio?: Modo
  reto?: DesafioEjercito
  onCerrar: () => void
}

/** Todos los juegos: el menú y el que se elija. */
export function PantallaJuegos({ yo, inicio, reto, onCerrar }: Props) {
  const [modo, setModo] = useState(inicio)
  const [explica, setExplica] = useState(() => porExplicar(inicio))
  const salir = () => setModo(undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambia cuando cambia quién es.
  useEffect(() => fijarJugador(yo), [yo?.uid, yo?.nombre])

  function abrir(modo: Modo) {
    hacerVibrar(8)
    setExplica(porExplicar(modo))
    setModo(modo)
  }

  return (
    <>
      <PaginaEncima nombre="Juegos de la Palabra" deNoche alCerrar={onCerrar}>
        {modo && !explica ? (
          <EnJuego Juego={JUEGOS[modo]} yo={yo} reto={reto} onSalir={salir} />
        ) : (
          <Menu yo={yo} onModo={abrir} onCerrar={onCerrar} />
        )}
      </PaginaEncima>
      {explica && <ComoSeJuega juego={explica} onListo={() => setExplica(undefined)} />}
    </>
  )
}

interface PropsEnJuego extends PropsDeJuego {
  Juego: Juego
  reto?: DesafioEjercito
}

/** «Atrás» deja el juego y vuelve al menú. */
function EnJuego({ Juego, onSalir, ...suyo }: PropsEnJuego) {
  usarAtras(true, onSalir)
  return <Juego {...suyo} onSalir={onSalir} />
}
