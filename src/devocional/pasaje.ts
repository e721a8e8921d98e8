export interface Renglon {
  texto: string
  /** Su número; falta en lo que no es un versículo. */
  verso?: number
  /** 0 en el capítulo en que empieza el pasaje, y uno más en cada siguiente. */
  capitulo: number
}

/** Los renglones de un pasaje. Cuando los números vuelven a empezar, es otro capítulo. */
export function partirPasaje(texto: string): Renglon[] {
  let capitulo = 0
  let anterior = 0
  return texto
    .split('\n')
    .filter(renglon => renglon.trim())
    .map(renglon => {
      const [, numero, versiculo] = /^\s*(\d{1,3})\s+(.*)/.exec(renglon) ?? []
      if (!numero) return { texto: renglon, capitulo }
      const verso = Number(numero)
      if (verso < anterior) capitulo++
      anterior = verso
      return { texto: versiculo, verso, capitulo }
    })
}
