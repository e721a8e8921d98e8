const KIB = 1024
const MIB = 1024 * KIB
const SEGUNDO = 1000

/**
 * Hasta dónde llega cada cual: de sobra para la aplicación, y poco para una página que se desboca o para quien quiere
 * dejar a los demás sin servidor. Los de las salas de voz están en `portero/limites.ts`.
 */
export const LIMITES = {
  // ---- Lo que llega

  /** Varios mensajes en un envío, escritos como formulario. Quien aún no tiene sesión manda sólo un saludo. */
  cuerpo: 16 * MIB,
  saludo: MIB,
  /** Un mensaje: un documento lleno, y sitio para lo que lo acompaña. */
  mensaje: 4 * MIB,
  /** Mapas, listas y valores de un mensaje: tres octetos de JSON pueden ocupar sesenta en memoria. */
  piezas: 400_000,
  /** Todos los cuerpos que se están leyendo a la vez. */
  cuerpos: 64 * MIB,
  /** Peticiones de una persona o, sin cuenta, de una dirección: cuántas de golpe, y cuántas recupera por segundo. */
  peticiones: { cabe: 10_000, porSegundo: 1000 },
  /**
   * Lo que escribe una persona, en octetos: su diario entero cada vez que lo cambia, sí; un disco, no. Cada documento
   * cuenta como poco `menorEscrito`.
   */
  escrito: { cabe: 64 * MIB, porSegundo: 4 * KIB },
  menorEscrito: 4 * KIB,
  /** Lo que se escribe sin cuenta desde una dirección, en documentos: fallos de todos los que comparten una red. */
  escritoSinCuenta: { cabe: 120, porSegundo: 1 / 30 },
  /** Lo que el trabajo de una petición puede tener ocupado al servidor. */
  turno: SEGUNDO / 2,

  /**
   * Las salas de juegos que abre una persona en ese rato. Su código son cuatro letras, para que lo escriba cualquiera: quien
   * las probara todas entraría en las de otros.
   */
  salasDeJuegos: { caben: 30, cada: 600 * SEGUNDO },

  // ---- Los documentos

  /** De un documento escrito en JSON, que ocupa más que sus datos. */
  documento: 2 * MIB,
  /** Un campo más largo se queda en el disco hasta que alguien lo pide. */
  campoEnMemoria: 4 * KIB,
  /** Mapas y listas, unos dentro de otros. */
  niveles: 20,
  /** De un identificador, en octetos. */
  nombre: 1500,

  /** Lo que se guarda vacío en el disco para poder borrar cuando se llena. */
  reserva: 8 * MIB,

  // ---- Lo que se escribe de una vez

  escriturasPorLote: 5000,
  transformaciones: 500,
  /** Todos los documentos que cambia, como quedan. */
  lote: 16 * MIB,
  /** Lo que espera a que se escriba, de una persona. */
  porEscribir: 16 * MIB,
  /** Lo que se espera a que un cliente repita lo que no supo si se hizo. */
  recibo: 24 * 3600 * SEGUNDO,

  // ---- Lo que se lee

  documentosPorLectura: 1000,
  /** Lo que contesta una petición. */
  respuesta: 8 * MIB,
  /** De una consulta escrita en JSON. */
  consulta: 32 * KIB,
  valoresPorFiltro: 30,
  filtros: 100,

  // ---- Las conversaciones

  /** Quien abre una más pierde la que lleva más tiempo callada. */
  sesiones: 5000,
  sesionesPorPersona: 500,
  escuchasPorSesion: 1000,
  /** Lo que viaja en una respuesta antes de pedir otra, con la que el cliente confirma lo recibido. */
  porRespuesta: 256 * KIB,
  /** Lo que espera a una persona que no lee, entre todas sus sesiones; por encima se corta la que más tiene. */
  sinLeer: 32 * MIB,
  /** Cada cuánto se da señal de vida y se repasan las sesiones. */
  latido: 30 * SEGUNDO,
  /** Lo que una sesión aguanta sin que su cliente la escuche. */
  abandono: 120 * SEGUNDO,
}
