/*
 * Shows the running version, how it stands against the newest one and a button to search for
 * updates. The search is only announced as a window event; its result is handled elsewhere. A
 * reason for a failed update takes the place of the normal status and, if the version did not
 * start, adds a retry.
 */
import { nombreInstalado, nombreNativo } from '../../mantenimiento/identidad.ts'
import { olvidarFallidas, porQueNoSeActualizo, versionActual } from '../../mantenimiento/version/versiones.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Gema } from '../../shell/kit/luz.tsx'

const buscar = () => dispatchEvent(new Event('pradelo:buscar-actualizacion'))

/**
 * Joins both readings in one object, so the status and the phone's base arrive in the same load.
 */
const traer = async () => ({ ...(await versionActual()), base: await nombreNativo() })

/** Qué versión corre aquí. Lo que salga al buscar lo cuenta y lo pone `AvisoActualizacion`. */
export function Version() {
  const { valor } = usarCarga(traer, [])
  const motivo = porQueNoSeActualizo()
  return (
    <div className="lista corta">
      <Fila
        margen={<Gema pequena className="size-7" />}
        nombre={`Pradelo ${nombreInstalado}`}
        detalle={motivo ?? comoVa(valor)}
        acto="Buscar"
        onClick={buscar}
      />
      {motivo?.includes('no arrancó') && (
        <button
          type="button"
          className="palabra toque"
          onClick={() => {
            // Past failures are forgotten before the search is announced, so that it starts
            // without them.
            olvidarFallidas()
            buscar()
          }}
        >
          Intentar otra vez
        </button>
      )}
      {valor?.base && valor.base !== nombreInstalado && (
        <p className="nota mb-4">
          Base del teléfono: {valor.base}. Es el número que sale en los ajustes de Android y solo cambia al
          instalar una base nueva. Todo lo demás se actualiza solo.
        </p>
      )}
    </div>
  )
}

/**
 * A new version wins over everything else. Without one, it claims to be up to date only when
 * seSabe is true; before loading or with no answer it falls back to the general sentence.
 */
function comoVa(version?: { nueva?: string; seSabe: boolean }): string {
  if (version?.nueva) return `Hay una versión nueva: la ${version.nueva}.`
  if (version?.seSabe) return 'Estás al día.'
  return 'Las mejoras llegan solas; sólo los cambios grandes piden instalar.'
}
