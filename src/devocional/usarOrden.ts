import { CAMBIO_DE_COMUNIDAD } from '../comunidad/comunidades/membresia.ts'
import { enVivo } from '../nube/enVivo.ts'
import { escucharOrden, type OrdenLectura } from './orden.ts'

/** El orden de lectura, al día; null si no lo hay o no se puede leer, y sin valor mientras no se sabe. */
export const usarOrden = enVivo<OrdenLectura | null | undefined>(
  undefined,
  avisar => escucharOrden(avisar, () => avisar(null)),
  CAMBIO_DE_COMUNIDAD,
)
