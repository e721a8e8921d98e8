import { useMemo, useState } from 'react'
import { pedirParaElPanel } from '../../pedir.ts'

type Minis = Record<string, string>
const JUNTAR_MS = 150
const CABEN = 30

/** Las que se piden casi a la vez van juntas, y cada una se pide una vez, salvo que no llegara. */
export function porTandas(pedir: (ids: string[]) => Promise<Minis>, alLlegar: (minis: Minis) => void) {
  const pedidas = new Set<string>()
  const esperan = new Set<string>()
  let reloj: ReturnType<typeof setTimeout> | undefined

  function mandar() {
    const ids = [...esperan].slice(0, CABEN)
    for (const id of ids) esperan.delete(id)
    reloj = esperan.size > 0 ? setTimeout(mandar, JUNTAR_MS) : undefined
    pedir(ids).then(alLlegar, () => {
      for (const id of ids) pedidas.delete(id)
    })
  }

  return (id: string) => {
    if (pedidas.has(id)) return
    pedidas.add(id)
    esperan.add(id)
    if (!reloj) reloj = setTimeout(mandar, JUNTAR_MS)
  }
}

/** Las que se conocen, y cómo pedir otra. */
export function usarMiniaturas() {
  const [minis, setMinis] = useState<Minis>({})
  const pedirMini = useMemo(
    () =>
      porTandas(
        async ids => (await pedirParaElPanel('/biblioteca/miniaturas', { ids })).minis,
        nuevas => setMinis(minis => ({ ...minis, ...nuevas })),
      ),
    [],
  )
  return { minis, pedirMini }
}
