import type { DocumentReference, UpdateData, WriteBatch } from 'firebase/firestore'
import { escuchar, nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { ahoraServidor, conHora } from '../../nube/reloj.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { TOPE_MENSAJE } from '../../personas/chat/hilo.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { recortar } from '../../shell/textos.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { miTokenDeAvisos } from '../llamada/telefono.ts'
import { type CanalChat, canalDe } from './canales.ts'
import { sumarComentario } from './medallas.ts'
import {
  type Cita,
  type Contenido,
  citaDe,
  leerCita,
  MENSAJE,
  type MensajeChat,
  resumenDe,
} from './mensaje.ts'

declare global {
  interface AlPortero {
    '/chat/aviso': { pide: { com: CanalChat; nombre: string; texto: string; miToken: string } }
  }
}

/**
 * Lo que se hace en un chat. Todo se ve ya en este teléfono y sale cuando hay red; cada promesa se cumple cuando el
 * servidor lo tiene, y falla si no lo quiso.
 */

export const enviar = conCuenta(async (uid, com: CanalChat, contenido: Contenido) => {
  usarFuncion('accion:chat')
  const { ruta, deComunidad } = canalDe(com)
  const nombre = usarSesion.getState().yo?.nombre ?? (await leerPerfil(uid).catch(() => null))?.nombre
  const firmado = {
    ...contenido,
    responde: deComunidad ? contenido.responde : undefined,
    uid,
    nombre: nombre || 'Hermano',
    votos: contenido.encuesta && {},
  }
  const { bd, collection, doc, escribirCuandoSePueda } = await nube()
  const nuevo = doc(collection(bd, ruta))
  await conHora(cuando => {
    const mensaje = MENSAJE.escribir({ ...firmado, cuando })
    return escribirCuandoSePueda(bd, lote => lote.set(nuevo, mensaje, { merge: true }))
  })
  sumarComentario(com, uid)
  if (deComunidad) avisar(com, firmado.nombre, contenido)
})

/** A los teléfonos de los demás. Si no les llega, lo verán al abrir el chat. */
async function avisar(com: CanalChat, nombre: string, contenido: Contenido) {
  const texto = contenido.encuesta ? '📊 Encuesta' : resumenDe(contenido)
  const miToken = await miTokenDeAvisos().catch(() => '')
  avisarAlPortero('/chat/aviso', { com, nombre, texto, miToken })
}

/** Si todavía se me deja leerlo. Sin poder preguntarlo, sí. */
export async function sigoDentro(com: CanalChat): Promise<boolean> {
  const { bd, collection, getDocs, limit, query } = await nube()
  const uno = query(collection(bd, canalDe(com).ruta), limit(1))
  return getDocs(uno, { delServidor: true }).then(
    () => true,
    fallo => !sinPermiso(fallo),
  )
}

export function editar(com: CanalChat, id: string, texto: string) {
  return cambiar(com, id, { texto: recortar(texto.trim(), TOPE_MENSAJE), editado: ahoraServidor() })
}

export function borrar(com: CanalChat, id: string) {
  return escribir(com, id, (lote, mensaje) => lote.delete(mensaje))
}

/** Sin ninguna opción, quita el voto. */
export const votar = conCuenta(async (uid, com: CanalChat, id: string, opciones: number[]) => {
  const { deleteField } = await nube()
  await cambiar(com, id, { [`votos.${uid}`]: opciones.length ? opciones.slice(0, 12) : deleteField() })
})

/** Una por persona; sin emoji, se quita. */
export const reaccionar = conCuenta(async (uid, com: CanalChat, id: string, emoji: string | null) => {
  const { deleteField } = await nube()
  await cambiar(com, id, { [`reacciones.${uid}`]: emoji ?? deleteField() })
})

const cambiar = (com: CanalChat, id: string, cambios: UpdateData<object>) =>
  escribir(com, id, (lote, mensaje) => lote.update(mensaje, cambios))

async function escribir(
  com: CanalChat,
  id: string,
  hacer: (lote: WriteBatch, mensaje: DocumentReference) => void,
) {
  const { bd, doc, escribirCuandoSePueda } = await nube()
  await escribirCuandoSePueda(bd, lote => hacer(lote, doc(bd, canalDe(com).ruta, id)))
}

/** Uno solo, por viejo que sea; null si ya no está. */
export const mensajeDe = pregunta(
  async (com: CanalChat, id: string): Promise<MensajeChat | null> => {
    const { bd, doc, getDoc } = await nube()
    const mensaje = await getDoc(doc(bd, canalDe(com).ruta, id))
    return mensaje.exists() ? { ...MENSAJE.leer(mensaje.data()), id } : null
  },
  { dura: 15 * 60_000 },
)

/** Lo deja arriba del chat, a la vista de todos; con null, quita el que haya. */
export async function fijar(com: CanalChat, mensaje: MensajeChat | null) {
  const { bd, deleteDoc, doc, setDoc } = await nube()
  const fijado = doc(bd, 'chats', com, 'fijado', 'actual')
  await (mensaje ? setDoc(fijado, { ...citaDe(mensaje), en: Date.now() }) : deleteDoc(fijado))
}

/** Sólo lo hay en el chat de una comunidad. */
export function escucharFijado(com: CanalChat, avisar: (fijado: Cita | null) => void): () => void {
  if (!canalDe(com).deComunidad) return () => {}
  const sinNada = () => avisar(null)
  return escuchar(
    ({ bd, doc, onSnapshot }) =>
      onSnapshot(
        doc(bd, 'chats', com, 'fijado', 'actual'),
        fijado => avisar(leerCita(fijado.data()) ?? null),
        sinNada,
      ),
    sinNada,
  )
}
