import { type EstadoDeLectura, type RangoLeido, usarLector } from './estado.ts'
import { aprenderRitmo, soltarMarca } from './ritmo.ts'

/** Lo que cuenta quien lee. Hay lectura mientras no diga que no. */
export function aplicarEstado(cambio: Partial<EstadoDeLectura>, fallo = false) {
  const { estado: antes, rango } = usarLector.getState()
  const estado = { ...antes, ...cambio, activo: cambio.activo !== false }
  const otroCapitulo = estado.cod !== antes.cod || estado.cap !== antes.cap
  const otroVerso = otroCapitulo || estado.verso !== antes.verso

  // El tiempo en pausa no cuenta como leído.
  if (estado.leyendo !== antes.leyendo) soltarMarca()
  if (otroVerso) {
    aprenderRitmo(otroCapitulo ? 0 : antes.caracteresQuedan - estado.caracteresQuedan, estado.velocidad)
  }
  usarLector.setState({ estado, rango: otroVerso || !estado.activo ? null : rango, fallo })
}

export function apagarEstado() {
  aplicarEstado({ leyendo: false, activo: false })
}

/** Lo que no pudo leer en un capítulo no se dice en el siguiente. */
export function olvidarFallo() {
  if (!usarLector.getState().estado.activo) usarLector.setState({ fallo: false })
}

export function ponerRango({ verso, inicio, fin }: RangoLeido) {
  usarLector.setState({ rango: { verso, inicio, fin } })
}
