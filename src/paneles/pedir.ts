import { pedirComoDueno } from '../mantenimiento/metricas/panel.ts'
import type { Da, Pide, Ruta } from '../nube/portero.ts'

/**
 * Lo pide quien lleva la aplicación. Si no sale, el mensaje del error se le puede leer, y su `cause` trae el `estado` HTTP: con
 * 501, este servidor no lo hace, y volver a pedirlo no cambia nada.
 */
export async function pedirParaElPanel<R extends Ruta>(ruta: R, datos: Pide<R>): Promise<Da<R>> {
  try {
    return await pedirComoDueno(ruta, datos)
  } catch (fallo) {
    const { cause } = fallo as Error
    const { estado, porque } = Object(cause) as { estado?: number; porque?: string }
    // A lo que se escribió mal no lo arregla la conexión.
    const dicho = { 403: 'Sólo el dueño ve esto.', 400: porque, 501: porque }[estado ?? 0]
    throw new Error(dicho || 'No se pudo. Mira tu conexión.', { cause })
  }
}
