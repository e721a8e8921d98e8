/**
 * Va en el `ref` de lo último de una lista larga, con una `key` que cambie con cada tanda: avisa cuando al final le
 * quedan un par de pantallas.
 */
export const alAcercarse =
  (avisar: () => void, margen = '2000px') =>
  (final: HTMLElement | null) => {
    if (!final) return
    const vista = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && avisar(), {
      root: final.closest('.pagina'),
      rootMargin: margen,
    })
    vista.observe(final)
    return () => vista.disconnect()
  }
