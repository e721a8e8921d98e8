import type { MensajeEscrito } from './forma.ts'

/** Maneras de orar, ayuno, esperar respuesta y la esperanza del cielo. */
export const SERIE_11: MensajeEscrito[] = [
  {
    tema: 'orar con un salmo',
    titulo: 'PALABRAS PRESTADAS',
    emoji: '📜',
    cita: 'Salmos 17:6',
    cuerpo:
      'Si no encuentras palabras, toma prestadas las de David. Lee un salmo en voz alta y cambia los enemigos por lo tuyo: la factura, el examen, la pelea de anoche. Lleva siglos prestándose y no se gasta.',
  },
  {
    tema: 'orar caminando',
    titulo: 'ORACIÓN CON ZAPATOS',
    emoji: '👞',
    cita: 'Génesis 5:24',
    cuerpo:
      'Hay gente que ora mejor con las piernas. Sal a la calle sin audífonos y habla con Dios como con quien va a tu lado. En cada esquina, una persona. Al volver a casa habrás dado la vuelta al barrio orando.',
  },
  {
    tema: 'el ayuno',
    titulo: 'HAMBRE DE OTRA COSA',
    emoji: '🍽️',
    cita: 'Joel 2:12',
    cuerpo:
      'Ayunar no es castigar al cuerpo ni apretar a Dios. Es dejar un hueco y ver qué lo llena. Si tu salud lo permite, cambia hoy una comida por un rato con Él; si no, deja otra cosa.',
  },
  {
    tema: 'la respuesta que tarda',
    titulo: 'TODAVÍA NO ES UN NO',
    emoji: '🕰️',
    cita: 'Lucas 18:1',
    cuerpo:
      'Llevas tanto tiempo pidiéndolo que te da vergüenza repetirlo. Jesús contó la historia de una viuda que volvía y volvía, para que nadie dejara de orar por cansancio. Dilo hoy otra vez, sin disculparte por insistir.',
  },
  {
    tema: 'el cielo',
    titulo: 'UNA CASA CON SITIO',
    emoji: '🏠',
    cita: 'Juan 14:2',
    cuerpo:
      'Has vivido en cuartos prestados, en casas de paso, en mudanzas. Jesús habló de una casa donde te esperan. No es para huir de la de hoy, que también necesita cariño. Es para no confundirla con la última.',
  },
  {
    tema: 'el padrenuestro',
    titulo: 'DESPACIO, PADRE NUESTRO',
    emoji: '🙏',
    cita: 'Mateo 6:9',
    cuerpo:
      'Te lo sabes tan bien que lo dices sin estar. Hoy tarda cinco minutos en él. Párate en una palabra por frase: nuestro, hoy, perdona. Quizá no llegues al final, y no pasa nada.',
  },
  {
    tema: 'orar en voz alta',
    titulo: 'QUE TE OIGAS',
    emoji: '🔊',
    cita: 'Salmos 142:1 .2-',
    cuerpo:
      'Cuando oras por dentro, la cabeza se escapa a la lista del mercado. Prueba en voz alta, aunque sea en el baño con el agua corriendo. Oírte decir lo que te duele ya ordena la mitad.',
  },
  {
    tema: 'orar escribiendo',
    titulo: 'UN CUADERNO PARA DIOS',
    emoji: '✍️',
    cita: 'Habacuc 2:2',
    cuerpo:
      'Empieza una página con querido Dios y sigue como en una carta. Sin letra bonita. Ponle la fecha. Dentro de unos meses la leerás y verás cosas que hoy, de tan cerca, no se distinguen.',
  },
  {
    tema: 'orar de rodillas',
    titulo: 'EL SUELO ESTÁ FRÍO',
    emoji: '🧎',
    cita: 'Salmos 95:6',
    cuerpo:
      'Se puede orar de cualquier manera, también en el autobús. Pero hoy, si las rodillas te dejan, baja al suelo. El cuerpo a veces entiende antes que la cabeza con quién está hablando.',
  },
  {
    tema: 'orar con otros',
    titulo: 'DONDE HAY DOS',
    emoji: '👥',
    cita: 'Mateo 18:20',
    cuerpo:
      'A solas se te va el hilo; con otro, se sostiene. Escríbele a alguien: cinco minutos por teléfono, tú oras por lo mío y yo por lo tuyo. Colgarán los dos con menos peso.',
  },
  {
    tema: 'orar por la ciudad',
    titulo: 'POR TU CALLE',
    emoji: '🏙️',
    cita: 'Jeremías 29:7',
    cuerpo:
      'Asómate a la ventana y ora por lo que ves: la luz encendida del tercero, la tienda que abre, el que barre la acera. No conoces sus problemas. Pide paz para esa calle, y salúdala luego en persona.',
  },
  {
    tema: 'orar sin palabras',
    titulo: 'UN SUSPIRO CUENTA',
    emoji: '😮‍💨',
    cita: 'Romanos 8:26',
    cuerpo:
      'Hay mañanas en que sólo sale aire. Pablo dice que el Espíritu sabe traducirlo. Siéntate, deja que el suspiro sea largo, y no te sientas mal por no añadirle nada. Ya fue una oración entera.',
  },
  {
    tema: 'recibir otra respuesta',
    titulo: 'PEDISTE PAN Y LLEGÓ MASA',
    emoji: '🥣',
    cita: 'Isaías 55:8',
    cuerpo:
      'Pediste una cosa y llegó otra, sin hacer todavía. No tienes que fingir que te gusta. Pregúntale a Dios qué se hace con esto, arremángate, y no tires la masa hasta saber qué iba a ser.',
  },
  {
    tema: 'pedir y dar gracias',
    titulo: 'LAS DOS MANOS',
    emoji: '💐',
    cita: 'Filipenses 4:6',
    cuerpo:
      'Ora hoy con las dos manos. En una, lo que pides, con detalles. En la otra, algo que ya recibiste esta semana. Verás que pesan distinto, y que juntas se llevan mejor.',
  },
  {
    tema: 'velar en oración',
    titulo: 'EL TURNO DE NOCHE',
    emoji: '🌌',
    cita: 'Mateo 26:41',
    cuerpo:
      'En el huerto, Jesús pidió compañía y le contestaron con ronquidos. No los echó. Si hoy te toca velar por alguien, una hora ya es mucho. Ponte de pie, abre la ventana y di su nombre otra vez.',
  },
  {
    tema: 'la esperanza del cielo',
    titulo: 'SIN PAÑUELOS',
    emoji: '🌈',
    cita: 'Apocalipsis 21:4',
    cuerpo:
      'Un día no hará falta guardar pañuelos en ningún bolsillo. Lo dice el último libro, y lo hace Dios con su propia mano. Hasta entonces, seca tú hoy una cara: es ir ensayando.',
  },
  {
    tema: 'orar por quien te hirió',
    titulo: 'EL NOMBRE QUE CUESTA',
    emoji: '🥀',
    cita: 'Mateo 5:44',
    cuerpo:
      'No te pide que te caiga bien ni que vuelvas a ponerte en peligro. Te pide que digas su nombre delante de Dios. Hoy quizá sólo te salga eso, el nombre. Es la mitad más difícil.',
  },
  {
    tema: 'pedir lo mismo durante años',
    titulo: 'LA PUERTA GASTADA',
    emoji: '📆',
    cita: 'Lucas 11:9',
    cuerpo:
      'Si la oración gastara la madera, esa puerta tendría la forma de tus nudillos. No sé por qué tarda. Sé que no es porque no te oiga. Llama hoy una vez más, y siéntate en el escalón.',
  },
  {
    tema: 'orar en el trabajo',
    titulo: 'ORACIÓN DE ASCENSOR',
    emoji: '🛗',
    cita: 'Nehemías 2:4',
    cuerpo:
      'Entre la pregunta del rey y su respuesta, Nehemías metió una oración. Duró lo que un parpadeo. Tú también puedes hoy: antes de abrir la puerta, antes de contestar, antes de marcar el número.',
  },
  {
    tema: 'meditar un versículo',
    titulo: 'MASTICA DESPACIO',
    emoji: '🐄',
    cita: 'Salmos 119:15',
    cuerpo:
      'Leer mucho y deprisa es tragar sin masticar. Quédate hoy con un versículo, uno. Repítelo en la ducha, en el camino, mientras hierve el agua. Al mediodía sabrá a algo distinto.',
  },
  {
    tema: 'orar por los hijos lejos',
    titulo: 'LLEGA ANTES QUE EL AVIÓN',
    emoji: '🛫',
    cita: '3 Juan 1:4',
    cuerpo:
      'No puedes arroparlo ni revisar si cenó. Puedes decir su nombre a las cinco, cuando allá es otra hora. Eso cruza sin pasaporte. Y cuando hablen, cuéntale que lo haces: también abriga.',
  },
  {
    tema: 'volver a verse',
    titulo: 'NOS VEREMOS',
    emoji: '🌠',
    cita: '1 Tesalonicenses 4:14',
    cuerpo:
      'Los cristianos también lloran en los cementerios, sólo que se despiden de otra manera. Si hoy extrañas a alguien, no te corrijas. Cuéntale a Dios cuánta falta te hace, y guarda esta esperanza para cuando vuelva a doler.',
  },
  {
    tema: 'ayunar de pantalla',
    titulo: 'HASTA EL MEDIODÍA',
    emoji: '📴',
    cita: 'Mateo 6:17',
    cuerpo:
      'Deja el teléfono en un cajón hasta el mediodía, salvo que alguien dependa de ti. La mano irá a buscarlo veinte veces. Cada vez que vaya y no lo encuentre, dile una frase a Dios.',
  },
  {
    tema: 'orar con la Biblia abierta',
    titulo: 'PREGUNTA Y SUBRAYA',
    emoji: '🖍️',
    cita: 'Salmos 119:18',
    cuerpo:
      'Lee con un lápiz y sin miedo a estropear la página. Subraya lo que te guste, pon un signo donde no entiendas, y conviértelo en pregunta: ¿qué querías decir aquí? Leer así ya es conversar.',
  },
  {
    tema: 'decir amén',
    titulo: 'AMÉN Y A LA CALLE',
    emoji: '🚶',
    cita: '2 Corintios 1:20',
    cuerpo:
      'El amén no es el final de la llamada. Es decir estoy de acuerdo, cuenta conmigo. Si hoy pediste por un enfermo, amén es visitarlo. Si pediste paz, amén es no contestar con un grito.',
  },
]
