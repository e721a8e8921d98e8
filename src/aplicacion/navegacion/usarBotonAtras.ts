import { useEffect } from 'react'
import { cerrarUltimoAbierto, usarAbiertos } from '../../shell/capas/atras.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { irAPantalla, usarNavegacion } from '../../shell/estado/navegacion.ts'
import { pestanaDe } from './pestanaDe.ts'

interface App {
  addListener(evento: 'backButton', avisar: () => void): Promise<{ remove(): Promise<void> }>
  minimizeApp(): Promise<void>
}

/** Lo que «atrás» hará desde aquí, una cosa cada vez, antes de salir de la aplicación. */
function pasosAtras(): (() => void)[] {
  // Hasta que alguien ponga el código, detrás no se mueve nada.
  if (usarCapas.getState().cerradura) return []
  const { pantalla, plan, vueltaBiblia } = usarNavegacion.getState()
  const pasos: (() => void)[] = usarAbiertos.getState().map(() => cerrarUltimoAbierto)
  if (pantalla === 'planes' && plan) pasos.push(() => usarNavegacion.setState({ plan: undefined }))
  if (vueltaBiblia) pasos.push(() => irAPantalla(vueltaBiblia))
  const despues = vueltaBiblia ?? pantalla
  const pestana = pestanaDe(despues)
  if (pestana !== despues) pasos.push(() => irAPantalla(pestana))
  if (pestana !== 'hoy') pasos.push(() => irAPantalla('hoy'))
  return pasos
}

/** El botón «atrás» del teléfono y el del navegador hacen lo mismo. */
export function usarBotonAtras() {
  useEffect(() => (enTelefono() ? escucharTelefono() : escucharNavegador()), [])
}

function escucharTelefono() {
  const escucha = import('@capacitor/core').then(({ registerPlugin }) => {
    const App = registerPlugin<App>('App')
    return App.addListener('backButton', () => {
      const [paso] = pasosAtras()
      if (paso) paso()
      else App.minimizeApp().catch(() => {})
    })
  })
  return () => void escucha.then(escucha => escucha.remove()).catch(() => {})
}

/**
 * El historial tiene detrás de la página tantas entradas como pasos le quedan a «atrás», y cada una sabe cuántas
 * son. Se ponen al abrir algo, no al volver: Chrome se salta las que nacen sin que nadie haya tocado la página.
 */
function escucharNavegador() {
  const entradas = () => history.state?.atras ?? 0
  let quitando = false
  let reloj: ReturnType<typeof setTimeout>

  function igualar() {
    const sobran = entradas() - pasosAtras().length
    quitando = sobran > 0
    if (quitando) history.go(-sobran)
    for (let faltan = -sobran; faltan > 0; faltan--) history.pushState({ atras: entradas() + 1 }, '')
  }
  // Cerrar una cosa para abrir otra no mueve el historial: se mira cuando ya han pasado las dos.
  function igualarLuego() {
    clearTimeout(reloj)
    if (!quitando) reloj = setTimeout(igualar)
  }
  function alMoverse() {
    // Hacia delante no hay nada que deshacer; se vuelve de allí al igualar.
    const pasos = quitando ? [] : pasosAtras()
    for (const paso of pasos.slice(0, Math.max(0, pasos.length - entradas()))) paso()
    quitando = false
    igualarLuego()
  }

  addEventListener('popstate', alMoverse)
  const soltar = [usarNavegacion, usarAbiertos, usarCapas].map(estado => estado.subscribe(igualarLuego))
  // Al recargar, la página empieza sin nada abierto en la entrada en la que estaba.
  igualarLuego()
  return () => {
    removeEventListener('popstate', alMoverse)
    for (const dejar of soltar) dejar()
    clearTimeout(reloj)
  }
}
