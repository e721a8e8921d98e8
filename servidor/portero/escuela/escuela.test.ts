/*
 * Exercises the comments, likes, reports and moderation of the school's lessons through their
 * routes, as different people see them. Each test gets its own server with the same few people and
 * a clock stopped at a fixed moment, so limits per minute change just when a test moves the time.
 * Most tests write with `decir`, act with `pedir` and compare what `lee` returns for several
 * readers, because the same thread can look different to its author, to someone who reported it
 * and to the rest. Some also look into the store, to tell what is hidden from what is gone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ComentarioEscuela } from '../../../src/escuela/social/tipos.ts'
import { LIMITES } from '../limites.ts'
import { servirPortero } from '../porteroDePrueba.ts'

/**
 * These bytes go into Ana's profile as a data address and must come back unchanged from the photo
 * route.
 */
const JPEG = Buffer.from('ffd8ffc00011080060006003012200021101031101ffd9', 'hex')
/**
 * The `moderadores` entries give rank and permissions, and the `usuarios` entries give names and
 * photos. Others who appear in the tests, such as `leo` or `cain`, have neither.
 */
const GENTE = {
  'moderadores/duena': { dueno: true },
  'moderadores/luz': { permisos: { borrar: true } },
  'moderadores/marta': { permisos: { sala: true, miembros: true } },
  'usuarios/ana': { nombre: 'ANA TORRES', foto: `data:image/jpeg;base64,${JPEG.toString('base64')}` },
  'usuarios/eva': { nombre: 'Eva Luna' },
  'usuarios/duena': { nombre: 'Sara' },
}
const L = '2.4'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeEach(async () => {
  // Just `Date` is faked: requests still need real timers to finish.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 2, 10, 12) })
  portero = await servirPortero(GENTE)
})
afterEach(async () => {
  await portero.cerrar()
  vi.useRealTimers()
})

/**
 * `datos` is spread last, so a test can replace the lesson or add fields that the server should
 * ignore.
 */
const pedir = (token: string, op: string, datos: object = {}) =>
  portero.pedir(`/escuela-social/${op}`, { token, l: L, ...datos })
/**
 * Fails if the comment was refused, since there is then no id to return; tests that expect a
 * refusal use `pedir` instead.
 */
const decir = async (token: string, texto: string, padre?: string): Promise<string> =>
  (await pedir(token, 'comentar', { texto, padre })).comentario.id
const denunciar = (token: string, id: string) => pedir(token, 'denunciar', { id, motivo: 'spam' })
/**
 * One second over the minute, so that what was counted before no longer weighs on the limits.
 */
const pasaUnMinuto = () => vi.setSystemTime(Date.now() + 61_000)

/** Lo que lee alguien, como se ve: los hilos, y dentro sus respuestas. */
async function lee(token: string) {
  // The total comes first and may differ from the number of texts: it also counts what this reader
  // is not shown, as with a comment they reported.
  const { lista, total } = await pedir(token, 'leer')
  // Flattens each thread with its replies right behind it, and puts in brackets what is marked as
  // hidden.
  const textos = (lista: ComentarioEscuela[] = []): unknown[] =>
    lista.flatMap(({ texto, resp = [], oculto }) => [oculto ? `(${texto})` : texto, ...textos(resp)])
  return [total, ...textos(lista)]
}
/**
 * What is waiting for the owner's judgement, reduced to text and state.
 */
const casos = async () =>
  (await pedir('duena', 'moderacion')).casos.map(({ texto, estado }: Record<string, string>) => [
    texto,
    estado,
  ])

test('nadie firma como otra persona, y la foto llega aparte', async () => {
  // All of this is sent along with the comment and none of it may be believed: identity comes from
  // the token, and the name from the stored profile.
  const falso = { uid: 'duena', nombre: 'Pastora Sara', dueno: true, foto: 'https://espia.ejemplo/x.png' }
  const { comentario } = await pedir('ana', 'comentar', { texto: ' Amén ', ...falso })
  expect(comentario).toMatchObject({ texto: 'Amén', nombre: 'Ana Torres', dueno: false, mio: true })
  expect(await pedir('duena', 'comentar', { texto: 'Gracias', nombre: 'Otra' })).toMatchObject({
    comentario: { nombre: 'Sara', dueno: true },
  })
  // Quien aún no tiene perfil dice cómo se llama.
  expect(await pedir('leo', 'comentar', { texto: 'Hola', nombre: `leo ${'7'.repeat(60)}` })).toMatchObject({
    comentario: { nombre: `Leo ${'7'.repeat(36)}` },
  })

  const { lista } = await pedir('eva', 'leer')
  expect(lista.map(({ mio }: ComentarioEscuela) => mio)).toEqual([false, false, false])
  expect(JSON.stringify(lista)).not.toMatch(/base64|espia/)
  // The newest comment comes first, so Ana's is the third. Her photo's address carries a code that
  // must not reveal her id even when decoded.
  expect(Buffer.from(lista[2].foto.split('de=')[1], 'base64url').toString()).not.toContain('ana')
  const foto = await fetch(portero.direccion + lista[2].foto)
  expect([foto.headers.get('content-type'), Buffer.from(await foto.arrayBuffer())]).toEqual([
    'image/jpeg',
    JPEG,
  ])
  // Neither a plain id nor a code with its first letter changed opens a photo.
  for (const de of ['duena', lista[2].foto.split('de=')[1].replace(/^./, '-')])
    expect((await fetch(`${portero.direccion}/escuela-social/foto?de=${de}`)).status).toBe(404)
})

test('el que se manda otra vez sin saber si llegó es el mismo', async () => {
  // Both are sent at once, as when someone retries without waiting for the answer, and must yield
  // a single comment.
  const [uno, otro] = await Promise.all([decir('ana', 'Amén'), decir('ana', 'Amén')])
  expect(await decir('eva', 'Amén')).not.toBe(uno)
  pasaUnMinuto()
  // The same words count as a new comment once a minute has passed, and its id sorts after the
  // earlier one. With Eva's, which is separate, that makes three.
  expect([otro === uno, (await decir('ana', 'Amén')) > uno, await lee('eva')]).toEqual([
    true,
    true,
    [3, 'Amén', 'Amén', 'Amén'],
  ])
})

test('se contesta también a una respuesta, y lo largo se trae por partes', async () => {
  const hilo = await decir('ana', 'hilo')
  const primera = await decir('eva', 'r0', hilo)
  // Each reply answers `primera`, not the thread. The clock moves so that the limit per minute
  // does not stop them.
  for (let i = 1; i < 25; i++) {
    pasaUnMinuto()
    await decir('ana', `r${i}`, primera)
  }
  const [visto] = (await pedir('leo', 'leer')).lista
  // A reply to a reply is hung from the thread itself, so there is a single level; the page brings
  // two replies and the count of all 25.
  expect([visto.nresp, visto.resp.map(({ padre }: ComentarioEscuela) => padre)]).toEqual([25, [hilo, hilo]])
  // `despues` is the id of the last reply already received, and 0 asks from the beginning.
  const traer = (despues: string | 0) => pedir('leo', 'respuestas', { padre: hilo, despues })
  const parte = await traer(0)
  const resto = await traer(parte.lista.at(-1).id)
  const textos = [...parte.lista, ...resto.lista].map(({ texto }) => texto)
  expect([textos, parte.mas, resto.mas]).toEqual([Array.from({ length: 25 }, (_, i) => `r${i}`), true, false])

  for (let i = 0; i < 21; i++) {
    pasaUnMinuto()
    await decir('ana', `h${i}`)
  }
  const pagina = await pedir('leo', 'leer')
  const antes = pagina.lista.at(-1).id
  // 47 is 1 thread, 25 replies and 21 new threads. There are 22 threads and the next page holds 2,
  // so this one brought 20, from `h20` down to `h1`.
  expect([pagina.total, pagina.lista[0].texto, pagina.mas]).toEqual([47, 'h20', true])
  expect(await pedir('leo', 'leer', { antes })).toMatchObject({
    lista: [{ texto: 'h0' }, { texto: 'hilo' }],
    mas: false,
  })
})

test('un comentario lo esconden tres personas, no una con muchas denuncias', async () => {
  const id = await decir('ana', 'Dura palabra')
  await decir('leo', 'Amén', id)
  expect(await denunciar('ana', id)).toMatchObject({ estado: 400, error: 'propio' })
  // Five reports from the same person are accepted but count once; with Abel's there are two, one
  // short of hiding it.
  for (let i = 0; i < 5; i++) expect(await denunciar('cain', id)).toEqual({ estado: 200 })
  await denunciar('abel', id)
  // Whoever reports a comment stops seeing it and its replies at once, though the total stays the
  // same.
  expect([await lee('eva'), await lee('cain')]).toEqual([[2, 'Dura palabra', 'Amén'], [2]])

  await denunciar('set', id)
  // The third person hides it from everyone but its author, who sees it marked. Leo loses sight of
  // his own reply too, since it hangs from the hidden comment.
  expect([await lee('eva'), await lee('leo'), await lee('ana')]).toEqual([
    [0],
    [0],
    [0, '(Dura palabra)', 'Amén'],
  ])
  // A hidden comment is treated as absent when someone tries to answer it.
  expect(await pedir('eva', 'comentar', { texto: 'Hola', padre: id })).toMatchObject({ error: 'sin-padre' })

  // Se sabe qué se denunció, y no quién.
  const { casos: mirados, denunciados, borrados } = await pedir('duena', 'moderacion')
  expect([denunciados, borrados, mirados[0].denuncias]).toEqual([1, 0, 3])
  expect(JSON.stringify(mirados)).not.toMatch(/cain|abel|set/)

  expect(await pedir('duena', 'moderar', { id, accion: 'restaurar' })).toEqual({ estado: 200 })
  // Quien lo denunció no lo ve nunca más, ni vuelve a contar.
  for (const token of ['cain', 'abel', 'set']) await denunciar(token, id)
  // The three repeated reports neither hide it again nor open a new case, and Cain still does not
  // see it.
  expect([await lee('eva'), await lee('cain'), await casos()]).toEqual([[2, 'Dura palabra', 'Amén'], [2], []])
})

test('lo de otros lo borra quien tiene permiso, y espera a quien lleva Pradelo', async () => {
  const id = await decir('ana', 'hilo')
  await decir('eva', 'respuesta', id)
  // Moderator rank is not enough: Marta has other permissions, but not `borrar`.
  for (const token of ['eva', 'marta'])
    expect(await pedir(token, 'borrar', { id })).toMatchObject({
      estado: 403,
      porque: 'Sólo lo borra quien lo escribió, o quien modera.',
    })
  expect(await pedir('luz', 'borrar', { id })).toEqual({ estado: 200, total: 0 })

  // Borrado no lo lee nadie, por ningún camino, y su autora no puede quitar la prueba.
  for (const token of ['ana', 'eva', 'luz']) {
    expect(await lee(token)).toEqual([0])
    expect(await pedir(token, 'respuestas', { padre: id, despues: 0 })).toMatchObject({ lista: [] })
    expect(await pedir(token, 'megusta-comentario', { id, si: true })).toMatchObject({ error: 'no-esta' })
    // The author's request must change nothing; the case below still says that a moderator deleted
    // it.
    await pedir(token, 'borrar', { id })
    // Being able to delete does not allow judging: Luz is refused here like the rest.
    for (const op of ['moderacion', 'moderar', 'megustas'])
      expect(await pedir(token, op, { id, accion: 'restaurar' })).toMatchObject({ estado: 403 })
  }
  expect((await pedir('duena', 'moderacion')).casos).toMatchObject([
    { estado: 'borrado', borradoPor: 'modera' },
  ])

  await pedir('duena', 'moderar', { id, accion: 'restaurar' })
  // Restoring the thread brings back its reply and closes the case.
  expect([await lee('leo'), await casos()]).toEqual([[2, 'hilo', 'respuesta'], []])
  await pedir('duena', 'borrar', { id })
  expect((await pedir('duena', 'moderacion')).casos).toMatchObject([{ borradoPor: 'tu' }])
  // Purging takes the documents of the whole thread out of the store, so there is nothing left to
  // restore.
  await pedir('duena', 'moderar', { id, accion: 'purgar' })
  expect(await pedir('duena', 'moderar', { id, accion: 'restaurar' })).toMatchObject({ estado: 404 })
  expect([...portero.guardado.keys()].filter(ruta => ruta.includes('/comentarios/'))).toEqual([])
})

test('lo que borra su autor se va del todo, con su hilo', async () => {
  const id = await decir('ana', 'hilo')
  const respuesta = await decir('eva', 'respuesta', id)
  await decir('ana', 'otra', id)
  // Deleting one reply takes just that one; the total goes from 3 to 2.
  expect(await pedir('eva', 'borrar', { id: respuesta })).toMatchObject({ total: 2 })
  expect(await lee('leo')).toEqual([2, 'hilo', 'otra'])
  expect(await pedir('ana', 'borrar', { id })).toMatchObject({ total: 0 })
  // Otra vez, por si la respuesta no llegó.
  expect(await pedir('ana', 'borrar', { id })).toEqual({ estado: 200, total: 0 })
  // Nobody had reported or moderated this thread, so no copy is kept for judging.
  expect([...portero.guardado.keys()].filter(ruta => ruta.includes('/comentarios/'))).toEqual([])
})

test('nadie quita, borrando lo suyo, lo que quien lleva Pradelo tiene que revisar', async () => {
  const id = await decir('cain', 'hilo')
  const insulto = await decir('cain', 'insulto', id)
  await decir('eva', 'Amén', id)
  const spam = await decir('cain', 'Compra')
  await pedir('luz', 'borrar', { id: insulto })
  await denunciar('ana', spam)
  // Three situations: a reply a moderator had already deleted, the thread that contains it, and a
  // comment with a report pending.
  for (const suyo of [insulto, id, spam]) await pedir('cain', 'borrar', { id: suyo })

  for (const token of ['cain', 'eva', 'luz']) expect(await lee(token)).toEqual([0])
  const { casos: quedan } = await pedir('duena', 'moderacion')
  // Two cases survive the author's deletions. The insult now says `hilo` instead of `modera`,
  // because the thread around it was taken away by its author. The thread and Eva's reply had
  // nothing pending and leave no case.
  expect(quedan).toMatchObject([
    { texto: 'Compra', estado: 'borrado', borradoPor: 'autor', denuncias: 1 },
    { texto: 'insulto', estado: 'borrado', borradoPor: 'hilo' },
  ])
  // Se juzga, pero lo que alguien quitó de lo suyo no se le vuelve a poner.
  for (const { id } of quedan) {
    // Restoring is refused as a conflict, which leaves purging as the way to close these cases.
    expect(await pedir('duena', 'moderar', { id, accion: 'restaurar' })).toMatchObject({ estado: 409 })
    expect(await pedir('duena', 'moderar', { id, accion: 'purgar' })).toEqual({ estado: 200 })
  }
  expect(await casos()).toEqual([])
})

test('no esconden nada una persona con muchas cuentas, ni las recién abiertas, ni tres lo de quien lleva Pradelo', async () => {
  const [deAna, deDuena] = [await decir('ana', 'Amén'), await decir('duena', 'Bienvenidos')]
  const cuenta = (uid: string, datos: object) => portero.fichas.set(uid, datos)
  // Three accounts with one address count as one person when deciding whether to hide.
  for (const uid of ['uno', 'dos', 'tres']) cuenta(uid, { correo: 'cain@ejemplo.es' })
  // Accounts two days old can report, but their reports do not help to hide a comment.
  for (const uid of ['nuevo', 'nueva', 'nuevos']) cuenta(uid, { creada: Date.now() - 2 * 24 * 3_600_000 })
  // Seven reports, of which two count towards hiding: the shared address and `set`.
  for (const uid of ['uno', 'dos', 'tres', 'nuevo', 'nueva', 'nuevos', 'set']) await denunciar(uid, deAna)
  for (const uid of ['abel', 'set', 'leo']) await denunciar(uid, deDuena)
  expect([await lee('eva'), await lee('dos')]).toEqual([
    [2, 'Bienvenidos', 'Amén'],
    [2, 'Bienvenidos'],
  ])
  // Lo que dicen le llega igual; y de quién es, ni a la base.
  expect((await pedir('duena', 'moderacion')).casos).toMatchObject([{ denuncias: 3 }, { denuncias: 5 }])
  expect(JSON.stringify([...portero.guardado])).not.toContain('cain@')

  // Leo is the third person who counts, and now the comment is hidden.
  await denunciar('leo', deAna)
  expect(await lee('eva')).toEqual([1, 'Bienvenidos'])
})

test('por mucho que insista, a cada persona le gusta una vez', async () => {
  const id = await decir('ana', 'Amén')
  const gustar = (token: string, si: boolean) => pedir(token, 'megusta', { si, nombre: 'Pastora Sara' })
  await gustar('ana', true)
  // 200 requests at once, so the limit and the single like per person must hold even when they
  // overlap.
  const veces = await Promise.all(Array.from({ length: 200 }, () => gustar('eva', true)))
  expect(veces.filter(({ estado }) => estado === 200)).toHaveLength(LIMITES.gustosPorMinuto)
  // A quien se frena se le dice también cómo está.
  expect(await gustar('eva', false)).toMatchObject({ estado: 429, megusta: 2, yo: true })
  const delComentario = () => pedir('eva', 'megusta-comentario', { id, si: true })
  // Likes for comments draw on the same allowance as likes for the lesson: this is refused
  // although Eva had not liked any comment yet.
  expect(await delComentario()).toMatchObject({ estado: 429, mg: 0, yo: false })
  pasaUnMinuto()
  await delComentario()
  expect(await delComentario()).toEqual({ estado: 200, mg: 1, yo: true })
  // The names come from the profiles; the one sent with each like is ignored.
  expect((await pedir('duena', 'megustas')).lista.map(({ nombre }: { nombre: string }) => nombre)).toEqual([
    'Ana Torres',
    'Eva Luna',
  ])
  expect(await gustar('eva', false)).toEqual({ estado: 200, megusta: 1, yo: false })
})

// The length is counted in characters, not in the units of a JavaScript string: 500 of these
// emojis are 1000 units and still fit, and one more does not. Text made of invisible characters
// counts as empty. Rows that succeed have no error to compare, so just their status is checked.
test.each([
  ['sin cuenta', '', {}, 401, 'sin-cuenta'],
  ['de un vídeo que no hay', 'ana', { l: '../moderadores' }, 404, 'no-existe'],
  ['de un tutorial inventado', 'ana', { l: 't-llama-al-555' }, 404, 'no-existe'],
  ['vacío', 'ana', { texto: ' \n' }, 400, 'vacio'],
  ['que no se ve', 'ana', { texto: '\u200b\u2060\u3164' }, 400, 'vacio'],
  ['a lo que no es un comentario', 'ana', { padre: { toString: 1 } }, 400, 'no-vale'],
  ['con un nombre enorme', 'ana', { nombre: 'a '.repeat(10_000) }, 413, 'demasiado-grande'],
  ['con una letra de más', 'ana', { texto: '🙏'.repeat(501) }, 400, 'largo'],
  ['a lo que no está', 'ana', { padre: '1' }, 404, 'sin-padre'],
  ['que cabe justo', 'ana', { texto: '🙏'.repeat(500) }, 200, undefined],
  ['de un tutorial', 'ana', { l: 't-hoy' }, 200, undefined],
])('un comentario %s', async (_cual, token, datos, estado, error) => {
  expect(await pedir(token, 'comentar', { texto: 'Hola', ...datos })).toMatchObject({
    estado,
    ...(error && { error }),
  })
})

test('quien llena los comentarios espera, y a quien se bloqueó no se le lee', async () => {
  const dichos = []
  // `<=` sends one more than allowed, and that last one must be the single refusal.
  for (let i = 0; i <= LIMITES.comentariosPorMinuto; i++)
    dichos.push((await pedir('cain', 'comentar', { texto: `Compra ${i}` })).error)
  expect(dichos.filter(Boolean)).toEqual(['despacio'])
  portero.escribir({ 'usuarios/ana/bloqueados/cain': { cuando: 1 } })
  // Ana receives the total and no text from the person she blocked; Eva receives the total and the
  // six comments that were accepted.
  expect([(await lee('ana')).length, (await lee('eva')).length]).toEqual([1, 7])
})

test('de quien borra su cuenta se va lo que le gustaba, y queda lo que dijo', async () => {
  const id = await decir('ana', 'Amén')
  await decir('eva', 'Gracias', id)
  await pedir('eva', 'megusta', { si: true })
  await pedir('eva', 'megusta-comentario', { id, si: true })
  await denunciar('eva', await decir('cain', 'Compra'))
  portero.borradas.add('eva')
  // A request from the owner goes between the deletion of the account and the checks, which expect
  // the clean-up to be done by then.
  await portero.pedir('/metricas/panel', { token: 'duena' })

  const { megusta, lista } = await pedir('leo', 'leer')
  // `Compra` is newer, so Ana's comment is the second. Its like is gone, but Eva's reply keeps its
  // text.
  expect([megusta, lista[1].mg, lista[1].resp[0].texto]).toEqual([0, 0, 'Gracias'])
  // The report Eva made still leaves its case open for the owner after her account is gone.
  expect(await casos()).toEqual([['Compra', 'visible']])
  expect([...portero.guardado.keys()].filter(ruta => ruta.endsWith('/gente/eva'))).toEqual([])
})

test('lo que no se pudo guardar no se enseña, y lo guardado sigue al encender otra vez', async () => {
  const id = await decir('ana', 'Amén')
  const quejas = vi.spyOn(console, 'error').mockImplementation(() => {})
  // Writes fail from here on. The refused comment must not appear in the later reading, so what is
  // shown cannot run ahead of what was stored.
  portero.romper(true, 'escribir')
  expect(await pedir('eva', 'comentar', { texto: 'Hola' })).toMatchObject({ estado: 500 })
  portero.romper(false)
  quejas.mockRestore()
  expect(await lee('eva')).toEqual([1, 'Amén'])

  await denunciar('leo', id)
  const antes = portero
  // A second server starts from what the first had stored. `portero` now points to it, so
  // `afterEach` closes the new one and the old one is closed here.
  portero = await servirPortero(Object.fromEntries(antes.guardado))
  await antes.cerrar()
  // Leo's report survived the restart: he still does not see the comment, and the case is still
  // open.
  expect([await lee('eva'), await lee('leo'), await casos()]).toEqual([
    [1, 'Amén'],
    [1],
    [['Amén', 'visible']],
  ])
})
