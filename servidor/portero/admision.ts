import { nombreBonito } from '../../src/personas/cuenta/nombreBonito.ts'
import { type Permiso, permisosDeFicha } from '../../src/personas/cuenta/permisos.ts'
import { canalValido, REPARTO } from '../../src/salas/canales.ts'
import { COMUNIDADES, esPrivada } from '../../src/shell/comunidades.ts'
import { recortar } from '../../src/shell/textos.ts'
import type { Base } from '../tipos.ts'
import { Negativa } from './negativa.ts'

type Lector = Pick<Base, 'leer' | 'existe'>

/** La reunión por invitación: su sala y la lista de los que pueden entrar. */
const PRIVADA = COMUNIDADES.find(esPrivada)
const POR_INVITACION = { canal: PRIVADA?.canal, invitados: `comunidad/${PRIVADA?.id}/invitados` }

/** Por qué esta persona no puede estar en la sala; undefined si puede. */
export function impedimento(base: Lector, uid: string, canal: string): Negativa | undefined {
  // Un pase dura más que la cuenta de quien la borra.
  if (!base.existe(uid)) return new Negativa(401, 'sin-cuenta', 'Esta cuenta ya no existe.')

  const sala = base.leer(`salas/${canal}`)
  // Un subgrupo obedece también a la sala de la que salió.
  const principal = canalValido(sala?.padre) ? sala.padre : canal

  if ([canal, principal].some(sitio => base.leer(`salas/${sitio}/expulsados/${uid}`)))
    return new Negativa(
      403,
      'expulsado',
      'Quien dirige te sacó de esta sala. Si quieres volver, pídeselo: puede dejarte entrar.',
    )

  const comunidad = COMUNIDADES.find(comunidad => comunidad.canal === principal)
  if (comunidad && base.leer(`comunidad/${comunidad.id}/quitados/${uid}`))
    return new Negativa(403, 'quitado', 'Ya no estás en esta comunidad. En Juntos ves cómo volver.')

  if (
    principal === POR_INVITACION.canal &&
    !base.leer(`${POR_INVITACION.invitados}/${uid}`) &&
    base.leer(`moderadores/${uid}`)?.dueno !== true
  )
    return new Negativa(
      403,
      'sin-invitacion',
      'Esta reunión es por invitación. Si quieres participar, pídesela a quien la dirige.',
    )

  const suyos = losDe(base, canal, sala?.miembros)
  const esSuya =
    !Array.isArray(suyos) || suyos.includes(uid) || sala?.anfitrion === uid || puede(base, uid, 'sala')
  if (!esSuya)
    return new Negativa(403, 'otro-grupo', 'Esta llamada es de otro grupo: sólo entran los que están en él.')
}

/** Para quiénes es una sala que no es de todos. */
function losDe(base: Lector, canal: string, enLaFicha: unknown): unknown {
  if (!Array.isArray(enLaFicha)) return undefined
  // A quien dejó la célula ya no le toca su llamada, aunque estuviera en ella al abrirla.
  const [, celula] = /^celula-([A-Za-z0-9]+)$/.exec(canal) ?? []
  const ahora = base.leer(celula ? `celulas/${celula}` : `salas/${canal}/${REPARTO}`)
  return ahora?.miembros ?? enLaFicha
}

export interface Papel {
  esAnfitrion: boolean
  habla: boolean
}

/** Lo que esta persona puede hacer ahora mismo en la sala, según la propia sala y su sitio en ella. */
export function papelEn(base: Pick<Base, 'leer'>, uid: string, canal: string): Papel {
  const sala = base.leer(`salas/${canal}`)
  const persona = base.leer(`salas/${canal}/dentro/${uid}`)
  const esAnfitrion = sala?.anfitrion === uid
  const tieneVoz =
    esAnfitrion ||
    (sala?.micLibre === true && !esDeFuera(base, uid, canal)) ||
    Object(sala?.lectura).lectorUid === uid ||
    persona?.palabra === true ||
    puede(base, uid, 'micros')
  return { esAnfitrion, habla: tieneVoz && persona?.silenciado !== true }
}

/** Viene a escuchar la reunión de una comunidad que no es la suya: hablará si le dan la palabra. */
export function esDeFuera(base: Pick<Base, 'leer'>, uid: string, canal: string): boolean {
  // A la que va por invitación sólo entran los suyos.
  const comunidad = COMUNIDADES.find(comunidad => comunidad.canal === canal && !esPrivada(comunidad))
  if (!comunidad || base.leer(`salas/${canal}`)?.anfitrion === uid) return false
  return !base.leer(`comunidad/${comunidad.id}/miembros/${uid}`)
}

/** Cómo se llama, según su perfil: lo que dice un documento lo eligió quien lo escribió. */
export const nombreDe = (base: Pick<Base, 'leer'>, uid: string, siNo = 'Un hermano') =>
  recortar(nombreBonito(base.leer(`usuarios/${uid}`)?.nombre), 40) || siNo

/** A esa persona no le llega nada de la otra. */
export const bloqueo = (base: Pick<Base, 'leer'>, uid: string, otra: string) =>
  base.leer(`usuarios/${uid}/bloqueados/${otra}`) !== undefined

export const puede = (base: Pick<Base, 'leer'>, uid: string, permiso: Permiso) =>
  permisosDeFicha(base.leer(`moderadores/${uid}`))?.[permiso] === true
