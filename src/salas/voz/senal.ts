import { apuntarSenal } from '../gente.ts'
import { SENAL_MALA } from '../motor/motorSala.ts'

const MEDIDAS = 3
const ENTRE_APUNTES_MS = 30_000

/** Las últimas medidas de un sentido, de 1, la mejor, a 6. Las que no dicen nada no cuentan. */
export function anotarMedida(ultimas: number[], medida: number): number[] {
  return medida >= 1 && medida <= 6 ? [...ultimas, medida].slice(-MEDIDAS) : ultimas
}

export function media(medidas: number[]): number {
  return medidas.reduce((suma, medida) => suma + medida, 0) / medidas.length
}

export function esMala(senal: number): boolean {
  return senal >= SENAL_MALA
}

/** Apunta mi señal para los demás sólo si pasa de buena a mala o al revés, y como mucho cada medio minuto. */
export function apuntadorDeSenal(canal: string) {
  // Quien no dice nada va bien: en una sala grande, decirlo es un aviso a cada uno.
  let apuntada: number | undefined = 1
  let cuando = -Infinity
  let espera: ReturnType<typeof setTimeout> | undefined

  function apuntar(senal: number) {
    apuntada = senal
    cuando = Date.now()
    apuntarSenal(canal, senal).catch(() => {
      apuntada = undefined
    })
  }

  return {
    ofrecer(senal: number) {
      clearTimeout(espera)
      if (apuntada !== undefined && esMala(apuntada) === esMala(senal)) return
      espera = setTimeout(() => apuntar(senal), Math.max(0, cuando + ENTRE_APUNTES_MS - Date.now()))
    },
    soltar: () => clearTimeout(espera),
  }
}
