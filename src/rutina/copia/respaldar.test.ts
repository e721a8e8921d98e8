import { beforeEach, expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { BloqueRutina, DatosLocales } from '../../documento/tipos.ts'
import type { PeticionConfirmacion } from '../../shell/avisos/avisos.ts'

/** Una base de mentira: lo que hay en `respaldo`, y si contesta. */
const nube = vi.hoisted(() => ({
  uid: 'marta' as string | null,
  docs: {} as Record<string, Record<string, unknown> | undefined>,
  caida: false,
  lecturas: 0,
}))
const QUITAR = vi.hoisted(() => ({ quitar: true }))

vi.mock('../../nube/sesion.ts', () => ({
  miUid: async () => nube.uid,
  recordar(clave: string, texto: string) {
    localStorage.setItem(clave, texto)
    return true
  },
}))
vi.mock('../../nube/nube.ts', () => {
  const leer = async (id: string) => {
    nube.lecturas++
    if (nube.caida) throw new Error('sin-conexion')
    return { metadata: { fromCache: false }, data: () => structuredClone(nube.docs[id]) }
  }
  const conMezcla = (antes: object, cambios: object) => {
    const nuevo: Record<string, unknown> = { ...antes }
    for (const [campo, valor] of Object.entries(cambios)) {
      const tenia = nuevo[campo]
      if (valor === QUITAR) delete nuevo[campo]
      else if (esMapa(valor) && esMapa(tenia)) nuevo[campo] = conMezcla(tenia, valor)
      else nuevo[campo] = structuredClone(valor)
    }
    return nuevo
  }
  const esMapa = (valor: unknown): valor is object =>
    typeof valor === 'object' && valor !== null && !Array.isArray(valor)
  return {
    nube: async () => ({
      doc: (_bd: unknown, ...camino: string[]) => camino.at(-1),
      deleteField: () => QUITAR,
      getDoc: leer,
      runTransaction: (_bd: unknown, cambiar: (transaccion: object) => Promise<unknown>) =>
        cambiar({
          get: leer,
          set: (id: string, datos: object, { merge = false } = {}) => {
            nube.docs[id] = conMezcla(merge ? (nube.docs[id] ?? {}) : {}, datos)
          },
        }),
    }),
  }
})

/** Lo que el navegador de cada aparato guarda fuera de `localStorage`. */
const cajon = vi.hoisted(() => new Map<string, unknown>())
vi.mock('../../shell/cajon.ts', () => ({
  pedirAlCajon: async (_cual: string, _modo: string, hacer: (cajon: object) => unknown) =>
    hacer({
      get: (clave: string) => cajon.get(clave),
      put: (valor: unknown, clave: string) => cajon.set(clave, valor),
    }),
}))

const bloque = {
  id: 'orar',
  nombre: 'Orar',
  hora: '05:00',
  dias: [],
  activo: true,
} as unknown as BloqueRutina
const conDias = (dias: number, resto: Partial<DatosLocales> = {}): DatosLocales => ({
  ...datosIniciales(),
  rutina: [bloque],
  registros: Object.fromEntries(
    Array.from({ length: dias }, (_, i) => [
      `2020-01-${String(i + 1).padStart(2, '0')}|orar`,
      { estado: 'cumplido' as const, momento: i },
    ]),
  ),
  ...resto,
})

/** Cada test es una página recién abierta. */
async function abrir() {
  vi.resetModules()
  return (await import('./respaldar.ts')).respaldarSiToca
}

/** Deja a mano otro aparato, con lo que guardó él: sin decir cuál, uno recién comprado. Devuelve lo del que había. */
function cambiarDeAparato(suyo: Record<string, string> = {}) {
  const deEste = { ...localStorage }
  localStorage.clear()
  cajon.clear()
  for (const clave in suyo) localStorage.setItem(clave, suyo[clave])
  return deEste
}

beforeEach(() => {
  localStorage.clear()
  cajon.clear()
  Object.assign(nube, { uid: 'marta', docs: {}, caida: false, lecturas: 0 })
})

const SIGUE = 'la-nube-trae-más'
async function importarOtro() {
  const { reemplazarDocumento } = await import('../../documento/usarDocumento.ts')
  reemplazarDocumento(conDias(3))
}

const RICA = { ...conDias(30, { historialDias: { '2019-01-01': 0, '2019-01-02': 1 } }), guardado: 7 }
/** Contestó la alarma de prueba y la que un amigo comparte con él, y puso de un toque la de la reunión. */
const ESTRENADO: DatosLocales = {
  ...datosIniciales(),
  rutina: [{ ...bloque, id: 'sala-devocional', sala: 'devocional' }],
  registros: {
    '2026-03-09|alarma-de-prueba': { estado: 'cumplido', momento: 1 },
    '2026-03-09|compartida-1': { estado: 'cumplido', momento: 1 },
    '2026-03-09|sala-devocional': { estado: 'cumplido', momento: 1 },
  },
}
const planes = [
  { id: 'paz', compromisos: [], puntos: [], debilidades: [] },
] as unknown as DatosLocales['planes']
const REPASOS = Object.fromEntries(
  Array.from({ length: 9 }, (_, i) => [`2020-01-0${i + 1}|plan|paz`, { puntos: {}, repasado: 1 }]),
)
const GANADO = { historialDias: { '2019-01-01': 1 as const } }

test.each([
  ['sin cuenta no se mira nada', { uid: null }, conDias(3), {}, 'sin-cuenta', undefined],
  ['la primera copia', {}, conDias(3), {}, 'subido', 3],
  ['una copia con menos días se sustituye', { docs: { rutina: RICA } }, conDias(31), {}, 'subido', 31],
  ['una con más días se queda', { docs: { rutina: RICA } }, conDias(3, GANADO), {}, 'la-nube-trae-más', 30],
  ['salvo que se quiera', { docs: { rutina: RICA } }, conDias(3, GANADO), { forzar: true }, 'subido', 3],
  [
    'un teléfono recién estrenado no borra una rutina sin días',
    { docs: { rutina: { ...conDias(0), guardado: 7 } } },
    ESTRENADO,
    {},
    'la-nube-trae-más',
    0,
  ],
  [
    'ni en sus primeros días, con una tarea suya',
    { docs: { rutina: { ...conDias(0, { planes }), guardado: 7 } } },
    { ...ESTRENADO, tareas: [{ ...ESTRENADO.tareas[0], id: 'pan' }] },
    {},
    'quizá-de-otro',
    0,
  ],
  [
    'ni una con más noches de repaso',
    { docs: { rutina: { ...conDias(0, { planes, planesRegistros: REPASOS }), guardado: 7 } } },
    conDias(3),
    {},
    'la-nube-trae-más',
    0,
  ],
  ['si no se pudo leer, no se toca', { docs: { rutina: RICA }, caida: true }, conDias(40), {}, 'falló', 30],
  ['ni aunque se quiera', { docs: { rutina: RICA }, caida: true }, conDias(3), { forzar: true }, 'falló', 30],
])('%s', async (_caso, estado, datos, opciones, respuesta, dias) => {
  Object.assign(nube, structuredClone(estado))
  const respaldarSiToca = await abrir()
  expect(await respaldarSiToca(datos, opciones)).toBe(respuesta)

  const copia = nube.docs.rutina as unknown as typeof RICA | undefined
  expect(copia && Object.keys(copia.registros).length).toBe(dias)
  if (copia) expect(copia.rutina).toEqual([bloque])
  if (nube.uid === null) expect(nube.lecturas).toBe(0)
  // Lo ganado en cualquiera de los dos sigue ganado.
  if (copia && datos.historialDias)
    expect(copia.historialDias).toMatchObject({ '2019-01-01': 1, '2019-01-02': 1 })
})

test('lo mismo otra vez no llega a la red; lo del diario, tampoco', async () => {
  const respaldarSiToca = await abrir()
  const datos = conDias(3)
  await respaldarSiToca(datos)
  nube.lecturas = 0
  const conNota = { ...datos, notas: [{ id: 'n', fecha: '2026-03-08', texto: 'Hola', momento: 1 }] }
  expect(await respaldarSiToca(conNota)).toBe('igual')
  expect(nube.lecturas).toBe(0)
})

test('lo que otro aparato ganó mientras tanto no se pierde, y lo que se borra aquí se borra allí', async () => {
  const [movil, tableta] = [await abrir(), await abrir()]
  const datos = conDias(3)
  await movil(datos)
  const delMovil = cambiarDeAparato()
  expect(await tableta(conDias(3, { historialDias: { '2019-05-05': 1 } }))).toBe('subido')
  cambiarDeAparato(delMovil)

  const { '2020-01-02|orar': _, ...registros } = datos.registros
  registros['2020-01-09|orar'] = { estado: 'saltado', momento: 1 }
  expect(await movil({ ...datos, registros })).toBe('subido')
  expect(nube.docs.rutina).toMatchObject({ historialDias: { '2019-05-05': 1 } })
  expect(nube.docs.rutina?.registros).toEqual(registros)
})

test.each([
  ['quien borra una alarma vieja, con todas sus marcas, sigue teniendo copia', () => {}, 'subido'],
  [
    'un teléfono que perdió su documento no la sustituye',
    () => localStorage.removeItem('brisel.datos'),
    SIGUE,
  ],
  ['ni el que importó un archivo viejo', importarOtro, SIGUE],
  ['ni si otro aparato la cambió', () => (nube.docs.cambio = { id: 'de otro' }), SIGUE],
])('al volver otro día, %s', async (_caso, pasa, respuesta) => {
  localStorage.setItem('brisel.datos', JSON.stringify(conDias(30)))
  await (await abrir())(conDias(30))
  await pasa()
  expect(await (await abrir())(conDias(3))).toBe(respuesta)
  expect(Object.keys(nube.docs.rutina?.registros ?? {})).toHaveLength(respuesta === SIGUE ? 30 : 3)
})

test('en el teléfono de otro no se cambia mi copia por su rutina, salvo que yo quiera', async () => {
  const respaldarSiToca = await abrir()
  await respaldarSiToca(conDias(40))
  nube.uid = 'samuel'
  nube.docs = { rutina: structuredClone(RICA) }
  expect(await respaldarSiToca(conDias(40, GANADO))).toBe('quizá-de-otro')
  expect(nube.docs.rutina).toEqual(RICA)
  expect(await respaldarSiToca(conDias(40), { forzar: true })).toBe('subido')
})

/** La rutina de otra persona: no comparte nada con la de Marta. */
const DE_SU_MADRE = { ...conDias(40), rutina: [{ ...bloque, id: 'lavar' }] }

test.each([
  ['la copia de un invitado no se cambia por la rutina de un teléfono sin cuenta', '', DE_SU_MADRE, RICA, 1],
  ['ni se lleva la de uno que ya es de otra cuenta', 'madre', DE_SU_MADRE, undefined, 1],
  ['la primera cuenta de quien la usa se guarda sola', '', DE_SU_MADRE, undefined, 0],
  ['quien comparte algo con su copia es quien la guardó', '', conDias(40), RICA, 0],
  ['y quien salió de su cuenta y vuelve', 'marta', DE_SU_MADRE, RICA, 0],
])('%s', async (_caso, deQuien, datos, copia, veces) => {
  await abrir()
  if (deQuien) localStorage.setItem('pradelo.copia.cuenta', deQuien)
  const { mirarCopia, subirCopia } = await import('./alDia.ts')
  const { cambiarDocumento, leerDocumento } = await import('../../documento/usarDocumento.ts')
  cambiarDocumento(() => datos)
  nube.docs = { rutina: structuredClone(copia) }

  const hechas = await preguntas(async () => {
    await mirarCopia()
    await subirCopia()
    await subirCopia()
  })
  expect(hechas).toEqual(Array(veces).fill(expect.stringContaining('Puede que sea de otra persona')))
  const subida = nube.docs.rutina as unknown as typeof RICA | undefined
  if (veces) {
    expect(subida).toEqual(copia)
    expect(leerDocumento()).toBe(datos)
  } else expect(subida?.rutina).toEqual(datos.rutina)
})

test('lo ganado hoy en un aparato que no puede sustituir la copia cuenta mañana en los demás', async () => {
  const [movil, tableta] = [await abrir(), await abrir()]
  const { rachaDeTareas } = await import('../rachas.ts')
  const { traerLoGanado } = await import('./respaldar.ts')
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2020, 0, 5, 7) })
  const deTodosLosDias = { tareas: [], rutina: [{ ...bloque, dias: [0, 1, 2, 3, 4, 5, 6] }] }
  const deMovil = conDias(4, deTodosLosDias)
  const hoy = { '2020-01-05|orar': { estado: 'cumplido', momento: 1 } } as const
  await movil(deMovil)
  const delMovil = cambiarDeAparato()
  expect(await tableta({ ...deMovil, registros: hoy })).toBe(SIGUE)
  cambiarDeAparato(delMovil)
  // El móvil, que sí puede, la cambia por la suya esa misma noche: allí no hizo nada.
  await movil({ ...deMovil, motivos: [] })

  vi.setSystemTime(new Date(2020, 0, 6, 7))
  const copia = nube.docs.rutina as unknown as typeof RICA
  expect(rachaDeTareas(deMovil)).toBe(0)
  expect(rachaDeTareas(traerLoGanado(deMovil, copia))).toBe(5)
  vi.useRealTimers()
})

test('la copia no se baja otra vez mientras nadie la cambie', async () => {
  await (await abrir())(conDias(3))
  const bajadas = async () => {
    await abrir()
    const { leerCopia } = await import('./nube.ts')
    nube.lecturas = 0
    expect((await leerCopia('marta')).copia).toEqual(nube.docs.rutina)
    // Una es la del id de la última escritura.
    return nube.lecturas - 1
  }
  // La copia de la prueba anterior puede guardarse aún encima de ésta.
  await vi.waitFor(async () => expect(await bajadas()).toBe(0))
  Object.assign(nube.docs, { rutina: structuredClone(RICA), cambio: { id: 'de otro' } })
  expect(await bajadas()).toBe(1)
})

/** Lo que se le pregunta a la persona, que a todo dice que sí. */
async function preguntas(hacer: () => Promise<void>): Promise<string[]> {
  const hechas: string[] = []
  const responder = ({ detail }: CustomEvent<PeticionConfirmacion>) => {
    hechas.push(detail.texto)
    detail.responder(true)
  }
  addEventListener('pradelo:confirmar', responder)
  await hacer()
  removeEventListener('pradelo:confirmar', responder)
  return hechas
}

const vieja = { ...ESTRENADO.tareas[0], id: 'vieja', fecha: '2020-01-01' }

test.each([
  [RICA, '1 alarma y 30 días de historial'],
  [{ ...RICA, tareas: [vieja, { ...vieja, id: 'cada día', repiteHasta: 'siempre' }] }, '2 alarmas y 30 días'],
  [{ ...conDias(0, { planes, planesRegistros: REPASOS }), rutina: [], guardado: 7 }, '1 plan y 9 días'],
])(
  'a quien estrena teléfono se le ofrece su rutina, aunque ya sonara algo en él (%#)',
  async (copia, trae) => {
    await abrir()
    const { mirarCopia } = await import('./alDia.ts')
    const { cambiarDocumento, leerDocumento } = await import('../../documento/usarDocumento.ts')
    cambiarDocumento(() => ESTRENADO)
    nube.docs = { rutina: structuredClone(copia) }
    expect(await preguntas(mirarCopia)).toEqual([
      expect.stringContaining(`Encontramos tu rutina en la nube: ${trae}`),
    ])
    // La de la reunión, que acaba de poner y ya contestó, también sigue.
    expect(leerDocumento().rutina).toMatchObject([...copia.rutina, { id: 'sala-devocional' }])
    expect(leerDocumento().registros).toMatchObject(ESTRENADO.registros)
  },
)

test('si la copia deja de guardarse, se dice una vez', async () => {
  await abrir()
  const { subirCopia } = await import('./alDia.ts')
  const { cambiarDocumento } = await import('../../documento/usarDocumento.ts')
  nube.docs = { rutina: structuredClone(RICA) }
  const marcar = (dias: number) => {
    cambiarDocumento(() => conDias(dias))
    return preguntas(subirCopia)
  }
  expect(await marcar(3)).toEqual([expect.stringContaining('no se está guardando')])
  expect(await marcar(4)).toEqual([])
})
