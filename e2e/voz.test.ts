import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { compilarBanco } from './apoyo.ts'
import { abrirNavegador } from './navegador.ts'
import { encenderAparte } from './servidorAparte.ts'
import { vozDeMentira } from './vozDeMentira.ts'

declare global {
  interface Window {
    /** De quién se recibe voz, y cuándo sonó por última vez; 0 si aún no. */
    oidos: Record<string, number>
    red: number
  }
}

let pradelo: Awaited<ReturnType<typeof encenderAparte>>
let navegador: Browser

beforeAll(async () => {
  pradelo = await encenderAparte(await compilarBanco())
  navegador = await abrirNavegador({ args: [vozDeMentira()] })
})
afterAll(async () => {
  await navegador?.close()
  await pradelo?.apagar()
})

interface Alguien {
  uid: string
}

/** Una persona con su propio navegador y su cuenta, aún fuera de la sala. */
async function llega(nombre: string) {
  const pagina = await (await navegador.newContext()).newPage()
  await pagina.goto(pradelo.origen)
  const uid = await pagina.evaluate(nombre => window.banco.entrarComo(nombre), nombre)
  const oidos = () => pagina.evaluate(() => window.oidos)

  return {
    uid,
    pagina,
    entra: () => pagina.evaluate(entrarHablando),
    abreElMicro: (si: boolean) => pagina.evaluate(si => window.banco.voz.miMicro(si), si),
    soloEscucha: () => pagina.evaluate(() => window.banco.voz.callarme()),
    sale: () => pagina.evaluate(() => window.banco.voz.motorSala.salir()),

    async oyeA(otros: Alguien[]) {
      const desde = Date.now()
      const suenan = async () => Object.entries(await oidos()).filter(([, cuando]) => cuando > desde)
      const todos = otros.map(({ uid }) => [uid, expect.any(Number)])
      await expect.poll(suenan).toEqual(expect.arrayContaining(todos))
    },
    /** Quien lleva un segundo sin sonar está callado: la voz de mentira no hace pausas. */
    noOyeA: ({ uid }: Alguien) =>
      expect.poll(async () => Date.now() - (await oidos())[uid]).toBeGreaterThan(1000),
    soloRecibeA: (...otros: Alguien[]) =>
      expect.poll(async () => Object.keys(await oidos()).sort()).toEqual(otros.map(({ uid }) => uid).sort()),
  }
}

/** Corre en la página. */
async function entrarHablando() {
  const { voz, pedirAlPortero } = window.banco
  window.oidos = {}
  voz.verQuienHabla(quienes => {
    const antes = window.oidos
    window.oidos = {}
    for (const { yo, cuenta, volumen } of quienes)
      if (!yo) window.oidos[cuenta] = volumen > 15 ? Date.now() : (antes[cuenta] ?? 0)
  })
  voz.alCambiarLaRed(estado => {
    window.red = estado
  })
  const pase = await pedirAlPortero('/', { canal: 'prueba' })
  voz.hablarPorElPortero(true)
  await voz.motorSala.entrar({ ...pase, nombre: 'Prueba' })
  await voz.miMicro(true)
}

type Persona = Awaited<ReturnType<typeof llega>>

/** La primera que entra en un Pradelo nuevo es la dueña, y abre la sala. */
async function abrirSala({ pagina, uid }: Persona) {
  await pagina.evaluate(async anfitrion => {
    const { bd, doc, setDoc } = await window.banco.nube()
    const ficha = { nombre: 'Prueba', tipo: 'devocional', abierta: true, desde: Date.now(), micLibre: true }
    await setDoc(doc(bd, 'salas/prueba'), { ...ficha, anfitrion })
  }, uid)
}

async function todosSeOyen(gente: Persona[]) {
  await Promise.all(gente.map(una => una.oyeA(gente.filter(otra => otra !== una))))
}

test('los de una sala se oyen, y siguen oyéndose pase lo que pase', async () => {
  const marta = await llega('Marta Rivas')
  const samuel = await llega('Samuel Rojas')
  const rosa = await llega('Rosa Méndez')
  await abrirSala(marta)
  await marta.entra()
  await samuel.entra()
  await todosSeOyen([marta, samuel])
  // Quien llega más tarde oye a los que ya estaban.
  await rosa.entra()
  await todosSeOyen([marta, samuel, rosa])

  await marta.abreElMicro(false)
  await samuel.noOyeA(marta)
  await marta.abreElMicro(true)
  await samuel.oyeA([marta, rosa])

  await samuel.soloEscucha()
  await marta.soloRecibeA(rosa)
  await samuel.oyeA([marta, rosa])
  await samuel.sale()
  await samuel.entra()
  await todosSeOyen([marta, samuel, rosa])

  // Se mata el servidor y se enciende otra vez: nadie tiene que tocar nada.
  await pradelo.matar()
  await pradelo.revivir()
  await todosSeOyen([marta, samuel, rosa])

  // Se corta la red hasta que se nota.
  pradelo.parar()
  await marta.pagina.waitForFunction(() => window.red === 4)
  pradelo.seguir()
  await todosSeOyen([marta, samuel, rosa])

  // A quien pierde la palabra se le deja de oír, aunque su aplicación no haga caso.
  await marta.pagina.evaluate(async () => {
    const { bd, doc, updateDoc } = await window.banco.nube()
    await updateDoc(doc(bd, 'salas/prueba'), { micLibre: false })
  })
  await marta.noOyeA(samuel)
  await samuel.oyeA([marta])
})
