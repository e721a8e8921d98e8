import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { escucharPersonas } from './alarmas.ts'
import type { PersonaAlarma } from './registros.ts'

/** Lo que contestó cada uno y cómo le va, al día mientras se ve. */
export const usarPersonas = (alarma: string) =>
  usarEscucha<PersonaAlarma[]>((avisar, fallar) => escucharPersonas(alarma, avisar, fallar), [alarma])
