import { COMUNIDADES } from '../../shell/comunidades.ts'

/** De quién es un chat: el id de una comunidad, o `celula:`, `disc:` o `familia:` con el del grupo. */
export type CanalChat = string

export interface Canal {
  /** Dónde están sus mensajes. */
  ruta: string
  /** Cómo se llama si nadie dice otra cosa. */
  titulo: string
  /** En los de una comunidad se contesta, se reacciona, hay un mensaje fijado y se cuentan los comentarios. */
  deComunidad: boolean
  /** Quien modera borra también lo de otros. */
  seModera: boolean
}

const GRUPOS: Record<string, { coleccion: string; titulo: string; seModera: boolean }> = {
  celula: { coleccion: 'celulas', titulo: 'Tu célula', seModera: true },
  disc: { coleccion: 'discipulados', titulo: 'Los dos', seModera: false },
  familia: { coleccion: 'familias', titulo: 'Tu familia', seModera: false },
}

export function canalDe(com: CanalChat): Canal {
  const [clase, id] = com.split(':')
  const grupo = id !== undefined && GRUPOS[clase]
  if (grupo) {
    const { coleccion, titulo, seModera } = grupo
    return { ruta: `${coleccion}/${id}/mensajes`, titulo, deComunidad: false, seModera }
  }
  const titulo = COMUNIDADES.find(comunidad => comunidad.id === com)?.nombre ?? ''
  return { ruta: `chats/${com}/mensajes`, titulo, deComunidad: true, seModera: true }
}
