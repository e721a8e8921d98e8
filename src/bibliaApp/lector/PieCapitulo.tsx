/*
 * Closes a chapter with the name of its translation, the buttons to the chapters on either side,
 * the plan row and any notice the version calls for. The neighbours come from capituloVecino,
 * which crosses from book to book: EXO 1 goes back to GEN 50. Where there is none, as before GEN 1
 * or after REV 22, the button is disabled and its handler does nothing.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import type { ReactNode } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AVISO_NBV, type IdVersion, VERSIONES } from '../versiones.ts'
import { leeEste, usarLector, versionLeida } from '../voz/estado.ts'
import { capituloVecino } from './reglas.ts'

interface Props {
  cod: string
  cap: number
  version: IdVersion
  /** Antes de seguir falta decir que se leyó lo de hoy: lo dorado es eso. */
  porTerminar: boolean
  /**
   * Arrives already built, so the footer needs no plan data of its own.
   */
  plan: ReactNode
  alIr: (cod: string, cap: number) => void
}

/** Al acabar el capítulo: el de al lado, y de qué traducción es lo que se ha leído. */
export function PieCapitulo({ cod, cap, version, porTerminar, plan, alIr }: Props) {
  const { nombre } = VERSIONES[version]
  // Both conditions matter: a voice busy with some other chapter must not raise the notice here,
  // whatever translation it reads.
  const leeOtra = usarLector(({ estado }) => leeEste(estado, cod, cap) && versionLeida(estado) !== version)
  const anterior = capituloVecino(cod, cap, -1)
  const siguiente = capituloVecino(cod, cap, 1)
  return (
    <footer className="grupo">
      <p className="nota">{nombre}</p>
      <nav
        aria-label="Cambiar de capítulo"
        className="dos mt-3 grid-cols-[repeat(auto-fit,minmax(9.25rem,1fr))]"
      >
        <Boton
          variante="fantasma"
          deshabilitado={!anterior}
          onClick={() => anterior && alIr(anterior.cod, anterior.cap)}
        >
          <ChevronLeft /> Anterior
        </Boton>
        <Boton
          variante={porTerminar ? 'normal' : 'fuerte'}
          deshabilitado={!siguiente}
          onClick={() => siguiente && alIr(siguiente.cod, siguiente.cap)}
        >
          Siguiente <ChevronRight />
        </Boton>
      </nav>
      {plan}
      {leeOtra && (
        <p className="nota arriba">
          La voz lee la Reina-Valera 1909. Para oír la {nombre}, instala la versión nueva de la app.
        </p>
      )}
      {version === 'nbv' && (
        <div className="nota arriba grid gap-2">
          {AVISO_NBV.map(linea => (
            <p key={linea}>{linea}</p>
          ))}
        </div>
      )}
    </footer>
  )
}
