import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { type Amigo, agregarOAceptar, type EstadoAmistad, type Persona } from '../cuenta/amigos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'

/** Qué hay entre esta persona y las demás, contando lo que acaba de pedir o de aceptar. */
export function usarVinculos(yo: string, amigos: Amigo[]) {
  const [hechos, setHechos] = useState<Record<string, EstadoAmistad | undefined>>({})
  const poner = (uid: string, estado?: EstadoAmistad) => setHechos(hechos => ({ ...hechos, [uid]: estado }))
  const estadoCon = (uid: string) => hechos[uid] ?? amigos.find(amigo => amigo.uid === uid)?.estado

  /** Le pide ser hermanos, o acepta si él ya lo había pedido. */
  async function agregar(otro: Persona) {
    const antes = hechos[otro.uid]
    poner(otro.uid, estadoCon(otro.uid) === 'recibida' ? 'aceptada' : 'enviada')
    try {
      const mio = await leerPerfil(yo)
      const respuesta = await agregarOAceptar(mio ?? { uid: yo, nombre: '', usuario: '' }, otro)
      if (respuesta !== 'ya') poner(otro.uid, respuesta === 'aceptada' ? 'aceptada' : 'enviada')
    } catch {
      poner(otro.uid, antes)
      mostrarAviso('No se pudo mandar la solicitud.')
    }
  }

  return { estadoCon, agregar }
}
