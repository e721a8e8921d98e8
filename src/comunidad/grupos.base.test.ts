import { expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../nube/pruebas/conBase.ts'
import { semanaDe } from '../shell/fechas.ts'
import {
  animosDe,
  apuntarVisto,
  borrarCelula,
  guardarCelula,
  misCelulas,
  responderAnimo,
  todasLasCelulas,
} from './celulas/celulas.ts'
import type { Celula } from './celulas/registros.ts'
import { alertasDe, semanaAnterior } from './celulas/reglas.ts'
import { sigoDentro } from './chat/chat.ts'
import { emparejar, leerRachaDePareja, marcarSemana, misDiscipulados } from './discipulados/discipulados.ts'
import { proximosEventos, voy } from './eventos/eventos.ts'
import {
  crearFamilia,
  dejarVolverAFamilia,
  misFamilias,
  quitarDeFamilia,
  salirDeFamilia,
  seguirFamilia,
  unirmeAFamilia,
} from './familias/familias.ts'
import { leerMarcas, listarRetos, marcarDiaDeReto } from './retos/retos.ts'

const LA_PASADA = semanaAnterior(semanaDe())
const { como, leer, sembrar } = await conBase({
  ...conPerfil('leo', 'ana', 'eva', 'luis'),
  'moderadores/marta': { dueno: true },
})
const nombres = { leo: 'Leo', ana: 'Ana', eva: 'Eva', luis: 'Luis' }
const jovenes = { nombre: ' Jóvenes ', com: 'voz', lider: 'leo', miembros: ['ana', 'eva'], nombres } as const
const guardar = (cambios: object, abierta?: Celula) =>
  como('marta', () => guardarCelula({ ...jovenes, miembros: [...jovenes.miembros], ...cambios }, abierta))
const suya = (uid: string) => como(uid, async () => (await misCelulas())[0])

test('cada uno dice cómo está, y su líder sabe a quién llamar', async () => {
  const id = await guardar({})
  const celula = await suya('leo')
  expect(celula).toMatchObject({ nombre: 'Jóvenes', miembros: ['leo', 'ana', 'eva'] })

  // Lo que dijo la semana pasada sigue ahí después de entrar hoy.
  await sembrar({
    [`celulas/${id}/animo/ana`]: {
      semana: LA_PASADA,
      valor: 1,
      historial: [{ s: LA_PASADA, v: 1 }],
      visto: 1,
    },
  })
  await como('ana', () => apuntarVisto(celula))
  await como('ana', () => responderAnimo(celula, 3))
  await como('ana', () => responderAnimo(celula, 1))
  await como('eva', () => responderAnimo(celula, 2))
  const animos = await como('leo', () => animosDe(id))
  expect(alertasDe(celula, animos).map(({ nombre, motivo }) => [nombre, motivo])).toEqual([['Ana', 'triste']])
  await expect(como('eva', () => animosDe(id))).rejects.toThrow()
})

test('a quien otro sumó mientras se editaba la célula no se le deja fuera', async () => {
  const id = await guardar({})
  const abierta = (await como('marta', () => todasLasCelulas())).find(otra => otra.id === id)!
  await sembrar({ [`celulas/${id}/animo/eva`]: { valor: 1 } })
  await guardar({ miembros: ['ana', 'eva', 'luis'] }, abierta)
  await guardar({ miembros: ['ana'], nombre: 'Otra' }, abierta)
  expect(await leer(`celulas/${id}`)).toMatchObject({ nombre: 'Otra', miembros: ['leo', 'ana', 'luis'] })
  // Lo que contó quien ya no está no lo lee nadie.
  expect(await leer(`celulas/${id}/animo/eva`)).toBeUndefined()
  await como('marta', () => borrarCelula(abierta))
  expect(await leer(`celulas/${id}`)).toBeUndefined()
})

test('el mentor marca lo que hablaron, y la racha es la de los dos', async () => {
  await como('marta', () => emparejar({ uid: 'leo', nombre: 'Leo' }, { uid: 'ana', nombre: 'Ana' }))
  const pasos = (quien: string) => como(quien, async () => (await misDiscipulados())[0].pasos)
  await como('leo', async () => {
    const [pareja] = await misDiscipulados()
    await marcarSemana(pareja, 2, true)
    await marcarSemana(pareja, 0, true)
  })
  expect((await pasos('ana')).sort()).toEqual([0, 2])
  await expect(como('ana', async () => marcarSemana((await misDiscipulados())[0], 1, true))).rejects.toThrow()
  expect(await como('ana', () => leerRachaDePareja('leo', 'ana'))).toBe(0)
})

test('con el código entra la familia, y con el último que sale se va', async () => {
  const { codigo } = await como('leo', () => crearFamilia('Pérez'))
  await como('ana', () => unirmeAFamilia(` ${codigo.slice(0, 4).toLowerCase()}-${codigo.slice(4)}`))
  await como('ana', () => unirmeAFamilia(codigo))
  expect(await como('leo', () => misFamilias())).toMatchObject([{ miembros: ['leo', 'ana'] }])
  await expect(como('eva', () => unirmeAFamilia('AAAAAAAA'))).rejects.toThrow()
  await expect(como('eva', () => unirmeAFamilia('AAA'))).rejects.toThrow('codigo')

  await como('leo', () => salirDeFamilia({ codigo }))
  expect(await leer(`familias/${codigo}`)).toMatchObject({ miembros: ['ana'], nombres: { ana: 'ana' } })
  await como('ana', () => salirDeFamilia({ codigo }))
  expect(await leer(`familias/${codigo}`)).toBeUndefined()
})

test('a quien quita quien creó la familia no le sirve ya el código, hasta que lo deja volver', async () => {
  const familia = await como('leo', () => crearFamilia('Ruiz'))
  const entrar = () =>
    como('eva', () =>
      unirmeAFamilia(familia.codigo).then(
        () => 'dentro',
        () => 'fuera',
      ),
    )
  expect(await entrar()).toBe('dentro')
  await expect(como('eva', () => quitarDeFamilia(familia, 'leo'))).rejects.toThrow()
  await como('leo', () => quitarDeFamilia(familia, 'eva'))
  expect([await como('eva', () => misFamilias()), await entrar()]).toEqual([[], 'fuera'])
  await como('leo', () => dejarVolverAFamilia(familia, 'eva'))
  expect(await entrar()).toBe('dentro')
})

test('con la familia a la vista se ve quién entra, y quien sale de ella lo sabe en el momento', async () => {
  const { codigo } = await como('leo', () => crearFamilia('Vega'))
  await como('eva', () => unirmeAFamilia(codigo))
  const fuera = vi.fn()
  const mirando = como('eva', async () => {
    await misFamilias()
    const soltar = seguirFamilia(codigo, fuera)
    const estan = () => {
      const { carga } = misFamilias.sabida()
      return carga.fase === 'lista' && carga.valor.find(familia => familia.codigo === codigo)?.miembros
    }
    await vi.waitFor(() => expect(estan()).toEqual(['leo', 'eva']))
    await sembrar({
      [`familias/${codigo}`]: { ...(await leer(`familias/${codigo}`)), miembros: ['leo', 'eva', 'ana'] },
    })
    await vi.waitFor(() => expect(estan()).toEqual(['leo', 'eva', 'ana']))
    expect(fuera).not.toHaveBeenCalled()
    await sembrar({ [`familias/${codigo}`]: { ...(await leer(`familias/${codigo}`)), miembros: ['leo'] } })
    await vi.waitFor(() => expect(fuera).toHaveBeenCalled())
    soltar()
  })
  await mirando
})

test('de un chat sólo se dice que ya no es suyo a quien no está en el grupo', async () => {
  const id = await guardar({ nombre: 'Se cierra' })
  const sigue = (quien: string) => como(quien, () => sigoDentro(`celula:${id}`))
  expect([await sigue('ana'), await sigue('luis')]).toEqual([true, false])
  await como('marta', async () => borrarCelula((await todasLasCelulas()).find(celula => celula.id === id)!))
  expect(await sigue('ana')).toBe(false)
})

test('quien fue sacado no hace otra familia con su código cuando ya no queda nadie', async () => {
  const familia = await como('leo', () => crearFamilia('Soto'))
  await como('eva', () => unirmeAFamilia(familia.codigo))
  await como('leo', () => quitarDeFamilia(familia, 'eva'))
  await como('leo', () => salirDeFamilia(familia))
  expect(await como('leo', () => misFamilias())).not.toContainEqual(
    expect.objectContaining({ codigo: familia.codigo }),
  )
  for (const quien of ['eva', 'ana'])
    await expect(como(quien, () => unirmeAFamilia(familia.codigo))).rejects.toThrow()
})

test('las células de la reunión por invitación las lleva quien va a ella', async () => {
  await sembrar({ 'moderadores/luis': { permisos: { crear: true } } })
  await guardar({ nombre: 'Privada', com: 'semanal' })
  const ve = (quien: string) =>
    como(quien, async () => (await todasLasCelulas()).some(({ nombre }) => nombre === 'Privada'))
  expect([await ve('marta'), await ve('luis')]).toEqual([true, false])
  expect(await como('luis', async () => (await todasLasCelulas()).length)).toBeGreaterThan(0)
})

test('del reto se sabe cuántos están y cuántos cumplieron hoy', async () => {
  await sembrar({ 'retos/r1': { titulo: 'Orar', detalle: '', inicio: '2999-01-01', dias: 21, creado: 1 } })
  const [reto] = await como('ana', () => listarRetos())
  await como('eva', () => marcarDiaDeReto(reto))
  await como('ana', () => marcarDiaDeReto(reto, 4))
  expect(await como('ana', () => marcarDiaDeReto(reto, 3))).toEqual([3, 4])
  expect(await como('ana', () => leerMarcas('r1', '4'))).toEqual({ mias: [3, 4], cuantos: 2, hoy: 1 })
  expect(await como('ana', () => marcarDiaDeReto(reto, 4, false))).toEqual([3])
})

test('cada uno dice si va, sin pisar a los demás', async () => {
  await sembrar({ 'eventos/e1': { titulo: 'Vigilia', cuando: Date.now() + 9e6, van: {} } })
  const van = () => como('leo', async () => (await proximosEventos())[0].van)
  const [evento] = await como('ana', () => proximosEventos())
  await como('ana', () => voy(evento, true))
  await como('eva', () => voy(evento, true))
  expect(await van()).toEqual({ ana: 'Ana', eva: 'Eva' })
  await como('ana', () => voy(evento, false))
  expect(await van()).toEqual({ eva: 'Eva' })
})
