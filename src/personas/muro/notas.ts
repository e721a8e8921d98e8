import type { QueryDocumentSnapshot } from 'firebase/firestore'
import type { NotaDiario } from '../../documento/tipos.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'
import { FIRMA, miFirma } from '../cuenta/firma.ts'

/** Lo más largo que se publica en el muro. */
export const TOPE_TEXTO = 2000

/** `momento` es cuándo se escribió en el diario. */
export const NOTA = forma({ ...FIRMA, texto: texto(TOPE_TEXTO), momento: numero })
export type NotaMuro = De<typeof NOTA> & { id: string }

/**
 * Deja en el muro una copia de la nota, en el sitio de la que hubiera. Lo que la nota cuenta de un plan no sale
 * del diario. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos.
 */
export async function publicarNota({ id, texto, momento, publica }: Omit<NotaDiario, 'fecha'>) {
  const firma = await miFirma()
  const { bd, doc, escribirAhora, setDoc } = await nube()
  const nota = NOTA.escribir({ ...firma, texto: texto.trim(), momento })
  const sitio = doc(bd, 'notas', id)
  // La copia que ya está en el muro puede ponerse al día sola cuando vuelva la red.
  if (publica) return setDoc(sitio, nota)
  // Una nota que no se pudo publicar no debe aparecer luego.
  await escribirAhora(sitio, transaccion => transaccion.set(sitio, nota))
}

/** La retiran su autor o quien modera; en el diario sigue. Sin cuenta, falla con «sin-cuenta». */
export const despublicarNota = conCuenta(async (_yo, id: string) => {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, 'notas', id))
})

/** Las últimas de todos, la más nueva primero. */
export async function leerMuro(): Promise<NotaMuro[]> {
  const { bd, collection, getDocs, limit, orderBy, query } = await nube()
  const { docs } = await getDocs(query(collection(bd, 'notas'), orderBy('momento', 'desc'), limit(40)))
  return docs.map(notaDe)
}

/** Las de una persona. Se ordenan aquí: pedirlas ya ordenadas necesitaría un índice en la base. */
export async function leerMuroDe(uid: string): Promise<NotaMuro[]> {
  const { bd, collection, getDocs, limit, query, where } = await nube()
  const { docs } = await getDocs(query(collection(bd, 'notas'), where('uid', '==', uid), limit(30)))
  return docs.map(notaDe).sort((una, otra) => otra.momento - una.momento)
}

function notaDe(documento: QueryDocumentSnapshot): NotaMuro {
  return { id: documento.id, ...NOTA.leer(documento.data()) }
}
