import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { type De, forma, numero, texto, textoSiHay } from '../../shell/forma.ts'
import { FIRMA, miFirma } from '../cuenta/firma.ts'
import { TOPE_TEXTO } from './notas.ts'

/** Una frase favorita que alguien enseña en su perfil. Su id es el de la persona, un punto y el de la frase. */
export const FRASE = forma({ ...FIRMA, texto: texto(TOPE_TEXTO), fuente: textoSiHay(80), cuando: numero })
export type FrasePublicada = De<typeof FRASE> & { id: string }

const idDeFrase = (uid: string, id: string) => `${uid}.${id}`

/** Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos. */
export async function publicarFrase({ id, texto, fuente }: { id: string; texto: string; fuente?: string }) {
  const firma = await miFirma()
  const { bd, doc, setDoc } = await nube()
  const frase = FRASE.escribir({ ...firma, texto: texto.trim(), fuente, cuando: Date.now() })
  await setDoc(doc(bd, 'frases', idDeFrase(firma.uid, id)), frase)
}

export async function despublicarFrase(id: string) {
  const uid = await miUid()
  if (uid) await retirarFrase(idDeFrase(uid, id))
}

/** La retira quien modera, por su id entero. */
export async function retirarFrase(id: string) {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, 'frases', id))
}

/** Las de una persona, la más nueva primero. */
export async function leerFrasesDe(uid: string, cuantas = 20): Promise<FrasePublicada[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  const suyas = query(
    collection(bd, 'frases'),
    where('uid', '==', uid),
    orderBy('cuando', 'desc'),
    limit(cuantas),
  )
  return (await getDocs(suyas)).docs.map(fraseDe)
}

/** Cuáles de mis favoritas están en mi perfil. */
export async function misFrasesPublicadas(): Promise<Set<string>> {
  try {
    const uid = await miUid()
    if (!uid) return new Set()
    return new Set((await leerFrasesDe(uid, 100)).map(({ id }) => id.slice(idDeFrase(uid, '').length)))
  } catch {
    return new Set()
  }
}

function fraseDe(documento: QueryDocumentSnapshot): FrasePublicada {
  return { id: documento.id, ...FRASE.leer(documento.data()) }
}
