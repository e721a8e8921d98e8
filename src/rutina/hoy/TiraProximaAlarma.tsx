import { usarSegundo } from '../../shell/estado/reloj.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import { diaDeAlarma, type SucesoAlarma, tiempoHastaAlarma } from '../alarmas/alarmas.ts'

export function TiraProximaAlarma({ alarma }: { alarma: SucesoAlarma | null }) {
  if (!alarma) {
    return (
      <Fila
        className="grupo breve text-tenue"
        margen={<span className="signo">⏰</span>}
        nombre="No queda ninguna alarma por sonar."
      />
    )
  }
  return <PorSonar alarma={alarma} />
}

function PorSonar({ alarma: { cuando, previo, nombreBloque } }: { alarma: SucesoAlarma }) {
  const inminente = usarSegundo(ahora => cuando.getTime() - ahora.getTime() < 60_000)
  const dia = usarSegundo(ahora => diaDeAlarma(cuando, ahora))
  const falta = usarSegundo(ahora => tiempoHastaAlarma(cuando, ahora))
  const [signo, nombre] = apartarSigno(nombreBloque)
  return (
    <Fila
      className="grupo"
      margen={<span className={inminente ? 'signo latido inline-block' : 'signo'}>{signo || '⏰'}</span>}
      nombre={previo ? `Aviso de «${nombre}»` : nombre}
      detalle={`${dia} a las ${horaDeMinutos(minutoDelDia(cuando))}`}
      acto={
        <span>
          <span className="oculto">faltan </span>
          <Rodillo valor={falta} porSegundos className={inminente ? 'ahora' : ''} />
        </span>
      }
    />
  )
}
