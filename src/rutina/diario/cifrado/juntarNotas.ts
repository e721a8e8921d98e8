import type { NotaDiario } from '../../../documento/tipos.ts'
import { huella } from '../../../shell/huella.ts'

/** Cómo estaba cada nota de este aparato la última vez que se subió. */
export type Vistas = Record<string, number>

export function comoEstan(notas: NotaDiario[]): Vistas {
  return Object.fromEntries(notas.map(nota => [nota.id, huella(JSON.stringify(nota))]))
}

/**
 * Lo que ha de quedar en la copia. De ella no se va nada que la persona no haya borrado: un aparato vacío, o uno que
 * nunca tuvo esas notas, no se las lleva. Si una está distinta en los dos sitios, vale la que se cambió aquí; si aquí
 * sigue como se subió, es que la cambió otro aparato.
 */
export function juntarNotas(
  aqui: NotaDiario[],
  copia: NotaDiario[],
  vistas: Vistas,
  borradas: string[],
): NotaDiario[] {
  const enLaCopia = new Map(copia.map(nota => [nota.id, nota]))
  const deAqui = new Set(aqui.map(({ id }) => id))
  const estaban = comoEstan(aqui)
  return [
    ...aqui.map(nota => (estaban[nota.id] === vistas[nota.id] && enLaCopia.get(nota.id)) || nota),
    ...copia.filter(({ id }) => !deAqui.has(id) && !borradas.includes(id)),
  ].sort(porMomento)
}

export const porMomento = (una: NotaDiario, otra: NotaDiario) => otra.momento - una.momento
