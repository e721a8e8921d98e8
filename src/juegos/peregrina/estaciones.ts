/*
 * Holds the fixed tables the game is built on, plus one function that adjusts a station's demands
 * to the size of the group. The types come from the keys of the tables, so a new row widens the
 * types and the compiler points to the records that lack it. A game stores positions:
 * `camino[paso]` gives an index, the index gives the station, and `pideDeEstacion` gives the
 * points that `loPuesto.ts` compares with the cards played. Row order therefore carries meaning,
 * and moving a station changes what a stored game points to.
 */
import type { CITAS } from './citas.ts'

/** En el orden en que se hace el mazo y se busca el consejo. */
export const VIRTUDES = {
  oracion: { nombre: 'Oración', icono: '🙏', color: '#b9a6ff' },
  palabra: { nombre: 'Palabra', icono: '📖', color: '#5ee7ff' },
  fe: { nombre: 'Fe', icono: '🛡️', color: '#f2c86b' },
  amor: { nombre: 'Amor', icono: '💛', color: '#ff9fb8' },
  valor: { nombre: 'Valor', icono: '🔥', color: '#ffb36b' },
}
/**
 * Demands, sums and each character's `doble` are all typed with this, so a misspelt virtue does
 * not compile.
 */
export type Virtud = keyof typeof VIRTUDES
/**
 * `Object.keys` returns plain strings in the order they were written, hence the cast. That order
 * is relied on elsewhere: `consejo.ts` keeps points by position, with the promises at index 5,
 * just after the five virtues, and the deck is laid out in this order before a seeded shuffle, so
 * reordering the table changes the hands a seed gives.
 */
export const LAS_VIRTUDES = Object.keys(VIRTUDES) as Virtud[]

/** La Promesa vale por lo que falte. */
export type Carta = Virtud | 'promesa'
/**
 * The promise is added here and not to VIRTUDES because loops over the virtues must skip it: no
 * station can ask for one, and the deck counts it apart, 5 promises beside 5 × 9 = 45 virtue
 * cards.
 */
export const CARTAS = { ...VIRTUDES, promesa: { nombre: 'Promesa', icono: '⭐', color: '#fff1b8' } }

/** `doble` es la virtud que le cuenta por dos. */
export const PERSONAJES = {
  cristiana: { nombre: 'Gracia', doble: 'oracion', don: 'Su oración vale doble' },
  misericordia: { nombre: 'Misericordia', doble: 'amor', don: 'Su amor vale doble' },
  grancorazon: { nombre: 'Natán', doble: 'valor', don: 'Su valor vale doble' },
  hijos: { nombre: 'Samuel y Sara', doble: 'palabra', don: 'La Palabra que aprenden vale doble' },
} satisfies Record<string, { nombre: string; doble: Virtud; don: string }>
/**
 * Works as a union of four names because the table uses `satisfies`; annotated as a Record of
 * strings, it would widen to any string. The order of the keys is also the order in which the
 * figures stand in the scenes.
 */
export type Personaje = keyof typeof PERSONAJES

/** Los que lleva una sola persona. */
export const GRUPO_SOLO: Personaje[] = ['cristiana', 'misericordia', 'grancorazon']
/** Entre varios, uno cada uno, en este orden. */
export const ORDEN_SALA: Personaje[] = ['cristiana', 'grancorazon', 'misericordia', 'hijos']

/**
 * Taken from the verses, so a station's `id` must have a verse. The records of drawings in
 * `escenas.ts` are keyed by it too, and need an entry for each new one.
 */
export type IdEstacion = keyof typeof CITAS
/**
 * A list of pairs and not a record because order counts: promises pay from the front. With fe 2,
 * amor 1, oracion 1, nothing else played and two promises, fe is paid in full and amor 1 and
 * oracion 1 remain.
 */
export type Pide = [virtud: Virtud, puntos: number][]

/**
 * The optional flags are either `true` or absent, so rows that don't need them stay short.
 */
export interface Estacion {
  /**
   * Finds the verse and the drawings. Stored games don't use it; they keep the row's position.
   */
  id: IdEstacion
  nombre: string
  /**
   * Also tints the frame around the whole screen while the group is at this station.
   */
  color: string
  /** Se lee en voz alta a un niño, antes de la prueba. */
  historia: string
  /** La última no tiene. */
  prueba?: { nombre: string; pide: Pide; gigante?: true }
  /** También está en el camino corto. */
  corto?: true
}

/** El camino, en su orden. Las partidas las nombran por su puesto. */
export const ESTACIONES: Estacion[] = [
  {
    id: 'partida',
    nombre: 'La partida',
    color: '#ff8a6e',
    historia:
      'Gracia mete pan en una bolsa y abriga a Samuel y a la pequeña Sara. Cristiano, su esposo, llegó hace tiempo a la Ciudad Celestial, y hoy salen ellos. La señora Timorata se ríe desde la puerta: «¿Con dos niños, y a pie?». Afuera espera Natán, que conoce el camino. Misericordia sólo venía a despedirse, pero se agacha y se ata bien los zapatos.',
    prueba: {
      nombre: 'Las burlas de la señora Timorata',
      pide: [
        ['fe', 2],
        ['amor', 1],
        ['oracion', 1],
      ],
    },
    corto: true,
  },
  {
    id: 'puerta',
    nombre: 'La Puerta Estrecha',
    color: '#f2c86b',
    historia:
      'La puerta es muy estrecha y tiene tres cerrojos. Gracia llama. Al otro lado ladra un perro enorme, y Sara se esconde detrás de su mamá. Como nadie abre, Samuel levanta el puño y llama más fuerte.',
    prueba: {
      nombre: 'Llamar hasta que abran',
      pide: [
        ['oracion', 3],
        ['fe', 2],
      ],
    },
    corto: true,
  },
  {
    id: 'interprete',
    nombre: 'La casa del Intérprete',
    color: '#5ee7ff',
    historia:
      'En casa del Intérprete cada cuarto enseña algo sin decirlo. En uno, un hombre junta paja con un rastrillo y nunca levanta la cabeza. Encima de él, alguien le ofrece una corona de oro. «¡Mira para arriba!», le grita Samuel.',
    prueba: {
      nombre: 'Las lecciones del Intérprete',
      pide: [
        ['palabra', 3],
        ['amor', 1],
        ['oracion', 1],
      ],
    },
  },
  {
    id: 'leones',
    nombre: 'Los leones y el gigante',
    color: '#ffb36b',
    historia:
      'Dos leones rugen, uno a cada lado del camino. Misericordia se tapa los ojos, pero Natán ya ha visto las cadenas. Entonces sale Cruel, un gigante que dejó crecer la hierba para que nadie encuentre el paso. Natán levanta su cayado y se pone delante de los niños.',
    prueba: {
      nombre: 'Frente al gigante Cruel',
      pide: [
        ['valor', 3],
        ['fe', 2],
        ['amor', 1],
      ],
      gigante: true,
    },
    corto: true,
  },
  {
    id: 'palacio',
    nombre: 'El Palacio Hermoso',
    color: '#ff9fb8',
    historia:
      'En el palacio hay camas blandas y una ventana que da a donde sale el sol. A medianoche, Samuel se despierta con dolor de barriga: comió fruta verde de un árbol ajeno. El médico le da una medicina amarga y se queda a su lado. Sara le toma la mano, y los demás se arrodillan junto a la cama.',
    prueba: {
      nombre: 'Orar por Samuel',
      pide: [
        ['oracion', 3],
        ['amor', 2],
        ['palabra', 1],
      ],
    },
  },
  {
    id: 'humillacion',
    nombre: 'El Valle de Humillación',
    color: '#7dffc8',
    historia:
      'El valle es bajo y muy verde. Un pastorcito con la ropa remendada cuida sus ovejas y canta. Tiene un pan, una flauta y nada más, y canta como si no le faltara nada. Misericordia se sienta en la hierba y le pide que le enseñe la canción.',
    prueba: {
      nombre: 'El canto del pastorcito',
      pide: [
        ['amor', 3],
        ['palabra', 2],
      ],
    },
  },
  {
    id: 'sombra',
    nombre: 'El Valle de Sombra',
    color: '#9a8cff',
    historia:
      'Aquí no entra el sol. Sara oye unos pasos que la siguen, hasta que descubre que son los suyos, que rebotan en las piedras. Pero la sombra del fondo sí es de alguien: es Mazo, un gigante con un garrote más largo que una escalera. Natán le da la lámpara a Gracia y camina hacia él.',
    prueba: {
      nombre: 'El gigante Mazo',
      pide: [
        ['valor', 3],
        ['palabra', 2],
        ['fe', 2],
      ],
      gigante: true,
    },
    corto: true,
  },
  {
    id: 'feria',
    nombre: 'La Feria de Vanidad',
    color: '#ff6ec7',
    historia:
      'La feria vende sombreros, espejos y coronas de mentira. De noche baja del bosque un monstruo de siete cabezas, y todos cierran las ventanas y hacen como que no lo oyen. «¿Quién viene a echarlo?», pregunta Natán en la plaza. Misericordia ya se está remangando.',
    prueba: {
      nombre: 'El monstruo de la feria',
      pide: [
        ['valor', 4],
        ['fe', 1],
        ['palabra', 1],
      ],
      gigante: true,
    },
  },
  {
    id: 'duda',
    nombre: 'El Castillo de la Duda',
    color: '#c9a26b',
    historia:
      'Junto al camino hay un castillo sin una sola flor. Su dueño es Desesperación, un gigante que encierra a quien pasa y le repite que nadie vendrá a buscarlo. De una ventana muy alta sale una voz muy bajita. «¡Ya vamos!», contesta Gracia, y golpea el portón.',
    prueba: {
      nombre: 'El gigante Desesperación',
      pide: [
        ['valor', 4],
        ['fe', 2],
        ['oracion', 1],
      ],
      gigante: true,
    },
    corto: true,
  },
  {
    id: 'encantada',
    nombre: 'La Tierra Encantada',
    color: '#a6c8ff',
    historia:
      'El aire huele a miel, y a todos se les cierran los ojos. En un banco con cojines ronca un hombre que sólo iba a descansar un momento. Samuel bosteza, Sara bosteza y Natán también. Gracia le hace a cada uno una pregunta, y después otra, para que sigan hablando.',
    prueba: {
      nombre: 'No dormirse',
      pide: [
        ['oracion', 3],
        ['fe', 2],
        ['palabra', 1],
      ],
    },
  },
  {
    id: 'rio',
    nombre: 'El Río',
    color: '#4fb8ff',
    historia:
      'Ya se oyen las campanas de la ciudad, pero en medio hay un río, y no tiene puente. Sara pregunta si está muy hondo. «Vamos a saberlo juntos», dice Natán, y se la sube a los hombros. Los demás se dan la mano y ponen un pie en el agua.',
    prueba: {
      nombre: 'Cruzar el río',
      pide: [
        ['fe', 3],
        ['amor', 2],
        ['oracion', 1],
      ],
    },
    corto: true,
  },
  {
    id: 'ciudad',
    nombre: 'La Ciudad Celestial',
    color: '#fff1b8',
    historia:
      'Salen del agua, y la ropa ya no les pesa. La puerta de la ciudad está abierta de par en par. Samuel cuenta las torres en voz alta, y antes de llegar a diez ve a alguien que los saluda desde arriba. Es Cristiano, que baja las escaleras de dos en dos.',
    corto: true,
  },
]

/** Lo que pide una estación a tantos personajes: a cuatro, un punto más en las dos cosas que más pide. */
export function pideDeEstacion(indice: number, personajes: number): Pide {
  // The city, at index 11, has no test, and an index of 12 has no station; both give an empty
  // list. Nothing is then lacking, since the sum over an empty list is 0.
  const pide = ESTACIONES[indice]?.prueba?.pide ?? []
  // With up to three characters the table's own array is returned, not a copy, so callers must
  // only read it.
  if (personajes < 4) return pide
  // `toSorted` leaves the table in its order, and ties keep the order in which they were written.
  // In the Valle de Sombra, valor 3, palabra 2 and fe 2 choose valor and palabra.
  const mayores = pide.toSorted(([, uno], [, otro]) => otro - uno).slice(0, 2)
  // Goes through the original list, not the sorted one, so promises keep paying in the order the
  // station sets.
  return pide.map(entrada => {
    const [virtud, puntos] = entrada
    // `includes` compares by reference, which works because sorting moves the same pairs without
    // copying them. A new pair is built because adding to the old one would raise the table's
    // demand on each call. The Valle de Sombra ends as valor 4, palabra 3, fe 2: 9 points instead
    // of 7.
    return mayores.includes(entrada) ? [virtud, puntos + 1] : entrada
  })
}
