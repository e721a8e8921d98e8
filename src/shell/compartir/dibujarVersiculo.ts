import { firmaActiva, leerFirma, SITIO_DESCARGA } from './firma.ts'
import { degradado, dibujarGema, encajar, type Lienzo } from './lienzo.ts'

const ANCHO = 1080
const MARGEN = 110
const COLUMNA = ANCHO - 2 * MARGEN
/** Lo que el fondo de pantalla baja su texto, para dejar sitio a la hora del teléfono. */
const BAJADA = 420

const INTERFAZ = 'Outfit, system-ui, sans-serif'
const CITA = { ancho: COLUMNA, alto: 720, mayor: 68, menor: 32, interlinea: 1.38 }

/** El de una llama, como en las pantallas: cuánta luz queda según se aleja. */
const RESPLANDOR = [
  [0, 0.42],
  [0.22, 0.24],
  [0.48, 0.1],
  [0.74, 0.03],
  [1, 0],
]

const COLORES = {
  dia: {
    fondo: { 0: '#fbfaf7', 0.55: '#eef3fa', 1: '#f7efe2' },
    texto: '#14203a',
    tenue: '#5a6785',
    oro: '#82631a',
    luz: '255 190 84',
    gema: 0.35,
  },
  noche: {
    fondo: { 0: '#0b1020', 0.55: '#10182e', 1: '#17182a' },
    texto: '#eef2fa',
    tenue: '#9aa6c2',
    oro: '#e9c878',
    luz: '255 170 84',
    gema: 0.22,
  },
}
type Colores = (typeof COLORES)['dia']

interface Opciones {
  noche?: boolean
  /** Alta, para la pantalla de bloqueo. */
  fondo?: boolean
}

/** Un versículo o una frase hechos imagen, para mandarla. */
export async function dibujarVersiculo(
  texto: string,
  fuente: string,
  { noche = false, fondo = false }: Opciones = {},
): Promise<Blob> {
  await traerLetras().catch(() => {})
  const imagen = document.createElement('canvas')
  imagen.width = ANCHO
  imagen.height = fondo ? 1920 : 1350
  const lienzo = imagen.getContext('2d')
  if (!lienzo) throw new Error('Sin canvas')

  const colores = noche ? COLORES.noche : COLORES.dia
  const bajada = fondo ? BAJADA : 0
  pintarFondo(lienzo, imagen.height, colores)
  escribirMarca(lienzo, bajada, colores)
  // Sólo la Biblia se escribe con su letra.
  const letra = /\d:\d/.test(fuente) ? 'Literata, Georgia, "Times New Roman", serif' : INTERFAZ
  escribirCita(lienzo, texto, letra, 250 + bajada, colores)
  escribirFuente(lienzo, fuente, 1060 + bajada, colores)
  escribirPie(lienzo, imagen.height, colores)

  const archivo = await new Promise<Blob | null>(listo => imagen.toBlob(listo, 'image/jpeg', 0.92))
  if (!archivo) throw new Error('No se pudo crear la imagen')
  return archivo
}

/** Con una red que no contesta se dibuja con las letras que haya: quien comparte está esperando. */
async function traerLetras() {
  const letras = ['400 68px Literata', '600 40px Outfit'].map(letra => document.fonts.load(letra))
  await Promise.race([Promise.all(letras), new Promise(seguir => setTimeout(seguir, 3000))])
}

function pintarFondo(lienzo: Lienzo, alto: number, { fondo, luz, gema }: Colores) {
  lienzo.fillStyle = degradado(lienzo, [0, 0, ANCHO * 0.5, alto], fondo)
  lienzo.fillRect(0, 0, ANCHO, alto)
  const [x, y] = [ANCHO * 0.78, alto * 0.08]
  const resplandor = lienzo.createRadialGradient(x, y, 0, x, y, ANCHO * 0.8)
  for (const [parada, alfa] of RESPLANDOR) resplandor.addColorStop(parada, `rgb(${luz} / ${alfa})`)
  lienzo.fillStyle = resplandor
  lienzo.fillRect(0, 0, ANCHO, alto)
  dibujarGema(lienzo, ANCHO * 0.38, alto * 0.48, ANCHO * 0.85, 0.8, true, gema)
}

function escribirMarca(lienzo: Lienzo, bajada: number, { texto }: Colores) {
  dibujarGema(lienzo, MARGEN, 96 + bajada, 76, 9)
  lienzo.font = `600 44px ${INTERFAZ}`
  lienzo.fillStyle = texto
  lienzo.fillText('pradelo', MARGEN + 100, 150 + bajada)
}

function escribirCita(lienzo: Lienzo, cita: string, letra: string, arriba: number, { texto }: Colores) {
  const { px, lineas } = encajar(lienzo, `«${cita.trim()}»`, letra, CITA)
  const alto = px * CITA.interlinea
  const primera = arriba + (CITA.alto - lineas.length * alto) / 2 + px
  lienzo.fillStyle = texto
  for (const [i, linea] of lineas.entries()) lienzo.fillText(linea, MARGEN, primera + i * alto)
}

function escribirFuente(lienzo: Lienzo, fuente: string, y: number, { oro }: Colores) {
  const filete = { 0: '#e9c878', 0.5: '#8fb7e8', 1: '#4fbf9c' }
  lienzo.fillStyle = degradado(lienzo, [MARGEN, 0, MARGEN + 220, 0], filete)
  lienzo.beginPath()
  lienzo.roundRect(MARGEN, y - 54, 220, 6, 3)
  lienzo.fill()

  let px = 40
  const ponerLetra = () => {
    lienzo.font = `600 ${px}px ${INTERFAZ}`
  }
  ponerLetra()
  while (px > 24 && lienzo.measureText(fuente).width > COLUMNA) {
    px -= 2
    ponerLetra()
  }
  lienzo.fillStyle = oro
  lienzo.fillText(fuente, MARGEN, y + 8)
}

function escribirPie(lienzo: Lienzo, alto: number, { texto, tenue, oro }: Colores) {
  if (firmaActiva()) {
    lienzo.font = `400 30px ${INTERFAZ}`
    lienzo.fillStyle = tenue
    lienzo.fillText(leerFirma().usuario, MARGEN, alto - 150)
  }
  const invitacion = 'Descarga Pradelo: '
  lienzo.font = `600 32px ${INTERFAZ}`
  lienzo.fillStyle = oro
  lienzo.fillText(invitacion, MARGEN, alto - 96)
  const largo = lienzo.measureText(invitacion).width
  lienzo.font = `400 32px ${INTERFAZ}`
  lienzo.fillStyle = texto
  lienzo.fillText(SITIO_DESCARGA, MARGEN + largo, alto - 96)
}
