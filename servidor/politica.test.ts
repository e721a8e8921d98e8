import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { cabecerasDe } from './politica.ts'

/** La lista de sitios que una página deja para cada cosa. */
function politicaDe(pagina: string): Record<string, string[]> {
  const partes = cabecerasDe(pagina)['Content-Security-Policy'].split('; ')
  return Object.fromEntries(partes.map(parte => [parte.split(' ')[0], parte.split(' ').slice(1)]))
}
const pagina = (ajustes: object) =>
  `<script type="application/json" id="configuracion">${JSON.stringify(ajustes)}</script><script>arrancar()</script>`

test('corren los guiones que trae la página y ningún otro, y nadie la mete dentro de la suya', () => {
  const politica = politicaDe(pagina({}))
  const huella = createHash('sha256').update('arrancar()').digest('base64')
  expect(politica['script-src']).toContain(`'sha256-${huella}'`)
  expect(politica['script-src']).not.toContain("'unsafe-inline'")
  expect([politica['frame-ancestors'], politica['connect-src']]).toEqual([
    ["'none'"],
    ["'self'", 'https://openrouter.ai', 'https://www.youtube.com', 'https://noembed.com'],
  ])
})

test('con otros servicios en su configuración, la página puede hablar con ellos', () => {
  const politica = politicaDe(
    pagina({
      firebase: { authDomain: 'obra.firebaseapp.com' },
      anfitrion: 'https://portero.ejemplo.org',
      dominioPortero: 'salas.ejemplo.org',
      sitio: 'https://ejemplo.org/inicio',
      videos: 'https://videos.ejemplo.org/juegos',
    }),
  )
  expect(politica['frame-src']).toContain('https://obra.firebaseapp.com')
  expect(politica['media-src']).toContain('https://videos.ejemplo.org')
  expect(politica['img-src']).toContain('https://portero.ejemplo.org')
  expect(politica['connect-src']).toEqual(
    expect.arrayContaining([
      'https://*.googleapis.com',
      'wss://portero.ejemplo.org',
      'wss://*.salas.ejemplo.org',
      'https://ejemplo.org',
    ]),
  )
})
