/**
 * La línea que hace el dedo, con los puntos seguidos: x, y, x, y… Sale a trozos mientras se hace, uno cada tanto, y cada uno
 * empieza donde acabó el anterior.
 */
export function crearLapiz(cada: number, mandar: (puntos: number[]) => void) {
  let puntos: number[] = []
  /** El primer punto ya salió, al final del trozo anterior. */
  let sigue = false
  let reloj: ReturnType<typeof setTimeout> | undefined

  function salir(acaba: boolean) {
    clearTimeout(reloj)
    reloj = undefined
    const hechos = puntos
    const hayNuevos = hechos.length > (sigue ? 2 : 0)
    puntos = acaba ? [] : hechos.slice(-2)
    sigue = !acaba
    if (hayNuevos) mandar(hechos)
  }

  return {
    /** La misma lista mientras no salga un trozo. */
    get puntos() {
      return puntos
    },
    bajar(x: number, y: number) {
      puntos = [x, y]
      sigue = false
    },
    /** Si el dedo no está puesto, no hace nada. */
    mover(x: number, y: number): boolean {
      if (puntos.length === 0) return false
      puntos.push(x, y)
      reloj ??= setTimeout(salir, cada, false)
      return true
    },
    levantar: () => salir(true),
    /** Lo que no salió, ya no sale. */
    dejar() {
      clearTimeout(reloj)
      reloj = undefined
      puntos = []
    },
  }
}
