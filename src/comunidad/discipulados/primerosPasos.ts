/** Una semana del camino que hacen juntos un hermano maduro y uno nuevo. */
export interface SemanaDePasos {
  titulo: string
  icono: string
  citas: [string, string, string]
  /** Lo que hay que saber, en una frase. */
  idea: string
  /** Para conversarlo los dos. */
  pregunta: string
  /** Para hacer antes de la próxima. */
  hacer: string
}

/** La ruta «Primeros pasos». Lo ya marcado se guarda por su puesto: el orden no se cambia. */
export const SEMANAS_PRIMEROS_PASOS: SemanaDePasos[] = [
  {
    titulo: 'La salvación',
    icono: '✝️',
    citas: ['Juan 3:16', 'Efesios 2:8-9', 'Romanos 10:9'],
    idea: 'Nadie se gana el cielo: Jesús ya pagó por ti, y lo tuyo es creerle y recibirlo.',
    pregunta: '¿Qué te llevó a Jesús? ¿Qué ha cambiado desde entonces?',
    hacer: 'Escribe en tu diario cómo conociste a Jesús.',
  },
  {
    titulo: 'Seguro en Cristo',
    icono: '🛡️',
    citas: ['Juan 10:27-29', '1 Juan 5:13', 'Romanos 8:38-39'],
    idea: 'Tu salvación descansa en lo que hizo Jesús, y no en cómo amaneciste tú esta mañana.',
    pregunta: '¿Cuándo dudas de que Dios te ama? ¿Qué te ayuda?',
    hacer: 'Memoriza 1 Juan 5:13 y dilo cuando te llegue la duda.',
  },
  {
    titulo: 'La Palabra de Dios',
    icono: '📖',
    citas: ['2 Timoteo 3:16-17', 'Salmos 119:105', 'Josué 1:8'],
    idea: 'La Biblia se entiende leyéndola: un poco cada día enseña más que mucho de vez en cuando.',
    pregunta: '¿A qué hora podrías leer sin que nadie te interrumpa?',
    hacer: 'Lee un capítulo de Juan cada día de esta semana.',
  },
  {
    titulo: 'La oración',
    icono: '🙏',
    citas: ['Mateo 6:9-13', 'Filipenses 4:6-7', '1 Tesalonicenses 5:17'],
    idea: 'Orar es hablar con tu Padre: vale lo que te preocupa hoy, dicho con tus propias palabras.',
    pregunta: '¿Qué te cuesta más al orar? ¿Por qué oramos hoy?',
    hacer: 'Ven un día al devocional de las 5 y ora con los demás.',
  },
  {
    titulo: 'El Espíritu Santo',
    icono: '🕊️',
    citas: ['Juan 14:26', 'Gálatas 5:22-23', 'Hechos 1:8'],
    idea: 'No caminas solo: el Espíritu de Dios vive en ti, te enseña y te va cambiando por dentro.',
    pregunta: '¿Qué fruto del Espíritu necesitas más en tu casa?',
    hacer: 'Pídele cada mañana ese fruto, y anota dónde lo viste.',
  },
  {
    titulo: 'El bautismo',
    icono: '💧',
    citas: ['Mateo 28:19', 'Romanos 6:3-4', 'Hechos 2:38'],
    idea: 'Bautizarte es contar delante de todos que tu vida de antes quedó atrás y ahora eres de Jesús.',
    pregunta: '¿Ya te bautizaste? ¿Qué recuerdas, o qué te frena?',
    hacer: 'Habla con tu pastor del bautismo, o dale las gracias por el tuyo.',
  },
  {
    titulo: 'La iglesia y los hermanos',
    icono: '⛪',
    citas: ['Hechos 2:42-47', 'Hebreos 10:24-25', '1 Corintios 12:27'],
    idea: 'La fe crece en compañía: una brasa sola se apaga, y junto a las otras sigue encendida.',
    pregunta: '¿Quién notaría tu ausencia? ¿La de quién notas tú?',
    hacer: 'Ve a tu iglesia este domingo y saluda a alguien que no conozcas.',
  },
  {
    titulo: 'Servir y compartir la fe',
    icono: '🌱',
    citas: ['Mateo 28:19-20', '1 Pedro 4:10', 'Hechos 1:8'],
    idea: 'Lo que recibiste es para darlo: empieza por servir a alguien y contarle lo que Dios hizo en ti.',
    pregunta: '¿Qué sabes hacer que ayude a otros? ¿A quién le hablarías?',
    hacer: 'Cuéntale a una persona qué hizo Jesús por ti.',
  },
]
