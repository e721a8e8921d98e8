import type { VideoDePradelo } from '../salas/videos/dePradelo.ts'
import { aprobar } from '../salas/videos/usarVideosDePradelo.ts'
import { conFirma } from '../shell/compartir/firma.ts'
import { darTacto } from '../shell/movimiento/tacto.ts'
import { hoyCaracas } from './elegir.ts'
import { apuntarPublicado } from './memoria.ts'

/** Lo que se manda con un vídeo. */
export const textoDelVideo = ({ tema, etiqueta, titulo }: VideoDePradelo) =>
  conFirma(
    tema === undefined
      ? `🎬 ${titulo}`
      : `🎓 ${etiqueta.replace('Escuela', 'Escuela de discipulado')} · ${titulo}`,
  )

/** La persona dice que lo publicó. Lo que publica el dueño lo pueden ver todos. */
export function apuntarCompartido(clave: string, porAprobar: boolean) {
  apuntarPublicado(clave, hoyCaracas())
  if (porAprobar) void aprobar(clave, true)
  darTacto('exito')
}
