import { type Mensaje, TOPE_MENSAJE } from '../../personas/chat/hilo.ts'
import { nombreBonito, nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import {
  type Campo,
  type De,
  forma,
  mapaDe,
  numero,
  numeroSiHay,
  texto,
  textoSiHay,
} from '../../shell/forma.ts'
import { cabeElJpeg } from '../../shell/kit/jpeg.ts'
import { recortar } from '../../shell/textos.ts'

export const TOPE_FOTO = 220_000
export const TOPE_VOZ = 340_000
export const MAS_OPCIONES = 12

/** Lo que se dice de un mensaje al contestarlo o al fijarlo. */
export interface Cita {
  id: string
  nombre: string
  texto: string
}

export interface Encuesta {
  pregunta: string
  opciones: string[]
  /** Se pueden elegir varias. */
  varias: boolean
}

const esRegistro = (valor: unknown): valor is Record<string, unknown> =>
  typeof valor === 'object' && valor !== null && !Array.isArray(valor)
const comoTexto = (valor: unknown) => (typeof valor === 'string' ? valor : '')

export const leerCita = (valor: unknown): Cita | undefined =>
  esRegistro(valor) && typeof valor.id === 'string'
    ? { id: valor.id, nombre: nombreBonito(comoTexto(valor.nombre)), texto: comoTexto(valor.texto) }
    : undefined
export const recortarCita = ({ id, nombre, texto }: Cita): Cita => ({
  id,
  nombre: recortar(nombre, 40),
  texto: recortar(texto, 140),
})

const CITA: Campo<Cita | undefined> = {
  leer: leerCita,
  escribir: cita => cita && recortarCita(cita),
  lleno: { id: 'x'.repeat(40), nombre: '€'.repeat(40), texto: '€'.repeat(140) },
}

const ENCUESTA: Campo<Encuesta | undefined> = {
  leer: valor =>
    esRegistro(valor) && typeof valor.pregunta === 'string' && Array.isArray(valor.opciones)
      ? { pregunta: valor.pregunta, opciones: valor.opciones.map(String), varias: valor.varias === true }
      : undefined,
  escribir: encuesta =>
    encuesta && {
      pregunta: recortar(encuesta.pregunta.trim(), 200),
      opciones: opcionesEscritas(encuesta.opciones).map(opcion => recortar(opcion, 80)),
      varias: encuesta.varias,
    },
  lleno: { pregunta: '€'.repeat(200), opciones: Array(MAS_OPCIONES).fill('€'.repeat(80)), varias: true },
}

/** Las que dicen algo. */
export const opcionesEscritas = (opciones: string[]) =>
  opciones
    .map(opcion => opcion.trim())
    .filter(Boolean)
    .slice(0, MAS_OPCIONES)

/** En el chat de una célula, lo que alguien cambió en ella. Lo comprueban las reglas. */
export interface CambioDeCelula {
  por: string
  lider: string
  entran: string[]
  salen: string[]
}

const CAMBIO: Campo<CambioDeCelula | undefined> = {
  leer: valor => {
    if (!esRegistro(valor)) return undefined
    const uids = (lista: unknown) => (Array.isArray(lista) ? lista.map(String) : [])
    const { por, lider, entran, salen } = valor
    return { por: comoTexto(por), lider: comoTexto(lider), entran: uids(entran), salen: uids(salen) }
  },
  escribir: () => undefined,
  lleno: undefined,
}

/** Lo que va escrito en su propia dirección. Otra cosa, o una dirección de fuera, es como si faltara. */
const adjunto = (
  ejemplo: string,
  largo: number,
  vale: (valor: string) => boolean,
): Campo<string | undefined> => ({
  leer: valor => (typeof valor === 'string' && vale(valor) ? valor : undefined),
  escribir: valor => valor,
  lleno: ejemplo.padEnd(largo, '/'),
})

/** Lo que cada uno pone en un mensaje, por su uid. */
const deCadaUno = <T>(leerUno: (valor: unknown) => T | undefined): Campo<Record<string, T> | undefined> => ({
  leer: valor =>
    esRegistro(valor)
      ? mapaDe(
          Object.entries(valor).flatMap(([uid, suyo]) => {
            const leido = leerUno(suyo)
            return leido === undefined ? [] : [[uid, leido] as const]
          }),
        )
      : undefined,
  escribir: valor => valor,
  lleno: undefined,
})

export const MENSAJE = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  cuando: numero,
  texto: textoSiHay(TOPE_MENSAJE),
  imagen: adjunto(
    'data:image/jpeg;base64,/9j/wAARCAK8ArwD',
    TOPE_FOTO,
    valor => valor.startsWith('data:image/jpeg;base64,/9j/') && cabeElJpeg(valor),
  ),
  audio: adjunto('data:audio/webm;base64,', TOPE_VOZ, valor => valor.startsWith('data:audio/')),
  responde: CITA,
  encuesta: ENCUESTA,
  /** Qué opciones eligió cada uno, por su número. */
  votos: deCadaUno(valor =>
    Array.isArray(valor) ? valor.filter((opcion): opcion is number => Number.isInteger(opcion)) : undefined,
  ),
  reacciones: deCadaUno(valor => (typeof valor === 'string' && valor ? recortar(valor, 16) : undefined)),
  editado: { ...numeroSiHay, lleno: undefined },
  cambio: CAMBIO,
})
export type MensajeChat = De<typeof MENSAJE> & Pick<Mensaje, 'id' | 'espera'>
export type Contenido = Partial<Pick<MensajeChat, 'texto' | 'imagen' | 'audio' | 'responde' | 'encuesta'>>

/** «📷 Foto», o lo que diga: para citarlo y para contarlo fuera del chat. */
export function resumenDe({
  texto,
  imagen,
  audio,
  encuesta,
  cambio,
}: Contenido & Pick<MensajeChat, 'cambio'>): string {
  if (cambio) return 'Cambió quién está en la célula'
  if (texto?.trim()) return texto.trim()
  if (imagen) return '📷 Foto'
  if (audio) return '🎤 Nota de voz'
  return encuesta ? `📊 ${encuesta.pregunta}` : ''
}

export const citaDe = (mensaje: MensajeChat): Cita =>
  recortarCita({ id: mensaje.id, nombre: mensaje.nombre, texto: resumenDe(mensaje) })

/** Cuántos votos tiene cada opción, y cuántas personas votaron. */
export function recuento({ encuesta, votos = {} }: MensajeChat) {
  const elegidas = Object.values(votos).filter(suyas => suyas.length > 0)
  return {
    porOpcion: (encuesta?.opciones ?? []).map(
      (_, opcion) => elegidas.filter(suyas => suyas.includes(opcion)).length,
    ),
    personas: elegidas.length,
  }
}

/** Lo que queda elegido al tocar una opción. */
export function alVotar(mias: number[], opcion: number, varias: boolean): number[] {
  if (mias.includes(opcion)) return mias.filter(otra => otra !== opcion)
  return varias ? [...mias, opcion] : [opcion]
}

/** Las de un mensaje, en el orden en que se usaron. */
export function agrupar(reacciones: Record<string, string> = {}): [emoji: string, cuantas: number][] {
  const cuentas = new Map<string, number>()
  for (const emoji of Object.values(reacciones)) cuentas.set(emoji, (cuentas.get(emoji) ?? 0) + 1)
  return [...cuentas]
}
