import { Capacitor } from '@capacitor/core'
import { estadoDespertador } from '../../rutina/alarmas/despertador.ts'

export type PermisosTelefono = Partial<
  Record<'avisos' | 'exactas' | 'bateria' | 'pantalla' | 'noMolestar' | 'microfono', boolean>
>

/** Con qué nombre los da el despertador del teléfono. */
const DEL_DESPERTADOR = {
  avisos: 'avisosActivos',
  exactas: 'puedeExactas',
  bateria: 'exentaDeBateria',
  pantalla: 'puedePantallaCompleta',
  noMolestar: 'accesoNoMolestar',
}

/** Lo que este teléfono deja hacer a la aplicación; null en el navegador, o si no se pudo saber nada. */
export async function leerPermisos(): Promise<PermisosTelefono | null> {
  if (!Capacitor.isNativePlatform()) return null
  const estado = (await estadoDespertador().catch(() => null)) as Record<string, unknown> | null
  const dichos = [
    ...Object.entries(DEL_DESPERTADOR).map(([permiso, campo]) => [permiso, estado?.[campo]]),
    ['microfono', await microfono().catch(() => null)],
  ].filter(([, tiene]) => typeof tiene === 'boolean')
  return dichos.length ? Object.fromEntries(dichos) : null
}

async function microfono() {
  const { microfonoPermitido } = await import('../../salas/motor/motorSala.ts')
  return microfonoPermitido()
}
