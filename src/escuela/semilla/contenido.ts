/**
 * Lo que dice el taller. Un versículo se abre en la traducción que haya en el teléfono: lo que se cuente de él tiene que
 * valer en todas.
 */

interface PasoSemilla {
  /**
   * Goes before nombre in the row's title, with a space between them.
   */
  emoji: string
  /**
   * Also identifies the step: it is the React key and the value that says which row is open. It
   * has to be unique and not empty, since '' means that none is open.
   */
  nombre: string
  /**
   * Visible at all times under the name, so it has to make sense with the step closed.
   */
  corto: string
  /**
   * Appears only with the step open, as a single paragraph; a line break inside it would not start
   * another.
   */
  detalle: string
  /**
   * References as a person writes them, such as «Colosenses 4:3» or «1 Corintios 3:6-7». Each is
   * both the label of its button and the text that leerCita has to understand; one that can't be
   * read still shows its button, but opens on «No se pudo leer el versículo.». They are keys too,
   * so none may repeat within a step.
   */
  citas: string[]
}

/**
 * The order is the order of the method, and other texts lean on it: ManoEvangelio announces «Paso
 * 3 · Sembrar la Palabra» as fixed text, and one of the formats speaks of «Los cuatro pasos». Days
 * 3 to 6 carry these same four names as titles, written again there, so renaming a step means
 * changing its day as well.
 */
export const PASOS_SEMILLA: PasoSemilla[] = [
  {
    emoji: '🙏',
    nombre: 'Orar',
    corto: 'Primero, habla con Dios',
    detalle:
      'Di el nombre de alguien y pide por algo que le preocupe. Para ti, pide lo mismo que Pablo: que se abra una puerta, y que te salgan las palabras.',
    citas: ['Colosenses 4:3', 'Efesios 6:19'],
  },
  {
    emoji: '👂',
    nombre: 'Escuchar',
    corto: 'Su historia va antes',
    detalle:
      'Pregunta cómo está, y deja que termine. Cuando en Atenas le pidieron a Pablo que hablara, empezó por lo que había visto en las calles: que la gente era muy religiosa. Las Biblias antiguas dicen «supersticiosos».',
    citas: ['Proverbios 18:13', 'Hechos 17:22'],
  },
  {
    emoji: '🌱',
    nombre: 'Sembrar la Palabra',
    corto: 'Un versículo, y sin discutir',
    detalle:
      'Pregunta si puedes leerle algo de la Biblia. Si te dice que sí, lee un solo versículo y cuenta por qué te ayudó. Después vuelve a escuchar.',
    citas: ['Lucas 8:11', 'Romanos 10:17'],
  },
  {
    emoji: '🤲',
    nombre: 'Confiar el fruto',
    corto: 'Crecer es cosa de Dios',
    detalle:
      'Si te dice que no, o que ya tiene su iglesia o su fe, la amistad sigue igual. Si un día quiere creer en Jesús, abran Romanos 10:9, y que se lo diga a Dios con sus palabras.',
    citas: ['1 Corintios 3:6-7', 'Juan 6:44', 'Romanos 10:9'],
  },
]

/** Se comparten con alguien que quizá no cree: se leen seguidas, y ninguna lo señala. */
export const DEDOS_EVANGELIO: { emoji: string; frase: string; citas: string[] }[] = [
  { emoji: '👍', frase: 'Dios te ama', citas: ['Juan 3:16'] },
  { emoji: '☝️', frase: 'Todos nos alejamos de Él', citas: ['Romanos 3:23'] },
  { emoji: '✋', frase: 'Jesús murió por ti', citas: ['Romanos 5:8', '1 Corintios 15:3-4'] },
  { emoji: '👉', frase: 'Él vive: puedes confiar', citas: ['Romanos 10:9', 'Romanos 10:13'] },
  { emoji: '🙏', frase: 'Díselo con tus palabras', citas: ['Romanos 10:10'] },
]

/**
 * One day of the course. DiaTaller shows its fields in a fixed order: title, text, verse, question
 * and challenge.
 */
export interface DiaDelTaller {
  /**
   * Counts from 1 without gaps. PieDelDia finds the next day as n + 1, so if 3 were missing, day 2
   * would end with the farewell. It is also what gets saved: day 1 done is stored as
   * {"dias":{"1":true}}, so renumbering would hand old progress to other days.
   */
  n: number
  /**
   * Serves as the row in the list of days and as the heading of the open day. The test looks for
   * day 2 by its title.
   */
  titulo: string
  /**
   * A pair, so the compiler rejects a day with one paragraph or three. Each paragraph is its own
   * React key, so the two have to differ.
   */
  texto: [string, string]
  /**
   * A single reference, unlike the lists in the steps and fingers, and in the same written form.
   */
  cita: string
  pregunta: string
  /**
   * Some challenges name sections by their visible label, «En una mano» or «Práctica», so they
   * have to change along with the labels in PARTES.
   */
  reto: string
}

/**
 * Length and order matter beyond this list. The counters use its length, but the number 7 is also
 * written out in the headings, in the farewell and in Brote, which has six leaves and a flower for
 * the seventh day; an eighth day would need all of those changed. Day 2 retells the five phrases
 * of DEDOS_EVANGELIO in its own text. Day 7 says to stop at 7:30, which is 30 seconds only when
 * the round starts at 8 minutes.
 */
export const DIAS_TALLER: DiaDelTaller[] = [
  {
    n: 1,
    titulo: 'El llamado',
    texto: [
      'Pedro y Andrés estaban trabajando, con la red en el agua, cuando Jesús pasó por la orilla. Los invitó a ir con Él, y les habló de pescar, que era lo que sabían hacer.',
      'Pescar personas suena raro, porque a un pez nadie le pregunta si quiere. A las personas se las invita, como Él los invitó a ellos. En el versículo hay una cosa que les toca a Pedro y a Andrés, y otra que promete hacer Jesús.',
    ],
    cita: 'Mateo 4:19',
    pregunta: 'A unos pescadores les habló de pescar. ¿De qué te hablaría a ti?',
    reto: 'Piensa en alguien con quien te gustaría hablar de Jesús algún día. Hoy sólo dile hola, y pregúntale cómo está.',
  },
  {
    n: 2,
    titulo: 'El evangelio en una mano',
    texto: [
      'Hay quien se apunta en la mano lo que no quiere olvidar: la leche, la hora del médico, un teléfono. El evangelio, que quiere decir «buena noticia», también cabe ahí. Va una verdad en cada dedo.',
      'Dios te ama; todos nos alejamos de Él; Jesús murió por ti; Él vive, y puedes confiar; díselo con tus palabras. El versículo de hoy sale en una conversación de noche: un maestro había ido a ver a Jesús, y no entendía lo que Él le contestaba.',
    ],
    cita: 'Juan 3:16',
    pregunta: '¿Cuál de las cinco te cuesta más?',
    reto: 'Mientras se calienta el agua, di las cinco con los dedos. Si se te olvida una, están en «En una mano».',
  },
  {
    n: 3,
    titulo: 'Orar',
    texto: [
      'Pablo escribió esta carta en la cárcel. Les pidió a los cristianos de Colosas que oraran para que se abriera una puerta, y no era la de la celda.',
      'Antes de hablarle de Dios a una persona, puedes hablarle a Dios de ella: de su rodilla, del alquiler, de lo que le quita el sueño. Lo que te cuente en confianza no sale de ahí, tampoco en el grupo de oración.',
    ],
    cita: 'Colosenses 4:3',
    pregunta: '¿Qué te gustaría que alguien le pidiera a Dios por ti?',
    reto: 'Escribe tres nombres. Para cada persona, pídele a Dios algo que ella misma pediría.',
  },
  {
    n: 4,
    titulo: 'Escuchar',
    texto: [
      'Alguien empieza a contarte lo de su muela, y a la segunda frase tú ya vas por la tuya. Nos pasa a casi todos. El proverbio de hoy dice que contestar sin haber oído es una tontería, y que después da vergüenza.',
      'Pregunta, y cuando termine espera un poco más, porque a veces lo importante viene después del silencio. Si te dice que piensa en morirse, deja el versículo para otro día, quédate a su lado y busquen ayuda ahora: emergencias, o alguien de confianza que pueda venir. Si en su casa le hacen daño, pregúntale a quién quiere llamar: sabe mejor que tú qué es seguro.',
    ],
    cita: 'Proverbios 18:13',
    pregunta: 'Piensa en alguien que sabe escuchar. ¿Qué hace mientras le hablas?',
    reto: 'Pregúntale a alguien por su día, y no le des ningún consejo. Ni aunque tengas uno buenísimo.',
  },
  {
    n: 5,
    titulo: 'Sembrar la Palabra',
    texto: [
      'Jesús contó que un hombre salió a sembrar. La semilla, o simiente, cayó junto al camino, sobre piedra, entre espinas y en tierra buena. Sus discípulos le preguntaron qué quería decir, y Él empezó por la semilla.',
      'Antes de leerle un versículo a alguien, pregúntale si quiere, y que sea uno solo. Si prefiere hablar del partido, hablen del partido. Si acaba de enterrar a alguien, llévale comida y quédate un rato, sin explicarle nada.',
    ],
    cita: 'Lucas 8:11',
    pregunta: '¿Qué te gustaría oír a ti después de una mala noche?',
    reto: 'Elige un versículo corto y apréndetelo. Si hoy no llega el momento de decirlo, quédatelo tú.',
  },
  {
    n: 6,
    titulo: 'Confiar el fruto',
    texto: [
      'En la iglesia de Corinto había celos: unos decían que eran de Pablo, y otros, de Apolos. Pablo les contestó hablando de un campo: a él le había tocado plantar, y a Apolos, regar.',
      'Lo demás no dependía de ninguno de los dos. Puede que tú digas una frase en la fila del pan, y que otra persona siga la conversación dentro de diez años.',
    ],
    cita: '1 Corintios 3:6-7',
    pregunta: '¿Quién plantó algo bueno en ti? ¿Quién lo regó después?',
    reto: 'Hazle un favor a alguien, y no aproveches para hablar de Dios.',
  },
  {
    n: 7,
    titulo: 'Mi historia en 30 segundos',
    texto: [
      'Pedro les escribía a personas a las que trataban mal por su fe. Les pide que tengan lista una respuesta para quien les pregunte por su esperanza, y que la den con suavidad y con respeto.',
      'En 30 segundos caben tres cosas: cómo estabas, cómo conociste a Jesús y qué es distinto ahora, aunque sigas con deudas. Si siempre creíste, cuenta un día en que Él te sostuvo. Lo que todavía duele puedes guardártelo, y lo que es de otra persona se queda fuera.',
    ],
    cita: '1 Pedro 3:15',
    pregunta: 'Si alguien te preguntara de dónde sacas la esperanza, ¿por dónde empezarías?',
    reto: 'En «Práctica», pon el reloj en marcha y cuenta tu historia en voz alta. Cuando marque 7:30, ya está.',
  },
]

/** Para practicar de tres en tres. */
export const CASOS_PRACTICA: { nombre: string; situacion: string; empieza: string; siembra: string }[] = [
  {
    nombre: 'Raúl, del trabajo',
    situacion: 'Operan a su mamá el jueves. Come mirando el teléfono.',
    empieza: '¿Cómo está tu mamá?',
    siembra: 'Juan 14:1',
  },
  {
    nombre: 'Delia, vecina',
    situacion: 'De niña le decían que Dios la iba a castigar por todo.',
    empieza: '¿Y tú cómo crees que es Dios?',
    siembra: 'Juan 3:16',
  },
  {
    nombre: 'Nico, estudiante',
    situacion: 'Sólo cree lo que se puede comprobar, y le gusta hablar de eso.',
    empieza: '¿Qué es lo que menos te convence de la Biblia?',
    siembra: 'Juan 20:31',
  },
  {
    nombre: 'Beto, del fútbol',
    situacion: 'Tiene dos trabajos, y juega medio dormido.',
    empieza: '¿Y tú cuándo descansas?',
    siembra: 'Mateo 11:28',
  },
  {
    nombre: 'Doña Elsa, en la fila del banco',
    situacion: 'Lleva una hora de pie. Su nieto trabaja lejos, y ella no sabe si come bien.',
    empieza: '¿Le guardo el lugar, y se sienta un rato?',
    siembra: 'Filipenses 4:6-7',
  },
]

/**
 * Ways of giving the workshop, listed for information. The id is just the React key, and detalle
 * is given twice, as the tooltip and as text after the name. The details repeat facts held
 * elsewhere, such as the four steps and the three rounds, so they have to follow any change there.
 */
export const FORMATOS_TALLER = [
  {
    id: 'a',
    emoji: '⏱',
    nombre: 'Un encuentro de 2 h',
    detalle: 'Los cuatro pasos, una pausa, el evangelio en una mano y tres rondas de práctica',
  },
  {
    id: 'b',
    emoji: '📅',
    nombre: '3 sesiones de 45 min',
    detalle: 'Orar y escuchar; sembrar y confiar; la práctica en tríos',
  },
  {
    id: 'c',
    emoji: '📱',
    nombre: '7 días + práctica',
    detalle: 'Un día del taller cada día, aquí, y después un encuentro para practicar en tríos',
  },
]

export const RUTA_FACILITADOR = [
  { id: 'curso', titulo: 'Los 7 días del taller', detalle: 'Se hacen aquí, en la app' },
  {
    id: 'practica',
    titulo: 'Una práctica en vivo observada',
    detalle: 'En la sala o en persona, con alguien ya aprobado como facilitador',
  },
  {
    id: 'evaluacion',
    titulo: 'Una evaluación corta',
    detalle: 'Sobre el método, la tarjeta del evangelio y algunos casos',
  },
  {
    id: 'aprobacion',
    titulo: 'La aprobación',
    detalle:
      'La da el equipo de Pradelo o un moderador, con un certificado y la insignia «🌱\u00a0Sembrador Pradelo»',
  },
]

/**
 * The order is tied to the round: round 1 marks «Siembras», round 2 «Escucha» and round 3
 * «Observa», so one person passes through the three roles. The heading says «de 3» as fixed text,
 * so a fourth role would never get its round there. Each name is also its React key.
 */
export const PAPELES_TRIO = ['Siembras', 'Escucha', 'Observa']
