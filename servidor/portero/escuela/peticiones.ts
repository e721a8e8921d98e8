/*
 * Answers the requests about what people leave on the school's videos: reading, likes, comments,
 * deletions, reports and moderation. A handler checks the video name and comment id it is sent,
 * gathers what the viewer has liked, reported or blocked, and leaves to the view functions what
 * that person may see. Writes go through `videos.cambiar`, whose callback decides on the state at
 * that moment and returns only what changes: an empty object writes nothing, and a `Negativa`
 * thrown there stops the change before it is written. The handlers share one per-minute counter,
 * kept in memory.
 */
import {
  type CasoModeracion,
  CUENTA_NUEVA_DIAS,
  MAX_DETALLE,
  MAX_TEXTO,
  MOTIVOS,
  puedeVolver,
} from '../../../src/escuela/social/tipos.ts'
import type { Ruta } from '../../../src/nube/portero.ts'
import { nombreBonito } from '../../../src/personas/cuenta/nombreBonito.ts'
import { legible, recortar } from '../../../src/shell/textos.ts'
import { SECCIONES_CON_TUTORIAL } from '../../../src/shell/tutoriales.ts'
import { nombreDe, nombreEn, puede } from '../admision.ts'
import { type Atiende, conCuenta, soloDueno } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { textoDe } from '../cuaderno/lectura.ts'
import { sellar } from '../firma.ts'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'
import { direccionDeFoto } from './foto.ts'
import {
  type abrirVideos,
  type Comentario,
  type Denuncia,
  esCaso,
  type Huella,
  type Video,
} from './videos.ts'
import { esPublico, hilosDe, idDe, loVe, type Ojos, pintar, respuestasDe, totalDe } from './vista.ts'

type RutaSocial = Exclude<Extract<Ruta, `/escuela-social/${string}`>, '/escuela-social/para-todos'>

const MINUTO_MS = 60_000
const DIA_MS = 24 * 60 * MINUTO_MS
/** Las personas que tienen que denunciar un comentario para que los demás dejen de verlo. */
const LO_ESCONDEN = 3
/** Los que ve quien lleva Pradelo cuando pregunta a quiénes les gusta. */
const GUSTOS_A_LA_VISTA = 1000

/** Lo que se dice en los vídeos de la escuela, a quién le gusta y lo que alguien denunció. */
export function peticionesSociales(
  videos: ReturnType<typeof abrirVideos>,
  base: Pick<BaseDelPortero, 'leer' | 'listar'>,
  clave: Buffer,
): Atiende<RutaSocial> {
  // Calling `cabe` also counts the attempt, so it is asked once per request, after the cases that
  // cost nothing.
  const cabe = llevarRitmo()
  const fotoDe = (uid: string) => direccionDeFoto(clave, uid)

  async function ojosDe(l: string, uid: string): Promise<Ojos> {
    const [huella, bloqueados] = await Promise.all([
      videos.huellaDe(l, uid),
      base.listar(`usuarios/${uid}/bloqueados`),
    ])
    return { uid, huella, bloqueados: new Set(bloqueados.map(({ id }) => id)), fotoDe }
  }

  // `delDueno` is declared further down, but here only its type is used. A route missing from both
  // groups therefore shows up as a type error, not as a request without an answer.
  const deTodos = conCuenta<Exclude<RutaSocial, keyof typeof delDueno>>({
    async '/escuela-social/leer'(pide, { persona: { uid } }) {
      const l = videoDe(pide.l)
      const [video, ojos] = await Promise.all([videos.leer(l), ojosDe(l, uid)])
      // An older page brings only threads. The count of likes and the total go with the first one.
      if (pide.antes) return hilosDe(video, ojos, idPedido(pide.antes))
      // `gusta` holds a moment, so the like is in its being there, not in its value.
      const yo = ojos.huella.gusta !== undefined
      return { megusta: video.megusta, yo, total: totalDe(video), ...hilosDe(video, ojos) }
    },

    async '/escuela-social/respuestas'(pide, { persona: { uid } }) {
      const l = videoDe(pide.l)
      const [video, ojos] = await Promise.all([videos.leer(l), ojosDe(l, uid)])
      // Without `despues` the limit is "0". Ids are compared as text, and any time in milliseconds
      // sorts after it, so the replies start from the first.
      return respuestasDe(video, ojos, idPedido(pide.padre), idPedido(pide.despues ?? 0))
    },

    async '/escuela-social/megusta'(pide, { persona: { uid }, en }) {
      const l = videoDe(pide.l)
      // Over the limit nothing changes, but the refusal carries the stored count and whether this
      // person's like stands.
      if (!cabe('gustos', uid, en)) {
        const [{ megusta }, { gusta }] = await Promise.all([videos.leer(l), videos.huellaDe(l, uid)])
        throw despacio('Espera un momento.', { megusta, yo: gusta !== undefined })
      }
      const nombre = await nombreDe(base, uid, nombreEnviado(pide.nombre))
      const si = pide.si === true
      // The request says how it should end up, not "switch it". With 4 likes and none from this
      // person, `si` gives 5 and keeps the moment; the same request again finds it done, returns
      // an empty object and stays at 5.
      const { video } = await videos.cambiar(l, uid, ({ megusta }, huella) =>
        si === (huella.gusta !== undefined)
          ? {}
          : {
              megusta: megusta + (si ? 1 : -1),
              huella: { ...huella, nombre, gusta: si ? en : undefined },
            },
      )
      return { megusta: video.megusta, yo: si }
    },

    async '/escuela-social/megusta-comentario'(pide, { persona: { uid }, en }) {
      const l = videoDe(pide.l)
      const id = idPedido(pide.id)
      const ojos = await ojosDe(l, uid)
      // Serves for the refusal, for deciding inside the change and for the final answer. The like
      // comes from the `huella` passed in, because the one in `ojos` was read before the change
      // and may be old.
      const comoEsta = (video: Video, { gustan }: Huella) => {
        const comentario = video.comentarios.get(id)
        if (!comentario || !loVe(video, comentario, ojos)) throw NO_ESTA
        return { mg: comentario.mg ?? 0, yo: gustan?.includes(id) === true, comentario }
      }
      if (!cabe('gustos', uid, en)) {
        const { mg, yo } = comoEsta(await videos.leer(l), ojos.huella)
        throw despacio('Espera un momento.', { mg, yo })
      }
      const si = pide.si === true
      const { video, huella } = await videos.cambiar(l, uid, (video, huella) => {
        const { mg, yo, comentario } = comoEsta(video, huella)
        if (si === yo) return {}
        // Taking the id out first keeps it from being in the list twice. The list and `mg` change
        // together: `olvidar` later subtracts one for each id it finds here.
        const otros = (huella.gustan ?? []).filter(otro => otro !== id)
        return {
          comentarios: { [id]: { ...comentario, mg: mg + (si ? 1 : -1) } },
          huella: { ...huella, gustan: si ? [...otros, id] : otros },
        }
      })
      const { mg, yo } = comoEsta(video, huella)
      return { mg, yo }
    },

    async '/escuela-social/comentar'(pide, { persona: { uid }, en, esDueno }) {
      const l = videoDe(pide.l)
      // Anything that isn't text counts as empty. Further down, the length in UTF-16 units is
      // looked at first, so a huge text is refused before it is split into characters.
      const texto = typeof pide.texto === 'string' ? legible(pide.texto).trim() : ''
      if (!texto) throw new Negativa(400, 'vacio', 'Escribe algo primero.')
      // Un emoji es una letra, y ocupa dos.
      if (texto.length > MAX_TEXTO * 2 || [...texto].length > MAX_TEXTO)
        throw new Negativa(400, 'largo', `Como mucho ${MAX_TEXTO} caracteres.`)
      const [perfil, dueno, ojos] = await Promise.all([
        base.leer(`usuarios/${uid}`),
        esDueno(),
        ojosDe(l, uid),
      ])
      // The name is copied into the comment. Of the photo only whether there was one is kept, and
      // `pintar` makes its address from the uid. What is false is left out.
      const firma = {
        uid,
        nombre: nombreEn(perfil, nombreEnviado(pide.nombre)),
        foto: Boolean(perfil?.foto) || undefined,
        dueno: dueno || undefined,
      }

      // The callback fills it, with the earlier comment or the new one, or else throws. That is
      // why it can be taken as present after the change.
      let suyo: Comentario | undefined
      const { video } = await videos.cambiar(l, uid, video => {
        const padre = pide.padre ? hiloDe(video, idPedido(pide.padre)) : undefined
        // Quien no supo que llegó lo manda otra vez.
        suyo = [...video.comentarios.values()].find(
          otro =>
            otro.uid === uid &&
            otro.texto === texto &&
            otro.padre === padre &&
            otro.estado !== 'borrado' &&
            en - otro.en < MINUTO_MS,
        )
        // A repeat gets the comment already stored and doesn't use up the limit, which is counted
        // on the next line.
        if (suyo) return {}
        if (!cabe('comentarios', uid, en)) throw despacio('Espera un momento antes de comentar otra vez.')
        const [ultimo = 0] = [...video.comentarios.keys()].slice(-1)
        // The moment is also the id, so it has to be later than the last one. If that is 1000 and
        // the clock says 1000 or 990, this one is 1001. As changes to a video go one at a time,
        // two comments can't take the same number.
        suyo = { ...firma, texto, en: Math.max(en, Number(ultimo) + 1), padre }
        return { comentarios: { [idDe(suyo)]: suyo } }
      })
      return { comentario: pintar(suyo!, ojos), total: totalDe(video) }
    },

    async '/escuela-social/borrar'(pide, { persona: { uid } }) {
      const modera = await puede(base, uid, 'borrar')
      const { video } = await videos.cambiar(videoDe(pide.l), uid, video => {
        const id = idPedido(pide.id)
        const comentario = video.comentarios.get(id)
        // Lo que ya no se ve está como se pedía. Lo que borró quien modera no lo quita su autor: lo espera quien lleva Pradelo.
        if (!comentario || comentario.estado === 'borrado') return {}
        // Being the author is looked at before being a moderator: someone who moderates and
        // deletes their own comment takes this path, replies included.
        if (comentario.uid === uid) return { comentarios: sinHilo(video, comentario, uid) }
        if (!modera)
          throw new Negativa(403, 'sin-permiso', 'Sólo lo borra quien lo escribió, o quien modera.')
        // Marked, not removed: the text and reports stay for the owner to decide. Its replies
        // aren't touched, but they stop being seen because the view also looks at the comment that
        // opened the thread.
        return { comentarios: { [id]: { ...comentario, estado: 'borrado', borradoPor: uid } } }
      })
      return { total: totalDe(video) }
    },

    async '/escuela-social/denunciar'(pide, { persona: { uid, correo, creada }, en }) {
      const l = videoDe(pide.l)
      const ojos = await ojosDe(l, uid)
      await videos.cambiar(l, uid, (video, huella) => {
        const id = idPedido(pide.id)
        const { denuncio = [] } = huella
        // Cada persona cuenta una vez, también después de que se revise.
        if (denuncio.includes(id)) return {}
        const comentario = video.comentarios.get(id)
        if (!comentario || !loVe(video, comentario, ojos)) throw NO_ESTA
        if (comentario.uid === uid)
          throw new Negativa(400, 'propio', 'No puedes denunciar tu propio comentario.')
        if (!cabe('denuncias', uid, en)) throw despacio('Espera un momento antes de denunciar otro.')
        const yaNoLoVe = { ...huella, denuncio: [...denuncio, id] }
        const { denunciaron = [] } = comentario
        const sello = sellar(clave, 'denuncia', `${l} ${id} ${correo}`)
        // The same email from another account: this account stops seeing the comment, but no
        // report is added.
        if (denunciaron.includes(sello)) return { huella: yaNoLoVe }
        // This inner `clave` is the reason's, not the signing key. An unknown reason is stored as
        // an empty one, and the report still counts.
        const motivo = MOTIVOS.find(({ clave }) => clave === pide.motivo)?.clave ?? ''
        const detalle = textoDe(pide.detalle, MAX_DETALLE * 2) || undefined
        const reciente = en - creada < CUENTA_NUEVA_DIAS * DIA_MS || undefined
        const denuncias: Denuncia[] = [...(comentario.denuncias ?? []), { motivo, detalle, en, reciente }]
        // Reports from new accounts are kept but don't add up. Two ordinary ones and one recent
        // make 2, and it stays visible; another ordinary one makes 3 and hides it. The owner's
        // comments aren't hidden this way.
        const loEsconden = denuncias.filter(una => !una.reciente).length >= LO_ESCONDEN && !comentario.dueno
        const estado = loEsconden ? 'oculto' : comentario.estado
        return {
          comentarios: {
            [id]: { ...comentario, denuncias, denunciaron: [...denunciaron, sello], estado },
          },
          huella: yaNoLoVe,
        }
      })
      return {}
    },
  })

  const delDueno = soloDueno({
    async '/escuela-social/megustas'(pide) {
      const gente = await videos.gente(videoDe(pide.l))
      // People who only liked comments or reported them are in `gente` too; without `gusta` they
      // drop out.
      const lista = gente
        .flatMap(({ uid, nombre = '', gusta }) => (gusta === undefined ? [] : { uid, nombre, en: gusta }))
        .sort((uno, otro) => otro.en - uno.en)
      return { lista: lista.slice(0, GUSTOS_A_LA_VISTA), total: lista.length }
    },

    async '/escuela-social/moderacion'(_, { persona: { uid } }) {
      // `casos` is recalculated with each write to a video, so those with nothing pending needn't
      // have their comments read.
      const conCasos = (await videos.todos()).filter(({ casos }) => casos > 0)
      const porVideo = await Promise.all(
        conCasos.map(async ({ l }) => {
          const video = await videos.leer(l)
          return [...video.comentarios.values()]
            .filter(esCaso)
            .map(comentario => casoDe(l, video, comentario, uid))
        }),
      )
      const casos = porVideo.flat().sort((uno, otro) => otro.en - uno.en)
      const borrados = casos.filter(({ estado }) => estado === 'borrado').length
      return { casos, denunciados: casos.length - borrados, borrados }
    },

    async '/escuela-social/moderar'(pide, { persona: { uid } }) {
      const { accion } = pide
      if (accion !== 'restaurar' && accion !== 'purgar')
        throw new Negativa(400, 'no-vale', 'Eso no se puede hacer con un comentario.')
      await videos.cambiar(videoDe(pide.l), uid, video => {
        const id = idPedido(pide.id)
        const comentario = video.comentarios.get(id)
        if (!comentario) throw NO_ESTA
        if (accion === 'purgar') return { comentarios: sinHilo(video, comentario) }
        if (!puedeVolver(quienLoBorro(video, comentario, uid)))
          throw new Negativa(
            409,
            'no-vuelve',
            'Lo borró quien lo escribió, o quien abrió su hilo: ya no puede volver.',
          )
        // `denunciaron` stays in `limpio`: the count of reports starts from zero, but whoever
        // already reported it can't add another.
        const { estado, borradoPor, denuncias, ...limpio } = comentario
        return { comentarios: { [id]: limpio } }
      })
      return {}
    },
  })

  return { ...deTodos, ...delDueno }
}

/**
 * The same answer for a comment that doesn't exist and for one this person can't see, so the two
 * can't be told apart.
 */
const NO_ESTA = new Negativa(404, 'no-esta', 'Ese comentario ya no está.')
const despacio = (porque: string, datos?: object) => new Negativa(429, 'despacio', porque, datos)

/** Una lección, la historia de un módulo o un tutorial. */
const VIDEO = new RegExp(`^(([1-9]|1[0-2])\\.[1-9]|h([1-9]|1[0-2])|t-(${SECCIONES_CON_TUTORIAL.join('|')}))$`)

/**
 * The name becomes part of a database path, so only the known ones get through: "12.9" passes,
 * "13.1" and "1.0" don't.
 */
function videoDe(l: unknown): string {
  if (typeof l === 'string' && VIDEO.test(l)) return l
  throw new Negativa(404, 'no-existe', 'Ese vídeo no existe.')
}

/**
 * Only the type is checked here. Whether the comment exists is seen by whoever looks it up in the
 * video.
 */
function idPedido(id: unknown): string {
  if (typeof id === 'string' || typeof id === 'number') return String(id)
  throw new Negativa(400, 'no-vale', 'No se sabe qué comentario es.')
}

/** Sólo vale para quien aún no tiene perfil. */
const nombreEnviado = (nombre: unknown) => recortar(nombreBonito(textoDe(nombre, 200)), 40) || undefined

/** El hilo de lo que se contesta, que puede ser ya una respuesta. */
function hiloDe(video: Video, id: string): string {
  const comentario = video.comentarios.get(id)
  if (!comentario || !esPublico(video, comentario))
    throw new Negativa(404, 'sin-padre', 'Ese comentario ya no está.')
  // Threads have a single level: answering 2000, which is itself a reply to 1000, hangs from 1000.
  // The view relies on this, as it looks only one step up.
  return comentario.padre ?? id
}

/** Sus respuestas, y él el último: a medias, se puede repetir. Si lo borra su autor, lo que alguien tiene que revisar espera. */
const sinHilo = ({ comentarios }: Video, comentario: Comentario, autor?: string) => {
  const suyas = [...comentarios.values()].filter(({ padre }) => padre === idDe(comentario))
  // `undefined` deletes. When the author deletes, a reported reply is kept as deleted, and if a
  // moderator had already removed it, that name stays. Without `autor`, when purging, nothing is
  // kept.
  const queda = (uno: Comentario): Comentario | undefined =>
    autor && esCaso(uno) ? { ...uno, estado: 'borrado', borradoPor: uno.borradoPor ?? autor } : undefined
  return Object.fromEntries([...suyas, comentario].map(uno => [idDe(uno), queda(uno)]))
}

function quienLoBorro({ comentarios }: Video, { uid, padre, borradoPor }: Comentario, yo: string) {
  const hilo = padre === undefined ? undefined : comentarios.get(padre)
  // The thread goes first: a reply can't be seen without it, whoever deleted the reply. If a
  // moderator deleted the thread, the reply is judged by its own `borradoPor`.
  if (padre !== undefined && (!hilo || hilo.borradoPor === hilo.uid)) return 'hilo'
  if (!borradoPor) return undefined
  return borradoPor === yo ? 'tu' : borradoPor === uid ? 'autor' : 'modera'
}

function casoDe(l: string, video: Video, comentario: Comentario, yo: string): CasoModeracion {
  const { padre, estado = 'visible', nombre, en, texto, denuncias = [] } = comentario
  return {
    l,
    id: idDe(comentario),
    padre,
    estado,
    nombre,
    en,
    texto,
    denuncias: denuncias.length,
    motivos: denuncias,
    borradoPor: quienLoBorro(video, comentario, yo),
  }
}

/** Cuántas veces hizo algo cada uno en el minuto que corre. */
function llevarRitmo() {
  const topes = {
    gustos: LIMITES.gustosPorMinuto,
    comentarios: LIMITES.comentariosPorMinuto,
    denuncias: LIMITES.denunciasPorMinuto,
  }
  let minuto = 0
  let veces = new Map<string, number>()
  return (que: keyof typeof topes, uid: string, en: number) => {
    // Minutes are those of the clock, not the last sixty seconds: what was used up at 12:00:59 is
    // available again at 12:01:00. Changing minute empties everyone's counts, so the map doesn't
    // keep growing.
    const ahora = Math.floor(en / MINUTO_MS)
    if (ahora !== minuto) {
      minuto = ahora
      veces = new Map()
    }
    // Refused attempts count too. With a limit of 10, the tenth passes and the eleventh doesn't.
    const van = (veces.get(`${que} ${uid}`) ?? 0) + 1
    veces.set(`${que} ${uid}`, van)
    return van <= topes[que]
  }
}
