/*
 * Keeps named texts encrypted with AES-GCM in a store reached through pedirAlCajon. Reading and
 * writing both get their key from laLlave, which creates it the first time and keeps it in that
 * same store, under a name no secret may use.
 */
import { pedirAlCajon } from './cajon.ts'

const CAJON = 'pradelo.secretos'
const LLAVE = 'llave'

interface Cerrado {
  iv: Uint8Array<ArrayBuffer>
  cifrado: ArrayBuffer
}

/** Un secreto de la persona: escrito con una llave que el navegador deja usar y no enseña a nadie. */
export async function leerSecreto(nombre: string): Promise<string> {
  const cerrado = await pedirAlCajon<Cerrado | undefined>(CAJON, 'readonly', cajon => cajon.get(nombre))
  if (!cerrado) return ''
  const { iv, cifrado } = cerrado
  // If the key or the stored bytes don't match, decrypt rejects and the caller gets the failure;
  // '' comes back only for a missing entry.
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await laLlave(), cifrado),
  )
}

/** Vacío, deja de haberlo. */
export async function guardarSecreto(nombre: string, texto: string): Promise<void> {
  if (!texto) {
    await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.delete(nombre))
    return
  }
  // AES-GCM must not repeat an IV under one key, so each write draws a new one and stores it with
  // the ciphertext, which can't be decrypted without it.
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const claro = new TextEncoder().encode(texto)
  const cifrado = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await laLlave(), claro)
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.put({ iv, cifrado }, nombre))
}

async function laLlave(): Promise<CryptoKey> {
  const guardada = await pedirAlCajon<CryptoKey | undefined>(CAJON, 'readonly', cajon => cajon.get(LLAVE))
  if (guardada) return guardada
  const nueva = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.put(nueva, LLAVE))
  return nueva
}
