import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser, Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { WebSocket } from 'ws'
import { abrirAlmacen } from '../servidor/base/almacen.ts'
import { abrirBase } from '../servidor/base/base.ts'
import { abrirCuentas } from '../servidor/base/cuentas/cuentas.ts'
import { leerReglas } from '../servidor/base/reglas/reglas.ts'
import { ponerEjemplo } from '../servidor/ejemplo/ejemplo.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { abrirPortero } from '../servidor/portero/portero.ts'
import type { Datos } from '../servidor/tipos.ts'
import { irALaMadrugada, yaInvitada } from './apoyo.ts'
import { abrirNavegador, TELEFONO } from './navegador.ts'
import { vozDeMentira } from './vozDeMentira.ts'

/** Cuánta gente hay en la sala. Para medir una llena: `GENTE=300 npm test -- multitud`. */
const GENTE = Number(process.env.GENTE ?? 30)
const CANAL = 'devocional-madrugada'
const [TURNOS, REPOSO_S] = process.env.GENTE ? [40, 20] : [12, 5]

/** Cada documento que se manda, o que se dice que no está. */
const DOCUMENTO = /(?:"name"|"documentDelete":{"document"|"missing"):"[^"]*?\/documents\/([^"]+)"[,}]/g

/** Lo que cuesta un teléfono, contado como lo cobra Firestore. */
const gasto = { avisos: 0, consultas: 0, octetos: 0 }

/** Pradelo entero, que además cuenta lo que recibe la única persona que viene con un navegador de verdad. */
async function encenderContando() {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const almacen = abrirAlmacen(carpeta)
  const cuentas = abrirCuentas(almacen)
  const reglas = leerReglas(readFileSync('firestore.rules', 'utf8'))
  /** Cuántos documentos hay que mirar para saber si puede leer cada cosa: se cobra otra vez con cada aviso. */
  const deQueDepende = new Map<string, number>()
  const base = abrirBase({
    almacen,
    cuentas,
    reglas: {
      permite(peticion) {
        const miradas = new Set<string>()
        const leer: typeof peticion.leer = (ruta, despues) => {
          miradas.add(ruta)
          return peticion.leer(ruta, despues)
        }
        const permitido = reglas.permite({ ...peticion, leer })
        if (peticion.credencial?.sub !== 'ejemplo-samuel') return permitido
        if (peticion.operacion === 'get' || peticion.operacion === 'list')
          deQueDepende.set(peticion.ruta, miradas.size)
        else gasto.consultas += miradas.size
        return permitido
      },
    },
  })
  const portero = abrirPortero({ base, almacen, grabaciones: '' })
  const modulos = [cuentas, base, portero, abrirEstaticos('dist')]
  const dejarEjemplo = ponerEjemplo(base)

  function contar(respuesta: ServerResponse) {
    for (const que of ['write', 'end'] as const) {
      const mandar = respuesta[que].bind(respuesta) as (...datos: unknown[]) => never
      respuesta[que] = (trozo?: unknown, ...resto: unknown[]) => {
        const texto = typeof trozo === 'string' || Buffer.isBuffer(trozo) ? String(trozo) : ''
        gasto.octetos += Buffer.byteLength(texto)
        for (const [, ruta] of texto.matchAll(DOCUMENTO)) {
          gasto.avisos += 1
          gasto.consultas +=
            deQueDepende.get(ruta) ?? deQueDepende.get(ruta.slice(0, ruta.lastIndexOf('/'))) ?? 0
        }
        return mandar(trozo, ...resto)
      }
    }
  }

  const servidor = createServer((peticion, respuesta) => {
    const direccion = new URL(`http://localhost${peticion.url}`)
    const pideDatos = peticion.method === 'POST' || direccion.pathname.startsWith('/google.firestore')
    if (pideDatos && /Chrome/.test(peticion.headers['user-agent'] ?? '')) contar(respuesta)
    modulos.some(modulo => modulo.atender(peticion, respuesta, direccion))
  })
  const enchufes: Socket[] = []
  servidor.on('upgrade', (peticion, enchufe: Socket, cabeza) => {
    if (/Chrome/.test(peticion.headers['user-agent'] ?? '')) enchufes.push(enchufe)
    portero.subir?.(peticion, enchufe, cabeza, new URL(`http://localhost${peticion.url}`))
  })
  await new Promise<void>(listo => servidor.listen(0, '127.0.0.1', listo))
  onTestFinished(async () => {
    dejarEjemplo()
    for (const modulo of [portero, base, cuentas]) await modulo.cerrar()
    servidor.closeAllConnections()
    servidor.close()
    rmSync(carpeta, { recursive: true })
  })
  return {
    base,
    origen: `http://localhost:${(servidor.address() as AddressInfo).port}`,
    octetos: () => gasto.octetos + enchufes.reduce((suma, { bytesWritten }) => suma + bytesWritten, 0),
  }
}

type Servidor = Awaited<ReturnType<typeof encenderContando>>

/** Una persona de las muchas: sin navegador, pero con su cuenta, su enchufe y su sitio en la lista. */
async function llegaUna({ origen, base }: Servidor, i: number) {
  const pedir = async (ruta: string, cuerpo: object) =>
    (await fetch(origen + ruta, { method: 'POST', body: JSON.stringify(cuerpo) })).json()
  const nombre = `Persona Número ${i}`
  const { credencial } = await pedir('/cuentas', { nombre, correo: `p${i}@ejemplo.org` })
  const { idToken: token, localId: uid } = await pedir(
    '/identitytoolkit.googleapis.com/v1/accounts:signInWithIdp',
    { postBody: `id_token=${credencial}&providerId=google.com` },
  )
  const sitio = `salas/${CANAL}/dentro/${uid}`
  const oido: { cuando: number; texto: string }[] = []
  const ws = new WebSocket(`${origen.replace('http', 'ws')}/sala/reacciones?canal=${CANAL}`, [
    'pradelo-reacciones',
    token,
  ])
  ws.on('message', datos => oido.push({ cuando: performance.now(), texto: String(datos) }))
  await new Promise(abierto => ws.on('open', abierto))
  ws.send('{"q":1}')
  const { pase } = await pedir('/', { canal: CANAL, token })
  const { sesion } = await pedir('/rtc/sesion', { pase })

  const cambiar = (cambios: Datos) => base.escribir({ [sitio]: { ...base.leer(sitio), ...cambios } })
  base.escribir({ [`comunidad/voz/miembros/${uid}`]: { nombre, desde: 1, llamada5: 'si' } })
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
  ws.send(JSON.stringify({ v: { s: sesion, t: 'micro' } }))
  return { uid, nombre, ws, oido, cambiar }
}

/** Con un navegador de verdad, y ya en su cuenta. */
async function entraSamuel(navegador: Browser, origen: string): Promise<Page> {
  const telefono = await navegador.newContext(TELEFONO)
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  const tocar = (name: string | RegExp) => pagina.getByRole('button', { name, exact: true }).click()
  await pagina.goto(origen)
  await tocar(/^Más/)
  await tocar(/^Mi cuenta/)
  await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
  await tocar('Entrar con Google')
  await tocar(/^Samuel Rojas/)
  await pagina.getByRole('button', { name: 'Editar mi perfil' }).first().waitFor()
  return pagina
}

const espera = (ms: number) => new Promise(seguir => setTimeout(seguir, ms))

/** El tiempo en que lo han sabido 95 de cada 100. */
function lento(tardanzas: number[]) {
  return Math.round(tardanzas.sort((a, b) => a - b)[Math.floor(tardanzas.length * 0.95)])
}

test('una hora en una sala llena cuesta a cada uno lo mismo que en una pequeña', async () => {
  const servidor = await encenderContando()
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
  await boton(/^Juntos/).click()
  Object.assign(gasto, { avisos: 0, consultas: 0 })
  const antes = servidor.octetos()
  await irALaMadrugada(samuel)
  await boton('Unirme a la llamada').click()
  await boton(/^Abrir micro/).waitFor()

  const gente = [primera]
  while (gente.length < GENTE) {
    const llegan = Array.from({ length: Math.min(10, GENTE - gente.length) }, (_, i) => gente.length + i)
    gente.push(...(await Promise.all(llegan.map(i => llegaUna(servidor, i)))))
  }
  await boton(`Ver quién está en la sala: ${GENTE + 1}`).waitFor()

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

  const enReposo = servidor.octetos()
  await espera(REPOSO_S * 1000)
  const porHora = ((servidor.octetos() - enReposo) * 3600) / REPOSO_S
  const megas = (servidor.octetos() - antes + porHora) / 1e6
  console.log(
    `${GENTE} personas: ${gasto.avisos} avisos, ${gasto.consultas} consultas de las reglas, ${megas.toFixed(2)} MB a cada una; ` +
      `un cambio llega a 95 de cada 100 en ${lento(tardanzas)} ms`,
  )
  // Uno por turno, y los de llegar: ninguno por cada persona.
  expect(gasto.avisos).toBeLessThan(TURNOS + 100)
  expect(gasto.consultas).toBeLessThan(30)
  expect(megas).toBeLessThan(1)
})

test('un día sin sala cuesta poco', async () => {
  const servidor = await encenderContando()
  const navegador = await abrirNavegador()
  onTestFinished(() => navegador.close())
  const samuel = await entraSamuel(navegador, servidor.origen)
  Object.assign(gasto, { avisos: 0, consultas: 0, octetos: 0 })
  // Una comunidad que lleva tiempo: cientos de notas y de cosas que contar.
  for (const coleccion of ['notas', 'actividad', 'frases']) {
    const documentos = servidor.base.listar(coleccion)
    for (let copia = 0; copia < 100; copia++)
      servidor.base.escribir(
        Object.fromEntries(documentos.map(({ id, datos }) => [`${coleccion}/${id}-${copia}`, datos])),
      )
  }
  // Se abre varias veces, y se mira todo.
  for (let vez = 0; vez < 3; vez++) {
    await samuel.reload()
    for (const pestana of [/^Juntos/, /^Hermanos$/, /^Biblia/, /^Diario/, /^Más/, /^Hoy/]) {
      await samuel.getByRole('button', { name: pestana }).first().click()
      await espera(1500)
    }
  }
  console.log(
    `un día: ${gasto.avisos} lecturas, ${gasto.consultas} consultas de las reglas, ${gasto.octetos / 1e6} MB`,
  )
  expect(gasto.avisos).toBeLessThan(150)
  expect(gasto.octetos).toBeLessThan(1e6)
})
