import { telefonoDe } from '../../personas/cuenta/contacto.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { chatDeWhatsapp, enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { FICHA_PLAY } from '../version/instalador.ts'
import type { VersionVigente } from '../version/vigente.ts'
import { queLeFalta, type VersionDeMiembro } from './versiones.ts'

export const ENLACE_DESCARGA = `${configuracion.sitio}/descargar`

/** Lo que se le escribe a un hermano para que se ponga al día. */
export function mensajeParaActualizar(
  nombre: string,
  suya?: VersionDeMiembro,
  vigente?: VersionVigente | null,
): string {
  const tiene = suya ? `Tienes Pradelo ${suya.version}` : 'Tu Pradelo no está al día'
  const salio = vigente ? ` y ya salió la ${vigente.version}` : ''
  // A quien la instaló desde la tienda, la tienda se la pone al día.
  const donde = (suya?.origen === 'play' && FICHA_PLAY) || ENLACE_DESCARGA
  const como =
    queLeFalta(suya, vigente) === 'instalar'
      ? `Descárgala aquí e instálala encima (no pierdes nada): ${donde}`
      : `Abre la app y toca «Actualizar» cuando te salga el aviso. Si no te sale, descárgala aquí: ${donde}`
  const saludo = `¡Hola, ${primerNombre(nombre) || 'hermano'}! 🙏`
  return `${saludo} ${tiene}${salio}, con mejoras para el devocional. ${como}\n\nDios te bendiga. 💛`
}

/** Abre WhatsApp con el mensaje escrito, en su chat si se puede saber cuál es. */
export async function escribirleParaActualizar(
  uid: string,
  nombre: string,
  suya?: VersionDeMiembro,
  vigente?: VersionVigente | null,
) {
  const mensaje = mensajeParaActualizar(nombre, suya, vigente)
  // Si no se sabe, toca elegir el chat.
  const numero = await telefonoDe(uid, nombre)
  await abrirEnlace((numero && enlaceWhatsapp(numero, mensaje)) || chatDeWhatsapp('', mensaje))
}
