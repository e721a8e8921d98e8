import { pregunta } from '../../shell/cargar/pregunta.ts'
import { leerFallo } from '../../shell/errores.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { guardarSecreto, leerSecreto } from '../../shell/secretos.ts'

/** Lo que escribió el modelo o, si OpenRouter dijo que no, qué dijo. */
type Respuesta = { ok: true; texto: string; coste: unknown } | { ok: false; status: number; cuerpo: string }

const DIRECCION = 'https://openrouter.ai/api/v1/chat/completions'
const CLAVE = 'brisel.openrouter'

/** La clave de la persona, con la que paga ella lo que pide; vacía si no tiene. */
export async function leerClaveOpenRouter(): Promise<string> {
  try {
    const guardada = await leerSecreto(CLAVE)
    // Antes estaba a la vista de cualquiera que abriera el navegador.
    const aLaVista = leerLocal(CLAVE)?.trim()
    if (guardada || !aLaVista) return guardada
    await guardarSecreto(CLAVE, aLaVista)
    guardarLocal(CLAVE, null)
    return aLaVista
  } catch {
    return ''
  }
}

export async function guardarClaveOpenRouter(clave: string): Promise<void> {
  await guardarSecreto(CLAVE, clave.trim())
  guardarLocal(CLAVE, null)
  hayClaveOpenRouter.olvidar()
}

export const hayClaveOpenRouter = pregunta(async () => (await leerClaveOpenRouter()) !== '', {
  dura: 60_000,
})

/** Lo pide con la clave de la persona, que paga ella. Ni la respuesta que no vale ni el fallo la enseñan. */
export async function pedirAOpenRouter(clave: string, cuerpo: object, plazoMs: number): Promise<Respuesta> {
  // Hay navegadores que en el fallo citan la cabecera que no les gustó.
  const sinLaClave = (frase: string) => frase.replaceAll(clave, '…')
  try {
    const respuesta = await fetch(DIRECCION, {
      method: 'POST',
      headers: { Authorization: `Bearer ${clave}`, 'Content-Type': 'application/json', 'X-Title': 'Pradelo' },
      body: JSON.stringify(cuerpo),
      signal: AbortSignal.timeout(plazoMs),
    })
    const { ok, status } = respuesta
    if (!ok) return { ok, status, cuerpo: sinLaClave(await respuesta.text().catch(() => '')) }
    const { choices, usage } = await respuesta.json()
    return { ok, texto: String(choices?.[0]?.message?.content ?? ''), coste: usage?.cost }
  } catch (fallo) {
    throw new Error(sinLaClave(leerFallo(fallo).mensaje))
  }
}
