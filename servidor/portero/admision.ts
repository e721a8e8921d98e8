import { nombreBonito } from '../../src/personas/cuenta/nombreBonito.ts'
import { type Permiso, permisosDeFicha } from '../../src/personas/cuenta/permisos.ts'
import { canalValido, REPARTO } from '../../src/salas/canales.ts'
import { COMUNIDADES, esPrivada } from '../../src/shell/comunidades.ts'
import { recortar } from '../../src/shell/textos.ts'
import type { Datos } from '../tipos.ts'
import type { BaseDelPortero } from './base.ts'
import { Negativa } from './negativa.ts'

type Lector = Pick<BaseDelPortero, 'leer'>

/** La reunión por invitación: su sala y la lista de los que pueden entrar. */
const PRIVADA = COMUNIDADES.find(esPrivada)
const POR_INVITACION = { canal: PRIVADA?.canal, invitados: `comunidad/${PRIVADA?.id}/invitados` }

/** Por qué esta persona no puede estar en la sala; undefined si puede. */
export async function impedimento(
  base: Pick<BaseDelPortero, 'leer' | 'existe'>,
  uid: string,
  canal: string,
): Promise<Negativa | undefined> {
  const [existe, menor, sala] = await Promise.all([
    base.existe(uid),
    base.leer(`menores/${uid}`),
    base.leer(`salas/${canal}`),
  ])
  // Un pase dura más que la cuenta de quien la borra.
  if (!existe) return new Negativa(401, 'sin-cuenta', 'Esta cuenta ya no existe.')
  if (menor)
    return new Negativa(
      403,
      'menor',
      'Las salas son para mayores de 18, y esta cuenta dijo que aún no los tiene. Si no es así, díselo a quien lleva Pradelo.',
    )

  // Un subgrupo obedece también a la sala de la que salió.
  const principal = canalValido(sala?.padre) ? sala.padre : canal
  const comunidad = COMUNIDADES.find(comunidad => comunidad.canal === principal)
  const [expulsado, expulsadoDeTodas, quitado, invitado, suyos] = await Promise.all([
    base.leer(`salas/${canal}/expulsados/${uid}`),
    principal !== canal && base.leer(`salas/${principal}/expulsados/${uid}`),
    comunidad && base.leer(`comunidad/${comunidad.id}/quitados/${uid}`),
    principal !== POR_INVITACION.canal || base.leer(`${POR_INVITACION.invitados}/${uid}`),
    losDe(base, canal, sala?.miembros),
  ])

  if (expulsado || expulsadoDeTodas)
    return new Negativa(
      403,
      'expulsado',
      'Quien dirige te sacó de esta sala. Si quieres volver, pídeselo: puede dejarte entrar.',
    )
  if (quitado)
    return new Negativa(403, 'quitado', 'Ya no estás en esta comunidad. En Juntos ves cómo volver.')

  const esSuya = !Array.isArray(suyos) || suyos.includes(uid) || sala?.anfitrion === uid
  if (invitado && esSuya) return undefined
  const ficha = await base.leer(`moderadores/${uid}`)
  if (!invitado && ficha?.dueno !== true)
    return new Negativa(
      403,
      'sin-invitacion',
      'Esta reunión es por invitación. Si quieres participar, pídesela a quien la dirige.',
    )
  if (!esSuya && permisosDeFicha(ficha)?.sala !== true)
    return new Negativa(403, 'otro-grupo', 'Esta llamada es de otro grupo: sólo entran los que están en él.')
}

/** Para quiénes es una sala que no es de todos. */
async function losDe(base: Lector, canal: string, enLaFicha: unknown): Promise<unknown> {
  if (!Array.isArray(enLaFicha)) return undefined
  // A quien dejó la célula ya no le toca su llamada, aunque estuviera en ella al abrirla.
  const [, celula] = /^celula-([A-Za-z0-9]+)$/.exec(canal) ?? []
  const ahora = await base.leer(celula ? `celulas/${celula}` : `salas/${canal}/${REPARTO}`)
  return ahora?.miembros ?? enLaFicha
}

export interface Papel {
  esAnfitrion: boolean
  habla: boolean
}

/** Lo que esta persona puede hacer ahora mismo en la sala, según la propia sala y su sitio en ella. */
export async function papelEn(base: Lector, uid: string, canal: string): Promise<Papel> {
  const [sala, persona, cierre] = await Promise.all([
    base.leer(`salas/${canal}`),
    base.leer(`salas/${canal}/dentro/${uid}`),
    cierreDe(base, uid, canal),
  ])
  const esAnfitrion = sala?.anfitrion === uid
  const tieneVoz =
    esAnfitrion ||
    Object(sala?.lectura).lectorUid === uid ||
    persona?.palabra === true ||
    (sala?.micLibre === true && !cierre.callado && !(await esDeFuera(base, uid, canal))) ||
    (await puede(base, uid, 'micros'))
  return { esAnfitrion, habla: tieneVoz && !cierre.silenciado && persona?.silenciado !== true }
}

/** La sala de la que salió un grupo; cualquier otra, ella misma. */
export async function principalDe(base: Lector, canal: string): Promise<string> {
  const padre = (await base.leer(`salas/${canal}`))?.padre
  return canalValido(padre) ? padre : canal
}

/**
 * Lo que quien dirige le cerró en esta reunión, aunque haya salido y vuelto, o esté en un grupo. Se añade a lo que dice su ficha de la
 * lista, que quita y pone ella misma.
 */
export async function cierreDe(
  base: Lector,
  uid: string,
  canal: string,
): Promise<{ silenciado?: true; callado?: true }> {
  const principal = await principalDe(base, canal)
  const [reunion, cierre, persona] = await Promise.all([
    base.leer(`salas/${principal}`),
    base.leer(`salas/${principal}/callados/${uid}`),
    base.leer(`salas/${canal}/dentro/${uid}`),
  ])
  if (!cierre || cierre.reunion !== reunion?.desde) return {}
  // Quien dirige con la aplicación sin actualizar lo permite sólo en la ficha, donde eso no lo escribe nadie más.
  if (cierre.hastaSuTurno !== true) return persona?.silenciado === false ? {} : { silenciado: true }
  // En un grupo hablan todos.
  return principal === canal ? { callado: true } : {}
}

/** Viene a escuchar la reunión de una comunidad que no es la suya: hablará si le dan la palabra. */
export async function esDeFuera(base: Lector, uid: string, canal: string): Promise<boolean> {
  // A la que va por invitación sólo entran los suyos.
  const comunidad = COMUNIDADES.find(comunidad => comunidad.canal === canal && !esPrivada(comunidad))
  if (!comunidad) return false
  const [sala, miembro] = await Promise.all([
    base.leer(`salas/${canal}`),
    base.leer(`comunidad/${comunidad.id}/miembros/${uid}`),
  ])
  return sala?.anfitrion !== uid && !miembro
}

/** Cómo se llama, según su perfil: lo que dice un documento lo eligió quien lo escribió. */
export const nombreDe = async (base: Lector, uid: string, siNo?: string) =>
  nombreEn(await base.leer(`usuarios/${uid}`), siNo)

export const nombreEn = (perfil: Datos | undefined, siNo = 'Un hermano') =>
  recortar(nombreBonito(perfil?.nombre), 40) || siNo

/** A esa persona no le llega nada de la otra. */
export const bloqueo = async (base: Lector, uid: string, otra: string) =>
  (await base.leer(`usuarios/${uid}/bloqueados/${otra}`)) !== undefined

export const puede = async (base: Lector, uid: string, permiso: Permiso) =>
  permisosDeFicha(await base.leer(`moderadores/${uid}`))?.[permiso] === true
