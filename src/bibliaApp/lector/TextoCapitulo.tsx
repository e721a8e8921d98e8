import { type KeyboardEvent, type MouseEvent, memo, useEffect, useRef, useState } from 'react'
import { COLORES_SUBRAYADO, type IdSubrayado } from '../../shell/subrayado/colores.ts'
import { hastaDe, inicioDe, trozos } from '../texto/versos.ts'
import type { IdVersion } from '../versiones.ts'
import { enfocarAcciones } from './BarraAcciones.tsx'
import type { Capitulo } from './reglas.ts'
import { numeroDe, usarLugar } from './usarLugar.ts'
import { usarVozEnElTexto } from './usarVozEnElTexto.ts'

interface Props {
  cod: string
  cap: number
  capitulo: Capitulo
  version: IdVersion
  formato: 'libro' | 'versos'
  /** El primero empieza con una letra grande en lugar de su número. */
  conCapital: boolean
  verso?: number
  seguir?: number
  elegidos: readonly number[]
  marcas: ReadonlyMap<number, IdSubrayado>
  /** El que suena ahora. */
  leido?: number
  alTocar: (verso: number) => void
  alParar: (verso: number) => void
}

/** Las teclas que llevan al versículo de al lado. */
const PASOS: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 }

export function TextoCapitulo({ cod, cap, capitulo: { versos, unidos }, ...props }: Props) {
  const { version, formato, conCapital, elegidos, marcas, leido, alTocar } = props
  const texto = useRef<HTMLElement>(null)
  const [verso, seguir] = [props.verso, props.seguir].map(v => v && inicioDe(unidos, cap, v))
  // De todos los versículos, el tabulador para en uno solo: donde se va leyendo. Las flechas recorren los demás.
  const [parada, setParada] = useState(Math.min(verso || seguir || 1, versos.length))
  // De un capítulo largo se coloca primero lo que se va a ver: el Salmo 119 entero tarda varios cuadros.
  const [cuantos, setCuantos] = useState(parada + 30)
  useEffect(() => setCuantos(versos.length), [versos])
  usarLugar(texto, {
    verso,
    seguir,
    alParar(verso) {
      setParada(verso)
      props.alParar(verso)
    },
  })
  usarVozEnElTexto(texto, { cod, cap, version, quieta: elegidos.length > 0 })

  function alPulsar({ target }: MouseEvent) {
    const tocado = versoDe(target)
    // Quien arrastra para seleccionar texto no está eligiendo el versículo.
    if (tocado && (getSelection()?.isCollapsed ?? true)) alTocar(numeroDe(tocado))
  }

  function alTeclear(evento: KeyboardEvent) {
    const { target, key, shiftKey } = evento
    const enfocado = versoDe(target)
    if (!enfocado || evento.ctrlKey || evento.metaKey || evento.altKey) return
    if (key === 'Enter' || key === ' ') alTocar(numeroDe(enfocado))
    else if (key === 'Tab' && !shiftKey && elegidos.length > 0) enfocarAcciones()
    else if (key in PASOS) {
      const todos = [...texto.current!.querySelectorAll<HTMLElement>('.verso')]
      const vecino = todos[todos.indexOf(enfocado) + PASOS[key]]
      if (!vecino) return
      setParada(numeroDe(vecino))
      vecino.focus({ preventScroll: true })
      vecino.scrollIntoView({ block: 'nearest' })
    } else return
    evento.preventDefault()
  }

  return (
    <article
      ref={texto}
      lang="es"
      className={`capitulo escritura ${formato} ${conCapital ? 'con-capital' : ''}`}
      onClick={alPulsar}
      onKeyDown={alTeclear}
    >
      {versos.slice(0, cuantos).map((texto, i) => {
        const v = i + 1
        if (!texto) return null
        return (
          <Verso
            key={v}
            v={v}
            hasta={hastaDe(unidos, cap, v)}
            texto={texto}
            elegido={elegidos.includes(v)}
            parada={v === parada}
            marca={marcas.get(v)}
            leido={v === leido}
            buscado={v === verso}
          />
        )
      })}
    </article>
  )
}

const versoDe = (tocado: EventTarget) => (tocado as Element).closest<HTMLElement>('.verso')

interface PropsVerso {
  v: number
  hasta: number
  texto: string
  elegido: boolean
  parada: boolean
  marca?: IdSubrayado
  leido: boolean
  buscado: boolean
}

// Al elegir uno en el Salmo 119, repasar los otros 175 costaría lo que dura medio cuadro en un teléfono lento.
const Verso = memo(function Verso({ v, hasta, texto, elegido, parada, marca, leido, buscado }: PropsVerso) {
  const clases = ['verso', buscado && 'buscado', elegido && 'elegido', leido && 'leido']
  // Sólo el elegido y el de la parada se anuncian como botones: en los demás, quien escucha la pantalla oye el
  // texto seguido, sin «botón» en cada versículo.
  const boton = elegido || parada
  return (
    <>
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: sin papel de botón tampoco va `aria-pressed`. */}
      <span
        id={`v-${v}`}
        className={clases.filter(Boolean).join(' ')}
        data-marca={marca}
        role={boton ? 'button' : undefined}
        aria-pressed={boton ? elegido : undefined}
        tabIndex={parada ? 0 : -1}
      >
        {/* El espacio no deja que el número se quede solo al final del renglón. */}
        <sup>{hasta > v ? `${v}-${hasta}` : v}&nbsp;</sup>
        {/* biome-ignore lint/suspicious/noArrayIndexKey: los trozos de un versículo no cambian de sitio. */}
        {trozos(texto).map(({ texto, añadido }, i) => (añadido ? <i key={i}>{texto}</i> : texto))}
        {marca && (
          <span className="oculto"> (subrayado en {COLORES_SUBRAYADO[marca].nombre.toLowerCase()})</span>
        )}
      </span>{' '}
    </>
  )
})
