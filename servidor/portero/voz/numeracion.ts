import { RITMO_OPUS } from './llegadas.ts'
import type { Trozo } from './tubo.ts'

/**
 * Cada vez que publica, el navegador empieza a numerar su voz por otro sitio, y tras un silencio largo la cuenta
 * va muy por delante. Quien ya la recibía dejaría de oír: descifra contando con que los números siguen. Por eso
 * la cuenta sale de aquí sin saltos.
 */
export function numerarSeguido() {
  let ultimo: (Trozo & { llego: number }) | undefined
  let saltoDeSecuencia = 0
  let saltoDeMomento = 0

  return (trozo: Trozo, ahoraMs: number): Trozo => {
    if (ultimo) {
      const pausa = Math.round(((ahoraMs - ultimo.llego) * RITMO_OPUS) / 1000)
      if (trozo.fuente !== ultimo.fuente || pausa > RITMO_OPUS) {
        saltoDeSecuencia = ultimo.secuencia + 1 - trozo.secuencia
        saltoDeMomento = ultimo.momento + pausa - trozo.momento
      }
    }
    const seguido = {
      ...trozo,
      secuencia: (trozo.secuencia + saltoDeSecuencia) & 0xffff,
      momento: (trozo.momento + saltoDeMomento) >>> 0,
    }
    ultimo = { ...seguido, llego: ahoraMs }
    return seguido
  }
}
