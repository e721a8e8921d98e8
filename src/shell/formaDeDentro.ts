import { type Campo, type Forma, forma, mapaDe, numero } from './forma.ts'

/** Los campos que llevan dentro otra forma, y los que sólo usan algunos documentos. */

/** La forma de lo que no es un documento, sino un dato de otro. */
export const parte = forma

/** Un registro entero; si falta, cada dato es el que sería si faltara él. */
export const registro = <R extends object>(suya: Forma<R>): Campo<R> => ({
  leer: valor => suya.leer(Object(valor)),
  escribir: valor => suya.escribir(valor),
  lleno: suya.lleno,
})

/** Puede faltar. A medias no dice nada: si algo de él no es de su clase, es como si no estuviera. */
export const registroSiHay = <R extends object>(
  suya: Forma<R>,
  vale = (leido: R, datos: R) => campos(suya.lleno).every(campo => Object.is(leido[campo], datos[campo])),
): Campo<R | undefined> => ({
  leer(valor) {
    const datos = Object(valor)
    const leido = suya.leer(datos)
    return vale(leido, datos) ? leido : undefined
  },
  escribir: valor => valor && suya.escribir(valor),
  lleno: suya.lleno,
})

const campos = <R extends object>(registro: R) => Object.keys(registro) as (keyof R)[]

/** Lo que, si falta, es null y así se escribe. */
export const oNinguno = <T>(suyo: Campo<T | undefined>): Campo<T | null> => ({
  leer: valor => suyo.leer(valor) ?? null,
  escribir: valor => suyo.escribir(valor ?? undefined) ?? null,
  lleno: suyo.lleno ?? null,
})

/** El que está dañado guarda su sitio, vacío. */
export const registros = <R extends object>(cuantos: number, suya: Forma<R>): Campo<R[]> => ({
  leer: valor => (Array.isArray(valor) ? valor.map(uno => suya.leer(Object(uno))) : []),
  escribir: valor => valor.slice(0, cuantos).map(suya.escribir),
  lleno: Array(cuantos).fill(suya.lleno),
})

/** Si falta, es 0. */
export const entero: Campo<number> = {
  ...numero,
  leer: valor => (Number.isInteger(valor) ? (valor as number) : 0),
}

export const enteroSiHay: Campo<number | undefined> = {
  ...entero,
  leer: valor => (Number.isInteger(valor) ? (valor as number) : undefined),
}

/** Si falta, el menor. */
export const enteroEntre = (minimo: number, maximo: number): Campo<number> => ({
  leer: valor => (Number.isInteger(valor) ? Math.min(maximo, Math.max(minimo, valor as number)) : minimo),
  escribir: valor => valor,
  lleno: maximo,
})

/** Lo que sólo se dice cuando es verdad. */
export const siEsCierto: Campo<true | undefined> = {
  leer: valor => valor === true || undefined,
  escribir: valor => valor || undefined,
  lleno: true,
}

export const siNoSiHay: Campo<boolean | undefined> = {
  leer: valor => (typeof valor === 'boolean' ? valor : undefined),
  escribir: valor => valor,
  lleno: true,
}

/** Uno de esos, o nada. */
export const unoSiHay = <V extends string>(...valores: [V, ...V[]]): Campo<V | undefined> => ({
  leer: valor => valores.find(otro => otro === valor),
  escribir: valor => valor,
  lleno: valores[0],
})

/** Lo mismo de cada uno, por su nombre: los puntos de cada jugador. Lo que no es de su clase no está. */
export const deCadaUno = <T>(suyo: Campo<T | undefined>): Campo<Record<string, T>> => ({
  leer: valor =>
    mapaDe(
      Object.entries(Object(valor)).flatMap(([nombre, uno]) => {
        const leido = suyo.leer(uno)
        return leido === undefined ? [] : [[nombre, leido] as const]
      }),
    ),
  escribir: valor =>
    Object.fromEntries(Object.entries(valor).map(([nombre, uno]) => [nombre, suyo.escribir(uno)])),
  lleno: {},
})
