/*
 * Holds the text of a six-lesson unit on grief, illness and unanswered prayer as one typed
 * constant, pure data with nothing executed beyond building the object. In each lesson the first
 * two reading paragraphs send the learner to the two listed verses in turn, and the following
 * paragraph opens with what was to be found there. The quiz then returns to the same stories, and
 * its explanations usually add a further verse. Advice to seek a doctor, a trusted person or
 * emergency services is woven into the readings themselves, so shortening a paragraph can remove
 * it.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * `siFalla` is optional and holds one reply for both wrong options, so it has to fit either: in
 * the first question of 4.2, 'Ni le pide que pare, ni le da explicaciones' rejects options 1 and 2
 * together, while `correcta` is 0. Recheck it whenever the options change. `alarma` is optional
 * too and appears just in 4.1, where 22:00 with `repeticion` 'uno' matches the task of going to
 * bed earlier; its `porque` must stay consistent with both. The third paragraph of 4.3 quotes the
 * on-screen label «Necesito ayuda ahora» in Juntos, so renaming that label means editing this
 * string, which no type check would catch.
 */
export const MODULO_4: ModuloEscrito = {
  titulo: 'Cuando duele',
  emoji: '🕯',
  versiculoClave: 'Salmos 34:18',
  lecciones: [
    {
      id: '4.1',
      titulo: 'Pan y sueño',
      gancho: '¿Qué cenaste anoche?',
      versiculos: ['1 Reyes 19:5', '1 Reyes 19:7'],
      lectura: [
        'A veces el arroz está hecho, y no quedan fuerzas ni para servirse un plato. Así llegó Elías al desierto. Hablaba de parte de Dios, y una reina había jurado matarlo. Caminó un día entero, se sentó debajo de un enebro, que es un arbusto, y le pidió a Dios morirse. Si tú también piensas en morirte, llama ahora a emergencias, o a alguien que pueda ir a verte, y no pases la noche a solas. Elías se quedó dormido. Mira para qué lo despiertan.',
        'Para comer. Junto a su cabeza había un pan hecho en las brasas, y agua. El ángel no le preguntó qué le pasaba ni le dio consejos. Elías comió, bebió y se volvió a dormir, y el ángel lo dejó. Más tarde vino otra vez, lo tocó y le dijo que comiera otra vez. Busca la razón que le da.',
        'Le queda mucho camino. Elías comió, y aquello le alcanzó para andar cuarenta días, hasta un monte. Sólo allí le preguntó Dios qué hacía. Entonces Elías contó que se había quedado solo y que lo buscaban para matarlo. Dios lo escuchó, y lo mandó a buscar a un hombre llamado Eliseo. Lo encontró arando un campo. Desde ese día fueron dos.',
        '¿Quién te llevó alguna vez un plato de comida sin hacerte preguntas? Si llevas semanas sin hambre, o sin poder dormir, díselo a un médico: eso tiene tratamiento. Si hoy no puedes cocinar, o no hay con qué, avisa a alguien. A Elías le pusieron el pan al lado mientras dormía.',
      ],
      ideaClave: 'Cuando Elías no podía más, Dios le dio pan y lo dejó dormir.',
      paraHoy: {
        texto: 'Come algo caliente y acuéstate media hora antes.',
        alarma: {
          icono: '😴',
          nombre: 'Acostarme media hora antes',
          hora: '22:00',
          min: 10,
          categoria: 'descanso',
          repeticion: 'uno',
          porque: 'Lo que falte puede esperar a mañana.',
        },
      },
      preguntas: [
        {
          texto: 'En 1 Reyes 19, Elías ya no puede más y se queda dormido. ¿Qué le dice el ángel?',
          opciones: ['Que vuelva con su criado', 'Que ore un rato más', 'Que se levante a comer'],
          correcta: 2,
          explicacion:
            'Lo primero fue comer. El pan y el agua ya estaban allí, junto a su cabeza: no tuvo que ir a buscarlos.',
          cita: '1 Reyes 19:6',
        },
        {
          texto: 'En 1 Reyes 19, un ángel despierta a Elías, y él come por primera vez. ¿Qué hace después?',
          opciones: ['Se vuelve a dormir', 'Sigue su camino', 'Le cuenta lo que le pasa'],
          correcta: 0,
          explicacion:
            'Aún no podía más, y el ángel lo dejó dormir. Luego lo despertó otra vez. Tras esa segunda comida, Elías caminó cuarenta días.',
          cita: '1 Reyes 19:8',
        },
        {
          texto: 'Alguien a quien quieres lleva semanas sin comer ni dormir bien. ¿Qué necesita primero?',
          opciones: [
            'Que le expliquen qué hizo mal',
            'Comida, compañía y un médico',
            'Que no le hablen unos días',
          ],
          correcta: 1,
          siFalla: 'No. Necesita que lo cuiden y que no lo dejen a solas.',
          explicacion:
            'Elías comió y durmió primero. Lo que le pasaba lo contó semanas después, en un monte, y Dios lo escuchó.',
          cita: '1 Reyes 19:10',
        },
      ],
    },
    {
      id: '4.2',
      titulo: 'Jesús lloró',
      gancho: 'Algunos números se guardan, aunque ya nadie conteste.',
      versiculos: ['Juan 11:35', 'Salmos 56:8 :2-'],
      lectura: [
        'A veces se guarda un mensaje de voz de veinte segundos, sólo por volver a oír a quien lo grabó. Lázaro, un amigo de Jesús, llevaba cuatro días enterrado cuando Él llegó. Marta y María, las hermanas de Lázaro, le reclamaron lo mismo: que no hubiera estado allí. Con Marta, Jesús habló. María se lo dijo llorando, y Él preguntó dónde lo habían puesto. Mira qué hizo después.',
        'Lloró. Antes de ponerse en camino había dicho que iba a despertar a Lázaro, y aun así lloró. Un rato más tarde, Lázaro salió vivo de la tumba. Si se te murió alguien, no volvió como Lázaro, y no sé explicarte por qué. En un salmo de cuando lo atraparon sus enemigos, David le pide a Dios que le guarde algo en una redoma, que es un frasco. ¿Qué será?',
        'Sus lágrimas. En un frasco se guarda lo que no se quiere perder: la miel, un perfume, las semillas para otro año. Quizá te dijeron: «No llores, que ya descansa». A María, Jesús no le pidió que parara. Lloró a su lado. Y si las lágrimas no te salen, no quiere decir que quisieras menos. A veces tardan.',
        'Si desde esa muerte no comes, o quisieras irte tú también, díselo hoy a alguien que pueda quedarse contigo, o llama a emergencias. Y cuando tengas ganas, acuérdate de esa persona en un día cualquiera. ¿Qué decía siempre? ¿Qué canción cantaba mal? Puede que te rías y llores a la vez. Esas lágrimas también caben en el frasco.',
      ],
      ideaClave: 'Jesús sabía que su amigo volvería a vivir, y aun así lloró.',
      paraHoy: { texto: 'Si extrañas a alguien, di su nombre en voz alta.' },
      preguntas: [
        {
          texto: 'En Juan 11, María llora delante de Jesús por la muerte de su hermano. ¿Qué hace Él?',
          opciones: ['Llora también', 'Le pide que se calme', 'Le explica por qué tardó'],
          correcta: 0,
          siFalla: 'No. Ni le pide que pare, ni le da explicaciones.',
          explicacion:
            'Lloró con ella. La gente que estaba allí lo vio, y dijo que se notaba cuánto quería a Lázaro.',
          cita: 'Juan 11:36',
        },
        {
          texto: 'En Juan 11, Jesús llora antes de llegar a la tumba de Lázaro. ¿Qué va a hacer allí?',
          opciones: ['Despedirse de su amigo', 'Dejar flores y perfume', 'Devolverle la vida'],
          correcta: 2,
          explicacion:
            'Antes de ponerse en camino ya había dicho que iba a despertarlo. Sabía cómo iba a terminar, y le dolió igual.',
          cita: 'Juan 11:11',
        },
        {
          texto: 'En el salmo 56, David le pide a Dios que le guarde algo en un frasco. ¿Qué es?',
          opciones: ['Sus ahorros', 'Sus lágrimas', 'El aceite de su lámpara'],
          correcta: 1,
          explicacion:
            'No quiere que se pierda ni una lágrima. En el mismo versículo dice que Dios ha contado cada vez que tuvo que huir.',
          cita: 'Salmos 56:8',
        },
      ],
    },
    {
      id: '4.3',
      titulo: 'Reclamarle a Dios',
      gancho: 'Quizá alguna noche le hablaste al techo, y no fue con buenas palabras.',
      versiculos: ['Salmos 13:1 .2-', 'Salmos 88:18'],
      lectura: [
        '«A Dios no se le reclama». Se oye en los velorios y en los pasillos de los hospitales, y quien lo dice casi siempre quiere ayudar. David le reclamó, y además lo dejó escrito. Un enemigo le estaba ganando, y él pasaba los días con angustia, dándole vueltas a todo. Su salmo 13 no empieza con un saludo. ¿Qué pregunta repite?',
        '«¿Hasta cuándo?». La hace cuatro veces en dos versículos. El salmo es corto, y al final David ya quiere cantar. A veces pasa eso: lo dices todo y respiras mejor. Otras veces no pasa. El salmo 88 es de Hemán, que sufría desde joven. Oraba de día, de noche y al amanecer. Ve a su última línea, y fíjate en la palabra con la que acaba.',
        'Tiniebla, que es oscuridad. Después no hay nada. Hemán le dijo a Dios que lo había dejado sin amigos, y en el salmo Dios no contesta. Si tú también estás a oscuras, y te viene la idea de hacerte daño, llama a emergencias: contestan a cualquier hora. El número sale en Juntos, al tocar «Necesito ayuda ahora».',
        'Ese salmo se cantaba: lo dice el título. Quizá lo cantaba también gente que ese día estaba bien. ¿Qué línea pondrías tú? Puede ser una sola, y con enojo. Durante siglos, los salmos se copiaron a mano. Imagina a alguien que copia el de Hemán y llega a la última palabra. Le queda tinta, y le queda sitio en la hoja. Y ahí deja la pluma.',
      ],
      ideaClave: 'En la Biblia hay gente que le reclama a Dios, y nadie arrancó esas páginas.',
      paraHoy: { texto: 'Dile a Dios tu queja tal como te salga, sin arreglarla.' },
      preguntas: [
        {
          texto: 'En el salmo 13, David le reclama a Dios. ¿Qué pregunta repite?',
          opciones: ['¿Por qué a mí?', '¿Hasta cuándo?', '¿Quién me ayudará?'],
          correcta: 1,
          explicacion:
            '«¿Hasta cuándo?» sale cuatro veces seguidas. Luego le pide a Dios que lo mire y que lo escuche.',
          cita: 'Salmos 13:3',
        },
        {
          texto: 'El salmo 88 es la oración de alguien que sufre desde joven. ¿Cómo termina?',
          opciones: ['Con un canto de alegría', 'Con la visita de un amigo', 'A oscuras y sin respuesta'],
          correcta: 2,
          explicacion:
            'La última palabra es «tiniebla», que es oscuridad. Y sigue siendo una oración: desde la primera línea, todo se lo dice a Dios.',
          cita: 'Salmos 88:1',
        },
        {
          texto: 'Una amiga perdió a su hermano y está enojada con Dios. ¿Qué le dirías?',
          opciones: [
            'Que se lo diga a Dios así',
            'Que Dios la puede castigar por eso',
            'Que ya debería estar mejor',
          ],
          correcta: 0,
          siFalla: 'No. Puede enojarse con Dios, y tardar lo que haga falta.',
          explicacion:
            'En el salmo 88, Hemán le pregunta a Dios por qué se esconde de él. Está en la Biblia.',
          cita: 'Salmos 88:14',
        },
      ],
    },
    {
      id: '4.4',
      titulo: '¿Qué hice para merecer esto?',
      gancho: 'El médico sigue hablando, y tú ya buscas qué hiciste mal.',
      versiculos: ['Juan 9:3', 'Job 42:7 :2-'],
      lectura: [
        'Aquel hombre no veía, pero oía. Era ciego de nacimiento y pedía limosna. Un día pasó Jesús, y sus amigos se pusieron a hablar del ciego como si no estuviera: que si la culpa era suya, que si era de sus padres. Quizá lo oyó todo. Quizá llevaba toda la vida oyéndolo. Lee lo que oyó esa vez.',
        'Que no fue él, ni fueron sus padres. Jesús no dice por qué nació así. Las «obras de Dios» son lo que hace enseguida: prepara un poco de lodo, se lo pone en los ojos y lo manda a lavarse. El hombre vuelve viendo. También a Job le buscaron la culpa. Se le murieron los hijos, perdió lo que tenía y enfermó, y tres amigos le repetían que algo habría hecho. Al final, Dios les habla a ellos. ¿Les da la razón?',
        'No. Se enoja con ellos, y dice que quien habló bien fue Job, que llevaba capítulos enteros quejándose. Si tienes una hija o un hijo con una enfermedad, o si se te murió, vuelve a lo que dijo Jesús: «ni sus padres». Y si alguien te pega y dice que te lo buscaste, es mentira. Puedes irte. Llama a emergencias, o a alguien que te abra su puerta.',
        'A veces sí hay una causa, y la encuentra un médico. Hazle caso: quiere cuidarte. ¿Qué te habría gustado oír en tu peor día? Casi al final del libro, los hermanos y las hermanas de Job van a su casa a consolarlo. La Biblia no cuenta qué le dijeron. Cuenta que comieron pan con él.',
      ],
      ideaClave: 'Que te pase algo malo no prueba que Dios te esté castigando.',
      paraHoy: { texto: 'Pregúntale a alguien que sufre si ya comió. No le busques la causa.' },
      preguntas: [
        {
          texto: 'En Juan 9 hay un hombre que nació ciego. Según Jesús, ¿quién tuvo la culpa?',
          opciones: ['Él, por algo que hizo', 'Ni él ni sus padres', 'Sus padres, por algo que callaron'],
          correcta: 1,
          siFalla: 'No. Nadie tuvo la culpa de que naciera así.',
          explicacion:
            'Más tarde, unos hombres muy religiosos volvieron a culparlo y lo echaron. Jesús lo supo y dio con él.',
          cita: 'Juan 9:35',
        },
        {
          texto: 'A Job le va muy mal, y tres amigos le dicen que algo habrá hecho. ¿Qué piensa Dios de eso?',
          opciones: ['Se enoja con los amigos', 'Les da la razón', 'Le pide a Job que les haga caso'],
          correcta: 0,
          siFalla: 'No. Dios no culpa a Job de lo que le pasó.',
          explicacion:
            'A los amigos les dijo que no habían hablado bien. Y los mandó de vuelta con Job, para que él orara por ellos.',
          cita: 'Job 42:8',
        },
        {
          texto: 'Una vecina tiene un hijo enfermo y se pregunta qué hizo mal. ¿Qué le dices?',
          opciones: [
            'Que revise su vida, por si acaso',
            'Que Dios le está cobrando algo',
            'Que no es un castigo',
          ],
          correcta: 2,
          siFalla: 'No. La enfermedad de un hijo no es un castigo.',
          explicacion:
            'Jesús dijo de un ciego que no era por nada que hubieran hecho sus padres. A tu vecina puedes preguntarle si ya comió.',
          cita: 'Juan 9:3',
        },
      ],
    },
    {
      id: '4.5',
      titulo: 'Tres veces',
      gancho: 'Cuando un dolor dura años, la gente deja de preguntar.',
      versiculos: ['2 Corintios 12:8', '2 Corintios 12:9 .1'],
      lectura: [
        'Quien lleva años con un dolor aprende a contestar «bien, gracias», para no contarlo otra vez. Pablo, que iba de ciudad en ciudad hablando de Jesús, tenía algo así. No se sabe qué era. Él lo llamó aguijón, como el que deja una abeja, y decía que lo tenía en el cuerpo. Lee lo que hizo. Quizá te suene.',
        'Pidió que se lo quitaran. Lo pidió, volvió a pedirlo, y lo pidió otra vez. La respuesta que recibió es corta, y tiene palabras viejas: «bástate» quiere decir «te alcanza», «flaqueza» es debilidad, y «potencia», fuerza. La gracia es lo que Dios da sin que lo ganes. Busca si es un sí o un no.',
        'Es un no. El aguijón se queda, y Dios también: cuando a Pablo no le alcancen las fuerzas, tendrá las de Él. A Pablo no le faltaba fe. Una vez le dijo a un hombre que nunca había caminado que se levantara, y el hombre se levantó. En la carta, Pablo cuenta para qué cree que le sirve su aguijón. Habla del suyo. Nadie puede venir a explicarte para qué es tu dolor.',
        'A veces se dice «es tu cruz» o «es tu aguijón» a quien vive con golpes. La carta no dice eso. En ella, Pablo no quiere que nadie aguante a quien le pega en la cara. Y cuando a él lo buscaban para detenerlo, se escapó: lo bajaron por una ventana, metido en un canasto. Si te hacen daño en casa, puedes salir tú también. Pide ayuda a alguien de fuera, o llama a emergencias.',
        '¿Hay algo que lleves años pidiendo? Puedes pedirlo otra vez. Y si te duele el cuerpo, díselo a un médico: mucho de lo que no se cura se puede aliviar. En otra carta, Pablo se acuerda de un lugar al que llegó enfermo. Allí nadie le puso mala cara. Dice que, de haber podido, le habrían dado sus propios ojos.',
      ],
      ideaClave: 'Pablo pidió tres veces y Dios le dijo que no, pero no lo dejó solo.',
      nota: 'Unas iglesias oran y esperan que Dios cure en ese momento; otras piden salud, y fuerzas mientras tanto. En todas hay gente que sana, y gente de mucha fe que sigue enferma.',
      paraHoy: {
        texto:
          'Si llevas tiempo pidiéndole algo a Dios, pídeselo otra vez. Y si tomas medicina, no la dejes.',
      },
      preguntas: [
        {
          texto: 'En 2 Corintios 12, Pablo le pide tres veces a Dios que le quite un aguijón. ¿Qué pasa?',
          opciones: ['Se le quita a la tercera', 'Dios le dice que no', 'Se cansa y deja de creer'],
          correcta: 1,
          explicacion:
            'El dolor se quedó, y Dios también. Pablo no se lo guardó: se lo contó por carta a toda la gente de una iglesia.',
          cita: '2 Corintios 12:9',
        },
        {
          texto: 'En 2 Corintios 12:9, Dios no le quita a Pablo lo que le duele. ¿Qué le promete?',
          opciones: [
            'Darle fuerza en su debilidad',
            'Quitárselo cuando tenga más fe',
            'Darle a cambio una vida larga',
          ],
          correcta: 0,
          siFalla: 'No. Dios no le pide más fe: le promete fuerzas.',
          explicacion: 'Una línea después, Pablo escribe que es fuerte justo cuando se siente débil.',
          cita: '2 Corintios 12:10',
        },
        {
          texto: 'Alguien le pide a Dios que lo cure, y toma una medicina. ¿Qué hace con ella?',
          opciones: ['La deja, para mostrar su fe', 'La toma sólo si no mejora', 'La sigue tomando'],
          correcta: 2,
          siFalla: 'No dejes la medicina. Se puede orar y tomarla.',
          explicacion:
            'Tomarla no es falta de fe. Pablo tenía un amigo médico, Lucas, y lo quería mucho. Si quieres cambiarla, habla antes con el tuyo.',
          cita: 'Colosenses 4:14',
        },
      ],
    },
    {
      id: '4.6',
      titulo: '¿Por qué lloras?',
      gancho: '«Es la cebolla», dices, y nadie pregunta más.',
      versiculos: ['Juan 20:15', 'Apocalipsis 21:4'],
      lectura: [
        'Para esconder las lágrimas sirven el polvo, un resfriado o la cebolla. María Magdalena no escondía nada. Lloraba al aire libre, junto a una tumba abierta. Había visto morir a Jesús, y creía que alguien se había llevado el cuerpo. Pedro y otro amigo vinieron, miraron y se volvieron a casa. Ella se quedó. Entonces vio a un hombre, y pensó que era el que cuidaba el huerto. Mira qué le pregunta él, y qué quiere hacer ella.',
        'Quiere ir a buscar el cuerpo y llevárselo, ella sola. El hombre era Jesús. Estaba vivo, y podía haber empezado por ahí. Empezó preguntando. Después la llamó por su nombre, y ella supo quién era. En el último libro de la Biblia, Juan cuenta lo que vio del final de todo. Allí también hay gente con lágrimas. ¿Quién se las seca?',
        'Dios. Y todavía las llevan en los ojos: no tuvieron que secárselas para llegar hasta Él. Eso será cuando la muerte ya no exista, y ese día no ha llegado. Hasta entonces se llora en los hospitales, en los autobuses y en las cocinas. Si acabas esta página con los ojos mojados, la leíste bien. Si no, también.',
        'Si lloras por lo que alguien te hace, busca a quien pueda protegerte. Si lloras casi todos los días y no sabes por qué, un médico también sabe preguntar. ¿Qué dirías tú, si alguien te preguntara y esperara la respuesta? Y cuando alguien te diga que es la cebolla, y en la cocina no haya cebolla, baja el fuego y pregúntale.',
      ],
      ideaClave: 'Un día Dios secará todas las lágrimas. Mientras tanto, te pregunta por las tuyas.',
      paraHoy: { texto: 'Cuéntale a una persona de confianza qué te duele.' },
      preguntas: [
        {
          texto: 'En Juan 20, Jesús encuentra a María Magdalena junto a la tumba. ¿Qué hace primero?',
          opciones: [
            'Le pide que deje de llorar',
            'Le explica lo que ha pasado',
            'Le pregunta por qué llora',
          ],
          correcta: 2,
          siFalla: 'No. Con Jesús se puede llorar.',
          explicacion:
            'Primero la escucha. Dos ángeles acababan de preguntarle lo mismo. Las dos veces, ella pudo contestar.',
          cita: 'Juan 20:13',
        },
        {
          texto: 'En Juan 20, María Magdalena habla con Jesús sin saber que es Él. ¿Cuándo lo reconoce?',
          opciones: ['Cuando parte el pan', 'Cuando dice su nombre', 'Cuando le enseña las manos'],
          correcta: 1,
          explicacion:
            'Le dijo «María», y bastó. Ella le contestó «Rabboni», que quiere decir «Maestro». Quizá siempre lo llamaba así.',
          cita: 'Juan 20:16',
        },
        {
          texto: 'Según Apocalipsis 21:4, ¿quién secará las lágrimas al final?',
          opciones: ['Dios', 'Los ángeles', 'El tiempo'],
          correcta: 0,
          explicacion:
            'Lo hará Él mismo. Isaías lo había escrito siglos antes, y habla de las lágrimas de todos los rostros.',
          cita: 'Isaías 25:8',
        },
      ],
    },
  ],
}
