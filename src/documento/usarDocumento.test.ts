import { afterEach, beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-09T10:01') }))

afterEach(() => {
  dispatchEvent(new Event('pagehide'))
  vi.unstubAllGlobals()
  localStorage.clear()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Cada llamada es una pestaña que se abre con lo que hay en el teléfono. */
async function abrir() {
  vi.resetModules()
  const { cambiarDocumento, leerDocumento } = await import('./usarDocumento.ts')
  return {
    leerDocumento,
    llamarse: (nombre: string) =>
      cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, nombre } })),
    anotar: (texto: string) =>
      cambiarDocumento(datos => ({
        ...datos,
        notas: [{ id: texto, fecha: '2026-03-09', texto, momento: 0 }, ...(datos.notas ?? [])],
      })),
  }
}

const entero = () => JSON.parse(localStorage.getItem('brisel.datos') ?? 'null')
const avisarALasOtras = () => dispatchEvent(new StorageEvent('storage', { key: 'brisel.datos.apuntes' }))

test('la alarma de prueba sigue a su hora después de recargar', async () => {
  await abrir()
  vi.runAllTimers()
  vi.setSystemTime(new Date('2026-03-09T10:08'))
  expect((await abrir()).leerDocumento().tareas).toMatchObject([{ hora: '10:10' }])
})

test('cada cambio queda enseguida en el teléfono, sin reescribir el documento hasta que nadie mira', async () => {
  const { llamarse, anotar, leerDocumento } = await abrir()
  vi.runAllTimers()
  llamarse('Marta')
  anotar('Gracias.')
  vi.advanceTimersByTime(100)
  const deMarta = { ajustes: { nombre: 'Marta' }, notas: [{ texto: 'Gracias.' }] }
  expect(entero().ajustes.nombre).toBe('')
  expect([leerDocumento(), (await abrir()).leerDocumento()]).toMatchObject([deMarta, deMarta])

  dispatchEvent(new Event('pagehide'))
  expect(entero()).toMatchObject(deMarta)
  expect(localStorage.getItem('brisel.datos.apuntes')).toBeNull()
})

test('lo que es largo de escribir espera a que la persona haga una pausa', async () => {
  const { anotar } = await abrir()
  vi.runAllTimers()
  anotar('Gracias. '.repeat(20_000))
  vi.advanceTimersByTime(2900)
  dispatchEvent(new Event('pointerdown'))
  vi.advanceTimersByTime(2900)
  expect(entero().notas).toBeUndefined()
  vi.advanceTimersByTime(100)
  expect(entero().notas).toHaveLength(1)
})

test('donde el documento entero ya no cabe, lo que se marca sigue ahí al volver', async () => {
  const { llamarse, anotar } = await abrir()
  vi.runAllTimers()
  const telefono = localStorage
  vi.stubGlobal('localStorage', {
    getItem: (clave: string) => telefono.getItem(clave),
    removeItem: (clave: string) => telefono.removeItem(clave),
    setItem(clave: string, texto: string) {
      if (clave === 'brisel.datos') throw new DOMException('No cabe', 'QuotaExceededError')
      telefono.setItem(clave, texto)
    },
  })
  llamarse('Marta')
  anotar('Gracias. '.repeat(20_000))
  vi.runAllTimers()
  expect((await abrir()).leerDocumento()).toMatchObject({ ajustes: { nombre: 'Marta' }, notas: [{}] })
})

test('lo que cambia al esconderse la página, o ya escondida, queda guardado sin esperar', async () => {
  const { llamarse } = await abrir()
  llamarse('Marta')
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  expect((await abrir()).leerDocumento().ajustes.nombre).toBe('Marta')
  llamarse('Ana')
  expect((await abrir()).leerDocumento().ajustes.nombre).toBe('Ana')
})

test('dos pestañas abiertas no se pisan: cada una hace lo suyo sobre lo que guardó la otra', async () => {
  const una = await abrir()
  vi.runAllTimers()
  const otra = await abrir()
  una.llamarse('Marta')
  otra.anotar('Gracias.')
  vi.runAllTimers()
  avisarALasOtras()
  const juntos = { ajustes: { nombre: 'Marta' }, notas: [{ texto: 'Gracias.' }] }
  const nueva = await abrir()
  expect([una, otra, nueva].map(({ leerDocumento }) => leerDocumento())).toMatchObject([
    juntos,
    juntos,
    juntos,
  ])
})

test('lo que otra pestaña escribió entero no se pierde al apuntar aquí lo siguiente', async () => {
  const { anotar, leerDocumento } = await abrir()
  vi.runAllTimers()
  const suyo = {
    ...leerDocumento(),
    notas: [{ id: 'n', fecha: '2026-03-09', texto: 'De la otra.', momento: 0 }],
  }
  localStorage.setItem('brisel.datos', JSON.stringify(suyo))
  anotar('De ésta.')
  vi.runAllTimers()
  const notas = [{ texto: 'De ésta.' }, { texto: 'De la otra.' }]
  expect((await abrir()).leerDocumento()).toMatchObject({ notas })
})

test('quien vuelve atrás a una página dormida encuentra lo que guardó después', async () => {
  const dormida = await abrir()
  vi.runAllTimers()
  const nueva = await abrir()
  nueva.llamarse('Marta')
  vi.runAllTimers()
  dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }))
  expect(dormida.leerDocumento().ajustes.nombre).toBe('Marta')
})
