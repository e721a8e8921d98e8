/** En el lugar de la biblioteca `re2js` (véase vite.config.ts): aquí ninguna consulta lleva expresiones regulares. */
export const RE2JS = {
  compile(): never {
    throw new Error('Las consultas con expresiones regulares no están incluidas en esta compilación.')
  },
}
