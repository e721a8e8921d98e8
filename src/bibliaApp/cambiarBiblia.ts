import type { DatosBiblia } from '../documento/tipos.ts'
import { cambiarDocumento } from '../documento/usarDocumento.ts'
import type { CambiarBiblia } from './cambiar.ts'

/** La de quien aún no ha leído ni marcado nada. */
export const BIBLIA_SIN_USAR: DatosBiblia = { marcas: [], leidos: [] }

export const cambiarBiblia: CambiarBiblia = cambio =>
  cambiarDocumento(datos => {
    const biblia = datos.biblia ?? BIBLIA_SIN_USAR
    const nueva = cambio(biblia)
    return nueva === biblia ? datos : { ...datos, biblia: nueva }
  })
