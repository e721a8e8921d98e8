import { usarNavegacion } from '../shell/estado/navegacion.ts'

const MOVERSE_PX = 12
const ARRIBA_PX = 80

/** Si la barra se aparta tras desplazarse la página de un sitio a otro; nada si apenas se movió. */
function seAparta(antes: number, ahora: number): boolean | undefined {
  if (Math.abs(ahora - antes) < MOVERSE_PX) return
  return ahora > antes && ahora > ARRIBA_PX
}

/** Alguien ha movido la página desde que se abrió lo que enseña. */
let laMovieron = false

/** Lo que se abre llega con la barra. Bajar solo hasta un versículo no es leer: hace falta que alguien lo haga. */
export function traerBarra() {
  laMovieron = false
  usarNavegacion.setState({ barraApartada: false })
}

/** En la Biblia, la barra de pestañas se aparta al bajar leyendo y vuelve al subir. */
export function apartarBarraAlLeer(pagina: HTMLElement) {
  if (usarNavegacion.getState().pantalla !== 'biblia') return
  traerBarra()
  let antes = pagina.scrollTop
  const anotar = () => {
    laMovieron = true
  }
  for (const gesto of ['touchmove', 'wheel', 'keydown'])
    pagina.addEventListener(gesto, anotar, { passive: true })

  pagina.addEventListener(
    'scroll',
    () => {
      const ahora = pagina.scrollTop
      const aparta = seAparta(antes, ahora)
      if (aparta === undefined) return
      antes = ahora
      if (laMovieron || !aparta) usarNavegacion.setState({ barraApartada: aparta })
    },
    { passive: true },
  )
}
