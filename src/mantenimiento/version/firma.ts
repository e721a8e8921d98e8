import type { CodigoPublicado } from './manifiesto.ts'

/** Con qué se firma lo que se publica (herramientas/publicar.ts) y se comprueba antes de bajarlo. */
const CURVA = { name: 'ECDSA', namedCurve: 'P-256' }
const RESUMEN = { name: 'ECDSA', hash: 'SHA-256' }

type Firmado = Pick<CodigoPublicado, 'version' | 'publicado' | 'checksum' | 'nativo_minimo' | 'nativo'>

const loFirmado = (codigo: Firmado) =>
  new TextEncoder().encode(
    JSON.stringify([codigo.version, codigo.publicado, codigo.checksum, codigo.nativo_minimo, codigo.nativo]),
  )

const aBytes = (base64: string) => Uint8Array.from(atob(base64), letra => letra.charCodeAt(0))
const aBase64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)))

/** Las dos claves, en base 64: la pública va en la configuración; la privada, sólo con quien publica. */
export async function crearClaves() {
  const { publicKey, privateKey } = await crypto.subtle.generateKey(CURVA, true, ['sign', 'verify'])
  return {
    publica: aBase64(await crypto.subtle.exportKey('spki', publicKey)),
    privada: aBase64(await crypto.subtle.exportKey('pkcs8', privateKey)),
  }
}

export async function firmar(codigo: Firmado, privada: string): Promise<string> {
  const clave = await crypto.subtle.importKey('pkcs8', aBytes(privada), CURVA, false, ['sign'])
  return aBase64(await crypto.subtle.sign(RESUMEN, clave, loFirmado(codigo)))
}

/** Si la publicó quien tiene la clave privada, y nadie ha cambiado nada desde entonces. */
export async function estaFirmado(codigo: Firmado, firma = '', publica = ''): Promise<boolean> {
  if (!firma || !publica) return false
  try {
    const clave = await crypto.subtle.importKey('spki', aBytes(publica), CURVA, false, ['verify'])
    return await crypto.subtle.verify(RESUMEN, clave, aBytes(firma), loFirmado(codigo))
  } catch {
    return false
  }
}
