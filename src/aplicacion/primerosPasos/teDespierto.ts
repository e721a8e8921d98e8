import { create } from 'zustand'
import { sinNadaSuyo } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { leerLocal } from '../../shell/local.ts'

/**
 * Lo primero que dice Pradelo: mañana oran juntos, ¿te despierto? Hoy es esa pregunta hasta que se contesta
 * (`contestar.ts`), y mientras tanto no se abre nada encima.
 */
interface Pregunta {
  /** «puesta»: ya tiene su alarma, y se le ofrece oírla. «sin-hora»: hoy no se supo cuándo se juntan. */
  paso: 'por-contestar' | 'puesta' | 'contestada' | 'sin-hora'
}

export const CLAVE_CONTESTADA = 'pradelo.primeros.te-despierto'

export const usarTeDespierto = create<Pregunta>(() => ({
  paso: leerLocal(CLAVE_CONTESTADA) ? 'contestada' : 'por-contestar',
}))

/** Quien ya puso algo suyo, aquí o en otro teléfono, no tiene que contestar, ni quien ya vivió días con Pradelo. */
const sePregunta = ({ paso }: Pregunta, datos: DatosLocales) =>
  paso === 'puesta' ||
  (paso === 'por-contestar' && sinNadaSuyo(datos) && Object.keys(datos.registros).length === 0)

export const hayPregunta = () => sePregunta(usarTeDespierto.getState(), leerDocumento())

export function usarHayPregunta(): boolean {
  const pregunta = usarTeDespierto()
  return usarDocumento(datos => sePregunta(pregunta, datos))
}
