/*
 * Checks that a backup is a working data folder and that a failed one leaves the previous copy
 * alone. The first test starts a whole server on a temporary folder, copies it twice and starts a
 * second server from the result. The other uses the test server and makes the disk look full.
 * Copies run in the background, so both poll the status route until nothing is pending.
 */
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { encender } from '../../encender.ts'
import { LIMITES } from '../limites.ts'
import { servirPortero } from '../porteroDePrueba.ts'

/**
 * A page that handles no request, since these tests talk just to the server's own routes.
 */
const pagina = { atender: () => false, cerrar() {} }

test('con la copia se enciende otro Pradelo que tiene las mismas cuentas, y se guardan las de siete días', async () => {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  onTestFinished(() => rmSync(carpeta, { recursive: true }))
  const respaldos = join(carpeta, 'respaldos')
  // Eight empty dated folders; today's copy makes nine, and keeping seven must drop the first two.
  for (const dia of [1, 2, 3, 4, 5, 6, 7, 8])
    mkdirSync(join(respaldos, `2026-01-0${dia}`), { recursive: true })

  mkdirSync(join(carpeta, 'panel'))
  writeFileSync(join(carpeta, 'panel/ruta.json'), '{}')

  const servidor = await encender({ pagina, carpeta, ejemplo: false })
  const pedir = async (ruta: string, cuerpo: object) =>
    (await fetch(servidor.origen + ruta, { method: 'POST', body: JSON.stringify(cuerpo) })).json()
  const { credencial } = await pedir('/cuentas', { nombre: 'Ana', correo: 'ana@ejemplo.es' })
  // The credential returned on creating the account is exchanged for the token that the backup
  // routes accept.
  const { idToken: token } = await pedir('/identitytoolkit.googleapis.com/v1/accounts:signInWithIdp', {
    postBody: `id_token=${credencial}`,
  })
  const { d: pedida } = await pedir('/respaldo/pedir', { token })
  // The answer comes before the copy ends. There is no last good copy yet, because the planted
  // folders hold no database.
  expect(pedida).toEqual({ pedido_pendiente: true })
  // Mientras se copia se sigue escribiendo.
  servidor.base.escribir({ 'notas/n1': { texto: 'Gracias' } })
  await vi.waitFor(async () =>
    expect((await pedir('/respaldo/estado', { token })).d).toEqual({
      ultimo_ok: { terminado_en: expect.any(Number) },
      horas_desde_ultimo_ok: expect.closeTo(0, 1),
      ultimo_intento: { ok: true },
      pedido_pendiente: false,
    }),
  )
  // Apagar espera a la que se esté haciendo.
  await pedir('/respaldo/pedir', { token })
  // A second copy on the same day replaces the first, so there are still seven folders, with
  // today's last.
  await servidor.apagar()
  const copias = readdirSync(respaldos).sort()
  expect(copias).toEqual([...[3, 4, 5, 6, 7, 8].map(dia => `2026-01-0${dia}`), expect.any(String)])

  // This is the day's second copy, requested after the note was stored, so the note must be in it.
  cpSync(join(respaldos, copias[6]), join(carpeta, 'otra'), { recursive: true })
  const otro = await encender({ pagina, carpeta: join(carpeta, 'otra'), ejemplo: false })
  const { cuentas } = await (await fetch(`${otro.origen}/cuentas`)).json()
  expect(cuentas).toEqual([expect.objectContaining({ nombre: 'Ana', correo: 'ana@ejemplo.es' })])
  expect(otro.base.leer('notas/n1')).toEqual({ texto: 'Gracias' })
  expect(readdirSync(join(carpeta, 'otra/panel'))).toEqual(['ruta.json'])
  await otro.apagar()
})

test('si no cabe otra copia se dice, y la que había se queda', async () => {
  const portero = await servirPortero({ 'moderadores/duena': { dueno: true } })
  onTestFinished(() => portero.cerrar())
  const estado = async () => (await portero.pedir('/respaldo/estado', { token: 'duena' })).d
  const copiar = async () => {
    await portero.pedir('/respaldo/pedir', { token: 'duena' })
    await vi.waitFor(async () => expect(await estado()).toMatchObject({ pedido_pendiente: false }))
    return estado()
  }
  const { ultimo_ok } = await copiar()
  // Silences the single message that the failed copy logs.
  vi.spyOn(console, 'error').mockReturnValueOnce()
  const { sitioQueQueda } = LIMITES
  // No disk has this much room to spare, so the space check fails without filling anything.
  // `LIMITES` is shared, so the old value is put back when the test ends.
  LIMITES.sitioQueQueda = Number.MAX_SAFE_INTEGER
  onTestFinished(() => void Object.assign(LIMITES, { sitioQueQueda }))
  // `ultimo_ok` carries the time of the database file, so an equal value means that the earlier
  // copy was not rewritten.
  expect(await copiar()).toMatchObject({
    ultimo_ok,
    ultimo_intento: { ok: false, nota: 'no queda sitio en el disco' },
  })
})
