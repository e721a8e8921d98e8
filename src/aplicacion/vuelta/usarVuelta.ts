import { useState } from 'react'
import { leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'

/** Cómo se recibe hoy a quien hace días que no viene; se sabe después de verse Hoy. */
export function usarVuelta(hoy: string) {
  const rutina = usarDocumento(({ rutina }) => rutina)
  const [contesto, setContesto] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: si pone su alarma o contesta, se le recibe de otra manera.
  const { valor: como } = usarCarga(async () => {
    const [{ comoSeRecibe }, { sitiosGuardados }] = await Promise.all([
      import('./alVolver.ts'),
      import('../../comunidad/comunidades/miSitio.ts'),
    ])
    return comoSeRecibe(leerDocumento(), hoy, sitiosGuardados().voz?.es === 'dentro')
  }, [hoy, rutina, contesto])
  return { como, alContestar: () => setContesto(true) }
}
