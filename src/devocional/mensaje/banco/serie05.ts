import type { MensajeEscrito } from './forma.ts'

/** Testimonio, cargas compartidas, dar y obedecer. */
export const SERIE_05: MensajeEscrito[] = [
  {
    tema: 'dar testimonio',
    titulo: 'CUÉNTALO SIN ADORNOS',
    emoji: '📣',
    cita: 'Marcos 5:19',
    cuerpo:
      'No necesitas una historia de película. Basta con la tuya: cómo estabas, qué hizo Dios, cómo vas. Cuéntasela a alguien de casa en tres frases, también la parte que aún no está resuelta.',
  },
  {
    tema: 'llevar la carga de otro',
    titulo: 'UNA ESQUINA DEL SOFÁ',
    emoji: '🛋️',
    cita: 'Gálatas 6:2',
    cuerpo:
      'Un sofá no lo sube uno solo por la escalera. La pena tampoco. Hoy agarra una esquina de lo que carga alguien: lleva la cena, cuida a los niños, haz ese trámite con él.',
  },
  {
    tema: 'dar sin que se note',
    titulo: 'QUE NO SUENE LA MONEDA',
    emoji: '🪙',
    cita: 'Mateo 6:3',
    cuerpo:
      'Busca la manera de ayudar hoy sin que quede rastro: un sobre sin nombre, una cuenta pagada, una compra en la puerta. Quien recibe así no tiene que bajar la mirada.',
  },
  {
    tema: 'obedecer a Dios',
    titulo: 'OTRA VEZ LA RED',
    emoji: '🐟',
    cita: 'Lucas 5:5',
    cuerpo:
      'Pedro llevaba toda la noche sin pescar nada, y aun así echó la red. A ti también te da pereza repetir lo que no salió. Hazlo una vez más, por quien te lo pide.',
  },
  {
    tema: 'visitar a alguien',
    titulo: 'TOCA EL TIMBRE',
    emoji: '🔔',
    cita: 'Mateo 25:36 ;2-',
    cuerpo:
      'Hay una persona que hoy no saldrá de casa y que ya no espera visitas. No lleves un discurso, lleva pan. Media hora en su cocina puede ser lo mejor de su semana.',
  },
  {
    tema: 'animar a otro',
    titulo: 'UN MENSAJE A TIEMPO',
    emoji: '📱',
    cita: '1 Tesalonicenses 5:11',
    cuerpo:
      'Te acordaste de alguien al despertar. Escríbele ahora, en una línea, que pensaste en él y por qué. No sabes con qué cara se estaba levantando.',
  },
  {
    tema: 'orar por otros',
    titulo: 'NOMBRES EN LA LISTA',
    emoji: '📋',
    cita: '1 Samuel 12:23',
    cuerpo:
      'Dijiste que orarías, y se te pasó; nos pasa a todos. Escribe tres nombres en un papel y déjalo junto a la cafetera. Mientras sale el café, di cada uno despacio delante de Dios.',
  },
  {
    tema: 'querer a quien cuesta',
    titulo: 'EL QUE TE PINCHA',
    emoji: '🌵',
    cita: 'Lucas 6:32',
    cuerpo:
      'Querer a quien te quiere lo hace cualquiera. Hoy te cruzarás con esa persona que pincha. Salúdala por su nombre, no le sigas el juego, deséale bien al irte.',
  },
  {
    tema: 'compartir la comida',
    titulo: 'UN PLATO MÁS',
    emoji: '🍽️',
    cita: 'Isaías 58:7',
    cuerpo:
      'Donde comen cuatro, el quinto no arruina a nadie. Mira quién come sin compañía cerca de ti, y pon un plato más. No tiene que estar la casa ordenada ni la comida perfecta.',
  },
  {
    tema: 'ser luz',
    titulo: 'NO HACE FALTA GRITAR',
    emoji: '🔦',
    cita: 'Mateo 5:16',
    cuerpo:
      'Una linterna no da sermones: alumbra el escalón y ya. Hoy sé eso para alguien. Llega a la hora, devuelve el cambio de más, ayuda sin suspirar. Luego, si preguntan, di por quién.',
  },
  {
    tema: 'invitar a alguien',
    titulo: 'VEN Y VERÁS',
    emoji: '👋',
    cita: 'Juan 1:46',
    cuerpo:
      'Felipe sólo dijo ven y lo verás. Tú tampoco tienes que saberlo todo. Invita a una persona a orar, a leer o a un café, y deja que vea por su cuenta.',
  },
  {
    tema: 'ayudar a quien no tiene',
    titulo: 'LA MANO QUE ALCANZA',
    emoji: '🧤',
    cita: 'Proverbios 19:17',
    cuerpo:
      'No puedes con toda la pobreza del mundo, y no se te pide. Se te pide ver a una persona. Hoy, cuando la veas, acércate, pregúntale qué necesita y dale lo que esté en tu mano.',
  },
  {
    tema: 'hacer las paces',
    titulo: 'LA CALLE QUE RODEAS',
    emoji: '👋',
    cita: 'Mateo 5:24',
    cuerpo:
      'Hay una calle por la que ya no pasas, por no encontrarte con alguien. Si verse no es un peligro para ti, da tú el primer paso: un saludo, una pregunta, un lo siento por mi parte. Quizá espera lo mismo.',
  },
  {
    tema: 'saber escuchar',
    titulo: 'DOS OÍDOS, UNA BOCA',
    emoji: '🦻',
    cita: 'Proverbios 18:13',
    cuerpo:
      'Mientras el otro habla, tú ya preparas la respuesta. Prueba a no tenerla. Mira a los ojos, cuenta tres segundos cuando acabe, y pregunta algo más antes de opinar.',
  },
  {
    tema: 'llorar con quien llora',
    titulo: 'SIN DISCURSO',
    emoji: '🫂',
    cita: 'Romanos 12:15',
    cuerpo:
      'Delante de un dolor grande sobran las frases bonitas. No expliques, no compares, no digas que todo pasa por algo. Siéntate al lado, pon la mano en el hombro y quédate un rato largo.',
  },
  {
    tema: 'la unidad',
    titulo: 'UNA MESA LARGA',
    emoji: '🪵',
    cita: 'Salmos 133:1 .2-',
    cuerpo:
      'En tu comunidad se piensa distinto en muchas cosas, y aun así caben todos en la misma mesa. Hoy busca lo que te une a quien te saca de quicio. Empieza por orar los dos por una misma persona.',
  },
  {
    tema: 'servir sin ser visto',
    titulo: 'LA TOALLA Y EL AGUA',
    emoji: '🧺',
    cita: 'Juan 13:14',
    cuerpo:
      'Aquella noche todos vieron los pies sucios y nadie se movió. Se levantó el que menos tenía que hacerlo. Hoy habrá una tarea que todos miran y nadie toma: que sea tuya, sin comentarios.',
  },
  {
    tema: 'corregir con cariño',
    titulo: 'A SOLAS Y CON CUIDADO',
    emoji: '💬',
    cita: 'Mateo 18:15',
    cuerpo:
      'Si algo te dolió, háblalo con esa persona antes que con el grupo. A solas, sin lista de agravios, con ganas de seguir cerca. Y si te da miedo, no vayas: busca primero quien te ayude.',
  },
  {
    tema: 'hablar de la fe con miedo',
    titulo: 'PALABRAS SENCILLAS',
    emoji: '🐣',
    cita: '1 Pedro 3:15',
    cuerpo:
      'Temes que te pregunten algo que no sabes. Di entonces que no lo sabes, y cuenta lo que sí: por qué esperas, por qué oras. Una respuesta honesta y amable llega más lejos que una brillante.',
  },
  {
    tema: 'la generosidad',
    titulo: 'CON BUENA CARA',
    emoji: '🎁',
    cita: '2 Corintios 9:7',
    cuerpo:
      'Dar apretando los labios cansa a los dos. Decide en casa, sin presión, cuánto puedes dar y a quién, y luego dalo con buena cara. Poco y alegre pesa más que mucho y a la fuerza.',
  },
  {
    tema: 'el hermano que se alejó',
    titulo: 'FALTA UNO',
    emoji: '🔎',
    cita: 'Lucas 15:4',
    cuerpo:
      'Todos notaron que ya no viene, y cada uno pensó que otro lo llamaría. Llámalo tú. Sin reproche ni interrogatorio: que se le extraña y que su sitio sigue siendo suyo.',
  },
  {
    tema: 'amar con hechos',
    titulo: 'MENOS DECIR, MÁS IR',
    emoji: '🥾',
    cita: '1 Juan 3:18',
    cuerpo:
      'Te llamo un día de estos no abraza a nadie. Ponle hora: hoy a las seis, en su casa, con las manos libres para ayudar. El cariño se nota en los zapatos.',
  },
  {
    tema: 'caminar en compañía',
    titulo: 'DE DOS EN DOS',
    emoji: '👟',
    cita: 'Eclesiastés 4:9-10 :1',
    cuerpo:
      'La disciplina a solas se cansa pronto. Busca a alguien que te pregunte mañana si te levantaste, y pregúntaselo tú también. Así ninguno de los dos se queda en el suelo.',
  },
  {
    tema: 'ser ejemplo',
    titulo: 'ALGUIEN TE MIRA',
    emoji: '👀',
    cita: '1 Timoteo 4:12',
    cuerpo:
      'Hay alguien que aprende de ti sin decírtelo: cómo tratas al que se equivoca, qué haces cuando pierdes. No hace falta que te vea perfecto. Que te vea pedir perdón ya es buena escuela.',
  },
  {
    tema: 'dejarse ayudar',
    titulo: 'SOSTENME LOS BRAZOS',
    emoji: '🛟',
    cita: 'Éxodo 17:12',
    cuerpo:
      'Moisés no pudo mantener los brazos en alto, y Aarón y Hur se los sostuvieron. No perdió autoridad por eso. Hoy di la verdad cuando te pregunten cómo estás, y deja que te ayuden.',
  },
]
