import { estaAbierta } from '../../salas/ficha.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import type { Derechos, SalaViva } from '../tipos.ts'

/** Lo que se sabe de la sala y de uno en ella. Lo cambia `fases.ts`; lo demás que se pinta sale de aquí. */
export interface EstadoSala
  extends Pick<
    SalaViva,
    | 'derechos'
    | 'fase'
    | 'ficha'
    | 'gente'
    | 'listaCargada'
    | 'listaAlDia'
    | 'entrada'
    | 'habla'
    | 'abriendo'
    | 'sinMicrofono'
    | 'error'
    | 'aviso'
  > {
  uid: string
  /** Cómo se llamaría la reunión si hay que abrirla; sin nombre, no se abre. */
  nombre?: string
  /** La vez que se entra en la llamada: otro objeto es entrar de nuevo, y ninguno, no estar en ella. */
  llamada?: object
  /** Ya se vio esta sala: al entrar otra vez se sigue viendo. */
  seguida: boolean
  /** Ya se me vio en la lista desde que entré: si falto, es que me quitaron. */
  enLista: boolean
  terminando: boolean
}

/** Aplica un paso a lo último que se sabe. */
export type Cambiar = (paso: (estado: EstadoSala) => EstadoSala) => void

const NINGUNO: Derechos = {
  dueno: false,
  modera: false,
  micros: false,
  sala: false,
  terminar: false,
  miembros: false,
}

export const alLlegar = (uid: string, nombre?: string): EstadoSala => ({
  uid,
  nombre,
  derechos: NINGUNO,
  fase: 'entrando',
  ficha: null,
  gente: [],
  listaCargada: false,
  listaAlDia: true,
  habla: false,
  abriendo: false,
  terminando: false,
  sinMicrofono: false,
  seguida: false,
  enLista: false,
  error: '',
  aviso: '',
})

export function estaSiguiendo({ fase, seguida }: EstadoSala): boolean {
  return fase === 'dentro' || fase === 'mirando' || (fase === 'entrando' && seguida)
}

export const esAnfitrion = ({ ficha, uid }: EstadoSala) => ficha?.anfitrion === uid

export function puedeEmpezar(estado: EstadoSala): boolean {
  return estado.derechos.dueno || estado.derechos.modera || esAnfitrion(estado)
}

export const puedeAbrir = ({ derechos, nombre }: EstadoSala) => derechos.sala && nombre !== undefined

export function puedeTerminar({ derechos, ficha }: EstadoSala): boolean {
  return (derechos.dueno || derechos.terminar) && ficha?.tipo !== 'subgrupo'
}

/** Una reunión que acabó, o que aún no empieza, no se llena sola: alguien la tiene que abrir. */
export function hayQueAbrirla({ ficha, nombre }: Pick<EstadoSala, 'ficha' | 'nombre'>): boolean {
  if (!ficha) return true
  return ficha.tipo === 'devocional' && nombre !== undefined && !estaAbierta(ficha)
}

export const hayModerador = ({ gente }: Pick<EstadoSala, 'gente'>) => gente.some(({ modera }) => modera)

export const entroDe = (uid: string, gente: PersonaEnSala[]) =>
  gente.find(persona => persona.uid === uid)?.entro

/** Me quitaron de la lista y ya dejé la llamada, pero aún no se sabe por qué fue. */
export const meQuitaron = ({ fase, llamada }: EstadoSala) => fase === 'dentro' && !llamada
