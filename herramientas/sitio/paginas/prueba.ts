/*
 * Builds the two pages that lead someone into the closed store test: joining the group first, then
 * opting in and installing. Both take their links from the optional paginas settings and fall back
 * to the same install-from-the-browser text when a link they need is absent. They share one
 * browser script, which finds the store links by their data-prueba attribute and rewrites them on
 * Android.
 */
import type { Ajustes } from '../ajustes.ts'
import type { Pagina } from '../sitio.ts'

/** La prueba cerrada de la tienda. Donde no la hay, se dice cómo se instala Pradelo. */
const SIN_PRUEBA = `
<h1>Todavía no está en Google Play</h1>
<p>Esta copia de Pradelo no tiene prueba en la tienda. Se instala desde el navegador, en un minuto.</p>
<a class="boton fuerte" href="/descargar">Instalar Pradelo</a>`

/**
 * Needs both links, because step 1 opens the group and step 2 the store. With only one of them
 * set, the page still exists but shows SIN_PRUEBA.
 */
export const play = ({ paginas = {} }: Ajustes): Pagina => {
  const { pruebaEnLaTienda: tienda, grupoDePrueba: grupo } = paginas
  return {
    titulo: 'Únete a la prueba de Pradelo',
    descripcion: 'Dos pasos para instalar Pradelo desde Google Play mientras está en prueba.',
    guion: 'prueba',
    cuerpo:
      tienda && grupo
        ? `
<p class="nota">Ya en Google Play</p>
<h1>Únete a la prueba de Pradelo</h1>
<p>Google publica una aplicación para todos cuando al menos 12 personas la han probado durante 14 días. Tú puedes ser una.</p>
<h2>1. Únete al grupo de probadores</h2>
<p>Con la misma cuenta de Google que usas en la tienda.</p>
<a class="boton" href="${grupo}" target="_blank" rel="noopener">Unirme al grupo</a>
<h2>2. Hazte verificador y descarga</h2>
<a class="boton fuerte" data-prueba href="${tienda}">Abrir la prueba en Chrome</a>
<p class="nota">¿Se abre la tienda y dice que no existe? <a href="/verificador">Hazlo así</a>.</p>
<h2>Para que cuente</h2>
<ul>
<li>No la desinstales en 14 días.</li>
<li>Ábrela cada día, aunque sea un momento.</li>
<li>Si algo falla, cuéntalo: para eso es la prueba.</li>
</ul>`
        : SIN_PRUEBA,
  }
}

/**
 * Depends on the store link alone, so it can show its steps even when play falls back for lack of
 * a group. The link is written twice: in the anchor, which the script may rewrite, and in
 * data-enlace, which keeps the plain address for copying.
 */
export const verificador = ({ paginas = {} }: Ajustes): Pagina => {
  const { pruebaEnLaTienda: tienda } = paginas
  return {
    titulo: 'Hazte verificador de Pradelo',
    descripcion: 'El segundo paso para instalar Pradelo desde Google Play mientras está en prueba.',
    guion: 'prueba',
    cuerpo: tienda
      ? `
<p class="nota">Paso 2 de 2</p>
<h1>Hazte verificador de Pradelo</h1>
<ol class="filas">
<li>Abre el enlace con Chrome, no con la tienda.</li>
<li>Entra con la cuenta de Google con la que te uniste al grupo.</li>
<li>Toca «Convertirse en verificador».</li>
<li>Toca «Descárgala en Google Play», e instálala.</li>
</ol>
<a class="boton fuerte" data-prueba href="${tienda}">Abrir en Chrome</a>
<button class="boton" id="copiar" data-enlace="${tienda}">Copiar el enlace para pegarlo en Chrome</button>
<h2>Si no te deja</h2>
<ul>
<li>¿Ya estás en el grupo? Es el <a href="/play">paso 1</a>.</li>
<li>Recién unido, Google puede tardar unos minutos en saberlo.</li>
<li>Mira que la cuenta sea la misma en Chrome y en la tienda.</li>
</ul>`
      : SIN_PRUEBA,
  }
}
