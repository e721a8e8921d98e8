/*
 * Holds the closing module of a Spanish Bible course as one typed constant, with no logic of its
 * own. Each of its five lessons pairs two verse references with a reading, a key idea, a small
 * task for the day and three questions. The reading leans on the verses in order: its first
 * paragraph ends by sending the reader to look for something in the first, the second opens with
 * the answer and does the same for the second verse, and the third opens with that answer.
 * Swapping the verses or moving those paragraphs therefore breaks the lesson.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * correcta is a zero-based index into opciones: in 12.1 the first question has 1, so the answer is
 * 'Duerme y se levanta', the second option. Reordering options means updating that index, and the
 * type check cannot tell a right answer from a wrong one. Within each lesson the three questions
 * use 0, 1 and 2 once each, so position gives nothing away. nota and siFalla appear only where
 * needed: nota in 12.3, where churches differ, and siFalla on sensitive questions. Lesson 12.3
 * also quotes «Necesito ayuda ahora» under Juntos as the way to the emergency number, so that
 * wording has to match the label readers see.
 */
export const MODULO_12: ModuloEscrito = {
  titulo: 'Seguir caminando',
  emoji: '🌅',
  versiculoClave: 'Salmos 121:8',
  lecciones: [
    {
      id: '12.1',
      titulo: 'Crece mientras duermes',
      gancho: 'Tres semanas regando la maceta. De momento, tierra.',
      versiculos: ['Marcos 4:27', 'Filipenses 1:6'],
      lectura: [
        'En un vaso con algodón mojado hay una semilla. Cada mañana, una niña la saca con dos dedos para ver si ha crecido, y la vuelve a meter. Con tanta visita, la semilla no avanza. Jesús contó que un hombre sembró su campo. Quería explicar cómo crece lo que Dios hace. «Simiente» quiere decir semilla. Mira en qué ocupa el hombre los días y las noches.',
        'Duerme y se levanta. La planta sale, y él no sabe cómo. Pablo ni siquiera podía ir a mirar: estaba en la cárcel, y les escribía a sus amigos de Filipos. Allí había empezado hablando con unas mujeres que se reunían junto a un río. Ahora eran una iglesia. «Perfeccionará» quiere decir que la irá terminando, hasta que vuelva Jesús. ¿A quién le toca terminar la obra?',
        'A quien la empezó, que es Dios. Puede que tú te veas igual que siempre, o peor: el mismo mal genio, las mismas dudas. A un niño, los de su casa no lo ven crecer. Lo nota la tía que viene una vez al año, y se lleva la mano a la boca. ¿Qué notaría en ti alguien que no te ve desde que empezaste? Si no se te ocurre nada, aquel campo también fue sólo tierra durante un tiempo.',
        'El día que contó lo de la semilla, ni sus amigos lo entendieron todo, y Jesús se lo explicó aparte. Al anochecer les pidió que cruzaran el lago en barca. Quizá alguno seguía haciéndole preguntas. En la parte de atrás había una almohada. Jesús puso la cabeza encima, y se durmió.',
      ],
      ideaClave: 'La semilla crece también mientras duermes.',
      paraHoy: { texto: 'Di una cosa que haces distinto desde que empezaste. Puede ser pequeña.' },
      preguntas: [
        {
          texto: 'En Marcos 4:27, un hombre ya sembró su campo. ¿Qué hace mientras la semilla crece?',
          opciones: ['Vigila el campo de noche', 'Duerme y se levanta', 'Pregunta a otros si va bien'],
          correcta: 1,
          explicacion:
            'Crece sin que él haga nada. Al principio, el trigo parece una hierba cualquiera. Luego sale la espiga, y al final, el grano.',
          cita: 'Marcos 4:28',
        },
        {
          texto: 'Filipenses 1:6 habla de algo bueno que empezó en unas personas. ¿Quién lo va a terminar?',
          opciones: ['Dios, que lo empezó', 'Pablo, cuando los visite', 'Nadie: se quedará a medias'],
          correcta: 0,
          explicacion:
            'Pablo se fía de que Dios no lo deja a medias. No podía ir a verlos, y cada vez que ora por ellos se pone contento.',
          cita: 'Filipenses 1:4',
        },
        {
          texto: 'En Marcos 4, Jesús pasa el día enseñando. ¿Qué hace esa noche, en la barca?',
          opciones: ['Sigue enseñando', 'Ayuda a remar', 'Se duerme'],
          correcta: 2,
          explicacion:
            'Vino una tormenta, y no se despertó. Lo despertaron sus amigos, y Él mandó callar al viento.',
          cita: 'Marcos 4:38-39',
        },
      ],
    },
    {
      id: '12.2',
      titulo: 'Días de caminar',
      gancho: 'La bolsa pesaba menos al salir de la tienda.',
      versiculos: ['Isaías 40:31', 'Gálatas 6:9'],
      lectura: [
        'La calle es muy empinada, y alguien le puso un pasamanos de madera a su casa, por fuera. Los niños bajan corriendo, y ni lo ven. Otros suben agarrados, con la bolsa en la otra mano, y descansan a la mitad. El profeta Isaías hablaba con gente cansada, que ya pensaba que Dios no veía su camino. Les nombra tres maneras de avanzar. ¿Cuál deja para el final?',
        'Caminar. Primero las alas, luego correr, y al final el paso de todos los días. Suena como si nadie se fuera a cansar. Pero un poco antes, Isaías cuenta que hasta la gente joven se cae de cansancio, y que a quien ya no puede más, Dios le da fuerzas. Pablo también escribió sobre cansarse. «Segar» es cosechar, y «desmayar», darse por vencido. Busca cuándo llega la cosecha.',
        'A su tiempo. No pone fecha, y quien cuida a alguien día y noche sabe lo que es eso. Pero Pablo no se lo dice a una sola persona: habla con muchas a la vez, y unas líneas antes les pidió que se ayudaran con las cargas. Un rato llevas tú la bolsa, y otro rato la lleva otra persona. Y aguantar golpes no es hacer el bien. Si te pegan, vete a un lugar seguro, o llama a emergencias.',
        'Puede que tú avances con bastón, o en silla de ruedas, o de la cama al sillón. En ese capítulo, Dios es también un pastor. Lleva en brazos a los corderos, y a las ovejas con crías las lleva con suavidad. Quizá el rebaño entero va al paso de ellas. Si hace semanas que no tienes fuerzas, que te vea un médico. Y si piensas en morirte, no te quedes a solas: llama a emergencias, o a alguien que pueda ir a verte.',
        '¿Qué cabe en un mal día? Un minuto, quizá. Darle a Dios las buenas noches, o escuchar un salmo corto, o no decir nada. Conviene elegirlo antes, porque ese día no habrá ganas de pensar. En la calle empinada, la dueña del pasamanos ha salido con un papel de lija. Cierra los ojos, y pasa los dedos por la madera, de arriba abajo, buscando astillas.',
      ],
      ideaClave: 'Hay días de correr y días de caminar. Dios da fuerzas para los dos.',
      paraHoy: { texto: 'Elige qué harás con Dios en un mal día. Que quepa en un minuto.' },
      preguntas: [
        {
          texto: 'En Isaías 40:31, quien espera en Dios vuela, corre y hace una cosa más. ¿Cuál?',
          opciones: ['Canta', 'Descansa', 'Camina'],
          correcta: 2,
          explicacion:
            'Caminar también es avanzar. Dos líneas antes dice que Dios le da fuerzas a quien ya no tiene. Ahí no cuenta la edad.',
          cita: 'Isaías 40:29-30',
        },
        {
          texto: 'En Isaías 40:11, Dios es como un pastor. ¿A quiénes lleva en brazos?',
          opciones: ['A los corderos', 'A las ovejas viejas', 'A las que se perdieron'],
          correcta: 0,
          explicacion:
            'Son los más pequeños. Unos capítulos después, Dios le promete a su gente llevarla también cuando tenga canas.',
          cita: 'Isaías 46:4',
        },
        {
          texto:
            'Alguien cuida a un enfermo día y noche, y ya no puede más. ¿Qué pide Gálatas 6:2 a los demás?',
          opciones: ['Que le recuerden su deber', 'Que le ayuden con la carga', 'Que no se metan en su casa'],
          correcta: 1,
          siFalla: 'No. Nadie tiene que cuidar a solas.',
          explicacion:
            'Moisés tampoco podía con todo, y se lo dijo a Dios. Dios puso a setenta personas a llevarlo con él.',
          cita: 'Números 11:16-17',
        },
      ],
    },
    {
      id: '12.3',
      titulo: 'Un lugar preparado',
      gancho: '«Ya hay lugar», dice el mensaje. «Vengan».',
      versiculos: ['Juan 14:2', 'Salmos 23:4 :1'],
      lectura: [
        'Quien se va primero a otro país duerme a veces en el suelo. Compra una olla, luego un colchón, luego otro. Así, cuando lleguen los demás, tendrán dónde dormir. La noche antes de morir, Jesús les dijo a sus amigos que se iba, y se pusieron tristes. «Moradas» son lugares donde vivir. «De otra manera» quiere decir «si no fuera así». Mira para qué se va.',
        'Para prepararles lugar. Les dice también que, si no fuera verdad, no se lo habría callado. Y que volverá por ellos. En muchos entierros se lee también un salmo de David, en el que Dios es un pastor. David empieza hablando de Él: cuenta que lo lleva a descansar junto al agua. Después el camino entra en un valle muy oscuro. Fíjate con quién habla David ahora.',
        'Con Dios. Ha dejado de hablar de Él, y le dice «tú». Si lees esto en un hospital, en la cama o al lado de una cama, esa palabra se puede decir casi sin voz. Si hay dolor, avisa a quien te cuida, las veces que haga falta: se puede aliviar mucho. Y si hay miedo, no es que falte fe. La noche en que habló de ese lugar, Jesús también tuvo miedo, y pidió a tres amigos que se quedaran cerca.',
        'Si se te murió alguien, no tienes que alegrarte de que esté en un lugar mejor. Jesús conocía ese lugar, y lloró por su amigo. Y si piensas en morirte, o en irte con quien extrañas, díselo ahora a alguien que pueda quedarse contigo, o llama a emergencias. El número sale en Juntos, al tocar «Necesito ayuda ahora». Quédate: ese lugar no se pierde por llegar tarde.',
        '¿Qué no quieres dejar sin decir? Puede ser «gracias», o «me equivoqué», o dónde está la llave del cajón. Si esa persona ya murió, cuéntaselo a alguien que también la quería. En aquel cuarto de otro país ya hay una olla grande y cuatro colchones. Ayer, al salir del trabajo, quien se fue primero entró en una tienda y compró una lamparita. La más pequeña no duerme a oscuras.',
      ],
      ideaClave: 'Jesús se fue antes para prepararnos lugar.',
      nota: 'Unas iglesias enseñan que al morir se va con Jesús; otras, que se descansa hasta que Él vuelva. En unas se ora por quienes murieron, y en otras no. En todas se espera que vuelva, y nadie sabe el día.',
      paraHoy: { texto: 'Dile a alguien una cosa que no quieres dejar sin decir.' },
      preguntas: [
        {
          texto: 'En Juan 14, Jesús les dice a sus amigos que se va. ¿A qué va?',
          opciones: ['A buscar otros amigos', 'A prepararles lugar', 'A esconderse un tiempo'],
          correcta: 1,
          explicacion:
            'Se va antes, para que tengan sitio. Tomás le dijo que no sabían el camino. Jesús le contestó que el camino es Él.',
          cita: 'Juan 14:5-6',
        },
        {
          texto: 'En el salmo 23, David entra en un valle muy oscuro. ¿Qué hace entonces?',
          opciones: ['Se queda callado', 'Busca otro camino', 'Le habla a Dios de «tú»'],
          correcta: 2,
          explicacion:
            'Hasta ahí hablaba de Dios, y en lo más oscuro habla con Él. En la línea siguiente hay una mesa, y es Dios quien la pone.',
          cita: 'Salmos 23:5',
        },
        {
          texto: 'Un amigo está muy enfermo y tiene miedo a morir. ¿Qué le dices?',
          opciones: ['Que te quedas un rato', 'Que con fe no se tiene miedo', 'Que no hable de eso'],
          correcta: 0,
          siFalla: 'No. Tener miedo no es falta de fe, y se puede decir.',
          explicacion:
            'Pablo, cerca ya de su muerte, le pidió a un amigo que fuera pronto a verlo. Y que le llevara la capa.',
          cita: '2 Timoteo 4:9-13',
        },
      ],
    },
    {
      id: '12.4',
      titulo: 'La abuela Loida',
      gancho: '¿Quién te enseñó a soplar la sopa?',
      versiculos: ['2 Timoteo 1:5', 'Marcos 5:19'],
      lectura: [
        'Se cae un pan al suelo. En algunas casas se recoge, se le da un beso y se pone otra vez en la mesa. Nadie lo explica: se aprende mirando. Timoteo también aprendió algo en casa. Pablo, su amigo, le escribió una carta desde la cárcel. Se acordaba de las lágrimas de Timoteo, y de su fe «no fingida», que quiere decir de verdad. Lee quién la tuvo primero.',
        'Su abuela. La Biblia sólo la nombra esa vez, y no cuenta qué hacía. Quizá hablaba con Dios mientras barría, y había un niño cerca. No todo el mundo tuvo una abuela así. Un hombre vivía entre las tumbas, y gritaba de día y de noche. Jesús lo curó. El hombre quiso irse con Él en la barca, y Jesús le pidió otra cosa. Busca adónde lo manda, y qué tiene que contar.',
        'A su casa, a contar lo que Dios hizo con él. De lo demás sabía muy poco: acababa de conocer a Jesús. Contó lo suyo, y la gente se quedaba admirada. Marcos dice que a aquel hombre lo atormentaban unos espíritus. No lo dice de ti, ni de nadie de tu familia. Quien oye voces, o se hace daño, necesita un médico, y gente que le hable con cariño.',
        'Si no tienes hijos, o si los tuyos no creen en Dios, no es que hicieras algo mal. Pablo llamaba «hijo» a Timoteo, y lo había conocido en un viaje. Lo que cuentes lo eliges tú. Si alguien te hizo daño, no tienes que contarlo delante de la gente para dar ejemplo. Díselo a quien te crea y pueda protegerte.',
        '¿Qué aprendiste de alguien que nunca te lo explicó? Puede ser dar las gracias, o cerrar despacio la puerta cuando alguien duerme. Un día se te cae un pedazo de pan. Lo recoges, le das un beso y lo dejas en la mesa, sin pensar. Al otro lado hay alguien de tres años, que te mira sin pestañear. Y deja caer el suyo.',
      ],
      ideaClave: 'Timoteo aprendió la fe de su abuela y de su madre. Alguien puede aprenderla de ti.',
      paraHoy: { texto: 'Cuenta a alguien algo que Dios hizo contigo. Un minuto, y sin consejo al final.' },
      preguntas: [
        {
          texto: 'En 2 Timoteo 1:5, Pablo habla de la fe de Timoteo. ¿Quién la tuvo antes que él?',
          opciones: ['Su padre y su abuelo', 'El maestro de su pueblo', 'Su abuela y su madre'],
          correcta: 2,
          explicacion:
            'Se llamaban Loida y Eunice. De niño, Timoteo ya conocía las historias de la Biblia. Pablo le pide que se acuerde de quién las aprendió.',
          cita: '2 Timoteo 3:14-15',
        },
        {
          texto: 'En Marcos 5, Jesús cura a un hombre que quiere irse con Él. ¿Qué le pide Jesús?',
          opciones: [
            'Que vuelva a casa y lo cuente',
            'Que estudie antes de hablar de Dios',
            'Que no se lo diga a nadie',
          ],
          correcta: 0,
          explicacion:
            'Sabía muy poco, y bastó con contar lo suyo. Cuando Jesús volvió por allí, la gente le llevó a un hombre que no oía.',
          cita: 'Marcos 7:31-32',
        },
        {
          texto: 'Los hijos de una amiga ya no creen en Dios, y ella se culpa. ¿Qué le dices?',
          opciones: ['Que algo haría mal', 'Que no es culpa suya', 'Que les insista todos los días'],
          correcta: 1,
          siFalla: 'No. Lo que creen sus hijos no depende de ella.',
          explicacion:
            'En Lucas 15, a un padre muy bueno se le va un hijo. El día que vuelve, el padre lo ve de lejos.',
          cita: 'Lucas 15:20',
        },
      ],
    },
    {
      id: '12.5',
      titulo: '¿Me amas?',
      gancho: 'Huele a pan, y tú no encendiste el fuego.',
      versiculos: ['Juan 21:12 .1', 'Juan 21:17 .1'],
      lectura: [
        'Alguien se levantó antes que tú, y ya hay un plato en la mesa. Así empezó el día para siete amigos de Jesús. Habían pescado toda la noche, y no traían nada. Un hombre les gritó desde la orilla dónde echar la red, y se llenó. Era Jesús, que había muerto y estaba vivo. Pedro no esperó a la barca: se echó al agua. Mira qué les dice Jesús cuando llegan.',
        'Que vengan a comer. Hay pan, y un pez sobre las brasas. La noche en que detuvieron a Jesús también hubo unas brasas, y Pedro se calentaba en ellas. Tres veces le preguntaron si era amigo suyo, y las tres dijo que no. En la playa nadie habla de eso. Desayunan. Cuando terminan, Jesús le hace a Pedro una pregunta. Cuenta las veces.',
        'Tres. A Pedro le duele. Antes decía que él nunca fallaría, aunque fallaran los demás. Ahora no promete nada. Dice: «Tú lo sabes». Y las tres veces, Jesús le encarga que cuide a su gente, a la que llama sus ovejas. No le pide que primero demuestre algo. Se la encarga esa misma mañana, cuando quizá aún tiene la ropa mojada.',
        'Al principio de la Biblia, dos personas oyeron llegar a Dios y se escondieron entre los árboles. Él les preguntó dónde estaban. Pedro también había fallado, y cuando supo quién estaba en la orilla, se echó al agua para llegar antes. A lo mejor tú has hecho las dos cosas, y hasta en la misma semana.',
        'Puede que tardaras un año en llegar a esta página, y que ya no te acuerdes de casi nada. No hay examen. Queda la pregunta de la playa, y ahora es para ti. Puedes contestar «sí», o «tú lo sabes», o «quisiera». En la red había ciento cincuenta y tres peces, y ellos eran siete. Quizá, más tarde, pasó por la orilla alguien con frío. Y Pedro, que seguía junto a las brasas, se hizo a un lado para dejarle sitio.',
      ],
      ideaClave: 'Jesús les dio de desayunar, y después preguntó una sola cosa, tres veces.',
      paraHoy: { texto: 'Contéstale. Y pon un plato más en la mesa, aunque todavía no sepas para quién.' },
      preguntas: [
        {
          texto:
            'En Juan 21, siete amigos de Jesús pescan toda la noche para nada. ¿Qué les tiene Él preparado?',
          opciones: ['Una barca más grande', 'El desayuno', 'Un sermón en la playa'],
          correcta: 1,
          explicacion:
            'Ya tenía un pez en las brasas. Aun así, les pidió que trajeran de los que acababan de sacar ellos.',
          cita: 'Juan 21:9-10',
        },
        {
          texto: 'En Juan 21, Jesús le pregunta tres veces lo mismo a Pedro. ¿Qué quiere saber?',
          opciones: ['Si lo ama', 'Por qué dijo que no lo conocía', 'Si va a fallarle otra vez'],
          correcta: 0,
          explicacion:
            'No le pide cuentas de nada. Años después, Pedro escribió a gente que nunca había visto a Jesús, y que lo amaba igual.',
          cita: '1 Pedro 1:8',
        },
        {
          texto: 'En Juan 21, Pedro le dice a Jesús que lo ama. ¿Qué le encarga Jesús?',
          opciones: ['Que pesque para todos', 'Que no se equivoque más', 'Que cuide a su gente'],
          correcta: 2,
          explicacion:
            'Le confía a su gente, aunque le había fallado. Luego le dijo «sígueme», como al principio de todo, en la orilla de ese mismo lago.',
          cita: 'Mateo 4:18-19',
        },
      ],
    },
  ],
}
