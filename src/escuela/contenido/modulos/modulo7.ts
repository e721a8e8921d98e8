/*
 * Holds one module of a Bible-reading course as plain data: a single exported object, with no
 * functions and no state that changes while it runs. Each lesson moves from a hook through two
 * verse references and a multi-paragraph reading to a key idea, a small task for the day and three
 * questions. The prose depends on the order of its neighbours, because a paragraph often ends with
 * a question that the next one answers in its first words. The import is type-only, so it is
 * erased on compilation and serves just to check the object's shape.
 */
import type { ModuloEscrito } from '../escrito.ts'

/**
 * Reading and verses are paired by position: the first paragraph leads into versiculos[0] and the
 * second into versiculos[1], and the paragraph after each opens with the answer. In 7.2, "Busca
 * cuántos años" precedes "Setenta", so reordering either list breaks the thread. The value of
 * correcta is a zero-based index into opciones: in 7.1's first question, 1 selects "Que no puede,
 * si nadie se lo explica". Moving an option therefore means updating correcta too. Within each
 * lesson the three answers use 0, 1 and 2 once each. Two questions about personal harm add
 * siFalla, and only 7.4 has a nota.
 */
export const MODULO_7: ModuloEscrito = {
  titulo: 'Abrir la Biblia',
  emoji: '📖',
  versiculoClave: 'Salmos 119:105 .2',
  lecciones: [
    {
      id: '7.1',
      titulo: 'Pedir que te expliquen',
      gancho: 'La cabeza dice que sí, y tú no has entendido nada.',
      versiculos: ['Hechos 8:30', 'Hechos 8:31'],
      lectura: [
        'Te ponen delante una hoja de letra pequeña. «Firme aquí, y aquí». Detrás hay gente esperando. Lees la primera línea dos veces, y firmas. Un hombre de Etiopía, que cuidaba el dinero de una reina, volvía de Jerusalén en su carro, de los de entonces. Iba leyendo a Isaías, un profeta: alguien que habla de parte de Dios. Felipe andaba por los pueblos contando quién era Jesús, y corrió hasta el carro. Mira qué le pregunta.',
        'Si entiende lo que lee. Lo fácil era decir que sí. El hombre tenía un cargo importante, y Felipe era un desconocido que llegaba corriendo. Además, hay gente que pregunta eso para dejarte mal. En la respuesta, «si alguno no me enseñare» quiere decir «si nadie me lo explica». Léela entera, y fíjate en qué le pide a Felipe.',
        'Que suba y se siente con él, y así miran los dos la misma página. Hablaba de alguien a quien llevaban a la muerte, callado como una oveja. El hombre quiso saber quién era: ¿el profeta, u otra persona? Felipe empezó por ahí, y le contó lo que le pasó a Jesús. Para la hoja de letra pequeña también hay una buena pregunta: «¿Me la puedo llevar a casa antes de firmar?».',
        'Aquel hombre leía en voz alta; por eso Felipe lo oyó. Si tú lees despacio, con el dedo debajo de la línea, eso es leer. Y si no pudiste ir a la escuela, o ya no ves bien las letras, puedes escuchar. Pide que te lea alguien que no se ría, o abre aquí un capítulo y busca «Escuchar». El último libro de la Biblia llama felices a quien lee, y también a quienes oyen.',
        'Hay palabras que se oyen durante años sin saber qué quieren decir. ¿Cuál es la tuya? A lo mejor quien se sienta a tu lado tampoco la sabe, y también dice que sí con la cabeza. Imagina a aquel hombre tan importante apartando la manta y la bolsa de la comida. Felipe sube, y siguen el camino con Isaías abierto entre los dos.',
      ],
      ideaClave: 'Un hombre importante leía sin entender, y pidió ayuda.',
      paraHoy: {
        texto: 'Lee o escucha Marcos 1:1-8. Quédate con una palabra rara, y pregunta qué quiere decir.',
      },
      preguntas: [
        {
          texto: 'En Hechos 8, Felipe le pregunta a un hombre si entiende lo que lee. ¿Qué contesta?',
          opciones: [
            'Que se lo sabe de memoria',
            'Que no puede, si nadie se lo explica',
            'Que ya se lo explicaron en Jerusalén',
          ],
          correcta: 1,
          explicacion:
            'Podía fingir que entendía, y pidió ayuda: lo invitó a subir. Antes, Felipe cuidaba de que a unas viudas no les faltara comida.',
          cita: 'Hechos 6:1-5',
        },
        {
          texto: 'En Hechos 8, un hombre lee sobre alguien callado como una oveja. ¿Qué quiere saber?',
          opciones: ['De quién habla esa página', 'Cuántos años tiene ese libro', 'Por qué no se defendió'],
          correcta: 0,
          explicacion:
            'Felipe le contó que era Jesús. Más adelante, Dios promete un lugar en su casa a quien no puede tener hijos, como aquel hombre.',
          cita: 'Isaías 56:4-5',
        },
        {
          texto: 'Apocalipsis 1:3 llama felices a quienes leen ese libro. ¿Y a quién más?',
          opciones: ['A quienes lo copian', 'A quienes lo entienden todo', 'A quienes lo oyen'],
          correcta: 2,
          explicacion:
            'Los libros se copiaban a mano, y poca gente tenía uno. Alguien leía en voz alta, y los demás escuchaban.',
          cita: 'Apocalipsis 1:3',
        },
      ],
    },
    {
      id: '7.2',
      titulo: 'El versículo de antes',
      gancho: 'A veces se lee medio mensaje, y ya duele el estómago.',
      versiculos: ['Jeremías 29:11', 'Jeremías 29:10'],
      lectura: [
        '«No vengas». Eso dice la pantalla, y te quedas con la mano en la puerta. Luego abres el mensaje de antes: «Está lloviendo muchísimo, voy yo». Con los versículos pasa igual. Hay uno del profeta Jeremías que se imprime en tazas y se regala cuando alguien termina la escuela. Quizá esté en tu pared. Los «pensamientos» son ahí los planes de Dios. Léelo, y mira si dice a quién le habla.',
        'Dice «vosotros», que es «ustedes», y nada más. Hay que subir unas líneas. Es una carta, y Jeremías se la manda a gente de su pueblo. Un rey se los había llevado a la fuerza a Babilonia, muy lejos de casa. Querían volver, y otro profeta decía que sería en dos años. «Visitaré» quiere decir que Dios irá a ayudarlos. Busca cuántos años dice Jeremías.',
        'Setenta. Ahora el de las tazas suena distinto. La vuelta la verían los hijos y los nietos. Mientras tanto, Dios les pide que hagan casas, que siembren y que se casen. Si tienes el versículo en la pared, déjalo ahí. Se escribió para una espera larga, y quizá la tuya también lo es: un juicio, un tratamiento, unos papeles. No te promete que salga lo que pides. Te enseña a un Dios que no se olvidó de quienes esperaban.',
        'A veces ese versículo se usa para que alguien aguante: «Espera, que Dios tiene planes». Aquella gente no podía irse. Si a ti te pegan, o te tienen con miedo, no esperes: llama a emergencias, o a alguien que te abra su puerta. Si te duele algo, tampoco esperes para ir al médico. Y si una noche no quieres llegar a mañana, no te quedes a solas: llama también.',
        'Hay quien vive cinco años en un cuarto sin colgar una foto, por si mañana se va. Si tú también esperas algo, ¿qué has dejado para después? Cuando acabaron de leer aquella carta, quizá alguien deshizo por fin su equipaje. Salió a la calle, y le preguntó a una vecina de Babilonia qué crecía bien en aquella tierra.',
      ],
      ideaClave: 'Un versículo se entiende mejor con el de antes y el de después.',
      paraHoy: { texto: 'Busca un versículo que te guste y lee los tres de antes.' },
      preguntas: [
        {
          texto: 'Jeremías 29:11 habla de planes de paz. ¿Para quiénes se escribió?',
          opciones: [
            'Para gente llevada lejos a la fuerza',
            'Para un rey que empezaba a gobernar',
            'Para soldados antes de una batalla',
          ],
          correcta: 0,
          explicacion:
            'Un rey se los había llevado a Babilonia. Allí, muchos años después, Daniel leyó lo que escribió Jeremías, y se puso a orar.',
          cita: 'Daniel 9:2-3',
        },
        {
          texto: 'En Jeremías 29, a unas personas les quedan setenta años lejos de casa. ¿Qué les pide Dios?',
          opciones: [
            'Que se escapen de noche',
            'Que no hablen con nadie de allí',
            'Que hagan casas y siembren',
          ],
          correcta: 2,
          explicacion:
            'La espera iba a ser larga. También les pide que oren por esa ciudad: si a ella le va bien, a ellos también.',
          cita: 'Jeremías 29:7',
        },
        {
          texto: 'A una amiga le pegan en casa, y le dicen: «Espera, Dios tiene planes». ¿Qué le dirías tú?',
          opciones: [
            'Que aguante un poco más',
            'Que no espere y pida ayuda',
            'Que ore y no lo cuente por ahí',
          ],
          correcta: 1,
          siFalla: 'No tiene que aguantar golpes, ni callarlos.',
          explicacion:
            'Jeremías 29 se escribió para gente que no podía irse. David sí pudo: escapó de noche de quien quería matarlo.',
          cita: '1 Samuel 19:10-12',
        },
      ],
    },
    {
      id: '7.3',
      titulo: 'Una sola historia',
      gancho: 'Llegas tarde a la serie, y todo el mundo está llorando.',
      versiculos: ['Génesis 12:3 :2', 'Lucas 24:27'],
      lectura: [
        '¿Y ésa quién es? ¿Y por qué se fue de su casa? Van por el capítulo cuarenta, y tú te acabas de sentar. Alguien le pone pausa y te lo cuenta todo desde el principio. Quien abre la Biblia por el medio se siente igual. Casi al principio, Dios le habla a Abram, que tenía setenta y cinco años y ningún hijo. Le pide que deje su tierra, y le promete algo bueno. «Benditas» quiere decir que Dios les hará bien. ¿A cuánta gente alcanza?',
        'A todas las familias. También a la tuya, con la tía que no le habla a nadie. De la familia de Abram nació Jesús, muchos siglos después. Días después de que lo mataran, dos que lo seguían se fueron de Jerusalén, tristes. Por el camino se les juntó un hombre que parecía no saber nada. Era Jesús, vivo, y no lo reconocieron. Las «Escrituras» son los libros de la Biblia que ya había. Mira por dónde empieza Él a contar.',
        'Por Moisés, que está en los primeros libros. Desde ahí les va enseñando lo que todas esas páginas decían de Él. Quizá ellos las conocían desde la infancia, pero sueltas. Tú también tienes ya algunas. Una pareja que se esconde en un jardín. Una esclava que huye al desierto. Una moneda perdida, y una casa barrida de punta a punta. Ponlas en fila, y mira quién busca a quién.',
        '¿Por qué capítulo llegaste tú? Puede que por un entierro, por una canción, o por alguien que te mandó esto una noche. Aquellos dos invitaron al hombre a quedarse, porque ya era tarde. En la mesa, cuando partió el pan, vieron quién era, y dejaron de verlo. Jerusalén quedaba a más de dos horas a pie. Salieron en ese momento a contarlo, quizá con el pan todavía en la mano.',
      ],
      ideaClave: 'La Biblia son muchos libros y cuentan una sola historia: Dios busca a su gente.',
      paraHoy: { texto: 'Abre la Biblia y lee la primera línea y la última.' },
      preguntas: [
        {
          texto: 'En Génesis 12, Dios promete que por Abram le hará bien a mucha gente. ¿A quiénes?',
          opciones: [
            'A sus hijos y a sus nietos',
            'A las familias de todo el mundo',
            'A quienes vivan en su nueva tierra',
          ],
          correcta: 1,
          explicacion:
            'Dice «todas las familias», y ahí cabe la tuya. Después lo llamaron Abraham, y con él empieza Mateo la historia de Jesús.',
          cita: 'Mateo 1:1',
        },
        {
          texto: 'En Lucas 24, dos que caminan tristes hablan con Jesús sin saberlo. ¿Cuándo lo reconocen?',
          opciones: ['Cuando les dice su nombre', 'Cuando se despide', 'Cuando parte el pan'],
          correcta: 2,
          explicacion:
            'Lo supieron en la mesa. Volvieron enseguida a Jerusalén con la noticia, y allí tenían otra: Simón también lo había visto.',
          cita: 'Lucas 24:33-35',
        },
        {
          texto: 'En Lucas 24, Jesús les explica las Escrituras a dos que van de camino. ¿Por dónde empieza?',
          opciones: ['Por Moisés', 'Por los salmos', 'Por el final'],
          correcta: 0,
          explicacion:
            'Empezó por los primeros libros de la Biblia. Más tarde dijeron que, mientras Él hablaba, algo les ardía por dentro.',
          cita: 'Lucas 24:32',
        },
      ],
    },
    {
      id: '7.4',
      titulo: 'Páginas que cuestan',
      gancho: 'Sobra una pieza, y la mesa no se mueve.',
      versiculos: ['2 Pedro 3:16 ,2', 'Deuteronomio 29:29 :1'],
      lectura: [
        'Terminas de armar la mesa, y sobra un tornillo. Miras otra vez las instrucciones, y nada. Guardas el tornillo en un cajón, porque de algún sitio será. En la Biblia también hay páginas que no sabes dónde poner. Le pasaba a Pedro, que anduvo con Jesús y fue de sus mejores amigos. Pablo escribía cartas, y él las había leído. Fíjate en lo que dice de ellas en una suya.',
        'Que tienen cosas difíciles. El versículo es más largo, y habla mal de los «indoctos», que son los que no han aprendido. No lo dice por quien dejó la escuela. A Pedro mismo lo llamaron «sin letras». Lo dice por quienes tuercen las palabras para que digan otra cosa. Mucho antes, Moisés le había hablado a su pueblo entero, con los niños delante. ¿De quién son, según él, las cosas que no sabemos?',
        'De Dios. Lo que sí nos ha enseñado, dice Moisés, es para cumplirlo. Lo otro puede esperar. En clase de ciencias, por ejemplo, la Tierra tiene miles de millones de años, y en la primera página de la Biblia Dios hace el mundo en seis días. Entre los cristianos eso se entiende de varias maneras, y puedes preguntar por todas. También puedes decir «no lo sé», y pasar la página.',
        'Otras páginas duelen. Hay guerras en las que mueren niños, y mujeres a las que nadie defiende. No tengo una explicación para todas. Si una se parece a algo que te pasó, ciérrala; no tienes que terminarla. Cuéntaselo a alguien que te crea. Y si alguien usa un versículo para pegarte, para tocarte o para quitarte el dinero, lo está torciendo. Busca a quien te proteja, o llama a emergencias.',
        'Quizá tú también tienes una página que te dejó con un tornillo en la mano. ¿Cuál es? ¿A quién se la enseñarías? Puede que la respuesta tarde. Un día, meses después, a alguien se le cae el lápiz y se mete debajo de aquella mesa a buscarlo. «Aquí hay un agujero», dice desde abajo. Y tú vas al cajón.',
      ],
      ideaClave: 'Pedro encontraba cosas difíciles en las cartas de Pablo, y lo escribió.',
      nota: 'Para unas iglesias, los días de Génesis 1 son de veinticuatro horas; para otras, son tiempos mucho más largos, o una manera de contar quién hizo el mundo. En todas se cree que lo hizo Dios.',
      paraHoy: { texto: 'Si una página te cuesta, apúntala para preguntar y sigue con la siguiente.' },
      preguntas: [
        {
          texto: 'En 2 Pedro 3, Pedro habla de las cartas que escribía Pablo. ¿Qué dice de ellas?',
          opciones: ['Que son demasiado largas', 'Que hay cosas difíciles', 'Que ya no hace falta leerlas'],
          correcta: 1,
          explicacion:
            'Una línea antes llama a Pablo hermano, y dice que lo quiere. Para eso no le hizo falta entenderlo todo.',
          cita: '2 Pedro 3:15',
        },
        {
          texto: 'En 2 Pedro 3:16, Pedro se queja de unos que leen a Pablo. ¿Qué hacen?',
          opciones: ['Le tuercen las palabras', 'Leen demasiado despacio', 'Hacen muchas preguntas'],
          correcta: 0,
          explicacion:
            'No se quejaba de quien estudió poco. De Pedro y de Juan decían que eran hombres sin letras.',
          cita: 'Hechos 4:13',
        },
        {
          texto: 'Lees una página de la Biblia, y se parece a un daño que te hicieron. ¿Qué puedes hacer?',
          opciones: [
            'Seguir hasta el final, aunque duela',
            'Pensar que fue culpa tuya',
            'Cerrarla y hablar con alguien',
          ],
          correcta: 2,
          siFalla: 'No fue culpa tuya, y no tienes que seguir leyendo.',
          explicacion:
            'Esa página puede esperar, o quedarse sin leer. Un salmo dice que Dios está cerca de quien tiene roto el corazón.',
          cita: 'Salmos 34:18',
        },
      ],
    },
    {
      id: '7.5',
      titulo: '¿Cómo lees?',
      gancho: 'Una pizca de sal. ¿Con los dedos de quién?',
      versiculos: ['Lucas 10:26', 'Santiago 1:22'],
      lectura: [
        '«Harina, la que pida la masa». Eso dice la receta. Puedes leer esa línea diez veces, y no sabes cuánta es. Metes las manos, y a los dos minutos lo sabes. Un día, un doctor de la ley quiso poner a prueba a Jesús. Era un experto en los primeros libros de la Biblia, y le preguntó qué tenía que hacer para vivir para siempre. Cuenta las preguntas que le devuelve Jesús.',
        'Dos: qué está escrito, y cómo lo lee él. El experto contesta muy bien. Hay que amar a Dios con todas las fuerzas, y a los demás como te quieres a ti. Jesús le dice que sí, y que ahora lo haga. Santiago escribió algo parecido en una carta. «Hacedores» son quienes hacen lo que oyeron. «Oidores», quienes lo oyeron, y ya está. ¿A quién engañan éstos?',
        'A sí mismos. Santiago los compara con alguien que se mira al espejo, se va, y ya no se acuerda de su cara. Quizá tenía harina en la nariz, y así salió a la calle. Tres líneas antes pide una cosa: ser rápidos para oír y lentos para hablar. Se lee en tres segundos. Se entiende por la noche, cuando alguien te cuenta su día y tú ya tienes el consejo en la boca.',
        'Ahora la pregunta es para ti: ¿cómo lees? Puede que con sueño, o de pie en el autobús, o buscando dónde te van a regañar. Si hoy no te quedan fuerzas para hacer nada, haber leído ya es algo. Y si la frase que te viene es la de poner la otra mejilla, y en tu casa te pegan, elige otra. Esa noche, lo que hay que hacer es pedir ayuda a alguien de fuera, o llamar a emergencias.',
        'En un cuaderno de recetas se nota cuáles se hacen. La hoja del pastel de tres pisos está como nueva. La del pan tiene manchas de aceite y una esquina quemada, y hay una línea que ya no se puede leer. Quien lo hace no la necesita. Si le preguntas cuánta harina lleva, se ríe, se aparta un poco y te deja la masa a ti.',
      ],
      ideaClave: 'Lo que lees se termina de entender cuando lo haces.',
      paraHoy: { texto: 'Elige una frase de la Biblia que recuerdes y hazla antes de dormir.' },
      preguntas: [
        {
          texto: 'En Lucas 10, un experto le pregunta a Jesús cómo vivir para siempre. ¿Qué hace Jesús?',
          opciones: ['Le cuenta un secreto', 'Le pregunta qué lee él', 'Le manda que estudie más'],
          correcta: 1,
          explicacion:
            'Le devolvió la pregunta, y el experto contestó bien. Luego preguntó otra cosa, y Jesús le contó la historia de un herido.',
          cita: 'Lucas 10:29-30',
        },
        {
          texto: 'Santiago 1 habla de quien oye lo que Dios dice y no hace nada. ¿Con quién lo compara?',
          opciones: [
            'Con quien olvida su propia cara',
            'Con quien se duerme en una visita',
            'Con quien no encuentra su casa',
          ],
          correcta: 0,
          explicacion:
            'Se mira al espejo, se va y se olvida. Al final pone un ejemplo de hacer: acompañar a huérfanos y viudas.',
          cita: 'Santiago 1:27',
        },
        {
          texto: 'Santiago 1:19 pide ser lentos para hablar. ¿Y rápidos para qué?',
          opciones: ['Para aconsejar', 'Para perdonar', 'Para escuchar'],
          correcta: 2,
          explicacion:
            'Primero se escucha, y luego se habla. También pide ser lentos para enojarse. Sirve en la cocina, en el trabajo y en un chat.',
          cita: 'Santiago 1:19',
        },
      ],
    },
  ],
}
