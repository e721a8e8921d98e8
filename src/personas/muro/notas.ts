import type { QueryDocumentSnapshot } from 'firebase/firestore'
import type { NotaDiario } from '../../documento/tipos.ts'
import { nube } from '../../nube/nube.ts'
import { conHora } from '../../nube/reloj.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { ultimasDeVarios } from '../../nube/ultimas.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'
import { FIRMA, miFirma } from '../cuenta/firma.ts'
import { leerBloqueados } from './convivencia.ts'

/** Lo más largo que se publica en el muro. */
export const TOPE_TEXTO = 2000

/** `momento` es cuándo se escribió en el diario, y su sitio en el muro. */
export const NOTA = forma({ ...FIRMA, texto: texto(TOPE_TEXTO), momento: numero })
export type NotaMuro = De<typeof NOTA> & { id: string }

/**
 * Deja en el muro una copia de la nota, en el sitio de la que hubiera. Lo que la nota cuenta de un plan no sale
 * del diario. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos, y con «nota-retirada» si quien
 * modera ya quitó del muro una suya con esas mismas palabras.
 */
export async function publicarNota({ id, texto, momento }: Omit<NotaDiario, 'fecha'>) {
  const firma = await miFirma()
  const { bd, doc, escribirAhora } = await nube()
  const sitio = doc(bd, 'notas', id)
  await conHora(async ahora => {
    const nota = NOTA.escribir({ ...firma, texto: texto.trim(), momento: Math.min(momento, ahora) })
    try {
      // Una nota que no se pudo publicar no debe aparecer luego.
      await escribirAhora(sitio, transaccion => transaccion.set(sitio, nota))
    } catch (fallo) {
      throw await porQueNo(fallo, nota)
    }
  })
}

async function porQueNo(fallo: unknown, nota: { uid?: unknown; texto?: unknown }): Promise<unknown> {
  if (!sinPermiso(fallo)) return fallo
  const { bd, doc, getDoc } = await nube()
  const retiradas = await getDoc(doc(bd, 'retiradas', String(nota.uid)))
  return retiradas.get('textos')?.includes(nota.texto) ? new Error('nota-retirada') : fallo
}

/**
 * Pone al día la copia que ya está en el muro. Si quien modera la retiró no la devuelve: contesta que no está. Con las
 * palabras de una que retiró falla como `publicarNota`, y en el muro sigue lo de antes.
 */
export async function corregirNota({ id, texto }: Omit<NotaDiario, 'fecha'>): Promise<boolean> {
  const firma = await miFirma()
  const { bd, doc, updateDoc } = await nube()
  const { momento: _, ...cambio } = NOTA.escribir({ ...firma, texto: texto.trim(), momento: 0 })
  try {
    // Sin red queda apuntado, y la copia se pone al día sola.
    await updateDoc(doc(bd, 'notas', id), cambio)
    return true
  } catch (fallo) {
    if (await leerNota(id)) throw await porQueNo(fallo, cambio)
    return false
  }
}

/** Una sola; null si ya no está. */
export async function leerNota(id: string): Promise<NotaMuro | null> {
  const { bd, doc, getDoc } = await nube()
  const nota = await getDoc(doc(bd, 'notas', id))
  return nota.exists() ? { id, ...NOTA.leer(nota.data()) } : null
}

/** De cuántas que le retiraron a alguien se recuerda lo que decían. */
const SE_RECUERDAN = 50

/**
 * La retiran su autor, que puede publicarla otra vez, o quien modera: entonces, con esas palabras no vuelve. En el diario
 * sigue. Sin cuenta, falla con «sin-cuenta».
 */
export const despublicarNota = conCuenta(async (yo, id: string) => {
  const { bd, doc, runTransaction } = await nube()
  const sitio = doc(bd, 'notas', id)
  await runTransaction(bd, async transaccion => {
    const nota = await transaccion.get(sitio)
    if (nota.exists() && nota.get('uid') !== yo) {
      const retiradas = doc(bd, 'retiradas', nota.get('uid'))
      const antes = (await transaccion.get(retiradas)).get('textos') ?? []
      transaccion.set(retiradas, { nota: id, textos: [...antes, nota.get('texto')].slice(-SE_RECUERDAN) })
    }
    transaccion.delete(sitio)
  })
})

/** Las últimas de todos, la más nueva primero, sin las de quien se bloqueó. */
export async function leerMuro(): Promise<NotaMuro[]> {
  const sin = await leerBloqueados()
  return (await ultimasDeVarios('notas', 'momento', { cuantas: 40, sin })).map(notaDe)
}

/** Las de una persona, la más nueva primero. */
export async function leerMuroDe(uid: string): Promise<NotaMuro[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  const suyas = query(collection(bd, 'notas'), where('uid', '==', uid), orderBy('momento', 'desc'), limit(30))
  return (await getDocs(suyas)).docs.map(notaDe)
}

function notaDe(documento: QueryDocumentSnapshot): NotaMuro {
  return { id: documento.id, ...NOTA.leer(documento.data()) }
}
