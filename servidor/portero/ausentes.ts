import { soloDueno } from './atender.ts'
import { Negativa } from './negativa.ts'

const SIN_AVISOS = 'Este servidor no puede mandar avisos a los teléfonos: se verá al abrir la aplicación.'
const SIN_REDES = 'Este servidor no puede publicar en las redes.'

/**
 * Lo que pide servicios de fuera que un solo proceso no tiene. Se dice tal cual, para que la aplicación siga
 * sin ello y nadie espere un aviso que no llegará.
 */
export const AUSENTES = {
  '/dueno-avisos': SIN_AVISOS,
  '/mi-sobre': SIN_AVISOS,
  '/chat/aviso': SIN_AVISOS,
  '/ensenanzas': 'Este servidor no prepara enseñanzas: salen del texto del día.',
  '/asistente': 'Este servidor no tiene quien responda preguntas.',
  '/metricool/videos': SIN_REDES,
  '/metricool/conectar': SIN_REDES,
  '/metricool/programar': SIN_REDES,
}

const falta = (porque: string) => async (): Promise<never> => {
  throw new Negativa(501, 'sin-servicio', porque)
}
const SIN_MENSAJES = 'Este servidor no recibe mensajes de las redes.'
const SIN_DISCO = 'Este servidor no está unido a ningún disco en la nube.'

/** Lo mismo, de lo que sólo pide quien lleva la aplicación: a los demás se les dice que no es suyo. */
export const ausentesDelDueno = soloDueno({
  '/buzon/recordar': falta(SIN_AVISOS),
  '/campana/render': falta('Este servidor no hace vídeos.'),
  '/respuestas/lista': falta(SIN_MENSAJES),
  '/respuestas/estado': falta(SIN_MENSAJES),
  '/biblioteca/lista': falta(SIN_DISCO),
  '/biblioteca/miniaturas': falta(SIN_DISCO),
  '/motivos/enlace': falta('Este servidor sólo se abre en esta máquina: pega tú los motivos.'),
})
