import { sinConexion } from '../../nube/conexion.ts'
import { escuchar } from '../../nube/nube.ts'
import { conCuenta, huboSesion, miUid, recordar } from '../../nube/sesion.ts'
import { soyDueno } from '../../personas/cuenta/moderar.ts'
import { leerPerfil, type PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import {
  COMUNIDADES,
  type DefinicionComunidad,
  esPrivada,
  type IdComunidad,
} from '../../shell/comunidades.ts'
import { leerFallo } from '../../shell/errores.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { hayTimbre, NO_SONARA } from '../llamada/telefono.ts'
import { estoyInvitado, meQuitaronDe, soyMiembroDe, unirmeA } from './membresia.ts'
import { miSolicitudSala, SOLICITUDES, type SolicitudDeEntrada } from './solicitudes.ts'

/** Qué es esta persona para una comunidad, que es lo que decide qué se le ofrece. */
export type MiSitio =
  /** «oculta»: es privada y no la invitaron. «fuera»: puede unirse cuando quiera. «quitada»: la sacó quien la lleva. */
  | { es: 'oculta' | 'sin-cuenta' | 'sin-perfil' | 'fuera' | 'quitada' | 'dentro' }
  /** Tienen que admitirla. Sin `solicitud`, todavía no lo ha pedido. */
  | { es: 'por-admitir'; solicitud: SolicitudDeEntrada | null }

export type MisSitios = Partial<Record<IdComunidad, MiSitio>>

const CLAVE = 'pradelo.juntos.sitios'

/** Lo último que se supo, para enseñarlo sin esperar a la red. */
export function sitiosGuardados(): MisSitios {
  return huboSesion() ? leerLocalJson(CLAVE, {}) : SIN_CUENTA
}
const SIN_CUENTA: MisSitios = Object.fromEntries(
  COMUNIDADES.filter(comunidad => !esPrivada(comunidad)).map(({ id }) => [id, { es: 'sin-cuenta' }]),
)

/**
 * A quien aprobaron la solicitud se le apunta al saberlo, y `alAdmitirme` recibe la noticia. No va en la respuesta
 * porque apuntarse hace que se lea todo otra vez.
 */
export async function leerMisSitios(alAdmitirme: (noticia: string) => void): Promise<MisSitios> {
  const uid = await miUid()
  if (!uid) return SIN_CUENTA
  const sitios: MisSitios = Object.fromEntries(
    await Promise.all(
      COMUNIDADES.map(async comunidad => [comunidad.id, await leerMiSitio(uid, comunidad, alAdmitirme)]),
    ),
  )
  recordar(CLAVE, JSON.stringify(sitios), uid)
  return sitios
}

async function leerMiSitio(
  uid: string,
  comunidad: DefinicionComunidad,
  alAdmitirme: (noticia: string) => void,
): Promise<MiSitio> {
  const { id, entrada } = comunidad
  const [miembro, invitado, dueno, perfil] = await Promise.all([
    soyMiembroDe(id),
    esPrivada(comunidad) ? estoyInvitado() : true,
    soyDueno().catch(() => false),
    leerPerfil(uid).catch(() => undefined),
  ])
  if (miembro === null || invitado === null) {
    // No haberlo podido preguntar no echa a nadie: vale lo de antes, y sin saber nada no se le ofrece unirse.
    const antes = sitiosGuardados()[id]
    if (!antes) throw sinConexion()
    return antes
  }
  if (!invitado && !dueno) return { es: 'oculta' }
  if (miembro) return { es: 'dentro' }
  if (perfil === null) return { es: 'sin-perfil' }
  if (esPrivada(comunidad) || dueno) return { es: 'fuera' }

  const quitada = await meQuitaronDe(id)
  if (entrada === 'libre') return { es: quitada ? 'quitada' : 'fuera' }
  const solicitud = await miSolicitudSala()
  if (quitada && solicitud?.estado !== 'pendiente') return { es: 'quitada' }
  const admitido = perfil && solicitud?.estado === 'aprobada'
  if (admitido && (await entrarAdmitido(id, perfil, solicitud, alAdmitirme))) return { es: 'dentro' }
  return { es: 'por-admitir', solicitud }
}

/** Dice si está dentro. Si no se pudo, se intenta otra vez la próxima que se mire. */
async function entrarAdmitido(
  comunidad: IdComunidad,
  perfil: PerfilUsuario,
  { alarma }: SolicitudDeEntrada,
  alAdmitirme: (noticia: string) => void,
): Promise<boolean> {
  try {
    await unirmeA(comunidad, perfil, { alarma })
    alAdmitirme(`¡Aprobaron tu entrada! Ya eres parte${siSonara(alarma)}`)
    return true
  } catch (fallo) {
    if (!leerFallo(fallo).mensaje.startsWith('sin-avisos-de-google')) return false
    alAdmitirme(`¡Aprobaron tu entrada! Ya eres parte, pero ${NO_SONARA}`)
    return true
  }
}

/** Quien cuenta con que le despierten tiene que saber si este aparato puede. */
function siSonara(alarma: SolicitudDeEntrada['alarma']): string {
  if (alarma !== 'si') return '. Elegiste que no te suene: entra por tu cuenta.'
  return hayTimbre()
    ? ', y te sonará a su hora.'
    : '. Su alarma está en tu rutina: suena con Pradelo abierto y la pantalla encendida.'
}

/** Avisa en cuanto contestan a la solicitud que espera respuesta. */
export function escucharRespuesta(avisar: () => void): () => void {
  return escuchar(({ auth, bd, doc, onSnapshot }) =>
    onSnapshot(doc(bd, ...SOLICITUDES, auth.currentUser!.uid), solicitud => {
      if (solicitud.get('estado') !== 'pendiente') avisar()
    }),
  )
}

/** Falla como `unirmeA`, y con «sin-perfil». */
export const unirmeConMiPerfil = conCuenta(async (uid, comunidad: IdComunidad) => {
  const perfil = await leerPerfil(uid)
  if (!perfil) throw new Error('sin-perfil')
  await unirmeA(comunidad, perfil)
})
