/*
 * Writes the messages that someone leading a community sends to those who were absent, have been
 * away for days or come irregularly. The follow-up message takes one phrase from each of three
 * lists, chosen by a hash of the person plus the day, and then fills the gaps in braces. Nothing
 * is stored: the same inputs give the same text again. The other two messages are fixed sentences
 * that only need a first name.
 */
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { diasEntre, fechaDeClave, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { huella } from '../../shell/huella.ts'

/** Lo que quien lleva una comunidad escribe a quien faltó. Cada mensaje junta una frase de cada lista. */

const SALUDOS_SEGUIMIENTO = [
  '¡Hola, {n}! 🙏',
  '¡Bendiciones, {n}!',
  '¡Hola, {n}! ¿Cómo estás?',
  '¡Dios te bendiga, {n}!',
  '{n}, ¡saludos! 😊',
  '¡Hola, {n}! Espero que estés muy bien.',
]

/**
 * {Cuando} opens a sentence and {cuando} goes inside one; both become «esta mañana» or «el
 * domingo», so a new phrase must read well with either.
 */
const AUSENCIAS_SEGUIMIENTO = [
  '{Cuando} no te vimos en el devocional y te extrañamos. ¿Pasó algo?',
  'No pudiste conectarte al devocional {cuando}. ¿Todo bien por allá?',
  'No te vi en el devocional {cuando}. ¿Tuviste algún problema para entrar?',
  'Hiciste falta en el devocional {cuando}. ¿Se te complicó la mañana o fue la app?',
  'Te esperábamos en el devocional {cuando}. ¿Qué te impidió conectarte?',
  'Noté que {cuando} no pudiste entrar al devocional. Si fue algo de la app, dime y lo resolvemos.',
  '{Cuando} no coincidimos en el devocional. Cuéntame, ¿todo en orden?',
]

/**
 * {proxima} has to fit after «Te esperamos», as «mañana» or «en el próximo».
 */
const ANIMOS_SEGUIMIENTO = [
  'Recuerda: «Todo lo puedo en Cristo que me fortalece». Te esperamos {proxima}. 💛',
  'Dios tiene una palabra para ti cada mañana. Te esperamos {proxima}. 🙌',
  'Aquí estamos para apoyarte. Estoy orando por ti. 🙏',
  'Cada mañana Dios nos regala una nueva oportunidad. ¡Ánimo! ☀️',
  'No te desanimes: lo importante es seguir adelante. Te esperamos {proxima}. 💪',
  'Eres parte importante de esta familia y tu lugar te espera. 💛',
  'Que el Señor te fortalezca hoy. Cuenta conmigo para lo que necesites. 🙏',
  'Dios te ama y tiene grandes planes contigo. ¡Ánimo! 🙌',
]

/** La misma clave recibe lo mismo todo el día y lo siguiente mañana; otra clave empieza en otro sitio. */
export function elegirDelDia<T>(lista: readonly T[], clave: string, fecha: string): T {
  // The shift makes the hash unsigned, so a negative one cannot give a negative index. With a hash
  // of 7, day 20000 and three items, 20007 % 3 is 0, and the next day gives 1. The list must not
  // be empty.
  return lista[((huella(clave) >>> 0) + diasEntre('1970-01-01', fecha)) % lista.length]
}

/** A quien no estuvo ese día. */
export function mensajeDeSeguimiento(nombre: string, uid: string, dia: string, hoy: string): string {
  // Both days are compared as text, so they must come in the same form, such as 2026-03-10.
  const esHoy = dia === hoy
  const cuando = esHoy ? 'esta mañana' : `el ${NOMBRES_DIAS[fechaDeClave(dia).getDay()]}`
  // The prefixes give each list its own hash, so one person's three picks do not all start from
  // the same number. The day of the absence is used, not today, so writing later about that
  // absence keeps the same phrases.
  const frases = [
    elegirDelDia(SALUDOS_SEGUIMIENTO, `s|${uid}`, dia),
    elegirDelDia(AUSENCIAS_SEGUIMIENTO, `p|${uid}`, dia),
    elegirDelDia(ANIMOS_SEGUIMIENTO, `a|${uid}`, dia),
  ]
  // The keys must match the names in braces exactly, capitals included; a name without a key would
  // come out as «undefined».
  const huecos: Record<string, string> = {
    n: primerNombre(nombre) || 'hola',
    cuando,
    Cuando: cuando[0].toUpperCase() + cuando.slice(1),
    proxima: esHoy ? 'mañana' : 'en el próximo',
  }
  return frases.join(' ').replace(/\{(\w+)\}/g, (_hueco, cual) => huecos[cual])
}

/** A quien hace días que no viene. */
export function mensajeTeExtranamos(nombre: string): string {
  return `¡Hola, ${hermano(nombre)}! 🙏 Te extrañamos en el devocional de las 5. ¿Cómo estás? Estoy orando por ti. Aquí estamos cuando quieras volver. 💛`
}

/** A quien viene unos días sí y otros no. */
export function mensajeQueBuenoVerte(nombre: string): string {
  return `¡Hola, ${hermano(nombre)}! 🙏 Qué bueno verte en el devocional de las 5. Te esperamos mañana también: juntos nos animamos a ser constantes. Estoy orando por ti. 💛`
}

const hermano = (nombre: string) => primerNombre(nombre) || 'hermano'
