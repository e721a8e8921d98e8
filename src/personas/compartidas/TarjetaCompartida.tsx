import ChevronRight from 'lucide-react/icons/chevron-right'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { diasQueTocaron } from './dias.ts'
import { FichasDeAlarma } from './FichasDeAlarma.tsx'
import { type AlarmaCompartida, diasBonitos } from './registros.ts'
import { usarPersonas } from './usarGente.ts'

interface Props {
  a: AlarmaCompartida
  yo: string
  /** No la aceptó, o se salió. */
  ajena?: boolean
  onAbrir: () => void
}

/** Una alarma en la lista: cuándo suena, de quién es y cómo va hoy. */
export function TarjetaCompartida({ a, yo, ajena, onAbrir }: Props) {
  const hoy = usarMinuto(claveDeFecha)
  const [ultimo] = diasQueTocaron(a, 1)
  const parada = ajena || !a.activa
  const nombre = usarNombre(a.creador, a.nombre) || 'un hermano'
  const quien = a.creador === yo ? 'la creaste tú' : `de ${nombre}`
  return (
    <button type="button" className={`fila toque ${parada ? 'parada' : ''}`} onClick={onAbrir}>
      <time className="margen">{a.hora}</time>
      <span className="cosa">
        <b>{a.titulo}</b>
        <small>
          {ajena ? quien : `${diasBonitos(a)} · ${a.activa ? quien : 'en pausa'}`}
          {!parada && <SinResponder a={a} />}
        </small>
        {!parada && <FichasDeAlarma a={a} fecha={ultimo === hoy ? hoy : (ultimo ?? a.fecha)} />}
      </span>
      <span className="acto">
        <ChevronRight className="flecha" />
      </span>
    </button>
  )
}

function SinResponder({ a }: Pick<Props, 'a'>) {
  const { valor: personas } = usarPersonas(a.id)
  const faltan = a.invitados.filter(uid => !personas?.some(persona => persona.uid === uid)).length
  return personas && faltan > 0 && ` · ${faltan}\u00a0sin\u00a0responder`
}
