import { avisarUnRato } from '../../salas/enSala/avisos.ts'
import { enSala, poner } from '../../salas/enSala/estado.ts'
import { escucharGustos, type Gusto } from '../../salas/gustos.ts'
import { usarGustos } from './gustos.ts'

const SUBE_MS = 1500
const SE_DICE_MS = 4000

let ultimo = 0

/** Cuenta los de esta reunión y enseña los que llegan. De quien bloqueé, ni se ve ni se avisa. */
export function seguirGustos(canal: string, sesion: number, bloqueados: () => string[]): () => void {
  let vistos: Set<string> | undefined
  const soltar = escucharGustos(canal, sesion, lista => {
    // Los que ya había al llegar no son noticia.
    const nuevos = vistos ? lista.filter(gusto => !vistos?.has(clave(gusto))) : []
    vistos = new Set([...(vistos ?? []), ...lista.map(clave)])
    usarGustos.setState({ lista })
    for (const gusto of nuevos) if (!bloqueados().includes(gusto.de)) llega(gusto)
  })
  return () => {
    soltar()
    usarGustos.setState({ lista: [], suben: [] })
  }
}

const clave = ({ de, a }: Gusto) => `${de}_${a}`

function llega({ de, a }: Gusto) {
  const id = ++ultimo
  usarGustos.setState(({ suben }) => ({ suben: [...suben, { id, a }] }))
  setTimeout(
    () => usarGustos.setState(({ suben }) => ({ suben: suben.filter(uno => uno.id !== id) })),
    SUBE_MS,
  )
  const { yo, gente } = enSala.getState()
  if (a !== yo.uid) return
  poner({ leGusto: gente.find(({ uid }) => uid === de)?.nombre ?? '' })
  avisarUnRato('gusto', SE_DICE_MS)
}
