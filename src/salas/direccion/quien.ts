import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { type EnSala, esAnfitrion } from '../enSala/estado.ts'
import { soyLector } from '../lectura/quien.ts'
import { enMarcha } from '../lectura/turno.ts'
import type { PersonaEnSala } from '../tipos.ts'

/** Quién pone orden en la sala, y sobre quién. */

/** Da la palabra y cierra micrófonos. */
export const ordenaMicros = (sala: EnSala) => esAnfitrion(sala) || sala.derechos.micros

/** Saca a alguien, y lo deja volver. */
export const puedeSacar = (sala: EnSala) => esAnfitrion(sala) || sala.derechos.dueno

const esDevocional = ({ ficha }: Pick<EnSala, 'ficha'>) => ficha?.tipo === 'devocional'

/** Decide si los micrófonos son libres, y cuándo suena la campana. */
export const llevaLaReunion = (sala: EnSala) => esDevocional(sala) && esAnfitrion(sala)

/** Su anfitrión, y quien dirige las salas de todos. */
export const llevaLaSala = (sala: EnSala) => esAnfitrion(sala) || sala.derechos.sala

/** Hace sonar los teléfonos de la comunidad. */
export const puedeLlamar = (sala: EnSala) => esDevocional(sala) && sala.derechos.llamar

/** Pone el vídeo que ven todos, lo para y lo adelanta. */
export const llevaElVideo = ({ canal, derechos }: Pick<EnSala, 'canal' | 'derechos'>) =>
  derechos.dueno || (canal === DEVOCIONAL.canal ? derechos.proyectar5 : derechos.sala)

/** Cierra todos los micrófonos con candado, y se lo quita: en un grupo, quien los ordena sin ser su anfitrión. */
export function echaCandados(sala: EnSala): boolean {
  if (sala.ficha?.tipo === 'subgrupo') return sala.derechos.micros && !esAnfitrion(sala)
  return llevaLaSala(sala)
}

/** Para la grabación de la sala. */
export const puedeDejarDeGrabar = (sala: EnSala) => sala.ficha?.grabando === true && llevaLaSala(sala)

/** A quiénes se les cerraría el micrófono con candado. */
export const sinCandado = ({ gente, ficha, yo }: EnSala) =>
  gente.filter(({ uid, silenciado }) => !silenciado && uid !== yo.uid && uid !== ficha?.anfitrion)

/** Ni abren el micrófono ni leen. */
export const conCandado = ({ gente }: Pick<EnSala, 'gente'>) => gente.filter(({ silenciado }) => silenciado)

/** A quiénes se les puede permitir otra vez: con candado, o hasta que les toque. */
export const losCallados = ({ gente }: Pick<EnSala, 'gente'>) =>
  gente.filter(({ silenciado, callado }) => silenciado || callado)

/** Quienes piden la palabra, desde quien la pidió antes. */
export const manosEnOrden = ({ gente }: Pick<EnSala, 'gente'>): PersonaEnSala[] =>
  gente.filter(({ mano }) => mano).sort((una, otra) => desdeCuando(una) - desdeCuando(otra))

/** Un teléfono sin actualizar no dice cuándo la levantó. */
const desdeCuando = ({ manoEn, entro }: PersonaEnSala) => manoEn ?? entro

/** A quiénes les puedo contestar yo. */
export function meLaPiden(sala: EnSala): PersonaEnSala[] {
  if (!ordenaMicros(sala) || soyLector(sala)) return []
  return manosEnOrden(sala).filter(({ uid }) => uid !== sala.yo.uid)
}

/** Quien hace una pausa lo sigue teniendo abierto. A quien se le mandó cerrarlo y dice que lo hizo, se le cree en cuanto calla. */
export function conMicroAbierto(
  { uid, micro, silenciado, callar }: PersonaEnSala,
  { hablan, oidos }: Pick<EnSala, 'hablan' | 'oidos'>,
): boolean {
  if (silenciado) return false
  return micro === true || (callar !== undefined && micro === false ? oidos : hablan).includes(uid)
}

/** Los de los demás. */
export const microsAbiertos = (sala: EnSala) =>
  sala.gente.filter(persona => persona.uid !== sala.yo.uid && conMicroAbierto(persona, sala))

/** A quien lee, si se está leyendo, no se le calla con los demás. */
export const lectorAparte = ({ ficha }: Pick<EnSala, 'ficha'>) =>
  (enMarcha(ficha?.lectura) && ficha?.lectura?.lectorUid) || undefined

/** A quiénes se calla de una vez. */
export function losQueCallarian(sala: EnSala): PersonaEnSala[] {
  const aparte = [sala.ficha?.anfitrion, lectorAparte(sala)]
  return microsAbiertos(sala).filter(({ uid }) => !aparte.includes(uid))
}
