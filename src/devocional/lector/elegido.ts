import {
  darMeGusta,
  enviarComoTexto,
  quitarElColor,
  subrayarEleccion,
} from '../../bibliaApp/lector/acciones.ts'
import type { Eleccion } from '../../bibliaApp/lector/reglas.ts'
import { publicarActividad, retirarActividad } from '../../personas/actividad/publicar.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { compartirFrase } from '../../shell/compartir/compartir.ts'
import type { IdSubrayado } from '../../shell/subrayado/colores.ts'
import { recortar } from '../../shell/textos.ts'
import type { TrozoDeLectura } from '../dias.ts'
import { guardarResaltes, leerResaltes } from '../resaltes.ts'

/** Lo que se tocó al leer: un versículo, que es también de la Biblia, o un trozo de lo demás. */
export interface Elegido {
  /** «4:devocional:0», el día, la parte y el trozo. */
  trozo: string
  /** De dónde es, como se dice fuera: «Reflexión · Día 4». */
  fuente: string
  texto: string
  verso?: Eleccion
  color?: IdSubrayado
}

const avisar = (texto: string) => mostrarMensaje(texto, 2200)
/** Los hermanos lo ven con el nombre que ya tenía: «dev-4-devocional:0». */
const claveDe = ({ trozo }: Elegido) => `dev-${trozo.replace(':', '-')}`
const paraOtros = ({ fuente, texto }: Elegido) => ({
  ref: fuente,
  texto: recortar(texto, 700),
  fuente: 'devocional' as const,
})

/** Sin los números de los versículos y en un solo renglón. */
export const textoSeguido = ({ texto }: TrozoDeLectura) =>
  texto
    .replace(/^\s*\d{1,3}\s+/gm, '')
    .replace(/\s+/g, ' ')
    .trim()

/** Un versículo queda subrayado en su Biblia. Sin color, se le quita. */
export function resaltar(elegido: Elegido, color?: IdSubrayado) {
  const { trozo, verso } = elegido
  if (verso && color) return subrayarEleccion(verso, color)
  // Antes los pasajes se resaltaban enteros, y sólo aquí.
  const { [trozo]: antes, ...otros } = leerResaltes()
  if (antes || !verso) guardarResaltes(color ? { ...otros, [trozo]: color } : otros)
  if (verso) return quitarElColor(verso)
  if (color) publicarActividad('resalto', claveDe(elegido), { ...paraOtros(elegido), color })
  else retirarActividad('resalto', claveDe(elegido))
  avisar(color ? 'Resaltado.' : 'Resaltado quitado.')
}

export function gustar(elegido: Elegido) {
  if (elegido.verso) return darMeGusta(elegido.verso)
  publicarActividad('gusta', claveDe(elegido), paraOtros(elegido))
  avisar('♥ Te gustó.')
}

export async function enviar({ verso, texto, fuente }: Elegido) {
  if (verso) return enviarComoTexto(verso)
  const como = await compartirFrase({ texto: recortar(texto, 1500), fuente })
  if (como === 'copiado') avisar('Copiado. Pégalo donde quieras.')
  if (como === 'fallo') avisar('No se pudo compartir.')
  return como !== 'fallo'
}
