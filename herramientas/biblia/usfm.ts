export interface VersoUsfm {
  cap: number
  verso: number
  /** El último de los que comparten este texto (`\v 6-7`); casi siempre, él mismo. */
  hasta: number
  texto: string
}

/** Los versículos de cada libro de un texto USFM, por su código USFM y con la numeración que traen. */
export function leerUsfm(texto: string): { id: string; versos: VersoUsfm[] }[] {
  return sinMarcasDeLetra(texto.replace(APARTES, ''))
    .split(/\\id\s+/)
    .slice(1)
    .map(libro => ({ id: libro.slice(0, 3).toUpperCase(), versos: leerVersos(libro) }))
}

// Notas, referencias, ilustraciones y numeraciones de otras ediciones: se van con lo que llevan dentro.
const APARTES = /\\(f|fe|ef|x|ex|fig|rq|ca|va|vp|pro)\s.*?\\\1\*/gs

/** Las marcas que se cierran (cursiva, nombre divino, palabras de Jesús) se quitan; su texto se queda. */
function sinMarcasDeLetra(texto: string): string {
  const cerradas = new Set(Array.from(texto.matchAll(/\\\+?(\w+)\*/g), ([, marca]) => marca))
  return texto
    .replace(/\|[^\\]*(?=\\)/g, '')
    .replace(/\\\+?(\w+)(?:\*|\s)/g, (entera, marca) => (cerradas.has(marca) ? '' : entera))
}

// Párrafos, poesía, listas y tablas. Las demás marcas de línea son títulos, prólogos e índices.
const CON_TEXTO = /^(p|m|mi|nb|b|cls|p[chmor]\w*|pi\d?|q[cmr]?\d?|li\w*|l[hf]|t[chr]\w*)$/

function leerVersos(libro: string): VersoUsfm[] {
  const versos: VersoUsfm[] = []
  let cap = 0
  for (const [, marca, resto] of libro.matchAll(/\\(\w+)([^\\]*)/g)) {
    const actual = versos.at(-1)
    if (marca === 'c') cap = Number.parseInt(resto, 10)
    else if (marca === 'v') {
      const numero = /^\s*(\d+)\w?(?:-(\d+)\w?)?/.exec(resto)
      if (!numero) throw new Error(`Hay un versículo sin número en el capítulo ${cap}: ${resto.slice(0, 40)}`)
      const [entero, primero, ultimo = primero] = numero
      versos.push({ cap, verso: +primero, hasta: +ultimo, texto: resto.slice(entero.length) })
    } else if (CON_TEXTO.test(marca) && actual?.cap === cap) actual.texto += ` ${resto}`
  }
  return versos.map(verso => ({ ...verso, texto: verso.texto.replace(/[\s~]+/g, ' ').trim() }))
}
