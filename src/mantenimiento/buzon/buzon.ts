import { pedirAlPortero } from '../../nube/portero.ts'
import { guardarHastaSalir } from '../../nube/sesion.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { pregunta, refrescarPreguntas } from '../../shell/cargar/pregunta.ts'
import { claveDeFecha, diasEntre } from '../../shell/fechas.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { horaDe } from '../../shell/minutos.ts'
import { pedirComoDueno } from '../metricas/panel.ts'

declare global {
  interface AlPortero {
    '/buzon/leer': { da: Buzon }
    '/buzon/enviar': {
      solo: 'dueno'
      pide: { titulo: string; texto: string; importante: boolean; push: boolean }
      da: { push: boolean }
    }
    '/buzon/recordar': { solo: 'dueno'; pide: { enviar: boolean }; da: Recordatorio }
    /** Con `en`, sólo lo que pidió hasta entonces. */
    '/ayuda-atendida': { solo: 'dueno'; pide: { uid?: string; en: number }; da: { peticiones: number } }
    '/ayuda-sin-atender': { solo: 'dueno'; pide: { uid?: string } }
  }
}

/** Un aviso de quien lleva la aplicación. */
export interface AvisoBuzon {
  id: string
  /** «importante» se pone sobre todo hasta que se entiende; «actualizacion», «fallo» o un aviso cualquiera. */
  tipo: string
  titulo: string
  texto: string
  en: number
  /** De una actualización, el número del paquete. */
  codigo?: number
  /** A quién hay que hablarle. */
  persona?: { uid: string; nombre: string }
  /** Cuándo pidió que le hablaran, si lo pidió. */
  pidio?: number
  /** Quién lo escribió, si se le puede contestar. */
  escribe?: { uid: string; nombre: string }
}

export interface Buzon {
  mensajes: AvisoBuzon[]
  /** Los avisos llegan también como notificación, con la aplicación cerrada. */
  push: boolean
}

const CLAVE = {
  mensajes: 'pradelo.buzon.mensajes',
  leidos: 'pradelo.buzon.leidos',
  entendidos: 'pradelo.buzon.entendidos',
}
const IMPORTA_MS = 14 * 86_400_000

/** Los avisos que hay. */
export const leerBuzon = pregunta(traerBuzon, { dura: 60_000 })

async function traerBuzon(): Promise<Buzon> {
  const { mensajes, push } = await pedirAlPortero(
    '/buzon/leer',
    {},
    { credencial: 'cuenta-si-hay', plazo: 15_000 },
  )
  // Un portero que no lo dice es de los que sí mandan notificaciones.
  const buzon = { mensajes: mensajes ?? [], push: push !== false }
  // Entre los avisos los hay sólo para quien entró.
  guardarHastaSalir(CLAVE.mensajes, JSON.stringify(buzon.mensajes))
  return buzon
}

/** Los que se vieron la última vez. */
export const mensajesGuardados = (): AvisoBuzon[] => listaDe(CLAVE.mensajes)

function listaDe<T>(clave: string): T[] {
  const lista = leerLocalJson<unknown>(clave, [])
  return Array.isArray(lista) ? lista : []
}

export function sinLeer(mensajes: AvisoBuzon[]): AvisoBuzon[] {
  const leidos = new Set(listaDe(CLAVE.leidos))
  return mensajes.filter(({ id }) => !leidos.has(id))
}

export const marcarLeidos = (mensajes: AvisoBuzon[]) => marcar(CLAVE.leidos, mensajes, 300)

/** Los importantes que nadie ha entendido aún en este teléfono, durante dos semanas. */
export function importantesPendientes(mensajes: AvisoBuzon[], ahora = Date.now()): AvisoBuzon[] {
  const entendidos = new Set(listaDe(CLAVE.entendidos))
  return mensajes.filter(
    ({ id, tipo, en }) => tipo === 'importante' && !entendidos.has(id) && ahora - en < IMPORTA_MS,
  )
}

/** Quienes piden ayuda y con quienes nadie ha hablado: entender el aviso no lo cambia. Delante, quien más lleva esperando. */
export const quienesEsperan = (mensajes: AvisoBuzon[]) =>
  mensajes.filter(({ id }) => id.startsWith('delicada'))

/** De ellos, los que aún no se ha visto aquí que la piden. */
export const clamores = (mensajes: AvisoBuzon[]) => importantesPendientes(quienesEsperan(mensajes))

/** «Rosa pidió ayuda a las 16:05» */
export function quePide({ persona, pidio, titulo }: AvisoBuzon, ahora = new Date()): string {
  if (!persona || !pidio) return titulo
  const dias = diasEntre(claveDeFecha(new Date(pidio)), claveDeFecha(ahora))
  const dia = dias < 1 ? '' : dias === 1 ? ' ayer' : ` hace ${dias} días`
  return `${primerNombre(persona.nombre)} pidió ayuda${dia}${dias > 1 ? '' : ` a las ${horaDe(pidio)}`}`
}

/** Los que dicen que otra persona ya le habló. */
export const yaHablaron = (mensajes: AvisoBuzon[]) =>
  sinLeer(mensajes).filter(({ id }) => id.startsWith('hablaron-'))

export const entendido = (mensaje: AvisoBuzon) => marcar(CLAVE.entendidos, [mensaje], 200)

/** Las marcas más viejas se olvidan al pasar del tope. */
function marcar(clave: string, mensajes: AvisoBuzon[], tope: number) {
  const marcados = new Set([...listaDe(clave), ...mensajes.map(({ id }) => id)])
  guardarLocal(clave, JSON.stringify([...marcados].slice(-tope)))
}

/** Ya hablaron: deja de esperar. Dice si con ello otros pueden leer algo que pidió. */
export async function darPorAtendida({ persona, en }: AvisoBuzon): Promise<{ laLeenOtros: boolean }> {
  const { peticiones } = await pedirAlPortero('/ayuda-atendida', { uid: persona?.uid, en })
  const sabido = leerBuzon.sabida().carga
  if (sabido.fase === 'lista') {
    const mensajes = sabido.valor.mensajes.filter(otro => otro.persona?.uid !== persona?.uid || otro.en > en)
    leerBuzon.poner({ ...sabido.valor, mensajes })
  }
  // Sus peticiones también quedan atendidas.
  refrescarPreguntas()
  return { laLeenOtros: Number(peticiones) > 0 }
}

/** Fue sin querer: vuelve a esperar. */
export async function volverAEsperar({ persona }: AvisoBuzon) {
  await pedirAlPortero('/ayuda-sin-atender', { uid: persona?.uid })
  refrescarPreguntas()
}

/** Escribe a todos. Sólo puede quien lleva la aplicación. */
export async function escribirATodos(titulo: string, texto: string, importante = false) {
  await pedirComoDueno('/buzon/enviar', { titulo, texto, importante, push: true })
}

export interface Recordatorio {
  atrasados?: number
  apk?: string
  esperaMin?: number
  porMarca?: { marca: string; n: number }[]
  notificado?: boolean
  nombre?: string
  error?: string
}

/** A cuántos les falta la última versión; con `enviar`, además se les recuerda. */
export async function recordarActualizar(enviar = false): Promise<Recordatorio> {
  try {
    return await pedirComoDueno('/buzon/recordar', { enviar })
  } catch (fallo) {
    // Se les recordó hace poco: la respuesta dice cuánto falta.
    const { estado, ...respuesta } = Object((fallo as Error).cause)
    if (estado === 429) return respuesta
    throw fallo
  }
}

/** Mira ahora mismo si hay una versión nueva. Lo oye quien la pone. */
export function buscarActualizacion() {
  dispatchEvent(new Event('pradelo:buscar-actualizacion'))
}

/** Abre el buzón desde cualquier sitio. */
export const ABRIR_BUZON = 'pradelo:abrir-buzon'
