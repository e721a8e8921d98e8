import { configuracion } from '../shell/configuracion.ts'
import { sinConexion } from './conexion.ts'

type Valor = Record<string, unknown> & {
  arrayValue?: { values?: Valor[] }
  mapValue?: { fields?: Record<string, Valor> }
}

const ESPERA_MS = 8000

/**
 * Un documento que puede leer cualquiera, preguntado de una vez: sin cuenta, y sin esperar a que llegue el código de la
 * base. Con `token`, uno que puede leer esa persona. Falta si no existe; falla si no se pudo preguntar.
 */
export async function leerPublico(
  ruta: string,
  token?: string,
): Promise<Record<string, unknown> | undefined> {
  const [{ found }] = await pedir('batchGet', raiz => ({ documents: [`${raiz}/${ruta}`] }), token)
  return found && aDatos(found.fields)
}

/**
 * Escribe y borra de una vez en nombre de quien ya salió de su cuenta. `llave` es la que renovaba su sesión; si ya no vale,
 * falla con «llave-vieja».
 */
export async function escribirConLlave(llave: string, pone: Record<string, { en: number }>, borra: string[]) {
  const cuentas = configuracion.firebase ? 'https://' : `${location.origin}/`
  const renovada = await preguntar(`${cuentas}securetoken.googleapis.com/v1/token?key=${proyecto().apiKey}`, {
    body: new URLSearchParams({ grant_type: 'refresh_token', refresh_token: llave }),
  })
  if (renovada.status === 400) throw new Error('llave-vieja')
  const { id_token } = await renovada.json()
  const escrituras = (raiz: string) => [
    ...Object.entries(pone).map(([ruta, { en }]) => ({
      update: { name: `${raiz}/${ruta}`, fields: { en: { integerValue: `${en}` } } },
    })),
    ...borra.map(ruta => ({ delete: `${raiz}/${ruta}` })),
  ]
  await pedir('commit', raiz => ({ writes: escrituras(raiz) }), id_token)
}

const proyecto = () => configuracion.firebase ?? { projectId: 'pradelo', apiKey: 'pradelo' }

async function pedir(verbo: 'batchGet' | 'commit', cuerpo: (raiz: string) => object, token?: string) {
  const { firebase, emulador } = configuracion
  const { projectId, apiKey } = proyecto()
  const deFuera = emulador ? `http://${emulador}` : 'https://firestore.googleapis.com'
  const origen = firebase || emulador ? deFuera : location.origin
  const raiz = `projects/${projectId}/databases/(default)/documents`
  const respuesta = await preguntar(`${origen}/v1/${raiz}:${verbo}?key=${apiKey}`, {
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(cuerpo(raiz)),
  })
  if (!respuesta.ok) throw new Error(`base-${respuesta.status}`)
  return respuesta.json()
}

const preguntar = (direccion: string, pedido: RequestInit) =>
  fetch(direccion, { method: 'POST', signal: AbortSignal.timeout(ESPERA_MS), ...pedido }).catch(causa => {
    throw sinConexion(causa)
  })

const aDatos = (campos: Record<string, Valor> = {}) =>
  Object.fromEntries(Object.entries(campos).map(([campo, valor]) => [campo, aDato(valor)]))

function aDato({ arrayValue, mapValue, integerValue, ...otro }: Valor): unknown {
  if (arrayValue) return (arrayValue.values ?? []).map(aDato)
  if (mapValue) return aDatos(mapValue.fields)
  return integerValue === undefined ? Object.values(otro)[0] : Number(integerValue)
}
