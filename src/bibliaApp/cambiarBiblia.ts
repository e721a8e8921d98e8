import type { DatosBiblia } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'

/** La de quien aún no ha leído ni marcado nada. */
export const BIBLIA_SIN_USAR: DatosBiblia = { marcas: [], leidos: [] }

export const leerBiblia = (): DatosBiblia => leerDocumento().biblia ?? BIBLIA_SIN_USAR

/** Se le da cómo cambia lo que haya en ese momento: dos cambios en el mismo turno se conservan los dos. */
export function cambiarBiblia(cambio: (actual: DatosBiblia) => DatosBiblia) {
  cambiarDocumento(datos => {
    const biblia = datos.biblia ?? BIBLIA_SIN_USAR
    const nueva = cambio(biblia)
    return nueva === biblia ? datos : { ...datos, biblia: nueva }
  })
}
