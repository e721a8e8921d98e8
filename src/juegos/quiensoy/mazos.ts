/**
 * Holds the cards of the guessing game, grouped in decks, and hands out those of one deck or of
 * all. Each deck is written as one string that is split on a comma plus a space, so 'Adán, Eva'
 * becomes two cards; a card can't contain that pair itself, and a comma without the space would
 * join two cards into one.
 */
const lista = (tarjetas: string) => tarjetas.split(', ')

/** Las tarjetas, por mazos. Lo que se añada va al final. */
export const MAZOS_QUIENSOY = [
  {
    id: 'personajes',
    nombre: 'Personajes',
    icono: '🧔',
    tarjetas: lista(
      'Adán, Eva, Caín, Abel, Noé, Abraham, Sara, Isaac, Rebeca, Jacob, Esaú, Raquel, José, Moisés, Aarón, Josué, Rahab, Débora, Gedeón, Sansón, Dalila, Rut, Samuel, Saúl, David, Goliat, Salomón, Elías, Eliseo, Ester, Job, Daniel, Jonás, María, Juan el Bautista, Pedro, Mateo, Zaqueo, Marta, Lázaro, Tomás, Pablo',
    ),
  },
  {
    id: 'lugares',
    nombre: 'Lugares',
    icono: '🏛️',
    tarjetas: lista(
      'Belén, Nazaret, Jerusalén, Jericó, Egipto, Babilonia, Nínive, Samaria, Damasco, Roma, Capernaúm, Betania, Caná, Sodoma, El huerto del Edén, Getsemaní, El Gólgota, El monte Sinaí, El monte Carmelo, El monte de los Olivos, El monte Ararat, El río Jordán, El mar Rojo, El mar de Galilea, La torre de Babel',
    ),
  },
  {
    id: 'objetos',
    nombre: 'Objetos',
    icono: '🏺',
    tarjetas: lista(
      'El arca de Noé, El arca del pacto, La vara de Moisés, Las tablas de la ley, El becerro de oro, El maná, La túnica de José, La honda de David, La quijada de asno, Las trompetas de Jericó, El manto de Elías, El pesebre, Las redes de los pescadores, Las treinta piezas de plata, La corona de espinas, La cruz, La piedra del sepulcro, La zarza ardiente, El candelero de oro, El cántaro de la samaritana',
    ),
  },
  {
    id: 'historias',
    nombre: 'Historias',
    icono: '📖',
    tarjetas: lista(
      'La creación, El diluvio, La torre de Babel, Las diez plagas, El paso del mar Rojo, Los muros de Jericó, David y Goliat, El horno de fuego, Daniel en el foso de los leones, Jonás y el gran pez, El nacimiento de Jesús, Las bodas de Caná, La tempestad calmada, Jesús anda sobre el mar, Los cinco panes y los dos peces, El buen samaritano, El hijo pródigo, La oveja perdida, El sembrador, La resurrección de Lázaro, La última cena, Pedro niega a Jesús, El sepulcro vacío, Pentecostés',
    ),
  },
]

/**
 * Shares the value space of the deck ids, so no deck may use this id.
 */
export const TODO = 'todo'

export const tarjetasDe = (mazo: string): string[] =>
  MAZOS_QUIENSOY.filter(({ id }) => mazo === TODO || id === mazo).flatMap(({ tarjetas }) => tarjetas)
