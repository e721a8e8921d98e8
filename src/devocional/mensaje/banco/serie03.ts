import type { MensajeEscrito } from './forma.ts'

/** Fe y confianza en la prueba; la presencia y la fidelidad de Dios. */
export const SERIE_03: MensajeEscrito[] = [
  {
    tema: 'confiar sin entender',
    titulo: 'SIN VER EL MAPA',
    emoji: '🗺️',
    cita: 'Proverbios 3:5',
    cuerpo:
      'No te han dado el mapa, te han dado una mano. Con eso se camina: un tramo, una curva, otro tramo. Hoy no hace falta que entiendas el final; basta con que no te sueltes.',
  },
  {
    tema: 'el miedo',
    titulo: 'EL MIEDO NO CONDUCE',
    emoji: '🚗',
    cita: 'Salmos 56:3',
    cuerpo:
      'El miedo puede ir en el auto, pero no al volante. Dile a Dios qué es exactamente lo que te asusta, con todas las letras. Nombrado pesa menos, y acompañado se cruza mejor.',
  },
  {
    tema: 'la ansiedad y las preocupaciones',
    titulo: 'VACÍA LA MOCHILA',
    emoji: '🎒',
    cita: '1 Pedro 5:7',
    cuerpo:
      'Llevas una mochila con cosas que todavía no han pasado. Ábrela delante de Dios y ve sacando una por una. Quizá mañana la llenes otra vez; pues mañana la vuelves a vaciar.',
  },
  {
    tema: 'la presencia de Dios',
    titulo: 'NO LE HABLAS AL TECHO',
    emoji: '🫶',
    cita: 'Salmos 139:7',
    cuerpo:
      'A veces la oración parece rebotar en el techo. Pero Dios está en tu misma cocina, con el mismo frío y la misma luz. Habla bajito, que te oye.',
  },
  {
    tema: 'la fidelidad de Dios',
    titulo: 'AYER TAMBIÉN CUMPLIÓ',
    emoji: '📜',
    cita: 'Deuteronomio 7:9',
    cuerpo:
      'Haz memoria de aquella vez que no sabías cómo salir, y saliste. Escribe esa historia en dos líneas y guárdala en tu Biblia. Te hará falta el día que creas que Dios se olvidó.',
  },
  {
    tema: 'la prueba larga',
    titulo: 'SE CRUZA POR MAÑANAS',
    emoji: '⛰️',
    cita: 'Romanos 5:3-4',
    cuerpo:
      'Una prueba larga se cruza por mañanas, y ésta es una. No te pidas hoy la fuerza del mes que viene. Pídele a Dios la que hace falta hasta la noche.',
  },
  {
    tema: 'la fe pequeña',
    titulo: 'CABE EN LA UÑA',
    emoji: '🌱',
    cita: 'Lucas 17:6',
    cuerpo:
      'Te han dicho que te falta fe, y te lo has creído. Jesús habló de una semilla que cabe en la uña. No midas la tuya: ponla hoy en Dios, que es donde está el tamaño.',
  },
  {
    tema: 'la noche oscura',
    titulo: 'LA LUZ DEL PASILLO',
    emoji: '🏮',
    cita: 'Salmos 27:1 .2-',
    cuerpo:
      'En la infancia bastaba con saber que había alguien en el pasillo. No cambiaba la noche, cambiaba el miedo. Dios está despierto esta madrugada, y su luz entra por debajo de tu puerta.',
  },
  {
    tema: 'pedir el pan de hoy',
    titulo: 'PARA HOY',
    emoji: '🍞',
    cita: 'Mateo 6:11',
    cuerpo:
      'El maná no se guardaba: había que salir a buscarlo cada mañana. Pide lo de hoy, por su nombre: el alquiler, la medicina, un poco de calma. Y fíjate bien, que la ayuda a veces llega con cara de persona.',
  },
  {
    tema: 'la tormenta',
    titulo: 'ÉL VA EN LA BARCA',
    emoji: '⛵',
    cita: 'Marcos 4:39',
    cuerpo:
      'Los discípulos creyeron que se hundían con Jesús dormido en la popa, y aun dormido iba con ellos. Despiértalo con la oración que te salga, aunque sea un grito. A nadie echó de la barca por gritar.',
  },
  {
    tema: 'esperar en Dios',
    titulo: 'LA SALA DE ESPERA',
    emoji: '🪑',
    cita: 'Salmos 27:14',
    cuerpo:
      'Esperar no es cruzarse de brazos. Es seguir poniendo la mesa mientras llega el que falta. Haz lo que te toca, y deja libre la silla de lo que sólo Dios puede traer.',
  },
  {
    tema: 'hacerle preguntas a Dios',
    titulo: 'TAMBIÉN SE PUEDE PREGUNTAR',
    emoji: '❓',
    cita: 'Habacuc 1:2',
    cuerpo:
      'La Biblia está llena de gente que le pregunta a Dios hasta cuándo. No los echó por eso. Pregúntale tú también esta mañana, sin suavizarlo, y quédate un rato a su lado después.',
  },
  {
    tema: 'tomar una decisión',
    titulo: 'DOS CAMINOS Y NINGUNO BRILLA',
    emoji: '🧭',
    cita: 'Santiago 1:5',
    cuerpo:
      'Tienes dos opciones y ninguna brilla. Pide sabiduría antes que señales, habla con alguien que te quiera bien y duérmelo una noche. Luego elige, y no te tortures con la otra.',
  },
  {
    tema: 'Dios es refugio',
    titulo: 'TECHO CUANDO LLUEVE',
    emoji: '🏠',
    cita: 'Salmos 46:1 .2-',
    cuerpo:
      'Un refugio no para la lluvia: te guarda mientras cae. Entra esta mañana un momento en el tuyo, aunque fuera siga todo igual. Aquí no tienes que hacerte fuerte ni dar explicaciones.',
  },
  {
    tema: 'las promesas de Dios',
    titulo: 'PALABRA QUE SOSTIENE',
    emoji: '🌈',
    cita: '1 Reyes 8:56',
    cuerpo:
      'Hay palabras que se lleva el viento y palabras que sostienen casas. Busca una promesa que Dios sí hizo, léela con lo de antes y lo de después, y apoya ahí el peso.',
  },
  {
    tema: 'la paz en los problemas',
    titulo: 'PAZ CON LA LISTA SIN HACER',
    emoji: '🌊',
    cita: 'Juan 16:33',
    cuerpo:
      'La paz de Jesús cabe en mitad de la lista de problemas, sin esperar a que se acabe. Pon el teléfono boca abajo un minuto, respira, y dile que hoy no quieres ir por tu cuenta.',
  },
  {
    tema: 'soltar el control',
    titulo: 'MANOS ABIERTAS',
    emoji: '🖐️',
    cita: 'Salmos 37:5',
    cuerpo:
      'Has repasado el plan veinte veces y sigue sin depender de ti. Abre las manos, las dos, de verdad, y di en voz alta lo que sueltas. Después haz lo único que hoy sí te toca.',
  },
  {
    tema: 'Dios escucha',
    titulo: 'INCLINADO HACIA TI',
    emoji: '👂',
    cita: 'Salmos 116:1-2',
    cuerpo:
      'Quien te quiere deja lo que está haciendo cuando hablas. Así pinta el salmo a Dios: con el oído inclinado. No abrevies hoy; cuéntale también lo que no tiene ninguna importancia.',
  },
  {
    tema: 'la fe que casi se apaga',
    titulo: 'POCA LLAMA, PERO LLAMA',
    emoji: '🕯️',
    cita: 'Isaías 42:3',
    cuerpo:
      'A tu alrededor quizá nadie ora, y tu propia llama hoy es poca. Dios no sopla las velas pequeñas. Ponle la mano alrededor esta mañana, que con poco fuego también se ve el camino.',
  },
  {
    tema: 'obedecer sin ver el final',
    titulo: 'EL PRIMER ESCALÓN',
    emoji: '🪜',
    cita: 'Hebreos 11:8',
    cuerpo:
      'Abraham salió sin saber a dónde iba, pero sabía con quién. Tú tampoco ves la escalera entera. Sube hoy el escalón que tienes delante: la llamada, la visita, la conversación pendiente.',
  },
  {
    tema: 'confiar como un niño',
    titulo: 'DE LA MANO',
    emoji: '🧒',
    cita: 'Salmos 131:2',
    cuerpo:
      'Un niño de la mano va pensando en el helado, aunque no se sepa el camino. Prueba a ir así un rato. Dios sí sabe por dónde van; a ti te toca no soltar la mano.',
  },
  {
    tema: 'el silencio de Dios',
    titulo: 'CALLADO NO ES LEJOS',
    emoji: '🤍',
    cita: 'Isaías 45:15',
    cuerpo:
      'Se puede estar en la misma sala sin decir nada y no estar lejos. Si Dios calla hoy, no llenes el hueco con culpas. Quédate ahí, en silencio también, un rato más de lo cómodo.',
  },
  {
    tema: 'recordar lo que Dios hizo',
    titulo: 'PON UNA PIEDRA',
    emoji: '🗿',
    cita: '1 Samuel 7:12',
    cuerpo:
      'Samuel puso una piedra para que nadie olvidara quién los había ayudado hasta allí. Pon tú la tuya: una foto, una fecha al margen, una nota en la nevera. Hasta aquí, y seguimos.',
  },
  {
    tema: 'lo imposible',
    titulo: 'DONDE TÚ NO LLEGAS',
    emoji: '🏔️',
    cita: 'Lucas 1:37',
    cuerpo:
      'Hay una puerta que llevas tiempo empujando con todo el cuerpo. Descansa el hombro. Puede que Dios la abra y puede que te enseñe otra; pregúntaselo antes de empujar de nuevo.',
  },
  {
    tema: 'descansar en Jesús',
    titulo: 'SUELTA LOS HOMBROS',
    emoji: '🍃',
    cita: 'Mateo 11:28',
    cuerpo:
      'Llevas días apretando los dientes sin darte cuenta. Suelta los hombros, suelta el aire, suelta la frase que repites por dentro. Jesús no te pidió llegar con fuerzas: te pidió que vinieras.',
  },
]
