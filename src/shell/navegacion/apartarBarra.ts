import { usarNavegacion } from '../estado/navegacion.ts'

const MOVERSE_PX = 12
const ARRIBA_PX = 80

/** Si la barra se aparta tras desplazarse la página de un sitio a otro; nada si apenas se movió. */
export function seAparta(antes: number, ahora: number): boolean | undefined {
  if (Math.abs(ahora - antes) < MOVERSE_PX) return
  return ahora > antes && ahora > ARRIBA_PX
}

/** En la Biblia, la barra de pestañas se aparta al bajar leyendo y vuelve al subir. */
export function apartarBarraAlLeer(pagina: HTMLElement) {
  if (usarNavegacion.getState().pantalla !== 'biblia') return
  let antes = pagina.scrollTop
  // Abrir un capítulo por un versículo también baja la página, y eso no es leer: lo hace un toque, no el dedo.
  let laMueven = false
  const anotar = (evento: Event) => {
    laMueven = evento.type !== 'click'
  }
  for (const gesto of ['touchmove', 'wheel', 'keydown', 'click'])
    pagina.addEventListener(gesto, anotar, { passive: true })

  pagina.addEventListener(
    'scroll',
    () => {
      const ahora = pagina.scrollTop
      const aparta = seAparta(antes, ahora)
      if (aparta === undefined) return
      antes = ahora
      if (laMueven || !aparta) usarNavegacion.setState({ barraApartada: aparta })
    },
    { passive: true },
  )
}
