/*
 * Mounts the campaign components with `fetch`, the portero and the clipboard replaced, and checks
 * what a person can read and press. Each test queues the portero's answer before the render or
 * click that asks for it, then waits for the text that the answer produces. The calendar comes
 * from the stubbed `fetch` and the decisions from `pedirAlPortero`, so the decisions can fail
 * while the calendar still loads.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BurbujaRender } from './BurbujaRender.tsx'
import { CalendarioCampana } from './CalendarioCampana.tsx'
import type { PiezaCampana } from './catalogo.ts'
import { HojaPieza } from './HojaPieza.tsx'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories hand over must be created with
 * `vi.hoisted`; a plain `const` would not be initialised yet.
 */
const portero = vi.hoisted(() => ({ pedirAlPortero: vi.fn() }))
vi.mock('../../nube/portero.ts', () => portero)
const copiar = vi.hoisted(() => vi.fn())
// Only `copiar` is replaced; the rest of the module stays real.
vi.mock('../../shell/compartir/compartir.ts', async original => ({ ...(await original<object>()), copiar }))
vi.mock('../../shell/compartir/imagen.ts', () => ({ compartirImagen: async () => 'compartido' }))

const publicacion = (id: string, hora: string) => ({
  id,
  titulo: `La de las ${hora}`,
  pilar: 'Comunidad',
  formato: 'Imagen',
  medios: [],
  fecha: '2126-02-04',
  hora,
  texto: 'Hola',
})
/**
 * The week has no `vuelve`, so `ponerAlDia` would return it untouched and the ids stay 'a' and
 * 'b', the keys used in `decisiones`.
 */
const CALENDARIO = {
  semanas: [
    {
      id: 's',
      titulo: 'Semana',
      tema: '',
      publicaciones: [publicacion('a', '10:00'), publicacion('b', '18:00')],
    },
  ],
  plan: [],
}

beforeEach(() => {
  // Builds a new `Response` on each call, because a body can be read only once.
  vi.stubGlobal('fetch', async (url: string) =>
    url.endsWith('.json') ? Response.json(CALENDARIO) : new Response('imagen'),
  )
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  // Also drops queued answers and the call count, so neither leaks into the next test.
  portero.pedirAlPortero.mockReset()
})

const boton = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * Reads `aria-disabled`, which does not stop clicks: a button that is off still receives them, and
 * its handler has to ignore them.
 */
const apagado = (name: string) => boton(name).getAttribute('aria-disabled') === 'true'
const negado = (estado: number) => new Error('no', { cause: { estado, porque: 'Aquí no.' } })

test('sin saber lo que ya se decidió no se puede decidir encima; al saberlo, se sigue por lo que falta', async () => {
  const decisiones = { a: { estado: 'cambiar', nota: 'Otro versículo', en: 1 } }
  portero.pedirAlPortero.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  render(<CalendarioCampana />)
  await screen.findByText(/No se pudo leer lo que ya aprobaste: No se pudo. Mira tu conexión./)
  expect(apagado('Aprobar')).toBe(true)
  fireEvent.click(boton('Pedir cambio'))
  expect(screen.queryByLabelText('Qué cambio')).toBeNull()

  portero.pedirAlPortero.mockResolvedValueOnce({ decisiones })
  fireEvent.click(boton('Reintentar'))
  // 'a' is decided and 'b' is not: 2 publications − 0 approved − 1 with changes leaves 1 to
  // review.
  await screen.findByText('0 aprobadas · 1 con cambios · 1 por revisar')
  expect(screen.getByRole('heading', { name: 'La de las 18:00' })).toBeTruthy()

  fireEvent.click(boton(/10:00 a. m.: con cambios/))
  fireEvent.click(boton('Pedir cambio'))
  expect(screen.getByLabelText<HTMLTextAreaElement>('Qué cambio').value).toBe('Otro versículo')
})

test('un cambio que no llega se queda escrito; el que llega sube la siguiente', async () => {
  portero.pedirAlPortero.mockResolvedValueOnce({ decisiones: {} })
  render(<CalendarioCampana />)
  await screen.findByText(/2 por revisar/)
  fireEvent.click(boton('Pedir cambio'))
  const campo = screen.getByLabelText<HTMLTextAreaElement>('Qué cambio')
  fireEvent.input(campo, { target: { value: '   ' } })
  expect(apagado('Enviar el cambio')).toBe(true)
  // 1200 characters go in; the field is expected to hold 1000 further down, even after the failed
  // send.
  fireEvent.input(campo, { target: { value: 'Otra hora'.padEnd(1200, '.') } })

  portero.pedirAlPortero.mockRejectedValueOnce(negado(500))
  fireEvent.click(boton('Enviar el cambio'))
  await screen.findByText('No se pudo. Mira tu conexión.')
  expect(campo.value).toHaveLength(1000)

  // The answer carries no decisions, so the new count has to come from what was just sent.
  portero.pedirAlPortero.mockResolvedValueOnce({})
  fireEvent.click(boton('Enviar el cambio'))
  await screen.findByText('0 aprobadas · 1 con cambios · 1 por revisar')
  expect(screen.getByRole('heading', { name: 'La de las 18:00' })).toBeTruthy()
})

test.each([
  ['copiado', 'El texto está copiado: pégalo al publicar'],
  ['fallo', 'No se pudo copiar el texto'],
])('tras compartir una lámina se dice si el texto quedó copiado: %s', async (como, dicho) => {
  copiar.mockResolvedValue(como)
  const redes = { estado: true, instagram: true, facebook: true, tiktok: true, anuncio: false, porQue: '' }
  const pieza: PiezaCampana = {
    id: 'una',
    titulo: 'Una',
    categoria: '',
    serie: '',
    redes,
    organico: '',
    hashtags: '',
  }
  render(<HojaPieza pieza={pieza} onCerrar={() => {}} />)
  fireEvent.click(boton(/Compartir imagen/))
  await screen.findByText(dicho)
})

/**
 * Advancing asynchronously lets pending promises settle between timers, and `act` flushes the
 * renders they cause.
 */
const pasar = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))

test('la burbuja enseña lo reciente y deja de preguntar donde no se hacen vídeos', async () => {
  // Must come before `Date.now()` and the render, so that `en` and the component's timers share
  // the fake clock.
  vi.useFakeTimers()
  const va = {
    video: 'a-las-cinco',
    fase: 'planos',
    total: 40,
    hechos: 10,
    listoHacia: '10:20',
    en: Date.now(),
  }
  portero.pedirAlPortero.mockResolvedValue({ render: va })
  render(<BurbujaRender />)
  await pasar(20_000)
  // 10 of 40 gives 25 %, the hyphens become spaces, and the missing `faltanMin` shows as «?».
  expect(boton('Render de a las cinco: ⏳ Listo en ? min (10:20) · 25 %')).toBeTruthy()
  // 20 s + 280 s reaches exactly the 300 s at which `comoVa` returns nothing, since `en` never
  // moves.
  await pasar(280_000)
  expect(screen.queryByRole('button')).toBeNull()

  portero.pedirAlPortero.mockRejectedValue(negado(501))
  await pasar(20_000)
  // Counted after the 501 has arrived; ten more minutes must add no call.
  const preguntadas = portero.pedirAlPortero.mock.calls.length
  await pasar(600_000)
  expect(portero.pedirAlPortero).toHaveBeenCalledTimes(preguntadas)
})
