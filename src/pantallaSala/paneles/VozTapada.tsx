import './vozTapada.css'
import { type ReactNode, useEffect, useState } from 'react'
import { ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, losQueHablan, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, meToca, seLee } from '../../salas/lectura/quien.ts'
import { abrirHoja, type NombreDeHoja, usarHoja } from '../hojas/hojas.ts'
import { nombreCorto } from '../nombres.ts'
import { usarVistaClasica } from '../vista/cual.ts'

/** Las hojas que ya lo dicen. */
const LO_DICEN: (NombreDeHoja | undefined)[] = ['gente', 'persona', 'perfil']
const CABEN = 3

/** De quién es la voz que suena, cuando las luces no se ven: hay una hoja encima, o el texto las apartó. */
export function VozTapada() {
  const hablan = usarEnSala(losDemasQueHablan)
  const hoja = usarHoja(({ hoja }) => hoja)
  const seVen = usarLucesALaVista()
  // Las páginas de la clásica lo dicen ellas.
  const clasica = usarVistaClasica()
  if (!hablan || LO_DICEN.includes(hoja) || (!hoja && (seVen || clasica))) return null
  return (
    <SeOyeA className={hoja ? 'voz-tapada vivo sobre-la-hoja' : 'voz-tapada vivo'}>Habla: {hablan}</SeOyeA>
  )
}

/** Quien ordena los micrófonos lo toca, y encuentra arriba a quién cerrárselo. */
export function SeOyeA({ className, children }: { className: string; children: ReactNode }) {
  const ordeno = usarEnSala(ordenaMicros)
  if (!ordeno) return <div className={className}>{children}</div>
  return (
    <button type="button" className={className} onClick={() => abrirHoja('gente')}>
      {children}
      <span className="oculto">. Toca para cerrarle el micrófono</span>
    </button>
  )
}

function losDemasQueHablan(sala: EnSala): string {
  if (!estaDentro(sala) || meToca(sala)) return ''
  return losQueHablan(sala)
    .filter(({ uid }) => uid !== sala.yo.uid)
    .slice(0, CABEN)
    .map(persona => nombreCorto(persona, sala.yo.uid))
    .join(', ')
}

function usarLucesALaVista(): boolean {
  const [seVen, setSeVen] = useState(true)
  // Con cada momento de la reunión las luces son otras.
  const momento = usarEnSala(sala =>
    [seLee(sala), hayLectura(sala), sala.dia === null, sala.gente.length > 0].join(),
  )
  // biome-ignore lint/correctness/useExhaustiveDependencies: al cambiar hay que buscarlas otra vez.
  useEffect(() => {
    const luces = document.querySelector('.sala :is(.turnos, .luces)')
    if (!luces) return setSeVen(true)
    const vigia = new IntersectionObserver(
      ([{ isIntersecting }]) => setSeVen(isIntersecting || !luces.isConnected),
      { threshold: 0.4 },
    )
    vigia.observe(luces)
    return () => vigia.disconnect()
  }, [momento])
  return seVen
}
