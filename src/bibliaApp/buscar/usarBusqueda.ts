import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { IdVersion } from '../versiones.ts'
import { buscar, type ResultadoBusqueda } from './buscar.ts'

/** Lo hallado hasta ahora; `parte`, de 0 a 1, sólo está mientras se sigue buscando. */
export interface Busqueda extends ResultadoBusqueda {
  parte?: number
}

/** Con el texto ya cargado se acaba antes, y la lista se pinta una sola vez. */
const ENTRE_AVANCES = 100

/** Busca cada vez que llega otro `pedida`, aunque diga lo mismo. */
export function usarBusqueda(pedida: { consulta: string }, version: IdVersion) {
  return usarEscucha<Busqueda>(
    (avisar, fallar) => {
      let vigente = true
      let avance: Busqueda
      let reloj: ReturnType<typeof setTimeout> | undefined
      buscar(pedida.consulta, {
        version,
        cancelada: () => !vigente,
        alAvanzar(hechos, total, hallazgos) {
          avance = { parte: hechos / total, hallazgos, hayMas: false }
          reloj ??= setTimeout(() => {
            reloj = undefined
            avisar(avance)
          }, ENTRE_AVANCES)
        },
      })
        .finally(() => clearTimeout(reloj))
        .then(avisar, fallar)
      return () => {
        vigente = false
      }
    },
    [pedida, version],
  )
}
