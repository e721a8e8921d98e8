import type { DocumentReference, Query } from 'firebase/firestore'
import { quitarmeDeLaSala } from '../../comunidad/comunidades/presencia.ts'
import { dejarDeSonar } from '../../comunidad/comunidades/timbre.ts'
import { cambiarNota } from '../../documento/notas.ts'
import { borrarDocumentos } from '../../nube/borrar.ts'
import { type Nube, nube } from '../../nube/nube.ts'
import { confirmarQuienSoy, olvidarEsteAparato } from '../../personas/cuenta/entrar.ts'
import { olvidarCuenta, sinRespaldar } from '../../rutina/copia/respaldar.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Lo que cada persona guarda bajo su perfil y nadie más lee. Quien guarde algo nuevo, lo añade aquí. */
const COSAS_SUYAS = ['privado', 'bloqueados', 'respaldo', 'diarioCifrado']
/** Lo que publicó: documentos que llevan su `uid`. */
const PUBLICADO = ['notas', 'frases', 'actividad']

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
  await olvidarEsteAparato()
}

async function loSuyo({ bd, ...nube }: Nube, uid: string): Promise<DocumentReference[]> {
  const { collection, doc, query, where } = nube
  // Lo que el aparato recuerda puede no ser todo.
  const listar = (consulta: Query) => nube.getDocs(consulta, { delServidor: true })
  const deSuPerfil = (nombre: string) => listar(collection(bd, 'usuarios', uid, nombre))
  const [amigos, ...listas] = await Promise.all([
    deSuPerfil('amigos'),
    ...COSAS_SUYAS.map(deSuPerfil),
    ...PUBLICADO.map(nombre => listar(query(collection(bd, nombre), where('uid', '==', uid)))),
  ])
  const suyos = listas.flatMap(({ docs }) => docs)
  // Lo que otros comentaron de algo que ya no está no lo vería nadie.
  const comentados = suyos.filter(documento => documento.get('comentarios') > 0)
  const comentarios = await Promise.all(comentados.map(({ ref }) => listar(collection(ref, 'comentarios'))))
  return [
    ...amigos.docs.flatMap(({ id, ref }) => [ref, doc(bd, 'usuarios', id, 'amigos', uid)]),
    // Antes que lo comentado: si se corta a medias, se encuentran otra vez.
    ...comentarios.flatMap(({ docs }) => docs.map(({ ref }) => ref)),
    ...suyos.map(({ ref }) => ref),
    ...COMUNIDADES.flatMap(({ id }) =>
      ['miembros', 'asistencia', 'oyentes'].map(lista => doc(bd, 'comunidad', id, lista, uid)),
    ),
    // Donde se quedó sin despedirse.
    ...COMUNIDADES.flatMap(({ canal }) =>
      ['dentro', 'reacciones'].map(lista => doc(bd, 'salas', canal, lista, uid)),
    ),
    doc(bd, 'comunidad', 'semanal', 'invitados', uid),
    doc(bd, 'comunidad', 'voz', 'solicitudes', uid),
    doc(bd, 'versiones', uid),
  ]
}
