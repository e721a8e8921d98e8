/*
 * Shows the owner's reminders, and nothing to anybody else. Alarm, call, layers and open items are
 * folded into one flag, `libre`, which the two reminders use differently: `Franjas` is mounted
 * only while it holds, whereas `AvisoPruebaPlay` stays mounted and receives it as a prop.
 */
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { CON_CAMPANA } from '../navegacion/conCampana.ts'
import { usarLlamadaALaVista } from './CapaLlamada.tsx'

const Franjas = aparte(
  async () => (await import('../../paneles/avisos/Franjas.tsx')).Franjas,
  () => null,
)
const AvisoPruebaPlay = aparte(
  async () => (await import('../../paneles/avisos/AvisoPruebaPlay.tsx')).AvisoPruebaPlay,
  () => null,
)

/** Lo que se le recuerda a quien lleva la aplicación. Espera si suena una alarma, si llaman, en una sala o con algo abierto. */
export function CapaDelDueno() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const llaman = usarLlamadaALaVista() !== undefined
  const ocupado = usarCapas(({ sala, cerradura }) => Boolean(sala || cerradura))
  const hayAbierto = usarAbiertos(({ length }) => length > 0)
  // This return sits below the hooks because they must run in the same order on every render, also
  // when `esDueno` changes.
  if (!esDueno) return null

  const { pruebaPlay } = configuracion
  // With nothing pending on 'diario' this is true: `Franjas` is shown, yet `AvisoPruebaPlay` gets
  // `libre` false because someone may be writing there.
  const libre = !suena && !llaman && !ocupado && !hayAbierto
  return (
    <>
      {libre && pantalla !== 'consumo' && <Franjas conReporte={CON_CAMPANA.includes(pantalla)} />}
      {pruebaPlay && (
        <AvisoPruebaPlay {...pruebaPlay} libre={libre && pantalla !== 'diario' && pantalla !== 'mensaje'} />
      )}
    </>
  )
}
