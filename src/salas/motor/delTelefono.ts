import type { EventosDeVoz, Grabacion } from './contrato.ts'
import { enTelefono, oir, Sala, type Soltar, sePudo } from './motores.ts'
import { motorSala } from './motorSala.ts'

/** Lo que sólo puede la aplicación del teléfono: su ventana flotante, su volumen y las grabaciones que guarda. */

export function alTocarLaVentanita(avisar: (accion: EventosDeVoz['flotante']['accion']) => void): Soltar {
  return oir('flotante', ({ accion }) => avisar(accion))
}

export function alCambiarLaVentanita(avisar: (abierta: boolean) => void): Soltar {
  return oir('ventanita', ({ activa }) => avisar(activa === true))
}

/** El volumen general, de 0 a 1; con un nivel, lo cambia. `null` si no se puede. */
export async function volumenMultimedia(nivel?: number) {
  return Sala.volumenMultimedia(nivel === undefined ? {} : { nivel }).catch(() => null)
}

/** Para que quien retransmite su pantalla retransmita también lo que suena en la sala. */
export async function modoTransmision(activo: boolean): Promise<boolean> {
  return enTelefono && sePudo(motorSala.modoTransmision({ activo }))
}

export async function puedoGrabar(): Promise<boolean> {
  return enTelefono && sePudo(Sala.grabaciones())
}

export function alTerminarGrabacion(avisar: (grabacion: Partial<Grabacion>) => void): Soltar {
  return oir('grabacionLista', avisar)
}

export async function compartirGrabacion({ ruta }: Grabacion, texto = '') {
  await Sala.compartirGrabacion({ ruta, texto })
}

export async function borrarGrabacion({ ruta }: Grabacion) {
  await Sala.borrarGrabacion({ ruta })
}
