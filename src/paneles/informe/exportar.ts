import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { exportarTexto } from '../../shell/compartir/archivos.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import type { SeccionInforme } from './bloques.ts'
import { informeComoTexto } from './texto.ts'

export type Salida = 'pdf' | 'texto' | 'whatsapp'

export interface Exportable {
  informes: () => SeccionInforme[]
  /** Va en el del archivo. */
  nombre: string
  titulo: string
}

/** Lo que hay que decir después. */
export interface Exportado {
  texto: string
  fallo?: true
}

export async function exportar(salida: Salida, que: Exportable): Promise<Exportado> {
  const texto = await EXPORTAR[salida](que).catch(() => undefined)
  return texto === undefined ? { texto: FALLOS[salida], fallo: true } : { texto }
}

const FALLOS: Record<Salida, string> = {
  pdf: 'No se pudo crear el PDF',
  texto: 'No se pudo sacar el texto',
  whatsapp: 'No se pudo abrir WhatsApp',
}

const EXPORTAR: Record<Salida, (que: Exportable) => Promise<string | undefined>> = {
  async pdf({ informes, nombre, titulo }) {
    const { crearPdf, compartirArchivo } = await import('./pdf/crearPdf.ts')
    const pdf = await crearPdf(informes(), Date.now())
    if ((await compartirArchivo(pdf, `${conFecha(nombre)}.pdf`, titulo)) === 'ok') return 'PDF listo'
  },

  async texto({ informes, nombre, titulo }) {
    const { como } = await exportarTexto(informeComoTexto(informes()), `${conFecha(nombre)}.txt`, titulo)
    if (como !== 'fallo') return como === 'copiado' ? 'Texto copiado' : 'Texto listo'
  },

  whatsapp: async ({ informes }) => mandarAUnChat(informeComoTexto(paraUnChat(informes()))),
}

/**
 * Abre WhatsApp con el texto escrito y devuelve lo que falte por decir; sin valor, no se pudo. Hasta abrirlo no espera a nada: el
 * navegador sólo deja abrir una ventana a quien acaba de tocar.
 */
export async function mandarAUnChat(texto: string): Promise<string | undefined> {
  const enlace = chatDeWhatsapp('', texto)
  const cabe = enlace.length <= CABE_EN_UN_ENLACE
  if (cabe && (await abrirEnlace(enlace))) return ''
  if ((await copiar(texto)) === 'fallo') return
  if (!cabe) await abrirEnlace(chatDeWhatsapp())
  return 'Copiado: pégalo en WhatsApp'
}

/** Muchos servidores no aceptan uno más largo. */
const CABE_EN_UN_ENLACE = 4000

const conFecha = (nombre: string) => `pradelo-${nombre}-${claveEnCaracas(new Date())}`

/** El informe completo va a un grupo sin lo que cada persona escribió al equipo o al asistente. */
function paraUnChat(secciones: SeccionInforme[]): SeccionInforme[] {
  if (secciones.length === 1) return secciones
  return secciones
    .filter(({ id }) => id !== 'buzon' && id !== 'preguntas')
    .map(seccion => ({
      ...seccion,
      bloques: seccion.bloques.filter(bloque => bloque.t !== 'filas' || !bloque.escrito),
    }))
}
