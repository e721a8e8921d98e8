import { COMUNIDADES, esPrivada } from '../../shell/comunidades.ts'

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
  /** Lo que lee quien no puede abrirlo, porque ya no está en el grupo o nunca estuvo. */
  deFuera: string
  /** Si para entrar hay que hablar con quien lleva las comunidades, lo que se le pide. La frase acaba con su nombre. */
  pide?: string
}

type Grupo = Omit<Canal, 'ruta' | 'deComunidad'> & { coleccion: string }

const GRUPOS: Record<string, Grupo> = {
  celula: {
    coleccion: 'celulas',
    titulo: 'Tu célula',
    seModera: true,
    deFuera: 'Esta célula se cerró, o ya no estás en ella. Si quieres ir a una,',
    pide: 'Me gustaría estar en una célula de Pradelo.',
  },
  disc: {
    coleccion: 'discipulados',
    titulo: 'Los dos',
    seModera: false,
    deFuera: 'Este discipulado terminó. Si quieres caminar con alguien,',
    pide: 'Me gustaría caminar con alguien en un discipulado de Pradelo.',
  },
  familia: {
    coleccion: 'familias',
    titulo: 'Tu familia',
    seModera: false,
    deFuera: 'Ya no estás en esta familia. Si quieres volver, díselo a los tuyos.',
  },
}

export function canalDe(com: CanalChat): Canal {
  const [clase, id] = com.split(':')
  const grupo = id !== undefined && GRUPOS[clase]
  if (grupo) {
    const { coleccion, ...resto } = grupo
    return { ruta: `${coleccion}/${id}/mensajes`, deComunidad: false, ...resto }
  }
  const comunidad = COMUNIDADES.find(comunidad => comunidad.id === com)
  const porInvitacion = comunidad !== undefined && esPrivada(comunidad)
  return {
    ruta: `chats/${com}/mensajes`,
    titulo: comunidad?.nombre ?? '',
    deComunidad: true,
    seModera: true,
    deFuera: porInvitacion
      ? 'Este chat es de quienes van a la reunión, y a ella se va por invitación. Si quieres ir,'
      : 'Este chat es de quienes están en la comunidad. En Juntos ves cómo entrar.',
    pide: porInvitacion ? `Me gustaría ir a la «${comunidad.nombre}» de Pradelo.` : undefined,
  }
}
