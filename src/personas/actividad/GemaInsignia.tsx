import { insigniaDeDias } from './insignias.ts'
import { Piedra } from './Piedra.tsx'

/** La piedra que se alcanza con esos días, y los días que pide. */
export function GemaInsignia({ dias }: { dias?: number }) {
  const insignia = insigniaDeDias(dias)
  if (!insignia) return null
  return (
    <figure className="grid w-20 justify-items-center gap-1 py-1">
      <Piedra piedra={insignia} className="size-20" />
      <figcaption className="font-medio">{insignia.dias}</figcaption>
    </figure>
  )
}
