/*
 * Draws the tab bar from `PESTANAS`, keeping no state of its own: a tap goes through
 * `irAPantalla`, and the highlight follows the screen read from the navigation store.
 */
import { indicePestana, irAPantalla, PESTANAS, usarNavegacion } from '../estado/navegacion.ts'
import { BotonJuntos } from '../kit/BotonJuntos.tsx'
import { IconoMenu } from '../kit/iconos.tsx'

export function BarraPestanas() {
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  // Lo que no es una pestaña se abrió desde Más.
  const activa = indicePestana(pantalla) < PESTANAS.length ? pantalla : 'mas'
  // On 'ajustes', which is no tab, `activa` is 'mas'; the other plain buttons get undefined, which
  // leaves `aria-current` out.
  return (
    <nav className="barra" aria-label="Pestañas">
      {PESTANAS.map(({ id, nombre }) =>
        id === 'comunidad' ? (
          <BotonJuntos key={id} activo={activa === id} enVivo={false} onClick={() => irAPantalla(id)} />
        ) : (
          <button
            key={id}
            type="button"
            className="toque"
            aria-current={activa === id ? 'page' : undefined}
            onClick={() => irAPantalla(id)}
          >
            <IconoMenu id={id} />
            {nombre}
          </button>
        ),
      )}
    </nav>
  )
}
