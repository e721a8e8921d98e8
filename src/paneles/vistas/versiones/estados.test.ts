/*
 * Checks how members are sorted into update states and what the group message tells each of them.
 * Every fixture starts from someone fully up to date and overrides only the fields a case is
 * about, so a changed result comes from those fields alone. The last test runs one list through
 * ordering, message and count.
 */
import { expect, test } from 'vitest'
import type { VersionDeMiembro } from '../../../mantenimiento/miembros/versiones.ts'
import { atrasado, estadoDeVersion, mensajeParaElGrupo, miembrosDe, porVersion } from './estados.ts'

const vigente = { version: '9.10', apk: 130, apkMinimo: 115 }
const suya = (cambios: Partial<VersionDeMiembro>): VersionDeMiembro => ({
  ...{ uid: 'ana', persona: 'Ana', version: '9.10', nativo: 130, cuando: 1, telefono: '', origen: 'apk' },
  ...cambios,
})

test.each([
  ['un paquete que ya no recibe mejoras, aunque el código sea el último', { nativo: 110 }, 'reinstalar'],
  ['el código anterior', { version: '9.09' }, 'codigo'],
  ['el código anterior y el paquete anterior', { version: '9.09', nativo: 120 }, 'codigo'],
  ['el último código y el paquete anterior', { nativo: 120 }, 'apk'],
  ['todo lo último', {}, 'al-dia'],
  ['la página: no lleva paquete, aunque apunte el suyo', { nativo: 110, origen: 'web' as const }, 'al-dia'],
  ['nada que conste', { version: '' }, 'codigo'],
])('a quien lleva %s: %#', (_que, cambios, estado) =>
  expect(estadoDeVersion(suya(cambios), vigente)).toBe(estado),
)

test('sin saber cuál es la última nadie está al día ni atrasado', () => {
  // With null instead of a current version the state stays undefined, and atrasado needs a defined
  // state.
  const [ana] = miembrosDe([suya({ version: '1.0' })], null)
  expect(ana.estado).toBeUndefined()
  expect(atrasado(ana)).toBe(false)
})

test('primero a quien más le falta, y el mensaje al grupo dice qué le toca a cada uno', () => {
  const todas = [
    suya({ persona: 'rosa méndez', cuando: 5 }),
    suya({ persona: '', version: '9.09', cuando: 1 }),
    suya({ persona: 'Leo', version: '9.09', cuando: 3 }),
    suya({ persona: 'Tomás', version: '', nativo: 100 }),
  ]
  const gente = miembrosDe(todas, vigente)
  expect(gente.map(({ nombre }) => nombre)).toEqual(['Tomás', 'Leo', 'Sin nombre', 'Rosa Méndez'])
  // Rosa is missing because the filter drops whoever is 'al-dia'; Leo precedes the nameless member
  // on cuando, 3 against 1.
  expect(mensajeParaElGrupo(gente.filter(atrasado), '9.10', 'https://ejemplo/descargar')).toContain(
    'a la 9.10* 🙏\n\n• Tomás — reinstalar\n• Leo — abrir y actualizar\n• Sin nombre — abrir y actualizar\n\n',
  )
  expect(porVersion(todas)).toEqual([
    ['9.10', 1],
    ['9.09', 2],
    ['', 1],
  ])
})
