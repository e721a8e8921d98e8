import { leerReferencia } from '../../bibliaApp/citas/citas.ts'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { CITADOS } from './citados.ts'
import type { IdEstacion } from './estaciones.ts'

/** Lo que la Palabra dice en esa estación. La partida queda como está mientras se lee el capítulo. */
export function VersoDeEstacion({ id }: { id: IdEstacion }) {
  const [{ texto, fuente }] = CITADOS[id]
  function leer() {
    const { libro, cap, v } = leerReferencia(fuente)!
    abrirBiblia({ cod: libro.cod, cap, v })
  }
  return (
    <blockquote className="versiculo largo">
      <p>«{texto}»</p>
      <cite>
        <button type="button" className="palabra ahora toque" onClick={leer}>
          {fuente} ({VERSIONES.rv1909.corto}) · leer el capítulo
        </button>
      </cite>
    </blockquote>
  )
}
