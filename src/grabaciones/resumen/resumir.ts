import { leerClaveOpenRouter, pedirAOpenRouter } from '../../devocional/mensaje/openRouter.ts'
import { blobEnBase64 } from '../../shell/compartir/archivos.ts'
import { leerGrabacion } from '../archivo.ts'
import { fechaDeGrabacion, type Grabacion, reunionDe } from '../grabacion.ts'
import { partirAac } from './adts.ts'
import { COMO_RESUMIR, pedirTranscripcion } from './instrucciones.ts'

/** Lo que la persona puede arreglar, dicho para ella. Lo demás es un fallo nuestro o de la red. */
export class PorqueSinResumen extends Error {}

const SIN_CLAVE = 'Falta la clave de OpenRouter: ponla en Ajustes → 🧪 Avanzado.'
const SIN_TEXTO = 'No salió el resumen. Prueba otra vez.'
const DE_OPENROUTER: Record<number, string> = {
  401: 'La clave de OpenRouter no vale. Revísala en Ajustes → Avanzado.',
  402: 'No queda saldo en OpenRouter.',
}

const MODELO_TRANSCRIPCION = 'google/gemini-2.5-flash'
/** Escuchar diez minutos le lleva al modelo uno o dos, y subirlos con mala red, otros tantos. */
const PLAZO_MS = 5 * 60_000

/** Una parte tras otra se escucha la grabación entera, y de lo escrito sale el resumen. Lo paga quien puso su clave. */
export async function resumirGrabacion(
  grabacion: Grabacion,
  hermanos: string[],
  alEstado: (estado: string) => void,
): Promise<string> {
  const clave = await leerClaveOpenRouter()
  if (!clave) throw new PorqueSinResumen(SIN_CLAVE)
  const reunion = grabacion.sala ?? reunionDe(grabacion).comunidad?.nombre ?? 'La reunión'

  alEstado('Leyendo la grabación…')
  const partes = partirAac(await leerGrabacion(grabacion))
  const escrito: string[] = []
  for (const [i, parte] of partes.entries()) {
    const cual = i + 1
    alEstado(`Escuchando la parte ${cual} de ${partes.length}…`)
    const text = pedirTranscripcion({ cual, de: partes.length, reunion, hermanos })
    const data = await blobEnBase64(new Blob([parte]))
    const content = [
      { type: 'text', text },
      { type: 'input_audio', input_audio: { data, format: 'aac' } },
    ]
    escrito.push(await preguntarOpenRouter(clave, [{ role: 'user', content }], 6000))
  }

  alEstado('Escribiendo el resumen…')
  const content = `Reunión: ${reunion}. Fecha: ${fechaDeGrabacion(grabacion)}.\n\nTranscripción:\n\n${escrito.join('\n\n')}`
  const mensajes = [
    { role: 'system', content: COMO_RESUMIR },
    { role: 'user', content },
  ]
  const resumen = await preguntarOpenRouter(clave, mensajes, 900)
  if (!resumen) throw new PorqueSinResumen(SIN_TEXTO)
  return resumen
}

async function preguntarOpenRouter(clave: string, mensajes: object[], maxTokens: number): Promise<string> {
  const respuesta = await pedirAOpenRouter(
    clave,
    { model: MODELO_TRANSCRIPCION, messages: mensajes, max_tokens: maxTokens, temperature: 0.2 },
    PLAZO_MS,
  )
  if (respuesta.ok) return respuesta.texto.trim()
  const { status, cuerpo } = respuesta
  if (DE_OPENROUTER[status]) throw new PorqueSinResumen(DE_OPENROUTER[status])
  throw new Error(`OpenRouter contestó ${status}. ${cuerpo.slice(0, 120)}`)
}
