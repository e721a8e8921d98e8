import type { UsuarioSesion } from '../../../nube/sesion.ts'
import { paisDeZona } from '../../../shell/paisDeZona.ts'
import { recortar } from '../../../shell/textos.ts'
import { miZona } from '../../../shell/zonas.ts'
import type { PerfilEscrito } from '../../cuenta/guardarPerfil.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { limpiarUsuario, usuarioValido } from '../../cuenta/usuario.ts'

/** Lo que deja escribir el campo; el de Google puede ser más largo, y la base no lo admitiría. */
export const TOPE_NOMBRE = 40

export type Formulario = Required<Omit<PerfilEscrito, 'uid'>>

/** Se empieza por lo que ya dice su perfil; lo que falta sale de su cuenta de Google, y el país, de su teléfono. */
export function formularioDe(
  perfil: PerfilUsuario | null,
  { nombre, correo, foto }: UsuarioSesion,
): Formulario {
  return {
    nombre: perfil?.nombre || nombreQueCabe(nombre ?? ''),
    usuario: perfil?.usuario || limpiarUsuario(nombreYApellido(nombre ?? '') || correo?.split('@')[0] || ''),
    foto: perfil?.foto || foto || '',
    ciudad: perfil?.ciudad ?? '',
    pais: perfil?.pais || paisDeZona(miZona()) || '',
    versiculo: perfil?.versiculo ?? '',
    cita: perfil?.cita ?? '',
    muestraRachas: perfil?.muestraRachas ?? true,
    amigosOcultos: perfil?.amigosOcultos ?? false,
  }
}

/** Un nombre muy largo se queda en nombre y apellido: cortado por la mitad no sería el suyo. */
const nombreQueCabe = (nombre: string) =>
  recortar(nombre.length > TOPE_NOMBRE ? nombreYApellido(nombre) : nombre, TOPE_NOMBRE)

/** «Juan Montoya» de «Juan Sebastián de los Ángeles Montoya Echeverría»: de cuatro palabras, dos son apellidos. */
function nombreYApellido(nombre: string): string {
  const palabras = nombre.trim().split(/\s+/)
  return palabras.length < 3 ? nombre : `${palabras[0]} ${palabras.at(palabras.length > 3 ? -2 : -1)}`
}

export function sePuedeGuardar({ nombre, usuario }: Formulario): boolean {
  return nombre.trim().length >= 2 && usuarioValido(usuario)
}
