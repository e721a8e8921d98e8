import { Vacio } from '../../shell/kit/estados.tsx'

export function MiDiario() {
  return (
    <>
      <h1 className="titulo">Mi diario</h1>
      <p className="nota">Tuyo y de nadie más.</p>
      <section className="grupo">
        <Vacio>Todavía no has escrito nada.</Vacio>
      </section>
    </>
  )
}
