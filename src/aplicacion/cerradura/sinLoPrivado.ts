import type { Disparo } from '../../rutina/alarmas/porSonar.ts'
import type { PropsAlarma } from '../../rutina/sonando/PantallaAlarma.tsx'

type LoSuyo = Pick<PropsAlarma, 'disparo' | 'otros' | 'ajustes' | 'motivos'>

/** La alarma de quien tiene la aplicación cerrada dice qué toca, y nada de lo que su dueño escribió para sí. */
export function sinLoPrivado({ disparo, otros = [], ajustes }: LoSuyo): LoSuyo {
  const sinPorque = (disparo: Disparo) => ({ ...disparo, suceso: { ...disparo.suceso, porque: '' } })
  return {
    disparo: sinPorque(disparo),
    otros: otros.map(sinPorque),
    ajustes: { ...ajustes, frasesPropias: [] },
    motivos: [],
  }
}
