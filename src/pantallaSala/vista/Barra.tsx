import BookOpen from 'lucide-react/icons/book-open'
import ChevronDown from 'lucide-react/icons/chevron-down'
import { EnFila, Mando, MandoMicro, MandoResponder, MandoSalir } from '../paneles/Mandos.tsx'
import { usarQueSeVe, usarVista, verEnGrande } from './paginas.ts'

/** Los mandos de la vista clásica: lo demás que hay en «Más» está en sus páginas. */
export const Barra = () => (
  <EnFila>
    <MandoMicro />
    <MandoResponder />
    <MandoLectura />
    <MandoSalir />
  </EnFila>
)

function MandoLectura() {
  const enGrande = usarVista(({ enGrande }) => enGrande)
  const que = usarQueSeVe()
  return (
    <Mando icono={enGrande ? ChevronDown : BookOpen} alTocar={() => verEnGrande(!enGrande)}>
      {enGrande ? 'Minimizar' : 'Ver'} {que}
    </Mando>
  )
}
