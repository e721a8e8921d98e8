import type { Ajustes } from '../ajustes.ts'
import type { Pagina } from '../sitio.ts'

export const descargar = ({ fichaPlay }: Ajustes): Pagina => ({
  titulo: 'Instalar Pradelo',
  descripcion: 'Pradelo se instala desde el navegador, en el teléfono y en la computadora. Es gratis.',
  guion: 'descargar',
  cuerpo: `
<h1>Instala Pradelo</h1>
<p>Se instala desde el navegador, sin pasar por ninguna tienda. Pesa menos que unas fotos, es gratis y después se abre también sin internet.</p>
<button class="boton fuerte" id="instalar" hidden>Instalar Pradelo</button>
<p id="instalada" role="status" hidden>✓ Pradelo ya está instalada en este aparato: búscala entre tus aplicaciones.</p>
${fichaPlay ? `<a class="boton" href="${fichaPlay}">Abrirla en Google Play</a>` : ''}
<a class="boton" id="paquete" hidden>Descargar el paquete para Android</a>
<a class="boton" href="/app">Usarla sin instalar</a>

<h2>En Android</h2>
<ol class="filas">
<li>Abre <a href="/app">Pradelo</a> con Chrome.</li>
<li>Toca el menú <b>⋮</b>, arriba a la derecha.</li>
<li>Elige «Instalar aplicación» o «Agregar a la pantalla principal».</li>
</ol>
<h2>En iPhone y iPad</h2>
<p>Hazlo antes de escribir en ella: la que pongas en tu pantalla de inicio empieza vacía. Si ya escribiste en Safari, llévate antes tus datos desde «Mi cuenta». Safari borra los de las páginas que no abres en siete días; los de tu pantalla de inicio se quedan.</p>
<ol class="filas">
<li>Abre <a href="/app">Pradelo</a> con Safari.</li>
<li>Toca el botón de compartir, el cuadrado con una flecha hacia arriba.</li>
<li>Elige «Agregar a pantalla de inicio» (en España, «Añadir»).</li>
</ol>
<h2>En la computadora</h2>
<p>Con Chrome o Edge, toca el icono de instalar que sale al final de la barra de direcciones.</p>

<h2>Antes de fiarte de la alarma</h2>
<p>Instalada desde el navegador, la alarma suena con Pradelo abierto y la pantalla encendida. Si la pantalla se apaga, un iPhone la calla.</p>
<p>Por la noche, en Hoy, toca «Dejarla velando»: la pantalla no se apaga hasta que contestes. Deja el teléfono cargando, y pon la misma hora en su Reloj. Si Pradelo se cierra, te despierta él.</p>`,
})
