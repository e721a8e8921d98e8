/** Que un campo mida lo que se escribió en él: Safari no lo supo hasta la versión 26.2. */
const CRECEN_SOLOS = globalThis.CSS?.supports?.('field-sizing', 'content') ?? true

/** Va en el `ref` de un campo, dentro de otra función, y así corre cada vez que se pinta. */
export function crecer(campo: HTMLTextAreaElement | null) {
  if (!campo || CRECEN_SOLOS) return
  campo.style.height = 'auto'
  campo.style.height = `${campo.scrollHeight + campo.offsetHeight - campo.clientHeight}px`
}
