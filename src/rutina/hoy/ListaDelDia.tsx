import Plus from 'lucide-react/icons/plus'
import Repeat from 'lucide-react/icons/repeat'
import Users from 'lucide-react/icons/users'
import { type ReactNode, type Ref, useState } from 'react'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'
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
  /** Si es una alarma que se comparte con otros. */
  esCompartida?: (suceso: SucesoAgenda) => boolean
  onCumplir: (suceso: SucesoAgenda, desde: DOMRect) => void
  onSaltar: (suceso: SucesoAgenda) => void
  onQuitar: (suceso: SucesoAgenda) => void
  onDeshacer: (suceso: SucesoAgenda) => void
  onEditarTarea: (suceso: SucesoAgenda) => void
  onNuevaTarea: () => void
  onCompartidas?: () => void
  onRutina: () => void
}

const FILTROS = [
  { valor: 'todas', texto: 'Todas' },
  { valor: 'individuales', texto: 'Individuales' },
  { valor: 'compartidas', texto: 'Compartidas' },
] as const
type Filtro = (typeof FILTROS)[number]['valor']
const CLAVE_FILTRO = 'pradelo.hoy.filtro'

function filtroGuardado(): Filtro {
  const guardado = leerLocal(CLAVE_FILTRO)
  return FILTROS.find(({ valor }) => valor === guardado)?.valor ?? 'todas'
}

export function ListaDelDia({ ref, fecha, esHoy, ahora, sucesos, graciaMin, siguiente, ...acciones }: Props) {
  const { esCompartida = () => false, onCompartidas } = acciones
  const [filtro, setFiltro] = useState(filtroGuardado)
  const minuto = minutoDelDia(ahora)
  // Sin ninguna compartida no hay nada que separar, y se ve todo.
  const hayCompartidas = sucesos.some(esCompartida)
  const pasan = sucesos.filter(
    suceso => !hayCompartidas || filtro === 'todas' || esCompartida(suceso) === (filtro === 'compartidas'),
  )
  const conHora = pasan.filter(suceso => suceso.minuto !== null)
  const sinHora = pasan.filter(suceso => suceso.minuto === null)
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
      <div className="flex flex-wrap justify-between gap-x-6">
        <button type="button" className="palabra toque" onClick={acciones.onNuevaTarea}>
          <Plus /> Alarma
        </button>
        {onCompartidas && (
          <button type="button" className="palabra toque" onClick={onCompartidas}>
            <Users /> Compartida
          </button>
        )}
        <button type="button" className="palabra toque" onClick={acciones.onRutina}>
          <Repeat /> Mi rutina
        </button>
      </div>
      {hayCompartidas && (
        <Opciones
          nombre="Filtrar alarmas"
          opciones={FILTROS}
          valor={filtro}
          alElegir={valor => {
            guardarLocal(CLAVE_FILTRO, valor)
            setFiltro(valor)
          }}
        />
      )}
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
