interface Props {
  oculto: boolean
  onAbrir: (cod: string, cap: number) => void
}

/** Lo que suena, a mano desde cualquier pantalla. */
export function MiniLector(_props: Props) {
  return null
}
