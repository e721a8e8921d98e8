/** El tiempo que ha pasado, en pocas letras: «ahora», «5 min», «2 h», «ayer», «3 días»; desde el mes, la fecha. */
export function haceCuanto(momento: number, ahora = Date.now()): string {
  const segundos = cuantos(ahora - momento, 1000)
  if (segundos < 60) return 'ahora'
  const minutos = cuantos(segundos, 60)
  if (minutos < 60) return `${minutos} min`
  const horas = cuantos(minutos, 60)
  if (horas < 24) return `${horas} h`
  const dias = cuantos(horas, 24)
  if (dias === 1) return 'ayer'
  return dias < 30 ? `${dias} días` : fechaCorta(momento)
}

/** Lo mismo para leerlo solo: «hace 5 min», «hace 2 h», «hace 3 d»; desde la semana, la fecha. */
export function tiempoRelativo(momento: number, ahora = Date.now()): string {
  const minutos = cuantos(ahora - momento, 60_000)
  if (minutos < 1) return 'ahora'
  if (minutos < 60) return `hace ${minutos} min`
  const horas = cuantos(minutos, 60)
  if (horas < 24) return `hace ${horas} h`
  const dias = cuantos(horas, 24)
  return dias < 7 ? `hace ${dias} d` : fechaCorta(momento)
}

/** El reloj de otro teléfono puede ir adelantado: lo que aún no ha pasado es de ahora. */
const cuantos = (tiempo: number, unidad: number) => Math.max(0, Math.round(tiempo / unidad))

/** «9 mar» */
export function fechaCorta(momento: number): string {
  return new Date(momento).toLocaleDateString('es', { day: 'numeric', month: 'short' })
}
