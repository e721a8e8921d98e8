import { cambiar, type EnSala, enSala } from './estado.ts'

/** Por qué ya no se está en la sala. */
export type Salida =
  | 'termino'
  | 'te-sacaron'
  | 'otra-pantalla'
  | 'se-corto'
  | 'sin-cuenta'
  /** No se pudo mirar la sala, o entrar en su llamada: el `fallo` dice más. */
  | 'no-se-miro'
  | 'no-se-entro'

/** Lo que no salió bien. */
export type Fallo =
  | 'no-se-sigue'
  | 'no-se-abrio'
  | 'no-se-cerro'
  | 'reconectando'
  /** Se llega al servidor, pero esta red no deja pasar la voz. */
  | 'voz-sin-paso'
  | 'sin-permiso'
  | 'sin-microfono'
  | 'micro-sin-abrir'
  | 'micro-sin-cerrar'
  | 'silenciado'
  | 'papel-sin-cambiar'
  | 'mano'
  | 'altavoz-viejo'
  | 'palabra-sin-dar'
  | 'sin-decidir'
  | 'tiempo-sin-dar'
  | 'comentarista-sin-cambiar'
  | 'campana-sin-poner'
  | 'gusto-sin-dar'
  | 'grabacion-sin-empezar'
  | 'grabacion-sin-parar'
  | FalloDeLectura

export type FalloDeLectura =
  | 'lectura-sin-empezar'
  | 'turno-sin-pasar'
  | 'turno-sin-pasar-solo'
  | 'lectura-sin-mover'
  | 'lectura-sin-quitar'
  | 'micros-sin-soltar'
  | 'escucha-sin-cambiar'
  | 'campanita-sin-tocar'
  | 'orden-sin-vincular'

export type Noticia =
  | 'termino'
  /** Vine de fuera y ya soy de la comunidad. */
  | 'admitido'
  | 'falta-moderador'
  | 'ya-hay-moderador'
  | 'acabo-sin-moderador'
  | 'escudo'
  | 'seguia-grabando'
  | 'campana'
  | 'mi-tiempo'
  | 'te-callaron'
  /** Quise abrir el micrófono mientras sonaba un vídeo. */
  | 'suena-video'
  /** Me tocan la campanita: me toca leer. */
  | 'te-llaman'
  | 'turno-sin-orden'
  /** A alguien le gustó lo que dije: `leGusto` dice a quién. */
  | 'gusto'
  | 'desde-el-navegador'
  /** Lo que acabo de decidir sobre otros: qué fue lo dice `decidido`. */
  | 'decidido'

/** Lo que la sala tiene que decir. Aquí sólo su nombre: las frases son de la vista. */
export type Aviso = Fallo | Noticia

export const conAviso = (sala: EnSala, aviso: Aviso): EnSala => ({
  ...sala,
  avisos: [...sala.avisos.filter(otro => otro !== aviso), aviso],
})

export const sinAvisos = (sala: EnSala, ...sobran: Aviso[]): EnSala =>
  sala.avisos.some(aviso => sobran.includes(aviso))
    ? { ...sala, avisos: sala.avisos.filter(aviso => !sobran.includes(aviso)) }
    : sala

/** Lo que se sabe tarde ya no se dice: fuera sólo cuenta por qué no se está. */
export function avisar(aviso: Aviso) {
  cambiar(sala => (sala.fase === 'fuera' ? sala : conAviso(sala, aviso)))
}

export function callar(...avisos: Aviso[]) {
  cambiar(sala => sinAvisos(sala, ...avisos))
}

/** Dice si se pudo; si no, lo avisa en la sala en que se intentó. */
export async function intentar(fallo: Fallo, hecho: Promise<unknown>): Promise<boolean> {
  const { canal } = enSala.getState()
  callar(fallo)
  try {
    await hecho
    return true
  } catch {
    if (enSala.getState().canal === canal) avisar(fallo)
    return false
  }
}

const relojes: Partial<Record<Aviso, ReturnType<typeof setTimeout>>> = {}

/** Se quita solo; dicho otra vez, dura otra vez lo mismo. */
export function avisarUnRato(aviso: Aviso, ms: number) {
  clearTimeout(relojes[aviso])
  relojes[aviso] = setTimeout(callar, ms, aviso)
  avisar(aviso)
}
