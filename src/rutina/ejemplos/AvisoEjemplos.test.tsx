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
const pintar = (rutina: BloqueRutina[], esperaLaPrueba = false) => {
  reemplazarDocumento(completarDatos({ rutina }))
  return render(
    <AvisoEjemplos
      datos={leerDocumento()}
      esperaLaPrueba={esperaLaPrueba}
      onVerTutorial={() => {}}
      onCrear={() => {}}
    />,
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

test.each<[string, BloqueRutina[], boolean, string | null]>([
  ['dos ejemplos ya son suyos', ejemplos.slice(0, 2), false, null],
  ['sin ninguna alarma', [], false, 'Todavía no tienes ninguna alarma tuya'],
  ['sin ninguna, con la de prueba por sonar', [], true, null],
])('%s', (_caso, rutina, esperaLaPrueba, texto) => {
  const { container } = pintar(rutina, esperaLaPrueba)
  if (texto) screen.getByText(texto)
  else expect(container.textContent).toBe('')
})
