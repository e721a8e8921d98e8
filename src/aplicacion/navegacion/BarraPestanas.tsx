/*
 * Draws the tab bar from the navigation store and marks the tab that the current screen belongs
 * to. One ref to the nav element serves two layout effects: one slides the stripe when the active
 * tab changes, the other publishes the bar's height as CSS variables for whatever floats above it.
 * Keyboard focus inside the bar brings it back if it was set aside.
 */
import { type RefObject, useLayoutEffect, useRef } from 'react'
import { abrirPestana, ORDEN_PESTANAS, PESTANAS, usarNavegacion } from '../../shell/estado/navegacion.ts'
import { reunidas, usarPresentes } from '../../shell/estado/presentes.ts'
import { porDecidir, usarSesion } from '../../shell/estado/sesion.ts'
import { BotonJuntos } from '../../shell/kit/BotonJuntos.tsx'
import { IconoPestana } from '../../shell/kit/iconos.tsx'
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { pestanaDe } from './pestanaDe.ts'

/** También la dibuja la compilación, en Node (`herramientas/entrada.ts`): lo que importa ha de cargarse sin una página. */
export function BarraPestanas() {
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  const activa = pestanaDe(pantalla)
  const enVivo = usarPresentes(presentes => reunidas(presentes).length > 0)
  const esperan = usarSesion(
    ({ porAtender, solicitudes }) => porDecidir(porAtender) + porAtender.peticiones + solicitudes,
  )
  const apartada = usarNavegacion(({ barraApartada }) => barraApartada)
  // The index comes from ORDEN_PESTANAS but is used on the nav's children, which follow PESTANAS.
  // Both need the same order, with a single element per tab.
  const barra = usarRayaQueSeMueve(ORDEN_PESTANAS.indexOf(activa))
  usarMedida(barra, apartada)
  const clases = ['barra', pantalla === 'biblia' && 'flota', apartada && 'apartada']
  return (
    <nav
      className={clases.filter(Boolean).join(' ')}
      aria-label="Pestañas"
      ref={barra}
      onFocus={() => usarNavegacion.setState({ barraApartada: false })}
    >
      {PESTANAS.map(({ id, nombre }) =>
        id === 'comunidad' ? (
          <BotonJuntos
            key={id}
            activo={activa === id}
            enVivo={enVivo}
            esperan={esperan}
            onClick={() => abrirPestana(id)}
          />
        ) : (
          <button
            key={id}
            type="button"
            className="toque"
            aria-current={activa === id ? 'page' : undefined}
            onClick={() => abrirPestana(id)}
          >
            <IconoPestana id={id} />
            {nombre}
          </button>
        ),
      )}
    </nav>
  )
}

/** La raya de la pestaña elegida llega desde la anterior, estirándose por el camino. Juntos no tiene raya. */
function usarRayaQueSeMueve(indice: number) {
  const barra = useRef<HTMLElement>(null)
  // A ref, because remembering the previous tab must not cause another render.
  const anterior = useRef(indice)

  useLayoutEffect(() => {
    // Negative when moving right: from tab 1 to tab 3 it is −2, so the stripe starts two widths to
    // the left of its new place.
    const puestos = anterior.current - indice
    anterior.current = indice
    const boton = barra.current?.children[indice]
    // On mounting, puestos is 0 and nothing moves. The previous index is already updated by now,
    // so leaving here does not spoil the next move.
    if (!boton || puestos === 0 || movimientoReducido()) return
    const lejos = puestos * boton.clientWidth
    // One place stretches it to 1.55 and two to 2.1; three would give 2.65 and stay at 2.4.
    const estirada = Math.min(2.4, 1 + 0.55 * Math.abs(puestos))
    // Only the ::before moves, not the button. At 0.375 of 480 ms, that is 180 ms, it is halfway
    // and at its widest.
    boton.animate(
      [
        { transform: `translateX(${lejos}px)` },
        {
          transform: `translateX(${lejos / 2}px) scaleX(${estirada})`,
          offset: 0.375,
          easing: curvaDe('snap'),
        },
        { transform: 'none' },
      ],
      { pseudoElement: '::before', duration: 480, easing: curvaDe('brisel') },
    )
  }, [indice])

  return barra
}

/** Lo que flota se pone por encima de la barra, que crece con la letra; si ella se aparta, baja con ella. */
function usarMedida(barra: RefObject<HTMLElement | null>, apartada: boolean) {
  useLayoutEffect(() => {
    if (!barra.current) return
    const { style } = document.documentElement
    // An observer also reports once when it starts observing, so the variables are set without a
    // first call, and set again when apartada changes.
    const medida = new ResizeObserver(([{ target }]) => {
      const alto = (target as HTMLElement).offsetHeight
      style.setProperty('--barra', `${alto}px`)
      style.setProperty('--alto-barra', apartada ? 'env(safe-area-inset-bottom, 0px)' : `${alto + 26}px`)
    })
    medida.observe(barra.current)
    return () => medida.disconnect()
  }, [barra, apartada])
}
