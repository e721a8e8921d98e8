import AlarmClock from 'lucide-react/icons/alarm-clock'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Plus from 'lucide-react/icons/plus'
import Sunrise from 'lucide-react/icons/sunrise'
import { type ComponentProps, type ReactNode, useState } from 'react'
import { enTelefono } from '../../shell/enTelefono.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { Disparo } from '../alarmas/porSonar.ts'
import { loProximo, siSuena } from './loProximo.ts'
import type { RachaDeHoy } from './TiraRachas.tsx'

const HojaAlarma = aparte(async () => (await import('./HojaAlarma.tsx')).HojaAlarma)

interface Props extends Omit<ComponentProps<typeof HojaAlarma>, 'onCerrar'> {
  rachas: RachaDeHoy[]
  /** La lista del día ya tiene con qué poner otra alarma. */
  conLista: boolean
  children: ReactNode
}

/** Las primeras semanas, Hoy acaba en unas pocas filas. */
export function PrimerosDias({ rachas, conLista, children, ...al }: Props) {
  const [otra, setOtra] = useState(false)
  return (
    <div className="lista corta grupo">
      {children}
      <MejorRacha rachas={rachas} />
      {!conLista && <Fila margen={<Plus />} nombre="Alarma" onClick={() => setOtra(true)} />}
      {otra && <HojaAlarma {...al} onCerrar={() => setOtra(false)} />}
    </div>
  )
}

/** Se cuenta una, la más larga, y sólo desde que hay algo que contar. */
function MejorRacha({ rachas }: Pick<Props, 'rachas'>) {
  const [mejor] = rachas.filter(({ dias }) => dias > 0).sort((una, otra) => otra.dias - una.dias)
  if (!mejor) return null
  const { titulo, dias, hoy, unidad = dias === 1 ? 'día' : 'días' } = mejor
  return (
    <Fila
      margen={<Velita encendida={hoy} />}
      nombre={`${dias} ${unidad}`}
      detalle={dias === 1 && hoy ? `${titulo} · empezó hoy` : titulo}
      acto={<ChevronRight className="flecha" />}
      onClick={() => irAPantalla('cuenta', { sitio: 'rachas' })}
    />
  )
}

interface PropsManana {
  alarma: Disparo | null
  ahora: Date
  /** De lo que ya se habla. */
  salvo: string
  /** Nadie la contestó. */
  sinOir: boolean
  onRutina: () => void
  onComprobar: () => void
}

/** A quien se quedó durmiendo: mañana le suena, y si no la oyó, se mira por qué. */
export function FilasDeManana({ alarma, ahora, salvo, sinOir, ...al }: PropsManana) {
  const flecha = <ChevronRight className="flecha" />
  const suena = siSuena()
  return (
    <>
      {alarma && (
        <Fila
          margen={<Sunrise />}
          nombre={loProximo(alarma, ahora, salvo)}
          detalle={enTelefono() ? suena : suena.replace('s', 'S')}
          tono={enTelefono() ? 'vivo' : undefined}
          acto={flecha}
          onClick={al.onRutina}
        />
      )}
      {sinOir && (
        <Fila
          margen={<AlarmClock />}
          nombre="¿No la oíste?"
          detalle={
            enTelefono() ? 'Comprobar la alarma' : 'Con la pantalla apagada no suena. Comprobar la alarma'
          }
          acto={flecha}
          onClick={al.onComprobar}
        />
      )}
    </>
  )
}
