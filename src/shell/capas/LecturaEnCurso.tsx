import { abrirBiblia } from '../../bibliaApp/abrir.ts'
import { MiniLector } from '../../bibliaApp/voz/MiniLector.tsx'
import { usarDisparos } from '../../rutina/usarDisparos.ts'
import { usarCapas } from '../estado/capas.ts'
import { usarNavegacion } from '../estado/navegacion.ts'

export function LecturaEnCurso() {
  const enLaBiblia = usarNavegacion(({ pantalla }) => pantalla === 'biblia')
  const tapada = usarCapas(({ sala, cerradura }) => Boolean(sala || cerradura))
  const suenaAlarma = usarDisparos(({ disparo }) => Boolean(disparo))
  return (
    <MiniLector
      oculto={enLaBiblia || tapada || suenaAlarma}
      onAbrir={(cod, cap) => abrirBiblia({ cod, cap })}
    />
  )
}
