import { direccionDe } from '../direccion.ts'

const CHAT = 'https://wa.me'

/** Abre un chat con ese número, o deja elegirlo si falta, con el texto ya escrito. */
export function chatDeWhatsapp(numero = '', texto = ''): string {
  return `${CHAT}/${numero}${texto && `?text=${encodeURIComponent(texto)}`}`
}

const DE_WHATSAPP = ['wa.me', 'api.whatsapp.com', 'chat.whatsapp.com']

/** El chat de lo que alguien puso como su WhatsApp: un número, o ya un enlace. Null si no lleva a ninguno. */
export function enlaceWhatsapp(escrito: string, texto?: string): string | null {
  const enlace = escrito.trim()
  if (/^https?:\/\//i.test(enlace)) {
    // Lo escribió otra persona, y quien lo toca cree que va a WhatsApp.
    return DE_WHATSAPP.includes(direccionDe(enlace)?.hostname ?? '') ? enlace : null
  }
  const numero = numeroDe(escrito)
  return numero && chatDeWhatsapp(numero, texto)
}

/** La llamada a ese mismo número. Los que empiezan por 0 son de dentro del país: no llevan el «+». */
export function enlaceLlamada(escrito: string): string | null {
  const numero = numeroDe(escrito)
  return numero && `tel:${numero.startsWith('0') ? '' : '+'}${numero}`
}

function numeroDe(escrito: string): string | null {
  const cifras = escrito.replace(/\D/g, '')
  return cifras.length < 8 ? null : cifras
}
