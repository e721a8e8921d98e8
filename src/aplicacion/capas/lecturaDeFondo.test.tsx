import { act, cleanup, render } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { estadoLector, usarLector } from '../../bibliaApp/voz/estado.ts'
import { ponerVozDePrueba } from '../../bibliaApp/voz/pruebas/vozDePrueba.ts'
import { cerrarAlarma, probarAlarma } from '../../rutina/alarmas/sonar.ts'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { AlarmaQueSuena } from './AlarmaQueSuena.tsx'
import { usarLecturaDeFondo } from './lecturaDeFondo.ts'

vi.mock('../../rutina/sonando/PantallaAlarma.tsx', () => ({ PantallaAlarma: () => null }))

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

function Raiz() {
  usarLecturaDeFondo()
  return <AlarmaQueSuena />
}

const sala = {
  canal: 'madrugada',
  nombre: 'Madrugada',
  conVoz: true,
  chatGrande: false,
  quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
}

test('la Biblia calla al entrar en una sala y cuando suena una alarma, y no sigue sola', async () => {
  const voz = ponerVozDePrueba()
  vi.stubGlobal('fetch', async () => Response.json({ c: [['Uno', 'Dos']] }))
  const { reproducir, seguir } = await import('../../bibliaApp/voz/lector.ts')
  render(<Raiz />)
  const callada = () =>
    vi.waitFor(() => expect(estadoLector()).toMatchObject({ activo: true, leyendo: false }))

  await reproducir('PSA', 1)
  expect(voz.ahora()).toBe('Salmos, capítulo 1.')
  act(() => abrirCapa('sala', sala))
  await callada()

  await seguir()
  act(() => cerrarCapa('sala'))
  expect(usarLector.getState().estado.leyendo).toBe(true)
  act(() => probarAlarma())
  await callada()
  act(() => cerrarAlarma())
  expect(voz.ahora()).toBeUndefined()
})
