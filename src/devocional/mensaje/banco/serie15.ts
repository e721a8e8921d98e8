import type { MensajeEscrito } from './forma.ts'

/** Circunstancias duras: lejos de casa, escasez, sin trabajo, familia dividida. */
export const SERIE_15: MensajeEscrito[] = [
  {
    tema: 'vivir lejos de casa',
    titulo: 'DOS RELOJES',
    emoji: '🌎',
    cita: 'Salmos 137:4 .2',
    cuerpo:
      'Llevas un reloj con la hora de aquí y otro por dentro con la de allá. No tienes que elegir. Cocina hoy algo de tu tierra, cántale a Dios con tu acento, e invita a un vecino a probarlo.',
  },
  {
    tema: 'la escasez',
    titulo: 'LA NEVERA A MEDIAS',
    emoji: '🍲',
    cita: 'Proverbios 30:8 .2',
    cuerpo:
      'Abres la nevera y haces magia con arroz y medio tomate. Que no te dé vergüenza decirlo: en la comunidad hay quien puede y quien pudo y quien podrá. Pide hoy ayuda a alguien, como la darías tú.',
  },
  {
    tema: 'el desempleo, perder el trabajo',
    titulo: 'EL LUNES SIN UNIFORME',
    emoji: '📤',
    cita: 'Salmos 31:14',
    cuerpo:
      'El lunes suena distinto cuando no te esperan en ningún sitio. Levántate igual, vístete igual, y ponle a la búsqueda un horario con principio y fin. Te quitaron un puesto; no te quitaron el oficio ni el nombre.',
  },
  {
    tema: 'una familia dividida',
    titulo: 'DOS MESAS EN LA FIESTA',
    emoji: '🎄',
    cita: 'Salmos 27:10',
    cuerpo:
      'Te toca repartir abrazos con calendario y medir lo que dices en cada casa. No te toca llevar recados, ni sostenerlos a todos. Hoy quiere a cada uno en su mesa, y descansa tú en Dios.',
  },
  {
    tema: 'los papeles y los trámites',
    titulo: 'LA FILA DE LAS SEIS',
    emoji: '📑',
    cita: 'Deuteronomio 10:18',
    cuerpo:
      'Carpeta bajo el brazo, copias por triplicado, y una ventanilla que cierra justo antes. No eres un número de expediente. Lleva agua, habla con quien espera detrás, y ora por la persona que te atienda.',
  },
  {
    tema: 'empezar de cero',
    titulo: 'MALETA Y MEDIA',
    emoji: '🧳',
    cita: 'Isaías 43:19',
    cuerpo:
      'A quien empieza de cero la vida le cabe en una maleta y media, y lo que importa no pesaba. Hoy no construyas nada enorme. Aprende una calle, un nombre y dónde venden buen pan. De ahí sale un barrio.',
  },
  {
    tema: 'mandar dinero a los tuyos',
    titulo: 'LO QUE CRUZA LA FRONTERA',
    emoji: '💸',
    cita: 'Hechos 20:35',
    cuerpo:
      'Allá reciben una cifra; quien la manda sabe que eran horas extra y almuerzos sin postre. Dios también lo sabe. Cuéntales hoy lo que cuesta, sin reproche, y guarda siempre algo para ti.',
  },
  {
    tema: 'el divorcio',
    titulo: 'LOS PAPELES FIRMADOS',
    emoji: '🖊️',
    cita: 'Salmos 147:3',
    cuerpo:
      'Se firma en un minuto y se tarda años en dejar de poner dos platos. No hables hoy mal de nadie, tampoco de ti. Busca gente que no tome partido, y deja que Dios cure lo que todavía sangra.',
  },
  {
    tema: 'aprender otro idioma',
    titulo: 'LA PALABRA QUE NO SALE',
    emoji: '🗨️',
    cita: 'Romanos 8:27',
    cuerpo:
      'En tu lengua tienes gracia; en la otra pareces tener seis años. Se pasa, y mientras tanto, habla mal con valentía. Con Dios no necesitas traducción: entiende hasta lo que no llegas a decir.',
  },
  {
    tema: 'un hijo que no llama',
    titulo: 'EL TELÉFONO CALLADO',
    emoji: '📞',
    cita: 'Salmos 130:6',
    cuerpo:
      'Cuando un hijo no llama, se mira el teléfono como se mira el camino. Manda hoy un mensaje que no pida nada: una foto del perro, una receta, un te quiero. Luego déjalo en manos de quien sí sabe dónde está.',
  },
  {
    tema: 'la cárcel',
    titulo: 'DETRÁS DE LA REJA',
    emoji: '🔐',
    cita: 'Salmos 142:7',
    cuerpo:
      'Si estás dentro, o si tu domingo es una fila para entrar a ver a alguien, esto es para ti. La condena tiene número; tu valor no. Escribe hoy una carta, que ahí dentro un sobre es un día de sol.',
  },
  {
    tema: 'buscar trabajo mucho tiempo',
    titulo: 'OTRA SOLICITUD',
    emoji: '📨',
    cita: 'Salmos 121:1-2 .2-',
    cuerpo:
      'Mandar otra solicitud, y que ni siquiera contesten que no. El silencio cansa más que el trabajo. Manda hoy dos, no veinte, y dedica la tarde a algo que te recuerde lo que sabes hacer. Y cuéntaselo a la gente.',
  },
  {
    tema: 'no llegar a fin de mes',
    titulo: 'LAS CUENTAS DEL VEINTIOCHO',
    emoji: '🧮',
    cita: 'Filipenses 4:12',
    cuerpo:
      'Hay meses en que las cuentas no salen ni cambiándolas de columna. Llama tú hoy a quien espera el pago, antes de que te llame, y propón una fecha posible. Da miedo marcar, y casi siempre se respira al colgar.',
  },
  {
    tema: 'los padres que envejecen lejos',
    titulo: 'LEJOS, EN LA PANTALLA',
    emoji: '📱',
    cita: 'Juan 19:27',
    cuerpo:
      'Si tus padres están lejos, en la pantalla los ves más pequeños cada vez, y dicen que están bien. Jesús, en su peor hora, buscó quien cuidara de su madre. Pide hoy tú lo mismo: alguien que pase a verlos.',
  },
  {
    tema: 'trabajar de noche',
    titulo: 'CUANDO TODOS DUERMEN',
    emoji: '🌃',
    cita: 'Salmos 134:1 .2-',
    cuerpo:
      'Si trabajas de noche, mientras la ciudad duerme tú cuidas, vigilas, conduces o amasas. Hay un salmo entero para quien está de pie a estas horas. Léelo en el descanso, que es corto, y da los buenos días antes que nadie.',
  },
  {
    tema: 'la violencia en casa',
    titulo: 'NO TIENES QUE AGUANTAR',
    emoji: '🚨',
    cita: 'Salmos 11:5 ;2',
    cuerpo:
      'Dios no te pide aguantar golpes, ni insultos, ni miedo. Eso no es tu cruz. Habla hoy con alguien de confianza o con una línea de ayuda, busca un sitio seguro, y deja el perdón para cuando estés a salvo.',
    conAyuda: true,
  },
  {
    tema: 'un desastre',
    titulo: 'LO QUE QUEDÓ EN PIE',
    emoji: '🏚️',
    cita: 'Salmos 46:2',
    cuerpo:
      'Entre los escombros alguien encuentra una foto, una olla, a un vecino vivo. No preguntes hoy por qué, o pregúntalo llorando. Bebe agua, acepta la manta, di tu nombre. Lo demás se levanta entre muchos.',
  },
  {
    tema: 'la adicción de alguien querido',
    titulo: 'AMAR SIN TAPAR',
    emoji: '🧊',
    cita: 'Salmos 55:22 ;1',
    cuerpo:
      'Por alguien con una adicción se miente, se pagan deudas, se duerme con un oído abierto. Eso no lo cura, y a ti te enferma. Hoy deja de tapar una cosa y busca un grupo para familias. Amar también es eso.',
  },
  {
    tema: 'una mudanza',
    titulo: 'CAJAS SIN ABRIR',
    emoji: '📦',
    cita: 'Salmos 119:54',
    cuerpo:
      'Entre tantas cajas no aparece la de los cubiertos, ni la sensación de estar en casa. Abre hoy primero la que tiene la Biblia y una foto. Ora en voz alta en cada cuarto vacío, que así se estrenan.',
  },
  {
    tema: 'pasar las fiestas lejos',
    titulo: 'UN PLATO Y UNA VELA',
    emoji: '🎁',
    cita: 'Mateo 1:23',
    cuerpo:
      'Todos mandan fotos de mesas llenas, y la tuya tiene un plato. Ponle mantel igual. Enciende una vela, llama a los tuyos a su hora, y acuérdate de que el primer nombre de esa noche fue Dios con nosotros.',
  },
  {
    tema: 'sufrir una injusticia',
    titulo: 'NO ES JUSTO, Y DIOS LO VE',
    emoji: '🗞️',
    cita: 'Salmos 10:14',
    cuerpo:
      'Hay acusaciones que corren más que la verdad. Guarda las pruebas, busca quien te defienda, cuéntalo con calma. Y lo que ninguna firma te devuelva, ponlo hoy delante de quien sí lo vio.',
  },
  {
    tema: 'vivir entre dos casas',
    titulo: 'DOS MOCHILAS',
    emoji: '🧸',
    cita: 'Deuteronomio 33:27 ;1',
    cuerpo:
      'Una mochila para casa de mamá y otra para casa de papá, y siempre falta algo en las dos. Si te toca prepararlas, mete hoy una nota. Si te toca llevarlas, recuerda: no eres tú quien se rompió.',
  },
  {
    tema: 'volver a la tierra propia',
    titulo: 'EL CAMINO DE VUELTA',
    emoji: '🛤️',
    cita: 'Salmos 126:1 .2-',
    cuerpo:
      'Volver a tu tierra también cuesta, y la calle parece más estrecha que en los sueños. Ella cambió, y tú también. Dale tiempo, visita despacio, no compares en voz alta. Se puede llegar a casa poco a poco.',
  },
  {
    tema: 'un año difícil',
    titulo: 'LLEGASTE HASTA AQUÍ',
    emoji: '📅',
    cita: 'Salmos 66:12 ;2',
    cuerpo:
      'No fue el año que pediste en enero. Hubo hospital, o silencio, o deudas, y aquí estás, leyendo esto con los ojos abiertos. No lo llames fracaso todavía. Di en voz alta: llegué hasta aquí, y no llegué sin Dios.',
  },
  {
    tema: 'cerrar con gratitud',
    titulo: 'CIERRA CON GRACIAS',
    emoji: '🎇',
    cita: '1 Tesalonicenses 5:18',
    cuerpo:
      'No hace falta dar gracias por todo: se puede dar gracias en medio de todo. Repasa el año como un álbum: hay fotos borrosas y caras que te salvaron. Escríbele hoy a una de ellas, y cierra así.',
  },
]
