import type { PropsAlarma } from '../../rutina/sonando/PantallaAlarma.tsx'

type LoSuyo = Pick<PropsAlarma, 'disparo' | 'ajustes' | 'motivos'>

/** La alarma de quien tiene la aplicación cerrada dice qué toca, y nada de lo que su dueño escribió para sí. */
export function sinLoPrivado({ disparo, ajustes }: LoSuyo): LoSuyo {
  return {
    disparo: { ...disparo, suceso: { ...disparo.suceso, porque: '' } },
    ajustes: { ...ajustes, frasesPropias: [] },
    motivos: [],
  }
}
