import { soyMiembroDe } from '../comunidad/comunidades/membresia.ts'
import { miTokenDeAvisos } from '../comunidad/llamada/telefono.ts'
import { nube } from '../nube/nube.ts'
import { pedirAlPortero } from '../nube/portero.ts'
import { ahoraServidor } from '../nube/reloj.ts'
import { miUid } from '../nube/sesion.ts'
import { pregunta } from '../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { leerFallo } from '../shell/errores.ts'
import { estaAbierta } from './abierta.ts'
import { leerFicha } from './leerFicha.ts'

declare global {
  interface AlPortero {
    '/avisar-video': {
      pide: { canal: string; titulo: string; miToken?: string }
      da: { llegaron: number; moviles: number }
    }
  }
}

/** Un vídeo que se proyecta para todos en la sala de madrugada, y de qué manera se enteran los que no están en ella. */

const SIN_RED = 'No se pudo avisar. Mira tu conexión.'

/** Lo dice a los teléfonos, sin hacer ruido. Nunca falla: `texto` cuenta cómo fue. */
export async function avisarVideo(canal: string, titulo: string): Promise<{ ok: boolean; texto: string }> {
  try {
    const miToken = (await miTokenDeAvisos()) || undefined
    const { llegaron, moviles } = await pedirAlPortero(
      '/avisar-video',
      { canal, titulo, miToken },
      { siNo: SIN_RED },
    )
    return {
      ok: true,
      texto: `Aviso enviado a ${Number(llegaron) || 0} de ${Number(moviles) || 0} teléfonos.`,
    }
  } catch (fallo) {
    const { mensaje } = leerFallo(fallo)
    if (mensaje === 'sin-cuenta') return { ok: false, texto: 'Hace falta entrar con tu cuenta.' }
    return { ok: false, texto: Object(Object(fallo).cause).estado ? mensaje : SIN_RED }
  }
}

/** En pausa, un vídeo sigue llamando este rato. */
const EN_PAUSA_MS = 20 * 60_000

const soyDeMadrugada = pregunta(() => soyMiembroDe(DEVOCIONAL.id), { dura: Number.POSITIVE_INFINITY })

/** La sala donde lo están viendo ahora, si es para mí. */
export async function videoConAviso(): Promise<{ canal: string; nombre: string } | null> {
  if (!(await miUid()) || !(await soyDeMadrugada())) return null
  const { bd, doc, getDoc } = await nube()
  const { canal, nombre } = DEVOCIONAL
  const sala = leerFicha(canal, (await getDoc(doc(bd, 'salas', canal))).data() ?? {})
  const { video } = sala
  // Una sala que nadie cerró se queda con su vídeo puesto, y no hay nadie en ella.
  if (!estaAbierta(sala) || !video?.aviso) return null
  const sigue = video.estado === 'play' || ahoraServidor() - video.en <= EN_PAUSA_MS
  return sigue ? { canal, nombre: sala.nombre || nombre } : null
}
