import { useState } from 'react'
import { pedirAlPortero } from '../../nube/portero.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import type { Alguien } from '../../personas/privados/privados.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'

const ChatConHermano = aparte(
  async () => (await import('../../personas/privados/ChatConHermano.tsx')).ChatConHermano,
)
const PerfilDeHermano = aparte(
  async () => (await import('../../personas/actividad/PerfilDeHermano.tsx')).PerfilDeHermano,
)

interface Props {
  persona: Alguien
  /** En oro, si es lo que toca hacer. */
  fuerte?: boolean
  /** Ya hablaron: el aviso sobra. */
  onAtendida: () => void
}

/** A quien pidió ayuda se llega desde su mismo aviso. */
export function HablarCon({ persona, fuerte, onAtendida }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  const [abierto, setAbierto] = useState<'chat' | 'perfil'>()
  const cerrar = () => setAbierto(undefined)
  const nombre = primerNombre(persona.nombre)
  if (!yo) return null
  return (
    <>
      <Boton
        variante={fuerte ? 'fuerte' : 'normal'}
        ancho
        className="mt-4"
        onClick={() => setAbierto('chat')}
      >
        Escribir a {nombre}
      </Boton>
      <div className="flex flex-wrap gap-x-6">
        <button type="button" className="palabra toque" onClick={() => setAbierto('perfil')}>
          Su perfil y su teléfono
        </button>
        <ActoConPersona
          className="palabra nota"
          nombre={persona.nombre}
          hacer={async () => {
            await pedirAlPortero('/ayuda-atendida', { uid: persona.uid })
            onAtendida()
          }}
        >
          Ya hablamos
        </ActoConPersona>
      </div>
      {abierto === 'chat' && <ChatConHermano yo={yo} otro={persona} porAyuda onCerrar={cerrar} />}
      {abierto === 'perfil' && (
        <PerfilDeHermano
          uid={persona.uid}
          mensaje={`Hola, ${nombre}. Vi tu aviso y estoy aquí. ¿Te llamo ahora?`}
          onCerrar={cerrar}
        />
      )}
    </>
  )
}
