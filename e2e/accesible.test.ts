import { setTimeout } from 'node:timers/promises'
import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { encenderPrueba, yaInvitada } from './apoyo.ts'
import { abrirNavegador, TELEFONO_QUIETO } from './navegador.ts'

// Las dos a la vez, en el mismo servidor.
let pradelo: Awaited<ReturnType<typeof encenderPrueba>>
let navegador: Browser
beforeAll(async () => {
  pradelo = await encenderPrueba()
  navegador = await abrirNavegador()
})
afterAll(async () => {
  await navegador?.close()
  await pradelo?.apagar()
})

/** El de siempre, y uno pequeño con la letra más grande de la aplicación. */
const MEDIDAS = [
  { ...TELEFONO_QUIETO.viewport, letra: '' },
  { width: 360, height: 640, letra: '125%' },
]
/** El de quien tiene al doble la letra de su teléfono. */
const AL_DOBLE = { width: 360, height: 740, letra: '200%' }

/** Se anda sólo con el teclado, y en cada sitio se apunta lo que alguien no podría ver, oír o tocar. */
async function andar({ deDia = false, hora }: { deDia?: boolean; hora?: string }) {
  const telefono = await navegador.newContext(TELEFONO_QUIETO)
  if (hora) await telefono.clock.install({ time: hora })
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  const faltas: Record<string, string[]> = {}

  async function pulsar(nombre: string | RegExp) {
    await pagina.getByRole('button', { name: nombre }).first().focus()
    await pagina.keyboard.press('Enter')
  }
  async function apuntar(sitio: string) {
    const vistas = await loQueSigueMal(pagina)
    if (vistas.length > 0) faltas[sitio] = vistas
  }
  const medidas = [...MEDIDAS]
  async function mirar(sitio: string, aSuMedida?: typeof AL_DOBLE) {
    // Se empieza por la que ya tiene: cambiar de medida es lo que más tarda.
    for (const { letra, ...medida } of aSuMedida ? [aSuMedida] : medidas.reverse()) {
      await pagina.setViewportSize(medida)
      await pagina.evaluate(
        ([letra, deDia]) => {
          document.documentElement.style.fontSize = letra
          if (deDia) delete document.documentElement.dataset.tema
        },
        [letra, deDia] as const,
      )
      await apuntar(`${sitio}, a ${medida.width}`)
    }
  }
  /** Abre algo con ese botón, lo mira, lo cierra, y el foco tiene que quedar en algún sitio. */
  async function abrir(nombre: string | RegExp, boton: string | RegExp) {
    await pulsar(boton)
    const dialogo = pagina.getByRole('dialog', { name: nombre })
    await dialogo.waitFor()
    await mirar(String(nombre))
    await pagina.keyboard.press('Escape')
    await dialogo.waitFor({ state: 'detached' })
    await apuntar(`tras cerrar ${nombre}`)
  }
  async function ir(boton: string | RegExp, seVe: string | RegExp) {
    await pulsar(boton)
    await pagina.getByText(seVe).first().waitFor()
    await mirar(String(boton))
  }

  await pagina.goto(pradelo.origen)
  await pagina.getByText('Alarma de prueba').first().waitFor()
  return { pagina, faltas, pulsar, mirar, abrir, ir }
}

/** Mientras llega lo que falta por pintarse puede haber algo fuera de sitio: cuenta lo que se queda. */
async function loQueSigueMal(pagina: Page): Promise<string[]> {
  for (let veces = 0; veces < 40; veces++) {
    if ((await pagina.evaluate(buscarFaltas)).length === 0) return []
    await setTimeout(50)
  }
  return pagina.evaluate(buscarFaltas)
}

test.concurrent('sin cuenta, de día, todo se ve, se nombra y se alcanza', async () => {
  const { pagina, faltas, pulsar, mirar, abrir, ir } = await andar({ deDia: true, hora: '2026-03-09T07:00' })
  await abrir('Antes de saltarlo', 'Lo salto')
  await abrir('alarma de hoy', '+ Crear una')
  await pulsar('Día siguiente')
  await abrir('Estar con Dios', /^dios contigo/i)
  await ir('Mi rutina', 'Lo que se repite')
  await abrir('nueva alarma', /Nueva alarma/)
  await ir(/^Diario/, 'Mi diario')
  await ir(/^Más/, 'Mi cuenta')
  await ir('Mi porqué', 'añadir otra razón')
  await ir(/^Más/, 'Mi cuenta')
  await ir('Planes', 'Esperanza')
  await abrir('Esperanza', /Esperanza$/)
  await ir(/^Más/, 'Mi cuenta')
  await abrir('Tutoriales', 'Tutoriales')
  await pulsar('Juegos de la Palabra')
  await pagina.getByText('☀️ RETO DE HOY', { exact: true }).waitFor()
  await mirar('los juegos')
  for (const [boton, seVe] of [
    [/^Versículo del día #/, 'Intento 1 de 6'],
    [/^Conecta #/, 'Junta las 16 palabras'],
    [/^¿Quién soy\?/, 'ELIGE LAS TARJETAS'],
    ['El arca de Noé', 'Encuentra las parejas'],
    ['Memorizar jugando', 'completa los huecos'],
  ] as const) {
    await ir(boton, seVe)
    await pagina.keyboard.press('Escape')
  }
  await pagina.keyboard.press('Escape')
  await ir('Ajustes', /comprobar la alarma/i)
  const secciones = [/^alarma y/i, /^aspecto/i, /^datos/i, /^tu actividad/i, /^seguridad/i, /^acerca/i]
  for (const seccion of secciones) await pulsar(seccion)
  await pulsar('Poner un código')
  await mirar('los ajustes abiertos')
  await mirar('los ajustes abiertos', AL_DOBLE)
  await ir(/^Más/, 'Mi cuenta')
  await ir('Mi cuenta', 'Confirmo que tengo 18')
  await pagina.getByRole('checkbox').first().focus()
  await pagina.keyboard.press('Space')
  await abrir('Elige tu cuenta', /Google/)

  await ir(/^Biblia/, 'principio era el Verbo')
  await abrir('Elegir libro y capítulo', /Cambiar de libro/)
  await pagina.locator('.verso').first().focus()
  await pagina.keyboard.press('Enter')
  await abrir('Nota en tu diario', /^Nota$/)

  // La alarma suena encima de una hoja abierta: se queda con todo, y al contestarla se sigue en la hoja.
  await pulsar(/^Más: /)
  const hoja = pagina.getByRole('dialog', { name: 'Más de la Biblia' })
  await hoja.waitFor()
  await mirar('Más de la Biblia')
  await pagina.clock.pauseAt('2026-03-09T07:05')
  await pagina.getByRole('alertdialog', { name: 'Alarma de prueba' }).first().waitFor()
  await pagina.clock.runFor(1000)
  await mirar('la alarma')
  await pulsar('Empiezo ahora')
  await pagina.clock.runFor(1000)
  expect(await hoja.evaluate(hoja => hoja.contains(document.activeElement))).toBe(true)

  expect(faltas).toEqual({})
})

test.concurrent('con cuenta, de noche, también', async () => {
  const { pagina, faltas, pulsar, abrir, ir } = await andar({})
  await pulsar(/^Más/)
  await pulsar('Mi cuenta')
  await pagina.getByRole('checkbox').first().check()
  await pulsar(/Google/)
  await ir('Marta Rivas', 'Editar mi perfil')
  await abrir('tu perfil', 'Editar mi perfil')

  pradelo.base.escribir({
    'alarmasCompartidas/a1': {
      creador: 'ejemplo-marta',
      titulo: 'Orar juntos',
      fecha: '2026-01-01',
      dias: [0, 1, 2, 3, 4, 5, 6],
      invitados: ['ejemplo-rosa'],
      nombres: { 'ejemplo-marta': 'Marta Rivas', 'ejemplo-rosa': 'Rosa Méndez' },
    },
    'chats/voz/mensajes/m1': {
      uid: 'ejemplo-rosa',
      nombre: 'Rosa Méndez',
      cuando: Date.now(),
      encuesta: { pregunta: '¿Qué leemos?', opciones: ['Juan 2', 'Salmos 23'], varias: false },
      votos: { 'ejemplo-rosa': [0] },
      reacciones: { 'ejemplo-rosa': '🙏' },
      responde: { id: 'm0', nombre: 'Marta Rivas', texto: 'Buenos días' },
    },
  })
  await pulsar(/^Más/)
  await ir(/^Alarmas compartidas/, 'Orar juntos')
  await abrir('Alarma compartida', /^Crear una alarma/)
  await ir(/Orar juntos/, 'sin responder')

  await ir(/^Juntos/, 'Devocionales')
  await abrir(/^Chat de/, /^Chat/)
  await abrir('El devocional de cada día', 'Iniciar lectura')
  // La fila de una comunidad que no es la que antes se reúne.
  await abrir(/./, / a las \d\d:\d\d/)
  await ir('Hermanos', 'Rosa')
  await ir('Oración', 'No hay peticiones')
  await abrir('Pedir oración', 'Pedir oración')
  await abrir('No estás solo', /^Necesito ayuda/)
  await ir('Reuniones', 'Devocionales')
  await pagina.getByRole('button', { name: /^(Entrar (a la sala|y esperar)|Abrir la reunión)/ }).focus()
  await pagina.keyboard.press('Enter')
  await ir('Abrir la reunión y entrar', 'Abrir micro')
  await abrir('Quién está en la sala', /^Ver quién está/)
  await abrir('En la sala', 'Más en la sala')
  await pulsar('Más en la sala')
  await abrir('Avanzado', 'Avanzado')
  await pulsar('Más en la sala')
  await pulsar('Avanzado')
  await ir('Taller Conversaciones', 'Un enfoque sencillo')
  await ir('▶ Empezar el taller', 'Bienvenidos al taller')
  await ir('Siguiente ›', 'MI TESTIMONIO')
  await abrir('Salir de la sala', /^Salir$/)

  expect(faltas).toEqual({})
})

/** Corre en la página. */
function buscarFaltas(): string[] {
  const faltas = new Set<string>()
  const apuntar = (falta: string, donde: Element, texto = donde.textContent) =>
    faltas.add(
      `${falta}: ${texto.trim().slice(0, 40)} <${donde.tagName.toLowerCase()} class="${donde.className}">`,
    )
  const seVe = (elemento: Element) =>
    elemento.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !elemento.closest('.oculto, .breve small:not(.vivo), [inert]')

  function nombreDe(mando: HTMLInputElement): string {
    const copia = mando.cloneNode(true) as HTMLElement
    for (const callado of copia.querySelectorAll('[aria-hidden=true]')) callado.remove()
    const rotulos = [...(mando.labels ?? [])].map(({ textContent }) => textContent)
    return [mando.ariaLabel, mando.title, mando.placeholder, copia.textContent, ...rotulos].join('').trim()
  }
  /** Quien manda por voz dice lo que ve, y quien oye ha de oírlo. */
  function loCallado(mando: HTMLElement): string | undefined {
    if (!mando.ariaLabel) return
    const dicho = mando.ariaLabel.toLocaleLowerCase('es')
    // biome-ignore lint/performance/useDomNodeTextContent: lo que va en dos renglones son dos palabras.
    const palabras = mando.innerText.toLocaleLowerCase('es').match(/[\p{L}\p{N}]{2,}/gu)
    return palabras?.find(palabra => !dicho.includes(palabra))
  }
  /** El teclado no llega a lo que no se ve. */
  function tapadoPorUnaHoja(mando: Element): boolean {
    const { x, y, width, height } = mando.getBoundingClientRect()
    const velo = document.elementFromPoint(x + width / 2, y + height / 2)?.closest('.velo')
    return Boolean(velo && !velo.contains(mando))
  }
  const dialogo = [...document.querySelectorAll('[aria-modal=true]')].find(uno => !uno.closest('[inert]'))
  for (const mando of document.querySelectorAll<HTMLInputElement>(
    'a[href], button, input, select, textarea',
  )) {
    if (!seVe(mando) || mando.ariaHidden) continue
    if (!nombreDe(mando)) apuntar('sin nombre', mando, mando.outerHTML)
    const callado = loCallado(mando)
    if (callado) apuntar(`su rótulo calla «${callado}»`, mando)
    if (tapadoPorUnaHoja(mando)) apuntar('bajo la hoja', mando)
    if (dialogo && !dialogo.contains(mando) && !mando.closest('[role=status]')) apuntar('detrás', mando)
    const { width, height } = (mando.closest('label') ?? mando).getBoundingClientRect()
    if (Math.min(width, height) < 43.5) apuntar(`mide ${Math.round(width)} × ${Math.round(height)}`, mando)
  }
  if (document.activeElement === document.body) faltas.add('se perdió el foco')

  const lienzo = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!
  const luces = new Map<string, number>()
  /** La luz de unos colores puestos uno sobre otro; `opacidad` es la del último. */
  function luzDe(colores: string[], opacidad = 1): number {
    const clave = `${colores.join()} ${opacidad}`
    if (luces.has(clave)) return luces.get(clave)!
    for (const color of colores) {
      lienzo.globalAlpha = color === colores.at(-1) ? opacidad : 1
      lienzo.fillStyle = color
      lienzo.fillRect(0, 0, 1, 1)
    }
    const [r, g, b] = [...lienzo.getImageData(0, 0, 1, 1).data].map(valor =>
      valor <= 10 ? valor / 3294.6 : ((valor / 255 + 0.055) / 1.055) ** 2.4,
    )
    luces.set(clave, 0.2126 * r + 0.7152 * g + 0.0722 * b)
    return luces.get(clave)!
  }

  interface Marco {
    fondos: string[]
    opacidad: number
    /** Hasta dónde se ve lo que hay dentro. */
    desde: number
    hasta: number
  }
  const marcos = new Map<Element, Marco>()
  function marcoDe(caja: Element): Marco {
    if (marcos.has(caja)) return marcos.get(caja)!
    const fuera = caja.parentElement
      ? marcoDe(caja.parentElement)
      : { fondos: [], opacidad: 1, desde: 0, hasta: innerWidth }
    const { backgroundColor, opacity, overflowX } = getComputedStyle(caja)
    const { left, right } = caja.getBoundingClientRect()
    const marco = { ...fuera, opacidad: fuera.opacidad * Number(opacity) }
    if (backgroundColor !== 'rgba(0, 0, 0, 0)') marco.fondos = [...fuera.fondos, backgroundColor]
    // Lo que se desplaza de lado se alcanza entero.
    if (overflowX === 'auto' || overflowX === 'scroll') Object.assign(marco, { desde: -1e5, hasta: 1e5 })
    else if (overflowX !== 'visible')
      Object.assign(marco, { desde: Math.max(left, fuera.desde), hasta: Math.min(right, fuera.hasta) })
    marcos.set(caja, marco)
    return marco
  }

  const textos = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
  const rango = document.createRange()
  while (textos.nextNode()) {
    const texto = textos.currentNode as Text
    const padre = texto.parentElement!
    if (!/[\p{L}\p{N}]/u.test(texto.data) || padre.closest('script, style, option, .cifra, :disabled'))
      continue
    if (!seVe(padre)) continue
    const { fondos, opacidad, desde, hasta } = marcoDe(padre)
    const { color, fontSize, fontWeight } = getComputedStyle(padre)
    const [clara, oscura] = [luzDe([...fondos, color], opacidad), luzDe(fondos)].sort((a, b) => b - a)
    const contraste = (clara + 0.05) / (oscura + 0.05)
    const grande = Number.parseFloat(fontSize) >= (Number(fontWeight) >= 700 ? 18.66 : 24)
    if (contraste < (grande ? 3 : 4.5)) apuntar(`contraste ${contraste.toFixed(1)}`, padre)

    rango.selectNodeContents(texto)
    const { left, right } = rango.getBoundingClientRect()
    if (left < desde - 1 || right > hasta + 1) apuntar('cortado', padre)
    // Una dirección sí se parte, y lo que lleva sus guiones puestos; de un texto largo basta el principio.
    for (const { index, 0: palabra } of texto.data
      .slice(0, 80)
      .matchAll(/(?<![\w@./\u00AD])\p{L}{4,}(?![\w@./]*[@/])/gu)) {
      rango.setStart(texto, index)
      rango.setEnd(texto, index + palabra.length)
      const [trozo, ...otros] = rango.getClientRects()
      if (otros.some(({ top }) => top > trozo.bottom - 2)) apuntar(`«${palabra}» partida`, padre)
    }
  }
  return [...faltas]
}
