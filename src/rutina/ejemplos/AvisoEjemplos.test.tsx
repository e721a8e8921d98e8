import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import { BLOQUES_DE_EJEMPLO } from '../../documento/documento.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { leerDocumento, reemplazarDocumento } from '../../documento/usarDocumento.ts'
import { AvisoEjemplos } from './AvisoEjemplos.tsx'

const ejemplos = BLOQUES_DE_EJEMPLO.map(
  ([nombre, hora, porque], i) =>
    ({ id: `e${i}`, nombre, hora, porque, dias: [1], activo: true, timbre: 'campana' }) as BloqueRutina,
)
const mio = { ...ejemplos[0], id: 'mio', hora: '04:30' }
const pintar = (rutina: BloqueRutina[], prueba?: string) => {
  reemplazarDocumento(completarDatos({ rutina }))
  return render(
    <AvisoEjemplos datos={leerDocumento()} prueba={prueba} onVerTutorial={() => {}} onCrear={() => {}} />,
  )
}
afterEach(() => {
  cleanup()
  localStorage.clear()
})

test('las alarmas de ejemplo se quitan si la persona quiere, y las suyas se quedan', async () => {
  let responder = false
  addEventListener('pradelo:confirmar', ({ detail }) => detail.responder(responder))
  pintar([...ejemplos, mio])
  screen.getByText('10 alarmas de ejemplo que no creaste tú')
  fireEvent.click(screen.getByText('Quitarlas'))
  await Promise.resolve()
  expect(leerDocumento().rutina).toHaveLength(11)
  responder = true
  fireEvent.click(screen.getByText('Quitarlas'))
  await expect.poll(() => leerDocumento().rutina.map(({ id }) => id)).toEqual(['mio'])
})

test.each<[string, BloqueRutina[], string | undefined, string | null]>([
  ['dos ejemplos ya son suyos', ejemplos.slice(0, 2), undefined, null],
  ['sin ninguna alarma', [], undefined, 'Crear una es un minuto: una tarea con hora suena como alarma.'],
  [
    'sin ninguna, con la de prueba por sonar',
    [],
    '10:05',
    'Te dejamos una de prueba hoy a las 10:05, para que oigas cómo suena. Crear la tuya es un minuto:',
  ],
])('%s', (_caso, rutina, prueba, texto) => {
  const { container } = pintar(rutina, prueba)
  if (texto) screen.getByText(texto)
  else expect(container.textContent).toBe('')
})
