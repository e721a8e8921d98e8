import { anadirUnaVez } from '../../nube/anadirUnaVez.ts'
import { nube } from '../../nube/nube.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import { conHora, hastaPasadoManana } from '../../nube/reloj.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { FIRMA, miFirma } from '../cuenta/firma.ts'

declare global {
  interface AlPortero {
    '/buzon/comentario': { pide: { id: string; comentario: string }; da: { push: boolean } }
  }
}

export const TOPE_COMENTARIO = 500

export const COMENTARIO = forma({ ...FIRMA, texto: texto(TOPE_COMENTARIO), cuando: numero })
export type ComentarioActividad = De<typeof COMENTARIO> & { id: string }

/** Los cien últimos de una entrada, el más viejo primero. */
export async function leerComentarios(entrada: string): Promise<ComentarioActividad[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  const suyos = collection(bd, 'actividad', entrada, 'comentarios')
  const hasta = where('cuando', '<', hastaPasadoManana())
  const { docs } = await getDocs(query(suyos, hasta, orderBy('cuando', 'desc'), limit(100)))
  // Los que aún no han salido de este aparato los enseña quien los está enviando.
  const enviados = docs.filter(({ metadata }) => !metadata.hasPendingWrites)
  return enviados.map(comentario => ({ id: comentario.id, ...COMENTARIO.leer(comentario.data()) })).reverse()
}

/** Falla con «vacio», «sin-cuenta» o «sin-perfil» antes de escribir nada. */
export async function comentar(entrada: string, escrito: string): Promise<ComentarioActividad> {
  const texto = recortar(escrito.replace(/[ \t]+\n/g, '\n').trim(), TOPE_COMENTARIO)
  if (!texto) throw new Error('vacio')
  const firma = await miFirma()

  const comentario = await conHora(async cuando => {
    const nuevo = { ...firma, texto, cuando }
    // Con su cuenta o nada: el que llegara solo, más tarde, no lo vería nadie.
    const id = await anadirUnaVez(
      `actividad/${entrada}/comentarios`,
      { ...nuevo, ...COMENTARIO.escribir(nuevo) },
      (transaccion, { bd, doc, increment }) =>
        transaccion.update(doc(bd, 'actividad', entrada), { comentarios: increment(1) }),
    )
    return { id, ...nuevo }
  })
  usarFuncion('comentar-actividad')
  return comentario
}

/** Avisa en su teléfono a quien contó lo que se comenta, y dice si le llegará. */
export function avisarDelComentario(entrada: string, comentario: string): Promise<boolean> {
  return pedirAlPortero('/buzon/comentario', { id: entrada, comentario }, { plazo: 5000 }).then(
    () => true,
    () => false,
  )
}

/** Lo borran quien lo escribió, el autor de la entrada y quien modera. */
export async function borrarComentario(entrada: string, comentario: string) {
  const { bd, doc, increment, runTransaction } = await nube()
  const suyo = doc(bd, 'actividad', entrada, 'comentarios', comentario)
  // A la vez que la cuenta, y sólo si otro no lo borró antes: descontado dos veces, no cuadraría nunca más.
  await runTransaction(bd, async transaccion => {
    if (!(await transaccion.get(suyo)).exists()) return
    transaccion.delete(suyo)
    transaccion.update(doc(bd, 'actividad', entrada), { comentarios: increment(-1) })
  })
}
