/*
 * Holds the text of a course module on doubt, fear, hard decisions, curses and sleepless nights,
 * again as a single typed constant that only supplies data. A lesson raises a question before a
 * Bible reference and answers it at the start of the next paragraph, so prose and references work
 * as a pair. The questions then return to the story, and in each lesson the last one moves it to a
 * present-day situation. Their explanations usually bring in a further passage through cita, so
 * the explanation and its reference have to be edited together.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * Lesson length varies: 6.2 and 6.3 have four paragraphs and the others five, so nothing reading
 * lectura may assume a fixed count. nota appears only in 6.3 and 6.4, where churches differ in
 * practice, and alarma only in 6.5, so both can be absent. That alarm's hora is a 24-hour string,
 * '21:30', and its repeticion 'varios' agrees with 'Unas noches' in porque; change them together.
 * Lesson 6.5 also quotes the label «Necesito ayuda ahora» in Juntos, so renaming it there would
 * leave a reader in distress looking for words that are no longer on screen.
 */
export const MODULO_6: ModuloEscrito = {
  titulo: 'Dudas y miedos',
  emoji: '🌙',
  versiculoClave: 'Salmos 56:3',
  lecciones: [
    {
      id: '6.1',
      titulo: 'Creo, ayúdame',
      gancho: 'Dos casillas, «sí» y «no», y el lápiz en el aire.',
      versiculos: ['Marcos 9:24', 'Lucas 17:5'],
      lectura: [
        'Un papel te pregunta si crees en Dios: sí o no. Hay días en que marcarías las dos casillas. En un día así, un padre fue a buscar a Jesús. Su hijo tenía ataques desde pequeño, y muchas veces había caído en el fuego. Los amigos de Jesús no habían podido curarlo. El padre pidió ayuda, «si puedes», y Jesús le habló de creer. «Incredulidad» es no creer. Fíjate en lo que contesta el padre, a un lado y al otro de la coma.',
        'A un lado, que cree. Al otro, que no, y que lo ayude con eso. Lo gritó delante de toda la gente. Jesús no le dijo que volviera cuando estuviera seguro: curó a su hijo en ese momento. Otra vez fueron los apóstoles quienes pidieron algo. Así se llama a los doce amigos que Jesús eligió para mandarlos a hablar de Él. Vivían a su lado. ¿Qué podía faltarles?',
        'Fe. La que tenían no les alcanzaba. Jesús les contestó con un grano de mostaza, que se pierde entre las rayas de la mano, y les dijo que una fe de ese tamaño ya puede mucho. Así que, si a media oración te preguntas si hay alguien escuchando, no hace falta que lo disimules. Puedes preguntárselo a Él.',
        'Marcos cuenta que a aquel muchacho lo tiraba al suelo un espíritu. No lo cuenta de ti, ni de tu familia; si alguien te lo dice, no le creas. Los ataques los trata un médico, y la medicina no se deja. Mientras dura un ataque, pon a la persona de lado y no le metas nada en la boca. Si pasa de cinco minutos, llama a emergencias. Hay familias que oran mucho, y los ataques siguen. No es por falta de fe.',
        '¿Qué pondrías tú antes de la coma? ¿Y después? Puede que un lado te salga mucho más largo que el otro. Aquel día, Jesús tomó al muchacho de la mano, y él se puso de pie. Había rodado por el suelo. Quizá su padre le sacudió la tierra de la ropa, con las manos temblando todavía.',
      ],
      ideaClave: 'Se puede creer y dudar en la misma frase. Jesús ayudó al que la dijo.',
      paraHoy: { texto: 'Ora con la duda dentro: «Esto lo creo. Esto no lo veo claro».' },
      preguntas: [
        {
          texto: 'En Marcos 9, Jesús le habla de creer al padre de un muchacho enfermo. ¿Qué contesta él?',
          opciones: [
            'Que cree, y que le falta fe',
            'Que creerá cuando vea sano a su hijo',
            'Que ha creído toda la vida',
          ],
          correcta: 0,
          explicacion:
            'Creía y dudaba a la vez, y Jesús lo ayudó. Antes había dicho «ayúdanos», y no «ayúdalo»: quien cuida también necesita ayuda.',
          cita: 'Marcos 9:22',
        },
        {
          texto: 'En Lucas 17:5, los apóstoles le piden algo a Jesús. ¿Qué es?',
          opciones: ['Un día de descanso', 'Más fe', 'Una casa para todos'],
          correcta: 1,
          explicacion:
            'La fe que tenían no les alcanzaba. Jesús les habló de un grano de mostaza, que da una planta con sombra para los pájaros.',
          cita: 'Marcos 4:32',
        },
        {
          texto: 'Una niña tiene ataques, como el muchacho de Marcos 9. ¿Qué necesita?',
          opciones: ['Que su familia tenga más fe', 'Que no se entere nadie', 'Que la vea un médico'],
          correcta: 2,
          siFalla: 'No es falta de fe, ni algo que esconder.',
          explicacion:
            'Jesús le preguntó al padre desde cuándo le pasaba eso a su hijo. Un médico también empieza por ahí.',
          cita: 'Marcos 9:21',
        },
      ],
    },
    {
      id: '6.2',
      titulo: 'Tomás siguió ahí',
      gancho: 'Faltas un día, y justo ese día pasa todo.',
      versiculos: ['Juan 20:25 .2', 'Juan 20:26 .1'],
      lectura: [
        '«¡No sabes lo que te perdiste!». Te lo dicen todos a la vez, y tú sólo habías salido un rato. A Tomás le pasó. Habían matado a Jesús, y sus amigos estaban juntos, con las puertas cerradas por miedo. De pronto lo vieron vivo, allí en medio. Tomás no estaba. Después se lo contaron, felices, y él no pudo creerlo. Lee qué necesita para creer.',
        'Ver las heridas y tocarlas. No pedía mucho más de lo que habían tenido los otros: a ellos, Jesús les había enseñado las manos. Pasaron ocho días. Son muchas comidas con gente que está contenta por algo que tú no ves. Tomás podía haberse ido a su casa, y ellos podían haberse cansado de él. Busca dónde está cuando Jesús vuelve.',
        'Con ellos. Las puertas estaban cerradas otra vez, y Tomás, con su duda, estaba del lado de adentro. Jesús le ofreció justo lo que había pedido: que mirara, que acercara el dedo. Le pidió que creyera. Juan no dice si Tomás llegó a tocarlo. Dice que lo llamó su Señor y su Dios. Entonces Jesús se acordó de quienes iban a creer sin haber visto nada, y los llamó felices.',
        'Quizá tú llevas mucho más de ocho días sin verlo claro. ¿Con quién puedes hablar de eso? Si en tu casa o en tu iglesia te regañan por preguntar, prueba con otra persona. Hay gente que escucha una duda entera sin ponerse a arreglarla. Un tiempo después, Pedro dijo que se iba a pescar. Unos cuantos dijeron que iban con él. Uno era Tomás.',
      ],
      ideaClave: 'Tomás pasó ocho días dudando, y siguió con sus amigos.',
      paraHoy: { texto: 'Cuéntale una duda a alguien que no se asuste.' },
      preguntas: [
        {
          texto: 'En Juan 20, unos amigos le cuentan a Tomás que Jesús vive. ¿Qué contesta él?',
          opciones: ['Que ya se lo imaginaba', 'Que no se lo digan a nadie', 'Que sin verlo no lo cree'],
          correcta: 2,
          explicacion:
            'Quería ver las heridas y tocarlas. No era un cobarde: una vez, cuando ir con Jesús era peligroso, dijo que iría aunque lo mataran.',
          cita: 'Juan 11:16',
        },
        {
          texto: 'En Juan 20, Tomás no cree lo que le cuentan sus amigos. ¿Dónde está ocho días después?',
          opciones: ['Con ellos, en la casa', 'En el camino, de vuelta a su pueblo', 'Junto a la tumba'],
          correcta: 0,
          explicacion:
            'Dudaba, y seguía con sus amigos. Jesús entró y les deseó paz a todos. Después habló con Tomás de lo que había pedido.',
          cita: 'Juan 20:26-27',
        },
        {
          texto: 'Una amiga ya no sabe si cree en Dios. Si te acuerdas de Tomás, en Juan 20, ¿qué haces?',
          opciones: [
            'Pedirle que no hable de eso',
            'Seguir invitándola como siempre',
            'Esperar a que se le pase para verla',
          ],
          correcta: 1,
          explicacion:
            'A Tomás nadie lo dejó fuera. En Mateo, algunos tienen a Jesús delante y todavía dudan. Él les encarga lo mismo que a los demás.',
          cita: 'Mateo 28:17',
        },
      ],
    },
    {
      id: '6.3',
      titulo: 'No sé qué hacer',
      gancho: '«¿Y ahora qué hacemos?». La pregunta es para ti.',
      versiculos: ['2 Crónicas 20:12 :2-', 'Proverbios 15:22'],
      lectura: [
        'A media cena empieza a gotear el techo. Todos te miran, y tú sabes lo mismo que el gato. Al rey Josafat lo miraba un país entero. Venía contra ellos un ejército mucho más grande que el suyo, y la gente se había juntado en el templo, con los niños. El rey tenía miedo. Se puso de pie y habló con Dios, en voz alta. Fíjate en el plan que le presenta.',
        'No hay plan. Lo oyeron todos, y siguieron allí, de pie. La respuesta salió de entre la gente: un hombre llamado Jahaziel les dijo, de parte de Dios, que no tuvieran miedo, y que no les tocaría pelear. Y a la mañana siguiente, el rey le pidió consejo a su pueblo. Un proverbio explica por qué conviene. «Pensamientos» son aquí los planes. ¿Cuándo se echan a perder?',
        'Cuando no se pregunta a nadie. Preguntar y no hacer caso tampoco sirve, y Josafat lo sabía. Años antes, otro rey lo había invitado a una guerra. Cuatrocientos hombres dijeron que Dios estaba de acuerdo; era lo que aquel rey quería oír. Uno solo dijo que no, y lo metieron en la cárcel. Josafat fue a la guerra de todos modos, y por poco no vuelve.',
        'Puede que alguien te diga: «Dios me mostró lo que tienes que hacer». O que tengas un sueño, o que abras la Biblia al azar y parezca una respuesta. No hay que decidir esa noche. Háblalo con quien te quiera bien y no gane nada con lo que elijas. ¿Quién te ha dicho que no alguna vez, y tenía razón? Y si tampoco sabe, ya son dos debajo de la gotera, sin contar al gato.',
      ],
      ideaClave: 'Un rey reconoció delante de todos que no sabía qué hacer, y ésa fue su oración.',
      nota: 'Unas iglesias esperan que Dios guíe también con sueños o señales; otras, sobre todo con la Biblia y el buen juicio. En todas se aconseja hablarlo con otras personas antes de decidir.',
      paraHoy: {
        texto: 'Si tienes que decidir algo grande, pregunta antes a dos personas que te quieran bien.',
      },
      preguntas: [
        {
          texto: 'En 2 Crónicas 20, el rey Josafat tiene miedo y ora delante de su pueblo. ¿Qué reconoce?',
          opciones: ['Que ya no cree en Dios', 'Que no sabe qué hacer', 'Que prefiere que mande otro'],
          correcta: 1,
          explicacion:
            'Ni el rey tenía un plan, y lo dijo en voz alta. Lo oyeron familias enteras, con los niños. Y se quedaron allí con él.',
          cita: '2 Crónicas 20:13',
        },
        {
          texto: 'Según Proverbios 15:22, ¿cuándo salen mal los planes?',
          opciones: ['Cuando no se pide consejo', 'Cuando se empiezan tarde', 'Cuando los hace gente joven'],
          correcta: 0,
          explicacion:
            'Entre varios se ve mejor. El rey Josafat habló con su pueblo, y después puso a unos cuantos a cantar delante del ejército.',
          cita: '2 Crónicas 20:21',
        },
        {
          texto: 'Alguien te dice: «Dios me mostró que vendas tu casa». ¿Qué haces primero?',
          opciones: [
            'Venderla antes de que cambie el precio',
            'Pedirle a esa persona otra señal',
            'Hablarlo con quien te quiere bien',
          ],
          correcta: 2,
          siFalla: 'No. Lo que otra persona vio no decide por ti.',
          explicacion:
            'Una carta de la Biblia pide no despreciar esas palabras, y también examinarlas y quedarse con lo bueno.',
          cita: '1 Tesalonicenses 5:20-21',
        },
      ],
    },
    {
      id: '6.4',
      titulo: 'Si te desearon un mal',
      gancho: '«Te vas a acordar de mí», te dijeron. Y te acuerdas.',
      versiculos: ['Proverbios 26:2', 'Romanos 8:39'],
      lectura: [
        'A muchos bebés les atan un hilo rojo en la muñeca, por si alguien los mira con envidia. Lo ata quien los quiere y tiene miedo por ellos. La Biblia conoce ese miedo. Una maldición es desearle un mal a alguien, a gritos o a escondidas. Un proverbio habla de la que te echan «sin causa», cuando no has hecho nada. ¿Con qué animales la compara?',
        'Con dos pájaros que pasan por encima del techo y siguen. Puede que pienses: «Yo sí hice algo». Pablo también: había hecho daño a mucha gente. En una carta puso una lista de lo que no puede separarnos de Dios: la muerte, los ángeles, los poderes que no se ven, lo de ahora, lo que vendrá. Al final parece que no quiere dejar nada fuera. «Criatura» es todo lo que existe, menos Dios. Mira si se le olvidó algo.',
        'Nada. ¿A qué le tienes miedo tú? Búscale sitio en la lista. Cabe una persona que te odie, cabe lo que te haya dicho, y cabe lo que aparezca una mañana en tu puerta. Nada de eso puede hacer que Dios deje de quererte. La carta no promete que todo vaya a ir bien. Se enferma una niña, se pierde un trabajo, se seca la planta de la entrada. Pasa en todas las casas, y no prueba que alguien te haya hecho un mal.',
        'Si tienes miedo, es de verdad, y nadie tiene por qué reírse. Ora, o pide que oren contigo. No le pagues a nadie por quitarte un mal: hay quien vive de ese miedo. Si te duele el cuerpo, ve al médico, y no dejes la medicina. Y si quien te desea un mal te amenaza, te sigue o te espera en la calle, díselo hoy a alguien que te crea, y llama a emergencias.',
        'Una vez, un rey quiso pagarle a un hombre llamado Balaam para que maldijera a un pueblo entero. Lo subió a un monte, luego a otro, y luego a otro. Las tres veces, Dios le puso a Balaam una bendición en la boca. El rey daba palmadas de rabia. Abajo, entre las tiendas de aquella gente, quizá alguien estaba acostando a un niño, y no se enteró de nada.',
      ],
      ideaClave: 'Ninguna maldición puede apartarte del amor de Dios.',
      nota: 'Unas iglesias piden protección con agua bendita o poniendo las manos; otras, sólo con palabras. En cualquiera se puede orar sin pagar y sin dejar la medicina.',
      paraHoy: { texto: 'Antes de dormir, dile a Dios a qué le tienes miedo, con su nombre.' },
      preguntas: [
        {
          texto:
            'Proverbios 26:2 habla de una maldición contra alguien que no hizo nada. ¿Con qué la compara?',
          opciones: [
            'Con una piedra en el zapato',
            'Con pájaros que pasan volando',
            'Con una nube de tormenta',
          ],
          correcta: 1,
          explicacion:
            'Pasan y no se quedan. Jesús también habló de pájaros pequeños: dijo que Dios no se olvida de ninguno.',
          cita: 'Lucas 12:6',
        },
        {
          texto: 'Según Romanos 8:39, ¿qué puede apartarte del amor de Dios?',
          opciones: ['La envidia de mucha gente', 'Un mal hecho a escondidas', 'Nada de lo que existe'],
          correcta: 2,
          siFalla: 'No. Eso tampoco puede apartarte de su amor.',
          explicacion: 'Unas líneas antes, Pablo nombra el hambre y el peligro. Había pasado por los dos.',
          cita: 'Romanos 8:35',
        },
        {
          texto: 'Te dicen que tienes una maldición, y que te la quitan por dinero. ¿Qué haces?',
          opciones: [
            'No pagas, y se lo cuentas a alguien',
            'Pagas la mitad, para probar si funciona',
            'Buscas a quien lo haga por menos',
          ],
          correcta: 0,
          siFalla: 'No pagues nada, ni a esa persona ni a otra.',
          explicacion:
            'Un mago le ofreció dinero a Pedro por el poder de Dios. Pedro se enojó: lo que Dios regala no se compra.',
          cita: 'Hechos 8:20',
        },
      ],
    },
    {
      id: '6.5',
      titulo: 'A las tres de la mañana',
      gancho: 'Son las 03:07, y te acuerdas de una tontería que dijiste hace nueve años.',
      versiculos: ['Salmos 4:8', 'Mateo 6:34'],
      lectura: [
        'El refrigerador hace un ruido y se calla. Toda la calle duerme, menos tú. Repasas el recibo de la luz, la tos de alguien, aquella tontería. A esa hora todo se ve más grande. David también tenía en qué pensar cuando hizo el salmo 4: había gente que hablaba mal de él. En la última línea ya va camino de la cama. Mira qué dos cosas piensa hacer allí.',
        'Acostarse y dormir. En el salmo, aquella gente no se ha callado todavía. David la deja en manos de Dios, y cierra los ojos. Siglos después, Jesús habló con personas que se preguntaban qué iban a comer. «Congojarse» es angustiarse, y «afán» son las preocupaciones de cada día. Busca si les promete que mañana no habrá problemas.',
        'No. Dice que mañana traerá los suyos. Pero llegarán con luz, con el banco abierto y con alguien que conteste el teléfono. A las tres de la mañana se arregla muy poco. Se puede apuntar, eso sí, y entonces se acuerda el papel. Otro salmo cuenta que Dios no duerme. Alguien se queda despierto, y no tienes que ser tú. Y si te toca a ti, por un bebé o por un turno de noche, Él te acompaña.',
        'Hay noches que no caben en un papel. Si llevas dos semanas durmiendo mal, o si el miedo te deja sin aire, díselo a un médico. Si te duele el pecho, llama a emergencias. Y si piensas en morirte, o te da miedo alguien de tu casa, no esperes a que amanezca: llama ahora. El número sale en Juntos, al tocar «Necesito ayuda ahora».',
        '¿Qué pondrías en tu papel? Déjalo en la cocina y léelo por la mañana, mientras se calienta el agua. Puede que una cosa se arregle con una llamada. Puede que otra siga igual de grande, y haya que contársela a alguien. Y a lo mejor hay una línea que no entiendes ni tú, porque la escribiste a oscuras.',
      ],
      ideaClave: 'Lo de mañana se atiende mañana. Esta noche puedes dejárselo a Dios.',
      paraHoy: {
        texto: 'Apunta lo que te preocupa y deja el papel lejos de la cama.',
        alarma: {
          icono: '📝',
          nombre: 'Papel y lápiz',
          hora: '21:30',
          min: 5,
          categoria: 'descanso',
          repeticion: 'varios',
          porque: 'Unas noches, para que el papel se acuerde por ti.',
        },
      },
      preguntas: [
        {
          texto: 'En el salmo 4 hay gente que habla mal de David. ¿Qué hace él al llegar la noche?',
          opciones: ['Se acuesta y duerme', 'Sale a buscarlos', 'Se queda vigilando la puerta'],
          correcta: 0,
          explicacion:
            'Se fía de Dios, y cierra los ojos. En el salmo de antes huye de su propio hijo, y también consigue dormir.',
          cita: 'Salmos 3:5',
        },
        {
          texto: 'En Mateo 6:34, Jesús habla del día de mañana. ¿Qué dice que traerá?',
          opciones: ['La solución de todo', 'Sus propios problemas', 'Lo mismo que ayer'],
          correcta: 1,
          explicacion:
            'Mañana habrá problemas, y pide no cargarlos desde hoy. Poco antes dice que Dios ya sabe lo que necesitamos.',
          cita: 'Mateo 6:32',
        },
        {
          texto: 'Un amigo lleva dos semanas casi sin dormir, por una preocupación. ¿Qué le dices?',
          opciones: [
            'Que ore con más fe y se le pasará',
            'Que a todo el mundo le ocurre',
            'Que lo acompañas al médico',
          ],
          correcta: 2,
          siFalla: 'No es falta de fe, y no tiene que aguantarlo.',
          explicacion:
            'Dos semanas así son para ir al médico. Pablo también pasó muchas noches sin dormir, y lo escribió en una carta.',
          cita: '2 Corintios 11:27',
        },
      ],
    },
    {
      id: '6.6',
      titulo: '¿Por qué dudaste?',
      gancho: '«Te lo dije» siempre puede esperar un poco.',
      versiculos: ['Mateo 14:30', 'Mateo 14:31'],
      lectura: [
        'Se rompe una bolsa en la calle, y salen rodando las naranjas. Una persona explica que esa bolsa no aguantaba nada. Otra ya está en el suelo, juntando naranjas. Una noche de viento, los amigos de Jesús iban en una barca, y Él se les acercó caminando sobre el lago. Gritaron, porque les pareció un fantasma. Cuando supieron quién era, Pedro quiso ir hasta Él, y dio unos pasos. Lee qué lo asustó.',
        'El viento. Ya soplaba cuando Pedro bajó de la barca; el miedo le llegó después, por el camino. Pidió ayuda con dos palabras. En el versículo que sigue, «luego» quiere decir «enseguida», y «trabó de él», que lo agarró. Jesús hace algo, y también pregunta algo. ¿Qué va primero?',
        'La mano. Cuando Pedro oye la pregunta, Jesús ya lo tiene agarrado. Lo de «poca fe» se lo dice al único que había bajado de la barca. No sabemos con qué voz. Prueba a leerlo como lo diría alguien que no piensa soltarte. La Biblia no cuenta que Pedro contestara. ¿Qué contestarías tú? Puede ser «porque pedí algo y no llegó», o «porque tuve miedo», o «no sé».',
        'Quizá un día gritaste por alguien, y la mano no llegó a tiempo. Si fue así, esta historia duele, y puedes dejarla aquí. No fue por falta de fe, ni tuya ni de esa persona. Por qué no llegó, no lo sé. Si la pena no te deja comer o dormir, díselo a un médico. Y si esta noche te hace falta una mano a ti, llama a alguien. Pedro no explicó nada: pidió ayuda.',
        'Las naranjas ya están en otra bolsa, y ahora sí se puede hablar de bolsas. O del precio de las naranjas. Pedro y Jesús seguían en medio del lago, y el viento sólo paró cuando subieron a la barca. El camino de vuelta lo hicieron con el viento encima, y juntos.',
      ],
      ideaClave: 'Jesús le dio la mano primero. La pregunta vino después.',
      paraHoy: { texto: 'Ayuda a alguien en algo antes de darle un consejo.' },
      preguntas: [
        {
          texto: 'En Mateo 14, Pedro camina hacia Jesús sobre el agua y se asusta. ¿Qué hace Jesús primero?',
          opciones: ['Le pregunta por qué duda', 'Lo agarra con la mano', 'Manda callar al viento'],
          correcta: 1,
          explicacion:
            'La mano va primero, y luego la pregunta. El viento paró después, cuando los dos ya habían subido a la barca.',
          cita: 'Mateo 14:32',
        },
        {
          texto: 'En Mateo 14, Pedro ya está caminando sobre el agua. ¿Qué le da miedo?',
          opciones: ['La fuerza del viento', 'Lo oscuro que está todo', 'Que los demás se rían de él'],
          correcta: 0,
          explicacion:
            'Vio lo fuerte que soplaba. Un rato antes se habían asustado de Jesús, y Él les dijo enseguida quién era.',
          cita: 'Mateo 14:27',
        },
        {
          texto:
            'Una amiga se quedó sin dinero por un mal negocio. Si haces como Jesús en Mateo 14, ¿por dónde empiezas?',
          opciones: ['Por explicarle en qué se equivocó', 'Por esperar a que aprenda', 'Por darle una mano'],
          correcta: 2,
          explicacion:
            'Jesús agarró a Pedro antes de preguntarle nada. Y una carta dice que a quien tiene hambre no le sirve que sólo le desees suerte.',
          cita: 'Santiago 2:15-16',
        },
      ],
    },
  ],
}
