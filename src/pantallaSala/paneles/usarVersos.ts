import { useMemo } from 'react'
import { cambiarBiblia } from '../../bibliaApp/cambiarBiblia.ts'
import { quitarMarca } from '../../bibliaApp/marcas/marcas.ts'
import type { TrozoDeLectura } from '../../devocional/dias.ts'
import type { VersosGuardables } from '../../devocional/TrozoDevocional.tsx'
import { capituloDelPasaje, usarVersosDeHoy, type VersoDeHoy } from '../../devocional/versosDeHoy.ts'
import { publicarActividad, retirarResaltosDe } from '../../personas/actividad/actividad.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'

/**
 * Guardar los versículos de lo que se lee, que sólo los tiene un pasaje de la Biblia. Es la misma función mientras no se
 * guarde o se quite ninguno: el texto del día es largo, y sólo entonces hace falta pintarlo otra vez.
 */
export function usarVersos(): (trozo: TrozoDeLectura) => VersosGuardables | undefined {
  const guardados = usarVersosDeHoy(usarEnSala(numeroDeDia))

  return useMemo(
    () =>
      ({ tipo, ref }) => {
        const pasaje = tipo === 'pasaje' && capituloDelPasaje(ref)
        if (!pasaje) return undefined
        const { cod, nombre } = pasaje
        return {
          marcado: (capitulo, v) => guardados.esta(cod, pasaje.cap + capitulo, v),
          tocar(capitulo, v, texto) {
            const cap = pasaje.cap + capitulo
            const verso = { cod, cap, v, ref: `${nombre} ${cap}:${v}`, texto: texto.trim() }
            marcar(verso, guardados.alternar(verso))
          },
        }
      },
    [guardados],
  )
}

/** Lo que se guarda en la sala queda subrayado en su Biblia, y lo ven sus hermanos. */
function marcar({ cod, cap, v, ref, texto }: VersoDeHoy, guardado: boolean) {
  const verso = { cod, cap, v }
  cambiarBiblia(biblia => {
    const otras = quitarMarca(biblia.marcas, verso)
    const marcas = guardado ? [...otras, { ...verso, momento: Date.now(), color: 'oro' }] : otras
    return { ...biblia, marcas }
  })
  retirarResaltosDe(cod, cap, [v])
  if (guardado) {
    publicarActividad('resalto', `${cod}-${cap}-${v}`, { ref, texto, color: 'oro', fuente: 'biblia' })
  }
}
