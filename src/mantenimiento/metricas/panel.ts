import { type Da, type Pide, pedirAlPortero, type Ruta } from '../../nube/portero.ts'
import type { DatosPanel, EstadoReporte } from './datosPanel.ts'

declare global {
  interface AlPortero {
    '/metricas/panel': { solo: 'dueno'; pide: { dia?: string }; da: DatosPanel }
    '/metricas/buzon': { solo: 'dueno'; pide: { id: string; estado: EstadoReporte } }
  }
}

/** Pide algo que sólo puede quien lleva la aplicación. Falla con «solo-dueno», o con «portero-» y el estado. */
export async function pedirComoDueno<R extends Ruta>(ruta: R, datos: Pide<R>): Promise<Da<R>> {
  try {
    return await pedirAlPortero(ruta, datos, { plazo: 15_000 })
  } catch (fallo) {
    const { estado } = Object((fallo as Error).cause) as { estado?: number }
    if (!estado) throw fallo
    throw new Error(estado === 403 ? 'solo-dueno' : `portero-${estado}`, { cause: (fallo as Error).cause })
  }
}

/** Lo que pasa en la aplicación. `dia`, el del reporte, si no es el de hoy. */
export const leerPanel = (dia?: string) => pedirComoDueno('/metricas/panel', { dia })

/** Dice qué se ha decidido de un fallo que alguien contó: se le avisa en su buzón. */
export async function marcarReporte(id: string, estado: EstadoReporte) {
  await pedirComoDueno('/metricas/buzon', { id, estado })
}
