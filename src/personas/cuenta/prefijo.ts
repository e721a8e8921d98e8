/** El prefijo de cada país donde más se usa Pradelo, y las cifras de sus números. */
const TELEFONOS: Record<string, [prefijo: string, cifras: number]> = {
  Venezuela: ['58', 10],
  Colombia: ['57', 10],
  México: ['52', 10],
  España: ['34', 9],
  Argentina: ['54', 10],
  Perú: ['51', 9],
  Chile: ['56', 9],
  Ecuador: ['593', 9],
  'Estados Unidos': ['1', 10],
  Panamá: ['507', 8],
  'República Dominicana': ['1', 10],
  Guatemala: ['502', 8],
  'Costa Rica': ['506', 8],
  Bolivia: ['591', 8],
  Honduras: ['504', 8],
  'El Salvador': ['503', 8],
  Nicaragua: ['505', 8],
  Paraguay: ['595', 9],
  Uruguay: ['598', 8],
  Cuba: ['53', 8],
  'Puerto Rico': ['1', 10],
}

/** «0412 555 1234», como se escribe en Venezuela, es «+584125551234» para WhatsApp. Lo que no se conoce se deja. */
export function conPrefijo(escrito: string, pais = ''): string {
  const [prefijo, cifras] = TELEFONOS[pais] ?? []
  if (!prefijo || /^\s*(\+|00|https?:)/i.test(escrito)) return escrito
  const numero = escrito.replace(/\D/g, '').replace(/^0+/, '')
  return numero.length === cifras ? `+${prefijo}${numero}` : escrito
}
