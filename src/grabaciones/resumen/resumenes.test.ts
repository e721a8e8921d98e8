/*
 * Runs the summary from opening to stored text with fetch, the secret, the list of names and the
 * phone's file reading all replaced. The real store, local storage and request building stay in
 * play, so the tests look at what was sent, what the store ends up holding and what remains on the
 * phone. Each test starts signed in as 'ana', with a key and a short AAC file that fits in one
 * part.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { leerOrden } from '../../devocional/orden.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { alAnotarFallo } from '../../shell/fallos.ts'
import { leerSecreto } from '../../shell/secretos.ts'
import { abrirResumen, hacerResumen, usarResumenes } from './resumenes.ts'

const CLAVE = 'sk-or-secreta'
vi.mock('../../shell/secretos.ts', () => ({ leerSecreto: vi.fn() }))
vi.mock('../../devocional/orden.ts', () => ({ leerOrden: vi.fn() }))

const GRABACION = {
  ruta: '/voz/hoy.aac',
  nombre: 'devocional-madrugada_2026-03-07_05-04.aac',
  fecha: new Date('2026-03-07T05:04').getTime(),
  bytes: 1,
}
const hay = () => usarResumenes.getState()[GRABACION.nombre]
/**
 * The true replaces the whole account state instead of merging; the change of uid is what the
 * store and pending work react to.
 */
const entra = (uid: string) => usarCuenta.setState({ uid } as never, true)

/** OpenRouter, que contesta por orden; lo último, también a lo que siga. */
function contesta(...respuestas: [estado: number, texto: string][]) {
  // Filled as requests arrive, so a test can hold the array first and inspect it after the work
  // ends.
  const pedido: { messages: { role: string; content: never }[] }[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_donde, envio) => {
    pedido.push(JSON.parse(String(envio?.body)))
    // The last answer is never taken out: with a single one, the transcription and the summary
    // both receive it.
    const [status, texto] = respuestas.length > 1 ? respuestas.shift()! : respuestas[0]
    // Only a 200 is wrapped as a chat completion; for other statuses the text is the raw error
    // body.
    const cuerpo = status === 200 ? JSON.stringify({ choices: [{ message: { content: texto } }] }) : texto
    return new Response(cuerpo, { status })
  })
  return pedido
}

beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'error').mockReturnValue()
  usarResumenes.setState({}, true)
  entra('ana')
  vi.mocked(leerSecreto).mockResolvedValue(CLAVE)
  // The blank name checks that only «Rosa» gets into the prompt.
  vi.mocked(leerOrden).mockResolvedValue({
    lista: [
      { id: '1', nombre: 'Rosa' },
      { id: '2', nombre: '' },
    ],
  } as never)
  const audio = readFileSync('src/grabaciones/pruebas/tono.aac').toString('base64')
  telefono.responde['Filesystem.readFile'] = () => ({ data: audio })
})

test('se escucha, se resume y queda en el teléfono: abrirlo otra vez no pide ni paga nada', async () => {
  const pedido = contesta([200, 'Ana: Buenos días.'], [200, '🙏 *Resumen*\n'])
  abrirResumen(GRABACION)
  // La hoja se cerró y se volvió a abrir.
  abrirResumen(GRABACION)
  // Returns at once, because the first opening already set a state for this file. That is why the
  // result is polled on the next line.
  await hacerResumen(GRABACION)
  await expect.poll(hay).toEqual({ texto: '🙏 *Resumen*' })

  const [escuchar, resumir] = pedido.map(({ messages }) => JSON.stringify(messages))
  // One request for the single audio part and one for the summary: the second opening and the
  // direct call added none.
  expect(pedido).toHaveLength(2)
  expect(escuchar).toContain('parte 1 de 1')
  expect(escuchar).toContain('Algunos de los que suelen estar: Rosa.')
  expect(escuchar).toContain(`"format":"aac"`)
  expect(resumir).toContain('Fecha: 7 de marzo, 05:04.')
  expect(resumir).toContain('Ana: Buenos días.')

  // Emptying the store leaves only the copy in local storage, as after restarting the app.
  usarResumenes.setState({}, true)
  abrirResumen(GRABACION)
  expect(hay()).toEqual({ texto: '🙏 *Resumen*' })
  expect(pedido).toHaveLength(2)
})

const OTRO = 'No se pudo hacer el resumen. Prueba con wifi o más tarde.'
// Status, body, sentence shown and errors noted. The blank 200 goes through both requests and is
// trimmed to an empty summary. In the 500 row the key comes back in the body, and the noted
// message must carry «…» in its place.
test.each<[number, string, string, string[]]>([
  [401, '', 'La clave de OpenRouter no vale. Revísala en Ajustes → Avanzado.', []],
  [402, '', 'No queda saldo en OpenRouter.', []],
  [200, ' ', 'No salió el resumen. Prueba otra vez.', []],
  [500, `mala cabecera: Bearer ${CLAVE}`, OTRO, ['OpenRouter contestó 500. mala cabecera: Bearer …']],
])(
  'si contesta %i «%s» se dice por qué, y sólo se apunta lo que no puede arreglar la persona',
  async (estado, texto, frase, apuntado) => {
    const fallos: string[] = []
    alAnotarFallo(({ error }) => fallos.push((error as Error).message))
    contesta([estado, texto])
    await hacerResumen(GRABACION)
    expect(hay()).toEqual({ fallo: frase })
    expect(fallos).toEqual(apuntado)
  },
)

test('sin clave no sale nada del teléfono', async () => {
  vi.mocked(leerSecreto).mockResolvedValue('')
  const pedido = contesta([200, ''])
  await hacerResumen(GRABACION)
  expect(hay()).toEqual({ fallo: 'Falta la clave de OpenRouter: ponla en Ajustes → 🧪 Avanzado.' })
  expect(pedido).toEqual([])
})

test('quien sale de su cuenta no deja ninguno, tampoco el que aún se hacía', async () => {
  contesta([200, 'Lo que se dijo'])
  // Runs as far as its first await, so it has already taken 'ana' as owner when the account
  // changes on the next line.
  const haciendose = hacerResumen(GRABACION)
  entra('berta')
  await haciendose
  expect(hay()).toBeUndefined()
  // The store could be empty and the text still saved, so the storage is checked apart.
  expect(JSON.stringify({ ...localStorage })).not.toContain('Lo que se dijo')
})
