import { Avanzado } from '../hojas/HojaAvanzado.tsx'
import { Hermanos } from '../hojas/HojaGente.tsx'
import { ParaTodos, Terminar } from '../hojas/HojaMas.tsx'
import { SinPuesto } from '../turnos/SinPuesto.tsx'

/** Lo que puede hacer quien dirige, y con quién. */
export const PaginaControl = () => (
  <div className="pagina [&>:first-child]:mt-0">
    <ParaTodos />
    <div className="indice mt-3">
      <Terminar />
    </div>
    <section className="grupo">
      <Hermanos />
    </section>
    <SinPuesto />
    <section className="grupo">
      <Avanzado />
    </section>
  </div>
)
