/**
 * Lo hace cuando lo que acaba de cambiar ya está pintado: quien toca algo ve antes su respuesta que lo demás. Si la
 * página se esconde no espera, porque puede no haber un después. Devuelve cómo no llegar a hacerlo.
 */
export function trasPintar(hacer: () => void) {
  let reloj: ReturnType<typeof setTimeout>
  const cuadro = requestAnimationFrame(() => {
    reloj = setTimeout(hacerYa)
  })
  function hacerYa() {
    soltar()
    hacer()
  }
  function soltar() {
    cancelAnimationFrame(cuadro)
    clearTimeout(reloj)
    document.removeEventListener('visibilitychange', hacerYa)
  }
  document.addEventListener('visibilitychange', hacerYa)
  if (document.hidden) hacerYa()
  return soltar
}
