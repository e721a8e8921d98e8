import { claveEnCaracas, diasEntre, sumarDiasAClave } from '../../../../src/shell/fechas.ts'
import { nombreEn } from '../../admision.ts'
import type { BaseDelPortero } from '../../base.ts'
import type { Cuaderno } from '../cuaderno.ts'

/** El cuaderno, con lo que hace falta para sacar cuentas de él. */
export interface Libro {
  filas: Cuaderno['filas']
  hoy: string
  /** El primer día del que hay algo. */
  primero: string
  /** Quienes entraron alguna vez con su cuenta, y el día en que la hicieron. */
  cuentas: { uid: string; creada: string }[]
  alguien(fila: { uid: string }): { uid: string; nombre: string }
  /** Los últimos días, del más viejo a hoy. */
  ultimos(cuantos: number, hasta?: string): string[]
  /** De ésos, los que el cuaderno conoce: antes no es que no viniera nadie. */
  conocidos(cuantos: number): string[]
}

export async function abrirLibro(
  { filas }: Cuaderno,
  base: Pick<BaseDelPortero, 'listar' | 'cuentas'>,
): Promise<Libro> {
  const [usuarios, cuentas] = await Promise.all([base.listar('usuarios'), base.cuentas()])
  const nombres = new Map(usuarios.map(({ id, datos }) => [id, nombreEn(datos, '')]))
  const hoy = claveEnCaracas(new Date())
  const [{ dia }] = filas<{ dia: string | null }>('SELECT min(dia) AS dia FROM visitas')
  const primero = dia ?? hoy
  const ultimos = (cuantos: number, hasta = hoy) =>
    Array.from({ length: cuantos }, (_, i) => sumarDiasAClave(hasta, i + 1 - cuantos))
  return {
    filas,
    hoy,
    primero,
    cuentas: cuentas
      .filter(({ entro }) => entro !== null)
      .map(({ uid, creada }) => ({ uid, creada: claveEnCaracas(new Date(creada)) })),
    alguien: ({ uid }) => ({ uid, nombre: nombres.get(uid) ?? '' }),
    ultimos,
    conocidos: cuantos => ultimos(Math.min(cuantos, diasEntre(primero, hoy) + 1)),
  }
}
