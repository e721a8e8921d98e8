import { useMemo } from 'react'
import { usarEscucha } from '../../../shell/cargar/usarEscucha.ts'
import { type Amigo, escucharAmigos, type Persona } from '../../cuenta/amigos.ts'
import { usarBusqueda } from './usarBusqueda.ts'
import { usarEnComun } from './usarEnComun.ts'

export type MisHermanos = ReturnType<typeof usarMisHermanos>

/** Los hermanos de una persona, quién espera respuesta y a quién busca, al día. */
export function usarMisHermanos(yo: Persona) {
  const lista = usarEscucha<Amigo[]>((avisar, fallar) => escucharAmigos(yo.uid, avisar, fallar), [yo.uid])
  const amigos = useMemo(() => porNombre(lista.valor ?? []), [lista.valor])
  const aceptados = amigos.filter(({ estado }) => estado === 'aceptada')
  const busqueda = usarBusqueda()
  const hallados = busqueda.hallados?.filter(({ uid }) => uid !== yo.uid) ?? []
  const pendientes = amigos.filter(({ estado }) => estado !== 'aceptada')
  return {
    yo,
    lista,
    /** Todo lo que ya hay entre la persona y los demás. */
    amigos,
    aceptados,
    busqueda,
    enComun: usarEnComun([...hallados, ...pendientes], aceptados),
  }
}

const letras = new Intl.Collator('es')

function porNombre(amigos: Amigo[]): Amigo[] {
  return [...amigos].sort((uno, otro) => letras.compare(uno.nombre, otro.nombre))
}
