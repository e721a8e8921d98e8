import type { MensajeEscrito } from './forma.ts'

/** Matrimonio, hijos, dinero, pureza, ofrenda y alabanza. */
export const SERIE_07: MensajeEscrito[] = [
  {
    tema: 'el matrimonio',
    titulo: 'UN CAFÉ PARA DOS',
    emoji: '☕',
    cita: 'Eclesiastés 4:12',
    cuerpo:
      'Entre horarios y pendientes, se puede vivir en la misma casa sin encontrarse. Hoy prepara dos tazas y siéntense diez minutos sin hablar de cuentas. Pregúntale qué le preocupa, y ora por eso en voz alta.',
  },
  {
    tema: 'los hijos',
    titulo: 'MIENTRAS SON PEQUEÑOS',
    emoji: '🧸',
    cita: 'Salmos 127:3',
    cuerpo:
      'Un día fue la última vez que lo llevaste en brazos, y nadie te avisó. Hoy, cuando te llame por décima vez, mira antes de contestar. Son diez segundos, y los tendrá guardados muchos años.',
  },
  {
    tema: 'las deudas',
    titulo: 'LA LIBRETA ABIERTA',
    emoji: '📒',
    cita: '2 Reyes 4:7 :2',
    cuerpo:
      'Lo que no se mira asusta el doble. Abre la libreta, escribe cada deuda con su número, y empieza por la más pequeña. Cuéntaselo a Dios y a una persona de confianza. Hoy no la pagas, pero dejas de huir.',
  },
  {
    tema: 'ahorrar un poco',
    titulo: 'EL FRASCO DE LA COCINA',
    emoji: '🫙',
    cita: 'Proverbios 21:20',
    cuerpo:
      'No hace falta que sea mucho: hace falta que sea antes. Aparta una moneda al cobrar, no al final, cuando ya no queda. Un día ese frasco será una medicina, un viaje o la cena de otro.',
  },
  {
    tema: 'la pureza',
    titulo: 'OJOS QUE DESCANSAN',
    emoji: '👁️',
    cita: 'Mateo 5:8',
    cuerpo:
      'Lo que se mira a escondidas luego se sienta contigo a la mesa. No lo arregles con promesas enormes: saca el teléfono del cuarto esta noche y díselo a alguien de confianza. La luz hace casi todo el trabajo.',
  },
  {
    tema: 'la ofrenda',
    titulo: 'LAS DOS MONEDAS',
    emoji: '🪙',
    cita: 'Lucas 21:3',
    cuerpo:
      'Jesús se sentó a mirar cómo daba la gente, y no le llamó la atención la cantidad. Le importó una viuda y su confianza. Da lo tuyo sin comparar, y sin que falte el pan en tu mesa.',
  },
  {
    tema: 'alabar en casa',
    titulo: 'LA SALA TAMBIÉN SIRVE',
    emoji: '🎵',
    cita: 'Salmos 34:1 .2-',
    cuerpo:
      'No necesitas luces ni grupo. Pon una canción mientras barres, cántala mal, que la oigan los vecinos. Las paredes de una casa aprenden lo que se repite en ella; enséñales hoy algo bueno.',
  },
  {
    tema: 'discutir en pareja',
    titulo: 'EL MISMO EQUIPO',
    emoji: '🌒',
    cita: 'Cantares 8:7 .1',
    cuerpo:
      'En mitad de la pelea se olvida que están del mismo lado. Baja del estrado, di qué te dolió en vez de qué hizo mal, y propón una tregua. Y si lo que hay es miedo, pide ayuda.',
  },
  {
    tema: 'los hijos adolescentes',
    titulo: 'LA PUERTA DEL CUARTO',
    emoji: '🎧',
    cita: 'Efesios 6:4',
    cuerpo:
      'La puerta está cerrada y contesta con una sílaba. No la derribes ni te vayas. Deja algo rico en la mesa, pregúntale por su música, y pide perdón si ayer gritaste. Sigue queriendo que estés cerca.',
  },
  {
    tema: 'orar con los niños',
    titulo: 'DOS FRASES AL DORMIR',
    emoji: '🛌',
    cita: 'Deuteronomio 6:7',
    cuerpo:
      'No hace falta un culto en miniatura. Siéntate al borde de la cama y pregúntale qué fue lo mejor y lo peor del día. Dile a Dios las dos cosas con sus palabras, y apaga la luz.',
  },
  {
    tema: 'la familia política',
    titulo: 'LA OTRA FAMILIA',
    emoji: '🏘️',
    cita: 'Rut 1:16',
    cuerpo:
      'Quien se casa con una persona recibe una familia entera, con sus costumbres y su manera de hacer el arroz. Hoy busca una cosa que agradecerles, y díselo. Rut y Noemí empezaron con menos.',
  },
  {
    tema: 'estar contento con lo propio',
    titulo: 'LO QUE YA TIENES',
    emoji: '🧦',
    cita: 'Hebreos 13:5',
    cuerpo:
      'Da una vuelta por tu casa como si fueras visita. Esa manta, esa olla, esa ventana fueron un día un deseo. Se vive mejor entre ellas que en la vitrina de otro.',
  },
  {
    tema: 'comprar por comprar',
    titulo: 'EL CARRITO LLENO',
    emoji: '🛒',
    cita: 'Isaías 55:2',
    cuerpo:
      'Deja el carrito lleno hasta mañana. Si mañana todavía lo necesitas, ahí estará. Muchas veces lo que querías comprar era un rato de alegría, y eso se encuentra más barato en una llamada o un paseo.',
  },
  {
    tema: 'la fidelidad',
    titulo: 'A LA MISMA PERSONA',
    emoji: '💍',
    cita: 'Proverbios 5:18',
    cuerpo:
      'La fidelidad no se juega en una gran noche, sino en tonterías: a quién le cuentas lo bueno, qué mensaje no contestas, a quién miras cuando te ríes. Elige otra vez a la misma persona.',
  },
  {
    tema: 'criar sin pareja',
    titulo: 'MAMÁ Y PAPÁ A LA VEZ',
    emoji: '🦸',
    cita: 'Salmos 68:5',
    cuerpo:
      'Si crías sin pareja, haces la cena, las cuentas y las tareas, y aún te acuestas pensando que faltó algo. Faltaron manos, no amor. Pide una ayuda concreta, y deja que Dios sea el otro adulto de la casa.',
  },
  {
    tema: 'las tareas de la casa',
    titulo: 'LOS PLATOS DE SIEMPRE',
    emoji: '🧽',
    cita: '1 Corintios 10:31',
    cuerpo:
      'Los platos de hoy son los de ayer y serán los de mañana. Lávalos despacio una vez, con agua tibia, orando por quien comió en cada uno. Seguirán siendo platos, pero tú estarás en otro sitio.',
  },
  {
    tema: 'las pantallas en casa',
    titulo: 'EL TELÉFONO EN LA CESTA',
    emoji: '🧺',
    cita: 'Salmos 101:2',
    cuerpo:
      'Pon hoy una cesta en la entrada y sé tú quien deje primero el teléfono. Una hora. Al principio se oirá el silencio, luego alguien contará algo. Los de casa también son noticias.',
  },
  {
    tema: 'esperar un hijo que no llega',
    titulo: 'LA CUNA VACÍA',
    emoji: '🪺',
    cita: 'Salmos 62:8 .1',
    cuerpo:
      'Si esperas un hijo que no llega, sabes lo que es sonreír cuando preguntan. No le debes a nadie una explicación. Abrácense hoy sin hablar de fechas, y cuéntale a Dios lo que queda, sin ponerle buena cara.',
  },
  {
    tema: 'el noviazgo',
    titulo: 'SIN PRISA Y A LA LUZ',
    emoji: '🌷',
    cita: '1 Corintios 13:4',
    cuerpo:
      'El amor bueno no te pide esconderte ni correr. Fíjate en cómo trata a quien le sirve la mesa, en cómo dice que no, en cómo pide perdón. Y que esa persona vea lo mismo en ti.',
  },
  {
    tema: 'dar lo primero',
    titulo: 'ANTES DE REPARTIR',
    emoji: '🌽',
    cita: 'Proverbios 3:9',
    cuerpo:
      'El sueldo llega y ya está repartido antes de la noche. Prueba a empezar por el otro lado: aparta primero lo que das, aunque sea poco, y después haz las cuentas. Verás a quién le estás confiando el mes.',
  },
  {
    tema: 'la paz en casa',
    titulo: 'BAJA EL VOLUMEN',
    emoji: '🔈',
    cita: 'Proverbios 17:14',
    cuerpo:
      'En una casa gritona nadie se oye, y todos suben la voz para arreglarlo. Sé hoy quien la baje. Contesta más bajo de lo que te hablan, cierra las puertas con la mano, y espera un poco.',
  },
  {
    tema: 'dar gracias por la comida',
    titulo: 'GRACIAS ANTES DEL PAN',
    emoji: '🥖',
    cita: 'Salmos 136:25',
    cuerpo:
      'Antes de comer, un segundo de manos quietas. Por quien sembró, por quien cocinó, por quien falta a la mesa. Que no sea una fórmula: di hoy una cosa nueva, y deja que el más pequeño diga otra.',
  },
  {
    tema: 'pedir perdón a un hijo',
    titulo: 'A SU ALTURA',
    emoji: '🧎',
    cita: 'Colosenses 3:21',
    cuerpo:
      'A veces le gritas por algo que era tuyo: el cansancio, el trabajo, el miedo. Ponte a su altura y díselo sin excusas. No perderás autoridad. Le estarás enseñando cómo se vuelve después de equivocarse.',
  },
  {
    tema: 'un matrimonio herido',
    titulo: 'DESPACIO SE COSE',
    emoji: '🪡',
    cita: 'Colosenses 3:14',
    cuerpo:
      'Una tela rota se cose despacio, y a veces con ayuda de alguien que sepa. Den hoy una puntada, una sola. Y si en casa hay miedo, primero ponte a salvo.',
  },
  {
    tema: 'la fe que se hereda',
    titulo: 'LO QUE LES DEJAS',
    emoji: '📖',
    cita: '2 Timoteo 1:5',
    cuerpo:
      'Quizá no les dejes una casa. Les quedará tu manera de orar en la cocina, tu Biblia con manchas de café, lo que hacías cuando algo salía mal. Esa herencia se reparte cada mañana, también hoy.',
  },
]
