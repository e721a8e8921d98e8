import { type CSSProperties, memo, useRef } from 'react'
import { medidaDeLetra, usarLetraBiblia } from '../../bibliaApp/aspecto/letra.ts'
import type { TrozoDeLectura } from '../../devocional/dias.ts'
import { TrozoDevocional } from '../../devocional/TrozoDevocional.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { siguienteEnLeer } from '../../salas/lectura/quien.ts'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { nombreCorto } from '../nombres.ts'
import { usarSitio } from './usarSitio.ts'
import { usarVersos } from './usarVersos.ts'

interface Props {
  trozos: TrozoDeLectura[]
  /** El que se lee ahora: se ve grande, y el texto se coloca en él. */
  actual?: number
}

/** El texto del día. Mientras cambia quién habla, no se vuelve a pintar. */
export const Trozos = memo(function Trozos({ trozos, actual }: Props) {
  const versosDe = usarVersos()
  const letra = medidaDeLetra(usarLetraBiblia())
  const lista = useRef<HTMLOListElement>(null)
  usarSitio(lista, trozos, actual)

  return (
    <ol className="trozos" ref={lista} style={{ '--letra': letra } as CSSProperties}>
      {trozos.map((trozo, i) => {
        const ahora = i === actual
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: un trozo no tiene más nombre que su puesto.
          <li key={i} aria-current={ahora ? 'step' : undefined}>
            <h2 className="nota">
              {actual !== undefined && i === actual + 1 && <Despues />}
              {i + 1}. {trozo.ref}
              {ahora && ' · ahora'}
            </h2>
            <TrozoDevocional trozo={trozo} fijo versosDe={versosDe} />
          </li>
        )
      })}
    </ol>
  )
})

/** Quién lee lo que viene. */
function Despues() {
  const sigue = usarEnSala(siguienteEnLeer)
  const yo = usarEnSala(({ yo }) => yo.uid)
  if (!sigue) return null
  return <span className={sigue.uid === yo ? 'ahora' : undefined}>Después {nombreCorto(sigue, yo)} · </span>
}

/** Para quien se fue a leer otra parte. */
export function irALoQueSeLee() {
  llevarALaVista(document.querySelector('.trozos [aria-current]'), 'start')
}
