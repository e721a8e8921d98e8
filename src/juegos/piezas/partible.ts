const SILABA =
  /(\p{L}[aeiouáéíóúü](?:l(?!l)|r(?!r)|[mns])?)(?=(?:ll|rr|ch|qu|[bcfgp][lr]|[dt]r|[bcdfgjlmnñprstvz])[aeiouáéíóú])/giu

/** Con guiones que sólo se ven si no cabe: no todos los navegadores saben partir en español. */
export const partible = (texto: string) => texto.replace(SILABA, '$1\u00AD')
