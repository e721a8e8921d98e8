import ChevronDown from 'lucide-react/icons/chevron-down'
import { type CSSProperties, memo, useEffect, useRef, useState } from 'react'
import { medidaDeLetra, usarLetraBiblia } from '../../bibliaApp/aspecto/letra.ts'
import type { TrozoDeLectura } from '../../devocional/dias.ts'
import { TrozoDevocional } from '../../devocional/TrozoDevocional.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca, siguienteEnLeer } from '../../salas/lectura/quien.ts'
import { esElUltimo } from '../../salas/lectura/turno.ts'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { nombreCorto } from '../nombres.ts'
import { usarSitio } from './usarSitio.ts'
import { usarVersos } from './usarVersos.ts'

interface Props {
  trozos: TrozoDeLectura[]
  /** El que se lee ahora: se ve grande, y el texto se coloca en él. */
  actual?: number
  /** Sólo ése. */
  solo?: boolean
}

/** El texto del día. Mientras cambia quién habla, no se vuelve a pintar. */
export const Trozos = memo(function Trozos({ trozos, actual, solo }: Props) {
  const versosDe = usarVersos()
  const letra = medidaDeLetra(usarLetraBiblia())
  const lista = useRef<HTMLOListElement>(null)
  usarSitio(lista, trozos, actual, solo)

  return (
    <ol className="trozos" ref={lista} style={{ '--letra': letra } as CSSProperties}>
      {trozos.map((trozo, i) => {
        const ahora = i === actual
        if (solo && !ahora) return null
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: un trozo no tiene más nombre que su puesto.
          <li key={i} aria-current={ahora ? 'step' : undefined}>
            <h2 className="nota">
              {actual !== undefined && i === actual + 1 && <Despues />}
              {i + 1}. {trozo.ref}
              {ahora && ' · ahora'}
            </h2>
            <TrozoDevocional trozo={trozo} fijo versosDe={versosDe} />
            {ahora && <HastaAqui />}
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

/** A quien lee no se le enseña lo de otro: sabe dónde acaba, y a quién le pasa el turno. */
function HastaAqui() {
  const leo = usarEnSala(meToca)
  const sigue = usarEnSala(sala => {
    const quien = siguienteEnLeer(sala)
    return quien && nombreCorto(quien, sala.yo.uid)
  })
  const acaba = usarEnSala(({ ficha }) => ficha?.lectura !== undefined && esElUltimo(ficha.lectura))
  if (!leo) return null
  return (
    <>
      <p className="nota hasta-aqui">
        Hasta aquí.
        {acaba ? ' Es el último trozo.' : sigue === 'tú' ? ' Sigues tú.' : sigue && ` Sigue ${sigue}.`}
      </p>
      <SigueAbajo />
    </>
  )
}

/** Mientras el final no se vea. La pantalla puede acabar justo donde acaba un versículo, y parecería que ya no hay más. */
function SigueAbajo() {
  const boton = useRef<HTMLButtonElement>(null)
  const [falta, setFalta] = useState(false)
  useEffect(() => {
    const final = boton.current?.previousElementSibling
    if (!final) return
    const vista = new IntersectionObserver(entradas => {
      const { isIntersecting, boundingClientRect } = entradas.at(-1)!
      setFalta(!isIntersecting && boundingClientRect.top > innerHeight / 2)
    })
    vista.observe(final)
    return () => vista.disconnect()
  }, [])

  /** Deja arriba los últimos renglones que se veían. */
  function bajar() {
    const texto = boton.current?.closest('.texto-de-sala')
    texto?.scrollBy({
      top: texto.clientHeight * 0.7,
      behavior: movimientoReducido() ? 'instant' : 'smooth',
    })
  }

  return (
    <button type="button" ref={boton} className="sigue-abajo toque" hidden={!falta} onClick={bajar}>
      Sigue más abajo <ChevronDown />
    </button>
  )
}

/** Para quien se fue a leer otra parte. */
export function irALoQueSeLee() {
  llevarALaVista(document.querySelector('.trozos [aria-current]'), 'start')
}
