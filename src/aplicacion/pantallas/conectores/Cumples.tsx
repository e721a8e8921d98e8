import type { ComponentType } from 'react'
import { BotonCumpleanos } from '../../../comunidad/cumples/BotonCumpleanos.tsx'
import { agenda } from '../../../comunidad/cumples/cumples.ts'
import { cumplesPropiosDeHoy } from '../../../comunidad/cumples/propios/propios.ts'
import { TarjetaCumplePropio } from '../../../comunidad/cumples/propios/TarjetaCumplePropio.tsx'
import { SeccionHermanos } from '../../../comunidad/cumples/SeccionHermanos.tsx'
import { TarjetaCumpleHoy } from '../../../comunidad/cumples/TarjetaCumpleHoy.tsx'
import { usarCumpleanos, usarCumplesDeHoy } from '../../../comunidad/cumples/usarCumples.ts'
import type { EntradaOrden } from '../../../devocional/orden.ts'
import { cuandoComenta } from '../../../devocional/rueda.ts'
import { usarOrden } from '../../../devocional/usarOrden.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'

const NADIE: EntradaOrden[] = []

/** Los del orden de lectura; sin valor, mientras no se sabe. */
function usarLectores(): EntradaOrden[] | undefined {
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

/** En Juntos. */
export function HermanosDeLasCinco(props: { enPerfil: ComponentType<{ uid: string; nombre: string }> }) {
  const orden = usarOrden()
  const lectores = usarLectores()
  return (
    <div className="grupo">
      <BotonCumpleanos lectores={lectores} conLista={usarCumpleanos().length > 0} />
      <SeccionHermanos
        {...props}
        lectores={lectores}
        cuandoComenta={nombre => {
          const suyo = lectores && agenda(lectores)(nombre)
          return suyo && orden ? cuandoComenta(orden, claveDeFecha(new Date()), suyo.id) : undefined
        }}
      />
    </div>
  )
}
