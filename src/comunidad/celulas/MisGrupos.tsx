import { MisDiscipulados } from '../discipulados/MisDiscipulados.tsx'
import { FamiliaADistancia } from '../familias/FamiliaADistancia.tsx'
import { SeccionMisCelulas } from './SeccionMisCelulas.tsx'
import type { SalaDeCelula } from './sala.ts'

/** Los grupos pequeños de quien mira: su célula, con quien camina y su familia. */
export function MisGrupos({ salaDeCelula }: { salaDeCelula?: SalaDeCelula }) {
  return (
    <div className="lista corta mb-10">
      {salaDeCelula && <SeccionMisCelulas sala={salaDeCelula} />}
      <MisDiscipulados />
      <FamiliaADistancia />
    </div>
  )
}
