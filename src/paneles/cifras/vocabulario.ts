/*
 * Turns the keys used in the metrics, phone permissions and voice rooms into the Spanish names and
 * emojis the panel shows. Tables typed by an imported union must cover each of its members to
 * compile, while those typed by plain string can miss, so the functions that read them handle an
 * unknown key. The room table also fixes an order: the list of its keys is what voz.ts walks to
 * group each day's minutes, with unknown rooms falling under 'otras'.
 */
import type { Contenido, EstadoReporte } from '../../mantenimiento/metricas/datosPanel.ts'
import type { TipoDeEvento } from '../../shell/uso.ts'
import type { Tono } from '../informe/bloques.ts'

/** Cómo se llama para quien lleva la aplicación lo que el portero cuenta con claves. */

/** En el orden en que se enseñan. */
export const TIPOS_EVENTO: Record<TipoDeEvento, { emoji: string; varios: string; uno: string }> = {
  registro: { emoji: '🆕', varios: 'Registros', uno: 'se registró' },
  conexion: { emoji: '🟢', varios: 'Entradas a la sala', uno: 'entró al devocional' },
  actualizacion: { emoji: '⬆️', varios: 'Actualizaciones', uno: 'actualizó la app' },
  union: { emoji: '🙏', varios: 'Uniones', uno: 'se unió a una comunidad' },
  alarma: { emoji: '⏰', varios: 'Alarmas', uno: 'movimiento en una alarma' },
  biblia: { emoji: '📖', varios: 'Actividad en la Biblia', uno: 'actividad en la Biblia' },
}

/**
 * Keys keep their 'pantalla:' or 'accion:' prefix. An entry is needed where the key alone would
 * read badly: 'pantalla:comunidad' shows as 'Juntos', and 'accion:biblia_oir' would otherwise come
 * out as 'biblia oir'. The type promises a string for every key, but a missing one gives
 * undefined, which is why nombreDeFuncion has a fallback.
 */
const NOMBRES_FUNCION: Record<string, string> = {
  'pantalla:hoy': 'Hoy',
  'pantalla:biblia': 'Biblia',
  'pantalla:planes': 'Planes',
  'pantalla:comunidad': 'Juntos',
  'pantalla:diario': 'Diario',
  'pantalla:mensaje': 'Mensaje',
  'pantalla:mas': 'Más',
  'pantalla:cuenta': 'Mi cuenta',
  'pantalla:progreso': 'Progreso',
  'pantalla:ajustes': 'Ajustes',
  'pantalla:consumo': 'Panel de control',
  'accion:cumplido': 'Marcar cumplido',
  'accion:tarea_nueva': 'Crear tarea o alarma',
  'accion:biblia_oir': 'Oír la Biblia',
  'accion:nota_diario': 'Escribir en el diario',
  'accion:compartir': 'Compartir',
  'accion:chat': 'Escribir en el chat',
  'accion:pedir_oracion': 'Pedir oración',
  'accion:ore_por_ti': 'Orar por otro',
}

/** Una función sin nombre se lee en su clave: «accion:tema_nuevo» es «tema nuevo». */
export const nombreDeFuncion = (clave: string) =>
  NOMBRES_FUNCION[clave] ?? clave.replace(/^[a-z]+:/, '').replaceAll('_', ' ')

/** De qué son las lecturas: lo que va tras «l:» en los contadores de hoy. */
export const NOMBRES_COLECCION: Record<string, string> = {
  salas: 'Salas de voz',
  salasdentro: 'Sala: quién está en la llamada',
  salasreacciones: 'Sala: reacciones',
  salasgustos: 'Sala: «me gusta»',
  salasexpulsados: 'Sala: expulsados',
  chats: 'Chat de las comunidades',
  comunidad: 'Comunidades',
  usuarios: 'Perfiles y amigos',
  devocionales: 'Devocional del día',
  peticiones: 'Peticiones de oración',
  muro: 'Actividad de los hermanos',
  actividad: 'Actividad de los hermanos',
  alarmasCompartidas: 'Alarmas compartidas',
  animo: 'Cómo está cada uno',
  ayuda: 'Teléfonos de ayuda',
  celulas: 'Células',
  discipulados: 'Discipulados',
  eventos: 'Eventos',
  fallos: 'Fallos',
  familias: 'Familias',
  felicitaciones: 'Cumpleaños',
  frases: 'Frases publicadas',
  llamadas: 'Llamadas',
  moderadores: 'Moderadores',
  notas: 'Notas publicadas',
  peticionesDuenos: 'Peticiones de oración: de quién son',
  postulaciones: 'Quién se ofrece a servir',
  privados: 'Mensajes privados',
  retos: 'Retos',
  solicitudesRacha: 'Rachas por restaurar',
  versiones: 'Qué versión tiene cada uno',
  videoteca: 'Vídeos de las salas',
  vigilias: 'Vigilias',
}

/** Los límites que aquí se llaman de otra manera que en el portero. */
export const NOMBRES_LIMITE: Record<string, string> = {
  lecturas: 'Lecturas',
  escrituras: 'Escrituras',
  borrados: 'Borrados',
  mbCodigo: 'Descargas',
  peticiones: 'Portero',
  minutosVoz: 'Agora (antes)',
  'cf:kvEscrituras': 'KV: escrituras',
  'cf:kvLecturas': 'KV: lecturas',
  'cf:kvListas': 'KV: listados',
  'cf:kvBorrados': 'KV: borrados',
  'cf:peticionesCf': 'Portero (oficial)',
  'cf:objetos': 'Reacciones y 3D',
  'cf:vozGb': 'Voz nueva (GB)',
}

/**
 * Keyed by the imported union, so a new report state without a label here is a compile error.
 */
export const ESTADOS_REPORTE: Record<EstadoReporte, string> = {
  nuevo: 'Nuevo',
  aprobado: 'Aprobado',
  resuelto: 'Resuelto',
  descartado: 'Descartado',
}

/**
 * The keys must match the strings that arrive in `faltan`. `importante` decides whether
 * permisosImportantes keeps a permission; noMolestar is the one marked false, so it is still named
 * in a list of what is missing but does not count as important.
 */
const PERMISOS_TELEFONO: Record<string, { nombre: string; importante: boolean }> = {
  microfono: { nombre: '🎙️ Micrófono (hablar en la sala)', importante: true },
  avisos: { nombre: '🔔 Avisos', importante: true },
  exactas: { nombre: '⏰ Alarmas exactas', importante: true },
  bateria: { nombre: '🔋 Fuera del ahorro de batería', importante: true },
  pantalla: { nombre: '📱 Encender la pantalla al sonar', importante: true },
  noMolestar: { nombre: '🌙 No molestar (opcional)', importante: false },
}

/**
 * Joins the names in the order received. An unknown permission shows its raw key, so ['avisos',
 * 'otro'] gives '🔔 Avisos · otro', and an empty list gives an empty string. permisosImportantes
 * treats the same unknown key differently: it drops it.
 */
export const nombresDePermisos = (faltan: string[]) =>
  faltan.map(permiso => PERMISOS_TELEFONO[permiso]?.nombre ?? permiso).join(' · ')

/** Sin ellos, algo de la aplicación no funciona. */
export const permisosImportantes = (faltan: string[]) =>
  faltan.filter(permiso => PERMISOS_TELEFONO[permiso]?.importante)

/**
 * One element of the `piezas` array, so the two tables below follow its `estado` and `tipo` as
 * declared with the data.
 */
type Pieza = Contenido['piezas'][number]

/** De la que está por empezar a la que ya se ve. */
export const ESTADOS_PIEZA: Record<Pieza['estado'], { texto: string; tono: Tono }> = {
  idea: { texto: '💡 idea', tono: 'neutro' },
  guion: { texto: '✍️ guion', tono: 'neutro' },
  produccion: { texto: '🛠️ en producción', tono: 'cuidado' },
  publicado: { texto: '✅ publicado', tono: 'bien' },
}

export const EMOJI_PIEZA: Record<Pieza['tipo'], string> = { video: '🎬', animo: '🎙️', devocional: '📖' }

/** Las salas de voz, en el orden en que se apilan. */
export const SALAS_VOZ = {
  'devocional-madrugada': 'Devocional 5 a. m.',
  'oracion-ayuno': 'Oración y ayuno',
  'oracion-semanal': 'Reunión semanal',
  otras: 'Otras salas',
  'sin-desglose': 'Sin sala apuntada',
}
/**
 * The room names minutes can be grouped under, taken from the table so both stay in step.
 */
export type ClaseDeSala = keyof typeof SALAS_VOZ
/**
 * Object.keys is typed as string[], hence the cast. It returns text keys in the order they were
 * written, so moving a line in SALAS_VOZ moves that room in the stack; a key that looked like an
 * integer would jump to the front.
 */
export const ORDEN_SALAS = Object.keys(SALAS_VOZ) as ClaseDeSala[]
