import { useEffect } from 'react'
import { create } from 'zustand'
import { guardarLocal, leerLocal } from '../local.ts'

const CLAVE_DUENO = 'pradelo:es-dueno'

export interface Yo {
  uid: string
  nombre: string
  /** Falta a quien aún no tiene perfil: nada suyo se publica. */
  usuario?: string
}

/** Lo que espera a que alguien que cuida de los demás decida. */
export type QueEspera =
  'ayuda' | 'entradas' | 'denuncias' | 'moderadores' | 'rachas' | 'peticiones' | 'escuela'
type PorAtender = Record<QueEspera, number>
export const NADA_POR_ATENDER: PorAtender = {
  ayuda: 0,
  entradas: 0,
  denuncias: 0,
  moderadores: 0,
  rachas: 0,
  peticiones: 0,
  escuela: 0,
}

/** Quién usa la aplicación: lo tiene al día `usarQuienSoy`. `esDueno` sólo decide qué se enseña: los permisos los da la base. */
export const usarSesion = create<{
  yo: Yo | null
  esDueno: boolean
  /** Cuántos le han pedido ser hermanos y esperan su respuesta. */
  solicitudes: number
  /** Cuántos esperan una decisión suya, por lo que piden. Lo apunta quien lo acaba de saber: `ponerPorAtender`. */
  porAtender: PorAtender
  /** Ya se preguntó por todos ellos: un cero quiere decir que nadie espera. */
  contados: boolean
}>(() => ({
  yo: null,
  solicitudes: 0,
  contados: false,
  porAtender: NADA_POR_ATENDER,
  esDueno: leerLocal(CLAVE_DUENO) === '1',
}))

export function ponerDueno(esDueno: boolean) {
  usarSesion.setState({ esDueno })
  guardarLocal(CLAVE_DUENO, esDueno ? '1' : '0')
}

export function ponerPorAtender(que: QueEspera, cuantos: number) {
  usarSesion.setState(({ porAtender }) => ({ porAtender: { ...porAtender, [que]: cuantos } }))
}

/** Lo mismo, de una pantalla que ya los tiene delante; sin valor, mientras no se sabe. */
export function usarPonerPorAtender(que: QueEspera, cuantos: number | undefined) {
  useEffect(() => {
    if (cuantos !== undefined) ponerPorAtender(que, cuantos)
  }, [que, cuantos])
}

/** Los que se ven en ⚙. Las peticiones se atienden en Oración. */
export const porDecidir = ({ peticiones: _, ...resto }: PorAtender) =>
  Object.values(resto).reduce((suma, cuantos) => suma + cuantos, 0)
