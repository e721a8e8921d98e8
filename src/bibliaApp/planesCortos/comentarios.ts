/*
 * Reads, writes and deletes the comments on one day of a short plan, and offers them to the screen
 * as a single hook. Every comment passes through the same shape on its way in and out. The
 * thread's path serves both as the place in the database and as the key of the shared query, so
 * sending and deleting can adjust the list on screen alongside the remote work.
 */
import { anadirUnaVez } from '../../nube/anadirUnaVez.ts'
import { nube } from '../../nube/nube.ts'
import { conHora } from '../../nube/reloj.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'

/**
 * Shared by the stored shape and the writing field, so the form and the data keep the same limit.
 */
export const TOPE_COMENTARIO_PLAN = 1000

/** Lo que alguien cuenta de lo que leyó un día de un plan corto: `comentariosPlan/{plan}_{dia}/c`. */
export const COMENTARIO_PLAN = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  texto: texto(TOPE_COMENTARIO_PLAN),
  cuando: numero,
})
/**
 * The id is added apart because it is the document's own name, not one of its stored fields.
 */
export type ComentarioPlan = De<typeof COMENTARIO_PLAN> & { id: string }

/**
 * Each plan and day has a separate thread: «paz» and 3 give comentariosPlan/paz_3/c. Changing this
 * format would leave existing comments out of reach.
 */
const hiloDe = (plan: string, dia: number) => `comentariosPlan/${plan}_${dia}/c`

/** Los cincuenta últimos, el más nuevo delante. */
async function leerComentariosPlan(hilo: string): Promise<ComentarioPlan[]> {
  const { bd, collection, getDocs, limit, orderBy, query } = await nube()
  const { docs } = await getDocs(query(collection(bd, hilo), orderBy('cuando', 'desc'), limit(50)))
  return docs.map(documento => ({ id: documento.id, ...COMENTARIO_PLAN.leer(documento.data()) }))
}

/** Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos. */
export const comentarPlan = conCuenta(
  async (uid, plan: string, dia: number, escrito: string): Promise<ComentarioPlan> => {
    // The name comes from the profile, not from the caller, and is copied into the comment.
    const perfil = await leerPerfil(uid)
    if (!perfil) throw new Error('sin-perfil')
    const { nombre } = perfil
    return conHora(async cuando => {
      // Writing and then reading through the shape gives the returned comment the same form as one
      // loaded later. The text is trimmed first.
      const nuevo = COMENTARIO_PLAN.leer(
        COMENTARIO_PLAN.escribir({ uid, nombre, texto: escrito.trim(), cuando }),
      )
      return { id: await anadirUnaVez(hiloDe(plan, dia), nuevo), ...nuevo }
    })
  },
)

export async function borrarComentarioPlan(plan: string, dia: number, id: string) {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, hiloDe(plan, dia), id))
}

const comentariosDe = pregunta(leerComentariosPlan, { dura: 2000 })

/** Los de un día. Sin cuenta no se pregunta por ellos. */
export function usarComentariosPlan(plan: string, dia: number, yo?: string) {
  const hilo = hiloDe(plan, dia)
  // Without an account the key is undefined instead of a path, which is how the query is held
  // back. The list is then empty, not undefined.
  const { fase, valor = [], repetir } = usarPregunta(comentariosDe, yo && hilo)
  return {
    fase,
    lista: valor,
    repetir,
    enviar(texto: string) {
      // A provisional comment to show while the real one is being saved. The blanks cover an
      // account without those details, and id, text and time come after the spread so that nothing
      // in yo can replace them.
      const deMomento = {
        uid: '',
        nombre: '',
        ...usarSesion.getState().yo,
        id: '',
        texto,
        cuando: Date.now(),
      }
      // With no saved comment yet, the provisional one goes to the front; once saved, the real one
      // takes that place. Filtering by id keeps it from appearing twice if the list already holds
      // it.
      return comentariosDe.mientras(
        comentarPlan(plan, dia, texto),
        (lista, guardado = deMomento) => [guardado, ...lista.filter(({ id }) => id !== guardado.id)],
        hilo,
      )
    },
    borrar: (id: string) =>
      comentariosDe.mientras(
        borrarComentarioPlan(plan, dia, id),
        lista => lista.filter(otro => otro.id !== id),
        hilo,
      ),
  }
}
