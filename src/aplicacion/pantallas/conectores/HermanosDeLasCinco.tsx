/*
 * Joins the birthday button and the section of brothers around one list of readers, and lets the
 * section ask by name when someone comments next.
 */
import type { ComponentType } from 'react'
import { BotonCumpleanos } from '../../../comunidad/cumples/BotonCumpleanos.tsx'
import { agenda } from '../../../comunidad/cumples/cumples.ts'
import { SeccionHermanos } from '../../../comunidad/cumples/SeccionHermanos.tsx'
import { usarCumpleanos } from '../../../comunidad/cumples/usarCumples.ts'
import { cuandoComenta } from '../../../devocional/rueda.ts'
import { usarOrden } from '../../../devocional/usarOrden.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { usarLectores } from './Cumples.tsx'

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
          // The name is first turned into a reader, because the wheel is asked by id. Without the
          // readers, the person or the order, the answer is undefined instead of a guessed date.
          const suyo = lectores && agenda(lectores)(nombre)
          return suyo && orden ? cuandoComenta(orden, claveDeFecha(new Date()), suyo.id) : undefined
        }}
      />
    </div>
  )
}
