import { conPlazo, sinConexion } from '../../nube/conexion.ts'

export interface CuentaDelServidor {
  nombre: string
  correo: string
  foto?: string
  /** Lo que Google habría dado al entrar con ella; caduca en unos minutos. */
  credencial: string
}

export async function listarCuentas(): Promise<CuentaDelServidor[]> {
  return (await pedir()).cuentas
}

/** La credencial de una cuenta nueva, o de la que ya tenía ese correo. */
export async function abrirCuenta(nombre: string, correo: string): Promise<string> {
  const headers = { 'Content-Type': 'application/json' }
  return (await pedir({ method: 'POST', headers, body: JSON.stringify({ nombre, correo }) })).credencial
}

async function pedir(opciones?: RequestInit) {
  const respuesta = await conPlazo(fetch('/cuentas', opciones)).catch(error => {
    throw sinConexion(error)
  })
  const datos = await respuesta.json()
  if (!respuesta.ok) throw new Error(datos.error)
  return datos
}
