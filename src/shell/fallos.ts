import { leerFallo } from './errores.ts'

export interface FalloAnotado {
  error: unknown
  /** Dónde ocurrió, para quien lo arregle: «sala-red», «copia». */
  lugar: string
}

/** Lo que falló antes de que hubiera quien lo recogiera. */
const sinRecoger: FalloAnotado[] = []
let recoger: ((fallo: FalloAnotado) => void) | undefined

/** Apunta un fallo que la persona no tiene que resolver: lo sabrá quien lleva la aplicación (mantenimiento/fallos). */
export function anotarFallo(error: unknown, lugar = 'app'): void {
  console.error(`[${lugar}]`, error)
  if (recoger) recoger({ error, lugar })
  else if (sinRecoger.length < 20) sinRecoger.push({ error, lugar })
}

/**
 * Para lo que se hace sin que nadie lo espere: si falla, a la persona no se le dice nada y queda apuntado. Responde
 * lo mismo que la promesa, o nada si falló.
 */
export function enSilencio<T>(promesa: Promise<T>, lugar: string): Promise<T | undefined> {
  return promesa.catch(error => {
    if (!esDeFuera(error)) anotarFallo(error, lugar)
    return undefined
  })
}

/** Quedarse sin conexión, no tener cuenta o que el portero diga que no, no son fallos de la aplicación. */
const DE_FUERA =
  /network|failed to fetch|load failed|unavailable|offline|timeout|timed out|chunk|importing a module|sin-(conexion|cuenta)|abort/i

export function esDeFuera(error: unknown): boolean {
  const { codigo, mensaje } = leerFallo(error)
  if (Object(Object(error).cause).estado) return true
  return DE_FUERA.test(`${codigo} ${mensaje}`)
}

/** Apunta también lo que nadie atrapó. */
export function vigilarFallos() {
  const mirar = (error: unknown, lugar: string) => {
    if (!esDeFuera(error)) anotarFallo(error, lugar)
  }
  addEventListener('error', ({ error, message }) => mirar(error ?? message, 'sin-atrapar'))
  addEventListener('unhandledrejection', ({ reason }) => mirar(reason, 'promesa'))
}

/** Quien recoge los fallos, y con ellos los que hubo antes de que llegara. */
export function alAnotarFallo(hacer: (fallo: FalloAnotado) => void) {
  recoger = hacer
  for (const fallo of sinRecoger.splice(0)) hacer(fallo)
}
