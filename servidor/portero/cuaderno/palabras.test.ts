import { expect, test } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'
import type { Aviso } from './cuaderno.ts'

test('quien cuida de los miembros escribe a uno de ellos, que puede contestarle; nadie más llega a nadie', async () => {
  const portero = await servirPortero({
    'moderadores/marta': { permisos: { miembros: true } },
    'moderadores/max': { permisos: { peticiones: true, borrar: true } },
    'usuarios/marta': { nombre: 'Marta Ríos' },
    'comunidad/voz/miembros/leo': { nombre: 'Leo' },
    'comunidad/voz/asistencia/rosa': { nombre: 'Rosa' },
    'comunidad/voz/miembros/eva': { nombre: 'Eva' },
    'usuarios/eva/bloqueados/marta': { cuando: 1 },
  })
  const escribe = async (token: string, para: string, texto = 'Te extrañamos') =>
    (await portero.pedir('/buzon/palabra', { token, para, texto })).estado
  const buzon = async (token: string): Promise<Aviso[]> =>
    (await portero.pedir('/buzon/leer', { token })).mensajes

  // Ni otro miembro, ni quien modera otra cosa, ni a quien no es de aquí, ni a quien la bloqueó.
  for (const [de, para] of [
    ['leo', 'marta'],
    ['leo', 'rosa'],
    ['max', 'leo'],
    ['marta', 'zoe'],
    ['marta', 'eva'],
  ])
    expect([de, para, await escribe(de, para)]).toEqual([de, para, 403])
  expect(await escribe('', 'leo')).toBe(401)
  expect(await escribe('marta', 'leo', '  ')).toBe(400)

  expect([await escribe('marta', 'leo'), await escribe('marta', 'rosa')]).toEqual([200, 200])
  expect(await buzon('leo')).toEqual([
    expect.objectContaining({
      titulo: 'Marta Ríos te escribió',
      texto: 'Te extrañamos',
      escribe: { uid: 'marta', nombre: 'Marta Ríos' },
    }),
  ])
  // Una vez al día mientras el otro calle, y sólo a quien le escribió.
  expect([
    await escribe('marta', 'leo'),
    await escribe('leo', 'marta'),
    await escribe('leo', 'marta'),
  ]).toEqual([429, 200, 429])
  expect(await escribe('leo', 'rosa')).toBe(403)
  expect(await buzon('marta')).toHaveLength(1)
  // Quien contesta puede estar mal: se le responde ese mismo día.
  expect([await escribe('marta', 'leo'), await escribe('marta', 'leo')]).toEqual([200, 429])
  // Si deja de cuidar, a ella aún se le contesta; ella ya no escribe, aunque le contestaran.
  portero.escribir({ 'moderadores/marta': undefined })
  expect([await escribe('rosa', 'marta'), await escribe('marta', 'leo')]).toEqual([200, 403])
  await portero.cerrar()
})
