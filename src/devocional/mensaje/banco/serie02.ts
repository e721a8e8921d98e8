import type { MensajeEscrito } from './forma.ts'

/** El carácter y la vida de dentro. */
export const SERIE_02: MensajeEscrito[] = [
  {
    tema: 'la integridad',
    titulo: 'CUANDO NADIE MIRA',
    emoji: '🪞',
    cita: 'Proverbios 10:9 :1',
    cuerpo:
      'Hay una versión tuya que sólo conoce la puerta cerrada. Trátala bien. Haz una cosa correcta que nadie vaya a saber, y fíjate en lo bien que se duerme con ella.',
  },
  {
    tema: 'cuidar la lengua',
    titulo: 'ANTES DE HABLAR',
    emoji: '🗣️',
    cita: 'Santiago 1:19',
    cuerpo:
      'Una frase sale en un segundo y tarda años en irse de la cabeza de otro. Antes de contestar hoy, cuenta hasta tres. Si lo que queda sigue siendo verdad y sigue siendo bueno, dilo.',
  },
  {
    tema: 'la tentación',
    titulo: 'HAY UNA SALIDA',
    emoji: '🚪',
    cita: '1 Corintios 10:13',
    cuerpo:
      'La tentación siempre dice que ya es tarde. Miente. Casi nunca hace falta ser un héroe: basta con levantarse y cambiar de cuarto. Busca la puerta pronto, cuando todavía es fácil abrirla.',
  },
  {
    tema: 'perdonar a alguien',
    titulo: 'UN NOMBRE, SIN INSULTO',
    emoji: '🕊️',
    cita: 'Efesios 4:32',
    cuerpo:
      'Perdonar no es decir que no dolió, ni volver donde te hacen daño. Es dejar de llevar tú la cuenta de lo que te deben. Hoy basta con decirle a Dios el nombre de esa persona, sin insulto detrás.',
  },
  {
    tema: 'pedir perdón',
    titulo: 'DOS FRASES DIFÍCILES',
    emoji: '🤲',
    cita: 'Santiago 5:16 ,1',
    cuerpo:
      'Perdóname, me equivoqué. Sin el pero que lo estropea todo. Tú ya sabes a quién se lo debes. Díselo hoy, en corto y de frente; lo que haga con ello ya no te toca a ti.',
  },
  {
    tema: 'decir la verdad',
    titulo: 'QUE TU SÍ SEA SÍ',
    emoji: '✅',
    cita: 'Mateo 5:37',
    cuerpo:
      'La mentira pequeña sale barata hoy y cobra intereses toda la semana. Di la verdad con suavidad, pero dila entera. Te quedarás con menos que recordar y con más gente que te cree.',
  },
  {
    tema: 'el dominio propio',
    titulo: 'LA LLAVE LA TIENES TÚ',
    emoji: '🔑',
    cita: 'Proverbios 25:28',
    cuerpo:
      'No todo lo que sientes necesita salir a la calle ahora mismo. Puedes tener rabia y no dar el portazo. Guarda tú la llave: la casa sigue siendo tuya aunque haya ruido dentro.',
  },
  {
    tema: 'la humildad',
    titulo: 'SIN PEDESTAL',
    emoji: '🌾',
    cita: 'Filipenses 2:3',
    cuerpo:
      'Quien no tiene que demostrar nada camina más ligero. Hoy deja que otro cuente la historia, que otro diga la última palabra, que otro salga en la foto. Se descansa mucho así.',
  },
  {
    tema: 'la paciencia',
    titulo: 'A FUEGO LENTO',
    emoji: '🍲',
    cita: 'Santiago 5:7',
    cuerpo:
      'Lo que más vale no sale a la primera: ni el pan, ni los hijos, ni tú. Hoy alguien irá más despacio de lo que quieres. Camina a su paso un rato, como Dios camina al tuyo.',
  },
  {
    tema: 'un corazón limpio',
    titulo: 'BARRER POR DENTRO',
    emoji: '🧹',
    cita: 'Salmos 51:10',
    cuerpo:
      'Se junta polvo aunque no hagas nada grave: un mal gesto, una envidia pequeña, una queja repetida. Pídele a Dios esta mañana que abra las ventanas y que te enseñe qué hay que sacar.',
  },
  {
    tema: 'guardar el corazón',
    titulo: 'LO QUE DEJAS ENTRAR',
    emoji: '🛡️',
    cita: 'Proverbios 4:23',
    cuerpo:
      'Tu corazón come lo que le das: lo que miras, lo que escuchas, aquello de lo que te ríes. Elige una cosa que dejarás fuera. No por miedo, sino porque de ahí sale todo lo demás.',
  },
  {
    tema: 'cumplir la palabra',
    titulo: 'LO QUE PROMETISTE',
    emoji: '🤝',
    cita: 'Eclesiastés 5:5',
    cuerpo:
      'Dijiste que llamarías, que irías, que lo devolverías. Quizá el otro ya no lo espera, y por eso le alegrará el doble. Elige una promesa vieja y cúmplela antes de que acabe el día.',
  },
  {
    tema: 'el rencor',
    titulo: 'LA PIEDRA DEL BOLSILLO',
    emoji: '🪨',
    cita: 'Hebreos 12:15',
    cuerpo:
      'El rencor es una piedra que se guarda para tirarla un día, y mientras tanto la cargas tú. Sácala del bolsillo delante de Dios. Él sabe hacer justicia sin que a ti se te doble la espalda.',
  },
  {
    tema: 'los pensamientos',
    titulo: 'QUIÉN SE SIENTA A TU MESA',
    emoji: '🧠',
    cita: 'Filipenses 4:8',
    cuerpo:
      'Un pensamiento puede llamar a la puerta sin que lo invites a cenar. Pregúntale si es verdad y si te hace bien. Si no, despídelo con educación y pon otro en su silla.',
  },
  {
    tema: 'la mansedumbre',
    titulo: 'VOZ BAJA, PASO FIRME',
    emoji: '🐑',
    cita: 'Proverbios 15:1',
    cuerpo:
      'Bajar la voz es negarse a echar leña. Si hoy alguien viene encendido, contéstale con calma; y si da miedo, sal de ahí. Muchas peleas se apagan cuando falta el segundo que grita.',
  },
  {
    tema: 'confesar lo escondido',
    titulo: 'LUZ EN EL CUARTO',
    emoji: '💡',
    cita: '1 Juan 1:9',
    cuerpo:
      'Lo que escondes crece en lo oscuro; a la luz suele ser más pequeño de lo que parecía. Cuéntaselo hoy a Dios con nombre y todo. No se va a asustar, ni va a salir del cuarto.',
  },
  {
    tema: 'la bondad',
    titulo: 'UN GESTO SIN FACTURA',
    emoji: '🌼',
    cita: 'Gálatas 5:22',
    cuerpo:
      'Haz algo bueno por alguien que no puede devolvértelo, y no lo cuentes en la cena. Ese secreto entre Dios y tú calienta más que un aplauso, y dura más.',
  },
  {
    tema: 'juzgar a los demás',
    titulo: 'LA VIGA PRIMERO',
    emoji: '🪵',
    cita: 'Mateo 7:1',
    cuerpo:
      'Es fácil ver el fallo de otro: lo tienes delante. El tuyo va pegado a la cara. Antes de opinar hoy de alguien, piensa una cosa buena de esa persona y empieza por ahí.',
  },
  {
    tema: 'vivir lo que se lee',
    titulo: 'UNA SOLA CARA',
    emoji: '🎭',
    cita: 'Santiago 1:22',
    cuerpo:
      'Cansa ser una persona en la iglesia y otra en el tráfico. Elige un sitio donde te cueste, la fila, el auto o el grupo de la familia, y lleva allí hoy la cara con la que oras.',
  },
  {
    tema: 'cambiar el carácter',
    titulo: 'BARRO EN BUENAS MANOS',
    emoji: '🏺',
    cita: 'Isaías 64:8',
    cuerpo:
      'Ese defecto que prometiste no repetir volvió ayer. El barro no se arregla a gritos: se moja, se ablanda y se vuelve a trabajar. Déjate tocar otra vez; el alfarero tiene paciencia.',
  },
]
