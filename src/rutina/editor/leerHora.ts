/** La hora escrita a mano, deprisa: «7», «730», «0730» y «7:30» valen. Null si aún no dice una hora. */
export function leerHora(texto: string): string | null {
  const partes = /^(\d{1,2}?)[:. ]?(\d\d)?$/.exec(texto.trim())
  if (!partes) return null
  const [, horas, minutos = '00'] = partes
  return Number(horas) < 24 && Number(minutos) < 60 ? `${horas.padStart(2, '0')}:${minutos}` : null
}
