/*
 * Holds the badges that can be won and the condition each asks of a game result. The table is
 * written as compact rows and turned once into objects, which conJugada in logros.ts walks after
 * each result, calling pide where there is one. Rows without a condition are granted by id from
 * code that counts days or follows the tournament. One result can win several at once: a group
 * Reto won with 12 points meets reto-1, reto-sabio and reto-grupo.
 */
import {
  type Condicion,
  completo,
  de,
  dibujo,
  estrellas,
  gano,
  grupo,
  nivel,
  perfecto,
  puntos,
} from './condiciones.ts'

export interface InsigniaJuego {
  /**
   * Key under which the date it was won is saved, on the phone and in the cloud. Renaming one
   * leaves those already won under the old key, and juntarLogros drops cloud ids it cannot find
   * here.
   */
  id: string
  /**
   * Not unique: reto-1 and david share theirs, so it cannot serve to tell badges apart.
   */
  icono: string
  nombre: string
  /** Cómo se gana, dicho a la persona. */
  como: string
  /** Sin ella no la da un resultado, sino quien lleva la cuenta de los días o del torneo. */
  pide?: Condicion
}

/** Ésta cuenta los días seguidos: `alTerminar` los sabe. */
export const TRES_DIAS = 'dia-3'

/** En el orden en que se enseñan. */
const TABLA: [id: string, icono: string, nombre: string, como: string, pide?: Condicion][] = [
  ['reto-1', '🎯', 'Primer reto', 'Termina una partida del Reto de la Palabra', de('reto')],
  ['reto-sabio', '🧠', 'Sabio de la Palabra', 'Haz 12 puntos o más en el Reto', de('reto', puntos(12))],
  ['reto-grupo', '🤝', 'Retador', 'Gana un Reto jugando con otros', de('reto', grupo, gano)],
  ['santidad-1', '🛡️', 'Guardián', 'Termina Guarda tu santidad', de('santidad')],
  [
    'santidad-5',
    '👑',
    'Firme en la santidad',
    'Llega al nivel 5 en Guarda tu santidad',
    de('santidad', nivel(5)),
  ],
  ['frase-1', '🔤', 'Detective', 'Termina La frase escondida con puntos', de('frase', puntos(1))],
  ['frase-30', '🔎', 'Ojo de águila', 'Haz 30 puntos en La frase escondida', de('frase', puntos(30))],
  ['ejercito-1', '⚔️', 'Soldado de luz', 'Termina una partida de Ejército de luz', de('ejercito')],
  ['ejercito-5', '🌟', 'Capitán de luz', 'Llega al nivel 5 en Ejército de luz', de('ejercito', nivel(5))],
  ['dia-1', '📅', 'El del día', 'Adivina el Versículo del día', de('dia', gano)],
  [TRES_DIAS, '🗓️', 'Constante', 'Adivina el Versículo del día 3 días seguidos'],
  [
    'peregrino-1',
    '🗺️',
    'En el camino',
    'Supera una estación de El camino del peregrino',
    de('peregrino', estrellas(1)),
  ],
  [
    'peregrino-fin',
    '🏙️',
    'Peregrino fiel',
    'Llega a la Ciudad Celestial en El camino del peregrino',
    de('peregrino', completo),
  ],
  [
    'peregrino-39',
    '⭐',
    'Tres estrellas en todo',
    'Consigue las 39 estrellas de la saga',
    de('peregrino', ({ total = 0 }) => total >= 39),
  ],
  ['peregrina-fin', '👣', 'Juntos hasta el final', 'Termina La peregrina', de('peregrina', completo)],
  [
    'peregrina-luz',
    '🪔',
    'Lámpara encendida',
    'Termina La peregrina sin que se apague la lámpara',
    de('peregrina', completo, perfecto),
  ],
  [
    'peregrina-grupo',
    '🫂',
    'Gran equipo',
    'Termina La peregrina con tu grupo',
    de('peregrina', completo, grupo),
  ],
  ['conecta-1', '🧩', 'Conectado', 'Resuelve el Conecta', de('conecta', gano)],
  ['conecta-perfecto', '💎', 'Sin un fallo', 'Resuelve el Conecta sin fallar', de('conecta', gano, perfecto)],
  [
    'dibujo-1',
    '✏️',
    'Artista',
    'Haz un dibujo y gana puntos en Dibuja y adivina',
    de('dibujo', puntos(1), dibujo),
  ],
  ['quiensoy-10', '🎭', 'Adivino', 'Adivina 10 en una ronda de ¿Quién soy?', de('quiensoy', puntos(10))],
  ['arca', '🚢', 'Arca completa', 'Gana el arca de Noé', de('arca', gano)],
  ['david', '🎯', 'Valiente como David', 'Derriba a Goliat', de('david', gano)],
  ['diario-1', '☀️', 'Reto del día', 'Cumple un reto del día'],
  ['diario-7', '🔥', 'Siete días seguidos', 'Cumple el reto del día 7 días seguidos'],
  ['diario-30', '💫', 'Un mes fiel', 'Cumple el reto del día 30 días seguidos'],
  ['torneo-podio', '🥉', 'En el podio', 'Queda entre los tres primeros del torneo de una semana'],
  ['torneo-campeon', '🏆', 'Campeón de la semana', 'Gana el torneo de una semana'],
]

/**
 * Table order is kept, and it is also the order in which conJugada checks the badges and lists the
 * new ones. Rows of four leave pide undefined, which its optional call takes as not won.
 */
export const INSIGNIAS: InsigniaJuego[] = TABLA.map(([id, icono, nombre, como, pide]) => ({
  id,
  icono,
  nombre,
  como,
  pide,
}))

/**
 * Gives undefined for an unknown id. juntarLogros relies on that to filter, while conJugada
 * asserts a result because its ids come from this table.
 */
export const insignia = (id: string) => INSIGNIAS.find(una => una.id === id)
