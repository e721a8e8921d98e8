import { DEVOCIONAL, type DefinicionComunidad } from '../../shell/comunidades.ts'
import { hayLlamada, type Presente } from '../../shell/estado/presentes.ts'
import { NOMBRES_DIAS } from '../../shell/fechas.ts'
import { horaDeMinutos, MINUTOS_DEL_DIA, minutoDelDia, minutosDeHora } from '../../shell/minutos.ts'
import { nombreDeZona } from '../../shell/zonas.ts'
import { comunidadGuardada } from './configuracion.ts'
import { estadoDeReunion, faltanPara, horaDeInicioLocal, type Reunion, reunionDe } from './reuniones.ts'

/** Cuándo se reúne cada comunidad, dicho a la gente y en la hora de su teléfono. */

interface Cuando {
  /** Lo dice su gente, a cualquier hora. «esperando»: ya es la hora y en la llamada no hay nadie, que se sepa. */
  es: 'reunidos' | 'esperando' | 'luego'
  /** «reunidos ahora», «empezaba a las 05:00», «hoy a las 19:00», «viernes a las 19:00» */
  texto: string
}

export function cuandoSeReune(
  comunidad: DefinicionComunidad,
  reunion: Reunion | undefined,
  ahora: Date,
  enSala?: Presente[],
): Cuando {
  if (hayLlamada(enSala)) return { es: 'reunidos', texto: 'reunidos ahora' }
  if (!reunion) return { es: 'luego', texto: comunidad.horario }
  const hora = horaDeInicioLocal(reunion, ahora)
  if (estadoDeReunion(reunion, ahora).estado === 'enVivo')
    return { es: 'esperando', texto: enSala?.length ? 'esperando al anfitrión' : `empezaba a las ${hora}` }
  return { es: 'luego', texto: `${proximoDia(reunion, ahora)} a las ${hora}` }
}

/** El día de la próxima: «hoy», «mañana», «viernes». */
export function proximoDia(reunion: Reunion, ahora: Date): string {
  const dias = Math.floor((minutoDelDia(ahora) + faltanPara(reunion, ahora)) / MINUTOS_DEL_DIA)
  return ['hoy', 'mañana'][dias] ?? NOMBRES_DIAS[(ahora.getDay() + dias) % 7]
}

/** La hora de la reunión, dicha también en su tierra a quien tiene otra: «04:00 (las 05:00 en Caracas)». */
export function horaConSuTierra(reunion: Reunion, ahora = new Date()): string {
  const [aqui, alli] = [horaDeInicioLocal(reunion, ahora), horaDeMinutos(minutosDeHora(reunion.hora))]
  return aqui === alli ? aqui : `${aqui} (las ${alli} en ${nombreDeZona(reunion.zona)})`
}

/** La del devocional; mientras no se sabe de su reunión, la de siempre en su tierra. */
export function horaDelDevocional(): string {
  const reunion = reunionDe(DEVOCIONAL, comunidadGuardada().reuniones)
  return reunion ? horaConSuTierra(reunion) : '05:00 de Caracas'
}

/** «en 59 min», «en 1 h 30 min» */
export function enMinutos(minutos: number): string {
  const horas = Math.floor(minutos / 60)
  const resto = minutos % 60
  if (!horas) return `en ${resto} min`
  return resto ? `en ${horas} h ${resto} min` : `en ${horas} h`
}

/** «5 a. m.» no se parte en dos renglones. */
export function horaSinCortes(texto: string): string {
  return texto.replace(/(\d) ([ap]\.) m\./g, '$1\u00a0$2\u00a0m.')
}
