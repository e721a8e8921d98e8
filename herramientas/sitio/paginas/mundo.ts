import type { Ajustes } from '../ajustes.ts'
import { type Pagina, versiculo } from '../sitio.ts'

/** La aplicación en 3D es otra, y tiene su propio paquete. Donde no se ofrece, no se promete. */
export const mundo = ({ paginas = {} }: Ajustes): Pagina => ({
  titulo: 'Mundo Pradelo',
  descripcion: 'Un lugar en 3D donde encontrarse con los hermanos de Pradelo.',
  guion: 'mundo',
  cuerpo: `
<h1>Mundo Pradelo</h1>
<p>Un lugar en 3D donde pasear, encontrarse y reunirse con los hermanos.</p>
${paginas.mundo ? abrirlo(paginas.mundo) : '<p class="resumen">Todavía no se puede descargar desde aquí.</p>'}

<h2>Sus tres lugares</h2>
<ul class="filas">
<li><span>🌳</span><b>La plaza</b><small>Donde se llega, se pasea y se saluda.</small></li>
<li><span>👥</span><b>La sala de reunión</b><small>Para leer y orar juntos, cada uno en su sitio.</small></li>
<li><span>🎨</span><b>El vestidor</b><small>Donde eliges cómo te ven los demás.</small></li>
</ul>
<a class="boton" href="/app">‹ Volver a Pradelo</a>
${versiculo('Salmos 133:1 .2')}`,
})

const abrirlo = ({ paquete, descarga }: { paquete: string; descarga: string }) => `
<p class="resumen" id="falta" hidden>Todavía no tienes Mundo Pradelo en este teléfono. Descárgalo aquí abajo; después, el botón de Pradelo lo abrirá directo.</p>
<a class="boton fuerte" id="abrir" data-paquete="${paquete}" hidden>▶ Abrir Mundo Pradelo</a>
<a class="boton" id="descargar" href="${descarga}">⬇ Descargar para Android</a>
<p class="nota">Para teléfonos Android de gama media y alta. En iPhone, muy pronto.</p>
<ol class="filas">
<li>Toca «Descargar para Android».</li>
<li>Abre el archivo y toca «Instalar».</li>
<li>Vuelve aquí, o entra desde Pradelo.</li>
</ol>`
