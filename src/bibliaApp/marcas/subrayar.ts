import type { MarcaBiblia } from '../../documento/tipos.ts'
import { publicarActividad, retirarResaltosDe } from '../../personas/actividad/publicar.ts'
import type { IdSubrayado } from '../../shell/subrayado/colores.ts'
import { avisarBiblia } from '../../shell/uso.ts'
import { cambiarBiblia, leerBiblia } from '../cambiarBiblia.ts'
import type { Unidos } from '../texto/versos.ts'
import { conColor, esDe } from './marcas.ts'

/** Versículos de un capítulo, en orden, con lo que los hermanos leerán de ellos. */
export interface Versos {
  cod: string
  cap: number
  versos: readonly number[]
  /** Los que la traducción une en ese capítulo. */
  unidos?: readonly Unidos[]
  ref: string
  texto: string
}

/** Cómo se llaman entre lo que se cuenta a los hermanos. */
export const claveDe = ({ cod, cap, versos }: Pick<Versos, 'cod' | 'cap' | 'versos'>) =>
  `${cod}-${cap}-${versos.join('_')}`

/** Quedan en su Biblia de ese color, se subrayen desde donde se subrayen, y los hermanos lo ven. */
export function subrayar(versos: Versos, color: IdSubrayado, momento = Date.now()) {
  const { ref, texto } = versos
  cambiarBiblia(biblia => ({ ...biblia, marcas: conColor(biblia.marcas, versos, color, momento) }))
  avisarBiblia('marca')
  retirarResaltosDe(versos.cod, versos.cap, versos.versos)
  publicarActividad('resalto', claveDe(versos), { ref, texto, color, fuente: 'biblia' })
}

export function quitarSubrayado(versos: Omit<Versos, 'ref' | 'texto'>) {
  cambiarBiblia(biblia => ({ ...biblia, marcas: conColor(biblia.marcas, versos) }))
  retirarResaltosDe(versos.cod, versos.cap, versos.versos)
}

/** La que tiene ahora ese versículo. */
export const marcaDe = (verso: Pick<MarcaBiblia, 'cod' | 'cap' | 'v'>) =>
  leerBiblia().marcas.find(esDe(verso))
