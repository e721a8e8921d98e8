import Plus from 'lucide-react/icons/plus'
import Repeat from 'lucide-react/icons/repeat'
import type { ReactNode, Ref } from 'react'
import type { SucesoAgenda } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Vacio } from '../../shell/kit/estados.tsx'
import { minutoDelDia } from '../../shell/minutos.ts'
import { enMarcha, estaVencido, faltaSuHora, faseDeItem } from '../fases.ts'
import { FilaDelDia } from './FilaDelDia.tsx'

interface Props {
  ref: Ref<HTMLElement>
  fecha: string
  esHoy: boolean
  ahora: Date
  sucesos: SucesoAgenda[]
  graciaMin: number
  siguiente: SucesoAgenda | null
  bajoCadaUna?: (suceso: SucesoAgenda) => ReactNode
  onCumplir: (suceso: SucesoAgenda, desde: DOMRect) => void
  onSaltar: (suceso: SucesoAgenda) => void
  onQuitar: (suceso: SucesoAgenda) => void
  onDeshacer: (suceso: SucesoAgenda) => void
  onEditarTarea: (suceso: SucesoAgenda) => void
  onNuevaTarea: () => void
  onRutina: () => void
}

export function ListaDelDia({ ref, fecha, esHoy, ahora, sucesos, graciaMin, siguiente, ...acciones }: Props) {
  const minuto = minutoDelDia(ahora)
  const conHora = sucesos.filter(suceso => suceso.minuto !== null)
  const sinHora = sucesos.filter(suceso => suceso.minuto === null)
  const fila = (suceso: SucesoAgenda) => (
    <FilaDelDia
      key={suceso.id}
      fecha={fecha}
      suceso={suceso}
      fase={faseDeItem(suceso, minuto, esHoy)}
      destacado={suceso === siguiente}
      vencido={estaVencido(suceso, minuto, graciaMin, esHoy)}
      haciendose={esHoy && enMarcha(suceso, minuto)}
      conPregunta={esHoy && faltaSuHora(suceso, minuto)}
      porVenir={fecha > claveDeFecha(ahora)}
      debajo={acciones.bajoCadaUna?.(suceso)}
      onCumplir={desde => acciones.onCumplir(suceso, desde)}
      onSaltar={() => acciones.onSaltar(suceso)}
      onQuitar={() => acciones.onQuitar(suceso)}
      onDeshacer={() => acciones.onDeshacer(suceso)}
      onAbrir={() => acciones.onEditarTarea(suceso)}
    />
  )
  return (
    <section ref={ref} id="el-dia" className="grupo scroll-mt-5">
      <h2 className="etiqueta">{esHoy ? 'tus alarmas de hoy' : 'alarmas y tareas'}</h2>
      <div className="flex flex-wrap gap-x-8">
        <button type="button" className="palabra toque" onClick={acciones.onNuevaTarea}>
          <Plus /> Alarma
        </button>
        <button type="button" className="palabra toque" onClick={acciones.onRutina}>
          <Repeat /> Mi rutina
        </button>
      </div>
      {sucesos.length === 0 && <Vacio>Nada para este día. Añade una alarma o revisa tu rutina.</Vacio>}
      {conHora.length > 0 && <ol className="lista">{conHora.map(fila)}</ol>}
      {sinHora.length > 0 && (
        <>
          <h3 className="etiqueta mt-6">sin hora fija</h3>
          <ul className="lista">{sinHora.map(fila)}</ul>
        </>
      )}
    </section>
  )
}
