/** Las piedras del muro de la ciudad nueva: una por cada tramo de días seguidos. */
export interface PiedraInsignia {
  dias: number
  piedra: string
  color: string
  brillo: string
}

export const PIEDRAS_INSIGNIA: PiedraInsignia[] = [
  { dias: 50, piedra: 'Jaspe', color: '#b84a3a', brillo: '#e9a28f' },
  { dias: 100, piedra: 'Zafiro', color: '#2f5fa8', brillo: '#8fb7e8' },
  { dias: 200, piedra: 'Calcedonia', color: '#6f8fa8', brillo: '#cfe0ec' },
  { dias: 300, piedra: 'Esmeralda', color: '#1f7a5a', brillo: '#7fd4b0' },
  { dias: 400, piedra: 'Sardónica', color: '#9a5a3a', brillo: '#e3b08f' },
  { dias: 500, piedra: 'Sardio', color: '#a8323a', brillo: '#f08a8f' },
  { dias: 600, piedra: 'Crisólito', color: '#8a9a2a', brillo: '#dfe88a' },
  { dias: 700, piedra: 'Berilo', color: '#2a8a9a', brillo: '#8fe0e8' },
  { dias: 800, piedra: 'Topacio', color: '#c08e2e', brillo: '#f2d38a' },
  { dias: 900, piedra: 'Crisopraso', color: '#4a9a5a', brillo: '#a8e8b4' },
  { dias: 1000, piedra: 'Jacinto', color: '#5a4ab0', brillo: '#b4a8f0' },
  { dias: 1200, piedra: 'Amatista', color: '#7a3a9a', brillo: '#d4a8e8' },
]

/** La última piedra que se alcanza con esos días; null si aún no llega a ninguna. */
export function insigniaDeDias(dias = 0): PiedraInsignia | null {
  return PIEDRAS_INSIGNIA.findLast(piedra => piedra.dias <= dias) ?? null
}

/** La que sigue a la mejor racha, y los días que le faltan a la de ahora; null si ya las tiene todas. */
export function proximaInsignia(mejor: number, racha: number) {
  const insignia = PIEDRAS_INSIGNIA.find(piedra => piedra.dias > mejor)
  return insignia ? { insignia, faltan: Math.max(0, insignia.dias - racha) } : null
}
