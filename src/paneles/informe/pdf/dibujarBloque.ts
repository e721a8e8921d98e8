/*
 * Lays out each kind of report block on the PDF pages. `dibujarBloque` picks the function for the
 * block and adds the gap after it; that function measures its text, reserves height with `cabe`,
 * draws at the cursor and moves the cursor down. Titles, ruled rows and notes are shared helpers
 * that reserve their own height. Rings and bars end up in the same bar chart. The fixed heights
 * here follow the line heights of the page writer, so a change of font size has to be made in step
 * with them.
 */
import { apartarSigno } from '../../../shell/kit/signo.ts'
import { cifraCompacta, diaCorto, hoyODia } from '../../cifras/formatos.ts'
import { tonoDeAnillo } from '../../cifras/tonos.ts'
import type { Bloque, BloqueInforme } from '../bloques.ts'
import { ANCHO_UTIL, COLORES, COLORES_TONO, DERECHA, MARGEN, type PaginasInforme } from './PaginasInforme.ts'

const ENTRE_BLOQUES = 36
const ENTRE_COLUMNAS = 28
const ESPACIO = 8
const RENGLON = 50
/** Donde acaba el nombre y empieza lo demás, si los nombres caben. */
const NOMBRE = 380
const TENUE = { color: COLORES.tenue }
const FUERTE = { peso: 600 }
const CIFRA = { px: 64, peso: 500 }
const NADA = 'Todavía no hay nada aquí.'
const PEQUENA = { px: 22, ...TENUE }

export async function dibujarBloque(paginas: PaginasInforme, bloque: BloqueInforme) {
  const antes = paginas.y
  await dibujar(paginas, bloque)
  // A block that draws nothing, such as an empty series, leaves the cursor where it was and so
  // adds no gap.
  if (paginas.y !== antes) paginas.y += ENTRE_BLOQUES
}

function dibujar(paginas: PaginasInforme, bloque: BloqueInforme) {
  switch (bloque.t) {
    case 'titular':
      return titular(paginas, bloque)
    case 'cifras':
      return cifras(paginas, bloque)
    case 'anillos':
      return anillos(paginas, bloque)
    case 'barras':
      return barras(paginas, bloque)
    case 'serie':
      return serie(paginas, bloque)
    case 'filas':
      return filas(paginas, bloque)
    case 'nombres':
      return nombres(paginas, bloque)
    case 'tiras':
      return tiras(paginas, bloque)
    case 'nota':
      return nota(paginas, bloque.texto)
  }
}

async function titular(paginas: PaginasInforme, { texto, detalle = '', tono }: Bloque<'titular'>) {
  const SANGRIA = 68
  const grande = { px: 40, peso: 500 }
  const frase = paginas.lineas(texto, grande, ANCHO_UTIL - SANGRIA)
  const resto = paginas.lineas(detalle, TENUE, ANCHO_UTIL - SANGRIA)
  // The heights per line match the type: 40 × 1.35 is 54, and 26 × 1.35 is about 35.
  await paginas.cabe(frase.length * 54 + resto.length * 35)
  paginas.marca(tono, MARGEN, paginas.y + 5, 44)
  paginas.parrafo(frase, MARGEN + SANGRIA, grande)
  paginas.parrafo(resto, MARGEN + SANGRIA, TENUE)
}

async function cifras(paginas: PaginasInforme, { items }: Bloque<'cifras'>) {
  // Four figures go two by two rather than three and one; otherwise there are up to three in a
  // row. With no items this is 0 and the loop below does not run.
  const porFila = items.length === 4 ? 2 : Math.min(3, items.length)
  const hueco = 48
  // With three columns this is (1072 - 96) / 3, about 325, and the sparkline then gets 45 % of it,
  // about 146.
  const ancho = (ANCHO_UTIL - hueco * (porFila - 1)) / porFila
  const linea = Math.min(170, ancho * 0.45)
  for (let i = 0; i < items.length; i += porFila) {
    if (i > 0) paginas.y += ENTRE_COLUMNAS
    const fila = items.slice(i, i + porFila).map(cifra => ({
      ...cifra,
      nombre: paginas.lineas(cifra.etiqueta, {}, ancho),
      debajo: paginas.lineas(sinTocar(cifra.nota), TENUE, ancho),
    }))
    // The column with most lines sets the height of the row: a label of one line over a note of
    // two gives 75 + 105 = 180.
    const alto = 75 + 35 * Math.max(...fila.map(({ nombre, debajo }) => nombre.length + debajo.length))
    await paginas.cabe(alto)
    // Read after `cabe`, which may have moved to a new page. All columns of the row hang from this
    // height.
    const arriba = paginas.y
    fila.forEach(({ valor, serie = [], nombre, debajo }, columna) => {
      const x = MARGEN + columna * (ancho + hueco)
      // Una cifra cortada sería otra: la que no cabe mengua.
      const px = Math.min(64, Math.floor((64 * ancho) / paginas.mide(valor, CIFRA)))
      // The number shrinks to its column: one 400 wide at 64 pixels drops to 52 in a column of
      // 325. The width written then decides whether the sparkline fits beside it, and the line
      // also needs two values other than 0 to be worth drawing.
      const ocupa = paginas.escribir(valor, x, arriba + 58, { ...CIFRA, px })
      if (serie.filter(Boolean).length > 1 && ocupa + linea + ENTRE_COLUMNAS <= ancho)
        paginas.linea(serie, x + ocupa + ENTRE_COLUMNAS, arriba + 14, linea, 40)
      // Writing a column moves the cursor down, so each one has to bring it back under the number.
      paginas.y = arriba + 75
      paginas.parrafo(nombre, x, {})
      paginas.parrafo(debajo, x, TENUE)
    })
    // Columns end at different heights; the cursor goes to the bottom of the tallest.
    paginas.y = arriba + alto
  }
}

interface Barra {
  nombre: string
  nota?: string
  /** De 0 a 1. */
  parte: number
  texto: string
  color?: string
}

/**
 * Three columns: name with its note, bar, and value aligned to the right. The widths are worked
 * out once from all the items, so the bars start and end at the same place in each row.
 */
async function conBarras(paginas: PaginasInforme, titulo: string, items: Barra[], vacio: string) {
  await subtitulo(paginas, titulo)
  if (items.length === 0) return nota(paginas, vacio)
  const loQueDice = ({ nombre, nota }: Barra) =>
    paginas.mide(nombre) + (nota ? ESPACIO + paginas.mide(nota) : 0)
  // The value column takes the widest value, held between 120 and 400.
  const derecha = Math.min(400, Math.max(120, ...items.map(({ texto }) => paginas.mide(texto, FUERTE))))
  const libre = ANCHO_UTIL - derecha - 2 * ENTRE_COLUMNAS
  // Names get at least 380 and grow with the longest name and note, but leave the bar 240 or more.
  // With values of 120, `libre` is 896 and names can reach 656.
  const izquierda = Math.min(libre - 240, Math.max(NOMBRE, ...items.map(loQueDice)))
  const x = MARGEN + izquierda + ENTRE_COLUMNAS
  for (const { nombre, nota, parte, texto, color = COLORES.oro } of items) {
    const y = await renglon(paginas)
    const ocupa = paginas.escribir(nombre, MARGEN, y, { ancho: izquierda }) + ESPACIO
    // With 60 pixels or less left, the note is dropped instead of being cut to a few letters.
    if (nota && izquierda - ocupa > 60)
      paginas.escribir(nota, MARGEN + ocupa, y, { ...TENUE, ancho: izquierda - ocupa })
    paginas.rectangulo(x, y - 15, libre - izquierda, 12, COLORES.linea, 6)
    // A share above 1, such as 104 %, fills the bar without running over the value.
    const lleno = Math.min(1, Math.max(0, parte)) * (libre - izquierda)
    // Zero paints nothing, while a tiny share still gets 12 pixels, as wide as the bar is high, so
    // its rounded ends keep their shape.
    if (lleno) paginas.rectangulo(x, y - 15, Math.max(12, lleno), 12, color, 6)
    paginas.escribir(texto, DERECHA, y, { ...FUERTE, hasta: true, ancho: derecha })
  }
}

/** En el papel son barras. Lo que está tranquilo no lo dice. */
function anillos(paginas: PaginasInforme, { titulo, avance, items }: Bloque<'anillos'>) {
  const enBarras = items.map(({ nombre, pct, nota }) => {
    const { tono, palabra } = tonoDeAnillo(pct, avance)
    // A ring that measures progress does not warn: it carries its word in each case but keeps the
    // gold colour. The others add the word and the tone's colour only when they are not «bien».
    const avisa = !avance && tono !== 'bien'
    return {
      nombre,
      nota: avance || avisa ? `${nota} · ${palabra}` : nota,
      parte: pct / 100,
      texto: `${pct} %`,
      color: avisa ? COLORES_TONO[tono] : undefined,
    }
  })
  return conBarras(paginas, titulo, enBarras, NADA)
}

function barras(paginas: PaginasInforme, { titulo, items }: Bloque<'barras'>) {
  // Bars are relative to the largest value; the floor of 1 avoids dividing by zero when all are 0.
  const mayor = Math.max(1, ...items.map(({ valor }) => valor))
  const partes = items.map(({ nombre, valor, texto }) => ({ nombre, texto, parte: valor / mayor }))
  return conBarras(paginas, titulo, partes, 'Todavía no hay usos contados.')
}

async function serie(paginas: PaginasInforme, { titulo, unidad, puntos }: Bloque<'serie'>) {
  const ultimo = puntos.at(-1)
  // Leaves before the title, so an empty series does not show a heading with nothing under it.
  if (!ultimo) return
  const ALTO = 106
  // 146 is what the chart takes below its title: 106 of bars, then 33 and 7 around the caption.
  // Reserving it at once keeps them on one page.
  await subtitulo(paginas, titulo, ALTO + 40)
  const mayor = Math.max(1, ...puntos.map(({ n }) => n))
  const paso = ANCHO_UTIL / puntos.length
  puntos.forEach((punto, i) => {
    // A day with 0 still gets a stub of 6 pixels, so it reads as a day without use and not as a
    // gap.
    const alto = Math.max(6, (punto.n / mayor) * ALTO)
    const color = punto === ultimo ? COLORES_TONO.cuidado : COLORES.oroSuave
    paginas.rectangulo(MARGEN + (i + 0.19) * paso, paginas.y + ALTO - alto, paso * 0.62, alto, color)
  })
  paginas.y += ALTO + 33
  paginas.escribir(diaCorto(puntos[0].dia), MARGEN, paginas.y, PEQUENA)
  const [este, maximo] = [cifraCompacta(ultimo.n), cifraCompacta(mayor)]
  const resumen = `${hoyODia(ultimo.dia, paginas.ahora)} ${este} · máximo ${maximo} ${unidad}`
  paginas.escribir(resumen, DERECHA, paginas.y, { ...PEQUENA, hasta: true })
  paginas.y += 7
}

async function filas(paginas: PaginasInforme, { titulo, nota: alFinal, items }: Bloque<'filas'>) {
  await subtitulo(paginas, titulo)
  // Unlike the name and strip lists, this goes on after the empty message, so the closing note is
  // still written.
  if (items.length === 0) await nota(paginas, NADA)
  const MARCA = 36
  // La nota va en medio si en todas cabe; si no, debajo.
  const x = NOMBRE + ENTRE_COLUMNAS
  // Decided for the whole list: a single note that does not fit sends all of them below, and the
  // rows keep the same shape.
  const seguidas = items.every(({ nombre, valor, nota }) => {
    const derecha = paginas.mide(valor, FUERTE) + MARCA + ENTRE_COLUMNAS
    return !nota || (paginas.mide(nombre) <= NOMBRE && paginas.mide(nota) <= ANCHO_UTIL - x - derecha)
  })
  for (const { nombre, valor, nota, tono } of items) {
    const y = await renglon(paginas, nota && !seguidas ? RENGLON + 31 : RENGLON)
    // The width still free from the left margin. The value, the mark and the gap are taken off it
    // in turn, and the name gets what remains.
    let libre = ANCHO_UTIL
    // Algunos valores son una marca: «✓» es la de su tono, y «✅ ya» no lleva otra.
    if (valor !== '✓')
      libre -= paginas.escribir(valor, DERECHA, y, { ...FUERTE, hasta: true, ancho: ANCHO_UTIL * 0.6 })
    if (tono && tono !== 'neutro' && !valor.startsWith('✅')) {
      // Beside a value the mark takes 36, its 26 plus a gap of 10. With nothing written, it takes
      // just 26 and sits against the right margin.
      libre -= libre < ANCHO_UTIL ? MARCA : 26
      paginas.marca(tono, MARGEN + libre, y - 21, 26)
    }
    libre -= ENTRE_COLUMNAS
    paginas.escribir(nombre, MARGEN, y, { ancho: nota && seguidas ? NOMBRE : libre })
    if (nota && seguidas) paginas.escribir(nota, MARGEN + x, y, { ...TENUE, ancho: libre - x })
    else if (nota) paginas.escribir(nota, MARGEN, y + 31, { ...PEQUENA, ancho: ANCHO_UTIL })
  }
  await nota(paginas, sinTocar(alFinal))
}

async function nombres(paginas: PaginasInforme, { titulo, nombres, tono = 'bien' }: Bloque<'nombres'>) {
  await subtitulo(paginas, titulo)
  if (nombres.length === 0) return nota(paginas, '—')
  const LUZ = 28
  const letra = tono === 'neutro' ? TENUE : {}
  let x = 0
  for (const nombre of nombres) {
    // Capped at the full width, so a very long name takes a row by itself and is cut there.
    const ancho = Math.min(ANCHO_UTIL, LUZ + paginas.mide(nombre))
    if (x + ancho > ANCHO_UTIL) {
      x = 0
      // Closes the full row before asking for room for the next. The first row needs no check,
      // because the title already reserved space for it.
      paginas.y += 42
      await paginas.cabe(42)
    }
    paginas.luz(MARGEN + x + 9, paginas.y + 18, tono)
    paginas.escribir(nombre, MARGEN + x + LUZ, paginas.y + 27, { ...letra, ancho: ANCHO_UTIL - LUZ })
    x += ancho + 36
  }
  paginas.y += 42
}

async function tiras(paginas: PaginasInforme, { titulo, nota: alFinal, items }: Bloque<'tiras'>) {
  await subtitulo(paginas, titulo)
  if (items.length === 0) return nota(paginas, 'Todavía no hay datos de personas.')
  const PASO = 27
  for (const { nombre, dias, texto, tono } of items) {
    const y = await renglon(paginas)
    // The strip is placed from the right: 90 for the text and 27 per day. Seven days start at 1156
    // - 90 - 189 = 877, and the name is cut 28 before that.
    const x = DERECHA - 90 - dias.length * PASO
    paginas.escribir(nombre, MARGEN, y, { ancho: x - MARGEN - ENTRE_COLUMNAS })
    dias.forEach((vino, dia) => {
      const color = vino ? COLORES_TONO.bien : COLORES.linea
      paginas.rectangulo(x + dia * PASO, y - 20, 22, 22, color, 5)
    })
    const color = tono && COLORES_TONO[tono]
    paginas.escribir(texto, DERECHA, y, { ...FUERTE, color, hasta: true, ancho: 80 })
  }
  await nota(paginas, sinTocar(alFinal))
}

async function nota(paginas: PaginasInforme, texto: string) {
  // Broken into lines first, because their number gives the height to reserve: 30 for each, plus
  // the 8 left above.
  const lineas = paginas.lineas(texto, PEQUENA)
  if (lineas.length === 0) return
  await paginas.cabe(lineas.length * 30 + 8)
  paginas.y += 8
  paginas.parrafo(lineas, MARGEN, PEQUENA)
}

/** No se queda solo al pie: va con el primer renglón de lo suyo. */
async function subtitulo(paginas: PaginasInforme, texto: string, loSuyo = RENGLON + 31) {
  // By default reserves 128: 47 for the title and 81 for a row with its note below.
  await paginas.cabe(47 + loSuyo)
  paginas.escribir(apartarSigno(texto)[1], MARGEN, paginas.y + 27, { ...FUERTE, ancho: ANCHO_UTIL })
  paginas.y += 47
}

/** La raya de una fila y su sitio. Responde la altura a la que se escribe. */
async function renglon(paginas: PaginasInforme, alto = RENGLON): Promise<number> {
  // The page change has to come before the rule is drawn. The height returned is the text
  // baseline, 34 below the rule, even though the cursor already stands at the end of the row.
  await paginas.cabe(alto)
  paginas.rectangulo(MARGEN, paginas.y, ANCHO_UTIL, 1.5, COLORES.linea)
  paginas.y += alto
  return paginas.y - alto + 34
}

/** En el papel nada se toca: «hoy, entre todos · toca para el gasto» es «hoy, entre todos». */
function sinTocar(nota = ''): string {
  // Splits after each full stop, which stays with its sentence, and then at « · ». Parts with a
  // word that begins with «toca» are dropped, in upper or lower case.
  const frases = nota
    .split(/(?<=\.) /)
    .map(frase => frase.split(' · ').filter(parte => !/\btoca/i.test(parte)))
  // A sentence that loses all its parts becomes an empty array, which flatMap removes, so no stray
  // space is left: «Suma de hoy. Toca una fila.» gives «Suma de hoy.»
  return frases.flatMap(partes => partes.join(' · ') || []).join(' ')
}
