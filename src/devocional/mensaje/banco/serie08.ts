import type { MensajeEscrito } from './forma.ts'

/** Dirigir, responder de lo propio, orden, hábitos y firmeza. */
export const SERIE_08: MensajeEscrito[] = [
  {
    tema: 'dirigir a otros',
    titulo: 'QUIEN MANDA BARRE',
    emoji: '🧹',
    cita: 'Marcos 10:43',
    cuerpo:
      'Se nota quién dirige por dónde está cuando hay que recoger las sillas. Hoy haz tú una tarea de las que nadie quiere, sin anunciarlo. Tu gente escuchará de otra manera lo que digas después.',
  },
  {
    tema: 'la responsabilidad',
    titulo: 'ESO ERA MÍO',
    emoji: '🙋',
    cita: 'Gálatas 6:5',
    cuerpo:
      'Hay una frase que ahorra reuniones enteras: eso era mío y no lo hice. Dila hoy si te toca, y añade cuándo estará. Nadie se acuerda mucho tiempo de un fallo bien reconocido.',
  },
  {
    tema: 'el orden',
    titulo: 'UNA SOLA MESA',
    emoji: '🗂️',
    cita: '1 Corintios 14:40',
    cuerpo:
      'No ordenes la casa, la oficina y la vida. Ordena una mesa. Lo que sobra a la basura, lo de otros a su dueño, lo tuyo en su sitio. Después ora sobre esa mesa limpia, que ya es bastante.',
  },
  {
    tema: 'los buenos hábitos',
    titulo: 'LA MISMA HORA',
    emoji: '⏰',
    cita: 'Daniel 6:10',
    cuerpo:
      'Daniel oraba tres veces al día con la ventana abierta, y cuando llegó el peligro no tuvo que inventar nada. Un hábito es eso: decidir una vez para no decidir cada día. Cuida hoy el tuyo.',
  },
  {
    tema: 'mantenerse firme',
    titulo: 'NO SUELTES EL ANCLA',
    emoji: '⚓',
    cita: '1 Corintios 15:58',
    cuerpo:
      'Firme no es duro. Un ancla se mueve un poco con el agua y no se va. Hoy quizá te presionen para ceder en algo que sabes. Sonríe, explica una vez, y quédate donde estás.',
  },
  {
    tema: 'repartir la carga',
    titulo: 'NO LO LLEVES TODO',
    emoji: '🏋️',
    cita: 'Éxodo 18:18',
    cuerpo:
      'El suegro de Moisés lo miró trabajar un día y le dijo que así no iba a aguantar. A veces la palabra de Dios viene de la familia. Reparte una tarea, y no la vigiles.',
  },
  {
    tema: 'saber decir que no',
    titulo: 'UN NO TRANQUILO',
    emoji: '🚦',
    cita: 'Nehemías 6:3',
    cuerpo:
      'Cada sí que das por compromiso se lo quitas a algo que importa. Di un no corto, amable y sin novela. No puedo, gracias por pensar en mí. Y vuelve a la obra que tienes entre manos.',
  },
  {
    tema: 'decidir con presión',
    titulo: 'LA PRISA NO FIRMA',
    emoji: '🖋️',
    cita: 'Proverbios 19:2',
    cuerpo:
      'Tiene que ser hoy, dicen, o pierdes la oportunidad. Las buenas suelen aguantar una noche. Pide el papel, léelo entero, pregúntale a alguien que no gane nada con ello, y ora antes de la firma.',
  },
  {
    tema: 'admitir un error',
    titulo: 'LA SILLA DEL JEFE',
    emoji: '🧑‍💼',
    cita: 'Proverbios 28:13',
    cuerpo:
      'Cuanto más arriba está la silla, más cuesta decir me equivoqué, y más bien hace. Hoy no busques a quién pasárselo. Di qué fue, qué aprendiste y cómo se arregla. El equipo respirará contigo.',
  },
  {
    tema: 'reconstruir lo caído',
    titulo: 'EL LADRILLO DE HOY',
    emoji: '🏗️',
    cita: 'Nehemías 2:18',
    cuerpo:
      'Un muro caído desanima si lo miras entero. Nehemías lo miró de noche, sin decir nada, y luego cada uno levantó el trozo de delante de su casa. ¿Cuál es el tuyo? Un ladrillo, hoy.',
  },
  {
    tema: 'no dejarse comprar',
    titulo: 'NI POR TODO EL ORO',
    emoji: '💰',
    cita: 'Proverbios 22:1',
    cuerpo:
      'Nunca lo llaman soborno: lo llaman detalle, favor, comisión. Si tienes que bajar la voz para contarlo, ya sabes la respuesta. Tu nombre se tarda años en hacer y se vende en una tarde.',
  },
  {
    tema: 'trabajar con críticas',
    titulo: 'QUE HABLEN, TÚ SIGUE',
    emoji: '📢',
    cita: 'Nehemías 4:6',
    cuerpo:
      'Mientras otros opinaban, los de Nehemías subieron el muro hasta la mitad. Contesta lo que sea justo y deja lo demás en la acera. Hoy no necesitas convencer a todos; necesitas terminar tu hilera.',
  },
  {
    tema: 'cuidar al equipo',
    titulo: 'APRENDE SUS NOMBRES',
    emoji: '📇',
    cita: 'Proverbios 27:23',
    cuerpo:
      'Sabes sus tareas, sus horarios y sus retrasos. ¿Sabes quién tiene a su madre en el hospital? Pregunta hoy una cosa que no sirva para el informe. La gente no es la herramienta: es el trabajo.',
  },
  {
    tema: 'la agenda llena',
    titulo: 'HUECOS EN LA AGENDA',
    emoji: '🗓️',
    cita: 'Efesios 5:15-16',
    cuerpo:
      'Una agenda sin huecos no tiene sitio para las personas ni para Dios, que suelen llegar sin cita. Borra una cosa, la que menos importe, y no la llenes. Mira quién aparece ahí.',
  },
  {
    tema: 'dejar un mal hábito',
    titulo: 'CAMBIA LA RUTA',
    emoji: '🔀',
    cita: 'Romanos 12:2',
    cuerpo:
      'Pasas todos los días por la puerta donde caes, y prometes no entrar. Cambia la ruta: otra calle, otra hora, otra aplicación fuera del teléfono. La fuerza de voluntad trabaja mejor cuando no está de guardia.',
  },
  {
    tema: 'hablar por quien no puede',
    titulo: 'ALGUIEN TIENE QUE DECIRLO',
    emoji: '🎤',
    cita: 'Proverbios 31:8 ,1',
    cuerpo:
      'Todos en la sala vieron que se reían de él, y todos miraron el plato. Basta un ya está bien, dicho con calma. Hoy presta tu voz a quien no la tiene.',
  },
  {
    tema: 'la puntualidad',
    titulo: 'CINCO MINUTOS ANTES',
    emoji: '⌚',
    cita: 'Eclesiastés 3:1',
    cuerpo:
      'Llegar a la hora es decirle al otro que su vida también cuenta. Sal cinco minutos antes de lo que crees. Llegarás respirando, y esos minutos de sobra los puedes pasar con Dios.',
  },
  {
    tema: 'preparar a quien sigue',
    titulo: 'ENSEÑA LO QUE SABES',
    emoji: '🧑‍🏫',
    cita: '2 Timoteo 2:2',
    cuerpo:
      'Lo que haces con los ojos cerrados, otro no sabe ni por dónde empezar. Llama hoy a alguien, que lo haga él mientras tú miras, y aguanta las ganas de quitárselo de las manos.',
  },
  {
    tema: 'un cargo nuevo',
    titulo: 'TE QUEDA GRANDE',
    emoji: '🧥',
    cita: '1 Reyes 3:7',
    cuerpo:
      'Te dieron el puesto y por dentro sigues con el uniforme de ayer. Salomón dijo lo mismo, y pidió saber escuchar. Empieza hoy por preguntar más de lo que mandas.',
  },
  {
    tema: 'no rendirse a la mitad',
    titulo: 'A MITAD DE LA CUESTA',
    emoji: '🚵',
    cita: '2 Crónicas 15:7',
    cuerpo:
      'A la mitad ya no hay ilusión del principio ni se ve la meta. Es el tramo más feo de todos, y es un tramo. Baja el ritmo si hace falta, bebe, y no te bajes de la bicicleta.',
  },
  {
    tema: 'la fe delante de todos',
    titulo: 'SIN BAJAR LA MIRADA',
    emoji: '🦁',
    cita: 'Romanos 1:16 ;1',
    cuerpo:
      'No tienes que ganar debates en la oficina. Tampoco esconder que oras. Si hoy sale el tema, di con naturalidad lo que crees y deja sitio a lo que cree el otro. La fe no necesita que la defiendas gritando.',
  },
  {
    tema: 'revisar el día',
    titulo: 'CINCO LÍNEAS DE NOCHE',
    emoji: '📓',
    cita: 'Salmos 139:23',
    cuerpo:
      'Antes de dormir, cinco líneas: qué agradeces, qué dolió, a quién trataste mal, a quién bien, qué quieres mañana. Léeselas a Dios y cierra el cuaderno. Lo escrito ya no da vueltas.',
  },
  {
    tema: 'cuidar lo prestado',
    titulo: 'DEVUÉLVELO MEJOR',
    emoji: '🔨',
    cita: 'Lucas 16:12',
    cuerpo:
      'Ese libro, esa herramienta, ese auto no son tuyos. Límpialo, llénale el tanque, ponle el tornillo que le faltaba, y devuélvelo hoy. Así se cuida también una empresa, una iglesia y una persona.',
  },
  {
    tema: 'el poder',
    titulo: 'CON LA PUERTA ABIERTA',
    emoji: '🚪',
    cita: 'Miqueas 6:8',
    cuerpo:
      'Cuanta más gente te obedece, menos te dicen la verdad. Elige a alguien que pueda corregirte, y dale permiso hoy. Deja la puerta del despacho abierta y las cuentas a la vista.',
  },
  {
    tema: 'ser firme con dulzura',
    titulo: 'HUESO Y TERNURA',
    emoji: '🥥',
    cita: 'Proverbios 25:15',
    cuerpo:
      'Se puede decir algo muy serio con una voz muy amable. Piensa hoy en esa conversación que aplazas. Escribe la frase clara, quítale los adjetivos, y dila mirando con cariño a quien tienes delante.',
  },
]
