import { configuracion } from '../shell/configuracion.ts'
import { direccionDe } from '../shell/direccion.ts'
import { leerLocalJson } from '../shell/local.ts'
import { sinConexion } from './conexion.ts'
import { tokenDeSesion } from './sesion.ts'

declare global {
  /**
   * Lo que se le pide al portero y lo que contesta: `'/ruta': { pide: {…}; da: {…} }`, con `solo: 'dueno'` si sólo lo pide quien
   * lleva la aplicación. Cada carpeta declara lo suyo junto a quien lo pide, y el portero tiene que cumplirlo (`Atiende`, en
   * `servidor/portero/atender.ts`).
   */
  interface AlPortero {}
}

export type Ruta = keyof AlPortero
/** Sin `pide`, basta con pedirlo; sin `da`, basta con que lo haga. */
export type Pide<R extends Ruta> = AlPortero[R] extends { pide: infer Datos extends object }
  ? Datos
  : Record<string, never>
export type Da<R extends Ruta> = AlPortero[R] extends { da: infer Datos } ? Datos : undefined

/** La base de todas las peticiones al portero, sin barra final. */
export function dondeEstaElPortero(): string {
  // La dice `comunidad.json`, del que este aparato guarda copia.
  const { portero } = leerLocalJson<{ portero?: unknown }>('brisel.comunidad', {})
  return (porteroValido(portero) ? portero : configuracion.anfitrion).replace(/\/+$/, '')
}

/** Sólo se le dan los tokens de la gente a un servidor de la casa, y por https. */
function porteroValido(direccion: unknown): direccion is string {
  const { dominioPortero } = configuracion
  const suya = typeof direccion === 'string' && dominioPortero ? direccionDe(direccion) : undefined
  return suya?.protocol === 'https:' && `.${suya.hostname}`.endsWith(`.${dominioPortero}`)
}

/** Con una red que calla, el navegador espera varios minutos. */
const ESPERA_MS = 60_000

interface Peticion {
  /** Quién responde de la petición: la cuenta, la cuenta si la hay, o un pase que ya va en los datos. */
  credencial?: 'cuenta' | 'cuenta-si-hay' | 'pase'
  /** Milisegundos que se espera la respuesta. */
  plazo?: number
  /** Lo que se dice cuando el portero se niega sin explicarse. */
  siNo?: string
}

/**
 * Pide algo al portero y devuelve su respuesta. Si se niega, el mensaje del error es lo que él explica, y en
 * su `cause` van el `estado` HTTP y la respuesta entera, para quien distinga un caso de otro.
 */
export async function pedirAlPortero<R extends Ruta>(
  ruta: R,
  datos: Pide<R>,
  { credencial, plazo = ESPERA_MS, siNo }: Peticion = {},
): Promise<Da<R>> {
  const token = await tokenPara(credencial)
  const signal = AbortSignal.timeout(plazo)
  const respuesta = await enviar(ruta, { token, ...datos }, { signal }).catch(causa => {
    throw sinConexion(causa)
  })
  // Lo que contesta una red que pide registrarse, como la de un hotel, no es del portero.
  if (respuesta.ok) return leerDatos(await respuesta.text())

  const cuerpo = await respuesta.json().catch(() => ({}))
  const { status: estado } = respuesta
  const mensaje = cuerpo.porque || cuerpo.error || siNo || `portero-${estado}`
  throw new Error(mensaje, { cause: { ...cuerpo, estado } })
}

function leerDatos(texto: string) {
  try {
    return texto ? JSON.parse(texto) : undefined
  } catch (causa) {
    throw sinConexion(causa)
  }
}

/** Deja un recado al portero, que sale aunque la página se cierre. Si se pierde, sólo se pierde el recado. */
export function avisarAlPortero<R extends Ruta>(
  ruta: R,
  datos: Pide<R>,
  credencial?: Peticion['credencial'],
) {
  tokenPara(credencial)
    .then(token => enviar(ruta, { token, ...datos }, { keepalive: true }))
    .catch(() => {})
}

async function tokenPara(credencial: Peticion['credencial'] = 'cuenta') {
  if (credencial === 'pase') return undefined
  if (credencial === 'cuenta-si-hay') return tokenDeSesion().catch(() => '')
  const token = await tokenDeSesion()
  if (!token) throw new Error('sin-cuenta')
  return token
}

function enviar(ruta: Ruta, datos: object, opciones: RequestInit) {
  return fetch(dondeEstaElPortero() + (ruta === '/' ? '' : ruta), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(datos),
    ...opciones,
  })
}
