import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { type Cerradura, CLAVE_CERRADURA, GRACIA_CERRADURA_MIN, leerCerradura } from './llave.ts'
import { sha256 } from './sha256.ts'

export const DIGITOS_CODIGO = 4

/** Va entre la sal y el código. Con otro no valdría ninguno de los guardados. */
const ENTRE = '·pradelo·'

export function salNueva(): string {
  return enHexadecimal(crypto.getRandomValues(new Uint8Array(16)))
}

export async function huellaDelCodigo(codigo: string, sal: string): Promise<string> {
  const octetos = new TextEncoder().encode(sal + ENTRE + codigo)
  return enHexadecimal(
    crypto.subtle ? new Uint8Array(await crypto.subtle.digest('SHA-256', octetos)) : sha256(octetos),
  )
}

const enHexadecimal = (octetos: Uint8Array) =>
  [...octetos].map(octeto => octeto.toString(16).padStart(2, '0')).join('')

const DEBIL = 'debil:'

/** Como se guardaba el código donde no había SHA-256. Ya no se escribe, y el que hay sigue valiendo. */
function huellaDebil(codigo: string, sal: string): string {
  const texto = sal + ENTRE + codigo
  let suma = 0
  for (let i = 0; i < texto.length; i++) suma = (Math.imul(suma, 31) + texto.charCodeAt(i)) >>> 0
  return DEBIL + suma.toString(16)
}

/** Si no cabe en el teléfono falla, y sigue el código que hubiera. */
export async function ponerCerradura(codigo: string, graciaMin = GRACIA_CERRADURA_MIN) {
  const sal = salNueva()
  const cerradura: Cerradura = { huella: await huellaDelCodigo(codigo, sal), sal, graciaMin }
  if (!guardarLocal(CLAVE_CERRADURA, JSON.stringify(cerradura))) throw new Error('sin-sitio')
}

/** Mientras haya que esperar, ninguno vale. */
export async function comprobarCodigo(codigo: string): Promise<boolean> {
  const cerradura = leerCerradura()
  if (!cerradura) return true
  if (segundosDeEspera() > 0) return false
  // Se cuenta antes de saberlo: así no se libra quien recarga a tiempo, ni quien prueba en dos pestañas.
  guardarLocal(CLAVE_FALLOS, JSON.stringify({ cuantos: leerFallos().cuantos + 1, ultimo: Date.now() }))
  const { huella, sal } = cerradura
  const suya = huella.startsWith(DEBIL) ? huellaDebil(codigo, sal) : await huellaDelCodigo(codigo, sal)
  if (suya !== huella) return false
  guardarLocal(CLAVE_FALLOS, null)
  return true
}

export async function quitarCerradura(codigo: string): Promise<boolean> {
  if (!(await comprobarCodigo(codigo))) return false
  guardarLocal(CLAVE_CERRADURA, null)
  return true
}

const CLAVE_FALLOS = 'brisel.cerradura.fallos'
/** Los que se perdonan. Desde ahí, cada código equivocado hace esperar el doble que el anterior. */
const FALLOS_SIN_ESPERA = 4
const PRIMERA_ESPERA_S = 30
const ESPERA_MAYOR_S = 3600

function leerFallos(): { cuantos: number; ultimo: number } {
  const { cuantos = 0, ultimo = 0 } = leerLocalMapa<number>(CLAVE_FALLOS)
  return { cuantos, ultimo }
}

/** Lo que falta para poder probar otro código. */
export function segundosDeEspera(ahora = Date.now()): number {
  const { cuantos, ultimo } = leerFallos()
  if (cuantos <= FALLOS_SIN_ESPERA) return 0
  const espera = Math.min(PRIMERA_ESPERA_S * 2 ** (cuantos - FALLOS_SIN_ESPERA - 1), ESPERA_MAYOR_S)
  // Con el reloj atrasado no se espera más que eso.
  return Math.min(Math.max(0, Math.ceil(espera - (ahora - ultimo) / 1000)), espera)
}

/** «Espera 2 min para probar otra vez.» */
export function textoDeEspera(segundos: number): string {
  const cuanto = segundos > 60 ? `${Math.ceil(segundos / 60)} min` : `${segundos} s`
  return `Espera ${cuanto} para probar otra vez.`
}
