import type { MensajeEscrito } from './forma.ts'

/** Decisiones pequeñas: descanso, sueño, comida, salud y tiempo. */
export const SERIE_13: MensajeEscrito[] = [
  {
    tema: 'dormir bien',
    titulo: 'APAGA ANTES',
    emoji: '🌛',
    cita: 'Proverbios 3:24',
    cuerpo:
      'La madrugada de mañana empieza esta noche. Pon una hora para apagar la pantalla y cúmplela como una cita. Lo que falta por ver seguirá ahí; tú, con sueño, no estarás del todo.',
  },
  {
    tema: 'descansar un día',
    titulo: 'EL DÍA DE PARAR',
    emoji: '🛑',
    cita: 'Marcos 2:27',
    cuerpo:
      'Si te da culpa descansar, recuerda de quién fue la idea. Elige un rato de esta semana sin listas ni correos. Cocina algo lento, duerme la siesta, ríete. El mundo giró antes de que tú llegaras.',
  },
  {
    tema: 'comer con calma',
    titulo: 'SIÉNTATE A COMER',
    emoji: '🥗',
    cita: 'Eclesiastés 3:13',
    cuerpo:
      'De pie, con una mano en el teclado, no se come: se echa gasolina. Hoy siéntate, aunque sean diez minutos. Mira el plato, da gracias, mastica. Es un regalo pequeño que te toca tres veces al día.',
  },
  {
    tema: 'el alcohol',
    titulo: 'LA COPA DE MÁS',
    emoji: '🍷',
    cita: 'Proverbios 20:1',
    cuerpo:
      'A veces empieza como un brindis y acaba haciendo falta para dormir. Si lo escondes, ya lo sabes. Cuéntaselo hoy a una persona y pide ayuda de verdad, con teléfono y con nombre. Pedirla es de valientes.',
  },
  {
    tema: 'cuidar la salud',
    titulo: 'UN TEMPLO CON RODILLAS',
    emoji: '🦵',
    cita: '1 Corintios 6:19',
    cuerpo:
      'Ese cuerpo te ha traído hasta aquí sin manual y con pocas revisiones. Trátalo hoy como algo prestado y querido: agua, escaleras, una fruta, a dormir pronto. Hazlo por lo que vive dentro.',
  },
  {
    tema: 'hacer ejercicio',
    titulo: 'VEINTE MINUTOS A PIE',
    emoji: '🌤️',
    cita: '3 Juan 1:2',
    cuerpo:
      'No te apuntes a nada todavía. Ponte los zapatos y camina diez minutos hacia un lado y diez de vuelta. Invita a alguien que también ande triste. El cuerpo se mueve, y arrastra un poco al ánimo.',
  },
  {
    tema: 'usar bien el tiempo',
    titulo: 'TAMBIÉN EL TIEMPO SE SIEMBRA',
    emoji: '⌛',
    cita: 'Salmos 39:4',
    cuerpo:
      'Un día se siembra o se pierde, y guardarlo no se puede. Piensa en lo que más dices que te importa, y mira si hoy sale en tu horario. Si no sale, hazle sitio, aunque sea media hora.',
  },
  {
    tema: 'comer y descansar',
    titulo: 'UN VASO DE AGUA',
    emoji: '🥛',
    cita: '1 Reyes 19:6',
    cuerpo:
      'Elías quería rendirse, y lo primero que Dios le mandó fue pan caliente, agua y una siesta. Antes de decidir hoy que tu vida va mal, come algo y duerme.',
  },
  {
    tema: 'las alegrías pequeñas',
    titulo: 'EL PRIMER SORBO',
    emoji: '🍵',
    cita: 'Santiago 1:17',
    cuerpo:
      'El primer sorbo caliente, la sábana limpia, la canción que salió sin buscarla. Pasan deprisa si no las saludas. Atrapa hoy una al vuelo y dile a Dios gracias en ese mismo momento, con la taza en la mano.',
  },
  {
    tema: 'el cansancio acumulado',
    titulo: 'DEUDA DE SUEÑO',
    emoji: '🥱',
    cita: 'Marcos 6:31',
    cuerpo:
      'Llevas semanas pagando con sueño lo que no cabe en el día. Los discípulos estaban igual, y Jesús se los llevó aparte a descansar. Hoy cancela una cosa que no se romperá, y acuéstate.',
  },
  {
    tema: 'ir al médico',
    titulo: 'PIDE LA CITA',
    emoji: '🩺',
    cita: 'Colosenses 4:14',
    cuerpo:
      'Esa molestia lleva meses y la tapas con un ya se pasará. Uno de los que escribieron la vida de Jesús era médico, y muy querido. Pide la cita, apúntala, y que alguien vaya contigo si te da miedo.',
  },
  {
    tema: 'el desorden en casa',
    titulo: 'EL CAJÓN DE ABAJO',
    emoji: '🗄️',
    cita: 'Lucas 15:8',
    cuerpo:
      'Hay un cajón que cierras con la rodilla. Vacíalo hoy en la mesa, quédate con lo que sirve, regala lo que alguien usaría. A veces, ordenando un cajón, se encuentra uno cosas que creía perdidas.',
  },
  {
    tema: 'comer por nervios',
    titulo: 'NO ERA HAMBRE',
    emoji: '🍪',
    cita: 'Mateo 4:4',
    cuerpo:
      'Abres la nevera sin hambre, como quien mira por la ventana. Párate con la puerta abierta y pregúntate qué falta: compañía, descanso, que alguien te diga bien hecho. Eso no está en el segundo estante.',
  },
  {
    tema: 'el tráfico',
    titulo: 'EL TRÁFICO DE LAS OCHO',
    emoji: '🚌',
    cita: 'Salmos 46:10',
    cuerpo:
      'Nadie va a llegar antes por apretar el volante. Ya que estás aquí, aprovecha la quietud que no elegiste. Apaga la radio, suelta la mandíbula, y deja que esta fila sea tu rato con Dios.',
  },
  {
    tema: 'la risa',
    titulo: 'UNA RISA CUENTA',
    emoji: '😄',
    cita: 'Proverbios 17:22 :1',
    cuerpo:
      'No todo lo espiritual va con cara seria. Busca algo que te haga reír de verdad y compártelo con alguien que lo necesite. Que no sea a costa de nadie. Dormirás un poco mejor.',
  },
  {
    tema: 'el paso de las estaciones',
    titulo: 'FRÍO, CALOR Y MAÑANA',
    emoji: '🍁',
    cita: 'Génesis 8:22',
    cuerpo:
      'Llueve cuando tiendes la ropa y hace sol cuando tienes que trabajar. Y sin embargo, mañana vuelve a amanecer, como cada día desde Noé. Mira el cielo sin pedirle nada, y llévate el paraguas.',
  },
  {
    tema: 'el domingo',
    titulo: 'LA ROPA DEL DOMINGO',
    emoji: '⛪',
    cita: 'Salmos 122:1 .2-',
    cuerpo:
      'Prepara el domingo desde el sábado: la ropa, el desayuno, las ganas. Llegar corriendo y con pelea es llegar a medias. Y si no tienes con quién ir, pregúntale hoy a alguien si puedes sentarte a su lado.',
  },
  {
    tema: 'escuchar música',
    titulo: 'PON ESA CANCIÓN',
    emoji: '🎸',
    cita: 'Efesios 5:19',
    cuerpo:
      'Hay canciones que te llevan a sitios donde no quieres volver, y otras que te sacan de la cama. Haz una lista corta de las segundas. Ponla mientras cocinas, y canta la parte que te sepas.',
  },
  {
    tema: 'mirar la naturaleza',
    titulo: 'MIRA UNA FLOR',
    emoji: '🌺',
    cita: 'Mateo 6:28',
    cuerpo:
      'Jesús dijo que miráramos las flores, y es de los mandamientos más fáciles de cumplir. Para hoy delante de una, la de la acera vale. Nadie la peinó, no tiene prisa, y ahí está.',
  },
  {
    tema: 'las malas noticias',
    titulo: 'APAGA EL NOTICIERO',
    emoji: '📰',
    cita: 'Isaías 26:3',
    cuerpo:
      'Saberlo todo a cada hora no ayuda a nadie y te deja sin sueño. Infórmate una vez, ora por un nombre o un lugar, mira si puedes dar algo. Y luego apaga, que también hay noticias en tu mesa.',
  },
  {
    tema: 'los imprevistos',
    titulo: 'SE CAYÓ EL PLAN',
    emoji: '🃏',
    cita: 'Santiago 4:15',
    cuerpo:
      'Tenías la mañana perfecta y se rompió una tubería. Respira, que el plan era tuyo y el día sigue siendo de Dios. Haz lo urgente, avisa a quien esperaba, y guarda una sonrisa para contarlo el jueves.',
  },
  {
    tema: 'preparar la mañana',
    titulo: 'DEJA LA ROPA LISTA',
    emoji: '👕',
    cita: 'Lucas 12:35',
    cuerpo:
      'Quien se levanta a las cinco dejó la ropa en la silla a las diez. Hazte hoy ese favor: el vaso de agua, la Biblia abierta, el teléfono lejos. Mañana te lo agradecerás con los ojos cerrados.',
  },
  {
    tema: 'terminar el día con gracias',
    titulo: 'TRES COSAS DE HOY',
    emoji: '🛌',
    cita: 'Salmos 92:2',
    cuerpo:
      'Antes de cerrar los ojos, busca tres cosas de hoy que no estaban en el plan y fueron buenas. Si cuesta encontrar la tercera, vale la almohada. Díselas a Dios y deja el resto para cuando amanezca.',
  },
  {
    tema: 'los ratos sueltos',
    titulo: 'DIEZ MINUTOS SUELTOS',
    emoji: '⏱️',
    cita: 'Colosenses 4:5',
    cuerpo:
      'En la parada, en la sala de espera, mientras hierve el arroz, hay diez minutos que nadie reclama. Lleva un versículo en el bolsillo para ellos. Con ratos así se ha leído la Biblia entera más de una vez.',
  },
  {
    tema: 'la rutina',
    titulo: 'OTRO DÍA IGUAL',
    emoji: '🔄',
    cita: 'Salmos 68:19 .1',
    cuerpo:
      'Mismo despertador, misma calle, mismos platos. Un día así, visto desde una cama de hospital, parece un lujo. Recórrelo hoy como quien vuelve después de mucho tiempo, y dale las gracias a las cosas de siempre.',
  },
]
