import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { comoVa } from './cuando.ts'
import { proximosEventos } from './eventos.ts'
import { HojaEvento } from './HojaEvento.tsx'
import { NuevoEvento } from './NuevoEvento.tsx'

/** Los próximos eventos. Sin ninguno, sólo lo ve quien puede crearlos. */
export function SeccionEventos() {
  const ahora = usarMinuto(ahora => ahora)
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: eventos } = usarPregunta(proximosEventos)
  const crea = usarPuedoModerar('crear')
  const [abierto, setAbierto] = useState<string>()
  const [creando, setCreando] = useState(false)
  if (!yo || !eventos || (eventos.length === 0 && !crea)) return null
  const evento = eventos.find(({ id }) => id === abierto)
  return (
    <section className="grupo">
      <div className="flex min-h-toque items-center justify-between">
        <Etiqueta como="h2">próximos eventos</Etiqueta>
        {crea && (
          <button type="button" className="palabra toque" onClick={() => setCreando(true)}>
            ＋ evento
          </button>
        )}
      </div>
      {eventos.length === 0 && (
        <p className="nota">
          No hay eventos próximos. Crea uno con «＋ evento» y los hermanos podrán decir «Voy».
        </p>
      )}
      <div className="lista corta">
        {eventos.map(({ id, titulo, cuando, van }) => {
          const { vivo, texto } = comoVa(cuando, ahora.getTime())
          return (
            <Fila
              key={id}
              nombre={`📅 ${titulo}`}
              detalle={texto}
              tono={vivo ? 'vivo' : undefined}
              acto={yo in van ? <span className="vivo">✓ Voy</span> : 'Ver'}
              onClick={() => setAbierto(id)}
            />
          )
        })}
      </div>
      {evento && <HojaEvento {...{ evento, yo, crea, ahora }} alCerrar={() => setAbierto(undefined)} />}
      {creando && <NuevoEvento onListo={() => setCreando(false)} />}
    </section>
  )
}
