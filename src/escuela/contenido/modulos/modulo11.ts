/*
 * Supplies one course module as a single typed constant: a heading, a key verse and five lessons,
 * with no logic of its own. Each lesson runs from a hook through two verse references and five
 * reading paragraphs to a main idea, a small task for today and three questions. The paragraphs
 * lean on the verses: the first and second end by asking for something to look for, and the next
 * one opens with the answer, so paragraphs and verses must keep their order. The import is
 * type-only, so it is erased at run time and serves just to check the shape.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * `correcta` is a zero-based index into `opciones`: in the first question of 11.1, 1 picks «Se
 * sientan con él, callados», the second option. Reordering options therefore means updating the
 * index, and a wrong one in range still compiles if the field is a plain number. Each lesson uses
 * 0, 1 and 2 once, so the right answer keeps moving. `siFalla`, `nota` and `alarma` appear only
 * where needed. The alarm in 11.5 repeats its ten minutes in `texto`, `nombre` and `min`, so
 * change them together. Lesson 11.3 names «Perdonar y dormir lejos» in plain prose, which no
 * compiler checks after a rename.
 */
export const MODULO_11: ModuloEscrito = {
  titulo: 'La persona de al lado',
  emoji: '🤝',
  versiculoClave: 'Miqueas 6:8',
  lecciones: [
    {
      id: '11.1',
      titulo: 'Siete días sin hablar',
      gancho: 'Escribes «lo siento mucho», y lo borras.',
      versiculos: ['Job 2:13', 'Romanos 12:15'],
      lectura: [
        'A los velorios de algunos pueblos, cada vecino lleva su silla. No hay dos iguales. A Job, en la Biblia, se le murieron los diez hijos en un solo día. Después enfermó, y se sentó en la ceniza. Tres amigos se pusieron de acuerdo para ir a verlo. Desde lejos no lo reconocieron, y se echaron a llorar. Mira dónde se sientan, y de qué hablan.',
        'En el suelo, con él, y no hablan de nada. Pasan siete días. El primero que dice algo es Job: que ojalá no hubiera nacido. Entonces ellos se ponen a explicarle por qué sufre. Uno reconoce que no puede aguantarse las palabras. Algunas son bonitas, y a Job no le sirven. Siglos después, en una carta, Pablo lo dejó en una línea. «Gozarse» es alegrarse. ¿Qué se hace con quien llora?',
        'Se llora. Y si no te salen las lágrimas, te quedas ahí. El versículo empieza por la alegría, y en un luto también cabe: alguien cuenta cómo bailaba el abuelo, y se ríe la cocina entera. Ríete tú también. Si no sabes qué decir, puedes decir justo eso: «No sé qué decirte. Aquí estoy». Y si un día dijiste una tontería en un entierro, todavía puedes llamar.',
        'Si el luto es tuyo, puedes pedir compañía sin conversación: «Ven, y no hablemos». A veces la gente no llama por miedo a equivocarse, y así le abres la puerta. Si alguien te dice que quiere morirse, no te vayas: llama a emergencias, y quédate hasta que lleguen. Si lo piensas tú, llama ahora, y no pases la noche a solas.',
        'El día del entierro no alcanzan las sillas. Un mes después, sobran todas. ¿Quién se acordó de ti cuando los demás ya habían vuelto a lo suyo? Quizá nadie, y por eso sabes lo larga que es esa tarde. Una vecina llama a la puerta. Viene por su silla, que se quedó allí desde el velorio. La encuentra en la cocina, y se sienta.',
      ],
      ideaClave: 'Los amigos de Job lo ayudaron más cuando estaban callados.',
      paraHoy: { texto: 'Llama a alguien que esté de luto, aunque haga meses. Basta con «aquí estoy».' },
      preguntas: [
        {
          texto:
            'En Job 2, tres amigos visitan a Job, que lo ha perdido todo. ¿Qué hacen los primeros siete días?',
          opciones: ['Le buscan un buen médico', 'Se sientan con él, callados', 'Oran por él en voz alta'],
          correcta: 1,
          explicacion:
            'Vieron cuánto le dolía, y no dijeron nada. Venían de lugares distintos, y lloraron en cuanto lo vieron de lejos.',
          cita: 'Job 2:11-12',
        },
        {
          texto: 'Los amigos de Job le explican por qué sufre. En Job 13, ¿qué les contesta él?',
          opciones: ['Que ojalá se callaran', 'Que ya se lo imaginaba', 'Que se lo expliquen otra vez'],
          correcta: 0,
          explicacion:
            'Dice que sería lo más sabio que podrían hacer. También los llama médicos que no curan.',
          cita: 'Job 13:4-5',
        },
        {
          texto: 'A un compañero se le murió la madre. Según Romanos 12:15, ¿qué puedes hacer por él?',
          opciones: [
            'Recordarle que otros están peor',
            'Explicarle por qué pasó',
            'Acompañarlo mientras llora',
          ],
          correcta: 2,
          siFalla: 'No. A quien está de luto, eso le duele más.',
          explicacion:
            'Cuando murió Lázaro, su hermana María salió de la casa. Quienes la acompañaban creyeron que iba a llorar, y la siguieron.',
          cita: 'Juan 11:31',
        },
      ],
    },
    {
      id: '11.2',
      titulo: 'Un niño en tierra ajena',
      gancho: 'Dices dos palabras, y ya te preguntan de dónde eres.',
      versiculos: ['Mateo 2:14', 'Levítico 19:34'],
      lectura: [
        '¿Qué te llevarías, si tuvieras que irte esta noche con un niño dormido en brazos? Puede que no te haga falta imaginarlo. Cuando Jesús era muy pequeño, vinieron a verlo unos magos de tierras lejanas, con regalos. Cuando se fueron, José soñó con un ángel que le avisaba: el rey Herodes quería matar al niño. Tenían que huir a Egipto. Fíjate en cuánto espera José.',
        'No espera ni a que amanezca. Otras familias se quedaron, y el rey mandó matar a los niños pequeños de Belén. Mateo se acuerda ahí de una madre que no quiso que la consolaran. El pueblo de José ya había vivido en Egipto, siglos antes. Llegó con hambre, y lo hicieron esclavo. Al salir, Dios le dio esta orden. «Natural» es quien nació en un lugar, y «peregrinar», vivir lejos del tuyo. ¿De qué tienen que acordarse?',
        'De que los de fuera fueron ellos. La orden llega hasta las uvas: las que se caen en la cosecha se dejan en el suelo, para los pobres y para quien vino de otra tierra. Quien se queda en su tierra también extraña. Una abuela aprende a hacer videollamadas, y pone el teléfono encima de la olla, para que su nieto vea lo que hay de comer.',
        'Si vives lejos de tu tierra, quizá mandas fotos con buena cara para no preocupar a nadie. Cuéntale la verdad a alguien. Si te quitaron los documentos, o te amenazan con denunciarte, pregunta en una asociación que ayude a migrantes; muchas tienen abogados que no cobran. Y si corres peligro, llama a emergencias, con papeles o sin ellos.',
        'Murió aquel rey, y José volvió con María y con el niño. No se atrevió a quedarse en Judea, y siguieron hasta Nazaret. Quizá Jesús hablaba un poco raro, y los otros niños se reían. Imagina que una noche no quiere la cena, y pide algo que comía en Egipto. ¿Qué pedirías tú? Al otro lado de la pared, alguien lo oye, y le pregunta a María cómo se hace.',
      ],
      ideaClave: 'Jesús fue un niño que tuvo que huir de noche a otro país.',
      nota: 'Sobre leyes y fronteras, los cristianos no piensan todos igual. En todas las iglesias se lee esta misma orden: querer a quien vino de fuera, y tratarlo como a quien nació aquí.',
      paraHoy: {
        texto:
          'Pregunta a alguien que vino de lejos qué comida extraña. Si viniste tú, cuéntaselo a alguien.',
      },
      preguntas: [
        {
          texto: 'En Mateo 2, un rey quiere matar a Jesús, que es muy pequeño. ¿Qué hace José?',
          opciones: ['Lo esconde en casa de un vecino', 'Va a hablar con el rey', 'Se lo lleva a otro país'],
          correcta: 2,
          explicacion:
            'Se fueron a Egipto, de noche. Siglos antes llegó allí otro José, y a la fuerza: lo vendieron sus hermanos.',
          cita: 'Génesis 37:28',
        },
        {
          texto: 'Levítico 19:34 manda querer al extranjero. ¿Qué razón le da a aquel pueblo?',
          opciones: [
            'Que ellos también lo fueron',
            'Que hacen falta trabajadores',
            'Que se irá dentro de poco',
          ],
          correcta: 0,
          explicacion:
            'En Egipto los hicieron esclavos. Y aun así, ya lejos, lloraban al acordarse de los melones y las cebollas.',
          cita: 'Números 11:4-5',
        },
        {
          texto: 'Llega a tu calle una familia de otro país. Según Levítico 19:34, ¿cómo hay que tratarla?',
          opciones: [
            'Con distancia, hasta conocerla',
            'Como a quien nació ahí',
            'Como a una visita de unos días',
          ],
          correcta: 1,
          explicacion:
            'Y desde el primer día. Rut llegó de otro país y recogía espigas: el dueño del campo mandó que se las dejaran caer a propósito.',
          cita: 'Rut 2:15-16',
        },
      ],
    },
    {
      id: '11.3',
      titulo: 'Alguien que te cae mal',
      gancho: 'Alguien camina con zapatos en el piso de arriba. Son las seis de la mañana.',
      versiculos: ['Mateo 5:44', 'Mateo 5:45 :2'],
      lectura: [
        'Reconoces esos pasos, y aprietas los dientes antes de abrir los ojos. Quizá en tu caso es una voz en el trabajo, o la risa de un cuñado. No te ha hecho nada grave. Te cae mal. Un día, en un monte, Jesús habló de algo más difícil: los enemigos. Lo escuchaba una multitud. «Aborrecer» es odiar, y «ultrajar», insultar. Cuenta las cosas que pide hacer.',
        'Cuatro: amar, bendecir, hacer el bien y orar. No pide que esa persona te caiga bien. Las cuatro se pueden hacer con los dientes apretados. «Bendecir» a alguien es desearle algo bueno, y se empieza por donde se puede: que duerma bien, que le salga el trámite, que alguien le regale unas pantuflas. Luego Jesús cuenta cómo lo hace Dios. Mira qué reparte, y a quién.',
        'Sol y lluvia, a todo el mundo. En la azotea se seca tu ropa, y al lado, la suya. Es probable que tú también le caigas mal a alguien, por tu voz, o por algo que dijiste hace años y ya ni recuerdas. A ti también te sale el sol. De esa persona ya sabes cómo camina. ¿Qué más sabes?',
        'Esto sirve para quien te cae mal. Si alguien te pega, te amenaza o te persigue, no te toca ser amable. Aléjate, díselo a quien te crea y, si hay peligro, llama a emergencias. De eso habla la lección «Perdonar y dormir lejos». Aquel día, Jesús habló de poner la otra mejilla; no mandó a nadie quedarse en una casa donde le pegan. Por quien te hizo daño se puede orar de lejos, o dejar que oren otros.',
        'Una tarde, el cielo se pone negro, y subes corriendo por tu ropa. Ya caen las primeras gotas. En la otra mitad de la azotea sigue tendida la de tu vecino, y no hay nadie. Con lo tuyo en un brazo, vas recogiendo lo suyo en el otro: cuatro camisas de trabajo, una toalla, y una sábana pequeña con dinosaurios.',
      ],
      ideaClave: 'A quien te cae mal también le sale el sol.',
      paraHoy: {
        texto: 'Haz algo amable por alguien que te cae mal: saluda, cede el turno, acerca una silla.',
      },
      preguntas: [
        {
          texto: 'En Mateo 5:44, Jesús habla de los enemigos. ¿Qué pide hacer por ellos?',
          opciones: ['Orar por ellos', 'Darles siempre la razón', 'Decirles que son buenos'],
          correcta: 0,
          siFalla: 'No. Amar no es darle la razón a quien hace daño.',
          explicacion:
            'Eliseo tuvo una vez a un ejército enemigo en sus manos. Mandó que les dieran de comer, y volvieron a su casa.',
          cita: '2 Reyes 6:22-23',
        },
        {
          texto: 'Según Mateo 5:45, ¿para quién hace Dios que salga el sol?',
          opciones: [
            'Para quien se lo agradece',
            'Para quien se levanta temprano',
            'Para los buenos y para los malos',
          ],
          correcta: 2,
          explicacion:
            'Sale para todo el mundo. Después, Jesús pregunta qué tiene de especial querer sólo a quien te quiere. Eso lo hace cualquiera.',
          cita: 'Mateo 5:46',
        },
        {
          texto: 'Tu jefe te insulta y te amenaza. Si Jesús pidió amar a los enemigos, ¿tienes que callarte?',
          opciones: ['Sí, y orar por él en silencio', 'No. Puedes pedir ayuda', 'Sí, hasta que se le pase'],
          correcta: 1,
          siFalla: 'No. Amar a alguien no es dejar que te maltrate.',
          explicacion: 'A Jesús le dieron una bofetada, y no se calló. Preguntó por qué le pegaban.',
          cita: 'Juan 18:22-23',
        },
      ],
    },
    {
      id: '11.4',
      titulo: 'Hablar por quien no puede',
      gancho: '«Yo no me meto», dice la fila entera, sin abrir la boca.',
      versiculos: ['Proverbios 31:8', 'Ester 4:14 .2'],
      lectura: [
        'En la ventanilla, una señora no entiende qué papel le falta. Se lo repiten igual, cada vez más fuerte. Detrás, cada quien mira su teléfono. La Biblia guarda los consejos que una madre le dio a su hijo Lemuel, que era rey. Uno dice para qué sirve la boca de un rey. Los «hijos de muerte» son los condenados a morir. Lee por quién tiene que hablar.',
        'Por quien no puede. A veces esa persona tiene voz, y nadie la escucha. Ester era reina, y era judía, pero en el palacio no lo sabían. Salió una orden, con el sello del rey, para matar a los judíos. Mardoqueo, el primo que la había criado, le pidió que hablara con el rey. Ester contestó que entrar sin permiso podía costarle la vida. Él le dijo que callar tampoco la salvaría, y le hizo una pregunta. ¿Sabe él la respuesta?',
        'No: dice «quién sabe». Ester tampoco la sabía. Pidió que todos los judíos de la ciudad pasaran tres días sin comer, igual que ella y sus criadas. Al tercer día entró. El rey le preguntó qué quería, y ella lo invitó a comer. En la mesa se lo preguntó otra vez, y ella lo invitó para el día siguiente. En la segunda comida lo dijo: querían matarla, a ella y a su pueblo. El rey la escuchó.',
        'Tú, para pedir compañía, no dejes de comer. Escribe: «¿Vienes conmigo?». Antes de hablar por alguien, pregúntale si quiere. Si hay armas, o están pegando, no te pongas en medio: aléjate y llama a emergencias. Si le hacen daño a un niño, avisa hoy a quien pueda protegerlo. Y si a quien callan es a ti, busca a alguien que hable contigo. No te toca a ti tener todo el valor.',
        'En tu casa, o en tu trabajo, ¿quién nunca puede terminar una frase? Quizá eres tú. En la ventanilla, la señora vacía su bolsa para buscar un papel que no sabe cuál es. Quien va detrás guarda el teléfono, da un paso, y se pone a su lado. No se han visto nunca. «Estoy con ella», dice.',
      ],
      ideaClave: 'Ester tenía miedo. Pidió compañía y habló.',
      paraHoy: { texto: 'Si se burlan de alguien, siéntate a su lado.' },
      preguntas: [
        {
          texto: 'En Proverbios 31, una madre aconseja a su hijo, que es rey. ¿Por quién tiene que hablar?',
          opciones: ['Por quien mejor le pague', 'Por quien no puede hacerlo', 'Por los más sabios del país'],
          correcta: 1,
          explicacion:
            'Los demás ya tienen quien los oiga. También le aconseja no beber: un rey que bebe se puede olvidar de la gente que sufre.',
          cita: 'Proverbios 31:4-5',
        },
        {
          texto: 'En Ester 4, la reina Ester tiene miedo de ir a hablar con el rey. ¿Qué pide antes?',
          opciones: ['Que vaya otra persona', 'Soldados que la protejan', 'Que su gente la acompañe'],
          correcta: 2,
          explicacion:
            'Su gente pasó tres días sin comer, como ella. A Moisés también le costaba hablar, y su hermano Aarón fue a hablar por él.',
          cita: 'Éxodo 4:14-16',
        },
        {
          texto: 'Ves a un hombre armado que amenaza a alguien en la calle. ¿Qué haces?',
          opciones: ['Te alejas y pides ayuda', 'Te pones entre los dos', 'Le hablas para que se calme'],
          correcta: 0,
          siFalla: 'No. Si hay un arma, primero ponte a salvo.',
          explicacion:
            'Un sobrino de Pablo supo que iban a matar a su tío. No se enfrentó a nadie: avisó, y a Pablo lo sacaron de allí de noche.',
          cita: 'Hechos 23:16-24',
        },
      ],
    },
    {
      id: '11.5',
      titulo: '¿Quién fue el prójimo?',
      gancho: 'Vas ocho minutos tarde, y hay alguien en el suelo.',
      versiculos: ['Lucas 10:34', 'Lucas 10:36'],
      lectura: [
        'La gente da un rodeo y sigue, como si fuera un charco. Un experto en la Biblia le preguntó a Jesús quién era su prójimo, la persona de al lado, a la que hay que querer. Él le contó una historia. A un hombre lo asaltan y lo dejan medio muerto en el camino. Un sacerdote lo ve, y sigue. Otro hombre del templo lo ve, y sigue. Llega un samaritano, de un pueblo mal visto, y se acerca. ¿Qué pone de lo suyo?',
        'Su aceite, su vino y su animal. Quizá él siguió a pie, sujetándolo para que no se cayera. El «mesón» era una posada. Al día siguiente le dejó dinero al dueño para que lo cuidara, prometió volver, y continuó su viaje. No lo hizo todo él. El experto había preguntado quién era su prójimo. Ahora pregunta Jesús, y cambia una cosa. ¿Prójimo de quién?',
        'Del que cayó. Jesús hace la pregunta desde el suelo, y ahí abajo sólo cuenta quién se acerca. El experto contestó que el prójimo fue el que tuvo compasión. No dijo «el samaritano»; quizá le costaba la palabra. Jesús le pidió que hiciera lo mismo. ¿De quién te costaría a ti recibir ayuda?',
        'Jesús no explica por qué los otros dos pasaron de largo. Quizá les dio miedo que los ladrones siguieran cerca. Si a ti te da miedo, o si llegar tarde te cuesta el trabajo, llama a emergencias y avisa a alguien que pueda quedarse. Eso también es detenerse. A quien está malherido, hoy no se le mueve: se espera a su lado a quien sabe hacerlo. Y si quien no puede levantarse eres tú, no esperes a que alguien pase. Llama.',
        'Te agachas. Es un hombre mayor, con la camiseta del equipo que menos te gusta. «¿Me oye?». Te oye. Dice que no es nada, que se mareó. Una muchacha ya está llamando a emergencias, y tú le preguntas cómo quedó su equipo. Te cuenta el partido entero. Llegas dieciocho minutos tarde, con tierra en las rodillas.',
      ],
      ideaClave: 'Tres vieron al herido. Uno se detuvo.',
      paraHoy: {
        texto: 'Deja diez minutos libres, por si alguien te necesita.',
        alarma: {
          icono: '⏳',
          nombre: 'Diez minutos libres',
          hora: '17:30',
          min: 10,
          categoria: 'familia',
          repeticion: 'varios',
          porque: 'Unos días, por si alguien te necesita. Si no, son para ti.',
        },
      },
      preguntas: [
        {
          texto: 'En Lucas 10, tres hombres ven a un herido en el camino. ¿Quién se detiene?',
          opciones: ['Un sacerdote', 'Un vecino suyo', 'Un samaritano'],
          correcta: 2,
          explicacion:
            'El sacerdote lo vio, y siguió. Poco antes, unos samaritanos no quisieron recibir a Jesús. Aun así, puso a uno en su historia.',
          cita: 'Lucas 9:52-53',
        },
        {
          texto: 'En Lucas 10, un samaritano deja a un herido en una posada. ¿Qué hace antes de irse?',
          opciones: ['Paga para que lo cuiden', 'Le pide que no lo olvide', 'Le cobra el viaje'],
          correcta: 0,
          explicacion:
            'Dejó dos denarios, que eran dos días de sueldo. Si hacía falta más, lo pagaría al volver.',
          cita: 'Lucas 10:35',
        },
        {
          texto: 'Hay alguien en el suelo, y te da miedo acercarte. Si te acuerdas de Lucas 10, ¿qué haces?',
          opciones: [
            'Sigues, porque ya pasará otra persona',
            'Llamas a emergencias desde ahí',
            'Esperas a saber si fue culpa suya',
          ],
          correcta: 1,
          siFalla: 'No. Con miedo también se puede llamar.',
          explicacion:
            'Se puede ayudar entre varios. A un hombre que no podía caminar lo llevaron cuatro hasta Jesús.',
          cita: 'Marcos 2:3',
        },
      ],
    },
  ],
}
