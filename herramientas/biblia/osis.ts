/** El texto llano de un versículo OSIS, con las palabras que añadieron los traductores entre corchetes. */
export function textoDeOsis(osis: string): string {
  return osis
    .replace(/<transChange[^>]*>/g, '[')
    .replaceAll('</transChange>', ']')
    .replace(/<[^>]*>/g, '')
    .replace(/(\p{L}+)(\[[^\]]*\])/gu, (pegado, palabra, añadido) =>
      PRONOMBRE.test(añadido) && !NO_SON_VERBOS.has(palabra.toLowerCase()) ? pegado : `${palabra} ${añadido}`,
    )
    .replace(/\](?=\p{L})/gu, '] ')
    .replace(/\s+/g, ' ')
    .trim()
}

// El módulo perdió los espacios alrededor de algunos añadidos: «porque no[hablo]con vuestros hijos». Sólo van
// pegados con razón los pronombres detrás de su verbo, «sáca[lo]»; estas son las otras palabras con que topan.
const PRONOMBRE = /^\[(l[aeo]s?|me|te|se|nos|os|lo aún)\]$/
const NO_SON_VERBOS = new Set('como cuánto dios ellos gentes jehová josué no os que y'.split(' '))
