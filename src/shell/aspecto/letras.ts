import { guardarLocal } from '../local.ts'

/**
 * La primera vez se lee con la letra del teléfono, para que la nuestra no le quite sitio a la aplicación mientras
 * llega. Desde entonces ya está guardada, y la página empieza con ella.
 */
export async function traerLetras() {
  const raiz = document.documentElement
  if ('letras' in raiz.dataset) return
  await Promise.all([document.fonts.load('1em Outfit'), document.fonts.load('1em Signos', '⏰')])
  raiz.dataset.letras = ''
  guardarLocal('pradelo.letras', 'si')
}
