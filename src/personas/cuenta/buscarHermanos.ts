/*
 * Finds people by exact username, by the start of the username and by the start of the `busca`
 * field, all at once, then merges the results into one short list without repeats.
 */
import { nube } from '../../nube/nube.ts'
import { sinTildes } from '../../shell/textos.ts'
import { nombreBonito } from './nombreBonito.ts'
import { leerPerfil, type PerfilUsuario, perfilDe } from './perfil.ts'
import { limpiarUsuario, usuarioValido } from './usuario.ts'

const MAXIMO = 8
/** Va detrás de cualquier letra: con él acaba «todo lo que empieza por…». */
const ULTIMA = '\uF8FF'

/** Quienes se llaman así, por su nombre o su usuario; delante, el que tiene justo ese usuario. */
export async function buscarHermanos(escrito: string): Promise<PerfilUsuario[]> {
  const texto = sinTildes(escrito).trim().replace(/^@/, '')
  if (texto.length < 3) return []

  const usuario = limpiarUsuario(texto)
  const porUsuario = usuarioValido(usuario)
  const busquedas = [
    porUsuario && deUsuario(usuario),
    porUsuario && queEmpiezan('usuario', texto),
    queEmpiezan('busca', texto),
  ]
  // One failed search doesn't lose what the others found. The `busca` search always runs, so
  // `hallados` is never empty.
  const hallados = await Promise.allSettled(busquedas.filter(busqueda => busqueda !== false))
  // Sin red no es que no haya nadie.
  if (hallados.every(({ status }) => status === 'rejected'))
    throw (hallados[0] as PromiseRejectedResult).reason

  const personas = hallados.flatMap(hallado => (hallado.status === 'fulfilled' ? hallado.value : []))
  // A repeated uid keeps its first position but takes the last profile found, so the exact
  // username stays in front. The cut comes after removing repeats, since up to 1 + 8 + 8 people
  // can arrive.
  return [...new Map(personas.map(persona => [persona.uid, persona])).values()].slice(0, MAXIMO)
}

async function deUsuario(usuario: string): Promise<PerfilUsuario[]> {
  const { bd, doc, getDoc } = await nube()
  const uid = (await getDoc(doc(bd, 'handles', usuario))).get('uid')
  const perfil = uid && (await leerPerfil(uid))
  return perfil ? [perfil] : []
}

async function queEmpiezan(campo: 'usuario' | 'busca', texto: string): Promise<PerfilUsuario[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  // With `ana` the range takes in `ana` and `anabel` but not `anb`.
  const { docs } = await getDocs(
    query(
      collection(bd, 'usuarios'),
      where(campo, '>=', texto),
      where(campo, '<=', texto + ULTIMA),
      orderBy(campo),
      limit(MAXIMO),
    ),
  )
  return docs.map(documento => {
    const perfil = perfilDe(documento.id, documento.data())
    return { ...perfil, nombre: nombreBonito(perfil.nombre) }
  })
}
