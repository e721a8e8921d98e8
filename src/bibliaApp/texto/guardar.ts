import { ahorroActivo } from '../../shell/ahorro.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { LIBROS } from '../libros.ts'
import { type IdVersion, VERSIONES } from '../versiones.ts'

// La pone la compilación (vite.config.ts): cambia cuando cambia el texto de la traducción.
declare const HUELLAS_DEL_TEXTO: Record<IdVersion, string>

/** Las que ya se han puesto a guardar desde que se abrió la página. */
const empezadas = new Set<IdVersion>()

/**
 * Trae los libros que falten, de uno en uno y con el teléfono ocioso: desde entonces toda la Biblia se lee, y se busca
 * en ella, también sin red. Si el texto ha cambiado, los trae todos. Los sirve publico/servicio.js.
 */
export async function guardarBiblia(version: IdVersion): Promise<void> {
  if (!navigator.serviceWorker || ahorrando() || empezadas.has(version)) return
  empezadas.add(version)
  // Donde nadie los serviría, como en la aplicación del teléfono, que ya los lleva, esto no llega nunca.
  await navigator.serviceWorker.ready

  const clave = `pradelo.biblia.${version}`
  const huella = HUELLAS_DEL_TEXTO[version]
  try {
    const caja = await caches.open(`biblia-${version}`)
    const alDia = leerLocal(clave) === huella
    const guardados = alDia ? (await caja.keys()).map(({ url }) => new URL(url).pathname) : []
    const rutas = LIBROS.map(({ cod }) => `/${VERSIONES[version].carpeta}/${cod}.json`)
    for (const ruta of rutas.filter(ruta => !guardados.includes(ruta))) {
      await new Promise(seguir => (self.requestIdleCallback ?? setTimeout)(seguir))
      // `no-cache`: que no conteste la copia que se va a cambiar.
      const libro = await fetch(ruta, { cache: 'no-cache' })
      // Una página que dice que no está no es el libro.
      if (!libro.ok || !libro.headers.get('content-type')?.includes('json')) throw new Error(ruta)
      await caja.put(ruta, libro)
    }
    guardarLocal(clave, huella)
  } catch {
    // Sin red o sin sitio: sigue la próxima vez que se abra la Biblia.
    empezadas.delete(version)
  }
}

function ahorrando(): boolean {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  return ahorroActivo() || connection?.saveData === true
}
