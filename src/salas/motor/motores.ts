import { Capacitor, registerPlugin } from '@capacitor/core'
import { leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import type { DatosDeEntrada, Escucha, EventosDeVoz, MotorDeVoz } from './contrato.ts'
import { crearTiempoReal } from './tiempoReal/tiempoReal.ts'

export const enTelefono = Capacitor.isNativePlatform()

/** El motor del teléfono. Un navegador no tiene más motor que el de tiempo real. */
export const Sala = registerPlugin<MotorDeVoz>('Sala', {
  web: {
    entrar: () => Promise.reject(new Error('no-se-pudo-entrar')),
    addListener: async () => ({ remove() {} }),
    // Al recargar la página, su voz ya se cortó.
    salir: async () => {},
  },
})

/** El que lleva la voz por el portero, dentro de la página. */
export const tiempoReal = crearTiempoReal(estado => {
  // Sin esto, el teléfono duerme la página y con ella la voz.
  if (enTelefono) enSilencio(Sala.mantenerViva(estado), 'sala viva')
})

/** Sin permiso del micrófono, el teléfono no deja entrar a hablar; a escuchar, sí. */
export async function entrarPorElTelefono(datos: DatosDeEntrada) {
  try {
    return await Sala.entrar(datos)
  } catch (fallo) {
    if (!datos.habla || !leerFallo(fallo).mensaje.includes('sin-microfono')) throw fallo
    await Sala.entrar({ ...datos, habla: false })
    return { habla: false, microfono: false }
  }
}

/** Quien escucha lo hace antes de saberse qué motor llevará la sala. */
export async function escucharEnTodos<E extends keyof EventosDeVoz>(
  evento: E,
  avisar: (dicho: EventosDeVoz[E]) => void,
): Promise<Escucha> {
  const motores = [tiempoReal.motor, Sala]
  const escuchas = await Promise.all(motores.map(motor => motor.addListener(evento, avisar)))
  return {
    async remove() {
      await Promise.all(escuchas.map(escucha => escucha.remove()))
    },
  }
}

export type Soltar = () => void

/** Escucha desde ya y devuelve en el acto cómo dejarlo, aunque el teléfono tarde en enterarse. */
export function oir<E extends keyof EventosDeVoz>(
  evento: E,
  avisar: (dicho: EventosDeVoz[E]) => void,
): Soltar {
  let suelto = false
  const escucha = escucharEnTodos(evento, dicho => {
    if (!suelto) avisar(dicho)
  })
  return () => {
    suelto = true
    escucha.then(({ remove }) => remove()).catch(() => {})
  }
}

export const sePudo = (operacion: Promise<unknown>) =>
  operacion.then(
    () => true,
    () => false,
  )
