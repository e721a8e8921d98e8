/** «ahora», «hace 5 min», «hace 2 h», «ayer», «hace 3 días»; vacío, si no consta. */
export function haceCuantoAbrio(momento: number, ahora = Date.now()): string {
  if (!momento) return ''
  const minutos = Math.round((ahora - momento) / 60_000)
  if (minutos < 2) return 'ahora'
  if (minutos < 60) return `hace ${minutos} min`
  const horas = Math.round(minutos / 60)
  if (horas < 24) return `hace ${horas} h`
  const dias = Math.round(horas / 24)
  return dias === 1 ? 'ayer' : `hace ${dias} días`
}

/** «59 min», «1 h», «2 h 15 min» */
export function duracionMinutos(minutos: number): string {
  const horas = Math.floor(minutos / 60)
  const resto = minutos % 60
  return [horas && `${horas} h`, (resto || !horas) && `${resto} min`].filter(Boolean).join(' ')
}
