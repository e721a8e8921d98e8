/** Una entrada en una sala, que se puede dejar a medias. */
export interface Entrada {
  canal: string
  dejar: () => void
  /** Espera algo sólo mientras se quiera entrar; si no, falla con «ya-no», y lo que se esperaba acaba por su cuenta. */
  siSigue: <T>(espera: T | Promise<T>) => Promise<T>
}

export function nuevaEntrada(canal: string, sigueQueriendo: () => boolean): Entrada {
  let dejar = () => {}
  const dejada = new Promise<never>((_, fallar) => {
    dejar = () => fallar(new Error('ya-no'))
  })
  // Se puede dejar cuando nadie la está esperando.
  dejada.catch(() => {})
  return {
    canal,
    dejar,
    async siSigue(espera) {
      const dado = await Promise.race([dejada, espera])
      if (!sigueQueriendo()) throw new Error('ya-no')
      return dado
    },
  }
}
