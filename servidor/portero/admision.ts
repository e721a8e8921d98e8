import type { Base } from '../tipos.ts'
import { Negativa } from './negativa.ts'

type Lector = Pick<Base, 'leer'>

/** La reunión por invitación: su sala y la lista de los que pueden entrar. */
const POR_INVITACION = { canal: 'oracion-semanal', invitados: 'comunidad/semanal/invitados' }

export function canalValido(canal: unknown): canal is string {
  return typeof canal === 'string' && /^[\w.~-]{1,64}$/.test(canal)
}

/** Por qué esta persona no puede estar en la sala; undefined si puede. */
export function impedimento(base: Lector, uid: string, canal: string): Negativa | undefined {
  const sala = base.leer(`salas/${canal}`)
  // Un subgrupo obedece también a la sala de la que salió.
  const principal = canalValido(sala?.padre) ? sala.padre : canal

  if ([canal, principal].some(sitio => base.leer(`salas/${sitio}/expulsados/${uid}`)))
    return new Negativa(
      403,
      'expulsado',
      'Quien dirige te sacó de esta sala. Si crees que fue un error, escríbele.',
    )

  if (
    principal === POR_INVITACION.canal &&
    !base.leer(`${POR_INVITACION.invitados}/${uid}`) &&
    !tienePermiso(base, uid, 'sala')
  )
    return new Negativa(
      403,
      'sin-invitacion',
      'Esta reunión es por invitación. Si quieres participar, pídesela a quien la dirige.',
    )

  const esSuya =
    !Array.isArray(sala?.miembros) || sala.anfitrion === uid || (sala.miembros as unknown[]).includes(uid)
  if (!esSuya)
    return new Negativa(403, 'otro-grupo', 'Esta llamada es de otro grupo: sólo entran los que están en él.')
}

export interface Papel {
  esAnfitrion: boolean
  habla: boolean
}

/** Lo que esta persona puede hacer ahora mismo en la sala, según la propia sala y su sitio en ella. */
export function papelEn(base: Lector, uid: string, canal: string): Papel {
  const sala = base.leer(`salas/${canal}`)
  if (!sala) return { esAnfitrion: false, habla: false }
  const esAnfitrion = sala.anfitrion === uid
  const habla =
    esAnfitrion ||
    sala.micLibre === true ||
    (sala.lectura as { lectorUid?: unknown } | undefined)?.lectorUid === uid ||
    base.leer(`salas/${canal}/dentro/${uid}`)?.palabra === true ||
    tienePermiso(base, uid, 'micros')
  return { esAnfitrion, habla }
}

/** El dueño puede todo, y una ficha de moderador sin lista de permisos trae estos dos. */
function tienePermiso(base: Lector, uid: string, permiso: 'sala' | 'micros'): boolean {
  const ficha = base.leer(`moderadores/${uid}`)
  if (!ficha) return false
  const permisos = ficha.permisos as Record<string, unknown> | undefined
  return ficha.dueno === true || !permisos || typeof permisos !== 'object' || permisos[permiso] === true
}
