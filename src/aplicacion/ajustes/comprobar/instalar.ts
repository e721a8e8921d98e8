import { create } from 'zustand'

/** Lo que da el navegador cuando deja instalar la página. Sirve una vez. */
interface OfertaDeInstalar extends Event {
  prompt(): Promise<unknown>
}

declare global {
  interface WindowEventMap {
    beforeinstallprompt: OfertaDeInstalar
  }
}

export const usarOfertaDeInstalar = create<{ oferta?: OfertaDeInstalar }>(() => ({}))

// La hace una vez, mucho antes de que alguien abra los ajustes.
addEventListener('beforeinstallprompt', oferta => {
  oferta.preventDefault()
  usarOfertaDeInstalar.setState({ oferta })
})

export function instalar() {
  usarOfertaDeInstalar.getState().oferta?.prompt()
  usarOfertaDeInstalar.setState({ oferta: undefined })
}
