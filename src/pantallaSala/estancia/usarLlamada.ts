import { useEffect, useEffectEvent } from 'react'
import { miMicro } from '../../salas/motor/motorSala.ts'
import { entrarEnSala, salirDeSala } from '../../salas/sesion.ts'
import type { QuienSoy } from '../../salas/tipos.ts'
import { avisarEvento, sumarConsumo } from '../../shell/uso.ts'
import type { Cambiar, EstadoSala } from './estado.ts'
import { salir } from './fases.ts'
import { yaDentro } from './noticias.ts'
import { textoDeErrorAlEntrar } from './textosDeSala.ts'

/** Quien se va antes no encontró lo que esperaba. */
const SALIDA_TEMPRANA_MS = 60_000

/** Está en la llamada mientras el estado quiera estar; lo que la acabe, hasta cerrar la pantalla, la deja. */
export function usarLlamada(
  { llamada, ficha }: EstadoSala,
  cambiar: Cambiar,
  canal: string,
  quien: QuienSoy,
) {
  const entrar = useEffectEvent(async (sigue: () => boolean) => {
    const desde = Date.now()
    const entrada = await entrarEnSala(canal, quien, sigue)
    sumarConsumo({ vozUnionOk: 1, vozUnionMs: Math.min(Date.now() - desde, 600_000) })
    avisarEvento('conexion', ficha?.nombre || 'a una sala')
    // Todos entran callados. Si el micrófono no se deja cerrar, más vale no estar.
    await miMicro(false)
    return entrada
  })

  useEffect(() => {
    if (!llamada) return
    let sigue = true
    let entro = Number.NEGATIVE_INFINITY
    const siSigue: Cambiar = paso => sigue && cambiar(paso)
    entrar(() => sigue).then(
      entrada => {
        entro = Date.now()
        siSigue(estado => yaDentro(estado, entrada))
      },
      fallo => {
        if (sigue) sumarConsumo({ vozUnionFallo: 1 })
        siSigue(estado => salir(estado, textoDeErrorAlEntrar(fallo)))
      },
    )
    return () => {
      sigue = false
      if (Date.now() - entro < SALIDA_TEMPRANA_MS) sumarConsumo({ vozSalidaTemprana: 1 })
      void salirDeSala(canal)
    }
  }, [llamada, canal, cambiar])
}
