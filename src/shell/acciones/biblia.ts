import type { CambiarBiblia } from '../../bibliaApp/cambiar.ts'
import type { DatosBiblia } from '../../rutina/tipos.ts'
import { cambiarDocumento } from '../estado/documento.ts'

/** La de quien aún no ha leído ni marcado nada. */
export const BIBLIA_SIN_USAR: DatosBiblia = { marcas: [], leidos: [] }

export const cambiarBiblia: CambiarBiblia = cambio =>
  cambiarDocumento(datos => {
    const biblia = datos.biblia ?? BIBLIA_SIN_USAR
    const nueva = cambio(biblia)
    return nueva === biblia ? datos : { ...datos, biblia: nueva }
  })
