/*
 * Exercises the stored document as if several tabs were open: each one is a fresh copy of the
 * module over the same localStorage and window. The tests change a name or add a note, then
 * compare what each copy holds with what was stored. Timers are faked, so scheduled work runs only
 * when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-09T10:01') }))

afterEach(() => {
  // Goes before the clear, so anything written in answer to it is wiped too and does not reach the
  // next test.
  dispatchEvent(new Event('pagehide'))
  localStorage.clear()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Cada llamada es una pestaña que se abre con lo que hay en el teléfono. */
async function abrir() {
  // Without this the import would return the cached module, and two tabs would share one store.
  vi.resetModules()
  const { cambiarDocumento, leerDocumento } = await import('./documento.ts')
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

/**
 * The 'null' text makes a missing key parse to null instead of throwing.
 */
const guardado = () => JSON.parse(localStorage.getItem('brisel.datos') ?? 'null')
/**
 * Browsers send this event only to other documents, so here it is sent by hand, and every copy
 * loaded in this window can hear it.
 */
const avisarALasOtras = () => dispatchEvent(new StorageEvent('storage', { key: 'brisel.datos' }))

test('la alarma de prueba sigue a su hora después de recargar', async () => {
  await abrir()
  vi.runAllTimers()
  vi.setSystemTime(new Date('2026-03-09T10:08'))
  expect((await abrir()).leerDocumento().tareas).toMatchObject([{ hora: '10:10' }])
})

test('los cambios seguidos se guardan de una vez, cuando la persona hace una pausa', async () => {
  const { llamarse, anotar, leerDocumento } = await abrir()
  vi.runAllTimers()
  // Spied on after the opening timers have run, so the count covers just the two changes below.
  const escribir = vi.spyOn(JSON, 'stringify')
  llamarse('Marta')
  anotar('Gracias.')
  expect(leerDocumento().ajustes.nombre).toBe('Marta')
  expect(escribir).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(escribir).toHaveBeenCalledOnce()
  expect(guardado()).toMatchObject({ ajustes: { nombre: 'Marta' }, notas: [{ texto: 'Gracias.' }] })
})

test.each(['ocultarse', 'cerrarse'])('al %s la página se guarda sin esperar', async como => {
  const { llamarse } = await abrir()
  llamarse('Marta')
  if (como === 'cerrarse') dispatchEvent(new Event('pagehide'))
  else {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  expect(guardado().ajustes.nombre).toBe('Marta')
  // A closed page ends here; a hidden one lives on, so a second change is checked with no timer
  // advanced.
  if (como === 'cerrarse') return
  llamarse('Ana')
  expect(guardado().ajustes.nombre).toBe('Ana')
})

test('dos pestañas abiertas no se pisan: cada una hace lo suyo sobre lo que guardó la otra', async () => {
  const una = await abrir()
  vi.runAllTimers()
  const otra = await abrir()
  una.llamarse('Marta')
  vi.advanceTimersByTime(1500)
  otra.anotar('Gracias.')
  vi.advanceTimersByTime(1500)
  avisarALasOtras()
  vi.runAllTimers()
  avisarALasOtras()
  const juntos = { ajustes: { nombre: 'Marta' }, notas: [{ texto: 'Gracias.' }] }
  // Arrays must match in length, so a lost or repeated note would fail.
  expect([una.leerDocumento(), otra.leerDocumento(), guardado()]).toMatchObject([juntos, juntos, juntos])
})

test('quien guarda antes de que le llegue el aviso de otra pestaña no borra lo de ella', async () => {
  const una = await abrir()
  vi.runAllTimers()
  const otra = await abrir()
  una.llamarse('Marta')
  vi.runAllTimers()
  // No storage event has been sent, so this tab has not been told about Marta.
  otra.anotar('Gracias.')
  vi.runAllTimers()
  expect(guardado()).toMatchObject({ ajustes: { nombre: 'Marta' }, notas: [{ texto: 'Gracias.' }] })
})

test('quien vuelve atrás a una página dormida encuentra lo que guardó después', async () => {
  const dormida = await abrir()
  vi.runAllTimers()
  const nueva = await abrir()
  nueva.llamarse('Marta')
  vi.runAllTimers()
  // `persisted` marks a page restored from the back/forward cache.
  dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }))
  expect(dormida.leerDocumento().ajustes.nombre).toBe('Marta')
})
