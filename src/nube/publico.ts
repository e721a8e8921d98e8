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
  const { firebase, emulador } = configuracion
  const { projectId, apiKey } = firebase ?? { projectId: 'pradelo', apiKey: 'pradelo' }
  const deFuera = emulador ? `http://${emulador}` : 'https://firestore.googleapis.com'
  const origen = firebase || emulador ? deFuera : location.origin
  const raiz = `projects/${projectId}/databases/(default)/documents`
  const respuesta = await fetch(`${origen}/v1/${raiz}:batchGet?key=${apiKey}`, {
    method: 'POST',
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify({ documents: [`${raiz}/${ruta}`] }),
    signal: AbortSignal.timeout(ESPERA_MS),
  }).catch(causa => {
    throw sinConexion(causa)
  })
  if (!respuesta.ok) throw new Error(`base-${respuesta.status}`)
  const [{ found }] = await respuesta.json()
  return found && aDatos(found.fields)
}

const aDatos = (campos: Record<string, Valor> = {}) =>
  Object.fromEntries(Object.entries(campos).map(([campo, valor]) => [campo, aDato(valor)]))

function aDato({ arrayValue, mapValue, integerValue, ...otro }: Valor): unknown {
  if (arrayValue) return (arrayValue.values ?? []).map(aDato)
  if (mapValue) return aDatos(mapValue.fields)
  return integerValue === undefined ? Object.values(otro)[0] : Number(integerValue)
}
