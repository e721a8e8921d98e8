import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { leerClaveOpenRouter, pedirAOpenRouter } from './openRouter.ts'

export const MODELO_POR_DEFECTO = 'google/gemini-2.5-flash-lite'

const MODELO = 'brisel.openrouter.modelo'
const PLAZO_MS = 60_000

export type ResultadoGenerado =
  | { ok: true; texto: string; coste: number | null /** Qué le falta. */; aviso?: string }
  | { ok: false; error: string }

export const leerModeloOpenRouter = () => leerLocal(MODELO)?.trim() || MODELO_POR_DEFECTO

export function guardarModeloOpenRouter(modelo: string) {
  guardarLocal(MODELO, modelo.trim() || MODELO_POR_DEFECTO)
}

/** Escribe un mensaje nuevo sobre un tema. No falla: si no se pudo, dice por qué. */
export async function generarMensaje(tema: string): Promise<ResultadoGenerado> {
  const clave = await leerClaveOpenRouter()
  if (!clave) return { ok: false, error: 'Falta la clave de OpenRouter. Ponla en Ajustes.' }
  if (!tema.trim()) return { ok: false, error: 'Escribe primero el tema.' }
  try {
    const { INSTRUCCIONES_MENSAJE } = await import('./instrucciones.ts')
    const respuesta = await pedirAOpenRouter(
      clave,
      {
        model: leerModeloOpenRouter(),
        messages: [
          { role: 'system', content: INSTRUCCIONES_MENSAJE },
          { role: 'user', content: `Tema: ${tema.trim()}` },
        ],
        max_tokens: 400,
        temperature: 0.9,
        usage: { include: true },
      },
      PLAZO_MS,
    )
    if (!respuesta.ok) return { ok: false, error: mensajeDeError(respuesta.status, respuesta.cuerpo) }
    const texto = limpiarRespuesta(respuesta.texto)
    if (!texto) return { ok: false, error: 'El modelo no devolvió nada. Prueba otra vez.' }
    const coste = typeof respuesta.coste === 'number' ? respuesta.coste : null
    return { ok: true, ...(await conSuVersiculo(texto)), coste }
  } catch (fallo) {
    return { ok: false, error: `Sin conexión o fallo de red: ${(fallo as Error).message}` }
  }
}

function mensajeDeError(estado: number, cuerpo: string): string {
  const conocido = {
    401: 'La clave no es válida. Revísala en Ajustes.',
    402: 'La cuenta de OpenRouter se quedó sin saldo.',
    404: 'Ese modelo no existe o no está disponible.',
    429: 'Demasiadas peticiones seguidas. Espera un momento.',
  }[estado]
  if (conocido) return conocido
  try {
    const { message } = JSON.parse(cuerpo).error
    if (typeof message === 'string') return `${estado}: ${message}`
  } catch {}
  return `Error ${estado} de OpenRouter.`
}

/**
 * El modelo cita de memoria, y a veces inventa: de lo suyo queda de dónde es el versículo, y las palabras se copian de la
 * Biblia. Si no está, el mensaje se queda sin él.
 */
async function conSuVersiculo(texto: string): Promise<{ texto: string; aviso?: string }> {
  const { antes, detras } = /^(?<antes>.*?)\s*📖\s*["“«].*["”»](?<detras>.*)$/su.exec(texto)?.groups ?? {}
  if (antes === undefined) return { texto }
  const [cita] = /([1-3]\s*)?\p{L}[\p{L}\s.]*\d+\s*[:.]\s*\d+(\s*[-–]\s*\d+)?/u.exec(detras) ?? []
  if (!cita) return { texto: antes, aviso: 'No decía de dónde era su versículo: ponle tú uno.' }
  const { buscarCita } = await import('../../bibliaApp/citas/buscarCita.ts')
  const hallado = await buscarCita(cita).catch(() => undefined)
  if (hallado) return { texto: `${antes}\n\n📖 "${hallado.texto.replace(/[,;:]$/, '')}" ${hallado.ref}` }
  return {
    texto: antes,
    aviso:
      hallado === null
        ? `Citaba «${cita}», que no está en la Biblia: ponle tú un versículo.`
        : `No se pudo abrir la Biblia para copiar «${cita}»: ponle tú el versículo.`,
  }
}

/** Hay modelos que lo envuelven como si fuera código, o entre comillas. */
export function limpiarRespuesta(respuesta: string): string {
  const texto = respuesta
    .trim()
    .replace(/^```[a-z]*\n?/i, '')
    .replace(/```$/, '')
    .trim()
  return /^"[^"]*"$/.test(texto) ? texto.slice(1, -1).trim() : texto
}
