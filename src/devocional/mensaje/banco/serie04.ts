import type { MensajeEscrito } from './forma.ts'

/** Trabajo honrado, propósito, sabiduría, enojo y éxito. */
export const SERIE_04: MensajeEscrito[] = [
  {
    tema: 'el trabajo honrado',
    titulo: 'PAN LIMPIO',
    emoji: '🛠️',
    cita: 'Efesios 4:28',
    cuerpo:
      'El pan ganado de frente sabe distinto. Hoy haz tu parte sin atajos, aunque el atajo esté ahí y lo usen todos. Y cuando cobres, aparta algo para quien hoy no tiene trabajo.',
  },
  {
    tema: 'el propósito',
    titulo: 'PARA ALGO ESTÁS AQUÍ',
    emoji: '🎯',
    cita: 'Efesios 2:10',
    cuerpo:
      'Quizá buscas un propósito enorme y el de hoy cabe en una tarde: enseñar a alguien, arreglar algo, no faltar. Haz con gusto lo que tienes delante. Lo grande suele estar hecho de eso.',
  },
  {
    tema: 'la sabiduría',
    titulo: 'PREGUNTA ANTES',
    emoji: '🦉',
    cita: 'Proverbios 12:15',
    cuerpo:
      'Hay alguien que ya pasó por donde vas a pasar tú. Preguntarle cuesta cinco minutos y un poco de orgullo; no preguntarle puede costarte el año. Escríbele hoy, antes de decidir.',
  },
  {
    tema: 'enojarse en el trabajo',
    titulo: 'NO MANDES ESE CORREO',
    emoji: '😤',
    cita: 'Efesios 4:26',
    cuerpo:
      'Escribe la respuesta si te hace falta, pero no la envíes caliente. Sal a caminar, bebe agua, ora con rabia si es lo que hay. Y que la noche no te encuentre dándole vueltas.',
  },
  {
    tema: 'el éxito',
    titulo: 'NO TE LO CREAS ENTERO',
    emoji: '🏆',
    cita: '1 Corintios 4:7',
    cuerpo:
      'Te salió bien, y hay que celebrarlo. Disfrútalo sin repartir consejos todavía. Luego piensa quién te enseñó, quién te abrió la puerta, quién oró por ti, y dales las gracias con nombre.',
  },
  {
    tema: 'el trabajo que no se ve',
    titulo: 'LOS TORNILLOS DE ATRÁS',
    emoji: '🔩',
    cita: 'Colosenses 3:23',
    cuerpo:
      'Nadie aplaude un tornillo hasta que falta. Tu trabajo de hoy quizá sea de esos: callado, repetido, necesario. Apriétalo bien. Hay alguien que lo ve desde atrás y no se le pasa nada.',
  },
  {
    tema: 'un jefe difícil',
    titulo: 'POR ENCIMA DEL JEFE',
    emoji: '👔',
    cita: 'Colosenses 3:24',
    cuerpo:
      'Tu jefe manda en tu horario, no en tu corazón. Hoy haz bien lo tuyo sin hacerlo para él. Si hay que hablar de algo injusto, habla con respeto y con datos; y si te humillan, busca ayuda.',
  },
  {
    tema: 'hacer bien lo sencillo',
    titulo: 'BIEN HECHO, SIN MÁS',
    emoji: '🧵',
    cita: 'Proverbios 22:29',
    cuerpo:
      'Una costura recta, una cuenta sin errores, un suelo limpio hasta la esquina. Hacer bien lo sencillo es una forma de querer a quien viene detrás. Elige una tarea y hazla así.',
  },
  {
    tema: 'hacer planes',
    titulo: 'LÁPIZ Y ORACIÓN',
    emoji: '📝',
    cita: 'Proverbios 16:3',
    cuerpo:
      'Haz el plan con lápiz y enséñaselo a Dios antes que a nadie. Él no desprecia las listas ni los números. Deja un margen en blanco, que es donde suele escribir.',
  },
  {
    tema: 'emprender algo',
    titulo: 'LA SEMILLA EN LA MANO',
    emoji: '🌰',
    cita: 'Eclesiastés 11:6',
    cuerpo:
      'La semilla guardada en el cajón no se equivoca nunca, y tampoco crece. Empieza con lo que tienes: un cliente, una mesa, un sábado. No sabes cuál de las dos siembras saldrá bien.',
  },
  {
    tema: 'empezar la semana',
    titulo: 'UN DÍA CADA VEZ',
    emoji: '📅',
    cita: 'Salmos 90:17',
    cuerpo:
      'La semana llega entera, pero se vive de a un día. Mira sólo el de hoy. Pon tus manos sobre la mesa de trabajo y pídele a Dios que de ellas salga algo que valga la pena.',
  },
  {
    tema: 'los compañeros de trabajo',
    titulo: 'EL DE AL LADO',
    emoji: '🧑‍🤝‍🧑',
    cita: 'Filipenses 2:4',
    cuerpo:
      'Pasas más horas con esa gente que con tu familia, y quizá no sabes cómo están. Pregúntale a una persona por lo suyo, y quédate a oír la respuesta entera.',
  },
  {
    tema: 'un fracaso',
    titulo: 'SALIÓ MAL, SIGUES TÚ',
    emoji: '📉',
    cita: 'Miqueas 7:8 :2',
    cuerpo:
      'Falló el negocio, el examen, la entrevista. Falló eso; tú eres más que eso. Date permiso para estar mal y mañana siéntate a mirar qué aprendiste. Dios sabe trabajar con lo que queda en la mesa.',
  },
  {
    tema: 'compararse en el oficio',
    titulo: 'TU PARCELA',
    emoji: '🚜',
    cita: 'Gálatas 6:4',
    cuerpo:
      'Mirando el campo del vecino se te tuerce el surco. Vuelve la vista al tuyo: qué creció desde el año pasado, qué necesita agua hoy. Con eso hay trabajo de sobra.',
  },
  {
    tema: 'usar los talentos',
    titulo: 'NO LO ENTIERRES',
    emoji: '💎',
    cita: 'Mateo 25:21',
    cuerpo:
      'Hay algo que haces bien y ya ni cuentas, porque te sale fácil. Eso también te lo dieron. Úsalo a favor de alguien, en pequeño, sin esperar a que sea perfecto.',
  },
  {
    tema: 'trabajar de más',
    titulo: 'CIERRA EL TALLER',
    emoji: '🔧',
    cita: 'Salmos 127:2 :2',
    cuerpo:
      'A cierta hora ya no produces, sólo te gastas. Apaga la luz del taller, cierra la computadora, deja esa tarea para mañana. El mundo lo sostiene Dios, también mientras tú duermes.',
  },
  {
    tema: 'estudiar',
    titulo: 'UNA PÁGINA MÁS',
    emoji: '📚',
    cita: 'Proverbios 18:15',
    cuerpo:
      'Estudiar con sueño y con trabajo, a la edad que sea, tiene mérito aunque nadie lo diga. Del libro entero, mira sólo la página de hoy. Pide claridad, apaga el ruido y empieza por lo difícil.',
  },
  {
    tema: 'pedir consejo',
    titulo: 'CUATRO OREJAS',
    emoji: '👥',
    cita: 'Proverbios 15:22',
    cuerpo:
      'Tu idea es buena, y por eso aguanta preguntas. Cuéntasela a dos personas que no te den la razón por cariño. Si después sigue en pie, irás con menos dudas y con compañía.',
  },
  {
    tema: 'el dinero ajeno',
    titulo: 'LA BALANZA JUSTA',
    emoji: '⚖️',
    cita: 'Proverbios 11:1',
    cuerpo:
      'Son unos céntimos, unos minutos, un recibo redondeado. Nadie lo notaría, salvo tú cada vez que te acuerdes. Pon la balanza en su sitio hoy y quédate con la espalda derecha.',
  },
  {
    tema: 'la vocación',
    titulo: 'LO QUE TE ENCIENDE',
    emoji: '❤️‍🔥',
    cita: 'Romanos 12:11',
    cuerpo:
      'Piensa en aquello que harías aunque nadie te pagara, y que a otros les hace bien. Quizá no puedas vivir de eso todavía. Dale media hora: las brasas también se cuidan.',
  },
  {
    tema: 'recibir una crítica',
    titulo: 'QUÉDATE CON LO QUE SIRVE',
    emoji: '🧪',
    cita: 'Proverbios 15:31',
    cuerpo:
      'Casi toda crítica trae algo de verdad envuelto en malas formas. Tira el papel y quédate con lo de dentro. Y si no había nada, no te la lleves a casa.',
  },
  {
    tema: 'servir con el oficio',
    titulo: 'TU OFICIO TAMBIÉN ORA',
    emoji: '🧰',
    cita: 'Éxodo 35:31',
    cuerpo:
      'En la Biblia, al artesano que hizo las cosas del tabernáculo lo llenó el Espíritu de Dios. No hay manos de segunda. Las tuyas, con masa, cables o teclado, pueden ser hoy una oración.',
  },
  {
    tema: 'la prisa y el estrés',
    titulo: 'DESPACIO TAMBIÉN SE LLEGA',
    emoji: '🐢',
    cita: 'Proverbios 21:5',
    cuerpo:
      'La prisa hace las cosas dos veces. Antes de salir corriendo hoy, decide cuál es la primera y cuál puede esperar. Un minuto sentado ahorra una hora de correr en círculos.',
  },
  {
    tema: 'reconocer a otros',
    titulo: 'DI QUIÉN FUE',
    emoji: '👏',
    cita: 'Proverbios 3:27',
    cuerpo:
      'La idea fue suya, y en la reunión quedó como de todos. Cuesta poco arreglarlo: di su nombre en voz alta delante de los demás. A ti no te quita nada, y a esa persona le alegra la semana.',
  },
  {
    tema: 'dejar pasar una ofensa',
    titulo: 'LA OLLA SIN TAPA',
    emoji: '🫕',
    cita: 'Proverbios 19:11',
    cuerpo:
      'Una ofensa tapada hierve. Quita la tapa a tiempo: háblala si importa, suéltala si no. Pregúntate si dentro de un mes te acordarías, y trátala hoy según la respuesta.',
  },
]
