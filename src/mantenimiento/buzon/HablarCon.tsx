import { useState } from 'react'
import { pedirAlPortero } from '../../nube/portero.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { refrescarPreguntas } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { AvisoBuzon } from './buzon.ts'

const Acompanar = aparte(async () => (await import('../../personas/privados/Acompanar.tsx')).Acompanar)

interface Props {
  aviso: AvisoBuzon
  /** En oro, si es lo que toca hacer. */
  fuerte?: boolean
  /** Ya hablaron: el aviso sobra. */
  onAtendida: () => void
}

/** A quien pidió ayuda se llega desde su mismo aviso. */
export function HablarCon({ aviso: { persona, en }, fuerte, onAtendida }: Props) {
  const [por, setPor] = useState<'chat' | 'perfil'>()
  if (!persona) return null
  return (
    <>
      <Boton variante={fuerte ? 'fuerte' : 'normal'} ancho className="mt-4" onClick={() => setPor('chat')}>
        Escribir a {primerNombre(persona.nombre)}
      </Boton>
      <div className="flex flex-wrap gap-x-6">
        <button type="button" className="palabra toque" onClick={() => setPor('perfil')}>
          Su perfil y su teléfono
        </button>
        <ActoConPersona
          className="palabra nota"
          nombre={persona.nombre}
          hacer={async () => {
            await pedirAlPortero('/ayuda-atendida', { uid: persona.uid, en })
            // Sus peticiones también quedan atendidas.
            refrescarPreguntas()
            onAtendida()
          }}
        >
          Ya hablamos
        </ActoConPersona>
      </div>
      {por && <Acompanar persona={persona} por={por} onCerrar={() => setPor(undefined)} />}
    </>
  )
}
