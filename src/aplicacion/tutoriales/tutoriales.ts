/**
 * Holds the words and drawings of the tutorials as plain data, and turns one of them into a
 * message to send. The centre lists the entries, the viewer finds one by id and walks through its
 * pasos, and Escena draws the escena of the current step. In that drawing ideas comes before
 * everything else: if it is present, only its list is shown and the other fields are ignored.
 * Otherwise a non-empty hora takes the place of the two lines above toca.
 */
export interface PasoTutorial {
  /**
   * Also the key of the step's dot in the viewer, so two steps of one tutorial should not share a
   * title.
   */
  titulo: string
  /**
   * Kept to a single line: when shared, each step takes one line of the message, and a break in
   * here would split it.
   */
  texto: string
  /** Lo que se ve en el teléfono dibujado: una cosa encendida, la que se toca, entre lo demás. */
  escena: {
    /**
     * Required even when ideas is given; the last step of the alarm passes an empty string, which
     * is not drawn.
     */
    toca: string
    /** Lo que hay a su lado, apagado. */
    junto?: string
    /** La hora, en grande, si es la alarma lo que se ve. */
    hora?: string
    /** En vez de todo eso, unos ejemplos. */
    ideas?: string[]
  }
}

export interface Tutorial {
  /**
   * Must be unique, because the lookup takes the first match and the seen marks go by it. 'centro'
   * and 'videos' are taken: the layer shows its own screens for them. 'alarma' is compared by name
   * in the layer and in the viewer, so renaming it here alone would lose its mark on closing and
   * its final button.
   */
  id: string
  icono: string
  titulo: string
  /**
   * The centre adds the number of steps after it, as in «Inscribirte y que te lo recordemos · 2
   * pasos».
   */
  resumen: string
  /**
   * Needs at least one step: the viewer reads the first on opening and would fail on an empty
   * list.
   */
  pasos: PasoTutorial[]
}

/**
 * The order counts. The centre lists them this way, the first is what the viewer falls back on,
 * and the sharing test takes the third by position. The number of steps in 'alarma' is also fixed
 * in a test, which presses «Siguiente» six times to reach the end.
 */
export const TUTORIALES: Tutorial[] = [
  {
    id: 'alarma',
    icono: '⏰',
    titulo: 'Crear una alarma',
    resumen: 'Desde una tarea, paso a paso, y para qué usarla',
    pasos: [
      {
        titulo: 'Todo empieza en Hoy',
        texto: 'Toca el + y di qué vas a hacer. Lo demás te lo va preguntando.',
        escena: { toca: '+ Alarma' },
      },
      {
        titulo: 'Escribe qué vas a hacer',
        texto: 'Con tus palabras: es lo que leerás, medio dormido, cuando suene.',
        escena: { toca: 'Orar por mi familia' },
      },
      {
        titulo: 'Ponle hora',
        texto:
          'Enciende «Con hora y alarma» y di a qué hora y cuánto dura. Para oírla enseguida, toca «2 min».',
        escena: { toca: '2 min', junto: '15 min' },
      },
      {
        titulo: 'El sonido',
        texto: 'En «Timbre», toca uno y lo oyes. El que dejes subrayado es el que sonará.',
        escena: { toca: 'Campana', junto: 'Diana' },
      },
      {
        titulo: '¿Cuántos días? Y añadir',
        texto: 'Un día, varios, todos o los que elijas de la semana. Después, «Añadir al día».',
        escena: { toca: 'Añadir al día' },
      },
      {
        titulo: 'A su hora, suena',
        texto: 'Con «Empiezo ahora» queda hecha y suma a tu racha. Si aún no puedes, toca «10 minutos más».',
        escena: { hora: '05:00', toca: 'Empiezo ahora' },
      },
      {
        titulo: 'Ideas para usarla',
        texto: 'Y todo lo que no quieras olvidar. La alarma de prueba puedes borrarla cuando quieras.',
        escena: {
          toca: '',
          ideas: [
            '🙏 Levantarte a orar',
            '📖 Leer la Biblia',
            '🍞 El ayuno de la semana',
            '💊 Una medicina',
            '📱 Llamar a tu madre',
            '📅 Una cita o un pago',
          ],
        },
      },
    ],
  },
  {
    id: 'comunidades',
    icono: '🎙️',
    titulo: 'Comunidades y salas de voz',
    resumen: 'Unirte, que te suene la reunión y hablar en la sala',
    pasos: [
      {
        titulo: 'Únete a tu comunidad',
        texto: 'En Juntos, toca «Unirme». Donde se entra con permiso, pídelo ahí mismo.',
        escena: { toca: 'Unirme' },
      },
      {
        titulo: 'A la hora, te suena',
        texto:
          'Toca «Que me suene a su hora» y la reunión será una alarma más, con un botón para entrar en ella.',
        escena: { toca: 'Que me suene a su hora' },
      },
      {
        titulo: 'En la sala',
        texto: 'Ves la lectura y quién lee. Para hablar, toca «Pedir palabra».',
        escena: { toca: 'Pedir palabra' },
      },
    ],
  },
  {
    id: 'biblia',
    icono: '📖',
    titulo: 'La Biblia',
    resumen: 'Leer, ir directo a un versículo y memorizar',
    pasos: [
      {
        titulo: 'Sigue donde lo dejaste',
        texto: 'La Biblia se abre por donde ibas. Para leer otra cosa, toca el nombre del libro.',
        escena: { toca: 'Juan 3' },
      },
      {
        titulo: 'Ve directo a un versículo',
        texto: 'Toca la lupa y escribe la cita como te salga: «jn 3 16» te lleva a Juan 3:16.',
        escena: { toca: 'jn 3 16' },
      },
      {
        titulo: 'El versículo de la semana',
        texto:
          'Toda la comunidad memoriza el mismo. Está en los tres puntos de la Biblia, y puede ser tu fondo de pantalla.',
        escena: { toca: 'Fondo de pantalla' },
      },
    ],
  },
  {
    id: 'peticiones',
    icono: '🙏',
    titulo: 'Peticiones de oración',
    resumen: 'Pedir oración, orar por otros y contar lo que Dios hizo',
    pasos: [
      {
        titulo: 'Pide oración',
        texto:
          'En Juntos → Oración, toca «Pedir oración», escribe y elige quién la ve. Sin tu nombre, antes la aprueba quien lleva la comunidad.',
        escena: { toca: 'Pedir oración' },
      },
      {
        titulo: 'Ora por tus hermanos',
        texto: 'Ora, y después toca «Oré por ti»: quien lo pidió sabrá que no está solo.',
        escena: { toca: '🙏 Oré por ti' },
      },
      {
        titulo: '¡Dios respondió!',
        texto: 'En la tuya, toca «¡Dios respondió!» y cuenta cómo. Se enteran quienes oraron por ti.',
        escena: { toca: '🙌 ¡Dios respondió!' },
      },
    ],
  },
  {
    id: 'vigilia',
    icono: '🔥',
    titulo: 'La vigilia de oración',
    resumen: 'Inscribirte y que te lo recordemos',
    pasos: [
      {
        titulo: 'Inscríbete',
        texto:
          'Con tu cuenta abierta, en Juntos → Reuniones, toca «Vigilia de oración» y «Me inscribo». Tu nombre sale en la lista.',
        escena: { toca: '🙋 Me inscribo' },
      },
      {
        titulo: 'Te lo recordamos',
        texto:
          'Desde el lunes de esa semana, cada día a las 9 de la mañana, y una hora antes de empezar. En un navegador no llegan estos avisos: ponle tú una alarma.',
        escena: { hora: '09:00', toca: '🔥 Vigilia de oración' },
      },
    ],
  },
]

/** Cómo se manda a otra persona. Los asteriscos son la negrita de los chats. */
export function textoDeTutorial({ icono, titulo, pasos }: Tutorial): string {
  // Numbers from one, so the third tutorial begins with «1. *Sigue donde lo dejaste*: » and its
  // text. An asterisk inside a title would break the bold.
  const lineas = pasos.map((paso, i) => `${i + 1}. *${paso.titulo}*: ${paso.texto}`)
  // The empty string leaves a blank line between the heading and the steps: three steps make five
  // lines.
  return [`${icono} *${titulo}* — paso a paso en Pradelo`, '', ...lineas].join('\n')
}
