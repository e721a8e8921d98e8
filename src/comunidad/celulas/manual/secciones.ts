/** Lo que firma quien modera una célula. Al cambiar el texto, cambia también su versión. */
export const VERSION_MANUAL = '1.0 · 18 de octubre de 2026'

export interface PuntoManual {
  titulo?: string
  texto: string
  /** Una o varias, separadas por « · ». */
  citas?: string
  /** Para qué sirve la norma. */
  porque?: string
}

export interface SeccionManual {
  id: string
  titulo: string
  intro?: string
  puntos?: PuntoManual[]
  /** Van por orden; si no, con un punto delante. */
  numerados?: true
  cierre?: string
}

export const SECCIONES_MANUAL: SeccionManual[] = [
  {
    id: 'que-es',
    titulo: 'Qué es Pradelo',
    intro:
      'Pradelo es un sitio donde encontrarse cada día con Dios y con otros hermanos: una alarma que te levanta, la Biblia abierta y una sala donde leer y orar juntos, estés donde estés.',
    puntos: [
      {
        titulo: 'No sustituye las reuniones presenciales',
        texto:
          'Una llamada no abraza, no bautiza ni te lleva una sopa cuando estás enfermo. Por eso cada hermano sigue en su iglesia, y si no tiene una, le ayudamos a encontrarla.',
        citas: 'Hebreos 10:24-25',
      },
      {
        titulo: 'Apoya a las iglesias',
        texto:
          'Lo que crece aquí es para ellas. Quien llega a la fe en una célula necesita una congregación cerca de su casa, y acompañarlo hasta la puerta es parte del trabajo.',
        citas: 'Efesios 4:11-12',
      },
      {
        titulo: 'Un lugar de comunión',
        texto:
          'Aquí caben el que lleva treinta años en la iglesia y el que entró ayer por curiosidad. Todos leen la misma página y a todos se les llama por su nombre.',
        citas: 'Hechos 2:42',
      },
      {
        titulo: 'Para los pastores',
        texto:
          'Un pastor puede reunir a su gente de madrugada sin que nadie salga de casa. Su autoridad es la de siempre: ninguna célula la toca ni la discute.',
        citas: '1 Pedro 5:2-3',
      },
      {
        titulo: 'Enseñanza',
        texto:
          'Enseñamos leyendo: el texto primero, despacio y completo, y después lo que cada uno vio en él. Nadie necesita haber estudiado para participar.',
        citas: 'Nehemías 8:8',
      },
      {
        titulo: 'Tecnología',
        texto:
          'La alarma, la sala y el chat están para que orar cueste menos. El día que estorben más de lo que ayudan, se apagan y se sigue orando.',
      },
    ],
  },
  {
    id: 'objetivo',
    titulo: 'Nuestro único objetivo',
    intro:
      'Que más personas conozcan a Jesús y aprendan a seguirlo. Todo lo demás, también este manual, sirve para eso. Lo hacemos de tres maneras:',
    puntos: [
      { texto: 'Leyendo la Biblia juntos cada día, en el mismo orden y en voz alta.' },
      { texto: 'Orando unos por otros en grupos pequeños, donde se nota quién falta.' },
      { texto: 'Contando lo que Dios hizo en nuestra vida, con palabras sencillas y sin adornos.' },
    ],
  },
  {
    id: 'fundamentos',
    titulo: 'Nuestros fundamentos de fe',
    intro:
      'Venimos de iglesias distintas, y esto es lo que compartimos. Todo moderador lo cree y lo firma al ser nombrado.',
    puntos: [
      {
        texto: 'Hay un solo Dios, que es Padre, Hijo y Espíritu Santo.',
        citas: 'Mateo 28:19 · Mateo 3:16-17',
      },
      {
        texto: 'La Biblia es la Palabra de Dios, y con ella medimos lo que creemos y lo que hacemos.',
        citas: '2 Timoteo 3:16-17',
      },
      {
        texto: 'Jesús es Dios hecho hombre. Vivió sin pecado, murió por nosotros y resucitó.',
        citas: 'Juan 1:14 · 1 Corintios 15:3-4',
      },
      {
        texto: 'Todos hemos pecado, y nadie puede arreglar por su cuenta lo que eso rompió.',
        citas: 'Romanos 3:23',
      },
      {
        texto: 'La salvación es un regalo: se recibe por la fe y no se paga con buenas obras.',
        citas: 'Efesios 2:8-9',
      },
      {
        texto: 'El Espíritu Santo vive en quien cree, lo guía y lo va haciendo parecido a Jesús.',
        citas: 'Romanos 8:9 · Gálatas 5:22-23',
      },
      {
        texto:
          'La iglesia es la familia de todos los que son de Cristo, en cualquier lugar y con cualquier nombre.',
        citas: '1 Corintios 12:12-13',
      },
      {
        texto: 'Jesús volverá, y quienes son suyos vivirán con él para siempre.',
        citas: '1 Tesalonicenses 4:16-17',
      },
      {
        texto:
          'En lo que las iglesias entienden de manera distinta, cada uno sigue lo que enseña la suya, y en la célula no se discute.',
      },
    ],
  },
  {
    id: 'rasgos',
    titulo: 'Los siete rasgos del moderador pradelo',
    intro:
      'Nadie los tiene todos a la vez ni todos los días. Son hacia donde caminamos, y lo que buscamos cuando pedimos a alguien que cuide de una célula.',
    puntos: [
      {
        titulo: 'De la Palabra',
        texto: 'La lee aunque ese día no le toque dirigir, y cuando no sabe algo lo dice y lo busca.',
        citas: 'Salmos 1:1-3 · Josué 1:8 · Colosenses 3:16',
      },
      {
        titulo: 'De oración',
        texto: 'Ora por los suyos con nombre y apellido, también cuando nadie lo escucha.',
        citas: 'Marcos 1:35 · Colosenses 4:2 · Santiago 5:16',
      },
      {
        titulo: 'De fe',
        texto: 'Sigue confiando cuando la sala está medio vacía y la respuesta no llega.',
        citas: 'Hebreos 11:1 · Marcos 9:24 · 2 Corintios 5:7',
      },
      {
        titulo: 'Que da testimonio',
        texto: 'Cuenta lo que Dios hizo en él, con lo bueno y con lo que todavía le cuesta.',
        citas: 'Hechos 1:8 · Salmos 66:16 · 1 Pedro 3:15',
      },
      {
        titulo: 'De amor y servicio',
        texto: 'Nota quién está callado, llama al que faltó y escucha más de lo que habla.',
        citas: 'Juan 13:34-35 · Marcos 10:45 · Gálatas 5:13',
      },
      {
        titulo: 'Íntegro',
        texto: 'Es el mismo con el micrófono abierto y cerrado, y cuando se equivoca pide perdón.',
        citas: 'Proverbios 10:9 · Salmos 15:1-2 · Tito 2:7-8',
      },
      {
        titulo: 'Que hace discípulos',
        texto: 'Enseña a otros a hacer lo que él hace, y se alegra cuando lo hacen mejor.',
        citas: 'Mateo 28:19-20 · 2 Timoteo 2:2 · Filipenses 4:9',
      },
    ],
  },
  {
    id: 'valores',
    titulo: 'Nuestros valores',
    puntos: [
      {
        titulo: 'Cristo en el centro',
        texto:
          'Ni el moderador, ni la aplicación, ni el grupo más grande. Si al acabar se habla de Jesús, fue un buen encuentro.',
        citas: 'Colosenses 1:18',
      },
      {
        titulo: 'La Palabra primero',
        texto: 'Se lee antes de opinar, y el texto pesa más que la opinión de cualquiera.',
      },
      {
        titulo: 'Unidad en lo esencial',
        texto: 'Buscamos lo que nos une. Para lo demás hay paciencia, y otros sitios donde conversarlo.',
        citas: 'Efesios 4:2-3',
      },
      {
        titulo: 'Orden y sencillez',
        texto: 'Se empieza a la hora, se termina a la hora y todos saben qué viene después.',
        citas: '1 Corintios 14:40',
      },
      {
        titulo: 'Amor y cuidado',
        texto: 'Una persona triste importa más que terminar el capítulo.',
      },
      {
        titulo: 'Excelencia para Dios',
        texto: 'Preparar la lectura y probar el micrófono también es una manera de querer a los que vienen.',
      },
      {
        titulo: 'Integridad',
        texto: 'Lo que se confía en la célula se queda en ella, y lo que se promete se cumple.',
      },
      {
        titulo: 'Al servicio de la iglesia local',
        texto: 'Nadie tiene que elegir entre su iglesia y su célula: si chocan de hora, va a su iglesia.',
      },
    ],
  },
  {
    id: 'celula',
    titulo: 'Cómo es una célula',
    puntos: [
      {
        titulo: 'Tamaño',
        texto:
          'Se empieza con 5 a 8 hermanos. Lo ideal es llegar a 15 fieles, y nunca pasar de 30. Con más, alguien se queda sin hablar y nadie nota al que falta.',
      },
      {
        titulo: 'Multiplicar con fecha',
        texto:
          'Cuando la célula se llena, se pone una fecha y de una salen dos. Se anuncia con tiempo, se ora por ello y ese día se celebra.',
      },
      {
        titulo: 'Tipos',
        texto:
          'Las hay mixtas y las hay de mujeres. Cada quien elige aquella en la que pueda hablar con confianza.',
      },
      {
        titulo: 'Horario',
        texto:
          'Una hora fija, todos los días la misma, con su alarma puesta. Lo que hay que decidir cada mañana se acaba dejando.',
      },
      {
        titulo: 'La lectura',
        texto:
          'Todas las células leen lo mismo el mismo día. Así quien falta sabe por dónde van, y quien visita otra no se pierde.',
      },
    ],
  },
  {
    id: 'encuentro',
    titulo: 'El encuentro diario, paso a paso',
    puntos: [
      {
        titulo: '5 minutos',
        texto: 'Bienvenida. Se saluda por su nombre a quien va llegando, y uno ora para empezar.',
      },
      {
        titulo: '30 minutos',
        texto:
          'Lectura por turnos. Cada quien lee su parte sin prisa, y quien prefiere escuchar lo dice y se le respeta.',
      },
      {
        titulo: '15 minutos',
        texto:
          'Lo que vimos en el texto. Habla primero quien comenta ese día y después los demás, uno o dos minutos cada uno.',
      },
      {
        titulo: '5 minutos',
        texto: 'Peticiones. Se dicen en una frase, y se apuntan para preguntar mañana cómo van.',
      },
      {
        titulo: '5 minutos',
        texto: 'Oración final y despedida. Se recuerda quién lee mañana y se termina a la hora.',
      },
    ],
    numerados: true,
    cierre:
      'Es más o menos una hora. Si un día alguien llega con el corazón roto, se le escucha, y la lectura espera.',
  },
  {
    id: 'normas',
    titulo: 'Las normas de las células',
    puntos: [
      {
        texto: 'Se empieza a la hora, aunque haya dos personas.',
        porque: 'quien llegó puntual también madrugó.',
      },
      {
        texto: 'El micrófono se queda cerrado mientras lee otro.',
        porque: 'un perro o una licuadora se oyen en treinta casas a la vez.',
      },
      { texto: 'Se lee el texto como está, sin explicarlo a la mitad.' },
      {
        texto:
          'Al comentar, se habla de uno mismo y de lo que dice el texto, y no de lo que deberían hacer los demás.',
        porque: 'un consejo que nadie pidió cierra más bocas de las que abre.',
      },
      {
        texto: 'Lo que alguien cuenta en la célula no sale de ella.',
        citas: 'Proverbios 11:13',
        porque: 'sin confianza nadie vuelve a decir cómo está de verdad.',
      },
      {
        texto:
          'Hay una excepción: si alguien corre peligro, o hay un menor en riesgo, se busca ayuda enseguida y se avisa a quien supervisa.',
      },
      {
        texto: 'No se discuten doctrinas de una iglesia ni se habla mal de ninguna.',
        citas: 'Romanos 14:19',
      },
      { texto: 'No se habla de política ni se pide el voto para nadie.' },
      {
        texto: 'No se vende nada, ni se pide o se presta dinero.',
        porque: 'una deuda entre hermanos puede costar la amistad y la célula.',
      },
      {
        texto: 'Nadie graba ni comparte fotos, voces o números de teléfono sin permiso de su dueño.',
      },
      {
        texto:
          'Un moderador no lleva conversaciones a solas con un menor: siempre lo sabe su familia y hay otro adulto presente.',
        porque: 'así se protege al menor, y también a quien lo cuida.',
      },
      {
        texto:
          'Lo que molesta de un hermano se le dice a él primero, en privado y con cariño. Si te da miedo, no vayas: cuéntaselo antes a quien supervisa.',
        citas: 'Mateo 18:15',
      },
      {
        texto: 'A quien falta se le pregunta cómo está, y nunca se le reclama.',
        porque: 'casi siempre falta quien más necesita que lo llamen.',
      },
    ],
    numerados: true,
  },
  {
    id: 'moderador',
    titulo: 'El moderador',
    puntos: [
      {
        titulo: 'Requisitos',
        texto:
          'Ser mayor de edad, ser parte de una iglesia cuyo pastor lo conozca, llevar un tiempo viniendo con constancia y compartir los fundamentos de este manual.',
        citas: '1 Timoteo 3:1-7',
      },
      {
        titulo: 'Responsabilidades',
        texto:
          'Abrir la sala, cuidar el tiempo, dar la palabra a todos y saber cómo está cada uno. Y si un día no puede, avisar y dejar a otro.',
      },
      {
        titulo: 'El nuevo',
        texto:
          'A quien llega se le presenta, se le explica cómo va y no se le pide que lea el primer día. Esa misma semana, alguien le escribe.',
      },
      {
        titulo: 'Herramientas',
        texto:
          'La sala de voz, el chat de la célula y la pregunta de cada semana, «¿Cómo estás?». Sirven de poco si después no se llama a quien contestó «Difícil».',
      },
      {
        titulo: 'La reunión semanal',
        texto:
          'Una vez por semana se encuentran los moderadores para orar, contarse cómo les va y resolver juntos lo que uno solo no puede.',
      },
      {
        titulo: 'El reporte',
        texto:
          'Cada semana cuenta a su supervisor quiénes vinieron, quién necesita una visita y por qué dar gracias. Cinco líneas bastan.',
      },
      {
        titulo: 'El aprendiz',
        texto:
          'Todo moderador prepara a otro. Primero le deja abrir, después dirigir un día, y un día la célula ya puede ser dos.',
      },
      {
        titulo: 'La escuela de moderadores',
        texto:
          'Antes de recibir una célula se aprende a dirigir una lectura, a escuchar y a saber cuándo pedir ayuda. Quien ya modera vuelve de vez en cuando a repasar.',
      },
      {
        titulo: 'Supervisores',
        texto:
          'Cada uno acompaña a unas pocas células. Entra a saludar, ora con el moderador y es a quien se llama cuando algo pesa demasiado.',
      },
      {
        titulo: 'Nombramiento y relevo',
        texto:
          'Lo nombra quien lleva Pradelo, después de hablar con él. Descansar o dejar el puesto no es fallar: se avisa, se agradece y se entrega la célula con tiempo.',
      },
    ],
  },
  {
    id: 'faltas',
    titulo: 'Advertencias y restauración',
    intro:
      'Todos nos equivocamos. Cuando una falta hace daño a la célula se sigue este camino, que busca recuperar al hermano.',
    puntos: [
      {
        texto: 'Una conversación a solas, con cariño y con hechos concretos. Casi todo se arregla aquí.',
        citas: 'Gálatas 6:1',
      },
      {
        texto:
          'Si se repite, una segunda conversación con el supervisor delante, y un acuerdo claro entre los tres.',
      },
      {
        texto:
          'Si sigue, un tiempo de descanso de su servicio, con alguien que lo llame y ore con él cada semana.',
      },
      {
        texto: 'Cuando hay cambio, vuelve. Poco a poco, con alegría y sin que nadie se lo recuerde.',
      },
    ],
    numerados: true,
    cierre:
      'Un abuso, una amenaza o un engaño con dinero no esperan turno: la persona deja su servicio ese mismo día, se protege a quien sufrió el daño y se le cree. Si hay delito, o un menor en riesgo, se avisa primero a las autoridades; después, a su pastor.',
  },
  {
    id: 'crecimiento',
    titulo: 'Crecimiento y reconocimientos',
    puntos: [
      {
        titulo: 'La meta',
        texto:
          'Que cada célula llegue a ser dos en un año. Es una meta para orar y trabajar, y no para presumir.',
      },
      {
        titulo: 'Insignia de grupo',
        texto: 'Para la célula que llega a 15 hermanos fieles y los conserva tres meses.',
      },
      {
        titulo: 'Distinción especial',
        texto: 'Para el moderador cuya célula se multiplicó, y para el aprendiz que recibió la nueva.',
      },
      {
        titulo: 'Distinción mayor',
        texto: 'Para quien ha visto a sus aprendices formar a los suyos: ya hay nietos en la fe.',
      },
      {
        titulo: 'Campañas',
        texto:
          'Algunas veces al año todas las células invitan a la vez, durante unos días y con un mismo tema. Cada hermano ora por tres personas y llama a una.',
      },
    ],
    cierre:
      'Una célula pequeña que se cuida bien no vale menos. Los números ayudan a ver a quién atender, y quien da el crecimiento es Dios.',
  },
  {
    id: 'ofrendas',
    titulo: 'Las ofrendas',
    intro: 'Leer, orar y estar en una célula no cuesta nada, y así va a seguir.',
    puntos: [
      {
        titulo: 'Siempre voluntarias',
        texto: 'Quien quiera ayudar, que lo haga con alegría y sin que nadie se lo pida en la célula.',
        citas: '2 Corintios 9:7',
      },
      {
        titulo: 'Canales oficiales',
        texto:
          'Sólo se reciben por los medios que publica Pradelo. Ningún moderador recoge dinero ni da su cuenta: si alguien lo hace, avísanos.',
      },
      {
        titulo: 'Transparencia',
        texto: 'Se cuenta cuánto entró y en qué se usó, y cualquiera puede preguntar.',
        citas: '2 Corintios 8:20-21',
      },
    ],
  },
  {
    id: 'iglesias',
    titulo: 'Salas privadas para iglesias',
    intro:
      'Pronto una iglesia podrá pedir una sala de voz sólo para su gente, sin costo. La dirige quien diga su pastor, con su horario y su lectura, y lo que allí se habla es suyo. Estas normas le pueden servir, pero no la obligan.',
  },
  {
    id: 'compromiso',
    titulo: 'Nuestro compromiso',
    intro:
      'Me comprometo a buscar a Dios antes de hablar de él, a cuidar de los que me confíen como quisiera que cuidaran de mí, a guardar lo que me cuenten y a pedir ayuda cuando no pueda solo. Y si un día me canso, lo diré a tiempo, para que nadie se quede sin quien lo espere.',
  },
]
