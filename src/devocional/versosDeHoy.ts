/** Un versículo que guardé durante la lectura de un día. */
export interface VersoDeHoy {
  cod: string
  cap: number
  v: number
  ref: string
  texto: string
}

export declare function usarVersosDeHoy(dia?: number): {
  lista: VersoDeHoy[]
  esta(cod: string, cap: number, v: number): boolean
  /** Dice si ahora queda guardado. */
  alternar(verso: VersoDeHoy): boolean
}
export declare function capituloDelPasaje(ref: string): { cod: string; nombre: string; cap: number } | null
