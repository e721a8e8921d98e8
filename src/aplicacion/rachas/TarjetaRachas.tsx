import type { DatosLocales } from '../../documento/tipos.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { usarMisRachas } from './usarMisRachas.ts'

function alLlegar(tarjeta: HTMLElement | null) {
  if (usarNavegacion.getState().sitio === 'rachas') llevarALaVista(tarjeta, 'start')
}

/** Las rachas de este teléfono, con cuenta o sin ella. Cada una lleva a donde se cumple. */
export function TarjetaRachas({ datos }: { datos: DatosLocales }) {
  return (
    <Tarjeta className="scroll-mt-5" ref={alLlegar}>
      <Etiqueta como="h2">tus rachas</Etiqueta>
      <div className="lista corta">
        {usarMisRachas(datos).map(({ id, nombre, detalle, dias, hoy, seCumpleEn }) => (
          <Fila
            key={id}
            margen={<Velita encendida={hoy} />}
            nombre={nombre}
            detalle={detalle}
            acto={
              <span className="nota">
                <b className="titulo text-texto proportional-nums">{dias ?? '…'}</b>
                {dias !== undefined && (dias === 1 ? ' día' : ' días')}
              </span>
            }
            onClick={() => irACumplir(seCumpleEn)}
          />
        ))}
      </div>
      <p className="nota mt-3">Toca una racha y te llevo a cumplirla.</p>
    </Tarjeta>
  )
}
