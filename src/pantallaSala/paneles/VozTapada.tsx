import './vozTapada.css'
import { useEffect, useState } from 'react'
import { ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, meToca, seLee } from '../../salas/lectura/quien.ts'
import { abrirHoja, type NombreDeHoja, usarHoja } from '../hojas/hojas.ts'
import { nombreCorto } from '../nombres.ts'
import { usarVistaClasica } from '../vista/cual.ts'

/** Las hojas que ya lo dicen. */
const LO_DICEN: (NombreDeHoja | undefined)[] = ['gente', 'persona', 'perfil']
const CABEN = 3

/** De quién es la voz que suena, cuando las luces no se ven: hay una hoja encima, o el texto las apartó. */
export function VozTapada() {
  const hablan = usarEnSala(losQueHablan)
  const ordeno = usarEnSala(ordenaMicros)
  const hoja = usarHoja(({ hoja }) => hoja)
  const seVen = usarLucesALaVista()
  // Las páginas de la clásica lo dicen ellas.
  const clasica = usarVistaClasica()
  if (!hablan || LO_DICEN.includes(hoja) || (!hoja && (seVen || clasica))) return null
  const clase = hoja ? 'voz-tapada vivo sobre-la-hoja' : 'voz-tapada vivo'
  if (!ordeno) return <p className={clase}>Habla: {hablan}</p>
  return (
    <button type="button" className={clase} onClick={() => abrirHoja('gente')}>
      Habla: {hablan}
      <span className="oculto">. Toca para cerrarle el micrófono</span>
    </button>
  )
}

function losQueHablan(sala: EnSala): string {
  if (!estaDentro(sala) || meToca(sala)) return ''
  return sala.gente
    .filter(({ uid }) => uid !== sala.yo.uid && sala.hablan.includes(uid))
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
