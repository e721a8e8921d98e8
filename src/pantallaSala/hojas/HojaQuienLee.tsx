/*
 * Lists the people who can take over the reading now and hands it to the one touched. The order
 * comes from puedenLeer and matters, because the first row is labelled as the next in turn. An
 * entry may have no uid, so rows are keyed by id.
 */
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { queLea } from '../../salas/lectura/mandos.ts'
import { puedenLeer } from '../../salas/lectura/quien.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { HojaSala } from './HojaSala.tsx'
import { cerrarHoja } from './hojas.ts'

/** Quien dirige elige quién lee ahora. Mientras tanto, quien lee sigue leyendo. */
export function HojaQuienLee() {
  const otros = usarEnSala(puedenLeer)
  return (
    <HojaSala nombre="¿Quién lee?">
      <h2 className="titulo">¿Quién lee?</h2>
      {otros.length === 0 && <p>No hay nadie más en la sala que pueda leer.</p>}
      <ul className="lista gente-de-sala">
        {otros.map((entrada, i) => (
          <li key={entrada.id}>
            <Fila
              margen={<CaraConFoto uid={entrada.uid ?? ''} nombre={entrada.nombre} />}
              nombre={entrada.nombre}
              detalle={i === 0 ? 'le toca después' : undefined}
              onClick={() => {
                // The choice is sent first and the sheet closes without waiting for any result.
                queLea(entrada)
                cerrarHoja()
              }}
            />
          </li>
        ))}
      </ul>
    </HojaSala>
  )
}
