import type { ComponentType } from 'react'
import type { DatosPanel, EstadoReporte, ReporteBuzon } from '../../mantenimiento/metricas/datosPanel.ts'
import { EnLaPantalla } from '../../shell/capas/PaginaConVuelta.tsx'
import type { QueEspera } from '../../shell/estado/sesion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { IdVista } from '../cifras/vistas.ts'

/** Lo que la pantalla da a cada panel; cada uno toma lo que le hace falta, o nada. */
export interface PropsVista {
  /** Lo último que se leyó. Llega otra vez cada minuto: lo que alguien escriba no puede depender de ello. */
  datos: DatosPanel
  /** Se ve al momento y se manda; si no llega, vuelve a como estaba. */
  decidirReporte: (reporte: ReporteBuzon, estado: EstadoReporte) => void
}

const panel = aparte<PropsVista>

/**
 * Las partes con panel propio; las demás se cuentan con los trozos de su informe. Una más es una línea:
 * `motivos: panel(async () => (await import('../vistas/motivos/PanelMotivos.tsx')).PanelMotivos),`
 */
export const VISTAS: Partial<Record<IdVista, ComponentType<PropsVista>>> = {
  buzon: panel(async () => (await import('../vistas/buzon/PanelBuzon.tsx')).PanelBuzon),
  compartidas: panel(
    async () => (await import('../vistas/compartidas/PanelCompartidas.tsx')).PanelCompartidas,
  ),
  motivos: panel(async () => (await import('../vistas/motivos/PanelMotivos.tsx')).PanelMotivos),
  devocionales: panel(
    async () => (await import('../vistas/devocionales/PanelDevocionales.tsx')).PanelDevocionales,
  ),
  biblioteca: panel(async () => (await import('../vistas/biblioteca/PanelBiblioteca.tsx')).PanelBiblioteca),
  moderadores: panel(
    async () => (await import('../vistas/moderadores/PanelModeradores.tsx')).PanelModeradores,
  ),
  respuestas: panel(async () => (await import('../vistas/respuestas/PanelRespuestas.tsx')).PanelRespuestas),
  versiones: panel(async () => (await import('../vistas/versiones/PanelVersiones.tsx')).PanelVersiones),
  voz: panel(async () => (await import('../vistas/voz/PanelVoz.tsx')).PanelVoz),
  escuela: panel(async () => (await import('../../escuela/social/PanelEscuela.tsx')).PanelEscuela),
  llamada: dePagina(async () => (await import('../../comunidad/llamada/PanelLlamada5.tsx')).PanelLlamada5),
}

/** Lo que se decide en una parte, plegado debajo de ella. */
export const DEBAJO: Partial<
  Record<IdVista, { titulo: string; espera: QueEspera; Panel: ComponentType<PropsVista> }[]>
> = {
  voz: [
    {
      titulo: 'Registro de moderadores',
      espera: 'moderadores',
      Panel: dePagina(
        async () => (await import('../../comunidad/postulaciones/PanelPostulaciones.tsx')).PanelPostulaciones,
        'sin título',
      ),
    },
    {
      titulo: 'Solicitudes para entrar a la sala',
      espera: 'entradas',
      Panel: panel(
        async () => (await import('../../comunidad/comunidades/PanelSolicitudes.tsx')).PanelSolicitudes,
      ),
    },
  ],
}

/** Una página que también se abre desde otros sitios, aquí dentro de la pantalla. */
function dePagina(
  importar: () => Promise<ComponentType<{ onCerrar: () => void }>>,
  titulo: 'con título' | 'sin título' = 'con título',
) {
  return panel(async () => {
    const Pagina = await importar()
    return () => (
      <EnLaPantalla.Provider value={titulo}>
        <Pagina onCerrar={() => {}} />
      </EnLaPantalla.Provider>
    )
  })
}
