import type { DatosLocales } from '../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../shell/fechas.ts'
import { resultadoDeCadaDia, resultadoDelDia, ultimosDias } from './resultados.ts'

/** Cómo acabó cada día pasado. Uno libre, en que no tocaba nada, ni cuenta ni rompe la racha. */
function finDeCadaDia(datos: DatosLocales, ahora: Date): (dia: string) => 'ganado' | 'perdido' | 'libre' {
  const resultadoDe = resultadoDeCadaDia(datos, ahora)
  return dia => {
    if (datos.historialDias?.[dia] === 1) return 'ganado'
    const { ganado, total, sello } = resultadoDe(dia)
    if (ganado) return 'ganado'
    // Que otro aparato lo diera por perdido no quita que aquí no tocara nada.
    return total === 0 && (sello === undefined || datos.tocaban?.[dia] === 0) ? 'libre' : 'perdido'
  }
}

/** Los días ganados seguidos, hasta 400. Hoy suma en cuanto se gana, y mientras tanto no la rompe. */
export function rachaDeTareas(datos: DatosLocales, ahora = new Date()): number {
  const [hoy, ...antes] = ultimosDias(400, ahora)
  const finDe = finDeCadaDia(datos, ahora)
  let racha = resultadoDelDia(datos, hoy, ahora).ganado ? 1 : 0
  for (const dia of antes) {
    const fin = finDe(dia)
    if (fin === 'perdido') break
    if (fin === 'ganado') racha++
  }
  return racha
}

/** La racha más larga del último año. */
export function mejorRachaDeTareas(datos: DatosLocales, ahora = new Date()): number {
  const [hoy, ...antes] = ultimosDias(366, ahora)
  const finDe = finDeCadaDia(datos, ahora)
  let racha = resultadoDelDia(datos, hoy, ahora).ganado ? 1 : 0
  let mejor = racha
  for (const dia of antes) {
    const fin = finDe(dia)
    if (fin === 'ganado') racha++
    if (fin === 'perdido') racha = 0
    mejor = Math.max(mejor, racha)
  }
  return mejor
}

/** Los días en que leyó la Biblia, por su cuenta o con su plan; puede haber repetidos. */
export function detalleDeRachas({ biblia }: Pick<DatosLocales, 'biblia'>): { biblia: string[] } {
  return { biblia: [...(biblia?.leidos ?? []), ...(biblia?.plan?.dias ?? [])] }
}

export const abrioLaBiblia = ({ biblia }: DatosLocales, dia: string): boolean =>
  [biblia?.leidos, biblia?.plan?.dias].some(dias => dias?.includes(dia))

export function rachaDeBiblia(datos: DatosLocales, ahora = new Date()): number {
  return diasSeguidosHasta(detalleDeRachas(datos).biblia, ahora)
}

/** La racha de ayer sigue en pie mientras dure hoy. */
export function diasSeguidosHasta(fechas: string[], ahora = new Date()): number {
  const dias = new Set(fechas)
  const hoy = claveDeFecha(ahora)
  let seguidos = 0
  let dia = dias.has(hoy) ? hoy : sumarDiasAClave(hoy, -1)
  while (dias.has(dia)) {
    seguidos++
    dia = sumarDiasAClave(dia, -1)
  }
  return seguidos
}

export function mejorRachaDeFechas(fechas: string[]): number {
  let [mejor, seguidos, esperado] = [0, 0, '']
  for (const dia of [...new Set(fechas)].sort()) {
    seguidos = dia === esperado ? seguidos + 1 : 1
    esperado = sumarDiasAClave(dia, 1)
    mejor = Math.max(mejor, seguidos)
  }
  return mejor
}

export interface DiaDeRacha {
  fecha: string
  /** «escudo»: faltó, pero ese día estaba protegido. «sin»: aún no había empezado. */
  estado: 'hecho' | 'fallo' | 'escudo' | 'pendiente' | 'sin'
}

/** Los días que enseña el calendario de una racha: cuatro semanas o, si sólo toca algunos días, diez veces. */
export function diasDelCalendario(diasSemana: number[], ahora = new Date()): string[] {
  const ultimos = ultimosDias(70, ahora).reverse()
  if (diasSemana.length === 0) return ultimos.slice(-28)
  return ultimos.filter(dia => diasSemana.includes(fechaDeClave(dia).getDay())).slice(-10)
}

export function estadosDelCalendario(
  fechas: string[],
  hechos: string[],
  protegidos: string[] = [],
  ahora = new Date(),
): DiaDeRacha[] {
  const hoy = claveDeFecha(ahora)
  const empezo = (dia: string) => hechos.some(hecho => hecho < dia)
  const estadoDe = (dia: string): DiaDeRacha['estado'] => {
    if (hechos.includes(dia)) return 'hecho'
    if (protegidos.includes(dia)) return 'escudo'
    if (dia === hoy) return 'pendiente'
    return empezo(dia) ? 'fallo' : 'sin'
  }
  return fechas.map(fecha => ({ fecha, estado: estadoDe(fecha) }))
}
