import type { MensajeEscrito } from './forma.ts'

/** Duelo, enfermedad, duda, soledad, culpa y consuelo. */
export const SERIE_06: MensajeEscrito[] = [
  {
    tema: 'el duelo',
    titulo: 'LA SILLA VACÍA',
    emoji: '🪑',
    cita: 'Salmos 34:18',
    cuerpo:
      'Hay una silla que nadie se atreve a mover. No la muevas todavía si no quieres. Di hoy su nombre en voz alta, cuenta algo bonito, llora si viene. Dios se sienta cerca de las sillas vacías.',
  },
  {
    tema: 'la enfermedad',
    titulo: 'UN CUERPO CANSADO',
    emoji: '🌡️',
    cita: 'Salmos 41:3',
    cuerpo:
      'Estar en cama también cansa. Hoy no tienes que orar largo ni ser ejemplo de nada. Toma tu medicina, deja que te arreglen la almohada, y di sólo el nombre de Jesús cuando te acuerdes.',
  },
  {
    tema: 'las dudas',
    titulo: 'TOMÁS TAMBIÉN ESTABA',
    emoji: '🔍',
    cita: 'Juan 20:27',
    cuerpo:
      'Tomás dijo delante de todos que no lo creía, y nadie lo sacó del cuarto. Jesús volvió por él. Trae hoy tu duda a la mesa, con los demás; ahí se cura mejor que a escondidas.',
  },
  {
    tema: 'la soledad',
    titulo: 'DOS TAZAS',
    emoji: '🫖',
    cita: 'Salmos 25:16',
    cuerpo:
      'Si hoy la casa está muy callada y el teléfono no suena, dile a Dios que te pesa, como lo dijo David. Y después haz una llamada tú, aunque te cueste: al otro lado quizá hay otra casa callada.',
  },
  {
    tema: 'la culpa',
    titulo: 'YA ESTÁ PAGADO',
    emoji: '🧾',
    cita: 'Romanos 8:1',
    cuerpo:
      'Sigues llevando dinero a una ventanilla que ya cerró tu cuenta. Repara lo que puedas reparar, pide perdón a quien toque. Pero lo demás lo pagó Jesús, y no te lo va a cobrar esta mañana.',
  },
  {
    tema: 'las lágrimas',
    titulo: 'NINGUNA SE PIERDE',
    emoji: '💧',
    cita: 'Salmos 56:8',
    cuerpo:
      'Te has tragado el llanto para no preocupar a nadie. Aquí no hace falta. Según el salmo, Dios guarda cada lágrima, así que no las considera una pérdida de tiempo. Llora un rato, y después respira.',
  },
  {
    tema: 'el insomnio',
    titulo: 'LAS TRES Y MEDIA',
    emoji: '🌙',
    cita: 'Salmos 4:8',
    cuerpo:
      'A las tres y media todo parece más grande de lo que es. No resuelvas nada a esta hora. Deja el problema en una hoja, apaga la luz, y repite despacio una frase del salmo hasta donde llegues.',
  },
  {
    tema: 'esperar un diagnóstico',
    titulo: 'ANTES DEL RESULTADO',
    emoji: '📄',
    cita: 'Salmos 73:26',
    cuerpo:
      'Si esperas una llamada del médico, ya habrás vivido diez finales. Hoy sólo hay uno: éste, el de no saber todavía. Pide que alguien vaya contigo, y pídele a Dios un corazón firme para lo que digan.',
  },
  {
    tema: 'la tristeza sin motivo',
    titulo: 'HOY ESTÁ NUBLADO',
    emoji: '☁️',
    cita: 'Salmos 42:5',
    cuerpo:
      'No pasó nada, y sin embargo pesa. No busques culpables ni te regañes. Un día nublado sigue siendo de día. Haz una cosa pequeña que te guste, sal a la calle y habla con tu alma con cariño.',
  },
  {
    tema: 'la angustia',
    titulo: 'TRES RESPIRACIONES',
    emoji: '🫁',
    cita: 'Salmos 94:19',
    cuerpo:
      'Cuando el pecho aprieta y la cabeza corre, no le exijas nada. Pon los pies en el suelo, respira lento tres veces, nombra cinco cosas. Y si no afloja, llama a alguien, o a un médico: eso también es fe.',
  },
  {
    tema: 'cuidar a un enfermo',
    titulo: 'QUIÉN CUIDA AL QUE CUIDA',
    emoji: '🧣',
    cita: 'Isaías 40:29',
    cuerpo:
      'Nadie pregunta cómo está quien sostiene la cuchara. Tú también te cansas, te enojas y te asustas, y nada de eso te hace mala persona. Pide hoy un relevo de dos horas y úsalas para ti.',
  },
  {
    tema: 'una fecha que duele',
    titulo: 'LA FECHA DEL CALENDARIO',
    emoji: '📆',
    cita: 'Salmos 38:9',
    cuerpo:
      'El calendario no avisa: llega ese número y duele como el primer año. No lo pases fingiendo. Enciende una vela, mira una foto, dile a Dios lo que extrañas. Mañana será otro número.',
  },
  {
    tema: 'perder a un hijo',
    titulo: 'UN NOMBRE QUE DIOS SABE',
    emoji: '🤍',
    cita: 'Mateo 5:4',
    cuerpo:
      'Si perdiste a un hijo, no hay palabra para eso en el diccionario, y las frases de la gente duelen. Dios no te dice que ya pasó. Sabe su nombre, sabe el tuyo, y hoy no te pide más que respirar.',
  },
  {
    tema: 'la vergüenza',
    titulo: 'SAL DE LAS HOJAS',
    emoji: '🍂',
    cita: 'Salmos 34:5',
    cuerpo:
      'Adán se tapó con hojas y se escondió, y Dios salió a buscarlo: ¿dónde estás? No lleva tanto tiempo buscándote para avergonzarte. Sal hoy como estás, y deja que te mire alguien que te quiere.',
  },
  {
    tema: 'el rechazo',
    titulo: 'LA PIEDRA QUE APARTARON',
    emoji: '🧱',
    cita: 'Salmos 118:22',
    cuerpo:
      'Te dijeron que no, y lo leíste como que no sirves. Son frases distintas. Dios tiene costumbre de mirar dos veces lo que otros dejan a un lado. Hoy no te definas con la boca de quien no te conoce.',
  },
  {
    tema: 'el dolor que no se va',
    titulo: 'OTRA VEZ EL MISMO DOLOR',
    emoji: '💊',
    cita: 'Salmos 6:2',
    cuerpo:
      'Si vives con dolor, quizá ya no lo cuentas: la gente se cansa. Dios no. Dile otra vez dónde duele, igual que ayer. Y vuelve a contárselo a tu médico, aunque te parezca repetirte: no tienes que aguantar en silencio.',
  },
  {
    tema: 'consolar a otros',
    titulo: 'CON LO QUE TE CONSOLÓ',
    emoji: '🩹',
    cita: '2 Corintios 1:4',
    cuerpo:
      'Piensa en lo que de verdad te ayudó aquella vez: una sopa, un silencio, alguien que volvió a los dos meses. Alguien está hoy donde tú estabas. Llévale eso, y no un consejo.',
  },
  {
    tema: 'enojarse con Dios',
    titulo: 'DÍSELO A LA CARA',
    emoji: '⛈️',
    cita: 'Job 7:11',
    cuerpo:
      'Hay oraciones con el puño cerrado, y también están en la Biblia. Dios prefiere tu enojo de frente a tu educación de lejos. Díselo todo hoy, y quédate después, aunque sea sin hablarle.',
  },
  {
    tema: 'el miedo a la muerte',
    titulo: 'LO QUE OYÓ MARTA',
    emoji: '🌄',
    cita: 'Juan 11:25',
    cuerpo:
      'Da miedo, y decirlo no es falta de fe. Jesús también tuvo angustia la última noche. Habla hoy de ello con alguien en vez de cambiar de tema, y escucha despacio lo que Él le contestó a Marta.',
  },
  {
    tema: 'los recuerdos',
    titulo: 'LA CAJA DE LAS FOTOS',
    emoji: '📦',
    cita: 'Filipenses 1:3',
    cuerpo:
      'Abriste la caja de las fotos y se te fue la tarde. No es volver atrás: es querer a alguien en otro tiempo verbal. Elige una foto, da gracias por ese día concreto, y déjala a la vista.',
  },
  {
    tema: 'la depresión',
    titulo: 'UN DÍA, UNA PERSONA',
    emoji: '🪟',
    cita: 'Salmos 40:2',
    cuerpo:
      'Si todo pesa desde hace semanas, no es pereza ni poca fe. Come algo, y cuéntaselo hoy a una persona y a un médico. Y si piensas en hacerte daño, llama ahora mismo: arriba del pozo hay manos.',
    conAyuda: true,
  },
  {
    tema: 'lo que no llegaste a decir',
    titulo: 'LA CARTA QUE NO MANDASTE',
    emoji: '✉️',
    cita: 'Salmos 103:14',
    cuerpo:
      'A veces alguien se va antes de que le digas aquello. Escríbelo ahora, a mano, con todo lo que falta, y léeselo a Dios. Él conocía tu cariño cuando tú no sabías ponerlo en palabras, y sabe que somos de barro.',
  },
  {
    tema: 'una recaída',
    titulo: 'NO VUELVES A CERO',
    emoji: '🧗',
    cita: 'Miqueas 7:19',
    cuerpo:
      'Quien cuenta los días sabe lo que duele romper la cuenta. Los buenos no se borran: los viviste. Llama hoy a quien te acompaña antes de que la vergüenza te convenza de callar, y empieza por esta hora.',
  },
  {
    tema: 'la esperanza',
    titulo: 'BROTA POR DONDE SEA',
    emoji: '🌿',
    cita: 'Isaías 11:1',
    cuerpo:
      'Un árbol cortado puede pasar meses pareciendo leña. Luego, con un poco de agua, asoma algo verde por el costado. No te exijas flores hoy. Busca el agua: gente buena, Palabra, descanso.',
  },
  {
    tema: 'el consuelo',
    titulo: 'COMO UNA MADRE',
    emoji: '🤱',
    cita: 'Isaías 66:13',
    cuerpo:
      'Nadie le explica nada a un niño que llora: primero se le toma en brazos. Si hoy no entiendes lo que te pasa, deja las explicaciones para después. Dios empieza por el abrazo.',
  },
]
