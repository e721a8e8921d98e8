import type { DocumentReference, Transaction } from 'firebase/firestore'
import { type Nube, nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { COMUNIDADES, type IdComunidad } from '../../shell/comunidades.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import {
  cifraSiHay,
  type De,
  forma,
  numero,
  numeroSiHay,
  texto,
  textoSiHay,
  textos,
  unoDe,
} from '../../shell/forma.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { ALARMA_COMPARTIDA, PERSONA_ALARMA } from '../compartidas/registros.ts'
import { nombreDePersona } from '../cuenta/nombreBonito.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { ASISTENCIA, diaDeReunion, diasDe, leerMiAsistencia } from './asistencia.ts'
import { calcularAsistencia, DIAS_GUARDADOS, huecosEntre } from './reglas.ts'

declare global {
  interface AlPortero {
    '/avisar-dueno': { pide: { com: IdComunidad } | { alarma: string } }
  }
}

/** Quien faltó por un motivo de peso pide que le devuelvan esos días. Lo decide quien lleva la aplicación. */

export const MOTIVO_MIN = 40
export const MOTIVO_MAX = 1000
export const DIAS_POR_SOLICITUD = 7
/** Lo que se puede pedir es de hace poco. */
const DIAS_ATRAS = 14

export const SOLICITUD_RACHA = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  usuario: texto(20),
  /** De qué racha es: la de una comunidad o la de una alarma compartida. */
  com: textoSiHay(10),
  tipo: textoSiHay(6),
  alarma: textoSiHay(16),
  titulo: textoSiHay(60),
  motivo: texto(MOTIVO_MAX),
  dias: textos(DIAS_POR_SOLICITUD, 10),
  cuando: numero,
  estado: unoDe('pendiente', 'aprobada', 'rechazada'),
  resuelta: numeroSiHay,
  respuesta: textoSiHay(300),
  /** La de la comunidad, si volvió entera: de una muy larga que anotó una versión vieja no se sabe cuánto fue. */
  racha: cifraSiHay,
})
export type SolicitudRacha = De<typeof SOLICITUD_RACHA> & { id: string }

/** De qué son los días que se piden. */
export type DeQueRacha = { com: IdComunidad } | { alarma: string; titulo: string }

const idDe = (uid: string, { alarma, com }: { alarma?: string; com?: string }) =>
  alarma ? `${uid}_alarma_${alarma}` : `${uid}_${com}`

/** Las reuniones de las últimas dos semanas a las que faltó quien ya venía; la más vieja, primero. Hoy aún no cuenta. */
export function diasPerdidos(vino: string[], comunidad: IdComunidad, ahora = new Date()): string[] {
  if (vino.length === 0) return []
  const hoy = diaDeReunion(comunidad, ahora)
  const primero = [...vino].sort()[0]
  const reuniones = huecosEntre(sumarDiasAClave(hoy, -DIAS_ATRAS - 1), hoy, diasDe(comunidad))
  return reuniones.filter(dia => dia > primero && !vino.includes(dia))
}

/** Los que perdí en una comunidad. */
export async function misDiasPerdidos(comunidad: IdComunidad): Promise<string[]> {
  const mia = await leerMiAsistencia(comunidad)
  return mia ? diasPerdidos([...mia.dias, ...mia.protegidos], comunidad) : []
}

/** La última que mandé de esa racha; null si ninguna. */
export async function miSolicitud(de: DeQueRacha): Promise<SolicitudRacha | null> {
  const uid = await miUid()
  if (!uid) return null
  const { bd, doc, getDoc } = await nube()
  const foto = await getDoc(doc(bd, 'solicitudesRacha', idDe(uid, de)))
  return foto.exists() ? { ...SOLICITUD_RACHA.leer(foto.data()), id: foto.id } : null
}

/** Sustituye a la anterior de la misma racha. Falla con «sin-cuenta», «motivo-corto» o «sin-perfil». */
export const pedirRestaurar = conCuenta(async (uid, de: DeQueRacha, dias: string[], motivo: string) => {
  if (motivo.trim().length < MOTIVO_MIN) throw new Error('motivo-corto')
  const perfil = await leerPerfil(uid)
  if (!perfil?.usuario) throw new Error('sin-perfil')
  const { bd, doc, escribirAhora } = await nube()
  const sitio = doc(bd, 'solicitudesRacha', idDe(uid, de))
  const solicitud = SOLICITUD_RACHA.escribir({
    uid,
    nombre: perfil.nombre,
    usuario: perfil.usuario,
    ...('alarma' in de ? { ...de, tipo: 'alarma' } : de),
    motivo: motivo.trim(),
    dias: dias.toSorted(),
    cuando: ahoraServidor(),
    estado: 'pendiente',
  })
  await escribirAhora(sitio, transaccion => transaccion.set(sitio, solicitud))
  avisarEvento('union', 'pide que le restauren su racha')
  avisarAlPortero('/avisar-dueno', 'alarma' in de ? { alarma: de.alarma } : de)
})

/** Las que esperan respuesta; la más antigua, primero. Sólo se contesta a quien lleva la aplicación. */
export async function listarPendientes(): Promise<SolicitudRacha[]> {
  const { bd, collection, getDocs, query, where } = await nube()
  const pendientes = query(collection(bd, 'solicitudesRacha'), where('estado', '==', 'pendiente'))
  const { docs } = await getDocs(pendientes)
  return docs
    .map(foto => ({ ...SOLICITUD_RACHA.leer(foto.data()), id: foto.id }))
    .sort((una, otra) => una.cuando - otra.cuando)
}

/**
 * Aprueba o no, y si se aprueba devuelve los días, todo a la vez. Falla con «ya-no-espera» si entretanto pidió otra
 * cosa; con «sin-asistencia», «sin-alarma» o «sin-ficha» si ya no hay racha que restaurar, y con «sin-dias». Responde si
 * la racha volvió entera.
 */
export async function resolver({ id, cuando }: SolicitudRacha, aprobar: boolean, respuesta = '') {
  const operaciones = await nube()
  const { bd, doc, runTransaction } = operaciones
  const sitio = doc(bd, 'solicitudesRacha', id)
  return runTransaction(bd, async transaccion => {
    const actual = SOLICITUD_RACHA.leer((await transaccion.get(sitio)).data())
    // Lo escribió quien pide: de su id sale en qué ficha se escribe, y no se toca la de otro.
    const esEsa = actual.cuando === cuando && idDe(actual.uid, actual) === id
    if (!esEsa || actual.estado !== 'pendiente') throw new Error('ya-no-espera')
    let racha: number | undefined
    if (aprobar && actual.alarma) await enAlarma(operaciones, transaccion, actual)
    else if (aprobar) racha = await enComunidad(operaciones, transaccion, actual)
    const dicho = textoSiHay(300).escribir(respuesta)
    transaccion.update(sitio, {
      estado: aprobar ? 'aprobada' : 'rechazada',
      resuelta: Date.now(),
      ...(racha && { racha }),
      ...(dicho !== undefined && { respuesta: dicho }),
    })
    return aprobar && vuelveEntera({ ...actual, racha })
  })
}

type Solicitud = De<typeof SOLICITUD_RACHA>

/** La de una alarma compartida se cuenta por sus días, y con ellos vuelve siempre. */
export const vuelveEntera = ({ alarma, racha }: Pick<Solicitud, 'alarma' | 'racha'>) =>
  Boolean(alarma || racha)

/** Responde cuánto lleva, si se unió a la que se había roto. */
async function enComunidad({ bd, doc }: Nube, transaccion: Transaction, { com, uid, dias }: Solicitud) {
  const comunidad = COMUNIDADES.find(({ id }) => id === com)
  if (!comunidad) throw new Error('sin-asistencia')
  const sitio = doc(bd, 'comunidad', comunidad.id, 'asistencia', uid)
  const antes = await leerOFallar(transaccion, sitio, 'sin-asistencia')
  const ficha = ASISTENCIA.leer(antes)
  const devueltos = yaPasados(dias).sort()
  const todos = [...new Set([...ficha.dias, ...devueltos])].sort().slice(-DIAS_GUARDADOS)
  const ultimo = todos.at(-1)!
  const { racha, faltas, desde } = calcularAsistencia({ ...ficha, dias: todos }, ultimo, comunidad.dias)
  transaccion.update(sitio, { dias: todos, racha, faltas, mejor: Math.max(ficha.mejor, racha), ultimo })
  // Si entre ellos quedó otro día sin venir, la racha empieza después.
  return desde !== undefined && desde < devueltos[0] ? racha : undefined
}

async function enAlarma(
  { bd, deleteField, doc }: Nube,
  transaccion: Transaction,
  { alarma = '', uid, dias }: Solicitud,
) {
  const sitio = doc(bd, 'alarmasCompartidas', alarma)
  const suya = doc(sitio, 'personas', uid)
  const { hora } = ALARMA_COMPARTIDA.leer(await leerOFallar(transaccion, sitio, 'sin-alarma'))
  const marcas = PERSONA_ALARMA.leer(await leerOFallar(transaccion, suya, 'sin-ficha')).dias
  const minutos = minutosDeHora(hora)
  const cambios = yaPasados(dias).flatMap(dia => [
    [`dias.${dia}.cumplido`, marcas[dia]?.sono || fechaDeClave(dia).setMinutes(minutos)],
    [`dias.${dia}.restaurado`, Date.now()],
    [`dias.${dia}.saltado`, deleteField()],
  ])
  transaccion.update(suya, Object.fromEntries(cambios))
}

async function leerOFallar(transaccion: Transaction, sitio: DocumentReference, falta: string) {
  const foto = await transaccion.get(sitio)
  if (!foto.exists()) throw new Error(falta)
  return foto.data()
}

function yaPasados(dias: string[]): string[] {
  const hoy = claveDeFecha(new Date())
  const buenos = dias.filter(dia => /^\d{4}-\d\d-\d\d$/.test(dia) && dia <= hoy)
  if (buenos.length === 0) throw new Error('sin-dias')
  return buenos
}
