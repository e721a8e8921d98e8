import { create } from 'zustand'
import { escuchar, nube } from '../../nube/nube.ts'
import { conCuenta, recordar } from '../../nube/sesion.ts'
import { leerLocal } from '../../shell/local.ts'
import { type CanalChat, canalDe } from './canales.ts'
import { MENSAJE, resumenDe } from './mensaje.ts'

const CLAVE = 'pradelo.chat.visto.'
/** Más no se cuentan. */
export const MUCHOS = 20

/** Hasta qué momento se vio un chat en este teléfono. */
export const ultimoVisto = (com: CanalChat): number => Number(leerLocal(CLAVE + com)) || 0

export function marcarVisto(com: CanalChat, momento = Date.now()) {
  if (momento <= ultimoVisto(com)) return
  recordar(CLAVE + com, String(momento))
  haCambiado()
}

/** Lo visto y lo contado lo guarda el teléfono; esto sólo dice que hay que mirarlo otra vez. */
export const usarCambios = create(() => ({ veces: 0 }))
export const haCambiado = () => usarCambios.setState(({ veces }) => ({ veces: veces + 1 }))

/** Cuántos han escrito otros desde entonces: como mucho, `MUCHOS`. No trae ninguno. */
export const contarNuevos = conCuenta(async (uid, com: CanalChat, desde: number) => {
  const { bd, collection, getCountFromServer, limit, query, where } = await nube()
  const nuevos = query(collection(bd, canalDe(com).ruta), where('cuando', '>', desde))
  const cuantos = async (consulta: typeof nuevos) => (await getCountFromServer(consulta)).data().count
  const todos = await cuantos(query(nuevos, limit(MUCHOS * 2)))
  // Cada cuenta se paga, y casi siempre no hay nada nuevo.
  if (todos === 0) return 0
  const mios = await cuantos(query(nuevos, where('uid', '==', uid), limit(MUCHOS * 2)))
  return Math.min(MUCHOS, Math.max(0, todos - mios))
})

export interface LoUltimo {
  uid: string
  cuando: number
  nombre: string
  texto: string
}

/** Lo último que se dijo, para quien no tiene el chat abierto: un solo mensaje. */
export function escucharLoUltimo(com: CanalChat, avisar: (ultimo: LoUltimo | null) => void): () => void {
  return escuchar(({ bd, collection, limit, onSnapshot, orderBy, query }) =>
    onSnapshot(
      query(collection(bd, canalDe(com).ruta), orderBy('cuando', 'desc'), limit(1)),
      ({ docs: [ultimo] }) => {
        if (!ultimo) return avisar(null)
        const mensaje = MENSAJE.leer(ultimo.data())
        const { uid, cuando, nombre } = mensaje
        avisar({ uid, cuando, nombre, texto: resumenDe(mensaje) })
      },
      () => {},
    ),
  )
}
