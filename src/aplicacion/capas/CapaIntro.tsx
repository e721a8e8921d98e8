import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { tocaIntro } from '../intro/tocaIntro.ts'

export function CapaIntro() {
  const [toca, setToca] = useState(tocaIntro)
  return toca ? <PorLlegar onFin={() => setToca(false)} /> : null
}

/** Hasta que llega, un telón: detrás no se ve la pantalla para desaparecer después. */
function PorLlegar({ onFin }: { onFin: () => void }) {
  const { fase, valor: Intro } = usarCarga(async () => (await import('../intro/Intro.tsx')).Intro, [])
  if (Intro) return <Intro onFin={onFin} />
  return fase === 'fallo' ? null : <div className="pantalla fixed inset-0 z-hoja" data-tema="noche" />
}
