import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { nube } from './nube/nube.ts'
import { conBase, conPerfil } from './nube/pruebas/conBase.ts'
import { NOTA } from './personas/muro/notas.ts'
import type { Forma } from './shell/forma.ts'

/** Quién escribe cada forma, dónde, y lo que en ella no puede ser cualquier cosa. */
const FORMAS: Record<string, [forma: Forma<object>, quien: string, ruta: string, mas?: object]> = {
  NOTA: [NOTA, 'ana', 'notas/n1'],
}

const { como } = await conBase(conPerfil('ana'))
const firmado = { uid: 'ana', usuario: 'ana' }

test.each(Object.entries(FORMAS))(
  'lo más largo de %s lo admiten las reglas',
  async (_, [forma, ...donde]) => {
    const [quien, ruta, mas] = donde
    const suyo = 'uid' in forma.lleno ? firmado : {}
    const documento = forma.escribir({ ...forma.lleno, ...suyo, ...mas })
    await como(quien, async () => {
      const { bd, doc, getDoc, setDoc } = await nube()
      await setDoc(doc(bd, ruta), documento)
      expect(forma.escribir(forma.leer((await getDoc(doc(bd, ruta))).data()))).toEqual(documento)
    })
  },
)

test('toda forma está en la lista', () => {
  const archivos = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(ruta =>
    ruta.endsWith('.ts'),
  )
  const formas = archivos.flatMap(ruta =>
    [...readFileSync(`src/${ruta}`, 'utf8').matchAll(/^(?:export )?const (\w+) = forma\(/gm)].map(
      ([, nombre]) => nombre,
    ),
  )
  expect(Object.keys(FORMAS).sort()).toEqual(formas.sort())
})
