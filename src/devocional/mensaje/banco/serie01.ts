import type { MensajeEscrito } from './forma.ts'

/** Madrugar, esforzarse y sostenerlo. */
export const SERIE_01: MensajeEscrito[] = [
  {
    tema: 'madrugar para orar',
    titulo: 'ANTES QUE EL SOL',
    emoji: '🌅',
    cita: 'Salmos 5:3',
    cuerpo:
      'La casa duerme y tú ya estás en pie. A esta hora nadie aplaude, y por eso el rato es tan tuyo. Dile a Dios buenos días con tus palabras de siempre: te escucha igual sin voz bonita.',
  },
  {
    tema: 'empezar de nuevo',
    titulo: 'HOY ES DÍA UNO',
    emoji: '🌱',
    cita: 'Lamentaciones 3:22-23',
    cuerpo:
      'No necesitas un año perfecto para empezar; necesitas esta mañana. Lo que quedó a medias no te cierra la puerta. Abre la Biblia, lee cinco minutos, y mañana la vuelves a abrir.',
  },
  {
    tema: 'vencer la pereza',
    titulo: 'UN PIE EN EL SUELO',
    emoji: '⏰',
    cita: 'Salmos 57:8',
    cuerpo:
      'La cama gana todas las discusiones, así que no discutas con ella. Pon un pie en el suelo, luego el otro, y bebe un vaso de agua. Cuando llegue la excusa, ya estarás en la cocina.',
  },
  {
    tema: 'la constancia',
    titulo: 'GOTA A GOTA',
    emoji: '💧',
    cita: 'Gálatas 6:9',
    cuerpo:
      'Una gota no llena nada, y sin embargo hay ríos. Lo que haces hoy parece poco porque lo miras por separado. Júntalo con lo de ayer y con lo de mañana, y verás por dónde corre el agua.',
  },
  {
    tema: 'recobrar las fuerzas',
    titulo: 'ALAS PARA HOY',
    emoji: '🦅',
    cita: 'Isaías 40:31',
    cuerpo:
      'Hay cansancios que no se van durmiendo. A esos llévales oración, no más café. Siéntate un momento delante de Dios sin pedir nada, y deja que Él te ponga en pie a su manera.',
  },
  {
    tema: 'despertar con sueño',
    titulo: 'CON LOS OJOS A MEDIAS',
    emoji: '😴',
    cita: 'Salmos 143:8',
    cuerpo:
      'Si hoy sólo te sale una frase, que sea una frase. Dios no corrige las oraciones dichas con sueño. Lávate la cara, dile aquí estoy, y deja que la mañana vaya llegando poco a poco.',
  },
  {
    tema: 'la disciplina diaria',
    titulo: 'LO QUE SE ENTRENA',
    emoji: '🏃',
    cita: '1 Corintios 9:25',
    cuerpo:
      'Nadie corre bien el primer día. El cuerpo aprende a fuerza de repetir, y el alma se le parece. Repite hoy la misma hora, la misma silla y la misma Biblia: eso ya es entrenar.',
  },
  {
    tema: 'volver después de fallar',
    titulo: 'OTRA VEZ EN PIE',
    emoji: '🔁',
    cita: 'Proverbios 24:16 ;1',
    cuerpo:
      'Ayer la alarma sonó y la apagaste. Está bien: una mañana perdida es una sola. No la conviertas en dos por vergüenza. Levántate hoy sin castigarte, que Dios no te esperaba con un regaño.',
  },
  {
    tema: 'lo primero del día',
    titulo: 'PRIMERO LO PRIMERO',
    emoji: '🥇',
    cita: 'Mateo 6:33',
    cuerpo:
      'Antes del teléfono, de las noticias y de lo que otros necesitan de ti, hay un minuto libre. Dáselo a Dios. Lo demás seguirá esperando, y tú llegarás a ello con otra cara.',
  },
  {
    tema: 'buscar un rato a solas',
    titulo: 'EL RATO CALLADO',
    emoji: '🤫',
    cita: 'Marcos 1:35',
    cuerpo:
      'Hasta Jesús buscaba un sitio sin ruido, y eso que había gente esperándolo. No es egoísmo cerrar la puerta un rato. Quien te necesita también gana cuando tú vienes de orar.',
  },
  {
    tema: 'esforzarse con valor',
    titulo: 'ESFUÉRZATE HOY',
    emoji: '💪',
    cita: 'Josué 1:9',
    cuerpo:
      'Lo que tienes delante te queda grande, y Dios lo sabe. No te pide que dejes de temblar. Te pide el siguiente paso, aunque lo des temblando, y no te pide que lo des sin Él.',
  },
  {
    tema: 'los pequeños pasos',
    titulo: 'UN PASO BASTA',
    emoji: '👣',
    cita: 'Lucas 16:10 :1',
    cuerpo:
      'Un versículo leído despacio vale más que tres capítulos pasados corriendo. Haz la parte pequeña con cariño: una página, una llamada, un perdón. De cosas así está hecha una vida entera.',
  },
  {
    tema: 'orar sin ganas',
    titulo: 'SIN ESPERAR LAS GANAS',
    emoji: '🔥',
    cita: 'Eclesiastés 9:10 ;1',
    cuerpo:
      'Las ganas suelen llegar tarde, cuando ya llevas un rato en ello. Si las esperas en la cama, no vienen. Empieza sin ellas: abre, lee, habla. Muchas veces te alcanzan por el camino.',
  },
  {
    tema: 'gratitud al despertar',
    titulo: 'ABRE LOS OJOS Y GRACIAS',
    emoji: '☀️',
    cita: 'Salmos 118:24',
    cuerpo:
      'Antes de contar lo que falta, cuenta lo que amaneció contigo: el aire, la luz, un café por hacer. Da gracias por cada cosa con su nombre. El día será el mismo; tú, no tanto.',
  },
  {
    tema: 'crecer en lo escondido',
    titulo: 'LA RAÍZ PRIMERO',
    emoji: '🌳',
    cita: 'Salmos 1:3',
    cuerpo:
      'Del árbol se ve la copa, pero la tormenta se gana abajo. Lo que haces a esta hora nadie lo publica, y es tu raíz. Riégala hoy otra vez, aunque todavía no veas hojas.',
  },
  {
    tema: 'seguir corriendo',
    titulo: 'LA MIRADA ADELANTE',
    emoji: '🏁',
    cita: 'Hebreos 12:1',
    cuerpo:
      'Mirar a los lados cansa más que correr. Uno va más rápido, otro ya se sentó, y ninguno corre tu carrera. Suelta hoy una cosa que te pesa, y haz el tramo que te toca.',
  },
  {
    tema: 'sentirse débil',
    titulo: 'CUANDO NO ALCANZA',
    emoji: '🔋',
    cita: '2 Corintios 12:9',
    cuerpo:
      'Hoy quizá no llegas ni a la mitad de lo que querías dar. Díselo a Dios tal cual, sin adornos. No trabaja sólo con gente fuerte: muchas veces empieza justo donde a ti se te acaba.',
  },
  {
    tema: 'levantar el ánimo',
    titulo: 'ARRIBA ESA CABEZA',
    emoji: '🙌',
    cita: 'Salmos 3:3',
    cuerpo:
      'Si te levantaste mirando al suelo, como quien espera otra mala noticia, respira hondo y bebe un poco de agua. El que te sostuvo anoche está esta mañana en el mismo sitio.',
  },
  {
    tema: 'terminar lo empezado',
    titulo: 'DIOS NO DEJA A MEDIAS',
    emoji: '🧱',
    cita: 'Filipenses 1:6',
    cuerpo:
      'Tú dejas cosas sin acabar, todos las dejamos. Dios no hace eso contigo. Sigue trabajando en ti los días que lo notas y los que no, así que vuelve hoy a tu sitio en la obra.',
  },
  {
    tema: 'cantar temprano',
    titulo: 'UNA CANCIÓN EN VOZ BAJA',
    emoji: '🎶',
    cita: 'Salmos 59:16',
    cuerpo:
      'Canta bajito, que hay gente durmiendo. Cualquier alabanza que te sepas de memoria sirve, también la mitad de una. A veces el corazón no entra por la puerta de pensar, sino por la de cantar.',
  },
]
