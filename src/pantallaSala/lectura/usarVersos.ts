import { useMemo } from 'react'
import { capituloDelPasaje, usarVersosDeHoy, type VersoDeHoy } from '../../devocional/versosDeHoy.ts'
import { publicarActividad, retirarResaltosDe } from '../../personas/actividad/actividad.ts'
import type { LecturaViva, PropsSala } from '../tipos.ts'

/**
 * Guardar los versículos de lo que se lee, que sólo los tiene un pasaje de la Biblia. Es la misma función mientras no se
 * guarde o se quite ninguno: el texto del día es largo, y sólo entonces hace falta pintarlo otra vez.
 */
export function usarVersos(dia: number, onMarcarVerso: PropsSala['onMarcarVerso']): LecturaViva['versosDe'] {
  const guardados = usarVersosDeHoy(dia)

  return useMemo(() => {
    function alternar(verso: VersoDeHoy) {
      const { cod, cap, v, ref, texto } = verso
      const marcado = guardados.alternar(verso)
      onMarcarVerso({ cod, cap, v }, marcado)
      retirarResaltosDe(cod, cap, [v])
      if (marcado) {
        publicarActividad('resalto', `${cod}-${cap}-${v}`, { ref, texto, color: 'oro', fuente: 'biblia' })
      }
    }

    return ({ tipo, ref }) => {
      const pasaje = tipo === 'pasaje' && capituloDelPasaje(ref)
      if (!pasaje) return undefined
      const { cod, nombre } = pasaje
      return {
        marcado: (capitulo, v) => guardados.esta(cod, pasaje.cap + capitulo, v),
        tocar(capitulo, v, texto) {
          const cap = pasaje.cap + capitulo
          alternar({ cod, cap, v, ref: `${nombre} ${cap}:${v}`, texto: texto.trim() })
        },
      }
    }
  }, [guardados, onMarcarVerso])
}
