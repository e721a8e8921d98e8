import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirFrase } from '../../shell/compartir/compartir.ts'

/** Comparte la frase y, si el teléfono no lo enseña ya, dice cómo quedó. */
export async function compartirYDecir(frase: { texto: string; fuente?: string }) {
  const dicho = COMO_FUE[await compartirFrase(frase)]
  if (dicho) mostrarAviso(dicho)
}
