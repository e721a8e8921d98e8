import type { DiaDevocional, TrozoDeLectura } from './dias.ts'

/** Una parte de un día, como se ofrece a quien lo lee por su cuenta. */
export interface SeccionDevocional {
  id: string
  titulo: string
  trozos: TrozoDeLectura[]
}

const TITULO_APRENDI = 'Lo que aprendí hoy'

/** La reflexión, cada capítulo de la Biblia y, si lo hay, lo que se aprendió. */
export function seccionesDe({ trozos, aprendi }: DiaDevocional): SeccionDevocional[] {
  const capitulos = new Map<string, TrozoDeLectura[]>()
  for (const trozo of trozos) {
    if (trozo.tipo !== 'pasaje') continue
    const capitulo = trozo.ref.replace(/:\d.*/s, '')
    capitulos.set(capitulo, [...(capitulos.get(capitulo) ?? []), trozo])
  }
  const secciones: SeccionDevocional[] = [
    { id: 'devocional', titulo: 'Devocional', trozos: trozos.filter(({ tipo }) => tipo !== 'pasaje') },
    ...[...capitulos].map(([capitulo, trozos]) => ({ id: capitulo, titulo: capitulo, trozos })),
  ]
  if (aprendi) {
    const trozo: TrozoDeLectura = { tipo: 'recordatorio', ref: TITULO_APRENDI, texto: sinTitulo(aprendi) }
    secciones.push({ id: 'aprendi', titulo: TITULO_APRENDI, trozos: [trozo] })
  }
  // De un día con sólo pasajes no se ofrece una página vacía.
  const conTexto = secciones.filter(({ trozos }) => trozos.length > 0)
  return conTexto.length > 0 ? conTexto : secciones
}

/** Sin el «*Lo que aprendí hoy:*» con que suele venir. */
const sinTitulo = (aprendi: string) =>
  aprendi.replace(/^\s*[*_]*\s*lo que aprend[ií] hoy\s*[*_]*\s*:?\s*[*_]*/i, '').trim()
