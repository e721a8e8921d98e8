import { expect, onTestFinished, test } from 'vitest'
import { WebSocket } from 'ws'
import { LIMITES } from '../servidor/portero/limites.ts'
import type { Datos } from '../servidor/tipos.ts'
import { irALaMadrugada } from './apoyo.ts'
import { encenderContando, type Servidor } from './contar.ts'
import { callado, dejarQuePase, entraSamuel, espera, estrenarCuenta, pedir } from './medir.ts'
import { abrirNavegador } from './navegador.ts'
import { fotoDe, ponerUnAno, YO } from './unAno.ts'
import { vozDeMentira } from './vozDeMentira.ts'

/** Cuánta gente hay en la sala. Para medir una llena: `GENTE=300 npm test -- multitud`. */
const GENTE = Number(process.env.GENTE ?? 30)
const CANAL = 'devocional-madrugada'
const TURNOS = process.env.GENTE ? 40 : 12
/** Cada cuánto pregunta un teléfono si sigue en pie su enchufe. */
const LATIDO_MS = 10_000

/** Una persona de las muchas: sin navegador, pero con su cuenta, su enchufe y su sitio en la lista. */
async function llegaUna({ origen, base }: Servidor, i: number) {
  const nombre = `Persona Número ${i}`
  const { idToken: token, localId: uid } = await estrenarCuenta(origen, nombre, `p${i}@ejemplo.org`)
  const sitio = `salas/${CANAL}/dentro/${uid}`
  const oido: { cuando: number; texto: string }[] = []
  const ws = new WebSocket(`${origen.replace('http', 'ws')}/sala/reacciones?canal=${CANAL}`, [
    'pradelo-reacciones',
    token,
  ])
  ws.on('message', datos => oido.push({ cuando: performance.now(), texto: String(datos) }))
  await new Promise(abierto => ws.on('open', abierto))
  ws.send('{"q":1}')
  const { pase } = await pedir(`${origen}/`, { canal: CANAL, token })
  const { sesion } = await pedir(`${origen}/rtc/sesion`, { pase })

  const cambiar = (cambios: Datos) => base.escribir({ [sitio]: { ...base.leer(sitio), ...cambios } })
  base.escribir({
    [`comunidad/voz/miembros/${uid}`]: { nombre, desde: 1, llamada5: 'si' },
    [`usuarios/${uid}`]: { nombre, usuario: `persona${i}`, foto: fotoDe(i) },
  })
  cambiar({
    nombre,
    usuario: `persona${i}`,
    entro: Date.now(),
    mano: false,
    palabra: false,
    racha: i,
    mejor: i,
  })
  ws.send(JSON.stringify({ v: { s: sesion, t: null } }))
  return { uid, nombre, ws, oido, cambiar }
}

/** El tiempo en que lo han sabido 95 de cada 100. */
function lento(tardanzas: number[]) {
  return Math.round(tardanzas.sort((a, b) => a - b)[Math.floor(tardanzas.length * 0.95)])
}

test('una hora en una sala llena cuesta a cada uno lo mismo que en una pequeña', async () => {
  const servidor = await encenderContando(YO.uid, ponerUnAno)
  const { base, origen } = servidor
  const navegador = await abrirNavegador({ args: [vozDeMentira()] })
  onTestFinished(() => navegador.close())

  const primera = await llegaUna(servidor, 0)
  const sala = {
    nombre: 'Devocional',
    anfitrion: primera.uid,
    abierta: true,
    tipo: 'devocional',
    micLibre: true,
  }
  base.escribir({ [`salas/${CANAL}`]: { ...sala, desde: Date.now() } })
  primera.cambiar({ modera: 'mod' })

  const samuel = await entraSamuel(navegador, origen)
  const boton = (name: string | RegExp) => samuel.getByRole('button', { name, exact: true })
  let sinRespuesta = 0
  samuel.on('websocket', enchufe => {
    sinRespuesta = 0
    enchufe.on('framesent', ({ payload }) => {
      if (payload === 'ping') sinRespuesta++
    })
    enchufe.on('framereceived', ({ payload }) => {
      if (payload === 'pong') sinRespuesta--
    })
  })
  await boton(/^Juntos/).click()
  // Lo que trae un teléfono nuevo no es de la sala.
  await boton(/^Hermanos/).click()
  await samuel.getByText('Hebreos 10:24').first().waitFor()
  await dejarQuePase(30_000, samuel, servidor)
  await boton(/^Reuniones/).click()
  await callado(servidor, samuel)
  servidor.empezarDeCero()
  const antes = servidor.octetos()
  await irALaMadrugada(samuel)
  // Si desde fuera ya se sabía que están reunidos, entra en la llamada sin otro toque.
  const unirme = boton('Unirme a la llamada')
  await unirme.or(boton(/^Abrir micro/)).waitFor()
  if (await unirme.isVisible()) await unirme.click()
  await boton(/^Abrir micro/).waitFor()

  const gente = [primera]
  while (gente.length < GENTE) {
    const llegan = Array.from({ length: Math.min(10, GENTE - gente.length) }, (_, i) => gente.length + i)
    gente.push(...(await Promise.all(llegan.map(i => llegaUna(servidor, i)))))
  }
  await boton(new RegExp(`^Ver quién está en la sala: ${GENTE + 1}\\.`)).waitFor()

  // Lo que pasa en una hora: pasa el turno, quien lee abre el micrófono, y muchos dicen amén o levantan la mano.
  const tardanzas: number[] = []
  for (let trozo = 0; trozo < TURNOS; trozo++) {
    const { uid, nombre, cambiar } = gente[trozo % GENTE]
    const lectura = {
      plan: 'caminemos-2026',
      dia: 1,
      trozo,
      total: TURNOS,
      puesto: 0,
      lector: uid,
      lectorUid: uid,
    }
    base.escribir({
      [`salas/${CANAL}`]: { ...base.leer(`salas/${CANAL}`), lectura: { ...lectura, desde: Date.now() } },
    })
    for (const otra of gente) otra.oido.length = 0
    const inicio = performance.now()
    cambiar({ mano: true, micro: true })
    await espera(400)
    for (const { oido } of gente) {
      const aviso = oido.find(
        ({ texto }) => texto.includes(`"uid":"${uid}"`) && texto.includes('"mano":true'),
      )
      tardanzas.push(aviso ? aviso.cuando - inicio : Number.POSITIVE_INFINITY)
    }
    cambiar({ mano: false, micro: false })
    for (let n = 0; n < GENTE / TURNOS; n++) {
      const otra = gente[(trozo * 7 + n) % GENTE]
      otra.cambiar({ micro: true })
      await espera(10)
      otra.cambiar({ micro: false })
    }
    if (trozo === TURNOS - 1) await samuel.getByText(nombre).first().waitFor()
  }

  // Y lo que llega sólo porque pasa el tiempo: su reloj corre de latido en latido, y cada uno tiene su respuesta.
  await callado(servidor, samuel)
  // Una hora de latidos en unos segundos.
  LIMITES.mensajesPorRonda = Number.POSITIVE_INFINITY
  await samuel.clock.pauseAt((await samuel.evaluate(() => Date.now())) + 1000)
  for (let latido = 0; latido < 3_600_000 / LATIDO_MS; latido++) {
    await samuel.clock.runFor(LATIDO_MS)
    await expect.poll(() => sinRespuesta, { interval: 2 }).toBe(0)
  }
  const megas = (servidor.octetos() - antes) / 1e6
  console.log(
    `${GENTE} personas: ${servidor.lecturas()} avisos, ${servidor.deLasReglas()} consultas de las reglas, ${megas.toFixed(2)} MB a cada una; ` +
      `un cambio llega a 95 de cada 100 en ${lento(tardanzas)} ms. ${servidor.desglose()}`,
  )
  // Uno por turno, y los de llegar: ninguno por cada persona.
  expect(servidor.lecturas()).toBeLessThan(TURNOS + 120)
  expect(servidor.deLasReglas()).toBeLessThan(30)
  expect(megas).toBeLessThan(1)
})
