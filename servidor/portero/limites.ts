/** Hasta dónde se deja llegar a cualquiera. Todo lo que alguien podría agotar tiene aquí su tope. */
export const LIMITES = {
  /** Lo que vale un pase sin renovarlo; el motor pide otro dos minutos antes. */
  paseMs: 2 * 60 * 60_000,
  /** Cada cuánto se mira si los que están dentro pueden seguir. */
  rondaMs: 5000,

  /** Lo que cabe en un aviso, en un informe de uso o en un comentario de la escuela. */
  bytesPorRecado: 16_000,
  /** Cuántos avisos e informes acepta de una persona o de una dirección. */
  recadosPorMinuto: 120,
  /** Lo que espera quien lee su buzón a que esté avisado lo que acaba de pasar. */
  alDiaMs: 5000,

  /** Lo que una persona deja en los vídeos de la escuela, por minuto. */
  comentariosPorMinuto: 6,
  denunciasPorMinuto: 6,
  gustosPorMinuto: 60,
  /** De cuántos vídeos se tienen a mano los comentarios. */
  videosEnMemoria: 200,

  sesiones: 1000,
  /** Al rehacer su voz nadie despide la sesión anterior: pasado el tope se cierra la más vieja. */
  sesionesPorPersona: 4,

  enchufes: 3000,
  enchufesPorPersona: 12,
  bytesPorMensaje: 2000,
  /** Quien pasea por el salón manda cinco posiciones por segundo. */
  mensajesPorRonda: 100,
  /** Una reacción llena la pantalla de los demás: cuenta como todos estos, y cada teléfono manda una por segundo. */
  mensajesPorReaccion: 10,
  /** Lo que puede esperar en el servidor un enchufe que no lee. */
  bytesSinLeer: 500_000,
  preguntarTrasMs: 20_000,
  darPorMuertoMs: 45_000,
  /** En un juego se espera a una persona: cada cuánto se le pregunta, y cuántas sin contestar la dejan sin conexión. */
  preguntarEnJuegoMs: 2000,
  sinContestarEnJuego: 3,
  /** Cada cuánto se repite que alguien sigue en una sala de juegos: si el servidor se cae, a los tres minutos ya no consta. */
  apuntarQueJuegaMs: 60_000,
  /** Lo que falta la voz de alguien antes de que la lista deje de contarlo: un corte corto no se nota. */
  ausenteTrasMs: 20_000,

  /** Las últimas reuniones grabadas. Cuánto cabe en cada una está en `src/grabaciones/porPartes.ts`. */
  grabacionesPorComunidad: 14,
  /** Las que una persona puede tener a medias, y lo que se espera a que sigan. */
  subidasPorPersona: 2,
  subidaMs: 60 * 60_000,
  /** Lo que una grabación no llena del disco: ahí escriben también los demás. */
  sitioQueQueda: 256 * 1024 * 1024,

  /** Lo que se recuerda a quién le sonó una llamada: después ya nadie contesta. */
  llamadaMs: 10 * 60_000,
  /** Y cuántas a la vez: de cada una se sabe a quiénes se llamó, que pueden ser miles. */
  llamadas: 100,
  /** Lo que descansa un teléfono entre dos llamadas, las haga quien las haga. */
  entreLlamadasMs: 60_000,
  /** Lo que espera la prueba del timbre: da tiempo a cerrar la aplicación. */
  pruebaMs: 10_000,
}
