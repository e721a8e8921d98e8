import type { PrivacidadActividad } from '../../documento/tipos.ts'

/** Lo que se cuenta a los hermanos, y con qué permiso de los ajustes. */
const GRUPO_DE_ACTIVIDAD = {
  resalto: 'versiculos',
  gusta: 'versiculos',
  insignia: 'logros',
  racha: 'logros',
  plan: 'avances',
  comunidad: 'avances',
  devocional: 'avances',
  testimonio: 'avances',
} satisfies Record<string, keyof PrivacidadActividad>

export type TipoActividad = keyof typeof GRUPO_DE_ACTIVIDAD

export function seComparte(tipo: TipoActividad, privacidad: PrivacidadActividad = {}): boolean {
  return !privacidad.privada && privacidad[GRUPO_DE_ACTIVIDAD[tipo]] !== false
}

/** «Génesis 1» → «Genesis-1» */
export function limpiarClaveActividad(clave: string): string {
  return clave
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^\w-]+/g, '-')
    .slice(0, 80)
}

/** De un plan se cuenta el primer día, cada semana y el final. */
export function seCuentaElDia(dia: number, total: number): boolean {
  return dia === 1 || (dia > 0 && (dia % 7 === 0 || dia >= total))
}

/** Si el final de la clave de un resalto, «16_17», nombra alguno de esos versículos. */
export function nombraAlguno(final: string, versos: readonly number[]): boolean {
  return final.split('_').some(verso => versos.includes(Number(verso)))
}
