/*
 * Chooses the words for someone who arrives before the call opens. The meeting is looked up from
 * the channel and the saved community schedule, then the cases are tried in order: no meeting,
 * already over, due now, later today, further off.
 */
import { comunidadGuardada } from '../comunidad/comunidades/configuracion.ts'
import { enMinutos, proximoDia } from '../comunidad/comunidades/horarios.ts'
import { faltanPara, horaDeInicioLocal, reunionDe, yaTermino } from '../comunidad/comunidades/reuniones.ts'
import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { type EnSala, puedeAbrir } from '../salas/enSala/estado.ts'
import { MINUTOS_DEL_DIA } from '../shell/minutos.ts'

interface CuandoEmpieza {
  titulo: string
  detalle: string
  /** La de hoy ya se cerró: no hay a qué esperar. */
  termino?: boolean
  /** Falta demasiado para quedarse esperando. */
  lejos?: boolean
}

/**
 * Minutes, exclusive: 30 left still counts as worth waiting for, 31 is marked as far.
 */
const SE_ESPERA_MIN = 30

/** Lo que se le dice a quien llega antes: cuánto falta o, si ya es la hora, quién espera a quién. */
export function cuandoEmpieza(sala: EnSala, ahora: Date): CuandoEmpieza {
  const { canal, ficha } = sala
  const cierres = ficha?.cerrada === undefined ? {} : { [canal]: ficha.cerrada }
  const reunion = reunionDe({ canal }, comunidadGuardada().reuniones, cierres)
  if (!reunion) return { titulo: '', detalle: 'La llamada todavía no empieza.' }
  const hora = horaDeInicioLocal(reunion, ahora)
  const faltan = faltanPara(reunion, ahora)
  const laProxima = `La próxima, ${proximoDia(reunion, ahora)} a las ${hora}`
  // Being over is tested before the zero-minute case, so a closed meeting is never announced as
  // waiting to be opened.
  if (yaTermino(reunion, ahora)) return { titulo: 'La de hoy ya terminó', detalle: laProxima, termino: true }
  if (faltan === 0) {
    const titulo = puedeAbrir(sala) ? quienesTeEsperan(sala) : 'Esperando a quien la abra'
    return { titulo, detalle: `Es a las ${hora}` }
  }
  const lejos = faltan > SE_ESPERA_MIN
  if (faltan < MINUTOS_DEL_DIA)
    return { titulo: `Empieza ${enMinutos(faltan)}`, detalle: `A las ${hora}`, lejos }
  // A full day or more away, the countdown is dropped and the next date takes its place.
  return { titulo: '', detalle: laProxima, lejos }
}

function quienesTeEsperan({ enSala, yo }: EnSala): string {
  // The viewer is left out: alone, they read that it is time, not that one person waits.
  const esperan = enSala.filter(({ uid }) => uid !== yo.uid)
  if (esperan.length === 0) return 'Ya es la hora'
  return esperan.length === 1
    ? `Te espera ${primerNombre(esperan[0].nombre) || 'alguien'}`
    : `Te esperan ${esperan.length}`
}
