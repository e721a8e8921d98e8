/*
 * Exercises the under-18 declaration against an emulator-backed database: declaring it, being
 * refused entry, having it corrected and delivering it late. Calls run as a chosen user through
 * `como`, while `leer` looks at what ended up stored. The tests share one database, so each relies
 * on different seeded people, and the device's memory of a declaration is reset before each one.
 */
import type { Auth } from 'firebase/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { miSolicitudSala, pedirEntrarSala } from '../../comunidad/comunidades/solicitudes.ts'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { confirmadoAqui, confirmarAqui } from './edad.ts'
import {
  comprobarQueEsMayor,
  corregirEdad,
  decirLoApuntado,
  decirQueSoyMenor,
  listarMenores,
  recordarMenorAqui,
  usarMenorAqui,
} from './menores.ts'

const { como, leer } = await conBase({
  ...conPerfil('marta', 'diego', 'laura'),
  'usuarios/rosa': { nombre: 'Rosa', usuario: 'rosa', busca: 'rosa', desde: 1, mayorDeEdad: 1 },
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true, desde: 1 },
  'usuarios/diego/privado/contacto': { whatsapp: '+57300' },
  'comunidad/oracion/miembros/eva': { nombre: 'Eva', usuario: 'eva', desde: 1 },
  'comunidad/oracion/miembros/diego': { nombre: 'Diego', usuario: 'diego', desde: 1 },
})
/**
 * Firebase errors are identified by `code`; plain errors such as «menor-aqui» only have a message.
 */
const fallo = ({ code, message }: Error & { code?: string }) => code ?? message
const entra = (uid: string) => como(uid, () => comprobarQueEsMayor(uid).then(() => 'entra', fallo))
beforeEach(() => usarMenorAqui.setState({ hasta: 0 }))

// Lo que se dice después de salir va por la dirección de la página.
const { host, port } = await como('marta', async () => ((await nube()).auth as Auth).emulatorConfig!)
vi.stubGlobal('location', { origin: `http://${host}:${port}`, hostname: host })
// Wraps the real fetch, so requests still go out but a single one can be made to fail.
vi.stubGlobal('fetch', vi.fn(fetch))

test('quien dijo que es menor deja de pedir y de ser parte, y su cuenta no se abre hasta que lo corrige quien la lleva', async () => {
  await como('diego', () => pedirEntrarSala('si'))
  await como('diego', () => decirQueSoyMenor('diego'))
  // `decirQueSoyMenor` returns without waiting for the write, so the document has to be polled
  // for.
  await expect.poll(() => leer('menores/diego')).toBeDefined()
  expect(await como('diego', miSolicitudSala)).toBeNull()
  expect(await leer('comunidad/oracion/miembros/diego')).toBeUndefined()
  expect(await leer('usuarios/diego/privado/contacto')).toBeUndefined()
  expect(await entra('diego')).toBe('cuenta-de-menor')
  expect(await como('diego', () => corregirEdad('diego').then(() => 'corregida', fallo))).toBe(
    'permission-denied',
  )

  expect(await como('marta', listarMenores)).toMatchObject([{ uid: 'diego' }])
  await como('marta', () => corregirEdad('diego'))
  // También en el teléfono en que lo dijo.
  recordarMenorAqui()
  // The device check now applies, but `corregirEdad` stamped `mayorDeEdad` on diego's profile,
  // which lets him through.
  expect(await entra('diego')).toBe('entra')
})

test('donde alguien dijo que es menor no vale marcar la casilla, y entra quien ya dijo en su cuenta que no lo es', async () => {
  expect(await entra('laura')).toBe('entra')
  confirmarAqui()
  recordarMenorAqui()
  confirmarAqui()
  expect(confirmadoAqui()).toBe(0)
  // Only rosa's profile carries `mayorDeEdad`; laura, who got in before the device remembered, is
  // now refused too.
  expect([await entra('laura'), await entra('nadie'), await entra('rosa')]).toEqual([
    'menor-aqui',
    'menor-aqui',
    'entra',
  ])
})

test('sin conexión, su cuenta se entera cuando vuelve, aunque ya haya salido de ella', async () => {
  await como('eva', () => {
    vi.mocked(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'))
    return decirQueSoyMenor('eva')
  })
  expect(await leer('menores/eva')).toBeUndefined()

  // Signed out, it works from the note in local storage, whose `llave` still lets it write as eva.
  // The automatic retry would only come 30 seconds later.
  await como('', () => decirLoApuntado())
  expect(await leer('menores/eva')).toMatchObject({ en: expect.any(Number) })
  expect(await leer('comunidad/oracion/miembros/eva')).toBeUndefined()
  expect(Object.keys(localStorage).filter(clave => /porDecir/.test(clave))).toEqual([])
})
