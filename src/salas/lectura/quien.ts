import type { EntradaOrden } from '../../devocional/orden.ts'
import { puestoVivo } from '../../devocional/rueda.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { comunidadDe, type EnSala, entroDe, esAnfitrion, estaDentro } from '../enSala/estado.ts'
import { sinSenal } from '../gente.ts'
import { gruposEnMarcha } from '../subgrupos/quien.ts'
import type { PersonaEnSala } from '../tipos.ts'
import { enMarcha, esElUltimo, type PuedeLeer, quienSigue } from './turno.ts'

/** Quién lee, quién puede, y quién lleva la lectura. */

/** Qué le pasa a quien lee; vacío si nada. «caido» y «nomiembro» sólo los sabe quien dirige. */
export type FaltaDelLector = '' | 'nadie' | 'fuera' | 'caido' | 'escucha' | 'silenciado' | 'nomiembro'

/** Lo que este teléfono sabe de quienes están en la llamada. */
type Presentes = Pick<EnSala, 'ficha' | 'gente' | 'latidos' | 'ahora' | 'cortados' | 'miembros'>

/** Es de la comunidad que se reúne, o quien la reunió. Sin la lista de miembros se cree lo que diga la de la sala. */
export function esDeCasa(
  { uid, oyente }: PersonaEnSala,
  { ficha, miembros }: Pick<EnSala, 'ficha' | 'miembros'>,
) {
  return uid === ficha?.anfitrion || (miembros ? miembros.has(uid) : !oyente)
}

/** Por qué esa persona no puede leer ahora; vacío si puede. */
export function faltaDe(uid: string, presentes: Presentes): FaltaDelLector {
  const { gente, latidos, ahora, cortados } = presentes
  if (!uid) return 'nadie'
  const persona = gente.find(persona => persona.uid === uid)
  if (!persona || sinSenal(persona, ahora, latidos)) return 'fuera'
  // Con otro `entro`, ha vuelto a entrar.
  if (cortados.get(uid) === entroDe(uid, gente)) return 'caido'
  if (persona.escucha) return 'escucha'
  if (persona.silenciado) return 'silenciado'
  return esDeCasa(persona, presentes) ? '' : 'nomiembro'
}

/** A quién se le puede dar el turno ahora. */
export const puedeLeerEn =
  (presentes: Presentes): PuedeLeer =>
  ({ uid = '' }) =>
    faltaDe(uid, presentes) === ''

/** En esta sala se lee por turnos. */
export const hayLectura = (sala: EnSala) => comunidadDe(sala).conLectura && sala.ficha?.tipo === 'devocional'

/** Con la sala partida en grupos la lectura espera a que vuelvan, y en la que se cerró ya no lee nadie. */
export const seLee = (sala: Pick<EnSala, 'ficha'>) =>
  sala.ficha?.abierta === true && enMarcha(sala.ficha.lectura) && !gruposEnMarcha(sala)

export const soyLector = (sala: Pick<EnSala, 'ficha' | 'yo'>) =>
  seLee(sala) && sala.ficha?.lectura?.lectorUid === sala.yo.uid

/** Me toca leer, y estoy en la llamada para hacerlo. */
export const meToca = (sala: EnSala) => estaDentro(sala) && soyLector(sala)

export interface Lector {
  uid: string
  nombre: string
  /** Falta si no está en la llamada. */
  persona?: PersonaEnSala
}

/** Falta si no se nombró a nadie. */
export function lectorDe({ ficha, orden, gente }: EnSala): Lector | undefined {
  const { lector, lectorUid: uid } = ficha?.lectura ?? {}
  if (!uid) return undefined
  const persona = gente.find(persona => persona.uid === uid)
  const nombre = orden?.lista.find(({ id }) => id === lector)?.nombre || persona?.nombre
  return { uid, nombre: nombreBonito(nombre), persona }
}

/** Qué le pasa a quien lee. Hasta que llega la lista no se sabe quién falta. */
export function faltaDelLector(sala: EnSala): FaltaDelLector {
  const lectura = sala.ficha?.lectura
  return enMarcha(lectura) && sala.listaCargada ? faltaDe(lectura.lectorUid, sala) : ''
}

export function siguienteEnLeer(sala: EnSala): EntradaOrden | undefined {
  const lectura = sala.ficha?.lectura
  if (!enMarcha(lectura) || esElUltimo(lectura)) return undefined
  return quienSigue(lectura, sala.orden?.lista ?? [], puedeLeerEn(sala))?.lector
}

/** A quiénes se les puede dar el turno de ahora, desde quien iría después. */
export function puedenLeer(sala: EnSala): EntradaOrden[] {
  const lectura = sala.ficha?.lectura
  const lista = sala.orden?.lista ?? []
  if (!lectura) return []
  const suyo = puestoVivo(lista, lectura)
  const puede = puedeLeerEn(sala)
  return [...lista.slice(suyo + 1), ...lista.slice(0, Math.max(0, suyo))].filter(
    entrada => entrada.uid !== lectura.lectorUid && puede(entrada),
  )
}

/** Lleva un rato sin oírse, y el anfitrión puede dar el turno a otro. */
export function lectorCallado(sala: EnSala): boolean {
  const lectura = sala.ficha?.lectura
  const callado = lectura !== undefined && sala.turnoCallado === lectura.desde
  return (
    callado && esAnfitrion(sala) && !soyLector(sala) && lectorDe(sala) !== undefined && !faltaDelLector(sala)
  )
}

/** Los teléfonos de quienes dirigen arreglan solos el turno y el orden. */
export const dirige = (sala: EnSala) => esAnfitrion(sala) || sala.derechos.dueno

const lleva = (sala: EnSala) => dirige(sala) || (sala.derechos.sala && estaDentro(sala))

export const puedeEmpezarLectura = (sala: EnSala) => lleva(sala) && hayLectura(sala) && !sala.ficha?.lectura

export const puedeDirigir = (sala: EnSala) => lleva(sala) || sala.derechos.micros

export const puedeQuitarLectura = (sala: EnSala) =>
  sala.ficha?.lectura !== undefined && (lleva(sala) || sala.derechos.terminar)

/** Recién cambiado el turno, un toque tardío no lo pasa otra vez. */
export const enCalma = ({ ficha, turnoAsentado }: EnSala) =>
  ficha?.lectura !== undefined && turnoAsentado !== ficha.lectura.desde

/** Cuántos trozos se leen; 0 si no se sabe. */
export const totalDeTrozos = ({ ficha, dia }: EnSala) => ficha?.lectura?.total ?? dia?.trozos.length ?? 0

/** Cuántos tiene ahora el día, si no son los que contaba la lectura. La copia del teléfono puede ser de antes de corregirse. */
export function totalCorregido({ ficha, dia, deLaCopia }: EnSala): number | undefined {
  const total = ficha?.lectura?.total
  if (!dia || deLaCopia || total === undefined || dia.trozos.length === total) return undefined
  return dia.trozos.length
}
