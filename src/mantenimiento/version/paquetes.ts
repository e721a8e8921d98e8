import { registerPlugin } from '@capacitor/core'
import type { Guardado } from './decidir.ts'

interface Paquete extends Guardado {
  status: string
}

/** El complemento que cambia el código de la aplicación del teléfono sin instalarla otra vez. */
const plugin = registerPlugin<{
  notifyAppReady(): Promise<unknown>
  current(): Promise<{ bundle: Paquete }>
  list(): Promise<{ bundles: Paquete[] }>
  download(que: { url: string; version: string; checksum: string }): Promise<Paquete>
  set(que: { id: string }): Promise<void>
  delete(que: { id: string }): Promise<void>
}>('CapacitorUpdater')

/** El que llegó dentro del paquete de Android: no se puede quitar. */
const DE_FABRICA = 'builtin'

export const paquetes = {
  /** Sin esto, el teléfono cree que el código nuevo no arranca y vuelve al anterior. */
  async arranco() {
    await plugin.notifyAppReady()
  },
  async enMarcha(): Promise<string> {
    return (await plugin.current()).bundle.id
  },
  async guardados(): Promise<(Guardado & { listo: boolean })[]> {
    const { bundles } = await plugin.list()
    return bundles
      .filter(({ id }) => id !== DE_FABRICA)
      .map(({ id, version, status }) => ({ id, version, listo: ['pending', 'success'].includes(status) }))
  },
  async bajar(que: { url: string; version: string; checksum: string }): Promise<string> {
    return (await plugin.download(que)).id
  },
  /** La página se recarga con él. */
  async poner(id: string) {
    await plugin.set({ id })
  },
  async quitar(id: string) {
    await plugin.delete({ id })
  },
}
