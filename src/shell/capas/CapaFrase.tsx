import { usarCapas } from '../estado/capas.ts'

/** La frase que sigue a una marca. */
export function CapaFrase() {
  const frase = usarCapas(({ frase }) => frase)
  return frase && <p role="status">{frase.texto}</p>
}
