import { create } from 'zustand'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { trasPintar } from '../shell/movimiento/trasPintar.ts'
import { pedirQueSeQuede } from '../shell/quedarse.ts'
import {
  apuntarCambios,
  CLAVE_APUNTES,
  CLAVE_DATOS,
  CLAVE_SUBIDA,
  cargarDatos,
  guardarDatos,
  hayApuntes,
  leerLoNuevo,
} from './guardado.ts'
import { prepararRegistros } from './registros.ts'
import type { DatosLocales } from './tipos.ts'

/**
 * Se repite sobre lo que guardó otra pestaña: parte sólo del documento que recibe, y los ids y los momentos nuevos se hacen
 * fuera.
 */
type Cambio = (actual: DatosLocales) => DatosLocales

/** `usarDocumento(documento => documento.tareas)`: cada componente lee sólo lo que pinta. */
export const usarDocumento = create<DatosLocales>(() => cargarDatos())

export const leerDocumento = usarDocumento.getState

/** Lo que la persona hizo y todavía no está en el teléfono. */
let porGuardar: Cambio[] = []

/** El cambio devuelve un documento nuevo; si devuelve el mismo, no hay nada que guardar. */
export function cambiarDocumento(cambio: Cambio) {
  const nuevo = cambio(leerDocumento())
  if (nuevo === leerDocumento()) return
  porGuardar.push(cambio)
  usarDocumento.setState(nuevo, true)
  trasPintar(apuntar)
}

/** Cada cambio queda enseguida en el teléfono. */
function apuntar() {
  if (porGuardar.length === 0) return
  // Lo que guardó otra pestaña puede estar escrito antes de que llegue su aviso.
  tomarLoGuardado()
  if (apuntarCambios(leerDocumento())) porGuardar = []
  else esperarCalma()
  // Lo siguiente que se marque puede llegar pronto.
  setTimeout(prepararCopia)
  void pedirQueSeQuede()
}

function prepararCopia() {
  prepararRegistros(leerDocumento().registros)
}

/** Escribirlo entero detendría el dedo: se hace tras un momento sin tocar nada, o cuando nadie mira la página. */
const CALMA_MS = 3000
let calma: ReturnType<typeof setTimeout> | undefined

function esperarCalma() {
  clearTimeout(calma)
  if (document.hidden) guardarTodo()
  else calma = setTimeout(guardarTodo, CALMA_MS)
}

function guardarTodo() {
  clearTimeout(calma)
  calma = undefined
  if (porGuardar.length === 0 && !hayApuntes()) return
  tomarLoGuardado()
  // Donde el documento entero ya no cabe, quizá quepa lo último.
  if (guardarDatos(leerDocumento()) || apuntarCambios(leerDocumento(), Infinity)) porGuardar = []
}

/** Pone otro documento en el sitio del que hay. Si no cabe en el teléfono responde false, y todo sigue como estaba. */
export function reemplazarDocumento(nuevo: DatosLocales): boolean {
  if (!guardarDatos(nuevo)) return false
  guardarLocal(CLAVE_SUBIDA, null)
  porGuardar = []
  usarDocumento.setState(nuevo, true)
  setTimeout(prepararCopia)
  return true
}

for (const gesto of ['pointerdown', 'keydown']) {
  addEventListener(gesto, () => calma && esperarCalma(), { capture: true, passive: true })
}
document.addEventListener('visibilitychange', () => document.hidden && guardarTodo())
addEventListener('pagehide', guardarTodo)

/** Lo que guardó otra pestaña vale también aquí, con lo que aquí falte por guardar hecho encima. */
function tomarLoGuardado() {
  const guardado = leerLoNuevo()
  if (!guardado) return
  usarDocumento.setState(
    porGuardar.reduce((datos, cambio) => cambio(datos), guardado),
    true,
  )
  setTimeout(prepararCopia)
}

addEventListener('storage', ({ key }) => (key === CLAVE_DATOS || key === CLAVE_APUNTES) && tomarLoGuardado())
// Quien vuelve atrás a una página dormida la encuentra como la dejó: no oyó lo que se guardó mientras tanto.
addEventListener('pageshow', ({ persisted }) => persisted && tomarLoGuardado())

// Un documento recién hecho, o recuperado de la copia, aún no está en el teléfono.
if (!leerLocal(CLAVE_DATOS)) {
  porGuardar.push(datos => datos)
  esperarCalma()
}
// La primera marca también encuentra hecha su copia, y la pantalla no la espera para abrirse.
setTimeout(prepararCopia, 400)
