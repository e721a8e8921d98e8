/*
 * Supplies the module on family life as one typed constant: six lessons, 9.1 to 9.6, that move
 * from being left out, through anger, pressure and forgiveness, to leaving a violent home and
 * asking after a relative. Each lesson goes from a hook and two references through a
 * five-paragraph reading to a key idea, a task for the day and three questions. The first two
 * paragraphs each pose something to find in a verse, and the following one begins by answering it,
 * so paragraphs and references have to stay in step. Nothing here runs or changes; the data is
 * only declared and exported.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * Lessons refer to each other in prose, which no compiler checks. 9.2 sends a reader who is being
 * hit to «Perdonar y dormir lejos», the exact `titulo` of 9.5, so renaming that lesson means
 * editing 9.2 too. 9.5 recalls Samuel's wait from 9.1, and 9.6 recalls Caín through the title of
 * 9.2, so both expect the earlier lessons to come first. The fourth paragraph in 9.1 to 9.5 tells
 * readers in danger how to get help; shortening a reading there would drop that advice. `correcta`
 * counts from zero: in 9.3 the last question has 2, giving 'Que no', and its `siFalla` rejects
 * both other replies.
 */
export const MODULO_9: ModuloEscrito = {
  titulo: 'La gente de tu casa',
  emoji: '🏠',
  versiculoClave: 'Romanos 12:18',
  lecciones: [
    {
      id: '9.1',
      titulo: 'El que no llamaron',
      gancho: 'Te enteraste de la fiesta por las fotos.',
      versiculos: ['1 Samuel 16:11 .2', '1 Samuel 16:7 ;3'],
      lectura: [
        'Se aprietan todos para caber en la foto, y casi siempre falta alguien. A veces es quien la toma. A veces, alguien a quien no avisaron. El profeta Samuel fue a Belén a buscar un nuevo rey. Llevaba una ternera para hacer una comida en honor de Dios, e invitó a la familia de Isaí. Llegó el padre, con siete hijos. Dios no había elegido a ninguno de los siete. ¿No había más? Quedaba uno, con las ovejas. ¿Hasta cuándo piensa esperarlo Samuel?',
        'Hasta que llegue, y mientras tanto nadie se sienta. Imagina a siete hermanos mayores de pie, con hambre, mirando hacia el camino. Un rato antes, Samuel había visto llegar a uno muy alto, y pensó que ya tenía rey. Dios le dijo que no, y también por qué. «Mas» quiere decir «pero». Busca en qué se fija la gente, y en qué se fija Dios.',
        'La gente se fija en lo que tiene delante, y a David ni siquiera lo tenían delante. Su padre dijo «el menor», y no dijo su nombre. Quizá en tu casa te pasaba a ti: por venir de otro matrimonio, por tu manera de ser, o porque ya eran muchos. A David no le faltaba nada. Faltaba que alguien preguntara si ya estaban todos.',
        'Si a veces piensas que en tu casa estarían mejor sin ti, no es verdad, aunque te lo hayan dicho. Cuéntaselo hoy a alguien que pueda acompañarte, o llama a emergencias. Si te encierran, te pegan o te dejan sin comer, díselo a una maestra, a un médico, a alguien de fuera que te crea. Y si en tus fotos falta alguien que hizo daño, puede seguir faltando.',
        '¿Quién toma siempre las fotos en tu casa? Mira si sale en alguna. Un día, otra persona apoya el teléfono en el azucarero, pone diez segundos y grita: «¡Ven, que faltas tú!». Se oye un cajón, luego unos pasos, y quien faltaba entra corriendo, con el delantal puesto. La foto sale borrosa. Todos piden que se la manden.',
      ],
      ideaClave: 'Samuel no quiso sentarse a la mesa hasta que llegara el que faltaba.',
      paraHoy: { texto: 'Escribe a quien casi nunca sale en las fotos de la familia.' },
      preguntas: [
        {
          texto: 'En 1 Samuel 16, Samuel invita a comer a una familia, y falta un hijo. ¿Qué hace Samuel?',
          opciones: [
            'Empieza con los que llegaron',
            'Espera de pie a que venga',
            'Pide que le guarden un plato',
          ],
          correcta: 1,
          explicacion:
            'Nadie se sentó sin él. Era David. En ese capítulo, su nombre no aparece hasta que está allí, con los demás.',
          cita: '1 Samuel 16:13',
        },
        {
          texto: 'Según 1 Samuel 16:7, la gente mira lo que tiene delante. ¿Qué mira Dios?',
          opciones: ['La edad', 'La familia', 'El corazón'],
          correcta: 2,
          explicacion:
            'A Samuel se lo tuvo que explicar: acababa de ver al hermano mayor, y ya pensaba que era el rey.',
          cita: '1 Samuel 16:6',
        },
        {
          texto:
            'En 1 Samuel 16, a David lo dejan en el campo con las ovejas. ¿Quién pregunta si falta alguien?',
          opciones: ['Samuel, que venía de fuera', 'Su hermano mayor', 'Su padre, al contar los platos'],
          correcta: 0,
          explicacion:
            'En su casa no preguntó nadie. Un salmo de David dice que, si un día lo dejaran su padre y su madre, Dios lo recogería.',
          cita: 'Salmos 27:10',
        },
      ],
    },
    {
      id: '9.2',
      titulo: 'El enojo a la puerta',
      gancho: 'Con la gente de tu casa, sabes justo qué frase duele.',
      versiculos: ['Génesis 4:7 :1', 'Efesios 4:26'],
      lectura: [
        'Primero se calientan las orejas. Luego se seca la boca, y la frase ya está lista. A Caín se le notaba en la cara. Él y su hermano Abel le habían llevado a Dios unos regalos, y a Dios le gustó el de Abel. Génesis no explica por qué. Antes de que Caín hiciera nada, Dios fue a hablar con él. «Ser ensalzado» es ahí poder levantar la cara. Busca dónde está el pecado, el mal que Caín aún no ha hecho.',
        'A la puerta. Todavía no ha entrado. El versículo sigue: eso te busca, le dice Dios, y tú puedes con él. La Biblia no cuenta que Caín contestara. Estaban los dos en el campo cuando atacó a su hermano, y lo mató. Siglos después, Pablo habló del enojo en una carta. «Airaos» quiere decir «enójense». Léelo despacio, y mira si lo prohíbe.',
        'No lo prohíbe. Pide no hacer daño, y no guardarlo para mañana. Eso no obliga a arreglarlo todo antes de dormir. A medianoche se puede decir «mañana lo hablamos», y cerrar la puerta sin golpearla. Además, hay enojos que avisan de algo injusto, y eso hay que decirlo. Se puede decir sin usar la frase que más duele.',
        'Si pegas, empujas o rompes cosas para que te tengan miedo, no basta con contar hasta diez. Sal hoy de esa casa, y dile a un médico o a emergencias: «Tengo miedo de hacerle daño a alguien». Si te pegan a ti, no es por nada que hayas dicho. Lee ahora la lección «Perdonar y dormir lejos». Y si hay peligro, no leas: llama a emergencias, o sal a donde haya gente.',
        'El cuerpo avisa antes que la boca. ¿Dónde notas tú el enojo? Puede ser en las orejas, en la barriga o en las manos. Es buen momento para ir a lavárselas. Desde el otro cuarto se oye correr el agua, un rato largo. Quien se fue vuelve con las manos frías, chorreando, y busca dónde secarse. Y la persona con la que discutía le acerca la toalla.',
      ],
      ideaClave: 'Enojarte te va a pasar. Lo que haces después lo eliges tú.',
      paraHoy: { texto: 'Si te enojas, lávate las manos con agua fría antes de contestar.' },
      preguntas: [
        {
          texto: 'En Génesis 4, Caín está furioso y todavía no ha hecho nada. ¿Qué hace Dios?',
          opciones: ['Habla con él', 'Lo manda lejos de su hermano', 'Espera a que se le pase'],
          correcta: 0,
          explicacion: 'Empezó con una pregunta: por qué se había enojado, y por qué tenía esa cara.',
          cita: 'Génesis 4:6',
        },
        {
          texto: 'Efesios 4:26 habla de enojarse. ¿Qué pide?',
          opciones: ['No enojarse nunca', 'Callarlo para que haya paz', 'No hacer daño con el enojo'],
          correcta: 2,
          siFalla: 'No. Puedes enojarte, y puedes decirlo.',
          explicacion:
            'Jesús también se enojó, con unos que vigilaban si curaba a un enfermo en sábado. Y lo curó.',
          cita: 'Marcos 3:5',
        },
        {
          texto: 'Cuando discute, un hombre rompe platos, y en su casa le tienen miedo. ¿Qué necesita él?',
          opciones: ['Que nadie le lleve la contraria', 'Pedir ayuda hoy mismo', 'Desahogarse más a menudo'],
          correcta: 1,
          siFalla: 'No. Romper cosas para dar miedo ya es hacer daño.',
          explicacion:
            'Le toca a él pedir ayuda, y su familia puede irse a un lugar seguro. Para Proverbios, dominarse vale más que conquistar una ciudad.',
          cita: 'Proverbios 16:32',
        },
      ],
    },
    {
      id: '9.3',
      titulo: 'Quien te quiere espera',
      gancho: 'El teléfono vibra otra vez. «¿Ya lo pensaste?»',
      versiculos: ['Génesis 29:20', '1 Corintios 13:4-5'],
      lectura: [
        '«Si me quisieras, me la mandarías». Es una foto, y tiene que ser hoy. A los sesenta puede ser otra cosa: casarse este mes, o prestarle dinero antes de que cierre el banco. Jacob también quería algo con muchas ganas. Quería casarse con Raquel, que cuidaba ovejas. En aquella época, el novio le pagaba al padre de la novia, y Jacob no tenía con qué. Ofreció trabajar. Fíjate en cuánto tiempo fue, y en cómo se le hizo.',
        'Siete años, y se le hicieron cortos. Lo de después salió mal. El padre hizo trampa en la boda, Jacob acabó casado con Raquel y con su hermana, y los tres sufrieron. Ellas dirían un día que su padre las había vendido. Para saber cómo se porta quien quiere bien, Pablo escribió una lista. «Caridad» es amor, y «sufrida», que tiene paciencia; no que aguante golpes. Busca lo que el amor no busca.',
        'Lo suyo. No busca salirse con la suya. Lee la lista otra vez, y donde dice «caridad» pon el nombre de quien dice que te quiere. ¿Qué hizo la última vez que le dijiste que no? Esto vale para una foto, para la cama y para el dinero, con anillo y sin él. Y si ayer dijiste que sí, hoy puedes decir que no.',
        'Si alguien te obligó, o insistió hasta que te cansaste de decir que no, tú no hiciste nada malo. Si acaba de pasar, ve hoy a un médico: hay tratamientos que sólo sirven los primeros días. Si fue hace años, también se puede contar. Si mandaste una foto y ahora te amenazan, no pagues ni mandes otra. Guarda los mensajes, y cuéntaselo a alguien que no te grite. Si piensas en hacerte daño, o corres peligro, llama a emergencias.',
        'En una esquina hay alguien con dos helados. Hace calor. Pasa un autobús, y no es. Pasa otro, y tampoco. Del tercero baja alguien corriendo: «¡Perdón, perdón, había muchísimo tráfico!». Uno de los dos helados ya es sopa. «El mío es éste», dice quien esperaba, y se lo bebe.',
      ],
      ideaClave: 'Quien te quiere sabe esperar.',
      nota: 'Muchas iglesias enseñan a esperar a la boda para tener relaciones; otras lo dejan a la conciencia de cada pareja. En todas, obligar a alguien está mal, también dentro del matrimonio.',
      paraHoy: { texto: 'Si alguien te pide algo con prisa, di: «Déjame pensarlo».' },
      preguntas: [
        {
          texto: 'En Génesis 29, Jacob trabaja siete años para casarse con Raquel. ¿Cómo se le hacen?',
          opciones: ['Largos y tristes', 'Como unos pocos días', 'Como una vida entera'],
          correcta: 1,
          explicacion:
            'La quería, y sabía esperar. Años después, en un viaje, pidió ir al paso de los niños, para no cansarlos.',
          cita: 'Génesis 33:14',
        },
        {
          texto: 'Según 1 Corintios 13:4, el amor es «sufrido». ¿Qué quiere decir ahí?',
          opciones: ['Que tiene paciencia', 'Que aguanta los golpes', 'Que siempre hace llorar'],
          correcta: 0,
          siFalla: 'No. Querer no es aguantar golpes, ni llorar siempre.',
          explicacion:
            'Dos líneas después, la lista dice que al amor no le alegra lo injusto. Quien te pega no te está queriendo.',
          cita: '1 Corintios 13:6',
        },
        {
          texto: 'Te piden una foto íntima: «Si me quisieras, me la mandarías». ¿Qué contestas?',
          opciones: ['Que sólo una, y que la borre', 'Que mañana, si deja de insistir', 'Que no'],
          correcta: 2,
          siFalla: 'No mandes ninguna, ni hoy ni mañana.',
          explicacion:
            'Pablo dice que el amor no le hace mal a nadie. Si ya la mandaste y te amenazan, no pagues: pide ayuda.',
          cita: 'Romanos 13:10',
        },
      ],
    },
    {
      id: '9.4',
      titulo: 'José y sus hermanos',
      gancho: '«Perdona, que es tu familia». Se dice en dos segundos.',
      versiculos: ['Génesis 50:19', 'Génesis 50:20'],
      lectura: [
        'La sal está al otro lado de la mesa, y te la tiene que pasar quien te hizo daño. Los demás hablan del calor. José tenía unos diecisiete años cuando sus hermanos lo echaron a un pozo seco. Luego se sentaron a comer. Lo vendieron como esclavo. Muchos años después, él gobernaba Egipto, y ellos comían de su pan. Un día murió el padre, y les dio miedo que José se lo cobrara todo. Mira con qué pregunta les contesta.',
        'Les pregunta si él es Dios. Esa cuenta la va a llevar Dios, no él. Perdonar no le salió en una tarde. Cuando sus hermanos llegaron a comprar trigo, José los reconoció y no les dijo quién era. Los puso a prueba más de una vez, y lloró donde no lo vieran. Ahora les dice algo más. «Pensasteis mal sobre mí» quiere decir que planearon hacerle daño. Busca si les dice que no fue para tanto.',
        'No se lo dice. Fue un mal, y lo llama así delante de ellos. También cuenta que Dios sacó de ahí algo bueno: hubo pan para mucha gente. Lo dice José, de su propia vida, cuando ya era mayor. Si alguien te dice lo mismo de la tuya, para que te calles, puedes levantarte de la mesa.',
        '¿Esperas una disculpa que no llega? Puede que no llegue. Se puede perdonar sin ella. También se puede perdonar y denunciar, o no volver a esa casa. Si lo que te hicieron sigue pasando, o le puede pasar a un niño de la familia, eso va primero: díselo a alguien que te crea y que pueda pararlo, o llama a emergencias. Perdonar puede esperar. Y si todavía no quieres, díselo así a Dios.',
        'Hacía más de veinte años que José no comía con sus hermanos. El día que por fin iban a sentarse, vio entre ellos a Benjamín, el más pequeño, y tuvo que salir deprisa. Se metió en su cuarto a llorar. Después se lavó la cara, volvió y mandó servir el pan. A él le sirvieron aparte, como se hacía en Egipto.',
      ],
      ideaClave: 'Perdonar es dejarle la cuenta a Dios. Lo que te hicieron sigue estando mal.',
      paraHoy: {
        texto: 'Di a Dios el nombre de alguien que te debe una disculpa. Por ahora basta con eso.',
      },
      preguntas: [
        {
          texto: 'En Génesis 50, los hermanos de José temen que se vengue de ellos. ¿Qué les dice él?',
          opciones: ['Que se vuelvan a su tierra', 'Que ya no se acuerda de nada', 'Que no tengan miedo'],
          correcta: 2,
          explicacion:
            'Se acordaba de todo, y no se vengó. Les prometió además comida, para ellos y para sus hijos.',
          cita: 'Génesis 50:21',
        },
        {
          texto: 'A José lo vendieron sus hermanos. En Génesis 50:20, ¿cómo llama él a lo que hicieron?',
          opciones: ['Cosas de la edad', 'Un mal', 'Un malentendido'],
          correcta: 1,
          siFalla: 'No. Le hicieron daño, y él lo dice así.',
          explicacion:
            'Ellos también lo sabían. Un día recordaron cómo les rogaba José, y que no le hicieron caso.',
          cita: 'Génesis 42:21',
        },
        {
          texto: 'En Génesis 42, José vuelve a ver a los hermanos que lo vendieron. ¿Se fía de ellos?',
          opciones: ['No, los pone a prueba', 'Sí, los abraza en cuanto los ve', 'Sí, porque piden perdón'],
          correcta: 0,
          siFalla: 'No. Perdonar no obliga a fiarse enseguida.',
          explicacion:
            'Tiempo después, uno de ellos se ofreció como esclavo en lugar del hermano pequeño. Entonces José les dijo quién era.',
          cita: 'Génesis 44:33',
        },
      ],
    },
    {
      id: '9.5',
      titulo: 'Perdonar y dormir lejos',
      gancho: 'Trajo flores. La puerta sigue rota.',
      versiculos: ['1 Samuel 26:21 .1', '1 Samuel 26:25 .2'],
      lectura: [
        'Hay quien sabe, por el ruido de las llaves, qué noche va a ser. Si es tu caso y es esta noche, no sigas leyendo: sal a donde haya gente, o llama a emergencias. A David lo quiso matar su suegro, el rey Saúl, dentro de casa y más de una vez. David escapó, y Saúl salió a buscarlo. Una noche, David lo encontró dormido. Pudo matarlo, y no quiso. Se fue a lo alto de un monte, y desde allí gritó hasta que lo oyeron. Lee qué le promete Saúl.',
        'Que no le hará más daño. Lo llama hijo, y le pide que vuelva. Quizá en ese momento lo decía de verdad. Pero ya había pasado antes. En una cueva, David también le había perdonado la vida, y Saúl lloró en voz alta y reconoció que había hecho mal. Después volvió a buscarlo, con tres mil soldados. Mira por dónde se va cada uno esta vez.',
        'Cada uno por su lado. David le devuelve la lanza que le había quitado, y no se acerca a dársela: pide que venga un criado por ella. Luego se fue a vivir a otro país, y sólo entonces Saúl dejó de buscarlo. Puedes creer que alguien lo siente, y no volver. Y si hay que ir por la ropa, que vaya alguien en tu lugar, o que te acompañe la policía.',
        'Irse puede ser el momento de más peligro. No lo anuncies, y prepáralo con gente que sepa: en muchos países hay un teléfono gratuito, y casas donde te reciben con tus hijos. Deja con alguien copias de tus papeles, medicinas y algo de dinero. Tu teléfono puede estar vigilado; pide ayuda desde otro. Esto vale si te da miedo tu pareja, tu padre o un hijo. Y si eres menor, cuéntalo también en la escuela.',
        '¿Quién te abriría la puerta a las dos de la mañana? Si no se te ocurre nadie, emergencias contesta a esa hora. Cuando David escapó de su casa, fue a buscar a Samuel, el que un día no quiso sentarse a comer sin él. Le contó todo lo que Saúl le había hecho. Samuel ya era viejo. No lo mandó de vuelta: se fue con él.',
      ],
      ideaClave: 'David perdonó a Saúl, y no volvió a vivir con él.',
      paraHoy: { texto: 'Apréndete el teléfono de alguien que te abriría la puerta de noche.' },
      preguntas: [
        {
          texto: 'En 1 Samuel 26, Saúl reconoce que hizo mal y le pide a David que vuelva. ¿Qué hace David?',
          opciones: ['Se va por otro camino', 'Vuelve a vivir con él', 'Le pide que lo jure'],
          correcta: 0,
          siFalla: 'No. David lo perdona, y no vuelve con él.',
          explicacion: 'Se fue a vivir a otro país. Cuando Saúl lo supo, dejó de buscarlo.',
          cita: '1 Samuel 27:4',
        },
        {
          texto: 'En 1 Samuel 24, Saúl llora y reconoce que le hizo mal a David. ¿Qué pasa después?',
          opciones: ['Lo deja en paz para siempre', 'Le da su corona', 'Vuelve a perseguirlo'],
          correcta: 2,
          siFalla: 'No. Saúl lloró, y no cambió.',
          explicacion:
            'Salió a buscarlo con tres mil hombres. Pablo pide vivir en paz con todos, si se puede. A veces no se puede.',
          cita: 'Romanos 12:18',
        },
        {
          texto: 'A una amiga le pega su pareja, y ahora le trae flores y le pide perdón. ¿Qué le dices?',
          opciones: [
            'Que perdonar es volver a empezar',
            'Que puede perdonar y no volver',
            'Que le dé otro mes',
          ],
          correcta: 1,
          siFalla: 'No. Nadie le debe otra oportunidad a quien le pega.',
          explicacion:
            'Ayúdala a salir sin que su pareja lo sepa. Así salvó Mical a David, su marido: lo bajó de noche por una ventana.',
          cita: '1 Samuel 19:11-12',
        },
      ],
    },
    {
      id: '9.6',
      titulo: '¿Dónde está tu hermano?',
      gancho: '«Avísame cuando llegues».',
      versiculos: ['Génesis 4:9', 'Génesis 33:4'],
      lectura: [
        'En algunas casas no se apaga la luz hasta que suena el teléfono: «Ya llegué». Entonces alguien la apaga, y se duerme. En la Biblia, el primer hermano que no volvió fue Abel. Había salido al campo con Caín, el del enojo a la puerta, y Caín lo mató. Pero hubo quien preguntó por él. «Guarda» es la persona que cuida. Mira quién pregunta, y qué le contesta Caín.',
        'Pregunta Dios, y Caín dice que no sabe. Luego contesta con otra pregunta: si le toca a él cuidarlo. En el mismo libro hay otros dos hermanos. Jacob se hizo pasar por Esaú delante de su padre, que ya no veía, y le quitó la bendición. Esaú lo quiso matar, y Jacob huyó. Veinte años después vuelve con miedo, y Esaú viene hacia él con cuatrocientos hombres. ¿Quién corre?',
        'Esaú, y para abrazarlo. Lloran los dos. Luego Esaú levanta la cabeza y pregunta quiénes son esos niños: son sus sobrinos, y no los conocía. Después, cada uno vivió en su tierra. Preguntar por alguien no es vigilarlo: se pregunta, y se escucha. Y si te alejaste de alguien porque te hacía daño, no le debes esa llamada.',
        'Hay casas donde esa luz lleva años encendida. Alguien salió y no volvió, y su familia busca con una foto en alto. Otras familias ya enterraron a alguien, y preguntan quién lo mató. Si es la tuya, nadie tiene derecho a decirte que ya basta. Por Abel preguntó Dios, y no se conformó con un «no sé». Hay grupos de familias que buscan juntas. Y si sabes algo de alguien que falta, en muchos países puedes contarlo sin dar tu nombre.',
        'Ahora te lo pregunta a ti: ¿dónde está tu hermano? Si murió, puedes contestar con su nombre. Quizá te viene otra cara: una prima, o alguien con quien trabajaste hace años. Le escribes «¿cómo estás?». Sale «escribiendo…», se borra, y sale otra vez. Parece que va para largo. Apagas la televisión, y te sientas.',
      ],
      ideaClave: 'Cuidar de alguien empieza por preguntar por esa persona.',
      paraHoy: { texto: 'Pregunta a alguien de tu familia, o de tu vida: «¿Cómo estás?».' },
      preguntas: [
        {
          texto: 'En Génesis 4, Caín ha matado a Abel, y Dios le pregunta dónde está. ¿Qué contesta?',
          opciones: ['Que se fue de viaje', 'Que fue sin querer', 'Que no lo sabe'],
          correcta: 2,
          explicacion:
            'Dijo «no sé», y Dios no lo dejó pasar. También le puso a Caín una señal, para que nadie lo matara a él.',
          cita: 'Génesis 4:15',
        },
        {
          texto: 'En Génesis 33, Esaú vuelve a ver a Jacob, el hermano que lo engañó. ¿Qué hace?',
          opciones: ['Corre a abrazarlo', 'Le exige lo que era suyo', 'Manda a otro a hablar con él'],
          correcta: 0,
          explicacion:
            'En vez de reclamarle, lloró con él. Después, cada uno siguió por su lado. Volvieron a juntarse para enterrar a su padre.',
          cita: 'Génesis 35:29',
        },
        {
          texto: 'Alguien te exige decir dónde estás a cada hora, y revisa tu teléfono. ¿Qué es eso?',
          opciones: ['Una prueba de cariño', 'Una forma de control', 'Lo normal en una familia'],
          correcta: 1,
          siFalla: 'No. Eso no es cariño, ni es lo normal.',
          explicacion:
            'Cuidar es otra cosa. David les llevó pan a sus hermanos, y les preguntó cómo estaban.',
          cita: '1 Samuel 17:22',
        },
      ],
    },
  ],
}
