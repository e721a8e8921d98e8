/*
 * Shows the next alarm as one row, or a dimmed row with a fixed message when given null. The null
 * check sits in the outer component, so PorSonar can read its alarm without guarding, and its
 * hooks run in the same order on each render. The day, the remaining time and the pulse all derive
 * from one instant, momento.
 */
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { horaDe } from '../../shell/minutos.ts'
import { type Disparo, diaDeAlarma, tiempoHastaAlarma } from '../alarmas/porSonar.ts'

export function TiraProximaAlarma({ alarma }: { alarma: Disparo | null }) {
  if (!alarma) {
    return (
      <Fila
        className="breve text-tenue"
        margen={<span className="signo">⏰</span>}
        nombre="No queda ninguna alarma por sonar."
      />
    )
  }
  return <PorSonar alarma={alarma} />
}

function PorSonar({ alarma: { momento, tipo, suceso } }: { alarma: Disparo }) {
  const cuando = new Date(momento)
  // This also holds once momento has passed, since the difference is then negative: 59 s ahead
  // pulses, exactly 60 s does not.
  const inminente = usarSegundo(ahora => momento - ahora.getTime() < 60_000)
  const dia = usarSegundo(ahora => diaDeAlarma(cuando, ahora))
  const falta = usarSegundo(ahora => tiempoHastaAlarma(cuando, ahora))
  const [signo, nombre] = apartarSigno(suceso.nombre)
  return (
    <Fila
      margen={<span className={inminente ? 'signo latido inline-block' : 'signo'}>{signo || '⏰'}</span>}
      nombre={tipo === 'previo' ? `Aviso de «${nombre}»` : nombre}
      detalle={`${dia} a las ${horaDe(cuando)}`}
      acto={
        <span>
          <span className="oculto">faltan </span>
          <Rodillo valor={falta} porSegundos className={inminente ? 'ahora' : ''} />
        </span>
      }
    />
  )
}
