import type { IdCategoria } from '../../shell/categorias.ts'
import {
  claveDeFecha,
  fechaDeClave,
  NOMBRES_DIAS,
  sumarDiasAClave,
  TODOS_LOS_DIAS,
} from '../../shell/fechas.ts'
import { dosCifras, horaDe } from '../../shell/minutos.ts'
import { adivinarCategoria, DIAS, MESES, NUMEROS, normalizarTexto } from './palabras.ts'

/** Lo que se entendió de una frase. Falta lo que no se dijo. */
export interface Entendido {
  nombre: string
  hora?: string
  fecha?: string
  repeticion?: 'siempre' | 'semana' | 'quincena' | 'mes' | 'uno'
  /** Los días de la semana, si es cada semana. */
  dias?: number[]
  /** Si es cada mes y el primero no llega a él. */
  diaDelMes?: number
  /** Puede que quisiera decir otra cosa: que lo mire antes de guardarlo. */
  enDuda?: true
  categoria?: IdCategoria
  /** Lo entendido, en trozos cortos y por su orden. */
  resumen: string[]
}

type Parte = 'manana' | 'madrugada' | 'tarde' | 'noche' | 'mediodia'

const una = (palabras: Record<string, number>) =>
  Object.keys(palabras)
    .sort((corta, larga) => larga.length - corta.length)
    .join('|')
const [DIA, MES, NUMERO] = [una(DIAS), una(MESES), una(NUMEROS)]
const PARTE = 'manana|madrugada|tarde|noche'
/** «…por la noche», detrás de un día. */
const CON_PARTE = `(?: (?:por|en|a) la (?<parte>${PARTE}))?`

/** Cada frase empieza donde empieza una palabra, y acaba donde acaba otra. */
const patron = (frase: string) => new RegExp(`(?<!\\w)(?:${frase})(?!\\w)`)

/**
 * Lee una frase dicha o escrita: «Mañana a las 6 de la mañana, orar por mi familia». Va quitando de ella lo que entiende, y
 * lo que queda es lo que hay que hacer.
 */
export function interpretarAlarma(frase: string, ahora = new Date()): Entendido {
  const hoy = claveDeFecha(ahora)
  let resto = frase.normalize('NFC').trim()
  const resumen: string[] = []

  function tomar(que: RegExp): Record<string, string | undefined> | null {
    const hallado = que.exec(normalizarTexto(resto))
    if (!hallado) return null
    const [antes, despues] = [resto.slice(0, hallado.index), resto.slice(hallado.index + hallado[0].length)]
    resto = `${antes} ${despues}`.replace(/\s+/g, ' ').trim()
    return { ...hallado.groups }
  }
  const anotar = (trozo: string) => void resumen.push(trozo)

  const repite = leerRepeticion(tomar, anotar)
  const cada = repite || EL_PRIMERO.test(normalizarTexto(frase)) ? undefined : leerCada(tomar, anotar)
  const dia = repite ? null : leerDia(tomar, anotar, hoy, cada === 'mes')
  const reloj = leerHora(tomar, anotar, ahora, {
    parte: repite?.parte ?? dia?.parte,
    esHoy: dia?.fecha === hoy,
  })
  tomar(patron(`de la (?:${PARTE})`))

  const { hora } = reloj
  let fecha = dia?.fecha ?? (repite ? undefined : reloj.fecha)
  if (hora && !fecha && !repite) {
    const esHoy = hora > horaDe(ahora)
    fecha = esHoy ? hoy : sumarDiasAClave(hoy, 1)
    anotar(esHoy ? 'hoy' : 'mañana')
  }
  // «Hoy a las 12 de la noche» es la que viene: la de hoy ya pasó.
  if (hora === '00:00' && fecha === hoy) fecha = sumarDiasAClave(hoy, 1)

  const sobra = limpiar(resto)
  const nombre = sobra || frase.trim()
  return {
    nombre: nombre.charAt(0).toUpperCase() + nombre.slice(1),
    hora,
    fecha,
    repeticion: repite?.repeticion ?? cada ?? (hora || fecha ? 'uno' : undefined),
    dias: cada === 'semana' && fecha ? [fechaDeClave(fecha).getDay()] : repite?.dias,
    ...(dia?.diaDelMes && { diaDelMes: dia.diaDelMes }),
    ...(((cada && !dia) || (hora && SIN_ENTENDER.test(normalizarTexto(sobra)))) && { enDuda: true }),
    categoria: adivinarCategoria(nombre),
    resumen,
  }
}

type Tomar = (que: RegExp) => Record<string, string | undefined> | null
type Anotar = (trozo: string) => void

const CADA_DIA = patron(`(?:todos los dias|cada dia|diariamente|a diario|diario)${CON_PARTE}`)
const CADA_PARTE = patron(`(?:todas las (?<partes>${PARTE})s|cada (?<parte>${PARTE}))`)
const MENOS = patron(
  `(?:menos|excepto|salvo) (?:el |los )?(?<dias>(?:${DIA})s?(?:(?: ?, ?| y )(?:el |los )?(?:${DIA})s?)*)`,
)
const LABORABLES = patron('(?:de )?lunes a viernes|entre semana|dias de semana|los dias laborables')
const DE_UNO_A_OTRO = patron(`(?:de )?(?<desde>${DIA}) a (?<hasta>${DIA})`)
const FIN_DE_SEMANA = patron('(?:todos )?los fines de semana|cada fin de semana|fines de semana')
const UNOS_DIAS = patron(
  `(?:todos los|cada|los) (?<dias>(?:${DIA})s?(?:(?: ?, ?| y )(?:${DIA})s?)*)${CON_PARTE}`,
)

function leerRepeticion(tomar: Tomar, anotar: Anotar) {
  const semana = (dias: number[], trozo: string, parte?: string) => {
    anotar(trozo)
    return { repeticion: 'semana' as const, dias, parte: parte as Parte | undefined }
  }
  const cadaDia = tomar(CADA_DIA) ?? tomar(CADA_PARTE)
  const menos = cadaDia && tomar(MENOS)
  if (menos) {
    const sinEllos = TODOS_LOS_DIAS.filter(dia => !diasDe(menos.dias!).includes(dia))
    return semana(sinEllos, `cada ${nombresDe(sinEllos)}`, cadaDia.parte ?? cadaDia.partes)
  }
  if (cadaDia) {
    anotar('todos los días')
    const parte = (cadaDia.parte ?? cadaDia.partes) as Parte | undefined
    return { repeticion: 'siempre' as const, dias: undefined, parte }
  }
  if (tomar(LABORABLES)) return semana([1, 2, 3, 4, 5], 'de lunes a viernes')
  const tramo = tomar(DE_UNO_A_OTRO)
  if (tramo) {
    const [desde, hasta] = [DIAS[tramo.desde!], DIAS[tramo.hasta!]]
    const cuantos = ((hasta - desde + 7) % 7) + 1
    const dias = Array.from({ length: cuantos }, (_, i) => (desde + i) % 7)
    return semana(dias.sort(), `de ${NOMBRES_DIAS[desde]} a ${NOMBRES_DIAS[hasta]}`)
  }
  if (tomar(FIN_DE_SEMANA)) return semana([0, 6], 'los fines de semana')
  const dichos = tomar(UNOS_DIAS)
  if (!dichos) return null
  const dias = diasDe(dichos.dias!)
  return semana(dias, `cada ${nombresDe(dias)}`, dichos.parte)
}

const nombresDe = (dias: number[]) => dias.map(dia => NOMBRES_DIAS[dia]).join(', ')
const diasDe = (dichos: string) =>
  [...new Set(dichos.match(new RegExp(DIA, 'g'))?.map(nombre => DIAS[nombre]))].sort()

const CADA = {
  mes: patron('(?:de )?(?:cada mes|todos los meses)|mensualmente'),
  quincena: patron('cada (?:15|quince) dias|cada (?:2|dos) semanas|cada quincena|quincenalmente'),
  semana: patron('cada semana|todas las semanas|semanalmente'),
}

/** Lo que se repite contando desde un día, que se dice aparte: «cada mes, el 5». */
function leerCada(tomar: Tomar, anotar: Anotar) {
  const trozos = { mes: 'cada mes', quincena: 'cada 15 días', semana: 'cada semana' }
  const cada = (['mes', 'quincena', 'semana'] as const).find(cada => tomar(CADA[cada]))
  if (cada) anotar(trozos[cada])
  return cada
}

/** No hay tarea que se repita así: se queda en el nombre. */
const EL_PRIMERO = patron(`(?:primer|segundo|tercer|cuarto|ultimo) (?:${DIA}|dia)`)

/** Lo que, si queda en el nombre, decía cuándo: «cada 2 horas», «lunes y martes», otra hora, o unos minutos sueltos. */
const SIN_ENTENDER = new RegExp(
  `^(?:\\d|(?:${NUMERO})(?!\\w))|(?<!\\w)(?:(?:cada|tod[oa]s l[oa]s) (?:(?:\\d+|${NUMERO}|otr[oa]) )?(?:hora|dia|semana|mes|ano|${DIA})` +
    `|(?:vez|veces) (?:al|por|a la) |(?:${DIA}) y |a las? \\d)|${EL_PRIMERO.source}`,
)

const PASADO = patron(`(?:para )?pasado manana${CON_PARTE}`)
const MANANA = new RegExp(
  `(?<!\\w)(?<!(?:de|por|en|a) la |esta )(?:para )?manana(?: temprano)?${CON_PARTE}(?=[\\s,.]|$)`,
)
const ESTA_NOCHE = patron(`(?:para )?esta (?<parte>${PARTE})`)
const HOY = patron(`(?:para )?hoy${CON_PARTE}`)
const DENTRO_DE_DIAS = patron(`(?:en|dentro de) (?<cuantos>\\d{1,2}|${NUMERO}) (?<unidad>dia|semana)s?`)
const DIA_DEL_MES = patron(
  `(?:para el|el|este) (?:(?:${DIA}|dia) )?(?<numero>\\d{1,2}|primero)(?: de (?<mes>${MES}))?${CON_PARTE}`,
)
const DE_LA_SEMANA = patron(
  `(?:para )?(?:el proximo|este proximo|proximo|el|este) (?<dia>${DIA})(?: que viene)?${CON_PARTE}`,
)
/** Sin «el», sólo si le sigue su hora: «domingo familiar» es un nombre. */
const DIA_A_SECAS = new RegExp(`(?<!\\w)(?<dia>${DIA})(?=,? a las? )`)

function leerDia(tomar: Tomar, anotar: Anotar, hoy: string, cadaMes: boolean) {
  const poner = (fecha: string, trozo: string, parte?: string, diaDelMes?: number) => {
    anotar(trozo)
    return { fecha, parte: parte as Parte | undefined, diaDelMes }
  }
  const pasado = tomar(PASADO)
  if (pasado) return poner(sumarDiasAClave(hoy, 2), 'pasado mañana', pasado.parte)
  const manana = tomar(MANANA)
  if (manana) return poner(sumarDiasAClave(hoy, 1), 'mañana', manana.parte)
  const esHoy = tomar(ESTA_NOCHE) ?? tomar(HOY)
  if (esHoy) return poner(hoy, 'hoy', esHoy.parte)

  const dentro = tomar(DENTRO_DE_DIAS)
  if (dentro) {
    const cuantos = numeroDe(dentro.cuantos!) * (dentro.unidad === 'semana' ? 7 : 1)
    return poner(sumarDiasAClave(hoy, cuantos), `en ${cuantos} ${cuantos === 1 ? 'día' : 'días'}`)
  }
  const delMes = tomar(DIA_DEL_MES)
  if (delMes) {
    const numero = delMes.numero === 'primero' ? 1 : Number(delMes.numero)
    if (numero < 1 || numero > 31) return null
    if (cadaMes) return poner(proximoMes(hoy, numero), `el ${numero}`, delMes.parte, numero)
    const fecha = diaDelMes(hoy, numero, delMes.mes && MESES[delMes.mes])
    const [, mes, dia] = fecha.split('-').map(Number)
    return poner(fecha, `el ${dia}/${mes}`, delMes.parte)
  }
  const deLaSemana = tomar(DE_LA_SEMANA) ?? tomar(DIA_A_SECAS)
  if (!deLaSemana) return null
  const dia = DIAS[deLaSemana.dia!]
  const [año, mes, numero] = hoy.split('-').map(Number)
  // El lunes, dicho un lunes, es el que viene.
  const faltan = (dia - new Date(año, mes - 1, numero).getDay() + 7) % 7 || 7
  return poner(sumarDiasAClave(hoy, faltan), `el ${NOMBRES_DIAS[dia]}`, deLaSemana.parte)
}

/** El próximo día con ese número. El 31 de un mes que no lo tiene es el 1 del siguiente. */
function diaDelMes(hoy: string, numero: number, mesDicho?: number | ''): string {
  const [año, mes] = hoy.split('-').map(Number)
  const este = claveDeFecha(new Date(año, (mesDicho || mes) - 1, numero))
  if (este >= hoy) return este
  return claveDeFecha(mesDicho ? new Date(año + 1, mesDicho - 1, numero) : new Date(año, mes, numero))
}

/** La próxima vez de lo que es cada mes. En un mes que no llega a ese número, es su último día. */
function proximoMes(hoy: string, numero: number): string {
  const [año, mes] = hoy.split('-').map(Number)
  const enEl = (mes: number) =>
    claveDeFecha(new Date(año, mes - 1, Math.min(numero, new Date(año, mes, 0).getDate())))
  return enEl(mes) >= hoy ? enEl(mes) : enEl(mes + 1)
}

const DENTRO_DE = patron(
  `(?:en|dentro de) (?:(?<fraccion>un cuarto|media|tres cuartos)(?: de)? hora|` +
    `(?:(?<horas>\\d{1,3}|${NUMERO}) ?)?horas?(?<ymedia> y media)?|` +
    `(?<minutos>\\d{1,3}|${NUMERO}) ?min(?:uto)?s?)`,
)
const FRACCIONES: Record<string, number> = { 'un cuarto': 15, media: 30, 'tres cuartos': 45 }
const MEDIODIA = patron('(?:al? |a )?medio ?dia')
const MEDIANOCHE = patron('(?:a la |a )?media ?noche')

const AM_PM = '(?<ampm>[ap])(?:\\. ?| )?m\\.?'
const HORA = '(?<hora>\\d{1,2}|una|dos|tres|cuatro|cinco|seis|siete|ocho|nueve|diez|once|doce)'
const SUELTOS = `\\d{1,2}|cinco|diez|veinte|veinticinco`
const MINUTOS = '\\d{2}|cinco|diez|quince|veinte|veinticinco|(?:treinta|cuarenta|cincuenta)(?: y cinco)?'
const DE_LA = `(?:(?:de|por|en) la (?<parte>${PARTE})|del (?<mediodia>medio ?dia)|de (?:la )?(?<medianoche>media ?noche))`
const COLETILLA = `(?: en punto)?(?: ?${AM_PM}(?!\\w))?(?: ${DE_LA})?`
const A_LAS = '(?:como a|a eso de|a|para|sobre|hacia|desde) las?|tipo'
const FALTAN = patron(`(?:a |al )?(?:un )?(?<menos>cuarto|${SUELTOS}) (?:para|pa) las? ${HORA}${COLETILLA}`)
const RELOJ = new RegExp(
  `(?<!\\w)(?:${A_LAS}) ${HORA}(?!\\w)` +
    `(?:[:.](?<cifras>\\d{2})(?!\\d)| y (?<y>media|cuarto|\\d|${MINUTOS})(?!\\w)| (?<seguidos>${MINUTOS})(?! ?min|\\w))?` +
    `(?: menos (?<menos>cuarto|${SUELTOS})(?!\\w))?${COLETILLA}(?!\\w)`,
)
const RELOJ_SUELTO = new RegExp(`(?<!\\w)(?<hora>\\d{1,2})(?::(?<cifras>\\d{2}))? ?${AM_PM}(?!\\w)`)

function leerHora(
  tomar: Tomar,
  anotar: Anotar,
  ahora: Date,
  { parte: parteDelDia, esHoy }: { parte?: Parte; esHoy: boolean },
): { hora?: string; fecha?: string } {
  const dentro = tomar(DENTRO_DE)
  if (dentro) {
    const minutos = minutosDe(dentro)
    if (minutos <= 0) return {}
    const cuando = new Date(ahora.getTime() + minutos * 60_000)
    anotar(minutos >= 60 && minutos % 60 === 0 ? `en ${minutos / 60} h` : `en ${minutos} min`)
    return { hora: horaDe(cuando), fecha: claveDeFecha(cuando) }
  }
  const reloj = tomar(FALTAN) ?? tomar(RELOJ) ?? tomar(RELOJ_SUELTO)
  if (!reloj && tomar(MEDIODIA)) {
    anotar('al mediodía')
    return { hora: '12:00' }
  }
  if (!reloj && tomar(MEDIANOCHE)) {
    anotar('a medianoche')
    return { hora: '00:00' }
  }
  if (!reloj) return {}
  const { menos, cifras, y = reloj.seguidos } = reloj
  const alMedio = reloj.mediodia ? 'mediodia' : reloj.medianoche && 'noche'
  const parte = (reloj.parte ?? alMedio ?? parteDelDia) as Parte | undefined
  const minutos = menos ? 60 - sueltos(menos) : cifras ? Number(cifras) : y ? sueltos(y) : 0
  const horas = enPunto(numeroDe(reloj.hora!), reloj.ampm, parte) - (menos ? 1 : 0)
  if (horas < -1 || horas > 23 || minutos > 59) return {}
  const enReloj = (horas: number) => `${dosCifras((horas + 24) % 24)}:${dosCifras(minutos)}`
  // «Hoy a las 9», dicho a las 10 de la mañana, son las 9 de la noche.
  const [yaPaso, llega] = [enReloj(horas) <= horaDe(ahora), enReloj(horas + 12) > horaDe(ahora)]
  const esDeNoche = esHoy && !reloj.ampm && !parte && horas < 12 && yaPaso && llega
  const hora = enReloj(esDeNoche ? horas + 12 : horas)
  anotar(`a las ${hora}`)
  return { hora }
}

function minutosDe({ fraccion, horas, ymedia, minutos }: Record<string, string | undefined>): number {
  if (fraccion) return FRACCIONES[fraccion]
  if (minutos) return numeroDe(minutos)
  return numeroDe(horas ?? 'una') * 60 + (ymedia ? 30 : 0)
}

/** La hora de 0 a 23. Las 12 de la noche son las 0, y las 2 de la noche, las 2. */
function enPunto(hora: number, ampm?: string, parte?: Parte): number {
  if (ampm === 'p' || (!ampm && parte === 'tarde')) return hora < 12 ? hora + 12 : hora
  if (ampm === 'a' || parte === 'manana' || parte === 'madrugada') return hora === 12 ? 0 : hora
  if (parte === 'noche') return hora === 12 ? 0 : hora > 5 && hora < 12 ? hora + 12 : hora
  return parte === 'mediodia' && hora < 5 ? hora + 12 : hora
}

/** También «treinta y cinco». */
const numeroDe = (texto: string): number =>
  NUMEROS[texto] ?? texto.split(' y ').reduce((suma, parte) => suma + (NUMEROS[parte] ?? Number(parte)), 0)
const sueltos = (texto: string) => ({ media: 30, cuarto: 15 })[texto] ?? numeroDe(texto)

/** Con lo que se pide, y no lo que hay que hacer: «Pradelo, ponme una alarma para…». */
const PETICION = new RegExp(
  '^(?:(?:por favor|porfa|oye|pradelo|hola)[,\\s]+)*' +
    '(?:(?:crea|creame|crear|pon|ponme|poner|programa|programame|agenda|agendame|anade|anademe|agrega|agregame|haz|hazme|' +
    'recuerdame|recordarme|avisame|despiertame|necesito|quiero|me puedes (?:crear|poner))\\s+)?' +
    '(?:(?:una|un|la|el)\\s+)?(?:(?:nueva\\s+)?(?:alarma|tarea|recordatorio|aviso)(?!\\w)\\s*)?' +
    '(?:(?:para|de|que|a|y)\\s+)?(?:(?:me\\s+)?(?:recuerde|avise)\\s+)?(?:(?:para|de|que)\\s+)?',
)
const ORILLAS = /^[\s,.;:-]+|[\s,.;:-]+$/g

function limpiar(resto: string): string {
  const pedido = PETICION.exec(normalizarTexto(resto))?.[0].length ?? 0
  return resto
    .slice(pedido)
    .replace(ORILLAS, '')
    .replace(/^(?:para|de|que|a|y|por favor) /i, '')
    .replace(/ (?:por favor|porfa)$/i, '')
    .replace(ORILLAS, '')
}
