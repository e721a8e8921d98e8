import { useCallback, useEffect, useMemo, useSyncExternalStore } from 'react'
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
  /**
   * Se ve ya cómo queda, mientras se guarda; si no se puede guardar, vuelve lo de antes y falla. El cambio se hace sobre
   * lo que haya en cada momento, puede que más de una vez; al final recibe lo que respondió quien guardaba.
   */
  mientras<G>(guardando: Promise<G>, cambio: (valor: T, guardado?: G) => T, ...de: A): Promise<G>
  /** Lo que se sabe ahora. */
  sabida(...de: A): Sabida<T>
  escuchar(avisar: () => void): () => void
}

export interface Sabida<T> {
  carga: Carga<T>
  /** Cuándo se preguntó, y después cuándo se respondió; sin hora, hay que preguntar otra vez. */
  en?: number
  /** Está de camino una respuesta más nueva. */
  trayendo: boolean
  /** No se pudo preguntar la última vez: si hay algo, es lo de antes. */
  perdida: boolean
}

interface Respuesta<T> extends Sabida<T> {
  promesa?: Promise<T>
  /** Lo que se respondió, sin lo que se está guardando. */
  dicha: Carga<T>
  cambios: ((valor: T) => T)[]
}

const CARGANDO = { fase: 'cargando' } as const
const NADA = { carga: CARGANDO, dicha: CARGANDO, cambios: [], trayendo: false, perdida: false }
const SIN_PREGUNTAR = { en: undefined, promesa: undefined, trayendo: false }
const vaciar = new Set<() => void>()
const refrescar = new Set<() => void>()

/** Lo que se respondió a una persona no es para la siguiente. */
export function vaciarPreguntas() {
  for (const vaciarUna of vaciar) vaciarUna()
}

/** Lo que está a la vista se pregunta otra vez, sin dejar de verse. */
export function refrescarPreguntas() {
  for (const refrescarUna of refrescar) refrescarUna()
}

export function pregunta<A extends string[], T>(
  traer: (...de: A) => Promise<T>,
  { dura }: { dura: number },
): Pregunta<A, T> {
  const respuestas = new Map<string, Respuesta<T>>()
  const oyentes = new Set<() => void>()
  const claveDe = (de: string[]) => de.join('\n')
  const leer = (clave: string): Respuesta<T> => respuestas.get(clave) ?? NADA
  const avisar = () => {
    for (const oyente of [...oyentes]) oyente()
  }

  function anotar(clave: string, novedad: Partial<Respuesta<T>>) {
    const nueva = { ...leer(clave), ...novedad }
    const { dicha, cambios } = nueva
    nueva.carga = cambios.length
      ? cambiada(dicha, valor => cambios.reduce((v, cambio) => cambio(v), valor))
      : dicha
    respuestas.set(clave, nueva)
    avisar()
  }

  vaciar.add(() => {
    respuestas.clear()
    avisar()
  })

  function preguntar(de: A, dura: number): Promise<T> {
    const clave = claveDe(de)
    const { promesa: anterior, en = -Infinity, dicha } = leer(clave)
    if (anterior && Date.now() - en < dura) return anterior

    const promesa = traer(...de)
    const seSabia = dicha.fase === 'lista'
    // Lo que llega cuando ya se cambió o se olvidó no pisa lo nuevo.
    const alLlegar = (novedad: Partial<Respuesta<T>>) =>
      leer(clave).promesa === promesa && anotar(clave, { trayendo: false, ...novedad })
    promesa.then(
      valor => alLlegar({ dicha: { fase: 'lista', valor }, en: Date.now() }),
      error =>
        alLlegar({ promesa: undefined, perdida: true, ...(!seSabia && { dicha: { fase: 'fallo', error } }) }),
    )
    anotar(clave, {
      promesa,
      en: Date.now(),
      trayendo: true,
      perdida: false,
      dicha: seSabia ? dicha : CARGANDO,
    })
    return promesa
  }

  const respondida = (valor: T): Partial<Respuesta<T>> => ({
    promesa: Promise.resolve(valor),
    en: Date.now(),
    trayendo: false,
    perdida: false,
    dicha: { fase: 'lista', valor },
  })

  const esta = Object.assign((...de: A) => preguntar(de, dura), {
    conVigencia:
      (dura: number) =>
      (...de: A) =>
        preguntar(de, dura),
    olvidar(...de: A | []) {
      const claves = de.length ? [claveDe(de)] : [...respuestas.keys()]
      for (const clave of claves) anotar(clave, SIN_PREGUNTAR)
    },
    poner: (valor: T, ...de: A) => anotar(claveDe(de), respondida(valor)),
    async mientras<G>(guardando: Promise<G>, cambio: (valor: T, guardado?: G) => T, ...de: A) {
      const clave = claveDe(de)
      const este = (valor: T) => cambio(valor)
      const acabar = (novedad?: Partial<Respuesta<T>>) =>
        anotar(clave, { ...novedad, cambios: leer(clave).cambios.filter(otro => otro !== este) })
      anotar(clave, { cambios: [...leer(clave).cambios, este] })
      try {
        const guardado = await guardando
        const { dicha } = leer(clave)
        // Lo que viniera de camino se preguntó antes de guardar.
        acabar(dicha.fase === 'lista' ? respondida(cambio(dicha.valor, guardado)) : SIN_PREGUNTAR)
        return guardado
      } catch (fallo) {
        acabar()
        throw fallo
      }
    },
    sabida: (...de: A) => leer(claveDe(de)),
    escuchar(oyente: () => void) {
      oyentes.add(oyente)
      return () => void oyentes.delete(oyente)
    },
  })
  refrescar.add(() => esta.olvidar())
  return esta
}

const cambiada = <T>(carga: Carga<T>, cambio: (valor: T) => T): Carga<T> =>
  carga.fase === 'lista' ? { fase: 'lista', valor: cambio(carga.valor) } : carga

/** Lo que se sabe de esa pregunta, al día mientras la pantalla esté abierta. Mientras falte un dato, no pregunta. */
export function usarPregunta<A extends string[], T>(
  de: Pregunta<A, T>,
  ...datos: { [N in keyof A]: A[N] | undefined }
) {
  const todos = datos.includes(undefined as never) ? undefined : (datos as unknown as A)
  // biome-ignore lint/correctness/useExhaustiveDependencies: los datos son textos, y la lista es otra cada vez.
  const a = useMemo(() => todos, datos)
  const { carga, en, trayendo, perdida } = useSyncExternalStore<Sabida<T>>(de.escuchar, () =>
    a ? de.sabida(...a) : NADA,
  )

  const preguntar = useCallback(() => void (a && de(...a).catch(() => {})), [de, a])
  useEffect(preguntar, [preguntar])
  // Lo que se olvida se pide después de pintar: si fue porque alguien salió, la pantalla que lo enseñaba ya no está.
  const olvidada = en === undefined
  useEffect(() => {
    if (olvidada && a && de.sabida(...a).en === undefined) preguntar()
  }, [olvidada, de, a, preguntar])

  const repetir = useCallback(() => void (a && de.olvidar(...a)), [de, a])
  return { ...carga, trayendo, perdida, repetir }
}
