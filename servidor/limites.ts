const KIB = 1024
const MIB = 1024 * KIB
const SEGUNDO = 1000

/** Hasta dónde llega cada cual: de sobra para la aplicación, y poco para una página que se desboca. */
export const LIMITES = {
  /** Diez fotos en cola caben en un envío, aun escritas como formulario. */
  cuerpo: 40 * MIB,
  /** De un documento escrito en JSON, que ocupa más que sus datos. */
  documento: 2 * MIB,
  /** Un campo más largo se queda en el disco hasta que alguien lo pide. */
  campoEnMemoria: 4 * KIB,
  /** Mapas y listas, unos dentro de otros. */
  niveles: 20,
  /** De un identificador, en octetos. */
  nombre: 1500,
  escriturasPorLote: 5000,
  transformaciones: 500,
  documentosPorLectura: 1000,
  /** De una consulta escrita en JSON. */
  consulta: 32 * KIB,
  valoresPorFiltro: 30,

  sesiones: 5000,
  sesionesPorPersona: 500,
  escuchasPorSesion: 1000,
  /** Lo que viaja en una respuesta antes de pedir otra, con la que el cliente confirma lo recibido. */
  porRespuesta: 256 * KIB,
  /** Lo que espera a quien no lee; por encima se le corta, y al volver lo recibe de nuevo. */
  sinLeer: 64 * MIB,
  /** Peticiones de una persona: cuántas de golpe, y cuántas recupera por segundo. */
  rafaga: 10_000,
  porSegundo: 1000,

  /** Cada cuánto se da señal de vida y se repasan las sesiones. */
  latido: 30 * SEGUNDO,
  /** Lo que una sesión aguanta sin que su cliente la escuche. */
  abandono: 120 * SEGUNDO,
  /** Lo que se espera, tras una caída, a que un cliente repita lo que no supo si se hizo. */
  recibo: 24 * 3600 * SEGUNDO,
}
