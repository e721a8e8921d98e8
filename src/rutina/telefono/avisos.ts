import { Capacitor, registerPlugin } from '@capacitor/core'
import { leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { frenoDeAlarmas } from './freno.ts'
import { avisarDePermiso } from './permisos.ts'

/**
 * Los avisos que el teléfono enseña a su hora aunque Pradelo esté cerrada. Cada número es de alguien:
 *
 *   880001           cumpleaños de hoy               canal «cumpleanos»
 *   881000 a 889999  eventos a los que se va         canal «eventos»
 *   890000 a 890099  vigilias                        canal «eventos»
 *   890600 a 890613  rachas por perder               canal «rachas»
 *   890620           se acaban las alarmas           canal «alarmas-brisel-v2»
 *   890700 a 890769  repasos de los planes           canal «alarmas-brisel-v2»
 *   997001           acaba el tiempo de un grupo     canal «grupos-brisel»
 */
export interface AvisoLocal {
  id: number
  channelId: string
  title: string
  body: string
  schedule: { at: Date; allowWhileIdle?: true }
  smallIcon?: string
  iconColor?: string
}

export interface Canal {
  id: string
  name: string
  description: string
  /** De 1 a 5: con 4 suena, y con 5 también se asoma a la pantalla. */
  importance: number
  /** 1: entero con el teléfono bloqueado. */
  visibility: 1
  vibration?: boolean
  lights?: boolean
}

interface Numerados {
  notifications: { id: number }[]
}

const LocalNotifications = registerPlugin<{
  schedule(lista: { notifications: AvisoLocal[] }): Promise<unknown>
  getPending(): Promise<Numerados>
  cancel(cuales: Numerados): Promise<void>
  getDeliveredNotifications(): Promise<Numerados>
  removeDeliveredNotifications(cuales: Numerados): Promise<void>
  createChannel(canal: Canal): Promise<void>
  deleteChannel(cual: { id: string }): Promise<void>
  checkPermissions(): Promise<{ display: string }>
  requestPermissions(): Promise<{ display: string }>
}>('LocalNotifications')

export const esAppNativa = () => Capacitor.isNativePlatform()

/** El dibujo con que salen en la barra del teléfono. */
export const CON_GEMA = { smallIcon: 'ic_stat_brisel', iconColor: '#c08e2e' }

/** El de la rutina: lo prepara `pedirPermisoAvisos`. */
export const CANAL_DE_RUTINA = 'alarmas-brisel-v2'

/** Más pendientes, y Android puede cerrar la aplicación. */
const MAX_PENDIENTES = 40

/** Pone los que quepan, los primeros antes, y responde cuántos. Uno con el número de otro pendiente lo sustituye. */
export async function programarAvisos(avisos: AvisoLocal[]): Promise<number> {
  if (avisos.length === 0 || frenoDeAlarmas()) return 0
  const otros = (await avisosPendientes()).filter(id => !avisos.some(aviso => aviso.id === id)).length
  const caben = avisos.slice(0, Math.max(0, MAX_PENDIENTES - otros))
  if (caben.length > 0) await LocalNotifications.schedule({ notifications: caben })
  return caben.length
}

/** Los números de los que aún no se han enseñado. */
export async function avisosPendientes(): Promise<number[]> {
  return (await LocalNotifications.getPending()).notifications.map(({ id }) => id)
}

export function cancelarAvisos(...ids: number[]): Promise<void> {
  return LocalNotifications.cancel({ notifications: ids.map(id => ({ id })) })
}

/** Crear uno que ya existe no cambia nada. */
export function crearCanal(canal: Omit<Canal, 'visibility'>): Promise<void> {
  return LocalNotifications.createChannel({ ...canal, visibility: 1 })
}

/** Por donde la sala cuenta que proyectan algo, sin hacer ruido. */
export async function crearCanalSuave() {
  if (!esAppNativa()) return
  const canal = {
    id: 'avisos-suaves',
    name: 'Avisos sin sonido',
    description: 'Cuando proyectan un vídeo en la sala del devocional',
    importance: 2,
    vibration: false,
  }
  await enSilencio(crearCanal(canal), 'avisos')
}

/** Pide permiso para avisar, si falta, y prepara el canal de las alarmas. */
export async function pedirPermisoAvisos(): Promise<{ avisos: boolean; error: string | null }> {
  if (!esAppNativa()) return { avisos: false, error: null }
  try {
    let { display } = await LocalNotifications.checkPermissions()
    if (display !== 'granted') {
      display = (await LocalNotifications.requestPermissions()).display
      avisarDePermiso()
    }
    await LocalNotifications.deleteChannel({ id: 'alarmas-brisel' }).catch(() => {})
    await crearCanal({
      id: CANAL_DE_RUTINA,
      name: 'Alarmas de la rutina',
      description: 'Los avisos de cada bloque del día',
      importance: 5,
      vibration: true,
      lights: true,
    })
    return { avisos: display === 'granted', error: null }
  } catch (fallo) {
    return { avisos: false, error: leerFallo(fallo).mensaje || JSON.stringify(fallo) }
  }
}

/** Los números que ya no usa nadie: quedaron de versiones viejas. */
const DE_NADIE = 880_000

export async function cancelarAvisosPendientes() {
  if (!esAppNativa()) return
  const cancelar = async () => {
    const viejos = (await avisosPendientes()).filter(id => id < DE_NADIE)
    if (viejos.length > 0) await cancelarAvisos(...viejos)
  }
  await enSilencio(cancelar(), 'avisos')
}

const ABRIR = 890_620

export const ABRE_PRADELO = 'Abre Pradelo para que siga despertándote'

/** El teléfono sólo tiene las alarmas de unos días: a quien no abre la aplicación se le dice antes de que se acaben. */
export async function avisarDeAbrir(cuando: Date | undefined) {
  if (!esAppNativa()) return
  const aviso = {
    id: ABRIR,
    channelId: CANAL_DE_RUTINA,
    title: ABRE_PRADELO,
    body: 'A tu teléfono se le acaban las alarmas. Con abrirla un momento, recibe las siguientes.',
    ...CON_GEMA,
  }
  const avisar: Promise<unknown> = cuando
    ? programarAvisos([{ ...aviso, schedule: { at: cuando, allowWhileIdle: true } }])
    : cancelarAvisos(ABRIR)
  await enSilencio(avisar, 'avisos')
}

const FIN_DE_GRUPO = 997001

/** A su hora llama a quien está en un grupo de la sala con la aplicación escondida. */
export async function programarFinDelGrupo(hasta: number | undefined, nombreGrupo: string) {
  if (hasta && hasta >= Date.now() + 5000)
    await avisarFinDeGrupo(`Terminó el tiempo del ${nombreGrupo}`, hasta)
}

export async function avisarFinDeGrupoYa(titulo: string) {
  await avisarFinDeGrupo(titulo, Date.now() + 500)
}

async function avisarFinDeGrupo(title: string, cuando: number) {
  if (!esAppNativa()) return
  const avisar = async () => {
    await crearCanal({
      id: 'grupos-brisel',
      name: 'Subgrupos del devocional',
      description: 'Cuando termina el tiempo de tu grupo',
      importance: 4,
      vibration: true,
    })
    await cancelarAvisos(FIN_DE_GRUPO).catch(() => {})
    await programarAvisos([
      {
        id: FIN_DE_GRUPO,
        channelId: 'grupos-brisel',
        title,
        body: 'Toca para volver a la sala principal.',
        schedule: { at: new Date(cuando), allowWhileIdle: true },
        ...CON_GEMA,
      },
    ])
  }
  await enSilencio(avisar(), 'avisos')
}

export async function quitarAvisoDeGrupo() {
  if (!esAppNativa()) return
  const quitar = async () => {
    await cancelarAvisos(FIN_DE_GRUPO)
    const { notifications } = await LocalNotifications.getDeliveredNotifications()
    await LocalNotifications.removeDeliveredNotifications({
      notifications: notifications.filter(({ id }) => id === FIN_DE_GRUPO),
    })
  }
  await enSilencio(quitar(), 'avisos')
}
