import BellRing from 'lucide-react/icons/bell-ring'
import Pencil from 'lucide-react/icons/pencil'
import Repeat from 'lucide-react/icons/repeat'
import Users from 'lucide-react/icons/users'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { DictarAlarma } from '../dictado/DictarAlarma.tsx'
import { IdeasDeHoy } from '../ideas/IdeasDeHoy.tsx'

interface Props {
  onCerrar: () => void
  onEscribirla: () => void
  onCompartidas?: () => void
  onOir: () => void
  onRutina: () => void
}

/** Lo que en las primeras semanas no está en Hoy se encuentra aquí. */
export function HojaAlarma({ onCerrar, ...al }: Props) {
  const yCerrar = (hacer: () => void) => () => {
    onCerrar()
    hacer()
  }
  return (
    <Hoja nombre="Otra alarma" alCerrar={onCerrar}>
      <h2 className="titulo">Otra alarma</h2>
      <div className="lista corta arriba">
        <Fila margen={<Pencil />} nombre="Escribirla" onClick={yCerrar(al.onEscribirla)} />
        <DictarAlarma alAbrir={onCerrar} />
        {al.onCompartidas && (
          <Fila
            margen={<Users />}
            nombre="Compartida"
            detalle="Suena a la vez a tus hermanos"
            onClick={yCerrar(al.onCompartidas)}
          />
        )}
        <Fila margen={<BellRing />} nombre="Oír cómo suena" onClick={yCerrar(al.onOir)} />
        <Fila
          margen={<Repeat />}
          nombre="Mi rutina"
          detalle="Lo que se repite"
          onClick={yCerrar(al.onRutina)}
        />
      </div>
      <IdeasDeHoy alElegir={onCerrar} />
    </Hoja>
  )
}
