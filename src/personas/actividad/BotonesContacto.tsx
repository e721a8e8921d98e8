/*
 * Offers two ways to reach a member, a WhatsApp message and a phone call, to people allowed to
 * moderate members. Permission is checked first and the number is looked up only if it is granted.
 * Everything drawn depends on that single load.
 */
import MessageCircle from 'lucide-react/icons/message-circle'
import Phone from 'lucide-react/icons/phone'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { chatDeWhatsapp, enlaceLlamada, enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { telefonoDe } from '../cuenta/contacto.ts'
import { puedoModerar } from '../cuenta/moderar.ts'
import { saludoPara } from './saludo.ts'

interface Props {
  uid: string
  nombre: string
  /** Con qué se le saluda. */
  mensaje?: string
}

/** Para quien cuida de los miembros: escribirle una palabra de ánimo, o llamarle si se conoce su número. */
export function BotonesContacto({ uid, nombre, mensaje }: Props) {
  // Two different absences: null means no permission, while an object with an empty `numero` means
  // permission without a known number.
  const { valor } = usarCarga(
    async () => ((await puedoModerar('miembros')) ? { numero: await telefonoDe(uid, nombre) } : null),
    [uid, nombre],
  )
  // Also covers the time before the load ends, so the buttons do not flash up for someone without
  // permission.
  if (!valor) return null
  const { numero } = valor
  const saludo = mensaje ?? saludoPara(nombre)
  // Without a usable number this is empty and the call button is left out; the message button
  // falls back to a WhatsApp link that carries only the greeting.
  const llamada = enlaceLlamada(numero)
  return (
    <div className="mt-2">
      <div className="flex flex-wrap gap-x-6">
        <button
          type="button"
          className="palabra toque"
          onClick={() => abrirEnlace(enlaceWhatsapp(numero, saludo) ?? chatDeWhatsapp('', saludo))}
        >
          <MessageCircle /> Palabra de ánimo
        </button>
        {llamada && (
          <button type="button" className="palabra toque" onClick={() => abrirEnlace(llamada)}>
            <Phone /> Llamar
          </button>
        )}
      </div>
      {!numero && (
        <p className="nota">No tengo su número: el mensaje se abre en WhatsApp para que elijas su chat.</p>
      )}
    </div>
  )
}
