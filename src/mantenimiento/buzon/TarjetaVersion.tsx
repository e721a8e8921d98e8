/*
 * Shows the running version and what can be done about it. One load gathers the version data and
 * the native base name; until it arrives a waiting text takes the card's place. A newer version
 * replaces the news, the search and the history with a single update button.
 */
import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { fechaCorta, nombreNativo } from '../identidad.ts'
import { novedadesPara } from '../novedades.ts'
import { HojaTuApp } from '../version/HojaTuApp.tsx'
import { versionActual } from '../version/versiones.ts'

interface Props {
  /** También se le cuenta lo que es sólo de moderar. */
  modera: boolean
  /**
   * Used by both the update button and «Buscar actualización»; HojaBuzon closes itself and then
   * looks for the update.
   */
  onActualizar: () => void
}

/**
 * Joins both sources in one value, so the card never shows the version with its base still
 * pending. Defined outside the component, it stays the same function across renders.
 */
const traer = async () => ({ ...(await versionActual()), base: await nombreNativo() })

/** La versión que corre aquí, y si hay otra. */
export function TarjetaVersion({ modera, onActualizar }: Props) {
  const { valor: version } = usarCarga(traer, [])
  const [historial, setHistorial] = useState(false)
  // Both hooks are above this return, so their order does not change when the version arrives.
  if (!version) return <Espera>Mirando tu versión…</Espera>

  // seSabe guards «Estás al día»: with no nueva and seSabe false, the card makes no such claim but
  // still lists the news. A cuando of 0 hides the date, and base appears when it differs from
  // nombre.
  const { nombre, cuando, nueva, seSabe, base } = version
  const novedades = novedadesPara(version.novedades, modera)
  return (
    <section className="grupo" aria-label="Tu versión de Pradelo">
      <h3 className="font-medio">📲 Pradelo {nombre}</h3>
      {cuando > 0 && <p className="nota">{fechaCorta(cuando, true)}</p>}
      {nueva ? (
        <>
          <p className="mt-2">✨ Ya salió la {nueva}. Se pone en un toque, sin perder nada.</p>
          <Boton variante="fuerte" ancho className="mt-4" onClick={onActualizar}>
            Actualizar a la {nueva}
          </Boton>
        </>
      ) : (
        <>
          {seSabe && (
            <p className="mt-2">
              <span className="vivo">✓ Estás al día.</span>
              {novedades.length > 0 && ' Lo nuevo de esta versión:'}
            </p>
          )}
          {novedades.length > 0 && (
            <ul className="mt-1 grid list-disc gap-1 pl-5">
              {novedades.map(linea => (
                <li key={linea}>{linea}</li>
              ))}
            </ul>
          )}
          <div className="flex flex-wrap gap-x-6">
            <button type="button" className="palabra toque" onClick={onActualizar}>
              Buscar actualización
            </button>
            <button type="button" className="palabra toque" onClick={() => setHistorial(true)}>
              Historial de versiones
            </button>
          </div>
        </>
      )}
      {base && base !== nombre && (
        <p className="nota mt-2">Base del teléfono: {base}, el número que sale en los ajustes de Android.</p>
      )}
      {historial && <HojaTuApp onCerrar={() => setHistorial(false)} />}
    </section>
  )
}
