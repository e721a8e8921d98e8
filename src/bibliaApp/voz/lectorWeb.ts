import { porCodigo } from '../libros.ts'
import { cargarLibro } from '../texto/cargar.ts'
import { sinCorchetes } from '../texto/versos.ts'
import { aplicarEstado, ponerRango } from './cambios.ts'
import { type EstadoDeLectura, estadoLector, usarLector } from './estado.ts'
import type { Motor, Sitio } from './motor.ts'
import { partir } from './partir.ts'
import { segundosPara } from './ritmo.ts'
import { porInternet, prepararDicho, sintesis, vocesDelNavegador } from './sintesis.ts'

/** Chrome enmudece a los quince segundos, sin avisar, si la voz le llega por internet. */
const SEGUNDOS_SEGUIDOS = 12

/** Hay voces que enmudecen sin decirlo: pasados estos segundos, ni la más lenta sigue con lo mismo. */
const plazoPara = (letras: number, velocidad: number) => 10 + 3 * segundosPara(letras, velocidad)

interface Capitulo extends Omit<Sitio, 'verso'> {
  /** El título, que es el versículo 0, y los versículos que tienen texto propio. */
  textos: { verso: number; texto: string }[]
}

let capitulo: Capitulo | undefined
let indice = 0
/** Cambia cada vez que se calla la voz: lo que llegue de antes ya no cuenta. */
let turno = 0
/** Se guarda porque Chrome olvida el aviso del final si nadie más tiene lo que se dice. */
let dichos: SpeechSynthesisUtterance[] = []
/** Cómo estaba todo antes de empezar, mientras la voz no haya sonado: si falla entonces, no hubo lectura. */
let antes: { capitulo?: Capitulo; indice: number; estado: EstadoDeLectura } | undefined

async function cargarCapitulo({ cod, cap, version }: Omit<Sitio, 'verso'>): Promise<Capitulo> {
  const versos = (await cargarLibro(cod, version))[cap - 1]
  const textos = versos.map((texto, i) => ({ verso: i + 1, texto: sinCorchetes(texto).trim() }))
  const titulo = { verso: 0, texto: `${porCodigo(cod)?.nombre}, capítulo ${cap}.` }
  return { cod, cap, version, textos: [titulo, ...textos.filter(({ texto }) => texto)] }
}

function contar(leyendo: boolean, fallo = false) {
  if (!capitulo) return
  const { cod, cap, version, textos } = capitulo
  const medir = (desde: number) => textos.slice(desde).reduce((suma, { texto }) => suma + texto.length, 0)
  aplicarEstado(
    {
      cod,
      cap,
      version,
      verso: textos[indice].verso,
      leyendo,
      caracteresQuedan: medir(indice),
      caracteresTotal: medir(0),
    },
    fallo,
  )
}

function callar() {
  turno++
  dichos = []
  sintesis()?.cancel()
}

function detener(fallo = false) {
  callar()
  contar(false, fallo)
}

/** La voz no puede seguir. Si no llegó a sonar, todo queda como estaba. */
function fallar() {
  if (!antes) return detener(true)
  callar()
  const { estado } = antes
  capitulo = antes.capitulo
  indice = antes.indice
  antes = undefined
  usarLector.setState(({ estado: { velocidad, voz } }) => ({
    estado: { ...estado, velocidad, voz, leyendo: false },
    rango: null,
    fallo: true,
  }))
}

function leer() {
  callar()
  decir(indice, turno)
}

function decir(cual: number, mio: number) {
  if (mio !== turno || !capitulo) return
  if (cual === capitulo.textos.length) {
    pasarPagina(capitulo, mio)
    return
  }
  indice = cual
  contar(true)
  const { verso, texto } = capitulo.textos[cual]
  const { voz, velocidad } = estadoLector()
  const letras = porInternet(voz) ? SEGUNDOS_SEGUIDOS / segundosPara(1, velocidad) : texto.length
  dichos = partir(texto, letras).map(({ texto, desde }) => {
    const dicho = prepararDicho(texto, voz, velocidad)
    dicho.onboundary = ({ name, charIndex, charLength }) => {
      if (mio !== turno || name === 'sentence') return
      const inicio = desde + charIndex
      ponerRango({ verso, inicio, fin: inicio + (charLength || 1) })
    }
    dicho.onstart = () => {
      if (mio === turno) antes = undefined
    }
    dicho.onerror = ({ error }) => {
      if (mio !== turno) return
      // También la calla el teléfono cuando la página deja de verse, y eso no es un fallo.
      if (error === 'interrupted' || error === 'canceled') detener()
      else fallar()
    }
    return dicho
  })
  dichos.at(-1)!.onend = () => {
    if (mio !== turno) return
    // No todas dicen que empiezan.
    antes = undefined
    decir(cual + 1, mio)
  }
  for (const dicho of dichos) speechSynthesis.speak(dicho)
  const estos = dichos
  setTimeout(() => estos === dichos && fallar(), 1000 * plazoPara(texto.length, velocidad))
}

/** Con el libro se acaba la lectura. */
async function pasarPagina(leido: Capitulo, mio: number) {
  if (leido.cap >= (porCodigo(leido.cod)?.capitulos ?? 0)) return detener()
  try {
    const siguiente = await cargarCapitulo({ ...leido, cap: leido.cap + 1 })
    if (mio !== turno) return
    capitulo = siguiente
    decir(0, mio)
  } catch {
    if (mio === turno) detener(true)
  }
}

/** A una página escondida el teléfono puede callarla sin decirlo: al volver, queda en pausa donde iba. */
function alVolver() {
  const muda = !speechSynthesis.speaking || speechSynthesis.paused
  if (!document.hidden && estadoLector().leyendo && muda) detener()
}

/** Hay navegadores que siguen hablando con la página ya cerrada. */
function alIrse() {
  if (estadoLector().leyendo) detener()
}

async function repetir() {
  if (estadoLector().leyendo) leer()
}

export const lectorWeb: Motor = {
  async reproducir(sitio, vigente) {
    const pedido = await cargarCapitulo(sitio)
    if (!vigente()) return
    document.addEventListener('visibilitychange', alVolver)
    addEventListener('pagehide', alIrse)
    antes ??= { capitulo, indice, estado: estadoLector() }
    capitulo = pedido
    indice = Math.max(
      0,
      pedido.textos.findIndex(({ verso }) => verso === sitio.verso),
    )
    leer()
  },
  async pausar() {
    detener()
  },
  async seguir() {
    if (!capitulo) return false
    leer()
    return true
  },
  async parar() {
    callar()
    antes = undefined
    capitulo = undefined
  },
  async irAVerso(destino) {
    const cual = capitulo?.textos.findIndex(({ verso }) => verso === destino) ?? -1
    if (cual >= 0) indice = cual
    if (estadoLector().leyendo) leer()
    else contar(false)
  },
  ponerVelocidad: repetir,
  ponerVoz: repetir,
  voces: vocesDelNavegador,
  async muestra(texto, nombre, velocidad) {
    callar()
    dichos = [prepararDicho(texto, nombre, velocidad)]
    speechSynthesis.speak(dichos[0])
  },
}
