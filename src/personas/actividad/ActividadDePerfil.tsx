/*
 * Loads the activity of one person and shows it, with separate messages for loading, failure and
 * an empty list. Since the entries belong to a single profile, the photo given by the caller
 * serves for whichever uid the list asks about. The list starts with eight entries.
 */
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { ListaActividad } from './ListaActividad.tsx'
import { leerActividadDeUno } from './leer.ts'

/** Lo que ha contado una persona, que se pide al abrirse. */
export function ActividadDePerfil({ uid, foto }: { uid: string; foto?: string }) {
  // Undefined when nobody is signed in; the list then treats no entry as the viewer's own and
  // disables the like button.
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { fase, valor: lista, repetir } = usarPregunta(leerActividadDeUno, uid)
  return (
    <Tarjeta>
      {fase === 'cargando' && <Espera>Cargando su actividad…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo cargar la actividad. Revisa la conexión.
        </Perdido>
      )}
      {lista?.length === 0 && <p className="nota">Todavía no hay actividad que mostrar.</p>}
      {lista && lista.length > 0 && (
        <>
          <Etiqueta como="h2">Actividad</Etiqueta>
          <ListaActividad lista={lista} primeras={8} verMas="Ver más" yo={yo} fotoDe={() => foto} />
        </>
      )}
    </Tarjeta>
  )
}
