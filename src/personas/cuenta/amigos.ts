import type { QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import { sinConexion } from '../../nube/conexion.ts'
import { apuntarLeido, esDeHacePoco, pedirDeNuevo, UNA_SEMANA } from '../../nube/hacePoco.ts'
import { escuchar, type Nube, nube } from '../../nube/nube.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { type De, forma, numeroSiHay, texto, textoSiHay, unoDe } from '../../shell/forma.ts'
import { nombreDePersona } from './nombreBonito.ts'
import { leerPerfil, type PerfilUsuario } from './perfil.ts'

/**
 * Una amistad son dos documentos, uno en la lista de cada persona, que siempre cambian a la vez. El nombre y la foto
 * son los que el otro tenía cuando se pidió.
 */
export const AMISTAD = forma({
  nombre: nombreDePersona(80),
  usuario: texto(20),
  foto: textoSiHay(100_000),
  /** «enviada»: lo pidió el dueño de la lista. «recibida»: se lo pidieron. */
  estado: unoDe('enviada', 'recibida', 'aceptada'),
  cuando: numeroSiHay,
})
export type Amigo = De<typeof AMISTAD> & { uid: string }
export type EstadoAmistad = Amigo['estado']
export type Persona = Pick<PerfilUsuario, 'uid' | 'nombre' | 'usuario' | 'foto'>

/**
 * Le pide a alguien ser hermanos, o acepta si ya lo había pedido él. Si había otra cosa entre ellos, la deja como
 * está: «ya».
 */
export async function agregarOAceptar(yo: Persona, otro: Persona): Promise<'pedida' | 'aceptada' | 'ya'> {
  if (yo.uid === otro.uid) throw new Error('uno-mismo')
  if (!yo.usuario) throw new Error('paso:mi-perfil-incompleto')
  if (!otro.usuario) throw new Error('paso:su-perfil-incompleto')
  const operaciones = await nube()
  const [mio, suyo] = vinculos(operaciones, yo.uid, otro.uid)

  const intentar = (yo: Persona) =>
    operaciones.runTransaction(operaciones.bd, async transaccion => {
      const hay = await transaccion.get(mio)
      if (!hay.exists()) {
        const cuando = Date.now()
        transaccion.set(mio, AMISTAD.escribir({ ...otro, estado: 'enviada', cuando }))
        transaccion.set(suyo, AMISTAD.escribir({ ...yo, estado: 'recibida', cuando }))
        return 'pedida'
      }
      if (hay.get('estado') !== 'recibida') return 'ya'
      transaccion.update(mio, { estado: 'aceptada' })
      transaccion.update(suyo, { estado: 'aceptada' })
      return 'aceptada'
    })
  const hecho = await intentar(yo).catch(async fallo => {
    if (!sinPermiso(fallo)) throw fallo
    // Los dos lo pidieron a la vez, y ahora ya se encuentra la petición del otro; o cambié de nombre en otro aparato.
    pedirDeNuevo()
    return intentar((await leerPerfil.conVigencia(0)(yo.uid)) ?? yo).catch(fallo => {
      // No era eso: es que esa persona lo bloqueó.
      throw sinPermiso(fallo) ? new Error('no-admite') : fallo
    })
  })
  listarAmigos.olvidar(yo.uid)
  return hecho
}

/** Acaba la amistad, retira lo que se pidió o rechaza lo que pidieron. */
export async function quitarAmistad(yo: string, otro: string) {
  const operaciones = await nube()
  const [mio, suyo] = vinculos(operaciones, yo, otro)
  await operaciones.escribirAhora(mio, transaccion => {
    for (const vinculo of [mio, suyo]) transaccion.delete(vinculo)
  })
  listarAmigos.olvidar(yo)
}

/** Todo lo que hay entre una persona y las demás, también lo que espera respuesta. */
export const listarAmigos = pregunta(traerAmigos, { dura: 60_000 })

/**
 * Con sus fotos pesan mucho, y cambian poco. De los que ya son hermanos se pregunta cuántos hay: si son tantos como
 * recuerda el aparato, serán los mismos. Puede irse uno y llegar otro: una vez a la semana se traen todos.
 */
async function traerAmigos(uid: string): Promise<Amigo[]> {
  const operaciones = await nube()
  const { bd, collection, getCountFromServer, getDocs, losRecordados, query, where } = operaciones
  const todos = collection(bd, 'usuarios', uid, 'amigos')
  const hermanos = query(todos, where('estado', '==', 'aceptada'))
  const sabidos = esDeHacePoco(todos.path, UNA_SEMANA) ? await losRecordados(hermanos) : []
  const cuantos = sabidos.length > 0 && (await getCountFromServer(hermanos).catch(() => undefined))
  if (!cuantos || cuantos.data().count !== sabidos.length) {
    const { docs, metadata } = await getDocs(todos)
    if (!metadata.fromCache) apuntarLeido(todos.path)
    return docs.map(aAmigo)
  }
  const pendientes = await getDocs(sinContestar(operaciones, uid))
  return [...sabidos, ...pendientes.docs].map(aAmigo)
}

const PLAZO_MS = 15_000

/** Lo mismo, al día mientras se escuche. Sólo cambia solo lo que espera respuesta: con cada novedad se mira todo. */
export function escucharAmigos(
  uid: string,
  avisar: (amigos: Amigo[]) => void,
  fallar?: (error: unknown) => void,
): () => void {
  let reloj: ReturnType<typeof setTimeout> | undefined
  const conocidos = listarAmigos.sabida(uid).carga.valor
  if (conocidos) avisar(conocidos)
  // Sin red, de quien aún no tiene a nadie no llegaría nunca nada.
  else reloj = setTimeout(() => fallar?.(sinConexion()), PLAZO_MS)

  let suelto = false
  let alDia = false
  /** Con mala red, lo que responde el servidor tarda: mientras, los que recuerda el aparato. */
  const contarLosRecordados = async ({ bd, collection, losRecordados }: Nube) => {
    const amigos = (await losRecordados(collection(bd, 'usuarios', uid, 'amigos'))).map(aAmigo)
    if (suelto || alDia || amigos.length === 0) return
    clearTimeout(reloj)
    avisar(amigos)
  }
  let preguntar: typeof listarAmigos | ReturnType<typeof listarAmigos.conVigencia> = listarAmigos
  const mirar = async ({ docs }: QuerySnapshot) => {
    const pregunta = preguntar
    preguntar = listarAmigos.conVigencia(0)
    let amigos = await pregunta(uid)
    // Alguno pudo contestar después de preguntarlo, y antes de empezar a escuchar.
    if (!esperanRespuesta(amigos, docs)) amigos = await preguntar(uid)
    clearTimeout(reloj)
    alDia = true
    if (!suelto) avisar(amigos)
  }
  const soltar = escuchar(operaciones => {
    if (!conocidos) contarLosRecordados(operaciones).catch(() => {})
    return operaciones.onSnapshot(
      sinContestar(operaciones, uid),
      foto => void mirar(foto).catch(fallar),
      fallar,
    )
  }, fallar)
  return () => {
    suelto = true
    clearTimeout(reloj)
    soltar()
  }
}

/** Si los que según esa lista esperan respuesta son justo ésos. */
function esperanRespuesta(amigos: Amigo[], docs: QueryDocumentSnapshot[]): boolean {
  const pendientes = amigos.filter(({ estado }) => estado !== 'aceptada')
  const sigue = ({ uid, estado }: Amigo) => docs.some(doc => doc.id === uid && doc.get('estado') === estado)
  return pendientes.length === docs.length && pendientes.every(sigue)
}

/** Si son hermanos, al día. De que ya no, sólo vale lo que diga el servidor. */
export function escucharAmistad(yo: string, otro: string, avisar: (son: boolean) => void): () => void {
  return escuchar(({ bd, doc, onSnapshot }) =>
    onSnapshot(doc(bd, 'usuarios', yo, 'amigos', otro), amistad => {
      const son = amistad.get('estado') === 'aceptada'
      if (son || !amistad.metadata.fromCache) avisar(son)
    }),
  )
}

/** Los hermanos de otra persona; null si los tiene ocultos o no se pudo preguntar. */
export async function listarAmigosDe(uid: string): Promise<Amigo[] | null> {
  try {
    const { bd, collection, getDocs, query, where } = await nube()
    const aceptados = query(collection(bd, 'usuarios', uid, 'amigos'), where('estado', '==', 'aceptada'))
    return (await getDocs(aceptados)).docs.map(aAmigo)
  } catch {
    return null
  }
}

/** Quiénes esperan que les conteste. */
export function escucharSolicitudes(uid: string, avisar: (quienes: string[]) => void): () => void {
  return escuchar(operaciones =>
    operaciones.onSnapshot(
      sinContestar(operaciones, uid),
      ({ docs }) => avisar(docs.filter(otro => otro.get('estado') === 'recibida').map(({ id }) => id)),
      () => avisar([]),
    ),
  )
}

/** Lo que alguien pidió y espera respuesta. Quienes lo siguen a la vez hacen la misma pregunta, que se cobra una vez. */
const sinContestar = ({ bd, collection, query, where }: Nube, uid: string) =>
  query(collection(bd, 'usuarios', uid, 'amigos'), where('estado', 'in', ['enviada', 'recibida']))

function vinculos({ bd, doc }: Nube, yo: string, otro: string) {
  return [doc(bd, 'usuarios', yo, 'amigos', otro), doc(bd, 'usuarios', otro, 'amigos', yo)] as const
}

const aAmigo = (documento: QueryDocumentSnapshot): Amigo => ({
  uid: documento.id,
  ...AMISTAD.leer(documento.data()),
})
