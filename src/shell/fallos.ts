/** Apunta un fallo que la persona no tiene que resolver. De momento, sólo en la consola. */
export function anotarFallo(error: unknown, lugar: string): void {
  console.error(`[${lugar}]`, error)
}
