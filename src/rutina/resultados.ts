import { dicenLoMismo } from '../documento/parche.ts'
import type { DatosLocales, HistorialDias, RegistroDia } from '../documento/tipos.ts'
import type { IdCategoria } from '../shell/categorias.ts'
import { claveDeFecha, sumarDiasAClave } from '../shell/fechas.ts'
import { minutoDelDia } from '../shell/minutos.ts'
import { agendaDeCadaDia } from './agenda.ts'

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

export function resultadoDelDia(datos: DatosLocales, fecha: string, ahora = new Date()): ResultadoDia {
  return resultadoDeCadaDia(datos, ahora)(fecha)
}

/** Para quien mira muchos días: lo que hay que repartir entre ellos se reparte una sola vez. */
export function resultadoDeCadaDia(datos: DatosLocales, ahora: Date): (fecha: string) => ResultadoDia {
  const agendaDe = agendaDeCadaDia(datos)
  const hoy = claveDeFecha(ahora)
  const hasta = minutoDelDia(ahora) - datos.ajustes.graciaMin
  let marcas: Map<string, string[]> | undefined

  /** Lo marcado y lo que ya venció; lo demás de hoy aún no toca. */
  const deHoy = () => {
    const tocan = agendaDe(hoy).filter(
      ({ registro, minuto }) => registro || (minuto !== null && minuto <= hasta),
    )
    return { total: tocan.length, ...contarMarcas(tocan.map(({ registro }) => registro)) }
  }
  /** Lo que se puso o se quitó después no cambia un día ya vivido, y lo que se hizo cuenta aunque ya no esté. */
  const deAntes = (dia: string) => {
    marcas ??= porDia(Object.keys(datos.registros))
    const suyas = marcas.get(dia) ?? []
    const { cumplidos, saltados } = contarMarcas(suyas.map(clave => datos.registros[clave]))
    const sinHacer = () => agendaDe(dia).filter(({ registro }) => registro?.estado !== 'cumplido').length
    const total = datos.tocaban?.[dia] ?? cumplidos + sinHacer()
    return { total, cumplidos: Math.min(cumplidos, total), saltados: Math.min(saltados, total) }
  }

  return fecha => {
    const cuentas = fecha === hoy ? deHoy() : deAntes(fecha)
    const { total, cumplidos, saltados } = cuentas
    const ratio = total ? cumplidos / total : 1
    const sello = fecha === hoy ? undefined : datos.historialDias?.[fecha]
    return {
      fecha,
      ...cuentas,
      ratio,
      ganado: (total > 0 && ratio >= UMBRAL_DIA_GANADO) || sello === 1,
      registrado: cumplidos + saltados > 0 || sello !== undefined,
      ...(sello !== undefined && { sello }),
    }
  }
}

function porDia(claves: string[]): Map<string, string[]> {
  const dias = new Map<string, string[]>()
  for (const clave of claves) {
    const dia = clave.slice(0, 10)
    const suyas = dias.get(dia)
    if (suyas) suyas.push(clave)
    else dias.set(dia, [clave])
  }
  return dias
}

function contarMarcas(marcas: (RegistroDia | null)[]) {
  const con = (estado: string) => marcas.filter(marca => marca?.estado === estado).length
  return { cumplidos: con('cumplido'), saltados: con('saltado') }
}

/** Los últimos `n` días, hoy incluido, del más viejo al más nuevo. */
export function resultadosDeDias(datos: DatosLocales, n: number, ahora = new Date()): ResultadoDia[] {
  return ultimosDias(n, ahora).map(resultadoDeCadaDia(datos, ahora)).reverse()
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
 * Apunta cómo acabó cada día y cuántas cosas tocaban, para que cambiar la rutina no cambie el pasado. Un día ganado lo es
 * para siempre; uno perdido aún puede ganarse. Si no hay nada que apuntar devuelve el mismo documento.
 */
export function sellarHistorial(datos: DatosLocales, ahora = new Date(), limite = 60): DatosLocales {
  const primero = primerDiaConDatos(datos)
  if (!primero) return datos
  const hoy = claveDeFecha(ahora)
  const { tocaban, historialDias } = sinPorVenir(datos, hoy)
  const resultadoDe = resultadoDeCadaDia({ ...datos, tocaban, historialDias }, ahora)
  for (const dia of ultimosDias(limite + 1, ahora).slice(1)) {
    if (dia < primero) break
    if (historialDias[dia] === 1 && tocaban[dia] !== undefined) continue
    const { total, ganado } = resultadoDe(dia)
    tocaban[dia] = total
    if (total > 0) historialDias[dia] = ganado ? 1 : 0
  }
  const igual = dicenLoMismo([datos.tocaban ?? {}, datos.historialDias ?? {}], [tocaban, historialDias])
  return igual ? datos : { ...datos, tocaban, historialDias }
}

/**
 * De hoy y de los dos días que vienen sólo hay algo si el reloj iba adelantado, si va atrasado ahora o si se cruzó el
 * mundo: se cuentan otra vez cuando acaben, con sus marcas. Lo que éstas no explican se ganó en otro teléfono, y se queda.
 * De más allá, es el reloj de ahora el que está mal.
 */
function sinPorVenir(
  datos: DatosLocales,
  hoy: string,
): Required<Pick<DatosLocales, 'tocaban' | 'historialDias'>> {
  const [tocaban, historialDias] = [{ ...datos.tocaban }, { ...datos.historialDias }]
  const comoPasado = resultadoDeCadaDia({ ...datos, historialDias: {} }, new Date(0))
  for (const dia of [0, 1, 2].map(pasan => sumarDiasAClave(hoy, pasan))) {
    if (historialDias[dia] === 0 || (historialDias[dia] && comoPasado(dia).ganado)) delete historialDias[dia]
    delete tocaban[dia]
  }
  return { tocaban, historialDias }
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
  const agendaDe = agendaDeCadaDia(datos)
  const cuenta: CuentaPorCategoria = {}
  for (const dia of ultimosDias(n, ahora)) {
    for (const { categoria, registro } of agendaDe(dia)) {
      if (!registro) continue
      const { total, cumplidos } = cuenta[categoria] ?? { total: 0, cumplidos: 0 }
      const cumplido = registro.estado === 'cumplido' ? 1 : 0
      cuenta[categoria] = { total: total + 1, cumplidos: cumplidos + cumplido }
    }
  }
  return cuenta
}
