import { Capacitor, registerPlugin } from '@capacitor/core'
import { enSilencio } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { Disparo } from '../alarmas/porSonar.ts'

/** Cuándo pregunta el teléfono si se quiere ver flotando la cuenta atrás, y hasta cuándo cuenta. */
export interface Oferta {
  cuando: number
  objetivo: number
  titulo: string
}

/** La cuenta atrás que flota sobre las demás aplicaciones. */
const CronometroFlotante = registerPlugin<{
  permiso(): Promise<{ encima: boolean }>
  pedirPermiso(): Promise<void>
  mostrar(cuenta: { objetivo: number; titulo: string }): Promise<void>
  programarOfertas(todas: { ofertas: Oferta[] }): Promise<void>
}>('CronometroFlotante')

const CLAVE = 'pradelo.cronometro.antes'
const HORA = 3_600_000
const COMO_MUCHO = 12

export function hayCronometro(): boolean {
  return Capacitor.isNativePlatform() && Capacitor.isPluginAvailable('CronometroFlotante')
}

/** Cuánto antes pregunta; 0, nunca. */
export type MinutosAntes = 0 | 30 | 60

export function minutosAntes(): MinutosAntes {
  const guardados = leerLocal(CLAVE)
  return guardados === '0' ? 0 : guardados === '30' ? 30 : 60
}

export function ponerMinutosAntes(minutos: MinutosAntes) {
  guardarLocal(CLAVE, `${minutos}`)
}

/** De noche no pregunta, ni dos veces por lo que empieza casi a la vez. */
export function ofertasDe(
  disparos: Disparo[],
  minutos: number = minutosAntes(),
  ahora = Date.now(),
): Oferta[] {
  const ofertas: Oferta[] = []
  if (minutos === 0) return ofertas
  for (const { tipo, momento, suceso } of disparos) {
    if (momento > ahora + 36 * HORA || ofertas.length === COMO_MUCHO) break
    const cuando = momento - minutos * 60_000
    const hora = new Date(cuando).getHours()
    const anterior = ofertas.at(-1)?.objetivo ?? 0
    if (tipo === 'previo' || cuando <= ahora || hora >= 22 || hora < 7 || momento < anterior + HORA / 3)
      continue
    ofertas.push({ cuando, objetivo: momento, titulo: suceso.nombre })
  }
  return ofertas
}

export async function programarOfertas(disparos: Disparo[]) {
  if (!hayCronometro()) return
  await enSilencio(CronometroFlotante.programarOfertas({ ofertas: ofertasDe(disparos) }), 'cronometro')
}

/** Lo pone a flotar ya o, si aún no puede, pide el permiso. */
export async function mostrarCronometro(
  objetivo: number,
  titulo: string,
): Promise<'ok' | 'permiso' | 'no-hay' | 'fallo'> {
  if (!hayCronometro()) return 'no-hay'
  try {
    const { encima } = await CronometroFlotante.permiso()
    if (encima) await CronometroFlotante.mostrar({ objetivo, titulo })
    else await CronometroFlotante.pedirPermiso()
    return encima ? 'ok' : 'permiso'
  } catch {
    return 'fallo'
  }
}

/** Si se le deja ponerse encima de otras aplicaciones. */
export async function permisoEncima(): Promise<boolean> {
  if (!hayCronometro()) return false
  return CronometroFlotante.permiso().then(
    ({ encima }) => encima,
    () => false,
  )
}

export async function pedirPermisoEncima() {
  if (hayCronometro()) await enSilencio(CronometroFlotante.pedirPermiso(), 'cronometro')
}
