import { NOMBRES_DIAS, NOMBRES_MESES } from '../src/shell/fechas.ts'
import { yaInvitada } from './apoyo.ts'
import { yaDentro } from './dentro.ts'
import { irAJuntos } from './gente.ts'
import { abrirNavegador, TELEFONO_QUIETO } from './navegador.ts'

const b = await abrirNavegador()
const dia = process.argv[2] === 'dia'
const origen = 'http://localhost:6222'
async function abrir(quien: string) {
  const storageState = await yaDentro(origen, quien)
  const c = await b.newContext({ ...TELEFONO_QUIETO, storageState, colorScheme: dia ? 'light' : 'dark' })
  c.setDefaultTimeout(20000)
  await c.addInitScript(yaInvitada)
  const p = await c.newPage()
  p.on('console', m => m.type() === 'error' && console.log(quien, 'consola', m.text()))
  p.on('pageerror', e => console.log(quien, 'error', e.message))
  await p.goto(origen)
  return p
}
const p = await abrir('Marta Rivas')
const boton = (name: string | RegExp) => p.getByRole('button', { name, exact: true })
const foto = async (n: string, entera = false) => {
  const antes = p.viewportSize()!
  if (entera) {
    const alto = await p.evaluate(() => Math.max(...[...document.querySelectorAll('.pagina, main')].map(e => e.scrollHeight))) + 150
    await p.setViewportSize({ width: antes.width, height: Math.min(4000, alto) })
  }
  await p.waitForTimeout(500)
  await p.screenshot({ path: `/tmp/c/vistas2-f/${dia ? 'dia-' : ''}${n}.png` })
  await p.setViewportSize(antes)
}
const vista = async (n: string) => {
  await boton(/^Secciones del panel/).click()
  await p.getByRole('dialog').getByRole('button', { name: n }).first().click()
}
try {
  await boton('Más').click()
  await boton(/Panel de control/).click()
  await vista('Moderadores')
  await p.getByText('Todavía no has nombrado a nadie').waitFor()
  await foto('mod-0')
  const samuel = await abrir('Samuel Ortega').catch(async () => null)
  await p.getByLabel('Hermano a nombrar moderador').fill('sam')
  await boton('Buscar').click()
  await p.getByText('Nombrar', { exact: true }).waitFor()
  await foto('mod-1-buscar')
  await p.getByText('Nombrar', { exact: true }).click()
  await boton('Líder de sala').waitFor()
  await foto('mod-2-nombrado')
  await boton('Líder de sala').click()
  await p.getByText('ahora es «Líder de sala»').waitFor()
  await foto('mod-3-rol')
  await foto('mod-3-rol-entera', true)
  if (samuel) {
    await irAJuntos(samuel, 'Moderar')
    console.log('samuel modera', await samuel.getByText('El devocional').count())
  }
  await boton('Quitar como moderador').click()
  await p.getByText('Sí, quitarlo').click()
  await p.getByText('Todavía no has nombrado a nadie').waitFor()
  if (samuel) {
    await samuel.waitForTimeout(1500)
    console.log('samuel ya no', await samuel.getByText('Moderar', { exact: true }).count())
    await samuel.screenshot({ path: '/tmp/c/vistas2-f/samuel.png' })
    await samuel.context().close()
  }

  await vista('Motivos')
  await p.getByText(/Aún no están|Para compartir/).first().waitFor()
  await foto('mot-0')
  if (await p.getByLabel('Los motivos de la semana').count()) {
    const hoy = new Date()
    const semana = [0, 1, 2, 3, 4, 5, 6].map(k => {
      const d = new Date(hoy.getTime() + k * 86_400_000)
      return `[7:1${k} a. m., 2/1/2027] Hna. Marta: *MOTIVOS DE ORACIÓN* 🙏\n(${NOMBRES_DIAS[d.getDay()]} ${d.getDate()} de ${NOMBRES_MESES[d.getMonth()]})\n\n1. Por los hijos que están lejos de casa.\n2. Por Daniel, que empieza a trabajar el lunes.\n3. Por la hermana Noemí y su operación.\n4. Por los que esta semana se conectan por primera vez.\n5. Por los que no durmieron.\n\n«Orad unos por otros»`
    })
    await p.getByLabel('Los motivos de la semana').fill(semana.join('\n'))
    await foto('mot-1-pegar')
    await boton('Guardar la semana').click()
    await p.getByText(/Guardados 7 días/).waitFor()
    await foto('mot-2-guardado')
    await p.waitForTimeout(4500)
  }
  await foto('mot-3')
  await p.getByText('El de hoy').click()
  await foto('mot-4-entera', true)

  await vista('Devocionales')
  await p.getByText('Ver todo').first().waitFor()
  await foto('dev-0')
  await p.getByText('Las enseñanzas del día').click()
  await p.locator('li img').first().waitFor()
  await foto('dev-1-entera', true)
  await vista('Por responder')
  await p.getByText(/^Este servidor/).waitFor()
  await foto('resp')
  await vista('Biblioteca')
  await p.getByText(/disco/).waitFor()
  await foto('bib')
} catch (e) {
  console.log(e)
  await foto('fallo')
}
await b.close()
