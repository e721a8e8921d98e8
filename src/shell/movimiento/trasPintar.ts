/** Lo pesado espera a que la respuesta al dedo esté a la vista. Devuelve cómo no llegar a hacerlo. */
export function trasPintar(hacer: () => void) {
  let reloj: ReturnType<typeof setTimeout>
  const cuadro = requestAnimationFrame(() => {
    reloj = setTimeout(hacer)
  })
  return () => {
    cancelAnimationFrame(cuadro)
    clearTimeout(reloj)
  }
}
