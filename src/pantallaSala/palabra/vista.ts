import { marcarSoloHoy } from '../../salas/marcaDelDia.ts'
import { leerLocal } from '../../shell/local.ts'

/** La palabra de hoy sale sola una vez al día en cada sala. */

const prefijo = (canal: string) => `pradelo.sala.palabra.${canal}.`
const dia = (fecha: Date) => `${fecha.getFullYear()}-${fecha.getMonth() + 1}-${fecha.getDate()}`

export const yaSeVio = (canal: string) => leerLocal(prefijo(canal) + dia(new Date())) === '1'
export const apuntarQueSeVio = (canal: string) => marcarSoloHoy(prefijo(canal), dia(new Date()))
