import { claveEnCaracas } from '../../shell/fechas.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { horaDe } from '../cifras/formatos.ts'

const FRANJAS = [
  { franja: 'noche', desde: '20:30', hasta: '22:00' },
  { franja: 'madrugada', desde: '04:30', hasta: '06:00' },
]

/** A las horas de Caracas en que se manda algo al grupo, «2026-10-25|noche». */
export function franjaDeCompartir(ahora = Date.now()): string | null {
  const hora = horaDe(ahora)
  const esta = FRANJAS.find(({ desde, hasta }) => desde <= hora && hora < hasta)
  return esta ? `${claveEnCaracas(new Date(ahora))}|${esta.franja}` : null
}

/** De cada cosa, si la hay; mientras no se sabe de todas, sólo que toca mandarlas. */
export function decirLoQueToca(cosas: Record<string, boolean | undefined>): string {
  const nombres = Object.keys(cosas)
  if (nombres.some(cosa => cosas[cosa] === undefined)) return `Toca mandar ${nombres.join(' y ')}.`
  const decir = (cuales: string[], frase: (cosas: string, varias: boolean) => string) =>
    cuales.length ? [frase(cuales.join(' y '), cuales.length > 1 || cuales[0].startsWith('los'))] : []
  return [
    ...decir(
      nombres.filter(cosa => cosas[cosa]),
      (listas, varias) => `${conMayuscula(listas)}, ${varias ? 'listos' : 'listo'} para enviar.`,
    ),
    ...decir(
      nombres.filter(cosa => !cosas[cosa]),
      (faltan, varias) => `${varias ? 'Faltan' : 'Falta'} ${faltan}.`,
    ),
  ].join(' ')
}
