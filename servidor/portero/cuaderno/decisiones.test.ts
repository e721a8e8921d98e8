/*
 * Writes decisions and pending requests straight into the base and checks who hears of them:
 * whoever asked finds the answer in their mailbox, and whoever must decide gets a ring. Each case
 * opens and closes its own portero, so nothing passes from one to the next.
 */
import { expect, test } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'
import type { Aviso } from './cuaderno.ts'

const AHORA = Date.now()

// undefined means silence: an interview decides nothing, and a decididaEn of 1 is far more than a
// day old, even if revisadaEn is from now.
test.each([
  ['comunidad/voz/solicitudes/eva', { estado: 'aprobada', decididaEn: AHORA }, /^Te dejaron entrar/],
  [
    'comunidad/voz/solicitudes/eva',
    { estado: 'rechazada', decididaEn: AHORA, motivo: 'Todavía no' },
    /^Todavía no entras.*\n«Todavía no»/,
  ],
  ['postulaciones/eva', { estado: 'aprobada', decididaEn: AHORA }, /aprobado/],
  ['postulaciones/eva', { estado: 'entrevista', entrevistaEn: AHORA }, undefined],
  ['postulaciones/eva', { estado: 'aprobada', decididaEn: 1, revisadaEn: AHORA }, undefined],
  ['solicitudesRacha/eva_voz', { uid: 'eva', estado: 'aprobada', resuelta: AHORA, racha: 9 }, /^Tu racha/],
  ['solicitudesRacha/eva_voz', { uid: 'eva', estado: 'aprobada', resuelta: AHORA }, /^Te devolvieron/],
  ['solicitudesRacha/eva_voz', { uid: 'eva', estado: 'pendiente', cuando: AHORA }, undefined],
])('%s: %o', async (ruta, datos, dice) => {
  const portero = await servirPortero()
  // Lo que se toca después en el mismo documento no avisa otra vez.
  for (const vez of [1, 2]) portero.escribir({ [ruta]: { ...datos, vez } })
  const buzon = async (token: string): Promise<Aviso[]> =>
    (await portero.pedir('/buzon/leer', { token })).mensajes
  // Both writes carry the same time of decision, so the second notice gets the same id and
  // replaces the first.
  const suyos = (await buzon('eva')).map(({ titulo, texto }) => `${titulo}\n${texto}`)
  expect(suyos).toEqual(dice ? [expect.stringMatching(dice)] : [])
  expect(await buzon('leo')).toEqual([])
  await portero.cerrar()
})

// A denuncia with no estado counts as pending. Neither borrar nor sala is enough to decide on the
// other two.
test.each([
  ['denuncias/d1', { nota: 'n1', de: 'eva' }, ['borra', 'duena']],
  ['postulaciones/eva', { estado: 'pendiente' }, ['duena']],
  ['postulaciones/eva', { estado: 'entrevista' }, []],
  ['solicitudesRacha/eva_voz', { uid: 'eva', estado: 'pendiente' }, ['duena']],
])('%s %o: le suena la campana a quien decide, y a nadie más', async (ruta, datos, aQuienes) => {
  const portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/borra': { permisos: { borrar: true } },
    'moderadores/otro': { permisos: { sala: true } },
  })
  portero.escribir({ [ruta]: datos })
  const suena = () => [...portero.guardado.keys()].filter(ruta => ruta.startsWith('llamadas/')).sort()
  // The ring goes out apart from the write, so it has to be waited for.
  await expect.poll(suena).toEqual(aQuienes.map(uid => `llamadas/${uid}`))
  await portero.cerrar()
})
