import { CampanaBuzon } from '../../../mantenimiento/buzon/CampanaBuzon.tsx'
import { usarDisparos } from '../../../rutina/alarmas/memoria.ts'
import { usarAbiertos } from '../../../shell/capas/atras.ts'
import { usarCapas } from '../../../shell/estado/capas.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { hayTextoAMedias } from '../../../shell/pantallas/aMedias.ts'

export function Buzon() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return <CampanaBuzon esDueno={esDueno} hayAlgoDelante={hayAlgoDelante} />
}

/** Suena una alarma, se está en una sala o hay algo abierto o a medio escribir: un aviso puede esperar. */
function hayAlgoDelante(): boolean {
  const { sala, cerradura } = usarCapas.getState()
  const suena = usarDisparos.getState().fila.length > 0
  return Boolean(sala || cerradura) || suena || usarAbiertos.getState().length > 0 || hayTextoAMedias()
}
