import { type ComponentType, useEffect, useState } from 'react'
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
import type { JuegoDeSala } from '../nucleo/codigos.ts'
import { fijarJugador } from '../nucleo/terminar.ts'
import { LaPeregrina } from '../peregrina/LaPeregrina.tsx'
import { CaminoDelPeregrino } from '../peregrino/CaminoDelPeregrino.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { QuienSoy } from '../quiensoy/QuienSoy.tsx'
import { RetoSolo } from '../reto/RetoSolo.tsx'
import { SalaDeJuegos } from '../sala/SalaDeJuegos.tsx'
import { ComoSeJuega } from './ComoSeJuega.tsx'
import type { JuegoConTutorial } from './diapositivas.ts'
import { Menu } from './Menu.tsx'
import type { Modo } from './modos.ts'
import { tutorialVisto } from './tutorialVisto.ts'

/** Lo que trae un enlace, para el juego al que lleva. */
interface Peticion {
  /** El de otra persona, en Ejército de luz. */
  reto?: DesafioEjercito
  /** El código de una sala, y a qué se juega en ella. */
  codigo?: string
  enSala?: JuegoDeSala
}

/** Todos reciben lo mismo. */
type Juego = ComponentType<PropsDeJuego & Peticion>

const JUEGOS: Record<Modo, Juego> = {
  sala: SalaDeJuegos,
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

interface Props extends Peticion {
  yo: Jugador | null
  /** Con él se empieza por ese juego. */
  inicio?: Modo
  onCerrar: () => void
}

/** Todos los juegos: el menú y el que se elija. */
export function PantallaJuegos({ yo, inicio, onCerrar, ...peticion }: Props) {
  const [modo, setModo] = useState(inicio)
  const [explica, setExplica] = useState(() => porExplicar(inicio))
  const Juego = modo && JUEGOS[modo]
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
      {/* «Atrás» deja el juego y vuelve al menú. */}
      <PaginaEncima nombre="Juegos de la Palabra" deNoche alCerrar={modo ? salir : onCerrar}>
        {Juego && !explica ? (
          <Juego yo={yo} {...peticion} onSalir={salir} />
        ) : (
          <Menu yo={yo} onModo={abrir} onCerrar={onCerrar} />
        )}
      </PaginaEncima>
      {explica && <ComoSeJuega juego={explica} onListo={() => setExplica(undefined)} />}
    </>
  )
}
