import { useEffect, useLayoutEffect, useSyncExternalStore } from 'react'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { guardarTemaDeEntrada, temaDeLaApp, tocaTemaNoche } from './tema.ts'

/** Mantiene en la página el tema y el movimiento que tocan ahora. Se llama una vez, en la raíz. */
export function usarApariencia() {
  const tema = usarDocumento(({ ajustes }) => temaDeLaApp(ajustes))
  const oscuro = usarPreferencia('(prefers-color-scheme: dark)')
  const tocaNoche = usarMinuto(ahora => tocaTemaNoche(tema, ahora, oscuro))
  const enSala = usarCapas(capas => capas.sala !== undefined)
  usarMarca('tema', 'noche', tocaNoche || enSala)
  useEffect(() => guardarTemaDeEntrada(tema), [tema])

  const menosMovimiento = usarDocumento(({ ajustes }) => ajustes.menosMovimiento)
  const pideCalma = usarPreferencia('(prefers-reduced-motion: reduce)')
  usarMarca('movimiento', 'menos', menosMovimiento || pideCalma)
}

function usarPreferencia(consulta: string): boolean {
  return useSyncExternalStore(
    avisar => {
      const preferencia = matchMedia(consulta)
      preferencia.addEventListener('change', avisar)
      return () => preferencia.removeEventListener('change', avisar)
    },
    () => matchMedia(consulta).matches,
  )
}

/** Antes de pintar, para que el cambio no se vea a medias. */
function usarMarca(nombre: 'tema' | 'movimiento', valor: string, puesta: boolean) {
  useLayoutEffect(() => {
    if (puesta) document.documentElement.dataset[nombre] = valor
    else delete document.documentElement.dataset[nombre]
  }, [nombre, valor, puesta])
}
