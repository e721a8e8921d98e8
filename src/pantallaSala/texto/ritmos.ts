import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

const CLAVE = 'pradelo.sala.ritmos'
/** Palabras por segundo de quien aún no se ha oído leer. */
const DE_CUALQUIERA = 2.3

const esDePersona = (ritmo: unknown): ritmo is number => typeof ritmo === 'number' && ritmo > 0.8 && ritmo < 5

/** A cuántas palabras por segundo lee alguien, según lo que este teléfono le ha oído. */
export function ritmoDe(uid: string): number {
  const suyo = leerLocalMapa(CLAVE)[uid]
  return esDePersona(suyo) ? suyo : DE_CUALQUIERA
}

/** Lo de hoy pesa tanto como todo lo de antes. */
export function aprenderRitmo(uid: string, ritmo: number) {
  if (!uid || !esDePersona(ritmo)) return
  const ritmos = leerLocalMapa(CLAVE)
  const antes = ritmos[uid]
  guardarLocal(CLAVE, JSON.stringify({ ...ritmos, [uid]: esDePersona(antes) ? (antes + ritmo) / 2 : ritmo }))
}
