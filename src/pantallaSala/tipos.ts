import type { Presente } from '../comunidad/comunidades/presencia.ts'
import type { DiaDevocional, TrozoDeLectura } from '../devocional/dias.ts'
import type { EntradaOrden, OrdenLectura } from '../devocional/orden.ts'
import type { VersosGuardables } from '../devocional/TrozoDevocional.tsx'
import type { EntradaSala, FichaSala, LecturaDeSala, PersonaEnSala, QuienSoy } from '../salas/tipos.ts'
import type { DefinicionComunidad } from '../shell/comunidades.ts'
import type { SalaAbierta } from '../shell/estado/capas.ts'

/** Lo que la aplicación le dice a la sala. */
export interface PropsSala extends SalaAbierta {
  onCerrar: () => void
  onMinimizar: () => void
  onRestaurar: () => void
  /** A un grupo, o de vuelta a la sala principal. */
  onIrA: (sala: { canal: string; nombre: string; padre?: string }) => void
}

/**
 * «mirando» es seguir la sala sin estar en la llamada; «sin-abrir», que la reunión aún no empieza; «fuera», que ya no
 * se está, con el porqué en `error`.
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
}

/** La sala tal como va, y lo que se puede hacer con estar en ella. La da `usarSala`. */
export interface SalaViva {
  canal: string
  /** La sala principal, si ésta es uno de sus grupos. */
  padre?: string
  comunidad: DefinicionComunidad
  yo: QuienSoy
  derechos: Derechos
  fase: Fase
  /** Se está viendo: dentro, mirando, o entrando otra vez en la que ya se seguía. */
  siguiendo: boolean
  ficha: FichaSala | null
  gente: PersonaEnSala[]
  /** Ya llegó la primera lista. */
  listaCargada: boolean
  /** La lista se está siguiendo: si no, puede haber cambiado. */
  listaAlDia: boolean
  /** Yo, en la lista. */
  miPersona?: PersonaEnSala
  esAnfitrion: boolean
  /** Cómo entré en la llamada la última vez. */
  entrada?: EntradaSala
  /** El motor me dio voz. */
  habla: boolean
  /** Nadie hay más arriba para empezar la llamada: dueño, moderador o anfitrión. */
  puedeEmpezar: boolean
  /** Puede abrir la reunión que no está abierta. */
  puedeAbrir: boolean
  abriendo: boolean
  puedeTerminar: boolean
  /** El teléfono no dio micrófono, y aquí haría falta. */
  sinMicrofono: boolean
  /** Un fallo o un aviso corto; fuera, el porqué. */
  error: string
  /** Una noticia que se quita tocándola. */
  aviso: string

  ponerHabla: (habla: boolean) => void
  ponerSinMicrofono: (falta: boolean) => void
  decirError: (texto: string) => void
  /** Quita ese error si sigue siendo el que se ve. */
  callarError: (texto: string) => void
  decirAviso: (texto: string) => void
  unirme: () => void
  /** Abre la reunión y entra. */
  abrir: () => void
  /** Desde fuera: entra otra vez en la llamada. */
  volverAEntrar: () => void
  /** Desde fuera: vuelve a mirar la sala. */
  volverAMirar: () => void
  /** Termina la reunión para todos. */
  finalizar: () => void
  /** Deja la llamada y sale, diciendo por qué. */
  quedarFuera: (porque: string) => void
  /** Deja la llamada y se queda mirando, con la noticia. */
  quedarMirando: (aviso: string) => void
}

/** Quién tiene la sala abierta, esté o no en la llamada. La da `usarPresencia`. */
export interface PresenciaDeSala {
  enSala: Presente[]
  /** La última señal de vida de cada uno. */
  latidos: ReadonlyMap<string, number>
  /** La hora del servidor, refrescada a menudo, para juzgar los latidos. */
  ahora: number
  /** Cuántos miran sin estar en la llamada. */
  mirando: number
  /** «📞 12 en la llamada · 👀 3» */
  linea: string
  /** «👀 En la sala: 4 · tú, Ana, Luis y 1 más»; vacío si no hay nadie. */
  resumen: string
}

/** Lo que se sabe por la voz. La da `usarVoz`. */
export interface VozDeSala {
  /** Los uid de quienes hablan ahora, en el orden de la lista. */
  hablan: string[]
  /** Cuándo se oyó por última vez a cada uno, en el reloj de este aparato. */
  oidoEn: (uid: string) => number | undefined
  /** Sólo quien dirige: a quién se le cortó la voz aunque siga en la lista, con su `entro`. */
  caidos: ReadonlyMap<string, number>
  /** Mi conexión va mal. */
  senalMala: boolean
}

/** Mi micrófono. Lo da `usarMicro`. */
export interface MicroDeSala {
  abierto: boolean
  /** Quien dirige lo cerró, y así se queda. */
  cerrado: boolean
  /** Por qué se acaba de cerrar solo; vacío casi siempre. */
  aviso: string
  altavoz: boolean
  alternar: () => void
  ponerAltavoz: (puesto: boolean) => void
  /** Levanta o baja mi mano. */
  alternarMano: () => void
}

/** Los avisos que la sala da sola. Los da `usarAvisosDeSala`. */
export interface AvisosDeSala {
  /** Minutos que le quedan a una llamada sin moderador. */
  sinModerador?: number
  /** Minutos que llevo solo. */
  solo?: number
  seguirEsperando: () => void
  /** El protector que salvó o ganó la racha, la grabación que seguía en marcha, la campana. */
  textos: string[]
}

/** Qué le pasa a quien lee; vacío si nada. «caido» y «nomiembro» sólo los sabe quien dirige. */
export type FaltaDelLector = '' | 'nadie' | 'fuera' | 'caido' | 'escucha' | 'silenciado' | 'nomiembro'

/** Lo que se pide para la lectura con un toque. */
export type Encargo = 'empezar' | 'pasar' | 'mover' | 'quitar'

/** La lectura por turnos, y lo que se puede hacer con ella. La da `usarLectura`. */
export interface LecturaViva {
  /** En esta sala se lee por turnos. */
  hay: boolean
  lectura?: LecturaDeSala
  enMarcha: boolean
  terminada: boolean
  /** Cuántos trozos; 0 si no se sabe. */
  total: number
  /** El día que se lee, o el de hoy si aún no se lee; null si nadie lo ha puesto, undefined mientras llega. */
  dia?: DiaDevocional | null
  /** Es la copia de este teléfono, y el servidor aún no ha contestado. */
  deLaCopia: boolean
  orden?: OrdenLectura | null
  falloDia?: 'permiso' | 'red'
  falloOrden?: 'permiso' | 'red'
  trozo?: TrozoDeLectura
  soyLector: boolean
  /** Falta si no se nombró a nadie. */
  lector?: { uid: string; nombre: string; persona?: PersonaEnSala }
  siguiente?: EntradaOrden
  falta: FaltaDelLector
  /** Se le puede dar el turno ahora. */
  puedeLeer: (entrada: EntradaOrden) => boolean
  /** A cuántos del orden de lectura se les puede dar. */
  lectores: number
  /** Acaba de cambiar el turno: un toque tardío no lo pasa otra vez. */
  calma: boolean
  /** Se pidió, y aún no se sabe cómo fue. */
  encargo?: Encargo
  /** Lleva un rato sin oírse. */
  lectorCallado: boolean
  /** De quién es la mala señal que se nota. */
  senal?: 'mia' | 'lector'
  puedeDirigir: boolean
  puedeEmpezar: boolean
  puedeQuitar: boolean
  /** Cuántos trozos tiene ahora el día, si no son los que contaba la lectura. */
  totalCorregido?: number
  versosDe: (trozo: TrozoDeLectura) => VersosGuardables | undefined

  empezar: () => void
  /** Quien lee terminó, o quien dirige pasa el turno. */
  pasar: () => void
  atras: () => void
  otroLee: () => void
  quitar: () => void
  ajustarTotal: () => void
  soltarMicros: () => void
  /** Hoy sólo escucho, o vuelvo a leer. */
  escuchar: (soloEscucho: boolean) => void
  reintentar: () => void
}

/** Todo lo que se pinta de una sala. */
export interface ModeloSala {
  sala: SalaViva
  presencia: PresenciaDeSala
  voz: VozDeSala
  micro: MicroDeSala
  avisos: AvisosDeSala
  lectura: LecturaViva
}
