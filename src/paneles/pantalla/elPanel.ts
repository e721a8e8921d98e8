import { leerBuzon } from '../../mantenimiento/buzon/buzon.ts'
import type { DatosPanel, EstadoReporte, ReporteBuzon } from '../../mantenimiento/metricas/datosPanel.ts'
import { leerPanel, marcarReporte } from '../../mantenimiento/metricas/panel.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { resumenDelPanel } from '../informe/resumen.ts'
import { guardarResumenPanel } from './resumenGuardado.ts'
import { usarSitio } from './sitio.ts'

export interface Leido {
  datos: DatosPanel
  /** De qué día se pidió el reporte; sin él, del de hoy. */
  dia?: string
  en: number
}

let porque = ''

/** Lo que el portero cuenta. Si entretanto se elige otro día, la respuesta del anterior no se espera. */
export const elPanel = pregunta(
  async (): Promise<Leido> => {
    const { dia } = usarSitio.getState()
    try {
      const datos = await leerPanel(dia)
      guardarResumenPanel(resumenDelPanel(datos))
      return { datos, dia, en: Date.now() }
    } catch (fallo) {
      porque =
        (fallo as Error).message === 'solo-dueno'
          ? 'Sólo el dueño ve el panel.'
          : 'No se pudo leer. Mira tu conexión.'
      throw fallo
    }
  },
  { dura: 2000 },
)

export const porQueNoSeLee = () => porque

export function elegirDia(dia: string | undefined) {
  usarSitio.setState({ dia })
  elPanel.olvidar()
}

/** Lo que se decidió antes se manda antes: dos toques seguidos dejan lo que dijo el segundo. */
let anterior: Promise<unknown> = Promise.resolve()

/** Se ve ya decidido, también si llega una lectura de antes; si no se pudo mandar, vuelve a como estaba. */
export async function decidirReporte({ id }: ReporteBuzon, estado: EstadoReporte) {
  // Quien decide el último sigue en el buzón, y ve que está al día.
  usarSitio.setState(({ vista = 'buzon' }) => ({ vista }))
  const mandado = anterior.then(() => marcarReporte(id, estado))
  anterior = mandado.catch(() => {})
  await elPanel
    .mientras(mandado, leido => ({
      ...leido,
      datos: {
        ...leido.datos,
        reportes: leido.datos.reportes.map(uno => (uno.id === id ? { ...uno, estado } : uno)),
      },
    }))
    .then(() => {
      // Lo que enseñan Más y la campana también cuenta los que faltan.
      const { carga } = elPanel.sabida()
      if (carga.fase === 'lista') guardarResumenPanel(resumenDelPanel(carga.valor.datos))
      leerBuzon.olvidar()
    })
    .catch(() => mostrarAviso('No se pudo guardar lo que decidiste. Mira tu conexión.'))
}
