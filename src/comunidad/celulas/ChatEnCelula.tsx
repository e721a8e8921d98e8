import { ChatConHermano } from '../../personas/privados/ChatConHermano.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import type { Celula } from './registros.ts'

interface Props {
  celula: Celula
  /** El líder, si escribe uno de los suyos; si escribe el líder, uno de ellos. */
  con: string
  onCerrar: () => void
}

/** Lo que se escriben a solas el líder y uno de los suyos, aunque no sean amigos. */
export function ChatEnCelula({ celula: { id, nombres }, con, onCerrar }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  if (!yo) return null
  const otro = { uid: con, nombre: nombres[con] || 'Hermano' }
  return <ChatConHermano yo={yo} otro={otro} celula={id} onCerrar={onCerrar} />
}
