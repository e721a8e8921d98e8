/*
 * Checks the cloud copy of the progress against a test database, with two people, ana and eva,
 * taking turns. The tests must run in order, since each builds on what the earlier ones left in
 * the cloud.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { ponerAlDia, subirSiToca } from './copia.ts'
import { cambiarProgreso, leerProgreso } from './progreso.ts'
import { registrarLeccion } from './reglas.ts'

const { como, leer } = await conBase(conPerfil('ana', 'eva'))
const CLAVE = 'usuarios/ana/escuela/progreso'

/**
 * Fetching as eva makes the last fetch hers, so ana's next call goes to the cloud even within the
 * same minute. Clearing the local storage then stands for a new phone.
 */
async function otroTelefono() {
  await como('eva', () => ponerAlDia('eva', { otraVez: true }))
  localStorage.clear()
}

async function aprender(id: string) {
  cambiarProgreso(antes => registrarLeccion(antes, id, [true], '2025-03-03'))
  // Guardar ya empezó a subirlo.
  await import('./copia.ts')
  // Joins the upload already under way or starts one, so the cloud can be read straight
  // afterwards.
  await subirSiToca()
}
const hechas = (progreso: object | undefined = leerProgreso()) =>
  Object.keys((progreso as ReturnType<typeof leerProgreso>).hechas)
    .sort()
    .join()

test('lo aprendido en cada teléfono llega a los demás, también lo de antes de entrar', async () => {
  await como('ana', () => aprender('1.1'))
  expect(hechas(await leer(CLAVE))).toBe('1.1')

  await otroTelefono()
  // Without an account nothing is uploaded, so the cloud still has only 1.1 until ana comes in.
  await como('', () => aprender('1.2'))
  expect(hechas(await leer(CLAVE))).toBe('1.1')
  await como('ana', async () => {
    await ponerAlDia('ana')
    await aprender('1.3')
  })

  await otroTelefono()
  await como('ana', () => ponerAlDia('ana'))
  expect(hechas()).toBe('1.1,1.2,1.3')
})

test('quien entra en el teléfono de otra persona no se lleva lo suyo, y nadie más lo lee', async () => {
  await como('eva', async () => {
    await ponerAlDia('eva')
    expect(hechas()).toBe('')
    await aprender('2.1')
  })
  expect(hechas(await leer(CLAVE))).toBe('1.1,1.2,1.3')
  await como('ana', () => ponerAlDia('ana'))
  expect(hechas()).toBe('1.1,1.2,1.3')
  const { coleccion } = await import('../../nube/coleccion.ts')
  const { COPIA_ESCUELA } = await import('./copia.ts')
  // Reads ana's path directly while signed in as eva, so the refusal has to come from the
  // database.
  const deAna = coleccion(COPIA_ESCUELA, 'usuarios/ana/escuela', { alDia: true })
  await expect(como('eva', () => deAna.uno('progreso'))).rejects.toThrow(/permission/i)
})

test('lo que no se pudo subir sube al volver a entrar', async () => {
  await como('eva', async entrar => {
    await ponerAlDia('eva')
    // La base niega lo de otra persona.
    await entrar('ana')
    // The connection is ana's but the app believes it is eva, so the database rejects the upload.
    usarCuenta.setState({ uid: 'eva' }, true)
    await expect(aprender('2.2')).rejects.toThrow(/permission/i)
  })
  // 2.2 stayed on the phone; its upload was never noted as done, so the next entry sends it.
  expect(hechas(await leer('usuarios/eva/escuela/progreso'))).toBe('2.1')
  await como('eva', () => ponerAlDia('eva'))
  expect(hechas(await leer('usuarios/eva/escuela/progreso'))).toBe('2.1,2.2')
})
