/*
 * Shows up to two strips that depend on the hour in Caracas, one for the day's report and one for
 * sharing. Every minute the clock yields a key for each, or null when nothing is due, and
 * `usarUnaVez` hides a key that was already dismissed. Dismissing a strip or following one of its
 * buttons stores that key, so the strip stays away until the clock yields a different one. The
 * sharing text also depends on two requests, and tells apart what is ready, what is missing and
 * what is not known yet.
 */
import './franjas.css'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { diaDelReporte } from '../cifras/diaDelReporte.ts'
import type { IdVista } from '../cifras/vistas.ts'
import { abrirPanel } from '../pantalla/sitio.ts'
import { etiquetaDelDia } from '../vistas/devocionales/dias.ts'
import { losPreparados } from '../vistas/devocionales/losPreparados.ts'
import { losMotivos } from '../vistas/motivos/losMotivos.ts'
import { decirLoQueToca, franjaDeCompartir } from './franjaDeCompartir.ts'

interface Props {
  /** También el reporte, que sólo sale en las pantallas principales. */
  conReporte: boolean
}

/** Lo que quien lleva la aplicación hace a unas horas, las de Caracas: mirar cómo fue el día y mandar al grupo lo de mañana. */
export function Franjas({ conReporte }: Props) {
  const reporte = usarUnaVez(
    'pradelo.reporte.visto',
    usarMinuto(ahora => diaDelReporte(ahora.getTime())),
  )
  const compartir = usarUnaVez(
    'pradelo.compartir.apartado',
    usarMinuto(ahora => franjaDeCompartir(ahora.getTime())),
  )
  // Sets the wording of the report: the key 2026-10-25 reads 'hoy' at 22:00 and 'ayer' at 00:30,
  // when the key is the same but the date has moved on.
  const hoy = usarMinuto(claveEnCaracas)
  // The key has the form '2026-10-25|noche', so its ending tells the slot. With no key this is
  // undefined, hence the `!!` where a boolean is required.
  const deNoche = compartir.toca?.endsWith('noche')

  function ir(a: IdVista, { apartar }: typeof compartir) {
    // Following a button counts as having dealt with the strip. Both strips pass through here,
    // each bringing its own `apartar`.
    apartar()
    abrirPanel(a)
  }

  return (
    <div className="franjas">
      {conReporte && reporte.toca && (
        <Franja signo="📊" alApartar={reporte.apartar}>
          <button type="button" className="cosa toque" onClick={() => ir('dia', reporte)}>
            <b>Tu reporte del día está listo</b>
            <small>Toca para ver cómo estuvo todo {reporte.toca === hoy ? 'hoy' : 'ayer'}</small>
          </button>
        </Franja>
      )}
      {compartir.toca && (
        <Franja
          signo={deNoche ? '📖' : '🌅'}
          alApartar={compartir.apartar}
          hacer={
            <>
              <button type="button" className="palabra toque" onClick={() => ir('devocionales', compartir)}>
                Devocional
              </button>
              {deNoche && (
                <button type="button" className="palabra toque" onClick={() => ir('motivos', compartir)}>
                  Motivos de oración
                </button>
              )}
            </>
          }
        >
          <span className="cosa">
            <b>Hora de compartir</b>
            <small>
              <LoQueToca deNoche={!!deNoche} />
            </small>
          </span>
        </Franja>
      )}
    </div>
  )
}

/** Está listo sólo lo que hay. */
function LoQueToca({ deNoche }: { deNoche: boolean }) {
  const hoy = usarMinuto(claveEnCaracas)
  const { valor: preparados } = usarPregunta(losPreparados)
  // Asked for at dawn too, though unused then: hooks have to run in the same order on each render.
  const { valor: motivos } = usarPregunta(losMotivos)
  const cual = deNoche ? 'Mañana' : 'Hoy'
  // Stays undefined while there is no answer, which is not the same as false: undefined gives
  // 'Toca mandar…', false gives 'Falta…'. The `?.` must not be turned into a default of false.
  const devocional = preparados?.some(({ dia }) => etiquetaDelDia(dia, hoy) === cual)
  if (!deNoche) return decirLoQueToca({ 'el devocional de las 5': devocional })
  const manana = sumarDiasAClave(hoy, 1)
  return decirLoQueToca({
    'el devocional de mañana': devocional,
    'los motivos de oración': motivos?.some(({ fecha }) => fecha === manana),
  })
}

interface PropsFranja {
  signo: string
  alApartar: () => void
  hacer?: ReactNode
  children: ReactNode
}

const Franja = ({ signo, alApartar, hacer, children }: PropsFranja) => (
  <aside className="asoma">
    <span className="margen signo" aria-hidden="true">
      {signo}
    </span>
    {children}
    <button type="button" className="solo toque text-tenue" aria-label="Ahora no" onClick={alApartar}>
      <X />
    </button>
    {hacer && <span className="hacer">{hacer}</span>}
  </aside>
)

/** Lo que toca ahora, hasta que se aparta: entonces no vuelve hasta que toque otra cosa. */
function usarUnaVez(donde: string, clave: string | null) {
  const [apartada, setApartada] = useState<string | null>(null)
  // With nothing due, `clave` is null and equals the initial `apartada`, which still ends in null.
  // Storage covers reloads, and state covers a device that cannot store.
  const vista = clave === apartada || clave === leerLocal(donde)
  return {
    toca: vista ? null : clave,
    apartar() {
      // Only the latest key is kept: storing '2026-10-26|madrugada' replaces '2026-10-25|noche',
      // whose time has passed.
      guardarLocal(donde, clave)
      // Aunque no haya dónde apuntarlo.
      setApartada(clave)
    },
  }
}
