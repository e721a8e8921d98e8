import { readFileSync } from 'node:fs'
import { type Pagina, versiculo } from '../sitio.ts'

const vela = () => readFileSync('herramientas/sitio/vela.svg', 'utf8')

export const inicio = (): Pagina => ({
  titulo: 'Pradelo · Tu día con Dios, a su hora',
  descripcion:
    'Una alarma que te despierta para orar, tu rutina, la Biblia y salas para leer y orar juntos cada madrugada.',
  cuerpo: `
<div class="luz">
<h1>Tu día con Dios, a su hora</h1>
<p>Pradelo te despierta para orar, te acompaña durante el día y te reúne con otros de madrugada.</p>
${vela()}
</div>
<a class="boton fuerte" href="/app">Abrir Pradelo</a>
<p class="nota">Es gratis y se usa sin cuenta. También puedes <a href="/descargar">instalarla</a>.</p>

<h2>Lo que encuentras dentro</h2>
<ul class="filas">
<li><span>⏰</span><b>Una alarma con motivo</b><small>Suena a tu hora con tu porqué delante. Suena con Pradelo abierto y la pantalla encendida.</small></li>
<li><span>🕯</span><b>Tu rutina y tus rachas</b><small>Los momentos de tu día, uno a uno, y cuántos días seguidos llevas.</small></li>
<li><span>📖</span><b>La Biblia</b><small>Para leer, escuchar, buscar y subrayar. Abierta una vez, queda guardada y se lee sin internet.</small></li>
<li><span>👥</span><b>Devocionales de las 5 a. m.</b><small>Salas de voz en las que se lee y se ora por turnos.</small></li>
<li><span>✍</span><b>Un diario que es tuyo</b><small>Lo que escribes en él se queda en tu teléfono, salvo lo que tú publiques.</small></li>
</ul>
${versiculo('Salmos 5:3')}`,
})
