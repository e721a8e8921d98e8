/** Documentos leídos, escritos y borrados, y lo leído de cada colección («l:salasdentro»), desde que alguien preguntó. */
export function contarUso() {
  let cuentas = new Map<string, number>()
  const sumar = (nombre: string, cuantos: number) => cuentas.set(nombre, (cuentas.get(nombre) ?? 0) + cuantos)

  return {
    /** Preguntar y que no haya nada también cuenta. */
    leyo(coleccion: string, cuantos = 1) {
      const [nombre, , dentro = ''] = coleccion.split('/')
      sumar('lecturas', cuantos || 1)
      sumar(`l:${nombre === 'salas' ? nombre + dentro : nombre}`, cuantos || 1)
    },
    escribio: () => void sumar('escrituras', 1),
    borro: () => void sumar('borrados', 1),
    tomar(): Iterable<[nombre: string, cuantos: number]> {
      const tomadas = cuentas
      cuentas = new Map()
      return tomadas
    },
  }
}
