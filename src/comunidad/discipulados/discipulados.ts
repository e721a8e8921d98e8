import { coleccion } from '../../nube/coleccion.ts'
import { nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { diasDeDevocional } from '../../personas/asistencia/asistencia.ts'
import { nombresDePersonas } from '../../personas/cuenta/nombreBonito.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { type De, forma, numero, numeros, texto, textos } from '../../shell/forma.ts'
import { SEMANAS_PRIMEROS_PASOS } from './primerosPasos.ts'

/** Dos que caminan juntos: uno maduro y uno nuevo. */
export const DISCIPULADO = forma({
  mentor: texto(128),
  discipulo: texto(128),
  /** Los dos: por aquí los encuentra cada uno. */
  personas: textos(2, 128),
  nombres: nombresDePersonas(2),
  creado: numero,
  /** Las semanas que ya hablaron, desde la 0. */
  pasos: numeros(8),
})
export type Discipulado = De<typeof DISCIPULADO> & { id: string }

const TODOS = 'discipulados'
const DISCIPULADOS = coleccion(DISCIPULADO, TODOS)

export const misDiscipulados = preguntaMia(
  yo => DISCIPULADOS.lista(({ where }) => [where('personas', 'array-contains', yo)]),
  { sinCuenta: [] },
)

/** Sólo se contesta a quien los forma. Los últimos, delante. */
export const todosLosDiscipulados = pregunta(
  async () => (await DISCIPULADOS.lista()).sort((uno, otro) => otro.creado - uno.creado),
  { dura: 2000 },
)

interface Alguien {
  uid: string
  nombre: string
}

/**
 * Falla con «misma-persona» si no son dos. El id dice quiénes son: deshecha la pareja, con él nadie puede formar otra que
 * lea lo que se escribieron.
 */
export async function emparejar(mentor: Alguien, discipulo: Alguien) {
  if (mentor.uid === discipulo.uid) throw new Error('misma-persona')
  const pareja = {
    mentor: mentor.uid,
    discipulo: discipulo.uid,
    personas: [mentor.uid, discipulo.uid],
    nombres: Object.fromEntries([mentor, discipulo].map(({ uid, nombre }) => [uid, nombre || 'Hermano'])),
    creado: Date.now(),
    pasos: [],
  }
  // Si ya lo estaban, siguen por donde iban.
  await DISCIPULADOS.cambiar(`${mentor.uid}_${discipulo.uid}`, ya => (ya ? undefined : pareja))
  todosLosDiscipulados.olvidar()
  misDiscipulados.olvidar()
}

export async function borrarDiscipulado(id: string) {
  await todosLosDiscipulados.mientras(DISCIPULADOS.quitar(id), todos => todos.filter(otro => otro.id !== id))
  misDiscipulados.olvidar()
}

/** Apunta que ya hablaron esa semana, o que aún no. Se ve ya, y si no se puede guardar vuelve a como estaba. */
export function marcarSemana({ id }: Discipulado, semana: number, hecha: boolean) {
  const conLaSemana = (pasos: number[]) =>
    [...pasos.filter(otra => otra !== semana), ...(hecha ? [semana] : [])].sort((una, otra) => una - otra)
  const guardar = async () => {
    const { arrayRemove, arrayUnion, bd, doc, updateDoc } = await nube()
    await updateDoc(doc(bd, TODOS, id), { pasos: hecha ? arrayUnion(semana) : arrayRemove(semana) })
  }
  return misDiscipulados.mientras(guardar(), todos =>
    todos.map(otro => (otro.id === id ? { ...otro, pasos: conLaSemana(otro.pasos) } : otro)),
  )
}

/** La primera que no han hablado, desde la 0; con todas habladas, 8. */
export function semanaEnCurso({ pasos }: Pick<Discipulado, 'pasos'>): number {
  const falta = SEMANAS_PRIMEROS_PASOS.findIndex((_, semana) => !pasos.includes(semana))
  return falta === -1 ? SEMANAS_PRIMEROS_PASOS.length : falta
}

/** Los días seguidos en que vinieron los dos al devocional. Hoy cuenta si ya vinieron, y si no, aún no se pierde. */
export function rachaEnPareja(unos: Set<string>, otros: Set<string>, hoy = claveDeFecha(new Date())): number {
  const losDos = (dia: string) => unos.has(dia) && otros.has(dia)
  let dia = losDos(hoy) ? hoy : sumarDiasAClave(hoy, -1)
  let racha = 0
  for (; losDos(dia); racha++) dia = sumarDiasAClave(dia, -1)
  return racha
}

/** Null si no se pudo saber de alguno de los dos. */
export const leerRachaDePareja = pregunta(
  async (mentor: string, discipulo: string): Promise<number | null> => {
    const [unos, otros] = await Promise.all([mentor, discipulo].map(diasDeDevocional))
    return unos && otros && rachaEnPareja(unos, otros)
  },
  { dura: 60_000 },
)
