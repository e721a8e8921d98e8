import { cuentaAtras } from '../../shell/cuentaAtras.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'brisel.lector.cps'
const guardado = Number(leerLocal(CLAVE))

/** Letras por segundo a velocidad 1. Cada voz tiene el suyo: se aprende oyéndola. */
let ritmo = guardado > 0 ? guardado : 13.5
let marca: { cuando: number; velocidad: number } | undefined

/** Lo que se tarda en leer tantas letras, según lo que se ha visto tardar. */
export const segundosPara = (caracteres: number, velocidad: number) => caracteres / (ritmo * velocidad)

/** Se dijeron tantas letras desde la última vez. */
export function aprenderRitmo(caracteres: number, velocidad: number) {
  const ahora = performance.now()
  if (marca?.velocidad === velocidad && caracteres > 20) {
    const segundos = (ahora - marca.cuando) / 1000
    const medido = caracteres / (segundos * velocidad)
    if (segundos > 0.8 && segundos < 120 && medido > 6 && medido < 30) {
      ritmo = ritmo * 0.75 + medido * 0.25
      guardarLocal(CLAVE, ritmo.toFixed(2))
    }
  }
  marca = { cuando: ahora, velocidad }
}

/** El rato que corre no enseña nada: la lectura se interrumpió o saltó. */
export function soltarMarca() {
  marca = undefined
}

/** «1:15», «1:02:05». */
export const reloj = (segundos: number) => cuentaAtras(Math.round(segundos) * 1000)
