import type { DocumentReference, Transaction } from 'firebase/firestore'
import { type Cuales, coleccion } from '../../nube/coleccion.ts'
import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { type Nube, nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { conHora } from '../../nube/reloj.ts'
import { conCuenta, guardarHastaSalir, miUid } from '../../nube/sesion.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { COMUNIDADES, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { leerLocal } from '../../shell/local.ts'
import {
  ANIMO,
  type AnimoSemanal,
  animoDeDoc,
  CELULA,
  type Celula,
  celulaDeDoc,
  MAX_MIEMBROS,
  SIN_NOMBRE,
  type Valor,
} from './registros.ts'
import { conRespuesta, ultimaDificil } from './reglas.ts'

declare global {
  interface AlPortero {
    '/avisar-lider': { pide: { id: string }; da: { push: boolean } }
  }
}

const TODAS = 'celulas'
const CELULAS = coleccion(CELULA, TODAS)
const animosEn = (celula: string) => coleccion(ANIMO, `${TODAS}/${celula}/animo`)

export const misCelulas = preguntaMia(
  yo => listar(({ where }) => [where('miembros', 'array-contains', yo)]),
  { sinCuenta: [] },
)

/** Sólo se contesta a quien las crea o cuida de los miembros. Las de la reunión por invitación, a los invitados. */
export const todasLasCelulas = pregunta(
  () =>
    listar(() => []).catch(fallo => {
      if (!sinPermiso(fallo)) throw fallo
      const abiertas = COMUNIDADES.filter(comunidad => !esPrivada(comunidad))
      return listar(...abiertas.map(({ id }) => lasDe(id)))
    }),
  { dura: 2000 },
)

const lasDe =
  (comunidad: IdComunidad): Cuales =>
  ({ where }) => [where('com', '==', comunidad)]

async function listar(...cuales: Cuales[]): Promise<Celula[]> {
  const listas = await Promise.all(cuales.map(cuales => CELULAS.lista(cuales)))
  return listas
    .flat()
    .map(celula => ({ ...celula, nombre: celula.nombre || SIN_NOMBRE }))
    .sort((una, otra) => una.nombre.localeCompare(otra.nombre, 'es'))
}

export type CelulaPorGuardar = Pick<Celula, 'nombre' | 'com' | 'lider' | 'miembros' | 'nombres'>

/**
 * Crea una célula, o cambia la que se abrió en el editor, y responde su id. A quien otro sumó o quitó entretanto se le
 * deja como lo dejó el otro.
 */
export async function guardarCelula(nueva: CelulaPorGuardar, abierta?: Celula): Promise<string> {
  const yo = (await miUid()) ?? ''
  const operaciones = await nube()
  const { bd, doc, runTransaction } = operaciones
  const guardar = async (cuando: number) => {
    const documento = doc(bd, TODAS, abierta?.id ?? nuevoId(cuando))
    await runTransaction(bd, transaccion => cambiar(transaccion, documento, cuando))
    return documento.id
  }
  const cambiar = async (transaccion: Transaction, documento: DocumentReference, cuando: number) => {
    const hay = await transaccion.get(documento)
    if (abierta && !hay.exists()) throw new Error('ya-no-existe')
    const guardada = hay.exists() ? celulaDeDoc(documento.id, hay.data()) : undefined
    const celula = juntar(nueva, abierta, guardada)
    const escrita = {
      ...CELULA.escribir(celula),
      ...contarEnSuChat(operaciones, transaccion, documento, { por: yo, cuando }, celula, guardada),
    }
    // `update` deja como están los campos que no son de aquí.
    if (guardada) transaccion.update(documento, escrita)
    else transaccion.set(documento, escrita)
    // Lo que contó quien ya no está no lo tiene que leer nadie.
    for (const uid of guardada?.miembros ?? [])
      if (!celula.miembros.includes(uid)) transaccion.delete(doc(documento, 'animo', uid))
  }
  const id = await conHora(guardar)
  misCelulas.olvidar()
  todasLasCelulas.olvidar()
  return id
}

/** Dice cuándo se crea: en el sitio de una que se borró, la base no admite otra. */
const nuevoId = (cuando: number) => cuando + Math.random().toString(36).slice(2, 8).padEnd(6, '0')

/** Saca a alguien de las de una comunidad. Las que liderara se quedan sin líder. */
export async function sacarDeCelulas(comunidad: IdComunidad, uid: string) {
  for (const celula of await listar(lasDe(comunidad))) {
    const { lider, miembros } = celula
    if (!miembros.includes(uid)) continue
    const sinElla = miembros.filter(otro => otro !== uid)
    await guardarCelula({ ...celula, lider: lider === uid ? '' : lider, miembros: sinElla }, celula)
  }
}

export const SIN_NADIE = { lider: '', miembros: [] }

/**
 * Si cambia quién la lidera o quién está, los suyos lo leen en su chat: sin esa línea la base no lo admite. Devuelve lo
 * que la célula dice de ella.
 */
export function contarEnSuChat(
  { collection, doc }: Pick<Nube, 'collection' | 'doc'>,
  transaccion: Transaction,
  celula: DocumentReference,
  { por, cuando }: { por: string; cuando: number },
  ahora: Pick<Celula, 'lider' | 'miembros'>,
  antes?: Pick<Celula, 'lider' | 'miembros'>,
): { linea?: string } {
  const { lider, miembros } = antes ?? SIN_NADIE
  const faltan = (unos: string[], otros: string[]) => unos.filter(uid => !otros.includes(uid))
  const entran = faltan(ahora.miembros, miembros)
  const salen = faltan(miembros, ahora.miembros)
  if (ahora.lider === lider && entran.length + salen.length === 0) return {}
  const mensajes = collection(celula, 'mensajes')
  // La de una célula nueva se llama como ella: así, borrada, no se puede hacer otra en su sitio.
  const linea = antes ? doc(mensajes) : doc(mensajes, celula.id)
  transaccion.set(linea, { cuando, cambio: { por, lider: ahora.lider, entran, salen } })
  return { linea: linea.id }
}

function juntar(nueva: CelulaPorGuardar, abierta?: Celula, guardada?: Celula): Omit<Celula, 'id'> {
  const ahora = Date.now()
  const antes = abierta?.miembros ?? []
  const estan = guardada?.miembros ?? []
  const sigue = (uid: string) => estan.includes(uid) || !antes.includes(uid)
  const deOtro = estan.filter(uid => !antes.includes(uid))
  const todos = new Set([nueva.lider, ...nueva.miembros.filter(sigue), ...deOtro])
  const miembros = [...todos].filter(Boolean).slice(0, MAX_MIEMBROS)
  const deCadaUno = <T>(valorDe: (uid: string) => T) =>
    Object.fromEntries(miembros.map(uid => [uid, valorDe(uid)]))
  return {
    nombre: nueva.nombre.trim() || SIN_NOMBRE,
    com: nueva.com,
    lider: nueva.lider,
    miembros,
    nombres: deCadaUno(uid => nueva.nombres[uid] || guardada?.nombres[uid] || 'Hermano'),
    desde: deCadaUno(uid => (estan.includes(uid) ? (guardada?.desde[uid] ?? guardada!.creada) : ahora)),
    creada: guardada?.creada ?? ahora,
  }
}

/** Con ella se va lo que contó cada uno. */
export async function borrarCelula({ id, miembros }: Celula) {
  const { bd, doc, escribirAhora } = await nube()
  const documento = doc(bd, TODAS, id)
  await escribirAhora(documento, transaccion => {
    for (const uid of miembros) transaccion.delete(doc(documento, 'animo', uid))
    transaccion.delete(documento)
  })
  misCelulas.olvidar()
  todasLasCelulas.olvidar()
}

/** Lo que contesté en esa célula; falla si no se pudo saber, que no es lo mismo que no haber contestado. */
export const miAnimo = preguntaMia(
  async (yo, celula: string): Promise<AnimoSemanal> => ({
    ...animoDeDoc(yo),
    ...(await animosEn(celula).uno(yo, { vale: TODO_EL_DIA })),
  }),
  { sinCuenta: animoDeDoc('') },
)

/** Cómo están los suyos: sólo se le contesta a su líder y a quien cuida de los miembros. */
export const animosDe = pregunta(
  async (celula: string): Promise<AnimoSemanal[]> =>
    (await animosEn(celula).lista()).map(({ id, ...animo }) => ({ uid: id, ...animo })),
  { dura: 2000 },
)

/** Dice cómo estoy esta semana. A la segunda difícil seguida se avisa al líder. */
export const responderAnimo = conCuenta(async (yo, { id }: Celula, valor: Valor): Promise<AnimoSemanal> => {
  const animo = await animosEn(id).cambiar(yo, antes => {
    const { uid: _, ...nuevo } = conRespuesta({ ...animoDeDoc(yo), ...antes }, valor)
    return nuevo
  })
  const nuevo = { uid: yo, ...animo }
  miAnimo.poner(nuevo, id)
  if (ultimaDificil(nuevo.historial) === nuevo.semana) avisarAlPortero('/avisar-lider', { id })
  return nuevo
})

const VISTO = 'pradelo.celula.visto.'
const TODAS_VISTAS = 'pradelo.celulas.visto'
const hoy = () => new Date().toDateString()

const apuntando = new Map<string, Promise<boolean>>()

/** Una vez al día queda dicho en la célula que entré, lo pida quien lo pida. Responde si consta. */
export function apuntarVisto({ id }: Celula): Promise<boolean> {
  const yaVa = apuntando.get(id) ?? apuntarAhora(id).finally(() => apuntando.delete(id))
  apuntando.set(id, yaVa)
  return yaVa
}

async function apuntarAhora(id: string): Promise<boolean> {
  if (leerLocal(VISTO + id) === hoy()) return true
  const apuntar = async () => {
    const uid = await miUid()
    if (!uid) return false
    const { bd, doc, escribirAhora } = await nube()
    const documento = doc(bd, TODAS, id, 'animo', uid)
    // Con un `setDoc`, quien leyera a la vez lo que contestó vería en este aparato sólo esto.
    await escribirAhora(documento, transaccion =>
      transaccion.set(documento, { visto: Date.now() }, { merge: true }),
    )
    return guardarHastaSalir(VISTO + id, hoy())
  }
  return (await enSilencio(apuntar(), 'visto en la célula')) ?? false
}

export async function apuntarVistoEnMisCelulas() {
  if (leerLocal(TODAS_VISTAS) === hoy() || !(await miUid())) return
  const constan = await Promise.all((await misCelulas()).map(apuntarVisto))
  if (constan.every(Boolean)) guardarHastaSalir(TODAS_VISTAS, hoy())
}
