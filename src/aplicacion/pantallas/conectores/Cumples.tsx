import { cumplesPropiosDeHoy } from '../../../comunidad/cumples/propios/propios.ts'
import { TarjetaCumplePropio } from '../../../comunidad/cumples/propios/TarjetaCumplePropio.tsx'
import { TarjetaCumpleHoy } from '../../../comunidad/cumples/TarjetaCumpleHoy.tsx'
import { usarCumplesDeHoy } from '../../../comunidad/cumples/usarCumples.ts'
import type { EntradaOrden } from '../../../devocional/orden.ts'
import { usarOrden } from '../../../devocional/usarOrden.ts'

const NADIE: EntradaOrden[] = []

/** Los del orden de lectura; sin valor, mientras no se sabe. */
export function usarLectores(): EntradaOrden[] | undefined {
  const orden = usarOrden()
  return orden === null ? NADIE : orden?.lista
}

/** En Hoy: a quién felicitar, de la comunidad y de los seres queridos. */
export function CumplesDeHoy() {
  const hayDelGrupo = usarCumplesDeHoy().length > 0
  const propios = cumplesPropiosDeHoy()
  return (
    <>
      {hayDelGrupo && <DelGrupo />}
      {propios.length > 0 && (
        <div className="grupo lista corta">
          {propios.map(c => (
            <TarjetaCumplePropio key={c.id} c={c} />
          ))}
        </div>
      )}
    </>
  )
}

/** El orden de lectura se pide sólo si hay a quién felicitar. */
const DelGrupo = () => <TarjetaCumpleHoy lectores={usarLectores()} />
