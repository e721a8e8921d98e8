/*
 * Runs the encrypted copy's whole cycle (activating, uploading, fetching) with real encryption
 * over an in-memory cloud and one key store per device. Switching `mundo.aparato` changes which
 * device acts, while `mundo.copia` is shared by them. Each test starts from an activated device
 * holding four notes, and mostly judges the result by what a fresh device can read with the
 * passphrase.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { NotaDiario } from '../../../documento/tipos.ts'
import { activadaAqui, activar, type CopiaDiario, leerCopia, subirSiToca, traer } from './diarioCifrado.ts'
import { apuntarBorrada, noCabe, ocupado } from './estado.ts'
import type { Llave } from './llavero.ts'

/** La base, y el llavero de cada aparato. `contesta` dice cuántas preguntas más va a responder. */
const mundo = vi.hoisted(() => ({
  copia: undefined as CopiaDiario | undefined,
  contesta: Infinity,
  llaveros: {} as Record<string, unknown>,
  aparato: '',
}))

vi.mock('../../../nube/sesion.ts', () => ({ miUid: async () => 'marta' }))
vi.mock('../../../nube/coleccion.ts', () => {
  const contestar = () => {
    // Counts down per answer: with 0 the first question fails, with 1 the second does.
    if (mundo.contesta-- <= 0) throw new Error('sin-conexion')
    return mundo.copia ?? null
  }
  async function cambiar(
    _id: string,
    cambio: (copia: CopiaDiario | null) => Promise<CopiaDiario | undefined>,
  ) {
    // Asks twice, once to read and once to confirm the write, so the connection can drop between
    // them. The copy is replaced only after the second answer, so a drop leaves the old one whole.
    const nueva = await cambio(contestar())
    contestar()
    if (nueva) mundo.copia = nueva
    return nueva
  }
  return { coleccion: () => ({ uno: async () => contestar(), cambiar }) }
})
vi.mock('./llavero.ts', () => ({
  leerLlave: async () => mundo.llaveros[mundo.aparato] ?? null,
  guardarLlave: async (llave: Llave) => (mundo.llaveros[mundo.aparato] = llave),
  tirarLlave: async () => delete mundo.llaveros[mundo.aparato],
}))

const CLAVE = 'canción de las 5'
const nota = (id: string, texto = `secreto de ${id}`): NotaDiario => ({
  id,
  fecha: '2026-03-09',
  texto,
  momento: id.charCodeAt(0),
})
const diario = ['a', 'b', 'c', 'd'].map(id => nota(id))

/** Lo que lee un teléfono recién comprado. */
async function enOtroTelefono(palabra = CLAVE): Promise<string[]> {
  // Puts the previous device back and drops the new key, so a test can look at the copy midway and
  // carry on. Untouched notes come out as their id and altered ones as their text.
  const antes = mundo.aparato
  mundo.aparato = 'nuevo'
  const traido = await traer(palabra, [])
  delete mundo.llaveros.nuevo
  mundo.aparato = antes
  if (typeof traido === 'string') return [traido]
  return traido.notas.map(({ id, texto }) => (texto === `secreto de ${id}` ? id : texto)).sort()
}

beforeEach(async () => {
  Object.assign(mundo, { copia: undefined, contesta: Infinity, llaveros: {}, aparato: 'viejo' })
  localStorage.clear()
  expect(await activar(CLAVE, diario)).toBe('ok')
})

test('con la palabra clave vuelve todo en otro teléfono; sin ella no se lee ni cambia nada', async () => {
  expect(JSON.stringify(mundo.copia)).not.toMatch(/secreto|canción/)
  const { copia } = mundo
  mundo.aparato = 'nuevo'
  // Leaving the accent out makes another word, hence another key; normalising only joins the two
  // ways of encoding the same accent.
  expect(await traer('cancion de las 5', [])).toBe('palabra')
  expect([mundo.copia === copia, await activadaAqui()]).toEqual([true, false])
  // Las tildes de otro teclado son las mismas.
  expect(await enOtroTelefono(CLAVE.normalize('NFD'))).toEqual(['a', 'b', 'c', 'd'])
})

test('quien ya tiene copia no la pierde por activarla otra vez', async () => {
  mundo.aparato = 'nuevo'
  expect(await activar('otra palabra', [nota('z')])).toBe('ya-hay')
  expect(await enOtroTelefono()).toEqual(['a', 'b', 'c', 'd'])
})

test('un teléfono que perdió su diario no vacía la copia', async () => {
  // Merging nothing with the four stored notes gives those same four, so no write happens.
  expect(await subirSiToca([])).toBe('ok')
  expect(await subirSiToca([nota('e')])).toBe('ok')
  expect(await enOtroTelefono()).toEqual(['a', 'b', 'c', 'd', 'e'])
})

test('si la red se cae, sea cuando sea, la copia sigue entera y se dice que no se pudo', async () => {
  // 0 fails while reading the copy; 1 lets the read through and fails while writing.
  for (const contesta of [0, 1]) {
    mundo.contesta = contesta
    expect(await subirSiToca([nota('e')])).toBe('fallo')
  }
  mundo.contesta = 0
  expect(await activar('otra palabra', [])).toBe('fallo')
  expect(await traer(CLAVE, [])).toBe('fallo')
  // No saber si hay copia no es que no haya.
  await expect(leerCopia()).rejects.toThrow('sin-conexion')
  mundo.contesta = Infinity
  expect(await enOtroTelefono()).toEqual(['a', 'b', 'c', 'd'])
})

test('dos aparatos escriben en la misma copia, y sólo se va lo que la persona borra', async () => {
  mundo.aparato = 'tableta'
  await traer(CLAVE, [nota('t')])
  await subirSiToca([...diario, nota('t')])
  mundo.aparato = 'viejo'
  apuntarBorrada('a')
  // Only «a» was noted as deleted. «t» is missing here too, but this device never had it, so it
  // stays in the copy.
  await subirSiToca([nota('b', 'cambiada aquí'), nota('c'), nota('d'), nota('v')])
  expect(await enOtroTelefono()).toEqual(['c', 'cambiada aquí', 'd', 't', 'v'])

  // La tableta aún tiene la «b» de antes: no tapa la que se cambió después.
  mundo.aparato = 'tableta'
  // The tablet's «b» still matches the fingerprint from its last upload, so the copy's version
  // wins over it.
  await subirSiToca([nota('b'), nota('c'), nota('d'), nota('t')])
  expect(await enOtroTelefono()).toEqual(['c', 'cambiada aquí', 'd', 't', 'v'])
})

/** Letras que no se dejan apretar. */
const ruido = (cuantas: number) =>
  Array.from(crypto.getRandomValues(new Uint8Array(65_536)), octeto => octeto.toString(36))
    .join('')
    .repeat(Math.ceil(cuantas / 65_536))
    .slice(0, cuantas)

test('lo que no cabe no se sube a medias, y se sabe antes de que pase', async () => {
  expect([await subirSiToca([nota('e', ruido(1_080_000))]), ocupado()]).toEqual([
    'ok',
    expect.closeTo(0.95, 1),
  ])
  const { copia } = mundo
  // «e» is still in the copy though not passed here, so both long notes count together: about 0.95
  // × 1,480,000 / 1,080,000 ≈ 1.3, over the limit.
  expect([await subirSiToca([nota('f', ruido(400_000))]), noCabe()]).toEqual(['grande', true])
  expect(mundo.copia).toBe(copia)
})

test('la copia que se guardó sin apretar se abre, y la de una versión más nueva no se toca', async () => {
  const llave = mundo.llaveros.viejo as Llave
  const iv = new Uint8Array(12)
  const texto = new TextEncoder().encode(JSON.stringify(diario))
  const cifrado = new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, llave.llave, texto))
  const enBase64 = (octetos: Uint8Array) => btoa(String.fromCharCode(...octetos))
  // Salt and iterations stay the same, so the passphrase still derives the key that encrypted this
  // text.
  mundo.copia = { ...mundo.copia!, v: 1, iv: enBase64(iv), cifrado: enBase64(cifrado) }
  expect(await enOtroTelefono()).toEqual(['a', 'b', 'c', 'd'])

  const masNueva = { ...mundo.copia, v: 3 }
  mundo.copia = masNueva
  expect([await subirSiToca([nota('e')]), await traer(CLAVE, [])]).toEqual(['fallo', 'fallo'])
  // Compares identity, so even rewriting an equal copy would fail here.
  expect(mundo.copia).toBe(masNueva)
})
