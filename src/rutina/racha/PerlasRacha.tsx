/** Doce perlas por vuelta; las encendidas son los días de la racha. */
export function PerlasRacha(_props: { racha: number }) {
  return null
}
