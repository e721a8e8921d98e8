import type { IdCategoria } from '../../shell/categorias.ts'
import { CITADOS } from './citados.ts'
import type { FraseDeBanco } from './frases.ts'

/**
 * Se leen a las cinco de la mañana, quizá tras un día malo: cortas, ciertas y con algo que se pueda ver. Ni
 * riñen ni animan a gritos, y valen para cualquiera en cualquier país.
 */
const casa = (texto: string, categoria?: IdCategoria): FraseDeBanco => ({ texto, banco: 'casa', categoria })

/** Refranes y palabras de los antiguos, traducidas por nosotros. Sin estar seguros de quién lo dijo, no entran. */
const dicho = (texto: string, fuente: string, categoria?: IdCategoria): FraseDeBanco => ({
  texto,
  fuente,
  banco: 'estoicos',
  categoria,
})

const versiculos = (citados: readonly Omit<FraseDeBanco, 'banco'>[]): FraseDeBanco[] =>
  citados.map(versiculo => ({ ...versiculo, banco: 'versiculos' }))

/** Antes de empezar. */
export const FRASES_EMPUJE: FraseDeBanco[] = [
  casa('Empieza sin ganas. Las ganas llegan después.'),
  casa('Pon los pies en el suelo. Lo demás se decide de pie.'),
  casa('Ayer quedó como quedó. Este rato está sin estrenar.'),
  casa('Lo difícil es la puerta. Dentro se está bien.'),
  casa('Una lámpara no alumbra todo el camino. Alumbra el paso que toca.'),
  casa('Con sueño también vale. Nadie lleva la cuenta de los bostezos.'),
  casa('Medio pan también quita el hambre. Llega hasta donde puedas.'),
  casa('El agua fría dura un momento. Haber empezado dura todo el día.'),
  casa('No tienes que cargar con el día entero. Toma lo que cabe en la mano.'),
  casa('Deja el teléfono boca abajo. Lo que te busque sabrá esperar.'),
  casa('Las dudas hablan más alto antes de empezar. Luego se cansan.'),
  casa('Abre la ventana, respira una vez y empieza por lo más pequeño.'),
  casa('Átate los zapatos. El cuerpo entiende lo que viene.', 'cuerpo'),
  casa('Los primeros pasos son los que pesan. A la vuelta de la esquina ya es un paseo.', 'cuerpo'),
  casa('Sobre la mesa, una sola cosa. Por ahí se empieza.', 'trabajo'),
  casa('Lo que pesa no es la tarea, es llevarla en la cabeza. Ponla en las manos.', 'trabajo'),
  casa('Lee una página despacio. La prisa pasa las hojas y no se lleva nada.', 'mente'),
  casa('Siéntate cerca. Lo importante se dice cuando nadie mira el reloj.', 'familia'),
  casa('Apaga la luz aunque falte algo. El mundo sigue girando mientras duermes.', 'descanso'),
  casa('Dios ya está despierto. No hace falta que llegues con buena cara.', 'fe'),
  ...versiculos(CITADOS.empuje),
  dicho(
    'Al alba, cuando te cueste despertar, ten esto a mano: me levanto a hacer el trabajo de un ser humano.',
    'Marco Aurelio',
  ),
  dicho('El sol es nuevo cada día.', 'Heráclito'),
  dicho(
    'Aunque hayas cedido, nadie te impide volver a luchar. No hay que esperar cuatro años a los próximos Juegos Olímpicos.',
    'Epicteto',
  ),
  dicho('Quien ha empezado ya tiene hecha la mitad.', 'Horacio'),
  dicho('Nos hace sufrir más a menudo lo que imaginamos que lo que pasa.', 'Séneca'),
  dicho('El alba te quita un tercio del trabajo: adelanta el camino y adelanta la tarea.', 'Hesíodo'),
  dicho(
    'No te inquiete lo que vendrá. Llegarás a ello con la misma cabeza que usas para lo de hoy.',
    'Marco Aurelio',
  ),
  dicho('Dite primero quién quieres ser. Después haz lo tuyo de acuerdo con eso.', 'Epicteto'),
  dicho('Date prisa en vivir, y cuenta cada día como una vida.', 'Séneca'),
  dicho('A Dios rogando y con el mazo dando.', 'Refrán'),
]

/** Después de cumplir. */
export const FRASES_VICTORIA: FraseDeBanco[] = [
  casa('No salió perfecto. Salió.'),
  casa('Las ganas pudieron faltar. Tú no faltaste.'),
  casa('Esto ya está hecho, y seguirá hecho esta noche.'),
  casa('La semilla no hace ruido cuando se abre.'),
  casa('Nadie aplaudió, y aun así cuenta.'),
  casa('Así se hacen los caminos: alguien vuelve a pasar.'),
  casa('Hoy la excusa llegó tarde.'),
  casa('Cinco panes eran poco, y alcanzaron.'),
  casa('Si ayer no pudo ser, hoy sí.'),
  casa('Un ladrillo más. La pared se nota el día que da sombra.'),
  casa('Dijiste que lo harías y lo hiciste. De eso está hecha la confianza.'),
  casa('Se oye poco, pero algo acaba de encajar.'),
  casa('Respira antes de lo siguiente. Esto también se saborea.'),
  casa('El día tiene ya una piedra firme donde pisar.'),
  casa('Una luz encendida temprano le sirve a toda la casa.'),
  casa('Guarda este momento para el día en que cueste.'),
  casa('Tus manos van aprendiendo el camino.'),
  casa('Este cansancio es de los buenos. Apoya la espalda un minuto.', 'trabajo'),
  casa('Lo bien hecho se nota donde nadie mira.', 'trabajo'),
  casa('Descansar también era la tarea.', 'descanso'),
  casa('Lo que dejaste en manos de Dios no se cae.', 'fe'),
  casa('Dentro de unos años recordarán esto: que estabas.', 'familia'),
  casa('Un día, en medio de una conversación, te servirá lo que aprendiste hoy.', 'mente'),
  ...versiculos(CITADOS.victoria),
  dicho('Si juntas poco con poco, y lo haces a menudo, pronto será mucho.', 'Hesíodo'),
  dicho(
    'La vid da su uva y no pide nada más. Quien hace un bien no lo pregona: pasa al siguiente.',
    'Marco Aurelio',
  ),
  dicho('Conténtate con que avance lo más pequeño.', 'Marco Aurelio'),
  dicho('Nada grande se hace de golpe, ni siquiera un racimo o un higo.', 'Epicteto'),
  dicho('¿Que en qué he avanzado? He empezado a ser amigo de mí mismo.', 'Hecatón'),
  dicho('Buena parte del avance está en querer avanzar.', 'Séneca'),
  dicho('Hiciste un bien y alguien lo recibió. ¿Qué más buscas?', 'Marco Aurelio'),
  dicho('Ningún árbol se hace fuerte sin que el viento lo sacuda a menudo.', 'Séneca'),
  dicho('Poco a poco hila la vieja el copo.', 'Refrán'),
  dicho('Obras son amores, que no buenas razones.', 'Refrán'),
  dicho('Lo que hay que aprender para hacerlo, se aprende haciéndolo.', 'Aristóteles', 'trabajo'),
  dicho(
    'Cada hábito crece con sus actos: el de andar, andando; el de correr, corriendo.',
    'Epicteto',
    'cuerpo',
  ),
]

/** Después de saltarse algo. */
export const FRASES_CAIDA: FraseDeBanco[] = [
  casa('Un día sin regar no seca un árbol.'),
  casa('Mañana no vendrá a cobrarte lo de hoy.'),
  casa('Tropezar en el camino no es salirse de él.'),
  casa('Tu sitio en la mesa sigue puesto.'),
  casa('Todavía cabe algo pequeño hoy: un salmo corto, un vaso de agua.'),
  ...versiculos(CITADOS.caida),
  dicho(
    'No te disgustes ni te rindas si no siempre obras como querías. Si algo te aparta, vuelve.',
    'Marco Aurelio',
  ),
]

/** Cuando ya no queda nada por delante. */
export const FRASES_REPASO: FraseDeBanco[] = [
  casa('Descansa. Lo que hoy sembraste sigue creciendo.'),
  casa('Deja el día como quedó. Dios no duerme, y tú sí puedes.'),
  dicho(
    'Repaso mi día entero y no me escondo nada. ¿Por qué temer mis errores, si puedo decirme: no lo vuelvas a hacer, esta vez te perdono?',
    'Séneca',
  ),
]
