/*
 * Exercises the reader against a fake browser voice and the real book files, from the request to
 * read up to what is spoken and what the store says. abrir loads a fresh copy of the modules and
 * returns the controls together with the fake voice. The tests then finish, fail or silence
 * utterances by hand and compare what was said with the position in the shared state.
 */
import { readFile } from 'node:fs/promises'
import { beforeEach, expect, test, vi } from 'vitest'
import { ponerVozDePrueba, type VozDeNavegador } from './pruebas/vozDePrueba.ts'

// Abrir la aplicación otra vez registra otra vez sus «plugins», y el de verdad protesta.
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => false },
  registerPlugin: () => ({}),
}))

/**
 * The path is relative to the working directory, so the tests must run from the folder that holds
 * publico.
 */
const biblia = (ruta: string) => readFile(`publico${ruta}`)
const pedir = vi.fn(async (ruta: string) => new Response(await biblia(ruta)))
vi.stubGlobal('fetch', pedir)

/** La aplicación recién abierta en un navegador con estas voces. */
async function abrir(voces?: VozDeNavegador[]) {
  // The store reads its saved speed and voice as it loads, and keeps its state in the module.
  // Without a reset, each opening would inherit the previous reading.
  vi.resetModules()
  // Placed before the imports below, so the modules already find this voice when they load.
  const voz = ponerVozDePrueba(voces)
  const { estadoLector, usarLector } = await import('./estado.ts')
  const { voces: listaDeVoces } = await import('./catalogo.ts')
  const { cargarLibro } = await import('../texto/cargar.ts')
  const verso = async (cod: string, cap: number, v: number) => (await cargarLibro(cod))[cap - 1][v - 1]
  // Reduces the state to position and condition. 'nada' means no reading is active, though the
  // last position may remain.
  const dondeVa = () => {
    const { cod, cap, verso, leyendo, activo } = estadoLector()
    return [`${cod} ${cap}:${verso}`, leyendo ? 'suena' : activo ? 'en pausa' : 'nada']
  }
  return { ...(await import('./lector.ts')), voz, usarLector, estadoLector, listaDeVoces, verso, dondeVa }
}

beforeEach(() => {
  localStorage.clear()
  pedir.mockClear()
})

test('dice el título y cada versículo, pasa de capítulo y se detiene al acabar el libro', async () => {
  const { reproducir, voz, verso, dondeVa, estadoLector } = await abrir()
  await reproducir('JOH', 3)
  expect(voz.ahora()).toBe('Juan, capítulo 3.')
  expect(dondeVa()).toEqual(['JOH 3:0', 'suena'])
  // The title does not count: at verse 0 all the characters are still left.
  expect(estadoLector().caracteresQuedan).toBe(estadoLector().caracteresTotal)

  // Thirty-six endings are the title and verses 1 to 35, which leaves verse 36 sounding.
  await voz.terminar(36)
  expect(voz.ahora()).toBe(await verso('JOH', 3, 36))
  // The verse being spoken still counts as left, so at the last one the remainder is its own
  // length.
  expect(estadoLector().caracteresQuedan).toBe(voz.ahora()?.length)
  await voz.terminar()
  expect(voz.ahora()).toBe('Juan, capítulo 4.')
  expect(dondeVa()).toEqual(['JOH 4:0', 'suena'])

  await reproducir('JOH', 21, 25)
  await voz.terminar()
  expect(voz.ahora()).toBeUndefined()
  expect(dondeVa()).toEqual(['JOH 21:25', 'en pausa'])
})

test('la pausa, la velocidad y los saltos vuelven a decir el versículo desde el principio', async () => {
  const { reproducir, pausar, seguir, parar, irAVerso, cambiarVelocidad, voz, verso, dondeVa, ...lector } =
    await abrir()
  await cambiarVelocidad(1.25)
  // Changing the speed does not create a reading. The position starts with a space because the
  // book code is still empty.
  expect(dondeVa()).toEqual([' 0:0', 'nada'])
  await reproducir('PSA', 23, 2)
  voz.palabra('pastos')
  expect(lector.usarLector.getState().rango).toMatchObject({ verso: 2 })

  await pausar()
  expect(voz.ahora()).toBeUndefined()
  expect(dondeVa()).toEqual(['PSA 23:2', 'en pausa'])
  await irAVerso(4)
  expect(dondeVa()).toEqual(['PSA 23:4', 'en pausa'])
  // A range belongs to one verse, so moving to another drops it.
  expect(lector.usarLector.getState().rango).toBeNull()
  await seguir()
  await cambiarVelocidad(2)
  await parar()
  expect(dondeVa()).toEqual(['PSA 23:4', 'nada'])
  // Three utterances in all: the jump to verse 4 while paused said nothing, and the change to
  // speed 2 said that verse again.
  expect(voz.dichos.map(({ texto, velocidad }) => [texto, velocidad])).toEqual([
    [await verso('PSA', 23, 2), 1.25],
    [await verso('PSA', 23, 4), 1.25],
    [await verso('PSA', 23, 4), 2],
  ])
  // Local storage is not cleared between two openings in one test, so the speed comes back from
  // there.
  expect((await abrir()).estadoLector().velocidad).toBe(2)
})

test.each([
  ['una voz que falla se dice', 'synthesis-failed', true],
  ['si la calla el teléfono, no es un fallo', 'interrupted', false],
])('sin voz no se finge que suena: %s', async (_caso, error, fallo) => {
  const { reproducir, seguir, voz, usarLector, dondeVa } = await abrir()
  await reproducir('PSA', 23, 3)
  voz.fallar(error)
  expect(dondeVa()).toEqual(['PSA 23:3', 'en pausa'])
  expect(usarLector.getState().fallo).toBe(fallo)
  await seguir()
  expect(dondeVa()).toEqual(['PSA 23:3', 'suena'])
  expect(usarLector.getState().fallo).toBe(false)

  voz.enmudecer()
  // Stands for the page being hidden or shown; after it, the state must admit that the voice is
  // silent.
  document.dispatchEvent(new Event('visibilitychange'))
  expect(dondeVa()).toEqual(['PSA 23:3', 'en pausa'])
})

test('si no llega a sonar, todo queda como estaba', async () => {
  const { reproducir, voz, usarLector, dondeVa } = await abrir([])
  const antes = usarLector.getState().estado
  await reproducir('PSA', 23)
  expect(dondeVa()).toEqual(['PSA 23:0', 'suena'])
  voz.fallar()
  // Unlike a failure after the voice has begun, which keeps the verse, this one restores the whole
  // earlier state and leaves just the failure mark.
  expect(usarLector.getState()).toEqual({ estado: antes, rango: null, fallo: true })
})

test('una voz que enmudece sin avisar no se da por sonando, ni se pierde por dónde iba', async () => {
  const { reproducir, cambiarVelocidad, voz, estadoLector, dondeVa } = await abrir([])
  // Only setTimeout is faked, so the file reads and promises awaited below keep running normally.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  try {
    // Ni siquiera llega a empezar.
    await reproducir('PSA', 23)
    await reproducir('PSA', 24)
    await cambiarVelocidad(1.5)
    vi.advanceTimersByTime(20_000)
    // Two readings were requested and neither started, so it returns to the state before both, but
    // the speed chosen meanwhile is kept.
    expect(dondeVa()).toEqual([' 0:0', 'nada'])
    expect(estadoLector().velocidad).toBe(1.5)

    // No avisa de que empieza, pero habla.
    await reproducir('PSA', 23)
    // The title ending proves that the voice speaks, even without a start notice. Ten seconds into
    // verse 1 it is still believed; after sixty without news it is paused there.
    voz.terminar()
    vi.advanceTimersByTime(10_000)
    expect(dondeVa()).toEqual(['PSA 23:1', 'suena'])
    vi.advanceTimersByTime(50_000)
    expect(dondeVa()).toEqual(['PSA 23:1', 'en pausa'])
  } finally {
    // In finally, so a failed check does not leave fake timers to the following tests.
    vi.useRealTimers()
  }
})

test('un capítulo que tarda no empieza a sonar si ya se paró o se pidió otro', async () => {
  const { reproducir, parar, voz, dondeVa } = await abrir()
  let llegar = () => {}
  // Holds back one request until llegar is called; the psalm requested next uses the ordinary
  // implementation and overtakes it.
  pedir.mockImplementationOnce(async ruta => {
    await new Promise<void>(seguir => {
      llegar = seguir
    })
    return new Response(await biblia(ruta))
  })
  const lento = reproducir('GEN', 1)
  await reproducir('PSA', 23)
  llegar()
  await lento
  expect(dondeVa()).toEqual(['PSA 23:0', 'suena'])

  const tarde = reproducir('GEN', 1)
  await parar()
  await tarde
  expect(voz.ahora()).toBeUndefined()
  // Stopping keeps the last position, and the late chapter must not replace it.
  expect(dondeVa()).toEqual(['PSA 23:0', 'nada'])
})

test('si el libro no llega, falla y sigue lo que sonaba', async () => {
  const { reproducir, voz, dondeVa } = await abrir()
  await reproducir('PSA', 23)
  pedir.mockResolvedValueOnce(new Response('', { status: 503 }))
  await expect(reproducir('GEN', 1)).rejects.toThrow('No se pudo leer GEN (503)')
  expect(voz.ahora()).toBe('Salmos, capítulo 23.')
  expect(dondeVa()).toEqual(['PSA 23:0', 'suena'])
})

test('un versículo largo se dice por partes a quien lee por internet, y las palabras caen en su sitio', async () => {
  const { reproducir, cambiarVoz, voz, verso, usarLector, dondeVa } = await abrir([
    { name: 'Google español', lang: 'es-ES', localService: false },
  ])
  await cambiarVoz('Google español')
  await reproducir('EST', 8, 9)
  const texto = await verso('EST', 8, 9)
  const partes = [voz.ahora()]
  // The parts must join with nothing added or lost. If a space went missing, the loop would run on
  // into the next verse and the position check would fail.
  while (partes.join('') !== texto) {
    await voz.terminar()
    partes.push(voz.ahora())
    expect(dondeVa()).toEqual(['EST 8:9', 'suena'])
  }
  expect(partes.length).toBeGreaterThan(2)
  // The limit works out at 202.5, so no part may exceed 202 characters.
  expect(Math.max(...partes.map(parte => parte!.length))).toBeLessThan(13.5 * 15)

  const ultima = partes.at(-1)!.split(' ').at(-1)!
  voz.palabra(ultima)
  const { inicio, fin } = usarLector.getState().rango!
  // The voice reports positions within the part it is saying; the store must hold them within the
  // whole verse, so the last word ends at texto.length.
  expect([texto.slice(inicio, fin), fin]).toEqual([ultima, texto.length])
})

test('probar una voz deja la lectura en pausa', async () => {
  const { reproducir, muestra, voz, dondeVa } = await abrir()
  await reproducir('PSA', 23, 1)
  await muestra('Paulina', 1.5)
  expect(voz.dichos.at(-1)).toEqual({
    texto: 'El Señor es mi pastor, nada me falta.',
    idioma: 'es-MX',
    velocidad: 1.5,
    voz: 'Paulina',
  })
  await voz.terminar()
  // The end of the sample does not resume the reading.
  expect(dondeVa()).toEqual(['PSA 23:1', 'en pausa'])
})

test('las voces de América van primero, y las que no necesitan internet', async () => {
  const de = (name: string, lang: string, localService = true) => ({ name, lang, localService })
  const { listaDeVoces } = await abrir([
    de('Jorge', 'es_ES'),
    de('Samantha', 'en-US'),
    de('Google español de Estados Unidos', 'es-US', false),
    de('es-mx-x-sfb-local', 'es-MX'),
    de('Female voice', 'es-AR'),
  ])
  // The English voice is left out and 'es_ES' becomes 'es-ES'. The two local American voices come
  // first, ordered by name, then the online one, and Spain's last. 'Female voice' counts as a
  // woman's although it also contains 'male'.
  expect((await listaDeVoces()).map(({ nombre, idioma, genero }) => [nombre, idioma, genero])).toEqual([
    ['es-mx-x-sfb-local', 'es-MX', undefined],
    ['Female voice', 'es-AR', 'mujer'],
    ['Google español de Estados Unidos', 'es-US', undefined],
    ['Jorge', 'es-ES', 'hombre'],
  ])
})

test('sin servicio de voz no se ofrece leer, y pedirlo falla', async () => {
  const { sabeLeer, reproducir, listaDeVoces, dondeVa } = await abrir()
  expect(sabeLeer()).toBe(true)
  // Removed after the modules have loaded, so sabeLeer has to look again at each call instead of
  // remembering its first answer.
  Reflect.deleteProperty(globalThis, 'speechSynthesis')
  expect(sabeLeer()).toBe(false)
  await expect(reproducir('PSA', 23)).rejects.toThrow('no sabe leer')
  expect(dondeVa()).toEqual([' 0:0', 'nada'])
  expect(await listaDeVoces()).toEqual([])
})
