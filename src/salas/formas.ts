import { nombreDePersona, nombresDePersonas } from '../personas/cuenta/nombreBonito.ts'
import {
  type Campo,
  cifraSiHay,
  type De,
  forma,
  numero,
  numeroSiHay,
  siNo,
  texto,
  textoSiHay,
  textos,
  unoDe,
} from '../shell/forma.ts'
import {
  entero,
  enteroSiHay,
  parte,
  registroSiHay,
  siEsCierto,
  siNoSiHay,
  unoSiHay,
} from '../shell/formaDeDentro.ts'
import { canalValido } from './canales.ts'

/**
 * Lo que comparten los de una sala, que escriben muchos teléfonos, y cualquiera puede escribir un disparate: lo que no tiene
 * esta forma se descarta al leer. Un campo nuevo va aquí y en `firestore.rules`. Los momentos son milisegundos; «del
 * servidor», los de `ahoraServidor`.
 */

const UID = 128

/** La que cierra la ronda de comentarios. */
const CAMPANA = parte({ cuando: numero, activa: siNo(false) })

/** Por dónde va la lectura por turnos, y quién lee. */
const LECTURA = parte({
  plan: texto(60),
  dia: entero,
  /** El que se lee, desde 0; igual a `total` cuando ya se leyeron todos. */
  trozo: entero,
  total: enteroSiHay,
  /** El sitio de quien lee en el orden de lectura; -1 si nadie podía leer al empezar. */
  puesto: entero,
  /** Su `id` en el orden de lectura; vacío si no se nombró a nadie. */
  lector: texto(UID),
  lectorUid: texto(UID),
  /** «Salmos 3:1-4»: quien no es de la comunidad no puede leer el texto, y así lo sigue en su Biblia. */
  lee: textoSiHay(100),
  /** Cuándo empezó este turno, según el servidor. Cada cambio estrena uno. */
  desde: numero,
})

/** Más tiempo para comentar un turno: el que empezó en `lectura`. */
const PRORROGA = parte({
  lectura: numero,
  minutos: numero,
  /** Desde cuándo se cuentan, si se dieron cuando ya se había acabado. */
  desde: numeroSiHay,
})

const PASAJE = parte({ ref: texto(300), texto: texto(20_000), desde: numero, quien: texto(UID) })

const VIDEO = parte({
  /** El de YouTube o, con `mp4`, el que tiene en la aplicación: «t-hoy», «e-1-2». */
  id: texto(26),
  estado: unoDe('pausa', 'play'),
  /** El segundo por el que iba en el momento `en` del servidor. */
  pos: numero,
  en: numero,
  /** Lo que dura, en segundos; lo dice quien dirige en cuanto su reproductor lo sabe. */
  dur: numeroSiHay,
  /** El camino a un vídeo de la aplicación, en nuestro propio sitio. */
  mp4: textoSiHay(300),
  titulo: textoSiHay(120),
  /** Se llamó a todos a verlo. */
  aviso: siNoSiHay,
})
export type VideoDeSala = De<typeof VIDEO>

export const ID_DE_YOUTUBE = /^[\w-]{11}$/
const ID_DE_LA_APLICACION = /^[te]-[a-z0-9-]*$/
/** Así escrito, el navegador no puede tomarlo por la dirección de otro sitio. */
const CAMINO_DE_CASA = /^\/[\w-][\w./%-]*$/

const videoSiHay: Campo<VideoDeSala | undefined> = {
  ...registroSiHay(VIDEO),
  /** Todos los teléfonos lo abren a la vez: el que lleva a otro sitio es como si no estuviera. */
  leer(valor) {
    const video = registroSiHay(VIDEO).leer(valor)
    const { id = '', mp4 } = video ?? {}
    const esDeFiar =
      mp4 === undefined ? ID_DE_YOUTUBE.test(id) : ID_DE_LA_APLICACION.test(id) && CAMINO_DE_CASA.test(mp4)
    return esDeFiar ? video : undefined
  },
}

/** Un toque para una persona. */
const TOQUE = parte({ para: texto(UID), en: numero })

export interface Subgrupo {
  letra: string
  canal: string
  miembros: string[]
}
export interface SubgruposEnMarcha {
  desde: number
  hasta: number
  grupos: Subgrupo[]
  /** Cómo se llama cada uno de los que están en alguno. En la reunión por invitación ni esto ni `miembros` va en la ficha. */
  nombres: Record<string, string>
}
const LETRA = texto(1)
const GENTE = textos(300, UID)
const NOMBRES = nombresDePersonas(300)
const subgrupos: Campo<SubgruposEnMarcha | undefined> = {
  leer(valor) {
    const datos = Object(valor)
    const grupos = [datos.grupos ?? []]
      .flat()
      .filter((grupo?: Partial<Subgrupo>) => canalValido(grupo?.canal) && Array.isArray(grupo.miembros))
      .map(({ letra, canal, miembros }) => ({
        letra: LETRA.leer(letra),
        canal,
        miembros: GENTE.leer(miembros),
      }))
    if (grupos.length === 0) return undefined
    return {
      desde: numero.leer(datos.desde),
      hasta: numero.leer(datos.hasta),
      grupos,
      nombres: NOMBRES.leer(datos.nombres),
    }
  },
  escribir: valor => valor,
  lleno: {
    desde: 1,
    hasta: 1,
    grupos: [{ letra: 'A', canal: 'sala~a123456', miembros: ['ana'] }],
    nombres: {},
  },
}

const canalSiHay: Campo<string | undefined> = {
  leer: valor => (canalValido(valor) ? valor : undefined),
  escribir: valor => valor,
  lleno: 'a'.repeat(64),
}

const genteSiHay: Campo<string[] | undefined> = {
  leer: valor => (Array.isArray(valor) ? GENTE.leer(valor) : undefined),
  escribir: valor => valor && GENTE.escribir(valor),
  lleno: GENTE.lleno,
}

/** El documento de una sala, `salas/{canal}`. */
export const SALA = forma({
  nombre: texto(100),
  /** Quien la abrió. */
  anfitrion: texto(UID),
  abierta: siNo(false),
  /** Cuándo se abrió, según el servidor. */
  desde: numero,
  /** Cuándo se cerró, según el servidor. Abrirla otra vez lo quita. */
  cerrada: numeroSiHay,
  tipo: unoDe('devocional', 'subgrupo', 'llamada'),
  /** Todos pueden abrir el micrófono; si no, sólo quien tiene la palabra. */
  micLibre: siNo(false),
  campana: registroSiHay(CAMPANA),
  /** De un subgrupo, la sala de la que salió. */
  padre: canalSiHay,
  miembros: genteSiHay,
  /** De un subgrupo, cuándo acaba según el servidor; 0 si no acaba solo. */
  hasta: numeroSiHay,
  subgrupos,
  lectura: registroSiHay(LECTURA),
  prorroga: registroSiHay(PRORROGA),
  pasaje: registroSiHay(PASAJE),
  video: videoSiHay,
  toque: registroSiHay(TOQUE),
  grabando: siNoSiHay,
})

/** Quiénes van en un grupo de la reunión por invitación: cuelga de su sala. */
export const GENTE_DE_GRUPO = forma({ miembros: GENTE })

/** Una persona dentro de la sala, `salas/{canal}/dentro/{uid}`. */
export const PERSONA_EN_SALA = forma({
  nombre: nombreDePersona(80),
  usuario: texto(20),
  foto: textoSiHay(100_000),
  entro: numero,
  mano: siNo(false),
  /** Cuándo la levantó, según el servidor: la palabra se pide por orden. */
  manoEn: numeroSiHay,
  /** Puede hablar aunque los micrófonos no sean libres. */
  palabra: siNo(false),
  racha: cifraSiHay,
  faltas: cifraSiHay,
  mejor: cifraSiHay,
  /** Viene a escuchar, sin ser de la comunidad. */
  oyente: siEsCierto,
  /** Hoy sólo escucha. */
  escucha: siEsCierto,
  sinMicro: siEsCierto,
  modera: unoSiHay('admin', 'mod'),
  micro: siNoSiHay,
  /** De 1, la mejor, a 6. */
  senal: numeroSiHay,
  /** Quien dirige le cerró el micrófono, y así se queda. */
  silenciado: siEsCierto,
  /** Se lo cerró hasta que le toque leer o le den la palabra. Sólo lo dice el portero. */
  callado: siEsCierto,
  /** Cuándo le pidieron por última vez que lo cerrara. */
  callar: numeroSiHay,
  latido: numeroSiHay,
  /** Se quedó sin voz hace un rato, y no ha vuelto. */
  ausente: siEsCierto,
})

/**
 * A quién le cerró el micrófono quien dirige, `salas/{canal}/callados/{uid}`. Su sitio en la lista lo quita cada uno al salir; esto
 * no, y vale hasta que acaba la reunión.
 */
export const CALLADO = forma({
  /** El `desde` de la sala: la de mañana es otra reunión. */
  reunion: numero,
  /** Puede abrirlo cuando le toque leer. */
  hastaSuTurno: siEsCierto,
})

export type CampanaDeSala = De<typeof CAMPANA>
export type LecturaDeSala = De<typeof LECTURA>
export type ProrrogaDeComentario = De<typeof PRORROGA>
export type PasajeProyectado = De<typeof PASAJE>
export type FichaSala = De<typeof SALA> & { canal: string }
export type PersonaEnSala = De<typeof PERSONA_EN_SALA> & { uid: string }
