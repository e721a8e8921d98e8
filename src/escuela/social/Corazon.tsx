import './corazon.css'
import Heart from 'lucide-react/icons/heart'
import type { CSSProperties } from 'react'

/** Un corazón que late cada vez que `latidos` sube, y suelta chispas. */
export function Corazon({ latidos }: { latidos: number }) {
  return (
    // Con otra `key` es otro, y la animación empieza de nuevo.
    <span key={latidos} className={latidos > 0 ? 'corazon-escuela con-latido' : 'corazon-escuela'}>
      <Heart />
      {latidos > 0 && <Chispas cuantas={8} />}
    </span>
  )
}

/** Salen del centro, cada una hacia su lado. */
export function Chispas({ cuantas }: { cuantas: number }) {
  const lados = Array.from({ length: cuantas }, (_, i) => `${(i * 360) / cuantas}deg`)
  return lados.map(lado => (
    <i key={lado} className="chispa-escuela" style={{ '--hacia': lado } as CSSProperties} />
  ))
}
