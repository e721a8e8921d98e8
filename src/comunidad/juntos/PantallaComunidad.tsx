import { Vacio } from '../../shell/kit/estados.tsx'

export function PantallaComunidad() {
  return (
    <>
      <h1 className="titulo">Comunidad</h1>
      <p className="nota">Nadie persevera solo.</p>
      <section className="grupo">
        <Vacio>Todavía no hay reuniones.</Vacio>
      </section>
    </>
  )
}
