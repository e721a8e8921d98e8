interface Props {
  id: 'biblia'
  n: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
  /** Los días que cuentan, para su calendario. */
  dias: string[]
}

export function BotonRachaGrande(_props: Props) {
  return null
}
