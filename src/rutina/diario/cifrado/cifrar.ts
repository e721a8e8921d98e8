import type { NotaDiario } from '../../../documento/tipos.ts'
import { apretar, soltar } from '../../copia/apretar.ts'

export const ITERACIONES_DIARIO = 310_000

/** Con la misma palabra, sal y vueltas sale siempre la misma llave. Tarda a propósito: así no se adivina probando. */
export async function llaveDe(palabra: string, sal: string, iter: number): Promise<CryptoKey> {
  // Una tilde puede llegar escrita de dos maneras.
  const letras = new TextEncoder().encode(palabra.normalize('NFKC'))
  const material = await crypto.subtle.importKey('raw', letras, 'PBKDF2', false, ['deriveKey'])
  return crypto.subtle.deriveKey(
    { name: 'PBKDF2', hash: 'SHA-256', salt: deBase64(sal), iterations: iter },
    material,
    { name: 'AES-GCM', length: 256 },
    // La llave no se puede sacar del navegador: sólo usar.
    false,
    ['encrypt', 'decrypt'],
  )
}

export const salNueva = () => aBase64(crypto.getRandomValues(new Uint8Array(16)))

/** Desde la segunda, las notas van apretadas: caben casi tres veces más. */
export const VERSION_DIARIO = 2

export async function cifrar(notas: NotaDiario[], llave: CryptoKey) {
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const texto = await apretar([JSON.stringify(notas)])
  const cifrado = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, llave, texto)
  return { v: VERSION_DIARIO, iv: aBase64(iv), cifrado: aBase64(new Uint8Array(cifrado)) }
}

/** Falla si la llave no es la suya, o si alguien cambió una sola letra. */
export async function descifrar(
  { v, iv, cifrado }: { v: number; iv: string; cifrado: string },
  llave: CryptoKey,
): Promise<string> {
  const texto = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: deBase64(iv) }, llave, deBase64(cifrado))
  return v === 1 ? new TextDecoder().decode(texto) : soltar(new Uint8Array(texto))
}

function aBase64(octetos: Uint8Array): string {
  let letras = ''
  for (const octeto of octetos) letras += String.fromCharCode(octeto)
  return btoa(letras)
}

function deBase64(texto: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(texto), letra => letra.charCodeAt(0))
}
