/*
 * Drives the account screen through real clicks and typing against an in-memory map that stands in
 * for the remote database, then checks both what is painted and what the map holds. The map and
 * the set of failing paths are shared by the mock and the tests, so they are emptied before each
 * test. A test first seeds documents by path, then opens the screen, then acts through a helper
 * that waits for reads and repaints. Failures are switched on and off by path in mid-test, which
 * is how a lost and recovered connection is played out.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { cerrarUltimoAbierto } from '../../shell/capas/atras.ts'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { ConCuenta } from './ConCuenta.tsx'

/** La base, por rutas. Lo que está en `fallan` no se deja leer ni escribir. */
const base = vi.hoisted(() => new Map<string, Record<string, unknown>>())
/**
 * Hoisted because vi.mock is lifted above the imports: an ordinary const would not be initialised
 * when the mock factory needs it.
 */
const fallan = vi.hoisted(() => new Set<string>())
vi.mock('../../nube/nube.ts', () => {
  const tocar = (ruta: string) => {
    if (fallan.has(ruta)) throw new Error('sin-conexion')
    return base.get(ruta)
  }
  const get = async (ruta: string) => {
    const datos = tocar(ruta)
    return { metadata: { fromCache: false }, data: () => datos, get: (campo: string) => datos?.[campo] }
  }
  // Touches the path first just for its throw, so a failing path keeps its old document. What is
  // stored is a fresh copy that replaces the whole document.
  const set = (ruta: string, datos: object) => {
    tocar(ruta)
    base.set(ruta, { ...datos })
  }
  const nube = {
    bd: {},
    doc: (_bd: object, ...ruta: string[]) => ruta.join('/'),
    // A deleted field becomes undefined and its key stays in the map. The assertions cope because
    // toEqual treats an undefined property as absent.
    deleteField: () => undefined,
    getDoc: get,
    setDoc: async (ruta: string, datos: object) => set(ruta, datos),
    // Merges over the current document, unlike setDoc, so fields left out of the change survive.
    updateDoc: async (ruta: string, cambios: object) => set(ruta, { ...tocar(ruta), ...cambios }),
    // Runs the callback once, directly on the shared map: nothing is retried, and writes made
    // before a throw are not rolled back.
    runTransaction: async (_bd: object, cambiar: (transaccion: object) => Promise<object>) =>
      cambiar({ get, set, delete: (ruta: string) => base.delete(ruta) }),
  }
  return { nube: async () => nube, escuchar: () => () => {} }
})

const PERFIL = 'usuarios/ana'
const CONTACTO = 'usuarios/ana/privado/contacto'
const ana = { nombre: 'Ana Peña', usuario: 'ana', desde: 1, ciudad: 'Coro', pais: 'Venezuela' }
const cifras = { racha: 3, diasEnPie: 20, cumplidos: 90 }

beforeEach(() => {
  localStorage.clear()
  base.clear()
  fallan.clear()
  vaciarPreguntas()
})
afterEach(() => act(() => cleanup()))

/** Lo hace, y espera a que la base conteste y la pantalla lo pinte. */
async function hacer(algo: () => unknown) {
  // The void drops any promise returned, so act stays synchronous here. The waiting is done below,
  // where each timer turn lets pending promises settle and the next one picks up work started by
  // the repaint.
  act(() => void algo())
  for (let vez = 0; vez < 4; vez++) await act(() => new Promise(seguir => setTimeout(seguir)))
}
const abrir = (deAqui = cifras) =>
  hacer(() =>
    render(
      <>
        <ConCuenta
          cuenta={{ uid: 'ana', nombre: 'Ana Peña', correo: 'ana@correo.com' }}
          cifras={deAqui}
          datos={datosIniciales()}
          aparte={{ leer: () => ({}), poner() {} }}
          onReemplazar={() => true}
          onBorrar={async () => {}}
        />
        <CapaConfirmacion />
      </>,
    ),
  )
const tocar = (boton: string) => hacer(() => fireEvent.click(screen.getByRole('button', { name: boton })))
const escribir = (campo: RegExp, value: string) =>
  hacer(() => fireEvent.input(screen.getByRole('textbox', { name: campo }), { target: { value } }))
/**
 * The query form gives null when no dialog is there, so a test can assert that the editor is
 * closed.
 */
const editor = () => screen.queryByRole('dialog', { name: /perfil/ })

test('a quien no tiene perfil se le abre el editor; si no se pudo leer, no', async () => {
  base.set(PERFIL, ana)
  fallan.add(PERFIL)
  await abrir()
  expect(editor()).toBeNull()
  // getByText throws when nothing matches, so the bare call is itself the assertion.
  screen.getByText(/^Sin conexión/)
  fallan.clear()
  await tocar('Reintentar')
  screen.getByText('Coro, Venezuela', { exact: false })

  act(() => cleanup())
  base.clear()
  // The second half starts over within the same test, so what beforeEach does for the database and
  // the questions is repeated by hand.
  vaciarPreguntas()
  await abrir()
  // The suggested username comes from the name: «Ana Peña» loses its capitals, space and tilde and
  // becomes «anapena».
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: /usuario/ }).value).toBe('anapena')
  await tocar('Guardar')
  expect(editor()).toBeNull()
  expect(base.get(PERFIL)).toMatchObject({ nombre: 'Ana Peña', usuario: 'anapena', ...cifras })
})

// The third value is what gets typed: undefined leaves the field untouched, while an empty string
// clears it on purpose. That difference decides whether the stored number survives.
test.each([
  ['sin poder leerlo, el número que había se queda', true, undefined, '0412'],
  ['sin poder leerlo, vale el que se escriba', true, '0424', '0424'],
  ['leído y borrado, se borra', false, '', ''],
])('al guardar el perfil, %s', async (_caso, sinLeer, escrito, queda) => {
  base.set(PERFIL, ana)
  base.set(CONTACTO, { whatsapp: '0412' })
  if (sinLeer) fallan.add(CONTACTO)
  await abrir()
  await tocar('Editar mi perfil')
  // The connection returns after the form is open, so the save succeeds although the number was
  // never read.
  fallan.clear()
  if (escrito !== undefined) await escribir(/WhatsApp/, escrito)
  await escribir(/Ciudad/, 'Mérida')
  await tocar('Guardar')
  expect(base.get(PERFIL)).toMatchObject({ ciudad: 'Mérida', desde: 1 })
  expect(base.get(CONTACTO)).toEqual({ whatsapp: queda })
})

test('si algo falla al guardar, lo escrito sigue ahí y «atrás» pregunta antes de perderlo', async () => {
  base.set(PERFIL, ana)
  // The handle belongs to another uid, so the save must be refused. «Marta!» reaches it because
  // the field reduces the text to «marta».
  base.set('handles/marta', { uid: 'marta' })
  await abrir()
  await tocar('Editar mi perfil')
  await escribir(/usuario/, 'Marta!')
  await tocar('Guardar')
  screen.getByText('Ese nombre de usuario ya lo tiene alguien.')
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: /usuario/ }).value).toBe('marta')

  // Going back twice covers both answers: cancelling keeps the editor open, and leaving closes it
  // without touching the stored profile.
  await hacer(cerrarUltimoAbierto)
  await tocar('Cancelar')
  expect(editor()).not.toBeNull()
  await hacer(cerrarUltimoAbierto)
  // Several buttons can share this name, so the last one in the document is taken; the
  // confirmation layer is rendered after the account.
  await hacer(() => fireEvent.click(screen.getAllByRole('button', { name: 'Dejarlo' }).at(-1)!))
  expect(editor()).toBeNull()
  expect(base.get(PERFIL)).toMatchObject({ usuario: 'ana' })
})

test('un teléfono recién estrenado no borra las cifras que los demás ven', async () => {
  base.set(PERFIL, { ...ana, ...cifras })
  await abrir({ racha: 0, diasEnPie: 0, cumplidos: 0 })
  expect(base.get(PERFIL)).toMatchObject(cifras)
})

// Rows without a fourth value fall back to «ana», so the phone belongs to the account being
// opened. The last row names someone else, and the figures must stay unpublished.
test.each([
  ['las nuevas se publican', { ...ana, racha: 2, diasEnPie: 19, cumplidos: 80 }, cifras],
  ['a quien no las enseña se le borran', { ...ana, ...cifras, muestraRachas: false }, {}],
  ['las del teléfono de otro no se publican', ana, {}, 'marta'],
])('cifras: %s', async (_caso, perfil, quedan, deQuienEsElTelefono = 'ana') => {
  localStorage.setItem('pradelo.copia.cuenta', deQuienEsElTelefono)
  base.set(PERFIL, perfil)
  await abrir()
  const { racha, diasEnPie, cumplidos, muestraRachas } = base.get(PERFIL)!
  expect({ racha, diasEnPie, cumplidos }).toEqual(quedan)
  expect(muestraRachas).toBe('muestraRachas' in perfil ? false : undefined)
  expect(screen.queryByText(/No las ve nadie más/) !== null).toBe(muestraRachas === false)
})
