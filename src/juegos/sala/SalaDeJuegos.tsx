/*
 * Takes a person from having no room to playing in one, and decides which screen each moment calls
 * for. The outer component holds the code: without an account or a code it shows the entry
 * screens, and with one it mounts the room under a key, so changing code starts everything afresh.
 * Inside, the game seen in the channel and the one this person asked for are combined into a
 * single choice: a game, the reto or the waiting room. A last component with no output keeps the
 * games following the channel while the room is open.
 */
import { Fragment, useEffect, useState } from 'react'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { canalDeJuego, codigoNuevo, type JuegoDeSala } from '../nucleo/codigos.ts'
import { Pastilla } from '../reto/Pastilla.tsx'
import { cerrar, quienesSiguen } from '../reto/partida.ts'
import { RetoEnJuego } from '../reto/RetoEnJuego.tsx'
import { cerrarReto, empezarReto, hacerEnElReto, usarRelojDelReto } from '../reto/usarReto.ts'
import { Antesala } from './Antesala.tsx'
import { decirQueNoSePudo } from './Empezar.tsx'
import { Entrar, SinCuenta } from './Entrar.tsx'
import { Invitar } from './Invitar.tsx'
import { type DeLaSala, JUEGOS, PANTALLAS, RETO, usarReto } from './juegosDeSala.tsx'
import { NoHayNadie } from './NoHayNadie.tsx'
import { recordarSala } from './ultima.ts'
import { usarGente } from './usarGente.ts'
import { usarLoQueSeJuega } from './usarLoQueSeJuega.ts'
import { usarPartida } from './usarPartida.ts'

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
  // The received code is read on mount; from then on the room changes through this state.
  const [codigo, setCodigo] = useState(() => limpiarCodigo(recibido))
  const [recienCreada, setRecienCreada] = useState(false)
  const [errado, setErrado] = useState('')
  function crear() {
    setRecienCreada(true)
    setCodigo(codigoNuevo())
  }

  // Without an account nothing further is mounted, so neither presence nor games are followed.
  if (!yo) return <SinCuenta codigo={codigo} onSalir={onSalir} />
  if (!codigo) return <Entrar errado={errado} onCrear={crear} onEntrar={setCodigo} onSalir={onSalir} />
  return (
    <Fragment key={codigo}>
      <EnLaSala
        yo={yo}
        codigo={codigo}
        enSala={enSala}
        alEncontrarGente={recienCreada ? crear : undefined}
        onCorregir={() => {
          setErrado(codigo)
          setCodigo('')
        }}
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
  /** Se buscaba otra. */
  onCorregir: () => void
}

function EnLaSala({ yo, codigo, enSala, alEncontrarGente, onCorregir, onSalir }: PropsEnLaSala) {
  const canal = canalDeJuego(codigo)
  const gente = usarGente(canal, yo)
  const { presentes, nombreDe, seSabe } = gente
  /** El juego que pidió quien mira, y el reto que apartó. */
  const [pedido, setPedido] = useState(enSala)
  const [minimizado, setMinimizado] = useState('')

  /** Es la que se buscaba: la creó quien mira, o encontró a alguien. */
  const [esEsta, setEsEsta] = useState(false)
  // The list includes whoever is looking, so company starts at two.
  const hayGente = presentes.length > 1
  useEffect(() => {
    if (esEsta || !seSabe) return
    // A new code that already had people belongs to another group, so another code is made, which
    // remounts the room. Being alone confirms a room just created; finding someone confirms one
    // that was looked up. Once confirmed, this is not asked again, even if everyone else leaves.
    if (hayGente && alEncontrarGente) alEncontrarGente()
    else if (hayGente || alEncontrarGente) setEsEsta(true)
    // Antes de empezar nada, que vea que está a solas.
    else setPedido(undefined)
  }, [esEsta, seSabe, hayGente, alEncontrarGente])

  const seJuega = usarLoQueSeJuega(canal, yo.uid, gente)
  const { partida, juego, enMarcha, seVe } = seJuega
  const reto = usarPartida(RETO)
  const elReto = usarReto(canal)
  // Called before any return, as hooks require, so the clock of the reto also moves while another
  // screen is open.
  usarRelojDelReto(RETO, { yo: yo.uid, presentes, dirijo: true })

  // What is set aside is one particular reto, by its juego, so a new one comes to the front. Once
  // it ends, it stays aside only if another game was asked for; otherwise its ending can be shown.
  const apartado = partida?.juego === minimizado && (enMarcha || pedido !== undefined)
  // A game in view wins over the one asked for, unless it was set aside.
  const enPantalla = seVe && !apartado ? juego?.id : pedido
  const nadie = seSabe && !hayGente && !esEsta && !alEncontrarGente && !partida
  const invitar = (
    <>
      {nadie && <NoHayNadie codigo={codigo} onCorregir={onCorregir} />}
      <Invitar codigo={codigo} juego={enPantalla === 'reto' ? undefined : enPantalla} yo={yo} />
    </>
  )

  async function jugar(id: DeLaSala['id']) {
    // The reto is written for everyone right away, and a failure reaches the caller, which tells
    // it. The other games just open their screen here.
    if (id === 'reto') await empezarReto(RETO, yo.uid)
    else setPedido(id)
  }
  function dejar() {
    // Leaves the shared game only if it is the one on screen; closing another that was merely
    // opened withdraws nobody.
    if (enPantalla === juego?.id) seJuega.salir()
    setPedido(undefined)
  }

  if (enPantalla && enPantalla !== 'reto') {
    const Juego = PANTALLAS[enPantalla]
    return (
      <Juego
        canal={canal}
        yo={yo}
        gente={gente}
        seVe={(seVe && juego?.id === enPantalla) || seJuega.seVeElFinal(enPantalla)}
        invitar={invitar}
        onSalir={dejar}
      />
    )
  }
  // The other games have returned above, so here it can only be the reto. If its game has not
  // arrived, the waiting room is shown.
  if (enPantalla && elReto) {
    // Lo que toqué se ve ya.
    const partida = reto.partida ?? elReto
    return (
      <RetoEnJuego
        partida={partida}
        llego={reto.llego}
        aviso={reto.aviso}
        canal={canal}
        yo={yo}
        presentes={quienesSiguen(partida, presentes)}
        nombreDe={nombreDe}
        dirijo
        mover={reto.mover}
        onOtraVez={() => void jugar('reto').catch(decirQueNoSePudo)}
        onCerrar={() => {
          // This phone leaves the screen first, without waiting for the network; then the reto is
          // removed for everyone.
          dejar()
          cerrarReto(RETO, partida.juego).catch(decirQueNoSePudo)
        }}
        onMinimizar={() => {
          // Unlike dejar, this does not leave the game: the reto goes on, and the waiting room
          // offers the way back.
          setMinimizado(partida.juego)
          setPedido(undefined)
        }}
        onDejar={dejar}
      />
    )
  }

  const sigueElReto = juego?.id === 'reto' && elReto
  async function cerrarParaTodos(cual: string) {
    // The juego was fixed when the button was tapped. If another reto starts while the question is
    // open, the answer does not close it.
    if (await pedirConfirmacion('¿Cerrar el reto para todos?', { si: 'Cerrarlo' }))
      await hacerEnElReto(RETO, cual, cerrar(yo.uid)).catch(decirQueNoSePudo)
  }
  return (
    <Antesala
      gente={gente}
      invitar={invitar}
      invitaAntes={nadie}
      seJuega={enMarcha ? juego : undefined}
      otros={seJuega.otros}
      onJugar={jugar}
      onSalir={onSalir}
    >
      {sigueElReto && seVe ? (
        <Pastilla partida={sigueElReto} className="boton fuerte ancho" onAbrir={() => setMinimizado('')} />
      ) : (
        <Boton variante="fuerte" ancho onClick={seJuega.volver}>
          Volver a la partida
        </Boton>
      )}
      {sigueElReto && (
        <button type="button" className="palabra toque" onClick={() => cerrarParaTodos(sigueElReto.juego)}>
          Cerrar el reto para todos
        </button>
      )}
    </Antesala>
  )
}

const SE_APUNTA_MS = 60_000

/** Sigue lo que se juega en una sala, y la recuerda para volver. */
function Seguirla({ codigo }: { codigo: string }) {
  useEffect(() => {
    // Each game follows the channel from here, whichever screen is open, so one started by someone
    // else is noticed from the waiting room too.
    for (const { seguir } of JUEGOS) seguir(canalDeJuego(codigo))
    const apuntar = () => recordarSala(codigo)
    // Noted on entering, each minute and on leaving. If the page closes without cleanup, the last
    // note is about a minute old at most while the timer runs normally.
    apuntar()
    const reloj = setInterval(apuntar, SE_APUNTA_MS)
    return () => {
      clearInterval(reloj)
      apuntar()
      // An empty channel stops the following when the room closes or its code changes.
      for (const { seguir } of JUEGOS) seguir('')
    }
  }, [codigo])
  return null
}
