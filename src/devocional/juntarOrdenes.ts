import type { EntradaOrden, OrdenLectura } from './orden.ts'
import { deLaRueda, reanclar } from './rueda.ts'

/**
 * Lo que alguien hizo a partir de `leido`, puesto sobre lo que otros guardaron entretanto: a quién añadieron o quitaron,
 * qué cuentas enlazaron y quién comenta hoy.
 */
export function juntarOrdenes(
  mio: OrdenLectura,
  leido: OrdenLectura | null,
  actual: OrdenLectura,
  hoy: string,
): OrdenLectura {
  const lista = juntarListas(mio.lista, leido?.lista ?? [], actual.lista)
  const tocaEn = (orden: OrdenLectura | null) => orden && deLaRueda(orden, hoy)?.id
  const manda = tocaEn(mio) === tocaEn(leido) ? actual : mio
  // El cambio de un día se guarda por su cuenta (`cambiarComentaristaHoy`), y el guardado es el bueno.
  return { lista, ancla: reanclar(manda, lista, hoy), cambio: actual.cambio }
}

function juntarListas(mia: EntradaOrden[], leida: EntradaOrden[], actual: EntradaOrden[]): EntradaOrden[] {
  const [enMia, enLeida, enActual] = [mia, leida, actual].map(porId)
  const seguimos = mia.filter(({ id }) => enActual.has(id) || !enLeida.has(id))
  const añadidas = actual.filter(({ id }) => !enLeida.has(id) && !enMia.has(id))
  const todas = [...seguimos, ...añadidas].map(entrada => {
    const intacta = entrada.uid === enLeida.get(entrada.id)?.uid
    return intacta ? { ...entrada, uid: enActual.get(entrada.id)?.uid } : entrada
  })
  // Dos teléfonos pueden enlazar a la vez a la misma persona: uno a su nombre, y otro a una entrada nueva.
  const primera = (uid: string) => todas.find(entrada => entrada.uid === uid)
  return todas.filter(entrada => enLeida.has(entrada.id) || !entrada.uid || primera(entrada.uid) === entrada)
}

const porId = (lista: EntradaOrden[]) => new Map(lista.map(entrada => [entrada.id, entrada]))
