const MEGA = 1_048_576

/** Lo que dura y lo que ocupa: «25 min · 20 MB». */
export function medidaDeGrabacion({ segundos, bytes }: { segundos?: number; bytes: number }): string {
  const peso = `${(bytes / MEGA).toFixed(bytes < 10 * MEGA ? 1 : 0)} MB`
  return segundos ? `${Math.round(segundos / 60)} min · ${peso}` : peso
}
