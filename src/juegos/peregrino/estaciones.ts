/*
 * Holds the journey as plain data: an ordered list of stations, each with its story, its colour
 * and the settings of the game played there. The order of the list is the order of play.
 * escenas.ts builds its arrays of pictures from it index by index, and estrellas.ts takes the
 * first station without stars as the current one. Moving an entry therefore changes which place
 * shows on the way out, what is still closed and, around 'cruz', where Cristiano stops carrying
 * his load. The import is for types, so the verses themselves are not loaded from here.
 */
import type { CITAS } from './citas.ts'

/** Lo que se hace en una estación. */
export type Motor =
  | { tipo: 'inicio' | 'frase' | 'ejercito' | 'laberinto' | 'final' }
  | { tipo: 'ritmo'; metas: number; texto: string }
  | { tipo: 'toques'; meta: number; segundos: number; alterno: boolean; texto: string }
  | { tipo: 'mantener'; segundos: number; olas: boolean; texto: string }
  | { tipo: 'atrapa'; meta: number; segundos: number }
  | { tipo: 'preguntas'; niveles: number[]; texto: string }

/**
 * The keys of CITAS are the source of the ids, so a new station starts there. The compiler then
 * asks for its entry in LUGAR, which is a full Record, but it does not notice an id that is absent
 * from ESTACIONES or listed twice, because that is an ordinary array. These ids are also the keys
 * of the stars saved in local storage. Rename 'puerta' and its stars are no longer found, so
 * estacionActual goes back to index 2 even when later stations have stars.
 */
export type IdEstacion = keyof typeof CITAS

/**
 * An entry does not store its own position: whoever needs it takes the index in ESTACIONES, as
 * escenas.ts does. The last entry has a special role, since its exit scene is its own scene again
 * and estacionesPasadas adds one more when it has stars.
 */
export interface Estacion {
  /**
   * Must be unique in the list. Two entries with one id would share the same saved stars, and
   * estrellasTotales would count them twice. It also names the place to be drawn, as `lugar`.
   */
  id: IdEstacion
  nombre: string
  /**
   * A CSS colour, not an identifier: 'puerta' and 'rio' share '#5ee7ff'.
   */
  color: string
  /** Se lee en voz alta a un niño; donde se juega, lo último dice a qué. */
  historia: string
  /**
   * The value of tipo decides which other fields exist, and the same field can mean different
   * things. In 'atrapa', segundos is a countdown that ends with 0 stars; in 'mantener' with olas,
   * it is the time afloat to be reached, with no deadline. For 'preguntas', the length of niveles
   * is the number of right answers needed, so [3, 5, 7] asks for three. That list must not be
   * empty, its values must differ because they serve as React keys, and its length has to agree
   * with the number told in historia.
   */
  motor: Motor
  /** Cómo se llama su vídeo, en la carpeta que diga `configuracion.videos`. */
  video?: { archivo: string; titulo: string; detalle: string }
}

/** El camino, en su orden. */
export const ESTACIONES: Estacion[] = [
  {
    id: 'destruccion',
    nombre: 'La Ciudad de Destrucción',
    color: '#ff8a6e',
    historia:
      'Cristiano lleva a la espalda una carga que no se puede quitar. En un libro ha leído que su ciudad no va a durar, y en casa nadie le cree. Un hombre le señala una luz muy pequeña, al otro lado del campo. Corre con Cristiano hacia ella.',
    motor: { tipo: 'inicio' },
    video: { archivo: 'serie-el-peso', titulo: 'El peso', detalle: 'El camino de Cristiano · episodio 1' },
  },
  {
    id: 'pantano',
    nombre: 'El Pantano del Desaliento',
    color: '#c9a25a',
    historia:
      'El barro no se ve, y menos si vas mirando una luz. Cristiano se hunde hasta la cintura, con carga y todo. Alguien que pasa le da la mano y le enseña unas piedras firmes que casi no se ven. Toca en el momento justo para que salte de una a otra.',
    motor: { tipo: 'ritmo', metas: 7, texto: 'Toca cuando la luz esté sobre la piedra firme' },
  },
  {
    id: 'puerta',
    nombre: 'La Puerta Estrecha',
    color: '#5ee7ff',
    historia:
      'La luz sale de una puerta tan estrecha que hay que pasar de uno en uno. Desde un castillo cercano lanzan flechas a quien se acerca, y Cristiano las oye silbar. Toca a la puerta con él, muy rápido, hasta que se abra.',
    motor: {
      tipo: 'toques',
      meta: 32,
      segundos: 9,
      alterno: false,
      texto: 'Toca rápido a la puerta hasta que se abra',
    },
  },
  {
    id: 'interprete',
    nombre: 'La Casa del Intérprete',
    color: '#c4a6ff',
    historia:
      'En esta casa cada habitación guarda una sorpresa. En una, un hombre echa agua a un fuego que no se apaga. Cristiano da la vuelta a la pared y ve a otro, que le echa aceite sin parar. En la última hay una frase escondida: descúbrela letra a letra.',
    motor: { tipo: 'frase' },
  },
  {
    id: 'cruz',
    nombre: 'La Cruz',
    color: '#ffe39a',
    historia:
      'La carga le pesa más que nunca, y Cristiano sube la loma despacio. Arriba hay una cruz. Se queda mirándola, y nota que las correas se le aflojan en los hombros. Mantén el dedo hasta que la carga caiga y ruede cuesta abajo.',
    motor: {
      tipo: 'mantener',
      segundos: 3,
      olas: false,
      texto: 'Mantén el dedo para dejar tu carga en la cruz',
    },
  },
  {
    id: 'colina',
    nombre: 'La Colina Dificultad',
    color: '#7dffc8',
    historia:
      'Dos caminos llanos rodean la colina, pero el de Cristiano va derecho hacia arriba. Empieza corriendo, luego anda, y al final sube con las manos y las rodillas. A media cuesta hay un banco a la sombra, y se queda dormido. Despiértalo y sube con él: un pie y después el otro.',
    motor: {
      tipo: 'toques',
      meta: 30,
      segundos: 12,
      alterno: true,
      texto: 'Toca izquierda y derecha, un paso cada vez',
    },
  },
  {
    id: 'apolion',
    nombre: 'El Valle de Humillación',
    color: '#ff5a6e',
    historia:
      'Algo con alas se planta en medio del camino. Es Apolión, y dice que Cristiano no va a dar un paso más. A Cristiano le tiemblan las piernas, pero su armadura no le tapa la espalda: si huye, será peor. Junta un ejército de luz y ayúdale a pasar.',
    motor: { tipo: 'ejercito' },
  },
  {
    id: 'sombra',
    nombre: 'El Valle de Sombra de Muerte',
    color: '#9ab8ff',
    historia:
      'Es de noche, y el sendero es más estrecho que una cama. A un lado hay una zanja y al otro, barro. Cristiano no ve ni sus propios pies, pero más adelante oye a alguien que va diciendo un salmo. Llévalo con su vela hasta la luz de la salida.',
    motor: { tipo: 'laberinto' },
  },
  {
    id: 'feria',
    nombre: 'La Feria de Vanidad',
    color: '#ffb36b',
    historia:
      'En esta feria se venden casas, coronas y aplausos, y está abierta todo el año. Los vendedores tiran a Cristiano de la manga y le preguntan qué compra él. «La verdad», contesta, y todos se ríen. Toca las palabras que se llevaría y deja las demás.',
    motor: { tipo: 'atrapa', meta: 12, segundos: 22 },
  },
  {
    id: 'castillo',
    nombre: 'El Castillo de la Duda',
    color: '#a7a7c0',
    historia:
      'A Cristiano le duelen los pies y se va por un prado más blando. Allí lo encuentra un gigante, que lo encierra en su castillo sin pan y sin luz. Una noche se acuerda de que lleva una llave en el pecho. Se llama Promesa. Responde bien a tres preguntas para abrir con ella.',
    motor: {
      tipo: 'preguntas',
      niveles: [3, 5, 7],
      texto: 'Cada respuesta correcta acerca la llave Promesa',
    },
  },
  {
    id: 'montes',
    nombre: 'Los Montes Deleitables',
    color: '#7dd3ff',
    historia:
      'Cuatro pastores invitan a Cristiano a comer junto a sus ovejas. Después le prestan un cristal para ver de lejos. Le tiemblan tanto las manos que sólo distingue algo que brilla, como una puerta. Antes de seguir, contesta las tres preguntas que te hacen los pastores.',
    motor: { tipo: 'preguntas', niveles: [8, 10, 12], texto: 'Responde a los pastores' },
  },
  {
    id: 'rio',
    nombre: 'El Río',
    color: '#5ee7ff',
    historia:
      'La ciudad ya se ve, pero delante hay un río sin puente. Cristiano entra, y el agua le llega al cuello. «Toco el fondo, y es firme», le grita el amigo que va con él. Mantén el dedo para que no se hunda cuando vengan las olas.',
    motor: {
      tipo: 'mantener',
      segundos: 8,
      olas: true,
      texto: 'Mantén el dedo: no sueltes la fe aunque vengan las olas',
    },
  },
  {
    id: 'ciudad',
    nombre: 'La Ciudad Celestial',
    color: '#f2c86b',
    historia:
      'Cristiano sale del agua y sube la última cuesta como si no pesara nada. La ciudad brilla tanto que tiene que taparse los ojos con la mano. Suenan trompetas, y alguien que sabe su nombre sale corriendo a buscarlo. La puerta está abierta: entra con él.',
    motor: { tipo: 'final' },
  },
]
