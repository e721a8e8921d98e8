/**
 * El mensaje de un fallo sin nada de lo que la persona escribió. Un error puede citar el dato que no entendió: el nombre
 * de una alarma, media oración del diario. `suyo` es el documento entero, donde está todo eso.
 */
export function sinPalabras(mensaje: string, suyo: unknown): string {
  let limpio = mensaje
    // De un texto con comillas dentro no se sabe dónde acaba: hasta la última.
    .replace(/"(.*)"/gs, (todo, dentro) => (esNombre(dentro) ? todo : '"…"'))
    .replace(/'([^']*)'|«([^»]*)»|“([^”]*)”|`([^`]*)`/g, (todo, ...dentro) =>
      esNombre(dentro.slice(0, 4).find(texto => texto !== undefined)) ? todo : `${todo[0]}…${todo.at(-1)}`,
    )
  for (const texto of textosDe(suyo)) {
    if (!limpio.includes(texto)) continue
    const suelto = new RegExp(`(?<![\\p{L}\\d])${escapar(texto)}(?![\\p{L}\\d])`, 'gu')
    limpio = limpio.replace(suelto, '…')
  }
  return limpio
}

/** Un nombre del código: «nombre», «datos.rutina», «/app.js:1:20». */
const esNombre = (texto = '') => /^[\w$./:-]{1,60}$/.test(texto)

const escapar = (texto: string) => texto.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

function textosDe(valor: unknown, textos = new Set<string>()): Set<string> {
  if (typeof valor === 'string') {
    const texto = valor.trim()
    if (texto.length > 2) textos.add(texto)
  } else if (valor && typeof valor === 'object')
    for (const dentro of Object.values(valor)) textosDe(dentro, textos)
  return textos
}
