import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { borrarDocumentos } from '../../nube/borrar.ts'
import { escuchar, nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { conHora } from '../../nube/reloj.ts'
import { recordar } from '../../nube/sesion.ts'
import { usarSesion, type Yo } from '../../shell/estado/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import type { Mensaje } from '../chat/hilo.ts'
import { CHAT_PRIVADO, MENSAJE_PRIVADO, parDe, type ResumenChat, resumenDe } from './registros.ts'

declare global {
  interface AlPortero {
    '/buzon/privado': { pide: { par: string }; da: { push: boolean } }
  }
}

export type Alguien = Pick<Yo, 'uid' | 'nombre'>

/** Quién puede escribir el primero. A quien ya le escribieron, contesta siempre. */
const PRIVADOS_PARA_TODOS = false
export const usarPuedoEmpezarChats = () => usarSesion(({ esDueno }) => PRIVADOS_PARA_TODOS || esDueno)

type Soltar = () => void
type Fallar = (error: unknown) => void

/** Con quiénes se escribe, lo más nuevo primero. */
export function escucharMisChats(
  yo: string,
  avisar: (chats: ResumenChat[]) => void,
  fallar?: Fallar,
): Soltar {
  return escuchar(({ bd, collection, limit, losRecordados, onSnapshot, orderBy, query, where }) => {
    const mios = query(
      collection(bd, 'privados'),
      where('personas', 'array-contains', yo),
      orderBy('cuando', 'desc'),
    )
    const todos = query(mios, limit(80))
    const contar = (chats: QueryDocumentSnapshot[]) => {
      const resumenes = chats.flatMap(chat => resumenDe(chat.id, chat.data(), yo))
      avisar(resumenes)
      return resumenes
    }
    let soltar: Soltar | undefined = () => {}
    const empezar = async () => {
      const { en = 0, cuantos = 0 } = leerLocalJson<{ en?: number; cuantos?: number }>(ENTEROS, {})
      const sabidos = await losRecordados(todos)
      const bastan = Math.abs(Date.now() - en) < ENTEROS_MS && sabidos.length >= Math.max(1, cuantos)
      if (!soltar) return
      if (!bastan) {
        soltar = onSnapshot(
          todos,
          ({ docs, metadata }) => {
            contar(docs)
            if (!metadata.fromCache)
              recordar(ENTEROS, JSON.stringify({ en: Date.now(), cuantos: docs.length }), yo)
          },
          fallar,
          { includeMetadataChanges: true },
        )
        return
      }
      // Cada mensaje pone su conversación delante. Las que estaban por leer pudieron leerse en otro aparato.
      const chats = contar(sabidos)
      const desde = chats.findLast(({ sinLeer }) => sinLeer)?.cuando ?? chats[0]?.cuando ?? 0
      const nuevos = query(mios, where('cuando', '>=', desde))
      soltar = onSnapshot(nuevos, async () => {
        const ahora = await losRecordados(todos)
        if (soltar) contar(ahora)
      })
    }
    empezar().catch(fallar)
    return () => {
      soltar?.()
      soltar = undefined
    }
  }, fallar)
}
/** Cuándo llegaron todas por última vez, y cuántas eran. Entretanto, sólo lo nuevo. */
const ENTEROS = 'pradelo.privados.enteros'
const ENTEROS_MS = 7 * 86_400_000

/**
 * Sin red, el mensaje espera. Llega a la vez que lo que se ve de él en la lista de los dos. `celula`: aquella en la que uno
 * lidera al otro, si se escriben por ella.
 */
export async function escribir(yo: Alguien, otro: Alguien, escrito: string, celula?: string) {
  const texto = escrito.trim()
  if (!texto) return
  const { bd, collection, doc, escribirCuandoSePueda } = await nube()
  const par = parDe(yo.uid, otro.uid)
  const chat = doc(bd, 'privados', par)
  const resumen = (cuando: number) =>
    CHAT_PRIVADO.escribir({
      personas: [yo.uid, otro.uid].sort(),
      nombres: { [yo.uid]: yo.nombre, [otro.uid]: otro.nombre },
      ultimo: { uid: yo.uid, texto, cuando },
      cuando,
      leido: { [yo.uid]: cuando },
      celula,
    })
  const mensaje = doc(collection(chat, 'mensajes'))
  const empezo = Date.now()
  await conHora(cuando =>
    escribirCuandoSePueda(bd, lote => {
      lote.set(chat, resumen(cuando), { merge: true })
      lote.set(mensaje, MENSAJE_PRIVADO.escribir({ ...yo, texto, cuando }), { merge: true })
    }),
  )
  // El otro pudo leer hasta después de cuando se escribió: lo nuevo para él es que llega ahora.
  if (Date.now() - empezo > TARDE_MS)
    await conHora(llego => escribirCuandoSePueda(bd, lote => lote.set(chat, resumen(llego), { merge: true })))
  avisarAlPortero('/buzon/privado', { par })
}
const TARDE_MS = 5000

/** Ya leyó hasta ahí. El reloj del otro puede ir adelantado: lo suyo también está leído. */
export async function marcarLeido({ par, ultimo }: Pick<ResumenChat, 'par' | 'ultimo'>, yo: string) {
  const { bd, doc, updateDoc } = await nube()
  const hasta = Math.max(Date.now(), ultimo?.cuando ?? 0)
  await updateDoc(doc(bd, 'privados', par), { [`leido.${yo}`]: hasta }).catch(() => {})
}

/** Lo borra quien lo escribió. Devuelve cómo ponerlo otra vez donde estaba. */
export async function borrarMensaje(par: string, { id, ...mensaje }: Mensaje): Promise<() => Promise<void>> {
  const { bd, deleteDoc, doc, setDoc } = await nube()
  const suyo = doc(bd, 'privados', par, 'mensajes', id)
  await deleteDoc(suyo)
  return () => setDoc(suyo, MENSAJE_PRIVADO.escribir({ texto: '', ...mensaje }), { merge: true })
}

/** De quien borra su cuenta no queda nada de lo que escribió. Lo que le escribieron es también de quien lo hizo. */
export async function dejarPrivados(yo: string) {
  const { bd, collection, deleteField, escribirAhora, getDocs, query, where } = await nube()
  const delServidor = { delServidor: true }
  const mios = query(collection(bd, 'privados'), where('personas', 'array-contains', yo))
  for (const chat of (await getDocs(mios, delServidor)).docs) {
    const escritos = await getDocs(
      query(collection(chat.ref, 'mensajes'), where('uid', '==', yo)),
      delServidor,
    )
    await borrarDocumentos(escritos.docs.map(({ ref }) => ref))
    const { nombres, ultimo } = CHAT_PRIVADO.leer(chat.data())
    if (!(yo in nombres)) continue
    await escribirAhora(chat.ref, transaccion =>
      transaccion.update(chat.ref, {
        [`nombres.${yo}`]: deleteField(),
        ...(ultimo?.uid === yo && { ultimo: deleteField() }),
      }),
    )
  }
}
