import type { DatosVoz } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, diasEntre, sumarDiasAClave } from '../../shell/fechas.ts'
import { type ClaseDeSala, ORDEN_SALAS, SALAS_VOZ } from './vocabulario.ts'
import { veredictoDeVoz } from './vozVeredicto.ts'

/** Los minutos de las salas de voz: cuántos van, a qué ritmo, hasta cuándo son gratis y qué costarían. */

/** Al mes. Lo que pasa de ahí se paga de un monedero. */
const MINUTOS_GRATIS = 10_000
const PRECIO_MIL_MINUTOS = 0.99
const HORA_MS = 3_600_000
/** Hasta dónde se mira. */
const DIAS_POR_DELANTE = 120

export const VOZ_DE_PARTIDA: DatosVoz = {
  semilla: true,
  dias: [
    {
      dia: '2026-10-13',
      personas: 30,
      salas: { 'devocional-madrugada': { min: 1517, pico: 30, personas: 30 } },
    },
  ],
  calibracion: {
    fecha: '2026-10-12T22:06:00-04:00',
    usadosMes: 2635,
    restantesGratis: 7365,
    monederoUSD: 20,
    nota: 'consola de Agora leída en la cuenta + recarga de 20 $ a las 10:10 p. m.',
  },
  saldo: null,
  medidoDesde: Date.parse('2026-10-12T22:17:07-04:00'),
  ultimaMuestra: Date.parse('2026-10-13T05:57:48-04:00'),
  fuente: 'datos de partida',
}

/** Los que trae el panel, o los de partida si no trae ninguno. En casa cuenta el propio servidor: nunca los de partida. */
export function datosDeVoz(voz?: DatosVoz, enCasa = false): DatosVoz {
  if (enCasa || voz?.dias?.length || voz?.calibracion) return { ...voz, dias: voz?.dias ?? [] }
  return VOZ_DE_PARTIDA
}

type DiaDeVoz = DatosVoz['dias'][number]

const suma = (numeros: number[]) => numeros.reduce((total, n) => total + n, 0)

const minutosDelDia = (dia?: DiaDeVoz) => suma(Object.values(dia?.salas ?? {}).map(({ min }) => min))
const minutosDe = (dias: DiaDeVoz[]) => suma(dias.map(minutosDelDia))

/** Lo que cuestan los minutos que no son gratis. */
const minutosAUsd = (minutos: number) => (Math.max(0, minutos) * PRECIO_MIL_MINUTOS) / 1000

const claseDeSala = (sala: string) => (Object.hasOwn(SALAS_VOZ, sala) ? (sala as ClaseDeSala) : 'otras')

/** Cuatro días después del 28 ya es otro mes, sea cual sea. */
const mesSiguiente = (mes: string) => sumarDiasAClave(`${mes}-28`, 4).slice(0, 7)
export const diasDelMes = (mes: string) => diasEntre(`${mes}-01`, `${mesSiguiente(mes)}-01`)

/** Al céntimo, hacia arriba: una recarga que se queda corta no sirve. */
const alCentimo = (dinero: number) => Math.ceil(Math.max(0, dinero) * 100) / 100

export type ProyeccionVoz = ReturnType<typeof proyeccionVoz>

/** Los días son los de Caracas; los minutos, los que suma la gente en las salas; el dinero, dólares. */
export function proyeccionVoz(datos: DatosVoz, ahora = Date.now(), enCasa = false) {
  const hoy = claveEnCaracas(new Date(ahora))
  const mes = hoy.slice(0, 7)
  const mesSig = mesSiguiente(mes)
  const libro = abrirLibro(datos, mes)
  const { calibrado, usoDelMes } = libro
  const { total: usadoMes, sinDesglose } = usoDelMes(mes)
  const gratis = Math.max(0, MINUTOS_GRATIS - usadoMes)
  const yaSinGratis = gratis === 0
  const sinDesgloseHasta = sinDesglose > 0 && calibrado?.startsWith(mes) ? calibrado : null
  const gastoMes = minutosAUsd(usadoMes - MINUTOS_GRATIS)
  const monedero = loQueHayEnElMonedero(datos, libro, mes)
  const enMonedero = Math.max(0, monedero ?? 0)
  const monederoMin = monedero === null ? null : (enMonedero / PRECIO_MIL_MINUTOS) * 1000
  const hoyMin = minutosDelDia(libro.porDia.get(hoy))
  const { ritmo, ritmoDe } = ritmoDeAhora(datos, libro, hoy, ahora)

  const previsto = simular({ hoy, mes, mesSig, ritmo, hoyMin, usadoMes, gratis, monedero })
  const { previstoMes, previstoSiguiente, finGratis, finMonedero } = previsto
  const gastoPrevistoMes = minutosAUsd(previstoMes - MINUTOS_GRATIS)
  const gastoSiguiente = minutosAUsd(previstoSiguiente - MINUTOS_GRATIS)
  const porGastar = Math.max(0, gastoPrevistoMes - gastoMes)

  const hastaHoy = acumuladoHastaHoy(libro, { hoy, mes, usadoMes, sinDesglose, sinDesgloseHasta })
  const pasoDeGratis = hastaHoy.find(({ tipo, valor }) => tipo === 'medido' && valor >= MINUTOS_GRATIS)
  const barras = barrasDelMes(libro, hoy)
  const { ultimaMuestra } = datos
  const callado = ahora - (ultimaMuestra ?? ahora)

  const proyeccion = {
    hoy,
    mes,
    hoyMin,
    usadoMes,
    /** Los que quedan este mes. */
    gratis,
    /** Lo que hay en él; `null`, si no se sabe. */
    monedero,
    monederoMin,
    gastoMes,
    /** Los de este mes que se saben sólo en total, sin día ni sala, y hasta qué día. */
    sinDesglose,
    sinDesgloseHasta,
    /** Minutos al día, y de dónde sale. */
    ritmo,
    ritmoDe,
    /** Los últimos 30 días, hoy el último. */
    barras,
    maxBarra: Math.max(1, ...barras.map(({ total }) => total)),
    /** Lo que va sumando el mes. Hoy está dos veces si hay previsión: lo medido y lo previsto. */
    acumulado: [...hastaHoy, ...previsto.puntos],
    /** Con cuántos minutos de este mes se vaciaría el monedero. */
    nivelMonedero: monederoMin === null ? null : Math.max(MINUTOS_GRATIS, usadoMes) + monederoMin,
    finGratis,
    yaSinGratis,
    /** Cuándo se acabaron, o se acabarán, los gratis. */
    diaSinGratis: finGratis ?? (yaSinGratis ? (pasoDeGratis?.dia ?? null) : null),
    finMonedero,
    diasMonedero: finMonedero === null ? null : diasEntre(hoy, finMonedero),
    previstoMes,
    gastoPrevistoMes,
    mesSig,
    previstoSiguiente,
    gastoSiguiente,
    recargaFinMes: monedero === null ? 0 : alCentimo(porGastar - enMonedero),
    recargaHastaSiguiente: monedero === null ? 0 : alCentimo(porGastar + gastoSiguiente - enMonedero),
    historial: historialPorMes(datos, libro, mes),
    cuadre: cuadrarConLaFactura(datos, libro, ahora),
    /** Cuánto lleva sin medir quien cuenta los minutos, si parece parado. */
    contadorParado: !datos.semilla && callado > 1.5 * HORA_MS ? callado : null,
  }
  return { ...proyeccion, ...veredictoDeVoz(proyeccion, enCasa) }
}

type Libro = ReturnType<typeof abrirLibro>

function abrirLibro(datos: DatosVoz, mesActual: string) {
  const { calibracion, saldo } = datos
  const calibrado = calibracion && claveEnCaracas(new Date(calibracion.fecha))
  const diasDe = (mes: string) => datos.dias.filter(({ dia }) => dia.startsWith(mes))
  /** Lo que dice la consola manda sobre lo medido hasta ese día; y un saldo de este mes, sobre todo. */
  const totalDe = (mes: string) => {
    if (mes === mesActual && saldo?.mes === mes) return saldo.usadoMes
    const despues = calibrado?.startsWith(mes) ? diasDe(mes).filter(({ dia }) => dia > calibrado) : undefined
    return despues ? calibracion!.usadosMes + minutosDe(despues) : minutosDe(diasDe(mes))
  }
  return {
    porDia: new Map(datos.dias.map(dia => [dia.dia, dia])),
    diasDe,
    calibrado,
    usoDelMes: (mes: string) => {
      const total = totalDe(mes)
      return { total, sinDesglose: Math.max(0, total - minutosDe(diasDe(mes))) }
    },
  }
}

function loQueHayEnElMonedero(
  { saldo, calibracion }: DatosVoz,
  { calibrado, usoDelMes }: Libro,
  mes: string,
) {
  if (saldo?.mes === mes) return saldo.monedero
  if (!calibracion || !calibrado) return null
  // Lo que ya se había pagado al leer la consola no se paga otra vez.
  let pagados = -Math.max(0, calibracion.usadosMes - MINUTOS_GRATIS)
  for (let este = calibrado.slice(0, 7); este <= mes; este = mesSiguiente(este))
    pagados += Math.max(0, usoDelMes(este).total - MINUTOS_GRATIS)
  return calibracion.monederoUSD - minutosAUsd(pagados)
}

function ritmoDeAhora(datos: DatosVoz, { porDia, calibrado }: Libro, hoy: string, ahora: number) {
  const empieza = (dia: string) => Date.parse(`${dia}T00:00-04:00`)
  const medidoDesde = datos.medidoDesde ?? (datos.dias[0] ? empieza(datos.dias[0].dia) : ahora)
  const enteros = [1, 2, 3, 4, 5, 6, 7]
    .map(dias => sumarDiasAClave(hoy, -dias))
    .filter(dia => empieza(dia) >= medidoDesde - HORA_MS)
  const k = enteros.length
  if (k) {
    const ritmo = suma(enteros.map(dia => minutosDelDia(porDia.get(dia)))) / k
    return { ritmo, ritmoDe: `media de ${k} ${k === 1 ? 'día medido' : 'días medidos'}` }
  }
  const hoyMin = minutosDelDia(porDia.get(hoy))
  if (hoyMin > 0) return { ritmo: hoyMin, ritmoDe: 'lo de hoy (aún no hay un día entero medido)' }
  if (!datos.calibracion || !calibrado) return { ritmo: 0, ritmoDe: '' }
  const ritmo = datos.calibracion.usadosMes / Number(calibrado.slice(8))
  return { ritmo, ritmoDe: 'media del mes según la consola' }
}

interface Punto {
  dia: string
  valor: number
  tipo: 'medido' | 'estimado' | 'previsto'
}

interface Partida {
  hoy: string
  mes: string
  mesSig: string
  ritmo: number
  hoyMin: number
  usadoMes: number
  gratis: number
  monedero: number | null
}

/** Día a día, gastando al ritmo de ahora: primero los minutos gratis del mes, y después el monedero. */
function simular({ hoy, mes, mesSig, ritmo, hoyMin, usadoMes, gratis, monedero }: Partida) {
  const puntos: Punto[] = []
  let previstoMes = usadoMes
  let previstoSiguiente = 0
  let finGratis: string | null = null
  let finMonedero: string | null = null
  let libres = gratis
  let queda = monedero ?? 0
  for (let i = 0; ritmo > 0 && i < DIAS_POR_DELANTE; i++) {
    const dia = sumarDiasAClave(hoy, i)
    if (i > 0 && dia.endsWith('-01')) libres = MINUTOS_GRATIS
    const uso = i ? ritmo : Math.max(0, ritmo - hoyMin)
    if (dia.startsWith(mes)) {
      previstoMes += uso
      puntos.push({ dia, valor: previstoMes, tipo: 'previsto' })
    } else if (dia.startsWith(mesSig)) previstoSiguiente += uso

    const pagados = Math.max(0, uso - libres)
    libres = Math.max(0, libres - uso)
    if (gratis > 0 && libres === 0 && dia.startsWith(mes)) finGratis ??= dia
    if (monedero !== null && pagados > 0) {
      queda -= minutosAUsd(pagados)
      if (queda <= 0) finMonedero ??= dia
    }
    if (finMonedero && dia > `${mesSig}-31`) break
  }
  return { puntos, previstoMes, previstoSiguiente, finGratis, finMonedero }
}

function barrasDelMes({ porDia, diasDe, calibrado, usoDelMes }: Libro, hoy: string) {
  return Array.from({ length: 30 }, (_, i) => {
    const dia = sumarDiasAClave(hoy, i - 29)
    const mes = dia.slice(0, 7)
    const apuntado = porDia.get(dia)
    const total = minutosDelDia(apuntado)
    const enMesCalibrado = !!calibrado?.startsWith(mes)
    const antes =
      minutosDe(diasDe(mes).filter(otro => otro.dia < dia)) +
      (enMesCalibrado && dia > calibrado! ? usoDelMes(mes).sinDesglose : 0)
    const salas = Object.entries(apuntado?.salas ?? {})
    return {
      dia,
      total,
      salas: ORDEN_SALAS.map(clave => ({
        clave,
        min: suma(salas.filter(([sala]) => claseDeSala(sala) === clave).map(([, { min }]) => min)),
      })).filter(({ min }) => min > 0),
      /** Lo que añadió a la factura. */
      coste: minutosAUsd(antes + total - MINUTOS_GRATIS) - minutosAUsd(antes - MINUTOS_GRATIS),
      /** Cuánta gente llegó a haber a la vez en una sala. */
      pico: Math.max(0, ...salas.map(([, { pico }]) => pico ?? 0)),
      personas: apuntado?.personas ?? 0,
      /** De ese día sólo se sabe el total que dio la consola para varios. */
      sinDesglose: !apuntado && enMesCalibrado && dia <= calibrado!,
    }
  })
}

type DelMes = Pick<Partida, 'hoy' | 'mes' | 'usadoMes'> & {
  sinDesglose: number
  sinDesgloseHasta: string | null
}

function acumuladoHastaHoy(
  { porDia, diasDe }: Libro,
  { hoy, mes, usadoMes, sinDesglose, sinDesgloseHasta }: DelMes,
) {
  // Lo que se sabe sólo en total se reparte por igual entre sus días; si no se sabe ni hasta cuál, entra el primero.
  const repartidos = Number(sinDesgloseHasta?.slice(8) ?? 0)
  const aRepartir = sinDesglose + minutosDe(diasDe(mes).filter(({ dia }) => dia <= (sinDesgloseHasta ?? '')))
  let van = repartidos ? aRepartir : sinDesglose
  const puntos: Punto[] = [
    { dia: sumarDiasAClave(`${mes}-01`, -1), valor: 0, tipo: repartidos ? 'estimado' : 'medido' },
  ]
  for (let n = 1; n <= Number(hoy.slice(8)); n++) {
    const dia = sumarDiasAClave(`${mes}-01`, n - 1)
    if (n <= repartidos) puntos.push({ dia, valor: (aRepartir * n) / repartidos, tipo: 'estimado' })
    else {
      van += minutosDelDia(porDia.get(dia))
      puntos.push({ dia, valor: dia === hoy ? usadoMes : van, tipo: 'medido' })
    }
  }
  return puntos
}

function historialPorMes({ dias }: DatosVoz, { diasDe, calibrado, usoDelMes }: Libro, mesActual: string) {
  const meses = new Set([mesActual, ...dias.map(({ dia }) => dia.slice(0, 7))])
  if (calibrado) meses.add(calibrado.slice(0, 7))
  return [...meses]
    .sort()
    .reverse()
    .map(mes => {
      const { total, sinDesglose } = usoDelMes(mes)
      const conSala = diasDe(mes).filter(dia => minutosDelDia(dia) > 0)
      const gente = conSala.flatMap(({ personas }) => personas || [])
      return {
        mes,
        minutos: total,
        usd: minutosAUsd(total - MINUTOS_GRATIS),
        /** De media, los días con sala en que se contaron. */
        personasDia: gente.length ? suma(gente) / gente.length : null,
        diasConSala: conSala.length,
        sinDesglose,
        enCurso: mes === mesActual,
      }
    })
}

/** Lo medido frente a lo que factura quien da la voz, en sus últimos 7 días cerrados. */
function cuadrarConLaFactura({ oficial = [] }: DatosVoz, { porDia }: Libro, ahora: number) {
  // Los días de la factura son los de UTC.
  const hoyUtc = new Date(ahora).toISOString().slice(0, 10)
  const cerrados = oficial.filter(({ dia }) => dia < hoyUtc).slice(-7)
  const facturado = suma(cerrados.map(({ min }) => min))
  if (!(facturado > 0)) return null
  const medido = suma(cerrados.map(({ dia }) => minutosDelDia(porDia.get(dia))))
  return { pct: Math.round((medido / facturado) * 100), dias: cerrados.length, oficial: facturado, medido }
}
