export const REDES_CAMPANA = [
  { id: 'instagram', nombre: 'Instagram' },
  { id: 'facebook', nombre: 'Facebook' },
  { id: 'youtube', nombre: 'YouTube' },
  { id: 'tiktok', nombre: 'TikTok' },
]

const ESTADOS: Record<string, [texto: string, color: string]> = {
  publicada: ['✓ publicada', 'text-logro'],
  programada: ['programada', 'text-acento-tinta'],
}

interface Props {
  red: string
  estado?: { estado: string; detalle: string }
}

/** Cómo va una publicación en una red. */
export function EstadoEnRed({ red, estado }: Props) {
  const [texto, color] = estado ? (ESTADOS[estado.estado] ?? ['⚠ falló', 'text-fallo']) : ['pendiente', '']
  return (
    <li title={estado?.detalle}>
      <span className="text-texto">{red}</span> <span className={color}>{texto}</span>
    </li>
  )
}
