/** La nota de una conexión, de 1, la mejor, a 6: según la parte que se pierde y los segundos de ida y vuelta. */
export function gradoDeCalidad(perdida: number, idaYVuelta: number): number {
  if (perdida < 0.01 && idaYVuelta < 0.3) return 1
  return 2 + [0.03, 0.08, 0.15, 0.3].filter(tope => perdida >= tope).length
}

/** Con menos paquetes que éstos, la nota sería casualidad. */
const MUESTRA_MINIMA = 20

/** Compara cada muestra de la conexión con la anterior. Sin datos, la nota es 0. */
export function seguirCalidad() {
  let antes = { recibidos: 0, perdidos: 0 }

  return (estadisticas: RTCStatsReport, hablo: boolean): { subida: number; bajada: number } => {
    const total = { recibidos: 0, perdidos: 0 }
    let perdidaDeSubida = -1
    let idaYVuelta = 0
    estadisticas.forEach(dato => {
      if (dato.kind !== 'audio') return
      if (dato.type === 'inbound-rtp') {
        total.recibidos += dato.packetsReceived ?? 0
        total.perdidos += Math.max(0, dato.packetsLost ?? 0)
      } else if (dato.type === 'remote-inbound-rtp') {
        perdidaDeSubida = Math.max(perdidaDeSubida, dato.fractionLost ?? 0)
        idaYVuelta = Math.max(idaYVuelta, dato.roundTripTime ?? 0)
      }
    })
    const recibidos = total.recibidos - antes.recibidos
    const perdidos = total.perdidos - antes.perdidos
    antes = total
    const hayMuestra = recibidos >= 0 && recibidos + perdidos > MUESTRA_MINIMA
    return {
      subida: hablo && perdidaDeSubida >= 0 ? gradoDeCalidad(perdidaDeSubida, idaYVuelta) : 0,
      bajada: hayMuestra ? gradoDeCalidad(perdidos / (recibidos + perdidos), idaYVuelta) : 0,
    }
  }
}
