import { AlarmaExacta, type InicioAutomatico, pedir } from '../alarmas/despertador.ts'

declare global {
  interface WindowEventMap {
    'pradelo:permisos': Event
  }
}

/** Se avisa así de que a la persona se le pidió un permiso: puede que ahora el teléfono deje hacer más, o menos. */
export const SE_PIDIO_PERMISO = 'pradelo:permisos'
export const avisarDePermiso = () => dispatchEvent(new Event(SE_PIDIO_PERMISO))

async function abrirAjuste(abrir: () => Promise<void>) {
  await pedir(abrir)
  avisarDePermiso()
}

/** Cada uno abre el ajuste del teléfono donde se concede. */
export const pedirPermisoExactas = () => abrirAjuste(() => AlarmaExacta.pedirPermisoExactas())
export const pedirExencionBateria = () => abrirAjuste(() => AlarmaExacta.pedirExencionBateria())
export const pedirAccesoNoMolestar = () => abrirAjuste(() => AlarmaExacta.pedirAccesoNoMolestar())
export const pedirPantallaCompleta = () => abrirAjuste(() => AlarmaExacta.pedirPantallaCompleta())
export const abrirAjustesDeLaApp = () => abrirAjuste(() => AlarmaExacta.abrirAjustesDeLaApp())

/** Algunas marcas no dejan arrancar a una aplicación de madrugada sin un permiso suyo, aparte de los de Android. */
export async function hayInicioAutomatico(): Promise<InicioAutomatico> {
  return (await pedir(() => AlarmaExacta.hayInicioAutomatico())) ?? { hay: false, fabricante: '' }
}

/** Dice si se abrió el ajuste de la marca. */
export async function abrirInicioAutomatico(): Promise<boolean> {
  return (await pedir(() => AlarmaExacta.abrirInicioAutomatico()))?.abierta ?? false
}
