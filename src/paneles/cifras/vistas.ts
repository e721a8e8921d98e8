/** Las partes del panel, en el orden en que se enseñan. */
export const VISTAS_PANEL = [
  { id: 'devocionales', titulo: 'Devocionales', emoji: '📖' },
  { id: 'motivos', titulo: 'Motivos', emoji: '🙏' },
  { id: 'biblioteca', titulo: 'Biblioteca', emoji: '📚' },
  { id: 'llamada', titulo: 'Llamada 5 a. m.', emoji: '🔔' },
  { id: 'moderadores', titulo: 'Moderadores', emoji: '🛡️' },
  { id: 'escuela', titulo: 'Comentarios de la Escuela', emoji: '🎓' },
  { id: 'resumen', titulo: 'Hoy', emoji: '✨' },
  { id: 'voz', titulo: 'Voz y gasto', emoji: '🎙️' },
  { id: 'dia', titulo: 'Reporte del día', emoji: '📅' },
  { id: 'respuestas', titulo: 'Por responder', emoji: '📨' },
  { id: 'movimiento', titulo: 'Movimiento', emoji: '⚡' },
  { id: 'buzon', titulo: 'Buzón', emoji: '📬' },
  { id: 'ruta', titulo: 'Ruta', emoji: '🗺️' },
  { id: 'contenido', titulo: 'Contenido', emoji: '🎬' },
  { id: 'herramientas', titulo: 'Herramientas', emoji: '🧰' },
  { id: 'suscripciones', titulo: 'Suscripciones', emoji: '💳' },
  { id: 'versiones', titulo: 'Versiones', emoji: '📲' },
  { id: 'compartidas', titulo: 'Compartidas', emoji: '⏰' },
  { id: 'preguntas', titulo: 'Preguntas', emoji: '🤖' },
  { id: 'personas', titulo: 'Personas', emoji: '👥' },
  { id: 'crecer', titulo: 'Crecer', emoji: '📈' },
  { id: 'proyeccion', titulo: 'Futuro', emoji: '🔭' },
] as const

/**
 * Union of the literal ids in the list above, such as 'devocionales' or 'voz'. It is computed from
 * the array, so adding or removing an entry changes the type with it, and code that still uses a
 * dropped id stops compiling. This depends on the `as const` up there: without it each id would
 * widen to plain string and a mistyped view name would pass the type check.
 */
export type IdVista = (typeof VISTAS_PANEL)[number]['id']
