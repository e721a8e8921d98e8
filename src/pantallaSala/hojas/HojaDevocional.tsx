import { aparte } from '../../shell/pantallas/aparte.tsx'
import { LlegaLaHoja } from './HojaSala.tsx'
import { cerrarHoja } from './hojas.ts'

const PegarElDeHoy = aparte(
  async () => (await import('../../devocional/pegar/PegarElDeHoy.tsx')).PegarElDeHoy,
  LlegaLaHoja,
)

/** Poner, o corregir, el texto que se va a leer. La llamada sigue. */
export const HojaDevocional = () => <PegarElDeHoy volverA="Sala" deNoche onCerrar={cerrarHoja} />
