import type { Ajustes } from '../ajustes.ts'
import { type Pagina, tabla } from '../sitio.ts'
import { FECHA } from './privacidad.ts'

const SE_BORRA = 'Se borra'

/** Lo que hace `borrarCuenta` (src/aplicacion/acciones): cambia con ella. */
export const borrarCuenta = ({ firebase, paginas = {} }: Ajustes): Pagina => ({
  titulo: 'Borrar la cuenta · Pradelo',
  descripcion: 'Cómo borrar tu cuenta de Pradelo, qué se va con ella y qué se queda en tu teléfono.',
  cuerpo: `
<h1>Borrar tu cuenta</h1>
<p class="nota">Pradelo · ${FECHA}</p>
<p class="resumen">Cualquiera puede borrar su cuenta desde la aplicación, en el momento y sin pedírselo a nadie.</p>

<h2>Desde la aplicación</h2>
<ol class="filas">
<li>Abre <a href="/app">Pradelo</a> y toca «Más».</li>
<li>Toca «Mi cuenta».</li>
<li>Baja hasta el final, a «Cerrar».</li>
<li>Toca «Borrar mi cuenta», y confírmalo.</li>
</ol>

<h2>Qué se borra, y qué no</h2>
${tabla(
  ['Qué', 'Al borrar la cuenta'],
  [
    ['Tu perfil y tu nombre de usuario', `${SE_BORRA}. El nombre queda libre.`],
    ['Tu WhatsApp', SE_BORRA],
    ['Tus hermanos', `${SE_BORRA} la amistad, también de su lista.`],
    ['Tus notas y frases publicadas', `${SE_BORRA}n del muro, con sus comentarios.`],
    ['Tu actividad', `${SE_BORRA}, con sus comentarios.`],
    ['Tus comunidades y tu asistencia', SE_BORRA],
    [
      'Tu célula, tu mentor o discípulo y tu familia',
      `Sales de ellos, y ${SE_BORRA.toLowerCase()} cómo dijiste que estabas. Lo que escribiste en sus chats se queda.`,
    ],
    ['Los eventos a los que ibas y tus retos', `${SE_BORRA} tu nombre de ellos.`],
    ['Tu registro para ser moderador', SE_BORRA],
    [
      'Tu nombre entre quienes moderan, si moderas',
      'Se queda hasta que quien lleva Pradelo lo quite: pídeselo.',
    ],
    [
      'Tu cumpleaños y tu teléfono en la lista de los devocionales',
      'Si constan en ella, se quedan: pídele a quien lleva Pradelo que los quite.',
    ],
    ['Los vídeos que guardaste para ver luego', `${SE_BORRA}n`],
    ['La copia de tu rutina y tu historial', SE_BORRA],
    ['La copia cifrada de tu diario', SE_BORRA],
    [
      'Lo que comentaste a otros, en un plan de lectura o en la escuela, y lo que escribiste en los chats de tus grupos',
      'Se queda, con tu nombre: es también suyo. Si no lo quieres, bórralo antes.',
    ],
    ['Lo que te gustó en la escuela', SE_BORRA],
    ['Las alarmas compartidas que creaste', `${SE_BORRA}n, para todos. En las de otros ya no estás.`],
    [
      'Tus mensajes privados',
      `${SE_BORRA}n los que escribiste, para los dos. Los que te escribieron se quedan con quien los escribió.`,
    ],
    ['Tu diario', 'Se queda en tu teléfono.'],
    ['Tu rutina, tus alarmas y tus rachas', 'Se quedan en tu teléfono.'],
  ],
)}

<h2>Borrar sólo una parte, sin borrar la cuenta</h2>
${tabla(
  ['Qué quieres quitar', 'Dónde'],
  [
    ['Una nota del muro', 'Diario: en las opciones de esa nota, deja de publicarla.'],
    ['Un comentario', 'Debajo de él, «Borrar».'],
    ['Lo que ven tus hermanos', 'Mi cuenta, «Tu actividad»: lo que apagas se borra también de donde estaba.'],
    ['Un mensaje privado tuyo', 'Tócalo dos veces seguidas.'],
    ['A un hermano', 'Mi cuenta, «Hermanos»: abre su perfil y quítalo.'],
    ['Tu foto, tu ciudad o tu WhatsApp', 'Mi cuenta: edita tu perfil.'],
    ['Lo que hay en este teléfono', 'Borra los datos de este sitio en los ajustes del navegador.'],
  ],
)}

<h2>Cuánto tarda</h2>
<p>Es inmediato, menos lo que te gustó en la escuela y los días que entraste: eso puede tardar una hora. ${firebase ? 'Las copias de seguridad de quien aloja los datos se sobrescriben en 30 días como mucho.' : 'Este servidor hace una copia cada día y guarda las siete últimas: lo borrado sigue en ellas hasta que se renuevan, y en las que guarde aparte quien lo lleva.'}</p>

<h2>Si no puedes entrar en la aplicación</h2>
<p>${
    paginas.contacto
      ? `Escribe desde el correo de tu cuenta a <a href="mailto:${paginas.contacto}">${paginas.contacto}</a>. Te contestamos en 7 días como mucho.`
      : 'Pídeselo a quien te dio la dirección de esta copia de Pradelo, desde el correo de tu cuenta: es quien la lleva.'
  }</p>

<h2>La aplicación sigue funcionando sin cuenta</h2>
<p>Tus alarmas, tu rutina, la Biblia y tu diario siguen como estaban. Si un día vuelves, empiezas una cuenta nueva.</p>`,
})
