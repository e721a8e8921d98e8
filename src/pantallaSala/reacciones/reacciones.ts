import { create } from 'zustand'
import { type EnSala, enSala } from '../../salas/enSala/estado.ts'
import { REACCION_CUMPLE } from '../../salas/etiquetas.ts'
import { meToca, seLee } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import {
  canalReacciones,
  escucharReacciones,
  esperaAntesDeMandar,
  type ReaccionEnVivo,
} from '../../salas/reacciones.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

/** Lo que la gente de la sala se dice con un toque: lo que sube por la pantalla, y lo que yo mando. */

/** «lector»: a quien lee, nada. «sutil»: mientras otro lee, pequeñas y por el borde. «fiesta»: acabada la lectura. */
export type Modo = 'normal' | 'sutil' | 'lector' | 'fiesta'

export function modoDe(sala: EnSala): Modo {
  if (meToca(sala)) return 'lector'
  if (seLee(sala)) return 'sutil'
  return terminada(sala.ficha?.lectura) ? 'fiesta' : 'normal'
}

export interface Flotante {
  id: number
  etiqueta: string
  /** De quién es; puede venir vacío. */
  de: string
  /** Entre 0 y 1, a lo ancho de por donde suben. */
  x: number
  dura: number
  /** Cuánto se mece, en grados. */
  giro: number
}

interface EnPantalla {
  flotan: Flotante[]
  /** Felicitan a quien cumple años. */
  felicitacion?: { id: number; de: string }
  /** Sólo para mí: las mías les llegan a los demás. */
  ocultas: boolean
  /** Acaban de salir las mías: a quien las oculta no le queda otra señal. */
  salieron?: boolean
}

const CLAVE = 'pradelo.sala.reacciones.ocultas'
const CABEN = 28
const FELICITACION_MS = 5200
const ENTRE_UNA_Y_OTRA_MS = 170
const SE_DICE_MS = 1400
const YO = 'Tú'

export const usarReacciones = create<EnPantalla>(() => ({ flotan: [], ocultas: leerLocal(CLAVE) === '1' }))
const { getState: enPantalla, setState: poner } = usarReacciones

let ultimo = 0

function mostrar(etiqueta: string, de: string) {
  const modo = modoDe(enSala.getState())
  if (modo === 'lector' || enPantalla().ocultas) return
  const id = ++ultimo
  if (etiqueta === REACCION_CUMPLE && modo !== 'sutil') {
    poner({ felicitacion: { id, de } })
    setTimeout(() => {
      if (enPantalla().felicitacion?.id === id) poner({ felicitacion: undefined })
    }, FELICITACION_MS)
    return
  }
  const dura = 4200 + Math.random() * 1400
  const flotante = { id, etiqueta, de, dura, x: Math.random(), giro: Math.random() * 24 - 12 }
  poner({ flotan: [...enPantalla().flotan.slice(1 - CABEN), flotante] })
  setTimeout(() => poner({ flotan: enPantalla().flotan.filter(otro => otro.id !== id) }), dura + 100)
}

/** Ya no se ven: me toca leer, o las oculté. */
export const quitarTodas = () => poner({ flotan: [], felicitacion: undefined })

export function ocultar(ocultas: boolean) {
  guardarLocal(CLAVE, ocultas ? '1' : null)
  poner({ ocultas })
  if (ocultas) quitarTodas()
}

let canal: ReturnType<typeof canalReacciones> | undefined
let cola: string[] = []
let espera: ReturnType<typeof setTimeout> | undefined

/** Mientras la sala está a la vista. Devuelve cómo dejarlo. */
export function conectar(nombreDelCanal: string, uid: string): () => void {
  const suyo = canalReacciones({ canal: nombreDelCanal, uid, alLlegar: llegan })
  canal = suyo
  return () => {
    suyo.cerrar()
    canal = undefined
    clearTimeout(espera)
    espera = undefined
    cola = []
    quitarTodas()
  }
}

/** Las de quienes no tienen más camino que la base. */
export const oirLasDeLaBase = (nombreDelCanal: string) => escucharReacciones(nombreDelCanal, llegan)

function llegan({ uid, l, n }: ReaccionEnVivo) {
  if (uid === enSala.getState().yo.uid) return
  const de = n.split(' ')[0]
  for (const [i, etiqueta] of l.entries()) setTimeout(mostrar, i * ENTRE_UNA_Y_OTRA_MS, etiqueta, de)
}

const comoMeLlamo = () => enSala.getState().yo.nombre || enSala.getState().yo.usuario

/** Se ve al momento, y sale con las que se toquen en un instante. */
export function reaccionar(etiqueta: string) {
  mostrar(etiqueta, YO)
  cola.push(etiqueta)
  const { gente, enSala: presentes } = enSala.getState()
  const personas = Math.max(gente.length, presentes.length)
  espera ??= setTimeout(
    () => {
      espera = undefined
      void canal?.mandar(comoMeLlamo(), cola.splice(0)).then(decirQueSalieron)
    },
    esperaAntesDeMandar(canal?.porPortero() ?? false, personas),
  )
}

let seDice: ReturnType<typeof setTimeout> | undefined

function decirQueSalieron(salieron: boolean) {
  clearTimeout(seDice)
  poner({ salieron })
  seDice = setTimeout(() => poner({ salieron: false }), SE_DICE_MS)
}

const PLAZO_MS = 8000

/** A quien cumple años. Dice si salió para toda la sala, y sólo entonces lo veo yo. */
export async function felicitar(): Promise<boolean> {
  const tarde = new Promise<false>(decir => setTimeout(decir, PLAZO_MS, false))
  const salio = await Promise.race([canal?.mandar(comoMeLlamo(), [REACCION_CUMPLE]) ?? false, tarde])
  if (salio) mostrar(REACCION_CUMPLE, YO)
  return salio
}
