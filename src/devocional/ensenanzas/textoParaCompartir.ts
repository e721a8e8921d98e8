/*
 * Builds the message for a card: its words, quoted unless it is a teaching, then the reference of
 * a verse or the title of a teaching, and last the invitation with the download address.
 */
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import type { TarjetaEnsenanza } from './tarjetas.ts'

const INVITACION = '¿Quieres vivir devocionales así cada mañana? Descarga Pradelo y vívelos en comunidad.'

/** Lo que se manda con la imagen, o en su lugar. */
export function textoParaCompartir({ tipo, texto, titulo, ref = '' }: TarjetaEnsenanza): string {
  const dicho = {
    versiculo: `«${texto}»\n— ${ref}`,
    frase: `«${texto}»`,
    ensenanza: titulo ? `${titulo}\n${texto}` : texto,
  }[tipo]
  return `${dicho.trim()}\n\n${INVITACION}\n\n📲 Descarga Pradelo: ${SITIO_DESCARGA}`
}
