import { fechaEnPalabras } from '../../shell/fechas.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import type { NotaDiario } from '../tipos.ts'

/** Lo que se ha ido guardando, lo último primero. */
export function MiDiario({ notas = [] }: { notas?: NotaDiario[] }) {
  return (
    <>
      <h1 className="titulo">Mi diario</h1>
      <p className="nota">Tuyo y de nadie más.</p>
      {notas.length === 0 && (
        <section className="grupo">
          <Vacio>Todavía no has escrito nada.</Vacio>
        </section>
      )}
      {notas.map(({ id, fecha, texto }) => (
        <article key={id} className="grupo">
          <Etiqueta como="h2">{fechaEnPalabras(fecha)}</Etiqueta>
          <p className="mt-1 whitespace-pre-line wrap-anywhere">{texto}</p>
        </article>
      ))}
    </>
  )
}
