import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AVISO_NBV, type IdVersion, VERSIONES } from '../versiones.ts'
import { leeEste, usarLector, versionLeida } from '../voz/estado.ts'
import { capituloVecino } from './reglas.ts'

interface Props {
  cod: string
  cap: number
  version: IdVersion
  alIr: (cod: string, cap: number) => void
}

/** Al acabar el capítulo: el de al lado, y de qué traducción es lo que se ha leído. */
export function PieCapitulo({ cod, cap, version, alIr }: Props) {
  const { nombre } = VERSIONES[version]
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
          variante="fuerte"
          deshabilitado={!siguiente}
          onClick={() => siguiente && alIr(siguiente.cod, siguiente.cap)}
        >
          Siguiente <ChevronRight />
        </Boton>
      </nav>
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
