import { disableNetwork, enableNetwork, type Firestore } from 'firebase/firestore'
import { dondeEstaElPortero } from './portero.ts'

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

const CADA_MS = 5000

/**
 * Mientras alguien mira algo que tiene que estar al día, como un chat. Si el servidor se cae, el SDK tarda hasta medio
 * minuto en darse cuenta de que ha vuelto: aquí se nota en seguida, y se le hace llamar. Devuelve cómo dejarlo.
 */
export function estarPendiente(bd: Firestore): () => void {
  let faltaba = false
  const reloj = setInterval(async () => {
    if (document.hidden) return
    const contesta = await fetch(`${dondeEstaElPortero()}/hora`, {
      cache: 'no-store',
      signal: AbortSignal.timeout(CADA_MS),
    }).then(
      ({ ok }) => ok,
      () => false,
    )
    // Si nunca faltó, no se toca: con una red lenta, empezar de nuevo sería no acabar nunca.
    if (contesta && faltaba) llamarYa(bd)
    faltaba = !contesta
  }, CADA_MS)
  return () => clearInterval(reloj)
}
