// Antes que la aplicación: al arrancar mira si está en un teléfono.
import '../../rutina/pruebas/telefono.ts'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento, reemplazarDocumento } from '../../documento/usarDocumento.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { posponerAlarma, revisarAlarmas } from '../../rutina/alarmas/sonar.ts'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import { usarPorContar } from './pasarAlTelefono.ts'
import { mantenerAlDia } from './Telefono.tsx'

// Spies stand in for the app's own sound, so a test can tell whether the app rang or left it to
// the phone.
vi.mock('../../shell/sonido/timbre.ts', () => ({ sonarTimbre: vi.fn(), pararTimbre: vi.fn() }))

const orar = {
  id: 'orar',
  nombre: 'Orar',
  hora: '06:00',
  dias: TODOS_LOS_DIAS,
  activo: true,
  timbre: 'campana',
  avisoPrevioMin: 0,
}
/**
 * Counts every delivery since the log was last emptied, so tests compare against a running total.
 */
const entregas = () => telefono.pedido.filter(([que]) => que === 'AlarmaExacta.programar').length
const primera = () => {
  const { alarmas } = telefono.ultimo('AlarmaExacta.programar') as unknown as {
    alarmas: { cuando: number; titulo: string }[]
  }
  return `${horaDe(alarmas[0].cuando)} ${alarmas[0].titulo}`
}
/**
 * The async variant also lets promises settle between timers, which a pass needs because it awaits
 * the phone several times.
 */
const pasan = (ms: number) => vi.advanceTimersByTimeAsync(ms)
const avisos: string[] = []

let parar: () => void
// The tests below share this one running sync, its clock and its document, so their order matters.
beforeAll(async () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T05:00') })
  addEventListener('pradelo:aviso', ({ detail }) => avisos.push(detail.texto))
  reemplazarDocumento(completarDatos({ rutina: [orar as BloqueRutina] }))
  parar = mantenerAlDia()
  await pasan(100)
})
afterAll(() => {
  parar()
  vi.useRealTimers()
})

test('el teléfono recibe las alarmas al abrir y con cada cambio que le toca, una vez por tanda', async () => {
  expect(entregas()).toBe(1)
  const cambiarHora = (hora: string) =>
    cambiarDocumento(datos => ({ ...datos, rutina: datos.rutina.map(bloque => ({ ...bloque, hora })) }))
  cambiarHora('05:30')
  await pasan(500)
  // This second change comes 500 ms after the first and restarts the 1200 ms wait. After 1100 ms
  // more nothing has gone out; 200 ms later both changes leave as one delivery, with the last
  // hour, 05:40.
  cambiarHora('05:40')
  await pasan(1100)
  expect(entregas()).toBe(1)
  await pasan(200)
  expect([entregas(), primera()]).toEqual([2, '05:40 Orar'])

  // Notes are not part of what the phone is given, so the comparison with the last delivery finds
  // no difference and no pass runs.
  cambiarDocumento(datos => ({ ...datos, notas: [] }))
  await pasan(2000)
  expect(entregas()).toBe(2)
  // Puts the hour back to 06:00, which the tests below count on.
  cambiarHora('06:00')
  await pasan(2000)
})

// The last column is how many times the app itself must ring: 0 when the phone is ringing or has
// logged the alarm, 1 when it has no entry or logged it with sono false.
test.each<[string, { sonandoAhora?: boolean; disparo?: { sono?: boolean } }, number]>([
  ['suena su despertador, y la aplicación calla', { sonandoAhora: true }, 0],
  ['ya lo pararon en la notificación', { disparo: {} }, 0],
  ['no la hizo sonar: suena la aplicación', {}, 1],
  ['sonó muda: también', { disparo: { sono: false } }, 1],
])('a su hora, en el teléfono: %s', async (_caso, { sonandoAhora, disparo }, veces) => {
  vi.setSystemTime(new Date('2026-03-09T06:00'))
  const prevista = Date.now()
  // The phone hands its log over as JSON text. An entry belongs to this alarm because prevista
  // equals its due time.
  const diario = JSON.stringify(disparo ? [{ prevista, real: prevista, ...disparo }] : [])
  telefono.responde['AlarmaExacta.estado'] = () => ({ sonandoAhora, diario })
  // The spy is shared by the cases, so calls from the previous one must be dropped before
  // counting.
  vi.mocked(sonarTimbre).mockClear()
  revisarAlarmas(new Date(), { tecleando: false, enSala: false })
  await pasan(2000)
  expect(sonarTimbre).toHaveBeenCalledTimes(veces)
  // Leaves no queued, silenced or postponed alarm behind, since the next case fires the same alarm
  // at the same time.
  usarDisparos.setState({ fila: [], calladas: [], pospuestas: [] })
})

test('«10 minutos más» llega enseguida al teléfono, también si se pidió en su notificación', async () => {
  vi.setSystemTime(new Date('2026-03-09T06:00'))
  revisarAlarmas(new Date(), { tecleando: false, enSala: false })
  posponerAlarma(10)
  // Ten milliseconds is far below the 1200 ms used to group changes, so the postponed alarm must
  // be delivered without that wait.
  await pasan(10)
  expect(primera()).toBe('06:10 Orar')

  vi.setSystemTime(new Date('2026-03-09T06:10'))
  revisarAlarmas(new Date(), { tecleando: false, enSala: false })
  const prevista = Date.now()
  // Here the postponement is known only from the phone's log: pospuesto is 06:10:20, and the alarm
  // handed back must be at 06:20.
  telefono.responde['AlarmaExacta.estado'] = () => ({
    sonandoAhora: false,
    cola: '[]',
    diario: JSON.stringify([
      {
        prevista,
        real: prevista,
        titulo: 'Orar',
        pospuesto: prevista + 20_000,
        sono: true,
      },
    ]),
  })
  vi.setSystemTime(new Date('2026-03-09T06:10:30'))
  document.dispatchEvent(new Event('visibilitychange'))
  cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, volumen: 1 } }))
  // Just past the 1200 ms grouping wait, so the pass requested by the volume change has run.
  await pasan(1300)
  expect(primera()).toBe('06:20 Orar')
})

test('si el teléfono no toma las alarmas se dice, se intenta otra vez, y se dice que ya están', async () => {
  const { responde } = telefono
  const antes = responde['AlarmaExacta.programar']
  responde['AlarmaExacta.programar'] = () => Promise.reject(new Error('sin permiso'))
  // Emptied in place because the listener added in beforeAll keeps pushing to this same array.
  avisos.length = 0
  cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, volumen: 0.5 } }))
  await pasan(1300)
  const fallidas = entregas()
  // The first retry comes 15 s after the failure. It fails too, yet avisos still holds one
  // message, because contarCambio speaks only when the state changes.
  await pasan(15_000)
  expect(entregas()).toBe(fallidas + 1)
  expect(avisos).toEqual([expect.stringContaining('no guardó las alarmas')])
  responde['AlarmaExacta.programar'] = antes
  // The wait doubled to 30 s after the second failure; this retry succeeds, which brings the
  // second message.
  await pasan(30_000)
  expect(avisos[1]).toBe('Tu móvil ya tiene tus alarmas.')
})

test('lo que se dijo «hecho» en el aviso del teléfono queda apuntado, y lo que no sonó se cuenta', async () => {
  const cuando = +new Date('2026-03-09T06:00')
  // The first notice matches a pending event and was answered, so it is marked as done and
  // released. The second matches no event of that day, so it is released without marking anything.
  telefono.responde['AlarmaExacta.avisosFijos'] = () => ({
    fijos: JSON.stringify({
      a: { cuando, idSuceso: 'orar', hecho: true },
      b: { cuando, idSuceso: 'ya-no', hecho: false },
    }),
  })
  telefono.responde['AlarmaExacta.revisarPerdidas'] = () => ({
    perdidas: JSON.stringify([{ cuando, titulo: 'Leer' }]),
  })
  // Empties the call log so that the filter below sees only the releases made in this test.
  telefono.pedido.length = 0
  cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, volumen: 0.6 } }))
  await pasan(1300)
  // Missed alarms are appended on each pass, so leaving this answer in place would let a later
  // pass list the same one again.
  telefono.responde = {}
  expect(leerDocumento().registros['2026-03-09|orar']).toMatchObject({ estado: 'cumplido' })
  expect(
    telefono.pedido
      .filter(([que]) => que === 'AlarmaExacta.soltarAvisoFijo')
      .map(([, { idSuceso }]) => idSuceso),
  ).toEqual(['orar', 'ya-no'])
  expect(usarPorContar.getState().perdidas).toEqual([{ cuando: new Date(cuando), titulo: 'Leer' }])
})
