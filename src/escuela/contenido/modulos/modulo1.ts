/*
 * Holds the first module as plain data: five lessons with their prose, verse references and quiz,
 * but not the words of the verses, which are filled in when the published JSON is made. Each
 * lesson depends on reading order. The first two paragraphs each lead up to the verse at the same
 * index, and the paragraph that follows picks up from what that verse said. The three questions
 * then go back over the same passages, each naming its right answer by position. The type checks
 * the shape only, not whether ids, references and answer positions agree with the text.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * An id must start with its module's number: moduloDe('1.3') gives 1, so cargarLeccion looks in
 * modulo-1.json. correcta counts from zero in opciones as written here. In the first question of
 * 1.1 it is 1, and if barajar puts the options in the order [2, 0, 1] it becomes 2, so moving an
 * option here means changing correcta too. One siFalla serves both wrong options, so its words
 * must fit either, as in 1.3. Paragraphs explain words of their verse, such as «Vistiólos» in 1.5,
 * so a reference can't change without the prose around it.
 */
export const MODULO_1: ModuloEscrito = {
  titulo: 'Alguien te busca',
  emoji: '🚪',
  versiculoClave: 'Lucas 19:10',
  lecciones: [
    {
      id: '1.1',
      titulo: 'La moneda perdida',
      gancho: '¿Qué fue lo último que buscaste por toda la casa?',
      versiculos: ['Lucas 15:8', '1 Juan 4:19'],
      lectura: [
        'Se cae una moneda y rueda debajo de la cama. Si vale poco, quizá la dejas ahí. Si era la del pan, mueves la cama. Jesús contó algo así: una mujer tenía diez monedas y perdió una. Se llamaban dracmas, y con cada una se pagaba más o menos un día de trabajo. Fíjate en todo lo que hace para encontrarla.',
        'Enciende una luz, barre y busca hasta que la moneda aparece. Entonces llama a sus amigas y a sus vecinas para celebrarlo. Jesús contó esto porque unos hombres muy religiosos se quejaban de Él: comía con gente de mala fama. Les estaba diciendo cómo es Dios. Años después, una carta de la Biblia lo dijo en una línea.',
        'La moneda no podía hacer nada para que la encontraran. Estaba en el suelo, a oscuras, y ya la estaban buscando. Puede que lleves años sin pensar en Dios. Puede que anoche le hablaras y no sintieras nada. En los dos casos, la carta dice que Él empezó antes.',
        '¿Quién salió alguna vez a buscarte? Quizá alguien que preguntó por ti en toda la calle, o que volvió a llamar cuando no contestabas. Y si no recuerdas a nadie, esta historia también es para ti. Empieza con algo perdido en el suelo y termina con la casa llena de vecinas.',
      ],
      ideaClave: 'Lo que te importa, lo buscas. Dios te busca a ti.',
      paraHoy: { texto: 'Cuando busques las llaves o el teléfono, acuérdate: así te busca Dios.' },
      preguntas: [
        {
          texto: 'En Lucas 15, una mujer encuentra la moneda que había perdido. ¿Qué hace entonces?',
          opciones: [
            'Compra pan para toda la semana',
            'Llama a sus amigas y vecinas',
            'La guarda con las otras nueve',
          ],
          correcta: 1,
          explicacion:
            'Quería celebrarlo. Jesús dijo que en el cielo también hay alegría por una sola persona que vuelve a Dios.',
          cita: 'Lucas 15:10',
        },
        {
          texto:
            'En Lucas 15, Jesús cuenta la historia de la moneda a unos que se quejaban. ¿Qué les molestaba?',
          opciones: ['La gente con la que comía', 'La ropa que llevaba', 'La hora a la que llegaba'],
          correcta: 0,
          explicacion:
            'Comer con alguien era tratarlo como amigo. Jesús lo hacía antes de que esa persona cambiara.',
          cita: 'Lucas 15:2',
        },
        {
          texto: '¿Por qué amamos a Dios, según 1 Juan 4:19?',
          opciones: ['Porque nos cuida del mal', 'Porque un día lo veremos', 'Porque Él nos amó primero'],
          correcta: 2,
          explicacion:
            'Fue Él quien empezó. La carta sigue: a Dios no lo vemos, pero a la persona de al lado sí. Ese amor también es para ella.',
          cita: '1 Juan 4:19',
        },
      ],
    },
    {
      id: '1.2',
      titulo: 'Venir con cansancio',
      gancho: 'Hay días en que el cuerpo llega a casa y tú todavía no.',
      versiculos: ['Mateo 11:28', 'Salmos 55:22'],
      lectura: [
        'Te sientas en la cama a quitarte los zapatos. Te quitas uno y te quedas así, con el zapato en la mano. Puede que vengas de trabajar, o de cuidar a alguien, o de una noche sin dormir. Un día Jesús invitó a personas así. Les dice «trabajados», que aquí quiere decir que ya no pueden más. Mira si les pide algo antes de venir.',
        'Nada. Pueden venir con la carga encima. Mucho antes, otra persona había dicho algo parecido en un salmo. Los salmos son canciones para hablar con Dios. En éste, Dios se llama Jehová, su nombre en la primera parte de la Biblia. Quien lo escribió estaba pasando días muy malos. ¿Qué aconseja hacer con la carga?',
        'A esa persona la había traicionado un amigo. Tenía miedo, y quería unas alas de paloma para irse lejos y descansar. Las alas no llegaron. Decidió hablar con Dios por la tarde, por la mañana y al mediodía. Así se echa una carga: contándola. A veces, después, pesa menos. A veces pesa igual, y Dios te sostiene mientras la llevas.',
        'Si duermes y te levantas con el mismo cansancio, semana tras semana, cuéntaselo también a un médico. Y ahora, antes de quitarte el otro zapato, ¿qué es lo que más te pesa? Puede ser una deuda, la salud de alguien a quien quieres, o algo que no sabes explicar. Los platos pueden esperar un minuto.',
      ],
      ideaClave: 'A Dios se llega con el cansancio encima.',
      paraHoy: { texto: 'Siéntate un minuto con las manos abiertas. No hace falta decir nada.' },
      preguntas: [
        {
          texto: 'En Mateo 11:28, Jesús invita a unas personas a venir con Él. ¿A quiénes?',
          opciones: [
            'A quienes oran todos los días',
            'A quienes saben mucho de Dios',
            'A quienes llevan mucha carga',
          ],
          correcta: 2,
          explicacion:
            'Para venir basta con el cansancio. Después les cuenta cómo es Él: manso y humilde. Manso es quien te trata con suavidad.',
          cita: 'Mateo 11:29',
        },
        {
          texto: 'En el salmo 55, alguien que sufre quiere tener alas de paloma. ¿Para qué?',
          opciones: [
            'Para irse lejos y descansar',
            'Para ver dónde está su enemigo',
            'Para llegar antes a su casa',
          ],
          correcta: 0,
          explicacion: 'Lo había traicionado un amigo con el que iba a la casa de Dios. Eso también cansa.',
          cita: 'Salmos 55:6',
        },
        {
          texto: 'Según Salmos 55:22, ¿qué hace Dios con quien le deja su carga?',
          opciones: ['Le da otra más pequeña', 'Lo sostiene', 'Le pide que espere'],
          correcta: 1,
          explicacion:
            'El versículo dice «sustentará». Es lo que hace quien te da el brazo para bajar del autobús.',
          cita: 'Salmos 55:22',
        },
      ],
    },
    {
      id: '1.3',
      titulo: 'La mujer sin nombre',
      gancho: '«Que lo haga la muchacha». La muchacha tiene nombre.',
      versiculos: ['Génesis 16:8', 'Génesis 16:13'],
      lectura: [
        'En algunas casas, alguien lava, cocina y cuida a los niños, y casi nadie dice su nombre. En la Biblia hay una casa así. Abram y Sarai tenían una esclava de Egipto. Cuando hablan de ella, dicen «sierva». Como no tenían hijos, decidieron que ella les diera uno. La Biblia no dice que le preguntaran. Luego Sarai la maltrató, y ella huyó embarazada al desierto. Allí la encontró un ángel. Busca la primera palabra que le dijo.',
        'Agar. La llamó por su nombre. Después le preguntó de dónde venía, y ella dijo la verdad: estaba huyendo. El ángel le dijo qué nombre ponerle al hijo que esperaba, y que Dios había oído su dolor. Entonces ella también le puso un nombre a Dios. Suena antiguo: donde dice «de la vista», quiere decir «que ve».',
        'El ángel le dijo además que volviera con Sarai. Eso fue para Agar, aquel día; no es una regla para nadie. Si alguien te maltrata, puedes irte. Pide ayuda a alguien que te crea y, si hay peligro, llama a emergencias. Años después, a Agar la echaron de aquella casa con su hijo. Ya no tenía dueños. Tampoco le quedaba agua. Dios la llamó otra vez por su nombre, y le enseñó una fuente.',
        '¿Cómo te gusta que te llamen? ¿Quién te llama así? El pozo donde Agar habló con el ángel también recibió un nombre, uno largo, que habla del Dios que la ve. Quizá, con los años, alguien que iba por agua preguntaba de dónde venía ese nombre. Y otra persona dejaba el cántaro en el suelo y le contaba la historia de Agar.',
      ],
      ideaClave: 'Sus dueños la llamaban «sierva». Dios la llamó Agar.',
      paraHoy: { texto: 'Aprende el nombre de alguien a quien ves todos los días.' },
      preguntas: [
        {
          texto: 'En Génesis 16, un ángel encuentra a una esclava que huye. ¿Cómo empieza a hablarle?',
          opciones: ['Le pregunta qué hizo mal', 'La llama por su nombre', 'Le dice que no tenga miedo'],
          correcta: 1,
          siFalla: 'No. El ángel no le echa la culpa de nada.',
          explicacion: 'La llama Agar. Sus dueños hablan de ella en ese capítulo, y nunca dicen su nombre.',
          cita: 'Génesis 16:8',
        },
        {
          texto: 'En Génesis 16:13, Agar le pone un nombre a Dios. ¿Qué dice de Él?',
          opciones: ['Que ve', 'Que manda', 'Que perdona'],
          correcta: 0,
          explicacion:
            'Dios la había visto en el desierto. Su hijo se llamó Ismael, «Dios oye». Cada vez que lo llamaba a comer, decía eso.',
          cita: 'Génesis 16:11',
        },
        {
          texto:
            'En Génesis 16, un ángel manda a Agar de vuelta con quien la maltrata. ¿Vale eso para todo el mundo?',
          opciones: [
            'Sí, si la otra persona pide perdón',
            'Sí, cuando hay hijos pequeños',
            'No. Quien sufre eso puede irse',
          ],
          correcta: 2,
          siFalla: 'No. Nadie tiene que volver adonde le hacen daño.',
          explicacion:
            'Lo del ángel fue para Agar, aquel día. En Génesis 21 ya vive lejos de esa casa, con su hijo, y Dios sigue a su lado.',
          cita: 'Génesis 21:17',
        },
      ],
    },
    {
      id: '1.4',
      titulo: 'A última hora',
      gancho: 'A las cinco de la tarde ya casi nadie contrata a nadie.',
      versiculos: ['Mateo 20:9', 'Efesios 2:8'],
      lectura: [
        'Todavía no sale el sol, y en la esquina ya hay gente esperando trabajo. Pasa una camioneta, se lleva a tres, y los demás siguen ahí. Jesús contó que el dueño de una viña salió a buscar gente varias veces el mismo día. Los últimos empezaron a la hora undécima, que son las cinco de la tarde, y trabajaron una hora. Un día entero se pagaba con un denario. ¿Cuánto crees que les dieron?',
        'El día entero, como a todos. Los de la mañana se quejaron, porque habían aguantado el calor. El dueño les pagó lo acordado, sin quitarles nada. Quizá pensó que en casa de los últimos también había que cenar. Jesús decía que así es Dios. Una carta de la Biblia lo llama «gracia»: lo que Dios da sin que lo ganes. Y habla de «fe», que es confiar en Él. Busca ahí la palabra que quiere decir regalo.',
        'Es «don». Y «salvos» quiere decir a salvo, con Dios. Hay quien le habla desde la infancia, y hay quien empieza a los setenta, en la sala de espera de un hospital. Los dos reciben el mismo regalo. Quien llegó temprano no pierde nada. Quien llega tarde no tiene que pagar los años que faltó.',
        'Si buscas trabajo y no te llaman, fíjate en los de las cinco. Llevaban todo el día en la plaza. Habían llegado a tiempo, y nadie los contrató. ¿Y con Dios? ¿Sientes que llegaste por la mañana, al mediodía, o que sigues en la plaza? A todas esas horas, el dueño de la viña volvió a salir.',
      ],
      ideaClave: 'Quien llega tarde a Dios recibe lo mismo que quien llegó temprano.',
      paraHoy: { texto: 'Piensa en algo bueno que te dieron sin cobrarte. Da las gracias por eso.' },
      preguntas: [
        {
          texto:
            'En Mateo 20, unos hombres siguen en la plaza a las cinco de la tarde. ¿Por qué no trabajan?',
          opciones: ['Están cansados', 'Piden más dinero que los otros', 'Nadie los contrató'],
          correcta: 2,
          explicacion:
            'Querían trabajar. Llevaban allí todo el día, y el dueño los mandó a la viña aunque sólo quedaba una hora.',
          cita: 'Mateo 20:7',
        },
        {
          texto: 'En Mateo 20, algunos trabajan en la viña una sola hora. ¿Cuánto les pagan?',
          opciones: ['Lo mismo que a los demás', 'Sólo lo que vale una hora', 'La mitad que a los primeros'],
          correcta: 0,
          explicacion:
            'Les dieron el día entero. Y cobraron antes que nadie: el dueño mandó que empezaran a pagar por los últimos.',
          cita: 'Mateo 20:8',
        },
        {
          texto: 'Efesios 2:8 dice que Dios nos salva. ¿Qué hay que pagar por eso?',
          opciones: ['Muchos años de buena conducta', 'Nada, es un regalo', 'Lo que cada persona pueda dar'],
          correcta: 1,
          siFalla: 'No. A Dios no hay que pagarle nada.',
          explicacion:
            'Dos líneas más abajo, la carta habla de hacer el bien. Eso viene después del regalo, y no lo paga.',
          cita: 'Efesios 2:10',
        },
      ],
    },
    {
      id: '1.5',
      titulo: '¿Dónde estás?',
      gancho: 'Se rompió el vaso, y alguien viene por el pasillo.',
      versiculos: ['Génesis 3:9', 'Génesis 3:21'],
      lectura: [
        '¿Dónde te escondías a los seis años? Quizá detrás de una cortina, con los pies a la vista. Con los años nos escondemos de otra manera: no contestamos el teléfono, cruzamos la calle. La Biblia cuenta que Adán y Eva comieron del único árbol que Dios les había prohibido. Les dio vergüenza. Oyeron que Dios venía por el jardín, y se metieron entre los árboles. Mira qué es lo primero que Él dice.',
        'Pregunta, y escucha la respuesta. Adán dice que tuvo miedo. Luego le echa la culpa a Eva, y Eva a la serpiente. Lo que hicieron trae dolor, y Dios se lo dice. Van a tener que irse del jardín. Estaban tapados con unas hojas que habían cosido. Antes de que se vayan, Dios hace algo por ellos. Fíjate en la última palabra.',
        '«Vistiólos» quiere decir que les puso la ropa. Si alguna vez vestiste a un niño medio dormido, o a una persona enferma, ya sabes cómo es. Te acercas. Le levantas un brazo, luego el otro, y le arreglas el cuello. Algo así hizo Dios con dos personas que se escondían de Él.',
        'La pregunta también es para ti, y puedes contestar como te salga. «Estoy en el autobús y tengo miedo». «Estoy en la cocina, y estoy bien». «No sé dónde estoy». Y si te da vergüenza algo que otra persona te hizo, la culpa no es tuya. Eso también se lo puedes decir a Dios, y a alguien que te cuide.',
      ],
      ideaClave: 'Se escondieron con vergüenza. Dios los llamó y les hizo ropa.',
      paraHoy: { texto: 'Dios pregunta dónde estás. Contéstale en voz baja y con la verdad: «Estoy…».' },
      preguntas: [
        {
          texto: 'En Génesis 3, Adán y Eva se esconden entre los árboles. ¿Qué hace Dios?',
          opciones: ['Espera a que salgan', 'Pregunta dónde están', 'Manda a un ángel a buscarlos'],
          correcta: 1,
          explicacion:
            'Los llama Él, mientras siguen escondidos. Es la primera pregunta que Dios hace en toda la Biblia.',
          cita: 'Génesis 3:9',
        },
        {
          texto: 'En Génesis 3, Adán explica por qué se escondió de Dios. ¿Qué dice?',
          opciones: ['Que se lo pidió Eva', 'Que no lo oyó llegar', 'Que tuvo miedo'],
          correcta: 2,
          explicacion:
            'Estaba desnudo y le daba vergüenza. Un capítulo antes, él y Eva andaban igual, y no les importaba.',
          cita: 'Génesis 3:10',
        },
        {
          texto: 'En Génesis 3, Adán y Eva tienen que irse del jardín. ¿Qué les da Dios antes?',
          opciones: ['Ropa de piel', 'Pan para el camino', 'Semillas para sembrar'],
          correcta: 0,
          explicacion: 'Ellos se habían cosido unas hojas de higuera. La piel abriga más y dura más.',
          cita: 'Génesis 3:21',
        },
      ],
    },
  ],
}
