/*
 * Checks how the community configuration is fetched, cached and repaired, using a fake fetch and
 * the real localStorage key. The cases cover when a copy expires, what survives a bad answer or a
 * damaged copy, and which links may be shown.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { cargarComunidad, comunidadGuardada, enlaceValido } from './configuracion.ts'

afterEach(() => {
  localStorage.clear()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

function servir(cuerpo: unknown, estado = 200) {
  const fetch = vi.fn(async () => new Response(JSON.stringify(cuerpo), { status: estado }))
  vi.stubGlobal('fetch', fetch)
  return fetch
}

test('la configuración se pide cada seis horas, y una mala no borra la buena', async () => {
  // Only Date is faked, so the age of the copy can be moved by hand while promises and timers run
  // normally.
  vi.useFakeTimers({ now: 1_000_000_000_000, toFake: ['Date'] })
  const buena = servir({ bienvenida: 'Hola', enlaces: [], firma: { usuario: '@pradelo' } })
  expect(await cargarComunidad()).toEqual({ bienvenida: 'Hola', enlaces: [], reuniones: [] })
  // La firma la leen otros de la copia entera.
  expect(localStorage.getItem('brisel.comunidad')).toContain('@pradelo')

  // Exactly six hours still counts as fresh; one millisecond more triggers a new request.
  vi.setSystemTime(Date.now() + 6 * 3_600_000)
  await cargarComunidad()
  expect(buena).toHaveBeenCalledOnce()

  vi.setSystemTime(Date.now() + 1)
  for (const [cuerpo, estado] of [
    [{ reuniones: [] }, 200],
    ['caído', 500],
  ] as const) {
    // Each bad answer gets its own fake. The second one is also requested without moving the
    // clock, which proves that a failure does not renew the copy's age.
    const mala = servir(cuerpo, estado)
    expect((await cargarComunidad()).bienvenida).toBe('Hola')
    expect(mala).toHaveBeenCalledOnce()
  }
})

test('una copia estropeada se lee como vacía', () => {
  localStorage.setItem('brisel.comunidad', '{"enlaces":7,"reuniones":null,"portero":{}}')
  expect(comunidadGuardada()).toEqual({ enlaces: [], reuniones: [] })
})

test('una reunión a medio escribir no se lleva a las demás', () => {
  const entera = { nombre: 'Estudio', hora: '20:00', zona: 'America/Caracas', dias: [], duracionMin: 60 }
  // JSON.stringify drops undefined keys, so these two are stored without dias or hora. An empty
  // dias is valid, and entera is kept.
  const reuniones = [null, { ...entera, dias: undefined }, { ...entera, hora: undefined }, entera]
  localStorage.setItem('brisel.comunidad', JSON.stringify({ enlaces: [null], reuniones }))
  expect(comunidadGuardada()).toEqual({ enlaces: [], reuniones: [entera] })
})

test.each([
  ['https://ejemplo.org', true],
  ['pradelo://sala/oracion-ayuno', true],
  ['http://ejemplo.org', false],
  ['https://chat.ejemplo.org/pon_aqui_el_grupo', false],
  ['javascript:alert(1)', false],
  [7, false],
])('%s se enseña: %s', (url, vale) => expect(enlaceValido(url)).toBe(vale))
