import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarNombre } from '../../personas/cuenta/nombres.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { CanalChat } from './canales.ts'
import { Nuevos } from './Nuevos.tsx'
import { usarNovedades } from './usarNovedades.ts'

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
  const { ultimo, nuevos } = usarNovedades(com, !abierto)
  const nombre = usarNombre(
    ultimo && ultimo.uid !== yo ? ultimo.uid || undefined : undefined,
    ultimo?.nombre ?? '',
  )
  const quien = ultimo?.uid === yo ? 'Tú' : primerNombre(nombre)
  return (
    <>
      <Fila
        nombre="💬 Chat"
        detalle={
          ultimo && (
            <span className="gente line-clamp-1">{quien ? `${quien}: ${ultimo.texto}` : ultimo.texto}</span>
          )
        }
        acto={nuevos > 0 && <Nuevos nuevos={nuevos} />}
        onClick={() => setAbierto(true)}
      />
      {abierto && <PaginaDeGrupo com={com} titulo={titulo} onCerrar={() => setAbierto(false)} />}
    </>
  )
}
