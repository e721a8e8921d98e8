import { tieneAlarmaPropia } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'

const CLAVE_TUTORIALES_VISTOS = 'pradelo.tutoriales.vistos'
const CLAVE_TUTORIAL_ALARMA_SOLO = 'pradelo.tutoriales.alarma-abierta-sola'

export function tutorialesVistos(): Set<string> {
  const vistos = leerLocalJson<unknown>(CLAVE_TUTORIALES_VISTOS, [])
  return new Set(Array.isArray(vistos) ? vistos : [])
}

export function apuntarTutorialVisto(id: string) {
  guardarLocal(CLAVE_TUTORIALES_VISTOS, JSON.stringify([...tutorialesVistos().add(id)]))
}

/** El de la alarma se abre solo, hasta que se cierra una vez, a quien aún no tiene ninguna suya. */
export function tocaTutorialAlarma(datos: DatosLocales): boolean {
  return !tieneAlarmaPropia(datos) && leerLocal(CLAVE_TUTORIAL_ALARMA_SOLO) !== '1'
}

export function apuntarTutorialAlarmaSolo() {
  guardarLocal(CLAVE_TUTORIAL_ALARMA_SOLO, '1')
}
