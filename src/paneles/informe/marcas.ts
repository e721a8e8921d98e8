import type { Tono } from './bloques.ts'

/** La forma de cada tono, en un cuadrado de 24: el color sólo la repite. Dentro de un `lleno`, el trazo es del color del fondo. */
export const MARCAS_TONO: Record<Tono, { lleno?: string; trazo?: string; grueso?: number }> = {
  bien: { trazo: 'M20 6 9 17l-5-5', grueso: 2.25 },
  cuidado: { trazo: 'M21.5 12a9.5 9.5 0 1 1-19 0a9.5 9.5 0 0 1 19 0ZM12 7v6M12 16.75v.01', grueso: 2 },
  mal: { lleno: 'M22 12a10 10 0 1 1-20 0a10 10 0 0 1 20 0Z', trazo: 'M12 7v6M12 16.75v.01', grueso: 2.75 },
  neutro: { lleno: 'M15 12a3 3 0 1 1-6 0a3 3 0 0 1 6 0Z' },
}
