/*
 * Card with one row per streak from usarMisRachas, where tapping a row leads to the place where
 * that streak is fulfilled. On a phone, the row whose id matches the streak chosen for the icon
 * gets a star. A count that is not known yet shows as an ellipsis without a unit.
 */
import type { DatosLocales } from '../../documento/tipos.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { rachaElegida } from './icono.ts'
import { usarMisRachas } from './usarMisRachas.ts'

/**
 * Callback ref: React calls it with the element on mount and with null on unmount. Keeping it at
 * module level gives it a stable identity; an inline function would run again on each render and
 * could scroll the page each time.
 */
function alLlegar(tarjeta: HTMLElement | null) {
  // Reads the destination once, without subscribing, so a later change of sitio does not move a
  // card already mounted.
  if (usarNavegacion.getState().sitio === 'rachas') llevarALaVista(tarjeta, 'start')
}

/** Las rachas de este teléfono, con cuenta o sin ella. Cada una lleva a donde se cumple. */
export function TarjetaRachas({ datos }: { datos: DatosLocales }) {
  // En un navegador no hay icono que la enseñe.
  const delIcono = enTelefono() ? rachaElegida(datos) : undefined
  // The star relies on rachaElegida and usarMisRachas building the same ids, such as «biblia» or
  // «plan:» followed by the plan's id.
  return (
    <Tarjeta className="scroll-mt-5" ref={alLlegar}>
      <div className="flex flex-wrap items-baseline justify-between gap-x-4">
        <Etiqueta como="h2">tus rachas</Etiqueta>
        {delIcono && <span className="nota">★ la del icono</span>}
      </div>
      <div className="lista corta">
        {usarMisRachas(datos).map(({ id, nombre, detalle, dias, hoy, seCumpleEn }) => (
          <Fila
            key={id}
            margen={<Velita encendida={hoy} />}
            nombre={nombre}
            detalle={detalle}
            acto={
              <span className="nota">
                {id === delIcono && (
                  <>
                    <span aria-hidden="true">★ </span>
                    <span className="oculto">la del icono, </span>
                  </>
                )}
                <b className="titulo text-texto proportional-nums">{dias ?? '…'}</b>
                {dias !== undefined && (dias === 1 ? ' día' : ' días')}
              </span>
            }
            onClick={() => irACumplir(seCumpleEn)}
          />
        ))}
      </div>
      <p className="nota mt-3">
        Toca una racha y te llevo a cumplirla.
        {delIcono && ' La del icono y el widget se cambia en Ajustes → Aspecto.'}
      </p>
    </Tarjeta>
  )
}
