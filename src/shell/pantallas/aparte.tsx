import type { ComponentType } from 'react'
import { usarCarga } from '../cargar/usarCarga.ts'
import { Espera, Perdido } from '../kit/estados.tsx'

/**
 * Una pantalla cuyo código llega la primera vez que se abre. Se puede volver a pedir si falla, y se ve en cuanto
 * llega: el `lazy` de React recuerda el fallo para siempre y alarga toda espera hasta 300 ms.
 */
export function aparte(traer: () => Promise<ComponentType>): ComponentType {
  let Pantalla: ComponentType | undefined
  // biome-ignore lint/correctness/noComponentHookFactories: se llama una vez por pantalla, fuera de todo componente.
  return function Aparte() {
    const codigo = usarCarga(async () => {
      Pantalla ??= await traer()
    }, [])
    if (Pantalla) return <Pantalla />
    if (codigo.fase !== 'fallo') return <Espera />
    return (
      <Perdido accion={{ texto: 'Volver a intentar', hacer: codigo.repetir }}>
        No se pudo abrir esta pantalla.
      </Perdido>
    )
  }
}
