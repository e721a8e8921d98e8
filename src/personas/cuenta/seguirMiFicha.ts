import { escuchar } from '../../nube/nube.ts'
import { leerFicha } from './moderar.ts'

/** A quien hacen moderador se le abre lo suyo al momento, y a quien dejan de serlo se le cierra. */
export const seguirMiFicha = (uid: string, alCambiar = () => {}): (() => void) =>
  escuchar(({ bd, doc, onSnapshot }) =>
    onSnapshot(doc(bd, 'moderadores', uid), ficha => {
      // Lo que la base recuerda puede ser viejo.
      if (ficha.metadata.fromCache) return
      leerFicha.poner(ficha.data(), uid)
      alCambiar()
    }),
  )
