import { versionWeb } from '../../mantenimiento/identidad.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import { guardarHastaSalir, miUid } from '../../nube/sesion.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { RESPUESTAS, respuestaParecida } from './respuestas.ts'

declare global {
  interface AlPortero {
    '/asistente': {
      pide: { nombre: string; telefono: string; version: string; mensajes: Dicho[] }
      da: { texto: string }
    }
  }
}

export interface Dicho {
  rol: 'yo' | 'asistente'
  texto: string
}

const CLAVE = 'pradelo.asistente.conversacion'
const SE_GUARDAN = 40
const SE_MANDAN = 10
const PLAZO_MS = 60_000

export const SALUDO: Dicho = {
  rol: 'asistente',
  texto: '¡Hola! Soy el asistente de Pradelo. Toca una pregunta, o escribe la tuya.',
}

export function leerConversacion(): Dicho[] {
  const guardada = leerLocalJson<unknown>(CLAVE, [])
  const dichos = Array.isArray(guardada)
    ? guardada.filter(uno => typeof uno?.texto === 'string' && ['yo', 'asistente'].includes(uno.rol))
    : []
  return dichos.length > 0 ? dichos : [SALUDO]
}

export const guardarConversacion = (dichos: Dicho[]) =>
  guardarHastaSalir(CLAVE, JSON.stringify(dichos.slice(-SE_GUARDAN)))

export const NO_PUDE = 'No pude responder ahora. Prueba otra vez en un momento.'
export const SIN_CONEXION = 'Parece que no hay conexión. Revisa tu internet y vuelve a intentarlo.'
export const NO_LO_SE =
  'Eso no lo sé responder. Si algo no funciona, cuéntalo en «Avisar de un fallo»: lo lee quien lleva Pradelo.'

export const HAY_QUIEN_ESCUCHE = 'No sé responderte, pero aquí hay quien te escuche.'
/** A lo que siga diciendo, que quizá ya no suena a peligro. */
export const SIGUE_HABIENDO =
  'Gracias por seguir contándome. Yo no sé qué decirte, y aquí abajo sigue habiendo con quién hablar.'

/** Desde que alguien dijo algo así, la ayuda se queda a la vista hasta que empiece otra conversación. */
export const necesitaCompania = (dichos: Dicho[]) => dichos.some(({ texto }) => CON_AYUDA.includes(texto))
const CON_AYUDA = [HAY_QUIEN_ESCUCHE, SIGUE_HABIENDO]

/** Si el servidor tiene quien responda. Sin red no se sabe, y falla. */
export const hayQuienResponda = pregunta(
  () =>
    pedirAlPortero(
      '/asistente',
      { nombre: '', telefono: '', version: versionWeb, mensajes: [] },
      { credencial: 'pase', plazo: 6000 },
    ).then(
      () => true,
      fallo => {
        if (!estadoDe(fallo)) throw fallo
        return estadoDe(fallo) !== SIN_SERVICIO
      },
    ),
  { dura: PLAZO_MS },
)

const SIN_SERVICIO = 501
const estadoDe = (fallo: unknown): number | undefined => Object(Object(fallo).cause).estado

/**
 * Lo que se contesta a lo último que se dijo. De quien puede estar en peligro no sale nada del teléfono. Lo que más se
 * pregunta ya está escrito; lo demás se le pide al servidor, si tiene quien responda.
 */
export async function responder(dichos: Dicho[], hayQuien = async () => true): Promise<string> {
  const dicho = dichos.at(-1)?.texto ?? ''
  if (hayRiesgo(dicho)) return HAY_QUIEN_ESCUCHE
  const escrita = RESPUESTAS.find(una => una.pregunta === dicho)
  if (escrita) return escrita.respuesta
  if (!(await hayQuien())) return sinServidor(dichos, SIN_SERVICIO)
  try {
    const { texto } = await pedirAlPortero(
      '/asistente',
      {
        ...(await quienPregunta()),
        version: versionWeb,
        mensajes: dichos.filter(seManda).slice(-SE_MANDAN),
      },
      { credencial: 'cuenta-si-hay', plazo: PLAZO_MS },
    )
    if (typeof texto === 'string' && texto.trim()) return texto
    return necesitaCompania(dichos) ? SIGUE_HABIENDO : NO_PUDE
  } catch (fallo) {
    return sinServidor(dichos, estadoDe(fallo))
  }
}

/** Lo que sabe decir el teléfono cuando el servidor no contestó. */
function sinServidor(dichos: Dicho[], estado?: number): string {
  // A quien acaba de decir que no quiere vivir no se le habla de fallos ni de alarmas.
  if (necesitaCompania(dichos)) return SIGUE_HABIENDO
  const parecida = respuestaParecida(dichos.at(-1)?.texto ?? '')
  if (parecida) return parecida.acompana ? parecida.respuesta : `Quizá te sirva esto. ${parecida.respuesta}`
  return estado === SIN_SERVICIO ? NO_LO_SE : estado ? NO_PUDE : SIN_CONEXION
}

const seManda = ({ texto }: Dicho) => ![SALUDO.texto, ...CON_AYUDA].includes(texto) && !hayRiesgo(texto)

async function quienPregunta() {
  const { miTelefono } = await import('../../mantenimiento/buzon/telefono.ts')
  const [{ marca, modelo, android }, nombre] = await Promise.all([miTelefono(), miNombre().catch(() => '')])
  return { nombre, telefono: [marca, modelo, android && `Android ${android}`].filter(Boolean).join(' ') }
}

async function miNombre(): Promise<string> {
  const uid = await miUid()
  return nombreBonito((uid && (await leerPerfil(uid))?.nombre) || '')
}
