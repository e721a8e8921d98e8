import { sinConexion } from '../../nube/conexion.ts'
import { escuchar, type Nube, nube } from '../../nube/nube.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import { conHora } from '../../nube/reloj.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { miZona } from '../../shell/zonas.ts'
import {
  ALARMA_COMPARTIDA,
  type AlarmaCompartida,
  alarmaDeDoc,
  COMENTARIO_ALARMA,
  type ComentarioAlarma,
  type EstadoRespuesta,
  MAX_INVITADOS,
  nuevoIdAlarma,
  PERSONA_ALARMA,
  type PersonaAlarma,
  PROPUESTA_ALARMA,
  type PropuestaAlarma,
  personaDeDoc,
  propuestaDeDoc,
} from './registros.ts'

declare global {
  interface AlPortero {
    '/buzon/alarma': { pide: Recado; da: { push: boolean } }
  }
}

const TODAS = 'alarmasCompartidas'

/** Alguien, como lo conoce quien escribe. */
export interface Alguien {
  uid: string
  nombre: string
}

/** Lo que quien la creó decide de una alarma. */
export type DatosAlarma = Pick<
  AlarmaCompartida,
  'titulo' | 'tipo' | 'icono' | 'hora' | 'fecha' | 'dias' | 'nota'
>

/** A cuántos se invita de una vez: de cada uno mira la base si es hermano. */
const POR_VEZ = 8

/** Crea la alarma, ya aceptada por quien la crea, y devuelve su id. */
export async function crearAlarma(yo: Alguien, datos: DatosAlarma & { invitados: Alguien[] }) {
  const operaciones = await nube()
  const { bd, doc, escribirAhora } = operaciones
  const primeros = datos.invitados.slice(0, POR_VEZ)
  const alarma = doc(bd, TODAS, nuevoIdAlarma())
  const ahora = Date.now()
  const creada = {
    ...datos,
    ...conInvitados({ creador: yo.uid, invitados: [], nombres: { [yo.uid]: yo.nombre } }, primeros),
    creador: yo.uid,
    nombre: yo.nombre,
    titulo: datos.titulo.trim(),
    nota: datos.nota.trim(),
    activa: true,
    creada: ahora,
    cambiada: ahora,
  }
  await escribirAhora(doc(bd, 'usuarios', yo.uid), transaccion => {
    transaccion.set(alarma, ALARMA_COMPARTIDA.escribir(creada))
    transaccion.set(doc(alarma, 'personas', yo.uid), respuesta(yo, 'aceptada', '', ahora))
  })
  // La alarma ya está: quien lo intentara otra vez haría dos.
  await invitar(operaciones, alarma.id, datos.invitados.slice(POR_VEZ)).catch(() =>
    mostrarAviso('No se pudo invitar a todos. En la alarma ves quiénes faltan.'),
  )
  avisarBuzonAlarma({ accion: 'invitar', id: alarma.id })
  return alarma.id
}

async function invitar(operaciones: Nube, id: string, personas: Alguien[]) {
  for (let desde = 0; desde < personas.length; desde += POR_VEZ)
    await cambiarEnLaBase(operaciones, id, {}, personas.slice(desde, desde + POR_VEZ))
}

type Invitados = Pick<AlarmaCompartida, 'creador' | 'invitados' | 'nombres'>

function conInvitados({ creador, invitados, nombres }: Invitados, nuevos: Alguien[]) {
  const todos = [...new Set([...invitados, ...nuevos.map(({ uid }) => uid)])].filter(uid => uid !== creador)
  const caben = todos.slice(0, MAX_INVITADOS)
  const conocidos = { ...Object.fromEntries(nuevos.map(({ uid, nombre }) => [uid, nombre])), ...nombres }
  return {
    invitados: caben,
    nombres: Object.fromEntries([creador, ...caben].map(uid => [uid, conocidos[uid] ?? ''])),
  }
}

/** Sobre lo que haya en la base: a quien invitaron desde otro aparato no se le deja fuera. */
async function cambiarEnLaBase(
  operaciones: Nube,
  id: string,
  cambios: Partial<DatosAlarma & { activa: boolean }>,
  nuevos: Alguien[],
  aLaVez?: (transaccion: Parameters<Parameters<Nube['runTransaction']>[1]>[0]) => void,
) {
  const { bd, doc, runTransaction } = operaciones
  const documento = doc(bd, TODAS, id)
  await runTransaction(bd, async transaccion => {
    const hay = await transaccion.get(documento)
    if (!hay.exists()) throw new Error('ya-no-existe')
    const guardada = alarmaDeDoc(id, hay.data())
    const cambiada = {
      ...guardada,
      ...cambios,
      ...conInvitados(guardada, nuevos),
      cambiada: Date.now(),
    }
    transaccion.set(documento, ALARMA_COMPARTIDA.escribir(cambiada))
    aLaVez?.(transaccion)
  })
}

/** Cambia lo que se diga e invita a más. Sólo quien la creó. */
export async function cambiarAlarma(
  { id }: Pick<AlarmaCompartida, 'id'>,
  cambios: Partial<DatosAlarma & { activa: boolean }>,
  nuevos: Alguien[] = [],
) {
  const operaciones = await nube()
  await cambiarEnLaBase(operaciones, id, cambios, nuevos.slice(0, POR_VEZ))
  await invitar(operaciones, id, nuevos.slice(POR_VEZ))
  // Pausarla o cambiarle la nota no es para avisar a nadie.
  const horario = Boolean(cambios.hora || cambios.dias || cambios.fecha)
  if (nuevos.length || horario) avisarBuzonAlarma({ accion: 'invitar', id, horario })
}

/** Con ella se va lo que cada uno contestó y comentó, que ya no podría ver nadie. */
export async function borrarAlarma(id: string) {
  const { bd, collection, doc, escribirAhora, getDocs } = await nube()
  const alarma = doc(bd, TODAS, id)
  const listas = await Promise.all(
    ['personas', 'propuestas', 'comentarios'].map(nombre =>
      getDocs(collection(alarma, nombre), { delServidor: true }),
    ),
  )
  const suyos = listas.flatMap(({ docs }) => docs.map(({ ref }) => ref))
  // La alarma, en el último lote: si se corta antes, sigue ahí para borrarla otra vez.
  for (let desde = 0; desde <= suyos.length; desde += POR_LOTE) {
    const lote = suyos.slice(desde, desde + POR_LOTE)
    const esElUltimo = desde + POR_LOTE > suyos.length
    await escribirAhora(alarma, transaccion => {
      for (const documento of esElUltimo ? [...lote, alarma] : lote) transaccion.delete(documento)
    })
  }
}
const POR_LOTE = 400

const respuesta = ({ nombre }: Alguien, estado: EstadoRespuesta, motivo: string, respondio: number) => {
  const { dias: _, ...contestado } = PERSONA_ALARMA.escribir({
    estado,
    motivo: motivo.trim(),
    nombre,
    respondio,
    zona: miZona(),
    dias: {},
  })
  return contestado
}

/** Acepta, rechaza o se sale. Sus días se quedan como están. */
export async function responder(id: string, yo: Alguien, estado: EstadoRespuesta, motivo = '') {
  const { bd, doc, escribirAhora } = await nube()
  const mia = doc(bd, TODAS, id, 'personas', yo.uid)
  await escribirAhora(mia, transaccion =>
    transaccion.set(mia, respuesta(yo, estado, motivo, Date.now()), { merge: true }),
  )
  avisarBuzonAlarma({ accion: 'respuesta', id })
}

type Soltar = () => void

/** Lo que tarda en darse por imposible saber algo que el aparato no recuerda. */
const PLAZO_MS = 15_000

/**
 * Las que esa persona creó y a las que la invitaron, por su hora. `delServidor`: es lo que hay, y no lo que el aparato
 * recordaba.
 */
export function escucharMisAlarmas(
  uid: string,
  avisar: (alarmas: AlarmaCompartida[], delServidor: boolean) => void,
  fallar: (error: unknown) => void = () => {},
): Soltar {
  const reloj = setTimeout(() => fallar(sinConexion()), PLAZO_MS)
  const soltar = escuchar(
    ({ bd, collection, onSnapshot, or, query, where }) =>
      onSnapshot(
        query(
          collection(bd, TODAS),
          or(where('invitados', 'array-contains', uid), where('creador', '==', uid)),
        ),
        ({ docs, metadata }) => {
          clearTimeout(reloj)
          const alarmas = docs.map(alarma => alarmaDeDoc(alarma.id, alarma.data()))
          avisar(
            alarmas.sort((una, otra) => Number(una.hora > otra.hora) - Number(una.hora < otra.hora)),
            !metadata.fromCache,
          )
        },
        fallar,
        { includeMetadataChanges: true },
      ),
    fallar,
  )
  return () => {
    clearTimeout(reloj)
    soltar()
  }
}

/**
 * Lo que esa persona contestó a cada una de esas alarmas; null si aún nada. Mientras de una no se sepa, de ella no se
 * dice nada: quien la aceptó la sigue teniendo puesta.
 */
export function misRespuestas(
  uid: string,
  ids: string[],
  avisar: (id: string, mia: PersonaAlarma | null) => void,
): Soltar {
  return escuchar(({ bd, doc, onSnapshot }) => {
    const soltarlas = ids.map(id =>
      onSnapshot(
        doc(bd, TODAS, id, 'personas', uid),
        foto => avisar(id, foto.exists() ? personaDeDoc(uid, foto.data()) : null),
        // No se pudo leer: vale lo último que se supo.
        () => {},
      ),
    )
    return () => {
      for (const soltar of soltarlas) soltar()
    }
  })
}

type Fallar = (error: unknown) => void

export function escucharPersonas(
  id: string,
  avisar: (personas: PersonaAlarma[]) => void,
  fallar?: Fallar,
): Soltar {
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, TODAS, id, 'personas'),
        ({ docs }) => avisar(docs.map(persona => personaDeDoc(persona.id, persona.data()))),
        fallar,
      ),
    fallar,
  )
}

/** Las de todos, para quien la creó; los demás ven las que hicieron ellos. La más nueva, primero. */
export function escucharPropuestas(
  { id, creador }: Pick<AlarmaCompartida, 'id' | 'creador'>,
  uid: string,
  avisar: (propuestas: PropuestaAlarma[]) => void,
  fallar?: Fallar,
): Soltar {
  return escuchar(({ bd, collection, onSnapshot, query, where }) => {
    const todas = collection(bd, TODAS, id, 'propuestas')
    return onSnapshot(
      uid === creador ? todas : query(todas, where('propone', '==', uid)),
      ({ docs }) =>
        avisar(
          docs
            .map(propuesta => propuestaDeDoc(propuesta.id, propuesta.data()))
            .sort((una, otra) => otra.cuando - una.cuando),
        ),
      fallar,
    )
  }, fallar)
}

/** Los cien últimos, el más nuevo primero. */
export function escucharComentarios(
  id: string,
  avisar: (comentarios: ComentarioAlarma[]) => void,
  fallar?: Fallar,
): Soltar {
  return escuchar(
    ({ bd, collection, limit, onSnapshot, orderBy, query }) =>
      onSnapshot(
        query(collection(bd, TODAS, id, 'comentarios'), orderBy('cuando', 'desc'), limit(100)),
        ({ docs }) =>
          avisar(
            docs.map(comentario => ({ id: comentario.id, ...COMENTARIO_ALARMA.leer(comentario.data()) })),
          ),
        fallar,
      ),
    fallar,
  )
}

/** Propone invitar a unos hermanos, y dice a cuántos se pudo. */
export async function proponerInvitados(alarma: AlarmaCompartida, yo: Alguien, personas: Alguien[]) {
  const { bd, doc, escribirAhora } = await nube()
  const quienes: string[] = []
  for (const { uid, nombre } of personas.slice(0, 10)) {
    if (uid === alarma.creador || alarma.invitados.includes(uid)) continue
    const propuesta = doc(bd, TODAS, alarma.id, 'propuestas', uid)
    const datos = PROPUESTA_ALARMA.escribir({
      nombre,
      propone: yo.uid,
      proponeNombre: yo.nombre,
      cuando: Date.now(),
      estado: 'pendiente',
    })
    await escribirAhora(doc(bd, TODAS, alarma.id), transaccion => transaccion.set(propuesta, datos)).then(
      () => quienes.push(uid),
      () => {},
    )
  }
  if (quienes.length) avisarBuzonAlarma({ accion: 'propuesta', id: alarma.id, quienes })
  return quienes.length
}

/** Lo decide quien la creó: a quien se aprueba queda invitado a la vez. */
export async function decidirPropuesta(
  { id }: Pick<AlarmaCompartida, 'id'>,
  { uid, nombre }: PropuestaAlarma,
  aprobar: boolean,
) {
  const operaciones = await nube()
  const propuesta = operaciones.doc(operaciones.bd, TODAS, id, 'propuestas', uid)
  if (aprobar) {
    await cambiarEnLaBase(operaciones, id, {}, [{ uid, nombre }], transaccion =>
      transaccion.update(propuesta, { estado: 'aprobada' }),
    )
    avisarBuzonAlarma({ accion: 'invitar', id })
  } else {
    await operaciones.escribirAhora(propuesta, transaccion =>
      transaccion.update(propuesta, { estado: 'rechazada' }),
    )
  }
  avisarBuzonAlarma({ accion: 'propuestaResuelta', id, quien: uid })
}

/** Unas palabras, un versículo o las dos cosas. */
export async function comentar(id: string, yo: Alguien, escrito: string, ref = '', versiculo = '') {
  const { addDoc, bd, collection } = await nube()
  const comentario = { ...yo, texto: escrito.trim(), ref, versiculo }
  await conHora(cuando =>
    addDoc(collection(bd, TODAS, id, 'comentarios'), COMENTARIO_ALARMA.escribir({ ...comentario, cuando })),
  )
}

export async function borrarComentario(id: string, comentario: string) {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, TODAS, id, 'comentarios', comentario))
}

/** Todas, de la más nueva a la más vieja, con lo que contestó cada uno: sólo para quien lleva la aplicación. */
export async function todasLasAlarmas(): Promise<{ a: AlarmaCompartida; personas: PersonaAlarma[] }[]> {
  const { bd, collection, getDocs } = await nube()
  const personasDe = async (id: string) => {
    const { docs } = await getDocs(collection(bd, TODAS, id, 'personas'))
    return docs.map(persona => personaDeDoc(persona.id, persona.data()))
  }
  const { docs } = await getDocs(collection(bd, TODAS))
  const alarmas = docs.map(alarma => alarmaDeDoc(alarma.id, alarma.data()))
  return Promise.all(
    alarmas
      .sort((una, otra) => otra.creada - una.creada)
      .map(async a => ({ a, personas: await personasDe(a.id).catch(() => []) })),
  )
}

/** De quien borra su cuenta no queda nada en las alarmas de los demás, y las suyas se van con ella. */
export async function dejarCompartidas(uid: string) {
  const operaciones = await nube()
  const { bd, collection, doc, escribirAhora, getDocs, query, where } = operaciones
  const todas = collection(bd, TODAS)
  const [suyas, ajenas] = await Promise.all(
    [where('creador', '==', uid), where('invitados', 'array-contains', uid)].map(cuales =>
      getDocs(query(todas, cuales), { delServidor: true }),
    ),
  )
  for (const { id } of suyas.docs) await borrarAlarma(id)
  for (const { id, ref } of ajenas.docs) {
    const propuestas = await getDocs(query(collection(ref, 'propuestas'), where('propone', '==', uid)), {
      delServidor: true,
    })
    await escribirAhora(ref, transaccion => {
      for (const lista of ['personas', 'propuestas']) transaccion.delete(doc(bd, TODAS, id, lista, uid))
      for (const propuesta of propuestas.docs) transaccion.delete(propuesta.ref)
      transaccion.update(ref, {
        invitados: operaciones.arrayRemove(uid),
        [`nombres.${uid}`]: operaciones.deleteField(),
      })
    })
  }
}

type Recado =
  /** `horario`: también a quienes ya la aceptaron, porque suena a otra hora o en otros días. */
  | { accion: 'invitar'; id: string; horario?: boolean }
  | { accion: 'respuesta'; id: string }
  | { accion: 'propuesta'; id: string; quienes: string[] }
  | { accion: 'propuestaResuelta'; id: string; quien: string }

/** Deja el aviso en el buzón de quien le toca. Con qué palabras, lo dice el portero. */
export function avisarBuzonAlarma(recado: Recado): Promise<boolean> {
  return pedirAlPortero('/buzon/alarma', recado).then(
    () => true,
    () => false,
  )
}
