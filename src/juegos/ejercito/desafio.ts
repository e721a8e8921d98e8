/** El camino que anduvo otra persona, y los puntos que hizo en él. */
export interface DesafioEjercito {
  semilla: number
  meta: number
  /** Su nombre, si lo tiene. */
  de: string
}

/** `?jugar=ejercito&reto=731&meta=214&de=Ana` */
export function desafioDeEnlace(busqueda = ''): DesafioEjercito | undefined {
  const enlace = new URLSearchParams(busqueda)
  const semilla = Number(enlace.get('reto'))
  if (enlace.get('jugar') !== 'ejercito' || !(semilla > 0)) return undefined
  return { semilla, meta: Number(enlace.get('meta')) || 0, de: (enlace.get('de') ?? '').slice(0, 20) }
}

export const deQuien = ({ de }: DesafioEjercito) => de || 'tu amigo'
