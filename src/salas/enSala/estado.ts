import { useRef, useSyncExternalStore } from 'react'
import { shallow } from 'zustand/shallow'
import { createStore } from 'zustand/vanilla'
import type { Presente } from '../../comunidad/comunidades/presencia.ts'
import type { DiaDevocional } from '../../devocional/dias.ts'
import type { OrdenLectura } from '../../devocional/orden.ts'
import { comunidadDeCanal, type DefinicionComunidad } from '../../shell/comunidades.ts'
import type { SalaAbierta } from '../../shell/estado/capas.ts'
import { estaAbierta } from '../abierta.ts'
import type { Decision } from '../direccion/decidir.ts'
import { gruposEnMarcha } from '../subgrupos/quien.ts'
import type { EntradaSala, FichaSala, PersonaEnSala, QuienSoy } from '../tipos.ts'
import type { Inicios } from '../turnos/plan.ts'
import type { Aviso, Salida } from './avisos.ts'

/**
 * «mirando» es seguir la sala sin estar en la llamada; «sin-abrir», que la reunión aún no empieza; «fuera», que ya no
 * se está, y `salida` dice por qué.
 */
export type Fase = 'entrando' | 'mirando' | 'dentro' | 'sin-abrir' | 'fuera'

/** Lo que dejan hacer a quien modera; todo en no mientras no se sabe. */
export interface Derechos {
  dueno: boolean
  modera: boolean
  micros: boolean
  sala: boolean
  terminar: boolean
  miembros: boolean
  llamar: boolean
  proyectar5: boolean
}

/** Quien lleva la aplicación puede mirar la sala con los ojos de otros. */
export type Mirada = 'moderador' | 'hermano'

/** Lo que se pide para la lectura con un toque. */
export type Encargo = 'empezar' | 'pasar' | 'mover' | 'quitar'

/** Por qué no se tiene lo que se lee. */
export type FaltaDeTexto = 'permiso' | 'red'

/** Todo lo que se sabe de la sala en que se está. Cada panel elige de aquí lo que pinta. */
export interface EnSala {
  canal: string
  /** La sala principal, si ésta es uno de sus grupos. */
  padre?: string
  /** Cómo se llamaría la reunión si hay que abrirla; sin nombre, no se abre. */
  nombre?: string
  /** «06:00», a la hora que se espera acabar. */
  fin?: string
  /** Se entra en la llamada en cuanto se pueda. */
  conVoz: boolean
  yo: QuienSoy
  derechos: Derechos
  /** Con qué ojos la miro, si no es con los míos. */
  verComo?: Mirada

  fase: Fase
  salida?: Salida
  /** Lo que pasó al no poder mirarla o entrar: a veces trae escrito su porqué. */
  fallo?: unknown
  /** Lo que la sala tiene que decir, lo último al final. */
  avisos: Aviso[]
  /** La vez que se entra en la llamada: otra es entrar de nuevo, y ninguna, no estar en ella. */
  llamada?: symbol
  /** Cómo entré la última vez. */
  entrada?: EntradaSala
  /** Al salir: los milisegundos que hoy llevo reunido, en ésta y en las demás. */
  estuveHoy?: number
  /** Ya se vio esta sala: al entrar otra vez se sigue viendo. */
  seguida: boolean
  /** Ya se me vio en la lista desde que entré: si falto, es que me quitaron. */
  enLista: boolean
  abriendo: boolean
  terminando: boolean

  ficha: FichaSala | null
  /** Quienes están en la llamada. */
  gente: PersonaEnSala[]
  /** Ya llegó la primera lista. */
  listaCargada: boolean
  /** La lista se está siguiendo: si no, puede haber cambiado. */
  listaAlDia: boolean

  /** Quién cuenta quiénes hay. Si no es el portero, cada teléfono ha de decir que el suyo sigue aquí. */
  loCuenta?: 'portero' | 'base'
  /** Ni el portero ni la base contestan: lo que se ve puede ser de antes. */
  sinNoticias?: boolean
  /** Quién tiene la sala abierta, esté o no en la llamada. */
  enSala: Presente[]
  /** La última señal de vida de cada uno. */
  latidos: ReadonlyMap<string, number>
  /** La hora del servidor, refrescada a menudo, para juzgar los latidos. */
  ahora: number

  /** El motor me dio voz. */
  habla: boolean
  /** Quiero el micrófono abierto; si lo está, lo dice `microAbierto`. */
  quiereMicro: boolean
  /** Por dónde elegí que suene; sin elegir, por donde toque. */
  altavoz?: boolean
  /** A quiénes se oye en este instante. */
  oidos: string[]
  /** Quienes hablan, en el orden de la lista; una pausa no cuenta. */
  hablan: string[]
  /** Sólo quien dirige: a quién se le cortó la voz, con el `entro` que tenía en la lista. */
  cortados: ReadonlyMap<string, number>
  /** Mi conexión va mal. */
  senalMala: boolean

  /** Se está viendo un vídeo. */
  suenaVideo?: boolean
  /** Otra cosa se enseña en su lugar, a mí y a los demás: calla. */
  videoTapado?: boolean
  /** Los segundos que dura el que hay puesto, según el reproductor de este teléfono. */
  duraVideo?: number

  /** Me acaban de dar la palabra, y no he contestado. */
  meDanLaPalabra?: boolean

  /** A quién le gustó lo que dije, mientras se dice. */
  leGusto?: string
  /** Lo último que decidí sobre otros, mientras se dice. */
  decidido?: Decision

  /** Minutos que le quedan a una llamada sin moderador. */
  sinModerador?: number
  /** Minutos que llevo solo, si ya son muchos. */
  solo?: number
  /** Hasta cuándo prefiero esperar sin que se me diga. */
  esperoSolo: number

  /** El día de la lectura; null si nadie lo ha puesto, undefined mientras llega. */
  dia?: DiaDevocional | null
  /** Es la copia de este teléfono, y el servidor aún no ha contestado. */
  deLaCopia: boolean
  orden?: OrdenLectura | null
  faltaDia?: FaltaDeTexto
  faltaOrden?: FaltaDeTexto
  /** Cuántas veces se volvió a pedir el texto. */
  vezDelTexto: number
  /** Quién es de la comunidad; sólo lo saben quienes dirigen. */
  miembros?: ReadonlySet<string>
  /** Falta que diga si hoy lee. */
  preguntaSiLee?: boolean
  /** El día que hoy se acabó de leer aquí, ya quitada la lectura. */
  diaLeido?: number
  /** Cuándo empezó cada trozo de esta lectura. */
  inicios?: Inicios
  encargo?: Encargo
  /** El turno (su `desde`) que ya lleva un momento a la vista: antes, un toque tardío no lo pasa otra vez. */
  turnoAsentado?: number
  /** El turno en el que hace mucho que no se oye a quien lee. */
  turnoCallado?: number
}

export const SIN_DERECHOS: Derechos = {
  dueno: false,
  modera: false,
  micros: false,
  sala: false,
  terminar: false,
  miembros: false,
  llamar: false,
  proyectar5: false,
}

export const alLlegar = ({ canal, padre, nombre, fin, conVoz = false, quien }: SalaAbierta): EnSala => ({
  canal,
  padre,
  nombre,
  fin,
  conVoz,
  yo: quien,
  derechos: SIN_DERECHOS,
  fase: 'entrando',
  avisos: [],
  seguida: false,
  enLista: false,
  abriendo: false,
  terminando: false,
  ficha: null,
  gente: [],
  listaCargada: false,
  listaAlDia: true,
  enSala: [],
  latidos: new Map(),
  ahora: 0,
  habla: false,
  quiereMicro: false,
  oidos: [],
  hablan: [],
  cortados: new Map(),
  senalMala: false,
  esperoSolo: 0,
  deLaCopia: false,
  vezDelTexto: 0,
})

export const EN_NINGUNA = alLlegar({ canal: '', quien: { uid: '', nombre: '', usuario: '' } })

/** La sala en que se está, sea cual sea la pantalla que se mire. */
export const enSala = createStore<EnSala>(() => EN_NINGUNA)

/**
 * La sala como la ve quien puede menos: se le quita a uno lo que puede antes de pintar, y ningún panel sabe de ello. Lo que se
 * puede de verdad no cambia.
 */
export function comoLoVe(sala: EnSala, mirada?: Mirada): EnSala {
  if (!mirada) return sala
  if (mirada === 'moderador') return { ...sala, derechos: { ...sala.derechos, dueno: false } }
  const { ficha } = sala
  return {
    ...sala,
    derechos: SIN_DERECHOS,
    ficha: ficha && esAnfitrion(sala) ? { ...ficha, anfitrion: '' } : ficha,
  }
}

let vista: { de: EnSala; sala: EnSala } | undefined
function aLaVista(): EnSala {
  const de = enSala.getState()
  if (vista?.de !== de) vista = { de, sala: comoLoVe(de, de.verComo) }
  return vista.sala
}

/**
 * Lo que un panel pinta: `usarEnSala(({ hablan }) => hablan)`. Sólo se repinta si eso cambia; de una lista o un objeto cuenta lo
 * que llevan dentro, y se pueden hacer nuevos cada vez.
 */
export function usarEnSala<T>(elegir: (sala: EnSala) => T): T {
  // `useShallow` no recuerda de qué sala salió lo elegido: con una lista nueva dentro de un objeto pintaría sin fin.
  const visto = useRef<{ sala: EnSala; elegir: unknown; elegido: T }>(undefined)
  return useSyncExternalStore(enSala.subscribe, () => {
    const sala = aLaVista()
    const antes = visto.current
    if (antes?.sala === sala && antes.elegir === elegir) return antes.elegido
    const nuevo = elegir(sala)
    const elegido = antes && shallow(antes.elegido, nuevo) ? antes.elegido : nuevo
    visto.current = { sala, elegir, elegido }
    return elegido
  })
}

/** Da un paso a partir de lo último que se sabe. */
export function cambiar(paso: (sala: EnSala) => EnSala) {
  enSala.setState(paso, true)
}

export const poner = (cambios: Partial<EnSala>) => enSala.setState(cambios)

export const padreDe = ({ ficha, padre }: Pick<EnSala, 'ficha' | 'padre'>) => ficha?.padre ?? padre

export const comunidadDe = (sala: EnSala): DefinicionComunidad =>
  comunidadDeCanal(padreDe(sala) ?? sala.canal)

export const estaDentro = ({ fase }: EnSala) => fase === 'dentro'

/** Se está viendo: dentro, mirando, o entrando otra vez en la que ya se seguía. */
export function estaSiguiendo({ fase, seguida }: EnSala): boolean {
  return fase === 'dentro' || fase === 'mirando' || (fase === 'entrando' && seguida)
}

/** Yo, en la lista. */
export const miPersona = ({ gente, yo }: Pick<EnSala, 'gente' | 'yo'>) =>
  gente.find(({ uid }) => uid === yo.uid)

/** A quienes se oye, en el orden de la lista. */
export const losQueHablan = ({ gente, hablan }: Pick<EnSala, 'gente' | 'hablan'>) =>
  gente.filter(({ uid }) => hablan.includes(uid))

/** Lo que hago yo lo veo al momento; los demás, cuando lo cuente la lista. */
export const conmigo = (sala: EnSala, cambios: Partial<PersonaEnSala>): EnSala => ({
  ...sala,
  gente: sala.gente.map(persona => (persona.uid === sala.yo.uid ? { ...persona, ...cambios } : persona)),
})

export const esAnfitrion = ({ ficha, yo }: Pick<EnSala, 'ficha' | 'yo'>) => ficha?.anfitrion === yo.uid

/** Nadie hay más arriba para empezar la llamada: dueño, moderador o anfitrión. */
export function puedeEmpezar(sala: EnSala): boolean {
  const { derechos, ficha } = sala
  if (derechos.dueno || derechos.modera || esAnfitrion(sala)) return true
  // La llamada de una célula y un grupo son de los suyos. Con la sala partida, quien modera puede estar en un grupo.
  return ficha !== null && (ficha.tipo !== 'devocional' || gruposEnMarcha(sala) !== undefined)
}

/** Puede abrir la reunión que no está abierta. */
export const puedeAbrir = ({ derechos, nombre }: EnSala) => derechos.sala && nombre !== undefined

export function puedeTerminar({ derechos, ficha }: EnSala): boolean {
  return (derechos.dueno || derechos.terminar) && ficha?.tipo !== 'subgrupo'
}

/** Una reunión que acabó, o que aún no empieza, no se llena sola: alguien la tiene que abrir. */
export function hayQueAbrirla({ ficha, nombre }: Pick<EnSala, 'ficha' | 'nombre'>): boolean {
  if (!ficha) return true
  return ficha.tipo === 'devocional' && nombre !== undefined && !estaAbierta(ficha)
}

export const hayModerador = ({ gente }: Pick<EnSala, 'gente'>) => gente.some(({ modera }) => modera)

export const entroDe = (uid: string, gente: PersonaEnSala[]) =>
  gente.find(persona => persona.uid === uid)?.entro

/** Me quitaron de la lista y ya dejé la llamada, pero aún no se sabe por qué fue. */
export const meQuitaron = ({ fase, llamada }: EnSala) => fase === 'dentro' && !llamada
