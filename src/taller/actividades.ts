/*
 * Holds the whole script of the workshop as data: seven entries, from the welcome at 0 to the
 * commitment at 6. Actividad picks one by its position and draws it, and Invitacion lists those
 * after the first. The verses are given by name and looked up in VERSOS_TALLER when drawn, so
 * their text isn't repeated here. Changing the order or the number of entries touches more than
 * the list: `numero`, the ULTIMA of `documento.ts` and the welcome, which promises six things,
 * have to agree with it.
 */
import { CITADOS } from './citados.ts'

/**
 * Each name leads to a list, and Actividad draws only its first element, spreading `texto` and
 * `fuente` into the quote. An entry with an empty list would therefore give a quote with no words.
 * The names that the activities use are also the keys of CITAS.
 */
export const VERSOS_TALLER = CITADOS
/**
 * Comes from the keys themselves, so a misspelt name in `versos` is caught by the type check and
 * doesn't reach the screen, where looking it up would fail.
 */
export type VersoTaller = keyof typeof VERSOS_TALLER

/**
 * `numero` must equal the position in the list, because the room's activity is an index while the
 * buttons go to `numero - 1` and `numero + 1`. The lines of `pasos` and `guia` serve as React
 * keys, so none may be repeated within its list. The minutes written in the texts don't come from
 * `seg`: 300 goes with «5 minutos» by hand, though the button works out its own. With `cambio`,
 * 120 seconds are one minute for each person.
 */
export interface ActividadTaller {
  /** Su sitio en la lista. */
  numero: number
  /**
   * An emoji, as plain text. The activity's heading hides it from screen readers, but in the
   * invitation it is part of the row's name.
   */
  icono: string
  /**
   * Appears in the heading, in the row of the invitation and in the spoken announcement. Since
   * that announcement says only the title, two activities with the same one would sound alike on
   * passing from one to the other.
   */
  titulo: string
  /**
   * One paragraph under the title, seen by everyone and not only by whoever leads. It is drawn as
   * plain text, so markup inside it would show as written.
   */
  objetivo: string
  /** Lo que hace cada uno. */
  pasos: string[]
  /** Lo que sólo ve quien dirige. */
  guia: string[]
  /** `cambio`: a la mitad le toca a la otra persona. */
  reloj: { seg: number; texto: string; cambio?: true }
  /**
   * They are drawn in this order, below the tool. The name is also the React key: the same verse
   * may be in two activities, as `mateo419` is in 0 and 1, but not twice in one. Activity 4 has
   * seven and its guide says so, one for each day of the week, so that sentence changes with the
   * list.
   */
  versos: VersoTaller[]
  /**
   * Says which tool goes between the steps and the verses; HerramientaTaller receives the whole
   * activity, not just this name. Each of the seven values belongs to one activity, from `portada`
   * in 0 to `compromiso` in 6. A new kind has to be added here before an entry can use it.
   */
  herramienta: 'portada' | 'testimonio' | 'oracion' | 'gozo' | 'buenas' | 'eepo' | 'compromiso'
}

/** Las lee en su teléfono gente de toda edad, mientras otros hablan: frases cortas, y una cosa en cada una. */
export const ACTIVIDADES_TALLER: ActividadTaller[] = [
  {
    numero: 0,
    icono: '🎓',
    titulo: 'Bienvenidos al taller Conversaciones',
    objetivo:
      'Aprender a hablar de Jesús en una conversación, no en un discurso. Vamos paso a paso y sin prisa.',
    pasos: [
      'Cada persona se presenta en uno o dos minutos: su nombre, un momento en que Dios tocó su vida y qué espera de este taller. Si te da pena hablar, di sólo tu nombre: está bien.',
      'Hoy haremos seis cosas: preparar tu testimonio, orar, contar una buena noticia, aprender las buenas nuevas, practicar una conversación y elegir tu compromiso.',
    ],
    guia: [
      'Preséntate tú primero, en un minuto. Habla con sencillez: así se animan los demás.',
      'Lee Mateo 4:19: Jesús es quien nos enseña, y nadie tiene que llegar sabiendo. La fuerza tampoco sale de nosotros: la da el Espíritu Santo (Hechos 1:8).',
      'Da la palabra por nombre y pon el reloj para cada persona. No apures a nadie ni le insistas.',
    ],
    reloj: { seg: 120, texto: 'Ronda de bienvenida' },
    versos: ['mateo419', 'hechos18'],
    herramienta: 'portada',
  },
  {
    numero: 1,
    icono: '🗣️',
    titulo: 'Mi testimonio',
    objetivo:
      'Poder contar en dos minutos cómo llegaste a Cristo. Es tu historia: nadie la sabe mejor que tú.',
    pasos: [
      'Inicio, 20 segundos: cómo era tu vida sin Cristo. Si creciste en la iglesia, cómo era antes de que esa fe fuera tuya.',
      'Desarrollo, 1 minuto: cómo llegaste a Él. Jesús llamó a unos pescadores en su trabajo (Mateo 4:19). ¿Dónde estabas tú? ¿Quién te habló? ¿Qué le dijiste a Dios?',
      'Final, 40 segundos: qué cambió en tu vida desde entonces.',
      'Escríbelo aquí abajo con frases cortas. Después dilo en voz alta con el reloj: con tu micrófono cerrado, nadie te oye.',
    ],
    guia: [
      'Un testimonio empieza con «esto me pasó a mí» y termina con «también te puede pasar a ti».',
      'Primero se escribe y después se dice en voz alta. Deja unos minutos de silencio para escribir.',
      'Cuenta el tuyo en 30 segundos, con tus palabras. Por ejemplo: «Vivía con miedo. Una vecina oró conmigo y le entregué mi vida a Jesús. Todavía tengo problemas, pero ya no los paso sin Él».',
    ],
    reloj: { seg: 120, texto: 'Practica tu testimonio (2 minutos)' },
    versos: ['mateo419'],
    herramienta: 'testimonio',
  },
  {
    numero: 2,
    icono: '🙏',
    titulo: 'Tiempo de oración',
    objetivo:
      'Orar por la persona con quien quieres hablar de Jesús: antes de la conversación, durante ella y después.',
    pasos: [
      'Piensa en alguien que quieres que conozca a Jesús. Pídele a Dios que abra su corazón: es Él quien nos acerca (Juan 6:44).',
      'Pide que el Espíritu Santo te guíe: cuándo hablar, cuándo callar y qué decir.',
      'Pide una puerta abierta, como Pablo (Colosenses 4:3): un buen momento para conversar, sin forzarlo.',
      'Pide valor: Pablo también lo pedía (Efesios 6:19). Si no te salen las palabras, usa la oración que está aquí abajo.',
    ],
    guia: [
      'Que cada quien piense en una persona. No hace falta decir su nombre en voz alta.',
      'Pon el reloj, que da un minuto: unos 30 segundos en silencio, y después cierra tú en voz alta.',
      'Recuérdales Juan 6:44: es Dios quien atrae a las personas. No depende de que hablemos bonito.',
    ],
    reloj: { seg: 60, texto: 'Oración en silencio' },
    versos: ['juan644', 'colosenses43', 'efesios619'],
    herramienta: 'oracion',
  },
  {
    numero: 3,
    icono: '🎉',
    titulo: 'Gozo: la mejor noticia',
    objetivo:
      'Recordar cómo se cuenta una buena noticia: con ganas y sin que nadie nos obligue. «Evangelio» quiere decir eso: buena noticia (Marcos 16:15).',
    pasos: [
      'Júntense de dos en dos, como les diga quien dirige.',
      'Cada quien cuenta la mejor noticia que ha recibido: un nacimiento, una sanidad, un trabajo. Tiene un minuto.',
      'Empieza quien quiera, y la otra persona escucha. Cuando el teléfono diga «¡Cambien!», le toca a ella.',
      'Al terminar, piensa: ¿cómo sonaba tu voz? Así, con esa alegría, se cuenta lo que hizo Jesús.',
    ],
    guia: [
      'Forma los grupos de dos y pon el reloj. A la mitad, todos los teléfonos avisan del cambio. Si falta alguien para un grupo, entra tú.',
      'Después pide que alguien cuente su noticia a todos. Que sea quien quiera.',
      'Termina así: si contamos con ganas que nació un nieto, ¿cómo no vamos a contar que Jesús vive?',
    ],
    reloj: { seg: 120, texto: 'Un minuto cada uno', cambio: true },
    versos: ['marcos1615'],
    herramienta: 'gozo',
  },
  {
    numero: 4,
    icono: '✝️',
    titulo: 'Las buenas nuevas de Jesús',
    objetivo: 'Aprender las buenas nuevas en cuatro puntos, con sus versículos.',
    pasos: [
      'Dios te ama. Tanto, que dio a su Hijo por ti (Juan 3:16).',
      'Todos somos pecadores. El pecado nos separa de Dios y nos lleva a la muerte (Romanos 3:23, 3:10 y 6:23).',
      'El remedio de Dios para el pecado es Jesús: murió por nosotros, fue sepultado y resucitó (1 Corintios 15:3-4).',
      'Todos pueden ser salvos. Quien cree de corazón en Jesús y lo confiesa como su Señor, es salvo (Romanos 10:9-10 y 10:13).',
      'En tu grupo, escriban en un papel el versículo que les tocó y qué le dice a alguien que no cree. Después pon aquí abajo los cuatro puntos en orden.',
    ],
    guia: [
      'Haz grupos de cinco y dale a cada grupo un versículo. Tienen 5 minutos para escribir y 2 para presentarlo a los demás.',
      'Después de la cruz, cuenten siempre la tumba vacía. Jesús vive, y por eso puede salvarnos.',
      'Explica Romanos 6:23 con un ejemplo: la paga se gana trabajando; un regalo sólo se recibe. La vida eterna es un regalo.',
      'Tarea para la casa: aprender de memoria estos versículos. Son siete, uno para cada día de la semana.',
    ],
    reloj: { seg: 300, texto: 'Trabajo en grupo (5 minutos)' },
    versos: [
      'juan316',
      'romanos323',
      'romanos310',
      'romanos623',
      'corintios153',
      'romanos109',
      'romanos1013',
    ],
    herramienta: 'buenas',
  },
  {
    numero: 5,
    icono: '💬',
    titulo: 'Comparte el Evangelio: E.E.P.O.',
    objetivo:
      'Practicar una conversación en cuatro pasos: escuchar, empatizar, preguntar y orar. Aquí puedes equivocarte: para eso es la práctica.',
    pasos: [
      'Júntense de tres en tres, como les diga quien dirige, y repártanse los papeles: cristiano, no creyente y observador. Elige el tuyo aquí abajo, en «Mi papel».',
      'El no creyente escoge una de las cuatro personas, en «Personas», y contesta como ella.',
      'El cristiano conversa siguiendo los cuatro pasos. Puede leerlos mientras habla.',
      'El observador sólo escucha. Marca los pasos que se dieron y anota qué comenzar, qué parar y qué continuar.',
      'Cuando termine el tiempo, el observador cuenta lo que anotó: primero, lo que salió bien. Después cambien de papel, hasta que cada uno haga los tres.',
    ],
    guia: [
      'Es una conversación, no una presentación. Si alguien lleva mucho rato hablando, que haga una pregunta.',
      'Si la otra persona entiende mal un versículo, no la corrijan. Pídanle que lo lea otra vez y pregúntenle qué ve.',
      'Nunca discutan contra una religión. Hablen de Jesús, y no en contra de nadie.',
      'Haz equipos de tres. Cada turno dura 5 minutos: cuando cambien de papel, pon el reloj otra vez.',
    ],
    reloj: { seg: 300, texto: 'Ronda de práctica (5 minutos)' },
    versos: ['proverbios1813', 'hechos1723', 'romanos109'],
    herramienta: 'eepo',
  },
  {
    numero: 6,
    icono: '🌱',
    titulo: 'Resultados de este entrenamiento',
    objetivo:
      'Llevarte a casa algo que puedas hacer esta semana. A ti te toca sembrar; el crecimiento lo da Dios (1 Corintios 3:6-9).',
    pasos: [
      'Piensa un momento: ¿qué aprendiste hoy? ¿Qué te da miedo todavía? Cuéntaselo a Dios.',
      'Lee los tres compromisos y marca los que quieras hacer tuyos.',
      'Escribe lo que te llevas, y con quién te gustaría conversar esta semana.',
      'Si quieres, dilo a todos en una frase. También puedes guardarlo para ti.',
    ],
    guia: [
      'Lean 1 Corintios 3:6-9. Uno planta, otro riega, y el crecimiento lo da Dios.',
      'Lee despacio los tres compromisos. Nadie tiene que decir cuáles marcó.',
      'Para cerrar: si alguien te dice que no, no fracasaste. Sembraste, y Dios sigue obrando.',
      'Deja un tiempo para preguntas. Si no sabes una respuesta, dilo y búsquenla juntos. Terminen orando.',
    ],
    reloj: { seg: 180, texto: 'Escribe tu compromiso' },
    versos: ['corintios36'],
    herramienta: 'compromiso',
  },
]
