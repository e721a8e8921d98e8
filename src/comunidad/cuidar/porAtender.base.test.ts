/*
 * Runs the counts of pending decisions against a test database as four people with different
 * permissions, and compares the petition count with what the list shows. The same seeded records
 * serve both tests, so adding one can change several expected numbers.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { permisosDeHoy } from '../../personas/cuenta/moderar.ts'
import { listarPeticiones } from '../peticiones/peticiones.ts'
import { lasQueEsperan } from '../peticiones/usarPeticiones.ts'
import { contarLoQueEspera } from './porAtender.ts'

const ANO = 365 * 86_400_000
const peticion = (mas: object) => ({ com: 'voz', texto: 'x', riesgo: false, estado: 'publicada', ...mas })
/**
 * For the owner, the two reports are on one note and count as 1. Three petitions are pending. Of
 * the applications, a, b and c wait: c was approved a year ago and never looked at again, while d
 * was reviewed today and e rejected.
 */
const { como } = await conBase({
  ...conPerfil('duena', 'iris', 'max', 'eva'),
  'moderadores/duena': { dueno: true },
  'moderadores/iris': { permisos: { peticiones: true } },
  'moderadores/max': { permisos: { borrar: true } },
  'peticiones/1': peticion({}),
  'peticiones/2': peticion({ estado: 'pendiente' }),
  'peticiones/3': peticion({ estado: 'pendiente', com: 'semanal' }),
  'peticiones/4': peticion({ estado: 'pendiente', riesgo: true }),
  'notas/n1': { uid: 'eva', nombre: 'Eva', usuario: 'eva', texto: 'Hola', momento: 1 },
  'denuncias/d1': { nota: 'n1', de: 'iris', motivo: '', cuando: new Date(1) },
  'denuncias/d2': { nota: 'n1', de: 'max', motivo: '', cuando: new Date(2) },
  'postulaciones/a': { estado: 'pendiente', en: 1 },
  'postulaciones/b': { estado: 'entrevista', en: 2 },
  'postulaciones/c': { estado: 'aprobada', en: 3, decididaEn: Date.now() - ANO },
  'postulaciones/d': { estado: 'aprobada', en: 4, decididaEn: Date.now() - 2 * ANO, revisadaEn: Date.now() },
  'postulaciones/e': { estado: 'rechazada', en: 5 },
  'solicitudesRacha/eva_voz': { uid: 'eva', com: 'voz', estado: 'pendiente', cuando: 1 },
  'solicitudesRacha/max_voz': { uid: 'max', com: 'voz', estado: 'aprobada', cuando: 1 },
})

test.each([
  ['duena', { denuncias: 1, peticiones: 3, moderadores: 3, rachas: 1 }],
  ['iris', { peticiones: 1 }],
  ['max', { denuncias: 1 }],
  ['eva', {}],
])('a %s se le cuenta lo que puede decidir, y nada más', async (quien, esperan) => {
  const cuentas = await como(quien, async () => {
    const cuentas: Record<string, number> = {}
    const permisos = await permisosDeHoy()
    // Eva gets no counts at all, so her record stays empty.
    if (permisos)
      await contarLoQueEspera(permisos, quien === 'duena', (que, cuantos) => {
        cuentas[que] = cuantos
      })
    return cuentas
  })
  // Compares the whole record, so a count reported to someone who cannot decide on it also fails.
  expect(cuentas).toEqual(esperan)
})

test('las peticiones contadas son las que salen en la lista', async () => {
  const deTodos = await como('iris', () => listarPeticiones('voz', true))
  // Petition 3 belongs to another community and 4 is marked `riesgo`, which leaves 2, matching the
  // 1 counted for iris.
  expect(lasQueEsperan({ modera: true, deTodos }).map(({ id }) => id)).toEqual(['2'])
})
