import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { usarAbiertos } from '../capas/atras.ts'
import { Portal } from '../capas/Portal.tsx'
import { usarCapas } from '../estado/capas.ts'
import { usarNavegacion } from '../estado/navegacion.ts'
import type { AvisoBreve } from './avisos.ts'

/** Al pie o, si ahí taparía un botón o una pregunta, arriba, bajo la línea por la que se vuelve. */
const SITIO =
  'sobre-barra z-aviso data-arriba:top-[calc(env(safe-area-inset-top,0px)+84px)] ' +
  'data-arriba:bottom-auto data-arriba:transform-none'

const DESPEDIDA_MS = 220

/** Enseña el último aviso. El que llega con la aplicación bloqueada espera a que se abra. */
export function CapaAvisos() {
  const [aviso, setAviso] = useState<AvisoBreve | null>(null)
  const bloqueada = usarCapas(capas => capas.cerradura)
  const sitio = useRef<HTMLDivElement>(null)
  const visible = !bloqueada && aviso

  // El aviso sigue a la vista mientras debajo cambia la página: los botones que lleguen también se han de ver.
  useLayoutEffect(() => {
    const caja = sitio.current
    if (!caja || !visible) return
    delete caja.dataset.arriba
    const apartarse = () => {
      if (!tapaAlgo(caja)) return
      caja.dataset.arriba = ''
      clearInterval(reloj)
    }
    const reloj = setInterval(apartarse, 250)
    apartarse()
    return () => clearInterval(reloj)
  }, [visible])

  useEffect(() => {
    const recibir = ({ detail }: CustomEvent<AvisoBreve>) => setAviso(detail)
    addEventListener('pradelo:aviso', recibir)
    const despedir = () => setAviso(aviso => (aviso?.dePaso ? null : aviso))
    const soltar = [
      usarNavegacion.subscribe(({ pantalla }, antes) => pantalla !== antes.pantalla && despedir()),
      // Al pie de un editor taparía lo que se va a tocar.
      usarAbiertos.subscribe((abiertos, antes) => abiertos.length > antes.length && despedir()),
    ]
    return () => {
      removeEventListener('pradelo:aviso', recibir)
      for (const dejar of soltar) dejar()
    }
  }, [])

  return (
    <Portal>
      <div role="status" className={SITIO} ref={sitio}>
        {visible && <Aviso key={aviso.id} aviso={aviso} alCerrar={() => setAviso(null)} />}
      </div>
    </Portal>
  )
}

function tapaAlgo(caja: HTMLElement): boolean {
  const { top, bottom } = caja.getBoundingClientRect()
  return [...document.querySelectorAll('.boton, .opciones > *, [role=alertdialog]')].some(algo => {
    const suyo = algo.getBoundingClientRect()
    return suyo.top < bottom && suyo.bottom > top && !algo.closest('[inert]')
  })
}

function Aviso({ aviso, alCerrar }: { aviso: AvisoBreve; alCerrar: () => void }) {
  const { texto, accion, hacer, ms, dePaso } = aviso
  const [seVa, setSeVa] = useState(false)
  const caja = useRef<HTMLDivElement>(null)
  // No vale que «entre»: el aviso puede salir debajo de un ratón que nadie mueve. Ni `:hover`, que en una pantalla táctil dura
  // desde que se toca hasta que se toca otra cosa.
  const raton = useRef(false)
  const cumplirPlazo = useEffectEvent(() => (dePaso && !seVa ? setSeVa(true) : alCerrar()))

  useEffect(() => {
    const plazo = seVa ? DESPEDIDA_MS : ms
    let reloj = setTimeout(vencer, plazo)
    function vencer() {
      // Quien tiene el foco o el ratón en él lo está usando.
      if (raton.current || caja.current?.matches(':focus-within')) reloj = setTimeout(vencer, 1000)
      else cumplirPlazo()
    }
    return () => clearTimeout(reloj)
  }, [seVa, ms])

  return (
    <div
      ref={caja}
      className={seVa ? 'aviso brindis-sale' : 'aviso brindis-entra'}
      onPointerMove={({ pointerType }) => {
        raton.current = pointerType === 'mouse'
      }}
      onPointerLeave={() => {
        raton.current = false
      }}
    >
      <span className="py-2">{texto}</span>
      {accion && hacer && (
        <button
          type="button"
          className="toque shrink-0"
          onClick={() => {
            alCerrar()
            hacer()
          }}
        >
          {accion}
        </button>
      )}
      {dePaso && (
        <button
          type="button"
          aria-hidden="true"
          tabIndex={-1}
          className="absolute inset-0"
          onClick={() => setSeVa(true)}
        />
      )}
    </div>
  )
}
