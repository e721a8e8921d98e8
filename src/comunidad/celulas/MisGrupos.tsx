import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { misDiscipulados } from '../discipulados/discipulados.ts'
import { MisDiscipulados } from '../discipulados/MisDiscipulados.tsx'
import { FamiliaADistancia } from '../familias/FamiliaADistancia.tsx'
import { misFamilias } from '../familias/familias.ts'
import { misCelulas } from './celulas.ts'
import { SeccionMisCelulas } from './SeccionMisCelulas.tsx'
import type { SalaDeCelula } from './sala.ts'

/** Los grupos pequeños de quien mira: su célula, con quien camina y su familia. */
export function MisGrupos({ salaDeCelula }: { salaDeCelula?: SalaDeCelula }) {
  const cargas = [usarPregunta(misCelulas), usarPregunta(misDiscipulados), usarPregunta(misFamilias)]
  // Todos a la vez: lo de debajo se mueve una sola vez.
  if (cargas.some(({ fase }) => fase === 'cargando')) return null
  return (
    <div className="lista corta mb-10 empty:hidden">
      {salaDeCelula && <SeccionMisCelulas sala={salaDeCelula} />}
      <MisDiscipulados />
      <FamiliaADistancia />
    </div>
  )
}
