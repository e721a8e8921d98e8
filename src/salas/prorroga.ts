import { ahoraServidor } from '../nube/reloj.ts'
import { cambiarSala } from './cambiarSala.ts'
import { limiteDelComentario } from './limite.ts'

/** Lo más que se alarga un comentario, en minutos. */
const MAXIMO = 120

/**
 * Da más minutos, o menos, para comentar el turno que empezó en `lectura`. Si ya se había acabado el tiempo, cuentan
 * desde ahora. Devuelve cuántos van.
 */
export function prorrogarComentario(canal: string, lectura: number, minutos: number): Promise<number> {
  return cambiarSala(canal, (sala, transaccion, documento) => {
    const anterior = sala?.prorroga?.lectura === lectura ? sala.prorroga : undefined
    const limite = limiteDelComentario(lectura, sala?.campana, anterior)
    const ahora = ahoraServidor()
    const seAcabo = ahora >= limite.hasta
    const van = (seAcabo ? 0 : limite.prorroga) + Math.round(minutos)
    const total = Math.min(MAXIMO, Math.max(0, van))
    const desde = seAcabo ? ahora : anterior?.desde
    transaccion.update(documento, { prorroga: { lectura, minutos: total, desde } })
    return total
  })
}
