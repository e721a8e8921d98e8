/** Recargar perdería lo que la persona está escribiendo, o lo que escribió y aún no ha mandado. */
export function hayTextoAMedias(): boolean {
  const campos = document.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea')
  return [...campos].some(campo => {
    if (campo === document.activeElement) return true
    const seEscribe = !['checkbox', 'radio', 'range', 'button', 'submit', 'hidden'].includes(campo.type)
    return seEscribe && campo.value.trim() !== '' && campo.value !== campo.defaultValue
  })
}
