import { Hermanos } from '../hojas/HojaGente.tsx'
import { ParaTodos, QueVista } from '../hojas/HojaMas.tsx'
import { SinPuesto } from '../turnos/SinPuesto.tsx'

/** Lo que puede hacer quien dirige, y con quién. */
export const PaginaControl = () => (
  <div className="pagina [&>:first-child]:mt-0">
    <ParaTodos />
    <section className="grupo">
      <Hermanos />
    </section>
    <SinPuesto />
    <QueVista />
  </div>
)
