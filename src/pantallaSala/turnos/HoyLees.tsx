import { miPersona, poner, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar } from '../../salas/lectura/mandos.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { usarHoja } from '../hojas/hojas.ts'

const cerrar = () => poner({ preguntaSiLee: undefined })

/** Leer es voluntario, y se pregunta una vez al día. A quien ya le tocó leer no se le pregunta encima del texto. */
export function HoyLees() {
  const sePregunta = usarEnSala(sala => sala.preguntaSiLee && !meToca(sala))
  // De una en una: antes, la palabra de hoy.
  const espera = usarHoja(({ hoja }) => hoja === 'palabra')
  const escucho = usarEnSala(sala => Boolean(miPersona(sala)?.escucha))
  if (!sePregunta || espera) return null
  function contestar(solo: boolean) {
    cerrar()
    if (solo !== escucho) void escuchar(solo)
  }
  return (
    <HojaSala nombre="¿Hoy lees?" alCerrar={cerrar}>
      <h2 className="titulo">¿Hoy lees en la lectura?</h2>
      <p className="nota">Es voluntario. Puedes cambiarlo cuando quieras.</p>
      <div className="mt-5 grid gap-3">
        <Boton onClick={() => contestar(false)}>Sí, hoy leo</Boton>
        <Boton onClick={() => contestar(true)}>Hoy sólo escucho</Boton>
      </div>
    </HojaSala>
  )
}
