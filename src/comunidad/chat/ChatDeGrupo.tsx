import { useEffect, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { CanalChat } from './canales.ts'
import { contarNuevos, escucharLoUltimo, type LoUltimo, MUCHOS, ultimoVisto } from './nuevos.ts'

const PaginaDeGrupo = aparte(async () => (await import('./PaginaDeGrupo.tsx')).PaginaDeGrupo)

interface Props {
  com: CanalChat
  /** Cómo se llama el grupo, si no es una comunidad. */
  titulo?: string
}

/** El chat de un grupo, en una fila: lo último que se dijo y cuántos no se han visto. Tocarla lo abre. */
export function ChatDeGrupo({ com, titulo }: Props) {
  const [abierto, setAbierto] = useState(false)
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const ultimo = usarEscucha<LoUltimo | null>(avisar => escucharLoUltimo(com, avisar), [com]).valor
  const nuevos = usarNuevos(com, abierto ? undefined : ultimo)
  const quien = ultimo?.uid === yo ? 'Tú' : primerNombre(ultimo?.nombre ?? '')
  return (
    <>
      <Fila
        nombre="💬 Chat"
        detalle={ultimo && <span className="gente line-clamp-1">{`${quien}: ${ultimo.texto}`}</span>}
        acto={
          nuevos > 0 && (
            <Insignia>
              {nuevos < MUCHOS ? nuevos : `${MUCHOS}+`}
              <span className="oculto">{nuevos === 1 ? ' nuevo' : ' nuevos'}</span>
            </Insignia>
          )
        }
        onClick={() => setAbierto(true)}
      />
      {abierto && <PaginaDeGrupo com={com} titulo={titulo} onCerrar={() => setAbierto(false)} />}
    </>
  )
}

/** Se cuentan cuando alguien escribe, y sólo si lo último no se ha visto. */
function usarNuevos(com: CanalChat, ultimo?: LoUltimo | null): number {
  const [nuevos, setNuevos] = useState(0)
  const cuando = ultimo?.cuando ?? 0
  useEffect(() => {
    const visto = ultimoVisto(com)
    if (cuando <= visto) return setNuevos(0)
    let vivo = true
    contarNuevos(com, visto).then(
      cuantos => vivo && setNuevos(cuantos),
      () => {},
    )
    return () => {
      vivo = false
    }
  }, [com, cuando])
  return nuevos
}
