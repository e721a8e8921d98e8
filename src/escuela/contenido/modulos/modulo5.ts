/*
 * Holds the text of a course module on falling back into old habits, guilt, forgiveness and making
 * amends, as one constant with no logic of its own. Each lesson runs from a hook through reading
 * paragraphs tied to two Bible references, then a key idea, a task for today and three questions.
 * The questions test the same reading, so a change to a paragraph can leave a question or its
 * explanation out of step. Lesson order matters too: 5.2 promises a lesson soon on giving things
 * back, which is 5.4. The import is type-only, so it leaves nothing at run time.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * correcta is a zero-based index into opciones: in the Proverbios 24:16 question, 2 picks 'Justo'
 * from 'Débil', 'Terco', 'Justo'. Reordering options without updating it marks a wrong answer as
 * right. Within each lesson the three questions use 0, 1 and 2 once each, so position gives no
 * hint. siFalla is optional and has to fit both wrong options, as 'Ni de golpe ni a escondidas'
 * does. The second paragraph answers the first reference and leads into the second, so versiculos
 * and lectura must keep their order. The fourth paragraph carries the limits on the advice, such
 * as emergencies; keep it when shortening.
 */
export const MODULO_5: ModuloEscrito = {
  titulo: 'Cuando caes',
  emoji: '🐑',
  versiculoClave: 'Salmos 37:24',
  lecciones: [
    {
      id: '5.1',
      titulo: 'Otra vez lo mismo',
      gancho: 'Dijiste «nunca más», y lo decías en serio.',
      versiculos: ['Romanos 7:19', 'Proverbios 24:16 ;1'],
      lectura: [
        'En el calendario de la cocina hay diecinueve marcas, una por cada día sin beber. La casilla de ayer está vacía. En otras casas son las apuestas, las pastillas, o un mensaje a quien ya no ibas a escribir. Pablo llevaba años hablando de Jesús a quien quisiera oírlo. En una carta quiso explicar algo que le pasaba, y le salió un trabalenguas. Léelo despacio. ¿Qué le pasa?',
        'Hace lo que no quiere hacer, y dice que ni él lo entiende. Unas líneas después pregunta quién lo va a librar. Pregunta «quién», y no «cómo». Y da gracias a Dios por Jesús. La Biblia tiene además un proverbio, que es un consejo corto, sobre caerse. «Caer» es ahí que te vaya mal, por lo que sea, y «se torna a levantar», que se levanta otra vez. Busca cómo llama a quien se cae.',
        '«Justo», que es quien quiere hacer el bien. Se cae siete veces, y el proverbio lo sigue llamando así. El consejo siguiente es para quien mira desde la ventana: que no se alegre, ni siquiera si quien se cayó es su enemigo. Y nadie tiene que levantarse a solas. En muchas ciudades se reúnen grupos como Alcohólicos Anónimos o Jugadores Anónimos. No cobran, y puedes ir aunque hayas caído ayer.',
        'Si bebes todos los días, o tomas pastillas para dormir o para los nervios, no lo dejes de golpe: puede ser peligroso. Un médico te dirá cómo. Si tomaste algo y te sientes mal, llama ya a emergencias. Y si alguien te pega, promete cambiar y vuelve a pegarte, no te toca a ti levantarlo. Vete a un lugar seguro, y llama también. Si quien pega eres tú, duerme esta noche en otro sitio y pide ayuda.',
        'Puede que una noche te llame alguien y te diga: «Volví a caer». No hace falta que sepas qué contestar. Puedes ir, y poner agua para un café. ¿Y quién lo haría por ti? Quizá alguien que también cuenta los días. En el calendario de la cocina sigue vacía la casilla de ayer. Las diecinueve marcas siguen ahí también.',
      ],
      ideaClave: 'Hasta Pablo hacía lo que no quería. Si caes otra vez, otra vez puedes levantarte.',
      paraHoy: { texto: 'Elige a quién avisarías si un día caes. Si ya pasó, avísale antes de dormir.' },
      preguntas: [
        {
          texto: 'En Romanos 7, Pablo cuenta algo que le pasa y que no entiende. ¿Qué es?',
          opciones: [
            'Hace lo que no quiere hacer',
            'Ya no siente nada cuando ora',
            'No encuentra con quién hablar',
          ],
          correcta: 0,
          explicacion:
            'Quiere hacer el bien, y le sale lo otro. Unas líneas después pregunta quién lo va a librar, y da gracias a Dios por Jesús.',
          cita: 'Romanos 7:24-25',
        },
        {
          texto: 'Proverbios 24:16 habla de alguien que cae siete veces y se levanta. ¿Cómo lo llama?',
          opciones: ['Débil', 'Terco', 'Justo'],
          correcta: 2,
          siFalla: 'No. Quien vuelve a caer no es débil ni terco.',
          explicacion:
            'Justo es quien quiere hacer el bien. El versículo siguiente pide no alegrarse cuando alguien cae.',
          cita: 'Proverbios 24:17',
        },
        {
          texto: 'Alguien bebe todos los días y quiere dejarlo. ¿Por dónde le conviene empezar?',
          opciones: [
            'Por dejarlo hoy mismo, de golpe',
            'Por contárselo a un médico',
            'Por intentarlo sin que nadie lo sepa',
          ],
          correcta: 1,
          siFalla: 'No. Ni de golpe ni a escondidas.',
          explicacion:
            'Dejarlo de golpe puede ser peligroso, y un médico sabe cómo hacerlo. Y mejor en compañía: en Eclesiastés, si uno se cae, el otro lo levanta.',
          cita: 'Eclesiastés 4:10',
        },
      ],
    },
    {
      id: '5.2',
      titulo: 'Lo que pesa por callado',
      gancho: 'Lo que nadie sabe de ti también cansa.',
      versiculos: ['Salmos 32:3', 'Salmos 32:5 .2'],
      lectura: [
        'Unos mensajes borrados. Una botella detrás de la ropa. Una deuda que en casa no conocen. Esconder algo da trabajo: hay que acordarse de qué dijiste, y a quién. El rey David escribió una canción sobre un tiempo en que él también callaba algo. Mira en qué parte del cuerpo lo notaba.',
        'En los huesos. Dice además que de día y de noche sentía pesada la mano de Dios, y que se quedó seco como el campo en verano. No cuenta qué había hecho; quizá por eso tanta gente ha podido orar con sus palabras. Un día decide confesarlo, que es contarle a Dios lo que hizo, sin adornos. Fíjate en cuánto tarda la respuesta.',
        'No tarda nada. David dice que lo va a contar, y lo siguiente que escribe es que Dios lo perdonó. Puede que después haya algo que devolver, o alguien que merezca saber la verdad. Eso se hace con calma y con ayuda, y tiene su propia lección dentro de poco. Para empezar, basta con no cargarlo más a solas.',
        'Si lo que escondes es algo que te hicieron, no tienes que pedir perdón por eso. Cuéntaselo a alguien que te crea y que pueda protegerte. Y si alguien corre peligro ahora, aunque sea por algo que haces tú, deja la lección y busca ayuda: emergencias, un médico, una casa donde abran la puerta. Dios te oye también desde ahí.',
        '¿A quién podrías contárselo sin miedo a que lo use contra ti? Quizá a alguien que también cayó y no se asusta. Si te viene una cara a la mente, guárdala; puedes hacerlo otro día. Y si no te viene ninguna, empieza por Dios, en voz baja, con las palabras que usas en la cocina.',
      ],
      ideaClave: 'Callarlo cansa. Si se lo cuentas a Dios, ya no lo cargas a solas.',
      nota: 'En unas iglesias esto se le cuenta a un sacerdote; en otras, a alguien de confianza o sólo a Dios. En todas se empieza por decirlo.',
      paraHoy: {
        texto: 'Cuando nadie te oiga, dile a Dios eso que escondes. Bastan dos palabras.',
        alarma: {
          icono: '🌙',
          nombre: 'Un rato a solas',
          hora: '21:45',
          min: 5,
          categoria: 'fe',
          repeticion: 'uno',
          porque: 'Para acabar el día con Dios.',
        },
      },
      preguntas: [
        {
          texto: 'En el salmo 32, David calla algo que hizo. ¿En qué parte del cuerpo lo nota?',
          opciones: ['En el estómago', 'En los huesos', 'En la garganta'],
          correcta: 1,
          explicacion:
            'Dice que los huesos se le hicieron viejos. En el salmo 6 también le fallan, y llora de noche en la cama.',
          cita: 'Salmos 6:2',
        },
        {
          texto: 'En el salmo 32, David decide contarle a Dios lo que hizo. ¿Qué escribe justo después?',
          opciones: ['Que Dios le puso una prueba', 'Que tuvo que esperar', 'Que Dios lo perdonó'],
          correcta: 2,
          explicacion:
            'Dios lo perdonó sin hacerlo esperar. Por eso la canción empieza con la palabra «bienaventurado», que quiere decir feliz.',
          cita: 'Salmos 32:1',
        },
        {
          texto: 'Alguien esconde un daño que otra persona le hizo. ¿Qué necesita?',
          opciones: [
            'Que le crean y le den ayuda',
            'Confesarlo como un pecado propio',
            'Olvidarlo cuanto antes',
          ],
          correcta: 0,
          siFalla: 'No. La culpa no es suya, y no tiene que olvidarlo.',
          explicacion:
            'En el salmo 32, David habla de algo que hizo él. De lo que te hicieron no tienes que pedir perdón.',
          cita: 'Salmos 32:5',
        },
      ],
    },
    {
      id: '5.3',
      titulo: 'Sin la cuenta',
      gancho: 'Te dijeron que estaba perdonado. Duró hasta la siguiente pelea.',
      versiculos: ['1 Juan 1:9', 'Salmos 103:12'],
      lectura: [
        '«Igual que en la boda de tu hermana». Han pasado diez años, la discusión era por la basura, y otra vez sale la boda. En algunas casas se perdona así, guardando la cuenta. La primera carta de Juan dice qué hace Dios cuando le confiesas algo. Lo llama «fiel»: cumple lo que promete. Léelo entero, y mira si queda algo sin perdonar.',
        'Nada. Dice «toda». En un salmo, David canta adónde va a parar lo que Dios perdona. «Rebeliones» son las veces que le llevamos la contraria. También habla de oriente, por donde sale el sol, y de occidente, por donde se pone. Antes de leerlo, señala con una mano por dónde sale el sol donde tú vives, y con la otra, por dónde se pone.',
        'Así de lejos. Los brazos no dan para más. Dos líneas después, el salmo cuenta de qué se acuerda Dios: de que somos polvo. Sabe lo que aguantamos, y nos tiene compasión. Hay quien le confiesa a Dios lo mismo cada noche, palabra por palabra, y no se queda en paz. Si te pasa, con la primera vez bastó. Cuéntaselo también a un médico: es un problema conocido, y tiene tratamiento.',
        'Con la gente es distinto. Si le hiciste daño a alguien, puede que necesite años, o que no quiera verte más, y está en su derecho. Y si alguien te hizo daño y te dice que Dios ya lo perdonó, eso no te obliga a nada. No tienes que abrirle la puerta. Si insiste, díselo a alguien que te crea. Si te da miedo, llama a emergencias.',
        'En algunas tiendas hay una libreta donde se apunta lo que debe cada casa. Quizá tú llevas una parecida, y todas las hojas son contra ti. ¿Cuál arrancarías primero? A veces, la dueña de la tienda sabe que una familia no va a poder pagar. Entonces arranca la hoja, la hace una bolita, y pregunta: «¿Qué más va a llevar?».',
      ],
      ideaClave: 'Lo que Dios perdona, no lo guarda para sacártelo después.',
      paraHoy: { texto: 'Escribe algo que ya le confesaste a Dios, y rompe el papel.' },
      preguntas: [
        {
          texto: 'Según 1 Juan 1:9, ¿qué le perdona Dios a quien le confiesa lo que hizo?',
          opciones: ['Lo que no vuelva a hacer', 'Todo', 'Lo que no fue muy grave'],
          correcta: 1,
          siFalla: 'No. Perdona también lo grave, y lo que se repite.',
          explicacion:
            'Confesar es decirlo tal como fue. Poco después, la carta dice que Jesús habla por nosotros, como un abogado.',
          cita: '1 Juan 2:1',
        },
        {
          texto: 'Según el salmo 103, ¿adónde manda Dios lo que nos perdona?',
          opciones: ['A un libro, por si hace falta', 'Al fondo de la memoria', 'Lo más lejos que se puede'],
          correcta: 2,
          explicacion:
            'No lo guarda por si hace falta. Lo que sí recuerda, dice el salmo, es que estamos hechos de polvo. Por eso tiene compasión.',
          cita: 'Salmos 103:14',
        },
        {
          texto:
            'Alguien le pide perdón a Dios por lo mismo cada noche, y no se queda en paz. ¿Qué le ayuda?',
          opciones: ['Contárselo a un médico', 'Pedirlo con más lágrimas', 'Repetirlo hasta sentirse bien'],
          correcta: 0,
          siFalla: 'No hacen falta más lágrimas, ni repetirlo.',
          explicacion:
            'Con una vez bastó, y ese miedo tiene tratamiento. La carta de Juan dice que, si el corazón nos acusa, Dios es más grande que él.',
          cita: '1 Juan 3:20',
        },
      ],
    },
    {
      id: '5.4',
      titulo: 'Devolver lo que se pueda',
      gancho: '«¿Y esta olla, de quién es?»',
      versiculos: ['Lucas 19:5', 'Lucas 19:8'],
      lectura: [
        'La olla es de la vecina. Llegó llena de caldo, un día que había alguien enfermo en casa, y no volvió. Cada mes da más vergüenza llevársela. Zaqueo quizá debía bastante más que una olla. Era rico, y jefe de los que cobraban impuestos. Un día pasó Jesús, y él corrió a subirse a un árbol, porque era bajito y la gente no lo dejaba ver. «Pose» quiere decir «me quede». ¿Qué le pide Jesús?',
        'Que baje rápido, porque va a quedarse en su casa. Del dinero no le dice nada. Zaqueo baja enseguida y lo recibe con alegría. A la gente le parece mal: en casa de un hombre así no se entra. Entonces Zaqueo se pone de pie, y el que habla de dinero es él. «Defraudar» es quitarle algo a alguien con engaños, y «el cuatro tanto», cuatro veces lo que quitó. Mira para quiénes es lo que va a dar.',
        'Para los pobres, y para cualquiera a quien haya engañado. A ti quizá no te alcance ni para devolverlo una vez. Puedes llevar una parte, y decir cuándo llega la otra. Si aquella persona ya murió, o no sabes dónde vive, puedes ayudar a alguien que lo necesite. Y hay cosas que no caben en una mano, como unos años sin aparecer. Ésas no se devuelven. Se puede decir: «Fue culpa mía».',
        'Antes de ir, piensa si esa persona quiere verte. Si te pidió que no la busques, si le das miedo o si lo ordenó un juez, no vayas, ni siquiera a pedir perdón. Pregunta a un abogado, o en el juzgado, cómo devolverle lo suyo. Y si le debes algo a quien te hizo daño, o a quien te amenaza, tampoco vayas. Cuéntaselo a alguien que pueda protegerte, y si hay peligro llama a emergencias.',
        'Date una vuelta por tu casa. ¿Qué hay que sea de otra persona? Puede ser un libro, una escalera, o un paraguas de un día que llovía. En muchos barrios, una olla prestada no se devuelve vacía. Se lava, se le ponen dentro tres limones, o lo que haya, y se llama a la puerta.',
      ],
      ideaClave: 'Jesús entró en casa de Zaqueo, y después Zaqueo quiso devolver lo que había quitado.',
      paraHoy: { texto: 'Devuelve algo prestado, o avisa cuándo lo vas a devolver.' },
      preguntas: [
        {
          texto: 'En Lucas 19, Jesús ve a Zaqueo subido a un árbol. ¿Qué le dice?',
          opciones: [
            'Que devuelva primero el dinero',
            'Que busque otro trabajo',
            'Que va a quedarse en su casa',
          ],
          correcta: 2,
          explicacion:
            'Del dinero no le dijo nada. Que entrara en su casa le pareció mal a la gente; a Zaqueo le dio alegría.',
          cita: 'Lucas 19:6-7',
        },
        {
          texto: 'En Lucas 19, Zaqueo habla de la gente a la que engañó. ¿Cuánto le va a devolver?',
          opciones: ['Más de lo que le quitó', 'Lo mismo que le quitó', 'Lo que le sobre a fin de mes'],
          correcta: 0,
          explicacion:
            'Cuatro veces lo que quitó. Era lo que la ley le pedía a quien robaba una oveja y la vendía: devolver cuatro.',
          cita: 'Éxodo 22:1',
        },
        {
          texto: 'Le hiciste daño a alguien, y te pidió que no lo busques. ¿Qué haces?',
          opciones: [
            'Vas una sola vez, a pedirle perdón',
            'Respetas lo que te pidió',
            'Le escribes hasta que conteste',
          ],
          correcta: 1,
          siFalla: 'No vayas ni le escribas, tampoco para pedir perdón.',
          explicacion:
            'Pablo escribió que cada quien piense también en los demás. A esa persona le hace bien que no vayas.',
          cita: 'Filipenses 2:4',
        },
      ],
    },
    {
      id: '5.5',
      titulo: '¿Nadie te ha condenado?',
      gancho: 'Entras en la peluquería, y de pronto sólo se oye el secador.',
      versiculos: ['Juan 8:10', 'Juan 8:11'],
      lectura: [
        'Se callan al verte: hablaban de ti. Quien lo ha vivido sabe qué lejos queda entonces la silla del fondo. A una mujer la llevaron al templo, donde estaba Jesús, y la pusieron en medio de todos. La habían encontrado con un hombre que no era su marido, y decían que había que matarla a pedradas. Jesús les dijo que empezara quien nunca hubiera hecho nada malo. Se fueron uno por uno. Ella sigue en medio. Lee las dos preguntas que Él le hace.',
        'Hasta ese momento hablaban de ella, y nadie le hablaba a ella. Al hombre no lo habían llevado, aunque la ley los nombraba a los dos. Mientras la acusaban, Jesús se agachó y se puso a escribir en la tierra con el dedo. No se sabe qué. Quizá así miraron todos al suelo, y dejaron de mirarla. Ahora le toca hablar a ella. Fíjate en qué le dice Él primero, y qué después.',
        'Primero, que no la condena. Después, que no vuelva a hacerlo. Le habla de lo que viene, como a alguien que todavía va a hacer muchas cosas. Puede que a ti te conozcan por tu peor día: una borrachera, un video, los años de cárcel. O que ya nadie hable de eso, y la única voz que te acusa sea la tuya. La pregunta vale también para ti: ¿quién te acusa todavía?',
        'Si alguien comparte una foto tuya sin tu permiso, o inventa algo de ti, la vergüenza es de quien lo hace. Guarda los mensajes, y pide ayuda a alguien que te defienda. Si piensas en hacerte daño, no te quedes a solas: llama a emergencias, o toca «Necesito ayuda ahora», en Juntos. Y si sabes que a alguien le están haciendo daño, contarlo no es un chisme. Díselo a quien pueda pararlo.',
        'La Biblia no dice adónde fue aquella mujer. ¿Adónde habrías ido tú? Era por la mañana, y tenía el día entero por delante. Quizá en su calle la miraron al pasar, y alguna puerta se cerró. Quizá siguió hasta el mercado, como cualquier otra mañana, y preguntó a cuánto estaban las lentejas.',
      ],
      ideaClave: 'Eres más que lo peor que hiciste.',
      paraHoy: { texto: 'Si te llega un chisme, que no salga de ti.' },
      preguntas: [
        {
          texto: 'En Juan 8, unos hombres acusan a una mujer y acaban yéndose. ¿Qué le dice Jesús a ella?',
          opciones: ['Que Él tampoco la condena', 'Que no ha hecho nada malo', 'Que se esconda unos días'],
          correcta: 0,
          explicacion:
            'No la condena, y le pide que no vuelva a hacerlo. Los demás se habían ido uno por uno, y los más viejos, primero.',
          cita: 'Juan 8:9',
        },
        {
          texto:
            'En Juan 8 acusan a una mujer de estar con un hombre que no era su marido. ¿Qué hacen con él?',
          opciones: ['Lo acusan también', 'No lo llevan', 'Lo llaman para que la defienda'],
          correcta: 1,
          explicacion:
            'La ley los nombraba a los dos. Aquellos hombres querían ponerle una trampa a Jesús, y la usaron a ella.',
          cita: 'Juan 8:6',
        },
        {
          texto: 'Sabes que a un niño le pegan en su casa. ¿Contarlo es un chisme?',
          opciones: [
            'Sí, es asunto de su familia',
            'Sí, mientras no lo hayas visto tú',
            'No. Se cuenta a quien pueda protegerlo',
          ],
          correcta: 2,
          siFalla: 'No es un chisme. Cuéntalo, aunque no lo hayas visto.',
          explicacion:
            'Proverbios 24 pide ayudar a quien está en peligro, y no decir después que no lo sabíamos.',
          cita: 'Proverbios 24:11-12',
        },
      ],
    },
  ],
}
