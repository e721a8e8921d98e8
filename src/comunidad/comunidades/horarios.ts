import { COMUNIDADES, type DefinicionComunidad, esPrivada } from '../../shell/comunidades.ts'
import { NOMBRES_DIAS } from '../../shell/fechas.ts'
import { comunidadGuardada } from './configuracion.ts'
import type { Presente } from './presencia.ts'
import {
  diasLocales,
  estadoDeReunion,
  horaDeFinLocal,
  horaDeInicioLocal,
  type Reunion,
  reunionDe,
} from './reuniones.ts'

/** Cuándo se reúne cada comunidad, dicho a la gente y en la hora de su teléfono. */

/** Si se reúne ahora una comunidad de la que se puede hablar a cualquiera. */
export function hayReunionEnVivo(ahora: Date, { reuniones } = comunidadGuardada()): boolean {
  return COMUNIDADES.some(comunidad => {
    const reunion = esPrivada(comunidad) ? undefined : reunionDe(comunidad, reuniones)
    return reunion && estadoDeReunion(reunion, ahora).estado === 'enVivo'
  })
}

/** «Reunidos ahora», también a deshora si hay alguien en la llamada; «Hoy a las 19:00 · en 3 h» o su horario. */
export function cuandoSeReune(
  comunidad: DefinicionComunidad,
  reunion: Reunion | undefined,
  ahora: Date,
  enSala: Presente[] = [],
) {
  if (enSala.some(({ enLlamada }) => enLlamada)) return { enVivo: true, cuando: 'Reunidos ahora' }
  if (reunion) {
    const { estado, minutos } = estadoDeReunion(reunion, ahora)
    if (estado === 'enVivo') return { enVivo: true, cuando: 'Reunidos ahora' }
    const hora = horaDeInicioLocal(reunion, ahora)
    if (estado === 'hoy') return { enVivo: false, cuando: `Hoy a las ${hora} · ${enMinutos(minutos)}` }
  }
  return { enVivo: false, cuando: horarioDe(comunidad, reunion, ahora) }
}

/** «Viernes · 7:00 a 8:00 p. m.» */
export function horarioDe(comunidad: DefinicionComunidad, reunion?: Reunion, ahora = new Date()) {
  if (!reunion) return horaSinCortes(comunidad.horario)
  const dias = diasLocales(reunion, ahora).map(dia => NOMBRES_DIAS[dia])
  const [inicio, mitad] = enDoceHoras(horaDeInicioLocal(reunion, ahora))
  const [fin, mitadDelFin] = enDoceHoras(horaDeFinLocal(reunion, ahora))
  const desde = mitad === mitadDelFin ? inicio : `${inicio} ${mitad}`
  const horas = dias.length ? `${desde} a ${fin} ${mitadDelFin}` : `${inicio} ${mitad}`
  const partes = [
    conMayuscula(dias.join(', ') || 'todos los días'),
    horas,
    esPrivada(comunidad) && 'sólo invitados',
  ]
  return horaSinCortes(partes.filter(Boolean).join(' · '))
}

function enDoceHoras(hora: string): [hora: string, mitad: string] {
  const [horas, minutos] = hora.split(':')
  return [`${Number(horas) % 12 || 12}:${minutos}`, Number(horas) < 12 ? 'a. m.' : 'p. m.']
}

const conMayuscula = (texto: string) => texto[0].toUpperCase() + texto.slice(1)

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
