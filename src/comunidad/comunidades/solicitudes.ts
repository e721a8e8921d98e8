import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { recortar } from '../../shell/textos.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { avisarDelCambio } from './membresia.ts'

/** Lo que alguien mandó para entrar en la comunidad de madrugada, y lo que se le contestó. */
export interface SolicitudDeEntrada {
  uid: string
  nombre: string
  usuario: string
  pais: string
  ciudad: string
  compromiso: true
  reglas: true
  /** Si quiere que su teléfono suene a las 5. */
  alarma: 'si' | 'no'
  en: number
  estado: 'pendiente' | 'aprobada' | 'rechazada'
  decididaEn?: number
  motivo?: string
}

/** Lo que se puede responder a quien no entra; el primero, nada. */
export const MOTIVOS_DE_RECHAZO = [
  '',
  'Escríbeme primero por WhatsApp',
  'Por ahora el grupo está completo',
  'Todavía no',
]

/** «Mérida, Venezuela»; vacío si no dijo ni una cosa ni otra. */
export function lugarDe(persona?: { ciudad?: string; pais?: string } | null): string {
  return [persona?.ciudad, persona?.pais].filter(Boolean).join(', ')
}

/** La mía; null si no la hay o no se pudo leer. */
export async function miSolicitudSala(): Promise<SolicitudDeEntrada | null> {
  try {
    const uid = await miUid()
    if (!uid) return null
    const { bd, doc, getDoc } = await nube()
    const datos = (await getDoc(doc(bd, 'comunidad', 'voz', 'solicitudes', uid))).data()
    return datos ? ({ ...datos, uid } as SolicitudDeEntrada) : null
  } catch {
    return null
  }
}

/** Falla con «sin-cuenta», «sin-perfil» o «ya-pedida», si espera respuesta o ya se la dieron buena. */
export async function pedirEntrarSala(alarma: SolicitudDeEntrada['alarma']) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const perfil = await leerPerfil(uid)
  if (!perfil?.nombre || !perfil.usuario) throw new Error('sin-perfil')
  const { bd, doc, runTransaction } = await nube()
  const sitio = doc(bd, 'comunidad', 'voz', 'solicitudes', uid)
  const solicitud = {
    nombre: recortar(perfil.nombre, 40),
    usuario: recortar(perfil.usuario, 20),
    pais: recortar(perfil.pais ?? '', 40),
    ciudad: recortar(perfil.ciudad ?? '', 60),
    compromiso: true,
    reglas: true,
    alarma,
    en: Date.now(),
    estado: 'pendiente',
  }
  // Escrita sin mirar, o cuando vuelva la red, borraría el sí que ya le dieron.
  await runTransaction(bd, async transaccion => {
    const anterior = (await transaccion.get(sitio)).data()
    if (anterior && anterior.estado !== 'rechazada') throw new Error('ya-pedida')
    transaccion.set(sitio, solicitud)
  })
  avisarDelCambio()
  const { pais, ciudad } = solicitud
  const deDonde = `${pais || 'sin país'}${ciudad && `, ${ciudad}`}`
  avisarEvento('union', `pide entrar a Devocionales 5 a. m. (${deDonde}; alarma: ${alarma})`)
}

/** Todas, la más nueva primero. Sólo contesta a quien lleva la aplicación. */
export async function listarSolicitudesSala(): Promise<SolicitudDeEntrada[]> {
  const { bd, collection, getDocs, orderBy, query } = await nube()
  const { docs } = await getDocs(
    query(collection(bd, 'comunidad', 'voz', 'solicitudes'), orderBy('en', 'desc')),
  )
  return docs.map(solicitud => ({ ...solicitud.data(), uid: solicitud.id }) as SolicitudDeEntrada)
}

/** Devuelve cómo queda. */
export async function decidirSolicitud(
  { uid, motivo: _, ...solicitud }: SolicitudDeEntrada,
  estado: 'aprobada' | 'rechazada',
  motivo = '',
): Promise<SolicitudDeEntrada> {
  const { bd, doc, escribirAhora } = await nube()
  const sitio = doc(bd, 'comunidad', 'voz', 'solicitudes', uid)
  const decidida = {
    ...solicitud,
    estado,
    decididaEn: Date.now(),
    ...(motivo.trim() && { motivo: recortar(motivo.trim(), 200) }),
  }
  await escribirAhora(sitio, transaccion => transaccion.set(sitio, decidida))
  return { ...decidida, uid }
}
