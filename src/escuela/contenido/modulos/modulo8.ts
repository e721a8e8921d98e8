/*
 * Holds one course module on work and money as a single typed constant, with no functions and no
 * state. Five lessons, 8.1 to 8.5, run in array order, and each pairs two Bible references with a
 * reading, a key idea, a small task for the day and three quiz questions. The reading leans on the
 * references: its first two paragraphs close by asking the learner to look for something in the
 * verse, and the next paragraph opens with the answer. The quiz then returns to the same themes
 * and adds further citations. The import is type-only, so it is erased when compiled and this
 * module loads nothing at run time.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * In every question `correcta` is a zero-based index into `opciones`: the last question of 8.1 has
 * 2, which picks 'Que le paguen, y a tiempo'. Reordering the options without updating it still
 * compiles but marks a wrong answer as right. Each lesson uses 0, 1 and 2 once, so the position
 * gives no hint. `siFalla` is one text for both wrong options, so it must make sense after either.
 * Swapping the two `versiculos` would detach them from the paragraphs that answer them. In 8.2 the
 * ten minutes appear in the task text, the alarm's `nombre` and `min: 10`; change them together.
 */
export const MODULO_8: ModuloEscrito = {
  titulo: 'Trabajo y dinero',
  emoji: '🔨',
  versiculoClave: 'Salmos 90:17',
  lecciones: [
    {
      id: '8.1',
      titulo: 'Lo que nadie revisa',
      gancho: 'Lo hiciste bien, y nadie se dio cuenta.',
      versiculos: ['Colosenses 3:23', 'Proverbios 11:1'],
      lectura: [
        'Mira por dentro la ropa que llevas puesta. Hay una costura larga, de arriba abajo. Quizá la hizo alguien a quien no conoces, con otras cien por hacer antes de volver a su casa. Pablo escribió una carta a una iglesia donde había esclavos. Trabajaban para un dueño, y no podían irse. «De ánimo» quiere decir con ganas. Busca para quién les dice que trabajen.',
        'Para el Señor, que ve también lo que el dueño no mira. Unas líneas después, Pablo les pide a los dueños que sean justos: ellos también tienen a alguien por encima. Un proverbio mucho más antiguo habla del mercado. Se pesaba con piedras, y algunos llevaban dos en la bolsa: una grande para comprar, y otra más chica para vender. «Cabal» quiere decir completa. ¿Qué le parece a Dios ese truco?',
        'No lo soporta. Y con las horas se puede hacer la misma trampa: trabajas diez, y te pagan ocho. La carta les pedía a aquellos esclavos que obedecieran. Tú no tienes dueño, y un empleo se paga. Puedes reclamar lo que falta; en muchos países hay una oficina que ayuda con eso sin cobrar. Si te quitaron los documentos, o no te dejan salir, eso es un delito. Díselo a alguien de fuera, o llama a emergencias.',
        'Lavar, cuidar a quien no se levanta de la cama y buscar empleo también son trabajo, aunque nadie pase a revisarlo. ¿Qué haces tú que no ve nadie? Vuelve a mirar la costura, y busca dónde termina. Quizá ahí alguien se acercó la tela a la cara, y cortó con los dientes el hilo que sobraba.',
      ],
      ideaClave: 'Dios ve el trabajo que nadie revisa.',
      paraHoy: { texto: 'Haz bien una cosa que nadie va a notar.' },
      preguntas: [
        {
          texto: 'En Colosenses 3:23, Pablo les habla a unos esclavos. ¿Para quién les dice que trabajen?',
          opciones: ['Para Dios', 'Para su dueño', 'Para sus hijos'],
          correcta: 0,
          explicacion:
            'Dios ve lo que el dueño no mira. Y por uno de ellos, Onésimo, Pablo pidió que su dueño lo recibiera como a un hermano.',
          cita: 'Filemón 1:16',
        },
        {
          texto: 'Proverbios 11:1 habla de quien engaña con el peso al vender. ¿Qué piensa Dios?',
          opciones: ['Que en los negocios es normal', 'Que no lo soporta', 'Que depende de la ganancia'],
          correcta: 1,
          explicacion:
            'La ley prohibía hasta guardar en casa dos medidas distintas, una grande y otra pequeña.',
          cita: 'Deuteronomio 25:14',
        },
        {
          texto:
            '«Dios te lo pagará», le dicen a quien limpia, y no le pagan. ¿Qué manda Deuteronomio 24:15?',
          opciones: ['Que espere con paciencia', 'Que lo haga por amor a Dios', 'Que le paguen, y a tiempo'],
          correcta: 2,
          siFalla: 'No. Nadie tiene que trabajar sin que le paguen.',
          explicacion:
            'Había que pagar el mismo día, antes de que se pusiera el sol. Esa persona vive de su trabajo.',
          cita: 'Deuteronomio 24:15',
        },
      ],
    },
    {
      id: '8.2',
      titulo: 'También el burro descansa',
      gancho: 'Oyes la puerta, y te levantas de la silla por si acaso.',
      versiculos: ['Deuteronomio 5:14 :2', 'Marcos 2:27'],
      lectura: [
        'Un burro no sabe qué día es. Sabe si le ponen la carga. El pueblo de Israel vivió algo así en Egipto, haciendo ladrillos. Un día pidieron permiso para celebrarle una fiesta a Dios, y el rey los llamó perezosos. Cuando Dios los sacó de allí, les mandó parar un día de cada siete. «Siervo» es quien sirve en la casa, a menudo como esclavo, y «peregrino», quien vino de otra tierra. Lee la lista. ¿Quién falta?',
        'La esposa. Están los hijos, la sierva, el buey, el burro y hasta el de fuera. Quizá ella va en el «tú», con su marido. En muchas casas es justo quien no se sienta ese día. Aquel día era el sábado. Siglos después, los amigos de Jesús tenían hambre, y un sábado arrancaron unas espigas para comer. A algunos les pareció mal. «Por causa de» quiere decir «para». Busca para quién se hizo ese día.',
        'Para la gente. Y la orden la recibe quien manda: el burro no tiene que ganárselo. Si tienes dos trabajos, o cuidas a alguien día y noche, aquí nadie te regaña. Quizá le toca a otra persona quitarte un rato la carga. Si no se da cuenta, díselo. Y si se te cierran los ojos al volante, o junto a una máquina, detente ya.',
        '¿Cómo se descansaba en la casa donde creciste? Quizá había alguien que comía de pie, y que sólo se acostaba de día si tenía fiebre. Al burro le quitan la carga por la tarde. Nadie le pregunta si terminó. Da unos pasos, se echa en la tierra y se revuelca, con las cuatro patas al aire.',
      ],
      ideaClave: 'Dios mandó que descansaran todos: el dueño, la empleada y el burro.',
      nota: 'Unas iglesias guardan el sábado, y otras, el domingo. En otras no hay un día fijo. En todas se descansa, y se deja descansar a los demás.',
      paraHoy: {
        texto: 'Descansa diez minutos sin habértelos ganado.',
        alarma: {
          icono: '☕',
          nombre: 'Diez minutos de descanso',
          hora: '18:00',
          min: 10,
          categoria: 'descanso',
          repeticion: 'varios',
          porque: 'Unos días, aunque quede algo por hacer.',
        },
      },
      preguntas: [
        {
          texto: 'En Deuteronomio 5:14, Dios manda descansar un día de cada siete. ¿A quiénes?',
          opciones: [
            'A quien terminó todo su trabajo',
            'A todos, hasta a los animales',
            'A los dueños y a sus familias',
          ],
          correcta: 1,
          siFalla: 'No. El descanso no hay que ganárselo: es para todos.',
          explicacion: 'Éxodo 23 repite la orden, y esa vez los primeros de la lista son el buey y el burro.',
          cita: 'Éxodo 23:12',
        },
        {
          texto: 'Según Deuteronomio 5:14, ¿cuánto descansa quien trabaja en la casa de otros?',
          opciones: ['Menos que el dueño', 'Lo que sobre del día', 'Igual que el dueño'],
          correcta: 2,
          siFalla: 'No. Quien trabaja en casa ajena no descansa menos.',
          explicacion:
            'La línea siguiente pide a los dueños que se acuerden de Egipto: allí los esclavos eran ellos.',
          cita: 'Deuteronomio 5:15',
        },
        {
          texto: 'En Marcos 2:27, Jesús habla del sábado, el día de descanso. ¿Para quién se hizo?',
          opciones: ['Para la gente', 'Para quien se lo gana', 'Para los sacerdotes'],
          correcta: 0,
          explicacion:
            'Nadie tiene que ganárselo. Otro sábado había un hombre con una mano enferma, y Jesús no lo hizo esperar: lo curó.',
          cita: 'Marcos 3:5',
        },
      ],
    },
    {
      id: '8.3',
      titulo: 'La viuda y los vecinos',
      gancho: '«Dice mi mamá que no está».',
      versiculos: ['2 Reyes 4:2', '2 Reyes 4:3'],
      lectura: [
        'Vienen a cobrar, y sale a abrir la niña. Detrás de la puerta, alguien aguanta la respiración. En la Biblia, una viuda también esperaba esa visita. Su marido había muerto, quedaban deudas, y el hombre que les prestó venía a llevarse a sus dos hijos como esclavos. Ella se lo contó a gritos a Eliseo, que hablaba de parte de Dios. «Tu sierva» quiere decir «yo». ¿Qué le queda en casa?',
        'Dice que nada, y enseguida se acuerda del aceite. Le queda una botija, que es una vasija de barro. Eliseo no le pregunta en qué se fue el dinero, ni le da un sermón. La manda a pedir prestado, y esta vez no es dinero. Los «vasos» son aquí tinajas, jarras, lo que hubiera en cada casa. Fíjate en cómo tienen que ser.',
        'Vacíos. Hasta el vecino más pobre tiene una jarra vacía. Ella cerró la puerta con sus hijos y empezó a echar aceite, y hubo para llenarlo todo. Eliseo le dijo que lo vendiera, y que pagara. Nadie puede prometerte que tu deuda se pague así. Pero quizá alguien cerca de ti entiende de contratos, o puede acompañarte al banco. Para pedírselo, hay que contarle cuánto es. ¿A qué puerta llamarías primero?',
        'Si quien te prestó te amenaza, no vayas a verlo a solas, ni pidas otro préstamo para pagarle. Díselo a alguien que pueda protegerte, y si hay peligro llama a emergencias. Y si las cuentas te hacen pensar en morirte, no pases la noche a solas con ellas. Llama a emergencias, o a alguien que pueda venir. Muchas deudas se pueden aplazar o pagar poco a poco, y algunas se perdonan.',
        'Mientras la madre echaba el aceite, los hijos le acercaban las vasijas. Eran los mismos que aquel hombre pensaba llevarse. En algún momento, ella le pidió otra a uno de los dos. El muchacho buscó, quizá hasta debajo de la mesa, y le dijo que ya no quedaba ninguna vacía.',
      ],
      ideaClave: 'Una viuda dijo que tenía deudas, y los vecinos le prestaron sus vasijas.',
      paraHoy: {
        texto: 'Si debes dinero, escribe a quién y cuánto, y enséñaselo a alguien de confianza.',
      },
      preguntas: [
        {
          texto:
            'En 2 Reyes 4, una viuda le cuenta a Eliseo que la persiguen por una deuda. ¿Qué le pregunta él?',
          opciones: ['En qué gastó el dinero', 'Por qué no ahorró antes', 'Qué tiene en casa'],
          correcta: 2,
          siFalla: 'No. Eliseo no le echa en cara la deuda.',
          explicacion:
            'Empieza por lo que le queda. Después le dijo que cerrara la puerta: lo que pasó dentro lo vieron sólo ella y sus hijos.',
          cita: '2 Reyes 4:4',
        },
        {
          texto: 'En 2 Reyes 4:3, una viuda con deudas llama a la puerta de sus vecinos. ¿Qué les pide?',
          opciones: ['Vasijas vacías', 'Dinero prestado', 'Pan para sus hijos'],
          correcta: 0,
          explicacion:
            'Las llenó de aceite. Eliseo le dijo que lo vendiera, que pagara, y que vivieran de lo que quedara.',
          cita: '2 Reyes 4:7',
        },
        {
          texto:
            'Un prestamista amenaza a una familia que no puede pagarle. ¿Qué necesita primero esa familia?',
          opciones: ['Otro préstamo, para calmarlo', 'Alguien que la proteja', 'Aprender a gastar menos'],
          correcta: 1,
          siFalla: 'No. Lo primero es que nadie les haga daño.',
          explicacion:
            'Nehemías supo de familias que perdían a sus hijos por deudas. Se enojó, pero con los que prestaban.',
          cita: 'Nehemías 5:6-7',
        },
      ],
    },
    {
      id: '8.4',
      titulo: 'Un puño lleno',
      gancho: 'Era el último modelo. Al mes salió otro.',
      versiculos: ['Proverbios 30:8 .2', 'Eclesiastés 4:6'],
      lectura: [
        'Se rompe la piñata, y del montón sale un niño con los dos puños llenos de dulces. Quiere comerse uno y no puede: le falta una mano para quitar el papel. En la Biblia, un hombre llamado Agur decía que él no era ningún sabio. Le pidió a Dios dos cosas para antes de morirse. La primera, que le apartara las mentiras. Ésta es la otra. «He menester» quiere decir «necesito». ¿Qué no quiere?',
        'Ni pobreza ni riquezas. Con mucho, le da miedo olvidarse de Dios; con nada, acabar robando. Lo que quiere es pan. Si hoy falta en tu casa, nadie te dice que te conformes. Ese versículo se puede orar con hambre, y después se puede llamar a la puerta de al lado. El libro de Eclesiastés mira cómo trabaja la gente, y ve mucho abuso y mucha envidia. También ve esto. Cuenta las manos.',
        'Con un puño lleno, la otra mano queda libre. Dos líneas después, el libro habla de un hombre solo que trabajaba sin parar, y que nunca se preguntó para quién. Quizá tú llenas los dos puños porque en casa hay muchas bocas. Entonces ya sabes para quién, y nadie puede llamarlo codicia. Ojalá alguien te sostenga un rato lo que llevas.',
        'A veces llega alguien con prisa: tu dinero se dobla en un mes, pero hay que decidir hoy. Aunque sea de tu familia o de tu iglesia, dile que hoy no, y pregúntale a alguien que no gane nada con eso. Y si compras o apuestas y no consigues parar, cuéntaselo a alguien, y también a un médico: eso tiene tratamiento.',
        'Con una mano libre se abre una puerta sin usar el codo, se saluda, o se cruza la calle con alguien. ¿Qué harías tú con la tuya? El niño de la piñata se sienta en el suelo. Vacía un puño en el bolsillo de su abuelo, y le quita el papel a un dulce rojo.',
      ],
      ideaClave: 'A veces lo que tienes ya es bastante.',
      nota: 'Unas iglesias oran para que a su gente le vaya bien también con el dinero. Otras prefieren vivir con poco. En todas se le pide a Dios el pan, y en todas hay gente de mucha fe que es pobre.',
      paraHoy: { texto: 'Si vas a comprar algo que no esperabas, deja pasar una noche.' },
      preguntas: [
        {
          texto: 'En Proverbios 30:8, un hombre le pide a Dios que no lo haga pobre ni rico. ¿Qué quiere?',
          opciones: ['El pan que necesita', 'Una casa para sus hijos', 'Que los demás lo respeten'],
          correcta: 0,
          explicacion:
            'Con mucho, temía olvidarse de Dios; con nada, robar. Más abajo admira a las hormigas: son pequeñas, y en verano guardan comida.',
          cita: 'Proverbios 30:25',
        },
        {
          texto: 'Eclesiastés 4:6 prefiere un puño lleno a dos. ¿Qué tiene quien llena uno solo?',
          opciones: ['Más amigos', 'Descanso', 'Buena fama'],
          correcta: 1,
          explicacion:
            'Quien quiere llenar los dos no para nunca. La línea de antes habla de quien no hace nada, y eso tampoco le parece bien.',
          cita: 'Eclesiastés 4:5',
        },
        {
          texto: 'Te prometen doblar tu dinero en un mes, si decides ahora mismo. ¿Qué haces?',
          opciones: ['Pones sólo una parte', 'Decides antes de que se acabe', 'Esperas y preguntas'],
          correcta: 2,
          siFalla: 'No. Si tiene que ser ya, no pongas nada.',
          explicacion:
            'Proverbios avisa de la prisa por hacerse rico. Y si ya te engañaron, la culpa es de quien engañó.',
          cita: 'Proverbios 28:20',
        },
      ],
    },
    {
      id: '8.5',
      titulo: '¿Cuántos panes tienes?',
      gancho: 'Llegan tres más a comer, y ya estaba todo contado.',
      versiculos: ['Marcos 6:38', '2 Corintios 9:7'],
      lectura: [
        '¿Qué hay ahora mismo en tu cocina? Contesta sin ir a mirar. Un día, los amigos de Jesús no tuvieron tiempo ni de comer. Se fueron con Él en barca a descansar, y al llegar los esperaba una multitud. Por la tarde le pidieron que mandara a la gente a comprar pan. Él contestó que les dieran de comer ellos. Hicieron la cuenta: doscientos denarios de pan, más de medio año de sueldo. Fíjate en lo que les manda hacer.',
        'Ir a mirar. Sabían cuánto faltaba, y todavía no sabían cuánto había. Cinco panes y dos peces. Jesús dio gracias y los partió, sus amigos los repartieron, y comieron todos. Años después, Pablo juntaba dinero para la gente pobre de Jerusalén, y lo pidió por carta a otra iglesia. «Por necesidad» quiere decir ahí «a la fuerza». ¿Cuánto hay que dar?',
        'Lo que cada quien decida. Un capítulo antes, Pablo dice que se da de lo que se tiene, y que no quiere que nadie pase apuros por ayudar. Si lo que hay alcanza justo para los tuyos, es para los tuyos. Y si alguien te cobra por orar, o te dice que Dios sólo ayuda a quien paga, puedes decir que no y guardar el monedero.',
        'Quizá fuiste a mirar, y no había nada. Entonces en esta historia te toca la hierba, con los miles que esperaban sentados. Jesús no les preguntó por qué habían venido sin comida. Avisa a una vecina, a una iglesia o a un comedor. Se dice en tres palabras: «No hay comida».',
        'Y si hay algo, Jesús empieza por ahí. ¿Qué tienes tú? Puede ser medio pan de ayer, una silla de más o una hora libre. Aquella tarde recogieron los pedazos que sobraron, y llenaron doce canastas. Quizá el que había hecho la cuenta de los doscientos denarios se puso a contarlas, llegó a la última y volvió a empezar.',
      ],
      ideaClave: 'Jesús pregunta qué tienes, aunque sea poco, y empieza por ahí.',
      nota: 'Unas iglesias dan el diezmo, que es la décima parte de lo que se gana. En otras, cada quien decide cuánto. En todas vale lo que pide Pablo: con alegría, y sin que nadie obligue.',
      paraHoy: { texto: 'Comparte algo de tu cocina, aunque sea la mitad.' },
      preguntas: [
        {
          texto: 'En Marcos 6 hay miles de personas sin comer. ¿Qué les pregunta Jesús a sus amigos?',
          opciones: ['Cuánto dinero llevan', 'Cuántos panes tienen', 'Quién invitó a tanta gente'],
          correcta: 1,
          explicacion:
            'Empezó por lo que había: cinco. Juan cuenta que los llevaba un muchacho, y que eran de cebada, más baratos que los de trigo.',
          cita: 'Juan 6:9',
        },
        {
          texto: 'En 2 Corintios 9:7, Pablo pide ayuda para gente pobre. ¿Cuánto tiene que dar cada persona?',
          opciones: ['La mitad de lo que tenga', 'Lo mismo que las demás', 'Lo que haya decidido'],
          correcta: 2,
          siFalla: 'No. Nadie tiene que dar a la fuerza.',
          explicacion:
            'No quería que pasaran apuros por dar. Otro día, les dice, quizá sean ellos los que reciban.',
          cita: '2 Corintios 8:13-14',
        },
        {
          texto: 'Alguien te pide dinero a cambio de orar por tu salud. ¿Qué le contestas?',
          opciones: ['Que no, gracias', 'Que se lo pagas después', 'Que sólo puedes darle un poco'],
          correcta: 0,
          siFalla: 'No. Por orar no se paga, ni poco ni después.',
          explicacion: 'Jesús mandó a sus amigos a curar enfermos, y les dijo que lo hicieran gratis.',
          cita: 'Mateo 10:8',
        },
      ],
    },
  ],
}
