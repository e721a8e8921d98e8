import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { miUid, usarCuenta } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { type FraseFavorita, quitarFavorita } from '../../shell/compartir/favoritas.ts'
import { type De, forma, numero, texto, textoSiHay } from '../../shell/forma.ts'
import { FIRMA, miFirma } from '../cuenta/firma.ts'
import { TOPE_TEXTO } from './notas.ts'

/** Una frase favorita que alguien enseña en su perfil. Su id es el de la persona, un punto y el de la frase. */
export const FRASE = forma({ ...FIRMA, texto: texto(TOPE_TEXTO), fuente: textoSiHay(80), cuando: numero })
export type FrasePublicada = De<typeof FRASE> & { id: string }

const idDeFrase = (uid: string, id: string) => `${uid}.${id}`

/** La pone en el perfil de quien la guardó. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos. */
export async function publicarFrase({ id, texto, fuente }: Pick<FraseFavorita, 'id' | 'texto' | 'fuente'>) {
  const firma = await miFirma()
  const { bd, doc, setDoc } = await nube()
  const frase = FRASE.escribir({ ...firma, texto: texto.trim(), fuente, cuando: Date.now() })
  await misFrases.mientras(
    setDoc(doc(bd, 'frases', idDeFrase(firma.uid, id)), frase),
    ids => [...ids.filter(otro => otro !== id), id],
    firma.uid,
  )
}

export async function despublicarFrase(id: string) {
  const uid = await miUid()
  if (!uid) return
  await misFrases.mientras(retirarFrase(idDeFrase(uid, id)), ids => ids.filter(otro => otro !== id), uid)
}

/** Deja de guardarla. Si estaba en su perfil, antes la quita de ahí: después no tendría con qué. */
export async function dejarDeGuardar(id: string) {
  const uid = await miUid()
  const publicadas = uid ? await misFrases(uid).catch(() => [id]) : []
  if (publicadas.includes(id)) await despublicarFrase(id)
  quitarFavorita(id)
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

/** Cuáles de sus guardadas tiene cada uno en su perfil. */
const misFrases = pregunta(
  async (uid: string) => (await leerFrasesDe(uid, 100)).map(({ id }) => id.slice(idDeFrase(uid, '').length)),
  { dura: 60_000 },
)

/** Las de quien mira. Mientras no se sabe, ninguna. */
export function usarMisFrasesPublicadas(): string[] {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  return usarPregunta(misFrases, yo).valor ?? NINGUNA
}
const NINGUNA: string[] = []

function fraseDe(documento: QueryDocumentSnapshot): FrasePublicada {
  return { id: documento.id, ...FRASE.leer(documento.data()) }
}
