import { Capacitor, type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'

/** Lo que se usa del complemento que hace sonar este teléfono cuando llaman a la comunidad. */
interface Timbre {
  miToken(): Promise<{ token?: unknown }>
  unirse(): Promise<void>
  salirse(): Promise<void>
  llamadaPendiente(): Promise<Record<string, unknown>>
  atendida(): Promise<void>
  addListener(evento: 'llamada' | 'tokenNuevo', oir: () => void): Promise<PluginListenerHandle>
}
export const timbre = registerPlugin<Timbre>('Timbre')

/** Un teléfono al que se puede llamar. */
interface Movil {
  token: string
  en: number
  version?: string
}

/** La parte de la ficha de un miembro con la que se le llama: sus tres últimos teléfonos, y el de ahora, aparte. */
export interface DatosDeTimbre {
  token: string
  tokenEn: number
  version?: string
  moviles: Record<string, Movil>
}

export const hayTimbre = () => Capacitor.isNativePlatform()

export const NO_SONARA =
  'tu móvil no pudo apuntarse a los avisos de Google, así que la llamada sólo te sonará con Pradelo abierto.'

export async function empezarASonar() {
  if (hayTimbre()) await timbre.unirse()
}

export async function dejarDeSonar() {
  if (hayTimbre()) await timbre.salirse()
}

/** Los datos para llamar a este teléfono y a los que ya constaban; ninguno, si a éste no se le puede llamar. */
export async function datosParaLlamarme(moviles?: unknown): Promise<DatosDeTimbre | undefined> {
  const token = await miTokenDeAvisos()
  return token ? armarDatosDeTimbre(token, moviles) : undefined
}

/** Con qué nombre lo conocen los avisos de Google; vacío, si no le llegan. */
export async function miTokenDeAvisos(): Promise<string> {
  if (!hayTimbre()) return ''
  const { token } = await timbre.miToken().catch(() => ({ token: '' }))
  return typeof token === 'string' && token.length >= 20 && token.length <= 400 ? token : ''
}

export function armarDatosDeTimbre(token: string, moviles: unknown, en = Date.now()): DatosDeTimbre {
  const aparato = idDeAparato()
  const otros = Object.entries((moviles ?? {}) as Record<string, Partial<Movil> | null>)
    // El mismo teléfono, recién instalado, llega con otro nombre y el mismo token.
    .filter(([id, movil]) => id !== aparato && typeof movil?.token === 'string' && movil.token !== token)
    .sort(([, uno], [, otro]) => (otro?.en ?? 0) - (uno?.en ?? 0))
    .slice(0, 2)
  const suyo = { token, ...(version && { version }) }
  return {
    ...suyo,
    tokenEn: en,
    moviles: { ...(Object.fromEntries(otros) as Record<string, Movil>), [aparato]: { ...suyo, en } },
  }
}

/** La versión que lleva este teléfono. La dice quien la conoce, que vive más arriba. */
let version = ''
export function decirVersion(suya: string) {
  version = recortar(suya, 20)
}

/** Si en su ficha ya consta este teléfono, como es ahora. */
export function constaEn(ficha: Record<string, unknown>, token: string): boolean {
  const suyo = Object(ficha.moviles)[idDeAparato()]
  return ficha.token === token && suyo?.token === token && (suyo.version ?? '') === version
}

const CLAVE_APARATO = 'pradelo.aparato'

/** Cómo se llama este teléfono entre los de la misma persona. */
function idDeAparato(): string {
  const nuevo = Math.random().toString(36).slice(2, 10) + Date.now().toString(36).slice(-4)
  const suyo = leerLocal(CLAVE_APARATO) ?? nuevo
  return guardarLocal(CLAVE_APARATO, suyo) ? suyo : 'este'
}
