/*
 * Draws whatever usarActualizacion says about a new version. An offer on a native platform takes
 * the whole place as an OfertaDeVersion sheet; otherwise a status box near the top shows a message
 * or, when there is none, what the version just put on brought. Tapping that last card calls
 * cerrarEstreno.
 */
import { Capacitor } from '@capacitor/core'
import { Portal } from '../../shell/capas/Portal.tsx'
import { novedadesPara } from '../novedades.ts'
import type { Estreno } from './estreno.ts'
import { OfertaDeVersion } from './OfertaDeVersion.tsx'
import { usarActualizacion } from './usarActualizacion.ts'

/** Lo que la persona ve de una versión nueva: que se busca, que se ofrece, o que ya está puesta. */
export function AvisoActualizacion({ libre = true }: { libre?: boolean }) {
  const { estreno, cerrarEstreno, ...actualizacion } = usarActualizacion(libre)
  const { oferta, mensaje, modera } = actualizacion
  if (oferta && Capacitor.isNativePlatform()) return <OfertaDeVersion {...actualizacion} oferta={oferta} />

  const novedades = novedadesPara(estreno?.novedades ?? [], modera === true)
  // While modera is undefined nothing is told, as the list above was filtered as if for someone
  // who doesn't moderate. With only «🔒 Panel nuevo», others get an empty list and no card; a
  // moderator gets the card even with no lines at all.
  const estrena = !mensaje && estreno && modera !== undefined && (modera || novedades.length > 0)
  return (
    <Portal>
      <div
        role="status"
        className="fixed inset-x-4 top-[calc(env(safe-area-inset-top)+16px)] z-aviso mx-auto max-w-xl"
      >
        {mensaje && <p className="aviso brindis-entra py-3">{mensaje}</p>}
        {estrena && <YaSeActualizo {...estreno} novedades={novedades} onCerrar={cerrarEstreno} />}
      </div>
    </Portal>
  )
}

function YaSeActualizo({ nombre, novedades, onCerrar }: Estreno & { onCerrar: () => void }) {
  return (
    <button type="button" className="aviso brindis-entra toque w-full items-start py-3" onClick={onCerrar}>
      <span className="grid gap-1">
        <b className="font-fuerte">✓ Pradelo se actualizó{nombre && ` a la ${nombre}`}</b>
        {novedades.length > 0 && <span>Lo nuevo:</span>}
        {novedades.map(novedad => (
          <span key={novedad}>· {novedad}</span>
        ))}
        <small className="text-nota">Toca para cerrar</small>
      </span>
      <span aria-hidden="true">✕</span>
    </button>
  )
}
