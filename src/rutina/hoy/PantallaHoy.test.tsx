import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { RegistroDia } from '../../documento/tipos.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import type { PeticionConfirmacion } from '../../shell/avisos/avisos.ts'
import type { SucesoAgenda } from '../agenda.ts'
import type { Disparo } from '../alarmas/porSonar.ts'
import { celebrarBloque, celebrarDia } from '../frases/celebrar.ts'
import { PantallaHoy, type PropsHoy } from './PantallaHoy.tsx'

vi.mock('../frases/celebrar.ts', () => ({ celebrarDia: vi.fn(), celebrarBloque: vi.fn() }))

const cumplido: RegistroDia = { estado: 'cumplido', momento: 0 }
const cosa = (nombre: string, minuto: number, registro: RegistroDia | null = null) =>
  ({ id: nombre, origen: 'tarea', nombre, minuto, hora: '06:00', duracionMin: 30, registro }) as SucesoAgenda

const onCumplir = vi.fn()
const onSaltar = vi.fn()
const Hoy = (props: Partial<PropsHoy>) => (
  <PantallaHoy
    fecha="2026-03-09"
    esHoy
    ahora={new Date(2026, 2, 9, 6, 10)}
    sucesos={[]}
    ajustes={leerDocumento().ajustes}
    motivos={[]}
    alarma={null}
    logro={null}
    yoInvitado={null}
    onCumplir={onCumplir}
    onSaltar={onSaltar}
    onQuitar={() => {}}
    onDeshacer={() => {}}
    onCambiarDia={() => {}}
    onNuevaTarea={() => {}}
    onEditarTarea={() => {}}
    onRutina={() => {}}
    onVerPorque={() => {}}
    onProbarAlarma={() => {}}
    {...props}
  />
)

beforeEach(() => void vi.useFakeTimers())
/** Contesta a lo que la pantalla pregunte. */
function alPreguntar(si: boolean) {
  const preguntas: string[] = []
  const responder = ({ detail }: CustomEvent<PeticionConfirmacion>) => {
    preguntas.push(detail.texto)
    detail.responder(si)
  }
  addEventListener('pradelo:confirmar', responder, { once: true })
  return preguntas
}

afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.clearAllMocks()
})

test('«Cumplido» se entrega una vez aunque se toque dos, y aunque la pantalla se cierre antes', () => {
  const orar = cosa('Orar', 360)
  const { unmount } = render(<Hoy sucesos={[orar, cosa('Leer', 600)]} />)
  const boton = screen.getByRole('button', { name: 'Cumplido' })
  fireEvent.click(boton)
  fireEvent.click(boton)
  screen.getByText('¡Cumplido!')
  unmount()
  vi.runAllTimers()
  expect(celebrarBloque).toHaveBeenCalledOnce()
  expect(onCumplir.mock.calls).toEqual([[orar]])
})

test('quien toca «Cumplido» y cierra la aplicación enseguida no pierde la marca', () => {
  render(<Hoy sucesos={[cosa('Orar', 360)]} />)
  fireEvent.click(screen.getByRole('button', { name: 'Cumplido' }))
  fireEvent(document, new Event('visibilitychange'))
  expect(onCumplir).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(1000)
  expect(onCumplir).toHaveBeenCalledOnce()
})

test('el día se celebra al completarse: no al abrirlo ya completo ni al volver a él desde otro', () => {
  const antes = [cosa('Orar', 360, cumplido), cosa('Leer', 300)]
  const completo = [cosa('Orar', 360, cumplido), cosa('Leer', 300, cumplido)]
  const { rerender, unmount } = render(<Hoy sucesos={completo} />)
  rerender(<Hoy fecha="2026-03-08" esHoy={false} sucesos={antes} />)
  rerender(<Hoy sucesos={completo} />)
  expect(celebrarDia).not.toHaveBeenCalled()
  unmount()

  const { rerender: repintar } = render(<Hoy sucesos={antes} />)
  repintar(<Hoy sucesos={completo} />)
  expect(celebrarDia).toHaveBeenCalledOnce()
  // Por la mañana el día no se ha acabado.
  expect(screen.getByRole('heading', { name: 'Ya hiciste lo de hoy' })).toBeTruthy()
  repintar(<Hoy sucesos={completo} ahora={new Date(2026, 2, 9, 18)} />)
  expect(screen.getByText('Día completo. Sin fisuras.')).toBeTruthy()
})

test('quien sólo oyó la alarma de prueba no ha completado su día', () => {
  render(<Hoy sucesos={[{ ...cosa('Prueba', 300, cumplido), id: 'alarma-de-prueba' }]} />)
  expect(screen.queryByRole('heading', { name: /Ya hiciste|Día completo/ })).toBeNull()
  expect(celebrarDia).not.toHaveBeenCalled()
})

test('a quien contestó «Empiezo ahora» le sigue corriendo el bloque, y el día se celebra cuando acaba', () => {
  const orar = cosa('Orar', 360, { ...cumplido, empezado: true })
  const { rerender } = render(<Hoy sucesos={[orar]} />)
  expect(screen.getByRole('heading', { name: 'Orar' })).toBeTruthy()
  rerender(<Hoy sucesos={[orar]} ahora={new Date(2026, 2, 9, 6, 30)} />)
  expect(screen.getByRole('heading', { name: 'Ya hiciste lo de hoy' })).toBeTruthy()
  expect(celebrarDia).toHaveBeenCalledOnce()
})

test('mientras se le pregunta algo a quien vuelve, nada aparta el botón del pulgar', () => {
  const arriba = <p>Te invitan</p>
  const { rerender } = render(<Hoy arriba={arriba} vuelta={{ pregunta: <p>¿Te despierto?</p> }} />)
  expect(screen.queryByText('Te invitan')).toBeNull()
  rerender(<Hoy arriba={arriba} />)
  screen.getByText('Te invitan')
})

test('saltar pregunta qué lo impidió, y empieza en blanco cada vez', () => {
  const orar = cosa('Orar', 360)
  render(<Hoy sucesos={[orar]} />)
  const escribir = (excusa: string) => {
    fireEvent.click(screen.getByRole('button', { name: 'Saltar Orar' }))
    const campo = screen.getByLabelText<HTMLTextAreaElement>('¿qué te lo impidió?')
    expect(campo.value).toBe('')
    fireEvent.change(campo, { target: { value: excusa } })
  }
  escribir('Me quedé dormido')
  fireEvent.click(screen.getByRole('button', { name: 'Cancelar' }))
  escribir('  Enfermé. ')
  fireEvent.click(screen.getByRole('button', { name: 'Saltarlo' }))
  expect(onSaltar.mock.calls).toEqual([[orar, 'Enfermé.']])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('lo que se salta pasada la medianoche es lo del día en que se abrió la pregunta', () => {
  const alDiaSiguiente = vi.fn()
  const { rerender } = render(<Hoy sucesos={[cosa('Orar', 360)]} />)
  fireEvent.click(screen.getByRole('button', { name: 'Saltar Orar' }))
  rerender(<Hoy fecha="2026-03-10" sucesos={[cosa('Orar', 360)]} onSaltar={alDiaSiguiente} />)
  fireEvent.click(screen.getByRole('button', { name: 'Saltarlo' }))
  expect(onSaltar).toHaveBeenCalledOnce()
  expect(alDiaSiguiente).not.toHaveBeenCalled()
})

test('si mientras tanto se contesta en su alarma, ya no se pregunta por qué se salta', () => {
  const { rerender } = render(<Hoy sucesos={[cosa('Orar', 360)]} />)
  fireEvent.click(screen.getByRole('button', { name: 'Saltar Orar' }))
  rerender(<Hoy sucesos={[cosa('Orar', 360, cumplido)]} />)
  rerender(<Hoy sucesos={[cosa('Orar', 360)]} />)
  expect(screen.queryByRole('dialog')).toBeNull()
})

test.each(['Cumplido', 'Marcar Orar como cumplido'])(
  'antes de su hora, «%s» pregunta: marcarla deja a alguien sin alarma',
  async boton => {
    render(<Hoy sucesos={[cosa('Orar', 420)]} />)
    for (const si of [false, true]) {
      const preguntas = alPreguntar(si)
      fireEvent.click(screen.getByRole('button', { name: boton }))
      await vi.advanceTimersByTimeAsync(1000)
      expect(preguntas).toEqual(['¿Ya lo hiciste? Entonces no sonará.'])
      expect(onCumplir).toHaveBeenCalledTimes(si ? 1 : 0)
    }
  },
)

test('en un día por venir no hay nada que marcar: sólo se puede quitar de ese día', () => {
  const onQuitar = vi.fn()
  const orar = cosa('Orar', 300)
  render(<Hoy fecha="2026-03-10" esHoy={false} sucesos={[orar]} onQuitar={onQuitar} />)
  expect(screen.queryByRole('button', { name: /Marcar|Saltar/ })).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: /Este día no/ }))
  expect(onQuitar).toHaveBeenCalledWith(orar)
})

test('las compartidas se pueden ver aparte, y así siguen; un día sin ninguna se ve todo', () => {
  const sucesos = [cosa('Orar', 600), cosa('Caminar', 660)]
  const conFiltro = { sucesos, esCompartida: ({ nombre }: SucesoAgenda) => nombre === 'Caminar' }
  const enLista = () => screen.getAllByRole('button', { name: /^Editar/ }).map(boton => boton.textContent)
  render(<Hoy {...conFiltro} />)
  fireEvent.click(screen.getByRole('button', { name: 'Individuales' }))
  expect(enLista()).toEqual([expect.stringContaining('Orar')])
  fireEvent.click(screen.getByRole('button', { name: 'Compartidas' }))
  cleanup()
  render(<Hoy {...conFiltro} />)
  expect(enLista()).toEqual([expect.stringContaining('Caminar')])
  cleanup()
  render(<Hoy sucesos={sucesos} />)
  expect(enLista()).toHaveLength(2)
  localStorage.clear()
})

test.each([
  ['con lo que tocaba cumplido', { tareasHoy: true, contandoHoy: true }, 'hoy ya cumplida'],
  ['si falta algo de lo que tocaba', { contandoHoy: true }, 'contando hoy, que aún no está cumplido'],
  ['sin nada cumplido', {}, 'hoy todavía no'],
])('la racha dice si hoy está en la cuenta, también mirando otro día: %s', async (_caso, como, dice) => {
  render(<Hoy esHoy={false} sucesos={[cosa('orar', 360)]} racha={400} {...como} />)
  expect(await screen.findByText(`Racha de tus alarmas y tareas: 400 días seguidos, ${dice}`)).toBeTruthy()
})

test('quien oró sin el teléfono lo marca después, también los primeros días, que no hay lista', () => {
  const orar = { ...cosa('Orar', 300), categoria: 'fe' } as SucesoAgenda
  const camino = { dia: 1, mananas: 0, semana: [] }
  render(<Hoy sucesos={[orar]} camino={camino} />)
  fireEvent.click(screen.getByRole('button', { name: 'Cumplido' }))
  vi.runAllTimers()
  expect(onCumplir).toHaveBeenCalledWith(orar)
})

test('los que se levantan al devocional no están la víspera de otra reunión', () => {
  const reunion = { corro: () => <p>doce</p>, leer: null, onEntrar() {}, onAhoraNo() {} }
  const vispera = (sala: string) => {
    const suceso = { ...cosa('Orar', 300), sala }
    const alarma = { suceso, fecha: '2026-03-10', momento: +new Date(2026, 2, 10, 5) } as Disparo
    render(<Hoy ahora={new Date(2026, 2, 9, 21)} alarma={alarma} reunion={reunion} />)
    const estan = screen.queryByText('doce') !== null
    cleanup()
    return estan
  }
  expect(['devocional-madrugada', 'oracion-ayuno'].map(vispera)).toEqual([true, false])
})

test('quien ya está en la reunión sólo puede volver a ella; quien no, entra o dice que no', () => {
  const sinAlarma = { ...cosa('Orar', 360), sala: 'devocional-madrugada' }
  const botones = (estaDentro: boolean, suya: boolean) => {
    const reunion = { corro: () => null, leer: null, onEntrar() {}, onAhoraNo() {}, estaDentro }
    render(
      suya ? <Hoy sucesos={[sinAlarma]} reunion={reunion} /> : <Hoy reunion={{ ...reunion, sinAlarma }} />,
    )
    const hay = ['Volver a la sala', 'Entrar', 'Cumplido', 'Lo salto', 'Ahora no'].filter(name =>
      screen.queryByRole('button', { name }),
    )
    cleanup()
    return hay
  }
  expect(botones(false, true)).toEqual(['Entrar', 'Cumplido', 'Lo salto'])
  expect(botones(false, false)).toEqual(['Entrar', 'Ahora no'])
  expect(botones(true, true)).toEqual(['Volver a la sala'])
  expect(botones(true, false)).toEqual(['Volver a la sala'])
})

test('la noche en que espera una alarma se ofrece velarla, cuente Hoy lo que cuente', () => {
  const alarma = {
    suceso: cosa('Orar', 300),
    fecha: '2026-03-10',
    momento: +new Date(2026, 2, 10, 5),
  } as Disparo
  const seOfrece = (hora: number, sucesos: SucesoAgenda[]) => {
    render(<Hoy ahora={new Date(2026, 2, 9, hora)} sucesos={sucesos} alarma={alarma} />)
    const fila = screen.queryByRole('button', { name: /^Dejarla velando.*la alarma no suena/ })
    cleanup()
    return fila !== null
  }
  const correr = cosa('Correr', 360)
  expect(seOfrece(21, [cosa('Correr', 360, cumplido)])).toBe(true)
  expect(seOfrece(21, [correr])).toBe(true)
  expect(seOfrece(21, [correr, cosa('Leer', 21 * 60)])).toBe(true)
  expect(seOfrece(21, [])).toBe(true)
  expect(seOfrece(12, [correr])).toBe(false)
})
