import type { IncomingMessage, ServerResponse } from 'node:http'
import type { DatabaseSync } from 'node:sqlite'
import { FalloHttp, leerCuerpo, leerJson, responderJson } from '../../http.ts'
import type { Persona } from '../../tipos.ts'
import { claveGuardada } from '../almacen.ts'
import { Fallo } from '../protocolo.ts'
import { abrirFirma } from './firma.ts'
import { abrirRegistro, type Cuenta } from './registro.ts'
import type { Cuentas } from './tipos.ts'

const MINUTO = 60
const HORA = 60 * MINUTO
const PROVEEDOR = 'google.com'
const LIMITE = 64_000

type Cuerpo = Record<string, unknown>

/**
 * Atiende lo que pide `firebase/auth` cuando `connectAuthEmulator` lo dirige a esta misma dirección, y en el
 * lugar de la ventana de Google ofrece las cuentas de este servidor:
 *
 *     GET  /cuentas                      → { cuentas: [{ nombre, correo, foto?, credencial }] }
 *     POST /cuentas { nombre, correo }   → { credencial }, o 400 { error: 'nombre-invalido' | 'correo-invalido' }
 *
 * La `credencial` vale diez minutos y es el token de `GoogleAuthProvider.credential(credencial)`.
 */
export function abrirCuentas(bd: DatabaseSync): Cuentas {
  const registro = abrirRegistro(bd)
  const firma = abrirFirma(claveGuardada(bd, 'cuentas'))
  const oyentes: ((persona: Persona) => void)[] = []

  const credencialPara = (uid: string) => firma.firmar('entrar', uid, 10 * MINUTO)

  function tokenDeSesion(cuenta: Cuenta, desde: number): string {
    return firma.firmar('sesion', cuenta.uid, HORA, {
      user_id: cuenta.uid,
      auth_time: Math.floor(desde / 1000),
      email: cuenta.correo,
      name: cuenta.nombre,
      picture: cuenta.foto ?? undefined,
      firebase: {
        sign_in_provider: PROVEEDOR,
        identities: { [PROVEEDOR]: [cuenta.uid], email: [cuenta.correo] },
      },
    })
  }

  function sesionDe(token: unknown) {
    const credencial = firma.leer('sesion', String(token))
    const cuenta = credencial && registro.cuenta(credencial.sub)
    return cuenta && { credencial, cuenta }
  }

  /** Con este fallo el SDK cierra la sesión: la cuenta ya no existe, o el token es de otros datos. */
  function exigirSesion(token: unknown) {
    const sesion = sesionDe(token)
    if (!sesion) throw new FalloHttp(400, 'TOKEN_EXPIRED')
    return sesion
  }

  function entrar({ postBody }: Cuerpo) {
    const credencial = new URLSearchParams(String(postBody)).get('id_token') ?? ''
    const cuenta = registro.cuenta(firma.leer('entrar', credencial)?.sub ?? '')
    if (!cuenta) throw new FalloHttp(400, 'INVALID_IDP_RESPONSE')
    const refreshToken = registro.entrar(cuenta.uid)
    for (const avisar of oyentes) avisar(aPersona(cuenta))
    return {
      localId: cuenta.uid,
      providerId: PROVEEDOR,
      isNewUser: cuenta.entro === null,
      idToken: tokenDeSesion(cuenta, Date.now()),
      refreshToken,
      expiresIn: String(HORA),
    }
  }

  function renovar({ refresh_token }: Cuerpo) {
    const sesion = registro.sesion(String(refresh_token))
    const cuenta = sesion && registro.cuenta(sesion.uid)
    if (!cuenta) throw new FalloHttp(400, 'TOKEN_EXPIRED')
    const token = tokenDeSesion(cuenta, sesion.desde)
    return {
      access_token: token,
      id_token: token,
      refresh_token,
      expires_in: String(HORA),
      user_id: cuenta.uid,
    }
  }

  function retocar({ idToken, displayName, photoUrl }: Cuerpo) {
    const { cuenta } = exigirSesion(idToken)
    if (typeof displayName === 'string') cuenta.nombre = displayName
    if (typeof photoUrl === 'string') cuenta.foto = photoUrl || null
    registro.retocar(cuenta)
    return aUsuario(cuenta)
  }

  function borrar({ idToken }: Cuerpo) {
    const { credencial, cuenta } = exigirSesion(idToken)
    if (Date.now() / 1000 - Number(credencial.auth_time) > 5 * MINUTO) {
      throw new FalloHttp(400, 'CREDENTIAL_TOO_OLD_LOGIN_AGAIN')
    }
    registro.borrar(cuenta.uid)
    return {}
  }

  function crear({ nombre, correo }: Cuerpo) {
    const corto = String(nombre ?? '')
      .trim()
      .slice(0, 100)
    const direccion = String(correo ?? '').trim()
    if (!corto) throw new FalloHttp(400, 'nombre-invalido')
    if (!/^[^\s@]{1,64}@[^\s@]{1,255}$/.test(direccion)) throw new FalloHttp(400, 'correo-invalido')
    return { credencial: credencialPara(registro.asegurar({ nombre: corto, correo: direccion }).uid) }
  }

  const listar = () => ({
    cuentas: registro.listar().map(({ uid, nombre, correo, foto }) => {
      return { nombre, correo, foto: foto ?? undefined, credencial: credencialPara(uid) }
    }),
  })

  const pedidos: Record<string, (cuerpo: Cuerpo) => unknown> = {
    'GET /cuentas': listar,
    'POST /cuentas': crear,
    'POST /securetoken.googleapis.com/v1/token': renovar,
    'POST /identitytoolkit.googleapis.com/v1/accounts:signInWithIdp': entrar,
    'POST /identitytoolkit.googleapis.com/v1/accounts:lookup': ({ idToken }) => ({
      users: [aUsuario(exigirSesion(idToken).cuenta)],
    }),
    'POST /identitytoolkit.googleapis.com/v1/accounts:update': retocar,
    'POST /identitytoolkit.googleapis.com/v1/accounts:delete': borrar,
  }

  async function responder(peticion: IncomingMessage, respuesta: ServerResponse, ruta: string) {
    const delSdk = ruta !== '/cuentas'
    try {
      const hacer = pedidos[`${peticion.method} ${ruta}`]
      if (!hacer) throw new FalloHttp(delSdk ? 400 : 405, 'OPERATION_NOT_ALLOWED')
      responderJson(respuesta, 200, hacer(await leerPedido(peticion, ruta)))
    } catch (error) {
      if (!(error instanceof FalloHttp)) console.error(error)
      const { estado, message } = error instanceof FalloHttp ? error : new FalloHttp(500, 'INTERNAL_ERROR')
      responderJson(respuesta, estado, { error: delSdk ? { code: estado, message } : message })
    }
  }

  return {
    atender(peticion, respuesta, { pathname }) {
      if (!/^\/(cuentas$|(identitytoolkit|securetoken)\.googleapis\.com\/)/.test(pathname)) return false
      void responder(peticion, respuesta, pathname)
      return true
    },
    credencialDe(token) {
      const sesion = sesionDe(token)
      if (!sesion) throw new Fallo('UNAUTHENTICATED', 'La sesión no vale o caducó.')
      return sesion.credencial
    },
    personaDe(token) {
      const cuenta = sesionDe(token)?.cuenta
      return cuenta && aPersona(cuenta)
    },
    crearPersona: persona => aPersona(registro.asegurar(persona)),
    existe: uid => registro.cuenta(uid) !== undefined,
    todas: () => registro.listar().map(({ uid, creada, entro }) => ({ uid, creada, entro })),
    alEntrar: avisar => void oyentes.push(avisar),
    cerrar() {},
  }
}

/** La renovación de la sesión llega como formulario; lo demás, como JSON. */
async function leerPedido(peticion: IncomingMessage, ruta: string): Promise<Cuerpo> {
  if (!ruta.startsWith('/securetoken.')) return leerJson(peticion, LIMITE)
  return Object.fromEntries(new URLSearchParams(await leerCuerpo(peticion, LIMITE)))
}

function aPersona({ uid, correo, nombre, foto, creada }: Cuenta): Persona {
  return { uid, correo, nombre, creada, ...(foto && { foto }) }
}

/** La cuenta como la describe Google. */
function aUsuario({ uid, correo, nombre, foto, creada, entro }: Cuenta) {
  const ficha = { email: correo, displayName: nombre, photoUrl: foto ?? undefined }
  return {
    ...ficha,
    localId: uid,
    createdAt: String(creada),
    lastLoginAt: String(entro ?? creada),
    providerUserInfo: [{ ...ficha, providerId: PROVEEDOR, rawId: uid }],
  }
}
