import { escuchar, nube } from '../nube/nube.ts'
import { ahoraServidor } from '../nube/reloj.ts'
import { tokenDeSesion } from '../nube/sesion.ts'
import { enSilencio } from '../shell/fallos.ts'
import { recortar } from '../shell/textos.ts'
import { enchufeDeSala, leerMensaje } from './enchufe.ts'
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
  /** «firestore»: mientras no haya enchufe, las reacciones van por la base. */
  alCambiarVia?: (via: 'conectando' | 'portero' | 'firestore') => void
}

const PLAZO_ABRIR_MS = 8000
const PULSO_MS = 25_000
/** Lo que se espera tras cada intento fallido. Después del último ya no se prueba más. */
const ESPERAS_MS = [2000, 5000, 10_000, 30_000, 30_000, 30_000]

/** Las reacciones de una sala, y por dónde anda cada uno en el salón. */
export function canalReacciones({ canal, uid, alLlegar, alPosicion, alCambiarVia }: OpcionesDelCanal) {
  let ws: WebSocket | undefined
  let cerrado = false
  let fallidos = 0
  let espera: ReturnType<typeof setTimeout>

  async function conectar() {
    const token = await tokenDeSesion().catch(() => '')
    if (cerrado) return
    if (!token) return probarLuego()

    const este = enchufeDeSala(canal, token)
    ws = este
    let pulso: ReturnType<typeof setInterval>
    const plazo = setTimeout(() => este.close(), PLAZO_ABRIR_MS)
    este.onopen = () => {
      clearTimeout(plazo)
      pulso = setInterval(() => este.send('ping'), PULSO_MS)
      fallidos = 0
      alCambiarVia?.('portero')
    }
    este.onmessage = ({ data }) => recibir(leerMensaje(data))
    este.onclose = () => {
      clearTimeout(plazo)
      clearInterval(pulso)
      if (!cerrado) probarLuego()
    }
    alCambiarVia?.('conectando')
  }

  function probarLuego() {
    if (fallidos < ESPERAS_MS.length) espera = setTimeout(conectar, ESPERAS_MS[fallidos])
    fallidos += 1
    alCambiarVia?.('firestore')
  }

  function recibir({ uid: de, p, a, ...mensaje }: Record<string, unknown>) {
    if (typeof de !== 'string' || de === uid) return
    if (Array.isArray(p) && p.length === 3 && p.every(Number.isFinite)) {
      const [x, z, giro] = p
      alPosicion?.(de, x, z, giro, Boolean(a))
    } else entregar(de, mensaje, alLlegar)
  }

  const porPortero = () => ws?.readyState === WebSocket.OPEN
  const decir = (mensaje: object) => ws?.send(JSON.stringify(mensaje))

  conectar()
  return {
    porPortero,
    mandar(nombre: string, etiquetas: string[]) {
      const mensaje = { l: soloReacciones(etiquetas), n: recortar(nombre, 24) }
      if (mensaje.l.length === 0) return
      if (porPortero()) decir(mensaje)
      else enSilencio(mandarPorLaBase(canal, uid, mensaje), 'reacciones')
    },
    posicion(x: number, z: number, giro: number, caminando: boolean) {
      const p = [x, z, giro].map(n => Math.round(n * 100) / 100)
      if (porPortero()) decir({ p, a: caminando ? 1 : 0 })
    },
    cerrar() {
      cerrado = true
      clearTimeout(espera)
      ws?.close(1000, 'salgo')
    },
  }
}

async function mandarPorLaBase(canal: string, uid: string, mensaje: Omit<ReaccionEnVivo, 'uid'>) {
  const { bd, doc, serverTimestamp, setDoc } = await nube()
  await setDoc(doc(bd, 'salas', canal, 'reacciones', uid), { ...mensaje, t: serverTimestamp() })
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
