import { coleccion } from '../../nube/coleccion.ts'
import { recordar, usarCuenta } from '../../nube/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import type { Forma } from '../../shell/forma.ts'
import { huella } from '../../shell/huella.ts'
import { leerLocal } from '../../shell/local.ts'
import { cambiarProgreso, leerProgreso, progresoDe } from './progreso.ts'
import { juntar, limpiarProgreso, type ProgresoEscuela, vacio } from './registro.ts'

/** La copia en la nube: junta lo de todos los teléfonos de una persona, y nunca pierde lo de ninguno. */

interface CopiaEscuela extends ProgresoEscuela {
  guardado: number
}

export const COPIA_ESCUELA: Forma<CopiaEscuela> = {
  leer: (datos = {}) => ({ ...limpiarProgreso(datos), guardado: Number(datos.guardado) || 0 }),
  escribir: copia => ({ ...copia }),
  lleno: { ...vacio(), aprendidas: 0, guardado: 0 },
}
// Lo que este aparato recuerda puede ser de antes de lo que aprendió en otro.
const copiaDe = (uid: string) => coleccion(COPIA_ESCUELA, `usuarios/${uid}/escuela`, { alDia: true })
const PROGRESO = 'progreso'

const SUBIDA = 'pradelo.escuela.subida'
const TRAIDA = 'pradelo.escuela.traida'

/** Cuánto hay de cada cosa, y cómo va el repaso: con lo mismo que la última vez, no hay nada que subir. */
function firmaDe({ hechas, dias, sellos, repaso, aprendidas = 0 }: ProgresoEscuela): string {
  const cuantas = [hechas, dias, sellos, repaso].map(cada => Object.keys(cada).length)
  const comoVa = Object.entries(repaso).map(([clave, { vence }]) => clave + vence)
  return [...cuantas, aprendidas, huella(comoVa.sort().join())].join('|')
}

const faltaSubir = () => {
  const mio = leerProgreso()
  return Object.keys(mio.hechas).length > 0 && leerLocal(SUBIDA)?.replace(/^[^|]*\|/, '') !== firmaDe(mio)
}

/** Lo apunta después de que responda la nube: lo que no llegó se sube con lo siguiente, o al volver a entrar. */
const apuntarSubida = (subido: ProgresoEscuela, uid: string) =>
  recordar(SUBIDA, `${claveDeFecha(new Date())}|${firmaDe(subido)}`, uid)

let subiendo: Promise<void> | undefined

/** Lo que se aprende mientras sube va detrás. */
export function subirSiToca(): Promise<void> {
  subiendo ??= subir().finally(() => {
    subiendo = undefined
  })
  return subiendo
}

async function subir() {
  const uid = usarCuenta.getState()?.uid
  if (!uid) return
  if (!progresoDe(uid) || !faltaSubir()) return
  let subido: ProgresoEscuela
  do {
    const mio = leerProgreso()
    subido = await copiaDe(uid).cambiar(PROGRESO, antes => ({
      ...(antes ? juntar(mio, antes) : mio),
      guardado: Date.now(),
    }))
    if (usarCuenta.getState()?.uid !== uid) return
    apuntarSubida(subido, uid)
    incorporar(subido)
  } while (firmaDe(leerProgreso()) !== firmaDe(subido))
}

function incorporar(copia: ProgresoEscuela) {
  cambiarProgreso(mio => {
    const junto = juntar(mio, copia)
    return firmaDe(junto) === firmaDe(mio) ? mio : junto
  })
}

const AL_DIA_MS = 60_000
/** Lo último que se trajo: de quién, y cuándo. */
let traido = { de: '', en: 0 }

/**
 * Trae a este teléfono lo aprendido en otros, y sube lo que quedara por subir. Basta la primera vez que alguien entra en
 * él; con `otraVez`, cada vez que se abre la Escuela.
 */
export async function ponerAlDia(uid: string, { otraVez = false } = {}) {
  if (!progresoDe(uid)) return
  const reciente = traido.de === uid && Date.now() - traido.en < AL_DIA_MS
  if (!reciente && (otraVez || leerLocal(TRAIDA) === null)) {
    const copia = await copiaDe(uid).uno(PROGRESO)
    if (usarCuenta.getState()?.uid !== uid) return
    traido = { de: uid, en: Date.now() }
    recordar(TRAIDA, '1', uid)
    if (copia) {
      incorporar(copia)
      if (firmaDe(leerProgreso()) === firmaDe(copia)) apuntarSubida(copia, uid)
    }
  }
  await subirSiToca()
}
