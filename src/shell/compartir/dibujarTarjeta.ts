import { firmaActiva, leerFirma, SITIO_DESCARGA } from './firma.ts'
import { COLORES, type ColoresTarjeta, dibujarLlama, dibujarVela, encajar, type Lienzo } from './lienzo.ts'

const ANCHO = 1080
export const MARGEN = 96
export const COLUMNA = ANCHO - 2 * MARGEN
/** De la raya del pie al borde de abajo. */
const PIE = 200
/** Lo que el fondo de pantalla baja su texto, para dejar sitio a la hora del teléfono. */
const BAJADA = 420

export const INTERFAZ = 'Outfit, system-ui, sans-serif'
export const ESCRITURA = 'Literata, Georgia, "Times New Roman", serif'

export interface Tarjeta {
  /** De qué es, arriba a la derecha. */
  etiqueta?: string
  titulo?: string
  texto: string
  /** Las palabras de otro van entre comillas. */
  cita?: boolean
  /** De la Biblia, se escribe con su letra. */
  escritura?: boolean
  fuente?: string
}

export interface Opciones {
  noche?: boolean
  /** Alta, para la pantalla de bloqueo. */
  fondo?: boolean
}

/** Lo que se comparte, hecho imagen: sus palabras, y una vela de pie sobre la raya. */
export async function dibujarTarjeta(tarjeta: Tarjeta, { noche = false, fondo = false }: Opciones = {}) {
  const colores = noche ? COLORES.noche : COLORES.dia
  const arriba = fondo ? BAJADA : 0
  return hacerImagen(fondo ? 1920 : 1350, 'image/jpeg', lienzo => {
    const suelo = lienzo.canvas.height - PIE
    const bloque = medir(lienzo, tarjeta, suelo - arriba - 350)
    // En el centro; un texto largo baja hasta donde la vela, casi gastada, le deja sitio.
    const centro = arriba + (suelo - arriba) / 2 + 62
    const y = Math.max(arriba + 200, Math.min(centro - bloque.alto / 2, suelo - 165 - bloque.alto))
    const libre = suelo - 16 - (y + bloque.alto)
    pintarFondo(lienzo, colores)
    dibujarVela(lienzo, ANCHO - MARGEN - 128, suelo, Math.min(0.8, Math.max(0, (libre - 144) / 256)), colores)
    pintarCabecera(lienzo, arriba, tarjeta.etiqueta, colores)
    bloque.escribir(y, colores)
    const { usuario } = leerFirma()
    const firma = firmaActiva() ? usuario : ''
    pintarPie(lienzo, ['¿Quieres vivir devocionales así cada mañana?', 'Descarga Pradelo: '], colores, firma)
  })
}

/** Una imagen hecha con las letras de la aplicación. */
export async function hacerImagen(
  alto: number,
  tipo: string,
  pintar: (lienzo: Lienzo) => void,
): Promise<Blob> {
  await traerLetras().catch(() => {})
  const imagen = document.createElement('canvas')
  imagen.width = ANCHO
  imagen.height = alto
  const lienzo = imagen.getContext('2d')
  if (!lienzo) throw new Error('Sin canvas')
  pintar(lienzo)
  return archivoDe(imagen, tipo)
}

export async function archivoDe(imagen: HTMLCanvasElement, tipo: string, calidad = 0.92): Promise<Blob> {
  const archivo = await new Promise<Blob | null>(listo => imagen.toBlob(listo, tipo, calidad))
  if (!archivo) throw new Error('No se pudo crear la imagen')
  return archivo
}

/** Con una red que no contesta se dibuja con las letras que haya: quien comparte está esperando. */
export async function traerLetras() {
  const letras = Promise.all([
    document.fonts.load('400 68px Literata'),
    document.fonts.load('500 40px Outfit'),
    document.fonts.load('400 40px Signos', '📲'),
  ])
  await Promise.race([letras, new Promise(seguir => setTimeout(seguir, 3000))])
}

export function pintarFondo(lienzo: Lienzo, { fondo }: ColoresTarjeta) {
  lienzo.fillStyle = fondo
  lienzo.fillRect(0, 0, lienzo.canvas.width, lienzo.canvas.height)
}

export function pintarCabecera(lienzo: Lienzo, arriba: number, etiqueta = '', colores: ColoresTarjeta) {
  dibujarLlama(lienzo, MARGEN, 88 + arriba, 60, colores)
  escribir(lienzo, 'Pradelo', MARGEN + 78, 130 + arriba, `500 36px ${INTERFAZ}`, colores.texto)
  lienzo.textAlign = 'right'
  escribir(lienzo, etiqueta, ANCHO - MARGEN, 130 + arriba, `500 34px ${INTERFAZ}`, colores.oro)
  lienzo.textAlign = 'left'
}

/** Bajo la raya, dos renglones; el segundo acaba en dónde se descarga. */
export function pintarPie(
  lienzo: Lienzo,
  [primero, antes]: [string, string],
  { texto, tenue, oro }: ColoresTarjeta,
  firma = '',
) {
  const suelo = lienzo.canvas.height - PIE
  lienzo.fillStyle = oro
  lienzo.fillRect(MARGEN, suelo - 1, COLUMNA, 3)
  escribir(lienzo, primero, MARGEN, suelo + 67, `400 32px ${INTERFAZ}`, tenue)
  escribir(lienzo, antes, MARGEN, suelo + 117, `400 32px ${INTERFAZ}`, tenue)
  const largo = lienzo.measureText(antes).width
  escribir(lienzo, SITIO_DESCARGA, MARGEN + largo, suelo + 117, `500 32px ${INTERFAZ}`, texto)
  const ocupa = largo + lienzo.measureText(SITIO_DESCARGA).width
  lienzo.font = `400 32px ${INTERFAZ}`
  if (ocupa + 24 + lienzo.measureText(firma).width > COLUMNA) return
  lienzo.textAlign = 'right'
  escribir(lienzo, firma, ANCHO - MARGEN, suelo + 117, lienzo.font, tenue)
  lienzo.textAlign = 'left'
}

function escribir(lienzo: Lienzo, texto: string, x: number, y: number, letra: string, color: string) {
  lienzo.font = letra
  lienzo.fillStyle = color
  lienzo.fillText(texto, x, y)
}

interface Parte {
  texto: string
  letra: string
  mayor: number
  menor: number
  interlinea: number
  peso?: number
  /** Lo que ocupa como mucho; si falta, lo que dejen las demás. */
  alto?: number
  enOro?: boolean
}

const ENTRE_PARTES = 36

/** El título, las palabras y de dónde son, con la letra mayor con que caben en `alto`. */
function medir(lienzo: Lienzo, { titulo, texto, cita, escritura, fuente }: Tarjeta, alto: number) {
  const palabras: Parte = {
    texto: cita ? `«${texto.trim()}»` : texto.trim(),
    menor: 28,
    ...(escritura
      ? { letra: ESCRITURA, mayor: 76, interlinea: 1.36 }
      : titulo
        ? { letra: INTERFAZ, mayor: 44, interlinea: 1.45 }
        : { letra: INTERFAZ, mayor: 64, interlinea: 1.3, peso: 500 }),
  }
  const deLaInterfaz = { letra: INTERFAZ, peso: 500 }
  const arriba: Parte[] = titulo
    ? [{ ...deLaInterfaz, texto: titulo, mayor: 72, menor: 44, interlinea: 1.12, alto: 260 }]
    : []
  const debajo: Parte[] = fuente
    ? [{ ...deLaInterfaz, texto: fuente, mayor: 40, menor: 24, interlinea: 1.3, alto: 104, enOro: true }]
    : []

  const caber = (parte: Parte, alto: number) => {
    const cuerpo = encajar(lienzo, parte.texto, parte.letra, { ...parte, alto, ancho: COLUMNA })
    return { ...cuerpo, ...parte, alto: cuerpo.lineas.length * cuerpo.px * parte.interlinea }
  }
  const puestas = (partes: Parte[]) => partes.map(parte => caber(parte, parte.alto ?? alto))
  const [encima, pie] = [puestas(arriba), puestas(debajo)]
  const ocupan = [...encima, ...pie].reduce((suma, { alto }) => suma + alto + ENTRE_PARTES, 0)
  const todas = [...encima, caber(palabras, alto - ocupan), ...pie]

  return {
    alto: todas.reduce((suma, { alto }) => suma + alto + ENTRE_PARTES, -ENTRE_PARTES),
    escribir(desde: number, { texto, oro }: ColoresTarjeta) {
      let y = desde
      for (const { fuente, px, lineas, interlinea, enOro } of todas) {
        for (const linea of lineas) {
          escribir(lienzo, linea, MARGEN, y + px, fuente, enOro ? oro : texto)
          y += px * interlinea
        }
        y += ENTRE_PARTES
      }
    },
  }
}
