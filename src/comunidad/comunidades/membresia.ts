import { escuchar, nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { publicarActividad } from '../../personas/actividad/publicar.ts'
import { nombreBonito, nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { COMUNIDADES, comunidadDe, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { leerFallo, sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { type De, forma, numero, numeroSiHay, texto, textoSiHay } from '../../shell/forma.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { sacarDeCelulas } from '../celulas/celulas.ts'
import { datosParaLlamarme, dejarDeSonar, empezarASonar } from '../llamada/telefono.ts'
import { ponerLaSuyaEnRutina } from './enRutina.ts'

/** Quien está apuntado a una comunidad tiene en ella su ficha, y estar apuntado es tenerla. */
export const MIEMBRO = forma({
  nombre: nombreDePersona(40),
  usuario: texto(20),
  desde: numero,
  /** Si quiere que su teléfono suene a las 5, «si» o «no», y cuándo lo dijo. */
  llamada5: textoSiHay(2),
  llamada5En: numeroSiHay,
  /** Por qué no le suena. */
  motivo5: textoSiHay(300),
})
export type Miembro = De<typeof MIEMBRO> & { uid: string }

declare global {
  interface WindowEventMap {
    'pradelo:comunidad': Event
  }
}

/** Se avisa así de que uno pidió entrar en una comunidad, entró o salió, esté donde esté lo que lo enseña. */
export const CAMBIO_DE_COMUNIDAD = 'pradelo:comunidad'

/** La reunión por invitación, y la lista de los que pueden entrar. */
const LA_PRIVADA = COMUNIDADES.find(esPrivada)!.id
const INVITADOS = ['comunidad', LA_PRIVADA, 'invitados'] as const

/** Si estoy apuntado; null si ahora no se puede saber, que no es lo mismo que no estarlo. */
export function soyMiembroDe(comunidad: IdComunidad): Promise<boolean | null> {
  return constoEn('comunidad', comunidad, 'miembros')
}

/** Si me invitaron a la reunión semanal; null si ahora no se puede saber. */
export function estoyInvitado(): Promise<boolean | null> {
  return constoEn(...INVITADOS)
}

/** Si me quitó de ella quien la lleva; null si ahora no se puede saber. */
export function meQuitaronDe(comunidad: IdComunidad): Promise<boolean | null> {
  return constoEn('comunidad', comunidad, 'quitados')
}

async function constoEn(...lista: readonly [string, string, string]): Promise<boolean | null> {
  try {
    return await miFicha(...lista)
  } catch (fallo) {
    return sinPermiso(fallo) ? false : null
  }
}

/** Las tarjetas de Juntos lo preguntan casi a la vez. */
const miFicha = preguntaMia(
  async (yo, ...lista: [string, string, string]) => {
    const { bd, doc, getDoc } = await nube()
    return (await getDoc(doc(bd, ...lista, yo))).exists()
  },
  { sinCuenta: false, dura: 30_000 },
)

interface Opciones {
  /** Lo que contestó a si quiere que su teléfono suene a las 5. */
  alarma?: 'si' | 'no'
}

/**
 * Me apunta a una comunidad. Falla con «sin-cuenta», con «sin-aprobacion» si para ésa hace falta que me admitan, o
 * con «sin-avisos-de-google» si ya estoy apuntado pero a este teléfono no se le podrá llamar.
 */
export const unirmeA = conCuenta(
  async (
    uid,
    id: IdComunidad,
    { nombre, usuario }: { nombre: string; usuario: string },
    { alarma }: Opciones = {},
  ) => {
    const comunidad = comunidadDe(id)
    const suena = alarma !== 'no'
    const sinSonar = comunidad.suena && suena ? await empezarASonar().then(() => null, leerFallo) : null

    const { bd, doc, runTransaction } = await nube()
    const ficha = doc(bd, 'comunidad', id, 'miembros', uid)
    await runTransaction(bd, async transaccion => {
      // Quien ya estaba conserva lo que consta de él: desde cuándo, y sus otros teléfonos.
      const antes = (await transaccion.get(ficha)).data()
      transaccion.set(ficha, {
        ...antes,
        ...MIEMBRO.escribir({
          nombre: nombreBonito(nombre),
          usuario,
          desde: antes?.desde ?? Date.now(),
          llamada5: alarma,
          llamada5En: alarma && Date.now(),
          motivo5: suena ? undefined : 'Lo eligió al pedir entrar a la sala',
        }),
        ...(suena && (await datosParaLlamarme(antes?.moviles))),
      })
    }).catch(fallo => {
      throw sinPermiso(fallo) ? new Error('sin-aprobacion', { cause: fallo }) : fallo
    })

    // Como lo pidió: con la misma alarma que pone «Que me suene a su hora».
    if (alarma === 'si') await enSilencio(ponerLaSuyaEnRutina(comunidad), 'alarma de la comunidad')
    avisarDelCambio()
    if (!esPrivada(comunidad)) avisarEvento('union', `a ${comunidad.nombre}`)
    // La de madrugada es un grupo íntimo, y de la privada no se habla.
    if (comunidad.entrada === 'libre') publicarActividad('comunidad', id, { ref: comunidad.nombre })
    if (sinSonar) throw new Error(`sin-avisos-de-google:${sinSonar.mensaje}`)
  },
)

export async function salirDe(id: IdComunidad) {
  const { entrada, suena } = comunidadDe(id)
  const uid = await miUid()
  if (!uid) return
  const { bd, doc, escribirAhora } = await nube()
  const ficha = doc(bd, 'comunidad', id, 'miembros', uid)
  try {
    await escribirAhora(ficha, transaccion => {
      transaccion.delete(ficha)
      // Con la solicitud aprobada todavía ahí, volvería a entrar sola.
      if (entrada === 'solicitud') transaccion.delete(doc(bd, 'comunidad', id, 'solicitudes', uid))
    })
    avisarDelCambio()
  } finally {
    // Aunque no se pudiera apuntar, a quien quiso irse no se le despierta.
    if (suena) await dejarDeSonar()
  }
}

export function avisarDelCambio() {
  miFicha.olvidar()
  listarMiembros.olvidar()
  dispatchEvent(new Event(CAMBIO_DE_COMUNIDAD))
}

/** Sólo contesta a quien lleva la comunidad; por orden alfabético. Son cientos, y los piden varias pantallas seguidas. */
export const listarMiembros = pregunta(
  async (comunidad: IdComunidad): Promise<Miembro[]> => {
    const { bd, collection, getDocs } = await nube()
    const { docs } = await getDocs(collection(bd, 'comunidad', comunidad, 'miembros'))
    return docs.map(ficha => ({ uid: ficha.id, ...MIEMBRO.leer(ficha.data()) })).sort(porNombre)
  },
  { dura: 30_000 },
)

/** Cuántos son; null si no se pudo saber, también a quien no los cuida. */
export async function cuantosMiembros(comunidad: IdComunidad): Promise<number | null> {
  try {
    const { bd, collection, getCountFromServer } = await nube()
    return (await getCountFromServer(collection(bd, 'comunidad', comunidad, 'miembros'))).data().count
  } catch {
    return null
  }
}

/** Quiénes son, al día. Lo que este aparato recordaba de antes no decide nada: se espera al servidor. */
export function escucharMiembros(
  comunidad: IdComunidad,
  avisar: (uids: Set<string>) => void,
  fallar?: (error: unknown) => void,
): () => void {
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, 'comunidad', comunidad, 'miembros'),
        ({ docs, metadata }) => {
          if (!metadata.fromCache) avisar(new Set(docs.map(({ id }) => id)))
        },
        fallar,
        { includeMetadataChanges: true },
      ),
    fallar,
  )
}

export const INVITADO = forma({ nombre: nombreDePersona(40), usuario: texto(20), en: numero })
export type Invitado = De<typeof INVITADO> & { uid: string }

export async function listarInvitados(): Promise<Invitado[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, ...INVITADOS))
  return docs.map(ficha => ({ uid: ficha.id, ...INVITADO.leer(ficha.data()) })).sort(porNombre)
}

export async function invitar({ uid, nombre, usuario }: Omit<Invitado, 'en'>) {
  const { bd, doc, escribirAhora } = await nube()
  const invitacion = doc(bd, ...INVITADOS, uid)
  const suya = INVITADO.escribir({ nombre, usuario, en: Date.now() })
  await escribirAhora(invitacion, transaccion => transaccion.set(invitacion, suya))
}

/** Con la invitación se van su ficha de miembro y su sitio en las células y en la sala: si no, seguiría dentro. */
export async function quitarInvitado(uid: string) {
  await sacarDeCelulas(LA_PRIVADA, uid)
  const { bd, doc, escribirAhora } = await nube()
  const invitacion = doc(bd, ...INVITADOS, uid)
  await escribirAhora(invitacion, transaccion => {
    transaccion.delete(invitacion)
    transaccion.delete(doc(bd, 'comunidad', LA_PRIVADA, 'miembros', uid))
    transaccion.delete(doc(bd, 'salas', comunidadDe(LA_PRIVADA).canal, 'dentro', uid))
  })
  listarMiembros.olvidar(LA_PRIVADA)
}

/**
 * Saca a alguien de una comunidad, de sus células y de su sala si está en ella. Lo siguiente que lea, escriba o llame se
 * le niega, y no vuelve hasta que lo dejen. Lo de las células, antes: si falla, sigue en la lista y se puede repetir.
 */
export async function quitarMiembro(comunidad: IdComunidad, uid: string) {
  await sacarDeCelulas(comunidad, uid)
  const { canal, entrada } = comunidadDe(comunidad)
  const { bd, deleteField, doc, runTransaction } = await nube()
  const de = (lista: string) => doc(bd, 'comunidad', comunidad, lista, uid)
  await runTransaction(bd, async transaccion => {
    const pidio = entrada === 'solicitud' ? await transaccion.get(de('solicitudes')) : undefined
    transaccion.delete(de('miembros'))
    transaccion.delete(doc(bd, 'salas', canal, 'dentro', uid))
    transaccion.set(de('quitados'), { en: Date.now() })
    if (pidio?.exists())
      transaccion.update(de('solicitudes'), {
        estado: 'rechazada',
        decididaEn: Date.now(),
        motivo: deleteField(),
      })
  })
  listarMiembros.olvidar(comunidad)
}

/** A quiénes se quitó y no se ha dejado volver. */
export async function listarQuitados(comunidad: IdComunidad): Promise<string[]> {
  const { bd, collection, getDocs } = await nube()
  return (await getDocs(collection(bd, 'comunidad', comunidad, 'quitados'))).docs.map(({ id }) => id)
}

/** En la solicitud de quien se quitó, en el sitio del motivo: no es que se la negaran, y ya puede pedirlo otra vez. */
export const PUEDE_VOLVER = 'Puedes volver: pídelo cuando quieras'

/** Puede unirse otra vez, o pedirlo. */
export async function dejarVolver(comunidad: IdComunidad, uid: string) {
  const { entrada } = comunidadDe(comunidad)
  const { bd, doc, runTransaction } = await nube()
  const de = (lista: string) => doc(bd, 'comunidad', comunidad, lista, uid)
  await runTransaction(bd, async transaccion => {
    const pidio = entrada === 'solicitud' ? await transaccion.get(de('solicitudes')) : undefined
    transaccion.delete(de('quitados'))
    if (pidio?.get('estado') === 'rechazada') transaccion.update(de('solicitudes'), { motivo: PUEDE_VOLVER })
  })
}

const porNombre = (una: { nombre: string }, otra: { nombre: string }) =>
  una.nombre.localeCompare(otra.nombre, 'es')
