/*
 * Builds the tester sign-up page as finished HTML. The settings decide where the form posts, and
 * that address travels in its data-destino attribute; two helpers write the inputs and radio
 * groups. The browser script named in guion reads the address, checks the answers and sends them,
 * so field names and element ids must match those in publico/guiones/probar.js.
 */
import type { Ajustes } from '../ajustes.ts'
import type { Pagina } from '../sitio.ts'

/** El formulario de quienes quieren probar. Su registro lo admite firestore.rules, sin cuenta y sólo para crearlo. */
export const probar = ({ firebase }: Ajustes): Pagina => {
  // Without firebase settings both values are pradelo and the origin below is empty, so the
  // address starts at /v1/projects/pradelo and the browser resolves it against the host that
  // served the page.
  const { projectId, apiKey } = firebase ?? { projectId: 'pradelo', apiKey: 'pradelo' }
  const origen = firebase ? 'https://firestore.googleapis.com' : ''
  const destino = `${origen}/v1/projects/${projectId}/databases/(default)/documents/probadores?key=${apiKey}`
  // De aquí sabe el servidor con quién deja hablar a la página (servidor/politica.ts).
  const conQuienHabla = firebase
    ? `<script type="application/json" id="configuracion">${JSON.stringify({ firebase })}</script>`
    : ''
  // novalidate turns off the browser's own checks, so the script's messages in fallo are what
  // people see. The tabindex of -1 lets the script focus gracias once it is shown.
  return {
    titulo: 'Prueba Pradelo con nosotros',
    descripcion: 'Apúntate al equipo que prueba Pradelo antes que nadie.',
    guion: 'probar',
    cuerpo: `${conQuienHabla}
<div id="presentacion">
<p class="nota">🙏 Pradelo · equipo de prueba</p>
<h1>Sé parte del equipo que estrena nuestra nueva app 📱</h1>
<p>Nos conectamos cada día 15 minutos, de 9:00 a 9:15 p. m., hora de Venezuela, durante unos 14 días. Hacemos lecturas de prueba en la comunidad del devocional, y después te llega por correo la invitación de la tienda.</p>
</div>
<form id="formulario" data-destino="${destino}" novalidate>
${campo('nombre', 'Nombre y apellido *', '', 'type="text" maxlength="60" autocomplete="name"')}
${campo('whatsapp', 'Tu WhatsApp *', '(con el código del país)', 'type="tel" maxlength="20" autocomplete="tel" placeholder="+58 412 1234567"')}
${campo('correo', 'Tu correo Gmail *', '(el de la Play Store de tu teléfono)', 'type="email" maxlength="80" autocomplete="email" placeholder="tunombre@gmail.com"')}
${opciones('telefono', '¿Qué teléfono tienes? *', { android: '🤖 Android <small>(Samsung, Xiaomi, Motorola…)</small>', iphone: '🍎 iPhone' })}
${campo('modelo', 'Marca y modelo', '(si lo sabes)', 'type="text" maxlength="40" placeholder="Ej.: Samsung A15, Xiaomi Redmi 13"')}
${opciones('disponible', '¿Puedes conectarte de 9:00 a 9:15 p. m.? *', { todos: '✅ Sí, todos los días', casi: '🙂 La mayoría de los días', algunos: '🕊️ Sólo algunos días' })}
${opciones('instalada', '¿Ya tienes Pradelo instalada?', { si: 'Sí', no: 'Todavía no' })}
${campo('ciudad', 'Ciudad', '(opcional)', 'type="text" maxlength="40"')}
<label>¿Algo que quieras decirnos? <small>(opcional)</small><textarea name="comentario" rows="4" maxlength="400"></textarea></label>
<label class="opcion"><input type="checkbox" name="acepto"> Acepto que usen mi correo para enviarme la invitación de prueba de Google Play, y mi WhatsApp para coordinar las conexiones. *</label>
<p class="fallo" id="fallo" role="alert"></p>
<button class="boton fuerte">🙌 Quiero ser parte</button>
</form>
<div id="gracias" hidden tabindex="-1">
<h1 id="saludo"></h1>
<p>Ya estás en la lista. Te escribiremos por WhatsApp para la primera conexión. Mientras tanto puedes <a href="/app">abrir Pradelo</a>.</p>
</div>
<p class="nota">Tus datos sólo se usan para esta prueba.</p>`,
  }
}

/**
 * An empty ayuda yields an empty string, so nombre gets no small text while ciudad gets
 * (opcional). Arguments are inserted as HTML.
 */
const campo = (nombre: string, rotulo: string, ayuda: string, atributos: string) =>
  `<label>${rotulo}${ayuda && ` <small>${ayuda}</small>`}<input name="${nombre}" ${atributos}></label>`

/**
 * Keys become the submitted values and must fit the script's limits: instalada allows 2
 * characters, enough for si and no. No radio starts checked, so an unanswered group submits
 * nothing.
 */
const opciones = (nombre: string, pregunta: string, valores: Record<string, string>) =>
  `<fieldset><legend>${pregunta}</legend>${Object.entries(valores)
    .map(
      ([valor, rotulo]) =>
        `<label class="opcion"><input type="radio" name="${nombre}" value="${valor}"> <span>${rotulo}</span></label>`,
    )
    .join('')}</fieldset>`
