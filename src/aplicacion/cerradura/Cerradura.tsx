import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { PantallaCerradura } from './PantallaCerradura.tsx'
import { abrirPuerta } from './puerta.ts'

/** La alarma que suena va delante: el código la espera. */
export function Cerradura() {
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  if (suena) return null
  return (
    <PantallaCerradura
      onAbrir={abrirPuerta}
      pie="Si lo olvidas, se borra desinstalando la app — y con ella todo lo que has escrito. Elige uno que no se te vaya."
    />
  )
}
