import type { MensajeEscrito } from './forma.ts'

/** La vida de iglesia: dones, comunión, servicio y la mesa del Señor. */
export const SERIE_14: MensajeEscrito[] = [
  {
    tema: 'los dones',
    titulo: 'TU PIEZA DEL ROMPECABEZAS',
    emoji: '🧩',
    cita: '1 Corintios 12:4',
    cuerpo:
      'Miras el don del que canta y te parece que el tuyo no cuenta. Pero alguien sabe escuchar, alguien hace cuentas, alguien llega antes y pone el café. Pregunta hoy qué pieza falta, que a lo mejor la traes tú.',
  },
  {
    tema: 'reunirse',
    titulo: 'LA BRASA SOLA SE APAGA',
    emoji: '🪵',
    cita: 'Hebreos 10:25',
    cuerpo:
      'Saca una brasa del fuego y la verás ponerse gris. No es mala brasa: está sola. Si llevas semanas sin ir, vuelve sin dar explicaciones. El calor no te va a pedir cuentas.',
  },
  {
    tema: 'servir en la iglesia',
    titulo: 'ALGUIEN PUSO LAS SILLAS',
    emoji: '💺',
    cita: '1 Pedro 4:10',
    cuerpo:
      'Cuando llegas, las sillas ya están puestas, y no se pusieron solas. Llega este domingo veinte minutos antes y pregunta qué falta. Es la mejor manera de conocer a la gente que nunca sale en las fotos.',
  },
  {
    tema: 'la santa cena',
    titulo: 'PAN PARTIDO',
    emoji: '🍞',
    cita: '1 Corintios 11:26',
    cuerpo:
      'Un pan partido y una copa, y no se ha inventado nada más grande. La próxima vez no lo tomes con prisa. Piensa en quién lo partió primero, y en la persona de al lado, que come del mismo.',
  },
  {
    tema: 'ser parte del cuerpo',
    titulo: 'EL DEDO PEQUEÑO',
    emoji: '🖐️',
    cita: '1 Corintios 12:22',
    cuerpo:
      'Nadie piensa en el dedo pequeño hasta que se lo golpea, y entonces se para el cuerpo entero. Si crees que no se notaría tu falta, te equivocas de cuerpo. Hoy ocupa tu sitio.',
  },
  {
    tema: 'el bautismo',
    titulo: 'BAJAR Y SUBIR',
    emoji: '💦',
    cita: 'Romanos 6:4',
    cuerpo:
      'Uno baja al agua con todo lo que fue, y sube con la misma cara y otra vida. Si ya lo hiciste, recuérdalo hoy al lavarte. Si lo estás pensando, habla con alguien que te acompañe sin empujarte.',
  },
  {
    tema: 'quienes nos enseñan',
    titulo: 'ALGUIEN ORÓ POR TI',
    emoji: '🕯️',
    cita: 'Hebreos 13:7',
    cuerpo:
      'Alguien preparó aquella clase, te prestó aquel libro, te esperó cuando no ibas. Búscalo hoy y cuéntale en qué acabó todo eso. Quien siembra casi nunca ve el campo: enséñale una espiga.',
  },
  {
    tema: 'escuchar la predicación',
    titulo: 'ESCUCHA CON LÁPIZ',
    emoji: '✏️',
    cita: 'Hechos 17:11',
    cuerpo:
      'Escuchar no es asentir. Lleva un lápiz, apunta una frase y una pregunta, y al llegar a casa búscala en tu Biblia. A los de Berea los felicitaron precisamente por comprobarlo.',
  },
  {
    tema: 'cantar juntos',
    titulo: 'AUNQUE DESAFINES',
    emoji: '🎙️',
    cita: 'Salmos 100:1-2 .2-',
    cuerpo:
      'El salmo pide alegría, no afinación. Canta aunque entres tarde y te pierdas en el estribillo. A tu lado hay alguien que hoy no puede cantar, y le sirve oír que otros lo hacen por él.',
  },
  {
    tema: 'una iglesia imperfecta',
    titulo: 'HOSPITAL, NO MUSEO',
    emoji: '🏥',
    cita: 'Marcos 2:17',
    cuerpo:
      'Te decepcionó alguien de allí, y con razón te dolió. Un hospital está lleno de gente con vendas, médicos incluidos. Cuéntaselo a quien pueda ponerle remedio, y no te vayas sin sanar, aunque sea en otra sala.',
  },
  {
    tema: 'recibir a quien llega',
    titulo: 'ALGUIEN EN LA PUERTA',
    emoji: '👐',
    cita: 'Mateo 10:40',
    cuerpo:
      'Está en la puerta, mira dónde sentarse y disimula con el teléfono. Fuiste tú alguna vez. Cruza hoy esos cinco metros, dile tu nombre, pregúntale el suyo, y siéntate cerca. Quizá vuelva por eso.',
  },
  {
    tema: 'quienes llevan el mensaje',
    titulo: 'LEJOS DE SU MESA',
    emoji: '🌐',
    cita: 'Romanos 10:15',
    cuerpo:
      'Hay quien pasó su cumpleaños en una lengua que aún no entiende, para que otros oigan de Jesús. Escríbele dos líneas, con noticias tontas de casa. Ora por su estómago, por sus hijos y por su ánimo.',
  },
  {
    tema: 'orar en grupo',
    titulo: 'A UNA SOLA VOZ',
    emoji: '🗣️',
    cita: 'Hechos 1:14',
    cuerpo:
      'En el grupo siempre hay quien ora bonito, y tú prefieres callar. Di una frase, aunque tiemble. Las oraciones cortas descansan a los demás, y abren la puerta a otro que tampoco se atrevía.',
  },
  {
    tema: 'la variedad en la iglesia',
    titulo: 'NO CANTAMOS IGUAL',
    emoji: '🎻',
    cita: 'Gálatas 3:28',
    cuerpo:
      'Unos aplauden, otros cierran los ojos, a la señora de delante le molesta el tambor. Son muchos, y caben todos. Aprende hoy una canción que no te gusta, por cariño a quien le gusta.',
  },
  {
    tema: 'los niños en la iglesia',
    titulo: 'DEJA QUE SE MUEVAN',
    emoji: '🎈',
    cita: 'Mateo 21:16',
    cuerpo:
      'Se le cayó el lápiz, preguntó en voz alta, se rió en el silencio. En vez de girarte con mala cara, sonríele a su madre. Una iglesia donde se oye a los niños tiene quien la continúe.',
  },
  {
    tema: 'aprender unos de otros',
    titulo: 'MAESTRO Y ALUMNO',
    emoji: '🍎',
    cita: 'Colosenses 3:16',
    cuerpo:
      'El más nuevo te hará hoy una pregunta que nadie se había hecho, y te quedarás pensando. Qué suerte. En la familia de Dios se cambia de pupitre todo el tiempo: enseña algo, aprende algo.',
  },
  {
    tema: 'el servicio callado',
    titulo: 'QUIEN ABRE TEMPRANO',
    emoji: '🗝️',
    cita: 'Salmos 84:10',
    cuerpo:
      'Alguien abre, enciende las luces, comprueba que haya papel en el baño, y luego se sienta atrás. Esta semana averigua quién es. Dale las gracias, y ofrécele quedarte tú con las llaves un día.',
  },
  {
    tema: 'dar tiempo',
    titulo: 'DOS HORAS DEL SÁBADO',
    emoji: '🧤',
    cita: '2 Corintios 8:5',
    cuerpo:
      'A veces lo que hace falta no es dinero, sino dos horas de un sábado. Pintar una pared, acompañar a una entrevista, cuidar a un niño. Mira tu semana y regala un hueco que te cueste un poco.',
  },
  {
    tema: 'volver después de tiempo',
    titulo: 'TU SITIO SIGUE AHÍ',
    emoji: '🚪',
    cita: 'Lucas 15:20',
    cuerpo:
      'Has ensayado qué decir cuando pregunten dónde estabas. El hijo de la historia también llevaba un discurso, y no le dejaron terminarlo. Ve este domingo, que quizá a ti también te interrumpa un abrazo.',
  },
  {
    tema: 'los mayores de la iglesia',
    titulo: 'BIBLIAS GASTADAS',
    emoji: '📖',
    cita: 'Job 12:12',
    cuerpo:
      'Busca a la persona con la Biblia más gastada y pregúntale por la página que más ha llorado. Te va a contar una vida. Hay cosas que no están en los comentarios, y están en el tercer banco.',
  },
  {
    tema: 'leer la Biblia en grupo',
    titulo: 'UN CAPÍTULO EN CORO',
    emoji: '📚',
    cita: '1 Timoteo 4:13',
    cuerpo:
      'Leído en voz alta y por turnos, un capítulo suena distinto. Uno se traba con los nombres, otro se emociona sin querer. Lee hoy tu parte despacio, como quien sirve la mesa, y escucha las demás.',
  },
  {
    tema: 'orar por los enfermos',
    titulo: 'QUE NO FALTE SU NOMBRE',
    emoji: '🤗',
    cita: 'Santiago 5:14',
    cuerpo:
      'Estar enfermo también es dejar de salir en las conversaciones. Que no le pase hoy a esa persona. Llámala, pregúntale si quiere visita, ora a su lado y con permiso. Y llévale noticias, que de síntomas ya habla bastante.',
  },
  {
    tema: 'desear la paz',
    titulo: 'PAZ CONTIGO',
    emoji: '✋',
    cita: 'Juan 20:19',
    cuerpo:
      'Tenían las puertas cerradas de miedo, y lo primero que oyeron fue paz. No un reproche por haber huido. Cuando saludes hoy a alguien de la comunidad, díselo así, mirándolo, y sin nada pendiente en la otra mano.',
  },
  {
    tema: 'compartir entre todos',
    titulo: 'CADA UNO TRAE ALGO',
    emoji: '🥧',
    cita: 'Hechos 2:42',
    cuerpo:
      'Uno trae arroz, otro una historia, otro sólo el hambre, y al final sobra. Así empezó todo. Invita esta semana a dos personas que no se conozcan entre ellas, y que cada una traiga lo que tenga.',
  },
  {
    tema: 'la gran fiesta final',
    titulo: 'LA MESA GRANDE',
    emoji: '🍇',
    cita: 'Apocalipsis 19:9',
    cuerpo:
      'La historia de la Biblia acaba en una cena de bodas, y hay invitación para ti. Habrá gente que no esperabas, y a ti tampoco te esperarán todos. Ve conociendo hoy a los demás, que son los que tienes al lado.',
  },
]
