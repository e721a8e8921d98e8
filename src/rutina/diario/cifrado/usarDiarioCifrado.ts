import { useEffect } from 'react'
import { leerDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { enSilencio } from '../../../shell/fallos.ts'
import { cifraAqui, faltaSubir, ponerEstado } from './estado.ts'

/** Un rato sin escribir: una nota larga no son cien copias. */
const SIN_CAMBIOS_MS = 30_000

/** Donde está activada, la copia cifrada del diario se pone al día sola. */
export function usarDiarioCifrado() {
  useEffect(() => {
    let espera: ReturnType<typeof setTimeout>
    const subir = () => {
      clearTimeout(espera)
      if (faltaSubir()) void enSilencio(subirLoDeAhora(), 'diario-cifrado')
    }
    const esperar = () => {
      clearTimeout(espera)
      espera = setTimeout(subir, SIN_CAMBIOS_MS)
    }
    const alEsconderse = () => document.hidden && subir()
    const soltar = usarDocumento.subscribe((ahora, antes) => {
      if (ahora.notas === antes.notas || !cifraAqui()) return
      ponerEstado('por-subir')
      esperar()
    })
    // Lo que quedó sin subir al cerrar, o sin red, no espera a la próxima nota.
    esperar()
    addEventListener('online', esperar)
    document.addEventListener('visibilitychange', alEsconderse)
    return () => {
      clearTimeout(espera)
      soltar()
      removeEventListener('online', esperar)
      document.removeEventListener('visibilitychange', alEsconderse)
    }
  }, [])
}

async function subirLoDeAhora() {
  const { notas } = leerDocumento()
  const { subirSiToca } = await import('./diarioCifrado.ts')
  if ((await subirSiToca(notas ?? [])) === 'grande') ponerEstado('llena')
  // Lo que se escribió mientras subía aún falta.
  if (leerDocumento().notas !== notas && cifraAqui()) ponerEstado('por-subir')
}
