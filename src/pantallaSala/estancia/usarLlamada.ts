import { useEffect, useEffectEvent } from 'react'
import { miMicro } from '../../salas/motor/motorSala.ts'
import { entrarEnSala, salirDeSala } from '../../salas/sesion.ts'
import type { QuienSoy } from '../../salas/tipos.ts'
import type { Cambiar, EstadoSala } from './estado.ts'
import { salir } from './fases.ts'
import { yaDentro } from './noticias.ts'
import { textoDeErrorAlEntrar } from './textosDeSala.ts'

/** Está en la llamada mientras el estado quiera estar; lo que la acabe, hasta cerrar la pantalla, la deja. */
export function usarLlamada({ llamada }: EstadoSala, cambiar: Cambiar, canal: string, quien: QuienSoy) {
  const entrar = useEffectEvent(async (sigue: () => boolean) => {
    const entrada = await entrarEnSala(canal, quien, sigue)
    // Todos entran callados. Si el micrófono no se deja cerrar, más vale no estar.
    await miMicro(false)
    return entrada
  })

  useEffect(() => {
    if (!llamada) return
    let sigue = true
    const siSigue: Cambiar = paso => sigue && cambiar(paso)
    entrar(() => sigue).then(
      entrada => siSigue(estado => yaDentro(estado, entrada)),
      fallo => siSigue(estado => salir(estado, textoDeErrorAlEntrar(fallo))),
    )
    return () => {
      sigue = false
      void salirDeSala(canal)
    }
  }, [llamada, canal, cambiar])
}
