import { comunidadGuardada } from '../comunidad/comunidades/configuracion.ts'
import { enMinutos, proximoDia } from '../comunidad/comunidades/horarios.ts'
import { faltanPara, horaDeInicioLocal, reunionDe } from '../comunidad/comunidades/reuniones.ts'
import { MINUTOS_DEL_DIA } from '../shell/minutos.ts'

/** Lo que se le dice a quien llega antes: cuánto falta o, si ya es la hora, a quién se espera. */
export function cuandoEmpieza(canal: string, ahora: Date) {
  const reunion = reunionDe({ canal }, comunidadGuardada().reuniones)
  if (!reunion) return { titulo: '', detalle: 'La llamada todavía no empieza.' }
  const hora = horaDeInicioLocal(reunion, ahora)
  const faltan = faltanPara(reunion, ahora)
  if (faltan === 0) return { titulo: 'Esperando a quien la abra', detalle: `Es a las ${hora}` }
  if (faltan < MINUTOS_DEL_DIA) return { titulo: `Empieza ${enMinutos(faltan)}`, detalle: `A las ${hora}` }
  return { titulo: '', detalle: `La próxima, ${proximoDia(reunion, ahora)} a las ${hora}` }
}
