/*
 * Shows the usage screen, with its way back leading to 'mas'.
 */
import { PantallaConsumo } from '../../../paneles/pantalla/PantallaConsumo.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'

export const Panel = () => <PantallaConsumo onVolver={() => irAPantalla('mas')} />
