import { shallow } from 'zustand/shallow'
import { anotarFallo } from '../../shell/fallos.ts'
import { type EnSala, enSala } from './estado.ts'

interface Vigilancia {
  mirar(): void
  soltar(): void
}

type Nada = false | '' | null | undefined
type Deshacer = () => void

const vigilancias = new Set<Vigilancia>()

/**
 * Hace algo mientras en la sala haya lo que se elige, y lo deshace cuando falta. Si cambia, lo deshace y lo hace otra vez:
 * de una lista o un objeto cuenta lo que llevan dentro. Lo que tarda pregunta a `sigue` si todavía viene al caso.
 */
export function mientras<T>(
  elegir: (sala: EnSala) => T | Nada,
  // biome-ignore lint/suspicious/noConfusingVoidType: muchas veces no hay nada que deshacer.
  hacer: (elegido: T, sigue: () => boolean) => Deshacer | Deshacer[] | void,
) {
  let antes: T | Nada
  let deshacer: Deshacer[] = []
  let vez = 0

  function pasarA(ahora: T | Nada) {
    antes = ahora
    vez += 1
    const esta = vez
    for (const uno of deshacer.splice(0)) sinRomper(uno)
    if (!ahora) return
    sinRomper(() => {
      deshacer = [hacer(ahora, () => esta === vez) ?? []].flat()
    })
  }

  vigilancias.add({
    mirar() {
      const ahora = elegir(enSala.getState())
      if (!shallow(antes, ahora)) pasarA(ahora)
    },
    soltar: () => pasarA(undefined),
  })
}

let mirando = false
let otraVez = false

/** De una en una: lo que una cambia lo ven todas después, y nadie se queda a medias. */
function mirarTodas() {
  otraVez = true
  if (mirando) return
  mirando = true
  while (otraVez) {
    otraVez = false
    for (const vigilancia of vigilancias) sinRomper(vigilancia.mirar)
  }
  mirando = false
}
enSala.subscribe(mirarTodas)

/** Empieza lo que cada pieza hace en la sala; devuelve cómo dejarlo todo. */
export function empezar(piezas: (() => void)[]): () => void {
  for (const pieza of piezas) pieza()
  mirarTodas()
  return () => {
    const sobran = [...vigilancias]
    vigilancias.clear()
    for (const { soltar } of sobran) soltar()
  }
}

/** Una pieza cuyo código no se espera en la puerta de la sala: llega la primera vez que hace falta. */
export const empezarLuego =
  (haceFalta: (sala: EnSala) => boolean, traer: () => Promise<() => void>) => () => {
    let pedida = false
    mientras(
      sala => pedida || haceFalta(sala),
      (_si, sigue) => {
        pedida = true
        const pedir = () =>
          void traer().then(
            pieza => {
              if (!sigue()) return
              pieza()
              mirarTodas()
            },
            () => sigue() && setTimeout(pedir, 5000),
          )
        pedir()
      },
    )
  }

/** Lo que falla en una pieza no deja a nadie sin las demás, ni sin voz. */
function sinRomper(hacer: () => void) {
  try {
    hacer()
  } catch (fallo) {
    anotarFallo(fallo, 'sala')
  }
}

export function tras(ms: number, hacer: () => void): Deshacer {
  const reloj = setTimeout(hacer, ms)
  return () => clearTimeout(reloj)
}

export function cada(ms: number, hacer: () => void): Deshacer {
  const reloj = setInterval(hacer, ms)
  return () => clearInterval(reloj)
}
