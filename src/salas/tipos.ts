export type {
  CampanaDeSala,
  FichaSala,
  LecturaDeSala,
  PasajeProyectado,
  PersonaEnSala,
  ProrrogaDeComentario,
  Subgrupo,
  SubgruposEnMarcha,
  VideoDeSala,
} from './formas.ts'

import type { FichaSala } from './formas.ts'

/** Con qué cuenta se entra. */
export interface QuienSoy {
  uid: string
  nombre: string
  usuario: string
  foto?: string
}

/** El permiso que da el portero para una sala. */
export interface PaseDeSala {
  appId: string
  canal: string
  token: string
  /** El uid de quien entra: con él se sabe de quién es cada voz. */
  cuenta: string
  habla: boolean
  pase?: string
  /** «cf»: la voz va por el portero. */
  motor?: string
  esAnfitrion: boolean
  llegada?: number
  ahora?: number
  /** Cuándo salió la petición y cuándo volvió, en el reloj de este aparato. */
  t0: number
  t3: number
}

/** Cómo quedó uno al entrar. */
export interface EntradaSala {
  habla: boolean
  esAnfitrion: boolean
  micLibre: boolean
  /** False sólo si no se pudo usar ningún micrófono. */
  microfono: boolean
  /** Falta si la sala no tiene ficha. */
  tipo?: FichaSala['tipo']
  /** El de mi ficha en la lista: si luego hay en ella otro más nuevo, entré desde otra pantalla. */
  entro: number
  escudo?: { usados: number; ganado: boolean; escudos: number; racha: number }
}
