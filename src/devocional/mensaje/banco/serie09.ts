import type { MensajeEscrito } from './forma.ts'

/** Quién es Dios: su poder, bondad, misericordia, santidad y cuidado. */
export const SERIE_09: MensajeEscrito[] = [
  {
    tema: 'el poder de Dios',
    titulo: 'DIJO, Y FUE',
    emoji: '🌍',
    cita: 'Salmos 33:9',
    cuerpo:
      'Con una frase hubo mares. Luego miras tu problema, que tampoco es pequeño, y te parece que ése ya es demasiado. Sal un minuto a mirar el cielo, y vuelve a contarle lo que te preocupa.',
  },
  {
    tema: 'la bondad de Dios',
    titulo: 'PRUEBA Y MIRA',
    emoji: '🍯',
    cita: 'Salmos 34:8',
    cuerpo:
      'Nadie entiende la miel por una explicación. El salmo dice gusta. Hoy no leas sobre la bondad de Dios, pruébala: pídele algo, agradécele algo, quédate con Él un rato en silencio.',
  },
  {
    tema: 'la misericordia de Dios',
    titulo: 'MÁS LARGA QUE TU LISTA',
    emoji: '🌧️',
    cita: 'Salmos 103:8',
    cuerpo:
      'Traes preparada la lista de lo que hiciste mal, por si acaso. Léela si te hace falta. Cuando acabes, Dios seguirá ahí, lento para el enojo y sin prisa por levantarse de la mesa.',
  },
  {
    tema: 'la santidad de Dios',
    titulo: 'DESCÁLZATE UN MOMENTO',
    emoji: '👣',
    cita: 'Isaías 6:3',
    cuerpo:
      'Le hablas con confianza, y está bien. Hoy, antes de pedir nada, calla un minuto y recuerda con quién hablas. Asómbrate de que te haya hecho sitio.',
  },
  {
    tema: 'el cuidado de Dios',
    titulo: 'DOS GORRIONES',
    emoji: '🐦',
    cita: 'Mateo 10:29',
    cuerpo:
      'En el mercado, los gorriones se vendían por casi nada, y Jesús dijo que ni uno se le cae a Dios de la mano sin que lo sepa. Mira un pájaro cualquiera y saca tus cuentas.',
  },
  {
    tema: 'Dios es luz',
    titulo: 'NI UNA SOMBRA',
    emoji: '☀️',
    cita: '1 Juan 1:5',
    cuerpo:
      'No hay un cuarto oscuro en Dios donde guarde otra cara. El que recibía a los niños es el mismo que te mira hoy. Si la imagen que tienes de Él te da miedo, compárala con Jesús.',
  },
  {
    tema: 'Dios es amor',
    titulo: 'NO ES QUE TENGA, ES',
    emoji: '❤️',
    cita: '1 Juan 4:16',
    cuerpo:
      'Nosotros tenemos amor los días buenos. Dios lo es, también los martes. No sube cuando oras mucho ni baja cuando fallas. Prueba a vivir esta mañana como alguien a quien ya quieren.',
  },
  {
    tema: 'Dios es Padre',
    titulo: 'ALGUIEN EN CASA',
    emoji: '🏡',
    cita: 'Romanos 8:15',
    cuerpo:
      'Quizá la palabra padre te trae un portazo o una ausencia. Dios no se parece a eso: eso debía parecerse a Él. Puedes llamarlo hoy con la palabra que te salga, que sabe que es para Él.',
  },
  {
    tema: 'Dios es pastor',
    titulo: 'VA DELANTE',
    emoji: '🐑',
    cita: 'Salmos 23:1 .2-',
    cuerpo:
      'Un pastor camina delante, y se llena del mismo polvo que sus ovejas. Hoy vas a pasar por sitios que no conoces. Mira las huellas, escucha la voz, y no te apartes mucho del rebaño.',
  },
  {
    tema: 'Dios no cambia',
    titulo: 'EL MISMO DE AYER',
    emoji: '⛰️',
    cita: 'Hebreos 13:8',
    cuerpo:
      'Cambió el trabajo, cambió la casa, cambiaste tú. Busca algo que siga en su sitio y apóyate ahí. El Jesús que esperó a Pedro con un desayuno en la playa no ha cambiado de carácter esta semana.',
  },
  {
    tema: 'Dios lo sabe todo',
    titulo: 'NO LE SORPRENDES',
    emoji: '🔎',
    cita: 'Salmos 139:4',
    cuerpo:
      'Antes de que ordenes la frase, ya la conoce. Entonces orar es dejar que te acompañe en lo que ya sabe. Dile hoy eso por lo que temías que te dejara.',
  },
  {
    tema: 'Dios es justo',
    titulo: 'NADA SE QUEDA SIN MIRAR',
    emoji: '⚖️',
    cita: 'Salmos 89:14',
    cuerpo:
      'Hay cosas que ningún juez verá y que a ti te quitan el sueño. Dios las vio. Haz lo que te toque para que haya justicia, y deja en sus manos lo que no alcanzan las tuyas.',
  },
  {
    tema: 'Dios es creador',
    titulo: 'FIRMADO EN EL CIELO',
    emoji: '✨',
    cita: 'Salmos 19:1 .2-',
    cuerpo:
      'Ha pintado un amanecer para los que duermen también, y mañana hará otro distinto. Asómate hoy a verlo entero, sin sacarle foto. Quien gasta tanta belleza en una mañana no es tacaño contigo.',
  },
  {
    tema: 'Dios es eterno',
    titulo: 'ANTES DE LOS MONTES',
    emoji: '🗻',
    cita: 'Salmos 90:2',
    cuerpo:
      'Tu urgencia de hoy tiene fecha; Él estaba antes de que hubiera fechas. No por eso le parece poca cosa. Pon el asunto encima de su mesa y fíjate cómo cambia de tamaño.',
  },
  {
    tema: 'Dios es roca',
    titulo: 'DONDE EL PIE NO SE HUNDE',
    emoji: '🪨',
    cita: 'Salmos 18:2',
    cuerpo:
      'Has caminado mucho tiempo sobre arena: opiniones, rachas, ánimos. Busca piedra con el pie. Una frase que Dios ha dicho, una sola, y cárgale hoy encima el peso entero.',
  },
  {
    tema: 'Dios perdona',
    titulo: 'LEJOS, LEJÍSIMOS',
    emoji: '🧭',
    cita: 'Salmos 103:12',
    cuerpo:
      'Por mucho que camines al oriente, nunca llegas al occidente. A esa distancia puso lo que ya le confesaste. Si hoy vuelve a tu cabeza, no lo trajo Él. Déjalo donde está y sigue.',
  },
  {
    tema: 'la cercanía de Dios',
    titulo: 'A DISTANCIA DE SUSURRO',
    emoji: '🤏',
    cita: 'Salmos 145:18',
    cuerpo:
      'No hace falta buena cobertura ni una postura especial. Desde la parada del autobús, con la bolsa en la mano, se le puede hablar. Díselo hoy de verdad, aunque sólo te dé tiempo a media frase.',
  },
  {
    tema: 'la paciencia de Dios',
    titulo: 'NO MIRA EL RELOJ',
    emoji: '⏳',
    cita: '2 Pedro 3:9',
    cuerpo:
      'Tú te habrías cansado de ti hace tiempo. Dios espera como quien deja encendida la luz de la entrada. Y espera igual a ese familiar que a ti te desespera. Dale un poco de esa paciencia.',
  },
  {
    tema: 'Jesús nos entiende',
    titulo: 'SABE LO QUE ES EL SUEÑO',
    emoji: '💤',
    cita: 'Hebreos 4:15',
    cuerpo:
      'Jesús tuvo sueño, hambre, amigos que fallaron y familia que no lo entendía. No le cuentes lo tuyo como a un jefe que nunca pisó la calle. Todo eso lo conoce. Lo que no sabe es rendirse contigo.',
  },
  {
    tema: 'la cruz',
    titulo: 'HASTA AHÍ LLEGÓ',
    emoji: '✝️',
    cita: 'Romanos 5:8',
    cuerpo:
      'No esperó a que mejoraras para quererte. Cuando te preguntes cuánto vales, mira hasta dónde llegó. Léelo hoy despacio, y no corras a prometer nada a cambio.',
  },
  {
    tema: 'la resurrección',
    titulo: 'LA PIEDRA, A UN LADO',
    emoji: '🌅',
    cita: 'Lucas 24:5-6',
    cuerpo:
      'Unas mujeres fueron de madrugada a la tumba con los perfumes que habían preparado. Allí les hicieron una pregunta que lo cambió todo. Acércate tú también como estés, sin tenerlo claro. Jesús vive, y madruga más que nosotros.',
  },
  {
    tema: 'el Espíritu Santo',
    titulo: 'ALGUIEN QUE TE RECUERDA',
    emoji: '🕊️',
    cita: 'Juan 14:26',
    cuerpo:
      'A veces, en mitad de una discusión, te viene un versículo que no buscabas. No siempre es buena memoria. Jesús prometió que el Espíritu te recordaría sus palabras. Hoy hazle caso a la primera.',
  },
  {
    tema: 'la alegría de Dios',
    titulo: 'DIOS TAMBIÉN CANTA',
    emoji: '🎺',
    cita: 'Sofonías 3:17',
    cuerpo:
      'Te lo imaginas serio, con una lista. El profeta lo oyó cantar de alegría por su gente. Piensa en eso cuando te mires al espejo con sueño: hay alguien contento de verte.',
  },
  {
    tema: 'Dios es rey',
    titulo: 'EL TRONO NO ESTÁ VACÍO',
    emoji: '👑',
    cita: 'Salmos 47:8',
    cuerpo:
      'Las noticias hablarán como si nadie llevara las riendas. Infórmate, vota, ayuda, y luego apaga la pantalla. Hay un trono que no depende de las elecciones ni de la bolsa.',
  },
  {
    tema: 'el nombre de Dios',
    titulo: 'TIENE NOMBRE',
    emoji: '🔥',
    cita: 'Éxodo 3:14',
    cuerpo:
      'Moisés preguntó con quién hablaba, y la respuesta fue corta y enorme: Soy. Lo que necesites hoy que sea para ti, empieza por decirle su nombre.',
  },
]
