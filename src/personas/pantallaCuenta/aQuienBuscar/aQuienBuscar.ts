import { recordar, usarCuenta } from '../../../nube/sesion.ts'
import { enlaceLlamada } from '../../../shell/compartir/whatsapp.ts'
import { leerLocalMapa } from '../../../shell/local.ts'
import type { Amigo } from '../../cuenta/amigos.ts'
import { leerWhatsapp } from '../../cuenta/contacto.ts'
import { leerPerfil } from '../../cuenta/perfil.ts'
import { alVer, type Motivo, porQueBuscar, type RastroHermano } from './porQueBuscar.ts'

export interface Propuesta extends Motivo {
  uid: string
  nombre: string
  usuario: string
  foto?: string
}

/** A cuántos se les busca un teléfono antes de conformarse con el primero. */
const CANDIDATOS_CON_TELEFONO = 5

/** El hermano que más necesita hoy una llamada, con su WhatsApp si se le puede llamar. */
export async function elegirAQuienBuscar(
  amigos: Amigo[],
): Promise<(Propuesta & { whatsapp?: string }) | undefined> {
  const propuestas = await aQuienBuscar(amigos)
  for (const propuesta of propuestas.slice(0, CANDIDATOS_CON_TELEFONO)) {
    const whatsapp = await leerWhatsapp(propuesta.uid)
    if (whatsapp && enlaceLlamada(whatsapp)) return { ...propuesta, whatsapp }
  }
  return propuestas[0]
}

/** Las rachas cambian una vez al día: volver a la pantalla no es motivo para leer otra vez a cientos de hermanos. */
const leerPerfilDeHoy = leerPerfil.conVigencia(3_600_000)

/** A quiénes buscar hoy, el que más urge primero. Recuerda cómo se ha visto a cada uno. */
export async function aQuienBuscar(amigos: Amigo[], ahora = Date.now()): Promise<Propuesta[]> {
  const yo = usarCuenta.getState()?.uid
  const aceptados = amigos.filter(({ estado }) => estado === 'aceptada')
  if (aceptados.length === 0) return []
  const perfiles = await Promise.all(aceptados.map(({ uid }) => leerPerfilDeHoy(uid).catch(() => undefined)))

  const rastros = leerRastros()
  const propuestas = aceptados.flatMap((amigo, i) => {
    const { uid } = amigo
    const perfil = perfiles[i]
    const quien = {
      uid,
      nombre: perfil?.nombre || amigo.nombre,
      usuario: perfil?.usuario || amigo.usuario,
      foto: perfil?.foto ?? amigo.foto,
    }
    // De quien no se pudo leer el perfil sigue valiendo lo que se recordaba, pero no se sabe cómo va hoy.
    if (perfil !== undefined) rastros[uid] = alVer(rastros[uid], perfil?.racha, ahora)
    const rastro = perfil === undefined ? { buscado: rastros[uid]?.buscado } : rastros[uid]
    const motivo = porQueBuscar({ ...quien, cuando: amigo.cuando }, rastro, ahora)
    return motivo ? [{ ...quien, ...motivo }] : []
  })
  guardarRastros(rastros, yo)
  return propuestas.sort((una, otra) => otra.peso - una.peso || otra.espera - una.espera)
}

/** Hoy ya se le buscó, o se dejó para otro día. */
export function marcarBuscado(uid: string, ahora = Date.now()) {
  const rastros = leerRastros()
  guardarRastros({ ...rastros, [uid]: { ...(rastros[uid] ?? { visto: ahora }), buscado: ahora } })
}

const CLAVE_RASTRO = 'brisel.rastroHermanos'

const leerRastros = () => leerLocalMapa<RastroHermano>(CLAVE_RASTRO)

function guardarRastros(rastros: Record<string, RastroHermano>, yo?: string) {
  recordar(CLAVE_RASTRO, JSON.stringify(rastros), yo)
}
