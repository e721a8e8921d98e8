/*
 * Reads a stored report as two moderators, to check both what leerFallo returns and whom the
 * database rules let in.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { leerFallo } from './leerFallo.ts'

const FOTO = 'data:image/jpeg;base64,/9j/AAAA'
const { como } = await conBase({
  ...conPerfil('duena', 'ana'),
  'moderadores/duena': { dueno: true },
  'moderadores/ana': { permisos: ['informes'] },
  'fallos/f1': { texto: 'No suena', parte: 'Android 14', cuando: 1 },
  'fallos/f1/capturas/0': { imagen: FOTO },
  // Un dibujo hecho de código.
  'fallos/f1/capturas/1': { imagen: 'data:image/svg+xml;base64,AAAA' },
})

test('lo que traía un fallo lo lee quien lleva la aplicación, y nadie más', async () => {
  // Two captures are asked for and both exist, but the SVG is filtered out by its type.
  expect(await como('duena', () => leerFallo('f1', 2))).toEqual({ parte: 'Android 14', capturas: [FOTO] })
  // The 'informes' permission is not enough, even with no captures requested.
  await expect(como('ana', () => leerFallo('f1', 0))).rejects.toThrow()
})
