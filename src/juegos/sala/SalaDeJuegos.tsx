import { type ComponentType, Fragment, useEffect, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { hacerJuntos } from '../../salas/juntos/hacerJuntos.ts'
import { limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { DibujoEnSala } from '../dibujo/DibujoEnSala.tsx'
import { cuandoVence as cuandoVenceElDibujo, PARTIDA_DIBUJO } from '../dibujo/partida.ts'
import { FraseEnSala } from '../frase/FraseEnSala.tsx'
import { PARTIDA_FRASE } from '../frase/partida.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { canalDeJuego, codigoNuevo, type JuegoDeSala } from '../nucleo/codigos.ts'
import { PeregrinaEnSala } from '../peregrina/PeregrinaEnSala.tsx'
import { cuandoVence, PARTIDA_PEREGRINA } from '../peregrina/partida.ts'
import { PARTIDA_RETO } from '../reto/documento.ts'
import { Pastilla } from '../reto/Pastilla.tsx'
import { RetoEnJuego } from '../reto/RetoEnJuego.tsx'
import { cerrarReto, empezarReto, usarRelojDelReto } from '../reto/usarReto.ts'
import { Antesala } from './Antesala.tsx'
import { Empezar } from './Empezar.tsx'
import { Entrar, SinCuenta } from './Entrar.tsx'
import type { PropsEnSala } from './enSala.ts'
import { Invitar } from './Invitar.tsx'
import { sigueViva } from './relevo.ts'
import { recordarSala } from './ultima.ts'
import { usarGente } from './usarGente.ts'
import { type Juntos, type PartidaJuntos, usarPartida } from './usarPartida.ts'

interface DeLaSala {
  id: JuegoDeSala
  /** Cómo se ofrece, con su signo. */
  nombre: string
  seguir: (canal: string) => void
  usar: () => PartidaJuntos | null
  Juego: ComponentType<PropsEnSala>
}

function deLaSala<P extends PartidaJuntos>(
  id: JuegoDeSala,
  nombre: string,
  juntos: Juntos<P>,
  Juego: ComponentType<PropsEnSala & { juntos: Juntos<P> }>,
): DeLaSala {
  return {
    id,
    nombre,
    seguir: juntos.seguir,
    usar: () => juntos.usar(({ hay }) => hay),
    Juego: props => <Juego {...props} juntos={juntos} />,
  }
}

/** Lo que se juega en una sala, además del Reto. Si hay varios en marcha, se ve el primero. */
const JUEGOS: DeLaSala[] = [
  deLaSala(
    'peregrina',
    '👣 Jugar La peregrina (en equipo)',
    hacerJuntos(PARTIDA_PEREGRINA, 'peregrinaSala', { hasta: cuandoVence }),
    PeregrinaEnSala,
  ),
  deLaSala(
    'dibujo',
    '✏️ Jugar Dibuja y adivina',
    hacerJuntos(PARTIDA_DIBUJO, 'dibujoSala', { hasta: cuandoVenceElDibujo }),
    DibujoEnSala,
  ),
  deLaSala('frase', '🔤 Jugar La frase escondida', hacerJuntos(PARTIDA_FRASE, 'frasePalabra'), FraseEnSala),
]
const RETO = hacerJuntos(PARTIDA_RETO, 'retoPalabra')

interface Props {
  yo: Jugador | null
  /** El de la sala a la que se viene, como llegó. */
  codigo?: string
  /** A qué se viene a jugar. */
  enSala?: JuegoDeSala
  onSalir: () => void
}

/** Un código corto que comparten quienes juegan juntos, cada uno en su teléfono. */
export function SalaDeJuegos({ yo, codigo: recibido = '', enSala, onSalir }: Props) {
  const [codigo, setCodigo] = useState(() => limpiarCodigo(recibido))
  const [recienCreada, setRecienCreada] = useState(false)
  function crear() {
    setRecienCreada(true)
    setCodigo(codigoNuevo())
  }

  if (!yo) return <SinCuenta codigo={codigo} onSalir={onSalir} />
  if (!codigo) return <Entrar onCrear={crear} onEntrar={setCodigo} onSalir={onSalir} />
  return (
    <Fragment key={codigo}>
      <EnLaSala
        yo={yo}
        codigo={codigo}
        enSala={enSala}
        alEncontrarGente={recienCreada ? crear : undefined}
        onSalir={onSalir}
      />
      {/* La última: al irse, un juego aún puede despedirse de su partida. */}
      <Seguirla codigo={codigo} />
    </Fragment>
  )
}

interface PropsEnLaSala extends Props {
  yo: Jugador
  codigo: string
  /** Se acaba de crear, y ya había gente: era la de otros. */
  alEncontrarGente?: () => void
}

function EnLaSala({ yo, codigo, enSala, alEncontrarGente, onSalir }: PropsEnLaSala) {
  const canal = canalDeJuego(codigo)
  const gente = usarGente(canal, yo)
  /** El juego que pidió quien mira, y las partidas que dejó. */
  const [pedido, setPedido] = useState(enSala)
  const [dejadas, setDejadas] = useState<string[]>([])
  const [minimizado, setMinimizado] = useState(false)

  const [esMia, setEsMia] = useState(!alEncontrarGente)
  useEffect(() => {
    if (esMia || !gente.seSabe) return
    if (gente.presentes.length > 1) alEncontrarGente?.()
    else setEsMia(true)
  }, [esMia, gente, alEncontrarGente])

  const seVe = (partida: PartidaJuntos | null) =>
    partida !== null && !dejadas.includes(partida.juego) && sigueViva(partida, ahoraServidor())
  const dejar = (partida: PartidaJuntos | null) => partida && setDejadas([...dejadas, partida.juego])

  const partidas = JUEGOS.map(({ usar }) => usar())
  const reto = usarPartida(RETO)
  usarRelojDelReto(RETO, { yo: yo.uid, presentes: gente.presentes, dirijo: true })
  const empezar = () => empezarReto(RETO, yo.uid)
  const cual = JUEGOS.findIndex(({ id }, i) => id === pedido || seVe(partidas[i]))
  const juego = JUEGOS[cual]
  const invitar = <Invitar codigo={codigo} juego={juego?.id} yo={yo} />

  if (juego) {
    return (
      <juego.Juego
        canal={canal}
        yo={yo}
        gente={gente}
        seVe={seVe(partidas[cual])}
        invitar={invitar}
        onSalir={() => {
          dejar(partidas[cual])
          setPedido(undefined)
        }}
      />
    )
  }

  const { partida } = reto
  const seJuega = seVe(partida) && partida
  if (seJuega && (!minimizado || partida.fase === 'fin')) {
    return (
      <RetoEnJuego
        partida={partida}
        llego={reto.llego}
        aviso={reto.aviso}
        canal={canal}
        yo={yo}
        presentes={gente.presentes}
        nombreDe={gente.nombreDe}
        dirijo
        mover={reto.mover}
        onOtraVez={() => void empezar().catch(() => {})}
        onCerrar={() => void cerrarReto(RETO, partida.juego).catch(() => {})}
        onMinimizar={() => setMinimizado(true)}
        onDejar={() => dejar(partida)}
        onSalir={onSalir}
      />
    )
  }
  const otros = JUEGOS.map(({ id, nombre }, i) => ({
    nombre,
    abrir() {
      hacerVibrar(8)
      // A la que sigue se vuelve; de la que acabó, se empieza otra.
      const suya = partidas[i]
      if (suya && suya.fase !== 'fin') setDejadas(dejadas.filter(otra => otra !== suya.juego))
      setPedido(id)
    },
  }))
  return (
    <Antesala gente={gente} invitar={invitar} otros={otros.toReversed()} onSalir={onSalir}>
      {seJuega ? (
        <Pastilla partida={partida} className="boton fuerte ancho" onAbrir={() => setMinimizado(false)} />
      ) : (
        <Empezar
          onEmpezar={() => {
            setMinimizado(false)
            return empezar()
          }}
        >
          🏆 Empezar el reto
        </Empezar>
      )}
    </Antesala>
  )
}

const SE_APUNTA_MS = 60_000

/** Sigue lo que se juega en una sala, y la recuerda para volver. */
function Seguirla({ codigo }: { codigo: string }) {
  useEffect(() => {
    const todos = [RETO, ...JUEGOS]
    for (const { seguir } of todos) seguir(canalDeJuego(codigo))
    const apuntar = () => recordarSala(codigo)
    apuntar()
    const reloj = setInterval(apuntar, SE_APUNTA_MS)
    return () => {
      clearInterval(reloj)
      apuntar()
      for (const { seguir } of todos) seguir('')
    }
  }, [codigo])
  return null
}
