import { leerLocalMapa } from '../../shell/local.ts'

/** El código de cuatro números que pide la aplicación, resumido: sólo sirve para comprobarlo. */
export interface Cerradura {
  huella: string
  sal: string
  /** Los minutos que se puede estar fuera sin que lo vuelva a pedir. */
  graciaMin: number
}

export const CLAVE_CERRADURA = 'brisel.cerradura'
/** Cuándo dejó de mirarse la página abierta. Lo olvida el navegador al cerrarla. */
const CLAVE_VISTA = 'brisel.cerradura.visto'

export const GRACIA_CERRADURA_MIN = 2

/** Lo que no se entiende es como si no hubiera código. */
export function leerCerradura(): Cerradura | null {
  const { huella, sal, graciaMin = GRACIA_CERRADURA_MIN }: Partial<Cerradura> = leerLocalMapa(CLAVE_CERRADURA)
  return huella && sal ? { huella, sal, graciaMin } : null
}

export const hayCerradura = () => leerCerradura() !== null

export const graciaCerradura = () => leerCerradura()?.graciaMin ?? GRACIA_CERRADURA_MIN

export function apuntarCerraduraVista() {
  try {
    sessionStorage.setItem(CLAVE_VISTA, String(Date.now()))
  } catch {}
}

/** Si hay que pedir el código ahora: recién abierta, o tras demasiado rato fuera. */
export function tocaCerradura(): boolean {
  const cerradura = leerCerradura()
  if (!cerradura) return false
  try {
    const vista = Number(sessionStorage.getItem(CLAVE_VISTA))
    return !vista || Date.now() - vista > cerradura.graciaMin * 60_000
  } catch {
    return true
  }
}
