import { useEffect } from 'react'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { huboSesion, usarCuenta } from '../../nube/sesion.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Un rato sin cambios: una mañana entera de marcas no son cien copias. */
const SIN_CAMBIOS_MS = 20_000
/** Lo que tarda una pantalla en abrirse del todo. */
const ABIERTA_MS = 3000

/** Con cuenta, la rutina se guarda sola en la nube, y lo ganado en otros aparatos llega a éste. */
export function usarCopiaNube() {
  useEffect(() => {
    let espera: ReturnType<typeof setTimeout>
    const esperar = () => {
      clearTimeout(espera)
      espera = setTimeout(() => enCalma(({ subirCopia }) => subirCopia()), SIN_CAMBIOS_MS)
    }
    esperar()
    const soltar = usarDocumento.subscribe(esperar)
    // Lo que no se pudo subir sin red no espera al próximo cambio.
    addEventListener('online', esperar)
    return () => {
      clearTimeout(espera)
      soltar()
      removeEventListener('online', esperar)
    }
  }, [])

  // También al cambiar de pantalla: quien acaba de entrar en su cuenta sale de la suya.
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  // biome-ignore lint/correctness/useExhaustiveDependencies: la pantalla sólo dice cuándo hay que mirar.
  useEffect(() => {
    const espera = setTimeout(() => enCalma(({ mirarCopia }) => mirarCopia()), ABIERTA_MS)
    return () => clearTimeout(espera)
  }, [pantalla])
}

/** Sin cuenta no se carga nada; con ella, cuando la página no tiene otra cosa que hacer. */
function enCalma(hacer: (copia: typeof import('./alDia.ts')) => Promise<void>) {
  if (!huboSesion()) return
  const traer = async () => {
    const de = usarCuenta.getState()
    try {
      await hacer(await import('./alDia.ts'))
    } catch (fallo) {
      // A quien salió a mitad, o dejó su sitio a otra persona, no le falló nada.
      if (!de || usarCuenta.getState()?.uid === de.uid) throw fallo
    }
  }
  ;(self.requestIdleCallback ?? setTimeout)(() => void enSilencio(traer(), 'copia'))
}
