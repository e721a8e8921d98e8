import type { DocumentReference, Query } from 'firebase/firestore'
import { quitarmeDeLaSala } from '../../comunidad/comunidades/presencia.ts'
import { dejarGrupos } from '../../comunidad/dejarGrupos.ts'
import { dejarDeSonar } from '../../comunidad/llamada/telefono.ts'
import { loDe as deComunidad } from '../../comunidad/loDe.ts'
import { retirarMisPeticiones } from '../../comunidad/peticiones/peticiones.ts'
import { cambiarNota } from '../../documento/notas.ts'
import { loDe as deEscuela } from '../../escuela/loDe.ts'
import { loDe as deJuegos } from '../../juegos/loDe.ts'
import { loDe as deMantenimiento } from '../../mantenimiento/loDe.ts'
import { borrarDocumentos } from '../../nube/borrar.ts'
import { type Nube, nube } from '../../nube/nube.ts'
import { dejarCompartidas } from '../../personas/compartidas/alarmas.ts'
import { confirmarQuienSoy, olvidarEsteAparato } from '../../personas/cuenta/entrar.ts'
import { loDe as dePersonas } from '../../personas/loDe.ts'
import { dejarPrivados } from '../../personas/privados/privados.ts'
import { olvidarCuenta } from '../../rutina/copia/deQuien.ts'
import { sinRespaldar } from '../../rutina/copia/respaldar.ts'
import { loDe as deRutina } from '../../rutina/loDe.ts'
import { loDe as deSalas } from '../../salas/loDe.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { borrarTallerMio } from '../../taller/cuaderno/cuaderno.ts'

/** Cada parte dice dónde guarda lo de una persona. */
export const loDe = (uid: string) =>
  [deRutina, dePersonas, deComunidad, deSalas, deJuegos, deMantenimiento, deEscuela].flatMap(loDe =>
    loDe(uid),
  )

/**
 * Borra la cuenta y todo lo que era sólo de esta persona. Lo que es también de otros, como sus comentarios, se queda.
 * Antes de tocar nada comprueba que es ella quien lo pide. Si se corta a medias se puede repetir: el perfil es lo
 * último que se va.
 */
export function borrarCuenta(uid: string, usuario: string) {
  return sinRespaldar(uid, () => borrarTodo(uid, usuario))
}

async function borrarTodo(uid: string, usuario: string) {
  const operaciones = await nube()
  const cuenta = operaciones.auth.currentUser
  if (cuenta?.uid !== uid) throw new Error('sin-sesion')
  await confirmarQuienSoy()

  // Si no consta en una sala, no hay nada que quitar.
  await Promise.allSettled(COMUNIDADES.map(({ id }) => quitarmeDeLaSala(id, uid)))
  await dejarCompartidas(uid)
  await dejarPrivados(uid)
  await retirarMisPeticiones(uid)
  await dejarGrupos(uid)
  const suyo = await loSuyo(operaciones, uid)
  await borrarDocumentos(suyo)
  // En su diario siguen, y ya no dicen que están en el muro: sin cuenta no se podría quitar de ahí.
  for (const { id, parent } of suyo) if (parent.path === 'notas') cambiarNota(id, { publica: false })
  const { bd, doc } = operaciones
  // A la vez: ni un perfil sin su nombre de usuario, ni un nombre ocupado por nadie.
  await borrarDocumentos([...(usuario ? [doc(bd, 'handles', usuario)] : []), doc(bd, 'usuarios', uid)])

  await enSilencio(dejarDeSonar(), 'timbre')
  await cuenta.delete()
  olvidarCuenta(uid)
  borrarTallerMio(uid)
  await olvidarEsteAparato()
}

async function loSuyo({ bd, ...nube }: Nube, uid: string): Promise<DocumentReference[]> {
  const { collection, doc, query, where } = nube
  // Lo que el aparato recuerda puede no ser todo.
  const listar = async (consulta: Query) => (await nube.getDocs(consulta, { delServidor: true })).docs
  const esColeccion = (ruta: string) => ruta.split('/').length % 2 === 1
  const esDeSuPerfil = (ruta: string) => ruta.startsWith(`usuarios/${uid}/`)

  const rutas = loDe(uid)
  const listas = await Promise.all(
    rutas.filter(esColeccion).map(ruta => {
      const coleccion = collection(bd, ruta)
      return listar(esDeSuPerfil(ruta) ? coleccion : query(coleccion, where('uid', '==', uid)))
    }),
  )
  const suyos = listas.flat()
  const amigos = suyos.filter(({ ref }) => ref.parent.id === 'amigos')
  // Lo que otros comentaron de algo que ya no está no lo vería nadie.
  const comentados = suyos.filter(documento => documento.get('comentarios') > 0)
  const comentarios = await Promise.all(comentados.map(({ ref }) => listar(collection(ref, 'comentarios'))))
  return [
    // Antes que lo comentado y que su lista: si se corta a medias, se encuentran otra vez.
    ...comentarios.flat().map(({ ref }) => ref),
    ...amigos.map(({ id }) => doc(bd, 'usuarios', id, 'amigos', uid)),
    ...suyos.map(({ ref }) => ref),
    ...rutas.filter(ruta => !esColeccion(ruta)).map(ruta => doc(bd, ruta)),
  ]
}
