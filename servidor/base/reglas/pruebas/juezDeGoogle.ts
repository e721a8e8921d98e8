/*
 * Asks the emulator over HTTP and reduces each response to allowed or denied. Every question
 * installs the rules in a new project, loads the starting documents as `owner`, and only then
 * makes the attempt with the person's own token.
 */
import { aCampos, aConsulta, type Escritura, LA_HORA } from './intentos.ts'
import type { Juez } from './juez.ts'

/** El emulador de Google, en una dirección como `127.0.0.1:8080`. Lo que se le permite lo hace de verdad. */
export function juezDeGoogle(direccion: string, reglas: string, mundo: Escritura[]): Juez {
  async function pedir(metodo: string, camino: string, cuerpo: unknown, token: string) {
    // For a GET, `JSON.stringify(undefined)` gives undefined and no body is sent; `fetch` rejects
    // a GET that has one.
    const respuesta = await fetch(`http://${direccion}/${camino}`, {
      method: metodo,
      headers: token ? { Authorization: `Bearer ${token}` } : {},
      body: JSON.stringify(cuerpo),
    })
    const contenido = await respuesta.text()
    // 403 is a denial and 404 an allowed read of a document that does not exist. Any other error
    // is thrown, so a malformed request does not pass for a denial.
    if (!respuesta.ok && ![403, 404].includes(respuesta.status)) throw new Error(contenido)
    return respuesta.status !== 403
  }

  return async (quien, intento) => {
    // Cada pregunta, en un proyecto suyo: así ninguna encuentra lo que cambió otra.
    const proyecto = `reglas-${crypto.randomUUID()}`
    const documentos = `projects/${proyecto}/databases/(default)/documents`
    const escribir = (escrituras: Escritura[], token: string) => {
      const writes = escrituras.map(escritura => aEscrituraDeGoogle(documentos, escritura))
      return pedir('POST', `v1/${documentos}:commit`, { writes }, token)
    }

    const archivo = { name: 'firestore.rules', content: reglas }
    await pedir(
      'PUT',
      `emulator/v1/projects/${proyecto}:securityRules`,
      { rules: { files: [archivo] } },
      'owner',
    )
    // The `owner` token skips the rules, so the starting documents need not comply with them.
    await escribir(mundo, 'owner')

    // An empty `quien` stays an empty token, and `pedir` then sends no Authorization header.
    const token = quien && tokenDe(quien, proyecto)
    if ('lee' in intento) return pedir('GET', `v1/${documentos}/${intento.lee}`, undefined, token)
    if (!('busca' in intento)) return escribir(intento, token)
    // Drops the collection's own name, which goes in the query: `chats/voz/mensajes` is searched
    // from `chats/voz`.
    const padre = [documentos, ...intento.busca.split('/').slice(0, -1)].join('/')
    return pedir('POST', `v1/${padre}:runQuery`, { structuredQuery: aConsulta(intento) }, token)
  }
}

function aEscrituraDeGoogle(documentos: string, { ruta, datos, parcial }: Escritura) {
  const name = `${documentos}/${ruta}`
  if (!datos) return { delete: name }
  // The commit takes server times as transforms and not as values, so these fields travel apart.
  const horas = Object.keys(datos).filter(campo => datos[campo] === LA_HORA)
  const sinHoras = Object.fromEntries(Object.entries(datos).filter(([campo]) => !horas.includes(campo)))
  // The mask names every key of `datos`, even those without a value; a masked field with no value
  // is deleted.
  return {
    update: { name, fields: aCampos(sinHoras) },
    ...(parcial && { updateMask: { fieldPaths: Object.keys(datos) } }),
    updateTransforms: horas.map(fieldPath => ({ fieldPath, setToServerValue: 'REQUEST_TIME' })),
  }
}

/** El emulador no mira la firma. */
function tokenDe(sub: string, proyecto: string): string {
  // The issuer and `aud` both have to name the project of this question.
  const iss = `https://securetoken.google.com/${proyecto}`
  const partes = [{ alg: 'none' }, { sub, user_id: sub, aud: proyecto, iss, iat: 1, exp: 9_999_999_999 }]
  return `${partes.map(parte => Buffer.from(JSON.stringify(parte)).toString('base64url')).join('.')}.`
}
