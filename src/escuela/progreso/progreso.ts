import { useSyncExternalStore } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { pasarA, sonSuyas } from '../../shell/deManoEnMano.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { CLAVE } from './empezo.ts'
import { limpiarProgreso, type ProgresoEscuela } from './registro.ts'

/** Vive en el teléfono y no pide cuenta; de quien la tiene hay una copia en la nube. */
const DE_QUIEN = 'pradelo.escuela.de'
const NOMBRE = 'pradelo.escuela.nombre'
const CAMBIO = 'pradelo-escuela'

let leido: { texto: string | null; progreso: ProgresoEscuela } | undefined

export function leerProgreso(): ProgresoEscuela {
  const texto = leerLocal(CLAVE)
  if (leido?.texto !== texto || !leido) leido = { texto, progreso: limpiarProgreso(entender(texto)) }
  return leido.progreso
}

function entender(texto: string | null): unknown {
  try {
    return JSON.parse(texto ?? '{}')
  } catch {
    return {}
  }
}

const OTRA_VEZ_MS = 3000
let porGuardar: ReturnType<typeof setInterval> | undefined

/** Si no cabe, mientras Pradelo siga abierto no se pierde: se guarda en cuanto haya sitio. */
function guardar(progreso: ProgresoEscuela): boolean {
  const cupo = guardarLocal(CLAVE, JSON.stringify(progreso))
  leido = { texto: leerLocal(CLAVE), progreso }
  clearInterval(porGuardar)
  porGuardar = cupo ? undefined : setInterval(() => guardar(leerProgreso()), OTRA_VEZ_MS)
  return cupo
}

/** Sobre lo que haya ahora: mientras una pantalla estaba abierta, pudo llegar lo de otro teléfono. */
export function cambiarProgreso(cambio: (progreso: ProgresoEscuela) => ProgresoEscuela): ProgresoEscuela {
  const antes = leerProgreso()
  const progreso = cambio(antes)
  if (progreso === antes) return antes
  const cupo = guardar(progreso)
  dispatchEvent(new Event(CAMBIO))
  enSilencio(
    import('./copia.ts').then(({ subirSiToca }) => subirSiToca()),
    'escuela',
  )
  if (!cupo)
    mostrarAviso('El teléfono está lleno y no guardó tu avance. Libera espacio antes de cerrar Pradelo.')
  return progreso
}

/** Avisa con cada cambio, también de lo que llega de otro teléfono. Devuelve cómo dejarlo. */
export function alCambiar(avisar: () => void) {
  addEventListener(CAMBIO, avisar)
  addEventListener('storage', avisar)
  return () => {
    removeEventListener(CAMBIO, avisar)
    removeEventListener('storage', avisar)
  }
}

export const usarProgreso = () => useSyncExternalStore(alCambiar, leerProgreso)

/** Quien entra en un teléfono de dos encuentra lo suyo, y no lo de la otra persona. Responde si lo que hay ya es suyo. */
export function progresoDe(uid: string): boolean {
  if (pasarA(uid, [CLAVE, NOMBRE], DE_QUIEN)) dispatchEvent(new Event(CAMBIO))
  return sonSuyas(DE_QUIEN, uid)
}

/** «María de los Ángeles Fernández de Rodríguez» cabe. */
export const CABE_EN_EL_NOMBRE = 60

/** El que se escribe en los certificados. */
export const nombreCertificado = (porDefecto: string) => leerLocal(NOMBRE) || porDefecto

export const ponerNombreCertificado = (nombre: string) =>
  guardarLocal(NOMBRE, nombre.trim().slice(0, CABE_EN_EL_NOMBRE))
