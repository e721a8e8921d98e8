/*
 * Offers the ways to reach the person attached to a notice, and to mark the notice as attended.
 * Writing and profile open the same lazily loaded panel, with por choosing which; marking goes
 * through darPorAtendida and leaves an undo in the message shown afterwards. Without a person it
 * draws nothing.
 */
import { useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarTelefonoDe } from '../../personas/cuenta/usarTelefonoDe.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { type AvisoBuzon, darPorAtendida, volverAEsperar } from './buzon.ts'

/**
 * The import runs inside the function, which keeps Acompanar out of this module's static imports.
 */
const Acompanar = aparte(async () => (await import('../../personas/privados/Acompanar.tsx')).Acompanar)

interface Props {
  aviso: AvisoBuzon
  /** En oro, si es lo que toca hacer. */
  fuerte?: boolean
  /** Ya hablaron: el aviso sobra. */
  onAtendida?: () => void
}

/** A quien pidió ayuda se llega desde su mismo aviso. */
export function HablarCon({ aviso, fuerte, onAtendida }: Props) {
  const { persona } = aviso
  // Called before the early return, even without a person, because hooks must run in the same
  // order on every render.
  const numero = usarTelefonoDe(persona)
  const [por, setPor] = useState<'chat' | 'perfil'>()
  if (!persona) return null
  return (
    <>
      <Boton variante={fuerte ? 'fuerte' : 'normal'} ancho className="mt-4" onClick={() => setPor('chat')}>
        Escribir a {primerNombre(persona.nombre)}
      </Boton>
      <div className="flex flex-wrap gap-x-6">
        <button type="button" className="palabra toque" onClick={() => setPor('perfil')}>
          {numero ? 'Su perfil y su teléfono' : 'Su perfil'}
        </button>
        <ActoConPersona
          className="palabra nota"
          nombre={persona.nombre}
          hacer={async () => {
            // Everything below waits for this: if it rejects, onAtendida does not run and no
            // «Aviso quitado» appears.
            const { laLeenOtros } = await darPorAtendida(aviso)
            onAtendida?.()
            mostrarAviso(
              laLeenOtros
                ? 'Aviso quitado. Lo que pidió en Oración ya pueden leerlo los demás líderes.'
                : 'Aviso quitado.',
              { accion: 'Deshacer', hacer: () => deshacer(aviso) },
            )
          }}
        >
          Ya hablamos
        </ActoConPersona>
      </div>
      {numero === '' && <p className="nota">No tengo su número: escríbele aquí.</p>}
      {por && <Acompanar persona={persona} por={por} onCerrar={() => setPor(undefined)} />}
    </>
  )
}

/**
 * Stands outside the component and needs just the notice, so undoing still works once HablarCon
 * has left the screen. It handles its own failure by asking to write to the person instead.
 */
async function deshacer(aviso: AvisoBuzon) {
  try {
    await volverAEsperar(aviso)
  } catch {
    mostrarAviso('No se pudo deshacer. Escríbele, para que no se te pase.')
  }
}
