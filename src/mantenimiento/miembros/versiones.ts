import { nube } from '../../nube/nube.ts'
import { type De, forma, numero, texto, textoSiHay, unoDe } from '../../shell/forma.ts'
import { ultimaPublicada } from '../version/manifiesto.ts'
import { compararVersiones, type VersionVigente, vigenteDe } from '../version/vigente.ts'

/** Un documento de `versiones`: qué lleva cada uno, en qué aparato y de dónde la instaló. */
export const VERSION = forma({
  persona: texto(40),
  version: texto(20),
  /** El número del paquete de Android; en el navegador no cuenta. */
  nativo: numero,
  cuando: numero,
  telefono: textoSiHay(60),
  origen: unoDe('apk', 'play', 'web'),
})
export type VersionDeMiembro = De<typeof VERSION> & { uid: string }

export const ESTADOS_VERSION = {
  'al-dia': { texto: '✓ al día', color: 'text-logro' },
  actualizar: { texto: '⚠️ actualizar', color: 'text-acento-tinta' },
  instalar: { texto: '⛔ reinstalar', color: 'text-fallo' },
  'no-se': { texto: '¿? versión vieja', color: 'text-fallo' },
} as const
export type EstadoVersion = keyof typeof ESTADOS_VERSION

/** Las de estas personas. Falta quien no la ha dicho, o no se pudo leer. */
export async function versionesDe(uids: string[]): Promise<Map<string, VersionDeMiembro>> {
  const { bd, doc, getDoc } = await nube()
  const fotos = await Promise.all(uids.map(uid => getDoc(doc(bd, 'versiones', uid)).catch(() => undefined)))
  return new Map(
    fotos.flatMap(foto => {
      const datos = foto?.data()
      return foto && datos ? [[foto.id, { uid: foto.id, ...VERSION.leer(datos) }]] : []
    }),
  )
}

export async function todasLasVersiones(): Promise<VersionDeMiembro[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'versiones'))
  return docs
    .map(documento => ({ uid: documento.id, ...VERSION.leer(documento.data()) }))
    .sort((una, otra) => una.persona.localeCompare(otra.persona, 'es'))
}

/** `null` si no se pudo saber. */
export async function ultimaVersion(): Promise<VersionVigente | null> {
  const publicada = await ultimaPublicada()
  return publicada && vigenteDe(publicada)
}

/** El número de su paquete de Android; 0 en el navegador, que apunta aquel para el que se hizo la página. */
export const paqueteDe = ({ origen, nativo }: VersionDeMiembro) => (origen === 'web' ? 0 : nativo)

export function queLeFalta(suya?: VersionDeMiembro, vigente?: VersionVigente | null): EstadoVersion {
  if (!suya || !vigente) return 'no-se'
  const paquete = paqueteDe(suya)
  if (paquete > 0 && paquete < vigente.apkMinimo) return 'instalar'
  return compararVersiones(suya.version, vigente.version) >= 0 ? 'al-dia' : 'actualizar'
}
