import { create } from 'zustand'
import { dondeEstaElPortero } from '../../nube/portero.ts'
import { alCambiarDeCuenta, huboSesion, miUid, recordar } from '../../nube/sesion.ts'
import { leerFicha } from '../../personas/cuenta/moderar.ts'
import { permisosDeFicha } from '../../personas/cuenta/permisos.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { cambiarComentario, juntarRespuestas, meterRespuesta, quitarComentario } from './lista.ts'
import { type FalloSocial, pedirSocial } from './pedir.ts'
import type {
  ComentarioEscuela,
  GustosEscuela,
  MasComentarios,
  ModeracionEscuela,
  MotivoDenuncia,
  SocialEscuela,
} from './tipos.ts'

/** Lo que acaba bien, o por qué no, dicho para la persona. */
export type Hecho<T = object> = ({ ok: true } & T) | { ok: false; porque: string }

const DURA_MS = 45_000
const DURA_EL_FALLO_MS = 30_000

interface Guardado {
  en: number
  datos: SocialEscuela | null
  /** No se pudo leer otra vez: los datos son los de antes. */
  perdido?: true
}

const usarGuardados = create<Record<string, Guardado | undefined>>(() => ({}))
// Lo que le gusta a alguien, y lo que es suyo, no es de quien entre después.
alCambiarDeCuenta(() => usarGuardados.setState({}, true))

/** Lo último que se supo de ese vídeo: `null`, que no se pudo leer; sin valor, si no se sabe o es viejo. */
export function socialGuardado(l: string): SocialEscuela | null | undefined {
  const guardado = usarGuardados.getState()[l]
  if (!guardado) return undefined
  const datos = guardado.perdido ? null : guardado.datos
  return Date.now() - guardado.en < (datos ? DURA_MS : DURA_EL_FALLO_MS) ? datos : undefined
}

/** Lo que se sabe de ese vídeo, al día con lo que aquí se cambia: `null`, que no se pudo leer. Leerlo, con `leerSocial`. */
export const usarSocial = (l: string): SocialEscuela | null | undefined =>
  usarGuardados(guardados => guardados[l]?.datos)

/** Lo que cambia aquí no hace más nuevo lo demás. */
function apuntar(l: string, cambio: (datos: SocialEscuela) => SocialEscuela) {
  const guardado = usarGuardados.getState()[l]
  if (guardado?.datos) usarGuardados.setState({ [l]: { ...guardado, datos: cambio(guardado.datos) } })
}

export async function leerSocial(l: string, forzar = false): Promise<SocialEscuela | null> {
  const guardado = forzar ? undefined : socialGuardado(l)
  if (guardado !== undefined) return guardado
  const leido = await pedirSocial('leer', { l })
  const en = Date.now()
  if (!leido.ok || !('megusta' in leido.datos)) {
    const datos = usarGuardados.getState()[l]?.datos ?? null
    usarGuardados.setState({ [l]: { en, datos, perdido: true } })
    return null
  }
  const datos = { ...leido.datos, lista: conFotos(leido.datos.lista) }
  usarGuardados.setState({ [l]: { en, datos } })
  return datos
}

/** Los que siguen a ese, que es el más viejo que se tiene. */
export async function masComentarios(l: string, antes: string): Promise<MasComentarios | null> {
  const llegan = masDe(await pedirSocial('leer', { l, antes }))
  if (llegan)
    apuntar(l, datos => {
      const nuevos = llegan.lista.filter(({ id }) => !datos.lista.some(otro => otro.id === id))
      return { ...datos, lista: [...datos.lista, ...nuevos], mas: llegan.mas }
    })
  return llegan
}

/** Las que siguen a `despues` en ese hilo: la `ultimaSeguida` de las que se tienen. */
export async function masRespuestas(
  l: string,
  padre: string,
  despues: string | 0,
): Promise<MasComentarios | null> {
  const llegan = masDe(await pedirSocial('respuestas', { l, padre, despues }))
  for (const { id } of llegan?.lista ?? []) recienEscritas.delete(id)
  if (llegan) cambiarLista(l, lista => juntarRespuestas(lista, padre, llegan))
  return llegan
}

/** Se enseñan al final de su hilo, aunque entre ellas y las anteriores falten otras por traer. */
const recienEscritas = new Set<string>()

/** Hasta qué respuesta se tienen todas; 0, si no se tiene ninguna. */
export const ultimaSeguida = (resp: readonly ComentarioEscuela[] = []): string | 0 =>
  resp.findLast(({ id }) => !recienEscritas.has(id))?.id ?? 0

const masDe = (leido: { ok: true; datos: MasComentarios } | FalloSocial) =>
  leido.ok ? { lista: conFotos(leido.datos.lista), mas: Boolean(leido.datos.mas) } : null

/** El portero no sabe en qué dirección se le ve: dice la de sus fotos sin ella. */
const conFotos = (lista: ComentarioEscuela[] = []): ComentarioEscuela[] =>
  lista.map(comentario => ({
    ...comentario,
    foto: comentario.foto && dondeEstaElPortero() + comentario.foto,
    resp: comentario.resp && conFotos(comentario.resp),
  }))

/** Cómo quedó de verdad, también si se pidió demasiadas veces; `null`, si no se sabe. */
export async function darMeGusta(l: string, si: boolean, nombre = '') {
  const { megusta, yo } = Object((await pedirSocial('megusta', { l, si, nombre })).datos)
  if (typeof megusta !== 'number' || typeof yo !== 'boolean') return null
  apuntar(l, datos => ({ ...datos, megusta, yo }))
  return { megusta, yo }
}

export async function darMeGustaComentario(l: string, id: string, si: boolean) {
  const { mg, yo } = Object((await pedirSocial('megusta-comentario', { l, id, si })).datos)
  if (typeof mg !== 'number' || typeof yo !== 'boolean') return null
  cambiarLista(l, lista => cambiarComentario(lista, id, comentario => ({ ...comentario, mg, yo })))
  return { mg, yo }
}

/** A quiénes les gusta, para quien lleva Pradelo. */
export async function quienesMeGusta(l: string): Promise<GustosEscuela | null> {
  const leido = await pedirSocial('megustas', { l })
  return leido.ok && Array.isArray(leido.datos.lista) ? leido.datos : null
}

/** `padre` es lo que se contesta, que puede ser ya una respuesta. */
export async function comentar(
  l: string,
  texto: string,
  nombre: string,
  padre?: string,
): Promise<Hecho<{ comentario: ComentarioEscuela; total: number }>> {
  const enviado = await pedirSocial('comentar', { l, texto, nombre, ...(padre && { padre }) })
  if (!enviado.ok || !enviado.datos.comentario)
    return no(enviado, {
      401: 'Entra con tu cuenta para comentar.',
      despacio: 'Espera un momento antes de comentar otra vez.',
      largo: 'Como mucho 500 caracteres.',
      'sin-padre': 'Ese comentario ya no está.',
      0: SIN_CONEXION,
      otro: 'No se pudo enviar. Inténtalo otra vez.',
    })
  const { total } = enviado.datos
  const [comentario] = conFotos([enviado.datos.comentario])
  if (comentario.padre) recienEscritas.add(comentario.id)
  apuntar(l, datos => ({
    ...datos,
    total,
    lista: comentario.padre
      ? meterRespuesta(datos.lista, comentario)
      : [comentario, ...quitarComentario(datos.lista, comentario.id)],
  }))
  return { ok: true, comentario, total }
}

export async function borrarComentario(l: string, id: string): Promise<Hecho<{ total: number }>> {
  const borrado = await pedirSocial('borrar', { l, id })
  if (!borrado.ok)
    return { ok: false, porque: borrado.porque || (borrado.estado ? 'No se pudo borrar.' : 'Sin conexión.') }
  const { total } = borrado.datos
  apuntar(l, datos => ({ ...datos, total, lista: quitarComentario(datos.lista, id) }))
  return { ok: true, total }
}

export async function denunciarComentario(
  l: string,
  id: string,
  motivo: MotivoDenuncia | '',
  detalle: string,
): Promise<Hecho> {
  const enviado = await pedirSocial('denunciar', { l, id, motivo, detalle })
  if (!enviado.ok)
    return no(enviado, {
      401: 'Entra con tu cuenta para denunciar.',
      despacio: 'Espera un momento antes de denunciar otro.',
      propio: 'No puedes denunciar tu propio comentario.',
      'no-esta': 'Ese comentario ya no está.',
      0: SIN_CONEXION,
      otro: 'No se pudo enviar la denuncia.',
    })
  // Deja de verlo quien denuncia; los demás lo siguen contando.
  cambiarLista(l, lista => quitarComentario(lista, id))
  return { ok: true }
}

/** Lo denunciado y lo borrado, para quien lleva Pradelo. */
export async function leerModeracion(): Promise<ModeracionEscuela | null> {
  const leido = await pedirSocial('moderacion', {})
  return leido.ok && Array.isArray(leido.datos.casos) ? leido.datos : null
}

export async function moderar(l: string, id: string, accion: 'restaurar' | 'purgar'): Promise<Hecho> {
  const hecho = await pedirSocial('moderar', { l, id, accion })
  if (!hecho.ok)
    return { ok: false, porque: hecho.porque || (hecho.estado ? 'No se pudo hacer.' : SIN_CONEXION) }
  usarGuardados.setState({ [l]: undefined })
  return { ok: true }
}

const SIN_CONEXION = 'Sin conexión. Inténtalo en un rato.'

function cambiarLista(l: string, cambio: (lista: ComentarioEscuela[]) => ComentarioEscuela[]) {
  apuntar(l, datos => ({ ...datos, lista: cambio(datos.lista) }))
}

/** La frase de ese fallo, por su estado o por su código. */
function no(
  fallo: FalloSocial | { ok: true },
  frases: Record<string, string> & { otro: string },
): { ok: false; porque: string } {
  const porque = fallo.ok ? undefined : (frases[fallo.estado] ?? frases[fallo.error])
  return { ok: false, porque: porque ?? frases.otro }
}

const BORRA = 'pradelo:escuela-borra'
const HORA_MS = 60 * 60_000

/** Si a quien mira se le enseña cómo borrar lo de otros. Si puede, lo decide el portero. */
export async function puedoBorrarAjenos(): Promise<boolean> {
  if (usarSesion.getState().esDueno) return true
  const { si, en } = Object(leerLocalJson<unknown>(BORRA, {}))
  if (typeof si === 'boolean' && Date.now() - en < (si ? 12 : 3) * HORA_MS) return si
  if (!huboSesion()) return false
  try {
    const yo = await miUid()
    if (!yo) return false
    const puede = permisosDeFicha(await leerFicha(yo))?.borrar === true
    recordar(BORRA, JSON.stringify({ si: puede, en: Date.now() }), yo)
    return puede
  } catch {
    return false
  }
}
