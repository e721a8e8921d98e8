import type { BrowserContext } from 'playwright-core'
import { onTestFinished } from 'vitest'

const DeVerdad = Date

/** Pone el servidor, que vive en este proceso, y un teléfono a la misma hora. Desde ahí siguen andando. */
export async function ponerEnHora(cuando: number, telefono?: BrowserContext) {
  onTestFinished(() => {
    globalThis.Date = DeVerdad
  })
  // Quien lleva el reloj del teléfono cuenta con que éste dice la verdad.
  globalThis.Date = DeVerdad
  await telefono?.clock.setSystemTime(cuando)
  const adelanto = cuando - DeVerdad.now()
  globalThis.Date = class extends DeVerdad {
    constructor(...de: unknown[]) {
      super(...((de.length ? de : [DeVerdad.now() + adelanto]) as [number]))
    }
    static now = () => DeVerdad.now() + adelanto
    static [Symbol.hasInstance] = (valor: unknown) => valor instanceof DeVerdad
  } as unknown as DateConstructor
}
