import type { DocumentData } from 'firebase/firestore'
import { pedirAlPortero } from '../../comunidad/comunidades/portero.ts'
import { recortar } from '../../shell/textos.ts'
import { type Firma, firmaDe, miFirma } from '../cuenta/firma.ts'
import { nube } from '../nube/nube.ts'

export interface ComentarioActividad extends Firma {
  id: string
  texto: string
  cuando: number
}

export const TOPE_COMENTARIO = 500

/** Los de una entrada, el más viejo primero. */
export async function leerComentarios(entrada: string): Promise<ComentarioActividad[]> {
  const { bd, collection, getDocs, limit, orderBy, query } = await nube()
  const { docs } = await getDocs(
    query(collection(bd, 'actividad', entrada, 'comentarios'), orderBy('cuando'), limit(100)),
  )
  // Los que aún no han salido de este aparato los enseña quien los está enviando.
  const enviados = docs.filter(({ metadata }) => !metadata.hasPendingWrites)
  return enviados.map(comentario => comentarioDe(comentario.id, comentario.data()))
}

/** Falla con «vacio», «sin-cuenta» o «sin-perfil» antes de escribir nada. */
export async function comentar(entrada: string, escrito: string): Promise<ComentarioActividad> {
  const texto = recortar(escrito.replace(/[ \t]+\n/g, '\n').trim(), TOPE_COMENTARIO)
  if (!texto) throw new Error('vacio')
  const firma = await miFirma()

  const { addDoc, bd, collection } = await nube()
  const comentario = { ...firma, texto, cuando: Date.now() }
  const nuevo = await addDoc(collection(bd, 'actividad', entrada, 'comentarios'), comentario)
  await contar(entrada, 1)
  return comentarioDe(nuevo.id, comentario)
}

/** Avisa en su teléfono a quien contó lo que se comenta, y dice si le llegará. */
export function avisarDelComentario(entrada: string, comentario: string): Promise<boolean> {
  return pedirAlPortero('/buzon/comentario', { id: entrada, comentario }, { plazo: 5000 }).then(
    () => true,
    () => false,
  )
}

/** Lo borran quien lo escribió y el autor de la entrada. */
export async function borrarComentario(entrada: string, comentario: string) {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, 'actividad', entrada, 'comentarios', comentario))
  await contar(entrada, -1)
}

/** La cuenta que se ve sin abrir los comentarios. Si no se puede cambiar, lo hecho hecho está. */
async function contar(entrada: string, cuantos: 1 | -1) {
  const { bd, doc, increment, updateDoc } = await nube()
  await updateDoc(doc(bd, 'actividad', entrada), { comentarios: increment(cuantos) }).catch(() => {})
}

function comentarioDe(id: string, datos: DocumentData): ComentarioActividad {
  const { texto, cuando } = datos
  return {
    id,
    ...firmaDe(datos),
    texto: texto ?? '',
    cuando: typeof cuando === 'number' ? cuando : 0,
  }
}
