/*
 * Holds the tenth module as plain data: five lessons on helping, baptism, the shared meal, harm
 * done by church leaders, and serving each other. The first two paragraphs of a lesson each end by
 * sending the reader to the verse at the same index, and the next one opens with the answer found
 * there, so verses and paragraphs must keep their order. Later paragraphs have no verse and turn
 * to the reader's own life. Each lesson also carries a nota: four set out how churches differ and
 * end on what they share, while the one in 10.4 speaks of harm and the law.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * The module number is the whole part before the dot: '10.4' splits into '10' and '4', so the
 * lesson is looked for in modulo-10.json, not modulo-1.json. Endings such as ':2' in 10.1 or ';2'
 * in 10.2 and 10.4 belong to the citation and must stay with it. In 10.4 the first question has
 * correcta 2; if barajar orders the options as [1, 2, 0], the right one is shown at index 1. All
 * three questions there set siFalla, replacing the usual «Casi», and since it isn't tied to one
 * option, it has to suit both wrong answers.
 */
export const MODULO_10: ModuloEscrito = {
  titulo: 'Una mesa larga',
  emoji: '🍞',
  versiculoClave: 'Gálatas 6:2',
  lecciones: [
    {
      id: '10.1',
      titulo: 'Brazos prestados',
      gancho: '«Yo puedo», dices, con seis bolsas y la llave entre los dientes.',
      versiculos: ['Éxodo 17:12 :2', '1 Corintios 12:21'],
      lectura: [
        'Si puedes, levanta un brazo y déjalo arriba mientras lees. Moisés lo tuvo así mucho más tiempo. Habían atacado a su pueblo, y él subió a un cerro con Aarón, su hermano, y con otro hombre, Hur. Abajo peleaban. Con la mano de Moisés en alto, los suyos iban ganando; cuando la bajaba, perdían. Al rato ya no podía con los brazos. ¿Cómo va el tuyo? «Sustentar» es sostener. Mira hasta cuándo lo ayudaron.',
        'Hasta el final del día. Tú ya puedes bajar el tuyo. A ellos también les pesarían los brazos; quizá a media tarde cambiaron de lado. Siglos después, Pablo escribió a una iglesia donde discutían mucho. Para él, la iglesia es la gente que sigue a Jesús, y no el edificio. La compara con un cuerpo. «No te he menester» quiere decir «no te necesito». Fíjate en quién lo diría, y a quién.',
        'El ojo a la mano, y la cabeza a los pies: los de arriba, a los de abajo. Unas líneas antes, el pie tiene el problema contrario. Como no es mano, cree que ahí sobra. A lo mejor tú no pides nada, porque de niña o de niño aprendiste a no molestar. O quizá ahora te ayudan hasta a vestirte, y te parece que estorbas. Pablo dice que hacen falta también las partes que parecen más débiles.',
        '¿Quién te prestó los brazos alguna vez? Quizá fue en una mudanza, o una noche en que el bebé no se dormía. Poco antes de aquella batalla, en el mismo lugar, había faltado el agua. La gente se enojó tanto que Moisés creyó que iban a matarlo a pedradas. El día del cerro, cuando ya no podía más, alguien fue por una piedra. Era para que se sentara.',
      ],
      ideaClave: 'A Moisés se le cansaron los brazos, y dos personas se los sostuvieron.',
      nota: 'Un don es algo que Dios te da para ayudar a otros. Unas iglesias esperan todos los que nombra Pablo, también curar o hablar en lenguas; otras creen que algunos fueron sólo para los primeros años. En todas hace falta cada persona.',
      paraHoy: { texto: 'Pide ayuda en una cosa pequeña. Si alguien no puede, prueba con otra persona.' },
      preguntas: [
        {
          texto: 'En Éxodo 17, a Moisés se le cansan los brazos. ¿Qué hacen los dos que están con él?',
          opciones: ['Levantan los suyos en su lugar', 'Se los sostienen', 'Le piden que aguante más'],
          correcta: 1,
          explicacion:
            'Se ponen uno a cada lado, hasta el anochecer. Otro día, su suegro lo vio atender a mucha gente, y le dijo que a solas no iba a poder.',
          cita: 'Éxodo 18:18',
        },
        {
          texto:
            'En 1 Corintios 12, Pablo compara la iglesia con un cuerpo. ¿Qué no puede decirle el ojo a la mano?',
          opciones: ['Que no la necesita', 'Que se dé prisa', 'Que está cansado'],
          correcta: 0,
          explicacion: 'Si todo el cuerpo fuera un ojo, pregunta Pablo, ¿con qué íbamos a oír?',
          cita: '1 Corintios 12:17',
        },
        {
          texto:
            'En 1 Corintios 12, Pablo habla de las partes del cuerpo que parecen más débiles. ¿Qué dice de ellas?',
          opciones: ['Que tienen que esforzarse', 'Que es mejor no mostrarlas', 'Que hacen falta'],
          correcta: 2,
          siFalla: 'No. Nadie sobra, y nadie tiene que esconderse.',
          explicacion:
            'Cuando a una parte le duele, les duele a todas. Lo sabe quien se ha dado en el dedo pequeño del pie.',
          cita: '1 Corintios 12:26',
        },
      ],
    },
    {
      id: '10.2',
      titulo: 'Entrar en el agua',
      gancho: '«Lloraste todo el rato», te cuentan, y tú no te acuerdas.',
      versiculos: ['Hechos 8:36', 'Romanos 6:4 ;2'],
      lectura: [
        'En una foto, un bebé vestido de blanco llora, con la cabeza mojada. En otra, una mujer sale de un río con el pelo pegado a la cara, y se ríe. Las dos son de un bautismo. El de un hombre de Etiopía fue en mitad de un viaje. Cuidaba el dinero de una reina, y volvía a su tierra leyendo al profeta Isaías. Felipe se había subido a su carro, y le acababa de contar quién era Jesús. Mira qué ve el hombre por el camino, y qué pregunta.',
        'Ve agua, y pregunta si algo lo impide. Quizá estaba acostumbrado a que le dijeran que no. Era eunuco: no podía tener hijos, y una ley muy antigua dejaba a hombres así fuera de las reuniones del pueblo. Felipe le dijo que podía, si creía de corazón. Creía, y bajaron los dos al agua. Pablo explica en una carta qué dice esa agua: es como si te enterraran con Jesús, y salieras con Él. «Novedad de vida» es una vida nueva. ¿Qué se hace con ella?',
        'Andar, que ahí es ir viviéndola, un día detrás de otro. Pablo se lo escribe a gente ya bautizada, y todavía tiene que pedirles que no vuelvan a lo de antes. Al día siguiente del bautismo suena el despertador, y puede que te enojes por lo mismo de siempre. Ese día también cuenta. ¿Por dónde empezarías tú? Si no sabes si quieres bautizarte, pregunta todo lo que necesites. Nadie tiene por qué meterte prisa.',
        'Si perdiste a un bebé antes de bautizarlo, puede que alguien te haya asustado con eso. Un día, los amigos de Jesús regañaron a unas personas que le llevaban a sus niños. Jesús se enojó, y les dijo que los dejaran venir. Los tomó en brazos y los bendijo. Antes no preguntó nada.',
        'Al salir del agua, el hombre de Etiopía ya no volvió a ver a Felipe. Siguió su camino con alegría. En Isaías, unas páginas más adelante de donde iba leyendo, Dios dice que a hombres como él les guarda un lugar en su casa. Quizá no había llegado todavía a esa parte. Y para abrir otra vez el libro, primero tenía que secarse las manos.',
      ],
      ideaClave: 'El bautismo dice, con agua, que empiezas de nuevo con Jesús.',
      nota: 'Unas iglesias bautizan a los bebés, y su familia promete por ellos; otras, a quien ya puede pedirlo. Unas echan agua en la cabeza; en otras se mete el cuerpo entero. En todas se celebra una vida nueva con Jesús.',
      paraHoy: { texto: 'Pregunta a alguien cómo fue su bautismo.' },
      preguntas: [
        {
          texto: 'En Hechos 8, un hombre viaja con Felipe y ve agua junto al camino. ¿Qué pregunta?',
          opciones: ['Si pueden parar a beber', 'Si falta mucho para llegar', 'Si puede bautizarse'],
          correcta: 2,
          explicacion:
            'El hombre acababa de oír hablar de Jesús. Mandó parar el carro, y bajaron los dos. Felipe también acabó con la ropa mojada.',
          cita: 'Hechos 8:38',
        },
        {
          texto: 'En Romanos 6:4, Pablo habla del bautismo. ¿Qué empieza ahí?',
          opciones: ['Una vida nueva', 'Una vida sin problemas', 'Una vida más larga'],
          correcta: 0,
          explicacion:
            'Pablo no promete que sea fácil, ni larga. A él lo bautizaron tras tres días sin comer. Primero fue el agua, y después comió.',
          cita: 'Hechos 9:18-19',
        },
        {
          texto: 'En Hechos 8, un hombre se bautiza en mitad de un viaje. ¿Cómo sigue su camino?',
          opciones: ['Con miedo', 'Con alegría', 'Con prisa'],
          correcta: 1,
          explicacion:
            'Había preguntado si podía, y pudo. También un carcelero acabó contento: esa noche se bautizó con todos los suyos.',
          cita: 'Hechos 16:33-34',
        },
      ],
    },
    {
      id: '10.3',
      titulo: 'Esperarse para comer',
      gancho: 'Llegas del trabajo a la fiesta, y ya están barriendo.',
      versiculos: ['1 Corintios 11:24', '1 Corintios 11:33'],
      lectura: [
        'En la bandeja queda una hoja de lechuga, la que estaba de adorno. «Hubieras llegado antes», te dicen. En la iglesia de Corinto pasaba algo parecido. Se reunían a cenar para recordar a Jesús, y cada quien empezaba con lo suyo. Unos se emborrachaban, y otros se quedaban con hambre. Pablo se enojó. Les contó otra vez la última cena de Jesús con sus amigos. Mira qué hace Él con el pan antes de darlo.',
        'Da gracias y lo parte. Era la noche en que iban a detenerlo, y Él lo sabía. Dice «por vosotros», que es «por ustedes»: le habla a la mesa entera. Desde entonces, los cristianos parten ese pan para recordarlo. Luego Pablo les explica a los de Corinto qué tienen que hacer la próxima vez que se junten a comer. ¿Es difícil?',
        'Que se esperen. Lo entiende una niña de cuatro años. Quizá los que llegaban tarde eran siempre los mismos. En aquella iglesia había esclavos, y un esclavo sale cuando lo dejan. Imagínalos en la puerta: adentro se ríen fuerte, y en la mesa ya no hay nada. A Pablo le dolía que, además del hambre, pasaran vergüenza. ¿A quién se espera en tu casa para servir, y a quién no?',
        'Si en tu iglesia no puedes tomar ese pan, o no te atreves, háblalo con alguien que te trate bien. Si lees en ese capítulo que algunos enfermaron por cenar así, Pablo habla de Corinto, y no de tu enfermedad. Si has dejado de beber, dilo antes: en muchas iglesias hay jugo de uva, o basta con el pan. Y si comes a solas casi siempre, quizá a dos puertas de la tuya alguien calienta también un solo plato.',
        'Las cartas de Pablo se leían en voz alta, con la gente reunida. Quizá la siguiente cena en Corinto fue así. La mesa está puesta, y a más de uno le suenan las tripas. Nadie toca el pan. Alguien se levanta, abre la puerta y mira si ya vienen los que faltan.',
      ],
      ideaClave: 'En la mesa de Jesús nadie empieza sin los demás.',
      nota: 'Se llama Cena del Señor, comunión o eucaristía. Para unas iglesias, ese pan es el cuerpo de Jesús; para otras, Él está presente de otra manera, o el pan lo recuerda. En todas se come porque Él lo pidió.',
      paraHoy: { texto: 'Espera a alguien para comer, o guárdale un plato.' },
      preguntas: [
        {
          texto: 'En 1 Corintios 11, Pablo se enoja con una iglesia por cómo cenan. ¿Qué pasaba?',
          opciones: ['Llegaban todos tarde', 'Unos comían y otros no', 'Nadie quería cocinar para tantos'],
          correcta: 1,
          explicacion:
            'Les dijo que así avergonzaban a quien no tenía nada. Quien tuviera prisa por comer, que comiera en su casa.',
          cita: '1 Corintios 11:22',
        },
        {
          texto: 'En 1 Corintios 11:24, Jesús parte un pan y lo da. ¿Para qué pide que sigan haciéndolo?',
          opciones: ['Para acordarse de Él', 'Para que les vaya bien', 'Para quedar en paz con todos'],
          correcta: 0,
          explicacion:
            'Eso quiere decir «en memoria de mí». Sus primeros seguidores lo hacían en las casas, y comían juntos con alegría.',
          cita: 'Hechos 2:46',
        },
        {
          texto: '¿Qué les pide Pablo, en 1 Corintios 11:33, a quienes se juntan a comer?',
          opciones: ['Que hablen menos', 'Que lleven más pan', 'Que se esperen'],
          correcta: 2,
          explicacion:
            'Así comen todos. Hasta Pedro dejó una vez de comer con unos, por miedo a lo que dirían otros. Pablo se lo reclamó en la cara.',
          cita: 'Gálatas 2:11-12',
        },
      ],
    },
    {
      id: '10.4',
      titulo: 'Cuando la iglesia te hirió',
      gancho: 'Suena una canción de aquella iglesia, y apagas la radio.',
      versiculos: ['Ezequiel 34:4 ;2', 'Ezequiel 34:11'],
      lectura: [
        'Das un rodeo para no pasar por delante de una puerta. Adentro cantan, y todavía te sabes la letra. Quizá allí te humillaron, te sacaron dinero, o contaron lo que habías dicho en secreto. Quizá te tocaron. El profeta Ezequiel tuvo que hablarles a los que mandaban en su pueblo. Los llama pastores, y a la gente, ovejas. «Enseñorearse» es portarse como si fueran los dueños. ¿Cómo las trataban?',
        'Con dureza y con violencia. Se bebían la leche, se vestían con la lana, y a la que tenía una pata rota no la vendaban. Si alguna vez te dijeron que quejarte de un pastor es quejarte de Dios, mira quién se queja en esta página. Es Dios, y no ha terminado. Ahora dice qué va a hacer Él. «Requerir» es ahí ir a buscar, y «reconocer», mirar de cerca a cada una. Fíjate en la palabra que repite.',
        '«Yo». Va Él a buscarlas. A aquellos pastores les quita el rebaño, y a ninguna oveja la manda de vuelta con ellos. Tú tampoco tienes que volver, aunque te lo pidan con un versículo, o con lágrimas. Puede que un día encuentres otra iglesia, donde te traten bien. Puede que ahora no puedas ni pensarlo. Dios no necesita que entres en ninguna para encontrarte.',
        'Si alguien de una iglesia te tocó, te pegó o te obligó a algo, eso es un delito, aunque hayan pasado años y aunque te pidiera perdón. La culpa no es tuya. No lo arregla una reunión de la iglesia: es para la policía y para un médico; si fue hace poco, hoy mismo. Ve con alguien que te crea. Si está pasando ahora, a ti o a otra persona, llama a emergencias. Y si piensas en morirte, no te quedes a solas: llama también.',
        'Hay quien extraña las canciones, o el café de después. ¿Qué extrañas tú, y qué no? Y si a ti no te pasó nada de esto, quizá te acuerdas de una silla que un día se quedó vacía. Más abajo, Ezequiel cuenta cómo van a estar las ovejas cuando Dios las encuentre. Duermen en medio del bosque, y nadie las asusta.',
      ],
      ideaClave: 'Dios se enoja con los pastores que hacen daño, y sale a buscar a la gente herida.',
      nota: 'Esto ha pasado en iglesias muy distintas, y en muchas hay también gente que cuida bien y que no se calla. Ninguna iglesia está por encima de la ley.',
      paraHoy: {
        texto: 'Si te pasó, cuéntaselo a alguien de fuera. Si no, pregunta por quien dejó de venir.',
      },
      preguntas: [
        {
          texto: 'En Ezequiel 34, unos pastores tratan mal a sus ovejas. ¿Qué hace Dios con ellos?',
          opciones: ['Les da otra oportunidad', 'Les manda más ayudantes', 'Les quita las ovejas'],
          correcta: 2,
          siFalla: 'No. Dios no las deja con quien les hizo daño.',
          explicacion:
            'Jesús dijo que un buen pastor da la vida por sus ovejas. El otro trabaja por la paga, y huye si ve al lobo.',
          cita: 'Juan 10:11-12',
        },
        {
          texto: 'En Ezequiel 34 hay ovejas heridas y perdidas. ¿Quién va a buscarlas?',
          opciones: ['Los mismos pastores', 'Dios', 'Nadie: tienen que volver ellas'],
          correcta: 1,
          siFalla: 'No. Ninguna tiene que volver con esos pastores.',
          explicacion: 'Va Él, y les venda las patas rotas. A la perdida no le pregunta por qué se fue.',
          cita: 'Ezequiel 34:16',
        },
        {
          texto: 'El líder de una iglesia abusó de una niña. ¿A quién se le cuenta?',
          opciones: ['A la policía', 'Sólo a los otros líderes', 'A nadie, para no dañar a la iglesia'],
          correcta: 0,
          siFalla: 'No. Un abuso se denuncia, lo haga quien lo haga.',
          explicacion:
            'A la policía, y a un médico. Una carta de la Biblia pide no ser cómplice de lo que se hace a oscuras, y sacarlo a la luz.',
          cita: 'Efesios 5:11',
        },
      ],
    },
    {
      id: '10.5',
      titulo: '¿Entienden lo que hice?',
      gancho: 'La basura está llena. Todos la aplastan un poco más, y se van.',
      versiculos: ['Juan 13:12', 'Juan 13:14'],
      lectura: [
        '¿Quién saca los pelos del desagüe en tu casa? Casi siempre es la misma persona, y casi nadie le da las gracias. En tiempos de Jesús se caminaba por la tierra, en sandalias, y lavar los pies de los demás era trabajo de sirvientes. La noche antes de morir, Jesús se levantó de la mesa, se ató una toalla a la cintura y les lavó los pies a sus amigos. Después les hizo una pregunta. Fíjate en dónde está cuando la hace.',
        'En la mesa, otra vez con ellos. Terminó, se puso la ropa y volvió a su sitio, porque Él también tenía uno. Pedro no había querido que le tocara los pies. Quizá le daba vergüenza ver a su maestro en el suelo. Jesús insistió: para estar con Él, primero había que dejarse lavar. Ahora les explica lo que ha hecho, y les pide algo. Busca si los pies los lava siempre la misma persona.',
        'No. Se los lavan «los unos a los otros»: hoy te toca a ti, y mañana a mí. Donde se agacha siempre la misma persona, falta la mitad. A lo mejor eres tú, y llevas años sirviendo la sopa y sentándote cuando ya está fría. Entonces esta lección es para los demás. A ti te toca la parte de Pedro, que es la difícil: quedarte en la silla.',
        'Jesús se agachó porque quiso. Sabía quién era, y nadie lo obligaba. Si a ti te hacen servir con gritos, con golpes o con miedo, eso es otra cosa, aunque te la expliquen con la Biblia. Puedes irte. Cuéntaselo a alguien de fuera que te crea y, si hay peligro, llama a emergencias.',
        'Jesús preguntó si lo entendían, y Juan no cuenta si alguien contestó. ¿Qué entiendes tú? Les lavó los pies a todos, también a Judas, que un rato después salió para entregarlo. Eran doce amigos, veinticuatro pies y una sola toalla. Al último quizá le quedaron un poco mojados.',
      ],
      ideaClave: 'El que más mandaba se agachó a lavarles los pies.',
      nota: 'En unas iglesias, la gente se lava los pies como aquella noche; en otras lo hace el sacerdote una vez al año, y en otras no se hace. En todas se entiende que Jesús pide servirse unos a otros.',
      paraHoy: { texto: 'Haz la tarea que nadie quiere. Si siempre la haces tú, pídesela a otra persona.' },
      preguntas: [
        {
          texto: 'En Juan 13, Jesús se levanta de la mesa y se ata una toalla. ¿Qué va a hacer?',
          opciones: [
            'Lavar los pies a sus amigos',
            'Recoger los platos de la cena',
            'Servir otra vez el vino',
          ],
          correcta: 0,
          explicacion:
            'Lavar pies era trabajo de sirvientes, y lo hizo Él. Pocos días antes, María le había puesto perfume en los suyos.',
          cita: 'Juan 12:3',
        },
        {
          texto: 'En Juan 13, Pedro no quiere que Jesús le lave los pies. ¿Qué hace Jesús?',
          opciones: ['Pasa al siguiente', 'Le da la toalla a otro', 'Insiste'],
          correcta: 2,
          explicacion:
            'Le explicó por qué, y entonces fue Pedro quien pidió más: que le lavara también las manos y la cabeza.',
          cita: 'Juan 13:9',
        },
        {
          texto:
            'Jesús pide, en Juan 13:14, lavarse los pies unos a otros. En una casa sirve siempre la madre. ¿Qué falta?',
          opciones: ['Que lo haga con alegría', 'Que la sirvan a ella', 'Que enseñe a su hija a servir'],
          correcta: 1,
          siFalla: 'No. Ella ya sirve bastante: les toca a los demás.',
          explicacion:
            'Jesús habló de un señor que llega de una boda, sienta a la mesa a sus sirvientes y les sirve él.',
          cita: 'Lucas 12:37',
        },
      ],
    },
  ],
}
