import { type ComponentType, type FunctionComponent, useLayoutEffect, useRef } from 'react'
import { recordar } from '../../nube/sesion.ts'
import { leerLocal } from '../../shell/local.ts'

/** Pasado este rato, es que hoy no hay nada que poner ahí. */
const SE_GUARDA_MS = 15_000

/**
 * La misma tarjeta, que mientras llega lo suyo ocupa el alto que tuvo la última vez: lo de debajo ya se está leyendo, y
 * no salta.
 */
export function conSitio<P extends object>(id: string, Tarjeta: ComponentType<P>): FunctionComponent<P> {
  const clave = `pradelo.juntos.alto.${id}`
  return props => {
    const sitio = useRef<HTMLDivElement>(null)
    const dentro = useRef<HTMLDivElement>(null)
    useLayoutEffect(() => {
      const { style } = sitio.current!
      const soltar = () => {
        style.minHeight = ''
      }
      style.minHeight = `${leerLocal(clave) ?? 0}px`
      const reloj = setTimeout(soltar, SE_GUARDA_MS)
      const medida = new ResizeObserver(([{ contentRect }]) => {
        if (contentRect.height === 0) return
        recordar(clave, `${Math.round(contentRect.height)}`)
        soltar()
      })
      medida.observe(dentro.current!)
      return () => {
        clearTimeout(reloj)
        medida.disconnect()
      }
    }, [])
    return (
      <div ref={sitio}>
        <div ref={dentro} className="flow-root">
          <Tarjeta {...props} />
        </div>
      </div>
    )
  }
}
