/*
 * Supplies a module about how Jesus treated people, as a single constant of plain data that other
 * code can import. Its five lessons build on one another: the third paragraph of 2.5 recalls the
 * thirsty man at the well from 2.1, the hand on the sick man's skin from 2.2 and the plea for
 * pardon from 2.3, so it only makes sense after them. Inside a lesson, the text moves from an
 * everyday scene to the two verses, then to the reader's own life, and the questions return to the
 * same passages. The import is type-only and leaves nothing at run time.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * Old words are explained in the paragraph that leads to their verse, as with «Tentado» before
 * Hebreos 2:18 in 2.1, so changing a verse means rewriting its gloss too. Some references carry a
 * suffix after the verse number, such as 'Juan 4:6 .2' or 'Juan 14:9 ;1'; it is part of the string
 * and must survive edits. siFalla speaks to someone who chose wrongly, while explicacion has to
 * read well after any choice: in 2.2 the last question has correcta 1, so options 0 and 2 are the
 * misses it answers. Lesson 2.3 promises more on forgiving later, which ties it to the course
 * order.
 */
export const MODULO_2: ModuloEscrito = {
  titulo: 'Jesús, de cerca',
  emoji: '👣',
  versiculoClave: 'Marcos 10:45',
  lecciones: [
    {
      id: '2.1',
      titulo: 'Él también se cansó',
      gancho: 'Mediodía, calor, y la botella vacía.',
      versiculos: ['Juan 4:6 .2', 'Hebreos 2:18'],
      lectura: [
        '«¿Me da un vaso de agua?». Quien reparte paquetes o vende de puerta en puerta lo ha pedido alguna vez, con la camisa pegada a la espalda. Un mediodía, Jesús también tuvo que pedirlo. Venía a pie desde lejos, y llegó a un pozo. El versículo lo llama «fuente». Mira qué palabra pone justo antes de «se sentó».',
        '«Así». Tal como venía, con la sed y el camino encima. El pozo era hondo, y Él no tenía con qué sacar el agua. Llegó una mujer, y Jesús le pidió un poco. A ella le extrañó: sus dos pueblos no se trataban. La carta a los Hebreos explica por qué nos importa que Él pasara por cosas así. «Tentado» quiere decir puesto a prueba. Busca una palabra que se parece a un grito.',
        '«Socorrer». De ahí viene «¡socorro!», que es lo que se grita cuando a solas ya no se puede. La carta dice que Jesús sufrió y pasó por la prueba, y que por eso puede ayudar a quien está en ella. Si un día sólo te sale decirle «no puedo más», te entiende: Él también tuvo que sentarse. Díselo además a una persona que pueda venir y sentarse contigo.',
        'Quizá eres de quienes cargan con todo para no molestar. ¿A quién podrías pedirle algo pequeño? Jesús le pidió agua a una desconocida. La Biblia no cuenta si llegó a beber. Cuenta que se pusieron a hablar, que ella fue a avisar a su pueblo, y que aquella gente, la que no se trataba con la suya, le rogó que no se fuera. Se quedó dos días.',
      ],
      ideaClave: 'Jesús sabe lo que es llegar sin fuerzas y pedir un poco de agua.',
      paraHoy: { texto: 'Toma un vaso de agua y, mientras, cuéntale a Jesús cómo te fue.' },
      preguntas: [
        {
          texto: 'En Juan 4, Jesús llega cansado a un pozo. ¿Qué le pide a una mujer?',
          opciones: ['Un lugar donde dormir', 'Agua para beber', 'Que le enseñe el camino'],
          correcta: 1,
          explicacion:
            'Tenía delante un pozo hondo, y nada para sacar el agua. A sus amigos, al volver, les extrañó verlo hablar con una mujer.',
          cita: 'Juan 4:27',
        },
        {
          texto: 'En Juan 4, Jesús habla con gente que no se trataba con la suya. ¿Qué le pide esa gente?',
          opciones: ['Que se quede con ellos', 'Que les pague el agua', 'Que vuelva a su tierra'],
          correcta: 0,
          explicacion:
            'Se quedó dos días. Todo empezó con una mujer que fue a buscar agua y volvió con una noticia.',
          cita: 'Juan 4:40',
        },
        {
          texto: 'Hebreos 2:18 dice que Jesús pasó por la prueba. ¿Qué puede hacer por eso?',
          opciones: [
            'Decir quién aguanta más',
            'Quitarnos todos los problemas',
            'Ayudar a quien la pasa ahora',
          ],
          correcta: 2,
          explicacion:
            'La carta no promete una vida sin problemas. Dice que Él ayuda, y que no le da vergüenza llamarnos hermanos.',
          cita: 'Hebreos 2:11',
        },
      ],
    },
    {
      id: '2.2',
      titulo: 'Lo tocó primero',
      gancho: 'En algunas cocinas hay una cuchara que nadie más usa.',
      versiculos: ['Marcos 1:41', 'Mateo 9:12 :2'],
      lectura: [
        'Una cuchara y un plato, guardados aparte. Son de alguien de la casa que tiene una enfermedad larga, y los demás no los tocan. En tiempos de Jesús, quien tenía lepra debía vivir fuera, lejos de la gente. Un hombre con lepra se arrodilló delante de Él. Le dijo que podía curarlo, si quería. Aquí «limpio» quiere decir sano. Fíjate en qué hace Jesús antes de contestar.',
        'Lo toca. La lepra todavía está ahí; se va un momento después. A otras personas Jesús las curó de lejos, sin verlas siquiera, así que para curar no le hacía falta la mano. Quizá le hacía falta a aquel hombre, después de tanto tiempo sin que nadie lo tocara. Otro día, unos se quejaron de la gente con la que comía Jesús. Él contestó hablando de un trabajo. ¿De cuál?',
        'Del trabajo de un médico, que se acerca a quien está mal. Aquel hombre se curó. Puede que tú lleves años pidiéndolo, para ti o para alguien a quien quieres, y la enfermedad siga ahí. Eso no quiere decir que te falte fe. Sigue con tu tratamiento, y sigue hablando con Dios, aunque sea con enojo. Jesús no esperó a que aquella piel estuviera sana para tocarla.',
        '¿Recuerdas una mano en la frente, una noche de fiebre? A lo mejor era de alguien de tu casa, o de una enfermera con veinte camas más por atender. O quizá la mano era la tuya, y la frente, de otra persona. La fiebre no bajaba por eso. La mano se quedaba ahí un momento, fresca, y al rato llegaba el sueño.',
      ],
      ideaClave: 'Jesús tocó al enfermo antes de curarlo.',
      paraHoy: { texto: 'Si conoces a alguien con una enfermedad larga, mándale un saludo.' },
      preguntas: [
        {
          texto: 'En Marcos 1, un hombre con lepra le pide a Jesús que lo cure. ¿Qué hace Jesús primero?',
          opciones: ['Le pregunta qué hizo mal', 'Lo manda a lavarse al río', 'Lo toca con la mano'],
          correcta: 2,
          siFalla: 'No. Jesús no le busca ninguna culpa.',
          explicacion:
            'Lo toca cuando todavía tiene lepra. Al final es Jesús quien se queda fuera de la ciudad: lo busca demasiada gente.',
          cita: 'Marcos 1:45',
        },
        {
          texto:
            'En Mateo 9, Jesús come con gente de mala fama y alguien se queja. ¿Con quién se compara Él?',
          opciones: ['Con un médico', 'Con un juez', 'Con un soldado'],
          correcta: 0,
          explicacion:
            'Un médico se acerca a quien está mal. En aquella mesa estaba Mateo, que cobraba impuestos: Jesús acababa de llamarlo.',
          cita: 'Mateo 9:9',
        },
        {
          texto: 'En Marcos 1, Jesús cura a un enfermo. Si alguien ora y no se cura, ¿es que le falta fe?',
          opciones: [
            'Sí, tendría que orar con mucha más fuerza',
            'No, y le conviene seguir con su médico',
            'Sí, o esconde algo malo',
          ],
          correcta: 1,
          siFalla: 'No. Que no se cure no es culpa suya.',
          explicacion:
            'Pablo tuvo que seguir su viaje y dejar enfermo a un amigo. Lo cuenta en una carta, y no habla de falta de fe ni de nada escondido.',
          cita: '2 Timoteo 4:20',
        },
      ],
    },
    {
      id: '2.3',
      titulo: 'Perdónalos',
      gancho: '«Era una broma», dijeron después.',
      versiculos: ['Lucas 23:34 .1', 'Romanos 5:8'],
      lectura: [
        'Alguien se cae en el patio de la escuela. Una amiga le da la mano, y otros tres lo graban riéndose. Cuando mataron a Jesús también hubo público. Lo clavaron en una cruz, entre dos criminales. Unos miraban. Otros le decían que se salvara, si podía. Los soldados se jugaban su ropa. Mientras tanto, Jesús habla con alguien. Busca con quién.',
        'Con su Padre, y le pide que los perdone. Nadie le ha pedido perdón, y las burlas siguen. Años después, Pablo escribió en una carta por quiénes había muerto Jesús. Lo llama Cristo, el rey que Dios había prometido. «Encarece su caridad» suena a que algo sube de precio, y quiere decir que Dios enseña cuánto nos quiere. Mira cómo éramos cuando Jesús dio la vida.',
        'Pecadores, que es gente que hace el mal. Pablo se cuenta ahí: antes iba por las casas buscando cristianos para meterlos en la cárcel. Quizá tú te acuerdas de un día en que te reíste con los demás, o en que miraste al suelo y no dijiste nada. A lo mejor todavía ves la cara de aquella persona. Jesús dio la vida también por quien estaba en ese grupo, antes de que le diera vergüenza.',
        'Y quizá tú eras la persona de la que se reían, o te hicieron algo peor. Puede que te hayan dicho: «Jesús perdonó, así que perdona». Esta página no te pide eso. Nadie tiene que quedarse donde le hacen daño. Cuéntaselo a alguien que te crea y, si hay peligro, llama a emergencias. De perdonar hablaremos más adelante, despacio.',
        'A un lado de Jesús moría un hombre que reconocía haber hecho mal. Le quedaba muy poco tiempo. Ya no podía devolver nada, ni demostrarle a nadie que iba a cambiar. Le pidió a Jesús que se acordara de él. ¿Qué le habrías pedido tú? Lo que Jesús le contestó está en Lucas 23:43.',
      ],
      ideaClave: 'Jesús dio la vida también por los que se burlaban de Él.',
      paraHoy: { texto: 'Lee despacio Lucas 23:33-43. Después quédate un momento en silencio.' },
      preguntas: [
        {
          texto: 'En Lucas 23, unos soldados clavan a Jesús en una cruz. ¿Qué le pide Él a Dios?',
          opciones: ['Que los perdone', 'Que los castigue', 'Que lo baje de ahí'],
          correcta: 0,
          explicacion:
            'Lo pidió mientras se burlaban. Al final, la gente que había ido a mirar se fue golpeándose el pecho, de pena.',
          cita: 'Lucas 23:48',
        },
        {
          texto: 'Según Romanos 5:8, ¿cuándo dio Cristo la vida por nosotros?',
          opciones: [
            'Cuando le pedimos perdón',
            'Cuando aprendimos a hacer el bien',
            'Cuando todavía hacíamos el mal',
          ],
          correcta: 2,
          explicacion:
            'No esperó a que cambiáramos. Dos líneas antes, la carta dice que éramos «flacos», que ahí es débiles, sin fuerzas para cambiar.',
          cita: 'Romanos 5:6',
        },
        {
          texto: 'En Lucas 23:42, un hombre que muere junto a Jesús le pide una cosa. ¿Cuál?',
          opciones: ['Que le dé un poco de agua', 'Que se acuerde de él', 'Que avise a su familia'],
          correcta: 1,
          explicacion:
            'Que se acordara de él, nada más. Jesús le prometió el paraíso. Esa palabra quería decir jardín; aquí es estar con Dios.',
          cita: 'Lucas 23:43',
        },
      ],
    },
    {
      id: '2.4',
      titulo: 'No les creyeron',
      gancho: 'Dijiste la verdad, y se miraron entre ellos.',
      versiculos: ['Lucas 24:6 :1', 'Lucas 24:11'],
      lectura: [
        'Al cementerio se llevan flores, agua y un trapo para limpiar la piedra. Así fueron unas mujeres a la tumba de Jesús, muy temprano. Llevaban perfumes para su cuerpo; era lo último que podían hacer por Él. Encontraron la tumba abierta y vacía, y a dos hombres con ropa que brillaba. Aquí «resucitar» es volver a la vida y no morir más. Lee qué les dicen de Jesús.',
        'Que vive. Ellas fueron a contárselo a los amigos de Jesús. Lucas escribió varios nombres: María Magdalena, Juana, otra María. Eran del grupo. Llevaban tiempo caminando con Jesús y con los demás, y algunas habían pagado los gastos con su propio dinero. Busca qué les pareció a ellos lo que contaban.',
        'Una locura. Si a ti también te lo parece, empiezas donde empezaron los amigos de Jesús. Y si un día contaste algo que te pasó y te dijeron que exagerabas, ya sabes cómo se vuelve a casa después. Cuéntaselo a otra persona. Si alguien te hizo daño, no dejes de contarlo hasta que te crean.',
        'Si este año enterraste a alguien, esa tumba sigue cerrada, y duele. Jesús había dicho a sus amigos que, como Él vive, ellos también vivirían. Eso esperan los cristianos: que un día Dios abra las demás. Mientras tanto se puede llorar, y llevar flores, y limpiar la piedra.',
        'La noche de aquel mismo día, Jesús se presentó donde estaban reunidos. Se asustaron. Él les enseñó las manos, y de pura alegría seguían sin creerlo. Entonces les preguntó si tenían algo de comer. Le dieron un trozo de pescado asado. Mientras comía, quizá más de uno se volvió a mirar a Juana.',
      ],
      ideaClave: 'Jesús vive. Las primeras que lo contaron fueron unas mujeres, y no les creyeron.',
      paraHoy: { texto: 'Al levantarte, abre la ventana y di: «Él vive».' },
      preguntas: [
        {
          texto: 'En Lucas 24, unas mujeres van temprano a la tumba de Jesús. ¿Qué encuentran?',
          opciones: ['La tumba todavía cerrada', 'La tumba abierta y vacía', 'A Pedro, que llegó antes'],
          correcta: 1,
          explicacion:
            'En Marcos van preguntándose quién les moverá la piedra, que era muy grande. Ya estaba movida.',
          cita: 'Marcos 16:3-4',
        },
        {
          texto: 'En Lucas 24, unas mujeres cuentan que Jesús vive. ¿Qué piensan sus amigos?',
          opciones: ['Que es una locura', 'Que hay que celebrarlo', 'Que ya lo sabían'],
          correcta: 0,
          explicacion:
            'No las creyeron. Después, algunos fueron a la tumba, y encontraron todo como ellas habían contado.',
          cita: 'Lucas 24:24',
        },
        {
          texto: 'En Lucas 24, los amigos de Jesús lo ven vivo y no acaban de creerlo. ¿Qué les pide Él?',
          opciones: ['Que oren toda la noche', 'Que vayan a ver la tumba', 'Algo de comer'],
          correcta: 2,
          explicacion:
            'Pensaban que era un espíritu. Les enseñó los pies y las manos, y comió pescado allí mismo.',
          cita: 'Lucas 24:41',
        },
      ],
    },
    {
      id: '2.5',
      titulo: '¿Quién dices que soy?',
      gancho: 'Si alguien te pregunta por Jesús, ¿qué es lo primero que dices?',
      versiculos: ['Mateo 16:15', 'Juan 14:9 ;1'],
      lectura: [
        'El nombre de Jesús va pintado en autobuses, tatuado en brazos y colgado en la pared de muchas cocinas. En algunos países se dice cuando alguien estornuda. Un día, Él preguntó a sus amigos qué decía de Él la gente, y se lo contaron. Unos lo tomaban por Juan el Bautista, otros por Elías. Eso era fácil: bastaba con repetir. Luego les hizo otra pregunta. Mira a quién le toca ahora.',
        'A ellos: «vosotros» quiere decir «ustedes». Pedro contestó que Jesús era el Cristo, el rey que Dios había prometido. Acertó. Unas líneas más abajo, el mismo Pedro le lleva la contraria y se equivoca del todo. A cualquiera le pasa: un rato lo ves claro, y al rato no. Una noche, en la mesa, Felipe le pidió que les enseñara a Dios, el Padre. Busca adónde le dice Jesús que mire.',
        'A Él. Entonces Dios se parece a esto: alguien con sed, junto a un pozo, que le pide agua a una desconocida. Una mano en la piel de un hombre a quien nadie tocaba. Una voz que pide perdón para los que se están riendo. A lo mejor a ti te hablaron de un Dios que sólo espera a que falles. Pon un retrato al lado del otro.',
        'Ahora te lo pregunta a ti. Puede que tengas una respuesta desde la infancia, o una que ya no te sirve, o ninguna. Felipe llevaba mucho tiempo con Jesús y aún preguntaba. Aquella noche también habían preguntado Pedro y Tomás. Jesús les contestó a los tres. Y cuando se levantó de la mesa, se fueron con Él, con las preguntas que les quedaban.',
      ],
      ideaClave: 'Si quieres saber cómo es Dios, mira cómo trata Jesús a la gente.',
      paraHoy: { texto: 'Termina la frase: «Para mí, Jesús es…». También vale «todavía no sé».' },
      preguntas: [
        {
          texto: 'En Mateo 16, Jesús pregunta a sus amigos quién es Él. ¿Qué contesta Pedro?',
          opciones: ['Que es Juan el Bautista', 'Que prefiere no decirlo', 'Que es el Cristo'],
          correcta: 2,
          explicacion:
            'Lo de Juan el Bautista lo decía otra gente. «Cristo» y «Mesías» son lo mismo en dos idiomas: el rey que Dios había prometido.',
          cita: 'Juan 1:41',
        },
        {
          texto: 'En Juan 14, Felipe quiere ver a Dios, el Padre. ¿Qué le contesta Jesús?',
          opciones: [
            'Que eso es imposible en esta vida',
            'Que mirándolo a Él ya lo ve',
            'Que primero tiene que ser mejor',
          ],
          correcta: 1,
          explicacion:
            'Para ver a Dios basta con mirar a Jesús. Felipe llevaba mucho tiempo a su lado, y aún tenía preguntas.',
          cita: 'Juan 14:9',
        },
        {
          texto: 'Alguien te dice que Dios está lejos y enojado. Según Juan 14:9, ¿dónde puedes ver cómo es?',
          opciones: [
            'En cómo trata Jesús a la gente',
            'En si tienes buena o mala suerte',
            'En lo que dice la mayoría',
          ],
          correcta: 0,
          siFalla: 'No. Dios es como Jesús, que se acerca a la gente.',
          explicacion:
            'Un día no dejaban que unos niños llegaran hasta Jesús. Él se enojó por eso, y los tomó en brazos.',
          cita: 'Marcos 10:14-16',
        },
      ],
    },
  ],
}
