/*
 * Holds the full written text of one five-lesson unit on prayer as a single typed constant, with
 * no logic of its own. Each lesson carries its data in the order a learner meets it: a hook, two
 * Bible references, reading paragraphs, a key idea, a task for the day and three quiz questions.
 * The reading and the references depend on each other, because paragraphs pose a question that the
 * cited verse answers and the next paragraph opens with that answer. The type import is erased at
 * compile time, so loading this data pulls in nothing else at run time.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * `correcta` is a zero-based index into `opciones`, so reordering options means updating it too.
 * In the first question of 3.1 it is 2, which picks 'Que tenga compasión de él', as the
 * `explicacion` confirms. Each lesson uses 0, 1 and 2 once, so the right answer never keeps one
 * position. Paragraph breaks in `lectura` matter: the first ends by asking for a count and the
 * second starts with 'Seis.', so merging or swapping them gives the answer away. Some `versiculos`
 * entries carry a suffix after the verse, as in 'Mateo 6:8 ;2', while `cita` values are plain
 * references.
 */
export const MODULO_3: ModuloEscrito = {
  titulo: 'Hablar con Dios',
  emoji: '🙏',
  versiculoClave: 'Salmos 145:18',
  lecciones: [
    {
      id: '3.1',
      titulo: 'Una sola frase',
      gancho: 'Alguien pregunta quién quiere orar, y todo el mundo mira la sopa.',
      versiculos: ['Lucas 18:13', 'Mateo 6:8 ;2'],
      lectura: [
        'Te piden que ores en la mesa, y de pronto no te acuerdas de ninguna palabra bonita. Jesús contó que dos hombres fueron al templo a orar. Uno era fariseo: se esforzaba por cumplir todo lo que Dios manda. El otro era publicano: cobraba impuestos para los romanos, y casi nadie lo quería cerca. El publicano se quedó lejos y se daba golpes en el pecho, de pena. Cuenta las palabras que le dice a Dios.',
        'Seis. «Sé propicio» quiere decir «ten compasión». El fariseo habló bastante más. Dio gracias por no ser como otros, y le contó a Dios cuántos días a la semana pasaba sin comer por Él. Hasta se acordó del publicano, que estaba allá atrás. Otro día, Jesús explicó por qué no hace falta usar tantas palabras. Mira qué sabe Dios, y desde cuándo.',
        'Lo sabe antes de que abras la boca. Entonces, ¿para qué decírselo? Piensa en alguien que te conoce bien. Entras, te ve la cara y ya sabe qué día tuviste. Aun así baja la radio y te pregunta. Y a veces, a la mitad de contarlo, tú también entiendes lo que te pasa.',
        'El publicano volvió a su casa en paz con Dios. Lo dijo Jesús. ¿Qué frase te saldría a ti ahora mismo? Puede ser «ayúdame», o «perdón», o «qué día tan largo, Señor». Y si un día te toca orar en la mesa, con una así basta. A la sopa no le da tiempo de enfriarse.',
      ],
      ideaClave: 'Una frase sincera ya es una oración.',
      paraHoy: { texto: 'Ora con una frase, la que te salga, y sigue con lo tuyo.' },
      preguntas: [
        {
          texto: 'En Lucas 18, un publicano ora desde lejos, con una sola frase. ¿Qué le pide a Dios?',
          opciones: ['Que le dé tiempo para cambiar', 'Que la gente lo perdone', 'Que tenga compasión de él'],
          correcta: 2,
          explicacion:
            'Pidió compasión, y nada más. Jesús dijo que aquel día volvió a su casa en paz con Dios.',
          cita: 'Lucas 18:14',
        },
        {
          texto: 'En Lucas 18, un fariseo ora en el templo y da gracias. ¿Por qué las da?',
          opciones: [
            'Por no ser como los demás',
            'Por la comida que tiene en casa',
            'Por haber llegado con salud',
          ],
          correcta: 0,
          explicacion:
            'Jesús contó esta historia a unos que se creían muy buenos y miraban a los demás por encima del hombro.',
          cita: 'Lucas 18:9',
        },
        {
          texto: 'Mateo 6:8 dice que Dios sabe lo que necesitas. ¿Desde cuándo lo sabe?',
          opciones: [
            'Desde que se lo explicas bien',
            'Desde antes de que se lo pidas',
            'Desde que se lo pides muchas veces',
          ],
          correcta: 1,
          explicacion:
            'No hay que explicárselo bien, ni repetirlo. Y quien quiera puede orar largo: una vez, Jesús habló con Dios la noche entera.',
          cita: 'Lucas 6:12',
        },
      ],
    },
    {
      id: '3.2',
      titulo: 'El padre que corre',
      gancho: 'Vienes de vuelta, y por el camino ensayas lo que vas a decir.',
      versiculos: ['Mateo 6:9 :2', 'Lucas 15:20 .2'],
      lectura: [
        'Una persona mayor echa a correr por la calle, y los vecinos se asoman: algo ha pasado. En una historia de Jesús, el que corre así es un padre. Quizá Jesús pensaba en alguien como él cuando enseñó a orar a sus amigos. Aquella oración se dice hoy en casi todas las iglesias. «Santificado» quiere decir tratado con respeto. ¿Con qué palabra empieza?',
        'Con «Padre». A mucha gente le gusta esa palabra. A otra le duele, porque su padre pegaba, o nunca estuvo, o murió hace poco. Si es tu caso, déjala a un lado y quédate con la historia. Un hijo se fue lejos con su herencia y la gastó toda. Acabó cuidando puercos, con hambre. Decidió volver, y preparó lo que iba a decir: que lo dejaran trabajar allí, como un empleado. Mira quién se adelanta.',
        'El padre. Lo ve de lejos, corre y lo abraza. Quizá el hijo todavía olía a puercos. Empieza a decir lo que traía preparado. La última parte, la de trabajar como empleado, no llega a decirla: su padre ya está pidiendo ropa y zapatos para él. Luego hay música, y la gente baila. Así es el Padre del que hablaba Jesús.',
        'Aquel hijo volvió a una casa donde lo querían. Si en la tuya te pegan, o te hacen otro daño, no tienes que volver, ni que quedarte. Cuéntaselo a alguien que te crea y, si hay peligro, llama a emergencias. Dios no se parece a quien te hizo eso. Puedes hablarle sin llamarlo Padre.',
        '¿Quién corre cuando te ve llegar? Puede ser una sobrina, o el perro, que conoce tus pasos desde la esquina. Puede que ahora mismo no corra nadie. El hijo de la historia tampoco lo esperaba. Quizá venía mirando al suelo, repasando su frase, y lo primero que oyó fueron unos pasos.',
      ],
      ideaClave: 'Jesús contó cómo es su Padre: te ve de lejos y corre a abrazarte.',
      paraHoy: { texto: 'Di despacio «Padre nuestro». Si esa palabra te duele, di «Dios».' },
      preguntas: [
        {
          texto: 'En Lucas 15, un hijo vuelve a casa después de gastarlo todo. ¿Qué hace su padre al verlo?',
          opciones: ['Corre a abrazarlo', 'Lo espera en la puerta', 'Le pregunta por el dinero'],
          correcta: 0,
          explicacion:
            'No esperó en la puerta, ni le preguntó nada. Más tarde salió otra vez, a buscar al hermano mayor, que no quería entrar a la fiesta.',
          cita: 'Lucas 15:28',
        },
        {
          texto: 'El hijo de Lucas 15 preparó lo que iba a decirle a su padre. ¿Qué pensaba pedirle?',
          opciones: ['Otra parte de la herencia', 'Una cama por esa noche', 'Trabajo, como un empleado'],
          correcta: 2,
          explicacion:
            'Creía que ya no merecía ser su hijo. No llegó a pedirlo: su padre ya había mandado traer la mejor ropa de la casa, y un anillo.',
          cita: 'Lucas 15:22',
        },
        {
          texto:
            'En Mateo 6:9, Jesús llama «Padre» a Dios. Si a alguien le duele esa palabra, ¿qué puede hacer?',
          opciones: [
            'Esperar a que ya no le duela',
            'Hablar con Dios usando otra',
            'Repetirla hasta acostumbrarse',
          ],
          correcta: 1,
          siFalla: 'No. Nadie tiene que usar una palabra que le duele.',
          explicacion:
            'La Biblia lo llama de muchas maneras. En Isaías, Dios dice que consuela como una madre.',
          cita: 'Isaías 66:13',
        },
      ],
    },
    {
      id: '3.3',
      titulo: 'Un rato y un rincón',
      gancho: '«¿Te falta mucho?», preguntan al otro lado de la puerta.',
      versiculos: ['Marcos 1:35', 'Mateo 6:6 ;1'],
      lectura: [
        'A veces, la única puerta con llave es la del baño. Cierras, te sientas y respiras, hasta que alguien toca. Jesús tampoco lo tenía fácil. Una tarde, cuando se puso el sol, la ciudad entera se juntó a la puerta de la casa donde estaba, y Él curó a mucha gente. Quizá durmió allí mismo, con la familia de su amigo Simón. Fíjate en la hora a la que se levantó.',
        'Aún no había luz. Salió y buscó un sitio sin gente; eso quiere decir aquí «desierto». No le duró mucho, porque Simón fue tras Él y le dijo que todos lo buscaban. Tú no tienes que salir a oscuras. Tu rato puede ser otro, y más si trabajas de noche o cuidas a alguien. Para el sitio, Jesús dio una idea: una «cámara», que es un cuarto dentro de la casa. ¿Qué pide hacer con la puerta?',
        'Cerrarla. En la lengua de entonces, esa palabra servía también para el cuarto de la comida. Se podía orar entre la harina y las cebollas. ¿Y si duermes con cuatro personas más? Un rey muy enfermo se volvió hacia la pared, y oró así. En un autobús lleno, unos auriculares sin música también cierran una puerta.',
        'Aquella mañana, Jesús dejó su sitio tranquilo y se fue con Simón a los pueblos de al lado, a hablar con la gente. ¿Cuándo hay silencio en tu casa? Quizá nunca. O quizá todo el día, y enciendes la televisión para oír una voz. Si te llaman antes de tiempo, contesta «ya voy», y termina la frase.',
      ],
      ideaClave: 'Jesús también tuvo que buscar un rato para orar.',
      paraHoy: {
        texto: 'Elige tu rincón: una silla, un escalón, el asiento del autobús.',
        alarma: {
          icono: '🙏',
          nombre: 'Un rato en mi rincón',
          hora: '07:00',
          min: 5,
          categoria: 'fe',
          repeticion: 'varios',
          porque: 'Unos días, para ver si ese rincón te sirve.',
        },
      },
      preguntas: [
        {
          texto: 'En Marcos 1, Jesús se levanta cuando todavía es de noche y sale. ¿A qué va?',
          opciones: ['A pescar con Simón', 'A orar a solas', 'A curar a más enfermos'],
          correcta: 1,
          explicacion:
            'Buscó un sitio sin gente para hablar con Dios. La tarde anterior, la ciudad entera había ido a la puerta de la casa.',
          cita: 'Marcos 1:33',
        },
        {
          texto: 'En Marcos 1, Jesús está orando lejos de la gente, y llega Simón. ¿Qué le dice?',
          opciones: ['Que ya es hora de comer', 'Que se quede otro rato', 'Que todos lo buscan'],
          correcta: 2,
          explicacion:
            'La gente lo esperaba otra vez. Jesús propuso ir también a los pueblos vecinos, a hablar con otros: dijo que para eso vino.',
          cita: 'Marcos 1:38',
        },
        {
          texto: 'En Mateo 6, Jesús habla de unos que oran de pie en las esquinas. ¿Qué querían?',
          opciones: ['Que la gente los viera', 'Que otros oraran con ellos', 'Que Dios los oyera mejor'],
          correcta: 0,
          explicacion:
            'Los llama «hipócritas». En griego, la lengua en que se escribió, esa palabra se usaba para los actores.',
          cita: 'Mateo 6:5',
        },
      ],
    },
    {
      id: '3.4',
      titulo: 'Cuando no salen palabras',
      gancho: 'Quieres hablar, y se te cierra la garganta.',
      versiculos: ['Romanos 8:26', '1 Samuel 1:13'],
      lectura: [
        'Suena el teléfono de noche. Contestas, y sólo oyes llorar. Sabes quién es, y no cuelgas. Pablo, que escribió muchas cartas de la Biblia, también se quedaba a veces sin saber qué pedirle a Dios. Lo cuenta en una de ellas. Allí nombra al Espíritu, que es Dios mismo, contigo aunque no lo veas. Los «gemidos» son sonidos sin palabras, como los que se escapan cuando algo duele. Mira quién los hace.',
        'El Espíritu. Él tampoco cuelga: pide por ti mientras a ti no te sale nada. Mucho antes, una mujer llamada Ana quería tener un hijo y no podía. Su marido tenía otra esposa, con hijos, que cada año la molestaba con eso hasta hacerla llorar. Un día, Ana fue a orar al templo. El sacerdote, Elí, estaba sentado cerca y le miraba la boca. ¿Qué pensó de ella?',
        'Que estaba borracha, y se lo dijo. Ana, que no había tenido voz para orar, la tuvo para contestarle: no había bebido, le estaba contando a Dios su tristeza. Entonces Elí cambió de tono y le deseó paz. Si alguna vez lloraste en una iglesia y alguien lo entendió mal, a Ana también le pasó.',
        'Si pediste un hijo y no llegó, o si lo perdiste, no le debes explicaciones a nadie. Si la tristeza no te deja comer o dormir, cuéntasela también a un médico. Y si una noche piensas en morirte, no te quedes a solas: llama a emergencias, o a alguien que pueda venir. Basta con decir «ven».',
        '¿Con quién puedes estar sin hablar? Quizá con alguien que dobla la ropa a tu lado y no te pregunta nada. Ana pasó así un buen rato con Dios, moviendo sólo los labios. Después se fue, y comió. Todavía no sabía qué pasaría con aquello que había pedido.',
      ],
      ideaClave: 'Cuando no te salen palabras, el Espíritu de Dios pide por ti.',
      nota: 'Unas iglesias oran también en lenguas, con palabras que nadie les enseñó. Otras oran en silencio, o con oraciones escritas. En todas se sabe que Dios entiende a quien sólo puede llorar.',
      paraHoy: { texto: 'Ora como Ana: mueve los labios sin que se oiga nada.' },
      preguntas: [
        {
          texto: 'Romanos 8:26 habla de cuando no sabes qué pedirle a Dios. ¿Quién pide entonces por ti?',
          opciones: ['Un ángel que te cuida', 'El Espíritu de Dios', 'Alguien que ora mejor que tú'],
          correcta: 1,
          explicacion:
            'El Espíritu es Dios mismo, contigo. Y ocho versículos después, la carta dice que Jesús también pide por nosotros.',
          cita: 'Romanos 8:34',
        },
        {
          texto: 'En 1 Samuel 1, Ana ora moviendo los labios, sin voz. ¿Qué piensa el sacerdote que la mira?',
          opciones: ['Que está borracha', 'Que está enferma', 'Que se burla de él'],
          correcta: 0,
          explicacion: 'Ella le explicó que no había bebido. Él la escuchó, y le dijo que se fuera en paz.',
          cita: '1 Samuel 1:17',
        },
        {
          texto: 'En 1 Samuel 1, Ana le explica al sacerdote Elí qué estaba haciendo. ¿Qué le dice?',
          opciones: [
            'Que ensayaba una canción muy antigua',
            'Que esperaba a que él terminara',
            'Que le contaba a Dios su dolor',
          ],
          correcta: 2,
          explicacion:
            'Dice que ha «derramado» su alma delante de Dios, como quien vacía una olla hasta el fondo.',
          cita: '1 Samuel 1:15',
        },
      ],
    },
    {
      id: '3.5',
      titulo: '¿Qué quieres que te haga?',
      gancho: 'A mucha gente le enseñaron a no pedir, para no molestar.',
      versiculos: ['Marcos 10:51', 'Mateo 6:11'],
      lectura: [
        'Una vecina te pregunta si necesitas algo. Le dices que no, muchas gracias, y vuelves a la cocina, donde ya no queda aceite. Bartimeo sí pedía, y a gritos. Era ciego, y vivía de lo que le daban junto al camino. Un día oyó que pasaba Jesús, y lo llamó. Muchos lo regañaron para que se callara, y él gritó más. Jesús se detuvo y mandó llamarlo. Fíjate en lo que le dice.',
        'Cualquiera podía adivinarlo, y aun así Jesús se lo pregunta a él. Quien no ve, o va en silla de ruedas, sabe que la gente suele hablarle a quien va al lado. Bartimeo pide una cosa concreta: ver. Jesús ya había enseñado a sus amigos a pedir así. En el «Padre nuestro», entre el cielo y el perdón, puso el pan. Mira para cuántos días se pide.',
        'Para uno. Mañana se vuelve a pedir. Si ahí cabe el pan, caben también el alquiler, la muela que duele y la firma que falta. Y si hoy no hay comida en tu casa, díselo a Dios, y díselo además a alguien que pueda darte un plato. A la vecina todavía puedes contestarle que sí.',
        'Bartimeo pudo ver aquel mismo día, y Jesús habló bien de su fe. Hay quien pide ver, o curarse, durante años, y sigue igual. No le falta fe, ni grita poco. Esta historia no promete que llegue todo lo que pidas. Cuenta que Jesús se paró en medio del camino por alguien a quien mandaban callar. Si tienes un tratamiento, síguelo mientras pides.',
        'Piensa qué le contestarías tú. Puede ser algo muy grande, o algo tan pequeño que te da vergüenza pedirlo. Bartimeo tenía una capa, que quizá de noche le servía de manta. La echó a un lado, se levantó del suelo y fue hacia Jesús, sin ver todavía el camino.',
      ],
      ideaClave: 'A Jesús puedes pedirle algo concreto, aunque otros te manden callar.',
      paraHoy: { texto: 'Pide una cosa con nombre: la llave que falta, la cita de las diez, el pan.' },
      preguntas: [
        {
          texto:
            'En Marcos 10, un ciego llama a Jesús a gritos desde el borde del camino. ¿Qué hace la gente?',
          opciones: ['Muchos le dan unas monedas', 'Muchos gritan con él', 'Muchos lo mandan callar'],
          correcta: 2,
          explicacion:
            'Lo regañaron, y él gritó todavía más. Cuando Jesús lo llamó, le dijeron que se levantara con confianza.',
          cita: 'Marcos 10:49',
        },
        {
          texto: 'En Marcos 10, Jesús tiene delante a Bartimeo, que es ciego. ¿Qué hace antes de curarlo?',
          opciones: ['Le pregunta qué quiere', 'Le pide que hable más bajo', 'Le pregunta quién lo trajo'],
          correcta: 0,
          explicacion:
            'Deja que lo diga él. Poco antes preguntó lo mismo a dos amigos suyos: querían los mejores asientos, y no se los dio.',
          cita: 'Marcos 10:37',
        },
        {
          texto: 'En Mateo 6:11, Jesús enseña a pedirle pan a Dios. ¿Para cuánto tiempo?',
          opciones: ['Para toda la semana', 'Para ese día', 'Para todo el año'],
          correcta: 1,
          explicacion:
            'Se pide el de hoy, y mañana se vuelve a pedir. Y se dice «danos»: quien ya tiene pan lo pide también para quien no tiene.',
          cita: 'Mateo 6:11',
        },
      ],
    },
  ],
}
