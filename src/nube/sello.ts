import { deleteField, type FieldValue } from 'firebase/firestore'

/**
 * Distingue una escritura de otra igual. El SDK manda de nuevo lo que se quedó sin respuesta, y al servidor le llega
 * el mismo texto que si alguien sumara uno dos veces. Por eso cada una manda quitar además un campo que nadie tiene:
 * no cambia nada en el documento, y su nombre viaja con ella cuantas veces se repita.
 */
export function crearSello(): Record<string, FieldValue> {
  const octetos = crypto.getRandomValues(new Uint8Array(16))
  const nombre = Array.from(octetos, octeto => octeto.toString(16).padStart(2, '0')).join('')
  return { [`vez_${nombre}`]: deleteField() }
}
