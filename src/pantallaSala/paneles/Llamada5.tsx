import { useState } from 'react'
import { miLlamada5 } from '../../comunidad/llamada/llamada5.ts'
import { ElegirLlamada5 } from '../../comunidad/llamada/PreguntaLlamada5.tsx'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'

/** A quien está en la sala de madrugada y nunca dijo si quiere que le llamen a esa hora. */
export function Llamada5() {
  const seLePregunta = usarEnSala(
    sala =>
      sala.canal === DEVOCIONAL.canal &&
      estaDentro(sala) &&
      !sala.derechos.dueno &&
      // De una en una, y nunca encima de lo que tiene que leer.
      !sala.preguntaSiLee &&
      !meToca(sala),
  )
  return seLePregunta ? <Pregunta /> : null
}

function Pregunta() {
  const { valor: mia } = usarPregunta(miLlamada5)
  const [luego, setLuego] = useState(false)
  if (!mia || mia.respondida || luego) return null
  return (
    <HojaSala nombre="La llamada de las 5" alCerrar={() => setLuego(true)}>
      <h2 className="titulo">¿Quieres que te suene la llamada del devocional de las 5&nbsp;a.&nbsp;m.?</h2>
      <p className="nota">Lo puedes cambiar cuando quieras en Juntos.</p>
      <ElegirLlamada5 />
    </HojaSala>
  )
}
