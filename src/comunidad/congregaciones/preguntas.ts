import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { CITADOS } from './citados.ts'

const conFuente = ([{ texto, fuente }]: readonly { texto: string; fuente: string }[]) =>
  `«${texto}» (${fuente})`

export const FUERZA = conFuente(CITADOS.fuerza)

/** Lo que más se pregunta de las salas que se prestan a congregaciones, células y ministerios. */
export const PREGUNTAS_SALAS = [
  {
    p: '¿Qué es Pradelo?',
    r: 'Una aplicación gratuita para vivir con disciplina cada día con Dios: la Biblia, el devocional de las 5 a. m. en una sala de voz, alarmas para orar y un diario.',
  },
  {
    p: '¿Qué son las salas para congregaciones?',
    r: 'Una sala de voz para tu congregación, a la hora que elijan. Se lee la Biblia por turnos que lleva un moderador, se ora juntos, hay chat y reacciones, y cada uno puede poner una alarma para no faltar.',
  },
  { p: '¿Cuánto cuesta?', r: 'Nada. La aplicación y las salas son gratis.' },
  {
    p: '¿Reemplaza a la iglesia?',
    r: 'No. Acompaña a tu congregación entre una reunión y otra: congregarse no tiene sustituto.',
  },
  {
    p: '¿Qué ofrece a quien no puede ir a la iglesia?',
    r: `Quien está enfermo, quien no puede moverse o quien vive lejos puede leer y orar con los suyos desde donde esté. ${conFuente(CITADOS.juntos)}`,
  },
  {
    p: '¿Es de alguna denominación?',
    r: 'No. La usan hermanos de muchas congregaciones, y lo que nos une es la Biblia.',
  },
  {
    p: '¿Cuántas personas caben?',
    r: 'Lo ideal son unas 15 en cada sala, y 30 como mucho: así todos leen y todos se escuchan. Si son más, se abre otra sala.',
  },
  {
    p: '¿Quién puede pedir una sala?',
    r: `La podrá pedir cualquiera que quiera enseñar la Biblia. Cada solicitud se revisará antes de aprobarla. ${conFuente(CITADOS.servir)}`,
  },
  {
    p: '¿Cómo se pide?',
    r: 'Pronto se podrá pedir desde la aplicación, con el nombre del grupo, la ciudad y la hora en que se reúnen. Empezaremos con 5 salas. Mientras tanto, escribe a quien te compartió Pradelo.',
  },
  {
    p: '¿Cómo consigo la aplicación?',
    r: `En ${SITIO_DESCARGA}, en Android y en iPhone. Se instala desde el navegador y ocupa poco, también en teléfonos sencillos.`,
  },
  {
    p: '¿Se graban las conversaciones?',
    r: 'Sólo si quien dirige la sala decide grabarla para los que no pudieron venir. Mientras se graba, todos lo ven escrito arriba, en la sala. Después la pueden oír los de esa comunidad, y a quien se la mande quien la grabó.',
  },
]

type Pregunta = (typeof PREGUNTAS_SALAS)[number]

const DESPEDIDA = '— Pradelo'
// Entre asteriscos, WhatsApp lo pone en negrita.
const comoTexto = ({ p, r }: Pregunta) => `*${p}*\n${r}`

export const textoDeUna = (pregunta: Pregunta) => `🏛️ ${comoTexto(pregunta)}\n\n${DESPEDIDA}`

export const textoDeTodas = () =>
  [
    '¡Bendiciones! 🙏 Salas para congregaciones de Pradelo:',
    ...PREGUNTAS_SALAS.map(comoTexto),
    `${FUERZA}. 💛\n${DESPEDIDA}`,
  ].join('\n\n')
