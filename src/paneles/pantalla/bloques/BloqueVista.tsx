/*
 * Chooses, by bloque.t, the component that draws each kind of report block. Barras and Filas bring
 * no heading of their own, so their section and title are put around them here. A titular takes
 * the section's title, and sinRepetir trims from its text what that title already says.
 */
import type { ReactNode } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import type { BloqueInforme } from '../../informe/bloques.ts'
import { Anillos } from './Anillos.tsx'
import { Barras } from './Barras.tsx'
import { Cifras } from './Cifras.tsx'
import { Filas } from './Filas.tsx'
import { Nombres, Tiras } from './Gente.tsx'
import { Serie } from './Serie.tsx'
import { Veredicto } from './Veredicto.tsx'

interface Props {
  bloque: BloqueInforme
  /** El de la parte a la que abre el bloque. */
  seccion: string
  /** Va bajo su título. */
  children?: ReactNode
}

/** Un trozo de un informe, en la pantalla. */
export function BloqueVista({ bloque, seccion, children }: Props) {
  switch (bloque.t) {
    case 'titular':
      return (
        <Veredicto titulo={seccion} tono={bloque.tono} texto={sinRepetir(bloque.texto, seccion)}>
          {bloque.detalle && <p>{bloque.detalle}</p>}
        </Veredicto>
      )
    case 'cifras':
      return <Cifras {...bloque} />
    case 'anillos':
      return <Anillos {...bloque} />
    case 'serie':
      return <Serie {...bloque} />
    case 'nombres':
      return <Nombres {...bloque} />
    case 'tiras':
      return <Tiras {...bloque} />
    case 'nota':
      return <p className="nota arriba">{bloque.texto}</p>
    // The only kind that draws children; the others ignore them.
    case 'barras':
      return (
        <section className="grupo">
          <Etiqueta como="h3">{bloque.titulo}</Etiqueta>
          {children}
          <Barras {...bloque} />
        </section>
      )
    case 'filas':
      return (
        <section className="grupo">
          <Etiqueta como="h3">{apartarSigno(bloque.titulo)[1]}</Etiqueta>
          <Filas {...bloque} />
          {bloque.nota && <p className="nota mt-2">{bloque.nota}</p>}
        </section>
      )
  }
}

/** «Martes, 2 de febrero: entraron 38 de 59», debajo de «Reporte del martes, 2 de febrero», ya no dice el día. */
function sinRepetir(texto: string, seccion: string): ReactNode {
  // With no colon and space, despues is undefined and the text stays whole, as it does when the
  // section ends in something else. Case is ignored because the day opens the text with a capital
  // but comes in lower case inside the title.
  const [antes, despues] = texto.split(': ')
  if (!despues || !seccion.toLowerCase().endsWith(antes.toLowerCase())) return texto
  return despues
}
