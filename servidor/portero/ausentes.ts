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
  '/buzon/recordar': SIN_AVISOS,
  '/ensenanzas': 'Este servidor no prepara enseñanzas: salen del texto del día.',
  '/asistente': 'Este servidor no tiene quien responda preguntas.',
  '/metricool/videos': SIN_REDES,
  '/metricool/conectar': SIN_REDES,
  '/metricool/programar': SIN_REDES,
  '/campana/render': SIN_REDES,
}
