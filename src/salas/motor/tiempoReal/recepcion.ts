import type { VozActiva } from '../contrato.ts'
import type { Enlace } from './enlace.ts'
import type { Altavoz, Sonido } from './sonido.ts'
import type { Anuncio, Voces } from './voces.ts'

const REINTENTOS_MS = [1000, 2000, 4000, 8000, 15_000, 30_000]
/** A quien deja de interesar un momento se le sigue recibiendo: cerrar su voz y traerla otra vez cuesta más. */
const CIERRE_MS = 3 * 60_000

type Reloj = ReturnType<typeof setTimeout>

/** Una voz pedida. Sin altavoz, aún está en camino o espera a que se pida otra vez. */
interface VozTraida {
  anuncio: Anuncio
  mid?: string
  altavoz?: Altavoz
  reintento?: Reloj
  cierre?: Reloj
}

export interface OpcionesDeRecepcion {
  enlace: Pick<Enlace, 'traer' | 'soltar'>
  sonido: Pick<Sonido, 'sonar'>
  /** Lo que cada uno anuncia ahora mismo. */
  voces: Pick<Voces, 'de' | 'todas'>
  interesa(uid: string): boolean
}

export type Recepcion = ReturnType<typeof recibirPor>

/** Las voces que bajan por un enlace. */
export function recibirPor({ enlace, sonido, voces, interesa }: OpcionesDeRecepcion) {
  const traidas = new Map<string, VozTraida>()

  /** Deja la voz de esa persona como ahora ha de estar: traída, cambiada por otra o cerrada. */
  function atender(uid: string, intento = 0) {
    const anuncio = voces.de(uid)
    if (!esLaMisma(traidas.get(uid)?.anuncio, anuncio)) cerrar(uid)
    const traida = traidas.get(uid)
    if (!interesa(uid)) {
      if (traida) traida.cierre ??= setTimeout(() => cerrar(uid), CIERRE_MS)
    } else if (traida) {
      clearTimeout(traida.cierre)
      traida.cierre = undefined
    } else if (anuncio?.t) {
      traer(uid, anuncio, intento)
    }
  }

  async function traer(uid: string, anuncio: Anuncio, intento: number) {
    const traida: VozTraida = { anuncio }
    traidas.set(uid, traida)
    const sigue = () => traidas.get(uid) === traida
    try {
      const voz = await enlace.traer(anuncio, sigue)
      if (!voz) return
      if (!sigue()) return enlace.soltar(voz.mid)
      traida.mid = voz.mid
      traida.altavoz = sonido.sonar(voz.pista)
    } catch {
      if (!sigue()) return
      if (intento === REINTENTOS_MS.length) return cerrar(uid)
      traida.reintento = setTimeout(() => {
        cerrar(uid)
        atender(uid, intento + 1)
      }, REINTENTOS_MS[intento])
    }
  }

  function cerrar(uid: string) {
    const mid = traidas.get(uid)?.mid
    olvidar(uid)
    if (mid) enlace.soltar(mid)
  }

  function olvidar(uid: string) {
    const { reintento, cierre, altavoz } = traidas.get(uid) ?? {}
    traidas.delete(uid)
    clearTimeout(reintento)
    clearTimeout(cierre)
    altavoz?.quitar()
  }

  return {
    atender,
    atenderATodos() {
      for (const uid of voces.todas()) atender(uid)
    },
    niveles(): VozActiva[] {
      return [...traidas].flatMap(([cuenta, { altavoz }]) =>
        altavoz?.medidor ? { yo: false, volumen: altavoz.medidor.nivel(), cuenta } : [],
      )
    },
    /** Con el enlace se van todas: al servidor se lo dice él. */
    cerrar() {
      for (const uid of traidas.keys()) olvidar(uid)
    },
  }
}

const esLaMisma = (una?: Anuncio, otra?: Anuncio) => una?.s === otra?.s && una?.t === otra?.t
