import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { HojaReto } from './HojaReto.tsx'
import { NuevoReto } from './NuevoReto.tsx'
import { diaDelReto, diasParaEmpezar, leerMarcas, listarRetos, type Reto } from './retos.ts'

/** Lo que todos hacen los mismos días. Sin ninguno, sólo lo ve quien puede crearlos. */
export function RetosDeLaComunidad() {
  const ahora = usarMinuto(ahora => ahora)
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: retos } = usarPregunta(listarRetos)
  const crea = usarPuedoModerar('crear')
  const [abierto, setAbierto] = useState<string>()
  const [creando, setCreando] = useState(false)
  if (!yo || !retos || (retos.length === 0 && !crea)) return null
  const reto = retos.find(({ id }) => id === abierto)
  return (
    <section className="grupo">
      <div className="flex min-h-toque items-center justify-between">
        <Etiqueta como="h2">retos de la comunidad</Etiqueta>
        {crea && (
          <button type="button" className="palabra toque" onClick={() => setCreando(true)}>
            ＋ reto
          </button>
        )}
      </div>
      {retos.length === 0 && (
        <p className="nota">
          No hay retos. Crea uno —21 días de oración, 40 de ayuno— y todos lo empiezan el mismo día.
        </p>
      )}
      <div className="lista corta">
        {retos.map(reto => (
          <FilaReto key={reto.id} reto={reto} ahora={ahora} onClick={() => setAbierto(reto.id)} />
        ))}
      </div>
      {reto && <HojaReto {...{ reto, crea, ahora }} alCerrar={() => setAbierto(undefined)} />}
      {creando && <NuevoReto onListo={() => setCreando(false)} />}
    </section>
  )
}

function FilaReto({ reto, ahora, onClick }: { reto: Reto; ahora: Date; onClick: () => void }) {
  const dia = diaDelReto(reto, ahora)
  const { valor: marcas } = usarPregunta(leerMarcas, reto.id, String(dia))
  const cumplido = marcas?.mias?.includes(dia)
  return (
    <Fila
      nombre={`🔥 ${reto.titulo}`}
      detalle={porQueDiaVa(reto, ahora)}
      acto={cumplido ? <span className="vivo">✓ Hoy</span> : <ChevronRight className="flecha" />}
      onClick={onClick}
    />
  )
}

/** «Día 3 de 21», «Empieza mañana», «Terminado 🎉» */
export function porQueDiaVa(reto: Reto, ahora: Date): string {
  const dia = diaDelReto(reto, ahora)
  if (dia > reto.dias) return 'Terminado 🎉'
  if (dia > 0) return `Día ${dia} de ${reto.dias}`
  const faltan = diasParaEmpezar(reto, ahora)
  return faltan === 1 ? 'Empieza mañana' : `Empieza en ${faltan} días`
}
