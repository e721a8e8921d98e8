/*
 * Carries out what can be done with the chosen verses: hear, like, highlight, note, copy or send
 * them. The functions take an Eleccion already put together by resumirEleccion, so the order and
 * wording of the text are settled beforehand. Outcomes are told through avisar, though a text
 * shared directly or a voice that starts well stays silent.
 */
import { comparte, publicarActividad, retirarActividad } from '../../personas/actividad/publicar.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { compartirFrase, copiar, textoDe } from '../../shell/compartir/compartir.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { compartirImagen, dibujarVersiculo } from '../../shell/compartir/imagen.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import type { IdSubrayado } from '../../shell/subrayado/colores.ts'
import { avisarBiblia } from '../../shell/uso.ts'
import { guardarGustado, olvidarGustados } from '../marcas/gustados.ts'
import { claveDe, quitarSubrayado, subrayar } from '../marcas/subrayar.ts'
import { estadoLector, leeEste } from '../voz/estado.ts'
import { irAVerso, reproducir } from '../voz/lector.ts'
import type { Eleccion } from './reglas.ts'

const avisar = (texto: string) => mostrarMensaje(texto, 2200)

/**
 * Versos is sorted, so tapping 5, 3, 4 starts at 3. If the voice is already reading this chapter
 * it only jumps to that verse; otherwise playback starts from there.
 */
export function oirDesde({ cod, cap, versos: [primero] }: Eleccion) {
  const estado = estadoLector()
  const suena = estado.leyendo && leeEste(estado, cod, cap)
  const leer = suena ? irAVerso(primero) : reproducir(cod, cap, primero)
  leer.catch(() => avisar('La voz no pudo seguir. Prueba de nuevo.'))
}

export function darMeGusta(eleccion: Eleccion) {
  const { ref, texto } = eleccion
  guardarGustado(eleccion)
  publicarActividad('gusta', claveDe(eleccion), { ref, texto, fuente: 'biblia' })
  // The longer message needs both a session with a usuario and sharing of likes turned on.
  const loVeran = usarSesion.getState().yo?.usuario && comparte('gusta')
  avisar(loVeran ? '♥ Te gustó. Tus hermanos lo verán en tu perfil.' : '♥ Te gustó.')
}

export function quitarMeGusta(eleccion: Eleccion) {
  // Each key that olvidarGustados gives back is also withdrawn from the published activity, so the
  // two stay in step.
  for (const clave of olvidarGustados(eleccion)) retirarActividad('gusta', clave)
  avisar('Ya no está entre lo que te gusta.')
}

export function subrayarEleccion(eleccion: Eleccion, color: IdSubrayado) {
  subrayar(eleccion, color)
  avisar(eleccion.versos.length > 1 ? 'Versículos subrayados.' : 'Versículo subrayado.')
}

export function quitarElColor(eleccion: Eleccion) {
  quitarSubrayado(eleccion)
  avisar('Marca quitada.')
}

/** Lo elegido pasa al diario, con lo que se haya escrito debajo. */
export function anotarEleccion(eleccion: Eleccion, escrito: string, onNota: (texto: string) => void) {
  avisarBiblia('nota')
  const cita = textoDe(eleccion)
  // A note of only spaces counts as none, and the quotation goes in alone; otherwise a blank line
  // separates the two.
  onNota(escrito.trim() ? `${cita}\n\n${escrito.trim()}` : cita)
  avisar('Guardado en tu diario.')
}

/** Las que salen de la aplicación responden si lo consiguieron. */
export async function copiarEleccion(eleccion: Eleccion): Promise<boolean> {
  const copiado = (await copiar(conFirma(textoDe(eleccion)))) === 'copiado'
  avisar(copiado ? 'Copiado.' : 'No se pudo copiar.')
  return copiado
}

/**
 * Ending up on the clipboard still counts as success, with a message saying what to do next; only
 * 'fallo' returns false.
 */
export async function enviarComoTexto({ texto, fuente }: Eleccion): Promise<boolean> {
  const resultado = await compartirFrase({ texto, fuente })
  if (resultado === 'copiado') avisar('Copiado. Pégalo donde quieras.')
  if (resultado === 'fallo') avisar('No se pudo compartir.')
  return resultado !== 'fallo'
}

export async function enviarComoImagen({ texto, fuente }: Eleccion): Promise<boolean> {
  try {
    const noche = document.documentElement.dataset.tema === 'noche'
    const imagen = await dibujarVersiculo(texto, fuente, { noche })
    const nombre = `versiculo-${Date.now()}.jpg`
    const pie = conFirma(`📖 ${fuente}`)
    const resultado = await compartirImagen(imagen, nombre, 'Compartir el versículo', pie)
    // Turned into an exception so that a failed share and a failed drawing end in the same message
    // and the same false.
    if (resultado === 'fallo') throw new Error(resultado)
    if (resultado === 'descarga') avisar('Imagen descargada.')
    return true
  } catch {
    avisar('No se pudo crear la imagen.')
    return false
  }
}
