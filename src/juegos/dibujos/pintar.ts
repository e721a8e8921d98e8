import { useEffectEvent, useLayoutEffect } from 'react'
import type { Pincel } from './gestos.ts'

/** Más puntos por píxel no se notan en estos dibujos, y cuestan. */
const PUNTOS = 1.5

/** El lienzo en blanco, a la medida que ocupa en la pantalla. */
export function enBlanco(lienzo: HTMLCanvasElement): [c: Pincel, ancho: number, alto: number] {
  const { clientWidth: ancho, clientHeight: alto } = lienzo
  const puntos = Math.min(devicePixelRatio, PUNTOS)
  const [columnas, filas] = [Math.round(ancho * puntos), Math.round(alto * puntos)]
  if (lienzo.width !== columnas) lienzo.width = columnas
  if (lienzo.height !== filas) lienzo.height = filas
  const c = lienzo.getContext('2d')!
  c.setTransform(puntos, 0, 0, puntos, 0, 0)
  c.clearRect(0, 0, ancho, alto)
  return [c, ancho, alto]
}

/** Llama en cada cuadro de la pantalla, con los segundos que pasaron desde el anterior. */
export function usarCuadros(alCuadro: (segundos: number) => void) {
  const cuadro = useEffectEvent(alCuadro)
  // Al salir se para antes de que el lienzo se vaya.
  useLayoutEffect(() => {
    let antes = performance.now()
    let pedido = requestAnimationFrame(function seguir(ahora) {
      cuadro(Math.max(0, ahora - antes) / 1000)
      antes = ahora
      pedido = requestAnimationFrame(seguir)
    })
    return () => cancelAnimationFrame(pedido)
  }, [])
}
