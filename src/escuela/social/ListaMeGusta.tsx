/*
 * Shows, in a sheet, the people who liked one lesson video, with the total in the heading once it
 * is known. The request is tied to `l`, so another lesson means another load. The phase and the
 * value it returns decide together whether the waiting state, the failure message, the empty note
 * or the rows appear.
 */
import Heart from 'lucide-react/icons/heart'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { quienesMeGusta } from './escuelaSocial.ts'
import { HojaAlta } from './HojaAlta.tsx'
import { haceCuanto, inicialDe } from './textos.ts'

interface Props {
  l: string
  titulo: string
  onCerrar: () => void
}

/** A quiénes les gusta un vídeo. Sólo lo ve quien lleva Pradelo. */
export function ListaMeGusta({ l, titulo, onCerrar }: Props) {
  // A load that ends without a value counts as failed, whatever its phase is called; an empty
  // `lista` is a real answer and gets its own note.
  const { fase, valor } = usarCarga(() => quienesMeGusta(l), [l])
  return (
    <HojaAlta
      nombre="Les gustó"
      titulo={
        <span className="les-gusto">
          <Heart /> Les gustó{valor && ` · ${valor.total}`}
        </span>
      }
      nota={`${titulo} · sólo lo ves tú`}
      alCerrar={onCerrar}
    >
      {fase === 'cargando' && <Espera />}
      {fase !== 'cargando' && !valor && <Perdido>No se pudo cargar. Mira tu conexión.</Perdido>}
      {valor?.lista.length === 0 && <p className="nota">Todavía nadie le ha dado me gusta.</p>}
      <div className="lista escalonado [--spacing-margen:60px]">
        {valor?.lista.map(({ uid, nombre, en }) => (
          <Fila
            key={uid}
            margen={<Cara uid={nombre} nombre={inicialDe(nombre)} />}
            nombre={nombre || 'Un hermano'}
            acto={<span className="nota">{haceCuanto(en)}</span>}
          />
        ))}
      </div>
    </HojaAlta>
  )
}
