import { conCuenta } from '../../nube/sesion.ts'
import { texto } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { nombreDePersona } from './nombreBonito.ts'
import { leerPerfil } from './perfil.ts'

/** Quién publicó algo. Va escrito en lo publicado, que así se lee sin pedir su perfil. */
export const FIRMA = { uid: texto(128), nombre: nombreDePersona(40), usuario: texto(20) }
export type Firma = Record<keyof typeof FIRMA, string>

/** La mía, para lo que publico. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos. */
export const miFirma = conCuenta(async (uid): Promise<Firma> => {
  const perfil = await leerPerfil(uid)
  if (!perfil?.usuario) throw new Error('sin-perfil')
  return { uid, nombre: recortar(perfil.nombre, 40), usuario: recortar(perfil.usuario, 20) }
})
