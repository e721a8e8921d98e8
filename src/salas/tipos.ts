/** Lo que comparten los de una sala. Los momentos son milisegundos; «del servidor», los de `ahoraServidor`. */

/** El documento de una sala, `salas/{canal}`. */
export interface FichaSala {
  canal: string
  nombre: string
  /** Quien la abrió. */
  anfitrion: string
  abierta: boolean
  /** Cuándo se abrió, según el servidor. */
  desde: number
  tipo: 'devocional' | 'subgrupo' | 'llamada'
  /** Todos pueden abrir el micrófono; si no, sólo quien tiene la palabra. */
  micLibre: boolean
  campana?: CampanaDeSala
  /** De un subgrupo, la sala de la que salió. */
  padre?: string
  miembros?: string[]
  /** De un subgrupo, cuándo acaba según el servidor; 0 si no acaba solo. */
  hasta?: number
  subgrupos?: SubgruposEnMarcha
  lectura?: LecturaDeSala
  prorroga?: ProrrogaDeComentario
  pasaje?: PasajeProyectado
  video?: VideoDeSala
  /** Un toque para una persona. */
  toque?: { para: string; en: number }
  grabando?: boolean
}

/** La que cierra la ronda de comentarios. */
export interface CampanaDeSala {
  cuando: number
  activa: boolean
}

export interface Subgrupo {
  letra: string
  canal: string
  miembros: string[]
}

export interface SubgruposEnMarcha {
  desde: number
  hasta: number
  grupos: Subgrupo[]
  /** Cómo se llama cada uno de los que están en alguno. */
  nombres: Record<string, string>
}

/** Por dónde va la lectura por turnos, y quién lee. */
export interface LecturaDeSala {
  plan: string
  dia: number
  /** El que se lee, desde 0; igual a `total` cuando ya se leyeron todos. */
  trozo: number
  total?: number
  /** El sitio de quien lee en el orden de lectura; -1 si nadie podía leer al empezar. */
  puesto: number
  /** Su `id` en el orden de lectura; vacío si no se nombró a nadie. */
  lector: string
  lectorUid: string
  /** Cuándo empezó este turno, según el servidor. Cada cambio estrena uno. */
  desde: number
}

/** Más tiempo para comentar un turno: el que empezó en `lectura`. */
export interface ProrrogaDeComentario {
  lectura: number
  minutos: number
  /** Desde cuándo se cuentan, si se dieron cuando ya se había acabado. */
  desde?: number
}

export interface PasajeProyectado {
  ref: string
  texto: string
  desde: number
  quien: string
}

export interface VideoDeSala {
  id: string
  estado: 'play' | 'pausa'
  /** El segundo por el que iba en el momento `en` del servidor. */
  pos: number
  en: number
  dur?: number
  mp4?: string
  titulo?: string
  aviso?: boolean
}

/** Una persona dentro de la sala, `salas/{canal}/dentro/{uid}`. */
export interface PersonaEnSala {
  uid: string
  nombre: string
  usuario: string
  foto?: string
  entro: number
  mano: boolean
  /** Cuándo la levantó, según el servidor: la palabra se pide por orden. */
  manoEn?: number
  /** Puede hablar aunque los micrófonos no sean libres. */
  palabra: boolean
  racha?: number
  faltas?: number
  mejor?: number
  /** Viene a escuchar, sin ser de la comunidad. */
  oyente?: true
  /** Hoy sólo escucha. */
  escucha?: true
  sinMicro?: true
  modera?: 'admin' | 'mod'
  micro?: boolean
  /** De 1, la mejor, a 6. */
  senal?: number
  /** Quien dirige le cerró el micrófono, y así se queda. */
  silenciado?: true
  /** Cuándo le pidieron por última vez que lo cerrara. */
  callar?: number
  latido?: number
  /** Se quedó sin voz hace un rato, y no ha vuelto. */
  ausente?: true
}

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
