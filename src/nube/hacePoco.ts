import { guardarLocal, leerLocalMapa } from '../shell/local.ts'
import { recordar } from './sesion.ts'

/**
 * Cuándo leyó este aparato lo que cambia pocas veces. Mientras sea de hace poco vale lo que la base recuerda, y abrir
 * Pradelo ocho veces al día no lo pregunta ocho veces. Lo que se cambia desde aquí se vuelve a leer.
 */
const CLAVE = 'pradelo.leidos'
export const UNA_SEMANA = 7 * 86_400_000
/** Más viejo no le vale a nadie. */
const MAXIMO_MS = UNA_SEMANA

/** Para lo que casi sólo cambia quien lo lee: se pregunta una vez al día. */
export const TODO_EL_DIA = 18 * 3_600_000

/** Para lo que hace otro y no corre prisa saber. */
export const UNAS_HORAS = 4 * 3_600_000

let pedidoA = 0
const PEDIDO_MS = 5000

/** Alguien quiere ver cómo está todo: lo que se pregunte ahora se le pregunta al servidor. */
export function pedirDeNuevo() {
  pedidoA = Date.now()
}
export const sePideDeNuevo = () => Math.abs(Date.now() - pedidoA) < PEDIDO_MS

export const esDeHacePoco = (ruta: string, vale: number) =>
  !sePideDeNuevo() && Math.abs(Date.now() - leerLocalMapa<number>(CLAVE)[ruta]) < vale

export function apuntarLeido(...rutas: string[]) {
  const ahora = Date.now()
  const siguen = Object.entries(leerLocalMapa<number>(CLAVE)).filter(([, en]) => ahora - en < MAXIMO_MS)
  const nuevos = rutas.map(ruta => [ruta, ahora])
  recordar(CLAVE, JSON.stringify(Object.fromEntries([...siguen, ...nuevos])))
}

/** Lo que se acaba de escribir se lee otra vez: de una transacción no queda copia en el aparato. */
export function olvidarLeidos(escritos: Set<string>) {
  const leidos = leerLocalMapa<number>(CLAVE)
  if (Object.keys(leidos).length === 0) return
  const colecciones = new Set([...escritos].map(ruta => ruta.slice(0, ruta.lastIndexOf('/'))))
  const siguen = Object.entries(leidos).filter(
    ([leido]) => !escritos.has(leido) && !colecciones.has(leido.split('?')[0]),
  )
  if (siguen.length < Object.keys(leidos).length)
    guardarLocal(CLAVE, JSON.stringify(Object.fromEntries(siguen)))
}
