import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { type Amigo, listarAmigosDe } from '../../cuenta/amigos.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { usarEnComun } from '../hermanos/usarEnComun.ts'
import { CabezaPerfil, CifrasPerfil, VersiculoPerfil } from '../perfil/TarjetaPerfil.tsx'
import { EnComun, SusHermanos } from './SusHermanos.tsx'

interface Props {
  perfil: PerfilUsuario
  misAmigos: Amigo[]
  yo: string
  onAbrir: (uid: string) => void
}

/** Lo que una persona enseña de sí: quién es, a quién conoce, su versículo y sus cifras. */
export function QuienEs({ perfil, misAmigos, yo, onAbrir }: Props) {
  const { uid } = perfil
  const { valor: suyos } = usarCarga(() => listarAmigosDe(uid), [uid])
  // A quien oculta los suyos hay que preguntarle por los míos.
  const preguntados = usarEnComun(suyos === null ? [perfil] : [], misAmigos, true)
  const comunes = suyos
    ? misAmigos.filter(mio => suyos.some(suyo => suyo.uid === mio.uid))
    : (preguntados[uid] ?? [])

  return (
    <Tarjeta className="mt-4">
      <CabezaPerfil perfil={perfil} />
      <EnComun comunes={comunes} onAbrir={onAbrir} />
      <SusHermanos suyos={suyos ?? []} comunes={comunes} yo={yo} onAbrir={onAbrir} />
      <VersiculoPerfil perfil={perfil} />
      <SusCifras perfil={perfil} />
    </Tarjeta>
  )
}

function SusCifras({ perfil }: { perfil: PerfilUsuario }) {
  const { muestraRachas, racha, diasEnPie = 0, cumplidos = 0 } = perfil
  if (muestraRachas && racha !== undefined) {
    return (
      <>
        <CifrasPerfil racha={racha} diasEnPie={diasEnPie} cumplidos={cumplidos} />
        <p className="nota mt-2">Las comparte para que le animes, no para medirse contigo.</p>
      </>
    )
  }
  return (
    <p className="nota arriba">
      {muestraRachas
        ? 'Todavía no ha publicado sus cifras. Le saldrán en cuanto abra su cuenta con la app al día.'
        : 'Prefiere no enseñar sus cifras, y está bien: la carrera es suya y de Dios.'}
    </p>
  )
}
