import { create } from 'zustand'
import { guardarLocal, leerLocal } from '../local.ts'

const CLAVE_DUENO = 'pradelo:es-dueno'

export interface Yo {
  uid: string
  nombre: string
  /** Falta a quien aún no tiene perfil: nada suyo se publica. */
  usuario?: string
}

/** Quién usa la aplicación: lo tiene al día `usarQuienSoy`. `esDueno` sólo decide qué se enseña: los permisos los da la base. */
export const usarSesion = create<{
  yo: Yo | null
  esDueno: boolean
  /** Cuántos le han pedido ser hermanos y esperan su respuesta. */
  solicitudes: number
  /** Cuántos esperan que quien lleva la aplicación los deje entrar en la sala. */
  porAtender: number
}>(() => ({
  yo: null,
  solicitudes: 0,
  porAtender: 0,
  esDueno: leerLocal(CLAVE_DUENO) === '1',
}))

export function ponerDueno(esDueno: boolean) {
  usarSesion.setState({ esDueno })
  guardarLocal(CLAVE_DUENO, esDueno ? '1' : '0')
}
