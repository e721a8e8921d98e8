/*
 * Edits what a moderator may do, either by picking a role or by flipping single permissions, and
 * can remove the moderator altogether. Roles and switches both build a complete set of permissions
 * and pass it to `guardar`; that and `despedir` hand their request to `hacer`, which tracks
 * progress and reports the result. What is shown as chosen comes from the `moderador` prop, not
 * from local state, so a change becomes visible when the parent passes the updated moderator.
 */
import { useState } from 'react'
import { type Moderador, nombreDeModerador } from '../../personas/cuenta/moderadores.ts'
import type { PermisosModerador } from '../../personas/cuenta/permisos.ts'
import { PERMISOS, ROLES } from '../../personas/cuenta/roles.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { MandosDeModeradores } from './usarModeradores.ts'

/**
 * Takes just the two operations it uses, so a caller need not supply the rest of the controls.
 */
interface Props extends Pick<MandosDeModeradores, 'dar' | 'quitar'> {
  moderador: Moderador
  /** Ya no modera. */
  alQuitar: () => void
}

/** Lo mismo, sobre la pantalla donde se le encontró. */
export function HojaPermisos({ alCerrar, ...resto }: Omit<Props, 'alQuitar'> & { alCerrar: () => void }) {
  // `resto` carries the moderator and both operations on to the editor. Closing the sheet doubles
  // as `alQuitar`, since there is nothing left to edit after a removal.
  const quien = nombreDeModerador(resto.moderador)
  return (
    <Hoja nombre={`Permisos de ${quien}`} alCerrar={alCerrar}>
      <h2 className="nombre">{quien}</h2>
      <p className="nota">Sólo tú ves esto</p>
      <EditorPermisos {...resto} alQuitar={alCerrar} />
    </Hoja>
  )
}

/** Qué puede hacer alguien por la comunidad. Cada cambio vale al momento. */
export function EditorPermisos({ moderador, dar, quitar, alQuitar }: Props) {
  const { uid, permisos, rol } = moderador
  const quien = nombreDeModerador(moderador)
  // One flag for the whole editor: while a change is in flight, the roles, switches and removal
  // button are all held back.
  const [ocupado, setOcupado] = useState(false)
  const [hecho, setHecho] = useState('')

  // Receives a promise already under way, so the request has started before this runs. A failed
  // change becomes a notice and `false` instead of a rejection, which lets `guardar` call it
  // without awaiting and `despedir` decide by the result.
  async function hacer(cambio: Promise<unknown>, bien: string, mal: string) {
    setOcupado(true)
    setHecho('')
    try {
      await cambio
      setHecho(bien)
      return true
    } catch {
      // Al pie, que se ve desde cualquier interruptor.
      mostrarAviso(mal)
      return false
    } finally {
      // Runs after success and failure alike, so the controls do not stay locked after an error.
      setOcupado(false)
    }
  }

  // `nuevos` is the full set, not a difference: a switch copies the current permissions and
  // changes one, while a role brings its own.
  function guardar(nuevos: PermisosModerador, texto: string) {
    // Role rows are marked with `aria-disabled`, which does not block clicks by itself, so a
    // second tap during a save is stopped here.
    if (ocupado) return
    darTacto('suave')
    hacer(dar(uid, nuevos), `✓ ${texto}`, 'No se pudo guardar. Mira tu conexión y vuelve a probar.')
  }

  // Asks first, and calls `alQuitar` only once the removal has succeeded; on failure the editor
  // stays open. The empty success text leaves the status line blank.
  async function despedir() {
    const texto = `¿Quitarle el distintivo a ${quien}? Pierde todos los permisos al momento.`
    if (!(await pedirConfirmacion(texto, { si: 'Sí, quitarlo' }))) return
    if (await hacer(quitar(uid), '', 'No se pudo quitar. Mira tu conexión.')) alQuitar()
  }

  return (
    <>
      <section className="arriba">
        <Etiqueta como="h3">Tipo de moderador</Etiqueta>
        <div className="corta">
          {ROLES.map(({ id, emoji, titulo, detalle, permisos }) => {
            // Follows the saved role, so a tapped row is not marked until the new `moderador`
            // arrives.
            const elegido = id === rol
            return (
              <Fila
                key={id}
                nombre={`${emoji} ${titulo}`}
                // Sólo se explica el elegido; los demás, a quien no ve la lista entera.
                detalle={elegido && detalle}
                aria-description={elegido ? undefined : detalle}
                aria-pressed={elegido}
                aria-disabled={ocupado || undefined}
                className={
                  elegido
                    ? 'min-h-13 [&_b]:justify-self-start [&_b]:border-b-3 [&_b]:font-fuerte'
                    : 'min-h-13'
                }
                onClick={() => guardar(permisos, `${quien} ahora es «${titulo}».`)}
              />
            )
          })}
        </div>
        {rol === 'personal' && <p className="nota mt-2">Ahora tiene permisos a tu medida.</p>}
      </section>
      <section className="grupo">
        <Etiqueta como="h3">Qué puede hacer</Etiqueta>
        <p className="vivo" role="status">
          {hecho}
        </p>
        {PERMISOS.map(({ id, emoji, titulo, detalle }) => (
          <Interruptor
            key={id}
            signo={emoji}
            encendido={permisos[id]}
            deshabilitado={ocupado}
            alCambiar={puede =>
              guardar(
                { ...permisos, [id]: puede },
                `${quien} ${puede ? 'ya puede' : 'ya no puede'}: ${titulo.toLocaleLowerCase('es')}.`,
              )
            }
          >
            <b>{titulo}</b>
            <small>{detalle}</small>
          </Interruptor>
        ))}
      </section>
      <Boton variante="fallo" ancho className="arriba" deshabilitado={ocupado} onClick={despedir}>
        Quitar como moderador
      </Boton>
    </>
  )
}
