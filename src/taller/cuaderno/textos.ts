import type { VersoTaller } from '../actividades.ts'

/** En su orden. */
export const PUNTOS_BUENAS_NUEVAS = [
  'Dios te ama',
  'Todos somos pecadores',
  'El remedio de Dios para el pecado',
  'Todos pueden ser salvos',
]

interface PasoEepo {
  letra: string
  palabra: string
  texto: string
  verso?: VersoTaller
}

export const PASOS_EEPO: PasoEepo[] = [
  {
    letra: 'E',
    palabra: 'Escuchar',
    texto: 'Deja que la persona hable, y escúchala con atención, sin pensar en lo que vas a contestar.',
    verso: 'proverbios1813',
  },
  {
    letra: 'E',
    palabra: 'Empatizar',
    texto:
      'Busca un punto en común con lo que vive: su familia, su trabajo, una preocupación. Pablo empezó por lo que aquella gente ya honraba.',
    verso: 'hechos1723',
  },
  {
    letra: 'P',
    palabra: 'Preguntar',
    texto: 'Pide permiso, y hazle preguntas que la lleven a los versículos de las buenas nuevas.',
  },
  {
    letra: 'O',
    palabra: 'Orar',
    texto: 'Cuando la persona esté lista y quiera, sin apurarla, oren juntos para que reciba a Jesús.',
    verso: 'romanos109',
  },
]

export const ORACION_DE_EJEMPLO =
  'Dios, reconozco que he pecado y que necesito que me salves. Confieso que Jesús es el Señor. Creo de corazón que lo levantaste de los muertos. Hoy lo recibo como mi Señor y Salvador. En el nombre de Jesús, amén.'

export const PREGUNTAS_PUENTE = [
  '¿Vas a alguna iglesia?',
  '¿Qué sabes de Jesucristo?',
  '¿Qué crees que pasa cuando una persona muere?',
  '¿Qué tanta seguridad tienes de que Dios te recibiría en el cielo?',
  '¿Me dejas compartirte algo que un día alguien compartió conmigo?',
]

export const CINCO_PREGUNTAS = [
  '¿Puedes leerlo en voz alta?',
  '¿Qué significa para ti?',
  '¿Alguna vez has hecho esto?',
  '¿Te gustaría hacerlo ahora?',
  '¿Quieres que oremos juntos en voz alta?',
]

/** Con quién se practica. Son gente a la que se quiere, no casos que resolver. */
export const PERSONAS_TALLER = [
  {
    nombre: 'Ernesto',
    donde: 'En la sala de espera del hospital',
    quien:
      'Tiene 62 años, es viudo y fue chofer de autobús. No cree en Dios: dejó de creer cuando murió su esposa. Le gusta el dominó y hablar de sus nietos.',
  },
  {
    nombre: 'Carolina',
    donde: 'En el parque, paseando a su perro',
    quien:
      'Tiene 34 años, vive con su novio y trabaja de enfermera. Cree que «algo hay», pero no confía en las iglesias. Le gustan las plantas y viajar.',
  },
  {
    nombre: 'Mateo',
    donde: 'En la limpieza del parque que organiza tu iglesia',
    quien:
      'Tiene 17 años, vive con sus papás y estudia. Va a la iglesia porque va su familia, y nunca ha decidido por sí mismo si cree. Le gustan el fútbol y la música.',
  },
  {
    nombre: 'Amira',
    donde: 'En la oficina, a la hora del almuerzo',
    quien:
      'Tiene 45 años, está casada y es contadora. Es musulmana y ora cinco veces al día; respeta a Jesús como profeta. Le gusta cocinar y hablar de sus hijos.',
  },
]

export const COMPROMISOS = [
  'Vivir una vida cristiana auténtica',
  'Compartir fielmente el Evangelio',
  'Confiar a Dios los resultados',
]
