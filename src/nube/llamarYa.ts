import { disableNetwork, enableNetwork, type Firestore } from 'firebase/firestore'

let llamada: Promise<void> | undefined

/**
 * Tras un corte largo, el SDK tarda hasta un minuto en volver a llamar al servidor. Esto le hace llamar en el
 * acto; una llamada vale para todos los que coinciden.
 */
export function llamarYa(bd: Firestore) {
  llamada ??= disableNetwork(bd)
    .then(() => enableNetwork(bd))
    .finally(() => setTimeout(() => (llamada = undefined), 2000))
  return llamada
}
