/** La campana con que la sala avisa de que acaba, a esa hora de hoy; nada, si ya pasó. */
export function campanaDeHoy(
  hora: string | undefined,
  ahora = new Date(),
): { cuando: number; activa: true } | undefined {
  if (!hora) return undefined
  const [horas, minutos] = hora.split(':').map(Number)
  const cuando = new Date(ahora).setHours(horas || 0, minutos || 0, 0, 0)
  return cuando > ahora.getTime() ? { cuando, activa: true } : undefined
}
