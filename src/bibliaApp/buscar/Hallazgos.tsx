/*
 * Draws the verses found as buttons that hand their `Hallazgo` to `alAbrir`. The list may still be
 * growing, as partial results arrive while the search runs, and `pintados` limits how much of it
 * is on the page. `Versiculo` works out what to mark from the verse and the query, and `ConMarca`
 * turns the pieces into text and `mark` elements.
 */
import { type CSSProperties, useEffect, useState } from 'react'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { medidaDeLetra, usarLetraBiblia } from '../aspecto/letra.ts'
import type { Hallazgo } from './buscar.ts'
import { loQueSeMarca, trozosConMarca } from './trozosConMarca.ts'

const TANDA = 15

interface Props {
  consulta: string
  hallazgos: readonly Hallazgo[]
  alAbrir: (hallazgo: Hallazgo) => void
}

/** Los versículos hallados. Primero se pintan los que caben en la pantalla, y los demás por tandas. */
export function Hallazgos({ consulta, hallazgos, alAbrir }: Props) {
  const [pintados, setPintados] = useState(TANDA)
  // With 40 verses, `pintados` goes 15, 30, 45 and then `faltan` turns false. If the search later
  // brings a 46th, it turns true and the batches resume.
  const faltan = pintados < hallazgos.length
  useEffect(() => {
    // What `trasPintar` returns becomes the effect's cleanup, run before the next batch and on
    // unmounting.
    if (faltan) return trasPintar(() => setPintados(pintados + TANDA))
  }, [faltan, pintados])

  // The size goes in a CSS variable on the list, from which the verses inherit it without needing
  // a prop.
  const letra = medidaDeLetra(usarLetraBiblia())
  return (
    <ul className="lista [--spacing-margen:0px]" style={{ '--letra': letra } as CSSProperties}>
      {hallazgos.slice(0, pintados).map(hallazgo => (
        <Versiculo
          key={`${hallazgo.libro.cod} ${hallazgo.cap}:${hallazgo.v}`}
          {...{ consulta, hallazgo, alAbrir }}
        />
      ))}
    </ul>
  )
}

type PropsVersiculo = Omit<Props, 'hallazgos'> & { hallazgo: Hallazgo }

function Versiculo({ consulta, hallazgo, alAbrir }: PropsVersiculo) {
  const { libro, cap, v, hasta, texto } = hallazgo
  return (
    <li>
      <button type="button" className="toque block w-full py-4" onClick={() => alAbrir(hallazgo)}>
        <b className="block font-medio">
          {libro.nombre} {cap}:{v}
          {hasta > v && `-${hasta}`}
        </b>
        <span className="escritura text-[length:var(--letra)] leading-normal">
          <ConMarca texto={texto} palabras={loQueSeMarca(texto, consulta)} />
        </span>
      </button>
    </li>
  )
}

/**
 * `texto` may still carry square brackets; `trozosConMarca` removes them, so joining the pieces
 * gives the verse as it is read.
 */
function ConMarca({ texto, palabras }: { texto: string; palabras: readonly string[] }) {
  return trozosConMarca(texto, palabras).map(({ t, marca }, i) => {
    if (!marca) return t
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: los trozos de un versículo no cambian de sitio.
      <mark key={i} className="rounded-marca bg-marca text-inherit">
        {t}
      </mark>
    )
  })
}
