import { listarPendientes } from '../../personas/asistencia/restaurar.ts'
import type { Permiso, PermisosModerador } from '../../personas/cuenta/permisos.ts'
import { listarDenunciadas } from '../../personas/muro/denuncias.ts'
import type { QueEspera } from '../../shell/estado/sesion.ts'
import { contarLasQueEsperan } from '../peticiones/peticiones.ts'
import { postulacionesQueEsperan } from '../postulaciones/postulaciones.ts'

interface Cuenta {
  /** A quién le toca; sin esto, a quien lleva la aplicación. */
  permiso?: Permiso
  contar: (esDueno: boolean) => Promise<number>
}

/**
 * Cómo se cuenta lo que espera una decisión. Quién pide entrar se sabe en el momento: `escucharPendientes`. Quién pide ayuda
 * está en el buzón, y lo de la Escuela lo cuenta ella.
 */
const CUENTAS: Record<Exclude<QueEspera, 'ayuda' | 'entradas' | 'escuela'>, Cuenta> = {
  denuncias: { permiso: 'borrar', contar: async () => (await listarDenunciadas()).length },
  peticiones: { permiso: 'peticiones', contar: contarLasQueEsperan },
  moderadores: { contar: postulacionesQueEsperan },
  rachas: { contar: async () => (await listarPendientes()).length },
}

/**
 * Dice cada cuenta en cuanto la sabe, y al final si las supo todas. Lo que no le toca a quien pregunta, ni se pregunta; lo que falla
 * se queda como estaba.
 */
export async function contarLoQueEspera(
  permisos: PermisosModerador,
  esDueno: boolean,
  avisar: (que: QueEspera, cuantos: number) => void,
): Promise<boolean> {
  const suyas = Object.entries(CUENTAS).filter(([, { permiso }]) => (permiso ? permisos[permiso] : esDueno))
  const sabidas = await Promise.all(
    suyas.map(([que, { contar }]) =>
      contar(esDueno).then(
        cuantos => {
          avisar(que as QueEspera, cuantos)
          return true
        },
        () => false,
      ),
    ),
  )
  return !sabidas.includes(false)
}
