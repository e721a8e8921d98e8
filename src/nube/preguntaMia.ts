import { type Pregunta, pregunta } from '../shell/cargar/pregunta.ts'
import { miUid } from './sesion.ts'

/**
 * Una `pregunta` de quien está en su cuenta: `preguntaMia(yo => traerFamiliasDe(yo), { sinCuenta: [] })`. Recibe delante
 * quién es; a quien no tiene cuenta se le responde `sinCuenta` sin cargar nada del servidor.
 */
export const preguntaMia = <A extends string[], T>(
  traer: (yo: string, ...de: A) => Promise<T>,
  { sinCuenta, dura = 2000 }: { sinCuenta: NoInfer<T>; dura?: number },
): Pregunta<A, T> =>
  pregunta(
    async (...de: A) => {
      const yo = await miUid()
      return yo ? traer(yo, ...de) : sinCuenta
    },
    { dura },
  )
