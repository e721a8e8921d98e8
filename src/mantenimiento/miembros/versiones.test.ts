/*
 * Checks how versions are compared, what each person is told to do about theirs, and the WhatsApp
 * message that follows from it.
 */
import { expect, test } from 'vitest'
import { compararVersiones, vigenteDe } from '../version/vigente.ts'
import { mensajeParaActualizar } from './escribirle.ts'
import { queLeFalta, type VersionDeMiembro } from './versiones.ts'

// Parts compare as whole numbers, so 09 is 9: above 1, below 10. Missing or unreadable parts count
// as 0.
test.each([
  ['9.09', '9.1', 1],
  ['9.09', '9.10', -1],
  ['7.19', '7.19.0', 0],
  ['8', '8.0.0', 0],
  ['9.beta', '9', 0],
])('%s frente a %s', (una, otra, signo) => expect(Math.sign(compararVersiones(una, otra))).toBe(signo))

/**
 * Package 122 falls below the minimum of 125 and needs a reinstall; 130 does not.
 */
const vigente = { version: '9.10', apk: 130, apkMinimo: 125 }
const suya = (cambios: Partial<VersionDeMiembro>): VersionDeMiembro => ({
  ...{ uid: 'ana', persona: 'Ana', version: '9.10', nativo: 130, cuando: 1, origen: 'apk' },
  ...cambios,
})

// The package is checked before the version number, except when it is 0 or the origin is web.
test.each([
  ['la última', suya({}), 'al-dia'],
  ['una más nueva que la publicada', suya({ version: '9.11' }), 'al-dia'],
  ['una anterior', suya({ version: '9.09' }), 'actualizar'],
  ['un paquete que ya no sirve', suya({ nativo: 122 }), 'instalar'],
  ['el mismo número en el navegador, que no lleva paquete', suya({ nativo: 122, origen: 'web' }), 'al-dia'],
  ['un paquete sin número', suya({ nativo: 0 }), 'al-dia'],
  ['nada que conste', undefined, 'no-se'],
])('a quien tiene %s: %#', (_que, version, estado) => expect(queLeFalta(version, vigente)).toBe(estado))

test('si no se sabe cuál es la última, no se juzga a nadie', () => {
  expect(vigenteDe({})).toBeNull()
  expect(queLeFalta(suya({}), vigenteDe({}))).toBe('no-se')
})

test('el mensaje dice lo que de verdad tiene que hacer cada uno', () => {
  // Both sides say 9.10 because only the package is too old, which is what selects the reinstall
  // text.
  expect(mensajeParaActualizar(' Ana María ', suya({ nativo: 122 }), vigente)).toMatch(
    /^¡Hola, Ana! 🙏 Tienes Pradelo 9\.10 y ya salió la 9\.10, .+instálala encima .+\/descargar\n\nDios te bendiga/,
  )
  // Without a latest version, the part announcing it is left out.
  expect(mensajeParaActualizar('', undefined, null)).toMatch(
    /^¡Hola, hermano! 🙏 Tu Pradelo no está al día, con/,
  )
})
