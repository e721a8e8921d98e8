import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { fechaLargaDelDia } from '../cifras/formatos.ts'
import { type IdVista, VISTAS_PANEL } from '../cifras/vistas.ts'
import type { BloqueInforme, OpcionesInforme, SeccionInforme } from './bloques.ts'
import { informeResumen } from './resumen.ts'

type Informe = (datos: DatosPanel, opciones: OpcionesInforme) => BloqueInforme[]

const aviso = (texto: string) => (): BloqueInforme[] => [{ t: 'nota', texto }]

const INFORMES: Partial<Record<IdVista, Informe>> = {
  resumen: informeResumen,
  respuestas: aviso('Las respuestas propuestas se ven en el panel, en «📨 Por responder».'),
}

/** Lo que se cuenta en una vista del panel, y lo que se lleva quien la exporta. */
export function informeDeVista(
  vista: IdVista,
  datos: DatosPanel,
  opciones: OpcionesInforme = {},
): SeccionInforme {
  const { emoji, titulo } = VISTAS_PANEL.find(({ id }) => id === vista)!
  const titulos: Partial<Record<IdVista, string>> = {
    dia: datos.reporteDia && `Reporte del ${fechaLargaDelDia(datos.reporteDia.dia)}`,
    resumen: 'Resumen de hoy',
    proyeccion: 'Proyección de consumo',
  }
  return {
    id: vista,
    titulo: titulos[vista] ?? titulo,
    emoji,
    bloques: INFORMES[vista]?.(datos, opciones) ?? [],
  }
}
