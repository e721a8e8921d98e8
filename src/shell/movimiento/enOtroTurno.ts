const { port1, port2 } = new MessageChannel()
const esperan: (() => void)[] = []
port1.onmessage = () => esperan.shift()?.()

/**
 * Lo hace en cuanto la página tiene un hueco, también si está escondida: a ésas el navegador les frena los relojes.
 */
export function enOtroTurno(hacer: () => void) {
  esperan.push(hacer)
  port2.postMessage(null)
}
