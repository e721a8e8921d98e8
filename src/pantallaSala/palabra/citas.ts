/**
 * La palabra de cada día, por el orden del año: el 1 de enero, la primera. En la sala se oye a cualquier hora, y quien la
 * lee puede ser él o ella: que valga para todos.
 */
export const CITAS = {
  palabras: [
    {
      cita: '1 Corintios 15:58 ,3-',
      titulo: 'Lo que haces no es en vano',
      mensaje: 'Haber venido hoy ya es parte de su obra. Lo que otros no ven, Él no lo olvida.',
    },
    {
      cita: 'Isaías 40:31 ;1',
      titulo: 'Hay fuerzas nuevas para ti',
      mensaje:
        'Si llegaste con sueño, llegaste bien. No te toca traer las fuerzas: te toca esperarlas de Él.',
    },
    {
      cita: 'Marcos 1:35',
      titulo: 'Buscas lo que Jesús buscaba',
      mensaje:
        'Él apartaba un rato para hablar con su Padre antes de que lo llamaran todos. Este es el tuyo.',
    },
    {
      cita: 'Gálatas 6:9',
      titulo: 'Lo que siembras llegará',
      mensaje: 'Te levantaste cuando costaba. Aunque hoy no lo veas, ninguno de estos ratos se pierde.',
    },
    {
      cita: 'Salmos 5:3',
      titulo: 'Dios te está oyendo',
      mensaje: 'No hace falta que ores bonito. Dile lo primero que te preocupa hoy, y quédate a esperar.',
    },
    {
      cita: 'Filipenses 4:13',
      titulo: 'No tienes que poder a solas',
      mensaje: 'Piensa en lo más difícil de hoy y ponle nombre. Ahí no vas a entrar por tu cuenta.',
    },
    {
      cita: 'Josué 1:9 :2',
      titulo: 'No vas a solas a lo de hoy',
      mensaje: 'Esa conversación, ese trabajo, esa espera: antes de que llegues tú, Dios ya está allí.',
    },
    {
      cita: 'Hebreos 12:1 ,4',
      titulo: 'Sigue: aún estás corriendo',
      mensaje: 'No se trata de ir deprisa, sino de no salirse. Deja hoy una carga que no era tuya.',
    },
    {
      cita: 'Lamentaciones 3:23',
      titulo: 'Hoy empiezas de nuevo',
      mensaje: 'Lo que ayer salió mal se quedó en ayer. Su misericordia de hoy está sin estrenar.',
    },
    {
      cita: 'Proverbios 8:17',
      titulo: 'Lo vas a encontrar',
      mensaje: 'Pusiste a Dios delante de otras cosas. No lo pasa por alto quien también te buscaba a ti.',
    },
    {
      cita: 'Isaías 41:10 :1',
      titulo: 'Te tiene de la mano',
      mensaje: 'Si algo te da miedo hoy, no lo escondas para orar. Dilo tal como es: Él ya te sostiene.',
    },
    {
      cita: 'Colosenses 3:23',
      titulo: 'Hazlo para Él',
      mensaje: 'Lo que hoy nadie te agradezca, hazlo igual de bien. Hay quien lo recibe como suyo.',
    },
    {
      cita: 'Mateo 11:28',
      titulo: 'Puedes soltar la carga',
      mensaje: 'Respira hondo una vez. No viniste a rendir cuentas: viniste a descansar con Él.',
    },
    {
      cita: 'Santiago 1:12 ;2',
      titulo: 'Tu aguante vale mucho',
      mensaje:
        'Hoy es un día más de pie, y no lo llevas a solas. Si pesa demasiado, pide ayuda: también es fe.',
    },
    {
      cita: 'Filipenses 1:6',
      titulo: 'Dios no te deja a medias',
      mensaje: 'Si te parece que avanzas despacio, recuerda quién termina la obra. Él no se cansa de ti.',
    },
    {
      cita: 'Salmos 30:5 :2',
      titulo: 'Tu noche no es el final',
      mensaje: 'Si anoche lloraste, aquí no tienes que disimularlo. La alegría sabe el camino hasta tu casa.',
    },
    {
      cita: 'Hebreos 10:25 ;1',
      titulo: 'Haces falta aquí',
      mensaje: 'Quizá alguien se animó al ver tu nombre en la sala. Mira quién falta hoy, y escríbele luego.',
    },
    {
      cita: 'Romanos 12:11',
      titulo: 'Que no se te apague',
      mensaje: 'El fuego se cuida con ramas pequeñas: un versículo, una oración corta, una llamada a tiempo.',
    },
    {
      cita: 'Romanos 12:12',
      titulo: 'Sigue llamando a la puerta',
      mensaje: 'Eso por lo que llevas tiempo orando, nómbralo otra vez. A Dios no le molesta que insistas.',
    },
    {
      cita: 'Salmos 1:3 ;1',
      titulo: 'Estás echando raíces',
      mensaje: 'Una raíz crece donde nadie la ve. Estos minutos son agua, aunque hoy no notes nada.',
    },
    {
      cita: 'Juan 15:5',
      titulo: 'Quédate cerca',
      mensaje: 'No empieces por la lista de pendientes. Empieza por estar con Él, y luego miras la lista.',
    },
    {
      cita: 'Salmos 143:8 :1',
      titulo: 'Pregúntale por dónde',
      mensaje:
        'Si hoy tienes que decidir algo, que no sea con prisa. Cuéntaselo primero y deja sitio para oír.',
    },
    {
      cita: 'Isaías 50:4 ;1',
      titulo: 'Alguien espera tu palabra',
      mensaje: 'Lo que oigas aquí no es sólo para ti. Guarda una frase y llévasela a quien esté sin fuerzas.',
    },
    {
      cita: 'Efesios 6:10',
      titulo: 'Tu fuerza no sale de ti',
      mensaje: 'Antes de apretar los dientes, dobla las rodillas. Toma de Él lo que a ti te falta.',
    },
    {
      cita: '2 Corintios 4:16 ,3',
      titulo: 'Por dentro te renuevas',
      mensaje: 'El cuerpo nota la hora, y es normal. Hay una parte de ti que descansa mientras oras.',
    },
    {
      cita: 'Proverbios 3:6',
      titulo: 'Cuenta con Él en todo',
      mensaje:
        'También en lo pequeño: el tráfico, la cocina, ese mensaje. Antes de contestar, acuérdate de Él.',
    },
    {
      cita: 'Mateo 6:33',
      titulo: 'Empezaste por lo primero',
      mensaje:
        'Lo demás sigue ahí, esperando su turno. Estos minutos se los diste a Dios, y están bien dados.',
    },
    {
      cita: 'Isaías 40:29',
      titulo: 'Puedes venir con cansancio',
      mensaje:
        'Si hoy sólo te alcanza para escuchar, escucha. Al que no tiene fuerzas Dios no le pide: le da.',
    },
    {
      cita: 'Jeremías 29:11 ,3-',
      titulo: 'Dios piensa en ti',
      mensaje: 'No sabes qué traerá esta semana, y Él sí. Lo que piensa de ti es de paz.',
    },
    {
      cita: 'Salmos 119:147',
      titulo: 'Clama antes que nada',
      mensaje:
        'Antes que las noticias y los mensajes, su palabra. Elige un versículo y vuelve a él más tarde.',
    },
    {
      cita: '2 Corintios 12:9 .1',
      titulo: 'Tu flaqueza no lo espanta',
      mensaje: 'Eso que te avergüenza de ti es justo donde Él quiere trabajar. Hoy te basta con su gracia.',
    },
  ],
}
