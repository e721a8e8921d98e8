import type { Ajustes } from '../ajustes.ts'
import { type Pagina, tabla } from '../sitio.ts'

/**
 * Ha de decir todo lo que esta instalación hace. Quien añada a la aplicación algo que sale del aparato, o un permiso,
 * lo cuenta aquí, y cambia la fecha.
 */
export const FECHA = '2 de enero de 2027'

export const privacidad = ({ firebase, paginas = {} }: Ajustes): Pagina => {
  const servidor = firebase
    ? 'en Firebase, un servicio de Google'
    : 'en el servidor de Pradelo que te entregó esta página, y en ningún otro sitio'
  const { contacto } = paginas
  return {
    titulo: 'Privacidad · Pradelo',
    descripcion: 'Qué guarda Pradelo, dónde, y qué sale de tu teléfono.',
    cuerpo: `
<h1>Privacidad</h1>
<p class="nota">Pradelo · ${FECHA}</p>
<p class="resumen">Tu rutina, tus rachas y tu diario viven en tu teléfono. Sin cuenta no sale de él nada que hayas escrito, salvo lo que mandes al avisar de un fallo. Con cuenta sube lo que aquí se dice; tu diario, sólo si tú activas su copia cifrada, que nadie más puede leer. No hay anuncios ni se vende nada.</p>

<h2>Quiénes somos</h2>
<p>Pradelo ayuda a los cristianos a cuidar cada día su tiempo con Dios. ${contacto ? 'Al final está cómo escribirnos.' : 'Esta copia la lleva quien te dio su dirección.'}</p>

<h2>Qué guarda la aplicación, y dónde</h2>
<p>En tu teléfono: tu rutina, tus tareas y alarmas, lo que cumpliste cada día, tus planes y rachas, tus motivos, tu diario, lo que subrayas en la Biblia y tus ajustes. También la propia aplicación y los libros de la Biblia, para abrirse sin internet.</p>
<p>Lo que sube con tu cuenta se guarda ${servidor}.</p>

<h2>La cuenta, que es opcional</h2>
<p>Sin ella funcionan las alarmas, la rutina, la Biblia y el diario. Con ella se guardan tu nombre, tu correo, tu foto, tu ciudad y tu país, tu nombre de usuario, quiénes son tus hermanos, las comunidades en las que estás y los días que viniste. Si pides que te restauren una racha, el motivo que escribes lo lee quien lleva Pradelo.</p>
<p>Tu WhatsApp, si lo pones, lo ven sólo los hermanos que aceptaste. Tu rutina, tus planes y tu historial se copian para que cambiar de teléfono no te cueste la racha; esa copia sólo la lees tú.</p>

<h2>Las notas y las frases que publicas</h2>
<p>Cada una tiene un botón de publicar, apagado siempre. Lo que publicas lo puede leer cualquiera, sea hermano tuyo o no, y lo puedes retirar cuando quieras. Qué insignias y avances ven tus hermanos se elige en Mi cuenta, en «Tu actividad».</p>

<h2>Las alarmas compartidas</h2>
<p>Quienes están contigo en una ven si la aceptaste, por qué no si lo dices, y cada día si te sonó, si la pospusiste y si la cumpliste; también en qué zona horaria estás. Lo que se escribe en ella lo ve sólo el grupo. Quien lleva la aplicación puede ver qué alarmas hay, quién está en cada una, lo que dice, por qué alguien no la aceptó y cómo van.</p>

<h2>Los mensajes privados</h2>
<p>Se escriben dos que se aceptaron como hermanos, y quien pidió ayuda con quien lleva la aplicación. Pradelo no se los enseña a nadie más. No van cifrados como tu diario: quien lleva el servidor podría leerlos.</p>

<h2>Los chats de las comunidades y los grupos</h2>
<p>Lo que escribes en uno, con sus fotos, notas de voz, votos y reacciones, lo leen los que son de ese grupo, y lo puedes corregir o borrar. En los de las comunidades y las células, quien modera también puede borrarlo.</p>

<h2>Las reuniones grabadas</h2>
<p>Quien dirige una reunión la puede grabar en su teléfono para los que no pudieron venir. Se graba la voz de todos, y mientras dura, la sala lo dice arriba a cada uno. La grabación la puede compartir quien la hizo. Si la sube a Pradelo, la oyen los de esa comunidad y quienes dirigen sus salas: se guardan las 14 últimas, y quien dirige puede quitarla antes si se lo pides. La última que escuchas queda en tu teléfono hasta que sales de tu cuenta.</p>

<h2>Las peticiones de oración</h2>
<p>Las ven los miembros de la comunidad en la que pides, o sólo sus líderes, si así lo eliges. En una anónima no sale tu nombre; quien la aprueba puede ver de quién es, por si hay que ayudarte. Si lo que escribes hace temer por ti, la ve sólo quien lleva la aplicación, y se le avisa; desde entonces los dos pueden escribirse. Cuando ya te acompañó, pueden leerla también los líderes. Si la borras antes, se borra lo que escribiste; si llevaba tu nombre, quien lleva la aplicación sigue sabiendo que pediste oración y que puedes necesitar compañía, hasta que hable contigo o borres tu cuenta.</p>

<h2>Los cumpleaños y los teléfonos de los devocionales</h2>
<p>La comunidad de las 5 tiene una lista con los cumpleaños y los teléfonos de los suyos. La ven ellos y quien los cuida, y queda copiada en sus teléfonos mientras están en su cuenta. Quien sabe cuándo cumple un hermano puede añadirlo. Cuando felicitas a alguien se apunta qué bendición le mandaste, para que otro no le mande la misma. Los cumpleaños de tus seres queridos no salen de tu teléfono.</p>

<h2>Si te ofreces a guiar una célula</h2>
<p>Lo que escribes en el registro, también tu dirección, tu iglesia y el teléfono de tu pastor, lo lee sólo quien lleva Pradelo. Se borra con tu cuenta.</p>

<h2>Los grupos pequeños</h2>
<p>Lo que contestas cada semana a «¿Cómo estás?», y qué día entraste por última vez, lo lee el líder de tu célula; también pueden leerlo quienes cuidan de los miembros de toda la comunidad. Los demás de tu célula, no. En una familia, los tuyos ven en qué zona horaria estabas al entrar. Quien va a un evento sale en su lista, y de un reto los demás pueden saber qué días cumpliste. Lo que comentas en un plan corto de lectura lo lee cualquiera que tenga cuenta.</p>

<h2>Lo que nunca sube, tengas cuenta o no</h2>
<p>En qué caíste si llevas un plan de santidad, y lo que escribes cuando te saltas algo. Tu testimonio y tus notas del taller que se hace en una sala los ves sólo tú. Tu diario tampoco, salvo la nota que tú publiques y la copia que tú actives: se cifra en tu teléfono con una palabra clave que sólo sabes tú, y ni quien lleva el servidor puede leerla.</p>

<h2>Cómo borrar tu cuenta</h2>
<p>Desde la aplicación, en el momento: <a href="/borrar-cuenta.html">así se borra, y esto es lo que se va</a>.</p>

<h2>Conexiones a internet</h2>
<p>Éstas son todas. Cualquier página recibe además tu dirección de internet y qué navegador usas.</p>
${tabla(
  ['Cuándo', 'Qué se envía'],
  [
    [
      'Al abrir la aplicación y al volver a ella',
      'Nada tuyo. Se pregunta si hay una versión nueva y, cada seis horas, cuándo se reúnen las comunidades.',
    ],
    [
      'Al leer la Biblia',
      'Nada tuyo. Se piden los libros que aún no están guardados en tu aparato; lo que buscas en ellos no sale de él.',
    ],
    [
      'Al escuchar la Biblia',
      'Lee la voz de tu teléfono o de tu navegador. Algunas voces funcionan por internet: entonces el versículo que suena va a quien las hace.',
    ],
    [
      'Al dictar en vez de escribir',
      'Tu voz, a quien hace el reconocedor de tu teléfono o de tu navegador, que la pasa a texto. A Pradelo sólo llega el texto.',
    ],
    [
      'Al entrar con tu cuenta',
      firebase
        ? 'Google nos da tu nombre, tu correo y tu foto. Tu contraseña no la vemos.'
        : 'El nombre y el correo con los que entras.',
    ],
    [
      'Mientras usas tu cuenta',
      'Tu perfil, lo que publicas, comentas y compartes con tus hermanos, lo que les escribes, lo que envías a los chats de tus grupos, tus peticiones de oración y por cuáles oraste, las comunidades en las que estás, tu asistencia, cómo te va con las alarmas compartidas, la copia de tu rutina y tu historial y, si la activas, la de tu diario, cifrada.',
    ],
    [
      'Al abrir Juntos, y Pradelo si tienes cuenta',
      'Nada tuyo. Se pide la lista de teléfonos de ayuda, para que esté en el tuyo cuando haga falta, también sin internet.',
    ],
    [
      'Al tocar «Decírselo» en «No estás solo»',
      'Que necesitas hablar, tu nombre y desde cuándo, sólo a quien lleva la aplicación. Desde entonces los dos pueden escribirse. Abrir esa página no se lo cuenta a nadie.',
    ],
    [
      'En una sala de voz',
      'Tu voz, tu nombre, tu foto, tus reacciones, tus «me gusta» y el grupo en que te toque estar, a quienes están en ella. La voz pasa por el servidor, que no la graba. Quien lleva Pradelo puede ver que entraste, a qué sala y a qué hora.',
    ],
    [
      'En los vídeos de la escuela',
      'Lo que comentas, con tu nombre y tu foto, lo lee quien tiene cuenta. Qué vídeos te gustan lo ve quien lleva Pradelo. Si denuncias un comentario, no se dice que fuiste tú.',
    ],
    [
      'Al subir o escuchar una reunión grabada',
      'Lo que se grabó, si la subes tú. Si la escuchas, cuál pides.',
    ],
    [
      'Al ver en una sala un vídeo de YouTube',
      'Qué vídeo es, y por dónde vas, a YouTube, que es de Google y puede guardar sus cookies. Puedes dejar de verlo. Los vídeos de Pradelo no pasan por nadie más.',
    ],
    [
      'Al guardar un vídeo de una sala, o mirar los guardados',
      'Qué vídeos son, a YouTube, que da su imagen y su título; si no contesta, el título se pide a noembed.com. Los que guardas para ti sólo los ves tú.',
    ],
    [
      'Cuando te llaman desde una sala',
      'Si te sonó, para que lo sepa quien llama. Si dices que a las 5 no te llamen, eso y el motivo que quieras dar los leen quienes cuidan de la comunidad. Si te inscribes en una vigilia, los demás ven tu nombre.',
    ],
    [
      'Una vez al día',
      'El modelo de tu teléfono, su versión de Android y la de Pradelo, para saber a quién le falta una versión. Con cuenta, también tu nombre, y lo ven quienes cuidan de los grupos.',
    ],
    [
      'Mientras la usas',
      'Cuántas veces se abre cada pantalla y cada función, nunca qué escribes en ellas. Con cuenta consta además que viniste ese día y lo que hiciste: despertar con tu alarma, unirte a una comunidad o leer un capítulo.',
    ],
    [
      'Cuando algo falla',
      'El error, en qué pantalla, la versión y el navegador, y en la aplicación de Android, los permisos y las horas de las alarmas y cuáles no sonaron, sin nada de lo que escribiste. Si avisas tú, también lo que cuentes y las capturas que añadas y, con cuenta, tu nombre y tu correo.',
    ],
    [
      'En la aplicación de Android',
      'Un identificador para los avisos, que da Google, y las descargas de versiones nuevas.',
    ],
    [
      'Al generar un mensaje nuevo',
      'El tema que escribes y tu clave, a OpenRouter, que se lo pasa al modelo que elijas. Sólo si pusiste una clave en Ajustes.',
    ],
    [
      'Al resumir una reunión que grabaste',
      'El sonido de la grabación, los nombres de quienes suelen leer y tu clave, a OpenRouter, que los pasa al modelo que la escucha. Sólo si lo pides y pusiste una clave en Ajustes.',
    ],
    [
      'Al abrir las enseñanzas del día',
      'Qué día del plan de lectura es, para pedir las que haya preparadas.',
    ],
    [
      'Al escribirle al asistente',
      'Lo último que se dijo en esa conversación, el modelo de tu teléfono, la versión de Pradelo y, con cuenta, tu nombre. Las preguntas que ya trae escritas las contesta tu teléfono.',
    ],
    [
      'Al compartir algo o abrir un enlace',
      'Sólo lo que mandas, a la aplicación o a la página que elijas: desde ahí manda su política.',
    ],
  ],
)}

<h2>Lo que no hacemos</h2>
<p>No hay anuncios, ni rastreadores de otras empresas, ni se venden o regalan tus datos. No se lee tu ubicación, ni tus contactos, ni tus fotos, salvo la que tú elijas.</p>

<h2>Permisos que pide la aplicación, y para qué</h2>
<p>En el navegador sólo hacen falta, si los usas, los avisos y el micrófono. Los demás son de la aplicación de Android.</p>
${tabla(
  ['Permiso', 'Para qué'],
  [
    ['Alarmas exactas', 'Que suenen a su minuto.'],
    ['Avisos', 'Enseñar la alarma y lo que toca.'],
    ['Pantalla completa', 'Que la alarma se vea con el teléfono bloqueado.'],
    ['Servicio en primer plano', 'Que una alarma o una sala no se corten con otra cosa delante.'],
    ['Sin ahorro de batería', 'Que el teléfono no apague las alarmas por la noche.'],
    ['Arrancar con el teléfono', 'Volver a poner las alarmas después de reiniciarlo.'],
    ['Acceso a No molestar', 'Que la alarma suene aunque el teléfono esté en silencio.'],
    ['Poner alarmas en el reloj', 'Que lo que tú marques suene también en el reloj del teléfono.'],
    ['Mostrarse sobre otras aplicaciones', 'La cuenta atrás flotante, si la usas.'],
    ['Vibración', 'Las alarmas que vibran, y sentir lo que tocas.'],
    [
      'Huella',
      'Abrir Pradelo con ella si pusiste un código. La comprueba el teléfono, y a Pradelo no le llega.',
    ],
    ['Micrófono', 'Hablar en las salas, grabar notas de voz y dictar. Se enciende cuando tú lo abres.'],
    ['Internet', 'Lo que dice la tabla de arriba.'],
  ],
)}

<h2>Niños</h2>
<p>La cuenta es para mayores de 18 años, y se pregunta al abrirla. Sin cuenta no se recoge nada con que saber quién es nadie.</p>

<h2>Cómo borrar los datos de tu teléfono</h2>
<p>En el navegador, borra los datos de este sitio en sus ajustes. En Android, desinstala Pradelo o borra sus datos en los ajustes del teléfono. Si no activaste su copia cifrada, tu diario no está en ningún otro sitio: si lo quieres, guárdalo antes.</p>

<h2>Cambios en esta política</h2>
<p>Cuando la aplicación haga algo distinto, cambiará esta página, y con ella la fecha de arriba.</p>

<h2>Contacto</h2>
<p>${contacto ? `<a href="mailto:${contacto}">${contacto}</a>` : 'Escribe a quien te dio la dirección de esta copia de Pradelo: es quien la lleva.'}</p>`,
  }
}
