import { sumarDiasAClave } from '../../shell/fechas.ts'

/** Lo que alguien lleva aprendido. Los días son los del calendario de su teléfono: «2025-03-10». */
export interface ProgresoEscuela {
  v: 1
  /** Las lecciones hechas, por su nombre: «2.4». */
  hechas: Record<string, LeccionHecha>
  /** Los días en que hizo alguna por primera vez, en orden. */
  dias: string[]
  /** Las preguntas que vuelven: «2.4#1» es la segunda de esa lección. */
  repaso: Record<string, EnRepaso>
  /** Cuándo ganó el sello de cada módulo, por su número. */
  sellos: Record<string, string>
  /** Las que ya no hace falta repasar. */
  aprendidas?: number
}

export interface LeccionHecha {
  /** La primera vez. */
  dia: string
  /** De 3, esa vez. */
  aciertos: number
}

export interface EnRepaso {
  caja: 1 | 2 | 3
  vence: string
}

export const vacio = (): ProgresoEscuela => ({ v: 1, hechas: {}, dias: [], repaso: {}, sellos: {} })

/** Del teléfono o de la nube puede venir cualquier cosa: lo que está dañado se pierde solo. */
export function limpiarProgreso(valor: unknown): ProgresoEscuela {
  const { hechas, dias, repaso, sellos, aprendidas } = Object(valor)
  return {
    v: 1,
    hechas: deCada(hechas, /^\d+\.\d+$/, ({ dia, aciertos }) =>
      esDia(dia) ? { dia, aciertos: Math.min(3, Math.max(0, Number(aciertos) || 0)) } : undefined,
    ),
    dias: Array.isArray(dias) ? enOrden(dias.filter(esDia)) : [],
    repaso: deCada(repaso, /^\d+\.\d+#\d$/, ({ caja, vence }) =>
      [1, 2, 3].includes(caja) && esDia(vence) ? { caja, vence } : undefined,
    ),
    sellos: deCada(sellos, /^\d+$/, dia => (esDia(dia) ? dia : undefined)),
    ...(aprendidas >= 1 && Number.isFinite(aprendidas) && { aprendidas: Math.floor(aprendidas) }),
  }
}

const esDia = (valor: unknown): valor is string =>
  typeof valor === 'string' && /^\d{4}-\d\d-\d\d$/.test(valor)

export const enOrden = (dias: string[]) => [...new Set(dias)].sort()

// biome-ignore lint/suspicious/noExplicitAny: es lo que hubiera guardado.
function deCada<T>(mapa: unknown, nombres: RegExp, leer: (valor: any) => T | undefined): Record<string, T> {
  const leidos = Object.entries(Object(mapa)).map(([nombre, valor]) => [nombre, leer(valor ?? {})])
  return Object.fromEntries(leidos.filter(([nombre, leido]) => nombres.test(nombre as string) && leido))
}

/** Los días que tarda en volver una pregunta de cada caja. */
export const ESPERA = { 1: 3, 2: 7, 3: 14 }
const contestada = ({ caja, vence }: EnRepaso) => sumarDiasAClave(vence, -ESPERA[caja])

/**
 * Lo de dos teléfonos, sin perder nada de ninguno. De cada pregunta vale lo que se contestó después; la de una lección que
 * hicieron los dos y que uno ya no tiene, en ése se aprendió: no vuelve.
 */
export function juntar(mio: ProgresoEscuela, otro: ProgresoEscuela): ProgresoEscuela {
  const sigue =
    (suya: ProgresoEscuela) =>
    ([clave]: [string, EnRepaso]) =>
      clave in suya.repaso || !suya.hechas[clave.split('#')[0]]
  const [mias, otras] = [
    Object.entries(mio.repaso).filter(sigue(otro)),
    Object.entries(otro.repaso).filter(sigue(mio)),
  ].map(Object.fromEntries<EnRepaso>)
  return {
    v: 1,
    hechas: elegir(mio.hechas, otro.hechas, (una, otra) => (una.dia < otra.dia ? una : otra)),
    dias: enOrden([...mio.dias, ...otro.dias]),
    repaso: elegir(mias, otras, (una, otra) => (contestada(una) < contestada(otra) ? otra : una)),
    sellos: elegir(mio.sellos, otro.sellos, (...dos) => dos.sort()[0]),
    aprendidas: Math.max(mio.aprendidas ?? 0, otro.aprendidas ?? 0),
  }
}

function elegir<T>(mios: Record<string, T>, otros: Record<string, T>, cual: (mio: T, otro: T) => T) {
  const ambos = Object.entries(otros).map(([clave, otro]) => [
    clave,
    clave in mios ? cual(mios[clave], otro) : otro,
  ])
  return { ...mios, ...Object.fromEntries(ambos) } as Record<string, T>
}
