import { AlarmaExacta, type InicioAutomatico, pedir } from '../alarmas/despertador.ts'

/** Cada uno abre el ajuste del teléfono donde se concede. */
export const pedirPermisoExactas = () => pedir(() => AlarmaExacta.pedirPermisoExactas())
export const pedirExencionBateria = () => pedir(() => AlarmaExacta.pedirExencionBateria())
export const pedirAccesoNoMolestar = () => pedir(() => AlarmaExacta.pedirAccesoNoMolestar())
export const pedirPantallaCompleta = () => pedir(() => AlarmaExacta.pedirPantallaCompleta())
export const abrirAjustesDeLaApp = () => pedir(() => AlarmaExacta.abrirAjustesDeLaApp())

/** Algunas marcas no dejan arrancar a una aplicación de madrugada sin un permiso suyo, aparte de los de Android. */
export async function hayInicioAutomatico(): Promise<InicioAutomatico> {
  return (await pedir(() => AlarmaExacta.hayInicioAutomatico())) ?? { hay: false, fabricante: '' }
}

/** Dice si se abrió el ajuste de la marca. */
export async function abrirInicioAutomatico(): Promise<boolean> {
  return (await pedir(() => AlarmaExacta.abrirInicioAutomatico()))?.abierta ?? false
}
