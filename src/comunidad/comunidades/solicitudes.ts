import { create } from 'zustand'
import { escuchar, nube } from '../../nube/nube.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { type De, forma, numero, numeroSiHay, siNo, texto, textoSiHay, unoDe } from '../../shell/forma.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { avisarDelCambio } from './membresia.ts'

/** Lo que alguien mandó para entrar en la comunidad de madrugada, y lo que se le contestó. */
export const SOLICITUD = forma({
  nombre: texto(40),
  usuario: texto(20),
  pais: texto(40),
  ciudad: texto(60),
  compromiso: siNo(false),
  reglas: siNo(false),
  /** Si quiere que su teléfono suene a las 5. */
  alarma: unoDe('si', 'no'),
  en: numero,
  estado: unoDe('pendiente', 'aprobada', 'rechazada'),
  decididaEn: numeroSiHay,
  motivo: textoSiHay(200),
})
export type SolicitudDeEntrada = De<typeof SOLICITUD> & { uid: string }

/** Donde esperan las de la comunidad del devocional, la única en la que se entra así. */
export const SOLICITUDES = ['comunidad', DEVOCIONAL.id, 'solicitudes'] as const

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
    const datos = (await getDoc(doc(bd, ...SOLICITUDES, uid))).data()
    return datos ? { ...SOLICITUD.leer(datos), uid } : null
  } catch {
    return null
  }
}

/** Devuelve lo pedido. Falla con «sin-cuenta», «sin-perfil» o «ya-pedida», si espera respuesta o ya se la dieron buena. */
export const pedirEntrarSala = conCuenta(
  async (uid, alarma: SolicitudDeEntrada['alarma']): Promise<SolicitudDeEntrada> => {
    const perfil = await leerPerfil(uid)
    if (!perfil?.nombre || !perfil.usuario) throw new Error('sin-perfil')
    const { bd, doc, runTransaction } = await nube()
    const sitio = doc(bd, ...SOLICITUDES, uid)
    const { nombre, usuario, pais = '', ciudad = '' } = perfil
    const solicitud = SOLICITUD.escribir({
      nombre,
      usuario,
      pais,
      ciudad,
      compromiso: true,
      reglas: true,
      alarma,
      en: Date.now(),
      estado: 'pendiente',
    })
    // Escrita sin mirar, o cuando vuelva la red, borraría el sí que ya le dieron.
    await runTransaction(bd, async transaccion => {
      const anterior = (await transaccion.get(sitio)).data()
      if (anterior && anterior.estado !== 'rechazada') throw new Error('ya-pedida')
      transaccion.set(sitio, solicitud)
    })
    avisarDelCambio()
    const deDonde = `${pais || 'sin país'}${ciudad && `, ${ciudad}`}`
    avisarEvento('union', `pide entrar a ${DEVOCIONAL.nombre} (${deDonde}; alarma: ${alarma})`)
    return { ...SOLICITUD.leer(solicitud), uid }
  },
)

/** Todas, la más nueva primero. Sólo contesta a quien lleva la aplicación. */
export async function listarSolicitudesSala(): Promise<SolicitudDeEntrada[]> {
  const { bd, collection, getDocs, orderBy, query } = await nube()
  const { docs } = await getDocs(query(collection(bd, ...SOLICITUDES), orderBy('en', 'desc')))
  return docs.map(solicitud => ({ ...SOLICITUD.leer(solicitud.data()), uid: solicitud.id }))
}

/** Las que esperan respuesta, al día: delante, la que más lleva esperando. Sólo contesta a quien lleva la aplicación. */
export function escucharPendientes(avisar: (pendientes: SolicitudDeEntrada[]) => void): () => void {
  return escuchar(({ bd, collection, onSnapshot, query, where }) =>
    onSnapshot(
      query(collection(bd, ...SOLICITUDES), where('estado', '==', 'pendiente')),
      ({ docs }) =>
        avisar(
          docs
            .map(solicitud => ({ ...SOLICITUD.leer(solicitud.data()), uid: solicitud.id }))
            .sort((una, otra) => una.en - otra.en),
        ),
      () => avisar([]),
    ),
  )
}

/** Las mismas, para todas las pantallas: las tiene al día `usarPorAtender`. */
export const usarPendientes = create<{ pendientes: SolicitudDeEntrada[] }>(() => ({ pendientes: [] }))

/** Devuelve cómo queda. */
export async function decidirSolicitud(
  solicitud: SolicitudDeEntrada,
  estado: 'aprobada' | 'rechazada',
  motivo = '',
): Promise<SolicitudDeEntrada> {
  const { bd, deleteField, doc, escribirAhora } = await nube()
  const sitio = doc(bd, ...SOLICITUDES, solicitud.uid)
  const decidida = { ...solicitud, estado, decididaEn: Date.now(), motivo: motivo.trim() || undefined }
  const { motivo: dicho = deleteField(), decididaEn } = SOLICITUD.escribir(decidida)
  const cambio = { estado, decididaEn, motivo: dicho }
  await escribirAhora(sitio, transaccion => {
    transaccion.update(sitio, cambio)
    // A quien se quitó y lo pide otra vez, el sí lo deja volver.
    if (estado === 'aprobada')
      transaccion.delete(doc(bd, 'comunidad', DEVOCIONAL.id, 'quitados', solicitud.uid))
  })
  return decidida
}
