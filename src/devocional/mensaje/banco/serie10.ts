import type { MensajeEscrito } from './forma.ts'

/** Faltas de dentro: orgullo, envidia, queja, distracción, doble vida. */
export const SERIE_10: MensajeEscrito[] = [
  {
    tema: 'el orgullo',
    titulo: 'BAJA UN ESCALÓN',
    emoji: '🪜',
    cita: 'Proverbios 16:18',
    cuerpo:
      'El orgullo no se ve en el espejo: se nota en lo que no soportas de otros. Hoy pide ayuda en algo que sabes hacer a medias. Desde un escalón más abajo se oye mejor a la gente.',
  },
  {
    tema: 'la envidia',
    titulo: 'EL JARDÍN DEL VECINO',
    emoji: '🌻',
    cita: 'Proverbios 14:30',
    cuerpo:
      'Su jardín tiene más flores, y tú no ves las horas que pasa de rodillas. Cuando te pique la envidia, felicita en voz alta. Es raro, cuesta, y casi siempre la desinfla.',
  },
  {
    tema: 'la queja',
    titulo: 'UN DÍA SIN QUEJA',
    emoji: '🙊',
    cita: 'Filipenses 2:14',
    cuerpo:
      'Prueba a no quejarte hasta la noche: ni del calor, ni del tráfico, ni de la familia. Lo que de verdad esté mal, díselo a quien puede cambiarlo. Lo otro, déjalo salir en forma de oración.',
  },
  {
    tema: 'la distracción',
    titulo: 'UNA COSA A LA VEZ',
    emoji: '🎯',
    cita: 'Lucas 10:41-42',
    cuerpo:
      'Marta hacía diez cosas buenas a la vez. Elige la que importa en esta hora y termina esa. Las otras nueve no se irán, y quizá tres no hacían falta.',
  },
  {
    tema: 'la doble vida',
    titulo: 'LA OTRA PESTAÑA',
    emoji: '🕳️',
    cita: 'Salmos 86:11',
    cuerpo:
      'Llevar dos vidas gasta el doble: hay que acordarse de quién sabe qué. No tienes que contárselo a todos. Cuéntaselo hoy a Dios y a una persona prudente, y deja que las dos vidas empiecen a ser una.',
  },
  {
    tema: 'la vanidad',
    titulo: 'LA FOTO Y LA CARA',
    emoji: '🤳',
    cita: '1 Samuel 16:7',
    cuerpo:
      'Has repetido la foto siete veces, y tu gente te quiere con la cara de la primera. Deja el filtro en paz. Dedica ese rato a algo que no salga en la imagen: leer, llamar, ordenar el corazón.',
  },
  {
    tema: 'criticar por costumbre',
    titulo: 'EL COMENTARIO QUE SOBRA',
    emoji: '✂️',
    cita: 'Efesios 4:29',
    cuerpo:
      'Antes de soltar el chiste sobre alguien que no está, imagínatelo entrando por la puerta. Si tendrías que cambiar de cara, guárdatelo. Hoy haz lo contrario: habla bien de alguien a sus espaldas.',
  },
  {
    tema: 'querer siempre más',
    titulo: 'SIEMPRE UN POCO MÁS',
    emoji: '🧲',
    cita: 'Eclesiastés 5:10',
    cuerpo:
      'Cuando llegues a esa cifra, la meta se habrá movido otra vez. Escribe cuánto es suficiente, con un número. Lo que pase de ahí ya tiene a quién ayudar, y tú tienes cuándo parar.',
  },
  {
    tema: 'la impaciencia',
    titulo: 'EL SEMÁFORO EN ROJO',
    emoji: '🚥',
    cita: 'Eclesiastés 7:8',
    cuerpo:
      'El semáforo no está en rojo contra ti. Tampoco la fila, ni ese formulario que no carga. Usa cada espera para una persona: di su nombre, pide algo bueno para ella, y verás qué corta se hace.',
  },
  {
    tema: 'la autocompasión',
    titulo: 'SAL DE LA CUEVA',
    emoji: '⛺',
    cita: '1 Reyes 19:9',
    cuerpo:
      'A Elías le dieron primero comida y sueño, y después una pregunta: ¿qué haces aquí? Si ya dormiste y ya comiste, deja que hoy te la haga a ti. Fuera de la cueva hay gente esperándote.',
  },
  {
    tema: 'fingir que todo va bien',
    titulo: 'SIN MAQUILLAJE',
    emoji: '🎭',
    cita: 'Salmos 51:6',
    cuerpo:
      'Bien, gracias, todo bien. Lo dices tan rápido que ya no lo oyes. Hoy dile a una persona de confianza cómo estás de verdad, en una frase. Y a Dios, con todas las que hagan falta.',
  },
  {
    tema: 'la ira',
    titulo: 'APAGA EL FÓSFORO',
    emoji: '🧯',
    cita: 'Proverbios 29:11',
    cuerpo:
      'Un incendio empieza con algo que cabía en los dedos. Cuando sientas el fósforo, sal del cuarto, mójate la cara, tarda. Lo que haya que decir seguirá siendo verdad dentro de una hora, y hará menos daño.',
  },
  {
    tema: 'los chismes',
    titulo: 'QUE SE APAGUE CONTIGO',
    emoji: '🤐',
    cita: 'Proverbios 26:20',
    cuerpo:
      'Te lo contaron en confianza, como a los otros doce. Hoy puedes ser donde se acaba. No lo comentes, no preguntes más, y si puedes, ve a ver cómo está la persona de la historia.',
  },
  {
    tema: 'la terquedad',
    titulo: '¿Y SI NO TIENES RAZÓN?',
    emoji: '🐴',
    cita: 'Proverbios 3:7',
    cuerpo:
      'Llevas defendiendo esa postura tanto tiempo que ya no recuerdas por qué. Regálate una pregunta: ¿y si el otro ve algo que yo no? Con ella se gana un trozo del mapa.',
  },
  {
    tema: 'perder horas en el teléfono',
    titulo: 'EL DEDO QUE NO PARA',
    emoji: '📲',
    cita: 'Salmos 119:37',
    cuerpo:
      'Ibas a mirar la hora y pasaron cuarenta minutos. No te insultes: levántate y deja el aparato en otra habitación. Pregúntate qué buscabas de verdad, si descanso, compañía o no pensar, y llévaselo a Dios.',
  },
  {
    tema: 'compararse con otros',
    titulo: '¿Y ÉSE QUÉ?',
    emoji: '📸',
    cita: 'Juan 21:22',
    cuerpo:
      'Pedro acababa de recibir lo suyo y ya preguntaba por lo del otro. Jesús le contestó sin rodeos. Hoy, cuando se te vaya el ojo a la vida ajena, vuelve a esa respuesta y a tu camino.',
  },
  {
    tema: 'el egoísmo',
    titulo: 'EL TROZO GRANDE',
    emoji: '🍰',
    cita: '1 Corintios 10:24',
    cuerpo:
      'Nadie te enseñó a buscar el trozo grande, y la mano va sola. Hoy déjalo en el plato de otro, el asiento de la ventana también, y la última palabra. Empieza por lo que no se nota.',
  },
  {
    tema: 'engañarse a uno mismo',
    titulo: 'LA EXCUSA FAVORITA',
    emoji: '🪤',
    cita: '1 Juan 1:8',
    cuerpo:
      'Tienes una excusa preferida, tan usada que ya brilla. Escríbela hoy en un papel y léela como si te la dijera un amigo. Si te da un poco de risa, vas bien: Dios te espera al otro lado.',
  },
  {
    tema: 'la pereza espiritual',
    titulo: 'POLVO EN LA TAPA',
    emoji: '📕',
    cita: 'Oseas 10:12',
    cuerpo:
      'La Biblia lleva una semana en el mismo sitio y tiene polvo. No le debes siete días atrasados. Sóplale, ábrela por donde quedó la cinta y lee hasta que algo te haga levantar la vista.',
  },
  {
    tema: 'querer controlarlo todo',
    titulo: 'NO ERES EL PILOTO',
    emoji: '✈️',
    cita: 'Proverbios 16:9',
    cuerpo:
      'Revisas si cerraron, si llamaron, si lo hicieron como tú. Es cansado pilotar desde el asiento del pasajero. Elige una cosa y no la compruebes. Mira por la ventanilla, que también es parte del viaje.',
  },
  {
    tema: 'olvidar dar gracias',
    titulo: 'LOS OTROS NUEVE',
    emoji: '🔟',
    cita: 'Lucas 17:17',
    cuerpo:
      'Diez se curaron y uno volvió. Los otros nueve seguramente estaban muy contentos, y con prisa. Piensa en algo que pediste hace un año y ya tienes. Vuelve hoy sobre tus pasos y di gracias.',
  },
  {
    tema: 'los prejuicios',
    titulo: 'EL QUE VISTE DISTINTO',
    emoji: '🧢',
    cita: 'Santiago 2:1',
    cuerpo:
      'En tres segundos ya decidiste quién era por los zapatos. Dale tres minutos. Pregúntale de dónde viene y qué le gusta. Es muy probable que se parezca a ti en lo que más te importa.',
  },
  {
    tema: 'el qué dirán',
    titulo: 'LA JAULA DE LOS DEMÁS',
    emoji: '🪹',
    cita: 'Proverbios 29:25',
    cuerpo:
      'Pasas el día eligiendo palabras para que nadie piense mal, y la mayoría está pensando en lo suyo. Haz una cosa buena que llevas meses evitando por vergüenza. La jaula suele estar abierta.',
  },
  {
    tema: 'hablar sin pensar',
    titulo: 'DUERME Y DECIDE',
    emoji: '🛏️',
    cita: 'Eclesiastés 5:2',
    cuerpo:
      'Prometiste con la emoción del momento, y ahora no sabes cómo salir. La próxima vez di una frase sencilla: déjame pensarlo hasta mañana. Hoy, antes de cada sí, deja pasar un silencio.',
  },
  {
    tema: 'tropezar en lo mismo',
    titulo: 'OTRA VEZ ESA PIEDRA',
    emoji: '🔂',
    cita: 'Romanos 7:19',
    cuerpo:
      'Pablo escribió lo mismo que sientes tú: hago lo que no quiero. No terminó ahí, siguió escribiendo hasta dar gracias. No te quedes en la piedra. Levántate, cuéntalo, y busca quién camine contigo ese tramo.',
  },
]
