import type { Bytes } from 'firebase/firestore'
import type { Nube } from '../../nube/nube.ts'
import { apretar, soltar } from './apretar.ts'
import { escribirARatos } from './aRatos.ts'
import type { RespaldoRutina } from './respaldo.ts'

/** La copia tal como se guarda: entera a la vista, o con lo que no cabría apretado aparte. */
export type CopiaGuardada = Partial<RespaldoRutina> & { apretado?: Bytes }

/**
 * Lo que la base admite en un documento, con margen: un mebibyte y 40.000 entradas en sus índices. Las marcas de cada
 * día llegan antes a lo segundo, hacia los tres años.
 */
const OCTETOS = 900_000
const ENTRADAS = 38_000

/** Lo que más crece con los años, y por ese orden. */
const CRECEN = ['registros', 'planesRegistros', 'biblia', 'tareas'] as const

export async function paraGuardar(
  copia: RespaldoRutina,
  { Bytes }: Pick<Nube, 'Bytes'>,
): Promise<CopiaGuardada> {
  const aLaVista: CopiaGuardada = { ...copia }
  const aparte: Partial<RespaldoRutina> = {}
  let apretado: Uint8Array | undefined
  for (const campo of CRECEN) {
    // Van en el mismo documento: lo apretado también ocupa.
    if (cabe(aLaVista, apretado?.length)) break
    Object.assign(aparte, { [campo]: copia[campo] })
    delete aLaVista[campo]
    if (cabe(aLaVista) || campo === CRECEN.at(-1)) apretado = await apretar(await escribir(aparte))
  }
  return apretado ? { ...aLaVista, apretado: Bytes.fromUint8Array(apretado) } : aLaVista
}

export async function escribir(copia: Partial<RespaldoRutina>): Promise<string[]> {
  const trozos: string[] = []
  for (const [campo, valor] of Object.entries(copia)) {
    if (valor === undefined) continue
    const esMapa = typeof valor === 'object' && !Array.isArray(valor)
    const texto = esMapa ? await escribirARatos(valor) : [JSON.stringify(valor)]
    trozos.push(`${trozos.length ? ',' : '{'}"${campo}":`)
    for (const trozo of texto) trozos.push(trozo)
  }
  return [...trozos, '}']
}

export async function deLoGuardado({ apretado, ...aLaVista }: CopiaGuardada): Promise<RespaldoRutina> {
  if (!apretado) return aLaVista as RespaldoRutina
  return { ...JSON.parse(await soltar(apretado.toUint8Array())), ...aLaVista }
}

export function cabe(documento: object, ocupado = 0): boolean {
  const cuenta = { octetos: ocupado, entradas: 0 }
  contar(documento, cuenta, false)
  return cuenta.octetos < OCTETOS && cuenta.entradas < ENTRADAS
}

/** Como cuenta Firestore. Cada valor suelto entra en dos índices; cada cosa de una lista, en uno. */
function contar(valor: unknown, cuenta: { octetos: number; entradas: number }, enLista: boolean) {
  if (typeof valor === 'object' && valor !== null) {
    cuenta.octetos += 32
    const esLista = Array.isArray(valor)
    for (const campo in valor) {
      const dentro = (valor as Record<string, unknown>)[campo]
      if (dentro === undefined) continue
      if (!esLista) cuenta.octetos += octetosDe(campo)
      else if (!enLista) cuenta.entradas++
      contar(dentro, cuenta, enLista || esLista)
    }
    return
  }
  cuenta.octetos += typeof valor === 'string' ? octetosDe(valor) : 8
  if (!enLista) cuenta.entradas += 2
}

/** Como mucho: una letra con tilde ocupa dos, y un emoji cuatro. */
function octetosDe(texto: string): number {
  let octetos = texto.length + 1
  for (let i = 0; i < texto.length; i++) if (texto.charCodeAt(i) > 127) octetos += 2
  return octetos
}
