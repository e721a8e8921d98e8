import type { DocumentData, QuerySnapshot } from 'firebase/firestore'
import { sinConexion } from '../../nube/conexion.ts'
import { escuchar, type Nube, nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { nombreBonito } from './nombreBonito.ts'
import { leerPerfil, type PerfilUsuario } from './perfil.ts'

/**
 * Una amistad son dos documentos, uno en la lista de cada persona, que siempre cambian a la vez. El nombre y la foto
 * son los que el otro tenía cuando se pidió.
 */
export interface Amigo {
  uid: string
  nombre: string
  usuario: string
  foto?: string
  /** «enviada»: lo pidió el dueño de la lista. «recibida»: se lo pidieron. */
  estado: EstadoAmistad
  cuando?: number
}
export type EstadoAmistad = 'enviada' | 'recibida' | 'aceptada'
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
        transaccion.set(mio, { ...fichaDe(otro), estado: 'enviada', cuando })
        transaccion.set(suyo, { ...fichaDe(yo), estado: 'recibida', cuando })
        return 'pedida'
      }
      if (hay.get('estado') !== 'recibida') return 'ya'
      transaccion.update(mio, { estado: 'aceptada' })
      transaccion.update(suyo, { estado: 'aceptada' })
      return 'aceptada'
    })
  return intentar(yo).catch(async fallo => {
    if (!sinPermiso(fallo)) throw fallo
    // Los dos lo pidieron a la vez, y ahora ya se encuentra la petición del otro; o cambié de nombre en otro aparato.
    return intentar((await leerPerfil.conVigencia(0)(yo.uid)) ?? yo)
  })
}

/** Acaba la amistad, retira lo que se pidió o rechaza lo que pidieron. */
export async function quitarAmistad(yo: string, otro: string) {
  const operaciones = await nube()
  const [mio, suyo] = vinculos(operaciones, yo, otro)
  await operaciones.escribirAhora(mio, transaccion => {
    for (const vinculo of [mio, suyo]) transaccion.delete(vinculo)
  })
}

/** Todo lo que hay entre una persona y las demás, también lo que espera respuesta. */
export async function listarAmigos(uid: string): Promise<Amigo[]> {
  const { bd, collection, getDocs } = await nube()
  return (await getDocs(collection(bd, 'usuarios', uid, 'amigos'))).docs.map(aAmigo)
}

const PLAZO_MS = 15_000

/** La última que se escuchó: trae las fotos de todos, y quien vuelve a verla no la espera otra vez. */
let conocida: { uid: string; amigos: Amigo[] } | undefined

/** Lo mismo, al día mientras se escuche. */
export function escucharAmigos(
  uid: string,
  avisar: (amigos: Amigo[]) => void,
  fallar?: (error: unknown) => void,
): () => void {
  let reloj: ReturnType<typeof setTimeout> | undefined
  if (conocida?.uid === uid) avisar(conocida.amigos)
  // Sin red, de quien aún no tiene a nadie no llegaría nunca nada.
  else reloj = setTimeout(() => fallar?.(sinConexion()), PLAZO_MS)

  const recibir = ({ docs }: QuerySnapshot) => {
    clearTimeout(reloj)
    conocida = { uid, amigos: docs.map(aAmigo) }
    avisar(conocida.amigos)
  }
  const soltar = escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(collection(bd, 'usuarios', uid, 'amigos'), recibir, fallar),
    fallar,
  )
  return () => {
    clearTimeout(reloj)
    soltar()
  }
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

/** Cuántos esperan que les conteste. */
export async function contarSolicitudes(): Promise<number> {
  try {
    const uid = await miUid()
    if (!uid) return 0
    const { bd, collection, getDocs, query, where } = await nube()
    const recibidas = query(collection(bd, 'usuarios', uid, 'amigos'), where('estado', '==', 'recibida'))
    return (await getDocs(recibidas)).size
  } catch {
    return 0
  }
}

function vinculos({ bd, doc }: Nube, yo: string, otro: string) {
  return [doc(bd, 'usuarios', yo, 'amigos', otro), doc(bd, 'usuarios', otro, 'amigos', yo)] as const
}

const fichaDe = ({ nombre, usuario, foto }: Persona) => ({ nombre, usuario, foto })

function aAmigo(documento: { id: string; data(): DocumentData | undefined }): Amigo {
  const { nombre, usuario, foto, estado, cuando } = documento.data() ?? {}
  return {
    uid: documento.id,
    nombre: nombreBonito(nombre),
    usuario: usuario ?? '',
    foto: foto || undefined,
    estado: estado ?? 'enviada',
    cuando: typeof cuando === 'number' ? cuando : undefined,
  }
}
