import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'pradelo.letraApp'

/** Todo se mide por la letra de la raíz: con ella crece la aplicación entera. */
export const TAMANOS_LETRA_APP = { normal: '', grande: '112.5%', muy: '125%' }

export type LetraApp = keyof typeof TAMANOS_LETRA_APP

export function leerLetraApp(): LetraApp {
  const letra = leerLocal(CLAVE)
  return letra === 'grande' || letra === 'muy' ? letra : 'normal'
}

export function aplicarLetraApp(letra = leerLetraApp()) {
  document.documentElement.style.fontSize = TAMANOS_LETRA_APP[letra]
}

export function ponerLetraApp(letra: LetraApp) {
  guardarLocal(CLAVE, letra === 'normal' ? null : letra)
  aplicarLetraApp(letra)
}

/** La que se elige en otra pestaña vale también en ésta. */
export function seguirLetraApp() {
  const alGuardarOtra = ({ key }: StorageEvent) => key === CLAVE && aplicarLetraApp()
  addEventListener('storage', alGuardarOtra)
  return () => removeEventListener('storage', alGuardarOtra)
}
