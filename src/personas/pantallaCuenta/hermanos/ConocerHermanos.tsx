/*
 * Joins pending requests and the search over one shared usarMisHermanos result, so both work from
 * the same friends. Nothing is drawn until the session has a username.
 */
import { usarSesion, type Yo } from '../../../shell/estado/sesion.ts'
import { usarFoto } from '../../cuenta/fotos.ts'
import { BuscarHermanos } from './BuscarHermanos.tsx'
import { TeHanPedido } from './TeHanPedido.tsx'
import { usarMisHermanos } from './usarMisHermanos.ts'

/** Quién espera respuesta, y dónde encontrar a los demás. Hace falta tener perfil. */
export function ConocerHermanos() {
  const yo = usarSesion(({ yo }) => yo)
  return yo?.usuario ? <Conocer yo={yo} usuario={yo.usuario} /> : null
}

/**
 * Kept apart so that its hooks run once a username exists.
 */
function Conocer({ yo: { uid, nombre }, usuario }: { yo: Yo; usuario: string }) {
  const hermanos = usarMisHermanos({ uid, nombre, usuario, foto: usarFoto(uid) || undefined })
  return (
    <div className="mb-10">
      <TeHanPedido {...hermanos} />
      <BuscarHermanos {...hermanos} />
    </div>
  )
}
