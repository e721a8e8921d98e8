import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { miUid } from '../cuenta/sesion.ts'
import { ListaActividad } from './ListaActividad.tsx'
import { leerActividadDeUno } from './leer.ts'

/** Lo que ha contado una persona, que se pide al abrirse. */
export function ActividadDePerfil({ uid, foto }: { uid: string; foto?: string }) {
  const yo = usarCarga(miUid, []).valor
  const { fase, valor, repetir } = usarCarga(() => leerActividadDeUno(uid), [uid])
  return (
    <Tarjeta>
      {fase === 'fallo' ? (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo cargar la actividad. Revisa la conexión.
        </Perdido>
      ) : (
        <ListaActividad lista={valor} yo={yo} foto={foto} />
      )}
    </Tarjeta>
  )
}
