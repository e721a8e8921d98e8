import { useState } from 'react'
import { conPlazo } from '../../../nube/conexion.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { buscarHermanos } from '../../cuenta/buscarHermanos.ts'
import { comoFallo } from '../../cuenta/comoFallo.ts'

export type Busqueda = ReturnType<typeof usarBusqueda>

/** Lo último que se buscó, y a quiénes se encontró. */
export function usarBusqueda() {
  const [pedida, setPedida] = useState<{ texto: string }>()
  const carga = usarCarga(async () => pedida && conPlazo(buscarHermanos(pedida.texto), 5000), [pedida])
  return {
    texto: pedida?.texto ?? '',
    buscar: (texto: string) => setPedida({ texto }),
    /** Olvida ésta; si ya se busca otra cosa, no. */
    dejar: () => setPedida(actual => (actual === pedida ? undefined : actual)),
    buscando: pedida !== undefined && carga.fase === 'cargando',
    hallados: carga.valor,
    /** Por qué no se pudo buscar. */
    fallo: carga.fase === 'fallo' ? comoFallo(carga.error) : '',
  }
}
