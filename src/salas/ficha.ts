import { POR_LOTE } from '../nube/borrar.ts'
import { escuchar, nube } from '../nube/nube.ts'
import { ahoraServidor, conHora as conHoraBuena } from '../nube/reloj.ts'
import { miUid } from '../nube/sesion.ts'
import { enSilencio } from '../shell/fallos.ts'
import { estaAbierta, SALA_DURA_MS } from './abierta.ts'
import { cambiarSala, salaDe } from './cambiarSala.ts'
import { SALA } from './formas.ts'
import { leerFicha } from './leerFicha.ts'
import { limpiarSalaReabierta, listar } from './limpieza.ts'
import { hayVoz, motorSala } from './motor/motorSala.ts'
import { callaSuGente, conSuGente } from './subgrupos/gente.ts'
import type { CampanaDeSala, FichaSala, LecturaDeSala, PasajeProyectado, VideoDeSala } from './tipos.ts'

/** Null si nunca se abrió. */
export async function leerSala(canal: string): Promise<FichaSala | null> {
  const { bd, doc, getDoc } = await nube()
  return salaDe(await getDoc(doc(bd, 'salas', canal)))
}

export function verSala(
  canal: string,
  avisar: (sala: FichaSala | null) => void,
  fallar?: (error: unknown) => void,
): () => void {
  let vez = 0
  const llego = (ficha: FichaSala | null) => {
    const esta = ++vez
    if (!ficha || !callaSuGente(ficha)) return avisar(ficha)
    conSuGente(ficha).then(entera => esta === vez && avisar(entera))
  }
  const soltar = escuchar(
    ({ bd, doc, onSnapshot }) => onSnapshot(doc(bd, 'salas', canal), foto => llego(salaDe(foto)), fallar),
    fallar,
  )
  return () => {
    vez++
    soltar()
  }
}

/** Sigue las reuniones y llamadas que hay abiertas, la última delante. Con las horas dejan de estarlo: `estaAbierta` lo sabe. */
export function salasAbiertas(avisar: (salas: FichaSala[]) => void, fallar: () => void): () => void {
  return escuchar(({ bd, collection, limit, onSnapshot, orderBy, query, where }) => {
    const recientes = where('desde', '>', ahoraServidor() - SALA_DURA_MS)
    // Los grupos en que se parten no quitan el sitio a las demás.
    const enteras = where('tipo', 'in', ['devocional', 'llamada'])
    return onSnapshot(
      query(collection(bd, 'salas'), enteras, recientes, orderBy('desde', 'desc'), limit(40)),
      ({ docs }) =>
        avisar(docs.map(foto => leerFicha(foto.id, foto.data())).filter(sala => estaAbierta(sala))),
      fallar,
    )
  }, fallar)
}

/** Cuántos hay ahora en su llamada. Quien se fue sin despedirse consta como ausente. */
export async function cuantosHay(canal: string): Promise<number> {
  const { bd, collection, getCountFromServer, query, where } = await nube()
  const dentro = collection(bd, 'salas', canal, 'dentro')
  const [todos, ausentes] = await Promise.all(
    [dentro, query(dentro, where('ausente', '==', true))].map(getCountFromServer),
  )
  return todos.data().count - ausentes.data().count
}

/** Abre la reunión y me hace su anfitrión. Si otro la abrió antes, la deja como está. */
export async function abrirSala(
  canal: string,
  nombre: string,
  tipo: FichaSala['tipo'] = 'devocional',
  campana?: CampanaDeSala,
  /** Sin ellos es para todos. */
  miembros?: string[],
) {
  if (!hayVoz()) throw new Error('solo-en-la-app')
  const anfitrion = await miUid()
  if (!anfitrion) throw new Error('sin-cuenta')
  const abrir = async (desde: number) => {
    const huboOtra = await cambiarSala(canal, (sala, transaccion, documento) => {
      if (estaAbierta(sala)) return false
      transaccion.set(
        documento,
        SALA.escribir({ nombre, anfitrion, abierta: true, desde, tipo, micLibre: true, campana, miembros }),
      )
      return sala !== null
    })
    return { desde, huboOtra }
  }
  const { desde, huboOtra } = await conHoraBuena(abrir)
  if (huboOtra) await enSilencio(limpiarSalaReabierta(canal, anfitrion, desde), 'sala reabierta')
}

/** Cambia un dato de la sala; con null, lo quita. */
async function ponerDato<D extends keyof FichaSala>(canal: string, dato: D, valor: FichaSala[D] | null) {
  const { deleteField } = await nube()
  await cambiarSala(canal, (_sala, transaccion, documento) => {
    transaccion.update(documento, { [dato]: valor ?? deleteField() })
  })
}

/** Si ya había acabado, ahora no se dice cuándo. */
const cerradaEn = (cuando: number, sala: FichaSala | null) => ({
  abierta: false,
  ...(estaAbierta(sala, cuando) && { cerrada: cuando }),
})
export const cerrarSala = (canal: string) =>
  conHoraBuena(cuando =>
    cambiarSala(canal, (sala, transaccion, documento) => {
      transaccion.update(documento, cerradaEn(cuando, sala))
    }),
  )
export const ponerMicLibre = (canal: string, libre: boolean) => ponerDato(canal, 'micLibre', libre)
export const ponerCampana = (canal: string, campana: CampanaDeSala) => ponerDato(canal, 'campana', campana)
export const ponerVideo = (canal: string, video: VideoDeSala | null) => ponerDato(canal, 'video', video)
export const proyectarPasaje = (canal: string, pasaje: PasajeProyectado | null) =>
  ponerDato(canal, 'pasaje', pasaje)
/** Le da un toque a una persona. */
export const tocarCampanita = (canal: string, uid: string) =>
  ponerDato(canal, 'toque', { para: uid, en: ahoraServidor() })

/** Cierra la sala y los grupos en que esté partida, y saca a la gente. */
export const terminarParaTodos = (canal: string) => conHoraBuena(cuando => terminarEn(canal, cuando))
async function terminarEn(canal: string, cuando: number) {
  const { bd, deleteField, doc } = await nube()
  await cambiarSala(canal, async (sala, transaccion, documento) => {
    const canales = sala?.subgrupos?.grupos.map(grupo => grupo.canal) ?? []
    const salas = await Promise.all(canales.map(canal => transaccion.get(doc(bd, 'salas', canal))))
    // La lista la escribe el anfitrión: lo que no salió de esta sala no se cierra con ella.
    const grupos = salas.filter(grupo => grupo.get('padre') === canal)
    // A la vez: de una ya cerrada, quien la dirigió no saca a nadie. Quien no quepa se quita al abrirla otra vez.
    const abiertas = [
      ...(sala?.abierta ? [canal] : []),
      ...grupos.filter(esta => esta.get('abierta')).map(({ id }) => id),
    ]
    const gente = await Promise.all(abiertas.map(cual => listar(cual, 'dentro').catch(() => [])))
    for (const { ref } of gente.flat().slice(0, POR_LOTE)) transaccion.delete(ref)
    for (const { ref } of grupos) transaccion.update(ref, { abierta: false })
    transaccion.update(documento, {
      ...cerradaEn(cuando, sala),
      subgrupos: deleteField(),
      ...(sala?.grabando && { grabando: false }),
    })
  })
}

/** La sala que está grabando este teléfono. */
let grabandoEn: string | undefined

/** Empieza o deja de grabar en este teléfono. Sólo se graba si la sala puede decirlo. */
export async function grabarSala(canal: string, activo: boolean) {
  const grabacion = await motorSala.grabar({ activo, nombre: canal })
  grabandoEn = activo ? canal : undefined
  await ponerDato(canal, 'grabando', activo).catch(async fallo => {
    if (!activo) return
    await soltarGrabacion()
    throw fallo
  })
  return grabacion
}
export const quitarAvisoGrabando = (canal: string) => ponerDato(canal, 'grabando', false)

/** Quien sale deja de grabar, también si va a su grupo, y la sala deja de decir que se graba. Responde si grababa. */
export async function soltarGrabacion(): Promise<boolean> {
  const canal = grabandoEn
  if (!canal) return false
  grabandoEn = undefined
  // El teléfono pudo pararla ya.
  await motorSala.grabar({ activo: false, nombre: canal }).catch(() => {})
  await quitarAvisoGrabando(canal)
  return true
}

type Turno = Omit<LecturaDeSala, 'desde'>
const conHora = (turno: Turno) => ({ ...turno, desde: ahoraServidor() })

export const ponerLectura = (canal: string, turno: Turno) => ponerDato(canal, 'lectura', conHora(turno))
export const quitarLectura = (canal: string) => ponerDato(canal, 'lectura', null)

/** Lleva el vídeo a otro sitio. False, sin tocar nada, si ya no es ése o alguien lo movió antes. */
export function moverVideo(canal: string, visto: VideoDeSala, nuevo: VideoDeSala): Promise<boolean> {
  return cambiarSala(canal, (sala, transaccion, documento) => {
    const sigueIgual = sala?.video?.id === visto.id && sala.video.en === visto.en
    if (sigueIgual) transaccion.update(documento, { video: nuevo })
    return sigueIgual
  })
}

/** Cambia el turno. False, sin tocar nada, si otro teléfono lo cambió antes. */
export function moverLectura(canal: string, esperada: LecturaDeSala, nueva: Turno): Promise<boolean> {
  return cambiarSala(canal, (sala, transaccion, documento) => {
    const sigueIgual = (['trozo', 'lectorUid', 'desde'] as const).every(
      dato => sala?.lectura?.[dato] === esperada[dato],
    )
    if (sigueIgual) transaccion.update(documento, { lectura: conHora(nueva) })
    return sigueIgual
  })
}
