import { legible, recortar } from './textos.ts'

/**
 * La forma de un documento que viaja, dicha una vez: qué campos lleva y cuánto cabe en cada uno.
 *
 *     export const NOTA = forma({ ...FIRMA, texto: texto(2000), momento: numero })
 *     export type NotaMuro = De<typeof NOTA>
 *     NOTA.leer(documento.data())   NOTA.escribir(nota)
 *
 * Cualquier aparato pudo escribir lo que se lee: lo que no es de su clase se lee como si faltara. Al escribir se recorta
 * lo que no cabe. Los mismos topes están en `firestore.rules`, y `formas.base.test.ts` mira que concuerden: una forma
 * nueva tiene allí su renglón.
 */
export interface Campo<T> {
  leer(valor: unknown): T
  escribir(valor: T): unknown
  /** Lo más largo que cabe. */
  lleno: T
}

// biome-ignore lint/suspicious/noExplicitAny: un campo de lo que sea.
type Campos = Record<string, Campo<any>>
type Valores<C extends Campos> = { [N in keyof C]: C[N] extends Campo<infer T> ? T : never }
/** Lo que puede faltar, puede también no decirse. */
type PuedenFaltar<V> = { [N in keyof V]: undefined extends V[N] ? N : never }[keyof V]
type Registro<V> = Omit<V, PuedenFaltar<V>> & Partial<Pick<V, PuedenFaltar<V>>>

export interface Forma<R> {
  leer(datos: Record<string, unknown> | undefined): R
  /** Sin los campos que faltan. */
  escribir(registro: R): Record<string, unknown>
  lleno: R
}
export type De<F> = F extends Forma<infer R> ? { [N in keyof R]: R[N] } : never

export function forma<C extends Campos>(campos: C): Forma<Registro<Valores<C>>> {
  const deCadaUno = (valorDe: (campo: C[string], nombre: string) => unknown) =>
    Object.fromEntries(
      Object.entries(campos)
        .map(([nombre, campo]) => [nombre, valorDe(campo as C[string], nombre)])
        .filter(([, valor]) => valor !== undefined),
    )
  return {
    leer: (datos = {}) => deCadaUno((campo, nombre) => campo.leer(datos[nombre])) as never,
    escribir: registro =>
      deCadaUno((campo, nombre) => campo.escribir((registro as Record<string, unknown>)[nombre])),
    lleno: deCadaUno(({ lleno }) => lleno) as never,
  }
}

/**
 * Un mapa que se mira con nombres que vienen de fuera: sólo responde lo que tiene. De un objeto cualquiera, «constructor» también
 * sale.
 */
export const mapaDe = <T>(entradas: Iterable<readonly [string, T]>): Record<string, T> =>
  Object.assign(Object.create(null), Object.fromEntries(entradas))

/** Si falta, está vacío. */
export const texto = (largo: number): Campo<string> => ({
  leer: valor => (typeof valor === 'string' ? legible(valor) : ''),
  escribir: valor => recortar(valor, largo),
  lleno: '€'.repeat(largo),
})

/** Puede faltar, y vacío no se guarda. */
export const textoSiHay = (largo: number): Campo<string | undefined> => ({
  leer: valor => (typeof valor === 'string' && legible(valor)) || undefined,
  escribir: valor => recortar(valor?.trim() ?? '', largo) || undefined,
  lleno: '€'.repeat(largo),
})

const esNumero = (valor: unknown): valor is number => Number.isFinite(valor)

/** Si falta, es 0. */
export const numero: Campo<number> = {
  leer: valor => (esNumero(valor) ? valor : 0),
  escribir: valor => valor,
  lleno: 1_700_000_000_000,
}

export const numeroSiHay: Campo<number | undefined> = {
  ...numero,
  leer: valor => (esNumero(valor) ? valor : undefined),
}

const CIFRA_MAX = 999_999
const esCifra = (valor: unknown): valor is number => esNumero(valor) && valor >= 0 && valor <= CIFRA_MAX

/** Cuántas veces, cuántos días: lo que se enseña como cifra. Si falta, es 0. */
export const cifra: Campo<number> = {
  leer: valor => (esCifra(valor) ? valor : 0),
  escribir: valor => (valor > 0 ? Math.min(valor, CIFRA_MAX) : 0),
  lleno: CIFRA_MAX,
}

export const cifraSiHay: Campo<number | undefined> = {
  leer: valor => (esCifra(valor) ? valor : undefined),
  escribir: valor => (valor === undefined ? undefined : cifra.escribir(valor)),
  lleno: CIFRA_MAX,
}

/** Uno de esos; si falta, o es de una versión más nueva, el primero. */
export const unoDe = <V extends string>(...valores: [V, ...V[]]): Campo<V> => ({
  leer: valor => valores.find(otro => otro === valor) ?? valores[0],
  escribir: valor => valor,
  lleno: valores.reduce((largo, otro) => (otro.length > largo.length ? otro : largo)),
})

/** Si falta, es lo que se diga. */
export const siNo = (siFalta: boolean): Campo<boolean> => ({
  leer: valor => (typeof valor === 'boolean' ? valor : siFalta),
  escribir: valor => valor,
  lleno: !siFalta,
})

export const textos = (cuantos: number, largo: number): Campo<string[]> => ({
  leer: valor => (Array.isArray(valor) ? valor.filter(uno => typeof uno === 'string') : []),
  escribir: valor => valor.slice(0, cuantos).map(uno => recortar(uno, largo)),
  lleno: Array(cuantos).fill('€'.repeat(largo)),
})

export const numeros = (cuantos: number): Campo<number[]> => ({
  leer: valor => (Array.isArray(valor) ? valor.filter(esNumero) : []),
  escribir: valor => valor.slice(0, cuantos),
  lleno: Array.from({ length: cuantos }, (_, i) => i),
})
