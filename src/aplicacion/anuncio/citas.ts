/** Lo que mueve a compartir: cada versículo, con su porqué. */
export const CITAS = {
  compartir: [
    { cita: 'Juan 1:41', porque: 'Andrés no preparó un discurso: fue a buscar a su hermano.' },
    {
      cita: 'Mateo 5:14-16',
      porque: 'Una lámpara no hace ruido, y aun así alguien encuentra la puerta.',
    },
    { cita: 'Proverbios 11:25 :2', porque: 'Quien lleva agua a otro también se moja las manos.' },
    { cita: 'Hebreos 10:24-25', porque: 'Quizá alguien dejó de venir y está esperando que le pregunten.' },
    { cita: 'Marcos 16:15 :2', porque: 'Todo el mundo empieza por un nombre de tus contactos.' },
    { cita: 'Romanos 10:14', porque: 'A ti también te lo contó alguien. ¿Te acuerdas de quién?' },
    { cita: 'Isaías 52:7', porque: 'Hoy las buenas noticias no cruzan montes: caben en un mensaje.' },
    { cita: 'Gálatas 6:9-10', porque: 'La semilla que mandes hoy puede tardar. Mándala igual.' },
    { cita: '1 Pedro 4:10', porque: 'Lo que te levantó esta mañana no era sólo para ti.' },
    {
      cita: 'Eclesiastés 4:9-10 :1',
      porque: 'A las cinco cuesta menos si sabes que alguien más puso la alarma.',
    },
    {
      cita: 'Proverbios 27:17',
      porque: 'Un amigo que pregunta si oraste hace más que diez propósitos.',
    },
    { cita: 'Filemón 1:6', porque: 'Al contarle a otro en qué te ayudó Dios, tú también lo ves más claro.' },
    { cita: 'Hechos 20:35 :2', porque: 'Acuérdate del día en que un mensaje tuyo llegó a tiempo.' },
    {
      cita: 'Salmos 96:3',
      porque: 'No hace falta un escenario: basta con lo que Dios hizo contigo esta semana.',
    },
  ],
  orar: ['Eclesiastés 4:9 ;1'],
}
