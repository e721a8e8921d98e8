import { escuchar, nube } from '../nube/nube.ts'
import { ahoraServidor } from '../nube/reloj.ts'
import { enSilencio } from '../shell/fallos.ts'
import { recortar } from '../shell/textos.ts'
import { enchufarse } from './enchufe.ts'
import { soloReacciones } from './etiquetas.ts'

export interface ReaccionEnVivo {
  uid: string
  /** Las etiquetas. */
  l: string[]
  /** Cómo se llama quien la manda; puede venir vacío. */
  n: string
}

export interface OpcionesDelCanal {
  canal: string
  uid: string
  alLlegar: (reaccion: ReaccionEnVivo) => void
  /** Alguien se movió por el salón. */
  alPosicion?: (uid: string, x: number, z: number, giro: number, caminando: boolean) => void
  /** Por dónde van: mientras no haya enchufe («firestore»), por la base. */
  alCambiarVia?: (via: 'portero' | 'firestore') => void
}

/** Las reacciones de una sala, y por dónde anda cada uno en el salón. */
export function canalReacciones({ canal, uid, alLlegar, alPosicion, alCambiarVia }: OpcionesDelCanal) {
  const enchufe = enchufarse(canal, {
    alAbrir: () => alCambiarVia?.('portero'),
    alCortarse: () => alCambiarVia?.('firestore'),
    alOir({ uid: de, p, a, ...mensaje }) {
      if (typeof de !== 'string' || de === uid) return
      if (Array.isArray(p) && p.length === 3 && p.every(Number.isFinite)) {
        const [x, z, giro] = p
        alPosicion?.(de, x, z, giro, Boolean(a))
      } else entregar(de, mensaje, alLlegar)
    },
  })

  return {
    porPortero: enchufe.estaAbierto,
    /** Dice si salieron: si las tiene ya quien las reparte. */
    async mandar(nombre: string, etiquetas: string[]): Promise<boolean> {
      const mensaje = { l: soloReacciones(etiquetas), n: recortar(nombre, 24) }
      if (mensaje.l.length === 0) return false
      if (enchufe.estaAbierto()) {
        enchufe.decir(mensaje)
        return enchufe.llego()
      }
      return Boolean(await enSilencio(mandarPorLaBase(canal, uid, mensaje), 'reacciones'))
    },
    posicion(x: number, z: number, giro: number, caminando: boolean) {
      const p = [x, z, giro].map(n => Math.round(n * 100) / 100)
      enchufe.decir({ p, a: caminando ? 1 : 0 })
    },
    cerrar: enchufe.cerrar,
  }
}

async function mandarPorLaBase(canal: string, uid: string, mensaje: Omit<ReaccionEnVivo, 'uid'>) {
  const { bd, doc, serverTimestamp, setDoc } = await nube()
  await setDoc(doc(bd, 'salas', canal, 'reacciones', uid), { ...mensaje, t: serverTimestamp() })
  return true
}

/** Las que mandan por la base quienes no tienen enchufe, desde ese momento. También trae las propias. */
export function escucharReacciones(
  canal: string,
  alLlegar: (reaccion: ReaccionEnVivo) => void,
  desde = ahoraServidor(),
): () => void {
  return escuchar(({ bd, collection, onSnapshot, query, where }) => {
    let yaHabia = true
    // Unos segundos de margen, por si los relojes no coinciden.
    const recientes = where('t', '>', new Date(desde - 5000))
    return onSnapshot(query(collection(bd, 'salas', canal, 'reacciones'), recientes), foto => {
      const nuevas = yaHabia ? [] : foto.docChanges()
      yaHabia = false
      for (const { type, doc } of nuevas) {
        if (type !== 'removed' && !doc.metadata.hasPendingWrites) entregar(doc.id, doc.data(), alLlegar)
      }
    })
  })
}

/** Sólo llega lo que es una reacción, venga por donde venga. */
function entregar(
  uid: string,
  { l, n }: Record<string, unknown>,
  alLlegar: (reaccion: ReaccionEnVivo) => void,
) {
  const reacciones = Array.isArray(l) ? soloReacciones(l) : []
  if (reacciones.length > 0) alLlegar({ uid, l: reacciones, n: typeof n === 'string' ? n : '' })
}

/** Lo que se juntan las reacciones antes de mandarlas. Por la base, más cuanta más gente las lea. */
export function esperaAntesDeMandar(porPortero: boolean, personas: number): number {
  return porPortero ? 1200 : Math.min(20_000, Math.max(3000, personas * 100))
}
