/** «A−» y «A+». */
export function BotonesDeLetra(_props: { className?: string; compacto?: boolean }) {
  return null
}
