import UserRoundPlus from 'lucide-react/icons/user-round-plus'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { horaSinCortes } from './horarios.ts'

/** Manda a alguien el enlace de una sala, que la abre también a quien aún no tiene cuenta. */
export async function invitarALaSala({ nombre, canal }: { nombre: string; canal: string }) {
  // Quien lo recibe y no tiene Pradelo lee quién lo invita.
  const { yo } = usarSesion.getState()
  const de = yo?.usuario ? `?de=${encodeURIComponent(primerNombre(yo.nombre))}` : ''
  const enlace = `${configuracion.sitio}/sala/${canal}${de}`
  const hecho = await compartirTexto(
    `Oramos juntos en «${nombre}». Te espero:\n${enlace}`,
    'Invitar a la sala',
    false,
  )
  if (hecho === 'copiado') mostrarAviso('Enlace copiado: pégaselo en un mensaje.')
  if (hecho === 'fallo') mostrarAviso(`No se pudo compartir. El enlace es ${enlace}`)
}

export function InvitarALaSala({ comunidad }: { comunidad: DefinicionComunidad }) {
  return (
    <Fila
      margen={<UserRoundPlus />}
      nombre="Invitar a alguien"
      detalle={`A ${horaSinCortes(comunidad.nombre)}`}
      onClick={() => invitarALaSala(comunidad)}
    />
  )
}
