/*
 * Composes the identity card of a person and works out whom they and the viewer both know. The
 * card is painted at once from the profile, with empty friend lists that fill in when the lookup
 * ends. The lookup depends on whether that person shows their list, and its two results feed the
 * shared and the full lists.
 */
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { type Amigo, listarAmigosDe } from '../../cuenta/amigos.ts'
import { amigosEnComun } from '../../cuenta/amigosEnComun.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: que cambie mi lista no es motivo para preguntar otra vez.
  const { suyos, comunes } = usarCarga(() => aQuienConoce(uid, misAmigos), [uid]).valor ?? A_NADIE

  return (
    <Tarjeta className="mt-4">
      <CabezaPerfil perfil={perfil} />
      <EnComun comunes={comunes} onAbrir={onAbrir} />
      <SusHermanos suyos={suyos} comunes={comunes} yo={yo} onAbrir={onAbrir} />
      <VersiculoPerfil perfil={perfil} />
      <SusCifras perfil={perfil} />
    </Tarjeta>
  )
}

/**
 * Stands in while the lookup is running or has no value, so a failure there leaves out the friends
 * and keeps the rest of the card.
 */
const A_NADIE = { suyos: [], comunes: [] }

async function aQuienConoce(uid: string, misAmigos: Amigo[]): Promise<Record<'suyos' | 'comunes', Amigo[]>> {
  const suyos = await listarAmigosDe(uid)
  // A quien oculta los suyos hay que preguntarle por los míos.
  if (!suyos) return { suyos: [], comunes: await amigosEnComun(uid, misAmigos) }
  const uids = new Set(suyos.map(suyo => suyo.uid))
  return { suyos, comunes: misAmigos.filter(mio => uids.has(mio.uid)) }
}

/**
 * A streak of 0 still counts as published, since the test is against undefined. The other two
 * figures show as 0 when missing.
 */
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
