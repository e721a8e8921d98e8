import { enTelefono } from '../../shell/enTelefono.ts'
import { horaDe } from '../../shell/minutos.ts'
import { cuandoEmpieza, type Disparo, diaDeAlarma } from '../alarmas/porSonar.ts'

/** «Mañana a las 05:00». De qué es se dice si no es lo mismo de lo que ya se habla. */
export function loProximo(alarma: Disparo, ahora: Date, salvo?: string): string {
  const cuando = cuandoEmpieza(alarma)
  const dia = diaDeAlarma(cuando, ahora)
  const { id, nombre } = alarma.suceso
  return `${dia[0].toUpperCase()}${dia.slice(1)} a las ${horaDe(cuando)}${id === salvo ? '' : `, «${nombre}»`}`
}

/** Un navegador duerme con el teléfono. */
export const EN_NAVEGADOR = 'con Pradelo abierto y la pantalla encendida'

/** Sólo el despertador del teléfono suena pase lo que pase. */
export const siSuena = () => (enTelefono() ? '✓ te suena' : `suena ${EN_NAVEGADOR}`)
