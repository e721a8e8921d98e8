import { randomUUID } from 'node:crypto'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'
import { crearSesion, type SesionDeVoz } from './sesion.ts'
import type { AbrirTubo } from './tubo.ts'

/** Una sesión de voz con su dueño: sólo sirve a esa persona y en esa sala. */
export interface Plaza {
  id: string
  uid: string
  canal: string
  /** Hasta cuándo vale el último pase que se le dio a la persona para esta sala. */
  hasta: number
  voz: SesionDeVoz
}

export interface Unidad {
  abrir(uid: string, canal: string, hasta: number): Plaza
  buscar(id: unknown): Plaza | undefined
  todas(): Iterable<Plaza>
  cerrar(plaza: Plaza): void
}

/** Las sesiones de voz abiertas. `alCerrar` sabe de todas las que terminan, sea cual sea el motivo. */
export function abrirUnidad(abrirTubo: AbrirTubo, alCerrar: (plaza: Plaza) => void): Unidad {
  const plazas = new Map<string, Plaza>()

  function cerrar(plaza: Plaza) {
    if (!plazas.delete(plaza.id)) return
    plaza.voz.cerrar()
    alCerrar(plaza)
  }

  return {
    abrir(uid, canal, hasta) {
      const suyas = [...plazas.values()].filter(plaza => plaza.uid === uid)
      if (suyas.length >= LIMITES.sesionesPorPersona) cerrar(suyas[0])
      if (plazas.size >= LIMITES.sesiones) {
        const ociosa = masOciosa(plazas.values())
        if (ociosa) cerrar(ociosa)
      }
      if (plazas.size >= LIMITES.sesiones)
        throw new Negativa(503, 'lleno', 'Ahora mismo no cabe nadie más. Prueba dentro de un momento.')
      const plaza: Plaza = {
        id: randomUUID(),
        uid,
        canal,
        hasta,
        voz: crearSesion(abrirTubo, () => cerrar(plaza)),
      }
      plazas.set(plaza.id, plaza)
      return plaza
    },
    buscar: id => plazas.get(String(id)),
    todas: () => plazas.values(),
    cerrar,
  }
}

/**
 * La que deja su sitio cuando no queda ninguno: por ella no va ninguna voz. De quien tiene más, la más vieja; quien
 * escucha en una sala callada tampoco ha conectado, y sólo tiene una.
 */
function masOciosa(plazas: Iterable<Plaza>): Plaza | undefined {
  const ociosas = [...plazas].filter(({ voz }) => !voz.conectada)
  const cuantas = new Map<string, number>()
  for (const { uid } of ociosas) cuantas.set(uid, (cuantas.get(uid) ?? 0) + 1)
  return ociosas.sort((una, otra) => cuantas.get(otra.uid)! - cuantas.get(una.uid)!)[0]
}
