import type { Compromiso, PlanDisciplina } from '../../../documento/tipos.ts'
import { TODOS_LOS_DIAS } from '../../../shell/fechas.ts'

type DePlan = 'plantilla' | 'nombre' | 'proposito' | 'emoji' | 'categoria'
type DeRepaso = 'horaExamen' | 'timbreExamen' | 'modoExamen' | 'admiteRestauracion'

/** Un plan por empezar. De los versículos está la cita, y las palabras las pone `versiculos.ts`. */
export interface Plantilla extends Pick<PlanDisciplina, DePlan>, Partial<Pick<PlanDisciplina, DeRepaso>> {
  /** Un renglón, para elegirlo. */
  resumen: string
  cita: string
  /** Con ellas, se empieza eligiendo una. */
  horasSugeridas?: { etiqueta: string; hora: string }[]
  compromiso?: Omit<Compromiso, 'id' | 'clase'>
  /** Lo que se repasa cada noche: lo que se dice del día, y su cita. */
  puntos?: [texto: string, cita: string][]
}

const DE_LUNES_A_VIERNES = [1, 2, 3, 4, 5]

export const PLANTILLAS_DE_PLAN: Plantilla[] = [
  {
    plantilla: 'madrugar',
    nombre: 'Madrugar para orar',
    emoji: '🌄',
    categoria: 'fe',
    resumen: 'Encontrarte con Dios antes que con el teléfono y con las prisas.',
    proposito:
      'La primera hora decide a quién le pertenece el día. Levántate antes que las preocupaciones y háblale a Dios mientras la casa duerme. No hace falta que sea largo: hace falta que sea cada día.',
    cita: 'Marcos 1:35',
    horasSugeridas: [
      { etiqueta: '3:00 — la vigilia', hora: '03:00' },
      { etiqueta: '5:00 — antes del alba', hora: '05:00' },
      { etiqueta: '6:00 — al amanecer', hora: '06:00' },
    ],
    compromiso: {
      nombre: 'Oración de la madrugada',
      hora: '05:00',
      duracionMin: 45,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Antes de hablar con nadie, habla con tu Padre.',
    },
  },
  {
    plantilla: 'santidad',
    nombre: 'Andar en santidad',
    emoji: '🕊️',
    categoria: 'fe',
    resumen: 'Una pregunta sincera cada noche, y un camino de vuelta si caíste.',
    proposito:
      'La santidad no se presume: se guarda un día cada vez. Cada noche te pones delante de Dios tal como estás. Si venciste, le das gracias; si caíste, te levantas y vuelves a Él esa misma noche.',
    cita: '1 Pedro 1:16 :2',
    horaExamen: '21:30',
    timbreExamen: 'campana',
    modoExamen: 'unSoloCheck',
    admiteRestauracion: true,
    puntos: [
      ['No hablé de nadie a sus espaldas.', 'Efesios 4:29'],
      ['Aparté los ojos de lo que ensucia.', 'Salmos 101:3'],
      ['Guardé mi cuerpo para Dios.', '1 Corintios 6:20'],
      ['Cuidé lo que dejé entrar al corazón.', 'Proverbios 4:23'],
      ['No dejé que la ira mandara en mí.', 'Santiago 1:19'],
      ['Me alegré del bien de los demás.', 'Proverbios 14:30'],
      ['Comí y bebí con medida, sin excesos.', '1 Corintios 10:31'],
      ['Dije la verdad, también en lo pequeño.', 'Efesios 4:25'],
    ],
  },
  {
    plantilla: 'lectura',
    nombre: 'Lectura bíblica',
    emoji: '📖',
    categoria: 'fe',
    resumen: 'Un rato fijo cada día con la Biblia abierta y sin distracciones.',
    proposito:
      'Lo que lees cada día termina hablándote cuando más falta te hace. Aparta media hora a la misma hora, sigue donde lo dejaste y quédate con una frase para el camino.',
    cita: 'Salmos 119:105 .2',
    horasSugeridas: [
      { etiqueta: 'Al levantarte', hora: '06:00' },
      { etiqueta: 'A mediodía', hora: '13:00' },
      { etiqueta: 'Antes de dormir', hora: '21:00' },
    ],
    compromiso: {
      nombre: 'Lectura de la Palabra',
      hora: '06:00',
      duracionMin: 30,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Un rato con la Palabra alumbra las demás horas.',
    },
  },
  {
    plantilla: 'trabajo',
    nombre: 'Trabajo para su gloria',
    emoji: '🛠️',
    categoria: 'trabajo',
    resumen: 'Dos horas de trabajo entero, con honradez y sin robarle a tu casa.',
    proposito:
      'Tu trabajo también es un altar. Dale dos horas sin interrupciones a lo que de verdad importa, y por la noche mira si fuiste honrado, si trataste bien a los demás y si supiste parar.',
    cita: 'Colosenses 3:23',
    horaExamen: '21:00',
    timbreExamen: 'pulso',
    compromiso: {
      nombre: 'Trabajo profundo',
      hora: '08:30',
      duracionMin: 120,
      dias: DE_LUNES_A_VIERNES,
      timbre: 'pulso',
      avisoPrevioMin: 5,
      porque: 'Hazlo como si Él fuera a recibirlo de tus manos.',
    },
    puntos: [
      ['Fui honrado en mi trabajo, aunque nadie mirara.', 'Proverbios 11:1'],
      ['No le di al trabajo el tiempo de Dios ni el de los míos.', 'Eclesiastés 4:6'],
      ['Traté bien a quienes trabajan conmigo.', 'Lucas 6:31'],
    ],
  },
  {
    plantilla: 'devocional',
    nombre: 'Devocional diario',
    emoji: '🕯️',
    categoria: 'fe',
    resumen: 'Media hora para leer, pensar en lo leído y responderle a Dios.',
    proposito:
      'Leer, callar y responder: eso es un devocional. Hazlo a la misma hora y en el mismo sitio, para que hasta el cuerpo aprenda que ese rato ya tiene dueño.',
    cita: 'Salmos 5:3',
    compromiso: {
      nombre: 'Devocional',
      hora: '05:45',
      duracionMin: 30,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Dios ya está despierto, y te está esperando.',
    },
  },
  {
    plantilla: 'familia',
    nombre: 'Sacerdote de mi casa',
    emoji: '🏡',
    categoria: 'familia',
    resumen: 'Llegar a casa de verdad: sin teléfono, con oídos y con fe.',
    proposito:
      'Los tuyos no necesitan lo que sobra de ti. Guárdales un rato entero cada tarde, escúchalos y háblales de Dios con naturalidad, como se habla de alguien de la familia.',
    cita: 'Josué 24:15 :2',
    horaExamen: '21:45',
    timbreExamen: 'campana',
    compromiso: {
      nombre: 'Tiempo con la familia',
      hora: '19:00',
      duracionMin: 90,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 10,
      porque: 'Crecen una sola vez, y es ahora. Que te encuentren.',
    },
    puntos: [
      ['Estuve con los míos sin el teléfono en la mano.', 'Filipenses 2:4'],
      ['Hablé de Dios con mis hijos, con palabras sencillas.', 'Deuteronomio 6:7'],
    ],
  },
  {
    plantilla: 'dominio',
    nombre: 'Dominio propio',
    emoji: '💪',
    categoria: 'cuerpo',
    resumen: 'Mover el cuerpo, comer con medida y acostarte a tu hora.',
    proposito:
      'El cuerpo es buen siervo y mal amo. Ejercítalo, dale lo que necesita y no todo lo que pide, y acuéstate cuando dijiste. Quien se gobierna en lo pequeño está más libre para lo grande.',
    cita: '1 Corintios 9:25',
    horaExamen: '22:00',
    timbreExamen: 'pulso',
    compromiso: {
      nombre: 'Ejercicio',
      hora: '06:30',
      duracionMin: 45,
      dias: [1, 2, 3, 4, 5, 6],
      timbre: 'diana',
      avisoPrevioMin: 5,
      porque: 'Las ganas llegan después de empezar, no antes.',
    },
    puntos: [
      ['Comí con medida, sin darme todo lo que pedía.', 'Proverbios 25:16'],
      ['Me acosté a la hora que había decidido.', 'Salmos 127:2'],
    ],
  },
  {
    plantilla: 'gratitud',
    nombre: 'Cuenta sus beneficios',
    emoji: '🙌',
    categoria: 'fe',
    resumen: 'Tres razones para dar gracias cada noche, y una queja menos.',
    proposito:
      'La queja se aprende sola; la gratitud hay que practicarla. Cada noche, tres cosas buenas que hoy no esperabas.',
    cita: 'Salmos 103:2',
    horaExamen: '21:30',
    timbreExamen: 'campana',
    puntos: [
      ['Nombré tres razones para dar gracias.', '1 Tesalonicenses 5:18'],
      ['No me quejé de lo que Dios me dio.', 'Filipenses 2:14'],
    ],
  },
  {
    plantilla: 'servicio',
    nombre: 'Hacer bien cada día',
    emoji: '🤲',
    categoria: 'familia',
    resumen: 'Un bien que nadie vea y una palabra que levante a un hermano.',
    proposito:
      'Hacer el bien no exige tener mucho, sino mirar alrededor. Busca cada día a alguien a quien aliviarle la carga, hazlo sin que se note y no esperes que te lo devuelva.',
    cita: 'Gálatas 6:10',
    horaExamen: '21:00',
    timbreExamen: 'campana',
    puntos: [
      ['Hice un bien sin que nadie lo supiera.', 'Mateo 6:3'],
      ['Animé a un hermano que lo necesitaba.', '1 Tesalonicenses 5:11'],
    ],
  },
  {
    plantilla: 'estudio',
    nombre: 'Estudio y formación',
    emoji: '🎓',
    categoria: 'mente',
    resumen: 'Una hora de estudio de lunes a viernes, para servir mejor.',
    proposito:
      'La mente también se le entrega a Dios. Una hora al día parece poco, y al cabo de un año es un oficio, un idioma o una carrera. Siéntate aunque no tengas ganas: llegan por el camino.',
    cita: 'Proverbios 18:15',
    compromiso: {
      nombre: 'Estudio',
      hora: '20:00',
      duracionMin: 60,
      dias: DE_LUNES_A_VIERNES,
      timbre: 'pulso',
      avisoPrevioMin: 5,
      porque: 'Lo que hoy te cuesta aprender mañana servirá a otros.',
    },
  },
  {
    plantilla: 'testimonio',
    nombre: 'Testimonio y evangelismo',
    emoji: '🔦',
    categoria: 'fe',
    resumen: 'Que tu vida lo diga primero, y que tu boca no se calle después.',
    proposito:
      'Hay personas que no abrirán una Biblia, pero te miran a ti. Vive hoy de modo que te pregunten por qué, y cuando pregunten, cuenta lo que Dios ha hecho contigo.',
    cita: 'Mateo 5:16',
    horaExamen: '21:15',
    timbreExamen: 'campana',
    puntos: [
      ['Mi manera de actuar honró a Dios delante de otros.', 'Colosenses 4:5'],
      ['No me callé por vergüenza cuando tocaba hablar de Él.', 'Romanos 1:16'],
    ],
  },
  {
    plantilla: 'ayuno',
    nombre: 'Ayuno y oración',
    emoji: '🍃',
    categoria: 'fe',
    resumen: 'Un día a la semana con menos comida y con más oración.',
    proposito:
      'Ayunar es decirle a Dios que lo necesitas más que al pan. Aparta los miércoles, ponle un motivo y cambia cada comida por un rato de oración. Si tu salud no lo permite, ayuna de otra cosa.',
    cita: 'Joel 2:12',
    compromiso: {
      nombre: 'Día de ayuno',
      hora: '06:00',
      duracionMin: 30,
      dias: [3],
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Empieza diciéndole a Dios por qué ayunas hoy.',
    },
  },
  {
    plantilla: 'descanso',
    nombre: 'Guardar el descanso',
    emoji: '🌙',
    categoria: 'descanso',
    resumen: 'Apagar las pantallas a su hora y dejar el día en manos de Dios.',
    proposito:
      'Descansar también es confiar: el mundo sigue girando sin ti. Apaga las pantallas, entrega lo que quedó a medias y duerme. La madrugada que quieres empieza la noche anterior.',
    cita: 'Salmos 4:8',
    compromiso: {
      nombre: 'Apagar pantallas',
      hora: '22:00',
      duracionMin: 15,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Lo que quede por ver puede esperar a mañana.',
    },
  },
  {
    plantilla: 'generosidad',
    nombre: 'Generosidad y ofrenda',
    emoji: '🎁',
    categoria: 'trabajo',
    resumen: 'Dar lo que te propusiste, con orden y con el corazón alegre.',
    proposito:
      'Nada suelta tanto el corazón como dar. Decide con calma cuánto, a quién y cuándo, y cúmplelo aunque sea poco. No das para recibir: das porque ya recibiste.',
    cita: '2 Corintios 9:7',
    horaExamen: '21:00',
    timbreExamen: 'campana',
    puntos: [['Di lo que me había propuesto dar.', 'Deuteronomio 16:17']],
  },
  {
    plantilla: 'intercesion',
    nombre: 'Interceder por nombre',
    emoji: '🙏',
    categoria: 'fe',
    resumen: 'Orar por los tuyos uno por uno, y también por quien te hirió.',
    proposito:
      'Orar por los tuyos uno por uno, y también por el que te hizo daño. Tres nombres cada noche bastan para que nadie de tu casa se quede solo.',
    cita: 'Santiago 5:16 ;2',
    horasSugeridas: [
      { etiqueta: '5:00 — con la madrugada', hora: '05:00' },
      { etiqueta: '12:00 — a mediodía', hora: '12:00' },
      { etiqueta: '21:00 — antes de dormir', hora: '21:00' },
    ],
    horaExamen: '21:30',
    timbreExamen: 'campana',
    compromiso: {
      nombre: 'Interceder por los míos',
      hora: '21:00',
      duracionMin: 20,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 0,
      porque: 'Quizá hoy nadie más lo nombre delante de Dios.',
    },
    puntos: [
      ['Oré por cada uno de mi casa, por su nombre.', '1 Samuel 12:23 ;1'],
      ['Oré por alguien que está lejos o en apuros.', 'Gálatas 6:2'],
      ['Oré por alguien que me hizo daño.', 'Mateo 5:44'],
    ],
  },
  {
    plantilla: 'ojos',
    nombre: 'Guardar los ojos',
    emoji: '👁️',
    categoria: 'fe',
    resumen: 'Cortar a tiempo lo que entra por los ojos, y no pelear a solas.',
    proposito:
      'Casi todo empieza con una mirada que se quedó un segundo de más. No se vence con más fuerza, sino huyendo antes. Cada noche lo miras con Dios, y si caíste, vuelves sin esconderte.',
    cita: 'Mateo 5:8',
    horaExamen: '22:00',
    timbreExamen: 'campana',
    modoExamen: 'unSoloCheck',
    admiteRestauracion: true,
    puntos: [
      ['Aparté la mirada a tiempo, sin volver a mirar.', 'Salmos 119:37'],
      ['No busqué nada a escondidas.', 'Lucas 12:2'],
      ['Dejé el teléfono en su sitio, lejos de la cama.', 'Romanos 13:14'],
      ['Huí de la tentación en vez de discutir con ella.', '2 Timoteo 2:22'],
    ],
  },
  {
    plantilla: 'memorizar',
    nombre: 'Grabar la Palabra',
    emoji: '📗',
    categoria: 'mente',
    resumen: 'Un versículo a la semana, dicho de memoria y usado en el día.',
    proposito:
      'Lo que sabes de memoria te acompaña donde no llega el teléfono. Elige un versículo por semana, dilo en voz alta cada mañana y úsalo antes de que acabe el día.',
    cita: 'Salmos 119:11',
    horaExamen: '21:30',
    timbreExamen: 'pulso',
    compromiso: {
      nombre: 'Repasar el versículo de la semana',
      hora: '07:00',
      duracionMin: 10,
      dias: TODOS_LOS_DIAS,
      timbre: 'pulso',
      avisoPrevioMin: 0,
      porque: 'Dilo en voz alta: lo que se oye se queda.',
    },
    puntos: [
      ['Dije de memoria el versículo de la semana.', 'Deuteronomio 6:6'],
      ['Lo usé hoy: para orar, para decidir o para animar.', 'Santiago 1:22'],
    ],
  },
  {
    plantilla: 'esposa',
    nombre: 'Honrar a mi esposa',
    emoji: '💍',
    categoria: 'familia',
    resumen: 'Escucharla, hablarle con ternura y terminar el día orando juntos.',
    proposito:
      'El amor que prometiste se cumple en días corrientes: escuchando sin prisa, hablando suave, haciendo algo por ella que no espera. Y al final del día, los dos delante de Dios.',
    cita: 'Efesios 5:25',
    horaExamen: '22:00',
    timbreExamen: 'campana',
    compromiso: {
      nombre: 'Orar juntos',
      hora: '21:00',
      duracionMin: 15,
      dias: TODOS_LOS_DIAS,
      timbre: 'campana',
      avisoPrevioMin: 5,
      porque: 'Es difícil seguir enfadado con quien oras de la mano.',
    },
    puntos: [
      ['La escuché hasta el final, sin prisa.', 'Proverbios 18:13'],
      ['Le hablé con ternura, también cansado.', 'Proverbios 15:1'],
      ['Hice algo por ella sin que me lo pidiera.', '1 Juan 3:18'],
      ['No dejé que el día acabara en enojo.', 'Efesios 4:26'],
    ],
  },
  {
    plantilla: 'perdonar',
    nombre: 'Perdonar de corazón',
    emoji: '🕊️',
    categoria: 'fe',
    resumen: 'Soltar la ofensa un día cada vez, hasta que deje de mandar en ti.',
    proposito:
      'Perdonar no es decir que no dolió: es dejar de cobrarlo. Quizá tengas que soltarlo muchas veces antes de que no vuelva. Y si fuiste tú quien falló, da tú el primer paso.',
    cita: 'Colosenses 3:13',
    horaExamen: '21:30',
    timbreExamen: 'pulso',
    admiteRestauracion: true,
    puntos: [
      ['No le di vueltas otra vez a lo que me hicieron.', 'Hebreos 12:15'],
      ['Hablé bien de quien me ofendió, o callé.', 'Romanos 12:14'],
      ['Pedí perdón donde fui yo quien falló.', 'Mateo 5:24'],
    ],
  },
  {
    plantilla: 'dinero',
    nombre: 'Poner orden en el dinero',
    emoji: '🧾',
    categoria: 'trabajo',
    resumen: 'Saber en qué se va, pagar lo prometido y apartar lo de Dios.',
    proposito:
      'El dinero que no se mira se va solo. Apunta lo que gastas, cumple lo que prometiste y aparta primero lo de Dios. Los domingos, quince minutos de cuentas ahorran una semana de angustia.',
    cita: 'Proverbios 21:5',
    horaExamen: '21:30',
    timbreExamen: 'pulso',
    compromiso: {
      nombre: 'Repasar las cuentas',
      hora: '20:00',
      duracionMin: 15,
      dias: [0],
      timbre: 'pulso',
      avisoPrevioMin: 0,
      porque: 'Mirarlas de frente asusta menos que no saber.',
    },
    puntos: [
      ['Apunté todo lo que gasté hoy.', 'Proverbios 27:23'],
      ['Pagué lo que había prometido pagar.', 'Romanos 13:8'],
      ['No compré por ansiedad ni por envidia.', 'Hebreos 13:5'],
      ['Aparté primero la parte de Dios.', 'Proverbios 3:9'],
    ],
  },
  {
    plantilla: 'personalizado',
    nombre: 'Plan propio',
    emoji: '✍️',
    categoria: 'mente',
    resumen: 'Un plan en blanco donde ir dejando escrito lo que te propones.',
    proposito:
      'Para lo que Dios te ha puesto en el corazón y no está en esta lista. Ponle las preguntas que quieras hacerte cada noche, o úsalo sólo para anotar cómo vas.',
    cita: 'Proverbios 16:3',
  },
]
