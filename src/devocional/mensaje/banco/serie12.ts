import type { MensajeEscrito } from './forma.ts'

/** El trato de cada día: hospitalidad, respeto, familia, amigos, vejez. */
export const SERIE_12: MensajeEscrito[] = [
  {
    tema: 'la hospitalidad',
    titulo: 'UNA SILLA DE SOBRA',
    emoji: '🪴',
    cita: 'Hebreos 13:2',
    cuerpo:
      'No esperes a tener la casa como en las fotos. Invita con la ropa tendida y el plato desparejado. De tus cortinas nadie se acordará; de que le preguntaste si quería repetir, sí.',
  },
  {
    tema: 'el respeto',
    titulo: 'POR SU NOMBRE',
    emoji: '🙂',
    cita: 'Romanos 12:10',
    cuerpo:
      'Cruzas todos los días con quien limpia, vigila o reparte, y quizá no sabes cómo se llama. Pregúntaselo hoy y mañana úsalo. Que a uno lo llamen por su nombre cambia la cara de la mañana.',
  },
  {
    tema: 'honrar a los padres',
    titulo: 'UNA LLAMADA A CASA',
    emoji: '☎️',
    cita: 'Éxodo 20:12',
    cuerpo:
      'Quizá te contará lo mismo de ayer y te preguntará si comiste. Llama igual. Y si con tus padres hubo más heridas que abrazos, honrar hoy puede ser desearles bien desde lejos, sin odio.',
  },
  {
    tema: 'los amigos',
    titulo: 'EL AMIGO DE LOS MARTES',
    emoji: '⚽',
    cita: 'Proverbios 17:17',
    cuerpo:
      'Los amigos no se conservan solos, se riegan. Piensa en quien siempre llama primero, y adelántate hoy. No hace falta que pase nada: un qué tal tu semana basta para que no se seque.',
  },
  {
    tema: 'la vejez',
    titulo: 'PASO CORTO, VIDA LARGA',
    emoji: '👵',
    cita: 'Isaías 46:4',
    cuerpo:
      'Las piernas van más lentas y la memoria juega al escondite. Dios dice que sigue cargando contigo, también con canas. Hoy haz una cosa a tu ritmo y deja que otro lleve las bolsas.',
  },
  {
    tema: 'los vecinos',
    titulo: 'SAL AL PASILLO',
    emoji: '🏢',
    cita: 'Proverbios 27:10',
    cuerpo:
      'Sabes a qué hora tira la basura y no sabes si está bien. Hoy, en vez de esperar a que se cierre el ascensor, aguántale la puerta. Un vecino a tiempo vale por tres parientes lejos.',
  },
  {
    tema: 'los hermanos de sangre',
    titulo: 'QUIEN CRECIÓ CONTIGO',
    emoji: '👧',
    cita: 'Génesis 33:4',
    cuerpo:
      'Conoce tus peores chistes y dónde te hiciste esa cicatriz. Quizá hace meses que sólo se mandan felicitaciones. Jacob y Esaú tardaron veinte años; tú puedes tardar hoy lo que tarda un mensaje.',
  },
  {
    tema: 'las buenas maneras',
    titulo: 'POR FAVOR Y GRACIAS',
    emoji: '🧂',
    cita: 'Colosenses 4:6',
    cuerpo:
      'Son dos palabras pequeñas y abren más que una llave inglesa. Úsalas hoy sobre todo en casa, donde ya nadie las espera. Donde hay confianza es donde mejor suenan.',
  },
  {
    tema: 'escuchar a los mayores',
    titulo: 'OTRA VEZ ESA HISTORIA',
    emoji: '👴',
    cita: 'Levítico 19:32',
    cuerpo:
      'Ya te sabes el final, y aun así pregunta por el principio. Cuando un abuelo repite una historia, no siempre es olvido: te está enseñando lo que no quiere que se pierda. Hoy escúchala sin mirar el reloj.',
  },
  {
    tema: 'quien te atiende',
    titulo: 'MIRA A QUIEN TE SIRVE',
    emoji: '🧑‍🍳',
    cita: 'Mateo 7:12',
    cuerpo:
      'Se nota quién eres por cómo tratas a quien no puede contestarte mal. Hoy mira a los ojos a quien te cobra, te sirve o te llama para venderte algo. Tú también has tenido turnos largos.',
  },
  {
    tema: 'llegar a casa',
    titulo: 'CUELGA EL MAL DÍA',
    emoji: '🧥',
    cita: 'Proverbios 15:17',
    cuerpo:
      'En la entrada se dejan las llaves y los zapatos. Deja ahí también la reunión, el tráfico y el jefe. Respira antes de abrir, y que lo primero que oigan de ti no sea una queja.',
  },
  {
    tema: 'quien viene de fuera',
    titulo: 'ALGUIEN NUEVO EN LA FILA',
    emoji: '🛂',
    cita: 'Deuteronomio 10:19',
    cuerpo:
      'Habla raro, no sabe dónde se firma, mira a todos lados. Tú sabes dónde se firma. Acércate hoy y acompáñalo dos minutos. Casi todas las familias tienen a alguien que un día estuvo en esa fila.',
  },
  {
    tema: 'los niños ajenos',
    titulo: 'AGÁCHATE UN POCO',
    emoji: '🧒',
    cita: 'Marcos 10:14',
    cuerpo:
      'Los niños ven el mundo lleno de rodillas. Hoy, cuando te hable uno, baja a su altura y toma en serio su dinosaurio. Jesús se enojó pocas veces, y una fue porque no los dejaban pasar.',
  },
  {
    tema: 'una amistad rota',
    titulo: 'EL BORRADOR DEL MENSAJE',
    emoji: '💌',
    cita: 'Romanos 12:18',
    cuerpo:
      'Tienes un mensaje a medio escribir desde hace meses. Quítale las explicaciones y deja lo que importa: me acordé de ti, espero que estés bien. Envíalo hoy. La respuesta no depende de ti; el primer paso sí.',
  },
  {
    tema: 'alegrarse por otros',
    titulo: 'SU FIESTA, TU FIESTA',
    emoji: '🎉',
    cita: 'Lucas 15:9',
    cuerpo:
      'Ascendió, se casa, le dieron la beca. Antes de pensar en lo tuyo, ve y celébralo con ganas, pregunta detalles, pide ver las fotos. La alegría prestada también calienta, y no se devuelve.',
  },
  {
    tema: 'guardar un secreto',
    titulo: 'CAJA FUERTE',
    emoji: '🔒',
    cita: 'Proverbios 11:13',
    cuerpo:
      'Te lo contó en voz baja, con los ojos húmedos. Es un préstamo. No lo conviertas en petición de oración para diez personas. Ora tú y guárdalo; sólo si alguien corre peligro, busca ayuda.',
  },
  {
    tema: 'opinar distinto',
    titulo: 'LA MESA Y LA POLÍTICA',
    emoji: '🗳️',
    cita: 'Romanos 14:19',
    cuerpo:
      'En esa mesa hay dos temas que acaban con el postre. Puedes hoy no morder el anzuelo. Pregunta por qué piensa así, busca una cosa en la que tenga razón, y pásale el pan.',
  },
  {
    tema: 'comer en familia',
    titulo: 'QUE SE ENFRÍE EL TELÉFONO',
    emoji: '🍲',
    cita: 'Hechos 2:46',
    cuerpo:
      'La comida se enfría mientras cada uno mira lo suyo. Propón hoy algo sencillo: media hora de caras. Si no sale tema, que cada uno cuente lo más tonto que le pasó. Por ahí se empieza siempre.',
  },
  {
    tema: 'los nietos y los abuelos',
    titulo: 'LO QUE CUENTA UN ABUELO',
    emoji: '🪁',
    cita: 'Proverbios 17:6',
    cuerpo:
      'A un nieto le hace falta alguien sin prisa, y a un abuelo, alguien que pregunte. Junta hoy a los dos, aunque sea por videollamada, y no hables tú durante un rato.',
  },
  {
    tema: 'quien come sin compañía',
    titulo: 'UN SITIO EN LA MESA',
    emoji: '🥘',
    cita: 'Romanos 15:7',
    cuerpo:
      'El domingo al salir, unos se van en grupo y otros miran el teléfono para no parecer solos. Tú sabes quién es. Hoy guárdale un sitio para el próximo, y díselo ya, con hora y lugar.',
  },
  {
    tema: 'decir te quiero',
    titulo: 'DILO ESTA MAÑANA',
    emoji: '💛',
    cita: 'Proverbios 27:5',
    cuerpo:
      'Lo das por sabido, y quizá lo sabe. Díselo igual, con la boca llena de pan o por escrito, sin esperar un cumpleaños. Hay frases que nadie se cansa de recibir y que luego se recuerdan enteras.',
  },
  {
    tema: 'hablar sin discutir',
    titulo: 'SIN GANAR LA DISCUSIÓN',
    emoji: '♟️',
    cita: '2 Timoteo 2:24',
    cuerpo:
      'Podrías ganarle, tienes el argumento listo. Y te quedarías con la razón y sin cenar juntos. Hoy deja pasar una. Di quizá tengas razón, y fíjate cómo se afloja la cara de los dos.',
  },
  {
    tema: 'cumplir años',
    titulo: 'UNA VELA MÁS',
    emoji: '🎂',
    cita: 'Salmos 90:12',
    cuerpo:
      'Hoy cumple años alguien, y un día te tocará a ti. No cuentes entonces sólo lo que falta por hacer. Cuenta a quién quisiste, qué aprendiste, de qué te levantaste. Y pide un corazón que sepa usar los días.',
  },
  {
    tema: 'la paciencia al volante',
    titulo: 'PASE USTED',
    emoji: '🚙',
    cita: 'Filipenses 4:5',
    cuerpo:
      'Te cerró el paso sin mirar. Tal vez llegaba tarde a un hospital, o tal vez no. Levanta hoy el pie y la mano, déjalo pasar y sigue con tu música. Llegarás un minuto después y de mejor humor.',
  },
  {
    tema: 'dar fruto con los años',
    titulo: 'TODAVÍA DA FRUTO',
    emoji: '🍊',
    cita: 'Salmos 92:14',
    cuerpo:
      'Dicen que ya te toca descansar, y por dentro sigue habiendo savia. Un árbol viejo no corre, pero da sombra y semilla. Enseña hoy a alguien una cosa que sólo se aprende con años.',
  },
]
