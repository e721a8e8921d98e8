import { useEffect, useSyncExternalStore } from 'react'
import type { Carga } from './carga.ts'

/**
 * Lo que el servidor respondió, recordado un rato: `const perfilDe = pregunta(traerPerfil, { dura: 15_000 })`. Quienes
 * preguntan lo mismo a la vez comparten la respuesta, y las pantallas la siguen con `usarPregunta(perfilDe, uid)`.
 * Al cambiar de cuenta se olvida todo.
 */
export interface Pregunta<A extends string[], T> {
  (...de: A): Promise<T>
  /** Lo mismo, cuando también vale lo que se respondió hace más, o hace menos: con 0 se pregunta otra vez. */
  conVigencia(dura: number): (...de: A) => Promise<T>
  /** Lo recordado ya no vale: quien lo tenga a la vista lo pide otra vez, sin dejar de verlo. */
  olvidar(...de: A | []): void
  /** Lo que ya se sabe sin preguntar. */
  poner(valor: T, ...de: A): void
  /** Se ve ya lo nuevo mientras se guarda; si no se puede guardar, vuelve lo de antes y falla. */
  mientras<G>(guardando: Promise<G>, valor: T, ...de: A): Promise<G>
  /** Para `usarPregunta`. */
  carga(...de: A): Carga<T>
  escuchar(avisar: () => void): () => void
  pendiente(...de: A): boolean
}

interface Respuesta<T> {
  /** Cuándo se preguntó; sin hora, hay que preguntar otra vez. */
  en?: number
  promesa?: Promise<T>
  carga: Carga<T>
}

const CARGANDO = { fase: 'cargando' } as const
const vaciar = new Set<() => void>()

/** Lo que se respondió a una persona no es para la siguiente. */
export function vaciarPreguntas() {
  for (const vaciarUna of vaciar) vaciarUna()
}

export function pregunta<A extends string[], T>(
  traer: (...de: A) => Promise<T>,
  { dura }: { dura: number },
): Pregunta<A, T> {
  const respuestas = new Map<string, Respuesta<T>>()
  const oyentes = new Set<() => void>()
  const claveDe = (de: string[]) => de.join('\n')
  const avisar = () => {
    for (const oyente of [...oyentes]) oyente()
  }
  const poner = (clave: string, respuesta: Respuesta<T>) => {
    respuestas.set(clave, respuesta)
    avisar()
  }
  vaciar.add(() => {
    respuestas.clear()
    avisar()
  })

  function preguntar(de: A, dura: number): Promise<T> {
    const clave = claveDe(de)
    const sabida = respuestas.get(clave)
    if (sabida?.promesa && Date.now() - (sabida.en ?? -Infinity) < dura) return sabida.promesa

    const promesa = traer(...de)
    const esta: Respuesta<T> = {
      en: Date.now(),
      promesa,
      carga: sabida?.carga.fase === 'lista' ? sabida.carga : CARGANDO,
    }
    // Lo que llega cuando ya se cambió o se olvidó no pisa lo nuevo.
    const anotar = (respuesta: Respuesta<T>) => respuestas.get(clave) === esta && poner(clave, respuesta)
    promesa.then(
      valor => anotar({ ...esta, carga: { fase: 'lista', valor } }),
      // Lo que ya se veía sigue: no haber podido preguntar no lo cambia.
      error =>
        anotar({ en: esta.en, carga: esta.carga.fase === 'lista' ? esta.carga : { fase: 'fallo', error } }),
    )
    if (sabida?.carga === esta.carga) respuestas.set(clave, esta)
    else poner(clave, esta)
    return promesa
  }

  const saber = (valor: T): Respuesta<T> => ({
    en: Date.now(),
    promesa: Promise.resolve(valor),
    carga: { fase: 'lista', valor },
  })

  const preguntarAhora = (...de: A) => preguntar(de, dura)
  return Object.assign(preguntarAhora, {
    conVigencia:
      (dura: number) =>
      (...de: A) =>
        preguntar(de, dura),
    olvidar(...de: A | []) {
      const claves = de.length ? [claveDe(de)] : [...respuestas.keys()]
      for (const clave of claves) {
        const sabida = respuestas.get(clave)
        if (sabida) respuestas.set(clave, { carga: sabida.carga })
      }
      avisar()
    },
    poner: (valor: T, ...de: A) => poner(claveDe(de), saber(valor)),
    async mientras<G>(guardando: Promise<G>, valor: T, ...de: A) {
      const clave = claveDe(de)
      const antes = respuestas.get(clave)
      const nueva = saber(valor)
      poner(clave, nueva)
      try {
        return await guardando
      } catch (fallo) {
        if (respuestas.get(clave) === nueva) poner(clave, antes ?? { carga: CARGANDO })
        throw fallo
      }
    },
    carga: (...de: A) => respuestas.get(claveDe(de))?.carga ?? CARGANDO,
    escuchar(oyente: () => void) {
      oyentes.add(oyente)
      return () => void oyentes.delete(oyente)
    },
    pendiente: (...de: A) => respuestas.get(claveDe(de))?.en === undefined,
  })
}

/** Lo que se sabe de esa pregunta, al día mientras la pantalla esté abierta. Mientras falte un dato, no pregunta. */
export function usarPregunta<A extends string[], T>(
  de: Pregunta<A, T>,
  ...datos: { [N in keyof A]: A[N] | undefined }
): Carga<T> & { repetir(): void } {
  const a = datos.includes(undefined as never) ? undefined : (datos as unknown as A)
  const carga = useSyncExternalStore(de.escuchar, () => (a ? de.carga(...a) : CARGANDO))
  const pendiente = useSyncExternalStore(de.escuchar, () => a !== undefined && de.pendiente(...a))

  // Se pregunta después de pintar: lo que se olvida porque alguien salió de su cuenta ya no está en la pantalla.
  // biome-ignore lint/correctness/useExhaustiveDependencies: los datos son textos, y la lista es otra cada vez.
  useEffect(() => {
    if (a) de(...a).catch(() => {})
  }, [de, pendiente, ...datos])

  return { ...carga, repetir: () => a && de.olvidar(...a) }
}
