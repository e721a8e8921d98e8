import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { loUltimo } from '../../nube/loUltimo.ts'
import { nube } from '../../nube/nube.ts'
import { ahoraServidor, conHora } from '../../nube/reloj.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { publicarActividad, retirarActividad } from '../../personas/actividad/publicar.ts'
import { miFirma } from '../../personas/cuenta/firma.ts'
import { soyDueno } from '../../personas/cuenta/moderar.ts'
import { leerPerfil, type PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { esInequivoco, hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { COMUNIDADES, comunidadDe, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { avisarDeAnonima, avisarDeQueOre, avisarDeRespuesta } from './avisos.ts'
import {
  ATENDIDA,
  limpiar,
  nuevoId,
  PETICION,
  type Peticion,
  peticionDeDoc,
  type QuienLaVe,
  SIN_ATENDER,
  TESTIMONIO_MAX,
  TEXTO_MAX,
  TEXTO_MIN,
} from './peticion.ts'

const ahora = () => ahoraServidor()
const porFecha = (una: Peticion, otra: Peticion) => otra.cuando - una.cuando

/** Lo que se trae de una vez cuando hay que traerlo todo. */
const POR_TANDA = 300

export interface Pedida extends Pick<Peticion, 'com' | 'texto' | 'anonima' | 'visible'> {
  /** Quien la escribe dice que no habla de un peligro. */
  noEsEso?: boolean
}

/**
 * Si sólo la verá quien lleva la comunidad. Quien escribe puede decir que no es eso, salvo de lo que no se entiende de otra
 * manera: por vergüenza, o con alguien delante, lo diría también quien necesita ayuda.
 */
export const esDelicada = ({ texto, noEsEso }: Pick<Pedida, 'texto' | 'noEsEso'>) =>
  hayRiesgo(texto) && !(noEsEso && !esInequivoco(texto))

/**
 * Falla con «sin-cuenta», «corta» o «sin-perfil», y entonces no se ha escrito nada. De una delicada hay que avisar
 * después, con `avisarDeDelicada`.
 */
export async function pedirOracion({
  com,
  texto: escrito,
  anonima,
  visible,
  noEsEso,
}: Pedida): Promise<Peticion> {
  usarFuncion('accion:pedir_oracion')
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const texto = limpiar(escrito, TEXTO_MAX)
  if (texto.length < TEXTO_MIN) throw new Error('corta')
  const firma = anonima ? { nombre: '', usuario: '' } : await miFirma()

  const riesgo = esDelicada({ texto, noEsEso })
  const { bd, doc, escribirAhora } = await nube()
  const pedida = await conHora(async cuando => {
    const id = nuevoId(cuando)
    const peticion = PETICION.escribir({
      ...firma,
      com,
      texto,
      anonima,
      visible: riesgo ? 'lideres' : visible,
      estado: anonima ? 'pendiente' : 'publicada',
      riesgo,
      cuando,
      oraron: {},
    })
    await escribirAhora(doc(bd, 'usuarios', uid), transaccion => {
      transaccion.set(doc(bd, 'peticionesDuenos', id), { uid, com, cuando })
      transaccion.set(doc(bd, 'peticiones', id), peticion)
    })
    return peticionDeDoc(id, peticion)
  })
  if (anonima && !riesgo) avisarDeAnonima(pedida.id)
  return pedida
}

/**
 * Las de una comunidad, la última delante. Quien modera ve además las que sólo son para quien lleva la comunidad y las que
 * esperan su visto bueno; las delicadas, sólo el dueño. Las que esperan a alguien vienen todas: con un tope, quien pidiera
 * cien veces taparía a los demás.
 */
export async function listarPeticiones(
  com: IdComunidad,
  comoModerador = false,
  tope = 60,
): Promise<Peticion[]> {
  const { bd, collection, documentId, getDocs, limit, query, where } = await nube()
  const suyas = (...filtros: ReturnType<typeof where>[]) =>
    query(collection(bd, 'peticiones'), where('com', '==', com), ...filtros)
  const buscar = async (cuantas: number, ...filtros: ReturnType<typeof where>[]) =>
    (await getDocs(query(suyas(...filtros), limit(cuantas)))).docs
  async function todas(...filtros: ReturnType<typeof where>[]): Promise<QueryDocumentSnapshot[]> {
    const halladas: QueryDocumentSnapshot[] = []
    for (let ultima = '0'; ultima; ) {
      const tanda = await buscar(POR_TANDA, ...filtros, where(documentId(), '>', ultima))
      halladas.push(...tanda)
      ultima = tanda.length === POR_TANDA ? tanda[POR_TANDA - 1].id : ''
    }
    return halladas
  }
  if (!comoModerador) {
    // Cada una aparte: la que alguien da por respondida falta en las primeras, y se nota.
    const listas = ['publicada', 'respondida'].map(estado =>
      loUltimo({
        de: suyas(where('visible', '==', 'comunidad'), where('estado', '==', estado)),
        por: documentId(),
        tope,
        primeros: 3,
      }),
    )
    return leer(await Promise.all(listas)).slice(0, tope)
  }
  const sinRiesgo = where('riesgo', '==', false)
  const [ultimas, pendientes, delicadas] = await Promise.all([
    buscar(tope, sinRiesgo),
    todas(sinRiesgo, where('estado', '==', 'pendiente')),
    (await soyDueno()) ? todas(where('riesgo', '==', true)) : [],
  ])
  return leer([ultimas, pendientes, delicadas])
}

/** Cuántas esperan a quien modera: las mismas que le salen delante en la lista, sin traer ninguna. */
export async function contarLasQueEsperan(esDueno: boolean): Promise<number> {
  const { bd, collection, getCountFromServer, query, where } = await nube()
  const cuantas = async (...filtros: ReturnType<typeof where>[]) =>
    (await getCountFromServer(query(collection(bd, 'peticiones'), ...filtros))).data().count
  const porAprobar = [where('riesgo', '==', false), where('estado', '==', 'pendiente')]
  const cuentas = esDueno
    ? [cuantas(where('riesgo', '==', true)), cuantas(...porAprobar)]
    : COMUNIDADES.filter(comunidad => !esPrivada(comunidad)).map(({ id }) =>
        cuantas(where('com', '==', id), ...porAprobar),
      )
  return (await Promise.all(cuentas)).reduce((suma, una) => suma + una, 0)
}

function leer(listas: QueryDocumentSnapshot[][]): Peticion[] {
  const documentos = new Map(listas.flat().map(documento => [documento.id, documento]))
  return [...documentos].map(([id, documento]) => peticionDeDoc(id, documento.data())).sort(porFecha)
}

/** Las que pidió quien pregunta, también las anónimas. */
export async function misPeticiones(tope = 30): Promise<Peticion[]> {
  const uid = await miUid()
  if (!uid) return []
  const { bd, collection, doc, getDoc, getDocs, limit, query, where } = await nube()
  const indice = await getDocs(
    query(collection(bd, 'peticionesDuenos'), where('uid', '==', uid), limit(tope)),
  )
  const leidas = await Promise.all(
    indice.docs.map(async ({ id }) => {
      const peticion = await getDoc(doc(bd, 'peticiones', id)).catch(() => undefined)
      return peticion?.exists() ? peticionDeDoc(id, peticion.data()) : []
    }),
  )
  return leidas.flat().sort(porFecha)
}

/** Quién escribió una anónima. Sólo se le contesta a quien la aprueba; null si no se sabe. */
export async function autorDe(id: string): Promise<PerfilUsuario | null> {
  try {
    const { bd, doc, getDoc } = await nube()
    const uid = (await getDoc(doc(bd, 'peticionesDuenos', id))).get('uid')
    return uid ? await leerPerfil(uid) : null
  } catch {
    return null
  }
}

export const orePor = conCuenta(async (yo, { id, uid }: Peticion) => {
  usarFuncion('accion:ore_por_ti')
  // Sólo lo suyo: los que oran a la vez no se pisan.
  await cambiar(id, { [`oraron.${yo}`]: ahora() })
  if (uid !== yo) avisarDeQueOre(id)
})

/** Quien la pidió cuenta cómo respondió Dios. Falla con «sin-aprobar» si nadie la ha visto aún. */
export async function marcarRespondida(peticion: Peticion, escrito: string) {
  const { id, com, texto, estado, anonima, visible, riesgo } = peticion
  if (estado !== 'publicada') throw new Error('sin-aprobar')
  const testimonio = limpiar(escrito, TESTIMONIO_MAX)
  await cambiar(id, {
    estado: 'respondida',
    // De una anónima tampoco queda a qué hora estaba aquí su autor.
    ...(!anonima && { respondida: ahora() }),
    ...(testimonio && { testimonio }),
  })
  avisarDeRespuesta(id)
  // De la reunión privada no se habla fuera de ella.
  if (!anonima && visible === 'comunidad' && !riesgo && !esPrivada(comunidadDe(com)))
    publicarActividad('testimonio', id, { texto: testimonio || texto, ref: '¡Dios respondió!' })
}

export async function cambiarQuienLaVe({ id, riesgo, estado }: Peticion, visible: QuienLaVe) {
  const queda = riesgo ? 'lideres' : visible
  await cambiar(id, { visible: queda })
  // Lo que ya no ve la comunidad tampoco sigue contado en el muro.
  if (queda === 'lideres' && estado === 'respondida') retirarActividad('testimonio', id)
}

/**
 * Publica una anónima, con otro id y la hora de ahora: los de cuando se escribió dirían quién estaba despierto entonces.
 * Devuelve la publicada.
 */
export async function aprobar({ id: antes }: Peticion): Promise<Peticion> {
  const { bd, doc, runTransaction } = await nube()
  return conHora(cuando =>
    runTransaction(bd, async transaccion => {
      const id = nuevoId(cuando)
      const [peticion, dueno] = await Promise.all(
        ['peticiones', 'peticionesDuenos'].map(async lista =>
          (await transaccion.get(doc(bd, lista, antes))).data(),
        ),
      )
      if (!peticion || !dueno) throw new Error('no-existe')
      const publicada = { ...peticion, estado: 'publicada', cuando }
      transaccion.set(doc(bd, 'peticiones', id), publicada)
      transaccion.set(doc(bd, 'peticionesDuenos', id), { uid: dueno.uid, com: dueno.com, cuando, antes })
      for (const lista of ['peticiones', 'peticionesDuenos']) transaccion.delete(doc(bd, lista, antes))
      return peticionDeDoc(id, publicada)
    }),
  )
}

export const atendida = ({ id }: Peticion) => cambiar(id, ATENDIDA)
/** Se dio por atendida sin querer: vuelve a esperar, y sólo la lee quien lleva la comunidad. */
export const sinAtender = ({ id }: Peticion) => cambiar(id, SIN_ATENDER)

/** La borra quien la atendió. Consta antes que lo está: si no, parecería que la borró quien la escribió. */
export async function borrarAtendida(peticion: Peticion) {
  await atendida(peticion)
  await borrarPeticion(peticion)
}

/** La borran su autor o quien modera, y no queda de quién era. */
export async function borrarPeticion({ id, estado }: Pick<Peticion, 'id' | 'estado'>) {
  const { auth, bd, doc, escribirAhora } = await nube()
  await escribirAhora(doc(bd, 'usuarios', auth.currentUser!.uid), transaccion => {
    for (const lista of ['peticiones', 'peticionesDuenos']) transaccion.delete(doc(bd, lista, id))
  })
  if (estado === 'respondida') retirarActividad('testimonio', id)
}

/** Borra las de quien se va. */
export async function retirarMisPeticiones(uid: string) {
  const { bd, collection, getDocs, query, where } = await nube()
  const suyas = query(collection(bd, 'peticionesDuenos'), where('uid', '==', uid))
  const { docs } = await getDocs(suyas, { delServidor: true })
  for (const { id } of docs) await borrarPeticion({ id, estado: 'publicada' })
}

async function cambiar(id: string, cambios: object) {
  const { bd, doc, updateDoc } = await nube()
  await updateDoc(doc(bd, 'peticiones', id), cambios)
}
