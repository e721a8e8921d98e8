import type { DocumentData } from 'firebase/firestore'
import { escuchar, type Nube, nube } from '../nube/nube.ts'
import { ahoraServidor } from '../nube/reloj.ts'
import { miUid } from '../nube/sesion.ts'
import { sinPermiso } from '../shell/errores.ts'
import { cambiarSala, salaDe } from './cambiarSala.ts'
import { CALLADO, PERSONA_EN_SALA, type PersonaEnSala } from './formas.ts'

/** Sin señales de vida desde hace más de esto, se da a alguien por desconectado. */
export const SIN_LATIDO_MS = 11 * 60_000

/** Sigue a los que están en la llamada. Si la escucha falla, no empieza otra vez sola. */
export function verQuienEsta(
  canal: string,
  avisar: (gente: PersonaEnSala[]) => void,
  fallar?: (error: unknown) => void,
): () => void {
  let contestoElServidor = false
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, 'salas', canal, 'dentro'),
        ({ docs, metadata }) => {
          // Lo que el aparato recuerda al abrir la sala es la gente que había otro día.
          contestoElServidor ||= !metadata.fromCache
          if (contestoElServidor) avisar(docs.map(ficha => personaDe(ficha.id, ficha.data())))
        },
        fallar,
        { includeMetadataChanges: true },
      ),
    fallar,
  )
}

export const personaDe = (uid: string, datos: DocumentData): PersonaEnSala => ({
  uid,
  ...PERSONA_EN_SALA.leer(datos),
})

/** El sitio de una persona en la lista de una sala. */
export function fichaDe({ bd, doc }: Pick<Nube, 'bd' | 'doc'>, canal: string, uid: string) {
  return doc(bd, 'salas', canal, 'dentro', uid)
}

/**
 * Lo que cada uno dice de sí, que en su lista se ve al momento. Falla con «sin-cuenta» si no hay nadie dentro, y también
 * si ya no está en la lista.
 */
export async function cambiarMiFicha(canal: string, cambios: DocumentData) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const operaciones = await nube()
  await operaciones.updateDoc(fichaDe(operaciones, canal, uid), cambios)
}

export function mano(canal: string, arriba: boolean): Promise<void> {
  return cambiarMiFicha(canal, { mano: arriba, ...(arriba && { manoEn: ahoraServidor() }) })
}

export async function apuntarMiMicro(canal: string, abierto: boolean) {
  if (await miUid()) await cambiarMiFicha(canal, { micro: abierto })
}

export async function apuntarSenal(canal: string, nivel: number) {
  const senal = Math.min(Math.max(Math.round(nivel), 0), 8)
  if (await miUid()) await cambiarMiFicha(canal, { senal })
}

/** Lo que se decide de otro. Si no se pudo, tampoco le llega luego, quizá ya en la reunión del día siguiente. */
async function cambiar(canal: string, uid: string, cambios: DocumentData) {
  const operaciones = await nube()
  const ficha = fichaDe(operaciones, canal, uid)
  await operaciones.escribirAhora(ficha, transaccion => transaccion.update(ficha, cambios))
}

export function bajarManoDe(canal: string, uid: string): Promise<void> {
  return cambiar(canal, uid, { mano: false })
}

type Cierre = 'abierto' | 'hasta-su-turno' | 'cerrado'

/** Lo que se decide del micrófono de otro vale para toda la reunión, aunque salga de la sala y vuelva, y también en sus grupos. */
async function dejarSuMicro(canal: string, uid: string, cierre: Cierre, cambios: DocumentData) {
  const operaciones = await nube()
  await cambiarSala(canal, async (sala, transaccion) => {
    const { bd, doc } = operaciones
    const reunion = sala?.padre ? salaDe(await transaccion.get(doc(bd, 'salas', sala.padre))) : sala
    transaccion.update(fichaDe(operaciones, canal, uid), cambios)
    if (!reunion) return
    const callado = doc(bd, 'salas', reunion.canal, 'callados', uid)
    const hastaSuTurno = cierre === 'hasta-su-turno'
    if (cierre === 'abierto') transaccion.delete(callado)
    // En un grupo hablan todos: no hay turno que esperar.
    else if (!hastaSuTurno || reunion === sala)
      transaccion.set(
        callado,
        CALLADO.escribir({ reunion: reunion.desde, hastaSuTurno: hastaSuTurno || undefined }),
      )
  })
}

/** A quien se la dan se le abre también el micrófono que le hubieran cerrado; quitársela no se lo cierra. */
export function darLaPalabra(canal: string, uid: string, dar: boolean): Promise<void> {
  return dar
    ? dejarSuMicro(canal, uid, 'abierto', { palabra: true, mano: false, silenciado: false })
    : cambiar(canal, uid, { palabra: false, mano: false })
}

export function silenciar(canal: string, uid: string, cerrado: boolean): Promise<void> {
  return dejarSuMicro(canal, uid, cerrado ? 'cerrado' : 'abierto', { silenciado: cerrado })
}

/**
 * Se lo pide, y su aplicación lo cierra; si la base no deja pedirlo, lo cierra con candado. Dice cómo fue. Con `hastaSuTurno` no lo
 * abre otra vez hasta que le toque leer, le den la palabra o se le permita.
 */
export async function cerrarMicroA(
  canal: string,
  uid: string,
  hastaSuTurno = false,
): Promise<'suave' | 'candado'> {
  try {
    const callar = ahoraServidor()
    if (hastaSuTurno) await dejarSuMicro(canal, uid, 'hasta-su-turno', { callar, palabra: false })
    else await cambiar(canal, uid, { callar })
    return 'suave'
  } catch (fallo) {
    if (!sinPermiso(fallo)) throw fallo
    await silenciar(canal, uid, true)
    return 'candado'
  }
}

/** Puede volver a entrar cuando quiera. */
export async function sacarDeLaLista(canal: string, uid: string) {
  const operaciones = await nube()
  const ficha = fichaDe(operaciones, canal, uid)
  await operaciones.escribirAhora(ficha, transaccion => transaccion.delete(ficha))
}

/** Lo saca, y ya no vuelve: no lo admiten ni el portero ni la lista. */
export async function expulsar(canal: string, uid: string) {
  const operaciones = await nube()
  const ficha = fichaDe(operaciones, canal, uid)
  const expulsado = operaciones.doc(operaciones.bd, 'salas', canal, 'expulsados', uid)
  await operaciones.escribirAhora(ficha, transaccion => {
    transaccion.set(expulsado, { cuando: Date.now() })
    transaccion.delete(ficha)
  })
}

/** A quiénes se sacó para que no vuelvan. Sólo lo saben el dueño y quien dirige la reunión. */
export function verExpulsados(
  canal: string,
  avisar: (uids: string[]) => void,
  fallar?: (error: unknown) => void,
): () => void {
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, 'salas', canal, 'expulsados'),
        ({ docs }) => avisar(docs.map(({ id }) => id)),
        fallar,
      ),
    fallar,
  )
}

export async function dejarVolver(canal: string, uid: string) {
  const operaciones = await nube()
  const expulsado = operaciones.doc(operaciones.bd, 'salas', canal, 'expulsados', uid)
  await operaciones.escribirAhora(expulsado, transaccion => transaccion.delete(expulsado))
}

type Latidos = ReadonlyMap<string, number>

/** Su última señal de vida, la diga la presencia de la comunidad o su propia ficha. */
export function latidoDe(
  persona: Pick<PersonaEnSala, 'uid' | 'latido'>,
  latidos?: Latidos,
): number | undefined {
  const senales = [latidos?.get(persona.uid), persona.latido].filter(senal => senal !== undefined)
  return senales.length > 0 ? Math.max(...senales) : undefined
}

/** Se le dio por perdido. De quien nunca dio señales no se sabe, y no cuenta. */
export function sinSenal(
  persona: Pick<PersonaEnSala, 'uid' | 'latido'>,
  ahora = ahoraServidor(),
  latidos?: Latidos,
): boolean {
  const latido = latidoDe(persona, latidos)
  return latido !== undefined && ahora - latido > SIN_LATIDO_MS
}
