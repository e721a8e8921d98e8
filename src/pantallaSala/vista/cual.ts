import { create } from 'zustand'
import { poner, usarEnSala } from '../../salas/enSala/estado.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'

const CLAVE = 'pradelo:sala-pradela'

const usarEleccion = create(() => ({ laDeAntes: leerLocal(CLAVE) === '0' }))

/** Quien lleva la aplicación puede ver la sala como era antes, en tres páginas. Los demás, siempre la de ahora. */
export function usarVistaClasica(): boolean {
  const laDeAntes = usarEleccion(({ laDeAntes }) => laDeAntes)
  // Una llamada no tiene chat ni lectura: no hay páginas que pasar.
  const puede = usarEnSala(({ derechos, ficha }) => derechos.dueno && ficha?.tipo !== 'llamada')
  return laDeAntes && puede
}

export function cambiarDeVista() {
  const laDeAntes = !usarEleccion.getState().laDeAntes
  darTacto('suave')
  guardarLocal(CLAVE, laDeAntes ? '0' : '1')
  usarEleccion.setState({ laDeAntes })
  poner({ verComo: undefined })
}
