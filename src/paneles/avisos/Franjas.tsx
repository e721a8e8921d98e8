import './franjas.css'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { diaDelReporte } from '../cifras/diaDelReporte.ts'
import type { IdVista } from '../cifras/vistas.ts'
import { abrirPanel } from '../pantalla/sitio.ts'
import { franjaDeCompartir } from './franjaDeCompartir.ts'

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
  const deNoche = compartir.toca?.endsWith('noche')

  function ir(a: IdVista, { apartar }: typeof compartir) {
    apartar()
    abrirPanel(a)
  }

  return (
    <div className="franjas">
      {conReporte && reporte.toca && (
        <Franja signo="📊" alApartar={reporte.apartar}>
          <button type="button" className="cosa toque" onClick={() => ir('dia', reporte)}>
            <b>Tu reporte del día está listo</b>
            <small>Toca para ver cómo estuvo todo hoy</small>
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
              {deNoche
                ? 'El devocional de mañana y los motivos de oración, listos para enviar.'
                : 'El devocional de las 5, listo para enviar.'}
            </small>
          </span>
        </Franja>
      )}
    </div>
  )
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
  const vista = clave === apartada || clave === leerLocal(donde)
  return {
    toca: vista ? null : clave,
    apartar() {
      guardarLocal(donde, clave)
      // Aunque no haya dónde apuntarlo.
      setApartada(clave)
    },
  }
}
