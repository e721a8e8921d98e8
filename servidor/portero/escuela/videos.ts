import type { MotivoDenuncia } from '../../../src/escuela/social/tipos.ts'
import type { Datos } from '../../tipos.ts'
import { crearOrden, porPartes } from '../aSuTiempo.ts'
import type { BaseDelPortero } from '../base.ts'
import { LIMITES } from '../limites.ts'

/** Lo que la gente deja en cada vídeo de la escuela. Las reglas no dejan entrar ahí a nadie: sólo escribe el portero. */
const VIDEOS = 'escuelaSocial'

/** No dice de quién es: eso lo sabe sólo la huella de cada uno. */
export type Denuncia = {
  motivo: MotivoDenuncia | ''
  detalle?: string
  en: number
  /** La hizo una cuenta recién abierta. */
  reciente?: true
}

export type Comentario = {
  uid: string
  nombre: string
  /** Tenía una al escribirlo. */
  foto?: boolean
  texto: string
  en: number
  /** El que abrió el hilo, si éste es una respuesta. */
  padre?: string
  dueno?: boolean
  mg?: number
  denuncias?: Denuncia[]
  /** El sello del correo de cada persona que lo denunció alguna vez: con otra cuenta no cuenta otra vez. */
  denunciaron?: string[]
  /** Hasta que decida quien lleva Pradelo. */
  estado?: 'oculto' | 'borrado'
  borradoPor?: string
}

export interface Video {
  megusta: number
  /** Por su id, del más viejo al más nuevo. */
  comentarios: ReadonlyMap<string, Comentario>
}

/** Lo que una persona hizo en un vídeo, además de comentar. */
export type Huella = {
  nombre?: string
  /** Cuándo dijo que le gusta. */
  gusta?: number
  /** Los comentarios que le gustan, y los que denunció. */
  gustan?: string[]
  denuncio?: string[]
}

interface Cambio {
  megusta?: number
  /** Los que cambian; `undefined` borra. */
  comentarios?: Record<string, Comentario | undefined>
  /** `null` la borra. */
  huella?: Huella | null
}

export const esCaso = ({ estado, denuncias = [] }: Comentario) => estado !== undefined || denuncias.length > 0

export function abrirVideos(base: Pick<BaseDelPortero, 'leer' | 'listar' | 'escribir'>) {
  /** Los que se miraron últimamente: leer un vídeo no cuesta tantas lecturas como comentarios tiene. */
  const enMemoria = new Map<string, Video>()
  /** Los cambios de un vídeo van de uno en uno, y con ellos lo que se trae de la base. */
  const enOrden = crearOrden()

  async function traer(l: string): Promise<Video> {
    const guardado = enMemoria.get(l)
    if (guardado) return guardado
    const [ficha, comentarios] = await Promise.all([
      base.leer(`${VIDEOS}/${l}`),
      base.listar(`${VIDEOS}/${l}/comentarios`),
    ])
    const video = {
      megusta: Number(ficha?.megusta ?? 0),
      comentarios: new Map(comentarios.map(({ id, datos }) => [id, datos as unknown as Comentario])),
    }
    const [masViejo] = enMemoria.keys()
    if (enMemoria.size >= LIMITES.videosEnMemoria) enMemoria.delete(masViejo)
    enMemoria.set(l, video)
    return video
  }

  const huellaDe = async (l: string, uid: string): Promise<Huella> =>
    (await base.leer(`${VIDEOS}/${l}/gente/${uid}`)) ?? {}

  /** Lo que esa persona cambia en un vídeo, decidido con lo que hay en ese momento. */
  const cambiar = (l: string, uid: string, decidir: (video: Video, huella: Huella) => Cambio) =>
    enOrden(l, async () => {
      const [video, antes] = await Promise.all([traer(l), huellaDe(l, uid)])
      const { megusta = video.megusta, comentarios = {}, huella = antes } = decidir(video, antes)
      const cambian = Object.entries(comentarios)
      if (megusta === video.megusta && cambian.length === 0 && huella === antes) return { video, huella }

      const quedan = new Map(video.comentarios)
      for (const [id, comentario] of cambian) {
        if (comentario) quedan.set(id, comentario)
        else quedan.delete(id)
      }
      const escrituras: Record<string, Datos | undefined> = {
        ...Object.fromEntries(cambian.map(([id, datos]) => [`${VIDEOS}/${l}/comentarios/${id}`, datos])),
        ...(huella !== antes && { [`${VIDEOS}/${l}/gente/${uid}`]: huella ?? undefined }),
        [`${VIDEOS}/${l}`]: { megusta, casos: [...quedan.values()].filter(esCaso).length },
      }
      try {
        await porPartes(Object.entries(escrituras), parte => base.escribir(Object.fromEntries(parte)))
      } catch (error) {
        // Puede que se escribiera, o una parte: lo dirá la base.
        enMemoria.delete(l)
        throw error
      }
      const nuevo = { megusta, comentarios: quedan }
      enMemoria.set(l, nuevo)
      return { video: nuevo, huella: huella ?? {} }
    })

  return {
    huellaDe,
    cambiar,
    leer: async (l: string): Promise<Video> => enMemoria.get(l) ?? enOrden(l, () => traer(l)),
    /** Quiénes dejaron algo más que palabras. */
    gente: async (l: string): Promise<(Huella & { uid: string })[]> =>
      (await base.listar(`${VIDEOS}/${l}/gente`)).map(({ id, datos }) => ({ ...datos, uid: id })),

    /** Los que tienen algo, y cuántos comentarios esperan en cada uno a quien lleva Pradelo. */
    todos: async () =>
      (await base.listar(VIDEOS)).map(({ id, datos }) => ({ l: id, casos: Number(datos.casos) })),

    /** De quien ya no tiene cuenta se va lo que le gustaba, y qué denunció. Lo que dijo es también de quien lo leyó. */
    async olvidar(uid: string) {
      for (const { id: l } of await base.listar(VIDEOS)) {
        if (!(await base.leer(`${VIDEOS}/${l}/gente/${uid}`))) continue
        await cambiar(l, uid, ({ megusta, comentarios }, { gusta, gustan = [] }) => ({
          megusta: gusta === undefined ? megusta : megusta - 1,
          comentarios: Object.fromEntries(
            gustan.flatMap(id => {
              const comentario = comentarios.get(id)
              return comentario ? [[id, { ...comentario, mg: (comentario.mg ?? 1) - 1 }]] : []
            }),
          ),
          huella: null,
        }))
      }
    },
  }
}
