import { barajar as barajarLista } from '../../shell/azar.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import type {
  IndiceEscuela,
  LeccionDelIndice,
  ModuloDelIndice,
  ModuloEscuela,
  PreguntaEscuela,
} from './formas.ts'

/** Lo que hay que aprender: se pide una vez desde que se abre la aplicación, y lo que no llegó, otra vez. */
const UNA_VEZ = { dura: Number.POSITIVE_INFINITY }

async function traer(archivo: string, opciones?: RequestInit) {
  const direccion = `/escuela/${archivo}`
  const respuesta = await fetch(direccion, opciones)
  if (!respuesta.ok) throw new Error(`No se pudo leer la Escuela (${archivo}: ${respuesta.status})`)
  guardarLuego(direccion)
  return respuesta.json()
}

/** La primera vez que se abre Pradelo, aún no hay quien guarde lo leído para cuando falte la red: se le pide al llegar. */
function guardarLuego(direccion: string) {
  const { serviceWorker } = navigator
  if (!serviceWorker || serviceWorker.controller) return
  serviceWorker.addEventListener('controllerchange', () => void fetch(direccion).catch(() => {}), {
    once: true,
  })
}

export const cargarIndice = pregunta((): Promise<IndiceEscuela> => traer('indice.json'), UNA_VEZ)

/** Por su número: «2». */
export const cargarModulo = pregunta(
  (n: string): Promise<ModuloEscuela> => traer(`modulo-${n}.json`),
  UNA_VEZ,
)

/** La lección, con su módulo. El archivo que recuerda el teléfono puede ser de antes de una lección nueva. */
export const cargarLeccion = pregunta(async (id: string) => {
  const n = String(moduloDe(id))
  const buscar = (modulo: ModuloEscuela) => {
    const leccion = modulo.lecciones.find(leccion => leccion.id === id)
    return leccion && { modulo, leccion }
  }
  const guardada = buscar(await cargarModulo(n))
  if (guardada) return guardada
  const alDia: ModuloEscuela = await traer(`modulo-${n}.json`, { cache: 'no-cache' })
  cargarModulo.poner(alDia, n)
  const nueva = buscar(alDia)
  if (!nueva) throw new Error(`No está la lección ${id}`)
  return nueva
}, UNA_VEZ)

export interface LeccionEnOrden extends LeccionDelIndice {
  modulo: ModuloDelIndice
}

export const enOrden = ({ modulos }: IndiceEscuela): LeccionEnOrden[] =>
  modulos.flatMap(modulo => modulo.lecciones.map(leccion => ({ ...leccion, modulo })))

/** Las que ya se pueden hacer, en su orden. */
export const publicadas = (indice: IndiceEscuela) => enOrden(indice).filter(({ lista }) => lista)

export const moduloDe = (id: string) => Number(id.split('.')[0])

/** Las opciones en otro orden, y dónde quedó la buena. */
export function barajar({ opciones, correcta }: PreguntaEscuela, azar = Math.random) {
  const orden = barajarLista([...opciones.keys()], azar)
  return { opciones: orden.map(i => opciones[i]), correcta: orden.indexOf(correcta) }
}

/** Un versículo que acaba a media frase lo dice. */
export const textoParaLeer = (texto: string) => texto.replace(/[\s,;:]+$/, '…')
