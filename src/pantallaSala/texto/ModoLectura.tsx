import ChevronDown from 'lucide-react/icons/chevron-down'
import { useEffect } from 'react'
import { create } from 'zustand'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { lectorDe, meToca, seLee } from '../../salas/lectura/quien.ts'
import { miTurno } from '../../salas/turnos/misTurnos.ts'
import { SenalDeAyuda } from '../llegaLuego.tsx'

const usarModoLectura = create(() => ({ puesto: false }))
const quitar = () => usarModoLectura.setState({ puesto: false })

/** Va en el texto: quien lo mueve con el dedo quiere leer, y lo demás le deja el sitio. */
export const alMoverElTexto = {
  onTouchMove: () => usarModoLectura.setState({ puesto: true }),
  onWheel: () => usarModoLectura.setState({ puesto: true }),
}

/** Lo que queda arriba mientras tanto. Se quita solo cuando cambia quién lee, o si soy el siguiente. */
export function ModoLectura() {
  const puesto = usarModoLectura(({ puesto }) => puesto)
  const leeOtro = usarEnSala(sala => seLee(sala) && !meToca(sala))
  const turno = usarEnSala(sala => [sala.ficha?.lectura?.desde, miTurno(sala).faltan === 1].join())
  const lector = usarEnSala(sala => primerNombre(lectorDe(sala)?.nombre ?? ''))
  // biome-ignore lint/correctness/useExhaustiveDependencies: con otro turno, se ve todo otra vez.
  useEffect(() => quitar, [turno, leeOtro])
  if (!puesto || !leeOtro) return null
  return (
    <button type="button" className="modo-lectura toque" onClick={quitar}>
      <span>{lector && `Lee ${lector}`}</span>
      <SenalDeAyuda quieta />
      <span className="nota">
        Ver todo<span className="oculto">: quién sigue y los botones</span> <ChevronDown />
      </span>
    </button>
  )
}
