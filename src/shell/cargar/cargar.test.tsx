import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { pregunta, usarPregunta } from './pregunta.ts'
import { usarCarga } from './usarCarga.ts'
import { usarEscucha } from './usarEscucha.ts'

afterEach(cleanup)

/** Promesas que la prueba resuelve cuando quiere, por la clave con que se pidieron. */
function aplazadas<T>() {
  const pedidas: Record<string, PromiseWithResolvers<T>[]> = {}
  return {
    pedir(clave: string) {
      const pedida = Promise.withResolvers<T>()
      pedidas[clave] = [...(pedidas[clave] ?? []), pedida]
      return pedida.promise
    },
    responder: (clave: string, valor: T) => act(async () => pedidas[clave].at(-1)?.resolve(valor)),
    fallar: (clave: string, error: unknown) => act(async () => pedidas[clave].at(-1)?.reject(error)),
  }
}

test('al cambiar de persona no asoma la anterior, ni su respuesta tardía', async () => {
  const perfiles = aplazadas<string>()
  const { result, rerender } = renderHook(({ uid }) => usarCarga(() => perfiles.pedir(uid), [uid]), {
    initialProps: { uid: 'ana' },
  })
  await perfiles.responder('ana', 'Ana')
  expect(result.current).toMatchObject({ fase: 'lista', valor: 'Ana' })

  rerender({ uid: 'luis' })
  expect(result.current).toMatchObject({ fase: 'cargando' })
  rerender({ uid: 'eva' })
  expect(result.current).toMatchObject({ fase: 'cargando' })
  await perfiles.responder('eva', 'Eva')
  await perfiles.responder('luis', 'Luis')
  expect(result.current).toMatchObject({ fase: 'lista', valor: 'Eva' })
})

test('lo que se hace con una carga es lo mismo en cada pintada: un efecto que lo usa no empieza de nuevo', async () => {
  const traer = async (uid: string) => uid
  const perfilDe = pregunta(traer, { dura: 1000 })
  const { result, rerender } = renderHook(() => {
    const { repetir, cambiar } = usarCarga(() => traer('ana'), [])
    return [repetir, cambiar, usarPregunta(perfilDe, 'ana').repetir]
  })
  const antes = result.current
  await act(async () => rerender())
  expect(result.current.map((una, i) => una === antes[i])).toEqual([true, true, true])
})

test('repetir tras un fallo vuelve a cargar; con la lista a la vista, la conserva hasta que llega la nueva', async () => {
  const listas = aplazadas<string[]>()
  const { result } = renderHook(() => usarCarga(() => listas.pedir('amigos'), []))
  await listas.fallar('amigos', new Error('sin-conexion'))
  expect(result.current).toMatchObject({ fase: 'fallo', error: new Error('sin-conexion') })

  act(() => result.current.repetir())
  expect(result.current.fase).toBe('cargando')
  await listas.responder('amigos', ['Ana'])
  act(() => result.current.cambiar(lista => [...lista, 'Luis']))
  expect(result.current.valor).toEqual(['Ana', 'Luis'])

  act(() => result.current.repetir())
  expect(result.current.valor).toEqual(['Ana', 'Luis'])
  await listas.responder('amigos', ['Eva'])
  expect(result.current.valor).toEqual(['Eva'])
})

test.each([
  ['al momento', (soltar: () => void) => soltar],
  ['con una promesa', async (soltar: () => void) => soltar],
])('quien responde %s cómo soltarlo, queda suelto; lo que avisa tarde no se ve', async (_caso, responder) => {
  const avisar: Record<string, (mensaje: string) => void> = {}
  const soltar = vi.fn()
  const { result, rerender, unmount } = renderHook(
    ({ canal }) =>
      usarEscucha<string>(
        aviso => {
          avisar[canal] = aviso
          return responder(() => soltar(canal))
        },
        [canal],
      ),
    { initialProps: { canal: 'voz' } },
  )
  expect(result.current.fase).toBe('cargando')
  act(() => avisar.voz('hola'))
  act(() => avisar.voz('hola otra vez'))
  expect(result.current.valor).toBe('hola otra vez')

  rerender({ canal: 'oracion' })
  expect(result.current.fase).toBe('cargando')
  act(() => avisar.voz('tarde'))
  expect(result.current.fase).toBe('cargando')

  // Cerrar antes de que la promesa responda también suelta.
  await act(async () => unmount())
  expect(soltar.mock.calls).toEqual([['voz'], ['oracion']])
})

test('una escucha que no llega a empezar es un fallo', async () => {
  const { result } = renderHook(() => usarEscucha(() => Promise.reject(new Error('sin-cuenta')), []))
  await act(async () => {})
  expect(result.current).toEqual({ fase: 'fallo', error: new Error('sin-cuenta') })
})
