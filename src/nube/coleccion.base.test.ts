import { expect, test } from 'vitest'
import { forma, numero, numeroSiHay, textoSiHay, unoDe } from '../shell/forma.ts'
import { deCadaUno } from '../shell/formaDeDentro.ts'
import { coleccion } from './coleccion.ts'
import { conBase, conPerfil } from './pruebas/conBase.ts'

const CUENTA = forma({
  van: numero,
  nota: textoSiHay(20),
  fase: unoDe('juega', 'fin'),
  dias: deCadaUno(numeroSiHay),
})
const NUEVA = { van: 0, fase: 'juega', dias: {} } as const
const CUENTAS = coleccion(CUENTA, 'usuarios/ana/respaldo')
const AJENAS = coleccion(CUENTA, 'usuarios/eva/respaldo')

const { como, leer } = await conBase(conPerfil('ana', 'eva'))

test('dos cambios a la vez cuentan los dos, y lo que puso una versión más nueva se queda', () =>
  como('ana', async () => {
    const sumar = () =>
      CUENTAS.cambiar('rutina', cuenta => cuenta && { ...cuenta, van: cuenta.van + 1, nota: '' })
    await CUENTAS.cambiar('rutina', (_antes, transaccion, sitio) => {
      transaccion.set(sitio, { van: 5, nota: 'se quita', fase: 'desempate', nuevo: 'de mañana' })
      return undefined
    })
    await Promise.all([sumar(), sumar()])
    expect(await leer('usuarios/ana/respaldo/rutina')).toEqual({
      van: 7,
      fase: 'desempate',
      nuevo: 'de mañana',
    })
    expect(await CUENTAS.uno('rutina')).toMatchObject({ id: 'rutina', van: 7, fase: 'juega' })

    await CUENTAS.cambiar('rutina', () => undefined)
    expect(await CUENTAS.lista(({ where }) => [where('van', '>', 6)])).toHaveLength(1)
    await CUENTAS.cambiar('rutina', () => null)
    await CUENTAS.cambiar('rutina', () => null)
    expect([await CUENTAS.uno('rutina'), await CUENTAS.cuantos()]).toEqual([null, 0])
  }))

/** No corre: lo mira `tsc`, que falla si compilara. */
void (() =>
  // @ts-expect-error Un campo mal escrito no se guardaría.
  CUENTAS.cambiar('rutina', cuenta => cuenta && { ...cuenta, ban: 1 }))

test('lo que se junta desde dos aparatos queda junto', async () => {
  const marcar = (aparato: string, dia: string) =>
    como(aparato, () => CUENTAS.juntar('bandeja', { dias: { [dia]: 1 } }))
  await Promise.all([marcar('ana', 'lunes'), marcar('ana@tableta', 'martes')])
  expect(await leer('usuarios/ana/respaldo/bandeja')).toEqual({ dias: { lunes: 1, martes: 1 } })
})

test('quien sigue algo lo ve cambiar; si la base se lo niega, no ve nada, y leerlo falla', () =>
  como('ana', async () => {
    const visto: unknown[] = []
    const llega = () => new Promise(seguir => (avisar = seguir))
    let avisar = (_: unknown) => {}
    const anotar = (valor: unknown) => avisar(visto.push(valor))

    let sigue = llega()
    const dejar = CUENTAS.seguir('cambio', cuenta => anotar(cuenta?.van))
    await sigue
    sigue = llega()
    await CUENTAS.cambiar('cambio', () => ({ ...NUEVA, van: 1 }))
    await sigue
    dejar()
    sigue = llega()
    AJENAS.seguirLista(() => [], anotar)
    await sigue
    expect(visto).toEqual([undefined, 1, []])
    await expect(AJENAS.lista()).rejects.toThrow(/permission/i)
  }))
