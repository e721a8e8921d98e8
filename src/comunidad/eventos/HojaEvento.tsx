import { useState } from 'react'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { comoVa } from './cuando.ts'
import { borrarEvento, type Evento, voy } from './eventos.ts'
import { cuandoSeRecuerda } from './recordatorios.ts'

interface Props {
  evento: Evento
  yo: string
  /** Puede crear eventos, y borrarlos. */
  crea: boolean
  ahora: Date
  alCerrar: () => void
}

/** Un evento: cuándo y dónde es, quiénes van, y decir si se va. */
export function HojaEvento({ evento, yo, crea, ahora, alCerrar }: Props) {
  const { titulo, cuando, lugar, detalle, van } = evento
  const [guardando, setGuardando] = useState(false)
  const vas = yo in van
  const nombres = Object.values(van).sort((uno, otro) => uno.localeCompare(otro, 'es'))
  const seRecuerda = vas && cuandoSeRecuerda(cuando, ahora.getTime())

  async function cambiar() {
    setGuardando(true)
    if (!vas) darTacto('exito')
    await voy(evento, !vas).catch(() => mostrarAviso('No se pudo. Revisa la conexión.'))
    setGuardando(false)
  }

  async function borrar() {
    if (!(await pedirConfirmacion(`¿Borrar «${titulo}»?`, { si: 'Borrar' }))) return
    await borrarEvento(evento.id).catch(() => mostrarAviso('No se pudo borrar.'))
  }

  return (
    <Hoja nombre={titulo} alCerrar={alCerrar}>
      <h2 className="titulo wrap-anywhere">{titulo}</h2>
      <p className="ahora mt-1">{comoVa(cuando, ahora.getTime()).texto}</p>
      {lugar && <p className="mt-3 wrap-anywhere">📍 {lugar}</p>}
      {detalle && <p className="mt-3 whitespace-pre-line wrap-anywhere">{detalle}</p>}
      <Boton
        variante={vas ? 'logro' : 'fuerte'}
        ancho
        className="arriba"
        deshabilitado={guardando}
        aria-pressed={vas}
        onClick={cambiar}
      >
        {vas ? '✓ Voy' : '🙋 Voy'}
      </Boton>
      {seRecuerda && <p className="nota mt-2">{seRecuerda}</p>}
      <p className="nota arriba wrap-anywhere">
        {nombres.length === 0
          ? 'Nadie se ha apuntado todavía'
          : `${nombres.length} ${nombres.length === 1 ? 'va' : 'van'}: ${nombres.join(' · ')}`}
      </p>
      {crea && (
        <button type="button" className="palabra toque nota" onClick={borrar}>
          Borrar el evento
        </button>
      )}
    </Hoja>
  )
}
