import type { DatosLocales, HistorialDias } from '../documento/tipos.ts'
import type { IdCategoria } from '../shell/categorias.ts'
import { claveDeFecha, sumarDiasAClave } from '../shell/fechas.ts'
import { minutoDelDia, minutosDeHora } from '../shell/minutos.ts'
import { agendaDelDia } from './agenda.ts'
import { type CosaDelDia, cosasDeCadaDia } from './cosasDeCadaDia.ts'

/** Un día se gana cumpliendo el 80 % de lo que tocaba. */
export const UMBRAL_DIA_GANADO = 0.8

export interface ResultadoDia {
  fecha: string
  /** Lo que tocaba; hoy, sólo lo que ya venció o ya tiene marca. */
  total: number
  cumplidos: number
  saltados: number
  /** De 0 a 1; 1 si no tocaba nada. */
  ratio: number
  ganado: boolean
  /** Hay alguna marca, o el día está sellado. */
  registrado: boolean
  sello?: 0 | 1
}

/** Quien mira muchos días trae ya lo que hay en cada uno. */
export function resultadoDelDia(
  datos: DatosLocales,
  fecha: string,
  ahora = new Date(),
  cosas: CosaDelDia[] = agendaDelDia(datos, fecha),
): ResultadoDia {
  const esHoy = fecha === claveDeFecha(ahora)
  const hasta = minutoDelDia(ahora) - datos.ajustes.graciaMin
  let [total, cumplidos, saltados] = [0, 0, 0]
  for (const { id, hora } of cosas) {
    const estado = datos.registros[`${fecha}|${id}`]?.estado
    if (estado || !esHoy || (hora !== null && minutosDeHora(hora) <= hasta)) total++
    if (estado === 'cumplido') cumplidos++
    if (estado === 'saltado') saltados++
  }
  // Lo que se puso o se quitó después no cambia un día ya vivido.
  if (!esHoy) total = datos.tocaban?.[fecha] ?? total
  const ratio = total ? cumplidos / total : 1
  const sello = esHoy ? undefined : datos.historialDias?.[fecha]
  return {
    fecha,
    total,
    cumplidos,
    saltados,
    ratio,
    ganado: (total > 0 && ratio >= UMBRAL_DIA_GANADO) || sello === 1,
    registrado: cumplidos + saltados > 0 || sello !== undefined,
    ...(sello !== undefined && { sello }),
  }
}

/** Los últimos `n` días, hoy incluido, del más viejo al más nuevo. */
export function resultadosDeDias(datos: DatosLocales, n: number, ahora = new Date()): ResultadoDia[] {
  const cosasDe = cosasDeCadaDia(datos)
  return ultimosDias(n, ahora)
    .map(dia => resultadoDelDia(datos, dia, ahora, cosasDe(dia)))
    .reverse()
}

/** Escribirlos es lo que más cuesta de una racha, y sólo cambian con el día. */
let escritos: string[] = []

/** Hoy y los días de antes, hasta `n`. */
export function ultimosDias(n: number, ahora: Date): string[] {
  const hoy = claveDeFecha(ahora)
  if (escritos[0] !== hoy) escritos = []
  while (escritos.length < n) escritos.push(sumarDiasAClave(hoy, -escritos.length))
  return escritos.slice(0, n)
}

/**
 * Apunta cómo acabó cada día, para que cambiar la rutina no cambie el pasado. Un día ganado lo es para siempre;
 * uno perdido aún puede ganarse. Si no hay nada que apuntar devuelve el mismo documento.
 */
export function sellarHistorial(datos: DatosLocales, ahora = new Date(), limite = 60): DatosLocales {
  const primero = primerDiaConDatos(datos)
  if (!primero) return datos
  const cosasDe = cosasDeCadaDia(datos)
  const nuevos: HistorialDias = {}
  const tocaban: Record<string, number> = {}
  for (const dia of ultimosDias(limite + 1, ahora).slice(1)) {
    if (dia < primero) continue
    if (datos.tocaban?.[dia] === undefined) tocaban[dia] = cosasDe(dia).length
    if (datos.historialDias?.[dia] === 1) continue
    const { total, ganado, sello } = resultadoDelDia(datos, dia, ahora, cosasDe(dia))
    const nuevo = ganado ? 1 : 0
    if (total > 0 && nuevo !== sello) nuevos[dia] = nuevo
  }
  // Los de hoy en adelante los contó un reloj adelantado.
  const hoy = claveDeFecha(ahora)
  const deMas = Object.keys(datos.tocaban ?? {}).filter(dia => dia >= hoy)
  if (Object.keys(nuevos).length + Object.keys(tocaban).length + deMas.length === 0) return datos
  return {
    ...datos,
    historialDias: { ...datos.historialDias, ...nuevos },
    tocaban: { ...datos.tocaban, ...tocaban, ...Object.fromEntries(deMas.map(dia => [dia, undefined])) },
  }
}

/** De dos teléfonos de la misma persona: ganado en uno, ganado en los dos. */
export function juntarHistorial(uno: HistorialDias = {}, otro: HistorialDias = {}): HistorialDias {
  const juntos = { ...uno }
  for (const [dia, sello] of Object.entries(otro)) {
    if (sello === 1 || !(dia in uno)) juntos[dia] = sello
  }
  return juntos
}

export function primerDiaConDatos({ registros, historialDias = {} }: DatosLocales): string | null {
  let primera = ''
  for (const claves of [Object.keys(registros), Object.keys(historialDias)]) {
    for (const clave of claves) if (!primera || clave < primera) primera = clave
  }
  return primera.slice(0, 10) || null
}

export function restarDias(fecha: Date, dias: number): Date {
  const antes = new Date(fecha)
  antes.setDate(antes.getDate() - dias)
  return antes
}

/** Cuántos días tienen algo apuntado. */
export function diasRegistrados(registros: DatosLocales['registros'] = {}): number {
  const dias = new Set<string>()
  for (const clave in registros) dias.add(clave.slice(0, 10))
  return dias.size
}

export function contarCumplidos(registros: DatosLocales['registros'] = {}): number {
  let cumplidos = 0
  for (const clave in registros) if (registros[clave]?.estado === 'cumplido') cumplidos++
  return cumplidos
}

type CuentaPorCategoria = Partial<Record<IdCategoria, { total: number; cumplidos: number }>>

/** Lo marcado en los últimos `n` días; lo que quedó sin marcar no cuenta. */
export function cumplidosPorCategoria(
  datos: DatosLocales,
  n: number,
  ahora = new Date(),
): CuentaPorCategoria {
  const cosasDe = cosasDeCadaDia(datos)
  const cuenta: CuentaPorCategoria = {}
  for (const dia of ultimosDias(n, ahora)) {
    for (const { id, categoria } of cosasDe(dia)) {
      const registro = datos.registros[`${dia}|${id}`]
      if (!registro) continue
      const { total, cumplidos } = cuenta[categoria] ?? { total: 0, cumplidos: 0 }
      const cumplido = registro.estado === 'cumplido' ? 1 : 0
      cuenta[categoria] = { total: total + 1, cumplidos: cumplidos + cumplido }
    }
  }
  return cuenta
}
